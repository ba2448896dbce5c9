#include "screens/WorldPainter.h"

// Not built yet.
void WorldPainter::Paint(GraphicsContext &g) {}

// Not built yet.
void WorldPainter::PaintMapLayer(GraphicsContext &g, int layer) {}

// Not built yet.
bool WorldPainter::CountSpriteEffect() {
    return {};
}
