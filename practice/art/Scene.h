#pragma once

#include <functional>
#include <string>
#include <vector>

#include "practice/art/Folder.h"

namespace art {

// A place that is painted, not built of tiles: pictures and moving figures, each where it stands on the map.
// The game reads them from a layout with units of its own; here everything is said in pixels of the map.
class Scene {
public:
    struct Units {
        float originX, originY;  // of the layout, on the map; its y grows upwards
        float scaleX, scaleY;
    };
    Scene(std::string name, const Units &units) : name(std::move(name)), units(units) {}

    // So large on the map. It is painted with Strip::scale pixels for each of the map's, and kept with half
    // as many.
    void Paint(const std::string &sprite, int width, int height, std::function<Picture()> paint);

    struct Look {
        int order = 0;
        float scale = 1;
        bool isMirrored = false;
        float turn = 0;               // degrees, counter-clockwise
        float distance = 0;           // 0 stands on the map, 1 follows the view; below 0 it is near
        float drift = 0;              // pixels a second
        std::vector<float> tint;      // red, green, blue, alpha, from 0 to 1
        float width = 0, height = 0;  // stretched to it, ...
        bool isRepeated = false;      // ... or repeated
    };
    // Its lower edge lies at `ground`, its middle at x.
    void Put(const std::string &sprite, float x, float ground, const Look &look);

    // What only stands there.
    struct Standing {
        const char *sprite;
        float x, ground;
        int order;
        float scale = 1;
        bool isMirrored = false;
    };
    void Put(const std::vector<Standing> &things);

    // One of the game's moving figures. Of the look, order, scale, mirror, distance and drift count.
    void PutFigure(const std::string &folder, const std::string &animation, float x, float y,
                   const Look &look);

    void Save(const Folder &folder) const;  // everything is painted on threads of its own

private:
    struct Sprite {
        std::string name;
        int width, height;
        std::function<Picture()> paint;
    };
    struct Piece {
        std::string sprite, animation;
        float x, y;
        Look look;
    };
    const Sprite &Find(const std::string &sprite) const;

    std::string name;
    Units units;
    std::vector<Sprite> sprites;
    std::vector<Piece> pieces, figures;
};

}  // namespace art
