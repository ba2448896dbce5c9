#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"
#include "world/FireworksShow.h"

namespace {

using FireworksShowTest = CanvasTest;

// The pictures are for people to look at.
TEST_F(FireworksShowTest, BurstsEveryFiveSeconds) {
    const int zoom = GraphicsContext::zoom;
    const int width = Screen::width * zoom, height = Screen::height * zoom;
    const auto paint = [&] { return Painted(width, height, FireworksShow::Paint); };
    const auto dark = paint();
    FireworksShow::Step();
    for (int second = 1; second <= 12; ++second) {
        host::Clock::Advance(1000);
        FireworksShow::Step();
        const auto picture = paint();
        SavePicture("fireworks-" + std::to_string(second), picture);
        EXPECT_EQ(picture.rgba != dark.rgba, second >= 5) << second;
    }
}

}  // namespace
