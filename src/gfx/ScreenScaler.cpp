/*
 * Picks a whole-number zoom from the window's pixel count and measures the window in logical
 * pixels with it. ChooseZoom has to come before the two getters.
 */
#include "gfx/ScreenScaler.h"

#include "gfx/GraphicsContext.h"

namespace {

// Handsets have small pixels, so their pictures grow sooner.
int ZoomFor(int pixels, bool isHandset) {
    if (!isHandset) return pixels >= 800 * 600 ? 2 : 1;
    if (pixels >= 1920 * 1080) return 4;
    if (pixels >= 960 * 720) return 3;
    return pixels > 480 * 320 ? 2 : 1;
}

int Logical(int pixels) {
    // The remainder is added whole so that the window is covered: 1367 at zoom 2 gives 683 + 1 =
    // 684, or 1368 pixels.
    return pixels / GraphicsContext::zoom + pixels % GraphicsContext::zoom;
}

}  // namespace

void ScreenScaler::ChooseZoom(int windowWidth, int windowHeight, bool isHandset) {
    pixelWidth = windowWidth;
    pixelHeight = windowHeight;
    GraphicsContext::zoom = ZoomFor(pixelWidth * pixelHeight, isHandset);
}

int ScreenScaler::LogicalWidth() {
    return Logical(pixelWidth);
}
int ScreenScaler::LogicalHeight() {
    return Logical(pixelHeight);
}
