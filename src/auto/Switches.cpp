#include "auto/Switches.h"

#include <algorithm>

#include "app/Main.h"
#include "auto/AutoItemPanel.h"
#include "auto/AutoItemUse.h"
#include "auto/AutoLogin.h"
#include "auto/AutoWheel.h"
#include "auto/Crystallizing.h"
#include "auto/ModFunctions.h"
#include "screens/TouchControls.h"
#include "screens/gamepanel/GamePanel.h"

namespace {

using Mod = ModFunctions;

void OpenItemPanel() {
    GamePanel::instance->Close();
    AutoItemPanel::Open();
}

// The player watches it turn.
void TurnWheel() {
    if (AutoWheel::isOn) GamePanel::instance->Close();
    AutoWheel::Turn();
}

void ShowQuickButtons() {
    TouchControls::joystickMode = Mod::quickButtonsOn;
    TouchControls::LayoutTouchControls();
}

const struct Row {
    Switches::Id id;
    Switches::Tab tab;
    Switch shown;
} rows[] = {
    {Switches::AutoItems,
     Switches::Functions,
     {"Auto Dùng Item (Bùa/Buff)", &AutoItemUse::isOn, AutoItemUse::switchRecord, nullptr, OpenItemPanel}},
    {Switches::ZoneRefresh, Switches::Functions, {"Cập Nhật Khu", &Mod::autoZoneRefreshOn}},
    {Switches::Crystallize,
     Switches::Automatic,
     {"Tự Động Pha Lê Hóa", &Mod::autoCrystallizeOn, nullptr, Crystallizing::Turn}},
    {Switches::Wheel, Switches::Automatic, {"Tự Động VQMM", &AutoWheel::isOn, nullptr, TurnWheel}},
    {Switches::Revive, Switches::Automatic, {"Tự Động Hồi Sinh", &Mod::autoReviveOn}},
    {Switches::Login, Switches::Automatic, {"Tự Động Đăng Nhập", &AutoLogin::isOn}},
    {Switches::ZoneCharacters, Switches::Display, {"Nhân Vật Trong Khu", &Mod::zoneCharactersOn}},
    {Switches::SelfInfo, Switches::Display, {"Thông Tin Bản Thân", &Mod::selfInfoOn}},
    {Switches::QuickButtons,
     Switches::Display,
     {"Hiện Nút Trợ Năng", &Mod::quickButtonsOn, nullptr, ShowQuickButtons}},
    {Switches::ItemIds, Switches::Display, {"Hiện ID vật phẩm", &Mod::itemIdsShown, "isShowID"}},
    {Switches::HideIcons, Switches::Display, {"Ẩn nút icon (chỉ giữ Chat)", &Mod::iconsHidden, "hideIcons"}},
    {Switches::HighFps, Switches::Setup, {"FPS Cao", &Mod::highFpsOn, "isHighFps", Mod::ApplyHighFps}},
    {Switches::LowGraphics,
     Switches::Setup,
     {"Chế độ treo (cấu hình thấp)", &Mod::lowGraphicsMode, "svMode", Mod::ApplyLowGraphics}},
};

}  // namespace

const Switch &Switches::Of(Id id) {
    return std::ranges::find(rows, id, &Row::id)->shown;
}

Array<Switch> Switches::In(Tab tab) {
    Array<Switch> switches;
    for (const Row &row : rows) {
        if (row.id == QuickButtons && Main::isIPhone) continue;  // phones have them anyway
        if (row.tab == tab) switches.push_back(row.shown);
    }
    return switches;
}

void Switches::Load() {
    for (const Row &row : rows) row.shown.Load();
}
