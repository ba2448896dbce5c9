#pragma once

#include <cstdint>
#include <limits>

#include "host/Random.h"

// Uniform random numbers. Any thread may call.
class RandomGen {
public:
    static int Next() { return NextBelow(std::numeric_limits<int>::max()); }

    // 0 to limit - 1; 0 when there is no such number.
    static int NextBelow(int limit) {
        return limit > 0 ? static_cast<int>(std::uint64_t{host::RandomBits()} * limit >> 32) : 0;
    }
};
