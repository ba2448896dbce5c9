/*
 * Keeps the login screen trying to reach the selected server and sets the screen up again whenever
 * the player returns to it. Each step first deals with a login that the server asked for, then
 * with the screen's own dialog, then with the next attempt. dialogCooldown ties the last two
 * together: as long as it runs, the dialog stays and no attempt is made. The flags are static
 * because Connections and other screens change them too.
 */
#include "screens/login/LoginScreen.h"

#include <utility>

#include "actors/effects/EffectLayerList.h"
#include "auto/AutoLogin.h"
#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "gfx/Screen.h"
#include "host/Settings.h"
#include "net/GameSession.h"
#include "screens/GameScreen.h"
#include "screens/WaitScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/Connections.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"
#include "ui/ScreenBase.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

// Counted in calls of Update. It is both how long a dialog stays and the pause between two
// attempts.
constexpr int dialogSteps = 100;

// A message that only has to be read holds no attempt to connect up; a question does.
bool IsQuestionOpen() {
    // A dialog without a centre command counts as a question too.
    const Ref<DialogBase> &dialog = Dialogs::current;
    return dialog && !(dialog->centreCommand && dialog->centreCommand->actionId == CanvasAction::CloseDialog);
}

// The player comes back from the game: it connects by itself.
const OnLeavingGame leaving([] {
    LoginScreen::connectWait = 0;
    LoginScreen::autoLoginPending = LoginScreen::isDownloading = LoginScreen::awaitsGameData = false;
    LoginScreen::resourcesReady = LoginScreen::autoConnect = true;
});

}  // namespace

LoginScreen::LoginScreen() {
    contactText = host::Settings::Text("contactText");
    GameScreen::LayoutViewport(-1, -1);
    Camera::x = 100;
    Camera::y = 0;
}

void LoginScreen::CreateCornerCommand() {
    constexpr int width = 78, height = 26;  // its label is painted by the screens
    // The command takes the screen as it is now, so the instance has to exist before this is
    // called.
    cornerCommand = Make<Command>("", LoginScreen::instance, Action::AskToDeleteData, nullptr,
                                  Screen::width - width, Screen::height - height);
    cornerCommand->width = width;
}

void LoginScreen::PerformCornerCommand() {
    // The local reference keeps the command alive while it is performed, even if its action
    // replaces cornerCommand.
    if (Ref<Command> command = cornerCommand; command && command->IsTapped()) command->Perform();
}

void LoginScreen::LoadLoginBackground() {
    constexpr int loginScenery = 38;
    TileMap::backgroundVariant = 0;  // the last map's
    Background::Load(loginScenery);
}

void LoginScreen::ScrollScenery() {
    constexpr int start = 100;
    int &camera = Camera::x;
    // On a screen 320 wide the camera runs from 100 to 3 * 320 + 100 = 1060, and the next step
    // puts it back to 100.
    if (++camera > 3 * Screen::width + start) camera = start;
}

void LoginScreen::Return(Ref<ScreenBase> screen) {
    // This comes before the switch, which for the login screen leads to Reopen: that sets the
    // flags anew and may begin a download.
    OnLeavingGame::ForgetAll();
    screen->SwitchToMe();
}

void LoginScreen::SwitchToMe() {
    EffectLayerList::ClearAll();
    Reopen();
}

void LoginScreen::Reopen() {
    Camera::x = Camera::y = 0;
    WaitScreen::Leave();
    AccountLoginScreen::instance = nullptr;
    AccountLoginScreen::reloginSeconds = 0;
    // The flag is only raised here. Version 0 is outdated and -1 means no data, and both leave it
    // as it was.
    if (DataVersion() > 0) resourcesReady = true;
    downloadViewClosed = true;
    LoadLoginBackground();
    BuildMenu();
    ScreenBase::SwitchToMe();
    // Has to follow the switch, since RenewData does nothing unless the login or the startup
    // screen is the current one.
    RenewData();
}

void LoginScreen::Connect() {
    // Its own earlier message goes first. Otherwise it would count as a foreign one below, and no
    // new one would be shown.
    CloseOwnDialog();
    // Set here as well as in KeepDialogForAWhile, so the next attempt also waits when another
    // message stays open.
    dialogCooldown = dialogSteps;
    if (!Dialogs::current) {  // a message stays until it is read: it may say why the player is here
        Dialogs::ShowWaitingWithCancel();
        // The cancel button reports to this screen, where StopConnecting turns autoConnect off.
        Dialogs::info->centreCommand->listener = this;
        Dialogs::info->centreCommand->actionId = Action::StopConnecting;
        KeepDialogForAWhile();
    }
    Connections::ConnectGame();
}

void LoginScreen::LoseConnection() {
    CloseOwnDialog();
    // Nothing is connected here: with this flag set, KeepConnecting makes the next attempt if
    // autoConnect allows it.
    resourcesReady = true;
}

void LoginScreen::Update() {
    if (AutoLogin::Update()) return;
    LoginAgain();
    UpdateOwnDialog();
    ++Camera::x;
    // All has arrived but isn't ready for use yet: from here on the download can't be cancelled.
    if (!resourcesReady && downloadPercent >= 100) downloadCommand = centreCommand = nullptr;
    KeepConnecting();
}

// The server sent the player here to log in anew, maybe on another server.
void LoginScreen::LoginAgain() {
    constexpr int pause = 100;
    // Counts the steps in a row for which the login has been pending. It goes on without a
    // connection, so after a long wait the login follows as soon as the connection is up.
    autoLoginSteps = autoLoginPending ? autoLoginSteps + 1 : 0;
    if (autoLoginSteps < pause || connectionState != connected) return;
    autoLoginPending = false;
    WaitScreen::Leave();
    AccountLoginScreen::Instance()->LogInAgain();
}

void LoginScreen::KeepDialogForAWhile() {
    // Reads the dialog just shown, so it must be called right after showing one.
    const DialogBase &dialog = *Dialogs::info;
    dialogButton = dialog.leftCommand ? dialog.leftCommand : dialog.centreCommand;
    dialogCooldown = dialogSteps;
}

void LoginScreen::UpdateOwnDialog() {
    // Without a connection the count falls by one a step and the dialog closes when it reaches 0.
    // A connection cuts the wait short.
    if (dialogCooldown > 0 && connectionState != connected && --dialogCooldown > 0) return;
    dialogCooldown = 0;
    CloseOwnDialog();
}

void LoginScreen::CloseOwnDialog() {
    // The button is forgotten in the same move, so a dialog is taken back only once.
    Dialogs::TakeBack(std::exchange(dialogButton, nullptr));
}

// An attempt every so often, and after some of them the question whether to go elsewhere.
void LoginScreen::KeepConnecting() {
    constexpr int attempts = 4;
    const bool isWanted = resourcesReady && autoConnect && connectionState != connected;
    if (!isWanted || dialogCooldown > 0 || IsQuestionOpen() || ScreenBase::current != this) return;
    // The session may be up before its event has been handled. Then only the state is brought up
    // to date, and no second attempt is begun.
    if (GameSession::IsConnected()) {
        connectionState = connected;
        connectWait = 0;
    } else if (++connectWait <= attempts) {
        // With 4 attempts, connectWait goes from 1 to 4 here, and the fifth pass asks the question
        // instead.
        Connect();
    } else {
        autoLoginPending = false;
        WaitScreen::Leave();
        Ask(UiTexts::ServerOff + std::string(". Bạn có muốn đổi máy chủ khác không?"), Action::LeaveServer,
            Action::StayWithServer);
        // A question left unanswered is closed after the same number of steps.
        KeepDialogForAWhile();
    }
}
