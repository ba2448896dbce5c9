/*
 * Holds the map's grid and answers what lies at a map pixel. ReadTiles fills the tile values and
 * zeroes the flags; LoadTileSet then adds the flags that the table of the current tile set gives
 * to each value, so ReadFlagTables has to have run before it. Pixel lookups go through CellAt and
 * check the index before use. The rest tells which maps get special treatment and searches the
 * decorations.
 */
#include "world/TileMap.h"

#include <algorithm>
#include <cstdlib>

#include "core/OnLeavingGame.h"
#include "core/ResourceDataReader.h"
#include "core/ResourceOpener.h"
#include "core/UiTexts.h"
#include "host/Log.h"
#include "ui/CanvasAction.h"
#include "ui/Dialogs.h"
#include "world/BackgroundItem.h"
#include "world/MapVudeRenderer.h"

namespace {

const OnLeavingGame leaving([] { TileMap::backgroundVariant = TileMap::loadedBackgroundVariant = 0; });

}  // namespace

// ---- The grid.

namespace {

constexpr int noCell = -1;

// With a width of 40, the pixel (50, 30) is column 2, row 1, cell 42. The signs are tested on the
// pixels, because -5 / 24 is 0 and would pass for the first column. A column too far right would
// run into the next row. There is no test for y too large: callers ask tileFlags.Has.
int CellAt(int x, int y) {
    const int column = x / TileMap::tileSize;
    if (x < 0 || y < 0 || column >= TileMap::width) return noCell;
    return column + y / TileMap::tileSize * TileMap::width;
}

template <std::size_t count>
bool IsMapOneOf(const int (&ids)[count]) {
    return std::ranges::find(ids, TileMap::mapId) != std::end(ids);
}

}  // namespace

int TileMap::TileFlagsAtPixel(int x, int y) {
    const int cell = CellAt(x, y);
    // Beside the map this yields 1000, which is not zero and has no Ground bit, whereas
    // TestTileFlag answers false there.
    return tileFlags.Has(cell) ? tileFlags[cell] : outside;
}

bool TileMap::TestTileFlag(int x, int y, int mask) {
    const int cell = CellAt(x, y);
    return tileFlags.Has(cell) && (tileFlags[cell] & mask) == mask;
}

bool TileMap::IsWater(int x, int y) {
    const int cell = CellAt(x, y);
    // One of the three bits is enough, unlike in TestTileFlag.
    return tileFlags.Has(cell) && tileFlags[cell] & (Water | WaterSurface | OtherWater);
}

int TileMap::SurfaceNear(int x, int y) {
    int nearest = y, distance = pixelHeight;
    for (int top = 0; top < pixelHeight; top += tileSize) {
        // A surface is a ground tile without ground in the pixel above it; in the top row that
        // pixel is off the map and counts as free. On a tie the upper one stays: for y = 96 with
        // surfaces at 48 and 144, the result is 48.
        if (!IsGround(x, top) || IsGround(x, top - 1) || std::abs(top - y) >= distance) continue;
        nearest = top;
        distance = std::abs(top - y);
    }
    return nearest;
}

int TileMap::GroundBelow(int x, int y, int most) {
    if (IsGround(x, y)) return y;
    for (int i = 0; i < most && !IsGround(x, y); ++i) y += tileSize;
    // From y = 50 with ground starting at 96, the steps are 74 and 98, and snapping gives 96. If
    // no ground turns up within the limit, the result is the top of the last tile reached.
    return SnapToTile(y);
}

void TileMap::OrTileFlagAt(int x, int y, int mask) {
    const int cell = CellAt(x, y);
    if (tileFlags.Has(cell)) tileFlags[cell] |= mask;
}

void TileMap::ClearTileFlag(int x, int y, int mask) {
    const int cell = CellAt(x, y);
    if (tileFlags.Has(cell)) tileFlags[cell] &= ~mask;
}

// ---- Loading it.

bool TileMap::LoadMapResource(int id) {
    const auto file = ResourceOpener::OpenResource("/mymap/" + std::to_string(id));
    if (!file) return false;
    try {
        ReadTiles(*file);
        // The bytes left over only set how many cells are added; their values are not read. With a
        // width of 40, 80 bytes add two rows that lookups can reach, though height stays as it was
        // read.
        tiles.resize(tiles.size() + file->Available());  // rows below the map: empty air
        tileFlags.resize(tiles.size());
        return true;
    } catch (const std::exception &failure) {
        host::Log::Error("map " + std::to_string(id) + ": " + failure.what());
        return false;
    }
}

void TileMap::ReadTiles(MessageReader &reader) {
    const int columns = reader.ReadUnsignedByte(), rows = reader.ReadUnsignedByte();
    // Read before the first member is assigned, so that a file cut short throws while the old map
    // is still intact.
    const Bytes cells = reader.ReadBytes(columns * rows);
    width = columns;
    height = rows;
    pixelWidth = width * tileSize;
    pixelHeight = height * tileSize;
    tiles.assign(cells.begin(), cells.end());
    tileFlags.assign(tiles.size(), 0);
}

void TileMap::ReadFlagTables(MessageReader &reader) {
    // Filled apart and moved in at the end, so a failed read leaves the former tables in place.
    Array<Array<FlagEntry>> tables;
    for (int sets = reader.ReadUnsignedByte(); sets > 0; --sets) {
        Array<FlagEntry> entries;
        for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
            FlagEntry entry{reader.ReadInt(), {}};
            const Bytes values = reader.ReadBytes(reader.ReadUnsignedByte());
            entry.tiles.assign(values.begin(), values.end());
            entries.push_back(std::move(entry));
        }
        tables.push_back(std::move(entries));
    }
    flagTables = std::move(tables);
}

void TileMap::LoadTileSet() {
    if (MapVudeRenderer::IsActiveOnCurrentMap()) return;  // it has brought its flags along
    host::Log::Information("load tile ID= " + std::to_string(tileSetId));
    // Set 1 has index 0, so a tileSetId of 0 also ends in the error dialog.
    if (!flagTables.Has(tileSetId - 1)) {
        host::Log::Marked("Error Load Map");
        return Dialogs::ShowAction(UiTexts::RestartAfterError, CanvasAction::Quit, {});
    }

    // Tile values are bytes, so 256 entries cover them all. A value listed under several flags
    // collects them: 0x2 and 0x20 make 0x22.
    Table<int, 256> flagsOf{};
    for (const FlagEntry &entry : flagTables[tileSetId - 1])
        for (int tile : entry.tiles) flagsOf[tile] |= entry.flag;
    // Adds to the flags already there. Cells beyond width * height, such as the rows added by
    // LoadMapResource, are left out.
    for (int cell = 0; cell < width * height; ++cell) tileFlags[cell] |= flagsOf[tiles[cell]];
}

void TileMap::RefreshIfMapChanged() {
    if (tileSetId == loadedTileSetId) return;
    LoadTileImages();
    loadedTileSetId = tileSetId;
}

// ---- Maps with ways of their own.

bool TileMap::IsSpecialMapId() {
    static constexpr int special[] = {
        Temple, Tower, HolyLand, CompanionMap, TournamentHall, Arena, PracticeRing, Ring, 115, 117, 118,
        119,    120,   121,      125,          TournamentRing, Stands};
    return specialMapFlag || IsMapOneOf(special);
}

bool TileMap::IsMapKindA() {
    static constexpr int duelGrounds[] = {CompanionMap, Arena, PracticeRing, Ring, TournamentRing, Stands};
    return IsMapOneOf(duelGrounds);
}

bool TileMap::IsListedMap() {
    static constexpr int homes[] = {FirstHome, 22, LastHome, FirstIsland, 40, LastIsland};
    return IsMapOneOf(homes);
}

bool TileMap::HasWaterEdge() {
    static constexpr int withoutEdge[] = {54, 55, 56, 57, 138, 167};
    // On these maps WaterInSight reports 0 and the water overlay draws two more strips.
    return !IsMapOneOf(withoutEdge);
}

// ---- Decorations.

Ref<BackgroundItem> TileMap::FindEntryById(int id) {
    for (const auto &entry : backgroundTemplates)
        if (entry->templateId == id) return entry;
    return nullptr;
}

bool TileMap::IsIdRepeatedOnMap(int id) {
    static constexpr int unique[] = {156, 330, 334, 345}, orderly[] = {54, 55, 56, 57, 58, 59, Arena};
    if (std::ranges::find(unique, id) != std::end(unique) || IsMapOneOf(orderly)) return false;
    // True from the third item with this id on; two are not enough.
    return std::ranges::count_if(backgroundItems, [id](const auto &item) { return item->templateId == id; }) >
           2;
}
