#pragma once

#include "practice/art/Strip.h"
#include "practice/art/packaged/Tiles/Terrain.h"

namespace art {

// What lies in the ground, grows on it or stands in the air, each in one tile.

void PaintClods(Strip &tile, const Terrain &terrain, unsigned seed);
void PaintStone(Strip &tile, const Terrain &terrain, float x, float y, float radiusX, float radiusY,
                unsigned seed, float buried = 0.45f);  // how much of the ground's colour shows in it
void PaintShore(Strip &tile, const Terrain &terrain,
                int side);  // under water, or beside it: -1 left, 1 right
void PaintRoot(Strip &tile, const Terrain &terrain);
void PaintBone(Strip &tile, const Terrain &terrain);

void PaintLedge(Strip &tile, const Terrain &terrain, bool endsLeft, bool endsRight);
void PaintBridge(Strip &tile, const Terrain &terrain);
void PaintVine(Strip &tile, const Terrain &terrain);
void PaintCrate(Strip &tile, const Terrain &terrain);

void PaintFlowers(Strip &tile, const Terrain &terrain, Colour colour, unsigned seed);
void PaintTuft(Strip &tile, const Terrain &terrain, float height);
void PaintPebbles(Strip &tile, const Terrain &terrain);
void PaintMushrooms(Strip &tile, const Terrain &terrain);

}  // namespace art
