#include "actors/Character.h"

// Not built yet.
void Character::UseSkill(const SkillAnimation *animation, bool inAir) {}

// Not built yet.
void Character::UseCurrentSkill() {}

// Not built yet.
void Character::StartSkillAnimation(const SkillAnimation *animation, bool inAir) {}

// Not built yet.
void Character::StartChargeSkill() {}

// Not built yet.
void Character::StartChargeMode(int mode) {}

// Not built yet.
void Character::StopAttacking() {}

// Not built yet.
void Character::FireSkillAtTargets() {}

// Not built yet.
void Character::SendSkillTowardFocus(int value) {}

// Not built yet.
void Character::CastSpecialSkill(int skillId, bool inAir, int castKind, int valueB, int direction,
                                 int duration, int valueC, int extra) {}

// Not built yet.
void Character::StartSpecialSkill(int phase, int skillId, const Ref<MapActor> &animator, int delay,
                                  int valueA, int valueB, const Array<int> &frames, int valueC, int extra) {}

// Not built yet.
Ref<SkillLevel> Character::FindSkill(const Ref<SkillTemplate> &skillTemplate) const {
    return {};
}

// Not built yet.
bool Character::IsCurrentSkill10Or11() const {
    return {};
}

// Not built yet.
bool Character::IsCurrentSkillType2() const {
    return {};
}

// Not built yet.
bool Character::IsCurrentSkillType3() const {
    return {};
}

// Not built yet.
bool Character::IsCurrentSkillType4() const {
    return {};
}

// Not built yet.
bool Character::IsAttacking() const {
    return {};
}

// Not built yet.
void Character::HoldCharacter(const Ref<Character> &target) {}

// Not built yet.
void Character::HoldMonster(const Ref<Monster> &target) {}

// Not built yet.
void Character::ReleaseHold() {}

// Not built yet.
void Character::EndSkillEffect33() {}

// Not built yet.
void Character::EndSkillEffect39() {}

// Not built yet.
void Character::StartSkillEffect40() {}

// Not built yet.
void Character::EndSkillEffect40() {}

// Not built yet.
void Character::StartSkillEffect41() {}

// Not built yet.
void Character::EndSkillEffect41() {}

// Not built yet.
void Character::ClearSkillEffects() {}

// Not built yet.
void Character::AddEffect(const Ref<EffectInstance> &effect) {}

// Not built yet.
void Character::RemoveEffect(int mode, int id) {}

// Not built yet.
void Character::UpdateSkillAnimation() {}

// Not built yet.
void Character::UpdateHitRecords() {}

// Not built yet.
void Character::UpdateCharge() {}

// Not built yet.
void Character::UpdateCastFrames() {}

// Not built yet.
void Character::UpdateSkillRegeneration() {}
