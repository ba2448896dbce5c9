#pragma once

#include <string>

#include "core/ObjectList.h"

// A boss that the server has announced: where it is, and since when.
class BossSighting : public virtual Object {
public:
    static void Add(const std::string &notice) {}  // Not built yet.
    static void Forget(const std::string &name) {}  // Not built yet. It is dead.
    static inline ObjectList<Ref<BossSighting>> sightings;
};
