#include "screens/login/Connections.h"

#include "auto/AutoLogin.h"
#include "core/GameTime.h"
#include "core/Guard.h"
#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "host/Log.h"
#include "net/Awaited.h"
#include "net/GameSession.h"
#include "net/RequestService.h"
#include "net/SecondSession.h"
#include "screens/WaitScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/ServerSelectScreen.h"
#include "screens/login/StartupScreen.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/ScreenBase.h"

namespace {

const OnLeavingGame leaving(Connections::CloseAll);

// The second session matters only while it brings data that is missing. When the main one is gone too, there
// is nothing to bring.
bool IsSecondMissed() {
    return GameSession::IsConnected() && !RequestService::resourceViaMainSession;
}

// Whoever types an account or looks for another server needs no connection yet, and keeps what is typed. A
// server that wants some time between two logins may hang up meanwhile.
bool IsUnaffected() {
    const Ref<ScreenBase> &screen = ScreenBase::current;
    const bool needsNone = screen == AccountLoginScreen::instance || screen == ServerSelectScreen::instance;
    return needsNone && (!WaitScreen::IsShown() || AccountLoginScreen::reloginSeconds > 0);
}

// The server has just said why it ends.
bool IsReadingWhy() {
    constexpr int millis = 5000;
    const Ref<DialogBase> &dialog = Dialogs::current;
    return Dialogs::IsAnswerAwaited() && GameTime::now - Dialogs::toldAt < millis && dialog->centreCommand &&
           dialog->centreCommand->actionId == CanvasAction::CloseDialog;
}

}  // namespace

void Connections::ConnectGame() {
    if (GameSession::IsConnected()) return;
    GameSession::Connect(LoginScreen::selectedServer.host, LoginScreen::selectedServer.port);
    LoginScreen::connectionState = LoginScreen::connecting;
}

void Connections::CloseAll() {
    AwaitedAnswers::ForgetAll();
    AccountLoginScreen::ForgetRegistration();
    GameSession::Close();
    SecondSession::Close();
    GameSession::ClearSendQueue();
    SecondSession::ClearSendQueue();
    events.clear();
    LoginScreen::connectionState = LoginScreen::notConnected;
}

void Connections::HandleEvents() {
    while (!events.empty()) {
        const ConnectionEvent next = events.front();
        events.pop_front();
        Guarded("connection", [&] { Handle(next); });
    }
}

void Connections::Handle(const ConnectionEvent &event) {
    if (event.kind == ConnectionEvent::Kind::Connected) return OnConnected(event.isMainSession);
    if (!event.isMainSession) return OnSecondGone();
    CloseAll();  // the second one belongs to the same server, and the next may name another
    if (event.kind == ConnectionEvent::Kind::Failed) {
        host::Log::Information("connect fail");
        const bool isStartingUp = ScreenBase::current && ScreenBase::current == StartupScreen::instance;
        if (isStartingUp && TryNextServer()) return;
    }
    OnGone();
}

void Connections::OnConnected(bool isMainSession) {
    if (!isMainSession) return RequestService::SendSystemTextViaSecondSession();
    LoginScreen::connectionState = LoginScreen::connected;
    Dialogs::HearServer();
    RequestService::SendClientInfo();
    RequestService::SendSystemText();
    LoginScreen::instance->RenewData();
}

void Connections::OnSecondGone() {
    AwaitedAnswers::ForgetAll();
    if (!IsSecondMissed()) return;
    if (ScreenBase::current == LoginScreen::instance) return LoginScreen::instance->ShowInstance();
    if (!ScreenBase::IsLoggingIn() || !LoginScreen::awaitsGameData) return;
    CloseAll();
    OnGone();
}

void Connections::OnGone() {
    if (Dialogs::HasGameEnded()) return;
    // Half of the game's data is no use: nothing is left but to start again.
    if (LoginScreen::isDownloading)
        return Dialogs::ShowAction(UiTexts::RestartAfterError, CanvasAction::Quit, {});
    if (ScreenBase::current == LoginScreen::instance) return LoginScreen::instance->LoseConnection();
    if (IsUnaffected()) {
        const bool isUnderWay = Dialogs::current && !Dialogs::IsAnswerAwaited();
        if (isUnderWay) Dialogs::ShowServerOff();
        return;
    }
    const bool isToldAnyway = IsReadingWhy() || AutoLogin::isOn;
    if (!isToldAnyway) Dialogs::ShowServerOff();
    LoginScreen::returnRequested = true;
}

// While starting up nobody can choose: two servers of the list are tried before the game gives up. Then it is
// the player's own that is waited for.
bool Connections::TryNextServer() {
    for (int server : {0, 2}) {
        if (!LoginScreen::triedServers.Has(server) || LoginScreen::triedServers[server]) continue;
        LoginScreen::triedServers[server] = true;
        LoginScreen::TakeServer(LoginScreen::servers[server]);
        ConnectGame();
        return true;
    }
    if (const auto choice = LoginScreen::LastChoice()) LoginScreen::TakeServer(*choice);
    return false;
}
