#pragma once

#include "actors/effects/SkillEffect.h"

// A strip that plays at one place: around a caster, at the hand, where a shot starts or a hold closes.
class SkillGlow : public SkillEffect {
public:
    static constexpr int inFront = -1;  // an anchor: it begins at its place, in the caster's direction
    struct Look {
        Picture picture;
        int anchor;
        int ticksPerFrame = 4;
        int firstFrame = 0, frames = 0;  // 0: the whole strip
    };
    static const Look beamCharge, beamRelease, volleyPose, capturePose;  // behind the caster
    static const Look beamHand, volleyHand, captureHand;                 // before the caster
    static const Look muzzle, captureFlash, captureRing;

    // Plays once, or for so many milliseconds.
    SkillGlow(const Look &look, int variant, int x, int y, int direction, int durationMillis);

protected:
    void Step() override;
    void Draw(GraphicsContext &g) const override;

private:
    const Look &look;
    const Ref<FrameStrip> strip;
    const int x, y, transform, anchor, durationMillis;
    const int frames;
};
