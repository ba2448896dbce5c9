/*
 * Turns a fixed table of entries into a menu of captions, and holds what those entries do. Laying
 * out a menu runs the conditions of its entries and fills two parallel lists, rows and captions,
 * so painting, marking and choosing all go by the same row number. An entry may open a page at
 * once, send a request and leave its page to PanelPage::Await, or put a question to the player
 * first.
 */
#include "screens/gamepanel/FunctionPages.h"

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/TaskRecord.h"
#include "net/RequestService.h"
#include "screens/RadarCardScreen.h"
#include "screens/ZoneList.h"
#include "screens/gamepanel/BossPage.h"
#include "screens/gamepanel/DisciplePage.h"
#include "screens/gamepanel/NoticePages.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PeoplePages.h"
#include "screens/login/AccountLoginScreen.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"

void CaptionPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    panel.LayOutRows(Captions().Size(), rowHeight);
}

void CaptionPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    const Array<std::string> &captions = Captions();
    panel.PaintRows(g, [&](int row, int top) {
        PanelFrame::PaintCaptionRow(panel, g, row, top, captions[row]);
        if (IsNew(row)) PanelFrame::PaintNewMark(panel, g, top);
    });
}

void CaptionPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    PanelFrame::PaintPortrait(panel, g, Player::Me()->GetHeadIconId());
    PanelFrame::PaintAccount(panel, g);
}

// ---- Things to do.

void MenuPage::LayOut(GamePanel &panel) {
    rows.clear();
    captions.clear();
    for (const Row &row : all) {
        // Without a condition the entry is there for everyone.
        if (row.isShown && !row.isShown()) continue;
        rows.push_back(&row);
        captions.push_back(row.caption);
    }
    // Comes last, because the base class takes the row count from the captions.
    CaptionPage::LayOut(panel);
}

bool MenuPage::IsNew(int row) const {
    return rows[row]->isNew && rows[row]->isNew();
}

std::int64_t MenuPage::SubjectOf(const GamePanel &, int row) const {
    // The place in the whole table, which doesn't shift when others are hidden: without the entry
    // at index 4, the one at index 5 moves up to row 4, but its subject stays 5. So a selection
    // can follow its entry through a new layout.
    return rows[row] - all.data();
}

void MenuPage::Choose(GamePanel &panel) {
    rows[panel.selectedRow]->open(panel);
}

// ---- The menu.

namespace {

using Page = GamePanel::Page;

template <Page page>
void Open(GamePanel &panel) {
    panel.OpenPage(page);
}

void OpenRadarCards(GamePanel &panel) {
    // The cards open only when the panel has slid out.
    panel.CloseAnd([] { RadarCardScreen::Open(); });
}

void AskForCompanion(GamePanel &) {
    RequestService::SendCompanionAction0();
    PanelPage::Await(Page::SecondDisciple);
}

void AskForFlags(GamePanel &) {
    constexpr int list = 0, any = 255;
    RequestService::SendFlagAction(list, any);
    PanelPage::Await(Page::Flags);
}

void AskForZones(GamePanel &) {
    ZoneList::Ask();
}

void AskToDeleteAccount(GamePanel &) {
    Dialogs::Ask("Tài khoản và mọi nhân vật sẽ mất hẳn. Bạn có chắc muốn xóa tài khoản không?",
                 RequestService::SendDeleteAccount);
}

void AskToRegister(GamePanel &) {
    Dialogs::Ask("Bạn sẽ rời trò chơi để đăng kí tài khoản. Bạn có đồng ý không?",
                 AccountLoginScreen::Logout);
}

const MenuPage::Row entries[] = {
    {"Thông báo", Open<Page::Notices>, nullptr, NoticesPage::HasNew},
    {"Chức Năng MOD", Open<Page::ModFunctions>},
    {"Thông báo Boss", [](GamePanel &) { BossPage::Request(); }},
    {"Sổ sưu tầm", OpenRadarCards},
    {"Đệ tử", [](GamePanel &) { DisciplePage::Ask(); }, [] { return Player::Me()->server->hasDisciple; }},
    {"Người iuu", AskForCompanion, [] { return Player::Me()->server->hasPartner; }},
    {"Đổi cờ", AskForFlags},
    {"Đổi khu vực", AskForZones},
    {"Chat thế giới", MessagesPage::AskWorldChat},
    {"Tài khoản", Open<Page::Account>},
    {"Cấu hình", Open<Page::Settings>},
    {"Đổi tài khoản", [](GamePanel &) { AccountLoginScreen::RequestSwitchAccount(); }},
    {"Đăng kí để bảo vệ tài khoản", AskToRegister,
     [] {
         // Offered in quick play once the task id is 2 or more. There may be no task, so that is
         // tested before the id is read.
         const Ref<TaskRecord> &task = Player::Me()->task;
         return AccountLoginScreen::quickPlay && task && task->taskId > 1;
     }},
    {"Xóa tài khoản", AskToDeleteAccount, [] { return ClientOptions::accountDeletionOn; }},
};

}  // namespace

// The span refers to the table without copying it, so the table has to outlive the menu.
FunctionMenu::FunctionMenu() : MenuPage(entries) {}
