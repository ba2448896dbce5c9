#include "auto/QuickButtons.h"

#include <algorithm>
#include <string>

#include "auto/AutoActions.h"
#include "auto/MapExitWalker.h"
#include "gfx/AnchorCombos.h"
#include "gfx/Box.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/ZoneList.h"
#include "screens/hud/TouchControls.h"
#include "screens/hud/TouchJoystick.h"
#include "ui/ClientOptions.h"
#include "ui/Pointer.h"

namespace {

constexpr int size = 32, travelCapsule = 194;

struct Button {
    const char *picture;
    bool isAtFocusButton;  // its middle counts from there, or from the first way out
    int x, y;
    void (*act)();
};
constexpr Button buttons[] = {
    {"capsule", true, 20, -26, [] { AutoActions::UseBagItemByTemplate(travelCapsule); }},
    {"fusion", true, -21, 21, AutoActions::UseFusionEarring},
    {"changeZone", true, -66, 62, ZoneList::Ask},
    {"nextLeft", false, 0, 0, MapExitWalker::GoLeft},
    {"nextMiddle", false, 37, 0, MapExitWalker::GoCentre},
    {"nextRight", false, 74, 0, MapExitWalker::GoRight},
};

Box Around(int x, int y) {
    return {x - size / 2, y - size / 2, size, size};
}

// The ways out lie above the joystick, or beside it where a screen is too small for that: below what the
// information panel writes, and not on the player.
Box AreaOf(const Button &button) {
    constexpr int edge = 20, besideJoystick = 100, lowScreen = 250;
    constexpr int aboveJoystick = 106, belowPanel = 152, belowPlayer = 64;
    if (button.isAtFocusButton)
        return Around(TouchControls::focusButtonX + button.x, TouchControls::focusButtonY + button.y);
    const bool isWide = TouchControls::joystick->largeForm;
    const int x = isWide && Screen::height >= lowScreen ? edge : besideJoystick;
    const int y =
        isWide ? std::max(Screen::height - aboveJoystick, belowPanel) : Screen::height - belowPlayer;
    return Around(x + button.x, y + button.y);
}

bool IsTouched(const Box &area) {
    return Pointer::isDown && area.Has(Pointer::x, Pointer::y) && area.Has(Pointer::pressX, Pointer::pressY);
}

}  // namespace

bool QuickButtons::HandleTouch() {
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

void QuickButtons::Paint(GraphicsContext &g) {
    static const auto images = [] {
        Table<std::array<Ref<Image>, 2>, std::size(buttons)> loaded;
        for (int i = 0; i < std::ssize(buttons); ++i)
            loaded[i] = {PackagedImages::LoadMain(buttons[i].picture),
                         PackagedImages::LoadMain(buttons[i].picture + std::string("F"))};
        return loaded;
    }();
    for (int i = 0; i < std::ssize(buttons); ++i) {
        const Box area = AreaOf(buttons[i]);
        g.DrawImageTopLeft(images[i][IsTouched(area)], area.x, area.y);
    }
}
