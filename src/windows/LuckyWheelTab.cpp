/*
 * Runs the wheel of luck: shows the prizes for a kind of ticket, sends a spin, and moves a light
 * around the ring until it rests on the slot the server named. Select asks for prizes and ticket
 * count, and Spin won't start before they have come. Then Update hands each step to MoveLight,
 * while HearOfSpin stores the winnings and the target slot. Stop shows the winnings, whether the
 * light got there, the window was closed, or the answer came late. An unknown target slot is what
 * marks a spin as unanswered.
 */
#include "windows/LuckyWheelTab.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <numbers>

#include "core/GameTime.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "host/Clock.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "screens/hud/NoticeBubble.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"

namespace {

// Lives as long as the program and has Forget called when the game is left, so that no light goes
// on for an answer that can't come.
const OnLeavingGame leaving(LuckyWheelTab::Forget);

// The index is the kind of ticket that requests carry, and also the row of its tab, so the order
// matters.
constexpr struct {
    const char *title, *name;
} kinds[] = {{"Quay Vé Thường", "vé thường"}, {"Quay Vé Vip", "vé VIP"}, {"Quay Vé Event", "vé event"}};

constexpr Sheet::Box window{224, 132, 1473, 837}, closeButton{1651, 110, 74, 69};

// What a button offers. The number of spins is also the number of tickets that Spin asks for.
struct Button {
    int spins;
    Sheet::Box box;
    const char *caption;
};
constexpr Button buttons[] = {{1, {818, 846, 270, 60}, "Quay X1"}, {10, {1264, 846, 270, 60}, "Quay X10"}};

constexpr Sheet::Box TabOf(int kind) {
    // Tabs are 84 high and 100 apart, which leaves 16 between them. Taps and painting share this.
    return {265, 272 + 100 * kind, 340, 84};
}

// Around a field of six by four, clockwise from its upper left corner.
constexpr Sheet::Box SlotAt(int slot) {
    constexpr int right = 5, bottom = 3, distance = 163, size = 109;
    // The column rises along the top, stays at 5 down the right side, and falls along the bottom;
    // the clamp holds it still at the sides. Slot 6 gives 5, slot 9 gives 13 - 9 = 4, slot 15
    // gives -2 and so 0.
    const int column = std::clamp(slot <= right + bottom ? slot : 2 * right + bottom - slot, 0, right);
    // The row follows the same way, five slots behind: slot 3 gives -2 and so 0, slot 6 gives 1,
    // slot 9 gives 7 and so 3, slot 15 gives 1.
    const int row =
        std::clamp(slot <= right + bottom ? slot - right : 2 * (right + bottom) - slot, 0, bottom);
    return {696 + distance * column, 221 + distance * row, size, size};
}

constexpr Sheet::Box Centred(int x, int y, int width, int height) {
    return {x - width / 2, y - height / 2, width, height};
}

}  // namespace

void LuckyWheelTab::LoadImages() {
    panel = Sheet::Load("/VongQuay/activity-panel");
    banner = Sheet::Load("/VongQuay/title_vq");
    frameRight = Sheet::Load("/VongQuay/vq_frame_right");
    frameLeft = Sheet::Load("/VongQuay/vq_frame_left");
    card = Sheet::Load("/VongQuay/vq_card");
    glow = Sheet::Load("/VongQuay/vq_glow");
    wheel = Sheet::Load("/VongQuay/bgrong");
    spark = Sheet::Load("/VongQuay/vq_spark");
    line = Sheet::Load("/PhucLoi/Line");
    slot = Sheet::Load("/VongQuay/slot_vq_nor");
    litSlotImage = Sheet::Load("/VongQuay/slot_vq_sel");
    button = Sheet::Load("/VongQuay/btn_quay_nor");
    pressedButton = Sheet::Load("/VongQuay/btn_quay_sel");
    tab = Sheet::Load("/VongQuay/tab_vq_thuong");
    selectedTab = Sheet::Load("/VongQuay/tab_vq_chon");
}

void LuckyWheelTab::Open() {
    GameWindows::Open(isOpen);
    Select(0);
}

void LuckyWheelTab::Close() {
    isOpen = false;
    // An answered spin is cut short and its winnings shown. An unanswered one stays, and
    // HearOfSpin shows them when they come.
    if (isSpinning && targetSlot != unknown) Stop();
}

void LuckyWheelTab::Select(int kind) {
    enum { Show };
    ticketKind = kind;
    // Count and prizes belong to the kind that was left. Until the new ones come, the unknown
    // count keeps Spin from starting.
    ticketCount = unknown;
    prizes.clear();
    due.ExpectList();
    RequestService::SendLuckyWheel(Show, kind);
}

void LuckyWheelTab::Forget() {
    // The rest of a spin may stay as it is, since Spin sets it anew.
    isSpinning = false;
}

// ---- What the server says.

void LuckyWheelTab::ReadMessage(Message &message) {
    enum { Prizes, SpunOnce, SpunTenTimes };
    MessageReader &reader = message.Reader();
    switch (reader.ReadUnsignedByte()) {
        case Prizes: return ReadPrizes(reader);
        case SpunOnce:
        // One spin and ten are answered in the same form; the number of items tells them apart.
        case SpunTenTimes: return HearOfSpin(reader);
        default: return;
    }
}

void LuckyWheelTab::ReadPrizes(MessageReader &reader) {
    constexpr int chance = 4;  // bytes
    reader.ReadInt();          // spare tickets, which nothing shows
    const int tickets = reader.ReadInt(), count = reader.ReadUnsignedByte();
    const auto newPrizes = RewardItem::ReadList(reader, count, RewardItem::Kind::Prize, chance);
    const bool isTold = GameWindows::IsTold(due);
    // It doesn't say of which kind. When the player has gone on to another, that one's comes next, but not if
    // the server has answered only this.
    prizes = newPrizes;
    ticketCount = tickets;
    if (isTold) GameWindows::Open(isOpen);
}

void LuckyWheelTab::HearOfSpin(MessageReader &reader) {
    // The player may be looking at another kind by now. Then neither the ticket count nor the
    // texts of the prizes fit this answer, and both are left alone.
    const bool succeeded = reader.ReadBoolean(), isShown = spunKind == ticketKind;
    // Not used, but it has to be read to get to the ticket count.
    reader.ReadInt();
    const int tickets = reader.ReadInt();
    due.End();
    if (isShown) ticketCount = tickets;
    if (!succeeded) {
        isSpinning = false;
        return NoticeBubble::ShowNotice(
            fmt::format("Không đủ {} hoặc lỗi, vui lòng thử lại!", kinds[spunKind].name));
    }
    int last = 0;
    Array<RewardItem> items;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // Each item comes with its slot. After ten spins the light stops at the slot of the last
        // one.
        last = reader.ReadUnsignedByte();
        RewardItem item;
        item.itemId = reader.ReadUnsignedShort();
        item.quantity = reader.ReadUnsignedShort();
        // The answer has no descriptions, so they are taken from the prize in the same slot, if it
        // is on show.
        if (isShown && prizes.Has(last)) item.lines = prizes[last].lines;
        items.push_back(item);
    }
    won = items;
    // A slot beyond 15 would never be reached, and the time limit doesn't hold for answered spins:
    // the light would run on for ever.
    targetSlot = std::min(last, slotCount - 1);
    if (!isOpen || !isSpinning) Stop();  // what was won is seen, however late it comes
}

// ---- The light.

void LuckyWheelTab::Spin(int count) {
    enum { Once = 1, TenTimes };
    // Asked first, because unknown is -1 and would otherwise be reported as too few tickets.
    if (ticketCount == unknown) return NoticeBubble::ShowNotice("Đang xử lý...");
    if (ticketCount < count)
        return NoticeBubble::ShowNotice(
            fmt::format("Không đủ {}! Cần {} cái.", kinds[ticketKind].name, count));
    // Nothing of the spin is touched before this, so a tap that is turned away changes nothing.
    if (!due.Begin()) return;
    isSpinning = true;
    spunKind = ticketKind;
    litSlot = stepsDone = 0;
    // The slot of the last spin must go, or the light would take it for this one's answer.
    targetSlot = unknown;
    constexpr int firstWait = 250;
    untilStep = firstWait;
    RequestService::SendLuckyWheel(count == 1 ? Once : TenTimes, ticketKind);
}

// It speeds up, runs until the answer is there, and slows down before the slot that it stops at.
void LuckyWheelTab::MoveLight() {
    // Counted in steps. With 16 slots, 64 are four rounds and 320 are twenty.
    constexpr int leastSteps = 64, speedsUpFor = 19, maySlowFrom = 41, mostSteps = 320, slowsOver = 8;
    constexpr int fast = 80, slower = 170;  // milliseconds a step, and how much more it can be
    constexpr int aMoment = 1000;
    // What is left below zero is carried into the next wait, so the light keeps its pace on
    // average although it moves in whole game steps.
    untilStep -= GameTime::stepMillis;
    if (untilStep > 0) return;
    litSlot = (litSlot + 1) % slotCount;
    ++stepsDone;
    const bool isAnswered = targetSlot != unknown;
    // The light starts at slot 0, so after n steps it is at n modulo 16. With an early answer of
    // slot 5 it stops at step 69, the first one from 64 on that fits.
    if (isAnswered && stepsDone >= leastSteps && litSlot == targetSlot) return Stop();
    const bool isRefused = !isAnswered && due.IsAnswered(aMoment);  // in words
    // The time limit is for unanswered spins. Should the answer still come afterwards, HearOfSpin
    // finds no light running and shows the winnings directly.
    if (isRefused || (!isAnswered && stepsDone > mostSteps)) {
        isSpinning = false;
        if (!isRefused) NoticeBubble::ShowNotice("Hết thời gian chờ, vui lòng thử lại!");
        return;
    }
    untilStep += fast;
    if (stepsDone <= speedsUpFor) {
        // The extra wait shrinks to nothing: 80 + 170 - 8 = 242 after the first step, 80 after the
        // nineteenth.
        untilStep += slower - slower * stepsDone / speedsUpFor;
    } else if (isAnswered && stepsDone >= maySlowFrom) {
        // From 1 to 16, never 0: on the target itself a whole round is still to go.
        const int toGo = (targetSlot - litSlot + slotCount - 1) % slotCount + 1;
        // Eight or more steps away there is no extra wait. One step away it is 170 - 21 = 149, so
        // the last step takes 229.
        untilStep += slower - slower * std::min(toGo, slowsOver) / slowsOver;
    }
}

void LuckyWheelTab::Stop() {
    // To be called once the answer is there, as only then does won hold this spin's items.
    isSpinning = false;
    RewardWindow::ShowReceived(won);
}

void LuckyWheelTab::Update() {
    if (isSpinning) return MoveLight();
    for (const Button &spin : buttons)
        if (Sheet::IsTapped(spin.box)) return Spin(spin.spins);
    // Prizes beyond the sixteenth have no slot and can't be tapped. There may also be fewer than
    // slots.
    for (int i = 0; i < std::min(prizes.Size(), slotCount); ++i)
        if (Sheet::IsTapped(SlotAt(i))) return RewardWindow::ShowItem(prizes[i]);
    // A tap on the chosen kind is passed over, as Select would empty the ring and ask for the same
    // again.
    for (int kind = 0; kind < std::ssize(kinds); ++kind)
        if (Sheet::IsTapped(TabOf(kind)) && kind != ticketKind) return Select(kind);
    if (Sheet::IsLeft(window, closeButton)) Close();
}

// ---- The picture.

void LuckyWheelTab::Paint(GraphicsContext &g) {
    Sheet::Draw(g, panel, window);
    Sheet::Draw(g, SheetWidgets::closeMark, closeButton);
    constexpr Sheet::Box title{580, 92, 760, 81};
    Sheet::Draw(g, banner, title);
    Sheet::WriteTitleAcross(g, "Nhận ngay quà khủng cùng Velmor", title);

    Sheet::Draw(g, frameRight, {655, 190, 1010, 755});
    PaintBackdrop(g);
    Sheet::Draw(g, line, {605, 206, 8, 713});
    for (int i = 0; i < slotCount; ++i) {
        constexpr int rim = 13;
        // The slot's picture is larger than the place of the prize, which is painted on top of it.
        Sheet::Draw(g, isSpinning && i == litSlot ? litSlotImage : slot, SlotAt(i).Grown(rim));
        if (prizes.Has(i)) RewardWindow::PaintReward(g, prizes[i], SlotAt(i));
    }
    for (const Button &spin : buttons) {
        Sheet::Draw(g, isSpinning ? pressedButton : button, spin.box);
        Sheet::WriteInMiddle(g, BitmapFont::fontBoldBrown, isSpinning ? "Đang quay..." : spin.caption,
                             spin.box);
    }
    PaintKinds(g);
}

// It breathes and sways, and sparks rise before it.
void LuckyWheelTab::PaintBackdrop(GraphicsContext &g) {
    constexpr int x = 1153, y = 519;
    // Taken from the clock and not from the steps of the game, so the movement depends on the time
    // that has passed and nothing has to be stored.
    const double time = static_cast<double>(host::Clock::MonotonicMillis()) / 1000;
    const auto wave = [time](double speed, double shift = 0) { return std::sin(speed * time + shift); };
    const auto part = [](double value) { return value - std::floor(value); };
    const auto whole = [](double value) { return static_cast<int>(value); };

    // The glow goes from 0.95 to 1.09 of its size, the wheel from 0.988 to 1.012.
    const double swollen = 1.02 + 0.07 * wave(1.8), grown = 1 + 0.012 * wave(1.5, 1);
    Sheet::Draw(g, glow, Centred(x, y, whole(918.75 * swollen), whole(519.75 * swollen)));
    Sheet::Draw(
        g, wheel,
        Centred(x + whole(4 * wave(0.9)), y + whole(9 * wave(1.5)), whole(875 * grown), whole(495 * grown)));

    constexpr int sparks = 22, left = 746, width = 815, bottom = 767, height = 515;
    for (int i = 0; i < sparks; ++i) {  // each with its own place, size and speed
        // How far up the spark is, from 0 to 1, and then from the bottom again. At 0.1 to 0.17 a
        // second the way takes about six to ten seconds.
        const double risen = part(0.137 * i + time * (0.1 + 0.07 * part(0.618 * i)));
        const double flicker = 0.7 + 0.3 * wave(6, 1.7 * i);
        // The sine is 0 at both ends of the way, so a spark grows from nothing and is gone again
        // before it jumps back to the bottom. In between it is at most 30 wide.
        const int size = whole(flicker * (10 + 20 * part(0.73 * i)) * std::sin(std::numbers::pi * risen));
        Sheet::Draw(g, spark,
                    Centred(left + whole(width * part(0.381 * i + 0.07) + 14 * wave(1.2, i)),
                            bottom - whole(height * risen), size, size));
    }
}

// Painted after the wheel. The frame and the card come first, as the tabs lie on them.
void LuckyWheelTab::PaintKinds(GraphicsContext &g) {
    Sheet::Draw(g, frameLeft, {255, 190, 360, 755});
    Sheet::Draw(g, card, {271, 200, 328, 735});
    for (int kind = 0; kind < std::ssize(kinds); ++kind) {
        const Sheet::Box box = TabOf(kind);
        Sheet::Draw(g, kind == ticketKind ? selectedTab : tab, box);
        Sheet::WriteTitleAcross(g, kinds[kind].title, box);
    }
}
