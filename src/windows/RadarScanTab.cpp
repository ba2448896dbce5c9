/*
 * Runs a prize draw on a radar: the player spends batteries on one scan or ten, watches blips
 * while the server decides, and then sees what was won. Taps in Update lead to requests from Scan,
 * Select, Claim and OpenHistory; the answers come in through ReadMessage and fill the static
 * fields that the Paint methods draw from. A scan runs on two paths, the timed picture in Search
 * and the answer in HearOfScan, and Finish shows the winnings when both are through. Scans and
 * claims share the record due, which can turn a second request away.
 */
#include "windows/RadarScanTab.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <numbers>
#include <utility>

#include "core/GameTime.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/OnLeavingGame.h"
#include "core/RandomGen.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Pointer.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"
#include "windows/SideTabs.h"

namespace {

const OnLeavingGame leaving(RadarScanTab::Forget);

// The index here is the category number in requests and answers as well as the number of the side
// tab, so the order can't be changed on this side alone.
constexpr const char *categories[] = {"Cải Trang", "Pet", "Đeo Lưng", "Linh Thú"};
// A milestone is known by its index here, 0 to 4, in messages, in milestones and in openMilestone.
// The values must rise, since LitHeight divides by the difference between neighbours.
constexpr int thresholds[] = {50, 100, 200, 300, 500};  // scans to each milestone

constexpr Sheet::Box window{224, 101, 1473, 879}, closeButton{1653, 73, 74, 69},
    historyButton{262, 188, 40, 38}, help{262, 886, 36, 36}, helpWithText{262, 886, 180, 36},
    infoBox{239, 696, 295, 178}, faceBox{662, 188, 597, 597};
SideTabs tabs(window, {1653, 235, 267, 73}, 91);
constexpr int finger = 20;                                // reaches so far around a small mark
constexpr int middleX = 960, middleY = 486, reach = 268;  // of the radar

struct Button {
    int scans;
    Sheet::Box box, battery;
    int textX, align;
};
// The text starts at 808, right of the first battery's edge at 788, and ends at 1134, left of the
// second battery at 1144, so the two counters mirror each other.
constexpr Button buttons[] = {{1, {716, 892, 207, 60}, {728, 816, 60, 64}, 808, BitmapFont::AlignLeft},
                              {10, {1000, 892, 207, 60}, {1144, 816, 60, 64}, 1134, BitmapFont::AlignRight}};

// Around the radar; the first two prizes are the great ones.
constexpr int cellSize = 105;
// The index of a cell is the index in prizes: 0 to 3 run down the left side, 4 to 7 down the
// right.
constexpr Sheet::Box cells[] = {{522, 219, cellSize, cellSize},  {438, 407, cellSize, cellSize},
                                {481, 604, cellSize, cellSize},  {595, 751, cellSize, cellSize},
                                {1294, 219, cellSize, cellSize}, {1378, 407, cellSize, cellSize},
                                {1335, 604, cellSize, cellSize}, {1222, 751, cellSize, cellSize}};

constexpr int barBottom = 896, toFirstMark = 37, markDistance = 139;

// Counts upwards from the foot of the bar: the top of mark 0 is at 896 - 37 = 859, that of mark 4
// at 859 - 4 * 139 = 303.
constexpr Sheet::Box MarkOf(int milestone) {
    return {1602, barBottom - toFirstMark - markDistance * milestone, 37, 37};
}

// Centred in height on its mark, as 163 above the mark's top is half of 363 less half of 37. It
// ends at x = 1590, 12 short of the marks.
constexpr Sheet::Box PopupOf(int milestone) {
    return {1240, MarkOf(milestone).y - 163, 350, 363};
}

constexpr int mostShown = 3;  // rewards of a milestone
// Centres the row. With three rewards left is (350 - 330 + 110 - 90) / 2 = 20, so they start at
// 20, 130 and 240; a single one starts at 130. Painting and tapping must pass the same count, or
// taps miss the pictures.
constexpr Sheet::Box RewardIn(const Sheet::Box &popup, int index, int count) {
    constexpr int size = 90, distance = 110;
    const int left = (popup.width - count * distance + distance - size) / 2;
    return {popup.x + left + distance * index, popup.y + 97, size, size};
}

constexpr Sheet::Box ButtonIn(const Sheet::Box &popup) {
    return {popup.x + 38, popup.y + 268, 274, 60};
}

constexpr Sheet::Box historyBox{494, 239, 932, 603}, historyArea{536, 429, 848, 353};
// Five rows without the last gap, 5 * 73 - 12 = 353, fill historyArea exactly.
constexpr int rowDistance = 73, rowHeight = 61;

}  // namespace

void RadarScanTab::LoadImages() {
    background = Sheet::Load("/DoThuong/Background_dt");
    face = Sheet::Load("/DoThuong/Mat_Rada");
    cell = Sheet::Load("/DoThuong/Nen_Item");
    largeRing = Sheet::Load("/DoThuong/Vong_Vip");
    ring = Sheet::Load("/DoThuong/Vong_Thuong");
    battery = Sheet::Load("/DoThuong/icon_pin");
    historyMark = Sheet::Load("/DoThuong/IconLichSu");
    historyPanel = Sheet::Load("/DoThuong/Khung_LichSu");
    historyHeader = Sheet::Load("/DoThuong/khung_cpn_lichsu");
    historyRow = Sheet::Load("/DoThuong/khung_con");
    tabs.LoadImages();
    largeBlip = Sheet::Load("/DoThuong/Cham_Rada_Lon");
    smallBlip = Sheet::Load("/DoThuong/Cham_Rada_Nho");
}

// A scan without an answer stays in isSearching, and HearOfScan shows its winnings on arrival
// because isOpen is false. One that is answered already must be finished here, as no further
// message will do it.
void RadarScanTab::Close() {
    isOpen = showsInfo = showsHistory = false;
    openMilestone = -1;
    if (isSearching && isAnswered) Finish();
}

// Gives one number for what is in front: 0 for the plain tab, 1 to 5 for the popup of a milestone
// and 10 upwards for the rest, so the ranges don't meet.
int RadarScanTab::Part() {
    enum { Searching = 10, History, Info };
    return isSearching ? Searching : showsHistory ? History : showsInfo ? Info : openMilestone + 1;
}

// Without this a scan cut off by leaving the game would still be searching afterwards, until it
// ran into its time limit.
void RadarScanTab::Forget() {
    isSearching = false;
}

// ---- What the server says.

void RadarScanTab::ReadMessage(Message &message) {
    enum { Prizes, ScannedOnce, ScannedTenTimes, Claimed, History };
    MessageReader &reader = message.Reader();
    switch (reader.ReadUnsignedByte()) {
        case Prizes: return ReadPrizes(reader);
        case ScannedOnce:
        case ScannedTenTimes: return HearOfScan(reader);
        case Claimed: return HearOfMilestone(reader);
        case History: return ReadHistory(reader);
        default: return;
    }
}

// Reads into locals first and stores at the end, so a list that is dropped leaves the fields as
// they were. Values of no use here are still read, or the ones behind them would be misread.
void RadarScanTab::ReadPrizes(MessageReader &reader) {
    using Kind = RewardItem::Kind;
    constexpr int flagAndValue = 2;  // bytes
    const int sentCategory = reader.ReadUnsignedByte(), newScans = reader.ReadInt(),
              newBatteries = reader.ReadInt(), count = reader.ReadUnsignedByte();
    const auto newPrizes = RewardItem::ReadList(reader, count, Kind::Prize, flagAndValue);
    Array<Milestone> read;
    // Entries beyond the five thresholds stay unread, which is possible because nothing behind
    // them is needed.
    const int known = std::min<int>(reader.ReadUnsignedByte(), std::size(thresholds));
    for (int i = 0; i < known; ++i) {
        reader.ReadInt();
        const bool isClaimed = reader.ReadByte() == 1;
        const int rewards = reader.ReadUnsignedByte();
        read.push_back({isClaimed, RewardItem::ReadList(reader, rewards, Kind::Prize)});
    }
    const int newCategory = sentCategory < std::ssize(categories) ? sentCategory : 0;
    const bool isTold = GameWindows::IsTold(due);
    // If two tabs are tapped quickly, the answer to the first comes while the second is awaited.
    // Taking it would put the prizes of one category under the title of another.
    if (due.IsListDue() && newCategory != category) return;  // the player went on to another
    category = newCategory;
    scans = newScans;
    batteries = newBatteries;
    prizes = newPrizes;
    // A message without milestones keeps those already known.
    if (known > 0) milestones = read;
    if (isTold) GameWindows::Open(isOpen);
}

// The counters come with a refusal too and are taken over in both cases. While the radar still
// searches in an open window, a success just sets isAnswered and leaves the showing to Search.
void RadarScanTab::HearOfScan(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    scans = reader.ReadInt();
    batteries = reader.ReadInt();
    due.End();
    if (!succeeded) {
        isSearching = false;
        return NoticeBubble::ShowNotice("Không đủ pin hoặc lỗi, vui lòng thử lại!");
    }
    Array<RewardItem> items;
    // These entries are shorter than those of RewardItem::ReadList: an item and a quantity,
    // without lines of text.
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const int item = reader.ReadUnsignedShort();
        items.push_back({.itemId = item, .quantity = reader.ReadUnsignedShort()});
    }
    won = items;
    isAnswered = true;
    // Finish shows what is in won, so won has to be set before. isSearching is already false here
    // if Search gave up waiting.
    if (!isOpen || !isSearching) Finish();  // what was found is seen, however late it comes
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const int milestone = reader.ReadUnsignedByte();
        if (milestone < std::ssize(thresholds))
            NoticeBubble::ShowNotice(
                fmt::format("Đạt mốc {} lượt! Nhận quà mốc ngay!", thresholds[milestone]));
    }
}

// The message names the milestone but not its rewards, so these come from what ReadPrizes stored.
// isClaimed is set here and not in Claim, so after a failure the player can try again.
void RadarScanTab::HearOfMilestone(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int milestone = reader.ReadUnsignedByte();
    due.End();
    if (!succeeded) return NoticeBubble::ShowNotice("Nhận quà mốc thất bại!");
    if (milestone >= std::ssize(thresholds)) return;
    if (milestones.Has(milestone)) {
        milestones[milestone].isClaimed = true;
        RewardWindow::ShowReceived(milestones[milestone].rewards);
    }
    NoticeBubble::ShowNotice(fmt::format("Nhận quà mốc {} lượt thành công!", thresholds[milestone]));
}

// The first page replaces the list, later ones are added. A list of 1000 or more is emptied before
// the next page; as a page has at most 255 entries, it can't grow beyond 999 + 255 = 1254.
void RadarScanTab::ReadHistory(MessageReader &reader) {
    constexpr int most = 1000;
    const bool isFirstPage = reader.ReadByte() == 0;
    Array<Win> read;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        Win win;
        win.item = reader.ReadUtf();
        win.quantity = reader.ReadUnsignedShort();
        win.time = reader.ReadUtf();
        read.push_back(win);
    }
    isHistoryAsked = false;
    if (isFirstPage || history.Size() >= most) history.clear();
    history.insert(history.end(), read.begin(), read.end());
    // The gap behind the last row is taken off: ten rows need 10 * 73 - 12 = 718.
    Sheet::SetUp(historyList, historyArea, history.Size() * rowDistance - (rowDistance - rowHeight));
}

// ---- The search.

void RadarScanTab::Scan(int count) {
    enum { Once = 1, TenTimes };
    constexpr int aScan = -1;  // not a milestone
    // A scan costs one battery, so count is also the price. batteries isn't lowered here;
    // HearOfScan brings the new number.
    if (batteries < count)
        return NoticeBubble::ShowNotice(fmt::format("Không đủ Pin Radar! Cần {} pin.", count));
    // Claim uses the same record with 0 to 4, hence a number outside that range. If the scan is
    // turned away, nothing below is reset or sent.
    if (!due.Begin(aScan)) return;
    constexpr int least = 5000, more = 3000;
    isSearching = true;
    isAnswered = false;
    blips.clear();
    searchedFor = nextBlipAt = 0;
    // Gives 5000 to 7999 milliseconds. With nextBlipAt at 0 the first blip comes in the first
    // step.
    searchesFor = least + RandomGen::NextBelow(more);
    RequestService::SendRadarScan(count == 1 ? Once : TenTimes, category);
}

// It takes a while, however fast the answer is, and ends when the last blip has gone.
void RadarScanTab::Search() {
    constexpr int longest = 15'000, calmAtTheEnd = 1000, largeOnes = 35;  // in a hundred blips
    constexpr int aMoment = 1000;
    const int now = searchedFor += GameTime::stepMillis;
    // A blip lives 1300 to 1699 milliseconds, and new ones stop a second before the end. With
    // searchesFor at 6000 the last may start at 4999 and is gone by 6698, so the search can run
    // about 0.7 seconds over.
    if (now >= nextBlipAt && now < searchesFor - calmAtTheEnd) {
        // The square root evens out the spread: a draw of 25 gives a distance of half the reach,
        // 134, so a quarter of the blips falls into the inner circle that has a quarter of the
        // area. Without it they would crowd around the middle.
        const double angle = RandomGen::NextBelow(360) * std::numbers::pi / 180,
                     far = reach * std::sqrt(RandomGen::NextBelow(100) / 100.0);  // as many in every place
        blips.push_back({middleX + static_cast<int>(far * std::cos(angle)),
                         middleY + static_cast<int>(far * std::sin(angle)),
                         RandomGen::NextBelow(100) < largeOnes, now + 1300 + RandomGen::NextBelow(400)});
        nextBlipAt = now + 220 + RandomGen::NextBelow(200);
    }
    std::erase_if(blips, [now](const Blip &blip) { return blip.until <= now; });
    // A fast answer waits here for the end of the picture, a slow one just for the blips that are
    // left.
    if (isAnswered && now >= searchesFor && blips.empty()) return Finish();
    const bool isRefused = due.IsAnswered(aMoment);  // in words
    // Once answered, the time limit no longer counts. Without an answer the search ends after 15
    // seconds with a notice, or without one if isRefused. Winnings that come after the limit are
    // still shown by HearOfScan.
    if (isAnswered || (now <= longest && !isRefused)) return;
    isSearching = false;
    if (!isRefused) NoticeBubble::ShowNotice("Hết thời gian chờ, vui lòng thử lại!");
}

// Clearing isSearching keeps Search and Close from showing the same winnings again; isAnswered
// stays set until the next Scan.
void RadarScanTab::Finish() {
    isSearching = false;
    RewardWindow::ShowReceived(won);
}

// ---- What the player does.

void RadarScanTab::Select(int newCategory) {
    enum { Show };
    if (newCategory == category) return;
    category = newCategory;
    // Emptied at once, so that the old prizes don't stand under the new title until ReadPrizes
    // fills the cells again.
    prizes.clear();
    due.ExpectList();
    RequestService::SendRadarScan(Show, category);
}

// Uses the index without asking whether the entry is there, so the caller has to, as
// UpdateMilestone does. The popup closes when the request goes out; the rewards are shown by
// HearOfMilestone.
void RadarScanTab::Claim(int milestone) {
    if (milestones[milestone].isClaimed) return NoticeBubble::ShowNotice("Đã nhận mốc này rồi!");
    if (scans < thresholds[milestone])
        return NoticeBubble::ShowNotice(fmt::format("Chưa đủ {} lượt quay!", thresholds[milestone]));
    if (!due.Begin(milestone)) return;
    openMilestone = -1;
    RequestService::SendRadarScanMilestone(milestone);
}

// The old rows go at once, and isHistoryAsked puts the loading text in their place until
// ReadHistory clears it.
void RadarScanTab::OpenHistory() {
    showsHistory = isHistoryAsked = true;
    history.clear();
    historyList.Reset();
    RequestService::SendRadarScanHistory(0);
}

// What lies in front takes the whole step and returns, so a tap on a popup can't reach a button
// behind it.
void RadarScanTab::Update() {
    if (isSearching) return Search();
    if (showsHistory) return UpdateHistory();
    if (openMilestone != -1) return UpdateMilestone();
    if (showsInfo) {
        if (Sheet::IsLeft()) showsInfo = false;
        return;
    }
    // The tabs reach to x = 1920, beyond the window's edge at 1697, so they are asked before the
    // test at the end that closes the tab.
    for (int i = 0; i < std::ssize(categories); ++i)
        if (tabs.IsTapped(i)) return Select(i);
    if (Sheet::IsTapped(historyButton.Grown(finger))) return OpenHistory();
    if (Sheet::IsTapped(helpWithText.Grown(finger))) showsInfo = true;
    for (const Button &button : buttons)
        if (Sheet::IsTapped(button.box)) return Scan(button.scans);
    for (int i = 0; i < std::ssize(cells); ++i)
        if (Sheet::IsTapped(cells[i]) && prizes.Has(i)) return RewardWindow::ShowItem(prizes[i]);
    for (int i = 0; i < std::ssize(thresholds); ++i)
        if (Sheet::IsTapped(MarkOf(i).Grown(finger))) openMilestone = i;
    if (Sheet::IsLeft(window, closeButton)) Close();
}

// Until the server has sent this milestone, the popup can be closed but has nothing to tap.
void RadarScanTab::UpdateMilestone() {
    const Sheet::Box popup = PopupOf(openMilestone);
    if (milestones.Has(openMilestone)) {
        const Array<RewardItem> &rewards = milestones[openMilestone].rewards;
        const int count = std::min(rewards.Size(), mostShown);
        for (int i = 0; i < count; ++i)
            if (Sheet::IsTapped(RewardIn(popup, i, count))) return RewardWindow::ShowItem(rewards[i]);
        if (Sheet::IsTapped(ButtonIn(popup))) return Claim(openMilestone);
    }
    if (Sheet::IsLeft(popup, {})) openMilestone = -1;
}

void RadarScanTab::UpdateHistory() {
    historyList.UpdateTouch();
    historyList.Update();
    if (Sheet::IsLeft(historyBox, {})) showsHistory = false;
}

// ---- The picture.

void RadarScanTab::Paint(GraphicsContext &g) {
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    // Painted before the background, which then lies over the 44 units of the tabs that reach into
    // the window.
    for (int i = 0; i < std::ssize(categories); ++i) tabs.Paint(g, i, categories[i], i == category);
    Sheet::Draw(g, background, window);
    Sheet::Draw(g, SheetWidgets::closeMark, closeButton);
    Sheet::WriteTitleAcross(g, categories[category], {262, 122, 200, 50});
    PaintFace(g);
    PaintPrizes(g);
    for (const Button &button : buttons) {
        Sheet::Draw(g, battery, button.battery);
        Sheet::WriteAcross(g, white,
                           fmt::format("{}/{}", TextFormat::FormatAmountPrecise(batteries), button.scans),
                           button.textX, button.battery.y + button.battery.height / 2, button.align);
        SheetWidgets::PaintButton(g, button.box,
                                  isSearching ? "Đang dò..." : fmt::format("Tìm x{}", button.scans));
    }
    PaintMilestones(g);
    SheetWidgets::PaintHelp(g, help);
    Sheet::Draw(g, historyMark, historyButton);

    if (openMilestone != -1) PaintPopup(g);
    if (showsHistory) PaintHistory(g);
    if (showsInfo) SheetWidgets::PaintInfo(g, infoBox, "Dùng Pin Radar để dò thưởng.");
}

void RadarScanTab::PaintFace(GraphicsContext &g) {
    Sheet::Draw(g, face, faceBox);
    if (!isSearching) return;
    for (const Blip &blip : blips) {
        // x and y are the middle of a blip, so half its size is taken off to get the corner.
        const int size = blip.isLarge ? 77 : 44;
        Sheet::Draw(g, blip.isLarge ? largeBlip : smallBlip,
                    {blip.x - size / 2, blip.y - size / 2, size, size});
    }
}

void RadarScanTab::PaintPrizes(GraphicsContext &g) {
    constexpr int greatOnes = 2, fullTurn = 12'000;  // milliseconds; the small rings take twice as long
    const std::int64_t now = host::Clock::MonotonicMillis();
    for (int i = 0; i < std::ssize(cells); ++i) {
        Sheet::Draw(g, cell, cells[i]);
        if (prizes.Has(i)) RewardWindow::PaintReward(g, prizes[i], cells[i]);
        const bool isGreat = i < greatOnes;
        const int turn = isGreat ? fullTurn : 2 * fullTurn;
        const Sheet::Box around = cells[i].Grown(isGreat ? 41 : 15);
        // The remainder is taken in whole milliseconds, as a float can't hold a large clock value
        // exactly. 3000 into a turn of 12000 gives 90 degrees, 3000 into 24000 gives 45.
        g.DrawImageRotated(isGreat ? largeRing : ring, Sheet::X(around.x), Sheet::Y(around.y),
                           Sheet::Length(around.width), Sheet::Length(around.height),
                           static_cast<float>(now % turn) * 360 / static_cast<float>(turn));
    }
}

// The lit part ends at the mark of the last milestone that was reached, and grows towards the next.
int RadarScanTab::LitHeight() {
    // With 75 scans the threshold 50 is passed, so lit is 37 and from is 50; then 25 * 139 / (100
    // - 50) = 69 is added, which makes 106. From 500 scans on the loop runs out and gives the
    // whole 37 + 4 * 139 = 593.
    int from = 0, lit = 0, length = toFirstMark;
    for (int threshold : thresholds) {
        if (scans < threshold) return lit + std::max(scans - from, 0) * length / (threshold - from);
        // Adds the stretch just passed, then sets the length for those that follow: the first is
        // 37 long, the others 139.
        lit += std::exchange(length, markDistance);
        from = threshold;
    }
    return lit;
}

void RadarScanTab::PaintMilestones(GraphicsContext &g) {
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    constexpr int right = 1665;
    Sheet::WriteAcross(g, white, "Quà tích lũy", right, 205, BitmapFont::AlignRight);
    Sheet::WriteAcross(g, white, fmt::format("(đã dò: {})", TextFormat::FormatAmountPrecise(scans)), right,
                       250, BitmapFont::AlignRight);
    // The middle of the image is put at x = 1620, half its length above barBottom. Turned by 90
    // degrees around it, a bar of whatever length stands on barBottom, so the lit one covers the
    // dark one from the foot up.
    const auto paintBar = [&g](const Ref<Image> &image, int height) {  // it lies, and is set upright
        constexpr int middle = 1620, thickness = 13;
        g.DrawImageRotated(image, Sheet::X(middle - height / 2),
                           Sheet::Y(barBottom - (height + thickness) / 2), Sheet::Length(height),
                           Sheet::Length(thickness), 90);
    };
    paintBar(SheetWidgets::darkBar, toFirstMark + 4 * markDistance);
    if (const int lit = LitHeight(); lit > 0) paintBar(SheetWidgets::litBar, lit);
    // The same comparison as in LitHeight, so a mark lights up when the bar reaches it.
    for (int i = 0; i < std::ssize(thresholds); ++i)
        Sheet::Draw(g, scans < thresholds[i] ? SheetWidgets::darkDot : SheetWidgets::litDot, MarkOf(i));
}

void RadarScanTab::PaintPopup(GraphicsContext &g) {
    const Sheet::Box popup = PopupOf(openMilestone);
    const int threshold = thresholds[openMilestone];
    Sheet::Draw(g, SheetWidgets::rewardPopup, popup);
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, fmt::format("Thưởng mốc: {}", threshold),
                       popup.x + popup.width / 2, popup.y + 50, BitmapFont::AlignCenter);
    // The title needs just thresholds, so it is there before the rewards are known.
    if (!milestones.Has(openMilestone)) return;
    const Milestone &milestone = milestones[openMilestone];
    const int count = std::min(milestone.rewards.Size(), mostShown);
    for (int i = 0; i < count; ++i) {
        const Sheet::Box box = RewardIn(popup, i, count);
        Sheet::Draw(g, SheetWidgets::rewardFrame, box);
        RewardWindow::PaintReward(g, milestone.rewards[i], box);
    }
    // The order matters: a claimed milestone says so whatever scans is, and a claim under way is
    // asked about last, when the milestone is reached and unclaimed.
    SheetWidgets::PaintButton(g, ButtonIn(popup),
                              milestone.isClaimed             ? "Đã Nhận"
                              : scans < threshold             ? "Chưa đủ lượt"
                              : due.IsUnderWay(openMilestone) ? "Đang xử lý..."
                                                              : "Nhận",
                              !milestone.isClaimed && scans >= threshold);
}

void RadarScanTab::PaintHistory(GraphicsContext &g) {
    constexpr int left = 556, middle = 960, right = 1364;
    // Header and rows share this, so their columns line up. Item and time get 404 - 60 = 344
    // units, which keeps them clear of the quantity in the middle.
    const auto write = [&](const Ref<BitmapFont> &font, std::string_view item, std::string_view quantity,
                           std::string_view time, int y) {
        Sheet::WriteAcross(g, font, item, left, y, BitmapFont::AlignLeft, middle - left - 60);
        Sheet::WriteAcross(g, font, quantity, middle, y, BitmapFont::AlignCenter);
        Sheet::WriteAcross(g, font, time, right, y, BitmapFont::AlignRight, right - middle - 60);
    };
    Sheet::Draw(g, historyPanel, historyBox);
    Sheet::WriteTitle(g, "Lịch Sử", middle, 269);
    constexpr Sheet::Box header{534, 347, 852, 70};
    Sheet::Draw(g, historyHeader, header);
    write(BitmapFont::fontBoldWhite, "Tên vật phẩm", "Số lượng", "Thời gian", header.y + header.height / 2);

    Sheet::Clip(g, historyArea);
    int y = historyArea.y - Sheet::Scrolled(historyList);
    for (const Win &win : history) {
        // Rows out of sight are skipped, as there may be more than a thousand, but y moves on for
        // them too, or the rest would slide up.
        if (y + rowHeight > historyArea.y && y < historyArea.y + historyArea.height) {
            Sheet::Draw(g, historyRow, {historyArea.x, y, historyArea.width, rowHeight});
            write(BitmapFont::fontWhite, win.item, fmt::format("x{}", win.quantity), win.time,
                  y + rowHeight / 2);
        }
        y += rowDistance;
    }
    Screen::ResetClip(g);
    if (isHistoryAsked)
        Sheet::Write(g, BitmapFont::fontWhite, "Đang tải...", middle, 469, BitmapFont::AlignCenter);
}
