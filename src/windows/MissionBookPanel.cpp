/*
 * Shows the season's book and turns taps into requests, while the book itself lives in the static
 * fields of MissionBook. When TakeBook is called, the panel fits its scrolling and choice to that
 * data. A first tap on a reward chooses it and asks the server about it, ReadItemInfo takes in the
 * answer, and a second tap claims the reward. While a popup is open it gets all the input, and it
 * is painted last, over the rest.
 */
#include "windows/MissionBookPanel.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Character.h"
#include "core/GameTime.h"
#include "core/MessageReader.h"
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

// The rows box holds two rows of cells, VIP above Free, and is the view that scrolls sideways. At
// 970 wide it shows nearly five columns of 196.
constexpr Sheet::Box window{60, 40, 1800, 1000}, closeButton{1790, 20, 74, 69}, rows{858, 340, 970, 600},
    chosenBox{100, 340, 552, 600}, pointsBar{896, 266, 700, 30}, levelsButton{1630, 244, 200, 66},
    bookButton{100, 236, 330, 74};
// A cell is 184 wide, so a cellDistance of 196 leaves 12 between neighbours.
constexpr int cellDistance = 196, tabWidth = 250, glowStep = 80;  // milliseconds
// The middle caption names the view that this panel itself paints, so Update reacts only to taps
// on tabs 0 and 2.
constexpr const char *tabCaptions[] = {"Nhiệm Vụ", "Thưởng Cấp", "Thông Tin"};

constexpr Sheet::Box TabAt(int index) {
    return {1000 + (tabWidth + 20) * index, 130, tabWidth, 74};
}

}  // namespace

void MissionBookPanel::LoadImages() {
    background = Sheet::Load("/BangXepHang/Background_t");
    vipCell = Sheet::Load("/SoSuMenh/bg0s");
    freeCell = Sheet::Load("/SoSuMenh/bg1s");
    vipLabel = Sheet::Load("/SoSuMenh/bgvips");
    freeLabel = Sheet::Load("/SoSuMenh/bgthuongs");
    levelBadge = Sheet::Load("/SoSuMenh/level");
    plate = Sheet::Load("/MiniMap/button_name");
    chosenPanel = Sheet::Load("/SuuTam/frame");
    pedestal = Sheet::Load("/SoSuMenh/BucVatPham");
    track = Sheet::Load("/SuuTam/thanh_truot3");
    fill = Sheet::Load("/SuuTam/thanh_truot5");
    popupFrame = Sheet::Load("/SuuTam/Background_st");
    rowFrame = Sheet::Load("/DoThuong/khung_con");
    // Takes what SheetWidgets holds at this moment, so its images have to be loaded before this
    // runs.
    button = SheetWidgets::buttonImage;
    chosenButton = Sheet::Load("/SoSuMenh/name_pp_sl");
    pointsIcon = Sheet::Load("/SoSuMenh/logodiem");
    // Stored by Row, so PaintRow can pick the frames with the row it is painting.
    for (int i = 0; i < std::ssize(glows[0]); ++i) {
        glows[MissionBook::Vip][i] = Sheet::Load(fmt::format("/SoSuMenh/effy{}", i));
        glows[MissionBook::Free][i] = Sheet::Load(fmt::format("/SoSuMenh/effr{}", i));
    }
    offerPanels = {{Sheet::Load("/SoSuMenh/UISoSuMenh"), Sheet::Load("/SoSuMenh/UISoVuotCap")}};
    offerLogos = {{Sheet::Load("/SoSuMenh/LogoT"), Sheet::Load("/SoSuMenh/LogoP")}};
    countField = Sheet::Load("/DoThuong/khung_cpn_lichsu");
    knob = Sheet::Load("/MiniMap/nut_keo");
}

static int Columns() {
    // The rows may differ in length. The longer one sets the width, and ItemAt answers -1 where
    // the shorter has nothing.
    return std::max(MissionBook::rewards[0].Size(), MissionBook::rewards[1].Size());
}

// With the window open, a new book leaves scrolling and popup alone; with it closed, both start
// afresh. Passing false for opens refreshes the panel without bringing it up.
void MissionBookPanel::TakeBook(bool opens) {
    if (!isOpen) {
        popup = Popup::None;
        rowList.Reset();
    }
    // The choice is kept as a place, so it is dropped when another item now stands there.
    if (!isOpen || MissionBook::ItemAt(chosenRow, chosenIndex) != chosenItem) DropChoice();
    // At level 28 at most 2 levels can be bought, so a count of 5 left from before becomes 2.
    levelsToBuy = std::min(levelsToBuy, MissionBook::MostToBuy());
    Sheet::SetUp(rowList, rows, Columns() * cellDistance, false);
    if (opens) GameWindows::Open(isOpen);
}

void MissionBookPanel::ReadItemInfo(MessageReader &reader) {
    const int itemId = reader.ReadShort();
    // These two strings aren't used but have to be read, or the fields after them would be taken
    // from the wrong place. The same holds for the short and the int in the loop.
    reader.ReadUtf();
    reader.ReadUtf();
    Array<std::string> lines;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        reader.ReadShort();
        reader.ReadInt();
        lines.push_back(reader.ReadUtf());
    }
    // Stays at -1 when the message brings no looks, which makes PaintChosen draw the icon instead
    // of a figure.
    Table<int, 3> looks{{{-1, -1, -1}}};
    if (reader.ReadBoolean())
        for (int &part : looks) part = reader.ReadShort();
    // Done before the check below, because the lines are filed under their own item id and don't
    // depend on what is chosen now.
    RewardWindow::Describe(itemId, lines);
    // The answer may be late, and about something else.
    if (chosenItem != itemId) return;
    head = looks[0];
    body = looks[1];
    leg = looks[2];
}

// ---- What the player does.

Sheet::Box MissionBookPanel::CellOf(MissionBook::Row row, int index) {
    // Column 3 scrolled by 100 starts at 858 + 588 - 100 = 1346. Painting and tapping both go
    // through here, so they agree on where a cell is.
    constexpr int width = 184, height = 284;
    return {rows.x + cellDistance * index - Sheet::Scrolled(rowList),
            row == MissionBook::Vip ? rows.y + 10 : rows.y + 308, width, height};
}

void MissionBookPanel::Update() {
    if (popup != Popup::None) return UpdatePopup();
    const int tapped = TakeRowTap();
    // Pulling the rows gives up the choice, so a tap after scrolling chooses anew and can't claim
    // at once.
    if (rowList.IsPulled()) DropChoice();
    rowList.Update();
    // The tap tells only the column; the pointer's place decides between the rows. A column with
    // nothing in this row is passed over.
    for (const MissionBook::Row row : {MissionBook::Free, MissionBook::Vip})
        if (MissionBook::ItemAt(row, tapped) != -1 && Sheet::IsUnderPointer(CellOf(row, tapped)))
            return Choose(row, tapped);
    if (Sheet::IsTapped(TabAt(0))) return OpenPopup(Popup::Missions);
    if (Sheet::IsTapped(TabAt(2))) return OpenPopup(Popup::Info);
    if (Sheet::IsTapped(levelsButton)) return OpenPopup(Popup::Levels);
    if (Sheet::IsTapped(bookButton))
        return MissionBook::hasVip ? NoticeBubble::ShowNotice("Bạn đã mở Sổ Sứ Mệnh rồi!")
                                   : OpenPopup(Popup::Books);
    // The index test guards the array access that follows, as -1 stands for no choice.
    if (Sheet::IsTapped(chosenBox) && chosenIndex != -1) {
        RewardWindow::ShowItem(MissionBook::rewards[chosenRow][chosenIndex].ToRewardItem());
        return AskAboutChoice();
    }
    if (Sheet::IsLeft(window, closeButton)) Close();
}

int MissionBookPanel::TakeRowTap() {
    // Packs both item ids into one number, Free in the upper half, so a change of either gives a
    // different value. Widening to 64 bits comes before the shift, which would overflow an int.
    const auto rewards = [](int column) {
        return (std::int64_t{MissionBook::ItemAt(MissionBook::Free, column)} << 32) +
               MissionBook::ItemAt(MissionBook::Vip, column);
    };
    // Covers the full height and the gap beside the cells; Update then checks that the pointer is
    // really on a cell.
    const auto place = [](int column) {
        return Sheet::Box{CellOf(MissionBook::Vip, column).x, rows.y, cellDistance, rows.height};
    };
    return Sheet::TakeTap(rowList, Columns(), rewards, place);
}

void MissionBookPanel::Choose(MissionBook::Row row, int index) {
    // The second tap on the same cell claims. If ClaimReward returns false the choice stays, so
    // the player can tap again.
    if (row == chosenRow && index == chosenIndex) {
        if (MissionBook::ClaimReward(row, index)) DropChoice();
        return;
    }
    // Clears the looks of the former item too, or its figure would stand under the new name until
    // the answer arrives.
    DropChoice();
    chosenRow = row;
    chosenIndex = index;
    chosenItem = MissionBook::ItemAt(row, index);
    AskAboutChoice();
}

void MissionBookPanel::DropChoice() {
    // Leaves chosenRow as it was; it means nothing while chosenIndex is -1.
    chosenIndex = chosenItem = head = body = leg = -1;
}

void MissionBookPanel::AskAboutChoice() {
    // Needs a valid choice: both callers make sure of one first.
    RequestService::SendMissionBookItemInfo(MissionBook::rewards[chosenRow][chosenIndex].itemId, chosenRow,
                                            chosenIndex);
}

// ---- The picture.

void MissionBookPanel::Paint(GraphicsContext &g) {
    Sheet::Draw(g, background, window);
    Sheet::Draw(g, SheetWidgets::closeMark, closeButton);
    Sheet::WriteTitle(g, "Sổ Sứ Mệnh", 265, 110);
    for (int i = 0; i < std::ssize(tabCaptions); ++i) PaintButton(g, plate, TabAt(i), tabCaptions[i]);
    PaintButton(g, plate, bookButton, MissionBook::hasVip ? "Đã Mở Sổ" : "Mở Sổ SM");

    Sheet::Draw(g, levelBadge, {700, 212, 150, 120});
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, std::to_string(MissionBook::level), 775, 274,
                       BitmapFont::AlignCenter);
    Sheet::Draw(g, track, pointsBar);
    // Guards against dividing by zero and keeps the bar within its track. 2,500 of 10,000 points
    // give 0.25, so 175 of 700.
    const double share =
        MissionBook::pointsPerLevel <= 0
            ? 0
            : std::clamp(double(MissionBook::points) / MissionBook::pointsPerLevel, 0.0, 1.0);
    // Rounded down, so 5 of 10,000 points give 0 and no bar is drawn.
    if (const int length = static_cast<int>(share * pointsBar.width); length > 0)
        Sheet::Draw(g, fill, {pointsBar.x, pointsBar.y, length, pointsBar.height});
    Sheet::WriteTitleAcross(g, fmt::format("{} / {}", MissionBook::points, MissionBook::pointsPerLevel),
                            pointsBar);
    Sheet::Draw(g, pointsIcon, {856, 264, 34, 34});
    PaintButton(g, plate, levelsButton, "Mua Cấp");

    PaintRow(g, MissionBook::Vip);
    PaintRow(g, MissionBook::Free);
    SheetWidgets::PaintArrows(g, rowList, {rows.x, rows.Bottom(), rows.width, 50});
    PaintChosen(g);
    if (popup != Popup::None) PaintPopup(g);
}

void MissionBookPanel::PaintRow(GraphicsContext &g, MissionBook::Row row) {
    const bool isVip = row == MissionBook::Vip;
    // The height doesn't depend on the column, so index 0 serves. The label stands left of the
    // scrolled area and is painted before the clip is set.
    const int top = CellOf(row, 0).y;
    const Sheet::Box label{664, top, 184, 284};
    Sheet::Draw(g, isVip ? vipLabel : freeLabel, label);
    Sheet::WriteTitle(g, isVip ? "Cao Cấp" : "Thường", label.x + label.width / 2, top + 60);
    Sheet::WriteTitleAcross(g, BitmapFont::fontBoldYellow, isVip ? "VIP" : "FREE",
                            {label.x, top + 140, label.width, 60});

    Sheet::Clip(g, rows);
    for (int i = 0; i < MissionBook::rewards[row].Size(); ++i) {
        const MissionBook::Reward &reward = MissionBook::rewards[row][i];
        const Sheet::Box cell = CellOf(row, i), item{cell.x + 24, cell.y + 76, 136, 136};
        // Skips cells wholly outside the view; those cut by its edge are left to the clip.
        if (cell.x > rows.x + rows.width || cell.x + cell.width < rows.x) continue;
        // A level 5 reward is locked at level 4 and open from level 5 on. In the VIP row the pass
        // is needed as well.
        const bool isLocked = MissionBook::level < reward.level || (isVip && !MissionBook::hasVip);
        Sheet::Draw(g, isVip ? vipCell : freeCell, cell);
        Sheet::WriteAcross(g, BitmapFont::fontWhite, "Lv" + std::to_string(reward.level),
                           cell.x + cell.width / 2, cell.y + 42, BitmapFont::AlignCenter);
        const bool isReady = !isLocked && !reward.isClaimed;
        Sheet::Draw(g, SheetWidgets::cellBox, item);
        if (isReady)
            Sheet::Draw(g, glows[row][GameTime::now / glowStep % std::ssize(glows[row])], item.Grown(17));
        RewardWindow::PaintReward(g, reward.ToRewardItem(), item);
        if (isLocked) Sheet::Draw(g, SheetWidgets::lockImage, {item.x + 4, item.y + 4, 34, 41});
        // The strip under the item, 284 - 76 - 136 = 72 high, for one of two captions: isReady
        // excludes claimed rewards, so they never overlap.
        const Sheet::Box below{cell.x, item.Bottom(), cell.width, cell.Bottom() - item.Bottom()};
        if (isReady) Sheet::WriteTitleAcross(g, "Nhận", below);
        if (reward.isClaimed) Sheet::WriteInMiddle(g, BitmapFont::fontWhite, "Đã nhận", below);
    }
    Screen::ResetClip(g);
}

void MissionBookPanel::PaintChosen(GraphicsContext &g) {
    const int middle = chosenBox.x + chosenBox.width / 2;
    Sheet::Draw(g, chosenPanel, chosenBox);
    if (chosenIndex == -1)
        return Sheet::WriteInMiddle(g, BitmapFont::fontWhite, "Chạm vào quà để xem", chosenBox);
    const RewardItem item = MissionBook::rewards[chosenRow][chosenIndex].ToRewardItem();
    Sheet::Draw(g, pedestal, {middle - 180, 640, 360, 120});
    // All three parts are needed; with one missing the plain icon is drawn.
    if (head >= 0 && body >= 0 && leg >= 0) {
        // One figure is made on first use and dressed anew at each painting, so no Character is
        // created per frame.
        static const Ref<Character> figure = Make<Character>();
        figure->head = head;
        figure->body = body;
        figure->leg = leg;
        figure->PaintBody(g, Sheet::X(middle), Sheet::Y(700), 1, 0, false);
    } else {
        Sheet::DrawIcon(g, item.IconId(), {chosenBox.x, 520, chosenBox.width, 160});
    }
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, item.Name(), middle, 780, BitmapFont::AlignCenter,
                       chosenBox.width - 40);
    // Only a hint: Update takes a tap anywhere in chosenBox.
    Sheet::WriteAcross(g, BitmapFont::fontWhite, "[Xem chi tiết]", middle, 860, BitmapFont::AlignCenter);
}
