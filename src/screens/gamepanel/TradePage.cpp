/*
 * Runs the player's side of a trade and paints both offers. What the server reports comes in
 * through static methods and is kept in static state, which the tabs of both panels read; what the
 * player does changes the own offer at once and is then sent to the server. The order is to put
 * things and gold, lock, wait for the partner's lock, then agree. Open begins with Forget, so
 * nothing of an earlier trade remains, and things on offer stay marked in the bag until they are
 * taken back or the trade is left.
 */
#include "screens/gamepanel/TradePage.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemPainter.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/BagPages.h"
#include "screens/gamepanel/PanelFrame.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"
#include "ui/Pointer.h"
#include "ui/StatusNotice.h"

namespace {

const OnLeavingGame leaving(TradePage::Forget);

// What the server hears. Gold lies in a place of its own.
enum Step { Puts = 2, Cancels, Locks = 5, Agrees = 7 };
constexpr int nobody = -1, goldPlace = 255, nothing = -1;

// For steps that concern no thing: place and quantity are only fillers here.
void Tell(Step step) {
    RequestService::SendTradeAction(step, nobody, goldPlace, nothing);
}

// The last pixel of the row's height stays free, which leaves a gap between rows.
void PaintWholeRow(const GamePanel &panel, GraphicsContext &g, int top) {
    g.SetColor(GamePanel::rowColour);
    g.FillRect(panel.listX, top, panel.listWidth, panel.rowHeight - 1);
}

}  // namespace

// ---- The tabs.

class TradePage::BagTab : public BagGrid {
public:
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override { PaintHelp(panel, g); }

    static void PaintHelp(const GamePanel &panel, GraphicsContext &g) {
        static constexpr const char *lines[] = {"Chọn vật phẩm", "Khóa giao dịch", "Chờ đối thủ khóa",
                                                "Nhấn nút 'Xong'"};
        PanelFrame::PaintPortrait(panel, g, Player::Me()->GetHeadIconId());
        for (int row = 0; row < std::ssize(lines); ++row) PanelFrame::PaintLine(panel, g, row, lines[row]);
    }
};

// What one of them gives: things, gold, and below it how far they are.
class TradePage::OfferTab : public PanelPage {
public:
    // The things come first, then one row each for gold, lock and done; an empty offer still has
    // these three.
    void LayOut(GamePanel &panel) override {
        panel.LayOutRows(Shown().things.Size() + rowsBelow, ItemPainter::rowHeight);
    }
    // Names a row by its content, not its position: a thing by its bag slot, and gold, lock and
    // done by -1, -2 and -3. So gold keeps its name when a thing is added above it.
    std::int64_t SubjectOf(const GamePanel &, int row) const override {
        const int below = BelowThings(row);
        return below >= 0 ? -1 - below : Shown().things.ElementAt(row)->slotIndex;
    }
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

protected:
    enum RowBelow { Gold, Lock, Done, rowsBelow };
    // Negative for a thing, otherwise a RowBelow. With 3 things, row 2 gives -1, row 3 Gold and
    // row 4 Lock.
    int BelowThings(int row) const { return row - Shown().things.Size(); }

    virtual const TradeOffer &Shown() const = 0;
    virtual void PaintState(const GamePanel &panel, GraphicsContext &g, int row, int top) const = 0;
    void ShowThing(GamePanel &panel) const;

private:
    void PaintGold(const GamePanel &panel, GraphicsContext &g, int row, int top) const;
};

// The partner's tab calls this for whichever row is chosen, so a row without a thing has to end at
// the null check.
void TradePage::OfferTab::ShowThing(GamePanel &panel) const {
    const Ref<Item> thing = Shown().things.ElementAt(panel.selectedRow);
    if (!thing) return;
    panel.OpenMenu({});
    panel.ShowDetails(*thing);
}

void TradePage::OfferTab::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        const int below = BelowThings(row);
        // The state rows leave before the veil is drawn, so their text and buttons stay clear when
        // the rest is dimmed.
        if (below > Gold) return PaintState(panel, g, row, top);
        if (below == Gold)
            PaintGold(panel, g, row, top);
        else
            ItemPainter::PaintRow(g, Shown().things.ElementAt(row),
                                  {panel.RowArea(top), row == panel.selectedRow});
        if (!mine.isLocked) return;
        constexpr int veil = 0xD1C9BB;
        g.SetColorAlpha(veil, 0.35f);
        g.FillRect(panel.listX, top, panel.listWidth, panel.rowHeight - 1);
    });
}

// A square as wide as the row is high holds the coin, and the words start 5 pixels to the right of
// it, in line with no regard to how long the sum is.
void TradePage::OfferTab::PaintGold(const GamePanel &panel, GraphicsContext &g, int row, int top) const {
    constexpr int square = 0x987B55, selectedSquare = 0x6F6455, toWords = 5;
    const int height = panel.rowHeight - 1, x = panel.listX + panel.rowHeight + toWords;
    g.SetColor(panel.RowColour(row));
    g.FillRect(panel.listX + panel.rowHeight, top, panel.listWidth - panel.rowHeight, height);
    g.SetColor(row == panel.selectedRow ? selectedSquare : square);
    g.FillRect(panel.listX, top, height, height);
    g.DrawImage(GamePanel::moneyImage, panel.listX + height / 2, top + height / 2, AnchorCombos::Centre);
    BitmapFont::fontGreen->DrawString(g, "Số tiền giao dịch", x, top + 1, BitmapFont::AlignLeft);
    BitmapFont::fontDarkGreen->DrawString(g, TextFormat::FormatThousandsLong(Shown().gold) + " vàng", x,
                                          top + 12, BitmapFont::AlignLeft);
}

class TradePage::OwnTab : public OfferTab {
public:
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override {
        BagTab::PaintHelp(panel, g);
    }

private:
    const TradeOffer &Shown() const override { return mine; }
    void PaintState(const GamePanel &panel, GraphicsContext &g, int row, int top) const override;
    static void LockOrLeave();
    static void AskToAgree();
};

// After the lock only the two state rows still react. Every branch but the last drops the
// selection; a thing keeps it, because its details belong to the selected row.
void TradePage::OwnTab::Choose(GamePanel &panel) {
    panel.HideDetails();
    const int below = BelowThings(panel.selectedRow);
    // Nine digits reach 999,999,999, which still fits the int that PutGold parses.
    constexpr int mostDigits = 9;
    if (below == Lock) {
        LockOrLeave();
    } else if (below == Done) {
        AskToAgree();
    } else if (mine.isLocked) {
        // It stays as it is.
    } else if (below == Gold) {
        GamePanel::Ask({"Nhập số tiền muốn giao dịch", "Nhập số tiền", true, mostDigits}, PutGold);
    } else {
        return ShowThing(panel);
    }
    panel.Select(-1);
}

// Who takes back the lock takes back the trade, with the same button.
void TradePage::OwnTab::LockOrLeave() {
    if (mine.isLocked) return AskToLeave();
    // Set at once, without waiting for an answer, so PutThing and PutGold refuse changes from here
    // on.
    mine.isLocked = true;
    // The same button now asks to cancel the trade, and the second half of a double tap would hit
    // it.
    Pointer::IgnoreDoubleTap();
    Tell(Locks);
}

// The button can be chosen at any time, so the conditions are checked here: both have locked, and
// the player hasn't agreed yet.
void TradePage::OwnTab::AskToAgree() {
    if (!mine.isLocked || !partners.isLocked || hasAgreed) return;
    Ask("Bạn có chắc muốn giao dịch với những vật phẩm trên không ?", Agree);
}

// The Lock row tells of the player's own lock and has the button to lock or, once locked, to
// cancel. The Done row tells of the partner's lock and gets its button only when both have locked.
void TradePage::OwnTab::PaintState(const GamePanel &panel, GraphicsContext &g, int row, int top) const {
    constexpr int buttonX = 22, margin = 5;
    const int middle = top + (panel.rowHeight - 1) / 2;
    const bool isOwn = BelowThings(row) == Lock;
    const bool isLocked = isOwn ? mine.isLocked : partners.isLocked;
    PaintWholeRow(panel, g, top);
    BitmapFont::fontGrey->DrawString(
        g, fmt::format("{} {} khóa giao dịch", isOwn ? "Bạn" : "Đối phương", isLocked ? "đã" : "chưa"),
        panel.listX + margin, middle - 6, BitmapFont::AlignLeft);
    const bool hasButton = isOwn ? !hasAgreed : mine.isLocked && partners.isLocked;
    if (!hasButton) return;
    PanelFrame::PaintSmallButton(g,
                                 !isOwn     ? "Xong"
                                 : isLocked ? "Hủy"
                                            : "Khóa",
                                 panel.listX + panel.listWidth - buttonX, middle, row == panel.selectedRow);
}

class TradePage::PartnersTab : public OfferTab {
public:
    void Choose(GamePanel &panel) override { ShowThing(panel); }
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override {
        if (!partner) return;
        PanelFrame::PaintPortrait(panel, g, partner->GetHeadIconId());
        PanelFrame::PaintCharacterCard(panel, g, *partner);
    }

private:
    const TradeOffer &Shown() const override { return partners; }
    // The Done row stays blank here, since only the player's own tab has anything to press.
    void PaintState(const GamePanel &panel, GraphicsContext &g, int row, int top) const override {
        if (BelowThings(row) != Lock) return;
        BitmapFont::fontBoldBrown->DrawString(
            g, partners.isLocked ? "Đã khóa giao dịch" : "Chưa khóa giao dịch",
            panel.listX + panel.listWidth / 2, top + (panel.rowHeight - 1) / 2 - 6, BitmapFont::AlignCenter);
    }
};

// The second panel shows just the partner's offer and needs no tabs. When the screen isn't wide,
// that offer becomes a third tab of the main panel.
Array<PanelPage::TabTitle> TradePage::Tabs(const GamePanel &panel) const {
    if (!panel.IsMain()) return {};
    Array<TabTitle> titles{{"Hành", "Trang"}, {"Item", "cho"}};
    if (!GamePanel::IsWide()) titles.push_back({"Item", "nhận"});
    return titles;
}

// Must agree with Tabs: 0 is the bag, 1 the own offer, and 2 or the second panel the partner's.
PanelPage &TradePage::Tab(const GamePanel &panel) {
    static BagTab bag;
    static OwnTab own;
    static PartnersTab others;
    if (!panel.IsMain() || panel.currentTab >= 2) return others;
    return panel.currentTab == 0 ? static_cast<PanelPage &>(bag) : own;
}

bool TradePage::HasBalances(const GamePanel &panel) const {
    return panel.IsMain() && panel.currentTab < 2;
}

// ---- What the server says.

void TradePage::Open(const Ref<Character> &newPartner) {
    // Comes first, because it also clears partner and isOn, which are set next.
    Forget();
    partner = newPartner;
    isOn = true;
    GamePanel::Open(GamePanel::Page::Trade);
    GamePanel::OpenSecond(GamePanel::Page::Trade);
    RequestService::SendRequestPlayerInfo(partner->charId);
}

void TradePage::TakeBack(int bagSlot) {
    const auto thing =
        std::ranges::find(mine.things, bagSlot, [](const auto &item) { return item->slotIndex; });
    if (thing == mine.things.end()) return;
    // MarkThings walks the offer, so the marks are taken off while the thing is still in it;
    // removed first, it would stay marked in the bag. The others are marked again afterwards.
    MarkThings(false);
    // A copy of the reference, as the found one lies inside the list that is being changed.
    mine.things.RemoveElement(Ref<Item>(*thing));
    MarkThings(true);
    PanelPage::Refresh(GamePanel::Page::Trade);
}

// Whoever was asked about other things hasn't agreed to these.
void TradePage::ShowPartners(TradeOffer offer) {
    // Also runs when the partner merely locks. The question whether to leave stays open, as it
    // doesn't depend on what is offered.
    if (!asksToLeave) TakeBackQuestion();
    partners = std::move(offer);
    PanelPage::Refresh(GamePanel::Page::Trade);
}

void TradePage::Ask(const std::string &question, std::function<void()> whenAgreed) {
    Dialogs::Ask(question, std::move(whenAgreed));
    // Remembered so that TakeBackQuestion can withdraw this very question later. The reference is
    // weak and doesn't keep the command alive.
    yesButton = Dialogs::info->leftCommand;
    asksToLeave = false;
}

void TradePage::TakeBackQuestion() {
    Dialogs::TakeBack(yesButton.Lock());
}

void TradePage::End() {
    // Cleared before the panel closes, so that Leave doesn't send a cancel for a trade that is
    // already over.
    isOn = false;
    TakeBackQuestion();
    const Ref<GamePanel> panel = GamePanel::instance;
    if (panel->isShown && panel->page == GamePanel::Page::Trade) panel->CloseAnd(nullptr);
}

void TradePage::BagChanged() {
    // The mark sits on the bag's objects, so new ones have to be looked up and marked again.
    if (isOn) MarkThings(true);
}

void TradePage::Forget() {
    TakeBackQuestion();
    // Needs the things of the old offer and so has to run before mine is emptied.
    MarkThings(false);
    mine = partners = {};
    partner = nullptr;
    isOn = hasAgreed = false;
}

// ---- What the player does.

// Nobody trades without seeing what they get.
void TradePage::Leave(GamePanel &panel) {
    if (!panel.IsMain()) return GamePanel::instance->CloseOrBack();
    if (isOn && !hasAgreed) {
        Silence::Begin();
        Tell(Cancels);
    }
    isOn = false;
    MarkThings(false);
    panel.ForgetTab();  // the next trade begins with the bag
}

void TradePage::TapBeside(GamePanel &panel) {
    isOn ? AskToLeave() : panel.CloseOrBack();
}

// A slip must not undo what two have agreed on.
void TradePage::AskToLeave() {
    Ask("Bạn có muốn hủy giao dịch không?", [] {
        GamePanel::instance->CloseOrBack();
        StatusNotice::ShowWaiting(Answers::Trade);
    });
    // After Ask, which resets it to false.
    asksToLeave = true;
}

// The offer holds copies, so the item in the bag is looked up for each; one no longer there is
// passed over.
void TradePage::MarkThings(bool isIn) {
    for (const Ref<Item> &thing : mine.things)
        if (const Ref<Item> item = ItemCommands::InBag(*thing)) item->isSelected = isIn;
}

ObjectList<Ref<Command>> TradePage::Offers(const GamePanel &, const Ref<Item> &item, bool isWorn) const {
    if (isWorn) return {ItemCommands::Button(ItemCommands::Action::TakeBack, item)};
    // The button holds its own reference to the item, since it may be pressed long after this
    // returns.
    return {GamePanel::Button("Sử dụng\nđể\ngiao dịch", [=] { PutThing(*item); })};
}

void TradePage::Agree() {
    if (!isOn) return;
    // Set before closing, otherwise Leave would take it for a cancelled trade.
    hasAgreed = true;
    Tell(Agrees);
    GamePanel::instance->CloseOrBack();
}

void TradePage::PutThing(const Item &item) {
    if (!isOn) return;
    if (mine.isLocked) return Dialogs::ShowOk("Vui lòng mở khóa trước khi sử dụng vật phẩm để giao dịch");
    // A bag slot can be offered once; to change the quantity, the thing has to be taken back
    // first.
    if (std::ranges::count(mine.things, item.slotIndex, [](const auto &thing) { return thing->slotIndex; }))
        return Dialogs::ShowOk("Đã có vật phẩm này");
    const Ref<Item> thing = ItemCommands::InBag(item);
    if (!thing) return;
    if (thing->quantity <= 1) return Put(*thing, 0);
    GamePanel::Ask({"Nhập số lượng muốn giao dịch", "Nhập số lượng", true}, [=](const std::string &text) {
        // While the player was typing, the trade may have ended or been locked, or the bag may
        // have changed, so all of it is checked again. From a stack of 5, 1 to 5 pass; 0, 6 and
        // unreadable text, which counts as 0, are refused.
        const Ref<Item> now = ItemCommands::InBag(*thing);
        if (!isOn || mine.isLocked || !now) return;
        const int quantity = GameUtil::ParseInt(text).value_or(0);
        if (quantity <= 0 || quantity > now->quantity)
            return Dialogs::ShowOk("Nhập sai số lượng, vui lòng nhập lại");
        Put(*now, quantity);
    });
}

// All of it when the quantity is 0. What lies in the trade is only a picture of what is in the bag.
void TradePage::Put(const Item &item, int quantity) {
    const auto thing = Make<Item>(item);
    thing->quantity = quantity;
    // Added before MarkThings, which marks only what is in the offer. The item in the bag keeps
    // its quantity.
    mine.things.AddElement(thing);
    MarkThings(true);
    RequestService::SendTradeAction(Puts, nobody, thing->slotIndex, quantity);
    PanelPage::Refresh(GamePanel::Page::Trade);
}

// The amount replaces the earlier one and isn't added to it, so 0 takes the gold back. No new
// layout is needed: the gold row is there anyway and reads the sum whenever it is painted.
void TradePage::PutGold(const std::string &text) {
    if (!isOn || mine.isLocked) return;
    const std::optional<int> amount = GameUtil::ParseInt(text);
    if (!amount || *amount < 0) return Dialogs::ShowOk("Nhập sai số tiền, vui lòng nhập lại");
    if (*amount > Player::Me()->gold) return Dialogs::ShowOk("Bạn không đủ tiền, vui lòng nhập lại");
    mine.gold = *amount;
    RequestService::SendTradeAction(Puts, nobody, goldPlace, *amount);
}
