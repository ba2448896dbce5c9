#pragma once

#include "actors/effects/Eruption.h"

class GraphicsContext;

// On one map the server fills a bar over the middle. Once it is full, the ground below it bursts open.
class CraterBar {
public:
    static void Fill(int percent);  // what isn't a share of 100 hides it
    static void Reset();            // for another map
    static void Step();
    static void Paint(GraphicsContext &g);

private:
    static constexpr int full = 100;
    static inline int progressPercent = full;  // then there is no bar
    static inline Eruption eruption{20};
};
