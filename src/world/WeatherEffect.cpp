#include "world/WeatherEffect.h"

#include "world/TileMap.h"

void WeatherEffect::ClearWaterLine() {
    TileMap::waterLineY = 0;
}
