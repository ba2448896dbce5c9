/*
 * Draws the logo, still or animated, centred on a point and scaled from its art size to the
 * current zoom.
 */
#include "screens/GameLogo.h"

#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"

namespace {

// It isn't scaled when it is loaded, but here.
constexpr int artZoom = 4;

int InArtPixels(int size) {
    // Multiplied first, to lose less in rounding: 50 pixels at zoom 2 become 25.
    return size * GraphicsContext::zoom / artZoom;
}

}  // namespace

const Ref<Image> &GameLogo::Picture() {
    if (!GameLogo::isAnimated) return ModFunctions::logoImage;
    constexpr int stepsAFrame = 4;
    // Each frame stays for four steps, and after the last the first comes again.
    return ModFunctions::logoFrames[GameTime::stepCount / stepsAFrame % ModFunctions::logoFrames.size()];
}

int GameLogo::Height() {
    return InArtPixels(GraphicsContext::GetImageHeight(Picture()));
}

void GameLogo::Paint(GraphicsContext &g, int x, int y) {
    const Ref<Image> &picture = Picture();
    const int width = InArtPixels(GraphicsContext::GetImageWidth(picture)), height = Height();
    g.DrawImageScaledUntranslated(picture, x - width / 2, y - height / 2, width, height);
}
