#include "screens/LoginScreen.h"

#include "gfx/GraphicsContext.h"
#include "host/Settings.h"
#include "ui/Command.h"

LoginScreen::LoginScreen() {
    serverListText = host::Settings::Text("serverList");
    contactText = host::Settings::Text("contactText");
}

void LoginScreen::Update() {}                   // Not built yet.
void LoginScreen::Paint(GraphicsContext &g) {}  // Not built yet.
void LoginScreen::UpdateSoftKeys() {}           // Not built yet.

void LoginScreen::SwitchToMe() {
    ScreenBase::SwitchToMe();  // Not built yet.
}

void LoginScreen::PerformAction(int action, const Parameter &parameter) {}  // Not built yet.

void LoginScreen::ShowInstance() {}  // Not built yet.
void LoginScreen::ResetAndShow() {}  // Not built yet.
void LoginScreen::Reopen() {}        // Not built yet.
void LoginScreen::SelectServer() {}  // Not built yet.

void LoginScreen::CreateCornerCommand() {}   // Not built yet.
void LoginScreen::PerformCornerCommand() {}  // Not built yet.
