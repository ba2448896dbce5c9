/*
 * Supplies the beast's pictures, walk and attacks to the shared boss logic. An order to move sets
 * the goal and the state; each later step walks towards it until the beast stands again.
 */
#include "actors/EffectBossA.h"

#include <cstdlib>

const EffectBoss::Frames &EffectBossA::StandFrames() const {
    static const Frames frames{0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1};
    return frames;
}

void EffectBossA::MoveToX(int newX) {
    targetX = newX;
    Obey(Moving);
}

void EffectBossA::UpdateMove() {
    static const Frames run{0, 0, 0, 2, 2, 2, 3, 3, 3, 4, 4, 4};
    constexpr int step = 2;
    StepFrames(run);
    // Steps of 2 cannot skip the tolerance of 1: from 3 away it gets to 1 away, and is then set on
    // the goal.
    x += x < targetX ? step : -step;
    y = targetY;
    dir = x < targetX ? 1 : -1;
    if (std::abs(x - targetX) > 1) return;
    x = targetX;
    state = Standing;
}

void EffectBossA::UpdateAttack() {
    static const Frames bite{0, 0, 0, 4, 4, 4, 5, 5, 5, 6, 6, 6},
        roar{0, 0, 0, 7, 7, 7, 8, 8, 8, 9, 9, 9, 10, 10, 10, 11, 11};
    constexpr int biteKind = 3, hitFrame = 8;
    StepAttack(attackKind == biteKind ? bite : roar);
    if (attackKind == biteKind) EaseToFirstTarget();
    if (frameIndex == hitFrame) HitTargets(blow);
}
