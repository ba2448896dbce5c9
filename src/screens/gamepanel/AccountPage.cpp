/*
 * Builds the account page as a table of rows, each with a text, an action and sometimes a
 * condition for being offered. MenuPage gets the table, and the actions either open another page,
 * send a request or ask for input first. Topping up takes one of two ways, a web page or the
 * screen with two fields, depending on the current text set.
 */
#include "screens/gamepanel/AccountPage.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "auto/AutoFight.h"
#include "core/UiTexts.h"
#include "gfx/Screen.h"
#include "host/Settings.h"
#include "host/System.h"
#include "net/RequestService.h"
#include "net/Transaction.h"
#include "screens/PlayerRequests.h"
#include "screens/TwoFieldScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "ui/Dialogs.h"

namespace {

bool TopsUpOnAWebPage() {
    constexpr int worldRegion = 2;
    return UiTexts::currentTextSet == worldRegion;
}

// Without a page there is nothing to open.
bool CanTopUp() {
    return !Screen::isHandset && !(TopsUpOnAWebPage() && host::Settings::Text("topUpHost").empty());
}

void ProtectWith(const std::string &typed) {
    GamePanel &panel = *GamePanel::instance;
    constexpr int digits = 6;
    // Empty input passes this test, as there is no letter to object to, and is caught by the
    // length check below.
    if (!std::ranges::all_of(typed, [](char letter) { return letter >= '0' && letter <= '9'; }))
        return Dialogs::ShowOk(UiTexts::CodeNeedsDigits);
    panel.CloseOrBack();
    // Length and digits are both settled before std::stoi, so it can neither throw nor overflow:
    // the largest value is 999999. Leading zeros are lost, 012345 is sent as 12345.
    if (typed.size() != digits) return Dialogs::ShowOk("Mã bảo vệ phải có độ dài là 6 số.");
    // Static, so that the state of the request outlives this call; when Begin refuses, nothing is
    // sent.
    static Transaction request;
    if (request.Begin(Answers::ToPlayer)) RequestService::SendSetLockInventory(std::stoi(typed));
    panel.CloseOrBack();  // for good: the server has the word
}

void AskForCode(GamePanel &) {
    GamePanel::Ask({.title = "Nhập mã bảo vệ",
                    .placeholder = "Nhập mã bảo vệ",
                    .isNumber = true,
                    .isSecret = true,
                    .isRequest = true},
                   ProtectWith);
}

void AskForFriends(GamePanel &) {
    PlayerRequests::ListFriends();
}

void AskForEnemies(GamePanel &) {
    constexpr int list = 0, nobody = -1;
    RequestService::SendEnemyAction(list, nobody);
    PanelPage::Await(GamePanel::Page::Enemies);
}

void OpenMessages(GamePanel &panel) {
    panel.OpenPage(GamePanel::Page::Messages);
}

void OpenAutoFunctions(GamePanel &panel) {
    panel.OpenPage(GamePanel::Page::AutoFunctions);
}

// With a card, or where cards are unknown on a web page.
void TopUp(GamePanel &panel) {
    constexpr int firstGemTask = 10;
    panel.Close();
    if (TopsUpOnAWebPage()) {
        std::string account;
        // Every byte is escaped, even plain letters: a1 becomes %61%31. Unsigned bytes keep those
        // above 127 at two hex digits.
        for (unsigned char byte : AccountLoginScreen::PlayedAccount())
            account += fmt::format("%{:02X}", byte);
        host::System::OpenAddress(host::Settings::Text("topUpHost") + "/coda/?username=" + account);
        return;
    }
    const Ref<TaskRecord> &task = Player::Me()->task;
    // Task 10 itself still blocks, 11 is enough. Without a task record the check is passed over.
    if (task && task->taskId <= firstGemTask)
        return Dialogs::ShowOk("Bạn phải hoàn thành nhiệm vụ tìm ngọc 6 sao mới có thể nạp tiền");
    TwoFieldScreen::Instance()->SwitchToMe();
}

const MenuPage::Row entries[] = {
    {"Mã bảo vệ", AskForCode},
    {"Bạn bè", AskForFriends},
    {"Kẻ thù", AskForEnemies},
    {"Tin nhắn", OpenMessages},
    {"Nạp tiền", TopUp, CanTopUp},
    {"Chức năng auto", OpenAutoFunctions, [] { return AutoFight::autoFightEnabled; }},
};

}  // namespace

AccountPage::AccountPage() : MenuPage(entries) {}
