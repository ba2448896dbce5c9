#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

// What all items of one kind share.
class ItemTemplate : public virtual Object {
public:
    std::int16_t id = 0;
    enum Type {
        Shirt,
        Trousers,
        Bean = 6,
        QuestThing = 8,
        Gold = 9,
        Gems = 10,
        Stone = 14,  // improves others
        SpecialDrop = 22,
        Rubies = 34
    };  // those that have rules of their own
    int type = 0;
    bool IsMoney() const { return type == Gold || type == Gems || type == Rubies; }
    int race = 0;  // for whom it is made
    std::string name, description;
    std::int64_t powerNeeded = 0;
    int iconId = 0;
    int part = 0;  // how the wearer looks
    bool isStackable = false;
};
