#include "screens/gamepanel/SwitchPages.h"

#include "app/Main.h"
#include "auto/AutoItemUse.h"
#include "auto/ModFunctions.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/TouchControls.h"
#include "screens/gamepanel/PanelFrame.h"
#include "ui/ClientOptions.h"

void SwitchPage::Paint(GamePanel &panel, GraphicsContext &g) {
    const Array<std::string> &captions = Captions();
    panel.PaintRows(g, [&](int row, int top) {
        PanelFrame::PaintRowGround(panel, g, row, top);
        BitmapFont::fontBoldBrown->DrawString(g, captions[row], panel.listX + 10, top + 6,
                                              BitmapFont::AlignLeft);
    });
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

// ---- The automation.

Array<PanelPage::TabTitle> ModFunctionsPage::Tabs(const GamePanel &) const {
    return {{"Chức", "năng"}, {"Tự", "động"}, {"Hiển", "thị"}, {"Cài", "đặt"}};
}

void ModFunctionsPage::LayOut(GamePanel &panel) {
    tab = panel.currentTab;
    ClientOptions::Instance()->BuildAutoOptionPage();
    CaptionPage::LayOut(panel);
}

void ModFunctionsPage::Choose(GamePanel &panel) {
    const Ref<ModFunctions> mod = ModFunctions::Instance();
    const auto toggle = [](bool &isOn) { return isOn = !isOn; };
    switch (options[panel.selectedRow]) {
        case AutoItems: panel.Close(); return AutoItemUse::OpenPanel();
        case HighFps:
            toggle(mod->highFpsOn);
            mod->ApplyHighFps();
            break;
        case ZoneRefresh: toggle(mod->autoZoneRefreshOn); break;
        case ZoneCharacters: toggle(mod->zoneCharactersOn); break;
        case SelfInfo: toggle(mod->selfInfoOn); break;
        case Crystallize:
            if (toggle(mod->autoCrystallizeOn)) mod->StartCrystallizing();
            break;
        case Wheel:
            if (toggle(mod->autoWheelOn)) return panel.Close();
            break;
        case Revive: toggle(mod->autoReviveOn); break;
        case Login: toggle(ModFunctions::autoLoginOn); break;
        case QuickButtons:
            if (Main::isIPhone) break;  // phones have them anyway
            TouchControls::joystickMode = toggle(mod->quickButtonsOn);
            TouchControls::LayoutTouchControls();
            break;
        case ItemIds: ModFunctions::SetShowItemIds(!ModFunctions::IsShowItemIds()); break;
        case LowGraphics: mod->ToggleSvMode(); break;
        case HideIcons: ModFunctions::SetHideIcons(!ModFunctions::IsHideIcons()); break;
    }
    panel.LayOut();
}

void AutoFunctionsPage::LayOut(GamePanel &panel) {
    captions = {ClientOptions::Line(ModFunctions::Instance()->autoReviveOn, "Tự động hồi sinh")};
    CaptionPage::LayOut(panel);
}

void AutoFunctionsPage::Choose(GamePanel &panel) {
    bool &isOn = ModFunctions::Instance()->autoReviveOn;
    isOn = !isOn;
    panel.LayOut();
}
