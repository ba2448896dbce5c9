// What opens over the pages of the season's book.

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "ui/CanvasAction.h"
#include "ui/Dialogs.h"
#include "ui/Pointer.h"
#include "windows/MissionBookPanel.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"

namespace {

// The close mark straddles the frame's top right corner: it runs from 1610 to 1684 across while
// the frame ends at 1660, so the frame alone does not cover it.
constexpr Sheet::Box frame{260, 108, 1400, 864}, closeButton{1610, 88, 74, 69};
constexpr int missionGap = 10, centre = BitmapFont::AlignCenter;

constexpr Sheet::Box dailyButton{740, 176, 210, 60}, monthlyButton{970, 176, 210, 60};
// Weeks count from 1, as the loops that use this do: week 1 stands at 560 and week 4 at 1160.
constexpr Sheet::Box WeekAt(int week) {
    return {560 + 200 * (week - 1), 242, 180, 58};
}
// The monthly list starts at 300, just where the week buttons end (242 + 58). Both lists end at
// 920, so the daily one is 670 high and the monthly one 620.
constexpr Sheet::Box ListOf(MissionBook::Kind kind) {
    const int top = kind == MissionBook::Monthly ? 300 : 250;
    return {300, top, 1270, 920 - top};
}
// It starts missionGap lower than the list, level with the first row at rest, and ends with the
// list at 920.
constexpr Sheet::Box SliderOf(MissionBook::Kind kind) {
    const Sheet::Box list = ListOf(kind);
    return {1604, list.y + missionGap, 16, list.height - missionGap};
}

constexpr Sheet::Box minus{560, 220, 90, 80}, plus{1270, 220, 90, 80}, count{670, 220, 580, 80},
    levelSlider{610, 330, 700, 24}, preview{400, 480, 1120, 360}, previewSlider{1540, 480, 16, 360},
    buy{620, 862, 300, 74}, cancel{1000, 862, 300, 74};
// UpdateLevels measures the preview with this and PaintLevels steps down by it. Both must use the
// same value, or the last prizes could not be scrolled to.
constexpr int prizeHeight = 90;
// StepLevels sets it, and SlideLevels does not take hold of the slider unless it is 0.
int heldStep = 0;  // -1 or 1 while a finger is on minus or plus

struct Book {
    int x, price;
    const char *name;
    int action;
    Table<const char *, 7> offer;
};
// The order matters: PaintBooks uses the index to pick from offerPanels and offerLogos, which hold
// two images each. UpdateBooks tells the second book by its price, so the two prices must differ.
constexpr Book books[] = {
    {320,
     MissionBook::vipPrice,
     "Sổ Sứ Mệnh",
     CanvasAction::BuyVipPass,
     {{"Nhận miễn phí tính năng VIP", "Tổng giá trị phần thưởng hơn", "2.000.000 xu", "Vô số phần thưởng",
       "Huân chương độc quyền", "Nhiệm vụ vinh danh", "càng nhiều cống hiến"}}},
    {980,
     MissionBook::skipPrice,
     "Sổ Sứ Mệnh Vượt Cấp",
     CanvasAction::BuySkipLevel,
     {{"Nhận miễn phí tính năng VIP", "Tổng giá trị phần thưởng hơn", "2.000.000 xu", "Vô số phần thưởng",
       "Huân chương độc quyền", "Nhận 10 cấp ngay khi mua.", ""}}}};
constexpr Sheet::Box CancelButton(const Book &book) {
    return {book.x + 30, 850, 270, 70};
}
constexpr Sheet::Box BuyButton(const Book &book) {
    return {book.x + 320, 850, 270, 70};
}

}  // namespace

void MissionBookPanel::PaintButton(GraphicsContext &g, const Ref<Image> &image, const Sheet::Box &box,
                                   std::string_view text) {
    Sheet::Draw(g, image, box);
    Sheet::WriteInMiddle(g, BitmapFont::fontBoldWhite, text, box, box.width);
}

// All popups share popupList, so it starts afresh here along with the count of levels and the info
// page. The kind of missions is kept from the last time. Opening Levels or Books leaves the chosen
// reward alone, while Missions and Info drop it.
void MissionBookPanel::OpenPopup(Popup newPopup) {
    popup = newPopup;
    levelsToBuy = 1;
    infoPage = InfoPage::Taken;
    popupList.Reset();
    // This needs popup to be set already, because LayOutMissions does nothing unless the missions
    // are open.
    if (popup == Popup::Missions) AskForMissions(kind, MissionBook::week);
    if (popup == Popup::Missions || popup == Popup::Info) DropChoice();
}

// Only the two shops are closed, so a purchase that is answered late does not shut the missions or
// the info if the player has moved on to them.
void MissionBookPanel::CloseShop() {
    if (popup == Popup::Levels || popup == Popup::Books) popup = Popup::None;
}

void MissionBookPanel::UpdatePopup() {
    // Closing also goes through OpenPopup, which resets the shared state, and the popup's own
    // update is skipped for that frame.
    if (Sheet::IsLeft(frame, closeButton)) return OpenPopup(Popup::None);
    switch (popup) {
        case Popup::Missions: return UpdateMissions();
        case Popup::Info: return UpdateInfo();
        case Popup::Levels: return UpdateLevels();
        case Popup::Books: return UpdateBooks();
        case Popup::None: return;
    }
}

void MissionBookPanel::PaintPopup(GraphicsContext &g) {
    g.DimRect(0, 0, Screen::width, Screen::height);
    Sheet::Draw(g, popupFrame, frame);
    Sheet::Draw(g, SheetWidgets::closeMark, closeButton);
    switch (popup) {
        case Popup::Missions: return PaintMissions(g);
        case Popup::Info: return PaintInfo(g);
        case Popup::Levels: return PaintLevels(g);
        case Popup::Books: return PaintBooks(g);
        case Popup::None: return;
    }
}

// ---- Missions.

void MissionBookPanel::AskForMissions(MissionBook::Kind newKind, int week) {
    // The kind has to change first, since ListOf, LayOutMissions and the painting all go by it.
    // The layout then uses whatever missions are held for that kind at this moment.
    kind = newKind;
    MissionBook::AskForMissions(kind, week);
    popupList.Reset();
    LayOutMissions();
}

// Three lines, between the edges of the row's frame.
static int MissionHeight() {
    // With a line height of 30, for example, a row would be 3 * 30 + 30 = 120 high.
    constexpr int edges = 30;
    return 3 * Sheet::LineHeight() + edges;
}

void MissionBookPanel::LayOutMissions() {
    // New data may come while another popup is open. The list is shared, so laying it out for
    // missions then would spoil that popup's scrolling.
    if (popup != Popup::Missions) return;
    Sheet::SetUp(popupList, ListOf(kind),
                 MissionBook::missions[kind].Size() * (MissionHeight() + missionGap));
}

// Painting and the claim buttons both start from this box, so what is seen and what can be tapped
// move together. With rows 120 high, index 2 begins 10 + 130 * 2 = 270 below the top of the list,
// less what is scrolled.
Sheet::Box MissionBookPanel::MissionAt(int index) {
    const Sheet::Box list = ListOf(kind);
    const int height = MissionHeight(), top = missionGap + (height + missionGap) * index;
    return {list.x, list.y + top - Sheet::Scrolled(popupList), list.width, height};
}

Sheet::Box MissionBookPanel::ClaimButtonAt(int index) {
    const Sheet::Box row = MissionAt(index);
    // The button is 210 wide and ends 20 before the row's right edge, hence 230. Half of its
    // height of 60 is taken off to centre it.
    return {row.x + row.width - 230, row.y + row.height / 2 - 30, 210, 60};
}

void MissionBookPanel::UpdateMissions() {
    const Array<MissionBook::Mission> &missions = MissionBook::missions[kind];
    Sheet::DragSlider(popupList, SliderOf(kind));
    // Only the claim buttons are offered as places to tap, not the whole rows. The mission's id
    // goes along to tell one mission from another.
    const int tapped = Sheet::TakeTap(
        popupList, missions.Size(), [&](int i) { return missions[i].id; }, ClaimButtonAt);
    // The list moves on before the tap is acted on, so a claim does not hold up its motion for a
    // frame.
    popupList.Update();
    if (tapped != -1) return MissionBook::ClaimMission(kind, tapped);
    // Days have no weeks, so 0 is passed, while the monthly button goes back to the week held in
    // MissionBook::week.
    if (Sheet::IsTapped(dailyButton)) return AskForMissions(MissionBook::Daily, 0);
    if (Sheet::IsTapped(monthlyButton)) return AskForMissions(MissionBook::Monthly, MissionBook::week);
    // The week buttons are painted for the monthly kind only, so a tap at their places counts only
    // then.
    for (int week = 1; week <= 4; ++week)
        if (kind == MissionBook::Monthly && Sheet::IsTapped(WeekAt(week)))
            return AskForMissions(MissionBook::Monthly, week);
}

void MissionBookPanel::PaintMissions(GraphicsContext &g) {
    Sheet::WriteTitle(g, "Nhiệm Vụ Sứ Mệnh", 470, 150);
    PaintButton(g, kind == MissionBook::Daily ? chosenButton : button, dailyButton, "Ngày");
    PaintButton(g, kind == MissionBook::Monthly ? chosenButton : button, monthlyButton, "Tháng");
    for (int week = 1; week <= 4 && kind == MissionBook::Monthly; ++week)
        PaintButton(g, week == MissionBook::week ? chosenButton : button, WeekAt(week),
                    fmt::format("Tuần {}", week));
    Sheet::Clip(g, ListOf(kind));
    for (int i = 0; i < MissionBook::missions[kind].Size(); ++i) PaintMission(g, i);
    // The clip must be lifted before the slider is painted, because the slider stands at 1604, to
    // the right of the list's edge at 1570.
    Screen::ResetClip(g);
    SheetWidgets::PaintSlider(g, popupList, SliderOf(kind));
    // An empty list can mean two things: an answer may still come, or there are no missions.
    if (MissionBook::missions[kind].empty())
        Sheet::WriteAcross(g, BitmapFont::fontWhite,
                           MissionBook::missionsDue.MayListCome() ? "Đang tải..." : "Chưa có nhiệm vụ", 960,
                           560, centre);
}

void MissionBookPanel::PaintMission(GraphicsContext &g, int index) {
    const MissionBook::Mission &mission = MissionBook::missions[kind][index];
    const Sheet::Box row = MissionAt(index), claimButton = ClaimButtonAt(index);
    if (!row.Overlaps(ListOf(kind))) return;
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    // The texts get what is left between the picture and the claim button: with the row at 300,
    // that is 1340 - 450 - 20 = 870. The line beside the bar gets 870 - 340 - 20 = 510.
    const int left = row.x + 150, room = claimButton.x - left - 20, barWidth = 340;
    const int middle = row.y + row.height / 2, above = middle - Sheet::LineHeight(),
              below = middle + Sheet::LineHeight();
    Sheet::Draw(g, rowFrame, row);
    RewardWindow::PaintReward(g,
                              {.itemId = mission.rewardItem, .quantity = mission.rewardQuantity, .lines = {}},
                              {row.x + 20, middle - 55, 110, 110});
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, mission.name, left, above, BitmapFont::AlignLeft, room);
    Sheet::WriteAcross(g, white, mission.description, left, middle, BitmapFont::AlignLeft, room);
    // A target below 1 counts as reached, which also avoids dividing by zero. The clamp keeps the
    // bar within its track when progress passes the target: 3 of 4 fills 255 of 340, and 7 of 5
    // fills all 340.
    const double share =
        mission.target < 1 ? 1 : std::clamp(double(mission.progress) / mission.target, 0.0, 1.0);
    Sheet::Fill(g, 0x2A2A3A, {left, below - 5, barWidth, 10});
    Sheet::Fill(g, mission.isDone ? 0xE8A020 : 0x00CC66,
                {left, below - 5, static_cast<int>(barWidth * share), 10});
    Sheet::WriteAcross(g, white,
                       fmt::format("{}/{}  +{} điểm", mission.progress, mission.target, mission.rewardPoints),
                       left + barWidth + 20, below, BitmapFont::AlignLeft, room - barWidth - 20);
    // Claimed is looked at before done, or a finished mission would still offer its reward after
    // it was taken. The last argument is true only while there is something to claim.
    SheetWidgets::PaintButton(g, claimButton,
                              mission.isClaimed ? "Đã nhận"
                              : mission.isDone  ? "Nhận"
                                                : "Chưa xong",
                              mission.isDone && !mission.isClaimed);
}

// ---- Buying levels.

void MissionBookPanel::UpdateLevels() {
    // The length is worked out anew on each update because the prizes depend on levelsToBuy, which
    // the slider and the buttons change.
    Sheet::SetUp(popupList, preview, MissionBook::BroughtBy(levelsToBuy).Size() * prizeHeight);
    // While the preview is dragged, a finger that strays over the slider or the buttons changes
    // nothing. The other way round, a touch that they take ends the update here, so the preview
    // and the buttons below do not see it.
    if (!popupList.dragging && (SlideLevels() || StepLevels())) return;
    Sheet::DragSlider(popupList, previewSlider);
    popupList.UpdateTouch();
    popupList.Update();
    if (Sheet::IsTapped(buy)) return MissionBook::BuyLevels(levelsToBuy);
    if (Sheet::IsTapped(cancel)) CloseShop();
}

// The slider and the buttons both go through here, which keeps the count from 1 to MostToBuy. That
// upper bound must be at least 1, as std::clamp needs its bounds in order. An unchanged count
// returns early, so the preview's scrolling is reset only when its prizes change.
void MissionBookPanel::SetLevelsToBuy(int count) {
    const int most = MissionBook::MostToBuy();
    if (levelsToBuy == std::clamp(count, 1, most)) return;
    levelsToBuy = std::clamp(count, 1, most);
    popupList.Reset();
}

bool MissionBookPanel::SlideLevels() {
    static bool isHeld = false;
    // The release counts as a touch too, so the frame in which the finger is lifted still belongs
    // to the slider.
    const bool isTouched = Pointer::isDown || Pointer::isUp;
    // Once taken, the slider stays held until the touch is over, even if the finger leaves it. The
    // box is grown because the slider is only 24 high.
    isHeld = isTouched && (isHeld || (heldStep == 0 && Sheet::IsUnderPointer(levelSlider.Grown(25))));
    if (!isHeld) return false;
    // The pointer is in screen pixels, so the slider's place and length are converted before they
    // are compared. The length is at least 1 to avoid dividing by zero.
    const float way = static_cast<float>(Pointer::x - Sheet::X(levelSlider.x)) /
                      static_cast<float>(std::max(Sheet::Length(levelSlider.width), 1));
    const auto steps = static_cast<float>(MissionBook::MostToBuy() - 1);
    // If 11 levels can be bought there are 10 steps, so a finger at 0.34 of the way gives
    // lround(3.4) = 3, which is level 4. Beyond either end the count stays at 1 or at the most.
    SetLevelsToBuy(1 + static_cast<int>(std::lround(std::clamp(way, 0.0f, 1.0f) * steps)));
    return true;
}

// One at a touch, and more while it is held.
bool MissionBookPanel::StepLevels() {
    // These are in the units of GameTime::now. A touch at 1000 steps at once, then not before
    // 1500, and from then on at least 100 apart.
    constexpr int untilRepeat = 500, repeat = 100;
    static std::int64_t nextAt = 0;
    const int step = !Pointer::isDown && !Pointer::isUp ? 0
                     : Sheet::IsUnderPointer(minus)     ? -1
                     : Sheet::IsUnderPointer(plus)      ? 1
                                                        : 0;
    // Sliding from minus straight to plus is new as well, so it steps at once and waits the longer
    // time again.
    const bool isNew = step != heldStep;
    // This is stored before the return below, so that lifting the finger sets it to 0 and the next
    // touch is new.
    heldStep = step;
    if (step == 0) return false;
    // A button that was held does not repeat in the frame of its release, but a touch first seen
    // at its release still steps once.
    if (isNew || (Pointer::isDown && GameTime::now >= nextAt)) {
        SetLevelsToBuy(levelsToBuy + step);
        nextAt = GameTime::now + (isNew ? untilRepeat : repeat);
    }
    // True even when the count did not change: the finger is on a button, and the preview must not
    // get the touch.
    return true;
}

void MissionBookPanel::PaintLevels(GraphicsContext &g) {
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    const int price = levelsToBuy * MissionBook::levelPrice, most = MissionBook::MostToBuy();
    const std::string points = TextFormat::FormatThousands(levelsToBuy * MissionBook::pointsOfLevel);
    Sheet::WriteTitle(g, "Mua Cấp Sứ Mệnh", 470, 140);
    PaintButton(g, button, minus, "-");
    PaintButton(g, button, plus, "+");
    PaintButton(g, countField, count, fmt::format("{} Cấp  ({} điểm)", levelsToBuy, points));

    // The reverse of what SlideLevels does: level 4 of 11 fills 700 * 3 / 10 = 210. With fewer
    // than two levels to choose from there is no way to go, and the division by zero is avoided.
    const int filled = most < 2 ? 0 : levelSlider.width * (levelsToBuy - 1) / (most - 1);
    Sheet::Draw(g, track, levelSlider);
    if (filled > 0) Sheet::Draw(g, fill, {levelSlider.x, levelSlider.y, filled, levelSlider.height});
    // Only a point is given, at the end of the fill and halfway down the slider, and Grown makes a
    // box around it.
    Sheet::Draw(g, knob,
                Sheet::Box{levelSlider.x + filled, levelSlider.y + levelSlider.height / 2}.Grown(24));

    Sheet::WriteAcross(g, white, "Giá: " + MissionBook::Price(price), 960, 400, centre);
    Sheet::WriteAcross(g, white,
                       "Số dư: " + MissionBook::Price(MissionBook::coins) +
                           (MissionBook::coins < price ? "  X Không đủ" : ""),
                       960, 445, centre);

    Sheet::Clip(g, preview);
    int y = preview.y - Sheet::Scrolled(popupList);
    for (const MissionBook::Prize &prize : MissionBook::BroughtBy(levelsToBuy)) {
        // Prizes out of view are not painted, but y moves on for them too, or those after them
        // would be drawn too high.
        if (y < preview.y + preview.height && y + prizeHeight > preview.y)
            PaintPrize(g, prize, {preview.x, y, preview.width, prizeHeight - 6});
        y += prizeHeight;
    }
    Screen::ResetClip(g);
    SheetWidgets::PaintSlider(g, popupList, previewSlider);
    PaintButton(g, button, buy, "Mua Ngay");
    PaintButton(g, button, cancel, "Hủy");
}

// ---- Buying a book.

void MissionBookPanel::UpdateBooks() {
    for (const Book &book : books) {
        // Cancel on either card closes the whole popup, not just that offer.
        if (Sheet::IsTapped(CancelButton(book))) return CloseShop();
        if (!Sheet::IsTapped(BuyButton(book)) || !MissionBook::CanBuyBook(book.price)) continue;
        // Only the book that skips levels gets this line in the question.
        const std::string levels = book.price == MissionBook::skipPrice
                                       ? fmt::format("Nhận ngay: +{} cấp\n", MissionBook::skippedLevels)
                                       : "";
        // Nothing is bought yet. The book's action is handed to the dialog for its confirming
        // answer, and the popup stays open behind it.
        Dialogs::ShowConfirm(
            fmt::format("Mua {}?\nGiá: {}\n{}Số dư: {}", book.name, MissionBook::Price(book.price), levels,
                        MissionBook::Price(MissionBook::coins)),
            book.action, {}, CanvasAction::CloseDialog, {});
    }
}

void MissionBookPanel::PaintBooks(GraphicsContext &g) {
    constexpr int lineHeight = 44;
    Sheet::WriteTitle(g, "Mở Sổ Sứ Mệnh", 470, 140);
    for (int i = 0; i < std::ssize(books); ++i) {
        const Book &book = books[i];
        const Sheet::Box box{book.x, 200, 620, 740};
        const int middle = box.x + box.width / 2;
        Sheet::Draw(g, offerPanels[i], box);
        Sheet::Draw(g, offerLogos[i], {middle - 60, 610, 120, 120});
        Sheet::WriteTitle(g, book.name, middle, 222);
        int y = 306;
        // y is captured by reference, so each call leaves it one line lower for the next.
        const auto write = [&](const Ref<BitmapFont> &font, std::string_view line) {
            Sheet::WriteAcross(g, font, line, middle, y, centre, box.width - 30);
            y += lineHeight;
        };
        for (const char *line : book.offer) write(BitmapFont::fontWhite, line);
        // The seven lines of the offer run from 306 to 570 and the logo from 610 to 730, so the
        // price starts afresh below the logo. The balance follows at 808, above the buttons at
        // 850.
        y = 764;
        write(BitmapFont::fontYellow, "Giá: " + MissionBook::Price(book.price));
        write(MissionBook::coins >= book.price ? BitmapFont::fontGreen : BitmapFont::fontRed,
              "Số dư: " + MissionBook::Price(MissionBook::coins));
        PaintButton(g, button, CancelButton(book), "Hủy");
        PaintButton(g, button, BuyButton(book), "Mua");
    }
}
