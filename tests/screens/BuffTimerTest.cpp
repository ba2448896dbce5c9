/*
 * Checks on a held clock that a timer counts down by the time that has passed, catches up after a
 * stall and leaves the player's list at its end.
 */
#include <gtest/gtest.h>

#include "actors/Character.h"
#include "core/GameTime.h"
#include "host/Clock.h"
#include "screens/hud/BuffTimer.h"

namespace {

void Wait(int millis, const Ref<BuffTimer> &timer) {
    host::Clock::Advance(millis);
    GameTime::Step();
    timer->Update();
}

std::string Shown(const Ref<BuffTimer> &timer) {
    return std::to_string(timer->minutes) + ":" + std::to_string(timer->seconds);
}

TEST(BuffTimer, CountsEverySecondAndLeaves) {
    host::Clock::Hold();
    GameTime::Step();
    auto timer = Make<BuffTimer>(3779, 61);
    BuffTimer::playerTimers.AddElement(timer);
    EXPECT_EQ(Shown(timer), "1:1");

    Wait(999, timer);
    EXPECT_EQ(Shown(timer), "1:1");
    Wait(1, timer);
    EXPECT_EQ(Shown(timer), "0:60");
    // Now 59.5 seconds have passed, and 61 - 59 leaves 2. The half second is kept: 500 more make
    // it 60.
    Wait(58'500, timer);  // a stall
    EXPECT_EQ(Shown(timer), "0:2");
    Wait(500, timer);
    EXPECT_TRUE(BuffTimer::HasPlayerBuff(3779));
    Wait(1'000, timer);
    EXPECT_FALSE(BuffTimer::HasPlayerBuff(3779));
}

}  // namespace
