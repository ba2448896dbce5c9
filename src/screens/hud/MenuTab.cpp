/*
 * Keeps one icon in the top right corner and opens the chat when it is tapped. Reservation, tap
 * test and drawing all ask IconArea for the box, so they can't drift apart when it is changed.
 */
#include "screens/hud/MenuTab.h"

#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/GameScreen.h"
#include "ui/ClientOptions.h"
#include "ui/Pointer.h"
#include "ui/Room.h"

static Box IconArea() {
    constexpr int size = 25;
    // On a screen 320 wide the icon starts at 293.
    return {Screen::width - size - 2, 6, size, size};
}

void MenuTab::TakePlace() {
    Room::Take(IconArea());
}

void MenuTab::LoadImages() {
    chatIcon = PackagedImages::LoadMain("myTexture2dchat1");
}

bool MenuTab::TapChatIcon() {
    if (!Pointer::IsTapIn(IconArea())) return false;
    GameScreen::AskForChat();
    ClientOptions::Instance()->PlayClickSound();
    return true;
}

void MenuTab::Paint(GraphicsContext &g) {
    const auto [x, y, width, height] = IconArea();
    g.DrawImageScaled(chatIcon, x, y, width, height);
}
