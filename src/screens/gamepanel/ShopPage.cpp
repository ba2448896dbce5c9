/*
 * Sells the goods that the server put into the player's item pages, one page for each of the
 * shop's own tabs. Open stores the kind and the titles in static members, and the kind then
 * decides which tabs exist, which buttons are offered and how a purchase is sent. Choose leads
 * through WaysToBuy to Buy, to a question about the quantity or to BulkPurchase. Buttons and
 * dialogs hold on to the item rather than its row, and Buy looks the row up again, since the pages
 * may change in between.
 */
#include "screens/gamepanel/ShopPage.h"

#include <algorithm>
#include <fmt/format.h>
#include <optional>

#include "actors/AuraCharacter.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "actors/items/ItemPainter.h"
#include "auto/BulkPurchase.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/BagPages.h"
#include "screens/gamepanel/MarketPage.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PriceColumn.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

std::string PriceCaption(std::int64_t amount, const char *currency) {
    return fmt::format("Mua bằng\n{}\n{}", TextFormat::FormatAmountPrecise(amount), currency);
}

// Gives null for a tab or row that the pages lack and for an item without a template, so callers
// that check the result can read itemTemplate directly.
Ref<Item> ItemAt(const GamePanel &panel, int row) {
    const auto &pages = Player::Me()->server->itemPages;
    const bool isThere = pages.Has(panel.currentTab) && pages[panel.currentTab].Has(row);
    const Ref<Item> item = isThere ? pages[panel.currentTab][row] : nullptr;
    return item && item->itemTemplate ? item : nullptr;
}

// None when the server has sent other goods meanwhile.
std::optional<int> RowOf(const Ref<Item> &item) {
    // Searches all pages, not just the current tab, and counts the row from the start of the page
    // where the item was found.
    for (const auto &goods : Player::Me()->server->itemPages)
        if (const auto row = std::ranges::find(goods, item); row != goods.end())
            return static_cast<int>(row - goods.begin());
    return {};
}

}  // namespace

void ShopPage::Open(int newKind, const Array<TabTitle> &newTitles) {
    using Page = GamePanel::Page;
    kind = newKind;
    titles = newTitles;
    // The second page opens only if ShowTold reports success; a market gets the consigned items
    // there, other shops the bag.
    if (ShowTold(Page::Shop)) GamePanel::OpenSecond(kind == Market ? Page::ConsignItems : Page::Bag);
}

bool ShopPage::IsOpen() {
    const Ref<GamePanel> &panel = GamePanel::instance;
    return panel->isShown && panel->page == GamePanel::Page::Shop;
}

Array<PanelPage::TabTitle> ShopPage::Tabs(const GamePanel &) const {
    Array<TabTitle> tabs = titles;
    // A narrow panel carries the player's own things as an extra last tab. For the market this
    // means keeping one title more of those that came with it, for other shops appending one.
    const bool hasOneMore = !GamePanel::IsWide();
    if (kind == Market)
        tabs.resize(std::min(tabs.Size(), MarketPage::ownTab + (hasOneMore ? 1 : 0)));
    else if (hasOneMore)
        tabs.push_back({"Hành", "Trang"});
    return tabs;
}

PanelPage &ShopPage::Tab(const GamePanel &panel) {
    if (kind == Market) return Only<MarketPage>();
    // Matches the tab that Tabs appends: with two titles, tabs 0 and 1 are the shop's and tab 2 is
    // the bag.
    return panel.currentTab < titles.Size() ? *this : Only<BagList>();
}

// The next shop is another one.
void ShopPage::Leave(GamePanel &panel) {
    Player::Me()->ApplyPendingParts();
    panel.ForgetTab();
}

ObjectList<Ref<Command>> ShopPage::Offers(const GamePanel &panel, const Ref<Item> &item, bool isWorn) const {
    const Ref<Command> sell = ItemCommands::Button(ItemCommands::Action::Sell, item);
    // On the main panel selling is the only offer; elsewhere it follows the offers that the base
    // class makes.
    if (panel.IsMain()) return {sell};
    ObjectList<Ref<Command>> commands = PanelPage::Offers(panel, item, isWorn);
    commands.AddElement(sell);
    return commands;
}

void ShopPage::LayOut(GamePanel &panel) {
    const auto &pages = Player::Me()->server->itemPages;
    // A tab without a page gets zero rows, as after the server sent fewer pages.
    panel.LayOutRows(pages.Has(panel.currentTab) ? pages[panel.currentTab].Size() : 0,
                     ItemPainter::rowHeight);
}

std::int64_t ShopPage::SubjectOf(const GamePanel &panel, int row) const {
    const Ref<Item> item = ItemAt(panel, row);
    // Goods made from the same template share a subject; -1 marks a row that holds nothing usable.
    return item ? item->itemTemplate->id : -1;
}

void ShopPage::Choose(GamePanel &panel) {
    // Comes before the check for an item, so that choosing an empty row still clears the details
    // of the previous choice.
    panel.HideDetails();
    const Ref<Item> item = ItemAt(panel, panel.selectedRow);
    if (!item) return;
    Player::Me()->TryOn(*item);
    panel.OpenMenu(WaysToBuy(item));
    panel.ShowDetails(*item);
}

// Collects the buttons by kind and price. Gifts have their own three and stop there; the rest
// depends on which prices are set, and the result may be empty.
ObjectList<Ref<Command>> ShopPage::WaysToBuy(const Ref<Item> &item) {
    ObjectList<Ref<Command>> ways;
    const auto add = [&](const std::string &caption, int way) {
        // Captures by value, because the button is pressed long after `item` and `way` have gone
        // out of scope here; the copied Ref keeps the item alive.
        ways.AddElement(GamePanel::Button(caption, [=] { Buy(way, item); }));
    };
    if (kind == Gifts) {
        add("Nhận", TakeGift);
        ways.AddElement(GamePanel::Button("Xóa", [=] {
            Dialogs::Ask(fmt::format("Bạn có chắc muốn xóa {} không?", item->itemTemplate->name),
                         [=] { Buy(DeleteGift, item); });
        }));
        add("Nhận tất", TakeAllGifts);
        return ways;
    }
    // An amount below 1 leaves the item with no button at all. Otherwise the code goes on below,
    // so gold, gem and bulk buttons can join this one.
    if (item->pricedInItem) {
        if (item->priceItemAmount < 1) return ways;
        add("Mua bằng\n" + TextFormat::FormatAmountPrecise(item->priceItemAmount), AtItsPrice);
    } else if (item->goldPrice == 0 && item->gemPrice == 0) {
        const std::string potential = TextFormat::FormatAmount(item->kind1Price);
        // Without a gold or gem price, a set kind1Price is paid in potential; if that is 0 as
        // well, the item is free and is requested as ForGold. Neither case gets bulk buttons.
        if (item->kind1Price != 0)
            add(fmt::format("Học với\n{}\ntiềm năng", potential), AtItsPrice);
        else
            add("Nhận\nMiễn phí", ForGold);
        return ways;
    }
    if (item->goldPrice > 0) add(PriceCaption(item->goldPrice, "vàng"), ForGold);
    if (item->gemPrice > 0) add(PriceCaption(item->gemPrice, "ngọc"), ForGems);
    // Goods of this kind are bought singly, so the two bulk buttons below are left out.
    if (kind == ByRow) return ways;
    constexpr int twenty = 20;
    ways.AddElement(GamePanel::Button("Mua 20 lần\n" + BulkPurchase::PriceOf(twenty, *item),
                                      [=] { BulkPurchase::Start(twenty, item); }));
    ways.AddElement(GamePanel::Button("Mua số\nlượng", [=] { AskHowMany(item); }));
    return ways;
}

// The first argument is a Price or a GiftAct, and their numbers overlap: 0 is ForGold or TakeGift,
// 1 is ForGems or DeleteGift. Only `kind` tells which is meant.
void ShopPage::Buy(int priceOrAct, const Ref<Item> &item) {
    constexpr int one = 1;
    // The item may have left the pages while a menu or a question was open; then nothing is sent.
    const std::optional<int> row = RowOf(item);
    if (!row) return;
    // Decides whether the request carries a row or a template id. A ByRow item for 500 gold goes
    // by row, while one with neither gold nor gem price goes by its template id.
    const bool isByRow = kind == Gifts || (kind == ByRow && item->goldPrice + item->gemPrice > 0);
    // Each that is gone moves those below it.
    if (!(isByRow ? BeginRequest(Answers::Shop) : BeginPurchase())) return;
    // Testing isByRow also keeps DeleteGift out, which has the same number as ForGems.
    if (priceOrAct == ForGems && !isByRow) Dialogs::ShowWaiting();
    RequestService::SendBuyItem(priceOrAct, isByRow ? *row : item->itemTemplate->id, one);
}

void ShopPage::AskHowMany(const Ref<Item> &item) {
    constexpr int mostDigits = 10;
    const std::string title = fmt::format("Bạn muốn mua bao nhiêu [{}] ?", item->itemTemplate->name);
    const std::string hint = fmt::format("Số lượng (tối đa {}), mỗi cái {}", BulkPurchase::MostPayable(*item),
                                         GameUtil::ReplaceText(BulkPurchase::PriceOf(1, *item), "\n", " "));
    GamePanel::Ask({title, hint, true, mostDigits}, [=](const std::string &text) {
        // Text that is no number becomes 0 and fails the range check below. What is payable is
        // computed anew, since it may have changed while the question stood open.
        const int quantity = GameUtil::ParseInt(text).value_or(0), payable = BulkPurchase::MostPayable(*item);
        // With 30 payable, 31 is refused here; with 0 payable, up to 9999 pass on to BulkPurchase.
        const int most = payable > 0 ? payable : 9999;  // when it is nothing, the server says what is missing
        if (quantity >= 1 && quantity <= most)
            BulkPurchase::Start(quantity, item);
        else
            NoticeBubble::ShowNotice(fmt::format("Số lượng không hợp lệ (1 - {})", most));
    });
}

// ---- What it looks like.

void ShopPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Ref<Player> player = Player::Me();
    if (const Ref<AuraCharacter> seller = player->focusAura.Lock())
        PanelFrame::PaintPortrait(panel, g, seller->avatarImageId);
    const Ref<Item> item = ItemAt(panel, panel.selectedRow);
    if (!item) {
        PanelFrame::PaintLine(panel, g, 1, "Xin chào!");
        return PanelFrame::PaintLine(panel, g, 2,
                                     kind == ForPotential ? "Con muốn học gì?" : "Cậu muốn mua gì?");
    }
    PaintChosen(panel, g, *item);
}

void ShopPage::PaintChosen(const GamePanel &panel, GraphicsContext &g, const Item &item) {
    const std::int64_t needed = item.itemTemplate->powerNeeded;
    PanelFrame::PaintName(panel, g, item.itemTemplate->name);
    // A requirement of 1 or less is not worth a line. Above that, power equal to the requirement
    // is already enough and shows green.
    if (needed <= 1) return;
    const bool isTooWeak = Player::Me()->power < needed;
    const BitmapFont &font = isTooWeak ? *BitmapFont::fontYellow : *BitmapFont::fontGreen;
    font.DrawString(g, "Sức mạnh yêu cầu " + TextFormat::FormatAmount(needed), panel.x + PanelFrame::textX,
                    PanelFrame::rowY[2], BitmapFont::AlignLeft);
}

void ShopPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    // True on 4 of every 10 steps, those whose remainder is 6 to 9.
    const bool isBlinking = GameTime::stepCount % 10 > 5;
    panel.PaintRows(g, [&](int row, int top) {
        const Ref<Item> item = ItemAt(panel, row);
        // Prices are gathered before the row is painted, because PaintRow needs the width they
        // take, and drawn after it so that the row does not cover them. Several can apply to one
        // item.
        PriceColumn prices;
        if (item && item->pricedInItem)
            prices.AddPrice(item->priceItemAmount, BitmapFont::fontBoldBlue, item->priceItemId);
        if (item && item->kind1Price > 0)
            prices.AddText(TextFormat::FormatAmountPrecise(item->kind1Price) + " tiềm năng",
                           BitmapFont::fontBoldBlue);
        if (item && item->goldPrice > 0)
            prices.AddPrice(item->goldPrice, BitmapFont::fontBoldYellow, GamePanel::moneyImage);
        if (item && item->gemPrice > 0)
            prices.AddPrice(item->gemPrice, BitmapFont::fontBoldGreen, GamePanel::diamondImage);
        ItemPainter::PaintRow(g, item, {panel.RowArea(top), row == panel.selectedRow, prices.Taken()});
        prices.Paint(panel, g, top);
        if (item && item->isNew && isBlinking)
            g.DrawImage(GamePanel::newImage, panel.listX + panel.rowHeight / 2, top + 19,
                        AnchorCombos::Centre);
    });
}
