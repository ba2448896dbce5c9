#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace land {

inline constexpr int tileSize = 24;

// A map's ground as tile numbers, row by row from the top left; 0 is air. Every tile set has the same
// pictures at the same numbers.
class Tiles {
public:
    // From a drawing with a character for each tile:
    //
    //     #  ground that joins its neighbours      ~  water
    //     =  a ledge, open from below              %  the other water, of caves
    //     -  a rope bridge                         |  something far behind
    //     ^  ground that nobody sees               x  a crate
    //
    // Anything else is air. `plants` are the tiles that grow here and there on open ground.
    Tiles(const std::vector<std::string> &drawing, const std::vector<int> &plants);

    int Width() const { return width; }
    int Height() const { return height; }
    int At(int column, int row) const;          // air outside
    bool CarriesAt(int column, int row) const;  // one can stand on it

    // As the game keeps a map on disk: width, height and the numbers, a byte each.
    std::vector<std::uint8_t> File() const;

    // The same for maps that are painted, not built of tiles: what each does, in four bytes.
    std::vector<std::uint8_t> GroundFile() const;

private:
    int width = 0, height = 0;
    std::vector<std::uint8_t> numbers;
};

// What tiles do to whoever meets them, in the bits that the game asks for.
struct TileRule {
    int flags;
    std::vector<int> tiles;
};
const std::vector<TileRule> &TileRules();

}  // namespace land
