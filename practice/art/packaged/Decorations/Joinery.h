#pragma once

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"

namespace art {

// Parts that things made by hand are put together from. Light falls from the upper right.

struct Timber {
    Colour shade, plain, light;
};
inline constexpr Timber timber{palette::woodDeep, palette::wood, palette::woodLight};
inline constexpr Timber redTimber{palette::lacquerDeep, palette::lacquer, palette::lacquerLight};
inline constexpr Timber bambooTimber{0x8A7A3C, 0xC9B25C, 0xEFE09A};

void Slab(Strip &picture, float left, float top, float right, float bottom, Colour colour);
void Post(Strip &picture, float x, float top, float bottom, float width, const Timber &tones = timber);
void Beam(Strip &picture, float left, float right, float y, float height, const Timber &tones = timber);

// Roofs go from their ridge down to the eaves, `half` as wide to each side.
struct Roof {
    float x, ridge, eaves, ridgeHalf, half;
};
struct RoofTiles {
    Colour shade, plain, light, edge;
};
inline constexpr RoofTiles jadeTiles{0x1B5A5E, 0x2E8C86, 0x5FC0A8, 0xF4B65A};
void TiledRoof(Strip &picture, const Roof &roof, const RoofTiles &tiles);
void ThatchedRoof(Strip &picture, const Roof &roof, Dice &dice);

// Lattice before paper, lit from inside.
void Window(Strip &picture, float left, float top, float right, float bottom, const Timber &frame = timber);

// With a roof's shadow on its upper end.
inline constexpr Colour plaster = palette::paper, plasterShade = 0xE3CDB4, plasterDeep = 0xBFA092;
void PlasterWall(Strip &picture, float left, float top, float right, float bottom);
void StoneBase(Strip &picture, float left, float top, float right, float bottom);
void Door(Strip &picture, float left, float top, float right, float bottom, const Timber &timber);

}  // namespace art
