/*
 * Runs the market where players sell to each other: the main panel shows the tabs of goods, the
 * other panel the player's own offers. The goods come from the server as lists per tab, and
 * ShowNewGoods lays the open panels out again when a tab's list has changed. Choosing a row opens
 * buttons whose work ends in Send, which checks the item against the present lists before asking
 * the server. Tabs with several server pages are turned by pulling the list past its end or by
 * keys at the first and last row.
 */
#include "screens/gamepanel/MarketPage.h"

#include <algorithm>
#include <fmt/format.h>
#include <functional>

#include "actors/AuraCharacter.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "actors/items/ItemPainter.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PriceColumn.h"
#include "screens/gamepanel/ShopPage.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/StatusNotice.h"
#include "ui/WaitingIcon.h"

namespace {

// What the server told of its pages doesn't outlast the game it was told in.
const OnLeavingGame leaving([] { MarketPage::serverPages.clear(); });

constexpr int turnsPageFrom = 50;  // so far must the list be pulled

// What has become of an offer.
enum State { InBag, ForSale, Sold };

// The numbers of the requests, and of the currencies in them.
enum Request { PutsUp, TakesBack, TakesMoney, Buys, TurnsPage, MovesToTop };
// These go out as numbers, so the order matters here, as it does in Request. State is compared
// with an item's priceKind and must keep its order too.
enum Currency { Gold, Gems };

int TabOf(const GamePanel &panel) {
    return panel.IsMain() ? panel.currentTab : MarketPage::ownTab;
}

const Array<Ref<Item>> &GoodsOf(const GamePanel &panel) {
    // Stands in for a tab the server has sent nothing for; static, since a reference is returned.
    static const Array<Ref<Item>> none;
    const auto &pages = Player::Me()->server->itemPages;
    return pages.Has(TabOf(panel)) ? pages[TabOf(panel)] : none;
}

// Null if no row is chosen, the row is empty or its item has no template, so callers need just one
// check.
Ref<Item> ChosenOf(const GamePanel &panel) {
    const Array<Ref<Item>> &goods = GoodsOf(panel);
    const Ref<Item> item = goods.Has(panel.selectedRow) ? goods[panel.selectedRow] : nullptr;
    return item && item->itemTemplate ? item : nullptr;
}

// The panel with the player's own offers isn't paged and gets the default value.
MarketPage::ServerPages PagesOf(const GamePanel &panel) {
    const auto &pages = MarketPage::serverPages;
    return panel.IsMain() && pages.Has(panel.currentTab) ? pages[panel.currentTab]
                                                         : MarketPage::ServerPages();
}

// Though the server may have sent everything anew.
bool IsStillOffered(const Item &item) {
    // The prices are compared as well, so an offer whose price has changed since the button was
    // made is not the same one, and nothing is bought at a price the player didn't see.
    const auto isIt = [&](const Ref<Item> &other) {
        return other && other->listingId == item.listingId && other->priceKind == item.priceKind &&
               other->goldPrice == item.goldPrice && other->gemPrice == item.gemPrice && other->IsLike(item);
    };
    // Searches the lists of all tabs, not just the one shown.
    return std::ranges::any_of(Player::Me()->server->itemPages,
                               [&](const auto &goods) { return std::ranges::any_of(goods, isIt); });
}

// The number of what could be put up is the server's own: it needn't be its place in the bag.
bool IsStillInBag(const Item &item) {
    return std::ranges::any_of(Player::Me()->bagItems, [&](const Ref<Item> &thing) {
        return thing && thing->IsLike(item) && !thing->move.IsUnderWay();
    });
}

// Sends nothing if the item is gone, if a thing to be put up is no longer in the bag, or if
// BeginRequest refuses.
void Send(Request request, const Item &item, int currency = 0, std::int64_t price = 0, int quantity = 0) {
    if (!IsStillOffered(item) || (request == PutsUp && !IsStillInBag(item))) return;
    if (PanelPage::BeginRequest(Answers::Bag | Answers::ToPlayer))  // some servers open it anew
        RequestService::SendConsignmentAction(request, item.listingId, currency, static_cast<int>(price),
                                              quantity);
}

PriceColumn PricesOf(const Item &item, bool isOwn) {
    constexpr int coinIcon = 4028;
    PriceColumn prices;
    if (isOwn && item.priceKind == Sold) prices.AddText("Đã bán", BitmapFont::fontBoldBlue);
    if (isOwn && item.priceKind == ForSale) prices.AddText("Đang bán", BitmapFont::fontGreen);
    if (item.goldPrice > 0) prices.AddPrice(item.goldPrice, BitmapFont::fontBoldYellow, coinIcon);
    // Others see both prices where both are set, and can pay either way. For an own offer the gold
    // price hides the one in gems.
    if (item.gemPrice > 0 && !(isOwn && item.goldPrice > 0))  // an offer is for one of them
        prices.AddPrice(item.gemPrice, isOwn ? BitmapFont::fontBoldRed : BitmapFont::fontBoldGreen,
                        GamePanel::lockedGoldImage);
    return prices;
}

// ---- Selling: how many, for how much.

void AskPrice(const Ref<Item> &item, Currency currency, int quantity) {
    // At most 999999999, which still fits the int that Send passes on.
    constexpr int mostDigits = 9;
    std::string title = currency == Gems ? "Bán bằng ngọc" : "Bán bằng vàng";
    // The price is for the whole lot, not for each piece.
    if (quantity > 1) title += fmt::format(" (giá cho cả {} cái)", quantity);
    const InputPrompt::Question question{.title = title,
                                         .placeholder = "Nhập số tiền",
                                         .isNumber = true,
                                         .maxLength = mostDigits,
                                         .isRequest = true};
    GamePanel::Ask(question, [=](const std::string &text) {
        // Text that isn't a number becomes 0 and is turned down together with 0 itself.
        const int price = GameUtil::ParseInt(text).value_or(0);
        if (price < 1) return Dialogs::ShowOk("Nhập sai số tiền, vui lòng nhập lại");
        // Holds its own copies, as it may run from a later dialog when AskPrice has long returned.
        // Send then checks once more that the thing is still in the bag.
        const auto putUp = [=] { Send(PutsUp, *item, currency, price, quantity); };
        if (currency == Gold) return putUp();
        Dialogs::Ask("Khi bán thành công sẽ nhận lại Hồng Ngọc không phải Ngọc, bạn có muốn tiếp tục kí gửi?",
                     putUp);
    });
}

void Offer(const Ref<Item> &item, Currency currency) {
    constexpr int mostDigits = 9;
    // A single piece needs no question about the number.
    if (item->quantity <= 1) return AskPrice(item, currency, 1);
    GamePanel::Ask({"Nhập số lượng", "Nhập số lượng", true, mostDigits}, [=](const std::string &text) {
        const int quantity = GameUtil::ParseInt(text).value_or(0);
        if (quantity >= 1 && quantity <= item->quantity) return AskPrice(item, currency, quantity);
        // Opens the question anew: for a stack of 20, the answers 0, 21 and "abc" all lead back
        // here.
        Offer(item, currency);
        Dialogs::ShowOk("Nhập sai số lượng, vui lòng nhập lại");
    });
}

}  // namespace

// Where others have bought or put up something, the player goes on reading what is still there.
void MarketPage::ShowNewGoods(int tab, bool isTurned) {
    using Page = GamePanel::Page;
    // Both panels can show the market at once, each with its own tab.
    for (const Ref<GamePanel> &panel : {GamePanel::instance, GamePanel::second}) {
        const bool isMarket =
            panel && panel->isShown && (panel->page == Page::Shop || panel->page == Page::ConsignItems);
        if (!isMarket || TabOf(*panel) != tab) continue;
        // Read before LayOut, after which the chosen row may be gone.
        const bool wasChosen = panel->selectedRow >= 0;
        panel->LayOut();
        // A turned page is read from its top; otherwise the list stays where the player had
        // scrolled to.
        if (isTurned) panel->list.targetY = panel->list.shownY = 0;
        if (isTurned || panel->selectedRow < 0) panel->CloseMenu();
        // Choose has the player try the thing on; this follows when that thing is no longer
        // chosen.
        if (wasChosen && panel->selectedRow < 0) Player::Me()->ApplyPendingParts();
    }
}

void MarketPage::LayOut(GamePanel &panel) {
    panel.LayOutRows(GoodsOf(panel).Size(), ItemPainter::rowHeight);
}

std::int64_t MarketPage::SubjectOf(const GamePanel &panel, int row) const {
    const Ref<Item> &item = GoodsOf(panel)[row];
    // The kind goes above the 32 bits of the number: kind 1 with number 7 gives 4294967303. An
    // offer that has been sold thus counts as another subject than the one for sale. An empty row
    // is -1.
    return item ? (std::int64_t{item->priceKind} << 32) + item->listingId : -1;
}

// ---- Turning the server's pages.

void MarketPage::Update(GamePanel &panel) {
    if (!panel.IsMain()) return;
    // With maxY at 300, a position of -51 means the page before and 351 the one after; -50 and 350
    // don't count yet.
    const int beyond = panel.ScrollY() < -turnsPageFrom                    ? -1
                       : panel.ScrollY() > panel.list.maxY + turnsPageFrom ? 1
                                                                           : 0;
    // The page turns on release, not while pulling, so a player who lets the list slide back first
    // turns nothing. The exchange resets `pulled`, so that one pull turns one page.
    if (panel.list.dragging)
        pulled = beyond;
    else if (const int by = std::exchange(pulled, 0); by != 0)
        TurnPage(panel, by);
}

// Keys go on from the last row to the next page.
bool MarketPage::HandleInput(GamePanel &panel) {
    // False leaves the keys to the usual handling, as it does below when the selection isn't at an
    // end.
    if (PagesOf(panel).count < 2) return false;
    // Covers -1 too, when no row is selected.
    const bool isBefore = Keys::pressed[GameKey::Up] && panel.selectedRow <= 0;
    const bool isBehind = Keys::pressed[GameKey::Down] && panel.selectedRow == panel.rowCount - 1;
    if (!isBefore && !isBehind) return false;
    TurnPage(panel, isBefore ? -1 : 1);
    return true;
}

void MarketPage::TurnPage(const GamePanel &panel, int by) {
    constexpr int noItem = 0;
    const auto [count, current] = PagesOf(panel);
    // Also keeps the remainder below from dividing by 0.
    if (count < 2) return;
    StatusNotice::ShowWaiting(Answers::Market);
    // This request carries the tab in the currency's place and the page in the price's. Pages go
    // round: of 5, back from 0 is (0 - 1 + 5) % 5 = 4, and on from 4 is 0. Without adding the
    // count, going back from 0 would give -1.
    RequestService::SendConsignmentAction(TurnsPage, noItem, panel.currentTab, (current + by + count) % count,
                                          0);
}

// ---- Buying, and the player's own offers.

void MarketPage::Choose(GamePanel &panel) {
    panel.HideDetails();
    const Ref<Item> item = ChosenOf(panel);
    if (!item) return;
    constexpr int soldForGems = 87;
    ObjectList<Ref<Command>> commands;
    const auto add = [&](const std::string &caption, std::function<void()> work) {
        commands.AddElement(GamePanel::Button(caption, std::move(work)));
    };
    const auto buy = [&](std::int64_t price, const char *name, Currency currency) {
        // A price of 0 means that the offer can't be paid in that currency, so there is no button
        // for it.
        if (price <= 0) return;
        // Captured by value: the button is pressed after Choose has returned, and it must ask for
        // the price that its caption shows.
        add(fmt::format("Mua bằng\n{}\n{}", TextFormat::FormatAmountPrecise(price), name),
            [=] { Send(Buys, *item, currency, price); });
    };
    if (TabOf(panel) != ownTab) {
        buy(item->goldPrice, "vàng", Gold);
        buy(item->gemPrice, "hồng ngọc", Gems);
    } else if (item->priceKind == Sold) {
        add("Nhận tiền", [=] { Send(TakesMoney, *item); });
    } else if (item->priceKind == ForSale) {
        add("Hủy\nkí gửi", [=] { Send(TakesBack, *item); });
        add("Up Top", [=] { Send(MovesToTop, *item); });
    } else if (item->HasOption(soldForGems)) {
        add("Bán bằng\nhồng ngọc", [=] { Offer(item, Gems); });
    } else {
        add("Bán bằng\nvàng", [=] { Offer(item, Gold); });
    }
    Player::Me()->TryOn(*item);
    panel.OpenMenu(commands);
    panel.ShowDetails(*item);
}

// ---- What it looks like.

void MarketPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    if (!panel.IsMain()) return PanelPage::PaintHeader(panel, g);
    if (const Ref<AuraCharacter> seller = Player::Me()->focusAura.Lock())
        PanelFrame::PaintPortrait(panel, g, seller->avatarImageId);
    const ServerPages pages = PagesOf(panel);
    // The server counts pages from 0, the player from 1.
    const std::string page = fmt::format("Trang {}/{}", pages.current + 1, pages.count);
    if (const Ref<Item> item = ChosenOf(panel)) {
        ShopPage::PaintChosen(panel, g, *item);
        return PanelFrame::PaintLine(panel, g, 1, page);
    }
    PanelFrame::PaintName(panel, g, "Xin chào!");
    PanelFrame::PaintLine(panel, g, 1, "Cậu muốn mua gì?");
    PanelFrame::PaintLine(panel, g, 2, page);
}

void MarketPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    // Comes before the check for an empty list, so an empty page can still show the hints for
    // pulling on to another.
    if (panel.IsMain() && TabOf(panel) != ownTab) PaintPullHints(panel, g);
    const Array<Ref<Item>> &goods = GoodsOf(panel);
    if (goods.empty())
        return BitmapFont::fontGrey->DrawString(
            g, "Chưa có vật phẩm rao bán", panel.listX + panel.listWidth / 2,
            panel.listY + panel.listHeight / 2 - 10, BitmapFont::AlignCenter);
    const bool isOwn = TabOf(panel) == ownTab;
    panel.PaintRows(g, [&](int row, int top) {
        // Checked again, since the list may have become shorter than the rows laid out for it.
        const Ref<Item> item = goods.Has(row) ? goods[row] : nullptr;
        // Made before the row is painted, because the row must know how much room the prices take
        // from its text.
        const PriceColumn prices = item ? PricesOf(*item, isOwn) : PriceColumn();
        ItemPainter::PaintRow(g, item, {panel.RowArea(top), row == panel.selectedRow, prices.Taken()});
        prices.Paint(panel, g, top);
    });
    if (PagesOf(panel).count > 1) panel.PaintScrollArrows(g, true);
}

// In the room that a pulled list leaves.
void MarketPage::PaintPullHints(const GamePanel &panel, GraphicsContext &g) {
    if (PagesOf(panel).count < 2) return;
    // Above 0 only when the list is pulled past that end: at -30, `above` is 30 and the hint
    // shows.
    const int above = -panel.ScrollY(), below = panel.ScrollY() - panel.list.maxY;
    const int x = panel.listX + panel.listWidth / 2, bottom = panel.listY + panel.listHeight;
    const auto paint = [&](int distance, int iconY, int textY, const char *hint) {
        // The same limit as in Update, so the icon tells that letting go now will turn the page.
        if (distance > turnsPageFrom)
            WaitingIcon::Paint(g, x, iconY);
        else if (distance > 0)
            BitmapFont::fontGrey->DrawString(g, hint, x, textY, BitmapFont::AlignCenter);
    };
    paint(above, panel.listY + 30, panel.listY + 15, "Kéo xuống để cập nhật thêm");
    paint(below, bottom - 30, bottom - 25, "Kéo lên để cập nhật thêm");
}
