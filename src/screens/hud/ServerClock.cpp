/*
 * Shows the time at UTC+7, as the server tells it. Hear keeps only the distance between the
 * server's time and the monotonic clock, and Text adds that clock again at each drawing, so one
 * message is enough to keep the time running. Place must have run before Paint, which draws at the
 * stored box.
 */
#include "screens/hud/ServerClock.h"

#include <cstdint>
#include <optional>
#include <string>

#include "core/TextFormat.h"
#include "core/UiTexts.h"
#include "gfx/BitmapFont.h"
#include "gfx/Box.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "screens/hud/TouchControls.h"
#include "ui/Room.h"

namespace {

std::optional<std::int64_t> ahead;  // of this machine's monotonic clock
Box place;

bool IsShown() {
    constexpr int region = 1;
    return UiTexts::currentTextSet == region;
}

std::string Text() {
    using host::Clock;
    return TextFormat::FormatClockUtc7(ahead ? Clock::MonotonicMillis() + *ahead : Clock::UtcMillis());
}

}  // namespace

// Some send 0, or another number that is no time. Then this machine's own has to do.
void ServerClock::Hear(int seconds) {
    constexpr int earliest = 1'000'000'000;
    ahead.reset();
    // The number is widened first, because milliseconds since 1970 overflow an int. If
    // 1'700'000'000 arrives while the monotonic clock reads 5000, this keeps 1'699'999'995'000;
    // ten seconds later the sum is 1'700'000'010'000.
    if (seconds >= earliest) ahead = std::int64_t{seconds} * 1000 - host::Clock::MonotonicMillis();
}

void ServerClock::Place() {
    constexpr int left = 10, aboveBottom = 65, besideMapName = 140, belowBars = 40, height = 12;
    if (!IsShown()) return;
    // A sample text gives the width, so the box doesn't change with the digits.
    const int width = BitmapFont::fontBoldWhite->GetWidth("00h00m");
    const bool isJoystickThere = TouchControls::joystickMode != 0;
    place = Room::Near(isJoystickThere ? Box{besideMapName, belowBars, width, height}
                                       : Box{left, Screen::height - aboveBottom, width, height});
    Room::Take(place);
}

void ServerClock::Paint(GraphicsContext &g) {
    if (IsShown())
        BitmapFont::fontBoldWhite->DrawStringBordered(g, Text(), place.x, place.y, BitmapFont::AlignLeft,
                                                      BitmapFont::fontBoldBrown);
}
