/*
 * Keeps a short list of accounts in one record, enciphered, and offers each with a button to
 * choose it and one to delete it. Changes read the record anew, alter the list, write it back and
 * rebuild the buttons, so that these match the list. LoadAccountList or a save has to come before
 * Update and Paint, because both use the close button that is made there. Choosing an account
 * saves it as the login and fills the login form.
 */
#include "auto/AccountManager.h"

#include <algorithm>

#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "host/Secrets.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/GameLogo.h"
#include "screens/login/SavedLogin.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/PopupFrame.h"
#include "ui/ScreenBase.h"

namespace {

constexpr const char *record = "accManager";
// As many rows as the box holds: the fifth starts 140 below its top and ends at 170 of 180.
constexpr int most = 5;

constexpr int boxWidth = 260, boxHeight = 180, rowHeight = 30, margin = 20, gap = 10;

int BoxX() {
    return (Screen::width - boxWidth) / 2;
}

// The button below it stays on the screen.
int BoxY() {
    const int lowest = Screen::height - boxHeight - gap - ScreenBase::softKeyHeight;
    // With soft keys 24 high, a screen of 320 centres the box at 70; one of 240 would centre it at
    // 30, but the button pushes it up to 24.
    return std::min((Screen::height - boxHeight) / 2, lowest - 2);
}

}  // namespace

Ref<AccountManager> AccountManager::Instance() {
    static Ref<AccountManager> instance = Make<AccountManager>();
    return instance;
}

void AccountManager::LoadAccountList() {
    // Loading leaves the list hidden; whoever wants it seen sets this afterwards.
    accountListShown = false;
    ReadAccounts();
    BuildCommands();
}

// Another client on this machine may have changed them. Earlier versions stored both texts in clear: those
// are read as well.
void AccountManager::ReadAccounts() {
    savedAccounts.clear();
    areSomeLost = false;
    for (const std::string &entry : GameUtil::Split(RecordStore::LoadString(record).value_or(""), "|")) {
        const auto separator = entry.find('$');
        // An empty record gives no pair either, and so an empty list.
        if (separator == entry.npos) continue;
        KeyValuePairText saved{host::Secrets::Decipher(entry.substr(0, separator)),
                               host::Secrets::Decipher(entry.substr(separator + 1))};
        // An account that deciphers to nothing is left out, but remembered as lost, so that the
        // next save keeps the old record.
        if (saved.key.empty())
            areSomeLost = true;
        else
            savedAccounts.push_back(std::move(saved));
    }
}

void AccountManager::SaveAccountList() {
    std::string entries;
    for (const auto &[account, password] : savedAccounts) {
        if (!entries.empty()) entries += '|';
        // Reading splits at these two signs, so the enciphered texts must contain neither.
        entries += host::Secrets::Encipher(account) + '$' + host::Secrets::Encipher(password);
    }
    // Must come before the new text is saved, or the unreadable entries would be overwritten. The
    // flag is cleared at once, so one loss sets the record aside once.
    if (std::exchange(areSomeLost, false)) RecordStore::SetAside(record);
    RecordStore::SaveString(record, entries);
    BuildCommands();
}

void AccountManager::RememberAccount(const std::string &account, const std::string &password) {
    ReadAccounts();  // a list that can't be read isn't replaced
    const KeyValuePairText typed{account, password};
    // Only an equal pair goes: the same account with another password keeps its own row.
    std::erase(savedAccounts, typed);
    savedAccounts.insert(savedAccounts.begin(), typed);
    // The new one stands first, so the oldest drops out.
    if (savedAccounts.Size() > most) savedAccounts.resize(most);
    SaveAccountList();
}

void AccountManager::BuildCommands() {
    constexpr int deleteX = 190;
    const auto make = [](const std::string &caption, int x, int y, std::function<void()> work) {
        const auto command = Make<Command>(caption, std::move(work));
        command->x = x;
        command->y = y;
        return command;
    };
    accountCommands.clear();
    accountDeleteCommands.clear();
    int y = BoxY() + margin;
    for (const KeyValuePairText &saved : savedAccounts) {
        // Each button keeps its own copy of the account, since the list may be read anew while the
        // button still exists.
        accountCommands.push_back(
            make(Command::Shortened(saved.key), BoxX() + margin, y, [this, saved] { Take(saved); }));
        accountCommands.back()->SetWideStyle();
        accountDeleteCommands.push_back(
            make("Xoá", BoxX() + deleteX, y, [this, saved] { AskToDelete(saved); }));
        accountDeleteCommands.back()->SetSmallStyle();
        y += rowHeight;
    }
    closeCommand = make("Đóng", Screen::halfWidth - Command::standardWidth / 2, BoxY() + boxHeight + gap,
                        [this] { accountListShown = false; });
}

void AccountManager::Update() {
    Array<Ref<Command>> commands = accountCommands;  // whatever is chosen may change them
    commands.insert(commands.end(), accountDeleteCommands.begin(), accountDeleteCommands.end());
    commands.push_back(closeCommand);
    // At most one command is performed in a step, the accounts' before the others.
    for (const Ref<Command> &command : commands)
        if (command->IsTapped()) return command->Perform();
}

void AccountManager::Paint(GraphicsContext &g) const {
    constexpr int logoLift = 20;
    PopupFrame::PaintPopupBox(g, BoxX(), BoxY(), boxWidth, boxHeight, -1, true);
    GameLogo::Paint(g, Screen::halfWidth, BoxY() - logoLift);
    if (savedAccounts.empty()) {
        BitmapFont::fontBoldBrown->DrawString(g, "Chưa có tài khoản", Screen::halfWidth,
                                              Screen::halfHeight - 6, BitmapFont::AlignCenter);
    }
    for (const Ref<Command> &command : accountCommands) command->Paint(g);
    for (const Ref<Command> &command : accountDeleteCommands) command->Paint(g);
    closeCommand->Paint(g);
}

void AccountManager::Take(const KeyValuePairText &account) {
    SavedLogin::Save(account.key, account.value);
    AccountLoginScreen::Instance()->FillSavedAccount();
    accountListShown = false;
}

void AccountManager::AskToDelete(const KeyValuePairText &account) {
    Dialogs::Ask("Bạn có chắc muốn xóa tài khoản " + account.key + " khỏi danh sách không?", [=, this] {
        // The list may have changed while the question was open, so it is read again and the
        // account is sought by its content, not by its row.
        ReadAccounts();
        std::erase(savedAccounts, account);
        SaveAccountList();
    });
}
