/*
 * Shows packs for sale as cards in two columns, and serves two tabs that differ only in their
 * rules: texts, requests and how a purchase is counted. The server's list fills packs, from which
 * the places, the taps and the painting are all worked out. A purchase is marked as under way
 * before it is sent, and HearOfPurchase ends that, updates the pack and shows what was received.
 * The whole list scrolls up and down while each card's rewards scroll sideways, so Drag has to
 * share one touch between them.
 */
#include "windows/PackTab.h"

#include <algorithm>

#include "actors/items/ItemTemplateTable.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Pointer.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"

namespace {

constexpr Sheet::Box area{223, 200, 1475, 700};
// A slot is 94 wide with a gap of 6, so five slots take 5 * 100 - 6 = 494, exactly the width of a
// row.
constexpr int columns[] = {244, 971}, rowDistance = 231, slotDistance = 100, slotSize = 94;

// The same numbers go out with the requests and come back as the first byte of the answers, so
// their values must stay as the server knows them.
enum Action { List, BuyOne };

}  // namespace

// Built at the first call and the same object ever after, so its packs and scrolling last between
// visits.
PackTab &PackTab::Daily() {
    static PackTab tab({.tab = WelfarePanel::DailyPacks,
                        .title = "Gói ngày",
                        .hint = "Làm mới lượt mua lúc 00:00 hàng ngày",
                        .soldOut = "Bạn đã mua gói này hôm nay rồi!",
                        .isDaily = true,
                        .ask = [] { RequestService::SendDailyPackAction(List); },
                        .buy = [](int id) { RequestService::SendDailyPackBuy(BuyOne, id); }});
    return tab;
}

PackTab &PackTab::Offers() {
    static PackTab tab({.tab = WelfarePanel::OfferPacks,
                        .title = "Gói ưu đãi",
                        .hint = "Mỗi gói chỉ mua được 1 lần duy nhất",
                        .soldOut = "Bạn đã mua gói này rồi!",
                        .isDaily = false,
                        .ask = [] { RequestService::SendOfferPackAction(List); },
                        .buy = [](int id) { RequestService::SendOfferPackBuy(BuyOne, id); }});
    return tab;
}

void PackTab::LoadImages() {
    cardImage = Sheet::Load("/PhucLoi/base");
    priceImage = Sheet::Load("/PhucLoi/text_money");
}

// Kind 3 names its own item, with 0 standing for ruby. Kinds other than 0, 1 and 3 have no icon.
// If the item is not in the table, its id serves as the icon.
int PackTab::Pack::CurrencyIcon() const {
    constexpr int gold = 76, gems = 77, ruby = 861;
    const int item = currencyKind == 0   ? gold
                     : currencyKind == 1 ? gems
                     : currencyKind != 3 ? -1
                     : currencyItem == 0 ? ruby
                                         : currencyItem;
    if (item == -1) return -1;
    const Ref<ItemTemplate> found = ItemTemplateTable::GetById(item);
    return found ? found->iconId : item;
}

// ---- What the server says.

void PackTab::Ask() {
    rules.ask();
}

// The order of the reads is the order of the fields in the message, and each pack must be read to
// its end or the next one starts at the wrong place.
PackTab::Pack PackTab::ReadPack(MessageReader &reader) const {
    Pack pack;
    pack.id = reader.ReadInt();
    pack.name = reader.ReadUtf();
    pack.price = reader.ReadInt();
    pack.currencyKind = reader.ReadByte();
    pack.currencyItem = reader.ReadUnsignedShort();
    if (rules.isDaily) {
        pack.bought = reader.ReadInt();
        pack.limit = reader.ReadInt();
    } else {
        // The limit keeps its default of 1 here, so a bought pack counts as sold out by the same
        // test as the daily ones.
        pack.bought = reader.ReadBoolean() ? 1 : 0;
    }
    const int rewards = reader.ReadUnsignedByte();
    pack.rewards = RewardItem::ReadList(reader, rewards, RewardItem::Kind::Gift);
    return pack;
}

void PackTab::ReadMessage(Message &message) {
    MessageReader &reader = message.Reader();
    const int action = reader.ReadByte();
    if (action == BuyOne) return HearOfPurchase(reader);
    if (action != List) return;
    Array<Pack> read;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        Pack pack = ReadPack(reader);
        // This looks in the old packs, which is why the new ones are gathered in read and put in
        // place only after the loop.
        const auto before = std::ranges::find(packs, pack.id, &Pack::id);
        if (WelfarePanel::isOpen && before != packs.end()) pack.list = before->list;  // where it was dragged
        read.push_back(pack);
    }
    if (!WelfarePanel::isOpen) list.Reset();
    packs = read;
    constexpr int margins = 7;  // three rows just fit
    // An odd pack takes a row of its own: 5 packs make (5 + 1) / 2 = 3 rows, and 3 * 231 + 7 = 700
    // is the height of the area.
    Sheet::SetUp(list, area, (packs.Size() + 1) / 2 * rowDistance + margins);
    WelfarePanel::Show(rules.tab);
}

void PackTab::HearOfPurchase(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int id = reader.ReadInt();
    const std::string words = reader.ReadUtf();
    // Ended before success is looked at, so that a refused purchase can be tried again.
    Due().End();
    if (!succeeded) return NoticeBubble::ShowNotice(words);
    // For a daily pack the server sends the new count. The others can be bought once, so 1 is
    // enough to make them sold out.
    const int bought = rules.isDaily ? reader.ReadInt() : 1;
    const int count = reader.ReadUnsignedByte();
    const Array<RewardItem> rewards = RewardItem::ReadList(reader, count, RewardItem::Kind::Gift);
    // The pack may be gone if a new list has come meanwhile. The rewards are shown all the same.
    if (auto pack = std::ranges::find(packs, id, &Pack::id); pack != packs.end()) pack->bought = bought;
    RewardWindow::ShowReceived(rewards);
}

// ---- Where things are.

Sheet::Box PackTab::PlaceOf(int pack) const {
    // Packs fill the rows from left to right: pack 3 is in the right column of the second row, at
    // 971 and 225 + 231 = 456, less what is scrolled.
    return {columns[pack % 2], 225 + rowDistance * (pack / 2) - Sheet::Scrolled(list), 707, 209};
}

Sheet::Box PackTab::RowOf(int pack) const {
    return {PlaceOf(pack).x + 12, PlaceOf(pack).y + 79, 494, slotSize};
}

Sheet::Box PackTab::SlotOf(int pack, int reward) const {
    const Sheet::Box row = RowOf(pack);
    return {row.x + slotDistance * reward - Sheet::Scrolled(packs[pack].list), row.y, slotSize, slotSize};
}

Sheet::Box PackTab::ButtonOf(int pack) const {
    return {PlaceOf(pack).x + 506, PlaceOf(pack).y + 113, 194, 60};
}

// ---- What the player does.

void PackTab::Buy(const Pack &pack) {
    if (pack.IsSoldOut()) return NoticeBubble::ShowNotice(rules.soldOut);
    // When Begin refuses, nothing is sent.
    if (!Due().Begin(pack.id)) return;
    rules.buy(pack.id);
}

// The finger moves the whole list up and down, and the row that it was put on sideways.
int PackTab::Drag() {
    // Both are kept from before TakeTap, which may change them, because the rows below need to
    // know how the touch stood.
    const bool isUp = Pointer::isUp, wasDragging = list.dragging;
    // For another price it is another offer.
    const auto offer = [this](int i) { return (std::int64_t{packs[i].id} << 32) + packs[i].price; };
    int tapped = Sheet::TakeTap(list, packs.Size(), offer, [this](int i) { return PlaceOf(i); });
    // True only in the frame in which the list takes up a touch, so a finger that later wanders
    // over another row does not start to drag it.
    const bool begins = !wasDragging && list.dragging;
    for (int i = 0; i < packs.Size(); ++i) {
        ScrollList &row = packs[i].list;
        const int length = packs[i].rewards.Size() * slotDistance - (slotDistance - slotSize);
        Sheet::SetUp(row, RowOf(i), length, false);
        if (!row.dragging && !(begins && Sheet::IsUnderPointer(RowOf(i)))) continue;
        Pointer::isUp = isUp;  // the list has used it
        // A tap counts only if the row under the finger also takes it for one, so a sideways drag
        // does not open a reward or buy.
        if (!row.UpdateTouch().tapped) tapped = -1;
    }
    return tapped;
}

bool PackTab::Update() {
    const int tapped = Drag();
    list.Update();
    for (Pack &pack : packs) pack.list.Update();
    if (tapped == -1) return false;
    Tap(tapped);
    return true;
}

void PackTab::Tap(int pack) {
    if (Sheet::IsUnderPointer(ButtonOf(pack))) return Buy(packs[pack]);
    const Array<RewardItem> &rewards = packs[pack].rewards;
    // A slot alone is not enough: the sixth one starts 500 from the row's left edge while the row
    // ends at 494, so unseen slots lie beyond it, where the button is.
    for (int i = 0; i < rewards.Size(); ++i)
        if (Sheet::IsUnderPointer(RowOf(pack)) && Sheet::IsUnderPointer(SlotOf(pack, i)))
            return RewardWindow::ShowItem(rewards[i]);
}

// ---- The picture.

void PackTab::Paint(GraphicsContext &g) const {
    Sheet::Write(g, BitmapFont::fontWhite, rules.hint, 960, 150, BitmapFont::AlignCenter);
    for (int i = 0; i < packs.Size(); ++i) PaintPack(g, i);
    Screen::ResetClip(g);
    if (list.maxY > 0)
        Sheet::WriteAcross(g, BitmapFont::fontWhite, "Kéo xuống để xem thêm", 960, 922,
                           BitmapFont::AlignCenter);
}

void PackTab::PaintPack(GraphicsContext &g, int index) const {
    const Pack &pack = packs[index];
    const Sheet::Box place = PlaceOf(index);
    if (place.y > area.y + area.height || place.y + place.height < area.y) return;
    // Set again for each card, because the card painted before left the clip narrowed to its row
    // of rewards.
    Sheet::Clip(g, area);
    Sheet::Draw(g, cardImage, place);
    const Ref<BitmapFont> &font = BitmapFont::fontBoldWhite;
    const std::string price = TextFormat::FormatThousands(pack.price);
    constexpr int besideIcon = 88, plateRight = 675;
    // The plate's right edge is fixed and it grows to the left with the price: a price 150 wide
    // needs 88 + 150 + 20 = 258, more than the least width of 216. The pack's name gets the room
    // that is left.
    const int plateWidth = std::max(216, besideIcon + Sheet::Units(font->GetWidth(price)) + 20);
    const Sheet::Box plate{place.x + plateRight - plateWidth, place.y + 8, plateWidth, 55};
    Sheet::WriteAcross(g, font, pack.name, place.x + 20, place.y + 32, BitmapFont::AlignLeft,
                       plate.x - place.x - 30);
    Sheet::Draw(g, priceImage, plate);
    if (const int icon = pack.CurrencyIcon(); icon != -1) {
        Sheet::DrawIcon(g, icon, {plate.x + 25, plate.y, 50, plate.height});
        Sheet::WriteAcross(g, font, price, plate.x + besideIcon, plate.y + plate.height / 2,
                           BitmapFont::AlignLeft);
    }
    SheetWidgets::PaintButton(g, ButtonOf(index),
                              Due().IsUnderWay(pack.id) ? "Đang xử lý"
                              : pack.IsSoldOut()        ? "Đã mua"
                                                        : "Mua ngay",
                              !pack.IsSoldOut());

    const Sheet::Box row = RowOf(index);
    // The arrows lie to the right of the row, so they must be painted before the clip is narrowed
    // to it.
    SheetWidgets::PaintArrows(g, pack.list, {row.x + row.width + 6, row.y - 8, 90, 40});
    // Both limits are needed: the row cuts off slots dragged sideways, and the area cuts off a
    // card that is partly scrolled out.
    Sheet::ClipWithin(g, row, area);
    for (int k = 0; k < pack.rewards.Size(); ++k) {
        const Sheet::Box slot = SlotOf(index, k);
        Sheet::Draw(g, SheetWidgets::rewardFrame, slot);
        RewardWindow::PaintReward(g, pack.rewards[k], slot);
        if (!pack.IsSoldOut()) Sheet::Draw(g, SheetWidgets::lockImage, {slot.x, slot.y, 24, 31});
    }
}
