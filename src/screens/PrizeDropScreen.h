#pragma once

#include "app/ScreenBase.h"

// A game of luck over the world: prizes circle, the player picks.
class PrizeDropScreen : public ScreenBase {
public:
    static inline Ref<PrizeDropScreen> instance;
};
