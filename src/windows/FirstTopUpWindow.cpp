/*
 * Runs a window with two pages, the top-up milestones and the member card, of which showsCard
 * picks the one that is drawn and tapped. Requests go out with an Action, and the answers come
 * back through ReadMessage, which picks a reader by the same numbers. Two AnswersDue, one for each
 * page, keep track of what was asked: a tap must Begin there before it sends, and the answer calls
 * End whether it succeeded or not. Drawing and tapping share the boxes from CellOf and ButtonOf,
 * so both agree on where things are.
 */
#include "windows/FirstTopUpWindow.h"

#include <algorithm>

#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "screens/hud/NoticeBubble.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"

namespace {

// Nothing refers to this object later; it is here for its constructor, which is given Forget.
const OnLeavingGame leaving(FirstTopUpWindow::Forget);

constexpr Sheet::Box window{192, 28, 1536, 1024}, closeButton{1640, 150, 60, 56};
// The cell, the text and the gift button lie below each other inside cardBox: 325 to 434, 447 to
// 662 and 668 to 728, with the box ending at 729.
constexpr Sheet::Box cardWindow{0, 57, 1920, 966}, cardClose{1556, 105, 74, 69}, cardBox{894, 325, 662, 404},
    cardCell{894, 325, 109, 109}, cardTextArea{894, 447, 662, 215}, cardGiftButton{1382, 668, 174, 60},
    buyButton{1116, 793, 253, 72};
// The bar runs from the middle of the first milestone, 992, to that of the second, 1432. CellOf
// and ButtonOf repeat the distance of 440, so all three must change together.
constexpr int margin = 20, barLeft = 992, barTop = 376, barLength = 440, cells = 6;
// Sent in place of an index when a request isn't about one milestone, as with the lists and the
// card.
constexpr int none = 255;  // of the milestones is meant

constexpr const char *failed = "Nhận quà thất bại! Vui lòng thử lại.";

}  // namespace

Table<FirstTopUpWindow::Milestone, 2> FirstTopUpWindow::milestones;

void FirstTopUpWindow::Forget() {
    Close();
    // Enough to make HasGiftWaiting false until the next answer. The entries aren't replaced as a
    // whole because they also hold the images, which only LoadImages loads.
    for (Milestone &milestone : milestones) milestone.isReached = false;
}

void FirstTopUpWindow::LoadImages() {
    cardBackground = Sheet::Load("/NapDau/Bg_0");
    cardPanel = Sheet::Load("/NapDau/Bg_1");
    ornament = Sheet::Load("/NapDau/hinh_trang_tri");
    banner = Sheet::Load("/NapDau/Khuyen_mai");
    topUpSign = Sheet::Load("/NapDau/Button_Nap");
    milestoneBackground = Sheet::Load("/NapDau/bg_goi_tan_thu3");
    plate = Sheet::Load("/NapDau/plate_moc");
    cardFrame = Sheet::Load("/NapDau/FrameBackground1");
    milestones[0].image = Sheet::Load("/NapDau/moc_10k");
    milestones[1].image = Sheet::Load("/NapDau/moc_70k");
}

// ---- What the server says.

void FirstTopUpWindow::AskForMilestones() {
    milestonesDue.ExpectList();
    RequestService::SendFirstTopUp(Milestones, none);
}

// Asks for both pages without showing either, which is the difference from Open.
void FirstTopUpWindow::AskQuietly() {
    AskForMilestones();
    cardDue.ExpectList();
    RequestService::SendFirstTopUp(Card, none);
}

// The page appears at once with what is known so far, and the answer refreshes it.
void FirstTopUpWindow::Open() {
    Show(false);
    AskForMilestones();
}

void FirstTopUpWindow::ReadMessage(Message &message) {
    MessageReader &reader = message.Reader();
    switch (reader.ReadUnsignedByte()) {
        case Milestones: return ReadMilestones(reader);
        case Claim: return HearOfClaim(reader);
        case Card: return ReadCard(reader);
        case BuyCard: {
            const bool succeeded = reader.ReadBoolean();
            const std::string words = reader.ReadUtf();
            cardDue.End();
            // A refused purchase must not take away a card that the player already has.
            hasCard = hasCard || succeeded;
            return NoticeBubble::ShowNotice(words);
        }
        case ClaimCardGift: return HearOfCardGift(reader);
        // Actions without a case, Milestones to ClaimCardGift being the known ones, are ignored.
        default: return;
    }
}

static Array<RewardItem> ReadRewards(MessageReader &reader) {
    const int count = reader.ReadUnsignedByte();
    return RewardItem::ReadList(reader, count, RewardItem::Kind::Gift);
}

void FirstTopUpWindow::ReadMilestones(MessageReader &reader) {
    const int newTotal = reader.ReadInt(), count = reader.ReadUnsignedByte();
    // Starts from empty entries, so a milestone that the server leaves out becomes neither reached
    // nor claimed instead of keeping old values.
    Table<Milestone, 2> read;
    // There is room for two. Further ones stay unread, which does no harm as nothing is read after
    // them.
    for (int i = 0; i < std::min<int>(count, read.size()); ++i) {
        read[i].value = reader.ReadInt();
        read[i].isReached = reader.ReadBoolean();
        read[i].isClaimed = reader.ReadBoolean();
        read[i].rewards = ReadRewards(reader);
    }
    // The new entries have no image, so the loaded ones are carried over before the table is
    // replaced.
    for (int i = 0; i < std::ssize(read); ++i) read[i].image = milestones[i].image;
    milestones = read;
    total = newTotal;
    if (GameWindows::IsTold(milestonesDue)) Show(false);
}

void FirstTopUpWindow::ReadCard(MessageReader &reader) {
    const bool isBought = reader.ReadBoolean(), isTaken = reader.ReadBoolean();
    const std::string text = reader.ReadUtf();
    cardGifts = ReadRewards(reader);
    // Split once here rather than at each drawing. The margin is taken off on both sides, which
    // leaves 662 - 40 = 622 units for a line.
    cardText = BitmapFont::fontWhite->SplitLines(text, Sheet::Length(cardTextArea.width - 2 * margin));
    // Someone who is reading the card's text keeps their place when it is sent again.
    if (!isOpen || !showsCard) cardTextList.Reset();
    Sheet::SetUp(cardTextList, cardTextArea, cardText.Size() * Sheet::LineHeight());
    hasCard = isBought;
    hasCardGift = isTaken;
    if (GameWindows::IsTold(cardDue)) Show(true);
}

void FirstTopUpWindow::Show(bool asCard) {
    // Set before the window opens, so that Part already tells of the right page.
    showsCard = asCard;
    GameWindows::Open(isOpen);
}

void FirstTopUpWindow::HearOfClaim(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int index = reader.ReadUnsignedByte();
    // Comes before the check, so that a refusal ends the waiting too and the player can try again.
    milestonesDue.End();
    if (!succeeded) return NoticeBubble::ShowNotice(failed);
    // Rewards are only read after a success; a refusal returns before them.
    const Array<RewardItem> rewards = ReadRewards(reader);
    // The index comes from the server and may lie outside the table. Then no milestone is marked,
    // but the rewards are still shown.
    if (milestones.Has(index)) milestones[index].isClaimed = true;
    RewardWindow::ShowReceived(rewards);
}

void FirstTopUpWindow::HearOfCardGift(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    // As with a milestone, a refusal has to end the waiting as well.
    cardDue.End();
    if (!succeeded) return NoticeBubble::ShowNotice(failed);
    const Array<RewardItem> rewards = ReadRewards(reader);
    hasCardGift = true;
    RewardWindow::ShowReceived(rewards);
}

bool FirstTopUpWindow::HasGiftWaiting() {
    return std::ranges::any_of(
        milestones, [](const Milestone &milestone) { return milestone.isReached && !milestone.isClaimed; });
}

// ---- Where things are.

Sheet::Box FirstTopUpWindow::CellOf(int milestone, int reward) {
    // Two cells in a row, filled from left to right. Reward 3 of milestone 1 is in the second
    // column and second row: 881 + 440 + 118 = 1439 and 522 + 116 = 638.
    return {881 + 440 * milestone + 118 * (reward % 2), 522 + 116 * (reward / 2), 104, 104};
}

Sheet::Box FirstTopUpWindow::ButtonOf(int milestone) {
    return {905 + 440 * milestone, 868, 174, 60};
}

// How much of the bar is lit. The server's flags come before the sums: nothing until the first
// milestone is reached, all once the second is. In between it is the share of the way: with
// milestones at 100 and 500 and a total of 200, 100 / 400 of 440 is 110.
int FirstTopUpWindow::LitLength() {
    const Milestone &first = milestones[0], &second = milestones[1];
    if (second.isReached) return barLength;
    const int way = second.value - first.value;
    if (!first.isReached) return 0;
    // Equal or falling values leave no way to divide by.
    if (way <= 0) return barLength;
    // Divides as double, since whole numbers would give 0 all the way. The clamp keeps the light
    // within the bar if the total and the flags don't agree.
    return static_cast<int>(std::clamp(double(total - first.value) / way, 0.0, 1.0) * barLength);
}

// ---- What the player does.

void FirstTopUpWindow::Update() {
    // Closing is tested first and ends the update, so the same tap doesn't reach the page.
    if (showsCard ? Sheet::IsLeft(cardWindow, cardClose) : Sheet::IsLeft(window, closeButton)) return Close();
    showsCard ? TapCard() : TapMilestones();
}

void FirstTopUpWindow::TapMilestones() {
    for (int i = 0; i < std::ssize(milestones); ++i) {
        if (Sheet::IsTapped(ButtonOf(i))) return Take(i);
        // Only cells with a reward react, and rewards past the sixth have no cell.
        for (int k = 0; k < std::min(milestones[i].rewards.Size(), cells); ++k)
            if (Sheet::IsTapped(CellOf(i, k))) return RewardWindow::ShowItem(milestones[i].rewards[k]);
    }
}

void FirstTopUpWindow::Take(int index) {
    const Milestone &milestone = milestones[index];
    if (milestone.isClaimed) return NoticeBubble::ShowNotice("Bạn đã nhận mốc này rồi!");
    if (!milestone.isReached) return NoticeBubble::ShowNotice("Bạn chưa nạp đủ mốc này!");
    // Begin comes after the checks, so a tap that is turned down with a notice leaves nothing
    // waiting. When it returns false no request is sent.
    if (!milestonesDue.Begin(index)) return;
    RequestService::SendFirstTopUp(Claim, index);
}

void FirstTopUpWindow::TapCard() {
    cardTextList.UpdateTouch();
    cardTextList.Update();
    // The page has one cell, so only the first gift can be seen and tapped.
    if (Sheet::IsTapped(cardCell) && !cardGifts.empty()) return RewardWindow::ShowItem(cardGifts[0]);
    // PaintCard draws this button only for owners of the card, so it must not react for others.
    if (hasCard && Sheet::IsTapped(cardGiftButton)) {
        if (hasCardGift) return NoticeBubble::ShowNotice("Bạn đã nhận quà thành viên rồi!");
        // Buying and the gift share cardDue; the action tells which one is under way, and the
        // captions in PaintCard ask for it.
        if (!cardDue.Begin(ClaimCardGift)) return;
        return RequestService::SendFirstTopUp(ClaimCardGift, none);
    }
    if (!Sheet::IsTapped(buyButton)) return;
    if (hasCard) return NoticeBubble::ShowNotice("Bạn đã mở thành viên rồi!");
    if (!cardDue.Begin(BuyCard)) return;
    RequestService::SendFirstTopUp(BuyCard, none);
}

// ---- The picture.

void FirstTopUpWindow::Paint(GraphicsContext &g) {
    if (showsCard) return PaintCard(g);
    Sheet::Draw(g, milestoneBackground, window);
    Sheet::Draw(g, banner, {684, 160, 1036, 180});
    Sheet::Draw(g, topUpSign, {472, 925, 220, 111});
    Sheet::WriteTitleAcross(g, "Nạp lần đầu", {240, 200, 440, 80});
    Sheet::Draw(g, SheetWidgets::closeMark, closeButton);
    Sheet::Draw(g, SheetWidgets::darkBar, {barLeft, barTop, barLength, 9});
    // Laid over the dark bar from the same left end, and left out when its length is zero.
    if (LitLength() > 0) Sheet::Draw(g, SheetWidgets::litBar, {barLeft, barTop, LitLength(), 9});
    for (int i = 0; i < std::ssize(milestones); ++i) PaintMilestone(g, i);
}

void FirstTopUpWindow::PaintMilestone(GraphicsContext &g, int index) {
    const Milestone &milestone = milestones[index];
    // The two milestones stand at the ends of the bar, 992 and 1432.
    const int middle = barLeft + barLength * index;
    Sheet::Draw(g, milestone.isReached ? SheetWidgets::litDot : SheetWidgets::darkDot,
                {middle - 18, barTop - 14, 37, 37});
    Sheet::Draw(g, plate, {middle - 130, 418, 260, 88});
    Sheet::Draw(g, milestone.image, {middle - 100, 425, 200, 74});
    // All six frames are drawn even with fewer rewards, and each gets a lock until the milestone
    // is reached.
    for (int k = 0; k < cells; ++k) {
        const Sheet::Box cell = CellOf(index, k);
        Sheet::Draw(g, SheetWidgets::rewardFrame, cell);
        if (milestone.rewards.Has(k)) RewardWindow::PaintReward(g, milestone.rewards[k], cell);
        if (!milestone.isReached) Sheet::Draw(g, SheetWidgets::lockImage, {cell.x, cell.y, 24, 31});
    }
    // The order of the captions matters: a claimed milestone says so first, and a request under
    // way only shows on one that can be claimed. The last argument holds for just those milestones
    // whose gifts Take would ask for.
    SheetWidgets::PaintButton(g, ButtonOf(index),
                              milestone.isClaimed               ? "Đã Nhận"
                              : !milestone.isReached            ? "Chưa đủ"
                              : milestonesDue.IsUnderWay(index) ? "Đang xử lý"
                                                                : "Nhận",
                              milestone.isReached && !milestone.isClaimed);
}

void FirstTopUpWindow::PaintCard(GraphicsContext &g) {
    Sheet::Draw(g, cardBackground, cardWindow);
    Sheet::Draw(g, cardPanel, {290, 134, 1340, 813});
    Sheet::Draw(g, ornament, {174, 105, 787, 872});
    Sheet::Draw(g, topUpSign, {397, 728, 286, 144});
    Sheet::Draw(g, banner, {568, 57, 1012, 204});
    Sheet::Draw(g, SheetWidgets::closeMark, cardClose);
    Sheet::Draw(g, cardFrame, cardBox);
    Sheet::Draw(g, SheetWidgets::cellBox, cardCell);
    if (!cardGifts.empty()) RewardWindow::PaintReward(g, cardGifts[0], cardCell);

    Sheet::Clip(g, cardTextArea);
    // All lines are drawn from the scrolled top, and the clip cuts off those outside the area.
    int y = cardTextArea.y - Sheet::Scrolled(cardTextList);
    for (const std::string &line : cardText) {
        Sheet::Write(g, BitmapFont::fontWhite, line, cardTextArea.x + margin, y, BitmapFont::AlignLeft);
        y += Sheet::LineHeight();
    }
    Screen::ResetClip(g);
    // Without the card there is no gift to take, so only the button for buying is drawn.
    if (hasCard)
        SheetWidgets::PaintButton(g, cardGiftButton,
                                  hasCardGift                         ? "Đã Nhận"
                                  : cardDue.IsUnderWay(ClaimCardGift) ? "Đang xử lý"
                                                                      : "Nhận",
                                  !hasCardGift);
    SheetWidgets::PaintButton(g, buyButton,
                              hasCard                       ? "Đã Mở"
                              : cardDue.IsUnderWay(BuyCard) ? "Đang xử lý"
                                                            : "Mở Ngay",
                              !hasCard);
}
