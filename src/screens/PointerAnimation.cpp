#include "screens/PointerAnimation.h"

#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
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
    if (pointerX > x + width) movingRight = false;
    if (pointerX < x) movingRight = true;
}

void PointerAnimation::DrawFrame(GraphicsContext &g, int x, int y, bool mirrored) {
    auto &frame = ModFunctions::pointerFrames[GameTime::stepCount / 10 % 4];
    if (!frame) return;
    g.DrawRegion(frame, 0, 0, frame->GetWidth(), frame->GetHeight(), mirrored ? 2 : 0, x, y,
                 AnchorCombos::TopLeft);
}
