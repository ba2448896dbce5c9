/*
 * Draws a beam from a head, a repeated middle and a tail. Step lets the shown length grow by 20 up
 * to the whole length, and switches to fading when the time is over. Draw always paints the beam
 * at its whole length and lets the clip cut it to what has grown.
 */
#include "actors/effects/SkillBeam.h"

#include <algorithm>
#include <cstdlib>

#include "gfx/AnchorCombos.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"
#include "world/Camera.h"

namespace {

constexpr int handX = 10, handY = -3, growth = 20;
constexpr int ticksPerFrame = 3, frames = 2;  // while it lasts, and as many while it fades

}  // namespace

SkillBeam::SkillBeam(int variant, int casterX, int casterY, int direction, int aimX, int durationMillis)
    : head(Load({24, 2, 11, 4}, variant)),
      middle(Load({24, 3, 12, 4}, variant)),
      tail(Load({24, 4, 13, 4}, variant)),
      casterX(casterX),
      y(casterY + handY),
      direction(direction),
      length(std::abs(casterX - aimX)),
      durationMillis(durationMillis),
      shownLength(head->frameWidth) {
    PlaySound(32);
}

void SkillBeam::Step() {
    shownLength = std::min(length, shownLength + growth);
    if (!isFading && HasLasted(durationMillis)) {
        isFading = true;
        // The fade needs its own count: its two frames take 6 ticks, and then the beam ends.
        tick = 0;
    }
    if (isFading && tick >= frames * ticksPerFrame) End();
}

void SkillBeam::Draw(GraphicsContext &g) const {
    // Frames 0 and 1 alternate every 3 ticks while it lasts; fading adds 2, which gives 2 and 3.
    const int frame = tick / ticksPerFrame % frames + (isFading ? frames : 0);
    const int height = head->frameHeight, top = y - height / 2;
    // To the left, x is the growing end: a caster at 200 with 60 shown gives 130, and the clip
    // reaches to 190, the hand.
    const int x = direction == -1 ? casterX - handX - shownLength : casterX + handX;
    g.SetClip(x, top, shownLength, height);
    DrawWhole(g, frame, x, top);
    Camera::ResetClip(g);
    // To the left, the whole beam starts at its tail, so its head lies outside the clip until it
    // is fully grown. It is therefore drawn once more at the hand, after the clip is reset.
    if (direction == -1)
        head->DrawFrame(frame, x + shownLength - head->frameWidth, top - 1, 2, AnchorCombos::TopLeft, g);
}

void SkillBeam::DrawWhole(GraphicsContext &g, int frame, int x, int top) const {
    const bool isMirrored = direction == -1;
    const FrameStrip &left = isMirrored ? *tail : *head, &right = isMirrored ? *head : *tail;
    const auto draw = [&](const FrameStrip &piece, int at) {
        piece.DrawFrame(frame, at, top, isMirrored ? 2 : 0, AnchorCombos::TopLeft, g);
    };
    const int width = middle->frameWidth, middleEnd = x + length - right.frameWidth;
    // With 10 to 80 to fill and a middle 30 wide, pieces start at 10, 40 and 70, the last cut to
    // 10. A width of 0 would never get on, hence the second condition.
    for (int at = x + left.frameWidth; at < middleEnd && width > 0; at += width)  // the last one is cut
        g.DrawRegion(middle->image, 0, frame * middle->frameHeight, std::min(width, middleEnd - at),
                     middle->frameHeight, isMirrored ? 2 : 0, at, top, AnchorCombos::TopLeft);
    draw(left, x);
    draw(right, middleEnd);
}
