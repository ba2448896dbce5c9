#include "screens/TouchJoystick.h"

// Not built yet.
TouchJoystick::TouchJoystick() {}

// Not built yet.
void TouchJoystick::Tick() {}

// Not built yet.
void TouchJoystick::Paint(GraphicsContext &g) const {}

// Not built yet.
bool TouchJoystick::HitTest() const {
    return {};
}

// Not built yet.
bool TouchJoystick::IsSteady(int tolerance) const {
    return {};
}

// Not built yet.
bool TouchJoystick::IsEngaged() const {
    return {};
}

// Not built yet.
void TouchJoystick::ReleaseKeys() {}
