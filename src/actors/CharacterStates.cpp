#include "actors/Character.h"

// Not built yet.
void Character::UpdateStanding() {}

// Not built yet.
void Character::UpdateRunning() {}

// Not built yet.
void Character::UpdateJumping() {}

// Not built yet.
void Character::UpdateFalling() {}

// Not built yet.
void Character::UpdateDying() {}

// Not built yet.
void Character::UpdateIdle() {}

// Not built yet.
void Character::UpdateJumpUp() {}

// Not built yet.
void Character::UpdateFlying() {}

// Not built yet.
void Character::UpdatePushed() {}

// Not built yet.
void Character::UpdateDead() {}

// Not built yet.
void Character::UpdateServerMove() {}
