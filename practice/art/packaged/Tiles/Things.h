#pragma once

#include "practice/art/Strip.h"
#include "practice/art/packaged/Tiles/Terrain.h"

namespace art {

// What lies in the ground, grows on it or stands in the air, each in one tile.

void PaintSpecks(Strip &tile, const Terrain &terrain, unsigned seed);
void PaintStone(Strip &tile, const Terrain &terrain, float x, float y, float radiusX, float radiusY,
                unsigned seed);
void PaintRoot(Strip &tile, const Terrain &terrain);
void PaintBone(Strip &tile, const Terrain &terrain);

void PaintLedge(Strip &tile, const Terrain &terrain, bool endsLeft, bool endsRight);
void PaintBridge(Strip &tile, const Terrain &terrain);
void PaintPillar(Strip &tile, const Terrain &terrain);
void PaintCrate(Strip &tile, const Terrain &terrain);

void PaintFlowers(Strip &tile, const Terrain &terrain, Colour colour, unsigned seed);
void PaintTuft(Strip &tile, const Terrain &terrain, float height);
void PaintPebbles(Strip &tile, const Terrain &terrain);
void PaintMushrooms(Strip &tile, const Terrain &terrain);

}  // namespace art
