/*
 * Flies the shot of a character's attack at whatever that character has in focus, and strikes when
 * it ends. Update asks for the focus anew at each step, a monster before a character, so the shot
 * follows a change of target. Finish fires the skill and then clears the attack's animations and
 * its hold on this shot.
 */
#include "actors/effects/AttachedEffect.h"

#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/Monster.h"
#include "ui/ClientOptions.h"
#include "world/Camera.h"

namespace {

Ref<MapActor> TargetOf(const Character &character) {
    if (const auto monster = character.focusMonster.Lock()) return monster;
    return character.focusCharacter.Lock();
}

}  // namespace

AttachedEffect::AttachedEffect(const Ref<Character> &owner, int dartId, const Ref<SkillAnimation> &animation,
                               int x, int y)
    : animation(animation), owner(owner), dart(dartId, x, y) {
    if (const auto target = TargetOf(*owner)) dart.AimAt(target->GetX(), target->GetY());
}

void AttachedEffect::Update() {
    constexpr int reach = 20, shortOf = 10;
    const auto character = owner.Lock();
    const auto target = TargetOf(*character);
    if (!target) return Finish();
    const int x = target->GetX(), y = target->GetY() - target->GetHeight() / 2;
    // Aims at the shooter's side of the target: with the target at 300 and the shooter at 200, it
    // flies to 290.
    if (dart.Fly(x < character->x ? x + shortOf : x - shortOf, y, reach)) Finish();
}

void AttachedEffect::Finish() {
    const Ref<AttachedEffect> self = this;  // its owner lets go of it
    const auto character = owner.Lock();
    if (!character) return;
    CharacterAttack &attack = *character->attack;
    // Kept before the skill is fired, so that the burst and the shaking go by the same answer.
    const bool wasCharged = attack.chargeReleased;
    if (!wasCharged && Camera::SeesColumn(dart.x)) ClientOptions::Instance()->PlayBurst();
    character->FireSkillAtTargets();
    if (wasCharged) {
        attack.chargeReleased = false;
        Camera::StartShake(dart.x);
    }
    attack.skillAnim = attack.skillAnimVariant = nullptr;
    attack.attachedEffect = nullptr;
}
