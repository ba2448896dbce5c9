/*
 * Drives the giant's attacks on top of the shared boss logic, with separate tables for its large
 * form. SetAttack hands targets, damages and kind to the base, and UpdateAttack then steps the
 * matching table and strikes at a fixed index. Some orders have no animation and leave the state
 * as it was.
 */
#include "actors/EffectMonster.h"

#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"

namespace {

enum AttackKind { Throw, Kick, Stamp, HitAll = 4, Breathe = 7 };

}  // namespace

// Levels 1 and 2 share 100 and differ in their frame tables; level 2 alone is the large form.
EffectMonster::EffectMonster(const Record &record)
    : EffectBoss(record, record.level == 0 ? 101 : 100), largeForm(record.level == 2) {}

const EffectBoss::Frames &EffectMonster::StandFrames() const {
    static const Frames small{0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1},
        large{37, 37, 37, 38, 38, 38, 39, 39, 40, 40, 40, 39, 39, 39, 38, 38, 38};
    return largeForm ? large : small;
}

const EffectBoss::Frames &EffectMonster::RiseFrames() const {
    static const Frames frames{8, 8, 9, 9, 10, 10, 12, 12};
    return frames;
}

const EffectBoss::Frames &EffectMonster::DropFrames() const {
    static const Frames frames{0,  0,  1,  1,  4,  4,  6,  6,  8, 8, 25, 25,
                               26, 26, 28, 28, 30, 30, 32, 32, 2, 2, 1,  1};
    return frames;
}

void EffectMonster::SetAttack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind) {
    // Attack may change the state, so it is kept for the kinds that have no animation to play.
    const int before = state;
    Attack(targets, damages, kind);
    switch (kind) {
        case Throw:
        case Kick:
        case Stamp:
        case Breathe: return;
        case HitAll: HitTargets(0); [[fallthrough]];
        default: state = before;
    }
}

void EffectMonster::UpdateAttack() {
    static const Frames toss{0, 0, 34, 34, 35, 35, 36, 36, 2, 2, 1, 1},
        kick{0, 0, 0, 4, 4, 6, 6, 9, 9, 10, 10, 13, 13, 15, 15, 17, 17, 19, 19, 21, 21, 23, 23},
        largeKick{37, 37, 5, 5, 7, 7, 11, 11, 14, 14, 16, 16, 18, 18, 20, 20, 22, 22, 24, 24},
        largeStamp{37, 37, 37, 38, 38, 5, 5, 7, 7, 11, 11, 27, 27, 29, 29, 31, 31, 33, 33, 38, 38};
    // The indices serve both forms and must lie inside the shorter table too: largeKick has 20
    // entries, so 18 is its last but one.
    constexpr int tossFrame = 8, kickFrame = 18, stampFrame = 13, hand = 30;
    switch (attackKind) {
        case Throw:
            StepAttack(toss);
            if (frameIndex == tossFrame) ThrowAtTargets(hand);
            return;
        case Breathe:  // until the next order
            // Set back before every step, the index cannot run to the end of the table, and the
            // pose holds.
            frameIndex = tossFrame;
            StepAttack(toss);
            if (GameTime::Every(4)) TargetEffect::StartAt(70, x + 15 * dir, y - 40, 1);
            return;
        case Kick:
            StepAttack(largeForm ? largeKick : kick);
            EaseToFirstTarget();
            targetX = homeX;  // it goes back
            if (frameIndex == kickFrame) HitTargets(blow);
            return;
        case Stamp:
            StepAttack(largeForm ? largeStamp : DropFrames());
            EaseToFirstTarget();
            targetX = homeX;
            if (frameIndex != stampFrame) return;
            HitTargets(0);
            StartBurst();
            return;
        default: StepAttack(StandFrames());
    }
}
