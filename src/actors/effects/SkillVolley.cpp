/*
 * Fires a row of shots from a caster's hand and shows the flight and burst of each. The
 * constructor settles aim, speed and turn; Step then takes each shot from Waiting through Flying
 * and Bursting to Gone, with Launch and Fly making the first two changes. Launches go by the
 * clock, but movement and frames go by steps. The effect ends when all shots are gone, which may
 * be later than the duration it was given.
 */
#include "actors/effects/SkillVolley.h"

#include <algorithm>
#include <cstdlib>

#include "actors/effects/EffectLayerList.h"
#include "actors/effects/SkillGlow.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/FrameStrip.h"

namespace {

constexpr int ticksPerShotFrame = 3, ticksPerBurstFrame = 4;

// One for every 15 degrees, clockwise from the right.
int TransformTowards(int dx, int dy) {
    static constexpr Table<int, 24> transforms{
        {0, 1, 5, 5, 5, 5, 5, 4, 3, 3, 3, 2, 2, 2, 6, 6, 6, 6, 6, 7, 0, 0, 0, 0}};
    const int angle = GameUtil::Angle(dx, dy);
    // Angles 16 to 29 give index 1, 30 to 44 index 2, and so on up to 345, which gives 23, the
    // last entry.
    return angle < 16 || angle > 345 ? 0 : transforms[(angle - 15) / 15 + 1];
}

// What one axis moves in a step, so that it gets there.
int Pace(int distance, int steps) {
    const int pace = distance / steps;
    // Whole division would leave a short axis standing still: 5 pixels in 11 steps is 0 a step, so
    // it moves by 1 instead.
    return pace != 0 || distance == 0 ? pace : distance > 0 ? 1 : -1;
}

void Approach(int &position, int target, int speed) {
    // Lands on the target when less than one step is left, so it can't overshoot: from 99 with
    // speed 9 and target 100 it goes to 100. Fly relies on that exact match.
    position = speed == 0 || std::abs(target - position) < std::abs(speed) ? target : position + speed;
}

}  // namespace

SkillVolley::SkillVolley(int variant, int casterX, int casterY, int direction, int aimX, int aimY, int spread,
                         int durationMillis)
    : variant(variant),
      casterX(casterX),
      casterY(casterY),
      direction(direction),
      interval(durationMillis / shotCount),
      smallShot(Load({25, 3, 17, 6}, variant)),
      bigShot(Load({25, 4, 18, 2}, variant)),
      smallBurst(Load({25, 5, 19, 6}, variant)),
      bigBurst(Load({25, 6, 20, 6}, variant)) {
    constexpr int hand = 20;
    // Taken by reference, because IsLast compares addresses and a copy would never count as the
    // last shot.
    for (Shot &shot : shots) {
        // The last shot keeps the exact aim, and so do all the others when the spread is 0 or
        // less.
        const bool isSpread = spread > 0 && !IsLast(shot);
        shot.x = casterX + direction * hand;
        shot.y = casterY;
        shot.aimX = aimX + (isSpread ? GameUtil::RandomSigned(0, spread) : 0);
        shot.aimY = aimY + (isSpread ? GameUtil::RandomSigned(0, spread) : 0);
        const int dx = shot.aimX - shot.x, dy = shot.aimY - shot.y;
        const int speed = IsLast(shot) ? 9 : GameUtil::RandomBetween(9, 12);
        // At least one step, since Pace divides by it and a target nearer than the speed would
        // give 0.
        const int steps = std::max(1, GameUtil::Length(dx, dy) / speed);
        shot.speedX = Pace(dx, steps);
        shot.speedY = Pace(dy, steps);
        shot.transform = TransformTowards(dx, dy);
    }
}

void SkillVolley::Step() {
    int index = 0;
    for (Shot &shot : shots) {
        // A duration of 3000 launches a shot every 200 ms, the last at 2800. Below 15 ms the
        // interval is 0 and all of them start in the first step.
        const int launch = interval * index++;
        ++shot.ticks;
        if (shot.state == Shot::Waiting && HasLasted(launch)) Launch(shot);
        // Not an alternative to the check above: a shot already moves in the step that launches
        // it.
        if (shot.state == Shot::Flying) Fly(shot);
        const auto &burst = IsLast(shot) ? bigBurst : smallBurst;
        // A burst of six frames is gone at tick 24, so Draw gets no further than 23 / 4, which is
        // frame 5.
        if (shot.state == Shot::Bursting && shot.ticks >= burst->frameCount * ticksPerBurstFrame)
            shot.state = Shot::Gone;
    }
    if (std::all_of(shots.begin(), shots.end(), [](const Shot &shot) { return shot.state == Shot::Gone; }))
        End();
}

void SkillVolley::Launch(Shot &shot) {
    shot.state = Shot::Flying;
    shot.ticks = 0;
    // The muzzle flash is an effect of its own. With duration 0 it plays through once and ends by
    // itself.
    EffectLayerList::AddSecondLayer(
        Make<SkillGlow>(SkillGlow::muzzle, variant, casterX, casterY - 3, direction, 0));
    PlaySound(IsLast(shot) ? 34 : 33);
}

void SkillVolley::Fly(Shot &shot) {
    Approach(shot.x, shot.aimX, shot.speedX);
    Approach(shot.y, shot.aimY, shot.speedY);
    if (shot.x != shot.aimX || shot.y != shot.aimY) return;
    shot.state = Shot::Bursting;
    shot.ticks = 0;
}

void SkillVolley::Draw(GraphicsContext &g) const {
    for (const Shot &shot : shots) {
        const bool isLast = IsLast(shot);
        if (shot.state == Shot::Flying) {
            const FrameStrip &strip = isLast ? *bigShot : *smallShot;
            strip.DrawFrame(shot.ticks / ticksPerShotFrame % strip.frameCount, shot.x, shot.y, shot.transform,
                            AnchorCombos::Centre, g);
        } else if (shot.state == Shot::Bursting) {
            const FrameStrip &strip = isLast ? *bigBurst : *smallBurst;
            strip.DrawFrame(shot.ticks / ticksPerBurstFrame, shot.x, shot.y, direction == -1 ? 2 : 0,
                            AnchorCombos::Centre, g);
        }
    }
}
