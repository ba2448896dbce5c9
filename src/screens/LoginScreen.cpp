#include "screens/LoginScreen.h"

#include "gfx/GraphicsContext.h"
#include "ui/Command.h"

LoginScreen::LoginScreen() {}  // Not built yet.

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

void LoginScreen::ParseServerList(const std::string &text) {}  // Not built yet.
void LoginScreen::ParseCurrentServerList() {}                  // Not built yet.
void LoginScreen::FillServerTable(const std::string &text) {}  // Not built yet.
void LoginScreen::RunServerListCallback() {}                   // Not built yet.
