#include <gtest/gtest.h>

#include "actors/Character.h"
#include "host/Clock.h"
#include "screens/BuffTimer.h"

namespace {

std::string Shown(const Ref<BuffTimer> &timer) {
    return std::to_string(timer->minutes) + ":" + std::to_string(timer->seconds);
}

TEST(BuffTimer, CountsEverySecondAndLeaves) {
    host::Clock::Hold();
    auto timer = Make<BuffTimer>(3779, 61);
    Character::buffTimers.AddElement(timer);
    EXPECT_EQ(Shown(timer), "1:1");

    host::Clock::Advance(999);
    timer->Update();
    EXPECT_EQ(Shown(timer), "1:1");
    host::Clock::Advance(1);
    timer->Update();
    EXPECT_EQ(Shown(timer), "0:60");
    host::Clock::Advance(58'500);  // a stall
    timer->Update();
    EXPECT_EQ(Shown(timer), "0:2");
    host::Clock::Advance(500);
    timer->Update();
    EXPECT_TRUE(BuffTimer::HasPlayerBuff(3779));
    host::Clock::Advance(1'000);
    timer->Update();
    EXPECT_FALSE(BuffTimer::HasPlayerBuff(3779));
}

}  // namespace
