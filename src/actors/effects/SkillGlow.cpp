/*
 * Plays a strip, or a part of one, at a fixed place until a time is over or the frames have run
 * through once. Place, anchor and frame range are settled at construction. After that Step decides
 * the end, and Draw picks the frame from the inherited tick.
 */
#include "actors/effects/SkillGlow.h"

#include "gfx/AnchorCombos.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"

using Look = SkillGlow::Look;

// Charging shows the first three frames of the strip, and the release the four after them, 3 to 6.
const Look SkillGlow::beamCharge{{24, 0, 9, 7}, AnchorCombos::BottomCentre, 3, 0, 3};
const Look SkillGlow::beamRelease{{24, 0, 9, 7}, AnchorCombos::BottomCentre, 3, 3, 4};
const Look SkillGlow::volleyPose{{25, 0, 14, 3}, AnchorCombos::BottomCentre, 3};
const Look SkillGlow::capturePose{{26, 0, 21, 3}, AnchorCombos::BottomCentre, 3};
const Look SkillGlow::beamHand{{24, 1, 10, 6}, AnchorCombos::Centre};
const Look SkillGlow::volleyHand{{25, 1, 15, 3}, AnchorCombos::Centre};
const Look SkillGlow::captureHand{{26, 1, 22, 4}, AnchorCombos::Centre};
const Look SkillGlow::muzzle{{25, 2, 16, 4}, SkillGlow::inFront};
const Look SkillGlow::captureFlash{{26, 7, 28, 6}, AnchorCombos::BottomCentre};
const Look SkillGlow::captureRing{{26, 2, 23, 4}, AnchorCombos::Centre};

// Keeps a reference to the look, which must outlive the glow, as the static ones do. The strip has
// to be declared before the frame count, which may be taken from it.
SkillGlow::SkillGlow(const Look &look, int variant, int x, int y, int direction, int durationMillis)
    : look(look),
      strip(Load(look.picture, variant)),
      x(x),
      y(y),
      transform(direction == -1 ? 2 : 0),
      anchor(look.anchor != inFront ? look.anchor
             : direction == -1      ? GraphicsContext::RIGHT | GraphicsContext::VCENTER
                                    : AnchorCombos::LeftCentre),
      durationMillis(durationMillis),
      frames(look.frames == 0 ? strip->frameCount : look.frames) {}

void SkillGlow::Step() {
    // Without a time, four frames of four ticks end at tick 16, before Draw would wrap to the
    // first.
    if (durationMillis > 0 ? HasLasted(durationMillis) : tick >= frames * look.ticksPerFrame) End();
}

void SkillGlow::Draw(GraphicsContext &g) const {
    // For beamRelease at tick 14: 14 / 3 is 4, 4 % 4 is 0, and counted from frame 3 that shows
    // frame 3 again.
    const int frame = look.firstFrame + tick / look.ticksPerFrame % frames;
    strip->DrawFrame(frame, x, y, transform, anchor, g);
}
