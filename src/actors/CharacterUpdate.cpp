#include "actors/Character.h"

// Not built yet.
bool Character::UpdateConditions() {
    return {};
}

// Not built yet.
void Character::UpdateTitleEffect() {}

// Not built yet.
void Character::UpdateServerMovePlacement() {}

// Not built yet.
void Character::UpdateDisplayedHp() {}

// Not built yet.
void Character::UpdateCountdownNotice() {}

// Not built yet.
void Character::UpdatePlayer() {}

// Not built yet.
void Character::UpdateNameVisibility() {}

// Not built yet.
void Character::UpdateAttachedEffects() {}

// Not built yet.
void Character::Regenerate() {}

// Not built yet.
void Character::MarkOccupiedTiles() {}

// Not built yet.
void Character::PlayGroundDust(int kind) {}

// Not built yet.
void Character::PlaySkillSounds() {}

// Not built yet.
void Character::StartBobIfHighAboveGround() {}
