/*
 * Asks the server for sighted bosses, keeps the answer in one static list and paints each boss as
 * a row of four lines. Request notes the time and sends the question; Show stores the answer with
 * its arrival time and brings up the awaited page. While the page is up, Update repeats the
 * question, and Paint ages the stored figures by the clock in between.
 */
#include "screens/gamepanel/BossPage.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "actors/Player.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/gamepanel/PanelFrame.h"

static const OnLeavingGame leaving(BossPage::Forget);

void BossPage::Forget() {
    bosses.clear();
}

void BossPage::Request() {
    requestTime = GameTime::now;
    RequestService::SendRequestTimedEntries();
    Await(GamePanel::Page::Bosses);
}

void BossPage::Show(Array<Boss> sighted) {
    bosses = std::move(sighted);
    toldTime = GameTime::now;
    ShowAwaited(GamePanel::Page::Bosses);
}

void BossPage::LayOut(GamePanel &panel) {
    panel.LayOutRows(bosses.Size(), 48);
}

void BossPage::Update(GamePanel &) {
    constexpr int newsEvery = 15'000;
    if (GameTime::now - requestTime < newsEvery) return;
    // Set before the send, as in Request, so the next question is a full 15 seconds away instead
    // of one going out at each update.
    requestTime = GameTime::now;
    RequestService::SendRequestTimedEntries();
}

void BossPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    PanelFrame::PaintPortrait(panel, g, Player::Me()->GetHeadIconId());
    PanelFrame::PaintAccount(panel, g);
}

void BossPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int lineHeight = 11;
    if (bosses.empty()) PanelFrame::PaintEmptyList(panel, g, "Đang tải danh sách boss...");
    // The ages were right when the answer came, so the time since then is added: 50 seconds told
    // 15 seconds ago gives 65, shown as "1 phút".
    const std::int64_t sinceTold = (GameTime::now - toldTime) / 1000;
    panel.PaintRows(g, [&](int row, int top) {
        const Boss &boss = bosses[row];
        g.SetColor(GamePanel::rowColour);
        g.FillRect(panel.listX, top, panel.listWidth - 1, panel.rowHeight - 2);
        int y = top + 1;
        for (const std::string &line :
             {"BOSS: " + boss.name, std::string("Trạng thái: Còn sống"),
              fmt::format("[{}] {}", boss.mapId, boss.place),
              "Thời gian: " + ElapsedText(boss.secondsAgo + sinceTold) + " trước"}) {
            PanelFrame::DrawFitting(g, *BitmapFont::fontGrey, line, panel.listX + 5, y, panel.listWidth - 10);
            y += lineHeight;
        }
    });
}

// The divisions round down: 7199 seconds read as 1 giờ, 7200 as 2. A negative age reads as 0 giây.
std::string BossPage::ElapsedText(std::int64_t seconds) {
    constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
    if (seconds < minute) return fmt::format("{} giây", std::max<std::int64_t>(seconds, 0));
    if (seconds < hour) return fmt::format("{} phút", seconds / minute);
    if (seconds < day) return fmt::format("{} giờ", seconds / hour);
    return fmt::format("{} ngày", seconds / day);
}
