#include "world/TileMap.h"

#include <algorithm>

#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"

void TileMap::LoadShadowAndLight() {
    shadowImage = PackagedImages::Load("/mainImage/myTexture2dbong.png");
    if (GraphicsContext::zoom > 1) lightImage = PackagedImages::Load("/bg/light.png");
}

int TileMap::TileFlagsAt(int column, int row) {
    constexpr int outside = 1000;
    int index = column + row * width;
    return tileFlags.Has(index) ? tileFlags[index] : outside;
}

bool TileMap::IsSpecialMapId() {
    static constexpr int special[] = {45,  46,  48,  51,  52,  103, 112, 113, 115,
                                      117, 118, 119, 120, 121, 125, 129, 130};
    return specialMapFlag || std::find(std::begin(special), std::end(special), mapId) != std::end(special);
}
