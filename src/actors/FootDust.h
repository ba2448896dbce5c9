#pragma once

class GraphicsContext;

// Dust under a landing character, one puff at a time for each direction.
class FootDust {
public:
    static void Start(int direction, int x, int y);
    static void StartBoth(int x, int y);  // to both sides of who stands there
    static void Update();
    static void Paint(GraphicsContext &g);  // with the world, in map pixels

    static void LoadImages();
};
