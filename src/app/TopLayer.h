#pragma once

#include <array>

#include "core/Ref.h"

// What takes the next tap and key. When that changes, the player hasn't seen yet what they would hit, so taps
// and keys rest for a moment: whatever opens or closes, nobody else has to think of it.
class TopLayer {
public:
    // What waits was meant for what was there: after messages nothing of it counts, and neither does a tap in
    // the next moment. A step changes things for the player, who may tap on elsewhere, but not twice in one
    // place.
    enum class Cause { Messages, Step };
    static void Watch(Cause cause);

    struct Layer {
        Ref<Object> shown;  // kept, so that nothing new can take its address
        int part;           // of one that has several
        friend bool operator==(const Layer &, const Layer &) = default;
    };

private:
    using Layers = std::array<Layer, 7>;  // from the lowest to the one on top
    static Layers Now();

    static inline Layers last{};
};
