#include "screens/Targeting.h"

// Not built yet.
void Targeting::UseGatewayHere(int value, bool attackOnly) {}

// Not built yet.
void Targeting::SelectTarget(const Ref<MapActor> &actor) {}

// Not built yet.
void Targeting::ApproachTarget(const Ref<MapActor> &actor, bool forced) {}

// Not built yet.
void Targeting::ApproachFocusedItem() {}

// Not built yet.
bool Targeting::IsBlockedToward(const Ref<MapActor> &actor) {
    return {};
}

// Not built yet.
void Targeting::FillCharacterCommands(const Ref<Character> &character) {}

// Not built yet.
Ref<MapActor> Targeting::FindObjectAt(int x, int y) {
    return {};
}

// Not built yet.
Ref<MapActor> Targeting::FindActorAt(int x, int y) {
    return {};
}

// Not built yet.
void Targeting::UpdateTapMarker() {}

// Not built yet.
void Targeting::UpdateApproachTarget() {}

// Not built yet.
void Targeting::Reset() {}

// Not built yet.
bool Targeting::ActOnFocus() {
    return {};
}

// Not built yet.
void Targeting::AskPickUpItem673() {}
