#pragma once

class GraphicsContext;

// Round the attack button the capsule, the fusion and the zones, above the joystick the ways out of the map:
// for fingers, beside the joystick and the other buttons that come with it.
class QuickButtons {
public:
    static bool HandleTouch();  // true: the finger is on one of them
    static void Paint(GraphicsContext &g);
};
