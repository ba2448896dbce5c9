#pragma once

#include <string>

#include "core/Ref.h"

// A row of a list of players, as the server numbers it.
class CharacterListEntry : public virtual Object {
public:
    std::string title, detail;
    int count = 0;
    int flagA = 0, flagB = 0;
};
