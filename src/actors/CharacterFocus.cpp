#include "actors/Character.h"

// Not built yet.
void Character::SetFocus(const Ref<MapActor> &actor) {}

// Not built yet.
void Character::ClearOtherFocus(int kept) {}

// Not built yet.
void Character::ClearFocusAura() {}

// Not built yet.
void Character::ClearAllFocus() {}

// Not built yet.
void Character::FocusNextTargetOnScreen() {}

// Not built yet.
void Character::FocusNearestItem() {}

// Not built yet.
void Character::UpdateAutoFocus() {}

// Not built yet.
void Character::UpdateTalkButton() {}

// Not built yet.
bool Character::HasAttackableFocus() const {
    return {};
}

// Not built yet.
bool Character::CanAttackCharacter(const Ref<Character> &other) const {
    return {};
}

// Not built yet.
bool Character::IsOutsideViewX() const {
    return {};
}

// Not built yet.
bool Character::IsInPaintView() const {
    return {};
}

// Not built yet.
bool Character::IsOnScreen() const {
    return {};
}
