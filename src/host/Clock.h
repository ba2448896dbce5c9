#pragma once

#include <cstdint>
#include <string>

namespace host {

// What time it is. Any thread may ask. Tests hold the clocks and move them by hand, so that nothing sleeps.
class Clock {
public:
    static std::int64_t UtcMillis();        // since 1970; jumps when the player sets the system's clock
    static std::int64_t MonotonicMillis();  // never goes back: for intervals

    // What the wall clock shows where the player lives, in the pattern of strftime ("%H:%M").
    static std::string LocalTime(const char *pattern, std::int64_t utcMillis = UtcMillis());

    // From here on both clocks stand still until they are moved.
    static void Hold();
    static void Advance(std::int64_t millis);
};

}  // namespace host
