/*
 * Checks which zoom is chosen for a window size, on a handset or not, and the logical width that
 * follows. The expected width is the quotient plus the remainder: 1280 at zoom 3 is 426 with 2
 * over, so 428.
 */
#include <gtest/gtest.h>

#include "gfx/GraphicsContext.h"
#include "gfx/ScreenScaler.h"

TEST(ScreenScaler, FitsTheGameToTheWindow) {
    const struct {
        int width, height;
        bool handset;
        int zoom, logicalWidth;
    } cases[] = {
        {720, 320, false, 1, 720},  {800, 600, false, 2, 400}, {1081, 660, false, 2, 541},
        {480, 320, true, 1, 480},   {800, 480, true, 2, 400},  {1280, 720, true, 3, 428},
        {1920, 1080, true, 4, 480},
    };
    for (const auto &test : cases) {
        ScreenScaler::ChooseZoom(test.width, test.height, test.handset);
        EXPECT_EQ(GraphicsContext::zoom, test.zoom) << test.width;
        EXPECT_EQ(ScreenScaler::LogicalWidth(), test.logicalWidth) << test.width;
    }
}
