#include "actors/Character.h"

// Not built yet.
void Character::SetAppearance(int head, int body, int leg, int backItem) {}

// Not built yet.
void Character::RememberParts() {}

// Not built yet.
void Character::ApplyPendingParts() {}

// Not built yet.
void Character::SetDefaultBodyAndLeg() {}

// Not built yet.
void Character::SetDefaultBody() {}

// Not built yet.
void Character::SetDefaultLeg() {}

// Not built yet.
void Character::ApplyRaceFlag() {}

// Not built yet.
int Character::GetHeadIconId() const {
    return {};
}

// Not built yet.
int Character::LookUpHeadIcon(int head) {
    return {};
}

// Not built yet.
void Character::CheckMountCall() {}

// Not built yet.
void Character::FindGroundBelow() {}

// Not built yet.
void Character::PlayLevelAuraEffects() {}

// Not built yet.
void Character::UpdateMount() {}

// Not built yet.
void Character::UpdatePetMonster() {}

// Not built yet.
void Character::UpdateRedEyes() {}

// Not built yet.
void Character::AdvanceHeadAnimation() {}
