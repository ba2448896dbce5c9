// What was won so far, and how the season's book works.

#include <fmt/format.h>

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "windows/MissionBookGuide.h"
#include "windows/MissionBookPanel.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"

namespace {

// The vipCard's y of 0 is a placeholder: the card scrolls, so its place is handed in when it is
// painted. The takenList is shorter than the page, from 322 to 872, which leaves room for the
// column heads at 292 and the total at 900.
constexpr Sheet::Box page{300, 266, 1270, 660}, slider{1604, 266, 16, 660}, takenList{300, 322, 1270, 550},
    vipCard{300, 0, 1270, 170};
// Rows stand 90 apart but are painted 84 high, which leaves 6 between them.
constexpr int rowHeight = 90, gap = 12, centre = BitmapFont::AlignCenter, left = BitmapFont::AlignLeft;
// Where the columns of a prize stand in its row.
constexpr int nameFromLeft = 110, levelFromRight = 320, rowFromRight = 110;
// UpdateInfo and PaintInfo cast an index of this array to InfoPage, so the order has to match that
// enum.
constexpr const char *captions[] = {"Lịch sử", "Hướng dẫn", "VIP Info"};

// Tabs start at 710, 960 and 1210, with 15 between them.
constexpr Sheet::Box TabAt(int index) {
    return {710 + 250 * index, 186, 235, 60};
}

// Has to agree with PaintCards, which puts the first line at 88 and goes down by the same
// LineHeight. A card of four lines is 80 plus four line heights.
int HeightOf(const MissionBookGuide::Card &card) {
    return 80 + Sheet::LineHeight() * card.lines.Size();
}

// Adds the gap after the last card too, just as PaintCards steps, so the scrolled length equals
// what is painted.
int HeightOf(const Array<MissionBookGuide::Card> &cards) {
    int height = 0;
    for (const MissionBookGuide::Card &card : cards) height += HeightOf(card) + gap;
    return height;
}

void PaintCard(GraphicsContext &g, int colour, int edge, const Sheet::Box &box) {
    // DrawRect takes screen coordinates while Sheet::Fill takes the box of the sheet, hence the
    // conversion for the edge alone.
    const auto [x, y, width, height] = Sheet::OnScreen(box);
    Sheet::Fill(g, colour, box);
    g.SetColor(edge);
    g.DrawRect(x, y, width - 1, height - 1);
}

// The y is the top of the first card with the scrolling already taken off, so it may lie far above
// the page. The caller sets the clip.
void PaintCards(GraphicsContext &g, const Array<MissionBookGuide::Card> &cards, int y) {
    constexpr int edge = 0x334466, textX = page.x + 30, room = page.width - 60;
    for (const MissionBookGuide::Card &card : cards) {
        const int height = HeightOf(card);
        // The page spans 266 to 926, so a card is painted when it starts above 926 and ends below
        // 266. One that shows only in part is painted whole and cut by the clip.
        if (y < page.y + page.height && y + height > page.y) {
            PaintCard(g, card.colour, edge, {page.x, y, page.width, height});
            Sheet::WriteAcross(g, BitmapFont::fontBoldYellow, card.title, textX, y + 32, left, room);
            Sheet::Fill(g, edge, {textX, y + 58, room, 3});
            int lineY = y + 88;
            for (const std::string &line : card.lines) {
                Sheet::WriteAcross(g, BitmapFont::fontWhite, line, textX, lineY, left, room);
                lineY += Sheet::LineHeight();
            }
        }
        // Stands outside the test, since skipped cards still take up their height.
        y += height + gap;
    }
}

void PaintVipOffer(GraphicsContext &g, int y) {
    constexpr int middle = page.x + page.width / 2, price = MissionBook::vipPrice;
    PaintCard(g, 0x1A1000, 0xFFD700, {vipCard.x, y, vipCard.width, vipCard.height});
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, "SỔ VIP SỨ MỆNH", middle, y + 36, centre);
    Sheet::WriteAcross(g, BitmapFont::fontYellow, "Giá: " + MissionBook::Price(price) + "  •  Sổ Mùa 1",
                       middle, y + 84, centre);
    // Owners get this line in place of the balance; both use the same spot, so only one may be
    // written.
    if (MissionBook::hasVip)
        return Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, "Bạn đã sở hữu sổ VIP", middle, y + 132,
                                  centre);
    // With 60.000 coins 40.000 are missing; with exactly 100.000 the result is 0, which counts as
    // enough.
    const int missing = price - MissionBook::coins;
    Sheet::WriteAcross(
        g, BitmapFont::fontWhite,
        fmt::format("Số dư: {}  ({})", MissionBook::Price(MissionBook::coins),
                    missing > 0 ? "Cần thêm " + MissionBook::Price(missing) : "Đủ tiền mua ngay!"),
        middle, y + 132, centre);
}

}  // namespace

void MissionBookPanel::UpdateInfo() {
    // Tapping the page that is already open changes nothing, so its scroll position stays. Another
    // page starts from the top, because all three share popupList.
    for (int i = 0; i < std::ssize(captions); ++i)
        if (Sheet::IsTapped(TabAt(i)) && infoPage != static_cast<InfoPage>(i)) {
            infoPage = static_cast<InfoPage>(i);
            popupList.Reset();
        }
    // Measured again at each update, since the list of prizes can grow while the window is open.
    // Ten prizes make 900 in a view of 550.
    switch (infoPage) {
        case InfoPage::Taken:
            Sheet::SetUp(popupList, takenList, MissionBook::Taken().Size() * rowHeight);
            break;
        case InfoPage::Guide: Sheet::SetUp(popupList, page, HeightOf(MissionBookGuide::HowItWorks())); break;
        case InfoPage::Vip:
            // The same offset that PaintInfo uses to put the cards below the offer.
            Sheet::SetUp(popupList, page, vipCard.height + gap + HeightOf(MissionBookGuide::AboutVip()));
            break;
    }
    Sheet::DragSlider(popupList, slider);
    popupList.UpdateTouch();
    popupList.Update();
}

void MissionBookPanel::PaintInfo(GraphicsContext &g) {
    Sheet::WriteTitle(g, "Thông Tin Sổ Sứ Mệnh", 500, 140);
    for (int i = 0; i < std::ssize(captions); ++i)
        PaintButton(g, infoPage == static_cast<InfoPage>(i) ? chosenButton : button, TabAt(i), captions[i]);
    if (infoPage == InfoPage::Taken) {
        PaintTaken(g);
    } else {
        // Scrolled by 100, the content starts at 166 instead of 266.
        const int top = page.y - Sheet::Scrolled(popupList);
        Sheet::Clip(g, page);
        if (infoPage == InfoPage::Guide) {
            PaintCards(g, MissionBookGuide::HowItWorks(), top);
        } else {
            PaintVipOffer(g, top);
            PaintCards(g, MissionBookGuide::AboutVip(), top + vipCard.height + gap);
        }
        // The slider stands at 1604, right of the page's edge at 1570, so it would be cut away if
        // the clip stayed.
        Screen::ResetClip(g);
    }
    SheetWidgets::PaintSlider(g, popupList, slider);
}

void MissionBookPanel::PaintTaken(GraphicsContext &g) {
    constexpr int middle = page.x + page.width / 2, right = page.x + page.width, headY = 292;
    const Ref<BitmapFont> &white = BitmapFont::fontWhite, &yellow = BitmapFont::fontYellow;
    const Array<MissionBook::Prize> taken = MissionBook::Taken();
    // An empty list gets neither column heads nor a total.
    if (taken.empty()) {
        Sheet::WriteAcross(g, white, "Chưa có phần thưởng nào được nhận", middle, 560, centre);
        return Sheet::WriteAcross(g, white, "Lên cấp và nhận thưởng ngay!", middle, 610, centre);
    }
    Sheet::WriteAcross(g, yellow, "Vật phẩm", page.x + nameFromLeft, headY, left);
    Sheet::WriteAcross(g, yellow, "Cấp", right - levelFromRight, headY, centre);
    Sheet::WriteAcross(g, yellow, "Loại", right - rowFromRight, headY, centre);

    // Set only after the heads are written, as they stand above the list's upper edge.
    Sheet::Clip(g, takenList);
    int y = takenList.y - Sheet::Scrolled(popupList), vipCount = 0;
    for (const MissionBook::Prize &prize : taken) {
        const bool isVip = prize.row == MissionBook::Vip;
        // Counted before the visibility test, so that the total covers rows scrolled out of sight
        // as well.
        vipCount += isVip;
        if (y < takenList.y + takenList.height && y + rowHeight > takenList.y)
            PaintPrize(g, prize, {takenList.x, y, takenList.width, rowHeight - 6});
        y += rowHeight;
    }
    // The total at 900 lies below the list's end at 872 and needs the clip gone.
    Screen::ResetClip(g);
    Sheet::WriteAcross(g, yellow,
                       fmt::format("Tổng đã nhận: {} phần thưởng  ({} Free  |  {} VIP)", taken.Size(),
                                   taken.Size() - vipCount, vipCount),
                       middle, 900, centre);
}

void MissionBookPanel::PaintPrize(GraphicsContext &g, const MissionBook::Prize &prize,
                                  const Sheet::Box &box) {
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    // Gives the icon and name, which a Reward itself doesn't hold.
    const RewardItem item = prize.reward.ToRewardItem();
    const int middle = box.y + box.height / 2, right = box.x + box.width;
    const bool isVip = prize.row == MissionBook::Vip;
    Sheet::Draw(g, rowFrame, box);
    Sheet::DrawIcon(g, item.IconId(), {box.x + 10, box.y, box.height, box.height});
    // A single piece is written without "x1". The name may take 1270 - 110 - 320 - 60 = 780, so it
    // ends 60 before the middle of the level column.
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite,
                       item.quantity > 1 ? fmt::format("{} x{}", item.Name(), item.quantity) : item.Name(),
                       box.x + nameFromLeft, middle, left, box.width - nameFromLeft - levelFromRight - 60);
    Sheet::WriteAcross(g, white, fmt::format("Lv{}", prize.reward.level), right - levelFromRight, middle,
                       centre);
    Sheet::WriteAcross(g, isVip ? BitmapFont::fontYellow : white, isVip ? "VIP" : "FREE",
                       right - rowFromRight, middle, centre);
}
