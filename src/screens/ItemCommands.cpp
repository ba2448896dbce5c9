/*
 * Turns what the player does with an item into requests to the server. Perform finds the item
 * again by place and slot, checks room, starts the item's own transaction and then sends a move, a
 * use, a drop or a sale. When the server wants a confirmation, AskToUse and AskToSell put the
 * question through Ask, which repeats the lookup once the player agrees. The map of dropped things
 * links Drop and AskToUse to TakeDropped by bag slot.
 */
#include "screens/ItemCommands.h"

#include <algorithm>
#include <functional>
#include <optional>

#include "actors/Disciple.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "auto/AutoActions.h"
#include "auto/AutoItemUse.h"
#include "auto/EquipmentSetHotkeys.h"
#include "core/ObjectMap.h"
#include "net/RequestService.h"
#include "net/Transaction.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "world/World.h"

namespace {

using Action = ItemCommands::Action;

// Button dereferences the row it finds without testing for the end, so an action without a row
// here can't have a button.
constexpr struct {
    Action action;
    const char *caption;
} captions[] = {
    {Action::Use, "Sử dụng"},
    {Action::TakeBack, "Lấy ra"},
    {Action::Store, "Cất vào\nrương"},
    {Action::GiveToDisciple, "Sử dụng\ncho\nđệ tử"},
    {Action::GiveToPartner, "Sử dụng\ncho\nNg.iuu"},
    {Action::Drop, "Bỏ ra"},
    {Action::Sell, "Bán"},
};

// What only moves a thing, by the numbers of the request.
constexpr struct {
    int number;
    Action action;
    Item::Place from;
} moves[] = {
    {0, Action::TakeBack, Item::Chest},
    {1, Action::Store, Item::Bag},
    {3, Action::Store, Item::Worn},
    {4, Action::Use, Item::Bag},
    {5, Action::TakeBack, Item::Worn},
    {6, Action::GiveToDisciple, Item::Bag},
    {7, Action::TakeBack, Item::OnDisciple},
    {8, Action::GiveToPartner, Item::Bag},
    {9, Action::TakeBack, Item::OnSecondDisciple},
};

// No number means that the action isn't a plain move, and Perform then picks another request. Use
// on a wearable thing in the bag gives 4; on a thing that can't be worn it gives none. Store gives
// 1 from the bag and 3 when worn.
std::optional<int> MoveFor(Action action, const Item &item) {
    if (action == Action::Use && !item.IsWearable()) return {};
    for (const auto &move : moves)
        if (move.action == action && move.from == item.place) return move.number;
    return {};
}

const Array<Ref<Item>> &ThingsIn(int place) {
    switch (place) {
        case Item::Worn: return Player::Me()->bodyItems;
        case Item::Bag: return Player::Me()->bagItems;
        case Item::Chest: return Player::Me()->boxItems;
        case Item::OnDisciple: return Disciple::MyDisciple()->bodyItems;
        case Item::OnSecondDisciple: return Disciple::SecondDisciple()->bodyItems;
    }
    // Callers get a reference, so an unknown place needs an empty array that outlives the call.
    static const Array<Ref<Item>> none;
    return none;
}

// Null stands both for a slot outside the array and for an empty one.
Ref<Item> ThingAt(int place, int slot) {
    const Array<Ref<Item>> &things = ThingsIn(place);
    return things.Has(slot) ? things[slot] : nullptr;
}

// Says why when there is none. What comes in stacks may join others.
bool HasRoom(Action action, const Item &item) {
    // Only storing and taking back fill a slot on the player's side; the other actions pass at
    // once.
    const bool isStored = action == Action::Store;
    if (!isStored && action != Action::TakeBack) return true;
    if (!(isStored ? World::IsBoxFull() : World::IsBagFull())) return true;
    const auto isSameKind = [&](const Ref<Item> &other) {
        return other && other->itemTemplate == item.itemTemplate;
    };
    if (item.itemTemplate->isStackable &&
        std::ranges::any_of(ThingsIn(isStored ? Item::Chest : Item::Bag), isSameKind))
        return true;
    if (!isStored)
        ItemCommands::SayBagIsFull();
    else
        NoticeBubble::noticeBubble->AddNotice("|2|Rương Đồ Đã Đầy!", 0);
    return false;
}

// What goes away still shows where it was until it is told anew: a second request would be about what lies
// there by then. Of several, the next may be used as soon as anything is told.
bool Begin(Item &item, bool goesAway) {
    return item.move.Begin(goesAway ? Answers::ToPlayer : Answers::Bag | Answers::ToPlayer);
}

// A thing is named either by its slot or by its template. Use sends the slot with -1 as template;
// UseOneOf sends 255 as slot with the template id.
constexpr int byIndex = -1, byKind = 255;  // in place of the other
constexpr int uses = 0, drops = 1;

// The dead use nothing.
void SendUse(int kind, int place, int index, int templateId) {
    if (Player::Me()->state != Character::Dead) RequestService::SendUseItem(kind, place, index, templateId);
}

// A travel capsule also closes the panel or takes it a level back, after the request.
void Use(const Item &item) {
    constexpr int travelCapsules[] = {193, 194};
    SendUse(uses, item.place, item.slotIndex, byIndex);
    if (std::ranges::count(travelCapsules, item.itemTemplate->id)) GamePanel::instance->CloseOrBack();
}

// What was asked to be dropped, by its slot in the bag.
struct Dropped {
    Ref<Item> item;
    Wait wait;
};
// An entry stays until TakeDropped collects it, Perform acts on the same bag slot or a later drop
// from that slot replaces it.
ObjectMap<int, Dropped> dropped;

// Only the bag is recorded, and before sending, while the slot still shows what the drop is about.
void DropForGood(int place, int slot) {
    constexpr int dropsAfterAll = 2;
    const Ref<Item> item = place == Item::Bag ? ThingAt(place, slot) : nullptr;
    if (item) dropped.Put(slot, {item, Wait(Answers::None)});
    SendUse(dropsAfterAll, place, slot, byIndex);
}

bool IsBeingDropped(int place, int slot) {
    const Dropped asked = place == Item::Bag ? dropped.Get(slot) : Dropped();
    // The wait is tested before the item is dereferenced: a default record holds no item and has
    // to count as over.
    return !asked.wait.IsOver() && ItemCommands::Now(*asked.item);
}

// The server asks about a place, where something else may lie when the player answers, or when the server
// hears of it.
void Ask(const std::string &question, int place, int slot, std::function<void()> agree) {
    // The closure keeps the thing as it was when the question came, to compare it with what lies
    // there when the player agrees. Places beyond the chest have no such check.
    const Ref<Item> item = place <= Item::Chest ? ThingAt(place, slot) : nullptr;
    Dialogs::Ask(question, [=] {
        if (Player::Me()->IsExhausted()) return;
        // One transaction serves all questions without a known item, since there is no item whose
        // own could be used.
        static Transaction elsewhere;
        const Ref<Item> now = item ? ItemCommands::Now(*item) : nullptr;
        // With a quantity of 1 the thing is taken to go away, so only news of the player ends the
        // wait; with 5, news of the bag does too.
        if (item ? now && Begin(*now, now->quantity <= 1) : elsewhere.Begin(Answers::Bag | Answers::ToPlayer))
            agree();
    });
}

}  // namespace

void ItemCommands::SayBagIsFull() {
    NoticeBubble::noticeBubble->AddNotice("|2|Hành Trang Đã Đầy!", 0);
}

// The argument may be an outdated object. Go on with the returned one: it is what the player's
// arrays hold now, and its transaction is the one that counts.
Ref<Item> ItemCommands::Now(const Item &item) {
    const Ref<Item> now = ThingAt(item.place, item.slotIndex);
    return now && now->IsLike(item) ? now : nullptr;
}

bool ItemCommands::UseOneOf(int itemTemplateId) {
    const Ref<Item> item = AutoActions::FindInBag(itemTemplateId);
    // Begin comes last because it starts the wait: a refusal by an earlier test must leave nothing
    // pending.
    if (!item || Player::Me()->IsExhausted() || !Begin(*item, false)) return false;
    SendUse(uses, Item::Bag, byKind, itemTemplateId);
    return true;
}

bool ItemCommands::EatBean(const Item &bean) {
    // Shared by all beans and separate from the item's own transaction, so another request about
    // that stack doesn't hold up eating. The request names the kind, so it doesn't matter if the
    // bean has changed its slot.
    static Transaction eaten;
    if (!eaten.BeginInSilence(Answers::Bag | Answers::ToPlayer)) return false;
    SendUse(uses, Item::Bag, byKind, bean.itemTemplate->id);
    return true;
}

void ItemCommands::Perform(Action action, const Ref<Item> &item) {
    constexpr int sells = 0;
    const Ref<Item> now = Now(*item);
    if (!now || !HasRoom(action, *now)) return;
    const std::optional<int> move = MoveFor(action, *now);
    // Exhaustion stops uses, drops and sales, but not moves.
    if (!move && Player::Me()->IsExhausted()) return;
    const bool usesLast = action == Action::Use && now->quantity <= 1;
    // From a disciple only moves are possible. Begin is again the last test. Wearing something or
    // using the last of a stack counts as going away; using one of several doesn't.
    if ((!move && now->place > Item::Chest) || !Begin(*now, move || usesLast)) return;
    if (now->place == Item::Bag) dropped.Remove(now->slotIndex);  // it was refused: the player is asked again
    // Past this point the action has no move number, and the thing is worn, in the bag or in the
    // chest.
    if (move) return RequestService::SendMoveItem(*move, now->slotIndex);
    if (action == Action::Use) Use(*now);
    if (action == Action::Drop) SendUse(drops, now->place, now->slotIndex, byIndex);
    if (action == Action::Sell) RequestService::SendItemAction7(sells, now->place, now->slotIndex);
}

Ref<Command> ItemCommands::Button(Action action, const Ref<Item> &item) {
    const auto *row = std::ranges::find(captions, action, [](const auto &row) { return row.action; });
    // The command holds on to the item as it was offered; Perform checks at the tap whether it is
    // still there.
    return Make<Command>(row->caption, [=] { Perform(action, item); });
}

// The order of adding is the order in the returned list. Worn things get neither the disciple's
// nor the partner's button, whatever the player has.
ObjectList<Ref<Command>> ItemCommands::Usual(const Ref<Item> &item, bool canDrop) {
    const ServerValues &player = *Player::Me()->server;
    const bool isWorn = item->place == Item::Worn;
    ObjectList<Ref<Command>> commands{Button(isWorn ? Action::TakeBack : Action::Use, item)};
    if (!isWorn && player.hasDisciple) commands.AddElement(Button(Action::GiveToDisciple, item));
    if (!isWorn && player.hasPartner) commands.AddElement(Button(Action::GiveToPartner, item));
    if (canDrop) commands.AddElement(Button(Action::Drop, item));
    if (const Ref<Command> automatic = AutoItemUse::ButtonFor(item)) commands.AddElement(automatic);
    for (const Ref<Command> &assign : EquipmentSetHotkeys::ButtonsFor(item)) commands.AddElement(assign);
    return commands;
}

Ref<Item> ItemCommands::InBag(const Item &item) {
    const Ref<Item> now = ThingAt(Item::Bag, item.slotIndex);
    // Only slot and template have to agree, where Now asks for likeness.
    return now && now->itemTemplate == item.itemTemplate ? now : nullptr;
}

// Any kind other than a use is taken as a drop. While a drop from this slot is pending and the
// thing still lies there, the question is swallowed, because Drop has already sent the answer
// along with the request.
void ItemCommands::AskToUse(const std::string &question, int kind, int place, int slot) {
    constexpr int usesAfterAll = 3;
    if (IsBeingDropped(place, slot)) return;  // that was answered before it was asked
    Ask(question, place, slot, [=] {
        if (kind != uses) return DropForGood(place, slot);
        SendUse(usesAfterAll, place, slot, byIndex);
    });
}

void ItemCommands::Drop(int slot) {
    // The request has to go out before its confirmation, which DropForGood sends.
    SendUse(drops, Item::Bag, slot, byIndex);
    DropForGood(Item::Bag, slot);  // without being asked
}

Ref<Item> ItemCommands::TakeDropped(int slot) {
    // A reference into the bag itself: setting it to null further down empties the slot.
    Ref<Item> &there = Player::Me()->bagItems[slot];
    const Dropped asked = dropped.Get(slot);
    dropped.Remove(slot);
    // While the wait runs, the remembered thing is the dropped one, whatever the slot shows by
    // now. Afterwards the slot's present content is taken, which may be null.
    const Ref<Item> item = asked.wait.IsOver() ? there : asked.item;
    // If the bag was told anew and slot 3 now holds something else, that stays and the remembered
    // thing is returned.
    if (there && item && there->IsLike(*item)) there = nullptr;
    return item;
}

void ItemCommands::AskToSell(const std::string &question, int place, int slot) {
    constexpr int sellsAfterAll = 1;
    // Sends 1 where Perform sends 0: the confirmed sale, not the first request.
    Ask(question, place, slot, [=] { RequestService::SendItemAction7(sellsAfterAll, place, slot); });
}
