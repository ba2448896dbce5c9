#pragma once

#include "core/Ref.h"

// Something that acts on a character for a while.
class TimedEntry : public virtual Object {
public:
    TimedEntry(int kind, int id, int durationMillis, int value)
        : kind(kind), id(id), seconds(durationMillis / 1000), value(value) {}

    int kind, id, seconds, value;
};
