#pragma once

#include "core/ObjectList.h"

class GraphicsContext;

// One layer of moving scenery over a map: rain, leaves, clouds, stars.
class WeatherEffect : public virtual Object {
public:
    static void AddLayer(int kind) {}  // Not built yet.
    static bool HasLayer(int kind);
    static void PaintAllBackground(GraphicsContext &g) {}  // Not built yet.
    static void ClearWaterLine();

    // Draws nothing itself: the sky flashes while it is there.
    static constexpr int lightning = 3;

    int kind = 0;

    static inline int baseLineY = 0;  // set with each scenery
    static inline ObjectList<Ref<WeatherEffect>> layers;
};
