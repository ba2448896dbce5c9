#pragma once

class GraphicsContext;

// The row of small icons beside the player's portrait: each opens a window.
class HudIcons {
public:
    static void LoadImages();
    static bool Tap();  // true: it was for one of them
    static void Paint(GraphicsContext &g);
    static void TakePlaces();
    static constexpr int bottom = 31;

    // What waits behind them is asked for when the player comes into the game, and again each new day.
    static void AskWhatWaits();
    static void Step();
};
