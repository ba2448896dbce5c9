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
// The crown of a palm, the leaves behind first: where each ends, seen from its root, and how high it arches.
struct Frond {
    float endX, endY, rise;
    int tone;  // 0 to 2, from shade to light
};
inline constexpr Frond palmFronds[] = {{-20, -16, 12, 0}, {21, -17, 12, 0}, {-33, 22, 22, 0}, {34, 20, 22, 0},
                                       {-36, 2, 17, 1},   {36, 0, 17, 1},   {-22, 34, 20, 1}, {24, 33, 20, 1},
                                       {-30, 13, 24, 2},  {31, 11, 24, 2},  {3, -24, 5, 2}};
void PaintPalm(Strip &strip, float x, float ground, float height, Dice &dice);

// A house under a roof whose eaves turn up.
void PaintHouse(Strip &strip, float x, float ground, float width, int floors);

// One that hangs around (x, y), and its light.
void PaintLantern(Strip &strip, float x, float y, float size);

}  // namespace art
