#pragma once

#include "core/Ref.h"

class Item;

// Two sets of equipment, each put on with one key. Not built yet.
class EquipmentSetHotkeys {
public:
    static void Tick() {}  // once a step

    // Panels show by it to which set a thing belongs.
    static int ItemSetColour(const Ref<Item> &item, int otherwise) { return otherwise; }
};
