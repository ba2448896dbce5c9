#include "screens/hud/MenuTab.h"

#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "screens/GameScreen.h"
#include "ui/ClientOptions.h"
#include "ui/Pointer.h"

void MenuTab::LoadImages() {
    chatIcon = PackagedImages::LoadMain("myTexture2dchat1");
}

bool MenuTab::TapChatIcon() {
    if (!Pointer::isUp || !Pointer::isTap || !Pointer::IsInRect(GetIconX(), firstIconY, iconSize, iconSize))
        return false;
    GameScreen::AskForChat();
    ClientOptions::Instance()->PlayClickSound();
    return true;
}

void MenuTab::Paint(GraphicsContext &g) {
    g.DrawImageScaled(chatIcon, GetIconX(), firstIconY, iconSize, iconSize);
}
