// What the buttons of the account login do.

#include <fmt/format.h>
#include <utility>

#include "app/Connections.h"
#include "app/GameApp.h"
#include "app/MainCanvas.h"
#include "auto/AccountManager.h"
#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/UiTexts.h"
#include "core/Utf8.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

constexpr int yesText = 142, noText = 143;

// What is wrong with an account that is to be registered; 0 when nothing is. In the home region a phone
// number will do, too.
int FaultOf(const std::string &account, const std::string &password) {
    constexpr int noAccountText = 55, noPasswordText = 56, shortText = 57, phoneText = 58, mailText = 59;
    constexpr int shortest = 5, globalTextSet = 2;
    if (account.empty()) return noAccountText;
    if (password.empty()) return noPasswordText;
    if (Utf8::Length(account) < shortest) return shortText;

    const bool isNumber = account.find_first_not_of("0123456789") == account.npos;
    if (isNumber && UiTexts::currentTextSet != globalTextSet) {
        const bool isPhone = account.size() >= 8 && account.size() <= 12 &&
                             (account.starts_with("0") || account.starts_with("84"));
        return isPhone ? 0 : phoneText;
    }
    return account.find('@') == account.npos || account.find('.') == account.npos ? mailText : 0;
}

}  // namespace

void AccountLoginScreen::PerformAction(int action, const Parameter &parameter) {
    constexpr int forgotPasswordText = 76;
    switch (action) {
        case Action::KeepAccount: return KeepAccount();
        case Action::ToggleRemember: remember = !remember; return;
        case Action::PlayQuickly: return PlayQuickly();

        case Action::BeginRegistration: return FocusAccountField();
        case Action::CheckRegistration: return ValidateRegistration();
        case Action::Register: return RegisterAccount();
        case Action::CancelRegistration: return CancelRegisterMode();
        case Action::EndRegistration: registerMode = false; return Dialogs::End();

        case Action::OpenMenu: return OpenMenu();
        case Action::ChooseServer:
            LoginScreen::ParseCurrentServerList();
            return LoginScreen::instance->SwitchToMe();
        case Action::ForgotPassword: return Dialogs::ShowOk(UiTexts::Text(forgotPasswordText));
        case Action::OpenWebsite:
        case Action::OpenSupport: return LoginScreen::OpenContactLink();
        case Action::OpenLink: GameApp::OpenUrl(parameter.Text()); return Dialogs::End();
    }
}

void AccountLoginScreen::OpenMenu() {
    constexpr int registerText = 60, serverText = 61, forgotPasswordText = 63, websiteText = 103,
                  exitText = 144;
    ObjectList<Ref<Command>> entries{
        Make<Command>(UiTexts::Text(registerText), this, Action::BeginRegistration)};
    if (!quickPlay) entries.AddElement(Make<Command>(UiTexts::Text(serverText), this, Action::ChooseServer));
    entries.AddElement(Make<Command>(UiTexts::Text(forgotPasswordText), this, Action::ForgotPassword));
    entries.AddElement(Make<Command>(UiTexts::Text(websiteText), this, Action::OpenWebsite));
    entries.AddElement(Dialogs::Button(UiTexts::Text(exitText), CanvasAction::Quit));
    CommandMenu::instance->Open(entries);
}

// The play button of the login's menu uses them.
void AccountLoginScreen::KeepAccount() {
    const std::string account(GameUtil::Trimmed(accountField->GetText())),
        password(GameUtil::Trimmed(passwordField->GetText()));
    Keep(account, password);
    MainCanvas::Instance()->PerformAction(CanvasAction::ShowLogin, nullptr);
}

void AccountLoginScreen::Keep(const std::string &account, const std::string &password) {
    if (!account.empty())
        Guarded("saved accounts", [&] { AccountManager::Instance()->RememberAccount(account, password); });
    SavedLogin::Save(account, password);
}

void AccountLoginScreen::FocusAccountField() {
    Dialogs::End();
    registerMode = true;
    Focus(accountField);
}

void AccountLoginScreen::CancelRegisterMode() {
    if (quickPlay) return LogInAgain();
    registerMode = false;
    Focus(accountField);
}

void AccountLoginScreen::ValidateRegistration() {
    constexpr int checkText = 71, phoneLabel = 72, mailLabel = 73, passwordLabel = 64, agreeText = 151;
    const std::string &account = accountField->GetText(), &password = passwordField->GetText();
    if (const int fault = FaultOf(account, password)) return Dialogs::ShowOk(UiTexts::Text(fault));

    const bool isMail = account.find('@') != account.npos;
    const std::string question = fmt::format(
        "{}{}: {}\n{}: {}", UiTexts::Text(checkText), UiTexts::Text(isMail ? mailLabel : phoneLabel), account,
        UiTexts::Text(passwordLabel), std::string(Utf8::Length(password), '*'));
    Dialogs::ShowYesNo(question, Make<Command>(UiTexts::Text(agreeText), this, Action::Register),
                       Dialogs::Button(UiTexts::Text(noText), CanvasAction::CloseDialog));
}

// The quick-play account becomes the registered one, with its character.
void AccountLoginScreen::RegisterAccount() {
    constexpr int registeringText = 41;
    Dialogs::ShowNotice(UiTexts::Text(registeringText));
    if (registration) return;
    registration = {accountField->GetText(), passwordField->GetText(),
                    Wait(Answers::None, WaitScreen::patience)};
    Connections::ConnectGame();
    RequestService::SendClientInfo();
    RequestService::SendLoginWithQuickPlayAccount(registration->account, registration->password,
                                                  SavedLogin::QuickPlayAccount());
}

// What was typed stays. A late answer would find nobody who knows of it, so the connection ends.
void AccountLoginScreen::WatchRegistration() {
    constexpr int serverOffText = 26;
    if (!registration || !registration->isWaitedFor || !registration->answer.IsOver()) return;
    Connections::CloseAll();
    Dialogs::ShowOk(UiTexts::Text(serverOffText));
}

void AccountLoginScreen::OnRegistered() {
    if (!registration) return;
    const Registration taken = *std::exchange(registration, std::nullopt);
    Dialogs::EndNotice();
    registerMode = quickPlay = false;
    SavedLogin::SaveQuickPlayAccount("");
    Keep(taken.account, taken.password);
    LoginWithSavedAccount();
}

void AccountLoginScreen::RequestSwitchAccount() {
    MainCanvas::ResetToLoginScreen(this);
}
