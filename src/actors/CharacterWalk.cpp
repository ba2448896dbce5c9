#include "actors/Character.h"

// Not built yet.
void Character::MoveTo(int x, int y, int force) {}

// Not built yet.
void Character::StartSetPosition(int x, int y, int kind) {}

// Not built yet.
void Character::RelocateTo(int x, int y) {}

// Not built yet.
void Character::SetLastPosition(int x, int y, int frames) {}

// Not built yet.
void Character::StartFlying() {}

// Not built yet.
void Character::FollowWalkTarget() {}

// Not built yet.
void Character::FollowWalkSteps() {}

// Not built yet.
void Character::PerformPendingCommand() {}

// Not built yet.
Ref<MapGateway> Character::FindGatewayHere() const {
    return {};
}

// Not built yet.
Ref<MapGateway> Character::FindFlaggedGatewayHere() const {
    return {};
}

// Not built yet.
bool Character::IsInGatewayZone() const {
    return {};
}

// Not built yet.
void Character::EnterGatewayZone() {}

// Not built yet.
bool Character::IsOnHomeMap() const {
    return {};
}
