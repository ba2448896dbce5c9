#pragma once

class GraphicsContext;

// The arrow that leads a new player through the first quests.
class TaskGuidePointer {
public:
    static void Tick() {}                     // Not built yet.
    static void PointAtTaskNpc() {}           // Not built yet.
    static void Paint(GraphicsContext &g) {}  // Not built yet.

    static inline bool isShown = false;
};
