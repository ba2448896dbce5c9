#pragma once

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"

namespace art {

// What grows and stands in a landscape. Each is painted upwards from `ground`, as wide or as high as told.

struct Leaves {
    Colour shade, deep, plain, light;
};
inline constexpr Leaves greenLeaves{palette::leafShade, palette::leafDeep, palette::leaf, palette::leafLight};
inline constexpr Leaves blossoms{0xB85C8E, palette::petalDeep, palette::petal, 0xFFE3E6};

void PaintTree(Strip &strip, float x, float ground, float height, const Leaves &leaves, Dice &dice);
void PaintBush(Strip &strip, float x, float ground, float width, const Leaves &leaves, Dice &dice);
void PaintPalm(Strip &strip, float x, float ground, float height, Dice &dice);

// A house under a roof whose eaves turn up.
void PaintHouse(Strip &strip, float x, float ground, float width, int floors);

// One that hangs around (x, y), and its light.
void PaintLantern(Strip &strip, float x, float y, float size);

}  // namespace art
