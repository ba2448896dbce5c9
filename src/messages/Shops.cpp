// Shops, and the market where all players sell.

#include <utility>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "actors/items/ItemTemplateTable.h"
#include "auto/Job.h"
#include "core/GameUtil.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "screens/gamepanel/MarketPage.h"
#include "screens/gamepanel/ShopPage.h"

namespace {

using Goods = Array<Ref<Item>>;

// The order of the reads is the format of a market offer. Prices are ints here, while a shop for
// money sends longs.
void ReadOffer(Item &item, MessageReader &reader) {
    item.listingId = reader.ReadShort();
    item.goldPrice = reader.ReadInt();
    item.gemPrice = reader.ReadInt();
    item.priceKind = reader.ReadByte();
    item.quantity = reader.ReadInt();
    item.isOwnListing = reader.ReadBoolean();
}

// The kind of shop decides which price fields are in the message. A wrong case would shift every
// later read, and a kind not listed here reads nothing.
void ReadPrice(Item &item, MessageReader &reader, int shop) {
    switch (shop) {
        case ShopPage::ForMoney:
            item.goldPrice = reader.ReadLong();
            item.gemPrice = reader.ReadLong();
            break;
        case ShopPage::ForPotential: item.kind1Price = reader.ReadLong(); break;
        case ShopPage::Market: ReadOffer(item, reader); break;
        case ShopPage::ForThings:
            item.pricedInItem = true;
            item.priceItemId = reader.ReadShort();
            item.priceItemAmount = reader.ReadLong();
            break;
        case ShopPage::Gifts: item.reason = reader.ReadUtf(); break;
        case ShopPage::ByRow:
            item.goldPrice = reader.ReadInt();
            item.gemPrice = reader.ReadInt();
            item.quantity = reader.ReadInt();
            break;
    }
}

void ReadLooks(Item &item, MessageReader &reader) {
    if (reader.ReadByte() != 1) return;
    // Only after a 1 do the four looks follow. Leg comes before body here, unlike in the preview
    // of a radar card.
    const int head = reader.ReadShort(), leg = reader.ReadShort(), body = reader.ReadShort();
    item.SetValues(head, leg, body, reader.ReadShort());
}

Goods ReadGoods(MessageReader &reader, int shop, int tab, bool tellsNews) {
    // A template id of -1 is an empty slot with no further data. An option count of 255 means that
    // there is no list at all, while 0 still goes through ReadOptions.
    constexpr int emptySlot = -1, noOptions = 255;
    Goods goods(reader.ReadUnsignedByte());
    for (Ref<Item> &slot : goods) {
        const int templateId = reader.ReadShort();
        // The slot stays null but keeps its place, so the goods after it don't move up.
        if (templateId == emptySlot) continue;
        const auto item = Make<Item>();
        item->itemTemplate = ItemTemplateTable::GetById(templateId);
        ReadPrice(*item, reader, shop);
        if (tab == MarketPage::ownTab) item->isOwnListing = false;  // they all are
        if (const int count = reader.ReadUnsignedByte(); count != noOptions)
            item->options = Item::ReadOptions(reader, count);
        // OpenShop's goods carry this flag, those of TurnMarketPage don't. Reading it there would
        // take a byte of the looks.
        if (tellsNews) item->isNew = reader.ReadBoolean();
        ReadLooks(*item, reader);
        slot = item;
    }
    return goods;
}

PanelPage::TabTitle ReadTitle(MessageReader &reader) {
    const auto lines = GameUtil::Split(reader.ReadUtf(), "\n");
    // "Armour\nLight" gives both lines; "Armour" alone gives an empty second one.
    return {lines.Has(0) ? lines[0] : "", lines.Has(1) ? lines[1] : ""};
}

void OpenShop(Message &message) {
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    Array<Goods> pages(reader.ReadUnsignedByte());
    Array<PanelPage::TabTitle> titles;
    Array<MarketPage::ServerPages> serverPages;
    for (int tab = 0; tab < pages.Size(); ++tab) {
        titles.push_back(ReadTitle(reader));
        // A market tab has its number of pages between title and goods. For other shops the list
        // stays empty.
        if (kind == ShopPage::Market) serverPages.push_back({.count = reader.ReadUnsignedByte()});
        pages[tab] = ReadGoods(reader, kind, tab, true);
    }
    // Asked after everything has been read. A job that waits for the gifts keeps the page closed,
    // and the goods already stored aren't replaced.
    if (kind == ShopPage::Gifts && Jobs::IsExpected(Jobs::Goods)) return;
    Player::Me()->server->itemPages = std::move(pages);
    // Set before the page opens. A shop that isn't the market empties this list, by which
    // TurnMarketPage knows a late answer.
    MarketPage::serverPages = std::move(serverPages);
    ShopPage::Open(kind, titles);
}

// Also of what has been sold, wherever its seller is.
void TurnMarketPage(Message &message) {
    MessageReader &reader = message.Reader();
    const int tab = reader.ReadByte(), count = reader.ReadUnsignedByte(), current = reader.ReadUnsignedByte();
    if (!MarketPage::serverPages.Has(tab)) return;  // another shop is open by now, or none was
    Goods goods = ReadGoods(reader, ShopPage::Market, tab, false);
    // The exchange stores the new state and gives back the old one. Going from page 2 to 3 counts
    // as turned; page 3 sent again is only a refresh.
    const bool isTurned = std::exchange(MarketPage::serverPages[tab], {count, current}).current != current;
    // The tab was tested on serverPages, which for a market has one entry for each of these pages.
    Player::Me()->server->itemPages[tab] = std::move(goods);
    MarketPage::ShowNewGoods(tab, isTurned);
}

}  // namespace

void CommandFamilies::AddShops(CommandTable &table) {
    table.Add(CommandTable::Stage::Early, {{-100, TurnMarketPage, Answers::Market}});
    table.Add(CommandTable::Stage::Main, {{-44, OpenShop, Answers::ToPlayer | Answers::Shop}});
}
