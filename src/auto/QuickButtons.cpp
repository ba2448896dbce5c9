#include "auto/QuickButtons.h"

#include <algorithm>
#include <string>

#include "auto/AutoActions.h"
#include "auto/MapExitWalker.h"
#include "gfx/Box.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/PlayerControls.h"
#include "screens/ZoneList.h"
#include "screens/hud/TouchControls.h"
#include "screens/hud/TouchJoystick.h"
#include "ui/ClientOptions.h"
#include "ui/Pointer.h"
#include "ui/Room.h"

namespace {

constexpr int size = 32;

struct Button {
    const char *picture;
    bool isAtFocusButton;  // its middle counts from there, or is one of the ways out, from the left
    int x, y;
    void (*act)();
};
constexpr Button buttons[] = {
    {"capsule", true, -53, 21, AutoActions::UseTravelCapsule},
    {"fusion", true, -21, 21, AutoActions::UseFusionEarring},
    {"changeZone", true, -66, 54, ZoneList::Ask},
    {"nextLeft", false, 0, 0, MapExitWalker::GoLeft},
    {"nextMiddle", false, 1, 0, MapExitWalker::GoCentre},
    {"nextRight", false, 2, 0, MapExitWalker::GoRight},
};

Box Around(int x, int y) {
    return {x - size / 2, y - size / 2, size, size};
}

// The ways out lie on the ground between the joystick and the skills, where nobody stands: the middle one
// above the others, and all a finger's breadth from the skills, so that nobody leaves who wants to strike.
// Only on screens too small for a joystick beside the skills they lie above it.
Box AreaOf(const Button &button) {
    constexpr int usualRoom = 37, finger = 24, aboveEdge = 30, rowHeight = 36;
    if (button.isAtFocusButton)
        return Around(TouchControls::focusButtonX + button.x, TouchControls::focusButtonY + button.y);
    if (TouchControls::joystick->form != TouchJoystick::Large)
        return Around(100 + usualRoom * button.x, Screen::height - 64);
    const int room = TouchControls::skillBarX - finger - TouchJoystick::right;
    const int each = std::min(room / 2, usualRoom), side = std::min(size, each);
    const int middle = TouchJoystick::right + room / 2 + (button.x - 1) * each / 2;
    const int y = Screen::height - aboveEdge - (button.x == 1 ? rowHeight : 0);
    return {middle - side / 2, y - side / 2, side, side};
}

bool IsTouched(const Box &area) {
    return Pointer::isDown && area.Has(Pointer::x, Pointer::y) && area.Has(Pointer::pressX, Pointer::pressY);
}

}  // namespace

// The letters of a challenge take their place.
static bool AreHidden() {
    return PlayerControls::challenge.isActive;
}

bool QuickButtons::HandleTouch() {
    if (AreHidden()) return false;
    for (const Button &button : buttons) {
        const Box area = AreaOf(button);
        if (Pointer::IsTapIn(area)) {
            Pointer::Clear();
            ClientOptions::Instance()->PlayClickSound();
            button.act();
            return true;
        }
        if (IsTouched(area)) return true;
    }
    return false;
}

void QuickButtons::TakePlaces() {
    if (AreHidden()) return;
    for (const Button &button : buttons) Room::Take(AreaOf(button));
}

void QuickButtons::Paint(GraphicsContext &g) {
    if (AreHidden()) return;
    static const auto images = [] {
        Table<std::array<Ref<Image>, 2>, std::size(buttons)> loaded;
        for (int i = 0; i < std::ssize(buttons); ++i)
            loaded[i] = {PackagedImages::LoadMain(buttons[i].picture),
                         PackagedImages::LoadMain(buttons[i].picture + std::string("F"))};
        return loaded;
    }();
    for (int i = 0; i < std::ssize(buttons); ++i) {
        const Box area = AreaOf(buttons[i]);
        g.DrawImageScaled(images[i][IsTouched(area)], area.x, area.y, area.width, area.height);
    }
}
