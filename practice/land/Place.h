#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "practice/land/Decoration.h"
#include "practice/land/Tiles.h"

namespace land {

// How one gets from a map to another.
enum class Way {
    Edge,  // by walking out of the map, or into whatever is drawn there
    Door,  // when one stands before it and wants to
    Boat,  // the same, to an island that depends on who travels
};

// Places that are spoken of elsewhere.
enum PlaceId {
    village,
    meadow,
    valley,
    cave,
    bones,
    island,
    coralVillage = 7,
    purpleHill,
    coralTown,
    starVillage = 14,
    goldenMeadow,
    starValley,
    firstHouse = 21,  // there is one for each race
    station = 24,     // and one of these on each planet
    coralStation,
    starStation,
    bamboo,
    shore = 42,
    temple = 45,
    forest = 47,
    duelGround = 113,
    crater = 120,
    belly = 128,
    arena = 130,
    cloudGarden = 160,
    ruinsOnFire = 190,
    ruinsInFog
};

// What somebody writes down to make a place (Places.cpp): a drawing of its ground, see Tiles, with letters
// where things stand or begin. They fall down to the ground below them.
struct Plan {
    int id;
    const char *name;
    int tileSet, scenery;
    int airRows;  // above the drawing, ...
    int height;   // ... whose last row goes on down to the bottom
    std::string_view drawing;
    std::vector<std::pair<char, Thing>> things;
    struct Link {
        char mark;
        Way way;
        int to;
    };
    std::vector<Link> links;
    std::vector<int> plants;     // tiles
    std::optional<int> weather;  // one of the game's kinds
    bool isPackaged = true;      // clients have its ground; others ask for it
    int planet = 0;
    bool isTower = false;  // one leaves it through the sky, too
};

// Where one can stand: the feet, in pixels of the map.
struct Spot {
    int x, y;
};

class Place {
public:
    explicit Place(const Plan &plan);

    const Plan plan;
    const Tiles tiles;
    int Width() const { return tiles.Width() * tileSize; }
    int Height() const { return tiles.Height() * tileSize; }

    std::vector<Spot> Marked(char mark) const;  // on the ground below each of these letters
    Spot GroundBelow(Spot from) const;          // the map's lower edge where there is none

    struct Standing {
        Thing thing;
        int column, row;  // the tile that it stands in, or hangs in
    };
    std::vector<Standing> things;

    struct Gateway {
        int left, top, right, bottom;
        Way way;
        int to;
        Spot arrival;  // where those stand who come from there
    };
    std::vector<Gateway> gateways;

private:
    std::vector<std::string> drawing;
};

const std::vector<Place> &Places();
const Place *FindPlace(int id);

}  // namespace land
