/*
 * Flies towards whatever the shooter has in focus at each step, so a change of focus in flight
 * turns the arrow. Arriving, running out of time and losing the target all lead to Finish, which
 * frees the shooter's arrow slot and lets the skill take effect.
 */
#include "actors/Arrow.h"

#include <cstdlib>

#include "actors/ArrowTemplate.h"
#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/Monster.h"
#include "actors/SmallImageCache.h"
#include "actors/effects/FlightPose.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"

Arrow::Arrow(WeakRef<Character> shooter, Ref<ArrowTemplate> arrowTemplate)
    : shooter(std::move(shooter)), arrowTemplate(std::move(arrowTemplate)) {}

void Arrow::Update() {
    auto owner = shooter.Lock();
    Ref<MapActor> target = owner->focusMonster.Lock();
    if (!target) target = owner->focusCharacter.Lock();
    if (!target) {
        Finish();
        return;
    }

    targetX = target->GetX();
    targetY = target->GetY() - target->GetHeight() / 4;
    int dx = targetX - x, dy = targetY - y;
    int shift = dx + dy < 60 ? 3 : 4;  // half of the way in a step; a quarter, far to the right or below
    Approach(x, targetX, remainderX, shift);
    Approach(y, targetY, remainderY, shift);

    // A target 40 wide and 48 high is hit within 10 pixels sideways and 12 up or down.
    bool hits =
        std::abs(x - targetX) <= target->GetWidth() / 4 && std::abs(y - targetY) <= target->GetHeight() / 4;
    if (lifetime > 0) --lifetime;
    if (lifetime == 0 || hits) Finish();
}

void Arrow::Approach(int &position, int target, int &remainder, int shift) {
    // Jumps the last few pixels instead of easing through ever smaller steps.
    if (std::abs(target - position) <= 4) {
        position = target;
    } else {
        GameUtil::Ease(position, target, remainder, shift);
    }
}

void Arrow::Finish() {
    Ref<Arrow> self = this;  // the shooter lets go of it
    auto owner = shooter.Lock();
    if (!owner) return;
    // Emptied before the skill fires, so that an arrow stored during that call wouldn't be wiped
    // out.
    owner->attack->arrow = nullptr;
    owner->FireSkillAtTargets();
}

void Arrow::Paint(GraphicsContext &g) const {
    if (!arrowTemplate) return;
    const auto [picture, transform] = FlightPose::Of(GameUtil::Angle(targetX - x, y - targetY));
    SmallImageCache::DrawSmallImage(g, arrowTemplate->imageIds[picture], x, y, transform,
                                    AnchorCombos::Centre);
}
