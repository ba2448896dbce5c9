/*
 * Shows what the player has won as a table of cards that open, and the details of one item in a
 * smaller window on top. Lists of rewards wait in next; ShowNext opens the first when no other is
 * open, the game panel is closed and the player isn't writing, and Step keeps asking, so a list
 * that had to wait still appears. SpineVfxManager runs the opening, and until it reports that the
 * gifts were seen, a tap hurries it instead of closing.
 */
#include "windows/RewardWindow.h"

#include <utility>

#include "actors/SmallImageCache.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "screens/Conversation.h"
#include "screens/gamepanel/GamePanel.h"
#include "skeletal/SpineVfxManager.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "windows/SheetWidgets.h"

namespace {

const OnLeavingGame leaving(RewardWindow::ForgetAll);

constexpr Sheet::Box cards{0, 382, 1920, 440};
// Two rows fill the area exactly, 2 * 215 + 10 = 440, so the list has something to scroll from the
// eleventh card on.
constexpr int cardsInRow = 5, cardWidth = 170, cardHeight = 195, columnWidth = 202, rowHeight = 215,
              margin = 10;

constexpr Sheet::Box itemBox{653, 164, 615, 752}, itemClose{1225, 141, 74, 69}, itemCell{688, 214, 120, 120},
    itemText{653, 355, 615, 420};

}  // namespace

void RewardWindow::LoadImages() {
    backdrop = Sheet::Load("/PhucLoi/UINhan_VP");
    card = Sheet::Load("/PhucLoi/card_dark");
    itemFrame = Sheet::Load("/PhucLoi/PopupSmall");
}

// A list that finds ten others waiting is dropped.
void RewardWindow::ShowReceived(const Array<RewardItem> &rewards) {
    constexpr int most = 10;
    if (next.Size() < most) next.push_back(rewards);
    ShowNext();
}

void RewardWindow::ShowNext() {
    if (isReceivedOpen || next.empty() || GamePanel::instance->isShown || Conversation::IsPlayerWriting())
        return;
    received = std::move(next.front());
    next.erase(next.begin());
    isReceivedOpen = true;
    // Rounds up: 7 cards give (7 + 4) / 5 = 2 rows.
    const int rows = (received.Size() + cardsInRow - 1) / cardsInRow;
    receivedList.Reset();
    Sheet::SetUp(receivedList, cards, rows * rowHeight + margin);
    // Those that a far server has to send shall be there when the cards turn.
    for (const RewardItem &reward : received)
        if (reward.IsThere()) SmallImageCache::SizeOf(reward.IconId());
    received.empty() ? SpineVfxManager::HideOpenGift() : SpineVfxManager::PlayOpenGift();
}

void RewardWindow::ShowItem(const RewardItem &reward) {
    if (!reward.IsThere()) return;
    item = reward;
    isItemOpen = true;
    itemList.Reset();
    WriteItem();
}

// Lines that come after the player has closed the window or gone on to another item are ignored.
void RewardWindow::Describe(int itemId, const Array<std::string> &lines) {
    if (!isItemOpen || item.itemId != itemId) return;
    item.lines = lines;
    WriteItem();
}

// The item window lies on top, so while it is open the cards get no input.
void RewardWindow::HandleInput() {
    isItemOpen ? HandleItem() : HandleReceived();
}

void RewardWindow::Step() {
    ShowNext();
    if (!isReceivedOpen) return;
    SpineVfxManager::Step();
    for (int i = 0; i < received.Size(); ++i)
        if (IsInView(CardAt(i))) SpineVfxManager::SetGiftCell(i);
}

// The next waiting list may open at once, so isReceivedOpen can be true again on return.
void RewardWindow::Close() {
    isReceivedOpen = isItemOpen = false;
    SpineVfxManager::HideOpenGift();
    ShowNext();
}

// The queue has to be emptied first, or Close would open the next list from it.
void RewardWindow::ForgetAll() {
    next.clear();
    Close();
}

void RewardWindow::Paint(GraphicsContext &g) {
    if (isReceivedOpen) PaintReceived(g);
    if (isItemOpen) PaintItem(g);
}

// A quantity of 1 isn't written. The 4 taken from the room and the 2 from the right edge are in
// units of the screen and keep the number off both sides.
void RewardWindow::PaintReward(GraphicsContext &g, const RewardItem &reward, const Sheet::Box &cell) {
    if (!reward.IsThere()) return;
    Sheet::DrawIcon(g, reward.IconId(), cell);
    if (reward.quantity < 2) return;
    const int bottom = Sheet::Y(cell.y + cell.height) - BitmapFont::fontWhite->GetHeight();
    BitmapFont::fontWhite->DrawStringBordered(g, reward.Count(Sheet::Length(cell.width) - 4),
                                              Sheet::X(cell.x + cell.width) - 2, bottom,
                                              BitmapFont::AlignRight, BitmapFont::fontBoldBrown);
}

// ---- What was won.

// Each row stands in the middle; a single card a little lower.
Sheet::Box RewardWindow::CardAt(int index) {
    const int scrolled = Sheet::Scrolled(receivedList), count = received.Size();
    if (count == 1) return {(Sheet::width - cardWidth) / 2, 480 - scrolled, cardWidth, cardHeight};
    const int row = index / cardsInRow, inRow = std::min(count - row * cardsInRow, cardsInRow);
    // The gap behind the last card is taken off. With 7 cards, index 5 begins row 1, which has 2
    // cards and is 2 * 202 - 32 = 372 wide; on a sheet 1920 wide it starts at x = 774, and
    // unscrolled at y = 382 + 10 + 215 = 607.
    const int rowWidth = inRow * columnWidth - (columnWidth - cardWidth);
    return {(Sheet::width - rowWidth) / 2 + index % cardsInRow * columnWidth,
            cards.y + margin + row * rowHeight - scrolled, cardWidth, cardHeight};
}

// A card that is partly in the area counts as visible.
bool RewardWindow::IsInView(const Sheet::Box &card) {
    return card.y + card.height > cards.y && card.y < cards.y + cards.height;
}

void RewardWindow::HandleReceived() {
    const bool isCardTap = receivedList.UpdateTouch().tapped;
    // Clears the key, so one press isn't taken twice.
    const bool leaves = std::exchange(Keys::pressed[GameKey::RightSoft], false);
    receivedList.Update();
    // Taps beside the list don't count as card taps, but they have to hurry or close as well.
    if (!leaves && !isCardTap && !(Pointer::isUp && Pointer::isTap)) return;
    // A tap on a card that isn't open yet shows nothing of it and counts like one beside the
    // cards.
    for (int i = 0; i < received.Size(); ++i)
        if (isCardTap && SpineVfxManager::IsOpen(i) && Sheet::IsUnderPointer(CardAt(i)))
            return ShowItem(received[i]);
    // Nobody sends a gift away before it was seen.
    SpineVfxManager::WasSeen() ? Close() : SpineVfxManager::Hurry();
}

void RewardWindow::PaintCard(GraphicsContext &g, int index, const Sheet::Box &box) {
    const bool moves = SpineVfxManager::DrawGiftCell(g, index, Sheet::OnScreen(box));
    if (!SpineVfxManager::IsOpen(index)) return;
    // When moves is true the animation has drawn the card, and the still picture would cover it.
    if (!moves) Sheet::Draw(g, card, box);
    const RewardItem &reward = received[index];
    if (!reward.IsThere()) return;
    Sheet::DrawIcon(g, reward.IconId(), {box.x, box.y, cardWidth, 162});
    if (reward.quantity > 1)
        Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, reward.Count(Sheet::Length(cardWidth - 40)),
                           box.x + cardWidth / 2, box.y + 160, BitmapFont::AlignCenter);
}

void RewardWindow::PaintReceived(GraphicsContext &g) {
    Screen::ResetClip(g);
    g.DimRect(0, 0, Screen::width, Screen::height);
    SpineVfxManager::isPlaying ? SpineVfxManager::DrawGUI(g)
                               : Sheet::Draw(g, backdrop, {0, 250, Sheet::width, 690});
    // At both ends of the list nothing is cut off, so the cards' light may shine beyond it.
    const bool isAtEnd = receivedList.shownY <= 0 || receivedList.shownY >= receivedList.maxY;
    const int light = isAtEnd ? 120 : 0;
    Sheet::Clip(g, {cards.x, cards.y - light, cards.width, cards.height + 2 * light});
    for (int i = 0; i < received.Size(); ++i)
        if (IsInView(CardAt(i))) PaintCard(g, i, CardAt(i));
    Screen::ResetClip(g);
    if (!SpineVfxManager::WasSeen()) return;  // until then a tap closes nothing
    constexpr int mostSeen = 10, lastLine = 876;
    if (received.Size() > mostSeen)
        Sheet::Write(g, BitmapFont::fontWhite, "Kéo xuống để xem thêm", 960, lastLine - Sheet::LineHeight(),
                     BitmapFont::AlignCenter);
    Sheet::Write(g, BitmapFont::fontWhite, "Bấm vào quà để xem chi tiết · bấm vùng trống để đóng", 960,
                 lastLine, BitmapFont::AlignCenter);
}

// ---- What an item is.

void RewardWindow::WriteItem() {
    // The text starts at 688, 35 inside itemText, so 545 of its 615 leaves 35 on the right too.
    constexpr int width = 545;
    const int lineHeight = Sheet::LineHeight();
    int y = 0;
    // The text is broken into lines here once, and PaintItem just draws them. This must run again
    // when item changes, as ShowItem and Describe do. y counts from the top of the text, so
    // scrolling needs no new layout.
    itemLines.clear();
    const auto write = [&](const Ref<BitmapFont> &font, const std::string &text) {
        for (const std::string &line : font->SplitLines(text, Sheet::Length(width))) {
            itemLines.push_back({font, line, y});
            y += lineHeight;
        }
    };
    write(BitmapFont::fontBoldWhite, "Mô tả");
    write(BitmapFont::fontGreen, item.Description());
    if (!item.lines.empty()) {
        y += lineHeight / 2;
        write(BitmapFont::fontBoldWhite, "Chỉ số");
        for (const std::string &line : item.lines) write(BitmapFont::fontRed, line);
    }
    Sheet::SetUp(itemList, itemText, y + lineHeight / 2);
}

void RewardWindow::HandleItem() {
    itemList.UpdateTouch();
    itemList.Update();
    // isReceivedOpen stays as it is, so cards that were behind the item come back to the front.
    if (Sheet::IsLeft(itemBox, itemClose)) isItemOpen = false;
}

void RewardWindow::PaintItem(GraphicsContext &g) {
    Screen::ResetClip(g);
    Sheet::Draw(g, itemFrame, itemBox);
    Sheet::Draw(g, SheetWidgets::closeMark, itemClose);
    Sheet::Draw(g, SheetWidgets::cellBox, itemCell);
    Sheet::DrawIcon(g, item.IconId(), itemCell);
    constexpr int besideCell = 825, left = 688;
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, item.Name(), besideCell, 245, BitmapFont::AlignLeft,
                       390);
    Sheet::WriteAcross(g, BitmapFont::fontWhite, "Số lượng: " + std::to_string(item.quantity), besideCell,
                       290, BitmapFont::AlignLeft);

    Sheet::Clip(g, itemText);
    const int top = itemText.y + 5 - Sheet::Scrolled(itemList);
    for (const auto &[font, line, y] : itemLines)
        Sheet::Write(g, font, line, left, top + y, BitmapFont::AlignLeft);
    Screen::ResetClip(g);
}
