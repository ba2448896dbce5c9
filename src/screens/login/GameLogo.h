#pragma once

class GraphicsContext;

// The game's name. It stands still where nothing else is to be seen; over the game it is small, and moves.
class GameLogo {
public:
    static void LoadImages();
    static void Paint(GraphicsContext &g, int x, int y);  // its middle; nothing until it is loaded
    static int Height();

    static void PaintSmall(GraphicsContext &g, int x, int y);  // the middle of its upper edge
    static int SmallWidth();
};
