#pragma once

#include <cstdint>

// One action of the game screen that waits for its time.
class DeferredRequest {
public:
    static void Tick();

    static inline int deferredAction = 0;
    static inline std::int64_t deferredDueAt = 0;
    static inline bool deferredArmed = false;
};
