#pragma once

#include "core/Array.h"
#include "core/Ref.h"

// A kind of projectile: a small image each for straight, slanted and diagonal flight.
class ArrowTemplate : public virtual Object {
public:
    int id = 0;
    Table<int, 3> imageIds{};
};
