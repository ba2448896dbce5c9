#pragma once

#include <cstdint>

// Eats a bean with the disciple when that one needs it: its health or energy is lower than the player wants,
// or it is tired.
class DiscipleBeans {
public:
    static inline bool isOnWhenWeak = false, isOnWhenTired = false;
    static inline int hpPercent = 20, mpPercent = 20;  // below them it is weak
    static void AskWhenWeak();                         // the player sets them
    static void Update();                              // once a step

private:
    static inline std::int64_t lastAsked = 0;  // how the disciple is
};
