/*
 * Keeps the list of chosen item kinds and uses them from the bag whenever their buff isn't
 * running. Choose, Drop and DropAll change the list and store it at once, and Load reads it back.
 * Update looks through the bag about once a second while the switch is on, and turns the switch
 * off when no chosen kind is left.
 */
#include "auto/AutoItemUse.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "auto/AutoActions.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "net/Awaited.h"
#include "screens/ItemCommands.h"
#include "screens/hud/BuffTimer.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Command.h"
#include "world/TileMap.h"

namespace {

constexpr const char *choiceRecord = "autoItemSel";

// Those that were used, and whose effect hasn't come yet. What has none, or is refused, is used less and less
// often.
Awaited<int> awaitedEffects;

const OnLeavingGame leaving(AutoItemUse::StartLater);

// A running buff is recognised by the item's icon id. Seeing it also removes the kind from the
// awaited ones, so earlier attempts don't delay the next use once the buff ends.
void UseOnce(const Item &item) {
    const ItemTemplate &kind = *item.itemTemplate;
    if (BuffTimer::HasPlayerBuff(kind.iconId))
        awaitedEffects.Remove(kind.id);
    else if (awaitedEffects.MustAsk(kind.id))
        ItemCommands::UseOneOf(kind.id);
}

}  // namespace

// ---- What is chosen.

void AutoItemUse::Load() {
    Array<int> stored;
    // Pieces that aren't numbers and repeated ids are skipped, and the first place counts:
    // "381,x,382,381" becomes 381, 382.
    for (const std::string &piece : GameUtil::Split(RecordStore::LoadString(choiceRecord).value_or(""), ","))
        if (const auto id = GameUtil::ParseInt(piece); id && !std::ranges::count(stored, *id))
            stored.push_back(*id);
    chosen = stored;
}

void AutoItemUse::Save() {
    RecordStore::SaveString(choiceRecord, fmt::format("{}", fmt::join(chosen, ",")));
}

bool AutoItemUse::IsChosen(int templateId) {
    return std::ranges::count(chosen, templateId) > 0;
}

bool AutoItemUse::Choose(int templateId) {
    // Comes before the limit, so that a kind already in a full list still counts as chosen.
    if (IsChosen(templateId)) return true;
    if (chosen.Size() >= most) {
        NoticeBubble::ShowNotice(fmt::format("Tối đa {} item", most));
        return false;
    }
    chosen.push_back(templateId);
    Save();
    return true;
}

void AutoItemUse::Drop(int templateId) {
    std::erase(chosen, templateId);
    Save();
}

void AutoItemUse::DropAll() {
    chosen.clear();
    Save();
}

void AutoItemUse::TurnOn(bool on) {
    isOn = on;
    RecordStore::SaveInt(switchRecord, on);
}

Ref<Command> AutoItemUse::ButtonFor(const Ref<Item> &item) {
    constexpr int charm = 29, food = 33, capsule = 380;  // two types, and one that is of neither
    const ItemTemplate &kind = *item->itemTemplate;
    // Other kinds qualify only as a stack: one piece gets no button, two do.
    if (kind.type != charm && kind.type != food && kind.id != capsule && item->quantity <= 1) return nullptr;
    if (IsChosen(kind.id)) {
        // The command keeps copies of id and name, since it may run after the item has left the
        // bag.
        return Make<Command>("Xoá khỏi\nAutoItem", [id = kind.id, name = kind.name] {
            Drop(id);
            NoticeBubble::ShowNotice("Đã xóa " + name + " khỏi Auto Item");
        });
    }
    return Make<Command>("Thêm vào\nAutoItem", [id = kind.id, name = kind.name] {
        if (!Choose(id)) return;
        TurnOn(true);
        NoticeBubble::ShowNotice("Đã thêm " + name + " vào Auto Item, tự dùng đến khi hết");
    });
}

// ---- Using it.

void AutoItemUse::StartLater() {
    nextTime = 0;
}

void AutoItemUse::Update() {
    constexpr int untilFirst = 10'000, betweenLooks = 1000;  // milliseconds
    if (nextTime == 0) nextTime = GameTime::now + untilFirst;
    // On a listed map nextTime stays as it is, so a look that is due happens on the first step
    // after leaving it.
    if (GameTime::now < nextTime || TileMap::IsListedMap()) return;
    nextTime = GameTime::now + betweenLooks;
    if (!isOn || chosen.empty() || AutoActions::IsPlayerDown() || AutoActions::IsChangingMap()) return;

    bool isAnyLeft = false;
    for (const Ref<Item> &item : Player::Me()->bagItems) {
        if (!item || !item->itemTemplate || !IsChosen(item->itemTemplate->id)) continue;
        // Set even if the item isn't used now because its buff still runs; otherwise the last
        // lines would turn the switch off too early.
        isAnyLeft = true;
        UseOnce(*item);
    }
    if (isAnyLeft) return;
    // The chosen list stays, so turning the switch on again resumes with the same kinds.
    TurnOn(false);
    NoticeBubble::ShowNotice("Đã hết item auto, tự tắt AUTO");
}
