#pragma once

#include <cstdint>

#include "core/Ref.h"

class GraphicsContext;
class Image;

// On duel grounds the state of both fighters, side by side at the top of the screen, and the seconds that
// they have left.
class DuelPanels {
public:
    struct Images {
        const Ref<Image> &panel, &hp, &hpLost, &mp, &mpLost;
    };
    static bool Paint(GraphicsContext &g, const Images &images);  // false: there is no duel to show

    static void StartTimer180();
    static void StopTimer();

private:
    static inline std::int64_t endsAt = 0;
};
