#include "screens/gamepanel/MarketPage.h"

#include <fmt/format.h>

#include "actors/AuraCharacter.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "app/CanvasAction.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/StatusNotice.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/ItemDetails.h"
#include "screens/gamepanel/ItemPainter.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PriceColumn.h"
#include "screens/gamepanel/ShopPage.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"

namespace {

constexpr int turnsPageFrom = 50;  // so far must the list be pulled

constexpr const char *quantityTitle = "Nhập số lượng", *goldTitle = "Bán bằng vàng",
                     *gemTitle = "Bán bằng ngọc";

enum Action {
    SellForGold = 10012,
    SellForGems,
    TakeBack,
    TakeMoney,
    BuyForGold,
    BuyForGems,
    MoveToTop,
    AgreeToSellForGems = 11000
};

// What has become of an offer.
enum State { InBag, ForSale, Sold };

// The numbers of the requests, and of the currencies in them.
enum Request { PutsUp, TakesBack, TakesMoney, Buys, TurnsPage, MovesToTop };
enum Currency { Gold, Gems };

int TabOf(const GamePanel &panel) {
    return panel.IsMain() ? panel.currentTab : MarketPage::ownTab;
}

const Array<Ref<Item>> &GoodsOf(const GamePanel &panel) {
    static const Array<Ref<Item>> none;
    const auto &pages = Character::MyCharacter()->server->itemPages;
    return pages.Has(TabOf(panel)) ? pages[TabOf(panel)] : none;
}

void Send(Request request, const Item &item, int currency = 0, std::int64_t price = 0, int quantity = 0) {
    RequestService::SendConsignmentAction(request, item.listingId, currency, static_cast<int>(price),
                                          quantity);
    StatusNotice::ShowWaiting(StatusNotice::Market);
}

PriceColumn PricesOf(const Item &item, bool isOwn) {
    constexpr int coinIcon = 4028;
    PriceColumn prices;
    if (isOwn && item.priceKind == Sold) prices.AddText("Đã bán", BitmapFont::fontBoldBlue);
    if (isOwn && item.priceKind == ForSale) prices.AddText("Đang bán", BitmapFont::fontGreen);
    if (item.goldPrice > 0) prices.AddPrice(item.goldPrice, BitmapFont::fontBoldYellow, coinIcon);
    if (item.gemPrice > 0 && !(isOwn && item.goldPrice > 0))  // an offer is for one of them
        prices.AddPrice(item.gemPrice, isOwn ? BitmapFont::fontBoldRed : BitmapFont::fontBoldGreen,
                        GamePanel::lockedGoldImage);
    return prices;
}

// ---- Selling: how many, for how much.

struct Offer {
    Ref<Item> item;
    bool isForGems = false;
    int quantity = 1, price = 0;
} offer;

void PutUp() {
    if (offer.item) Send(PutsUp, *offer.item, offer.isForGems ? Gems : Gold, offer.price, offer.quantity);
    offer = {};
}

void AskPrice(GamePanel &panel, bool atOnce) {
    const GamePanel::Question question{.title = offer.isForGems ? gemTitle : goldTitle,
                                       .placeholder = "Nhập số tiền",
                                       .isNumber = true,
                                       .maxLength = 9};
    atOnce ? panel.Ask(question) : panel.AskNext(question);
}

const GamePanel::Question howMany{
    .title = quantityTitle, .placeholder = quantityTitle, .isNumber = true, .maxLength = 9};

void TakeQuantity(GamePanel &panel, const std::string &text) {
    const auto quantity = GameUtil::ParseInt(text);
    if (!quantity || *quantity < 1 || *quantity > offer.item->quantity) {
        panel.AskNext(howMany);
        return Dialogs::ShowOk("Nhập sai số lượng, vui lòng nhập lại");
    }
    offer.quantity = *quantity;
    AskPrice(panel, false);
}

void TakePrice(GamePanel &panel, const std::string &text) {
    const auto price = GameUtil::ParseInt(text);
    if (!price || *price < 1) return Dialogs::ShowOk("Nhập sai số tiền, vui lòng nhập lại");
    offer.price = *price;
    if (!offer.isForGems) return PutUp();
    Dialogs::ShowYesNo(
        "Khi bán thành công sẽ nhận lại Hồng Ngọc không phải Ngọc, bạn có muốn tiếp tục kí gửi?",
        panel.Button("Có", AgreeToSellForGems), Dialogs::Button("Không", CanvasAction::Dismiss));
}

}  // namespace

static const OnLeavingGame leaving([] { offer = {}; });

void MarketPage::ShowNewGoods() {
    for (const Ref<GamePanel> &panel : {GamePanel::instance, GamePanel::second}) {
        if (!panel || !panel->isShown) continue;
        panel->LayOut();
        panel->list.targetY = panel->list.shownY = 0;
    }
}

void MarketPage::LayOut(GamePanel &panel) {
    panel.LayOutRows(GoodsOf(panel).Size(), ItemPainter::rowHeight);
}

// ---- Turning the server's pages.

void MarketPage::Update(GamePanel &panel) {
    if (!panel.IsMain()) return;
    const int beyond = panel.ScrollY() < -turnsPageFrom                    ? -1
                       : panel.ScrollY() > panel.list.maxY + turnsPageFrom ? 1
                                                                           : 0;
    if (panel.list.dragging)
        pulled = beyond;
    else if (const int by = std::exchange(pulled, 0); by != 0)
        TurnPage(panel, by);
}

// Keys go on from the last row to the next page.
bool MarketPage::HandleInput(GamePanel &panel) {
    if (!panel.IsMain() || !serverPages.Has(TabOf(panel)) || serverPages[TabOf(panel)].count < 2)
        return false;
    const bool isBefore = Keys::pressed[GameKey::Up] && panel.selectedRow <= 0;
    const bool isBehind = Keys::pressed[GameKey::Down] && panel.selectedRow == panel.rowCount - 1;
    if (!isBefore && !isBehind) return false;
    TurnPage(panel, isBefore ? -1 : 1);
    return true;
}

void MarketPage::TurnPage(const GamePanel &panel, int by) {
    constexpr int noItem = 0;
    const int tab = TabOf(panel);
    if (!serverPages.Has(tab) || serverPages[tab].count < 2) return;
    const auto [count, current] = serverPages[tab];
    StatusNotice::ShowWaiting(StatusNotice::Market);
    RequestService::SendConsignmentAction(TurnsPage, noItem, tab, (current + by + count) % count, 0);
}

// ---- Buying, and the player's own offers.

void MarketPage::Choose(GamePanel &panel) {
    panel.HideDetails();
    const Array<Ref<Item>> &goods = GoodsOf(panel);
    const Ref<Item> item = goods.Has(panel.selectedRow) ? goods[panel.selectedRow] : nullptr;
    if (!item || !item->itemTemplate) return;
    constexpr int soldForGems = 87;
    ObjectList<Ref<Command>> commands;
    const auto add = [&](const std::string &caption, Action action) {
        commands.AddElement(panel.Button(caption, action, item));
    };
    if (TabOf(panel) != ownTab) {
        const auto buy = [&](std::int64_t price, const char *currency, Action action) {
            if (price > 0)
                add(fmt::format("Mua bằng\n{}\n{}", TextFormat::FormatAmountPrecise(price), currency),
                    action);
        };
        buy(item->goldPrice, "vàng", BuyForGold);
        buy(item->gemPrice, "ngọc", BuyForGems);
    } else if (item->priceKind == Sold) {
        add("Nhận tiền", TakeMoney);
    } else if (item->priceKind == ForSale) {
        add("Hủy\nkí gửi", TakeBack);
        add("Up Top", MoveToTop);
    } else if (item->HasOption(soldForGems)) {
        add("Bán bằng\nhồng ngọc", SellForGems);
    } else {
        add("Bán bằng\nvàng", SellForGold);
    }
    ShopPage::TryOn(*item);
    panel.OpenMenu(commands);
    ItemDetails::Show(panel, item);
}

bool MarketPage::Perform(GamePanel &panel, int action, const Parameter &parameter) {
    if (action == AgreeToSellForGems) {
        Dialogs::End();
        PutUp();
        return true;
    }
    if (action < SellForGold || action > MoveToTop) return false;
    const Ref<Item> item = parameter.As<Item>();
    switch (action) {
        case SellForGold:
        case SellForGems:
            offer = {.item = item, .isForGems = action == SellForGems};
            item->quantity <= 1 ? AskPrice(panel, true) : panel.Ask(howMany);
            break;
        case TakeBack: Send(TakesBack, *item); break;
        case TakeMoney: Send(TakesMoney, *item); break;
        case BuyForGold: Send(Buys, *item, Gold, item->goldPrice); break;
        case BuyForGems: Send(Buys, *item, Gems, item->gemPrice); break;
        case MoveToTop: Send(MovesToTop, *item); break;
    }
    return true;
}

bool MarketPage::Take(GamePanel &panel, const std::string &title, const std::string &text) {
    const bool isQuantity = title == quantityTitle;
    if (!isQuantity && title != goldTitle && title != gemTitle) return false;
    if (!offer.item) return true;
    isQuantity ? TakeQuantity(panel, text) : TakePrice(panel, text);
    return true;
}

// ---- What it looks like.

void MarketPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    if (!panel.IsMain()) return PanelPage::PaintHeader(panel, g);
    if (const Ref<AuraCharacter> seller = Character::MyCharacter()->focusAura.Lock())
        PanelFrame::PaintPortrait(panel, g, seller->avatarImageId);
    const int tab = TabOf(panel);
    const ServerPages pages = serverPages.Has(tab) ? serverPages[tab] : ServerPages();
    PanelFrame::PaintName(panel, g, "Xin chào!");
    PanelFrame::PaintLine(panel, g, 1, "Cậu muốn mua gì?");
    PanelFrame::PaintLine(panel, g, 2, fmt::format("Trang {}/{}", pages.current + 1, pages.count));
}

void MarketPage::Paint(GamePanel &panel, GraphicsContext &g) {
    if (panel.IsMain() && TabOf(panel) != ownTab) PaintPullHints(panel, g);
    const Array<Ref<Item>> &goods = GoodsOf(panel);
    if (goods.empty())
        return BitmapFont::fontGrey->DrawString(
            g, "Chưa có vật phẩm rao bán", panel.listX + panel.listWidth / 2,
            panel.listY + panel.listHeight / 2 - 10, BitmapFont::AlignCenter);
    const bool isOwn = TabOf(panel) == ownTab;
    panel.PaintRows(g, [&](int row, int top) {
        const Ref<Item> item = goods.Has(row) ? goods[row] : nullptr;
        const PriceColumn prices = item ? PricesOf(*item, isOwn) : PriceColumn();
        ItemPainter::PaintRow(panel, g, item, row, top, prices.Taken());
        prices.Paint(panel, g, top);
    });
}

// In the room that a pulled list leaves.
void MarketPage::PaintPullHints(const GamePanel &panel, GraphicsContext &g) {
    const int tab = TabOf(panel);
    if (!serverPages.Has(tab) || serverPages[tab].count < 2) return;
    const int above = -panel.ScrollY(), below = panel.ScrollY() - panel.list.maxY;
    const int x = panel.listX + panel.listWidth / 2, bottom = panel.listY + panel.listHeight;
    const auto paint = [&](int distance, int iconY, int textY, const char *hint) {
        if (distance > turnsPageFrom)
            WaitScreen::PaintIcon(g, x, iconY);
        else if (distance > 0)
            BitmapFont::fontGrey->DrawString(g, hint, x, textY, BitmapFont::AlignCenter);
    };
    paint(above, panel.listY + 30, panel.listY + 15, "Kéo xuống để cập nhật thêm");
    paint(below, bottom - 30, bottom - 25, "Kéo lên để cập nhật thêm");
}
