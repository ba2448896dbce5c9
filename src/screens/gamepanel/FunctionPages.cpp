#include "screens/gamepanel/FunctionPages.h"

#include "actors/Character.h"
#include "net/RequestService.h"
#include "screens/AccountLoginScreen.h"
#include "screens/RadarCardScreen.h"
#include "screens/StatusNotice.h"
#include "screens/gamepanel/BossPage.h"
#include "screens/gamepanel/DisciplePage.h"
#include "screens/gamepanel/NoticePages.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PeoplePages.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"

void CaptionPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    panel.LayOutRows(Captions().Size(), rowHeight);
}

void CaptionPage::Paint(GamePanel &panel, GraphicsContext &g) {
    const Array<std::string> &captions = Captions();
    panel.PaintRows(g, [&](int row, int top) {
        PanelFrame::PaintCaptionRow(panel, g, row, top, captions[row]);
        if (IsNew(row)) PanelFrame::PaintNewMark(panel, g, top);
    });
}

void CaptionPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    PanelFrame::PaintPortrait(panel, g, Character::MyCharacter()->GetHeadIconId());
    PanelFrame::PaintAccount(panel, g);
}

// ---- The menu.

void FunctionMenu::LayOut(GamePanel &panel) {
    ClientOptions::Instance()->BuildMenuEntries();
    captions.clear();
    for (const Row &row : rows) captions.push_back(row.caption);
    CaptionPage::LayOut(panel);
}

bool FunctionMenu::IsNew(int row) const {
    return rows[row].id == Row::Notices && NoticesPage::HasNew();
}

void FunctionMenu::Choose(GamePanel &panel) {
    constexpr int listFlags = 0, anyFlag = 255;
    using Page = GamePanel::Page;
    switch (rows[panel.selectedRow].id) {
        case Row::Notices: return panel.OpenPage(Page::Notices);
        case Row::ModFunctions: return panel.OpenPage(Page::ModFunctions);
        case Row::BossNotices: return BossPage::Request();
        case Row::RadarCards: return panel.CloseAnd([] { RadarCardScreen::Open(); });
        case Row::Disciple: return DisciplePage::Ask();
        case Row::Companion:
            RequestService::SendCompanionAction0();
            return StatusNotice::ShowWaiting(StatusNotice::Partner);
        case Row::Flag:
            RequestService::SendFlagAction(listFlags, anyFlag);
            return StatusNotice::ShowWaiting(StatusNotice::Flags);
        case Row::Zone:
            if (Character::MyCharacter()->state == Character::Dead)
                return Dialogs::ShowOk("Không thể thực hiện khi đang kiệt sức");
            return RequestService::SendRequestZoneList();
        case Row::WorldChat: return MessagesPage::AskWorldChat(panel);
        case Row::Account: return panel.OpenPage(Page::Account);
        case Row::Settings: return panel.OpenPage(Page::Settings);
        case Row::SwitchAccount: return AccountLoginScreen::Instance()->RequestSwitchAccount();
        case Row::Register:
            if (AccountLoginScreen::quickPlay) ClientOptions::Instance()->Logout();
            return;
        case Row::DeleteAccount: return RequestService::SendDeleteAccount();
    }
}
