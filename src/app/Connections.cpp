#include "app/Connections.h"

#include <fmt/format.h>

#include "actors/Character.h"
#include "app/CanvasAction.h"
#include "app/GameApp.h"
#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "core/OnLeavingGame.h"
#include "host/Log.h"
#include "net/Awaited.h"
#include "net/GameSession.h"
#include "net/RequestService.h"
#include "net/SecondSession.h"
#include "net/handler/MessageHandler.h"
#include "screens/AccountLoginScreen.h"
#include "screens/LoginScreen.h"
#include "screens/ServerSelectScreen.h"
#include "screens/StartupScreen.h"
#include "screens/UiTexts.h"
#include "screens/WaitScreen.h"
#include "ui/Dialogs.h"

namespace {

const OnLeavingGame leaving(Connections::CloseAll);

constexpr int serverOffText = 26, restartText = 96;

void ClearSendQueues() {
    GameSession::ClearSendQueue();
    SecondSession::ClearSendQueue();
}

// Half of the game's data is no use: nothing is left but to start again.
void AskForRestart() {
    // The wait screen would cover it.
    Character::sharedFlagA = false;
    Dialogs::ShowAction(UiTexts::Text(restartText), CanvasAction::Quit, {});
}

}  // namespace

void Connections::ConnectGame() {
    GameSession::Connect(GameApp::gameHost, GameApp::gamePort);
}

void Connections::ConnectSecond() {
    if (SecondSession::IsOpen()) return;
    host::Log::Information(fmt::format("IP2= {} PORT 2= {}", GameApp::secondHost, GameApp::secondPort));
    SecondSession::ClearSendQueue();
    SecondSession::Connect(GameApp::secondHost, GameApp::secondPort);
    // Bulk data may be asked for before the server's key is there: this has to leave ahead of it.
    RequestService::SendClientInfoViaSecondSession();
}

void Connections::CloseAll() {
    AwaitedAnswers::ForgetAll();
    GameSession::Close();
    SecondSession::Close();
    MessageHandler::ForgetConnectionEvents();
}

void Connections::Handle(const ConnectionEvent &event) {
    using Kind = ConnectionEvent::Kind;
    switch (event.kind) {
        case Kind::Connected: OnConnected(event.isMainSession); break;
        case Kind::Lost: OnLost(event.isMainSession); break;
        case Kind::Failed: OnFailed(event.isMainSession); break;
    }
}

void Connections::OnConnected(bool isMainSession) {
    if (!isMainSession) return RequestService::SendSystemTextViaSecondSession();
    LoginScreen::connectionState = LoginScreen::connected;
    LoginScreen::TakeSelectedServer();
    RequestService::SendClientInfo();
    RequestService::SendSystemText();
}

// The second session matters only before the game, where it brings the data that is missing. When the main
// one is gone too, there is nothing to bring.
static bool IsSecondMissed() {
    return GameSession::IsConnected() && !RequestService::resourceViaMainSession;
}

// Whoever types an account or looks for another server needs no connection yet, and keeps what is typed.
static bool IsUnaffected() {
    const Ref<ScreenBase> &screen = ScreenBase::current;
    const bool needsNone = screen == AccountLoginScreen::instance || screen == ServerSelectScreen::instance;
    return needsNone && !Dialogs::current && !WaitScreen::IsShown();
}

void Connections::OnLost(bool isMainSession) {
    AwaitedAnswers::ForgetAll();
    if (!isMainSession) {
        if (!IsSecondMissed()) return;
        if (ScreenBase::current == LoginScreen::instance) return LoginScreen::instance->ShowInstance();
        if (!ScreenBase::IsLoggingIn()) return;
    }
    ClearSendQueues();
    CloseAll();
    if (MessageHandler::resourceUpdating) return AskForRestart();
    if (IsUnaffected()) {
        LoginScreen::connectionState = LoginScreen::notConnected;
        return;
    }
    if (ScreenBase::current == LoginScreen::instance) {
        LoginScreen::instance->CloseOwnDialog();
    } else {
        Dialogs::ShowOk(UiTexts::Text(serverOffText));
    }
    Character::sharedFlagA = false;
    if (isMainSession) LoginScreen::connectionState = LoginScreen::notConnected;
    MainCanvas::resetToLoginRequested = true;
}

void Connections::OnFailed(bool isMainSession) {
    host::Log::Information("connect fail");
    if (isMainSession) {
        SecondSession::Close();  // it belongs to the same server, and the next one may name another
    } else {
        if (!IsSecondMissed()) return;
        if (ScreenBase::current == LoginScreen::instance && LoginScreen::autoConnect) {
            LoginScreen::connectionState = LoginScreen::notConnected;
            return LoginScreen::instance->ShowInstance();
        }
        if (!ScreenBase::IsLoggingIn()) return;
    }
    if (StartupScreen::instance && ScreenBase::current == StartupScreen::instance) return TryNextServer();

    ClearSendQueues();
    LoginScreen::inGameHold = false;
    if (MessageHandler::resourceUpdating) return AskForRestart();
    if (AccountLoginScreen::instance) MainCanvas::resetToLoginRequested = true;
    if (ScreenBase::current == LoginScreen::instance) {
        LoginScreen::instance->CloseOwnDialog();
        LoginScreen::resourcesReady = true;
        LoginScreen::instance->SwitchToMe();
    } else {
        if (WaitScreen::IsShown()) Dialogs::ShowOk(UiTexts::Text(serverOffText));
        LoginScreen::connectWait = 0;
    }
    Character::sharedFlagA = false;
    if (isMainSession) LoginScreen::connectionState = LoginScreen::notConnected;
}

// While starting up nobody can choose: two servers of the list are tried before the game gives up.
void Connections::TryNextServer() {
    for (int server : {0, 2}) {
        if (!LoginScreen::triedServers.Has(server) || LoginScreen::triedServers[server]) continue;
        LoginScreen::triedServers[server] = true;
        LoginScreen::selectedServer = server;
        LoginScreen::TakeSelectedServer();
        return ConnectGame();
    }
    AskForRestart();
}
