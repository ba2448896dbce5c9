/*
 * Shows the logo, picks a server after 30 frames and moves on to the login screen once 150 have
 * passed and the game is connected. On a first run the player picks from ServerSelectScreen
 * instead. SelectServerAndConnect also serves lists that arrive later, and tells the two cases
 * apart by whether a server is selected already.
 */
#include "screens/login/StartupScreen.h"

#include <algorithm>

#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "net/GameSession.h"
#include "screens/login/Connections.h"
#include "screens/login/GameLogo.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "screens/login/ServerSelectScreen.h"
#include "ui/WaitingIcon.h"

namespace {

constexpr int logoFrames = 30;  // then the server is chosen
constexpr int shortest = 150;   // frames until the login

// For players without a choice of their own.
GameServer UsualServer() {
    // The list's default comes first, then a random server whose region matches the current texts,
    // then any at all. The table must not be empty.
    const Array<GameServer> &all = LoginScreen::servers;
    if (all.Has(LoginScreen::defaultServer)) return all[LoginScreen::defaultServer];
    Array<GameServer> near;
    std::ranges::copy_if(all, std::back_inserter(near),
                         [](const GameServer &server) { return server.region == UiTexts::currentTextSet; });
    return near.empty() ? all[GameUtil::RandomBelow(all.Size())] : near[GameUtil::RandomBelow(near.Size())];
}

}  // namespace

StartupScreen::StartupScreen() {
    instance = this;
}

void StartupScreen::LoadModAnimationFrames() {
    GameLogo::LoadImages();
}

void StartupScreen::Update() {
    // The counter is static and can be set back to 0, but serverChosen keeps this screen from
    // choosing twice.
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
        Connections::Raise({ConnectionEvent::Kind::Lost, true});
    }
}

void StartupScreen::ChooseServer() {
    // LastChoice searches the table, so it has to be filled first.
    LoginScreen::FillServerTableFromSettings();
    const bool isFirstRun = RecordStore::LoadInt("svselect") == -1;
    if (isFirstRun) return ServerSelectScreen::instance->SwitchToMe();
    // An empty host tells SelectServerAndConnect to start from the saved choice.
    LoginScreen::selectedServer = {};
    SelectServerAndConnect();
}

// A list that comes later tells what the selected one is called by now, and where it is reached.
void StartupScreen::SelectServerAndConnect() {
    // A copy, because TakeServer overwrites the selected server, and FollowServer needs the old
    // address after that.
    const GameServer before = LoginScreen::selectedServer;
    const auto choice = LoginScreen::LastChoice();
    if (before.host.empty()) {
        LoginScreen::TakeServer(choice ? *choice : UsualServer());
    } else {
        LoginScreen::TakeServer(LoginScreen::FindServer(before).value_or(before));
        SavedLogin::FollowServer(before);
    }
    // Saves a first choice, or brings the saved one up to date. A saved choice that differs from
    // the server in use is left alone.
    if (!choice || *choice == before) LoginScreen::SaveChoice();
    Connections::ConnectGame();
}

void StartupScreen::Paint(GraphicsContext &g) const {
    const int width = Screen::width, height = Screen::height;
    Screen::Fill(g, 0);
    if (frameCount < logoFrames) return GameLogo::Paint(g, width / 2, height / 2);
    WaitingIcon::Paint(g, width / 2, height / 2);
    BitmapFont::fontWhite->DrawStringBordered(g, "Xóa dữ liệu", width - 2, height - 15,
                                              BitmapFont::AlignRight, BitmapFont::fontGrey);
}
