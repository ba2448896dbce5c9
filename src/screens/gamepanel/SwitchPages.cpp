/*
 * Turns a list of switches into panel rows. The base class does the layout, painting and choosing,
 * and subclasses just supply their switches through Rows. LayOut stores that list in `switches`,
 * which Paint and Choose index by row, so it has to run before either of them.
 */
#include "screens/gamepanel/SwitchPages.h"

#include "actors/Player.h"
#include "auto/Switches.h"
#include "core/UiTexts.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/gamepanel/PanelFrame.h"
#include "ui/CanvasAction.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"

void SwitchPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    switches = Rows(panel);
    panel.LayOutRows(switches.Size(), rowHeight);
}

void SwitchPage::Choose(GamePanel &panel) {
    // A copy, because the LayOut below replaces the array that holds the original.
    const Switch chosen = switches[panel.selectedRow];
    chosen.Turn();
    // Fetches the rows again, since turning one switch may change what the list should show.
    panel.LayOut();
}

void SwitchPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    PanelFrame::PaintPortrait(panel, g, Player::Me()->GetHeadIconId());
    PanelFrame::PaintAccount(panel, g);
}

void SwitchPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        PanelFrame::PaintRowGround(panel, g, row, top);
        BitmapFont::fontBoldBrown->DrawString(g, switches[row].Line(), panel.listX + 10, top + 6,
                                              BitmapFont::AlignLeft);
    });
}

// Acts on the flag as it stands, so it has to run after the flag was changed.
static void ApplySound() {
    const Ref<ClientOptions> options = ClientOptions::Instance();
    ClientOptions::soundEnabled ? options->LoadSounds() : options->StopAllSounds();
}

static void AskToRestart() {
    Dialogs::ShowAction(UiTexts::RestartToUpdate, CanvasAction::Quit, nullptr);
}

Array<Switch> SettingsPage::Settings() {
    Array<Switch> settings{{"Hào quang đặc biệt", &Character::showOwnAura, "isPaintAura"},
                           {"Hào quang sức mạnh", &Character::showAuraLayers, "isPaintAura2"},
                           {"Âm thanh", &ClientOptions::soundEnabled, "isPlaySound", ApplySound}};
    // This row exists on handsets only, so the number of settings varies.
    if (Screen::isHandset)
        settings.push_back({"Cấu hình thấp", &ClientOptions::lowGraphicsChosen, "lowGraphic", AskToRestart});
    return settings;
}

Array<PanelPage::TabTitle> ModFunctionsPage::Tabs(const GamePanel &) const {
    return {{"Chức", "năng"}, {"Tự", "động"}, {"Hiển", "thị"}, {"Cài", "đặt"}};
}

Array<Switch> ModFunctionsPage::Rows(const GamePanel &panel) const {
    // The tab index is cast straight to a group, so the order of the titles in Tabs has to follow
    // the order of that enum.
    return Switches::In(static_cast<Switches::Group>(panel.currentTab));
}

Array<Switch> AutoFunctionsPage::Rows(const GamePanel &) const {
    // Works on a local copy, so the new caption applies to this page alone.
    Switch revives = Switches::Of(Switches::Revive);
    revives.caption = "Tự động hồi sinh";
    return {revives};
}
