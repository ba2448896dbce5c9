/*
 * Turns a choice about an item into a server request, and builds the buttons that offer the
 * choices. Perform first finds where the item is now, then sends a move if the table has one for
 * that action and place, or else a use, drop or sale. AskToUse and AskToSell put a question to the
 * player and send the confirming request once he agrees. Nothing here shifts an item from one list
 * to another; the lists are only read.
 */
#include "actors/items/ItemCommands.h"

#include <algorithm>
#include <functional>
#include <optional>

#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "auto/AutoItemUse.h"
#include "auto/EquipmentSetHotkeys.h"
#include "core/GameTime.h"
#include "net/RequestService.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

using Action = ItemCommands::Action;

// Requests carry the first three by their numbers.
enum Place { Worn, Bag, Chest, OnDisciple, OnSecondDisciple };

// Button looks an action up here without checking for a miss, so each action it is given needs a
// row.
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
    Place from;
} moves[] = {
    {0, Action::TakeBack, Chest},
    {1, Action::Store, Bag},
    {3, Action::Store, Worn},
    {4, Action::Use, Bag},
    {5, Action::TakeBack, Worn},
    {6, Action::GiveToDisciple, Bag},
    {7, Action::TakeBack, OnDisciple},
    {8, Action::GiveToPartner, Bag},
    {9, Action::TakeBack, OnSecondDisciple},
};

std::optional<int> MoveFor(Action action, const Item &item, Place from) {
    // Only wearable things are put on by a move. Others must get no number here, so that Perform
    // goes on and sends them as a use.
    if (action == Action::Use && !item.IsWearable()) return {};
    // A pair without a row gives none: TakeBack is 0 from the chest and 5 from the body, but has
    // no number from the bag.
    for (const auto &move : moves)
        if (move.action == action && move.from == from) return move.number;
    return {};
}

struct Spot {
    Place place;
    int index;
};

const Array<Ref<Item>> &ThingsIn(Place place) {
    switch (place) {
        case Worn: return Character::MyCharacter()->bodyItems;
        case Bag: return Character::MyCharacter()->bagItems;
        case Chest: return Character::MyCharacter()->boxItems;
        case OnDisciple: return Character::MyDisciple()->bodyItems;
        case OnSecondDisciple: return Character::SecondDisciple()->bodyItems;
    }
    // A number cast to Place may match no case. The array is static because a reference to it is
    // returned.
    static const Array<Ref<Item>> none;
    return none;
}

// Where a thing is now. When the server has told of all things anew it is the one that looks the same in the
// same slot; when there are two of them, in the bag and in the chest, neither.
std::optional<Spot> Find(const Ref<Item> &item) {
    Array<Spot> alike;
    for (const Place place : {Worn, Bag, Chest, OnDisciple, OnSecondDisciple}) {
        const Array<Ref<Item>> &things = ThingsIn(place);
        for (int i = 0; i < things.Size(); ++i) {
            // The very same object wins at once, whatever look-alikes were gathered before it.
            if (things[i] == item) return Spot{place, i};
            // An item that was read from slot 3 is compared with slot 3 of each place only, so an
            // equal one in slot 5 doesn't count.
            if (things[i] && i == item->slotIndex && things[i]->IsLike(*item)) alike.push_back({place, i});
        }
    }
    return alike.Size() == 1 ? std::optional(alike[0]) : std::nullopt;
}

constexpr int byIndex = -1;  // rather than by its kind

void Use(const Item &item, const Spot &spot) {
    constexpr int uses = 0, travelCapsules[] = {193, 194};
    RequestService::SendUseItem(uses, spot.place, spot.index, byIndex);
    if (std::ranges::count(travelCapsules, item.itemTemplate->id)) GamePanel::instance->CloseOrBack();
}

// The server asks about a place, where something else may lie when the player answers.
void Ask(const std::string &question, const Spot &asked, std::function<void(const Spot &spot)> agree) {
    // The range and the index are checked before the slot is read, as both may come from plain
    // numbers given to AskToUse or AskToSell.
    const bool isKnown =
        asked.place >= Worn && asked.place <= Chest && ThingsIn(asked.place).Has(asked.index);
    const Ref<Item> item = isKnown ? ThingsIn(asked.place)[asked.index] : nullptr;
    Dialogs::Ask(question, [=] {
        // The search is made when the player agrees: an item that went from bag slot 4 to 7 is
        // handled at 7, and for one that is gone no request is sent. If no item was known at the
        // start, the spot asked about is used as it stands.
        if (const auto spot = item ? Find(item) : std::optional(asked)) agree(*spot);
    });
}

}  // namespace

void ItemCommands::UseOneOf(int itemTemplateId) {
    // 255 takes the place of the index and the template id follows. Requests about one slot give
    // its index and -1 for the kind.
    constexpr int uses = 0, bag = 1, byKind = 255;
    RequestService::SendUseItem(uses, bag, byKind, itemTemplateId);
}

void ItemCommands::Perform(Action action, const Ref<Item> &item) {
    // This is also empty when two look-alikes compete, and then no request goes out.
    const std::optional<Spot> spot = Find(item);
    // Until the server has answered, a thing still shows where it was. A second request would be about what
    // lies there by then.
    if (!spot || GameTime::now < item->movesUntil) return;
    // Use on a wearable thing in the bag becomes move 4. From the chest it has no move, and goes
    // on to the use request below.
    if (const auto move = MoveFor(action, *item, spot->place)) {
        constexpr int patience = 3000;  // milliseconds: the server may have refused
        item->movesUntil = GameTime::now + patience;
        return RequestService::SendMoveItem(*move, spot->index);
    }
    constexpr int drops = 1, sells = 0;
    // Things on either disciple can only be moved, as the requests below are limited to places 0
    // to 2.
    if (spot->place > Chest) return;
    if (action == Action::Use) Use(*item, *spot);
    if (action == Action::Drop) RequestService::SendUseItem(drops, spot->place, spot->index, byIndex);
    if (action == Action::Sell) RequestService::SendItemAction7(sells, spot->place, spot->index);
}

bool ItemCommands::IsThere(const Ref<Item> &item) {
    return Find(item).has_value();
}

Ref<Command> ItemCommands::Button(Action action, const Ref<Item> &item) {
    const auto *row = std::ranges::find(captions, action, [](const auto &row) { return row.action; });
    // The command holds the item and not its place, so Perform looks for it at the moment of the
    // press.
    return Make<Command>(row->caption, [=] { Perform(action, item); });
}

ObjectList<Ref<Command>> ItemCommands::Usual(const Ref<Item> &item, bool canDrop) {
    const ServerValues &player = *Character::MyCharacter()->server;
    const auto spot = Find(item);
    // An item that isn't found counts as not worn, so its first button is Use.
    const bool isWorn = spot && spot->place == Worn;
    ObjectList<Ref<Command>> commands{Button(isWorn ? Action::TakeBack : Action::Use, item)};
    if (!isWorn && player.hasDisciple) commands.AddElement(Button(Action::GiveToDisciple, item));
    if (!isWorn && player.hasPartner) commands.AddElement(Button(Action::GiveToPartner, item));
    if (canDrop) commands.AddElement(Button(Action::Drop, item));
    if (const Ref<Command> automatic = AutoItemUse::ButtonFor(item)) commands.AddElement(automatic);
    for (const Ref<Command> &assign : EquipmentSetHotkeys::ButtonsFor(item)) commands.AddElement(assign);
    return commands;
}

Ref<Item> ItemCommands::InBag(const Item &item) {
    const Array<Ref<Item>> &bag = ThingsIn(Bag);
    const Ref<Item> now = bag.Has(item.slotIndex) ? bag[item.slotIndex] : nullptr;
    // Returns what lies in that slot now, which may be another object of the same template with
    // other options or another quantity.
    return now && now->itemTemplate == item.itemTemplate ? now : nullptr;
}

void ItemCommands::AskToUse(const std::string &question, int kind, int place, int index) {
    constexpr int uses = 0, usesAfterAll = 3, dropsAfterAll = 2;
    Ask(question, {static_cast<Place>(place), index}, [=](const Spot &spot) {
        // Kind 0 is confirmed with 3, any other with 2. For kind 0 and an item still in bag slot
        // 7, the request carries 3, 1, 7 and -1.
        RequestService::SendUseItem(kind == uses ? usesAfterAll : dropsAfterAll, spot.place, spot.index,
                                    byIndex);
    });
}

void ItemCommands::AskToSell(const std::string &question, int place, int index) {
    // Perform starts a sale with 0; this 1 is sent only after the player has agreed.
    constexpr int sellsAfterAll = 1;
    Ask(question, {static_cast<Place>(place), index},
        [](const Spot &spot) { RequestService::SendItemAction7(sellsAfterAll, spot.place, spot.index); });
}
