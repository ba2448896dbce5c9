/*
 * Picks the frame tables for standing, rising and dropping, and plays one of three attacks by its
 * kind. Each attack steps its table first and then strikes or throws at one fixed index; an
 * unknown kind plays the standing frames.
 */
#include "actors/EffectBossB.h"

const EffectBoss::Frames &EffectBossB::StandFrames() const {
    static const Frames frames{0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1};
    return frames;
}

const EffectBoss::Frames &EffectBossB::RiseFrames() const {
    static const Frames frames{4, 4, 4, 5, 5, 5, 6, 6, 6, 6, 6, 6, 3, 3, 3, 2, 2, 2, 1, 1, 1};
    return frames;
}

const EffectBoss::Frames &EffectBossB::DropFrames() const {
    static const Frames frames{6, 6, 6, 3, 3, 3, 2, 2, 2, 1, 1, 1};
    return frames;
}

void EffectBossB::UpdateAttack() {
    static const Frames charge{0, 0, 0, 7, 7, 7, 8, 8, 8, 9, 9, 9},
        toss{0, 0, 0, 10, 10, 10, 11, 11, 11, 12, 12, 12};
    enum Kind { Charge, Throw, Leap };
    constexpr int hitFrame = 8, leapHitFrame = 12, hand = 25;
    switch (attackKind) {
        case Charge:
            StepAttack(charge);
            EaseToFirstTarget();
            if (frameIndex == hitFrame) HitTargets(blow);
            return;
        case Throw:
            StepAttack(toss);
            if (frameIndex == hitFrame) ThrowAtTargets(hand);
            return;
        case Leap:
            // A leap borrows the rise table, where index 12 is the first 3 after the six 6s, so
            // the blow falls there.
            StepAttack(RiseFrames());
            EaseToFirstTarget(false);
            targetY = y;
            if (frameIndex == leapHitFrame) HitTargets(blow);
            return;
        default: StepAttack(StandFrames());
    }
}
