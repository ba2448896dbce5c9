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

// Not built yet.
int TileMap::TileFlagsAtPixel(int x, int y) {
    return {};
}

// Not built yet.
bool TileMap::TestTileFlag(int x, int y, int mask) {
    return {};
}

// Not built yet.
void TileMap::OrTileFlagAt(int x, int y, int mask) {}

// Not built yet.
void TileMap::ClearTileFlag(int x, int y, int mask) {}

// Not built yet.
bool TileMap::LoadMapResource(int mapId) {
    return {};
}

// Not built yet.
void TileMap::ReadTiles(MessageReader &reader) {}

// Not built yet.
void TileMap::LoadTileSet(int tileSetId) {}

// Not built yet.
void TileMap::RefreshIfMapChanged() {}

// Not built yet.
void TileMap::ReadFlagTables(MessageReader &reader) {}

// Not built yet.
bool TileMap::IsMapKindA() {
    return {};
}

// Not built yet.
bool TileMap::IsListedMap() {
    return {};
}

// Not built yet.
bool TileMap::HasWaterEdge() {
    return {};
}

// Not built yet.
bool TileMap::IsOnTargetMap() {
    return {};
}

// Not built yet.
Ref<BackgroundItem> TileMap::FindEntryById(int id) {
    return {};
}

// Not built yet.
bool TileMap::IsIdRepeatedOnMap(int id) {
    return {};
}
