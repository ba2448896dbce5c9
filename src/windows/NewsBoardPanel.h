#pragma once

class GraphicsContext;

// What the makers of the game have to tell. Not built yet.
class NewsBoardPanel {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
};
