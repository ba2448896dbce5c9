#include "screens/login/StartupScreen.h"

#include "app/Connections.h"
#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "net/GameSession.h"
#include "net/handler/MessageHandler.h"
#include "screens/WaitScreen.h"
#include "screens/login/GameLogo.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/ServerSelectScreen.h"
#include "ui/ClientOptions.h"

namespace {

constexpr int logoFrames = 30;  // then the server is chosen
constexpr int shortest = 150;   // frames until the login
constexpr int deleteDataText = 438;

// For players without a choice of their own.
int UsualServer() {
    const int servers = LoginScreen::serverNames.Size();
    if (LoginScreen::serverNames.Has(LoginScreen::defaultServer)) return LoginScreen::defaultServer;
    Array<int> near;
    for (int server = 0; server < servers; ++server)
        if (LoginScreen::serverRegions[server] == UiTexts::currentTextSet) near.push_back(server);
    return near.empty() ? GameUtil::RandomBelow(servers) : near[GameUtil::RandomBelow(near.Size())];
}

}  // namespace

StartupScreen::StartupScreen() {
    instance = this;
}

void StartupScreen::LoadModAnimationFrames() {
    GameLogo::LoadImages();
}

void StartupScreen::Update() {
    if (frameCount == logoFrames && !serverChosen) {
        serverChosen = true;
        ChooseServer();
    }
    ++frameCount;
    LoginScreen::PerformCornerCommand();
    if (frameCount < shortest) return;

    if (GameSession::IsConnected()) {
        LoginScreen::resourcesReady = true;
        LoginScreen::instance->SwitchToMe();
    } else if (!GameSession::HasConnection()) {
        MessageHandler::Raise({ConnectionEvent::Kind::Lost, true});
    }
}

void StartupScreen::ChooseServer() {
    LoginScreen::FillServerTableFromSettings();
    const bool isFirstRun = RecordStore::LoadInt("svselect") == -1;
    isFirstRun ? ServerSelectScreen::instance->SwitchToMe() : LoginScreen::ParseCurrentServerList();
}

void StartupScreen::SelectServerAndConnect() {
    const int saved = RecordStore::LoadInt("svselect");
    LoginScreen::selectedServer = LoginScreen::serverNames.Has(saved) ? saved : UsualServer();
    LoginScreen::TakeSelectedServer();
    Connections::ConnectGame();
}

void StartupScreen::Paint(GraphicsContext &g) const {
    const int width = Screen::width, height = Screen::height;
    Screen::Fill(g, 0);
    if (frameCount < logoFrames) return GameLogo::Paint(g, width / 2, height / 2);
    WaitScreen::PaintIcon(g, width / 2, height / 2);
    BitmapFont::fontWhite->DrawStringBordered(g, UiTexts::Text(deleteDataText), width - 2, height - 15,
                                              BitmapFont::AlignRight, BitmapFont::fontGrey);
}
