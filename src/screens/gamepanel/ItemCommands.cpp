/*
 * Builds the buttons for a thing the player owns and carries out what they stand for. A page asks
 * for buttons by action; a press comes back to Perform with the action and the item, which is
 * looked up anew before a request is sent, because the server may have replaced the lists
 * meanwhile. When the server wants a use, drop or sale confirmed, the AskTo functions open a
 * yes/no dialog, and the Yes brings its numbers back through Perform.
 */
#include "screens/gamepanel/ItemCommands.h"

#include <algorithm>
#include <optional>

#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "app/CanvasAction.h"
#include "auto/AutoItemUse.h"
#include "core/GameTime.h"
#include "net/RequestService.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

// By the numbers that requests carry.
enum Place { Worn, Bag, Chest };

// An action whose `moves` is empty isn't a move: Perform sends it as a use, a drop or a sale.
// AgreeToUse and AgreeToSell have no row here, so Button must not be called with them.
constexpr struct {
    ItemCommands::Action action;
    const char *caption;
    std::optional<int> moves;  // the kind of the request to move it
} buttons[] = {
    {ItemCommands::TakeOut, "Lấy ra", 0},
    {ItemCommands::Store, "Cất vào\nrương", 1},
    {ItemCommands::StoreWorn, "Cất vào\nrương", 3},
    {ItemCommands::Wear, "Sử dụng", 4},
    {ItemCommands::TakeOff, "Lấy ra", 5},
    {ItemCommands::GiveToDisciple, "Sử dụng\ncho\nđệ tử", 6},
    {ItemCommands::GiveToCompanion, "Sử dụng\ncho\nNg.iuu", 8},
    {ItemCommands::Use, "Sử dụng", {}},
    {ItemCommands::Drop, "Bỏ ra", {}},
    {ItemCommands::Sell, "Bán", {}},
};

// Null for an action without a row, by which Perform knows that the action isn't its own.
const auto *FindButton(int action) {
    const auto *found = std::ranges::find(buttons, action, [](const auto &row) { return int{row.action}; });
    return found == std::end(buttons) ? nullptr : found;
}

struct Spot {
    Place place;
    int index;
};

// Where a thing is now. The server may have told of all things anew since the menu opened; one that can't be
// told from another one then is left alone.
std::optional<Spot> Find(const Ref<Item> &item) {
    const Ref<Character> player = Character::MyCharacter();
    // Indexed by Place, so the order must stay worn, bag, chest.
    const Array<Ref<Item>> *const places[] = {&player->bodyItems, &player->bagItems, &player->boxItems};
    Array<Spot> alike;
    for (const Place place : {Worn, Bag, Chest}) {
        const Array<Ref<Item>> &items = *places[place];
        for (int i = 0; i < items.Size(); ++i) {
            // The very same object settles it, even if lookalikes were met before.
            if (items[i] == item) return Spot{place, i};
            if (items[i] && items[i]->itemTemplate == item->itemTemplate &&
                items[i]->slotIndex == item->slotIndex)
                alike.push_back({place, i});
        }
    }
    // With two lookalikes there is no telling which one was meant, so the answer is none and
    // Perform sends nothing.
    return alike.Size() == 1 ? std::optional(alike[0]) : std::nullopt;
}

// Until the server has answered, a thing still shows where it was. A second request would move back what lies
// there by then. False: this one is on its way already.
bool StartMoving(const Ref<Item> &item) {
    constexpr int patience = 3000;  // milliseconds: the server may have refused
    static WeakRef<Item> moved;
    static std::int64_t until = 0;
    // Only the item moved last is held back: one moved at 10000 is refused until 13000, while
    // another may start at once.
    if (moved.Lock() == item && GameTime::now < until) return false;
    moved = item;
    until = GameTime::now + patience;
    return true;
}

// A first request carries 0 for use and 1 for drop. Using one of the two capsules also closes the
// panel or goes back; dropping one doesn't.
void UseOrDrop(const Item &item, const Spot &spot, bool drops) {
    constexpr int travelCapsules[] = {193, 194}, byIndex = -1;
    RequestService::SendUseItem(drops ? 1 : 0, spot.place, spot.index, byIndex);
    if (!drops && std::ranges::count(travelCapsules, item.itemTemplate->id))
        GamePanel::instance->CloseOrBack();
}

// What the player agrees to: the numbers go back to the server as they came.
struct Question : Object {
    Question(int kind, int place, int index) : kind(kind), place(place), index(index) {}
    int kind, place, index;
};

void Ask(const std::string &text, ItemCommands::Action action, const Ref<Question> &question) {
    Dialogs::ShowYesNo(text, GamePanel::instance->Button("Có", action, question),
                       Dialogs::Button("Không", CanvasAction::Dismiss));
}

}  // namespace

Ref<Command> ItemCommands::Button(GamePanel &panel, Action action, const Ref<Item> &item) {
    return panel.Button(FindButton(action)->caption, action, item);
}

Ref<Command> ItemCommands::UseButton(GamePanel &panel, const Ref<Item> &item) {
    // Wear is sent as a move of kind 4, Use as a use request.
    return Button(panel, item->IsWearable() ? Wear : Use, item);
}

ObjectList<Ref<Command>> ItemCommands::Usual(GamePanel &panel, const Ref<Item> &item, bool isWorn) {
    const ServerValues &player = *Character::MyCharacter()->server;
    ObjectList<Ref<Command>> commands{isWorn ? Button(panel, TakeOff, item) : UseButton(panel, item)};
    if (!isWorn && player.hasDisciple) commands.AddElement(Button(panel, GiveToDisciple, item));
    if (!isWorn && player.hasPartner) commands.AddElement(Button(panel, GiveToCompanion, item));
    if (panel.IsMain()) commands.AddElement(Button(panel, Drop, item));
    if (const Ref<Command> automatic = AutoItemUse::ButtonFor(item)) commands.AddElement(automatic);
    return commands;
}

void ItemCommands::AskToUse(const std::string &question, int kind, int place, int index) {
    Dialogs::End();
    Ask(question, AgreeToUse, Make<Question>(kind, place, index));
}

void ItemCommands::AskToSell(const std::string &question, int place, int index) {
    // The kind is a filler here: Perform reads it only for AgreeToUse.
    Ask(question, AgreeToSell, Make<Question>(0, place, index));
}

bool ItemCommands::Perform(int action, const Parameter &parameter) {
    // Handled ahead of the table, which doesn't know these two. The place and index aren't looked
    // up again.
    if (action == AgreeToUse || action == AgreeToSell) {
        constexpr int usesAfterAll = 3, dropsAfterAll = 2, sells = 1, byIndex = -1;
        const Ref<Question> question = parameter.As<Question>();
        Dialogs::End();
        if (action == AgreeToSell)
            RequestService::SendItemAction7(sells, question->place, question->index);
        else
            RequestService::SendUseItem(question->kind == 0 ? usesAfterAll : dropsAfterAll, question->place,
                                        question->index, byIndex);
        return true;
    }
    const auto *button = FindButton(action);
    if (!button) return false;
    const Ref<Item> item = parameter.As<Item>();
    const std::optional<Spot> spot = Find(item);
    if (!spot) return true;
    // Tests whether there is a kind, not its value: TakeOut has kind 0 and is a move all the same.
    if (button->moves) {
        if (StartMoving(item)) RequestService::SendMoveItem(*button->moves, spot->index);
    } else if (action == Sell) {
        RequestService::SendItemAction7(0, spot->place, spot->index);
    } else {
        UseOrDrop(*item, *spot, action == Drop);
    }
    // True means that the action was one of these, even if nothing was sent.
    return true;
}
