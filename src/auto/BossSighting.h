#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"

// A boss that the server has announced. The automation's list shows the last few.
struct BossSighting {
    static void Add(const std::string &notice);       // one that doesn't say who and where is passed over
    static void Forget(const std::string &bossName);  // It is dead.
    static inline Array<BossSighting> sightings;      // the newest last

    std::string bossName, sightingMapName;
    std::int64_t seenAt = 0;  // GameTime::now
};
