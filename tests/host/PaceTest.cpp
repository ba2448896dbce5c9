/*
 * Tests the timing of game steps with invented times, so nothing waits. NextFrame names the time
 * to wake up, and TakeSteps says how many steps are due then; INT_MAX leaves the number unlimited
 * by the caller.
 */
#include <climits>
#include <cmath>
#include <gtest/gtest.h>

#include "host/Pace.h"

namespace {

TEST(Pace, GivesEveryPictureAsManySteps) {
    struct Case {
        const char *name;
        double steps, pictures, framesPerSecond;
    };
    const Case cases[] = {{"as usual", 60, 240, 60},
                          {"few pictures", 60, 30, 30},
                          {"odd speed", 90, 30, 30},
                          {"top speed", 300, 240, 150}};
    for (const Case &test : cases) {
        SCOPED_TRACE(test.name);
        double now = 1000;
        host::Pace pace(now);
        pace.SetRates(test.steps, test.pictures);
        const int stepsInFrame = std::lround(test.steps / test.framesPerSecond);
        for (int frame = 0; frame < 500; ++frame) {
            // Wakes up to 2.4 milliseconds late. Such delays must neither change the steps of a
            // frame nor add up: 500 frames at 60 a second still end near 8.33 seconds.
            now = pace.NextFrame() + (frame % 7) * 0.0004;  // no machine wakes up on time
            ASSERT_EQ(pace.TakeSteps(now, INT_MAX), stepsInFrame) << frame;
        }
        EXPECT_NEAR(now - 1000, 500 / test.framesPerSecond, 0.005);
    }
}

TEST(Pace, InputBetweenStepsDelaysNone) {
    host::Pace pace(0);
    pace.SetRates(60, 240);
    const double next = pace.NextFrame();
    ASSERT_LT(pace.RoomFrom(), pace.RoomUntil());
    // A time within the room yields no step and must not shift the next frame.
    EXPECT_EQ(pace.TakeSteps(pace.RoomUntil(), INT_MAX), 0);
    EXPECT_NEAR(pace.NextFrame(), next, 1e-9);
}

TEST(Pace, LeavesStepsOutAfterAStall) {
    host::Pace pace(0);
    pace.SetRates(60, 240);
    // 100 seconds would hold 6000 steps, but only 15, a quarter of a second, are made up for. The
    // next frame is back to one.
    EXPECT_EQ(pace.TakeSteps(100, INT_MAX), 15);
    EXPECT_EQ(pace.TakeSteps(pace.NextFrame(), INT_MAX), 1);
}

}  // namespace
