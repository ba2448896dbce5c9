#pragma once

#include "core/Ref.h"

// A point with a little animation: a drag's trail, a sparkle.
class PositionRecord : public virtual Object {
public:
    PositionRecord(int x = 0, int y = 0) : x(x), y(y) {}

    int x, y;
    int frame = -1;
    int delay = 0, waited = 0;
};
