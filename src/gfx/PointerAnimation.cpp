/*
 * Walks a four-frame picture back and forth along a horizontal line, one pixel for each call of
 * Paint, and mirrors it on the way left. The position outlasts the call, while the frame follows
 * GameTime::stepCount.
 */
#include "gfx/PointerAnimation.h"

#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "world/Camera.h"

void PointerAnimation::Paint(GraphicsContext &g, int x, int y, int width) {
    if (pointerX == 0 && pointerY == 0) {
        pointerX = x;
        pointerY = y + (Camera::y >> 3);
    }
    pointerX += movingRight ? 1 : -1;
    DrawFrame(g, pointerX, pointerY, !movingRight);
    // The turn comes one pixel past either end: x 10 and width 5 make it walk between 9 and 16.
    if (pointerX > x + width) movingRight = false;
    if (pointerX < x) movingRight = true;
}

void PointerAnimation::DrawFrame(GraphicsContext &g, int x, int y, bool mirrored) {
    auto &frame = ModFunctions::pointerFrames[GameTime::stepCount / 10 % 4];
    if (!frame) return;
    // Drawn four pixels to a logical one, whatever the zoom.
    g.DrawImageScaled(frame, x, y, frame->pixelWidth / 4, frame->pixelHeight / 4, mirrored);
}
