#pragma once

#include <vector>

// How the scenery of one type of map is put together. Colours are 0xRRGGBB.
struct SceneryKind {
    static const SceneryKind &Of(int type);  // types without a row of their own look alike

    static constexpr int none = -1;    // no fill
    static constexpr int own = -2;     // the colour at the strip's own bottom edge
    static constexpr int nearer = -3;  // the colour at the top edge of the next nearer strip

    struct Strip {
        int y;              // of its top edge below the ground line, ...
        unsigned standsOn;  // ... less the heights of these strips, one bit each
        int shiftX;         // moves sideways by the camera's x >> shiftX; 0: not at all
        int shiftY;         // moves up by the camera's y >> shiftY; 0: not at all
        int below = own;    // fills the gap under it
        int speed = 0;      // of clouds and water, which also move by themselves
    };
    std::vector<Strip> strips;  // the nearest first

    // Suns, moons and clouds before the farthest strip.
    enum class Side { Left, Middle, Right };
    struct Sun {
        static constexpr int ofType = -1;  // the picture has the type's own number
        int number;
        Side from;  // x counts from the left, the middle or two thirds of the view
        int x;
        int strip, y;  // y counts from the top of this strip
    };
    static constexpr Sun usualSun{Sun::ofType, Side::Right, 0, 2, -30};
    std::vector<Sun> suns;
    bool sunsShowOnlyInSpecialSky = false;

    int fill = none;           // the screen behind everything; none: the type's sky colour
    bool fillsAbove = false;   // the farthest strip's top colour goes on above it
    bool fillsBehind = false;  // and its bottom colour behind the nearer strips

    // Stands still on the map, with the ground line at this height, instead of following the camera.
    int fixedAt = 0;

    int actorYOffset = 12;
};
