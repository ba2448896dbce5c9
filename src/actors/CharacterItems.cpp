#include "actors/Character.h"

// Not built yet.
void Character::BoxSort() {}

// Not built yet.
void Character::ClearTaskAndQuestItems() {}

// Not built yet.
bool Character::UseFirstItemOfKind6() {
    return {};
}

// Not built yet.
bool Character::HasEquippedTemplate(int templateId) const {
    return {};
}

// Not built yet.
void Character::ShowTaskStep(bool asNotice) {}
