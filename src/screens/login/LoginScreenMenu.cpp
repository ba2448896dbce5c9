// The menu of the login, and what its buttons do.

#include <algorithm>

#include "core/RecordStore.h"
#include "core/SystemUtil.h"
#include "core/UiTexts.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Application.h"
#include "host/System.h"
#include "screens/CommandMenu.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "screens/login/ServerSelectScreen.h"
#include "ui/CanvasAction.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"

namespace {

std::string PlayCaption(const std::string &account) {
    // A text with a comma isn't a single name, and the caption then leaves it out.
    const bool isOneName = account.find(',') == account.npos;
    return Command::Shortened("Chơi TK: " + (isOneName ? account : ""));
}

void TellOfLostAccount() {
    // The menu is built anew at every return to the login, but the message appears once in a run.
    static bool isTold = false;
    if (isTold || !SavedLogin::IsLost()) return;
    isTold = true;
    Dialogs::ShowOk(
        "Không đọc được tài khoản đã lưu trên máy này. Dữ liệu cũ vẫn được giữ lại. Bạn có thể đăng nhập "
        "lại, "
        "hoặc chơi mới.");
}

void SaveGraphics(bool low) {
    // The choice is stored before the dialog opens, so it holds for the next run however the
    // dialog ends.
    ClientOptions::lowGraphicsChosen = low;
    RecordStore::SaveInt("lowGraphic", low);
    Dialogs::ShowAction(UiTexts::RestartToUpdate, CanvasAction::Quit, nullptr);
}

void DeleteData() {
    // Takes the version record along, so the game counts as having no data.
    RecordStore::DeleteAll();
    Dialogs::ShowAction(UiTexts::RestartToUpdate, CanvasAction::Quit, nullptr);
}

}  // namespace

// Which entries there are depends on the saved accounts, and the captions on the account and the
// selected server. When one of these changes, the menu shows it only after it is built again.
// Three entries are always there, so the focus has something to rest on.
void LoginScreen::BuildMenu() {
    constexpr int rowHeight = 30, below = 28;
    const std::string account = SavedLogin::Account();
    menuCommands.clear();
    if (!account.empty()) AddToMenu(PlayCaption(account), Action::Play);
    if (!SavedLogin::QuickPlayAccount().empty()) AddToMenu("Chơi tiếp", Action::PlayQuickly);
    AddToMenu("Chơi mới", Action::PlayNewAccount);
    AddToMenu("Đổi tài khoản", Action::ChangeAccount);
    AddToMenu(Command::Shortened("Máy chủ: " + selectedServer.name), Action::ChooseServer);
    // Has to stand directly after the server's entry is added, because it takes the last one.
    serverCommand = menuCommands.back();
    if (host::System::Kind() == host::Platform::IPhone || GraphicsContext::zoom == 1)
        AddToMenu("Cấu hình", Action::OpenGraphicsMenu);

    // Centres the rows a little below the middle. With halfHeight 160 and 5 entries the first is
    // at 160 - 75 + 28 = 113, the last at 233.
    int y = Screen::halfHeight - rowHeight * menuCommands.Size() / 2 + below;
    for (const Ref<Command> &command : menuCommands) {
        command->y = y;
        y += rowHeight;
    }
    menuFocus = 0;
    TellOfLostAccount();
}

void LoginScreen::AddToMenu(const std::string &caption, int action) {
    const auto command = Make<Command>(caption, this, action);
    command->SetWideStyle();
    // The wide style comes first, since the place is worked out from the width.
    command->x = (Screen::width - command->width) / 2;
    menuCommands.push_back(command);
}

void LoginScreen::UpdateSoftKeys() {
    if (CommandMenu::instance->isOpen) return;  // arrows move in there, also while it slides in
    PerformCornerCommand();
    // Without the game's data the menu gets no input, and the download button takes its place.
    if (!resourcesReady) {
        // The reference is copied because BeginDownload puts another command into downloadCommand
        // while this one is still being performed.
        if (Ref<Command> command = downloadCommand; command && command->IsTapped()) command->Perform();
        return ScreenBase::UpdateSoftKeys();
    }
    const bool canPlay = connectionState == connected, isFired = Keys::pressed[GameKey::Fire];
    const auto commands = menuCommands;  // the menu may change under them
    // Down counts 1 and Up -1, so both together cancel out. Unlike in the forms, the focus stops
    // at either end.
    const int way = Keys::pressed[GameKey::Down] - Keys::pressed[GameKey::Up];
    menuFocus = std::clamp(menuFocus + way, 0, commands.Size() - 1);
    const Ref<Command> focused = commands[menuFocus];
    for (const Ref<Command> &command : commands) {
        const bool isTapped = command->IsTapped();
        // Fire acts on the focused entry, a tap on the one that is hit.
        if (!isTapped && !(isFired && command == focused)) continue;
        // Choosing a server is possible at any time, the rest needs a connection. The pass ends
        // here, as the action may have led to another screen.
        if (canPlay || command == serverCommand) return command->Perform();
        // The entry itself isn't performed. KeepConnecting takes up its attempts again, and the
        // player taps once more when the connection is up. While an attempt is running, nothing
        // changes.
        if (connectionState == notConnected) autoConnect = true;  // the player had called it off
    }
    // The focus shows as a pressed button, but gives way to one that is really being pressed.
    if (std::ranges::none_of(commands, &Command::isPressed)) focused->isPressed = true;
    Keys::ClearPressed();
}

void LoginScreen::PerformAction(int action, const Parameter &parameter) {
    switch (action) {
        case Action::Play: return AccountLoginScreen::Instance()->LoginWithSavedAccount();
        case Action::PlayQuickly: return AccountLoginScreen::PlayQuickly();
        case Action::PlayNewAccount: return PlayNewAccount();
        // The player has agreed to lose the old account, so this skips the question that
        // PlayNewAccount asks.
        case Action::ReplaceAccount: Dialogs::End(); return AccountLoginScreen::PlayNewAccount();
        case Action::ChangeAccount: return AccountLoginScreen::Instance()->SwitchToMe();

        case Action::ChooseServer: return ChooseServer();
        case Action::OpenServerMenu: return OpenServerMenu();
        case Action::Connect: return Connections::ConnectGame();
        case Action::StopConnecting:
            autoConnect = false;
            // When the player lets it connect again, it has its full number of attempts before the
            // question comes.
            connectWait = 0;
            return Dialogs::End();
        case Action::LeaveServer: return ChooseServer();
        // With the cooldown at 0 the next attempt needn't wait for the rest of the dialog's time,
        // and the attempts are counted from the start.
        case Action::StayWithServer: connectWait = dialogCooldown = 0; return CloseOwnDialog();

        case Action::OpenGraphicsMenu: return OpenGraphicsMenu();
        case Action::LowGraphics: return SaveGraphics(true);
        case Action::HighGraphics: return SaveGraphics(false);

        case Action::AskToDeleteData:
            return Ask(
                "Bạn cần xóa trong trường hợp có lỗi tải dữ liệu. Khi xóa xong, bạn phải tải lại toàn bộ để "
                "có thể chơi.",
                Action::DeleteData, Action::CloseDialog);
        case Action::DeleteData: return DeleteData();
        case Action::CloseDialog: return Dialogs::End();

        case Action::BeginDownload: return BeginDownload();
        case Action::CancelDownload:
        case Action::CancelDownload2: return CancelDownload();

        case Action::OpenWebsite:
            // Does nothing while a download is under way.
            if (resourcesReady || !downloadRequested) OpenContactLink();
            return;
        case Action::Quit: return host::Window::Quit();
    }
}

void LoginScreen::Ask(const std::string &question, int yesAction, int noAction) {
    // Both answers come back through PerformAction, so an action passed here needs a case there.
    Dialogs::ShowYesNo(question, Make<Command>("Có", this, yesAction),
                       Make<Command>("Không", this, noAction));
}

// Each server's quick-play account has one place: nobody finds it again once another has taken that.
void LoginScreen::PlayNewAccount() {
    // With no account to lose there is nothing to ask.
    if (SavedLogin::QuickPlayAccount().empty()) return AccountLoginScreen::PlayNewAccount();
    Ask(UiTexts::LoseAccountQuestion, Action::ReplaceAccount, Action::CloseDialog);
}

void LoginScreen::OpenContactLink() {
    constexpr int withBrowser = 4;
    if (SystemUtil::clientType == withBrowser) host::System::OpenAddress(contactText);
}

void LoginScreen::ChooseServer() {
    Dialogs::End();
    // Otherwise LoginAgain would carry on with the old login once this screen is back.
    autoLoginPending = false;
    ServerSelectScreen::instance->SwitchToMe();
}

void LoginScreen::OpenServerMenu() {
    ParseCurrentServerList();
    // With a single server there is no choice to offer.
    if (servers.Size() == 1) return;
    ObjectList<Ref<Command>> entries;
    // The entry captures its own copy of the server, so it stays valid when the table is filled
    // anew while the menu is open.
    for (const GameServer &server : servers)
        entries.AddElement(Make<Command>(server.name, [=, this] { SelectServer(server); }));
    CommandMenu::instance->Open(entries);
}

void LoginScreen::OpenGraphicsMenu() {
    CommandMenu::instance->Open({Make<Command>("Cấu hình thấp", this, Action::LowGraphics),
                                 Make<Command>("Cấu hình cao", this, Action::HighGraphics)});
    // The index follows the order of the entries above: 0 is low, 1 is high.
    CommandMenu::instance->selectedIndex = ClientOptions::lowGraphicsChosen ? 0 : 1;
}
