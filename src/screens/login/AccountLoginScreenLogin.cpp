// The ways to log in.

#include "app/Connections.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "core/Utf8.h"
#include "host/Clock.h"
#include "host/Settings.h"
#include "net/GameSession.h"
#include "net/RequestService.h"
#include "screens/WaitScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "ui/Dialogs.h"
#include "ui/ScreenBase.h"

namespace {

constexpr int second = 1000;

// Where the client waits for the server's answer: what leads back to the login is known here.
void ShowAccountLogin() {
    if (!ScreenBase::IsLoggingIn()) AccountLoginScreen::Instance()->SwitchToMe();
    Connections::ConnectGame();
}

void ExpectAnswer() {
    constexpr int serverOffText = 26;
    if (GameSession::HasConnection()) {
        return WaitScreen::Enter();
    }
    GameSession::ClearSendQueue();
    Dialogs::ShowOk(UiTexts::Text(serverOffText));
}

}  // namespace

void AccountLoginScreen::LoginWithSavedAccount() {
    const std::string account = SavedLogin::Account(), password = SavedLogin::Password();
    if (account.empty()) {
        if (!SavedLogin::QuickPlayAccount().empty()) PlayQuickly();
    } else if (!password.empty()) {
        LogIn(account, password, false);
    } else {
        SwitchToMe();
        Focus(passwordField);
    }
}

void AccountLoginScreen::LogInAgain() {
    quickPlay && !SavedLogin::QuickPlayAccount().empty() ? PlayQuickly() : LoginWithSavedAccount();
}

bool AccountLoginScreen::LogInOnceMore() {
    if (lastAccount.empty()) return false;
    LogIn(lastAccount, lastPassword, quickPlay);
    return true;
}

void AccountLoginScreen::PlayQuickly() {
    const std::string account = SavedLogin::QuickPlayAccount();
    account.empty() ? PlayNewAccount() : LogIn(account, host::Settings::Text("quickPlayText"), true);
}

// The server answers with the account's name, and the login follows.
void AccountLoginScreen::PlayNewAccount() {
    ShowAccountLogin();
    RequestService::SendGuestLogin("");
    ExpectAnswer();
}

void AccountLoginScreen::LogIn(const std::string &account, const std::string &password, bool isQuickPlay) {
    lastAccount = account;
    lastPassword = password;
    quickPlay = isQuickPlay;
    ShowAccountLogin();
    RequestService::SendClientInfo();
    RequestService::SendLogin(account, password, isQuickPlay);
    ExpectAnswer();
}

// A password goes back as it was sent, or the next login would fail.
void AccountLoginScreen::SaveRememberedAccount() const {
    if (lastAccount.empty() || quickPlay) return;  // that one has a record of its own
    RecordStore::SaveInt(rememberRecord, remember ? remembers : forgets);
    if (remember)
        SavedLogin::Save(Utf8::Lower(lastAccount), lastPassword);
    else
        SavedLogin::Save("", "");
}

void AccountLoginScreen::LogInAgainAfter(int seconds) {
    reloginSeconds = seconds;
    reloginCountedAt = host::Clock::MonotonicMillis();
    Dialogs::End();
    WaitScreen::Enter(seconds * second + WaitScreen::patience);
    if (!ScreenBase::IsLoggingIn()) Instance()->SwitchToMe();
}

void AccountLoginScreen::CountDownToLogin() {
    if (reloginSeconds <= 0) return;
    const std::int64_t now = host::Clock::MonotonicMillis();
    if (now - reloginCountedAt < second) return;
    reloginCountedAt = now;
    if (--reloginSeconds == 0) LogInAgain();
}
