#include "screens/gamepanel/FunctionPages.h"

#include "actors/Character.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/AccountLoginScreen.h"
#include "screens/StatusNotice.h"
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
    const bool isBlinking = GameTime::stepCount % 20 > 10;
    panel.PaintRows(g, [&](int row, int top) {
        g.SetColor(panel.RowColour(row));
        g.FillRect(panel.listX, top, panel.listWidth - 1, panel.rowHeight - 1);
        BitmapFont::fontBoldBrown->DrawString(g, captions[row], panel.listX + panel.listWidth / 2, top + 6,
                                              BitmapFont::AlignCenter);
        if (isBlinking && IsNew(row))
            g.DrawImage(GamePanel::newImage, panel.listX + 10, top + 10, AnchorCombos::Centre);
    });
}

void CaptionPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    PanelFrame::PaintPortrait(panel, g, Character::MyCharacter()->GetHeadIconId());
    PanelFrame::PaintAccount(panel, g);
}

// ---- The menu.

void FunctionMenu::LayOut(GamePanel &panel) {
    ClientOptions::Instance()->BuildMenuEntries();
    CaptionPage::LayOut(panel);
}

const Array<std::string> &FunctionMenu::Captions() const {
    static Array<std::string> captions;
    captions.clear();
    for (const Row &row : rows) captions.push_back(row.caption);
    return captions;
}

void FunctionMenu::Choose(GamePanel &panel) {
    constexpr int listFlags = 0, anyFlag = 255;
    using Page = GamePanel::Page;
    switch (rows[panel.selectedRow].id) {
        case Row::Notices: return panel.OpenPage(Page::Notices);
        case Row::ModFunctions: return panel.OpenPage(Page::ModFunctions);
        case Row::BossNotices: RequestService::SendRequestTimedEntries(); return StatusNotice::ShowWaiting();
        case Row::RadarCards: return;  // Not built yet.
        case Row::Disciple: RequestService::SendRequestDiscipleInfo(); return StatusNotice::ShowWaiting();
        case Row::Companion: RequestService::SendCompanionAction0(); return StatusNotice::ShowWaiting();
        case Row::Flag:
            RequestService::SendFlagAction(listFlags, anyFlag);
            return StatusNotice::ShowWaiting();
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

// ---- Settings.

void SettingsPage::LayOut(GamePanel &panel) {
    ClientOptions::Instance()->BuildOptionList();
    CaptionPage::LayOut(panel);
}

void SettingsPage::Choose(GamePanel &panel) {
    const Ref<ClientOptions> options = ClientOptions::Instance();
    switch (panel.selectedRow) {
        case 0: options->TogglePaintAura(); break;
        case 1: options->TogglePaintAura2(); break;
        case 2: options->ToggleSound(); break;
        case 3: options->ToggleLowGraphics(); break;
    }
    panel.LayOut();
}
