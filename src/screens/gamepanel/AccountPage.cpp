#include "screens/gamepanel/AccountPage.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/TaskRecord.h"
#include "app/GameApp.h"
#include "app/Main.h"
#include "host/Settings.h"
#include "net/RequestService.h"
#include "screens/AccountLoginScreen.h"
#include "screens/AutoFight.h"
#include "screens/PlayerRequests.h"
#include "screens/StatusNotice.h"
#include "screens/TwoFieldScreen.h"
#include "screens/UiTexts.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"

namespace {

constexpr int listAll = 0, nobody = -1;

bool TopsUpOnAWebPage() {
    constexpr int worldRegion = 2;
    return UiTexts::currentTextSet == worldRegion;
}

// Without a page there is nothing to open.
bool CanTopUp() {
    return !Main::isIPhone && !(TopsUpOnAWebPage() && host::Settings::Text("topUpHost").empty());
}

void ProtectWith(const std::string &typed) {
    GamePanel &panel = *GamePanel::instance;
    constexpr int digits = 6;
    if (!std::ranges::all_of(typed, [](char letter) { return letter >= '0' && letter <= '9'; }))
        return Dialogs::ShowOk("Mật khẩu bảo vệ chỉ cho nhập số.");
    panel.CloseOrBack();
    if (typed.size() != digits) return Dialogs::ShowOk("Mã bảo vệ phải có độ dài là 6 số.");
    RequestService::SendSetLockInventory(std::stoi(typed));
    panel.CloseOrBack();  // for good: the server has the word
}

}  // namespace

const Table<AccountPage::Row, 6> AccountPage::all{{
    Row{"Mã bảo vệ", AskForCode},
    Row{"Bạn bè", AskForFriends},
    Row{"Kẻ thù", AskForEnemies},
    Row{"Tin nhắn", OpenMessages},
    Row{"Nạp tiền", TopUp, CanTopUp},
    Row{"Chức năng auto", OpenAutoFunctions, [] { return AutoFight::autoFightEnabled; }},
}};

void AccountPage::LayOut(GamePanel &panel) {
    rows.clear();
    captions.clear();
    for (const Row &row : all) {
        if (row.isShown && !row.isShown()) continue;
        rows.push_back(&row);
        captions.push_back(row.caption);
    }
    CaptionPage::LayOut(panel);
}

void AccountPage::Choose(GamePanel &panel) {
    rows[panel.selectedRow]->open(panel);
}

void AccountPage::AskForCode(GamePanel &) {
    GamePanel::Ask(
        {.title = "Nhập mã bảo vệ", .placeholder = "Nhập mã bảo vệ", .isNumber = true, .isSecret = true},
        ProtectWith);
}

void AccountPage::AskForFriends(GamePanel &) {
    PlayerRequests::ListFriends();
}

void AccountPage::AskForEnemies(GamePanel &) {
    RequestService::SendEnemyAction(listAll, nobody);
    StatusNotice::ShowWaiting(StatusNotice::Enemies);
}

void AccountPage::OpenMessages(GamePanel &panel) {
    panel.OpenPage(GamePanel::Page::Messages);
}

void AccountPage::OpenAutoFunctions(GamePanel &panel) {
    panel.OpenPage(GamePanel::Page::AutoFunctions);
}

// With a card, or where cards are unknown on a web page.
void AccountPage::TopUp(GamePanel &panel) {
    constexpr int firstGemTask = 10;
    panel.Close();
    if (TopsUpOnAWebPage()) {
        std::string account;
        for (unsigned char byte : AccountLoginScreen::Instance()->accountField->GetText())
            account += fmt::format("%{:02X}", byte);
        return GameApp::OpenUrl(host::Settings::Text("topUpHost") + "/coda/?username=" + account);
    }
    const Ref<TaskRecord> &task = Character::MyCharacter()->task;
    if (task && task->taskId <= firstGemTask)
        return Dialogs::ShowOk("Bạn phải hoàn thành nhiệm vụ tìm ngọc 6 sao mới có thể nạp tiền");
    TwoFieldScreen::Instance()->SwitchToMe();
}
