#pragma once

#include "practice/art/Picture.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Tiles/Terrain.h"

namespace art {

inline constexpr int tileSize = 24;

// Where a tile of ground has air beside it. Diagonal air shows only where both neighbours are ground.
enum Open {
    openAbove = 1,
    openLeft = 2,
    openRight = 4,
    openBelow = 8,
    openAboveLeft = 16,
    openAboveRight = 32
};

// A piece of ground that joins every other one of its land. Its top is seen a little from above, so that one
// stands in the middle of it.
class Ground {
public:
    // Pieces of the same kind differ by their variant.
    Ground(const Terrain &terrain, int open, unsigned variant);

    Strip &Brush() { return strip; }
    const Picture &Drawn() const { return strip.Drawn(); }

private:
    struct Depths {  // how far a point lies inside, from each open side
        float above = 99, left = 99, right = 99, below = 99;
        float inside = 99;  // with round corners
    };
    Depths DepthsAt(float x, float y) const;
    float Front(const Depths &depths) const;  // where the top bends down
    float Fringe(float x, float y, float front, unsigned row) const;

    void PaintEarth();
    void PaintTurf();
    void PaintStrokes();
    void PaintFoot(float side);  // of a wall that rises beside the ground

    const Terrain &terrain;
    const int open;
    const unsigned variant;
    Strip strip;
};

}  // namespace art
