#pragma once

#include <cstdint>

// Eats a bean with the disciple when that one needs it: its health or energy is lower than the player wants,
// or it is tired. How low is said by ModFunctions.
class DiscipleBeans {
public:
    static inline bool isOnWhenWeak = false, isOnWhenTired = false;
    static void Update();  // once a step

private:
    static inline std::int64_t lastAsked = 0;  // how the disciple is
};
