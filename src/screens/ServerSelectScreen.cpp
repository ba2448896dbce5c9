#include "screens/ServerSelectScreen.h"

#include "gfx/GraphicsContext.h"
#include "ui/Command.h"

ServerSelectScreen::ServerSelectScreen() {}  // Not built yet.

void ServerSelectScreen::Update() {}                   // Not built yet.
void ServerSelectScreen::Paint(GraphicsContext &g) {}  // Not built yet.
void ServerSelectScreen::UpdateSoftKeys() {}           // Not built yet.

void ServerSelectScreen::SwitchToMe() {
    ScreenBase::SwitchToMe();  // Not built yet.
}

void ServerSelectScreen::PerformAction(int action, const Parameter &parameter) {}  // Not built yet.
void ServerSelectScreen::LayoutGrid() {}                                           // Not built yet.
