/*
 * Turns a finger on the left part of the screen into held direction keys. TouchControls calls
 * Tick, which moves the pad to where the finger went down, lets the knob follow within its radius
 * and holds the keys for the angle between them. The joystick notes its own keys in holds and
 * releases them before each new choice, and when the finger is gone. It also tells a steering
 * touch from a tap, so that lifting the thumb doesn't press what lies beneath.
 */
#include "screens/hud/TouchJoystick.h"

#include <cmath>

#include "actors/Player.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/hud/TouchControls.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"

TouchJoystick::TouchJoystick() {
    // The form must be known before the area and before Rest, which both depend on it. A screen
    // 480 wide is Large and gets areaRight 480 / 2 / 4 * 3 - 20 = 160.
    form = Screen::width < 300 ? Small : Screen::width <= 380 ? Middle : Large;
    areaTop = Screen::height / 4;
    areaRight = form == Large ? Screen::width / 2 / 4 * 3 - 20 : Screen::width / 2;
    areaBottom = form == Large ? Screen::height : Screen::height - 80;
    Rest();
}

Box TouchJoystick::RestingPlace() const {
    return Box{corner, Screen::height - (form == Large ? corner : 2 * corner)}.Grown(halfPicture);
}

void TouchJoystick::Rest() {
    baseX = knobX = RestingPlace().x + halfPicture;
    baseY = knobY = RestingPlace().y + halfPicture;
    engaged = false;
}

bool TouchJoystick::IsInArea(int x, int y) const {
    return x >= areaLeft && x <= areaRight && y >= areaTop && y <= areaBottom;
}

// Looks at the last two steps of the pointer's trail. A step is too wild only if it exceeds the
// tolerance both across and down; a quick move along one axis still passes.
bool TouchJoystick::IsSteady(int tolerance) const {
    if (TouchControls::joystickMode == 0) return false;
    if (Player::Me()->state == Character::Jumping) return true;
    const int count = static_cast<int>(Pointer::trail.size());
    for (int back = 0; back < 2; ++back) {
        // The trail is a ring: adding count keeps the index from going below zero when trailIndex
        // is 0 or 1.
        const PositionRecord &now = Pointer::trail[(Pointer::trailIndex - back + count) % count];
        const PositionRecord &before = Pointer::trail[(Pointer::trailIndex - back - 1 + count) % count];
        if (std::abs(now.x - before.x) > tolerance && std::abs(now.y - before.y) > tolerance) return false;
    }
    return true;
}

bool TouchJoystick::IsEngaged() const {
    return TouchControls::joystickMode != 0 && engaged;
}

// Only what it pressed itself: a keyboard may be in use too.
void TouchJoystick::ReleaseKeys() {
    for (int key : {GameKey::Up, GameKey::Down, GameKey::Left, GameKey::Right})
        if (std::exchange(holds[key], false)) Keys::held[key] = false;
}

void TouchJoystick::LetGo() {
    Rest();
    ReleaseKeys();
}

// Tick calls this again each time while the finger points there, so the key is reported as pressed
// again and again, not only as held.
void TouchJoystick::Hold(int key) {
    isForSteering = true;
    holds[key] = Keys::held[key] = Keys::pressed[key] = true;
}

void TouchJoystick::Tick() {
    constexpr int deadZone = 4, steadiness = 2;
    if (TouchControls::joystickMode == 0) return;
    const bool isTouched = Pointer::isDown && !Pointer::isUp;
    if (!isTouched || !IsInArea(Pointer::pressX, Pointer::pressY)) {  // or something else is touched by now
        // The end of steering isn't a tap. A short touch in the area that neither began on the
        // resting pad nor held a key keeps its tap for what lies there.
        if (!isTouched && engaged && isForSteering) Pointer::isTap = false;
        return LetGo();
    }
    if (!engaged) {
        // Must be asked before the base moves: until then the base is still at its resting place.
        isForSteering = std::abs(Pointer::pressX - baseX) <= halfPicture &&
                        std::abs(Pointer::pressY - baseY) <= halfPicture;
        baseX = knobX = Pointer::pressX;
        baseY = knobY = Pointer::pressY;
        engaged = true;
    }
    const int dx = Pointer::x - baseX, dy = Pointer::y - baseY;
    // At least 1, as it divides below. Beyond the radius the knob stays on the circle: 40 across
    // and 30 down is a distance of 50, so it is drawn 28 * 40 / 50 = 22 across and 16 down.
    const int distance = std::max(1, GameUtil::Length(dx, dy));
    const bool isInside = std::abs(dx) <= radius && std::abs(dy) <= radius;
    knobX = isInside ? Pointer::x : baseX + radius * dx / distance;
    knobY = isInside ? Pointer::y : baseY + radius * dy / distance;

    // Last time's direction goes first; otherwise a turn, or a return to the dead zone, would
    // leave the old key held.
    ReleaseKeys();
    const bool isResting = std::abs(dx) <= deadZone && std::abs(dy) <= deadZone;
    if (isResting || !IsSteady(steadiness)) return;
    // Angles run clockwise from the right, since y grows downwards. The ranges overlap on purpose
    // above: 20 left and 20 up is 225, which holds Left and Up together. Downwards there are no
    // such pairs.
    const int angle = GameUtil::Angle(dx, dy);
    if (angle <= 20 || angle >= 340 || (angle >= 41 && angle <= 69)) Hold(GameKey::Right);
    if (angle >= 70 && angle <= 110) Hold(GameKey::Down);
    if (angle >= 111 && angle <= 249) Hold(GameKey::Left);
    if (angle >= 201 && angle <= 339) Hold(GameKey::Up);
    if (angle >= 291 && angle <= 339) Hold(GameKey::Right);
}

void TouchJoystick::Paint(GraphicsContext &g) const {
    static const Ref<Image> pad = PackagedImages::LoadMain("myTexture2danalog1");
    static const Ref<Image> knob = PackagedImages::LoadMain("myTexture2danalog2");
    g.DrawImage(pad, baseX, baseY, AnchorCombos::Centre);
    g.DrawImage(knob, knobX, knobY, AnchorCombos::Centre);
}
