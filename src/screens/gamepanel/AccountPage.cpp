#include "screens/gamepanel/AccountPage.h"

#include <charconv>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/TaskRecord.h"
#include "app/GameApp.h"
#include "app/Main.h"
#include "host/Settings.h"
#include "net/RequestService.h"
#include "screens/AccountLoginScreen.h"
#include "screens/AutoFight.h"
#include "screens/StatusNotice.h"
#include "screens/TwoFieldScreen.h"
#include "screens/UiTexts.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"

namespace {

constexpr const char *codeTitle = "Nhập mã bảo vệ";
constexpr int listAll = 0, nobody = -1;

}  // namespace

const Table<AccountPage::Row, 6> AccountPage::all{{
    Row{"Mã bảo vệ", AskForCode},
    Row{"Bạn bè", AskForFriends},
    Row{"Kẻ thù", AskForEnemies},
    Row{"Tin nhắn", OpenMessages},
    Row{"Nạp tiền", TopUp, [] { return !Main::isIPhone; }},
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

void AccountPage::AskForCode(GamePanel &panel) {
    panel.Ask({codeTitle, codeTitle, true});
}

void AccountPage::AskForFriends(GamePanel &) {
    RequestService::SendFriendAction(listAll, nobody);
    StatusNotice::ShowWaiting(StatusNotice::Friends);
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
    constexpr int worldRegion = 2, firstGemTask = 10;
    panel.Close();
    if (UiTexts::currentTextSet == worldRegion) {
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

// ---- Answers.

bool AccountPage::Take(GamePanel &panel, const std::string &title, const std::string &text) {
    constexpr int digits = 6;
    if (title != codeTitle) return false;
    int code = 0;
    const char *end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, code);
    if (error != std::errc() || rest != end || code < 0) {
        Dialogs::ShowOk("Mật khẩu bảo vệ chỉ cho nhập số.");
        return true;
    }
    panel.CloseOrBack();
    if (text.size() != digits) {
        Dialogs::ShowOk("Mã bảo vệ phải có độ dài là 6 số.");
    } else {
        RequestService::SendSetLockInventory(code);
        panel.CloseOrBack();  // for good: the server has the word
    }
    return true;
}
