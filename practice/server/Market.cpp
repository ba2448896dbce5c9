// Where players sell to each other. What was sold waits there for its money.

#include <algorithm>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// The tab of the player's own things is the last of the titles. TabOf returns 0 to 3 for the ones
// before it, so titles, own and TabOf have to change together.
constexpr int own = 4, pageSize = 20;
constexpr const char *tooLate = "Món này không còn bán nữa";
constexpr const char *sold = "Đã bán {}, tiền chờ bạn ở chợ kí gửi";
constexpr const char *titles[] = {"Quần\náo", "Phụ\nkiện", "Đồ\năn", "Thứ\nkhác", "Của\nbạn"};

// Relies on the order of ItemKind::Type: everything up to Trousers is clothing, and everything
// after that up to Costume is an accessory. Back is named separately because its place in the
// order doesn't decide it.
int TabOf(const ItemKind &kind) {
    if (kind.type <= ItemKind::Trousers) return 0;
    if (kind.type <= ItemKind::Costume || kind.type == ItemKind::Back) return 1;
    return kind.IsFood() || kind.type == ItemKind::Charm ? 2 : 3;
}

// The player's own things, too, which could be offered.
std::vector<Listing> ListingsIn(const World &world, const Player &player, int tab) {
    std::vector<Listing> listings;
    // For the own tab, filled slots of the bag come first, as offers that aren't in world.market.
    // Their ids carry the slot: slot 3 becomes 20,003, which PutUp turns back into 3.
    if (tab == own)
        for (int slot = 0; slot < static_cast<int>(player.bag.size()); ++slot)
            if (player.bag[slot].IsThere())
                listings.push_back({Listing::inBag + slot, player.id, player.bag[slot], Listing::InBag});
    // The own tab also shows what is sold, so that its money can be fetched; the others show only
    // what is for sale. These are copies, so the market may change afterwards.
    for (const Listing &listing : world.market)
        if (tab == own ? listing.seller == player.id
                       : listing.state == Listing::ForSale && TabOf(*FindItemKind(listing.item.kind)) == tab)
            listings.push_back(listing);
    return listings;
}

void WriteListing(Payload &payload, const Listing &listing, bool isMine) {
    payload.Short(listing.item.kind)
        .Short(listing.id)
        .Int(listing.gold)
        .Int(listing.gems)
        .Byte(listing.state);
    payload.Int(listing.item.quantity).Flag(isMine).Byte(static_cast<int>(listing.item.options.size()));
    for (const auto &[option, value] : listing.item.options) payload.Short(option).Short(value);
}

// The client shows a tab page by page; its own things all at once.
int PagesOf(const std::vector<Listing> &listings, int tab) {
    // Rounds up, and an empty tab still has one page: 41 listings make (41 + 19) / 20 = 3 pages,
    // and none make 1.
    return tab == own ? 1 : std::max<int>((listings.size() + pageSize - 1) / pageSize, 1);
}

std::vector<Listing> PageOf(const std::vector<Listing> &listings, int tab, int page) {
    if (tab == own) return listings;
    // Both ends are held within the list, so the last page may be short: with 41 listings, page 2
    // goes from 40 to 41. A page beyond the end is empty.
    const auto from = std::min<std::size_t>(page * pageSize, listings.size());
    const auto to = std::min<std::size_t>(from + pageSize, listings.size());
    return {listings.begin() + from, listings.begin() + to};
}

void TellTab(World &world, Player &player, int tab, int page) {
    constexpr int goods = -100;
    const auto all = ListingsIn(world, player, tab);
    // The tab may have shrunk since the reader chose the page. On page 2 with only 40 listings
    // left, they are moved to page 1.
    page = std::min(page, PagesOf(all, tab) - 1);
    const auto listings = PageOf(all, tab, page);
    // OpenMarket gives marketPages its size. Before that there is no entry to remember the page
    // in.
    if (tab < static_cast<int>(player.marketPages.size())) player.marketPages[tab] = page;
    Payload payload;
    payload.Byte(tab).Byte(PagesOf(all, tab)).Byte(page).Byte(static_cast<int>(listings.size()));
    for (const Listing &listing : listings) {
        WriteListing(payload, listing, listing.seller == player.id);
        WriteLooks(payload, *FindItemKind(listing.item.kind), player);
    }
    player.Tell(goods, payload);
}

// Whoever looks at it sees what was put up and bought, and stays on the page that they read.
void TellEverybody(World &world) {
    for (auto &[name, account] : world.accounts)
        for (auto &player : account.characters)
            for (int tab = 0; tab < std::ssize(player->marketPages); ++tab)
                TellTab(world, *player, tab, player->marketPages[tab]);
}

void PutUp(World &world, Player &player, int id, bool forGems, int price, int quantity) {
    // The reverse of ListingsIn: 20,003 is slot 3. The id of a real listing below 20,000 becomes
    // negative and is turned away on the next line.
    const int slot = id - Listing::inBag;
    if (slot < 0 || slot >= static_cast<int>(player.bag.size()) || !player.bag[slot].IsThere()) return;
    Item &item = player.bag[slot];
    Listing listing{world.NewId(), player.id, item, Listing::ForSale};
    // Asking for 10 of 7 offers 7. The lower bound of 1 needs a stack of at least 1, which holds
    // because a slot that reaches zero is reset.
    listing.item.quantity = std::clamp(quantity, 1, item.quantity);
    (forGems ? listing.gems : listing.gold) = std::max(price, 1);
    // The listing has its own copy of the item, so what it offers must leave the bag here. Only an
    // empty stack frees its slot.
    item.quantity -= listing.item.quantity;
    if (item.quantity == 0) item = {};
    world.market.push_back(listing);
    player.TellBag();
}

void Acquire(World &world, Player &player, Listing &listing, bool forGems, int expected) {
    const int price = forGems ? listing.gems : listing.gold;
    // A listing has a price in one currency and none, which is -1, in the other. Trying to pay
    // with the wrong one therefore ends here, as does coming too late.
    if (listing.state != Listing::ForSale || price <= 0) return player.Notice(tooLate);
    if (listing.seller == player.id) return player.Notice("Đây là món bạn đang bán");
    // The buyer sends the price that they saw, so they don't pay another one.
    if (price != expected) return player.Notice("Giá đã thay đổi");
    if (price > (forGems ? player.rubies : player.gold))
        return player.Notice(forGems ? "Bạn không đủ hồng ngọc" : "Bạn không đủ vàng");
    // The last step that can fail comes before any payment, so a full bag costs the buyer nothing.
    if (!player.Take(listing.item)) return player.Notice("Hành trang đã đầy");
    if (forGems) player.rubies -= price;
    if (!forGems) player.gold -= price;
    // The listing stays in the market as Sold and stands for the money until the seller fetches it
    // with TakeBack.
    listing.state = Listing::Sold;
    player.TellBag();
    player.TellMoney();
    // The result is null if the seller isn't found or isn't a Player, as the cast also takes a
    // null pointer. Such a seller gets no notice here.
    auto *seller = dynamic_cast<Player *>(world.FindPerson(listing.seller));
    if (seller) seller->Notice(fmt::format(sold, FindItemKind(listing.item.kind)->name));
}

// Back into the bag, or its money into the purse.
void TakeBack(World &world, Player &player, int id, Listing::State state) {
    const auto listing = std::ranges::find(world.market, id, &Listing::id);
    // The state has to match the request, so a sold thing can't be taken back and money can't be
    // fetched for one that is still for sale.
    if (listing == world.market.end() || listing->seller != player.id || listing->state != state) return;
    if (state == Listing::ForSale && !player.Take(listing->item)) return player.Notice("Hành trang đã đầy");
    if (state == Listing::Sold) {
        // The currency that wasn't asked for holds -1, which would otherwise be taken from the
        // purse.
        player.gold += std::max(listing->gold, 0);
        player.rubies += std::max(listing->gems, 0);
    }
    // Erased only after the item or the money has arrived; with a full bag the listing stays for
    // sale.
    world.market.erase(listing);
    player.TellBag();
    player.TellMoney();
}

}  // namespace

void StockMarket(World &world) {
    static constexpr struct {
        int kind, quantity, gold, gems;
    } goods[] = {
        {8, 1, 1'500, Listing::none},   {12, 1, 24'000, Listing::none}, {15, 1, Listing::none, 40},
        {16, 1, 70'000, Listing::none}, {20, 1, 1'200, Listing::none},  {34, 1, Listing::none, 3},
        {22, 10, 400, Listing::none},   {24, 5, 250, Listing::none},    {29, 3, 2'500, Listing::none},
    };
    // Needs a first clan with at least one member: front() has no meaning without a clan, and the
    // remainder below would divide by zero.
    const auto &sellers = world.clans.front().members;
    std::size_t next = 0;
    for (const auto &[kind, quantity, gold, gems] : goods) {
        // Deals the goods out in turn: with three members, the first gets goods 0, 3 and 6.
        const int seller = sellers[next++ % sellers.size()].person;
        world.market.push_back(
            {world.NewId(), seller, NewItem(kind, quantity), Listing::ForSale, gold, gems});
    }
}

void TellOfSales(const World &world, Player &player) {
    const auto isSold = [&](const Listing &listing) {
        return listing.seller == player.id && listing.state == Listing::Sold;
    };
    // One notice is enough, however many things were sold.
    if (std::ranges::any_of(world.market, isSold)) player.Notice(fmt::format(sold, "đồ của bạn"));
}

void OpenMarket(World &world, Player &player) {
    constexpr int shop = -44, market = 2;
    constexpr bool isNew = false;
    // Puts every tab on its first page. From now on TellEverybody also sends updates to this
    // player.
    player.marketPages.assign(std::size(titles), 0);
    Payload payload;
    payload.Byte(market).Byte(static_cast<int>(std::size(titles)));
    for (int tab = 0; tab < static_cast<int>(std::size(titles)); ++tab) {
        // The page count is taken from the whole tab, while only its first page is written; the
        // others follow through TellTab when the client turns pages.
        const auto all = ListingsIn(world, player, tab), listings = PageOf(all, tab, 0);
        payload.Text(titles[tab]).Byte(PagesOf(all, tab)).Byte(static_cast<int>(listings.size()));
        for (const Listing &listing : listings) {
            WriteListing(payload, listing, listing.seller == player.id);
            payload.Flag(isNew);
            WriteLooks(payload, *FindItemKind(listing.item.kind), player);
        }
    }
    player.Tell(shop, payload);
}

void TradeOnMarket(World &world, Player &player, MessageReader &reader) {
    enum Step { putsUp, takesBack, takesMoney, buys, turnsPage, bringsToTop };
    const int step = reader.ReadByte();
    if (step == turnsPage) {
        // Clients choose the tab, so it is held between 0 and own. Turning a page changes nothing
        // for others, so it returns before TellEverybody.
        const int tab = std::clamp<int>(reader.ReadByte(), 0, own);
        return TellTab(world, player, tab, reader.ReadUnsignedByte());
    }
    const int id = reader.ReadShort();
    const auto listing = std::ranges::find(world.market, id, &Listing::id);
    if (step == putsUp) {
        const bool forGems = reader.ReadByte() != 0;
        // Read in a statement of its own: C++ doesn't fix the order in which arguments are
        // evaluated, so two reads within the call could swap price and quantity.
        const int price = reader.ReadInt();
        PutUp(world, player, id, forGems, price, reader.ReadInt());
    } else if (step == takesBack || step == takesMoney) {
        TakeBack(world, player, id, step == takesBack ? Listing::ForSale : Listing::Sold);
    } else if (step == buys && listing == world.market.end()) {
        player.Notice(tooLate);
    } else if (step == buys) {
        const bool forGems = reader.ReadByte() != 0;
        Acquire(world, player, *listing, forGems, reader.ReadInt());
    } else if (step == bringsToTop && listing != world.market.end()) {
        // Moves the listing to the front and the ones before it back by one: a, b, c with c chosen
        // becomes c, a, b. The order of the others stays.
        std::rotate(world.market.begin(), listing, listing + 1);
    }
    TellEverybody(world);
    player.TellBag();  // also after a refusal: that ends the wait
}

}  // namespace practice
