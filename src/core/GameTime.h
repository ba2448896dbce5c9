#pragma once

#include <cstdint>

// Time as the game counts it: every step advances it.
class GameTime {
public:
    static constexpr int stepMillis = 1000 / 30;  // of game time, however fast it runs
    static inline int stepCount = 0;              // from 0 to 10,000, over and over
    static inline std::int64_t now = 0;  // milliseconds, at the beginning of this step; never goes back
    static inline bool tick780 = false, tick7800 = false;  // true for one step every so many milliseconds

    static bool Every(int steps) { return stepCount % steps == 0; }  // one step of so many

    static void Step();
};
