// What opens over the pages of the season's book.

#include <algorithm>
#include <fmt/format.h>

#include "app/CanvasAction.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "ui/Dialogs.h"
#include "ui/Pointer.h"
#include "windows/MissionBookPanel.h"
#include "windows/RewardWindow.h"

namespace {

constexpr Sheet::Box frame{260, 108, 1400, 864}, closeButton{1610, 88, 74, 69}, content{300, 300, 1320, 620};
constexpr int rowHeight = 160, lineHeight = 42, centre = BitmapFont::AlignCenter;

constexpr Sheet::Box dailyButton{740, 190, 210, 60}, monthlyButton{970, 190, 210, 60};
constexpr Sheet::Box WeekAt(int week) {
    return {560 + 200 * (week - 1), 256, 180, 50};
}

constexpr Sheet::Box minus{560, 330, 90, 80}, plus{1270, 330, 90, 80}, buy{620, 840, 300, 74},
    cancel{1000, 840, 300, 74};

struct Book {
    int x, price;
    const char *name;
    int action;
};
constexpr Book books[] = {{320, MissionBook::vipPrice, "Sổ Sứ Mệnh", CanvasAction::BuyVipPass},
                          {980, MissionBook::skipPrice, "Sổ Vượt Cấp", CanvasAction::BuySkipLevel}};
constexpr Sheet::Box BuyButton(const Book &book) {
    return {book.x + 160, 840, 300, 74};
}

std::string Coins(int amount) {
    return TextFormat::FormatThousands(amount) + " xu";
}

// How it all works.
const char *const guide =
    "Sổ Sứ Mệnh là hệ thống tích điểm theo mùa.\n"
    "Bạn tăng cấp bằng cách hoàn thành nhiệm vụ hàng ngày và nhiệm vụ tuần, mỗi cấp mở ra phần thưởng hấp "
    "dẫn cho cả "
    "người chơi Free lẫn VIP.\n\n"
    "Nhiệm vụ Ngày reset tự động lúc 0 giờ mỗi ngày. Hoàn thành rồi bấm [Nhận] để lấy thưởng.\n"
    "Mỗi tháng chia 4 tuần, mỗi tuần có 5 nhiệm vụ riêng.\n\n"
    "Mỗi cấp có ô thưởng FREE và ô thưởng VIP. Bấm vào ô thưởng để xem chi tiết - bấm lần 2 để nhận.\n"
    "Thưởng vào thẳng hòm thư — kiểm tra hòm thư nếu đầy!";

Array<std::string> InfoLines() {
    Array<std::string> lines = BitmapFont::fontWhite->SplitLines(guide, Sheet::Length(content.width - 40));
    int taken[2] = {};
    for (int row = 0; row < 2; ++row)
        for (const MissionBook::Reward &reward : MissionBook::rewards[row]) taken[row] += reward.isClaimed;
    lines.push_back("");
    lines.push_back(fmt::format("Tổng đã nhận: {} phần thưởng  ({} Free  |  {} VIP)", taken[0] + taken[1],
                                taken[0], taken[1]));
    for (int row = 0; row < 2; ++row)
        for (const MissionBook::Reward &reward : MissionBook::rewards[row])
            if (reward.isClaimed)
                lines.push_back(fmt::format(
                    "Lv{}  {}  {} x{}", reward.level, row == MissionBook::Vip ? "VIP" : "FREE",
                    RewardItem{.itemId = reward.itemId, .quantity = 0, .lines = {}}.Name(), reward.quantity));
    return lines;
}

void PaintButton(GraphicsContext &g, const Ref<Image> &image, const Sheet::Box &box, std::string_view text) {
    Sheet::Draw(g, image, box);
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, text, box.x + box.width / 2, box.y + box.height / 2,
                       centre, box.width);
}

}  // namespace

void MissionBookPanel::OpenPopup(Popup newPopup) {
    popup = newPopup;
    levelsToBuy = 1;
    popupList.Reset();
    if (popup == Popup::Missions) AskForMissions(kind, MissionBook::week);
    if (popup == Popup::Info) Sheet::SetUp(popupList, content, InfoLines().Size() * lineHeight);
}

void MissionBookPanel::UpdatePopup() {
    if (Sheet::IsLeft(frame, closeButton)) return ClosePopup();
    switch (popup) {
        case Popup::Missions: return UpdateMissions();
        case Popup::Info: popupList.UpdateTouch(); return popupList.Update();
        case Popup::Levels: return UpdateLevels();
        case Popup::Books: return UpdateBooks();
        case Popup::None: return;
    }
}

void MissionBookPanel::PaintPopup(GraphicsContext &g) {
    g.DimRect(0, 0, Screen::width, Screen::height);
    Sheet::Draw(g, popupFrame, frame);
    Sheet::Draw(g, closeMark, closeButton);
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
    kind = newKind;
    popupList.Reset();
    LayOutMissions();
    RequestService::SendMissionBookGetMissions(kind, kind == MissionBook::Monthly ? week : 0);
}

void MissionBookPanel::LayOutMissions() {
    if (popup == Popup::Missions)
        Sheet::SetUp(popupList, content, MissionBook::missions[kind].Size() * rowHeight);
}

Sheet::Box MissionBookPanel::MissionAt(int index) {
    return {content.x, content.y + 10 + rowHeight * index - Sheet::Scrolled(popupList), content.width,
            rowHeight - 10};
}

void MissionBookPanel::UpdateMissions() {
    const bool isTap = popupList.UpdateTouch().tapped;
    popupList.Update();
    if (isTap) {
        for (int i = 0; i < MissionBook::missions[kind].Size(); ++i)
            if (Sheet::IsUnderPointer(MissionAt(i))) return MissionBook::ClaimMission(kind, i);
        return;
    }
    if (Sheet::IsTapped(dailyButton)) return AskForMissions(MissionBook::Daily, 0);
    if (Sheet::IsTapped(monthlyButton)) return AskForMissions(MissionBook::Monthly, MissionBook::week);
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
    Sheet::Clip(g, content);
    for (int i = 0; i < MissionBook::missions[kind].Size(); ++i) PaintMission(g, i);
    Screen::ResetClip(g);
    if (MissionBook::missions[kind].empty())
        Sheet::WriteAcross(g, BitmapFont::fontWhite, "Chưa có nhiệm vụ", 960, 560, centre);
}

void MissionBookPanel::PaintMission(GraphicsContext &g, int index) {
    const MissionBook::Mission &mission = MissionBook::missions[kind][index];
    const Sheet::Box row = MissionAt(index), claim{row.x + row.width - 230, row.y + 45, 210, 60};
    if (row.y > content.y + content.height || row.y + row.height < content.y) return;
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    const int left = row.x + 150, room = 900;
    Sheet::Draw(g, rowFrame, row);
    RewardWindow::PaintReward(g,
                              {.itemId = mission.rewardItem, .quantity = mission.rewardQuantity, .lines = {}},
                              {row.x + 20, row.y + 20, 110, 110});
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, mission.name, left, row.y + 36, BitmapFont::AlignLeft,
                       room);
    Sheet::WriteAcross(g, white, mission.description, left, row.y + 78, BitmapFont::AlignLeft, room);
    const double share =
        mission.target < 1 ? 1 : std::clamp(double(mission.progress) / mission.target, 0.0, 1.0);
    Sheet::Fill(g, 0x2A2A3A, {left, row.y + 116, 480, 10});
    Sheet::Fill(g, mission.isDone ? 0xE8A020 : 0x00CC66,
                {left, row.y + 116, static_cast<int>(480 * share), 10});
    Sheet::WriteAcross(g, white,
                       fmt::format("{}/{}  +{} điểm", mission.progress, mission.target, mission.rewardPoints),
                       left + 500, row.y + 120, BitmapFont::AlignLeft, room - 500);
    PaintButton(g, button, claim, mission.isClaimed ? "Đã nhận" : mission.isDone ? "Nhận" : "Chưa xong");
}

// ---- What was won, and how it works.

void MissionBookPanel::PaintInfo(GraphicsContext &g) {
    Sheet::WriteTitle(g, "Thông Tin Sổ Sứ Mệnh", 500, 150);
    Sheet::Clip(g, content);
    int y = content.y - Sheet::Scrolled(popupList);
    for (const std::string &line : InfoLines()) {
        Sheet::Write(g, BitmapFont::fontWhite, line, content.x + 20, y, BitmapFont::AlignLeft);
        y += lineHeight;
    }
    Screen::ResetClip(g);
}

// ---- Buying levels.

void MissionBookPanel::UpdateLevels() {
    const int most = std::max(MissionBook::highestLevel - MissionBook::level, 1);
    if (Sheet::IsTapped(minus)) levelsToBuy = std::max(levelsToBuy - 1, 1);
    if (Sheet::IsTapped(plus)) levelsToBuy = std::min(levelsToBuy + 1, most);
    if (Sheet::IsTapped(buy)) return MissionBook::BuyLevels(levelsToBuy);
    if (Sheet::IsTapped(cancel)) ClosePopup();
}

void MissionBookPanel::PaintLevels(GraphicsContext &g) {
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    const int price = levelsToBuy * MissionBook::levelPrice;
    Sheet::WriteTitle(g, "Mua Cấp Sứ Mệnh", 470, 150);
    PaintButton(g, button, minus, "-");
    PaintButton(g, button, plus, "+");
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, fmt::format("{} Cấp", levelsToBuy), 960, 370, centre);
    Sheet::WriteAcross(g, white, "Giá: " + Coins(price), 960, 460, centre);
    Sheet::WriteAcross(
        g, white, "Số dư: " + Coins(MissionBook::coins) + (MissionBook::coins < price ? "  X Không đủ" : ""),
        960, 505, centre);

    // What the new levels bring.
    int column = 0;
    for (const MissionBook::Row row : {MissionBook::Free, MissionBook::Vip})
        for (const MissionBook::Reward &reward : MissionBook::rewards[row]) {
            const bool isNew = !reward.isClaimed && reward.level > MissionBook::level &&
                               reward.level <= MissionBook::level + levelsToBuy;
            if (!isNew || column >= 18 || (row == MissionBook::Vip && !MissionBook::hasVip)) continue;
            const Sheet::Box cell{380 + 130 * (column % 9), 560 + 130 * (column / 9), 120, 120};
            Sheet::Draw(g, itemFrame, cell);
            RewardWindow::PaintReward(g, {.itemId = reward.itemId, .quantity = reward.quantity, .lines = {}},
                                      cell);
            ++column;
        }
    PaintButton(g, button, buy, "Mua Ngay");
    PaintButton(g, button, cancel, "Hủy");
}

// ---- Buying a book.

void MissionBookPanel::UpdateBooks() {
    for (const Book &book : books) {
        if (!Sheet::IsTapped(BuyButton(book)) || !MissionBook::CanBuyBook(book.price)) continue;
        Dialogs::ShowConfirm(fmt::format("Mua {}?\nGiá: {}\nSố dư: {}", book.name, Coins(book.price),
                                         Coins(MissionBook::coins)),
                             book.action, {}, CanvasAction::CloseDialog, {});
    }
}

void MissionBookPanel::PaintBooks(GraphicsContext &g) {
    Sheet::WriteTitle(g, "Mở Sổ Sứ Mệnh", 470, 150);
    for (const Book &book : books) {
        const Sheet::Box box{book.x, 220, 620, 720};
        const int middle = box.x + box.width / 2;
        Sheet::Draw(g, chosenPanel, box);
        Sheet::WriteTitle(g, book.name, middle, 250);
        int y = 350;
        for (const std::string &line :
             {std::string("Nhận miễn phí tính năng VIP"), std::string("Vô số phần thưởng"),
              std::string("Huân chương độc quyền"),
              book.price == MissionBook::skipPrice
                  ? fmt::format("Nhận {} cấp ngay khi mua.", MissionBook::skippedLevels)
                  : std::string(),
              "Giá: " + Coins(book.price), "Số dư: " + Coins(MissionBook::coins)}) {
            Sheet::WriteAcross(g, BitmapFont::fontWhite, line, middle, y, centre, box.width - 30);
            y += 70;
        }
        PaintButton(g, button, BuyButton(book), "Mua");
    }
}
