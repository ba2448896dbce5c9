/*
 * Runs a capture in phases: the targets whirl on a shrinking ring, vanish, a lid drops and closes,
 * and the vessel shakes and then holds them until the time is over. Step drives the phases through
 * Enter, which restarts the tick that the frame tables are read by. The targets' own fields hold
 * and hide them, so OnEnd has to set these back, whichever phase it comes in.
 */
#include "actors/effects/SkillCapture.h"

#include <algorithm>

#include "actors/Character.h"
#include "actors/CharacterConditions.h"
#include "actors/Monster.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/SkillGlow.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/FrameStrip.h"

namespace {

constexpr int lidGap = 25;  // a tilted lid is drawn from its lower edge

// Frames, one for each tick.
const Array<int> opening{0, 0, 0, 1, 1, 1, 2, 2, 2};
const Array<int> lidDrops{1, 1, 0, 0, 0, 0, 1, 1, 1, 1, 0, 0, 0, 1, 1, 1, 0, 0, 1, 1, 1, 2};
const Array<int> lidCloses{3, 3, 3, 3, 3, 4, 4, 4, 5, 5, 5};
const Array<int> shaking{2, 2, 1, 1, 0, 0, 3, 3, 3, 0, 0, 0, 4, 4, 4, 0, 0};
const Array<int> holding{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 3, 3, 3, 0, 0, 0, 4, 4, 4,
                         0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 3, 3, 0, 0, 4, 4};

// Past its end a table keeps showing its last frame.
int FrameAt(const Array<int> &frames, int tick) {
    return frames[std::min(tick, frames.Size() - 1)];
}

// The rim is how far the closed lid reaches down over the vessel's top, in pixels.
struct Vessel {
    int index, packaged, frames, rim;
};
const Vessel &VesselOf(int form) {
    static const Array<Vessel> vessels{{4, 25, 5, 19}, {5, 26, 5, 21}, {6, 27, 5, 31}};
    static const Vessel plain{0, 0, 4, 19};
    return vessels.Has(form) ? vessels[form] : plain;
}

// Painted at this place, or again where it stands.
void Pin(const Ref<MapActor> &actor, bool isHeld, int x, int y) {
    // Both ways make the actor visible again, so it must not be called between HideTargets and the
    // end.
    if (const auto character = actor.As<Character>()) {
        character->isHiddenByEffect = false;
        character->conditions->isStunnedPose = isHeld;
        character->conditions->stunValueA = x;
        character->conditions->stunValueB = y;
    } else if (const auto monster = actor.As<Monster>()) {
        monster->hidden = false;
        monster->pinned = isHeld;
        monster->pinnedX = x;
        monster->pinnedY = y;
    }
}

}  // namespace

// The last heights are reckoned from groundY and the strips, which therefore have to stand before
// them in the class. They cancel out so that the closed lid's lower edge lies at groundY - vessel
// height + rim. With a lid 30 high, a vessel 40 high and a rim of 19, the ring is 61 above the
// ground, the lid falls 15, and lidGap adds 25: its edge is 21 above the ground, 19 below the
// vessel's top.
SkillCapture::SkillCapture(int variant, int form, int x, int y, int durationMillis,
                           const Array<Ref<MapActor>> &targets)
    : variant(variant),
      durationMillis(durationMillis),
      vessel(Load({26, VesselOf(form).index, VesselOf(form).packaged, VesselOf(form).frames}, variant)),
      lid(Load({26, 3, 24, 6}, variant)),
      x(x),
      groundY(y + 12),
      ringY(groundY - lid->frameHeight - 50 + VesselOf(form).rim),
      lidWay(lid->frameHeight + 50 - vessel->frameHeight - lidGap),
      targets(targets.begin(), targets.end()) {
    EffectLayerList::AddThirdLayer(Make<SkillGlow>(SkillGlow::captureFlash, variant, x, groundY, 1, 0));
    PlaySound(35);
}

void SkillCapture::Enter(Phase next) {
    phase = next;
    tick = 0;
}

void SkillCapture::Step() {
    switch (phase) {
        case Whirling: return StepWhirl();
        case Dropping:
            if (GameTime::Every(2)) ++lidSpeed;
            // Stopped exactly at lidWay, as the next line waits for that very value.
            lidFall = std::min(lidFall + lidSpeed, lidWay);
            if (lidFall == lidWay) Enter(Closing);
            return;
        case Closing:
            if (tick >= lidCloses.Size()) Enter(Shaking);
            return;
        case Shaking:
            if (tick == 3) PlaySound(36);
            if (tick >= shaking.Size()) Enter(Holding);
            return;
        case Holding:
            // The time is asked only here, so a short duration still plays all the phases before.
            if (!HasLasted(durationMillis)) return;
            EffectLayerList::AddThirdLayer(
                Make<SkillGlow>(SkillGlow::captureFlash, variant, x, groundY, 1, 0));
            End();
    }
}

// Round and round, faster and nearer.
void SkillCapture::StepWhirl() {
    constexpr int start = 14, fastest = 40;
    if (tick == 3) PlaySound(36);
    // The ring is made at tick 14 and the radius shrinks only after that, so whirl is there when
    // it is ended below.
    if (tick == start) {
        whirl = Make<SkillGlow>(SkillGlow::captureRing, variant, x, ringY, 1, durationMillis);
        EffectLayerList::AddFirstLayer(whirl);
    }
    if (tick <= start) return;
    if (--ringRadius < 0) {
        whirl->End();
        HideTargets();
        // Has to leave here: HoldOnRing would show the hidden targets again.
        return Enter(Dropping);
    }
    if (ringSpeed < fastest) ringSpeed += 2;
    ringAngle = GameUtil::NormalizeAngle(ringAngle - ringSpeed);
    HoldOnRing();
}

void SkillCapture::HoldOnRing() {
    for (int i = 0; i < targets.Size(); ++i) {
        // Spreads the targets evenly: three stand 120 degrees apart. With no targets the loop
        // doesn't run, so nothing is divided by zero.
        const int angle = ringAngle - i * (360 / targets.Size());
        // Sine and cosine come multiplied by 1024. The screen's y grows downwards, hence the
        // minus: at 90 degrees a target stands straight above the centre.
        Pin(targets[i].Lock(), true, x + ringRadius * GameUtil::Cos(angle) / 1024,
            ringY - ringRadius * GameUtil::Sin(angle) / 1024);
    }
}

// They stay pinned while hidden; only the end lets them go.
void SkillCapture::HideTargets() {
    for (const auto &target : targets) {
        if (const auto character = target.Lock().As<Character>()) character->isHiddenByEffect = true;
        if (const auto monster = target.Lock().As<Monster>()) monster->hidden = true;
    }
}

void SkillCapture::OnEnd() {
    // There is no ring yet if the end comes before tick 14.
    if (whirl) whirl->End();
    for (const auto &target : targets) Pin(target.Lock(), false, 0, 0);
}

void SkillCapture::Draw(GraphicsContext &g) const {
    vessel->DrawFrame(VesselFrame(), x, groundY, 0, AnchorCombos::BottomCentre, g);
    if (phase != Dropping && phase != Closing) return;
    const int frame = FrameAt(phase == Dropping ? lidDrops : lidCloses, tick);
    const bool isTilted = frame > 1;
    // Frames from 2 on hang from their lower edge, and lidGap moves them down to make up for it.
    lid->DrawFrame(frame, x, ringY + lidFall + (isTilted ? lidGap : 0), 0,
                   isTilted ? AnchorCombos::BottomCentre : AnchorCombos::Centre, g);
}

int SkillCapture::VesselFrame() const {
    switch (phase) {
        case Whirling: return FrameAt(opening, tick);
        case Shaking: return FrameAt(shaking, tick);
        // Holding has no fixed length, so its table starts over, while the others are played once.
        case Holding: return holding[tick % holding.Size()];
        default: return opening.back();
    }
}
