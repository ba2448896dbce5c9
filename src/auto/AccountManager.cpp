#include "auto/AccountManager.h"

#include "app/ScreenBase.h"
#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "host/Secrets.h"
#include "screens/AccountLoginScreen.h"
#include "screens/GameLogo.h"
#include "screens/PopupFrame.h"
#include "screens/SavedLogin.h"
#include "screens/UiTexts.h"
#include "ui/Command.h"

namespace {

constexpr const char *record = "accManager";
constexpr int takeRow = 102, deleteRow = 103, closeList = 104;  // actions; the parameter is the row
constexpr int most = 5;

constexpr int boxWidth = 260, boxHeight = 180, rowHeight = 30, margin = 20;

int BoxX() {
    return (Screen::width - boxWidth) / 2;
}

int BoxY() {
    return (Screen::height - boxHeight) / 2;
}

}  // namespace

Ref<AccountManager> AccountManager::Instance() {
    static Ref<AccountManager> instance = Make<AccountManager>();
    return instance;
}

// Earlier versions stored both texts in clear: those are read as well.
void AccountManager::LoadAccountList() {
    accountListShown = false;
    savedAccounts.clear();
    for (const std::string &entry : GameUtil::Split(RecordStore::LoadString(record).value_or(""), "|")) {
        const auto separator = entry.find('$');
        if (separator == entry.npos) continue;
        KeyValuePairText saved{host::Secrets::Decipher(entry.substr(0, separator)),
                               host::Secrets::Decipher(entry.substr(separator + 1))};
        if (!saved.key.empty()) savedAccounts.push_back(std::move(saved));
    }
    BuildCommands();
}

void AccountManager::SaveAccountList() {
    std::string entries;
    for (const auto &[account, password] : savedAccounts) {
        if (!entries.empty()) entries += '|';
        entries += host::Secrets::Encipher(account) + '$' + host::Secrets::Encipher(password);
    }
    RecordStore::SaveString(record, entries);
    BuildCommands();
}

void AccountManager::RememberAccount(const std::string &account, const std::string &password) {
    LoadAccountList();  // a list that can't be read isn't replaced
    const KeyValuePairText typed{account, password};
    std::erase(savedAccounts, typed);
    savedAccounts.insert(savedAccounts.begin(), typed);
    if (savedAccounts.Size() > most) savedAccounts.resize(most);
    SaveAccountList();
}

void AccountManager::BuildCommands() {
    constexpr int deleteX = 190, closeText = 132;
    accountCommands.clear();
    accountDeleteCommands.clear();
    for (int row = 0; row < savedAccounts.Size(); ++row) {
        const int y = BoxY() + margin + rowHeight * row;
        const std::string caption = Command::Shortened(savedAccounts[row].key);
        accountCommands.push_back(Make<Command>(caption, this, takeRow, row, BoxX() + margin, y));
        accountCommands[row]->SetWideStyle();
        accountDeleteCommands.push_back(Make<Command>("Xoá", this, deleteRow, row, BoxX() + deleteX, y));
        accountDeleteCommands[row]->SetSmallStyle();
    }
    const int x = Screen::halfWidth - Command::standardWidth / 2;
    closeCommand =
        Make<Command>(UiTexts::Text(closeText), this, closeList, nullptr, x, BoxY() + boxHeight + 10);
}

void AccountManager::Update() {
    Array<Ref<Command>> commands = accountCommands;  // whatever is chosen may change them
    commands.insert(commands.end(), accountDeleteCommands.begin(), accountDeleteCommands.end());
    commands.push_back(closeCommand);
    for (const Ref<Command> &command : commands)
        if (command->IsTapped()) return command->Perform();
}

void AccountManager::Paint(GraphicsContext &g) const {
    constexpr int noAccountText = 434, logoLift = 20;
    PopupFrame::PaintPopupBox(g, BoxX(), BoxY(), boxWidth, boxHeight, -1, true);
    GameLogo::Paint(g, Screen::halfWidth, BoxY() - logoLift);
    if (savedAccounts.empty()) {
        BitmapFont::fontBoldBrown->DrawString(g, UiTexts::Text(noAccountText), Screen::halfWidth,
                                              Screen::halfHeight - 6, BitmapFont::AlignCenter);
    }
    for (const Ref<Command> &command : accountCommands) command->Paint(g);
    for (const Ref<Command> &command : accountDeleteCommands) command->Paint(g);
    closeCommand->Paint(g);
}

void AccountManager::PerformAction(int action, const Parameter &parameter) {
    if (action == deleteRow) {
        std::erase(savedAccounts, KeyValuePairText(savedAccounts[parameter.Number()]));
        return SaveAccountList();
    }
    if (action == takeRow) {
        const auto &[account, password] = savedAccounts[parameter.Number()];
        SavedLogin::Save(account, password);
        if (ScreenBase::IsLoggingIn()) AccountLoginScreen::instance->FillSavedAccount();
    }
    accountListShown = action == openList;
}
