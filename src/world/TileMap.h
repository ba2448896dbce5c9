#pragma once

#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"

class BackgroundItem;
class Image;

// The map that the player is on.
class TileMap {
public:
    static void LoadShadowAndLight();
    static int TileFlagsAt(int column, int row);
    static bool IsSpecialMapId();
    static bool IsMapKindB() { return mapId == 45 || mapId == 46 || mapId == 48; }

    static constexpr int tileSize = 24;
    static inline int width = 0, height = 0;            // in tiles
    static inline int pixelWidth = 0, pixelHeight = 0;  // width, height times tileSize
    static inline Array<int> tileFlags;

    static inline std::string mapName;
    static inline int mapId = 0, zoneId = 0;
    static inline int tileSetId = 0;
    static inline bool specialMapFlag = false;

    // The scenery: the canvas loads backgroundId and notes it in loadedBackgroundId; -1 there forces a
    // reload.
    static inline int backgroundId = 0, loadedBackgroundId = -1;
    static inline int backgroundVariant = 0, loadedBackgroundVariant = 0;
    static inline bool isBackgroundBlack = false;

    static inline Ref<Image> shadowImage, lightImage, waterImage;
    static inline int waterLineY = 0;
    static inline ObjectList<Ref<BackgroundItem>> backgroundItems;
    static inline ObjectList<Ref<Object>> objects;
};
