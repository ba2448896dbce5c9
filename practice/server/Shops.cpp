// Buying and selling.

#include <algorithm>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Sells goods from shops and shelves and buys things back from the player. Opening a shop or a
// shelf sets player.shelf, and Buy depends on it: with a shelf open the number in the request is a
// row, otherwise it is the id of an item kind. Shelves are lists kept per player, from which
// things disappear when taken, while a shop's goods don't run out. Changes to the bag or purse are
// followed by messages that bring the client up to date.
constexpr std::int64_t goldPerGem = 1'000;

// Returns 0 for things that have no gem price, which are those up to 20,000 gold. A price of
// 25,500 gives 25 gems, rounded down.
std::int64_t GemPriceOf(const ItemKind &kind) {
    return kind.price > 20 * goldPerGem ? kind.price / goldPerGem : 0;
}

// A quarter of the price, rounded down for one piece before it is multiplied: at a price of 10,
// three pieces bring 2 * 3 = 6.
std::int64_t ValueOf(const Item &item) {
    return FindItemKind(item.kind)->price / 4 * item.quantity;
}

// ---- Shelves: their things go by the row, and what somebody takes is gone.

std::vector<Item> &ThingsOnShelf(Player &player) {
    using enum Player::Shelf;
    // No open shelf also ends up at the pedlar's goods, so a caller must rule that out first, as
    // Buy does.
    return player.shelf == Mailbox      ? player.mail
           : player.shelf == WheelChest ? player.wheelChest
                                        : player.pedlarsGoods;
}

bool AreGifts(const Player &player) {
    return player.shelf != Player::Shelf::Pedlars;
}

void ShowShelf(Player &player) {
    constexpr int shop = -44, gifts = 4, byRow = 8, oneTab = 1, noGems = 0;
    constexpr bool isNew = false;
    const bool areGifts = AreGifts(player);
    Payload payload;
    payload.Byte(areGifts ? gifts : byRow).Byte(oneTab).Text(areGifts ? "Hộp\nquà" : "Hàng\nrong");
    // Rows go out in the order of the list, and the client names a row by that position, so the
    // shelf is shown again after each change.
    payload.Byte(static_cast<int>(ThingsOnShelf(player).size()));
    for (const Item &item : ThingsOnShelf(player)) {
        const ItemKind &kind = *FindItemKind(item.kind);
        payload.Short(item.kind);
        // Gifts carry a line about where they come from in place of the price and quantity that
        // the pedlar's goods have.
        if (areGifts) payload.Text(item.wasKept ? "Đồ của bạn" : "Quà của làng Nevro");
        if (!areGifts) payload.Int(static_cast<int>(kind.price)).Int(noGems).Int(item.quantity);
        payload.Byte(static_cast<int>(item.options.size()));
        for (const auto &[option, value] : item.options) payload.Short(option).Short(value);
        payload.Flag(isNew);
        WriteLooks(payload, kind, player);
    }
    player.Tell(shop, payload);
}

bool TakeFromShelf(Player &player, std::vector<Item> &shelf, int row) {
    const std::int64_t price = AreGifts(player) ? 0 : FindItemKind(shelf[row].kind)->price;
    // The checks run in this order because Take already puts the thing into the bag: it is tried
    // only when the gold suffices. Gold and shelf change only after both have passed.
    const char *problem = price > player.gold           ? "Bạn không đủ vàng"
                          : !player.Take(shelf.at(row)) ? "Hành trang đã đầy"
                                                        : nullptr;
    if (problem) player.Refuse(problem);
    if (problem) return false;
    player.gold -= price;
    shelf.erase(shelf.begin() + row);
    return true;
}

// Removing a thing or taking everything works for gifts only. Taking everything still needs a
// valid row in the request, but it starts at row 0, since each success moves the next thing there,
// and it stops at the first refusal. Shelf, bag and money are sent again even when nothing could
// be taken.
void ChooseOnShelf(Player &player, int way, int row) {
    enum { takes, removes, takesAll };
    std::vector<Item> &shelf = ThingsOnShelf(player);
    if (row < 0 || row >= static_cast<int>(shelf.size())) return;
    if (way != takes && !AreGifts(player)) return;
    if (way == takes) TakeFromShelf(player, shelf, row);
    if (way == removes) shelf.erase(shelf.begin() + row);
    while (way == takesAll && !shelf.empty() && TakeFromShelf(player, shelf, 0)) continue;
    player.TellBag();
    player.TellMoney();
    ShowShelf(player);
}

}  // namespace

void OfferGifts(World &, Player &player) {
    player.shelf = Player::Shelf::Mailbox;
    ShowShelf(player);
}

void OpenWheelChest(Player &player) {
    player.shelf = Player::Shelf::WheelChest;
    ShowShelf(player);
}

void MeetPedlar(World &, Player &player) {
    player.shelf = Player::Shelf::Pedlars;
    ShowShelf(player);
}

void WriteLooks(Payload &payload, const ItemKind &kind, const Player &player) {
    constexpr int asBefore = -1;
    const auto shown = [&](ItemKind::Type type) { return kind.type == type ? kind.part : asBefore; };
    // A part that the kind doesn't change stays at -1. A shirt with part 57 sends -1 for head,
    // legs and back, and 57 for the body.
    const int legs = shown(ItemKind::Trousers), body = shown(ItemKind::Shirt), back = shown(ItemKind::Back);
    const int head = kind.type == ItemKind::Costume ? player.HeadIn(kind.part) : asBefore;
    const bool isSeen = legs != asBefore || body != asBefore || back != asBefore || head != asBefore;
    // Things that don't show when worn send just this flag as false, without the four parts.
    payload.Flag(isSeen);
    if (isSeen) payload.Short(head).Short(legs).Short(body).Short(back);
}

void OpenShop(Player &player, int id) {
    enum Type { forMoney, forPotential };
    constexpr int shop = -44;
    constexpr bool isNew = false;
    const Shop &goods = Shops()[id];
    // Closes a shelf that was open before; otherwise Buy would take the ids of this shop's goods
    // for rows.
    player.shelf = Player::Shelf::None;
    const bool sellsSecrets = goods.type == Shop::ForPotential;
    Payload payload;
    payload.Byte(sellsSecrets ? forPotential : forMoney).Byte(static_cast<int>(goods.tabs.size()));
    for (const Shop::Tab &tab : goods.tabs) {
        payload.Text(tab.title).Byte(static_cast<int>(tab.items.size()));
        for (int item : tab.items) {
            const ItemKind &kind = *FindItemKind(item);
            payload.Short(item).Long(kind.price);
            // The gem price is left out where potential pays, so the entry's layout depends on the
            // type sent at the start.
            if (!sellsSecrets) payload.Long(GemPriceOf(kind));
            payload.Byte(static_cast<int>(kind.options.size()));
            for (const auto &[option, value] : kind.options) payload.Short(option).Short(value);
            payload.Flag(isNew);
            WriteLooks(payload, kind, player);
        }
    }
    player.Tell(shop, payload);
}

void OpenChest(Player &player) {
    constexpr int chest = -35, open = 1, all = 0;
    player.Tell(chest, Payload().Byte(open).Byte(all));
}

void Buy(World &, Player &player, MessageReader &reader) {
    enum Way { forGold, forGems, atItsPrice = 3, forPotential };
    int way = reader.ReadByte();
    const int what = reader.ReadShort();
    // On a shelf the second number is a row, and no amount follows.
    if (player.shelf != Player::Shelf::None) return ChooseOnShelf(player, way, what);
    const ItemKind *kind = FindItemKind(what);
    // The amount is optional, and one that is missing, zero or negative counts as 1.
    const int amount = std::max(reader.Available() > 0 ? reader.ReadShort() : 1, 1);
    const auto sells = [&](const Shop &shop) {
        return std::ranges::any_of(shop.tabs,
                                   [&](auto &tab) { return std::ranges::count(tab.items, kind->id); });
    };
    // The search is skipped for an unknown id because sells reads kind->id. The first shop that
    // has the thing decides the type used below.
    const auto shop = kind ? std::ranges::find_if(Shops(), sells) : Shops().end();
    if (shop == Shops().end()) return player.Notice("Cửa hàng không bán món này");

    // Settles which purse a request at the item's own price uses. A shop for potential takes
    // potential; elsewhere 30,000 gold becomes 30 gems, while a thing for 5,000 has no gem price
    // and is paid in gold.
    if (way == atItsPrice && shop->type == Shop::ForPotential) way = forPotential;
    if (way == atItsPrice) way = GemPriceOf(*kind) > 0 ? forGems : forGold;
    const std::int64_t price = (way == forGems ? GemPriceOf(*kind) : kind->price) * amount;
    const std::int64_t purse = way == forGold ? player.gold : way == forGems ? player.gems : player.potential;
    if (price > purse) {
        return player.Refuse(way == forGold   ? "Bạn không đủ vàng"
                             : way == forGems ? "Bạn không đủ ngọc"
                                              : "Bạn không đủ tiềm năng");
    }
    // The goods go into the bag before anything is paid, so a full bag costs the player nothing.
    if (!player.Take(NewItem(kind->id, amount))) return player.Notice("Hành trang đã đầy");
    if (way == forGold) player.gold -= price;
    if (way == forGems) player.gems -= static_cast<int>(price);
    if (way == forPotential) player.potential -= price;
    player.TellBag();
    player.TellMoney();
    if (way == forPotential) player.TellStats();
    player.Notice(fmt::format("Bạn vừa mua {}", kind->name));
}

void Sell(World &, Player &player, MessageReader &reader) {
    enum Step { asks, agrees };
    enum Place { body, bag };
    const int step = reader.ReadByte(), place = reader.ReadByte(), index = reader.ReadShort();
    Bag &from = place == body ? player.worn : player.bag;
    // An empty slot or an index outside the list gets no answer.
    if (index < 0 || index >= static_cast<int>(from.size()) || !from[index].IsThere()) return;

    constexpr int question = 7;
    Item &item = from[index];
    // Worked out before the slot is emptied, and again when the player agrees, so the payment
    // follows what is in the slot at that moment.
    const std::int64_t value = ValueOf(item);
    if (step == asks) {
        const std::string count =
            item.quantity > 1 ? TextFormat::FormatThousandsLong(item.quantity) + ' ' : "";
        const std::string words =
            fmt::format("Bạn có muốn bán {}{} với giá {} vàng không?", count, FindItemKind(item.kind)->name,
                        TextFormat::FormatThousandsLong(value));
        // Place and index go along with the question, so that the client can name the same slot
        // when it agrees.
        return player.Tell(question, Payload().Byte(place).Short(index).Text(words));
    }
    player.gold += value;
    // Empties the slot without removing it, so the other things keep their indexes.
    item = {};
    player.TellMoney();
    player.TellBag();
    if (place == body) player.TellWorn();
}

}  // namespace practice
