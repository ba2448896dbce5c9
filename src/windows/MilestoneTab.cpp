/*
 * Runs three boards of reward cards with the same code; what sets them apart is the Rules each is
 * built with: texts, goals and the two functions that send requests. Ask() requests the list, and
 * ReadMessage() turns the answer into cards. A tap goes from Update() through Tap() to Claim(),
 * and the answer to that marks the card as claimed. Due() has to be begun before a claim is sent
 * and is ended when the answer is read. Painting and tapping work out places with the same
 * functions, from the current scroll positions, so they agree.
 */
#include "windows/MilestoneTab.h"

#include <algorithm>

#include "actors/Player.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/hud/NoticeBubble.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"

namespace {

// Six cards just fill boardArea: 6 * 238 - 18 = 1410.
constexpr Sheet::Box boardArea{253, 220, 1410, 640}, help{1466, 884, 36, 36}, helpButton{1446, 874, 230, 56},
    infoBox{1300, 609, 368, 229};
// cardDistance is the card's width of 220 plus cardGap, and toFirstDot is half that width, so a
// dot stands above the middle of its card.
constexpr int cardDistance = 238, cardGap = 18, slotDistance = 105, slotSize = 95, fewestSlots = 4,
              barTop = 257, toFirstDot = 110;

// An answer begins with one of these as a byte, and requests carry them too, so their order is
// part of what client and server agree on.
enum Action { List, Take };

}  // namespace

// ---- The three boards.

MilestoneTab &MilestoneTab::TimeOnline() {
    // Made at the first call; later calls return the same tab, with the cards and scroll position
    // it has by then.
    static MilestoneTab tab(
        {.tab = WelfarePanel::OnlineGifts,
         .title = "Quà online",
         .allReached = "Đã online đủ hôm nay!",
         .info = "Online mỗi ngày để nhận quà. Thời gian cộng dồn và reset lúc 0h hàng ngày.",
         .notReached = "Chưa đủ phút online!",
         .alreadyTaken = "Đã nhận mốc này hôm nay rồi!",
         .hasAmount = true,
         .namesRewards = false,
         .goals = {5, 15, 30, 60, 90, 120},
         .ask = [] { RequestService::SendOnlineGiftAction(List); },
         .claim = [](int index) { RequestService::SendClaimOnlineGift(Take, index); }});
    return tab;
}

MilestoneTab &MilestoneTab::Power() {
    constexpr double billion = 1e9;
    constexpr int none = 255;
    // The answer brings no amount here, so the goals are in the unit of the player's power. They
    // must rise, as LitLength() divides by the difference between neighbours.
    static MilestoneTab tab(
        {.tab = WelfarePanel::PowerMilestones,
         .title = "Sức Mạnh",
         .allReached = "Bạn đã đạt mức sức mạnh tối đa!",
         .info = "Đạt các mốc sức mạnh để nhận những phần quà hấp dẫn",
         .notReached = "Chưa đủ sức mạnh để nhận!",
         .hasAmount = false,
         .namesRewards = false,
         .goals = {billion, 10 * billion, 40 * billion, 70 * billion, 100 * billion, 180 * billion},
         .ask = [] { RequestService::SendPowerMilestone(List, none); },
         .claim = [](int index) { RequestService::SendPowerMilestone(Take, index); }});
    return tab;
}

MilestoneTab &MilestoneTab::TopUps() {
    constexpr int none = 255;
    // Without goals, ReadCards() keeps however many cards come, and LitLength() goes by which
    // cards are reached.
    static MilestoneTab tab({.tab = WelfarePanel::TopUpMilestones,
                             .title = "Tích lũy",
                             .allReached = "Bạn đã đạt tất cả mốc nạp!",
                             .info = "Nạp tiền tích lũy để nhận những phần quà hấp dẫn",
                             .notReached = "Chưa đủ tổng nạp để nhận!",
                             .failed = "Nhận quà mốc nạp thất bại! Vui lòng thử lại.",
                             .hasAmount = true,
                             .namesRewards = true,
                             .goals = {},
                             .ask = [] { RequestService::SendTopUpMilestone(List, none); },
                             .claim = [](int index) { RequestService::SendTopUpMilestone(Take, index); }});
    return tab;
}

void MilestoneTab::LoadImages() {
    // The images are static, so the three tabs share them.
    frame = Sheet::Load("/PhucLoi/khung");
    cardImage = Sheet::Load("/PhucLoi/chon");
    reachedCardImage = Sheet::Load("/PhucLoi/chon_1");
}

// ---- What the server says.

void MilestoneTab::Ask() {
    rules.ask();
}

void MilestoneTab::ReadMessage(Message &message) {
    MessageReader &reader = message.Reader();
    const int action = reader.ReadByte();
    if (action == List) ReadCards(reader);
    if (action == Take) HearOfClaim(reader);
}

// Reads the list into an array of its own and replaces cards and amount only at the end. The
// amount comes before the count, and only where hasAmount is set; reading it for another board
// would shift everything that follows.
void MilestoneTab::ReadCards(MessageReader &reader) {
    const double newAmount = rules.hasAmount ? reader.ReadInt() : 0;
    // Where the goals are known, -1 means that there are no cards.
    const bool isKnown = !rules.goals.empty();
    // A byte of 255 is -1 when read as signed, so the loop doesn't run; read as unsigned it means
    // 255 cards.
    const int count = isKnown ? reader.ReadByte() : reader.ReadUnsignedByte();
    Array<Card> read;
    for (int i = 0; i < count; ++i) {
        Card card;
        card.title = reader.ReadUtf();
        card.goal = reader.ReadUtf();
        card.isReached = reader.ReadBoolean();
        card.isClaimed = reader.ReadBoolean();
        const int rewards = reader.ReadByte();
        card.rewards = RewardItem::ReadList(reader, rewards, RewardItem::Kind::Gift);
        // Old and new cards are matched by place, not by title: the third card takes over the
        // scrolling of the old third card.
        if (WelfarePanel::isOpen && cards.Has(i)) card.list = cards[i].list;  // it stays where it was dragged
        // The others are read, too: what is left of the message is about something else.
        if (!isKnown || i < rules.goals.Size()) read.push_back(card);
    }
    cards = read;
    amount = newAmount;
    if (!WelfarePanel::isOpen) board.Reset();
    // No gap follows the last card: seven cards take 7 * 238 - 18 = 1648, one cardDistance more
    // than the board is wide.
    Sheet::SetUp(board, boardArea, cards.Size() * cardDistance - cardGap, false);
    WelfarePanel::Show(rules.tab);
}

void MilestoneTab::HearOfClaim(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int index = reader.ReadUnsignedByte();
    // Ended before the first return, so that a refusal ends the wait as well.
    Due().End();
    if (!succeeded) return WelfarePanel::HearRefusal(rules.tab, rules.failed);
    Array<RewardItem> rewards;
    if (rules.namesRewards) {
        const int count = reader.ReadByte();
        rewards = RewardItem::ReadList(reader, count, RewardItem::Kind::Gift);
    } else if (cards.Has(index)) {
        // The index is checked because the cards may have been replaced, or cleared by Forget(),
        // since the claim was sent.
        rewards = cards[index].rewards;
    }
    if (cards.Has(index)) cards[index].isClaimed = true;
    RewardWindow::ShowReceived(rewards);
}

// ---- Where things are.

Sheet::Box MilestoneTab::PlaceOf(int card) const {
    // Scrolling moves a card left, possibly off the board, so whoever paints it has to clip.
    // Unscrolled, card 2 begins at 253 + 2 * 238 = 729.
    return {boardArea.x + cardDistance * card - Sheet::Scrolled(board), 311, 220, 529};
}

Sheet::Box MilestoneTab::GridOf(int card) const {
    return {PlaceOf(card).x + 8, 481, 204, 210};
}

Sheet::Box MilestoneTab::SlotOf(int card, int reward) const {
    const int left = PlaceOf(card).x + 10 - Sheet::Scrolled(cards[card].list);
    // Rewards fill a column of two before the next column begins: reward 3 lies in column 1, row
    // 1, so 105 to the right of reward 0 and 104 below it.
    return {left + slotDistance * (reward / 2), 486 + 104 * (reward % 2), slotSize, slotSize};
}

Sheet::Box MilestoneTab::ButtonOf(int card) const {
    return {PlaceOf(card).x + 23, 736, 174, 60};
}

// It ends at the dot of the last goal in the row that was reached; between known goals it grows evenly.
int MilestoneTab::LitLength() const {
    const double has = rules.hasAmount ? amount : static_cast<double>(Player::Me()->power);
    if (const Array<double> &goals = rules.goals; !goals.empty()) {
        if (has <= goals[0]) return 0;
        // With goals of 5, 15, 30, 60 and an amount of 45, the loop stops at i = 3: two full
        // distances, 476, plus half of the third, 119, make 595. Past the last goal the loop finds
        // nothing, and the bar reaches the last dot.
        for (int i = 1; i < goals.Size(); ++i)
            if (has < goals[i])
                return cardDistance * (i - 1) +
                       static_cast<int>((has - goals[i - 1]) / (goals[i] - goals[i - 1]) * cardDistance);
        return cardDistance * (goals.Size() - 1);
    }
    // Three reached cards in front give 3 - 1 = 2 distances, as the bar begins at the first dot.
    // With none reached this would be -1, hence the max.
    const auto firstOpen = std::ranges::find(cards, false, &Card::isReached);
    return std::max<int>(firstOpen - cards.begin() - 1, 0) * cardDistance;
}

// ---- What the player does.

void MilestoneTab::Claim(int index) {
    if (cards[index].isClaimed) return NoticeBubble::ShowNotice(rules.alreadyTaken);
    if (!cards[index].isReached) return NoticeBubble::ShowNotice(rules.notReached);
    // Begin() also notes the index, by which PaintCard() finds the button that shows the claim as
    // under way. When it refuses, nothing is sent.
    if (!Due().Begin(index)) return;
    rules.claim(index);
}

ScrollList &MilestoneTab::Dragged() {
    // A drag that has begun keeps its list, even when the finger leaves the grid. Only then does
    // the place of the pointer count, and a card whose rewards all fit leaves the drag to the
    // board.
    for (Card &card : cards)
        if (card.list.dragging) return card.list;
    if (board.dragging) return board;
    for (int i = 0; i < cards.Size(); ++i)
        if (cards[i].list.maxX > 0 && Sheet::IsUnderPointer(GridOf(i))) return cards[i].list;
    return board;
}

bool MilestoneTab::Update() {
    // While the info box is shown, it takes all input: nothing below it scrolls or can be tapped.
    if (showsInfo) {
        if (Sheet::IsLeft(infoBox, {})) showsInfo = false;
        return true;
    }
    for (int i = 0; i < cards.Size(); ++i) {
        constexpr int overhang = 6;  // of the second column's distance, so that two just fit
        // Rounded up, so an odd reward gets a column too. Four rewards make 2 * 105 - 6 = 204,
        // exactly the grid's width; five make three columns and 309, which has to scroll.
        const int columns = (cards[i].rewards.Size() + 1) / 2;
        Sheet::SetUp(cards[i].list, GridOf(i), columns * slotDistance - overhang, false);
    }
    // The title's hash stays with a card when a new list puts it in another place, which its index
    // would not.
    const int tapped = Sheet::TakeTap(
        Dragged(), cards.Size(), [this](int i) { return std::hash<std::string>()(cards[i].title); },
        [this](int i) { return PlaceOf(i); });
    // The lists are updated before the tap is acted on, as the return after Tap() would skip them.
    board.Update();
    for (Card &card : cards) card.list.Update();
    if (tapped != -1) {
        Tap(tapped);
        return true;
    }
    if (Sheet::IsTapped(helpButton)) return showsInfo = true;
    return false;
}

void MilestoneTab::Tap(int card) {
    if (Sheet::IsUnderPointer(ButtonOf(card))) return Claim(card);
    const Array<RewardItem> &rewards = cards[card].rewards;
    // The grid is tested as well because a slot can be scrolled out of it: unscrolled, the third
    // column begins 220 from the card's left edge, while the grid ends at 212.
    for (int i = 0; i < rewards.Size(); ++i)
        if (Sheet::IsUnderPointer(GridOf(card)) && Sheet::IsUnderPointer(SlotOf(card, i)))
            return RewardWindow::ShowItem(rewards[i]);
}

// ---- The picture.

void MilestoneTab::Paint(GraphicsContext &g) const {
    Sheet::Draw(g, frame, {242, 220, 1436, 654});
    PaintBar(g);
    for (int i = 0; i < cards.Size(); ++i) PaintCard(g, i);
    // The bar and the cards leave their clip behind, which would cut off the goal, the help and
    // the info box.
    Screen::ResetClip(g);
    PaintGoal(g);
    SheetWidgets::PaintHelp(g, help);
    if (showsInfo) SheetWidgets::PaintInfo(g, infoBox, rules.info);
}

void MilestoneTab::PaintBar(GraphicsContext &g) const {
    constexpr int thick = 10, dotSize = 37;
    if (cards.empty()) return;
    Sheet::Clip(g, boardArea);
    const int left = PlaceOf(0).x + toFirstDot;
    // The bar runs from the first dot to the last. There can be fewer cards than goals, so the lit
    // part is cut to that length.
    const int length = cardDistance * (cards.Size() - 1), lit = std::min(LitLength(), length);
    Sheet::Draw(g, SheetWidgets::darkBar, {left, barTop, length, thick});
    if (lit > 0) Sheet::Draw(g, SheetWidgets::litBar, {left, barTop, lit, thick});
    for (int i = 0; i < cards.Size(); ++i)
        Sheet::Draw(
            g, cards[i].isReached ? SheetWidgets::litDot : SheetWidgets::darkDot,
            {left + cardDistance * i - dotSize / 2, barTop + thick / 2 - dotSize / 2, dotSize, dotSize});
}

void MilestoneTab::PaintCard(GraphicsContext &g, int index) const {
    const Card &card = cards[index];
    const Sheet::Box place = PlaceOf(index);
    if (place.x > boardArea.x + boardArea.width || place.x + place.width < boardArea.x) return;
    // Set anew for each card, since the one before it leaves the clip at its own grid.
    Sheet::Clip(g, boardArea);
    Sheet::Draw(g, card.isReached ? reachedCardImage : cardImage, place);
    constexpr int firstLine = 340;
    const int lineHeight = Sheet::LineHeight(), mostLines = (GridOf(index).y - firstLine) / lineHeight;
    const int lineWidth = Sheet::Length(place.width - 20);
    Array<std::string> lines = BitmapFont::fontBoldWhite->SplitLines(card.title, lineWidth);
    BitmapFont::fontBoldWhite->CutLines(lines, mostLines, lineWidth);
    int y = firstLine;
    for (const std::string &line : lines) {
        Sheet::WriteTitle(g, line, place.x + place.width / 2, y);
        y += lineHeight;
    }
    SheetWidgets::PaintButton(g, ButtonOf(index),
                              card.isClaimed            ? "Đã Nhận"
                              : !card.isReached         ? "Chưa Đủ"
                              : Due().IsUnderWay(index) ? "Đang xử lý"
                                                        : "Nhận",
                              card.isReached && !card.isClaimed);

    const Sheet::Box grid = GridOf(index);
    // The arrows lie below the grid, so they are painted before the clip narrows to it.
    SheetWidgets::PaintArrows(g, card.list, {grid.x, grid.y + grid.height, grid.width, 44});
    Sheet::ClipWithin(g, grid, boardArea);
    // At least four frames are drawn, so a card with one reward shows three empty ones. Until the
    // card is reached, empty frames get the lock too.
    for (int k = 0; k < std::max(card.rewards.Size(), fewestSlots); ++k) {
        const Sheet::Box slot = SlotOf(index, k);
        Sheet::Draw(g, SheetWidgets::rewardFrame, slot);
        if (card.rewards.Has(k)) RewardWindow::PaintReward(g, card.rewards[k], slot);
        if (!card.isReached) Sheet::Draw(g, SheetWidgets::lockImage, {slot.x, slot.y, 24, 31});
    }
}

void MilestoneTab::PaintGoal(GraphicsContext &g) const {
    // The first card not yet reached gives the text. The empty board is tested first, or it would
    // count as having everything reached; a card without a goal text falls back to allReached as
    // well.
    const auto next = std::ranges::find(cards, false, &Card::isReached);
    const std::string text = cards.empty()                               ? ""
                             : next == cards.end() || next->goal.empty() ? rules.allReached
                                                                         : next->goal;
    Sheet::WriteAcross(g, BitmapFont::fontWhite, text, 343, help.y + 18, BitmapFont::AlignLeft, 1050);
}
