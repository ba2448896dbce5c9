#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

#include "core/GameTime.h"

// Begins when the server is asked for something, and ends with whatever it says next. What was asked for may
// still be done then, however late. StatusNotice tells the player of it.
class Silence {
public:
    static void Begin() { since = std::min(since, GameTime::now); }
    static void End() {
        if (GameTime::now - heardAt > 5'000) brokenAt = GameTime::now;
        heardAt = GameTime::now;
        since = never, blows = 0;
    }
    static void CountBlow() {  // one may well go unanswered
        if (++blows >= several) Begin();
    }

    static bool IsFelt() { return GameTime::now - since > 1'000; }
    static bool IsLong() { return GameTime::now - since > 5'000; }
    static bool IsFinal() { return GameTime::now - since > 10'000; }  // the server is gone
    // Its answers may still come: now, and in the moment after a long pause.
    static bool HoldsAnswers() { return IsFelt() || GameTime::now - brokenAt < 3'000; }

private:
    static constexpr std::int64_t never = std::numeric_limits<std::int64_t>::max();
    static constexpr int several = 3;
    static inline std::int64_t since = never, heardAt = 0, brokenAt = 0;
    static inline int blows = 0;
};
