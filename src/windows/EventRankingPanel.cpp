/*
 * Shows an event's ranking list with its tabs, countdown and rewards, and reacts to the player's
 * taps. ReadMessage fills the shared static state from a server message, Update changes it on
 * taps, and Paint draws from it. Choosing a tab goes through Select, which empties the rows and
 * asks the server, so the list stays empty until ReadMessage takes over an answer. A row's rewards
 * and the note about the gifts lie over the panel; while either is shown, Update waits for the tap
 * that dismisses it and handles nothing else.
 */
#include "windows/EventRankingPanel.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <utility>

#include "actors/PartTemplate.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "windows/Sheet.h"
#include "windows/SheetWidgets.h"
#include "windows/SideTabs.h"

namespace {

constexpr Sheet::Box window{223, 122, 1473, 837}, closeButton{1651, 100, 74, 69},
    listArea{246, 368, 1393, 574}, slider{1652, 368, 13, 574}, timeArea{1340, 206, 340, 56};
SideTabs sideTabs(window, {1630, 220, 275, 73}, 96);
// A row fills 108 units and the next begins 116 below its top, so 8 stay free between them.
constexpr int rowDistance = 116, rowHeight = 108;

// The names in X are horizontal middles, not left edges. The server's columns share the 590 units
// from 832 to 1422, however many there are.
constexpr int rankX = 320, faceX = 462, nameX = 678, columnsLeft = 832, columnsWidth = 590, chestX = 1530;

// Takes the middle instead of a corner: Square(462, 422, 94) begins at 415, 375.
constexpr Sheet::Box Square(int middleX, int middleY, int size) {
    return {middleX - size / 2, middleY - size / 2, size, size};
}

}  // namespace

Table<Ref<Image>, 10> EventRankingPanel::badges;

void EventRankingPanel::LoadImages() {
    panel = Sheet::Load("/BangXepHang/bxh_panel");
    header = Sheet::Load("/BangXepHang/bxh_header");
    rowImage = Sheet::Load("/BangXepHang/bxh_row");
    faceBack = Sheet::Load("/BangXepHang/bxh_ava_bg");
    faceRing = Sheet::Load("/BangXepHang/bxh_ava_ring");
    clock = Sheet::Load("/BangXepHang/bxh_clock");
    closeMark = Sheet::Load("/BangXepHang/bxh_x");
    sideTabs.LoadImages("/BangXepHang/bxh_tab_nor", "/BangXepHang/bxh_tab_sel");
    track = Sheet::Load("/BangXepHang/bxh_scroll_track");
    thumb = Sheet::Load("/BangXepHang/bxh_scroll_thumb");
    chest = Sheet::Load("/BangXepHang/bxh_reward_chest");
    popup = Sheet::Load("/BangXepHang/bxh_popup_bg");
    slot = Sheet::Load("/BangXepHang/bxh_slot");
    pill = Sheet::Load("/BangXepHang/bxh_pill");
    button = Sheet::Load("/BangXepHang/bxh_btn");
    // The files count from 1 and the table from 0, so the badge of a rank is found at rank - 1.
    for (int i = 0; i < std::ssize(badges); ++i)
        badges[i] = Sheet::Load(fmt::format("/BangXepHang/bxh_top_{}", i + 1));
}

// Takes down the popup and the note too, or they would still lie over the panel when it opens
// again.
void EventRankingPanel::Close() {
    isOpen = showsNote = false;
    rewardedRow = -1;
}

// ---- What the server says.

static Array<std::string> ReadTexts(MessageReader &reader, int count) {
    Array<std::string> texts;
    for (; count > 0; --count) texts.push_back(reader.ReadUtf());
    return texts;
}

// Everything is read into locals first, so that an answer dropped below leaves the shown tab
// untouched. The reads follow the order of the message, and the columns must come before the rows
// because ReadRow needs their number.
void EventRankingPanel::ReadMessage(Message &message) {
    const bool isTold = GameWindows::IsTold(tabsDue);
    MessageReader &reader = message.Reader();
    const int tab = reader.ReadByte();
    const Array<std::string> newTabs = ReadTexts(reader, reader.ReadUnsignedByte());
    const std::string newTitle = reader.ReadUtf();
    const std::int64_t secondsLeft = reader.ReadLong();
    const Array<std::string> newColumns = ReadTexts(reader, reader.ReadUnsignedByte());
    Array<Row> newRows;
    for (int left = reader.ReadShort(); left > 0; --left)
        newRows.push_back(ReadRow(reader, newColumns.Size()));

    if (tabsDue.IsListDue() && tab != currentTab) return;  // the player went on to another
    // A new message for the tab on display keeps the player's place in the list; only opening or
    // another tab goes back to the top.
    if (!isOpen || tab != currentTab) list.Reset();
    currentTab = tab;
    tabs = newTabs;
    sideTabs.SetCount(tabs.Size());
    title = newTitle;
    // A negative number stands for no end. Then neither the time nor the note is offered, and
    // endsAt isn't used.
    hasEnd = secondsLeft >= 0;
    // Keeps the moment of the end, not the remainder, so TimeLeft can count down without further
    // messages. With the clock at 5000 s and 3600 s left, this is 8600.
    endsAt = host::Clock::MonotonicMillis() / 1000 + secondsLeft;
    columns = newColumns;
    rows = newRows;
    // The index was for the old rows and might lie past the end of the new ones.
    rewardedRow = -1;
    // No gap follows the last row: five rows need 5 * 116 - 8 = 572 units and just fit into the
    // 574 of the area.
    Sheet::SetUp(list, listArea, rows.Size() * rowDistance - (rowDistance - rowHeight));
    // The new data is taken over either way; only the opening depends on isTold.
    if (isTold) GameWindows::Open(isOpen);
}

// The message doesn't repeat the number of values in each row, so columnCount must be the number
// of columns from the same message. A wrong count would shift every read after it.
EventRankingPanel::Row EventRankingPanel::ReadRow(MessageReader &reader, int columnCount) {
    Row row;
    row.rank = reader.ReadInt();
    row.name = reader.ReadUtf();
    row.headPart = reader.ReadShort();
    row.values = ReadTexts(reader, columnCount);
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        Reward reward;
        reward.name = reader.ReadUtf();
        reward.iconId = reader.ReadShort();
        reward.quantity = reader.ReadInt();
        row.rewards.push_back(reward);
    }
    return row;
}

// ---- What the player does.

void EventRankingPanel::Select(int tab) {
    enum { Show };
    if (tab == currentTab) return;
    // Set before the answer comes, so that the new tab is already marked and ReadMessage can
    // recognise a late answer for another tab by its number.
    currentTab = tab;
    tabsDue.ExpectList();
    // The old rows belong to the former tab and must not appear under the new one. With none left,
    // Paint writes a line in their place.
    rows.clear();
    list.Reset();
    RequestService::SendEventRankingAction(Show, tab);
}

void EventRankingPanel::Update() {
    // While something lies over the panel, a tap may only dismiss it. Returning in both cases
    // keeps the same tap from reaching the list, the tabs or the close button underneath.
    if (showsNote || rewardedRow != -1) {
        if (!Sheet::IsLeft()) return;
        showsNote = false;
        rewardedRow = -1;
        return;
    }
    Sheet::DragSlider(list, slider);
    // Follows the scrolling, with the same middle as the chest in PaintRow. The box of 92 is
    // larger than the picture of 72, which makes it easier to hit.
    const auto chestOf = [](int row) {
        return Square(chestX, listArea.y + row * rowDistance + rowHeight / 2 - Sheet::Scrolled(list), 92);
    };
    const int tapped = Sheet::TakeTap(
        list, rows.Size(), [](int row) { return rows[row].rank; }, chestOf);
    list.Update();
    // PaintRow draws no chest for a row without rewards, so a tap there opens nothing.
    if (tapped != -1 && !rows[tapped].rewards.empty()) rewardedRow = tapped;
    if (hasEnd && Sheet::IsTapped(timeArea)) showsNote = true;
    // Choosing a tab ends the update, so the close button isn't tested in the same pass.
    for (int tab = 0; tab < tabs.Size(); ++tab)
        if (sideTabs.IsTapped(tab)) return Select(tab);
    if (Sheet::IsLeft(window, closeButton)) Close();
}

// ---- The picture.

std::string EventRankingPanel::TimeLeft() {
    constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
    // Once the end has passed, the time stays at zero instead of going negative.
    const std::int64_t seconds = std::max<std::int64_t>(endsAt - host::Clock::MonotonicMillis() / 1000, 0);
    // Each remainder is taken before the division: 90061 seconds give 1d: 1h: 1m. Odd seconds are
    // dropped, so the last minute reads 0d: 0h: 0m.
    return fmt::format("{}d: {}h: {}m", seconds / day, seconds % day / hour, seconds % hour / minute);
}

// The middle of a column when all share the width evenly. With two columns they are 832 + 590 / 4
// = 979 and 832 + 3 * 590 / 4 = 1274. Doubling both sides avoids halving a rounded width, and the
// lower limit of 1 avoids dividing by zero.
int EventRankingPanel::ColumnX(int column) {
    return columnsLeft + (2 * column + 1) * columnsWidth / (2 * std::max(columns.Size(), 1));
}

void EventRankingPanel::Paint(GraphicsContext &g) {
    const Ref<BitmapFont> &boldWhite = BitmapFont::fontBoldWhite;
    // Drawn before the panel, which covers whatever of the tabs reaches under its edge.
    for (int tab = 0; tab < tabs.Size(); ++tab) sideTabs.Paint(g, tab, tabs[tab], tab == currentTab);
    Sheet::Draw(g, panel, window);
    Sheet::Draw(g, closeMark, closeButton);
    Sheet::WriteTitleAcross(g, "BẢNG XẾP HẠNG", {255, 148, 346, 52});
    Sheet::WriteAcross(g, BitmapFont::fontBoldYellow, title, 863, 234, BitmapFont::AlignCenter, 800);
    if (hasEnd) {
        const std::string time = TimeLeft();
        constexpr int right = 1650, clockSize = 36;
        Sheet::WriteAcross(g, boldWhite, time, right, 234, BitmapFont::AlignRight);
        // The font measures in pixels, so the width is turned into sheet units before the clock is
        // placed. A text 200 wide begins at 1450; the clock's middle is then 1414 and its right
        // edge 1432, which leaves 18 between them.
        const int width = Sheet::Units(boldWhite->GetWidth(time));
        Sheet::Draw(g, clock, Square(right - width - clockSize, 234, clockSize));
    }

    Sheet::Clip(g, listArea);
    int top = listArea.y - Sheet::Scrolled(list);
    for (const Row &row : rows) {
        // Rows wholly outside the area are skipped. After scrolling by 116 the first row ends at
        // 252 + 108 = 360, above 368, and isn't drawn; rows cut by an edge are drawn and clipped.
        if (top + rowHeight > listArea.y && top < listArea.y + listArea.height) PaintRow(g, row, top);
        top += rowDistance;
    }
    Screen::ResetClip(g);
    PaintHeader(g);
    Sheet::PaintSlider(g, list, slider, track, thumb);
    if (rows.empty())
        Sheet::WriteAcross(g, BitmapFont::fontWhite,
                           tabsDue.MayListCome() ? "Đang tải..." : "Chưa có dữ liệu", 942, 655,
                           BitmapFont::AlignCenter);
    // Comes after the list and the slider, so that the popup covers them.
    if (rewardedRow != -1) PaintRewards(g, rows[rewardedRow]);
    if (showsNote) PaintNote(g);
}

void EventRankingPanel::PaintHeader(GraphicsContext &g) {
    Sheet::Draw(g, header, {251, 282, 1395, 70});
    const auto write = [&g](std::string_view text, int x, int room) {
        Sheet::WriteAcross(g, BitmapFont::fontWhite, text, x, 317, BitmapFont::AlignCenter, room);
    };
    write("Hạng", rankX, 150);
    write("Avatar", faceX, 150);
    write("Tên nhân vật", nameX, 280);
    // The division is only reached when there is a column, so it can't be by zero.
    for (int i = 0; i < columns.Size(); ++i) write(columns[i], ColumnX(i), columnsWidth / columns.Size());
    write("Phần thưởng", chestX, 240);
}

void EventRankingPanel::PaintRow(GraphicsContext &g, const Row &row, int top) {
    const int middle = top + rowHeight / 2;
    const auto write = [&g, middle](std::string_view text, int x, int room) {
        Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, text, x, middle, BitmapFont::AlignCenter, room);
    };
    Sheet::Draw(g, rowImage, {listArea.x, top, listArea.width, rowHeight});
    // Ranks 1 to 10 have a picture. Any other, such as 11 or 0, falls outside the table and is
    // written as a number.
    if (badges.Has(row.rank - 1)) {
        Sheet::Draw(g, badges[row.rank - 1], {rankX - 44, top + 4, 88, 101});
    } else {
        write(fmt::format("#{}", row.rank), rankX, 150);
    }
    Sheet::Draw(g, faceBack, Square(faceX, middle, 94));
    PaintFace(g, PartTemplate::FaceOf(row.headPart), middle);
    Sheet::Draw(g, faceRing, Square(faceX, middle, 106));
    write(row.name, nameX, 280);
    // ReadRow read as many values as there are columns, so a row with values implies a divisor
    // above zero. The 10 units taken off keep neighbouring texts apart.
    for (int i = 0; i < row.values.Size(); ++i)
        write(row.values[i], ColumnX(i), columnsWidth / columns.Size() - 10);
    if (!row.rewards.empty()) Sheet::Draw(g, chest, Square(chestX, middle, 72));
}

// What doesn't fit into the round frame stays out.
void EventRankingPanel::PaintFace(GraphicsContext &g, int icon, int middle) {
    if (icon == -1) return;
    // The clip is a rectangle, so the circle is built from flat slices of two pixels, and the
    // whole icon is drawn again for each with only that slice let through. Thicker slices would
    // need fewer drawings but give a rougher edge.
    constexpr int slice = 2;
    const Sheet::Box frame = Square(faceX, middle, 94);
    const int radius = Sheet::Length(frame.width) / 2, middleX = Sheet::X(frame.x) + radius,
              middleY = Sheet::Y(frame.y) + radius, listTop = Sheet::Y(listArea.y),
              listBottom = Sheet::Y(listArea.y + listArea.height);
    for (int y = -radius; y < radius; y += slice) {
        // Half the width of the circle at the middle of the slice, by Pythagoras. For a radius of
        // 47 the topmost slice lies 46 above the centre: the root of 2209 - 2116 is 9 after
        // cutting, so it is 18 pixels wide.
        const int across = y + slice / 2,
                  half = static_cast<int>(std::sqrt(radius * radius - across * across));
        // SetClip puts its own rectangle in place of the list's, so the slice has to be cut to the
        // list here. Otherwise the face of a half scrolled row would show over the header.
        const int top = std::max(middleY + y, listTop), bottom = std::min(middleY + y + slice, listBottom);
        if (top >= bottom) continue;
        g.SetClip(middleX - half, top, 2 * half, bottom - top);
        Sheet::DrawIcon(g, icon, frame);
    }
    // The caller still has the ring, the texts and further rows to draw, and they need the list's
    // clip back.
    Sheet::Clip(g, listArea);
}

// The more there are, the smaller they get.
void EventRankingPanel::PaintRewards(GraphicsContext &g, const Row &row) {
    constexpr int largest = 100, room = 730, around = 270, left = 609, right = 1309;
    // Up to seven rewards get 100 units each; eight get 730 / 8 = 91. The rewards together thus
    // never take more than 730, and the popup never more than 1000.
    const int count = row.rewards.Size(), distance = std::min(room / std::max(count, 1), largest);
    const int height = count * distance + around, top = (Sheet::height - height) / 2;
    Sheet::Draw(g, popup, {569, top, 780, height});
    Sheet::WriteTitleAcross(g, fmt::format("PHẦN THƯỞNG HẠNG {}", row.rank), {569, top + 40, 780, 60});
    // The 270 units around the rewards are 130 above them for the title and 140 below for the
    // button.
    int middle = top + 130 + distance / 2;
    for (const Reward &reward : row.rewards) {
        const int size = distance - 6, thickness = distance - 12;
        // Begins at the middle of the slot, which is drawn over it afterwards and hides its left
        // end.
        Sheet::Draw(g, pill, {left + size / 2, middle - thickness / 2, right - left - size / 2, thickness});
        const Sheet::Box cell{left, middle - size / 2, size, size};
        Sheet::Draw(g, slot, cell);
        if (reward.iconId >= 0) Sheet::DrawIcon(g, reward.iconId, cell);
        constexpr int margin = 20;
        const int nameX = left + size + margin, quantityX = right - 30;
        const std::string quantity = "x" + TextFormat::FormatThousandsLong(reward.quantity);
        const int quantityWidth = Sheet::Units(BitmapFont::fontBoldYellow->GetWidth(quantity));
        // The name gets what the quantity leaves. With a slot of 94 and a quantity 60 wide that is
        // 1279 - 60 - 20 - 723 = 476 units.
        Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, reward.name, nameX, middle, BitmapFont::AlignLeft,
                           quantityX - quantityWidth - margin - nameX);
        Sheet::WriteAcross(g, BitmapFont::fontBoldYellow, quantity, quantityX, middle,
                           BitmapFont::AlignRight);
        middle += distance;
    }
    // Only a picture of a button: its box isn't known to Update, which dismisses the popup without
    // testing for it.
    const Sheet::Box close{849, top + height - 113, 220, 75};
    Sheet::Draw(g, button, close);
    Sheet::WriteInMiddle(g, BitmapFont::fontBoldBrown, "Đóng", close);
}

void EventRankingPanel::PaintNote(GraphicsContext &g) {
    constexpr Sheet::Box box{1150, 48, 500, 160};
    constexpr int lineDistance = 44;
    Sheet::Draw(g, SheetWidgets::infoFrame, box);
    // Of three lines the second lies on the middle of the box, so the first begins one distance
    // higher: 84, 128, 172.
    int y = box.y + box.height / 2 - lineDistance;
    // The first entry has to name std::pair, as the type of the list is deduced from it; the
    // others are converted to that type.
    for (const auto &[font, text] : {std::pair(BitmapFont::fontBoldWhite, "Sau khi kết thúc sự kiện,"),
                                     {BitmapFont::fontBoldWhite, "quà sẽ được gửi tự động"},
                                     {BitmapFont::fontBoldYellow, "về hòm thư!!!"}}) {
        Sheet::WriteAcross(g, font, text, box.x + box.width / 2, y, BitmapFont::AlignCenter);
        y += lineDistance;
    }
}
