/*
 * Runs the daily check-in: it reads the server's lists and answers, turns taps into requests and
 * paints the result. A list replaces days, gifts and milestones together and then shows the tab.
 * Checking in and claiming a milestone first reserve the one request that the panel's wait record
 * allows, and the matching answer frees it again. Touch handling and painting take their boxes
 * from the same functions, so what is seen is also what can be tapped.
 */
#include "windows/CheckInTab.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/Message.h"
#include "core/MessageReader.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/hud/NoticeBubble.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"
#include "windows/WelfarePanel.h"

namespace {

enum Action { List, Today, Take, Close = 99 };

// The record belongs to the panel and is shared by both kinds of request here, so a claim can't
// start while a check-in waits for its answer, and the other way round.
AnswersDue &Due() {
    return WelfarePanel::due[WelfarePanel::CheckIn];
}

constexpr int mostShown = 6;  // rewards of a milestone
constexpr Sheet::Box checkInButton{1293, 226, 233, 60}, barArea{461, 725, 999, 177}, help{1490, 831, 36, 36},
    helpButton{1460, 821, 230, 56}, infoBox{1299, 590, 368, 229};
constexpr int cardDistance = 166, cardWidth = 120, firstCard = 521, barTop = 845;

// A row of five above a row of six.
constexpr Sheet::Box CellAt(int index) {
    // Index 0 to 4 fill the upper row and 5 to 10 the lower one, which starts further left: index
    // 5 lands at x 432, index 10 at 432 + 188 * 5 = 1372.
    constexpr int size = 109, upperRow = 5;
    return index < upperRow ? Sheet::Box{527 + 187 * index, 402, size, size}
                            : Sheet::Box{432 + 188 * (index - upperRow), 552, size, size};
}

}  // namespace

// The day counts are fixed here, not sent as a table by the server. ReadDays finds a milestone by
// its day count, while claims and their answers name it by its position in this table.
Table<CheckInTab::Milestone, CheckInTab::milestoneCount> CheckInTab::milestones = [] {
    constexpr int days[] = {1, 3, 6, 9, 12, 15, 18, 21, 24, 27, 30};
    Table<Milestone, milestoneCount> made;
    for (int i = 0; i < milestoneCount; ++i) made[i].days = days[i];
    return made;
}();

// Only the daily flag is dropped, so IsWaiting is true again until the next list; days, gifts and
// milestones stay as they were until then.
void CheckInTab::Forget() {
    isCheckedIn = false;
}

void CheckInTab::CloseBoxes() {
    showsInfo = false;
    openMilestone = -1;
}

void CheckInTab::LoadImages() {
    header = Sheet::Load("/PhucLoi/thanh_dd");
    // The file names count from 1, the table from 0.
    for (int i = 0; i < milestoneCount; ++i)
        milestones[i].card = Sheet::Load("/PhucLoi/hq_" + std::to_string(i + 1));
}

void CheckInTab::Ask() {
    RequestService::SendCheckIn(List);
}

// ---- What the server says.

void CheckInTab::ReadMessage(Message &message) {
    MessageReader &reader = message.Reader();
    switch (reader.ReadUnsignedByte()) {
        case List: return ReadDays(reader);
        case Today: return HearOfCheckIn(reader);
        case Take: return HearOfMilestone(reader);
        case Close: return WelfarePanel::Close();
        default: return;
    }
}

void CheckInTab::ReadDays(MessageReader &reader) {
    const int newDays = reader.ReadInt();
    const bool isDone = reader.ReadBoolean();
    // Work goes on in a copy, which keeps the day counts and the card images. Claims and rewards
    // are emptied first, so a milestone that the server leaves out doesn't keep those of an
    // earlier list.
    Table<Milestone, milestoneCount> read = milestones;
    for (Milestone &milestone : read) {
        milestone.isClaimed = false;
        milestone.rewards = {};
    }
    for (int left = reader.ReadByte(); left > 0; --left) {
        const int day = reader.ReadInt();
        const bool isClaimed = reader.ReadBoolean();
        const int count = reader.ReadByte();
        const Array<RewardItem> rewards = RewardItem::ReadList(reader, count, RewardItem::Kind::DailyGift);
        // The entry has been read to its end by now, so one with an unknown day count can be
        // skipped without the reader losing its place.
        auto *milestone = std::ranges::find(read, day, &Milestone::days);
        if (milestone == read.end()) continue;
        milestone->isClaimed = isClaimed;
        milestone->rewards = rewards;
    }
    // There are eleven cells, so further gifts stay unread; nothing else is read from the message
    // after them.
    const int count = std::min(reader.ReadByte(), cellCount);
    gifts = RewardItem::ReadList(reader, count, RewardItem::Kind::DailyGift, 1);
    milestones = read;
    days = newDays;
    isCheckedIn = isDone;
    WelfarePanel::Show(WelfarePanel::CheckIn);
}

void CheckInTab::HearOfCheckIn(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int newDays = reader.ReadInt();
    RewardItem gift;
    gift.itemId = reader.ReadShort();
    gift.quantity = reader.ReadUnsignedShort();
    const bool isMilestone = reader.ReadBoolean();
    const int milestone = reader.ReadByte();
    // The wait ends before any of the returns below, whatever the outcome. Otherwise a refusal
    // would keep both buttons blocked until the wait lapsed.
    Due().End();
    if (!succeeded && isCheckedIn) return;  // it had been asked for twice
    if (!succeeded)
        return WelfarePanel::HearRefusal(WelfarePanel::CheckIn, "Điểm danh thất bại! Vui lòng thử lại.");
    days = newDays;
    isCheckedIn = true;
    RewardWindow::ShowReceived({gift});
    // The server sends a position, not a number of days: 2 stands for the milestone of 6 days. A
    // position outside the table gives no notice, though the gift above is still shown.
    if (isMilestone && milestones.Has(milestone))
        NoticeBubble::ShowNotice(
            fmt::format("Đạt mốc {} ngày! Nhận quà mốc ngay!", milestones[milestone].days));
}

void CheckInTab::HearOfMilestone(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int milestone = reader.ReadByte();
    Due().End();
    if (!succeeded)
        return WelfarePanel::HearRefusal(WelfarePanel::CheckIn, "Nhận quà mốc thất bại! Vui lòng thử lại.");
    // The position comes from the message, so it is checked before it is used as an index.
    if (!milestones.Has(milestone)) return;
    milestones[milestone].isClaimed = true;
    if (const Array<RewardItem> &rewards = milestones[milestone].rewards; !rewards.empty())
        RewardWindow::ShowReceived(rewards);
}

// ---- What the player does.

void CheckInTab::CheckIn() {
    if (isCheckedIn) return NoticeBubble::ShowNotice("Hôm nay bạn đã điểm danh rồi!");
    // A second tap ends here as long as an answer is awaited, so nothing is sent twice.
    if (!Due().Begin(Today)) return;
    RequestService::SendCheckIn(Today);
}

void CheckInTab::Claim(int index) {
    // The index must be a valid position in the table; it comes from openMilestone while a popup
    // is open. The two checks answer from what the last messages said, without asking the server.
    const Milestone &milestone = milestones[index];
    if (milestone.isClaimed) return NoticeBubble::ShowNotice("Đã nhận mốc này rồi!");
    if (days < milestone.days)
        return NoticeBubble::ShowNotice(fmt::format("Chưa đủ {} ngày điểm danh!", milestone.days));
    if (!Due().Begin(Take)) return;
    // The popup closes only when the claim really goes out; with another request under way it
    // stays open for a later try.
    openMilestone = -1;
    RequestService::SendCheckInClaimMilestone(index);
}

bool CheckInTab::Update() {
    // An open popup or info box takes all input, so nothing beneath it can be scrolled or tapped.
    // Otherwise the result is true when a tap was taken.
    if (openMilestone != -1) return UpdateMilestone();
    if (showsInfo) {
        if (Sheet::IsLeft()) showsInfo = false;
        return true;
    }
    // The content is 60 + 11 * 166 = 1886 wide, against 999 for the visible area. The 60 are the
    // space before the first card.
    Sheet::SetUp(bar, barArea, firstCard - barArea.x + milestoneCount * cardDistance, false);
    const bool isBarTap = bar.UpdateTouch().tapped;
    bar.Update();
    // The bar has already decided that this was a tap and not a drag, so only the place is tested
    // here. CardOf takes the scrolled distance into account.
    if (isBarTap)
        for (int i = 0; i < milestoneCount; ++i)
            if (Sheet::IsUnderPointer(CardOf(i))) openMilestone = i;
    if (Sheet::IsTapped(checkInButton)) {
        CheckIn();
        return true;
    }
    if (Sheet::IsTapped(helpButton)) return showsInfo = true;
    for (int i = 0; i < gifts.Size(); ++i)
        if (Sheet::IsTapped(CellAt(i))) {
            RewardWindow::ShowItem(gifts[i]);
            return true;
        }
    // A tap on the bar counts as taken even if it fell between two cards.
    return isBarTap;
}

bool CheckInTab::UpdateMilestone() {
    const Sheet::Box popup = PopupOf(openMilestone);
    const Array<RewardItem> &rewards = milestones[openMilestone].rewards;
    // PaintPopup limits the count in the same way. RewardIn depends on it, so two different counts
    // would put the tap areas beside the painted cells.
    const int count = std::min(rewards.Size(), mostShown);
    for (int i = 0; i < count; ++i)
        if (Sheet::IsTapped(RewardIn(popup, i, count))) {
            RewardWindow::ShowItem(rewards[i]);
            return true;
        }
    if (Sheet::IsTapped(ButtonIn(popup)))
        Claim(openMilestone);
    else if (Sheet::IsLeft(popup, {}))
        openMilestone = -1;
    return true;
}

// ---- Where things are.

Sheet::Box CheckInTab::CardOf(int milestone) {
    return {firstCard + cardDistance * milestone - Sheet::Scrolled(bar), barArea.y, cardWidth, 105};
}

Sheet::Box CheckInTab::PopupOf(int milestone) {
    constexpr int leftmost = 233, rightmost = 1267;
    // The popup starts 150 left of its card and is held within the window: the first card,
    // unscrolled at 521, gives 371, while a card at 1500 would give 1350 and is held at 1267.
    return {std::clamp(CardOf(milestone).x - 150, leftmost, rightmost), 350, 421, 438};
}

// Up to three large ones; more are smaller, and from five on they stand in two rows.
Sheet::Box CheckInTab::RewardIn(const Sheet::Box &popup, int index, int count) {
    constexpr int edge = 12, top = 440, room = 218;
    const bool areLarge = count <= 3;
    // The count must be at least 1, as it becomes a divisor; the callers only ask from within a
    // loop over the rewards. Five rewards give size 85, three in a row and (5 + 2) / 3 = 2 rows.
    const int size = areLarge ? 110 : 85, inRow = count <= 4 ? count : 3, rows = (count + inRow - 1) / inRow;
    const int row = index / inRow, cells = std::min(inRow, count - row * inRow);
    // Each row is spread by its own number of cells. With five rewards in a popup 421 wide, the
    // first row has gaps of (397 - 255) / 4 = 35, and the second, with two cells, (397 - 170) / 3
    // = 75.
    const int gap = (popup.width - 2 * edge - cells * size) / (cells + 1);
    const int above = areLarge ? 0 : (room - rows * (size + 10)) / 2;
    return {popup.x + edge + gap + index % inRow * (gap + size), top + above + row * (size + 10), size, size};
}

Sheet::Box CheckInTab::ButtonIn(const Sheet::Box &popup) {
    return {popup.x + 61, 663, 299, 80};
}

// It ends at the dot of the last milestone that was reached, and grows towards the next.
int CheckInTab::LitLength() {
    // Measured from the left end of the bar to the middle of the first dot: the card starts 60 in,
    // its dot another 42, and half a dot is 18.
    constexpr int toFirstDot = 120;
    if (days <= milestones[0].days) return std::max(days, 0) * toFirstDot / milestones[0].days;
    for (int i = 1; i < milestoneCount; ++i) {
        const int from = milestones[i - 1].days, to = milestones[i].days;
        // Multiplying before dividing keeps the fraction of the way. Day 4 lies between 3 and 6,
        // so the length is 120 + 166 + 1 * 166 / 3 = 341.
        if (days < to)
            return toFirstDot + cardDistance * (i - 1) + (days - from) * cardDistance / (to - from);
    }
    return toFirstDot + cardDistance * (milestoneCount - 1);
}

// ---- The picture.

void CheckInTab::Paint(GraphicsContext &g) const {
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    Sheet::Draw(g, header, {383, 217, 1155, 78});
    Sheet::WriteAcross(g, white, "Điểm danh hàng ngày để nhận những phần thưởng!", 403, 256,
                       BitmapFont::AlignLeft, 880);
    // The text for work in progress asks for Today, so a milestone claim under way doesn't change
    // this button.
    SheetWidgets::PaintButton(g, checkInButton,
                              Due().IsUnderWay(Today) ? "Đang xử lý..."
                              : isCheckedIn           ? "Đã điểm"
                                                      : "Điểm danh",
                              !isCheckedIn);

    Sheet::Draw(g, SheetWidgets::listFrame, {278, 322, 1365, 406});
    Sheet::Write(g, white, "Nhận ngẫu nhiên 1 vật phẩm", 298, 332, BitmapFont::AlignLeft);
    for (int i = 0; i < cellCount; ++i) {
        const Sheet::Box cell = CellAt(i);
        Sheet::Draw(g, SheetWidgets::cellBox, cell);
        if (gifts.Has(i)) RewardWindow::PaintReward(g, gifts[i], cell);
        // The lock marks both a cell without a gift and, once today's check-in is done, every
        // cell.
        if (!gifts.Has(i) || isCheckedIn)
            Sheet::Draw(g, SheetWidgets::lockImage, {cell.x, cell.y + 6, 24, 31});
    }
    PaintMilestones(g);
    SheetWidgets::PaintHelp(g, help);
    if (showsInfo)
        SheetWidgets::PaintInfo(g, infoBox,
                                "Điểm danh hằng ngày để nhận ngẫu nhiên 1 trong những phần quà hấp dẫn");
    // Painted last, so that it covers the cards and cells beneath it.
    if (openMilestone != -1) PaintPopup(g);
}

void CheckInTab::PaintMilestones(GraphicsContext &g) {
    constexpr int barHeight = 9, dotSize = 37, fromCard = 42;
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    Sheet::WriteAcross(g, white, "Tích lũy", 445, 815, BitmapFont::AlignRight);
    Sheet::WriteAcross(g, white, fmt::format("({}/30)", days), 445, 857, BitmapFont::AlignRight);
    Sheet::Clip(g, {barArea.x, barArea.y, barArea.width + 25, barArea.height + 20});
    const int left = barArea.x - Sheet::Scrolled(bar);
    Sheet::Draw(g, SheetWidgets::darkBar, {left, barTop, cardDistance * milestoneCount + 14, barHeight});
    if (days > 0) Sheet::Draw(g, SheetWidgets::litBar, {left, barTop, LitLength(), barHeight});
    for (int i = 0; i < milestoneCount; ++i) {
        const Milestone &milestone = milestones[i];
        const Sheet::Box card = CardOf(i);
        Sheet::Draw(g, milestone.card, card);
        Sheet::Write(g, white, fmt::format("{} ngày", milestone.days), card.x + cardWidth / 2, 868,
                     BitmapFont::AlignCenter);
        Sheet::Draw(g, days < milestone.days ? SheetWidgets::darkDot : SheetWidgets::litDot,
                    {card.x + fromCard, barTop - 14, dotSize, dotSize});
    }
    // The arrows start 36 left of the bar area and end beyond its right side, so the clip has to
    // be lifted before they are painted.
    Screen::ResetClip(g);
    SheetWidgets::PaintArrows(g, bar, {barArea.x - 36, barArea.y, barArea.width + 96, 90});
}

void CheckInTab::PaintPopup(GraphicsContext &g) {
    const Milestone &milestone = milestones[openMilestone];
    const Sheet::Box popup = PopupOf(openMilestone);
    Sheet::Draw(g, SheetWidgets::rewardPopup, popup);
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, fmt::format("Thưởng mốc {} ngày", milestone.days),
                       popup.x + popup.width / 2, 392, BitmapFont::AlignCenter);
    const int count = std::min(milestone.rewards.Size(), mostShown);
    for (int i = 0; i < count; ++i) {
        const Sheet::Box cell = RewardIn(popup, i, count);
        Sheet::Draw(g, SheetWidgets::rewardFrame, cell);
        RewardWindow::PaintReward(g, milestone.rewards[i], cell);
        if (days < milestone.days) Sheet::Draw(g, SheetWidgets::lockImage, {cell.x, cell.y, 24, 31});
    }
    // It looks enabled only when a claim can succeed by the known state; a tap in the other cases
    // still reaches Claim, which tells the reason.
    SheetWidgets::PaintButton(g, ButtonIn(popup),
                              milestone.isClaimed     ? "Đã nhận"
                              : days < milestone.days ? "Chưa đủ ngày"
                                                      : "Nhận ngay",
                              !milestone.isClaimed && days >= milestone.days);
}
