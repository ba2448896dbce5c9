/*
 * Holds the one table that ties each switch to its flag, its group and what follows when it turns,
 * and serves it by id or by group. The flags themselves belong to other classes and the table
 * keeps only pointers to them, so a copied Switch still turns the same flag. Load brings back the
 * recorded states, and HearWhoPlays turns off what mustn't carry over to another character.
 */
#include "auto/Switches.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "actors/items/ItemText.h"
#include "auto/AutoChat.h"
#include "auto/AutoItemPanel.h"
#include "auto/AutoItemUse.h"
#include "auto/AutoLogin.h"
#include "auto/AutoPlaySettings.h"
#include "auto/AutoStrike.h"
#include "auto/AutoWheel.h"
#include "auto/BossFocus.h"
#include "auto/Crystallizing.h"
#include "auto/DiscipleBeans.h"
#include "auto/InfoPanel.h"
#include "auto/ModFunctions.h"
#include "gfx/Screen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/TouchControls.h"
#include "ui/ClientOptions.h"
#include "world/MapItem.h"
#include "world/TileMap.h"

namespace {

using Mod = ModFunctions;
using Play = AutoPlaySettings;

// Stands in the row's open field, so turning that switch only opens the panel and leaves the flag
// as it is.
void OpenItemPanel() {
    GamePanel::instance->Close();
    AutoItemPanel::Open();
}

// The player watches it turn.
void TurnWheel() {
    // Switch flips the flag before it calls whenTurned, so isOn is already the new state here: the
    // panel closes when the wheel starts, not when it stops.
    if (AutoWheel::isOn) GamePanel::instance->Close();
    AutoWheel::Turn();
}

// The joystick mode follows the flag, and the layout has to come after it because the controls are
// placed anew for that mode.
void ShowQuickButtons() {
    TouchControls::joystickMode = Mod::quickButtonsOn;
    TouchControls::LayoutTouchControls();
}

// Together with HuntNoMonsters this keeps the two hunts from running at once: turning on either
// clears the other. The flag is written directly and not through its Switch, so the other row's
// whenTurned doesn't run and the two can't call each other in a circle.
void HuntNoPlayers() {
    Play::killPlayers = false;
}

void HuntNoMonsters() {
    Play::killMonsters = false;
}

// Also called when the switch goes off, and then the remembered place stays untouched. When it
// goes on, the place is stored first, since both notices read the stored values.
void RememberPlace() {
    if (!Play::goBackOn) return;
    Play::RememberPlace();
    NoticeBubble::ShowNotice(fmt::format("Map Goback: {} | Khu: {}", TileMap::mapName, Play::goBackZone));
    NoticeBubble::ShowNotice(fmt::format("Tọa độ X: {} | Y: {}", Play::goBackX, Play::goBackY));
}

// The order of the rows is the order in which In lists a group. Rows without field names fill
// caption, isOn, record, whenTurned and open in that order, so a nullptr in third place means that
// the state isn't kept between runs. A new Id needs a row here, or Of has nothing to find.
const struct Row {
    Switches::Id id;
    Switches::Group group;
    Switch shown;
} rows[] = {
    {Switches::AutoItems,
     Switches::Functions,
     {"Auto Dùng Item (Bùa/Buff)", &AutoItemUse::isOn, AutoItemUse::switchRecord, nullptr, OpenItemPanel}},
    {Switches::ZoneRefresh,
     Switches::Functions,
     {.caption = "Cập Nhật Khu", .isOn = &Mod::autoZoneRefreshOn, .notice = "Tự động cập nhật khu:"}},
    {Switches::Crystallize,
     Switches::Automatic,
     {.caption = "Tự Động Pha Lê Hóa",
      .isOn = &Mod::autoCrystallizeOn,
      .whenTurned = Crystallizing::Turn,
      .price = "tốn ngọc, thiếu vàng thì bán thỏi vàng"}},
    {Switches::Wheel,
     Switches::Automatic,
     {.caption = "Tự Động VQMM",
      .isOn = &AutoWheel::isOn,
      .whenTurned = TurnWheel,
      .notice = "Auto VQMM:",
      .price = "quay đến khi hết tiền hoặc đầy hành trang"}},
    {Switches::Revive,
     Switches::Automatic,
     {.caption = "Tự Động Hồi Sinh", .isOn = &Mod::autoReviveOn, .price = "mỗi lần 1 ngọc"}},
    {Switches::Login, Switches::Automatic, {"Tự Động Đăng Nhập", &AutoLogin::isOn}},
    {Switches::ZoneCharacters, Switches::Display, {"Nhân Vật Trong Khu", &InfoPanel::showsPeople}},
    {Switches::SelfInfo, Switches::Display, {"Thông Tin Bản Thân", &InfoPanel::showsStats}},
    {Switches::QuickButtons,
     Switches::Display,
     {"Hiện Nút Trợ Năng", &Mod::quickButtonsOn, nullptr, ShowQuickButtons}},
    {Switches::ItemIds, Switches::Display, {"Hiện ID vật phẩm", &ItemText::itemIdsShown, "isShowID"}},
    {Switches::HideIcons, Switches::Display, {"Ẩn nút icon (chỉ giữ Chat)", &Mod::iconsHidden, "hideIcons"}},
    {Switches::HighFps, Switches::Setup, {"FPS Cao", &Mod::highFpsOn, "isHighFps", Mod::ApplyHighFps}},
    {Switches::LowGraphics,
     Switches::Setup,
     {"Chế độ treo (cấu hình thấp)", &ClientOptions::lowGraphicsMode, "svMode", Mod::ApplyLowGraphics}},

    {Switches::KillMonsters, Switches::Training, {"Tàn sát", &Play::killMonsters, nullptr, HuntNoPlayers}},
    {Switches::KillPlayers,
     Switches::Training,
     {"Tàn sát người", &Play::killPlayers, nullptr, HuntNoMonsters}},
    {Switches::Strike, Switches::Training, {"Tự đánh", &AutoStrike::isOn}},
    {Switches::AvoidSuperMonsters, Switches::Training, {"Né siêu quái", &Play::avoidSuperMonsters}},
    {Switches::CrossTerrain, Switches::Training, {"Vượt địa hình", &Play::crossTerrain}},
    {Switches::Teleport,
     Switches::Training,
     {.caption = "Dịch chuyển", .isOn = &Play::teleportToTarget, .notice = "Dịch chuyển đến quái"}},
    {Switches::GoBack,
     Switches::Training,
     {.caption = "Goback Tọa Độ",
      .isOn = &Play::goBackOn,
      .whenTurned = RememberPlace,
      .notice = "Goback tọa độ",
      .price = "mỗi lần về tốn tối đa 1 viên dịch chuyển"}},
    {Switches::Pick, Switches::PickingUp, {"Tự động nhặt", &MapItem::autoPick}},
    {Switches::PickAll, Switches::PickingUp, {"Nhặt tất cả", &Play::pickAll}},
    {Switches::PickFar, Switches::PickingUp, {"Nhặt xa", &Play::pickFar}},
    {Switches::BeanWhenTired,
     Switches::Disciple,
     {.caption = "Buff đậu khi đệ thể lực",
      .isOn = &DiscipleBeans::isOnWhenTired,
      .record = "isPeanPet",
      .notice = "Buff đậu cho đệ"}},
    {Switches::BeanWhenWeak,
     Switches::Disciple,
     {"Buff đậu cho đệ theo chỉ số", &DiscipleBeans::isOnWhenWeak, "isPeanPetChiso"}},
    {Switches::BossNotice, Switches::Bosses, {"Thông báo BOSS", &InfoPanel::showsSightings}},
    {Switches::BossLine, Switches::Bosses, {"Kẻ đường tới BOSS", &InfoPanel::showsWayToBosses}},
    {Switches::BossFocus, Switches::Bosses, {"Focus BOSS", &BossFocus::isOn}},
    {Switches::Chat,
     Switches::Others,
     {.caption = "Tự động\nChat", .isOn = &AutoChat::isOn, .notice = "Tự động chat"}},
    {Switches::WorldChat,
     Switches::Others,
     {.caption = "Tự động\nChat Thế\nGiới",
      .isOn = &AutoChat::isWorldOn,
      .notice = "Tự động chat thế giới",
      .price = "5 ngọc mỗi 30 giây"}},
};

}  // namespace

// The result of the search is used unchecked, which holds as long as every Id has its row. The
// reference points into the table and stays valid for the whole run.
const Switch &Switches::Of(Id id) {
    return std::ranges::find(rows, id, &Row::id)->shown;
}

Array<Switch> Switches::In(Group group) {
    Array<Switch> switches;
    for (const Row &row : rows) {
        if (row.group != group) continue;
        switches.push_back(row.shown);
        // On a handset the entry is replaced by one with the same caption but a flag of its own,
        // without record or whenTurned. Turning it changes nothing else, and since the flag is set
        // to true again on each call, a newly fetched list shows it as on.
        if (row.id != QuickButtons || !Screen::isHandset) continue;
        static bool isOn;  // phones have them anyway
        isOn = true;
        switches.back() = {.caption = row.shown.caption, .isOn = &isOn};
    }
    return switches;
}

// Sets the flags only: whenTurned isn't called, so whatever depends on a loaded state has to be
// applied elsewhere. Rows without a record keep the value they have.
void Switches::Load() {
    for (const Row &row : rows) row.shown.Load();
}

void Switches::HearWhoPlays(int charId, const std::string &name) {
    static std::pair<int, std::string> last;
    const std::pair now(charId, name);
    // Stores the new pair and compares the one before it in a single step. The same id and name
    // again change nothing; if either differs, it is another character.
    if (std::exchange(last, now) == now) return;
    // None of these rows has a record, so clearing the flag is enough and no stored state can
    // bring them back. Their whenTurned is skipped as well.
    for (const Id id : {Revive, KillMonsters, KillPlayers, Strike, GoBack, Chat, WorldChat})
        *Of(id).isOn = false;
    Play::killTemplateList.clear();
    AutoChat::text.clear();
    AutoChat::worldText.clear();
}
