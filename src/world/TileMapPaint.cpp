#include "world/TileMap.h"

// Not built yet.
void TileMap::PaintMapObjects(GraphicsContext &g) {}

// Not built yet.
void TileMap::PaintVisibleTileOverlay(GraphicsContext &g) {}

// Not built yet.
void TileMap::DrawTileAtPixel(GraphicsContext &g, int tile, int x, int y) {}

// Not built yet.
void TileMap::LoadWaterImages() {}

// Not built yet.
void TileMap::LoadTileImages() {}
