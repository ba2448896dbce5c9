#pragma once

#include "core/Ref.h"

// Something that acts on a character for a while.
class TimedEntry : public virtual Object {
public:
    TimedEntry(int kind, int value) : kind(kind), value(value) {}

    int kind, value;
};
