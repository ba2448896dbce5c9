#pragma once

#include <vector>

#include "practice/art/Garden.h"
#include "practice/art/Strip.h"

namespace art {

struct Bark {
    Colour shade, plain, light;
};
inline constexpr Bark brownBark{palette::woodDeep, palette::wood, palette::woodLight};

// A trunk, branch or root: bent, and thinner towards its end.
struct Limb {
    float x, y, endX, endY;
    float thickness, endThickness;
    float bend = 0;  // how far its middle lies to the right of the straight line
};
void PaintLimb(Strip &strip, const Limb &limb, const Bark &bark = brownBark);

// Leaves in balls, the first ones behind the others. `leaf` is the length of one.
struct Clump {
    float x, y, radius;
};
void PaintFoliage(Strip &strip, const std::vector<Clump> &clumps, float leaf, const Leaves &leaves,
                  Dice &dice);

}  // namespace art
