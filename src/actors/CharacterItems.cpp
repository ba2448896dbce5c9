#include "actors/Character.h"

#include "actors/items/Item.h"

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

int Character::CountItemsByTemplate(int templateId) const {
    int count = 0;
    for (const Ref<Item> &item : bagItems)
        if (item && item->itemTemplate->id == templateId) count += item->quantity;
    return count;
}

// Not built yet.
void Character::ShowTaskStep(bool asNotice) {}
