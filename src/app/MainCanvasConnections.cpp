/*
 * Opens and closes the two connections to the server and reacts when one of them comes up, is lost
 * or can't be made. HandleConnectionEvent passes the event on, and the flag isMainSession tells
 * the handlers which connection it concerns. Trouble with the second one is often ignored; serious
 * trouble leads to another server, a request to restart or resetToLoginRequested.
 * ResetToLoginScreen then clears away what the game has left behind and shows the given screen.
 */
#include <fmt/format.h>
#include <functional>
#include <string>

#include "actors/Character.h"
#include "actors/effects/EffectList.h"
#include "app/CanvasAction.h"
#include "app/GameApp.h"
#include "app/MainCanvas.h"
#include "auto/ModFunctions.h"
#include "host/Log.h"
#include "net/GameSession.h"
#include "net/RequestService.h"
#include "net/SecondSession.h"
#include "net/handler/MessageHandler.h"
#include "screens/AccountLoginScreen.h"
#include "screens/BuffTimer.h"
#include "screens/CommandMenu.h"
#include "screens/GamePanel.h"
#include "screens/GameScreen.h"
#include "screens/Hud.h"
#include "screens/ListEntryRecord.h"
#include "screens/LoginScreen.h"
#include "screens/NoticeBubble.h"
#include "screens/PlayerPanel.h"
#include "screens/ServerTexts.h"
#include "screens/StartupScreen.h"
#include "screens/StatusNotice.h"
#include "screens/UiTexts.h"
#include "ui/ClientOptions.h"
#include "ui/InfoPopup.h"
#include "world/Camera.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"
#include "world/World.h"

namespace {

// Numbers of texts in UiTexts: the first for a lost connection, the second for the dialog whose
// button quits.
constexpr int serverOffText = 26, restartText = 96;

// What still waits to be sent was meant for the old connection and must not go out over the next
// one.
void ClearSendQueues() {
    GameSession::ClearSendQueue();
    SecondSession::ClearSendQueue();
}

// Half of the game's data is no use: nothing is left but to start again.
void AskForRestart() {
    // The wait screen would cover it.
    Character::sharedFlagA = AccountLoginScreen::isConnecting = false;
    MainCanvas::StartActionDialog(UiTexts::Text(restartText), CanvasAction::Quit, {});
}

// Besides the player's own character this resets the state of entering the game, so that the next
// login starts without a request marked as sent and without messages held back.
void LeavePlayer() {
    AccountLoginScreen::isConnecting = false;
    MessageHandler::entryRequestSent = false;
    MessageHandler::holdMessages = false;
    Character::ResetMyCharacter();
    ModFunctions::Instance()->zoneCharacterList.RemoveAllElements();
}

// Empties what belongs to the map and puts the view back to its starting values, so that nothing
// of the old map shows up after the next login.
void LeaveMap() {
    MainCanvas::mapLoading = false;
    TileMap::backgroundVariant = TileMap::loadedBackgroundVariant = 0;
    WeatherEffect::layers.RemoveAllElements();
    EffectList::RemoveAll();
    GameScreen::ClearPendingEntry();
    World::ClearWorldLists();
    BuffTimer::screenTimers.RemoveAllElements();
    ServerTexts::runningNotices.RemoveAllElements();
    Hud::hudVisible = true;
    GameScreen::LayoutViewport(-1, -1);
    Camera::x = 100;
}

// Either bubble may not exist yet, hence the tests. The loop goes over copies of the references,
// but Clear works on the bubbles themselves.
void CloseBubbles() {
    StatusNotice::Hide();
    InfoPopup::pagedPopup = nullptr;
    for (auto &bubble : {NoticeBubble::noticeBubble, NoticeBubble::chatBubble}) {
        if (bubble) bubble->Clear();
    }
    if (NoticeBubble::chatBubble) NoticeBubble::chatBubble->speakerId = 0;
}

// The second panel is let go, while the main one is kept and emptied: its selection, remembered
// tabs and lists would otherwise greet the next player. The menu and the main panel must exist.
void ClosePanels() {
    MainCanvas::commandMenu->isOpen = false;
    MainCanvas::secondPanel = nullptr;
    GamePanel &panel = *MainCanvas::gamePanel;
    panel.isShown = false;
    panel.itemInfo = nullptr;
    panel.selectedRow = -1;
    panel.ResetRememberedTabs();
    panel.combineItems.RemoveAllElements();
    panel.recentLines.RemoveAllElements();
    panel.clanMembers.RemoveAllElements();
    PlayerPanel::Instance()->isShow = false;
    PlayerPanel::Instance()->skillInfoPopup = nullptr;
}

}  // namespace

void MainCanvas::ConnectGameSession() {
    GameSession::Connect(GameApp::gameHost, GameApp::gamePort);
}

void MainCanvas::ConnectSecondSession() {
    host::Log::Information(fmt::format("IP2= {} PORT 2= {}", GameApp::secondHost, GameApp::secondPort));
    SecondSession::Connect(GameApp::secondHost, GameApp::secondPort);
}

// Events are forgotten last, after both are closed, so that one still waiting from these
// connections isn't taken for a new loss.
void MainCanvas::CloseSessions() {
    GameSession::Close();
    SecondSession::Close();
    MessageHandler::ForgetConnectionEvents();
}

void MainCanvas::HandleConnectionEvent(const ConnectionEvent &event) {
    using Kind = ConnectionEvent::Kind;
    switch (event.kind) {
        case Kind::Connected: OnConnected(event.isMainSession); break;
        case Kind::Lost: OnConnectionLost(event.isMainSession); break;
        case Kind::Failed: OnConnectFailed(event.isMainSession); break;
    }
}

// The second connection just introduces itself. The login's state and the chosen server depend on
// the main one alone.
void MainCanvas::OnConnected(bool isMainSession) {
    if (!isMainSession) {
        RequestService::SendClientInfoViaSecondSession();
        RequestService::SendSystemTextViaSecondSession();
        return;
    }
    LoginScreen::connectionState = LoginScreen::connected;
    LoginScreen::TakeSelectedServer();
    RequestService::SendClientInfo();
    RequestService::SendSystemText();
}

// The second session matters only before the game, where it brings the data that is missing. When the main
// one is gone too, there is nothing to bring.
static bool IsSecondMissed() {
    // True while the main connection stands and the resources are to come over the second. If they
    // come over the main one, losing the second changes nothing.
    return GameSession::IsConnected() && !RequestService::resourceViaMainSession;
}

// A lost second connection gets past the first block only while logging in. On the login screen
// that screen is shown again instead, and in the game the loss is ignored.
void MainCanvas::OnConnectionLost(bool isMainSession) {
    if (!isMainSession) {
        if (!IsSecondMissed()) return;
        if (currentScreen == loginScreen) return loginScreen->ShowInstance();
        if (!IsLoggingIn()) return;
    }
    ClearSendQueues();
    CloseSessions();
    // Checked after closing, so that the restart dialog comes up with both connections already
    // gone. No return to the login is requested then.
    if (MessageHandler::resourceUpdating) return AskForRestart();
    if (currentScreen == loginScreen) {
        loginScreen->CloseOwnDialog();
    } else {
        StartOkDialog(UiTexts::Text(serverOffText));
    }
    Character::sharedFlagA = false;
    if (isMainSession) LoginScreen::connectionState = LoginScreen::notConnected;
    // Just a request: the screen isn't changed in here.
    resetToLoginRequested = true;
}

// Failure of the second connection counts under the same conditions as its loss, except that on
// the login screen autoConnect must be set for the screen to be shown again.
void MainCanvas::OnConnectFailed(bool isMainSession) {
    host::Log::Information("connect fail");
    if (isMainSession) {
        SecondSession::Close();  // it belongs to the same server, and the next one may name another
    } else {
        if (!IsSecondMissed()) return;
        if (currentScreen == loginScreen && LoginScreen::autoConnect) {
            LoginScreen::connectionState = LoginScreen::notConnected;
            return loginScreen->ShowInstance();
        }
        if (!IsLoggingIn()) return;
    }
    // The instance is tested first, since a missing startup screen would equal a current screen
    // that is missing too.
    if (StartupScreen::instance && currentScreen == StartupScreen::instance) return TryNextServer();

    ClearSendQueues();
    LoginScreen::inGameHold = false;
    if (MessageHandler::resourceUpdating) return AskForRestart();
    AccountLoginScreen::isConnecting = false;
    if (accountLoginScreen) resetToLoginRequested = true;
    if (currentScreen == loginScreen) {
        loginScreen->CloseOwnDialog();
        LoginScreen::resourcesReady = true;
        loginScreen->SwitchToMe();
    } else {
        LoginScreen::connectWait = 0;
    }
    Character::sharedFlagA = false;
    if (isMainSession) LoginScreen::connectionState = LoginScreen::notConnected;
}

// While starting up nobody can choose: two servers of the list are tried before the game gives up.
void MainCanvas::TryNextServer() {
    // One attempt for each call; the next failure leads back here. With three servers in the list,
    // the first failure tries 0, the second tries 2 and the third asks for a restart. Entries the
    // list doesn't have are skipped.
    for (int server : {0, 2}) {
        if (!LoginScreen::triedServers.Has(server) || LoginScreen::triedServers[server]) continue;
        // Marked before connecting, or a failure would choose the same server again without end.
        LoginScreen::triedServers[server] = true;
        LoginScreen::selectedServer = server;
        LoginScreen::TakeSelectedServer();
        return ConnectGameSession();
    }
    AskForRestart();
}

// Whatever one part stumbles over, the others are left behind too, and the login comes.
void MainCanvas::ResetToLoginScreen(Ref<ScreenBase> screen) {
    // The screen comes last, so that the parts before it can't close what it opens. It is captured
    // by reference, which holds because the parts run before this method returns.
    const std::function<void()> parts[] = {
        [] { ClientOptions::Instance()->StopAllSounds(); },
        LeavePlayer,
        LeaveMap,
        CloseBubbles,
        ClosePanels,
        CloseSessions,
        [&] { screen->SwitchToMe(); },
    };
    for (auto &part : parts) {
        // The try stands inside the loop, so a failure ends its own part and no more. It catches
        // what derives from std::exception.
        try {
            part();
        } catch (const std::exception &failure) {
            host::Log::Marked(std::string("Loi tai doResetToLoginScr ") + failure.what());
        }
    }
    // Set after the loop, so these values hold whatever the parts did or failed to do.
    LoginScreen::connectWait = 0;
    LoginScreen::connectionState = LoginScreen::connecting;
    LoginScreen::resourcesReady = LoginScreen::autoConnect = true;
    // It says why the player is here: the next attempt to connect must not cover it at once.
    if (currentDialog) loginScreen->KeepDialogForAWhile();
}
