/*
 * Counts effects down by the game's clock and draws the time left as an icon, a line or a bar. A
 * timer made with Set is a screen effect, any other belongs to the player, and Update removes it
 * from the matching list once it has run out. Minutes below zero are the sign of that.
 */
#include "screens/hud/BuffTimer.h"

#include <algorithm>

#include "actors/Character.h"
#include "actors/SmallImageCache.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"

namespace {

const OnLeavingGame leaving([] {
    BuffTimer::screenTimers.RemoveAllElements();
    BuffTimer::playerTimers.RemoveAllElements();
});

constexpr int barId = 14;

Ref<BuffTimer> Find(const ObjectList<Ref<BuffTimer>> &timers, int id) {
    for (auto &timer : timers) {
        if (timer->id == id) return timer;
    }
    return nullptr;
}

}  // namespace

BuffTimer::BuffTimer(int id, int duration) : id(static_cast<std::int16_t>(id)), totalSeconds(duration) {
    Restart(duration);
}

void BuffTimer::Set(int newId, const std::string &newName, int duration) {
    id = static_cast<std::int8_t>(newId);
    name = newName;
    totalSeconds = duration;
    endless = duration == -1;
    isScreenEffect = true;
    Restart(duration);
}

// 90 seconds become 1 minute and 30 seconds. An endless -1 becomes 0 minutes and -1 seconds, so
// the first drop takes it below zero and ends the counting. totalSeconds stays as it was.
void BuffTimer::Restart(int duration) {
    seconds = duration % 60;
    minutes = duration / 60;
    secondsLeft = duration;
    lastTick = GameTime::now;
}

void BuffTimer::Update() {
    // After a stall, every second that passed counts.
    for (; GameTime::now - lastTick >= 1000 && minutes >= 0; lastTick += 1000) DropSecond();
    if (minutes >= 0) return;
    if (!isScreenEffect) {
        playerTimers.RemoveElement(this);
    } else if (!endless) {
        screenTimers.RemoveElement(this);
    }
}

void BuffTimer::DropSecond() {
    // Seconds run from 60 down to 1 and never rest at 0, so the last minute starts as "60s".
    if (seconds <= 1) {
        seconds = 60;
        --minutes;
    } else {
        --seconds;
    }
    --secondsLeft;
}

bool BuffTimer::IsBar() const {
    return id == barId;
}

std::string BuffTimer::TimeText() const {
    // Seconds show only in the last minute; before that 90 seconds read as "1'".
    return minutes == 0 ? std::to_string(seconds) + "s" : std::to_string(minutes) + "'";
}

void BuffTimer::PaintIcon(GraphicsContext &g, int x, int y) const {
    SmallImageCache::DrawSmallImage(g, id, x, y, 0, AnchorCombos::Centre);
    BitmapFont::fontBoldWhite->DrawStringBordered(g, TimeText(), x, y + 15, BitmapFont::AlignCenter,
                                                  BitmapFont::fontBoldBrown);
}

std::string BuffTimer::LineText() const {
    return minutes < 0 || endless ? name : name + " " + TimeText();
}

// The bar has a fixed place on the screen and takes no room among the lines.
int BuffTimer::LineWidth() const {
    return IsBar() ? 0 : BitmapFont::fontBoldWhite->GetWidth(LineText());
}

void BuffTimer::PaintLine(GraphicsContext &g, int x, int y) const {
    if (!IsBar()) {
        BitmapFont::fontBoldWhite->DrawStringBordered(g, LineText(), x, y, BitmapFont::AlignLeft,
                                                      BitmapFont::fontBoldBrown);
        return;
    }
    constexpr int barWidth = 80;
    int barX = Screen::width / 2 - barWidth / 2, barY = Screen::height - 80;
    g.SetColor(0x808080);
    g.FillRect(barX, barY, barWidth, 2);
    // 45 of 90 seconds give half of the 80 pixels. The clamp holds the bar at full when Restart
    // was given more than totalSeconds; without a positive total it is full as well.
    const double left = totalSeconds > 0 ? std::clamp(double(secondsLeft) / totalSeconds, 0.0, 1.0) : 1;
    g.SetColor(0xFFFFFF);
    g.FillRect(barX, barY, static_cast<int>(left * barWidth), 2);
}

Ref<BuffTimer> BuffTimer::FindScreenBuff(int id) {
    return Find(BuffTimer::screenTimers, id);
}

Ref<BuffTimer> BuffTimer::FindPlayerBuff(int id) {
    return Find(playerTimers, id);
}
