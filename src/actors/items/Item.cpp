#include "actors/items/Item.h"

// Not built yet.
Ref<Item> Item::Read(MessageReader &reader) {
    return {};
}

// Not built yet.
Array<Ref<Item>> Item::ReadSlots(MessageReader &reader) {
    return {};
}

// Not built yet.
Ref<Item> Item::Clone() const {
    return {};
}

// Not built yet.
bool Item::HasOption(int optionTemplateId) const {
    return {};
}

// Not built yet.
bool Item::IsWearable() const {
    return {};
}

// Not built yet.
void Item::UpdateCompareValue() {}

// Not built yet.
void Item::SetValues(int head, int leg, int body, int back) {}
