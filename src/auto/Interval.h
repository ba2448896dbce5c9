#pragma once

#include <cstdint>

#include "core/GameTime.h"

// Lets something happen once in so many milliseconds at most.
class Interval {
public:
    explicit constexpr Interval(int millis) : millis(millis) {}

    bool IsDue() {
        if (GameTime::now < nextTime) return false;
        nextTime = GameTime::now + millis;
        return true;
    }

private:
    int millis;
    std::int64_t nextTime = 0;
};
