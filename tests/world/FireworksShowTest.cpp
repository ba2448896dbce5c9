/*
 * Runs the fireworks for eleven steps of one second and judges their light by counting zero bytes
 * in the painted picture.
 */
#include <algorithm>
#include <vector>

#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"
#include "world/FireworksShow.h"

namespace {

using FireworksShowTest = CanvasTest;

// The pictures are for people to look at.
TEST_F(FireworksShowTest, BurstsAtOnceAndEveryFiveSeconds) {
    const int zoom = GraphicsContext::zoom;
    std::vector<std::ptrdiff_t> darkness;
    for (int second = 0; second <= 10; ++second) {
        FireworksShow::Step();
        host::Clock::Advance(1000);
        const auto picture = Painted(Screen::width * zoom, Screen::height * zoom, FireworksShow::Paint);
        SavePicture("fireworks-" + std::to_string(second), picture);
        // More light leaves fewer zero bytes. Second 4, the last before the next burst, is the
        // dark measure that seconds 0, 5 and 10 must beat.
        darkness.push_back(std::ranges::count(picture.rgba, 0));
    }
    for (int burst : {0, 5, 10}) EXPECT_LT(darkness[burst], darkness[4]) << burst;
}

}  // namespace
