/*
 * Counts an eruption down from 110 steps, starting map effects on the way. Begin sets the counter,
 * and Step must then be called once per game step until it returns true.
 */
#include "actors/effects/Eruption.h"

#include "actors/effects/EffectList.h"
#include "core/GameUtil.h"
#include "world/Camera.h"

static constexpr int length = 110;

void Eruption::Begin() {
    if (stepsLeft == 0) stepsLeft = length;
}

bool Eruption::Step(int x, int y) {
    constexpr int dust = 19, dustDepth = 20, light = 18, behindActors = 2, shakes = 100;
    if (stepsLeft == 0) return false;
    // Runs from 1 to 110: dust at 3, 6, 9 and so on, light at 15, 30 and so on, the shake at 100.
    const int step = length - --stepsLeft;
    if (step % 3 == 0)
        EffectList::Play(dust, x + GameUtil::RandomBetween(-50, 51), y + dustDepth, behindActors);
    if (step % 15 == 0)
        EffectList::Play(light, x + GameUtil::RandomBetween(-5, 6),
                         y - GameUtil::RandomBetween(0, highestLight + 1), behindActors);
    if (step == shakes) Camera::StartShake(x);
    return stepsLeft == 0;
}
