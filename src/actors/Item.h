#pragma once

#include "actors/ItemTemplate.h"
#include "core/Array.h"

class ItemOption;

// One item in a bag, a box, on a body or in a shop.
class Item : public virtual Object {
public:
    Ref<ItemTemplate> itemTemplate;
    Array<Ref<ItemOption>> options;
    int quantity = 0;
    int slotIndex = 0;  // its place in the bag
};
