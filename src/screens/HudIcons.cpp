/*
 * Draws and handles a row of three square buttons at the top of the game screen, each of which
 * opens a window. One table holds the picture, the window and the test for a notice mark, and both
 * Tap and Paint walk it with the same positions, so that a tap hits what is seen. LoadImages fills
 * in the pictures; where one is missing, Paint fills a coloured box instead.
 */
#include "screens/HudIcons.h"

#include "auto/ModFunctions.h"
#include "core/Ref.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "screens/BattlefieldInfo.h"
#include "ui/ClientOptions.h"
#include "ui/Pointer.h"
#include "windows/CheckInTab.h"
#include "windows/FirstTopUpWindow.h"
#include "windows/LuckyWheelTab.h"
#include "windows/WelfarePanel.h"
#include "world/World.h"

namespace {

constexpr int size = 25, top = 6, left = 165, distance = 28;

struct Icon {
    const char *path;
    void (*open)();
    bool (*isMarked)();  // something waits there
    int plainColour;     // of a box that stands for a missing image
    Ref<Image> image;
};
Icon icons[] = {
    {"/PhucLoi/Phuc_Loi.png", WelfarePanel::Open, CheckInTab::IsWaiting, 0xE8A020, {}},
    {"/NapDau/IconNapDau.png", FirstTopUpWindow::Open, FirstTopUpWindow::HasGiftWaiting, 0xC0392B, {}},
    {"/quayTamBao/quay.png", LuckyWheelTab::Open, [] { return false; }, 0x885522, {}}};

// The bars of a duel and of a battle stand in their place.
bool AreHidden() {
    return ModFunctions::iconsHidden || World::IsSpecialMapState() || BattlefieldInfo::IsPveBarActive();
}

}  // namespace

void HudIcons::LoadImages() {
    for (Icon &icon : icons) icon.image = PackagedImages::Load(icon.path);
    WelfarePanel::LoadSharedImages();
}

bool HudIcons::Tap() {
    // Hidden icons take no taps: false leaves the tap to whoever asks next, and true means that a
    // window was opened.
    if (AreHidden() || !Pointer::isUp || !Pointer::isTap) return false;
    for (int i = 0; i < std::ssize(icons); ++i) {
        if (!Pointer::IsInRect(left + i * distance, top, size, size)) continue;
        ClientOptions::Instance()->PlayClickSound();
        icons[i].open();
        return true;
    }
    return false;
}

void HudIcons::Paint(GraphicsContext &g) {
    if (AreHidden()) return;
    constexpr int markSize = 8;
    for (int i = 0; i < std::ssize(icons); ++i) {
        const int x = left + i * distance;
        g.SetColor(icons[i].plainColour);
        if (icons[i].image)
            g.DrawImageScaled(icons[i].image, x, top, size, size);
        else
            g.FillRoundedCornerRect(x, top, size, size, 6);
        // The mark starts at x + 25 - 8 + 1 = x + 18 and at y 5, so it juts out by one pixel over
        // the top right corner.
        if (icons[i].isMarked())
            g.DrawImageScaled(WelfarePanel::noticeMark, x + size - markSize + 1, top - 1, markSize, markSize);
    }
}

int HudIcons::Right() {
    // One whole step past the last icon, its gap included: 165 + 3 * 28 = 249.
    return left + static_cast<int>(std::size(icons)) * distance;
}
