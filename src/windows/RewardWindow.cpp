#include "windows/RewardWindow.h"

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "ui/Pointer.h"
#include "windows/WelfarePanel.h"

namespace {

constexpr Sheet::Box cards{0, 382, 1920, 440};
constexpr int cardsInRow = 5, cardWidth = 170, cardHeight = 195, columnWidth = 202, rowHeight = 215;

constexpr Sheet::Box itemBox{653, 164, 615, 752}, itemClose{1225, 141, 74, 69}, itemCell{688, 214, 120, 120},
    itemText{653, 355, 615, 420};
constexpr int lineHeight = 40;

}  // namespace

void RewardWindow::LoadImages() {
    backdrop = Sheet::Load("/PhucLoi/UINhan_VP");
    card = Sheet::Load("/PhucLoi/card_dark");
    itemFrame = Sheet::Load("/PhucLoi/PopupSmall");
}

void RewardWindow::ShowReceived(const Array<RewardItem> &rewards) {
    received = rewards;
    isReceivedOpen = true;
    const int rows = (received.Size() + cardsInRow - 1) / cardsInRow;
    receivedList = {};
    Sheet::SetUp(receivedList, cards, rows * rowHeight);
}

void RewardWindow::ShowItem(const RewardItem &reward) {
    if (reward.itemId <= 0) return;
    item = reward;
    isItemOpen = true;
    itemList = {};
}

void RewardWindow::Describe(int itemId, const Array<std::string> &lines) {
    if (isItemOpen && item.itemId == itemId) item.lines = lines;
}

void RewardWindow::HandleInput() {
    isItemOpen ? HandleItem() : HandleReceived();
}

void RewardWindow::Paint(GraphicsContext &g) {
    if (isReceivedOpen) PaintReceived(g);
    if (isItemOpen) PaintItem(g);
}

void RewardWindow::PaintReward(GraphicsContext &g, const RewardItem &reward, const Sheet::Box &cell) {
    if (reward.itemId <= 0) return;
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
    const int rowWidth = inRow * columnWidth - (columnWidth - cardWidth);
    return {(Sheet::width - rowWidth) / 2 + index % cardsInRow * columnWidth,
            cards.y + 10 + row * rowHeight - scrolled, cardWidth, cardHeight};
}

void RewardWindow::HandleReceived() {
    const bool isCardTap = receivedList.UpdateTouch().tapped;
    receivedList.Update();
    if (!isCardTap && !(Pointer::isUp && Pointer::isTap)) return;
    for (int i = 0; i < received.Size(); ++i)
        if (isCardTap && Sheet::IsUnderPointer(CardAt(i))) return ShowItem(received[i]);
    isReceivedOpen = false;
}

void RewardWindow::PaintReceived(GraphicsContext &g) {
    Screen::ResetClip(g);
    g.DimRect(0, 0, Screen::width, Screen::height);
    Sheet::Draw(g, backdrop, {0, 250, Sheet::width, 690});
    Sheet::Clip(g, cards);
    for (int i = 0; i < received.Size(); ++i) {
        const Sheet::Box box = CardAt(i);
        if (box.y + box.height < cards.y || box.y > cards.y + cards.height) continue;
        Sheet::Draw(g, card, box);
        if (received[i].itemId <= 0) continue;
        Sheet::DrawIcon(g, received[i].IconId(), {box.x, box.y, cardWidth, 162});
        if (received[i].quantity > 1)
            Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, received[i].Count(Sheet::Length(cardWidth - 40)),
                               box.x + cardWidth / 2, box.y + 160, BitmapFont::AlignCenter);
    }
    Screen::ResetClip(g);
    constexpr int mostSeen = 10;
    if (received.Size() > mostSeen)
        Sheet::Write(g, BitmapFont::fontWhite, "Kéo xuống để xem thêm", 960, 836, BitmapFont::AlignCenter);
    Sheet::Write(g, BitmapFont::fontWhite, "Bấm vào quà để xem chi tiết · bấm vùng trống để đóng", 960, 876,
                 BitmapFont::AlignCenter);
}

// ---- What an item is.

void RewardWindow::HandleItem() {
    itemList.UpdateTouch();
    itemList.Update();
    if (Sheet::IsLeft(itemBox, itemClose)) isItemOpen = false;
}

void RewardWindow::PaintItem(GraphicsContext &g) {
    Screen::ResetClip(g);
    Sheet::Draw(g, itemFrame, itemBox);
    Sheet::Draw(g, WelfarePanel::closeMark, itemClose);
    Sheet::Draw(g, WelfarePanel::cellBox, itemCell);
    if (item.itemId <= 0) return;
    Sheet::DrawIcon(g, item.IconId(), itemCell);
    constexpr int besideCell = 825, left = 688, textWidth = 545;
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, item.Name(), besideCell, 245, BitmapFont::AlignLeft,
                       390);
    Sheet::WriteAcross(g, BitmapFont::fontWhite, "Số lượng: " + std::to_string(item.quantity), besideCell,
                       290, BitmapFont::AlignLeft);

    Sheet::Clip(g, itemText);
    const int top = itemText.y + 5 - Sheet::Scrolled(itemList);
    int y = top;
    const auto write = [&](const Ref<BitmapFont> &font, const std::string &text) {
        for (const std::string &line : font->SplitLines(text, Sheet::Length(textWidth))) {
            Sheet::Write(g, font, line, left, y, BitmapFont::AlignLeft);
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
    Screen::ResetClip(g);
    Sheet::SetUp(itemList, itemText, y - top + lineHeight / 2);
}
