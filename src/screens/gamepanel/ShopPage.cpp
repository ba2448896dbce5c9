#include "screens/gamepanel/ShopPage.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/AuraCharacter.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "auto/BulkPurchase.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "net/RequestService.h"
#include "screens/NoticeBubble.h"
#include "screens/gamepanel/BagPages.h"
#include "screens/gamepanel/ItemCommands.h"
#include "screens/gamepanel/ItemDetails.h"
#include "screens/gamepanel/ItemPainter.h"
#include "screens/gamepanel/MarketPage.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PriceColumn.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"

namespace {

enum Action {
    BuyForGold = 3000,
    BuyForGems,
    Learn = 3004,
    BuyForThings,
    BuyTwenty,
    AskHowMany,
    FirstByRow = 30001,
    SecondByRow,
    ThirdByRow
};

// Who buys names the thing, or the row that it lies in.
constexpr struct {
    Action action;
    int way;
    bool isByRow;
} purchases[] = {
    {BuyForGold, 0, false}, {BuyForGems, 1, false}, {Learn, 3, false},     {BuyForThings, 3, false},
    {FirstByRow, 0, true},  {SecondByRow, 1, true}, {ThirdByRow, 2, true},
};

std::string PriceCaption(std::int64_t amount, const char *currency) {
    return fmt::format("Mua bằng\n{}\n{}", TextFormat::FormatAmountPrecise(amount), currency);
}

Ref<Item> ItemAt(const GamePanel &panel, int row) {
    const auto &pages = Character::MyCharacter()->server->itemPages;
    const bool isThere = pages.Has(panel.currentTab) && pages[panel.currentTab].Has(row);
    const Ref<Item> item = isThere ? pages[panel.currentTab][row] : nullptr;
    return item && item->itemTemplate ? item : nullptr;
}

}  // namespace

void ShopPage::Open(int newKind, const Array<TabTitle> &newTitles) {
    using Page = GamePanel::Page;
    kind = newKind;
    titles = newTitles;
    GamePanel::Open(Page::Shop);
    GamePanel::OpenSecond(kind == Market ? Page::ConsignItems : Page::Bag);
}

Array<PanelPage::TabTitle> ShopPage::Tabs(const GamePanel &) const {
    Array<TabTitle> tabs = titles;
    const bool hasOneMore = !GamePanel::IsWide();
    if (kind == Market)
        tabs.resize(std::min(tabs.Size(), MarketPage::ownTab + (hasOneMore ? 1 : 0)));
    else if (hasOneMore)
        tabs.push_back({"Hành", "Trang"});
    return tabs;
}

PanelPage &ShopPage::Tab(const GamePanel &panel) {
    static MarketPage market;
    static BagList bag;
    if (kind == Market) return market;
    return panel.currentTab < titles.Size() ? static_cast<PanelPage &>(*this) : bag;
}

// The next shop is another one.
void ShopPage::Leave(GamePanel &panel) {
    Character::MyCharacter()->ApplyPendingParts();
    panel.ForgetTab();
}

ObjectList<Ref<Command>> ShopPage::Offers(GamePanel &panel, const Ref<Item> &item, bool isWorn) const {
    const Ref<Command> sell = ItemCommands::Button(panel, ItemCommands::Sell, item);
    if (panel.IsMain()) return {sell};
    ObjectList<Ref<Command>> commands = ItemCommands::Usual(panel, item, isWorn);
    commands.AddElement(sell);
    return commands;
}

void ShopPage::TryOn(const Item &item) {
    Character &player = *Character::MyCharacter();
    player.ApplyPendingParts();
    player.RememberParts();
    player.SetAppearance(item.setValue0, item.setValue2, item.setValue1, item.setValue3);
}

void ShopPage::LayOut(GamePanel &panel) {
    const auto &pages = Character::MyCharacter()->server->itemPages;
    panel.LayOutRows(pages.Has(panel.currentTab) ? pages[panel.currentTab].Size() : 0,
                     ItemPainter::rowHeight);
}

void ShopPage::Choose(GamePanel &panel) {
    panel.HideDetails();
    const Ref<Item> item = ItemAt(panel, panel.selectedRow);
    if (!item) return;
    TryOn(*item);
    panel.OpenMenu(WaysToBuy(panel, item));
    ItemDetails::Show(panel, item);
}

ObjectList<Ref<Command>> ShopPage::WaysToBuy(GamePanel &panel, const Ref<Item> &item) {
    ObjectList<Ref<Command>> ways;
    const auto add = [&](const std::string &caption, Action action, const Parameter &parameter) {
        ways.AddElement(panel.Button(caption, action, parameter));
    };
    const int row = panel.selectedRow;
    if (kind == Gifts) {
        add("Nhận", FirstByRow, row);
        add("Xóa", SecondByRow, row);
        add("Nhận tất", ThirdByRow, row);
        return ways;
    }
    if (item->pricedInItem) {
        if (item->priceItemAmount < 1) return ways;
        add("Mua bằng\n" + TextFormat::FormatAmountPrecise(item->priceItemAmount), BuyForThings, item);
    } else if (item->goldPrice == 0 && item->gemPrice == 0) {
        const std::string potential = TextFormat::FormatAmount(item->kind1Price);
        if (item->kind1Price != 0)
            add(fmt::format("Học với\n{}\ntiềm năng", potential), Learn, item);
        else
            add("Nhận\nMiễn phí", BuyForGold, item);
        return ways;
    }
    const bool isByRow = kind == ByRow;
    if (item->goldPrice > 0)
        add(PriceCaption(item->goldPrice, "vàng"), isByRow ? FirstByRow : BuyForGold,
            isByRow ? Parameter(row) : Parameter(item));
    if (item->gemPrice > 0)
        add(PriceCaption(item->gemPrice, "ngọc"), isByRow ? SecondByRow : BuyForGems,
            isByRow ? Parameter(row) : Parameter(item));
    if (isByRow) return ways;
    add("Mua 20 lần", BuyTwenty, item);
    add("Mua số\nlượng", AskHowMany, item);
    return ways;
}

bool ShopPage::Perform(GamePanel &panel, int action, const Parameter &parameter) {
    constexpr int one = 0, twenty = 20;
    if (action == BuyTwenty) {
        BulkPurchase::Start(twenty, parameter.As<Item>());
        return true;
    }
    if (action == AskHowMany) {
        wanted = parameter.As<Item>();
        panel.Ask({.title = fmt::format("Bạn muốn mua bao nhiêu [{}] ?", wanted->itemTemplate->name),
                   .placeholder = "Số lượng",
                   .isNumber = true,
                   .maxLength = 10},
                  BuyMany);
        return true;
    }
    const auto *purchase = std::ranges::find(purchases, action, [](auto &row) { return int{row.action}; });
    if (purchase == std::end(purchases)) return false;
    if (action == BuyForGems) Dialogs::info->ShowDefaultNotice();
    const int what = purchase->isByRow ? parameter.Number() : parameter.As<Item>()->itemTemplate->id;
    RequestService::SendBuyItem(purchase->way, what, one);
    return true;
}

void ShopPage::BuyMany(const std::string &text) {
    constexpr int most = 9999;
    const auto quantity = GameUtil::ParseInt(text);
    if (quantity && *quantity >= 1 && *quantity <= most && wanted)
        BulkPurchase::Start(*quantity, wanted);
    else
        NoticeBubble::noticeBubble->AddNotice("Số lượng không hợp lệ (1 - 9999)", 0);
    wanted = nullptr;
}

// ---- What it looks like.

void ShopPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Ref<Character> player = Character::MyCharacter();
    if (const Ref<AuraCharacter> seller = player->focusAura.Lock())
        PanelFrame::PaintPortrait(panel, g, seller->avatarImageId);
    const Ref<Item> item = ItemAt(panel, panel.selectedRow);
    if (!item) {
        PanelFrame::PaintLine(panel, g, 1, "Xin chào!");
        return PanelFrame::PaintLine(panel, g, 2,
                                     kind == ForPotential ? "Con muốn học gì?" : "Cậu muốn mua gì?");
    }
    const std::int64_t needed = item->itemTemplate->powerNeeded;
    PanelFrame::PaintName(panel, g, item->itemTemplate->name);
    if (needed <= 1) return;
    const BitmapFont &font = player->power < needed ? *BitmapFont::fontYellow : *BitmapFont::fontGreen;
    font.DrawString(g, "Sức mạnh yêu cầu " + TextFormat::FormatAmount(needed), panel.x + PanelFrame::textX,
                    PanelFrame::rowY[2], BitmapFont::AlignLeft);
}

void ShopPage::Paint(GamePanel &panel, GraphicsContext &g) {
    const bool isBlinking = GameTime::stepCount % 10 > 5;
    panel.PaintRows(g, [&](int row, int top) {
        const Ref<Item> item = ItemAt(panel, row);
        PriceColumn prices;
        if (item && item->pricedInItem)
            prices.AddPrice(item->priceItemAmount, BitmapFont::fontBoldBlue, item->priceItemId);
        if (item && item->goldPrice > 0)
            prices.AddPrice(item->goldPrice, BitmapFont::fontBoldYellow, GamePanel::moneyImage);
        if (item && item->gemPrice > 0)
            prices.AddPrice(item->gemPrice, BitmapFont::fontBoldGreen, GamePanel::diamondImage);
        ItemPainter::PaintRow(panel, g, item, row, top, prices.Taken());
        prices.Paint(panel, g, top);
        if (item && item->isNew && isBlinking)
            g.DrawImage(GamePanel::newImage, panel.listX + panel.rowHeight / 2, top + 19,
                        AnchorCombos::Centre);
    });
}
