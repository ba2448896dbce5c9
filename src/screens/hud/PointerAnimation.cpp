/*
 * Draws a walking figure whose place and frame follow from the game's time alone, so it keeps no
 * state between calls and callers may paint it wherever they like.
 */
#include "screens/hud/PointerAnimation.h"

#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"

void PointerAnimation::Paint(GraphicsContext &g, int x, int y, int width) {
    static const Ref<Image> frames[] = {
        PackagedImages::Load("/bag/walker/frame0.png"), PackagedImages::Load("/bag/walker/frame1.png"),
        PackagedImages::Load("/bag/walker/frame2.png"), PackagedImages::Load("/bag/walker/frame3.png")};
    constexpr int millisPerPixel = 16, stepsPerFrame = 10;
    const Ref<Image> &frame = frames[GameTime::stepCount / stepsPerFrame % std::size(frames)];
    // This has to come before the modulo below, which would divide by zero for a width of 0.
    if (!frame || width < 1) return;
    // One round is twice the width. With a width of 50, 70 lies on the way back and becomes 100 -
    // 70 = 30.
    const int way = static_cast<int>(GameTime::now / millisPerPixel % (2 * width));
    const bool isReturning = way >= width;
    constexpr int mirrored = 2;
    g.DrawRegion(frame, 0, 0, frame->GetWidth(), frame->GetHeight(), isReturning ? mirrored : 0,
                 x + (isReturning ? 2 * width - way : way), y, AnchorCombos::TopLeft);
}
