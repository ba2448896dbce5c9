#pragma once

class GraphicsContext;

// Round the attack button the capsule, the fusion and the zones, beside the joystick the ways out of the map:
// for fingers. All lie on the ground, so that nobody stands behind them.
class QuickButtons {
public:
    static bool HandleTouch();  // true: the finger is on one of them
    static void Paint(GraphicsContext &g);
    static void TakePlaces();
};
