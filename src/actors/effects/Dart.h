#pragma once

#include <vector>

#include "core/Array.h"
#include "core/Ref.h"

class DartTemplate;
class GraphicsContext;

// A glowing shot that gathers speed and turns towards its target as it flies, with a trail behind it.
class Dart {
public:
    Dart(int dartId, int x, int y);
    void AimAt(int targetX, int targetY);

    // One step of the game. True once it is nearer than `reach` both ways. A kind that nobody knows of is
    // there at once.
    bool Fly(int targetX, int targetY, int reach);
    void Paint(GraphicsContext &g) const;

    int x, y;       // map pixels
    int steps = 0;  // of its flight: fast ones make several in one of the game

private:
    struct TrailPoint {
        int x, y, age;
    };
    void Turn(int dx, int dy);
    void Move();
    void AgeTrail();
    void PaintHead(GraphicsContext &g, const Array<Array<int>> &frames) const;
    void PaintTrail(GraphicsContext &g, const Array<int> &frames, std::size_t from = 0,
                    int chance = 100) const;

    const Ref<DartTemplate> look;
    int angle = 0;  // clockwise from the right
    int speed = 0;  // 1024 is one pixel
    int remainderX = 0, remainderY = 0;
    std::vector<TrailPoint> trail;  // the oldest first
};
