#include "world/WeatherEffect.h"

#include <algorithm>

#include "world/TileMap.h"

void WeatherEffect::ClearWaterLine() {
    TileMap::waterLineY = 0;
}

bool WeatherEffect::HasLayer(int kind) {
    return std::any_of(layers.begin(), layers.end(), [&](auto &layer) { return layer->kind == kind; });
}
