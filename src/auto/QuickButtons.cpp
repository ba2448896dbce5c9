#include "auto/QuickButtons.h"

#include <string>

#include "auto/AutoActions.h"
#include "auto/MapExitWalker.h"
#include "gfx/AnchorCombos.h"
#include "gfx/Box.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/TouchControls.h"
#include "screens/ZoneList.h"
#include "ui/ClientOptions.h"
#include "ui/Pointer.h"

namespace {

constexpr int size = 32, travelCapsule = 194;

struct Button {
    const char *picture;
    bool isAtFocusButton;  // its middle counts from there, or from the screen's lower left corner
    int x, y;
    void (*act)();
};
constexpr Button buttons[] = {
    {"capsule", true, 20, -26, [] { AutoActions::UseBagItemByTemplate(travelCapsule); }},
    {"fusion", true, -21, 21, AutoActions::UseFusionEarring},
    {"changeZone", true, -66, 62, ZoneList::Ask},
    {"nextLeft", false, 20, -106, MapExitWalker::GoLeft},
    {"nextMiddle", false, 57, -106, MapExitWalker::GoCentre},
    {"nextRight", false, 94, -106, MapExitWalker::GoRight},
};

Box AreaOf(const Button &button) {
    const int x = button.x + (button.isAtFocusButton ? TouchControls::focusButtonX : 0);
    const int y = button.y + (button.isAtFocusButton ? TouchControls::focusButtonY : Screen::height);
    return {x - size / 2, y - size / 2, size, size};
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
