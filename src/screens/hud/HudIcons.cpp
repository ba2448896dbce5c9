/*
 * Runs a row of icons, each with a function that opens something and a test for a mark in its
 * corner. Painting, tapping and reserving room all go through the same three helpers for what is
 * shown, whether it is hidden and where it stands, so the picture and the tap area cannot drift
 * apart. Beside that it remembers the day of the last question about waiting gifts and asks again
 * once the day has changed.
 */
#include "screens/hud/HudIcons.h"

#include <span>
#include <string>

#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/Ref.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "screens/hud/BattlefieldInfo.h"
#include "ui/ClientOptions.h"
#include "ui/Pointer.h"
#include "ui/Room.h"
#include "windows/CheckInTab.h"
#include "windows/FirstTopUpWindow.h"
#include "windows/LuckyWheelTab.h"
#include "windows/SheetWidgets.h"
#include "windows/WelfarePanel.h"
#include "world/World.h"

namespace {

// Empty until AskWhatWaits has run in this game; Step asks nothing before that.
std::string askedOn;  // the day
const OnLeavingGame leaving([] { askedOn.clear(); });

// The server's clock may be a little behind.
std::string Today() {
    // Three seconds after midnight this still gives the day before, so the new day's question goes
    // out five seconds late and not too early.
    constexpr int behind = 5'000;  // milliseconds
    return host::Clock::LocalTime("%F", host::Clock::UtcMillis() - behind);
}

// The top is 31 - 25 = 6, and the icons start at 165, 193, 221 and 249, with 3 pixels between
// them.
constexpr int size = 25, top = HudIcons::bottom - size, left = 165, distance = 28;

struct Icon {
    const char *path;
    void (*open)();
    bool (*isMarked)();  // something waits there
    int plainColour;     // of a box that stands for a missing image
    Ref<Image> image;
};
// The first entry has to stay first, as Shown drops it by its position when the device is no
// handset.
Icon icons[] = {
    {"/mainImage/imgModFuc.png", ModFunctions::OpenModMenu, [] { return false; }, 0x8A63C9, {}},
    {"/PhucLoi/Phuc_Loi.png", WelfarePanel::Open, CheckInTab::IsWaiting, 0xE8A020, {}},
    {"/NapDau/IconNapDau.png", FirstTopUpWindow::Open, FirstTopUpWindow::HasGiftWaiting, 0xC0392B, {}},
    {"/quayTamBao/quay.png", LuckyWheelTab::Open, [] { return false; }, 0x885522, {}}};

// Only phones need the first one: elsewhere a key opens the menu.
std::span<Icon> Shown() {
    return std::span(icons).subspan(Screen::isHandset ? 0 : 1);
}

// The bars of a duel and of a battle stand in their place.
bool AreHidden() {
    return ModFunctions::iconsHidden || World::IsSpecialMapState() || BattlefieldInfo::IsPveBarActive();
}

// The index counts within Shown, not within the whole table: without the first icon the others
// move one place to the left.
Box AreaOf(int index) {
    return {left + index * distance, top, size, size};
}

}  // namespace

void HudIcons::LoadImages() {
    for (Icon &icon : icons) icon.image = PackagedImages::Load(icon.path);
    SheetWidgets::LoadImages();
}

bool HudIcons::Tap() {
    // Hidden icons must not catch taps meant for the bars in their place.
    if (AreHidden()) return false;
    int index = 0;
    for (const Icon &icon : Shown()) {
        // The index moves on within the test, so it keeps step with the icon even when the loop
        // continues.
        if (!Pointer::IsTapIn(AreaOf(index++))) continue;
        ClientOptions::Instance()->PlayClickSound();
        icon.open();
        return true;
    }
    return false;
}

void HudIcons::Paint(GraphicsContext &g) {
    if (AreHidden()) return;
    constexpr int markSize = 8;
    int index = 0;
    for (const Icon &icon : Shown()) {
        const int x = AreaOf(index++).x;
        g.SetColor(icon.plainColour);
        if (icon.image)
            g.DrawImageScaled(icon.image, x, top, size, size);
        else
            g.FillRoundedCornerRect(x, top, size, size, 6);
        if (icon.isMarked())
            g.DrawImageScaled(SheetWidgets::noticeMark, x + size - markSize + 1, top - 1, markSize, markSize);
    }
}

void HudIcons::TakePlaces() {
    if (AreHidden()) return;
    for (int i = 0; i < std::ssize(Shown()); ++i) Room::Take(AreaOf(i));
}

void HudIcons::AskWhatWaits() {
    askedOn = Today();
    WelfarePanel::AskQuietly();
    FirstTopUpWindow::AskQuietly();
}

void HudIcons::Step() {
    // The clock is looked at in one step out of thirty. AskWhatWaits notes the new day itself,
    // which keeps this from asking again until the next.
    if (GameTime::Every(30) && !askedOn.empty() && askedOn != Today()) AskWhatWaits();
}
