#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

// What all items of one kind share.
class ItemTemplate : public virtual Object {
public:
    std::int16_t id = 0;
    std::string name;
    int iconId = 0;
};
