#include "world/MapItem.h"

// Not built yet.
MapItem::MapItem(int ownerId, int itemId, int templateId, int x, int y, int orbitRadius) {}

// Not built yet.
Ref<MapItem> MapItem::CreateMoving(int itemId, int templateId, int startX, int startY, int x, int targetY) {
    return {};
}

// Not built yet.
void MapItem::Step() {}

// Not built yet.
void MapItem::Paint(GraphicsContext &g) const {}

// Not built yet.
void MapItem::PaintGround(GraphicsContext &g) const {}

// Not built yet.
void MapItem::StartMoveTo(int x, int y) {}

// Not built yet.
void MapItem::LoadImages() {}
