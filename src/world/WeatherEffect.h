#pragma once

#include "core/ObjectList.h"

class GraphicsContext;

// One layer of moving scenery over a map: rain, leaves, clouds, stars.
class WeatherEffect : public virtual Object {
public:
    static void AddLayer(int kind) {}                      // Not built yet.
    static void PaintAllBackground(GraphicsContext &g) {}  // Not built yet.
    static void ClearWaterLine();

    static inline int baseLineY = 0;  // set with each scenery
    static inline ObjectList<Ref<WeatherEffect>> layers;
};
