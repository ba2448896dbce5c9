#include "actors/EffectBossA.h"

#include <cstdlib>

const EffectBoss::Frames &EffectBossA::StandFrames() const {
    static const Frames frames{0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1};
    return frames;
}

void EffectBossA::MoveToX(int newX) {
    aimX = newX;
    state = Moving;
}

void EffectBossA::UpdateMove() {
    static const Frames run{0, 0, 0, 2, 2, 2, 3, 3, 3, 4, 4, 4};
    constexpr int step = 2;
    StepFrames(run);
    x += x < aimX ? step : -step;
    y = aimY;
    dir = x < aimX ? 1 : -1;
    if (std::abs(x - aimX) > 1) return;
    x = aimX;
    state = Standing;
}

void EffectBossA::UpdateAttack() {
    static const Frames bite{0, 0, 0, 4, 4, 4, 5, 5, 5, 6, 6, 6}, roar{0, 0, 0, 7, 7, 7, 8, 8, 8, 9, 9, 9, 10, 10, 10, 11, 11};
    constexpr int biteKind = 3, hitFrame = 8;
    StepAttack(attackKind == biteKind ? bite : roar);
    if (attackKind == biteKind) EaseToFirstTarget();
    if (frameIndex == hitFrame) HitTargets(blow);
}
