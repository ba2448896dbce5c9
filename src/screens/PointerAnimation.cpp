/*
 * Slides a four-frame pointer right and back over a stretch of `width` pixels by the clock,
 * mirrored on the way back, and paints nothing while its frame is missing.
 */
#include "screens/PointerAnimation.h"

#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"

void PointerAnimation::Paint(GraphicsContext &g, int x, int y, int width) {
    constexpr int millisPerPixel = 16;
    if (width < 1) return;
    // With a width of 50, way runs from 0 to 99; at 70 the offset is 100 - 70 = 30.
    const int way = static_cast<int>(GameTime::now / millisPerPixel % (2 * width));
    const bool isReturning = way >= width;
    DrawFrame(g, x + (isReturning ? 2 * width - way : way), y, isReturning);
}

void PointerAnimation::DrawFrame(GraphicsContext &g, int x, int y, bool mirrored) {
    auto &frame = ModFunctions::pointerFrames[GameTime::stepCount / 10 % 4];
    if (!frame) return;
    g.DrawRegion(frame, 0, 0, frame->GetWidth(), frame->GetHeight(), mirrored ? 2 : 0, x, y,
                 AnchorCombos::TopLeft);
}
