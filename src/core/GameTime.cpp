#include "core/GameTime.h"

#include "host/Clock.h"

namespace {

// True for one step whenever the time is over.
bool Ticks(bool ticked, std::int64_t &last, std::int64_t now, int millis) {
    if (ticked || now - last < millis) return false;
    last = now;
    return true;
}

}  // namespace

void GameTime::Step() {
    constexpr int lastStep = 10000;
    static std::int64_t tick780At = 0, tick7800At = 0;
    // What has no time yet has 0, which must be long ago, also on a machine that has just been started.
    static const std::int64_t atStart = host::Clock::UtcMillis() - host::Clock::MonotonicMillis();
    now = atStart + host::Clock::MonotonicMillis();
    tick780 = Ticks(tick780, tick780At, now, 780);
    tick7800 = Ticks(tick7800, tick7800At, now, 7800);
    stepCount = stepCount < lastStep ? stepCount + 1 : 0;
}
