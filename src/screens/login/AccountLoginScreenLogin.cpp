// The ways to log in.

#include "core/GameTime.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "core/Utf8.h"
#include "host/Clock.h"
#include "host/Settings.h"
#include "net/GameSession.h"
#include "net/RequestService.h"
#include "screens/WaitScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"

namespace {

constexpr int second = 1000;

// Where the client waits for the server's answer: what leads back to the login is known here.
void ShowAccountLogin() {
    // Both ways to log in call this before they send anything. Inside the login the screen in
    // front stays; from elsewhere the account login is put up first.
    if (!ScreenBase::IsLoggingIn()) AccountLoginScreen::Instance()->SwitchToMe();
    Connections::ConnectGame();
}

// Called once the messages have been handed over. Without a connection the queue is emptied, so
// that a login left in it can't go out with a later connection.
void ExpectAnswer() {
    if (GameSession::HasConnection()) {
        return WaitScreen::Enter();
    }
    GameSession::ClearSendQueue();
    Dialogs::ShowServerOff();
}

}  // namespace

// A saved account goes before the quick play one. With a password it logs in at once; without one
// the form opens at the password field. With neither kind of account saved, nothing happens.
void AccountLoginScreen::LoginWithSavedAccount() {
    const std::string account = SavedLogin::Account(), password = SavedLogin::Password();
    if (account.empty()) {
        const std::string quickPlayAccount = SavedLogin::QuickPlayAccount();
        if (!quickPlayAccount.empty()) LogIn(quickPlayAccount, host::Settings::Text("quickPlayText"), true);
    } else if (!password.empty()) {
        LogIn(account, password, false);
    } else {
        SwitchToMe();
        Focus(passwordField);
    }
}

void AccountLoginScreen::LogInAgain() {
    // The check for a saved quick play account keeps PlayQuickly from asking the server for a new
    // one here.
    quickPlay && !SavedLogin::QuickPlayAccount().empty() ? PlayQuickly() : LoginWithSavedAccount();
}

// False means that there is no account to repeat; CountDownToLogin then turns to LogInAgain.
bool AccountLoginScreen::LogInOnceMore() {
    if (lastAccount.empty()) return false;
    LogIn(lastAccount, lastPassword, quickPlay);
    return true;
}

void AccountLoginScreen::PlayQuickly() {
    const std::string account = SavedLogin::QuickPlayAccount();
    account.empty() ? PlayNewAccount() : LogIn(account, "", true);
}

// The server answers with the account's name, and the login follows.
void AccountLoginScreen::PlayNewAccount() {
    // Noted before the request, so that TakeQuickPlayAccount can tell whether the saved account
    // has changed by the time the answer comes.
    replacedAccount = SavedLogin::QuickPlayAccount();
    ShowAccountLogin();
    RequestService::SendGuestLogin("");
    ExpectAnswer();
}

// Another client on this machine may have got one meanwhile, and nobody finds a replaced one again.
void AccountLoginScreen::TakeQuickPlayAccount(const std::string &account) {
    // The name is captured by value, because a dialog may run this after the reference parameter
    // has gone.
    const auto play = [account] {
        const bool isSaved = SavedLogin::SaveQuickPlayAccount(account);
        if (isSaved) return LogIn(account, "", true);
        Dialogs::ShowOk(
            "Ổ đĩa đã đầy hoặc không cho ghi, nên chưa lưu được tài khoản chơi mới. Hãy dọn ổ đĩa trước khi "
            "thoát game, nếu không bạn sẽ mất nhân vật này.");
        // The button gets its work after ShowOk has put the dialog up, and the login waits until
        // the player has pressed it.
        Dialogs::info->centreCommand->work = [account] {
            Dialogs::End();
            LogIn(account, "", true);
        };
    };
    const std::string present = SavedLogin::QuickPlayAccount();
    // If A was saved when the new account was asked for and A is still there, it is replaced
    // without a question. If B is there by now, the player decides.
    if (present.empty() || present == replacedAccount) return play();
    Dialogs::Ask(UiTexts::LoseAccountQuestion, "Có", play, "Không", [] {
        if (ScreenBase::IsLoggingIn()) LoginScreen::instance->SwitchToMe();
    });
}

void AccountLoginScreen::LogIn(const std::string &account, const std::string &password, bool isQuickPlay) {
    // LogInOnceMore, LogInAgain and SaveRememberedAccount work from these three, so they are set
    // even if no connection comes about.
    lastAccount = account;
    lastPassword = password;
    quickPlay = isQuickPlay;
    if (registration) registration->isWaitedFor = false;
    ShowAccountLogin();
    RequestService::SendClientInfo();
    RequestService::SendLogin(account, password, isQuickPlay);
    ExpectAnswer();
}

// A password goes back as it was sent, or the next login would fail.
void AccountLoginScreen::SaveRememberedAccount() const {
    if (lastAccount.empty() || quickPlay) return;  // that one has a record of its own
    RecordStore::SaveInt(rememberRecord, remember ? remembers : forgets);
    // Without remember, empty texts are written over the saved account and password.
    if (remember)
        SavedLogin::Save(Utf8::Lower(lastAccount), lastPassword);
    else
        SavedLogin::Save("", "");
}

// The registration is forgotten in either case. True comes back only if the wait screen is up
// during the login.
bool AccountLoginScreen::HearRefusal() {
    ForgetRegistration();
    return ScreenBase::IsLoggingIn() && WaitScreen::IsShown();
}

void AccountLoginScreen::LogInAgainAfter(int seconds) {
    reloginSeconds = seconds;
    // Two clocks are kept: game time is compared with the last input, the monotonic one counts the
    // seconds.
    reloginToldAt = GameTime::now;
    reloginCountedAt = host::Clock::MonotonicMillis();
    Dialogs::ForgetAll();
    // The wait has to outlast the countdown: 10 seconds give 10000 ms, and patience is added on
    // top.
    WaitScreen::Enter(seconds * second + WaitScreen::patience);
    if (!ScreenBase::IsLoggingIn()) Instance()->SwitchToMe();
}

void AccountLoginScreen::CountDownToLogin() {
    // Zero means that no countdown is running.
    if (reloginSeconds <= 0) return;
    // Moving the time along keeps a key pressed for the dialog from breaking off the countdown.
    if (Dialogs::IsAnswerAwaited()) reloginToldAt = GameTime::now;  // it lies over this
    // What was pressed before it could be read isn't meant.
    if (Keys::lastInputAt > reloginToldAt + Pointer::reaction) return LoginScreen::instance->SwitchToMe();
    const std::int64_t now = host::Clock::MonotonicMillis();
    if (now - reloginCountedAt < second) return;
    // One call takes off one second at most, however long the pause before it. From 3 it goes to
    // 2, 1 and 0, and the call that reaches 0 logs in.
    reloginCountedAt = now;
    if (--reloginSeconds == 0 && !LogInOnceMore()) LogInAgain();
}
