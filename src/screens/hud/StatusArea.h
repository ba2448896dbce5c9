#pragma once

class GraphicsContext;

// At the top left: how the player fares, and whom they aim at. Duels and narrow screens have a look of their
// own.
class StatusArea {
public:
    static void LoadImages();
    static void Paint(GraphicsContext &g);
    static bool TapEntry();  // the words that show at a gateway, and lead in
    static void PaintCountdownNotice(GraphicsContext &g, int x);  // of what the player has for some seconds
    static void TakePlace();
};
