// What the buttons of the account login do.

#include <fmt/format.h>
#include <utility>

#include "auto/AccountManager.h"
#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/UiTexts.h"
#include "core/Utf8.h"
#include "host/System.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

// What is wrong with an account that is to be registered; nothing when all is well. In the home region a
// phone number will do, too.
std::string FaultOf(const std::string &account, const std::string &password) {
    // The length is counted in characters, not bytes, so accented letters count once.
    constexpr int shortest = 5, globalTextSet = 2;
    if (account.empty()) return "Bạn chưa nhập email hoặc số di động.";
    if (password.empty()) return "Bạn chưa nhập mật khẩu";
    if (Utf8::Length(account) < shortest) return "Tên tài khoản phải nhiều hơn 5 ký tự";

    // An empty account would pass as a number, which is why emptiness is ruled out first.
    const bool isNumber = account.find_first_not_of("0123456789") == account.npos;
    if (isNumber && UiTexts::currentTextSet != globalTextSet) {
        // 0912345678 has ten digits and starts with 0, 84918765432 has eleven and starts with 84:
        // both pass. With the global text set a number goes on to the mail check and fails there
        // for want of an @.
        const bool isPhone = account.size() >= 8 && account.size() <= 12 &&
                             (account.starts_with("0") || account.starts_with("84"));
        return isPhone ? "" : "Số di động không hợp lệ. Xin nhập theo mẫu 0912345678 hoặc 84918765432";
    }
    // A rough check only: an @ and a dot must occur somewhere, in whatever order. Whether the
    // address exists isn't known here.
    return account.find('@') == account.npos || account.find('.') == account.npos
               ? "Email không hợp lệ. Xin nhập theo mẫu ten@example.com hoặc ten.ho@example.org"
               : "";
}

}  // namespace

// All the numbers that have a meaning, also where no button leads to one, such as the menu's.
void AccountLoginScreen::PerformAction(int action, const Parameter &parameter) {
    // A number that isn't listed does nothing.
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
            // The list of servers is parsed before its screen is shown.
            LoginScreen::ParseCurrentServerList();
            return LoginScreen::instance->SwitchToMe();
        case Action::ForgotPassword:
            return Dialogs::ShowOk("Để lấy lại mật khẩu, hãy liên hệ nhóm hỗ trợ của máy chủ (" +
                                   LoginScreen::contactText + ")");
        case Action::OpenWebsite:
        case Action::OpenSupport: return LoginScreen::OpenContactLink();
        // The parameter must carry the address as text; the other actions ignore it.
        case Action::OpenLink: host::System::OpenAddress(parameter.Text()); return Dialogs::End();
    }
}

void AccountLoginScreen::OpenMenu() {
    ObjectList<Ref<Command>> entries{
        Make<Command>("Đăng ký\ntài khoản\nmới", this, Action::BeginRegistration)};
    if (!quickPlay) entries.AddElement(Make<Command>("Chọn\nmáy chủ", this, Action::ChooseServer));
    entries.AddElement(Make<Command>("Quên M.khẩu", this, Action::ForgotPassword));
    entries.AddElement(Make<Command>("Website\ndiễn đàn", this, Action::OpenWebsite));
    entries.AddElement(Dialogs::Button("Thoát", CanvasAction::Quit));
    CommandMenu::instance->Open(entries);
}

// The play button of the login's menu uses them.
void AccountLoginScreen::KeepAccount() {
    const std::string account(GameUtil::Trimmed(accountField->GetText())),
        password(GameUtil::Trimmed(passwordField->GetText()));
    Keep(account, password);
    Dialogs::Perform(CanvasAction::ShowLogin);
}

void AccountLoginScreen::Keep(const std::string &account, const std::string &password) {
    // Without a name there is nothing to enter in the list of accounts, but the saved login is
    // still written, so that it matches what was in the fields.
    if (!account.empty())
        Guarded("saved accounts", [&] { AccountManager::Instance()->RememberAccount(account, password); });
    SavedLogin::Save(account, password);
}

// Closes the dialog first, then turns the form into the one for registration. The matching
// commands and placeholder follow with the next ChooseCommands.
void AccountLoginScreen::FocusAccountField() {
    Dialogs::End();
    registerMode = true;
    Focus(accountField);
}

void AccountLoginScreen::CancelRegisterMode() {
    // Who came here from a quick game goes back into it; the others stay at the form to log in.
    if (quickPlay) return LogInAgain();
    registerMode = false;
    Focus(accountField);
}

// Only checks and asks. RegisterAccount runs when the question is answered with yes.
void AccountLoginScreen::ValidateRegistration() {
    const std::string &account = accountField->GetText(), &password = passwordField->GetText();
    if (const std::string fault = FaultOf(account, password); !fault.empty()) return Dialogs::ShowOk(fault);

    const bool isMail = account.find('@') != account.npos;
    // The password shows as stars, one for each character: "mật" takes five bytes but gives three
    // stars.
    const std::string question = fmt::format(
        "Kiểm tra chính xác để lấy lại được tài khoản nếu sau này quên mật khẩu\n{}: {}\nMật khẩu: {}",
        isMail ? "Địa chỉ mail" : "Tài khoản", account, std::string(Utf8::Length(password), '*'));
    Dialogs::ShowYesNo(question, Make<Command>("Đồng ý", this, Action::Register),
                       Dialogs::Button("Không", CanvasAction::CloseDialog));
}

// The quick-play account becomes the registered one, with its character.
void AccountLoginScreen::RegisterAccount() {
    Dialogs::ShowNotice("Đang đăng ký");
    // One registration at a time: while an answer is pending, a further try only shows the notice
    // again and sends nothing.
    if (registration) return;
    // Kept before anything is sent: the request below is filled from it, and OnRegistered needs
    // the same account and password when the answer comes.
    registration = {accountField->GetText(), passwordField->GetText(),
                    Wait(Answers::None, WaitScreen::patience)};
    // The connection has to stand before the client introduces itself, and that comes before the
    // request.
    Connections::ConnectGame();
    RequestService::SendClientInfo();
    RequestService::SendLoginWithQuickPlayAccount(registration->account, registration->password,
                                                  SavedLogin::QuickPlayAccount());
}

// What was typed stays. A late answer would find nobody who knows of it, so the connection ends.
void AccountLoginScreen::WatchRegistration() {
    // Only a registration that is still waited for can run out of time. Once isWaitedFor is false,
    // its deadline no longer ends the connection, which may serve a login by then.
    if (!registration || !registration->isWaitedFor || !registration->answer.IsOver()) return;
    Connections::CloseAll();
    Dialogs::ShowServerOff();
}

void AccountLoginScreen::OnRegistered() {
    // An answer without a pending registration is ignored.
    if (!registration) return;
    // Takes the registration out and leaves none pending in one step, so a second answer finds
    // nothing and the next registration isn't turned away.
    const Registration taken = *std::exchange(registration, std::nullopt);
    Dialogs::EndNotice();
    registerMode = quickPlay = false;
    SavedLogin::SaveQuickPlayAccount("");
    // Must come before the login, which goes by the saved account. The account is the one that was
    // sent, not what the fields hold by now.
    Keep(taken.account, taken.password);
    LoginWithSavedAccount();
}

// Leaves the game for this screen and only then opens the registration, so that the form has the
// focus when it is shown.
void AccountLoginScreen::Logout() {
    const Ref<AccountLoginScreen> login = Instance();
    LoginScreen::Return(login);
    login->FocusAccountField();
}

void AccountLoginScreen::RequestSwitchAccount() {
    const auto leaveGame = [] { LoginScreen::Return(Instance()); };
    // A quick player is asked first and stays in the game unless he agrees; anybody else leaves at
    // once.
    quickPlay ? Dialogs::Ask(UiTexts::LoseAccountQuestion, leaveGame) : leaveGame();
}
