/*
 * Lets a shown value sink to the real one by an eighth of the gap, at least 1, once its hold is
 * over.
 */
#include "actors/Trail.h"

#include <algorithm>

void Trail::Update(double real) {
    constexpr int patience = 20;
    if (isHeld) {
        if (++heldTicks < patience) return;
        heldTicks = 0;
        isHeld = false;
    } else {
        constexpr int pace = 8;
        // From 180 to a real 100 the first step is 10. A real value above the shown one is taken
        // at once.
        value = std::max(real, value - std::max(1.0, (value - real) / pace));
    }
}
