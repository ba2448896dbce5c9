#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"

// A kind of person that the server stands on maps.
class NpcTemplate : public virtual Object {
public:
    int id = 0;
    std::string name;
    int head = 0, body = 0, leg = 0;
    Array<Array<std::string>> menu;
};
