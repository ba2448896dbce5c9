#pragma once

class GraphicsContext;

// A little figure that walks back and forth along a strip.
class PointerAnimation {
public:
    static void Paint(GraphicsContext &g, int x, int y, int width);
};
