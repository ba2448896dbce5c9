#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"

class BackgroundItem;
class GraphicsContext;
class Image;
class MapGateway;
class MessageReader;

// The map that the player is on: what it is called, its grid of tiles, what each tile does to those who walk
// there, and its gateways and decorations.
class TileMap {
public:
    static constexpr int tileSize = 24;

    // ---- What it is: told by the server with every map.
    static inline std::string mapName;
    static inline int mapId = 0, zoneId = 0;
    static inline int regionId = 0;  // the planet
    static inline int tileSetId = 0, loadedTileSetId = -1;
    static inline bool specialMapFlag = false;
    static inline Array<std::string> mapNames;  // of all maps

    // ---- The grid, row by row. Tile 0 is empty; k is drawn with picture k - 1.
    static inline int width = 0, height = 0;            // in tiles
    static inline int pixelWidth = 0, pixelHeight = 0;  // width, height times tileSize
    static inline Array<std::uint8_t> tiles;
    static inline Array<int> tileFlags;
    enum Flag {
        Ground = 0x2,
        WallOnLeft = 0x4,   // stops who moves right
        WallOnRight = 0x8,  // stops who moves left
        Parallax = 0x10,
        Water = 0x20,
        WaterSurface = 0x40,
        OtherWater = 0x80,
        HiddenTile = 0x100,
        Sunk = 0x200,
        Yielding = 0x400,
        Ceiling = 0x2000,
    };
    static constexpr int outside = 1000;  // the flags of whatever lies beside the map

    static int TileFlagsAtPixel(int x, int y);
    static bool TestTileFlag(int x, int y, int mask);  // all bits of it
    static bool IsGround(int x, int y) { return TestTileFlag(x, y, Ground); }
    static bool IsWater(int x, int y);
    static int GroundBelow(int x, int y, int most);  // so many tiles at most; y itself on the ground
    static void OrTileFlagAt(int x, int y, int mask);
    static void ClearTileFlag(int x, int y, int mask);
    static int SurfaceNear(int x, int y);  // where one can stand; y itself when there is no ground at all
    static int SnapToTile(int pixel) { return pixel / tileSize * tileSize; }

    // Reads the packaged map file. False, and nothing changed, when there is none that is whole: the server
    // has its tiles.
    static bool LoadMapResource(int mapId);
    static void ReadTiles(MessageReader &reader);  // of the server
    static void LoadTileSet();                     // gives each tile its flags
    static void RefreshIfMapChanged();

    // Which tile values of a tile set get which flag.
    struct FlagEntry {
        int flag = 0;
        Array<std::uint8_t> tiles;
    };
    static inline Array<Array<FlagEntry>> flagTables;  // by tile set, the first for set 1
    static void ReadFlagTables(MessageReader &reader);

    // ---- Maps with ways of their own: whoever treats one differently names it. The automation's ways to
    // maps are data (auto/TravelLinks.cpp).
    enum KnownMap {
        Village = 0,  // of the first people; the others' are
        SecondVillage = 7,
        ThirdVillage = 14,
        DaisyHill = 1,
        SmithsIsland = 5,
        FirstHome = 21,
        LastHome = 23,
        FirstIsland = 39,  // where characters are made
        LastIsland = 41,
        Temple = 45,  // with the lucky wheel, above ...
        Tower = 46,   // ... the tower, above ...
        TowerForest = 47,
        HolyLand = 48,       // above the clouds, too
        ApprenticeMap = 50,  // somebody follows the player
        CompanionMap = 51,   // somebody leads the player
        TournamentHall = 52,
        FirstOfGatekeepers = 85,  // each lets players on to the next
        LastOfGatekeepers = 91,
        Arena = 103,
        PracticeRing = 112,
        Ring = 113,
        Crater = 120,
        MapOfDryFalls = 122,
        Throat = 127,  // here, and in the belly, the server fills a bar
        Belly = 128,
        TournamentRing = 129,
        Stands = 130,  // where one watches others fight
        EarthquakeMap = 137,
    };
    static bool IsSpecialMapId();
    static bool IsMapKindA();  // where duels are fought
    static bool IsMapKindB() { return mapId == Temple || mapId == Tower || mapId == HolyLand; }  // sky
    static bool IsMapKindC() {
        return mapId >= FirstIsland && mapId <= LastIsland;
    }                           // where characters are made
    static bool IsListedMap();  // no skills there
    static bool HasWaterEdge();

    static inline ObjectList<Ref<MapGateway>> gateways;

    // ---- Decorations: what there are, and those of this map.
    static inline ObjectList<Ref<BackgroundItem>> backgroundTemplates, backgroundItems;
    static Ref<BackgroundItem> FindEntryById(int id);
    static bool IsIdRepeatedOnMap(int id);

    // ---- The scenery: Background loads backgroundId and notes it in loadedBackgroundId; -1 there forces a
    // reload.
    static inline int backgroundId = 0, loadedBackgroundId = -1;
    static inline int backgroundVariant = 0, loadedBackgroundVariant = 0;

    // ---- Painting, in map pixels (TileMapPaint.cpp).
    static void PaintMapObjects(GraphicsContext &g);           // the ground, below the actors
    static void PaintMapLayer(GraphicsContext &g, int layer);  // decorations of one depth
    static void PaintVisibleTileOverlay(GraphicsContext &g);   // water before them
    static void DrawTileAtPixel(GraphicsContext &g, int tile, int x, int y);
    static void LoadShadowAndLight();
    static void LoadWaterImages();
    // A shadow on the ground there, or a little above, cut off where the ground ends.
    static void PaintShadow(GraphicsContext &g, const Ref<Image> &shadow, int x, int y, int lift = 0);
    static inline Ref<Image> shadowImage;  // below every actor
    static inline Ref<Image> lightImage;   // clouds high over the map
    static inline Ref<Image> deepWaterImage;
    static inline Ref<Image> waterImage;  // in wells, where the scenery has its own
    static int WaterInSight();            // the y of its surface; 0: none, or none with an edge

private:
    static void LoadTileImages();
    static inline Array<Ref<Image>> tileImages;  // one sheet, or a picture for each tile
};
