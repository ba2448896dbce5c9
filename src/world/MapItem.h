#pragma once

#include <cstdint>
#include <limits>

#include "actors/MapActor.h"
#include "core/Array.h"

class GraphicsContext;
class Image;
class ItemTemplate;

// An item lying on the map, dropping onto it, or flying to who picked it up.
class MapItem : public MapActor {
public:
    MapItem(int ownerId, int itemId, int templateId, int x, int y, int orbitRadius);
    static Ref<MapItem> CreateMoving(int itemId, int templateId, int startX, int startY, int x, int targetY);
    static void PutOnMap(const Ref<MapItem> &item);

    int GetX() const override { return x; }
    int GetY() const override { return y; }
    int GetWidth() const override { return 20; }
    int GetHeight() const override { return 20; }

    void Step();
    void Paint(GraphicsContext &g) const;
    void PaintGround(GraphicsContext &g) const;  // what lies under the tiles' edge
    void StartMoveTo(int x, int y);              // to the picker; then it is gone

    int x = 0, y = 0, targetX = 0, targetY = 0, stepX = 0, stepY = 0;
    int ownerId = 0, itemId = 0;
    Ref<ItemTemplate> itemTemplate;
    int state = 1;  // 1 lies, 2 flies to a picker, up to 0 still rises

    bool IsTaken() const;                // and on its way to who did
    bool IsWorthPicking() const;         // with a full bag, only what needs no slot of its own
    static inline bool autoPick = true;  // by itself: a switch of the automation

    // The automation asks for it so often at most, and not before this time.
    int pickAttempts = 0;
    std::int64_t nextPickTime = 0;
    void LeaveAlone() { nextPickTime = std::numeric_limits<std::int64_t>::max(); }

    static void LoadImages();

private:
    // A light that circles special drops.
    int orbitIndex = 0, auraCounter = 0;
    struct Offset {
        int x, y;
    };
    Array<Offset> orbit;
};
