/*
 * Builds the form for account and password and decides on each update what it shows. The account
 * manager's list can take the form's place: while accountListShown is set, updates and painting go
 * to the list. ChooseCommands derives the three commands from that flag and registerMode, so code
 * that changes either needn't touch the commands. What the commands do is decided in
 * PerformAction.
 */
#include "screens/login/AccountLoginScreen.h"

#include "auto/AccountManager.h"
#include "auto/AutoLogin.h"
#include "core/Guard.h"
#include "core/RecordStore.h"
#include "gfx/Screen.h"
#include "screens/login/SavedLogin.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"

namespace {

constexpr int boxWidth = 180, boxHeight = 105, fieldWidth = 160;

}  // namespace

Ref<AccountLoginScreen> AccountLoginScreen::Instance() {
    Ref<AccountLoginScreen> &screen = AccountLoginScreen::instance;
    if (!screen) screen = Make<AccountLoginScreen>();
    return screen;
}

AccountLoginScreen::AccountLoginScreen()
    : LoginForm(Screen::halfWidth - boxWidth / 2, Screen::halfHeight - 40, boxWidth, boxHeight, 50),
      remember(RecordStore::LoadInt(rememberRecord) != forgets) {
    constexpr int margin = (boxWidth - fieldWidth) / 2;
    accountField = AddField("Tài khoản", TextField::MODE_ANY, margin, 20, fieldWidth);
    passwordField = AddField("Mật khẩu", TextField::MODE_PASSWORD, margin, 55, fieldWidth);
    FillSavedAccount();
    Guarded("saved accounts", [] { AccountManager::Instance()->LoadAccountList(); });

    constexpr int gap = 10;
    // Two buttons side by side, 10 apart and centred under the form. OK and the registration share
    // the left place, the manager and the cancelling the right one; ChooseCommands never shows
    // both of a pair.
    const int right = Screen::halfWidth + gap / 2, left = right - gap - Command::standardWidth,
              y = Screen::halfHeight + 80;
    okCommand = Make<Command>("OK", this, Action::KeepAccount, nullptr, left, y);
    registerCommand = Make<Command>("Đăng ký", this, Action::CheckRegistration, nullptr, left, y);
    cancelCommand = Make<Command>("Hủy", this, Action::CancelRegistration, nullptr, right, y);
    managerCommand = Make<Command>("Q.L.T.K", [] { AccountManager::Instance()->accountListShown = true; });
    managerCommand->x = right;
    managerCommand->y = y;
    leaveCommand = Dialogs::Button("Trở ra", CanvasAction::ShowLogin);
    leaveCommand->x = 1;  // in the right corner a second tap would hit the menu's
    leaveCommand->y = Screen::height - softKeyHeight;
    closeListCommand = Make<Command>("", [] { AccountManager::Instance()->accountListShown = false; });
    // Last, because it hands out the commands made above and writes to accountField.
    ChooseCommands();
}

void AccountLoginScreen::Update() {
    // While the automatic login reports that it is at work, nothing else here runs, neither the
    // countdown nor the input.
    if (AutoLogin::Update()) return;
    CountDownToLogin();
    WatchRegistration();
    const Ref<AccountManager> manager = AccountManager::Instance();
    manager->accountListShown ? manager->Update() : LoginForm::Update();
    // After the input, which may just have opened the list or changed the mode, so that the
    // commands fit what is painted next.
    ChooseCommands();
}

// With the list open, both the centre and the right key close it, and the form's own commands
// can't be reached.
void AccountLoginScreen::ChooseCommands() {
    const bool isListShown = AccountManager::Instance()->accountListShown;
    leftCommand = isListShown ? nullptr : registerMode ? cancelCommand : managerCommand;
    centreCommand = isListShown ? closeListCommand : registerMode ? registerCommand : okCommand;
    rightCommand = isListShown ? closeListCommand : registerMode ? nullptr : leaveCommand;
    accountField->placeholder = registerMode ? "Email hoặc số di động" : "Tài khoản";
}

void AccountLoginScreen::FillSavedAccount() {
    accountField->SetText(SavedLogin::Account());
    passwordField->SetText(SavedLogin::Password());
}

void AccountLoginScreen::PaintForm(GraphicsContext &g) const {
    const Ref<AccountManager> manager = AccountManager::Instance();
    manager->accountListShown ? manager->Paint(g) : LoginForm::PaintForm(g);
}
