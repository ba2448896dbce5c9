/*
 * Loads the pictures for tiles, water and shadows and paints the map in passes. PaintMapObjects
 * draws the decorations of layer 1, the items on the ground and then the tiles, while
 * PaintVisibleTileOverlay adds the water surface later. The passes walk the camera's range of
 * cells and choose what to draw by the cell's flags and tile value. Where MapVudeRenderer is
 * active, it paints the layers instead, and tiles and water are skipped.
 */
#include <algorithm>

#include "core/GameTime.h"
#include "core/RecordStore.h"
#include "core/SystemUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "ui/ClientOptions.h"
#include "world/Background.h"
#include "world/BackgroundItem.h"
#include "world/Camera.h"
#include "world/MapItem.h"
#include "world/MapVudeRenderer.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"
#include "world/World.h"

namespace {

constexpr int tile = TileMap::tileSize;
constexpr int tilesInASet = 100;

// Strips of frames, one below the other.
Ref<Image> otherDeepWaterImage;
// A strip for the water surface and the tile set it belongs to. The image stays null until
// LoadWaterImages has run.
struct Surface {
    int tileSet;
    const char *path;
    Ref<Image> image;
};
// The first is for all other tile sets.
Surface surfaces[] = {
    {0, "/tWater/wts.png", nullptr}, {5, "/tWater/wtsN.png", nullptr}, {8, "/tWater/wtsN2.png", nullptr}};

const Ref<Image> &SurfaceImage() {
    const auto ofSet = std::ranges::find(surfaces, TileMap::tileSetId, &Surface::tileSet);
    // The first entry is the fallback: set 5 finds its own strip, set 6 gets wts.png.
    return ofSet == std::end(surfaces) ? surfaces[0].image : ofSet->image;
}

void DrawFrame(GraphicsContext &g, const Ref<Image> &strip, int frame, int x, int y) {
    // Frames are one tile high, so frame 3 starts 72 pixels down the strip.
    g.DrawRegion(strip, 0, frame * tile, tile, tile, 0, x, y, 0);
}

// Each cell of the view, column by column.
template <class Work>
void ForVisibleCells(Work work) {
    // The last column and row are exclusive. The cell index is not checked against the grid, so
    // the work has to ask Has before it reads.
    for (int column = Camera::firstTileColumn; column < Camera::lastTileColumn; ++column) {
        for (int row = Camera::firstTileRow; row < Camera::lastTileRow; ++row)
            work(column, row, column + row * TileMap::width);
    }
}

// Tiles far behind follow the view more slowly than the map does.
int ShiftedX(int x) {
    const int centre = Camera::x + Camera::halfViewWidth;
    // Draws distances from the centre of the view together to 22/24: with the centre at 500, x =
    // 740 becomes 720. The multiplication has to come first, as 22 / 24 alone is 0 in integers.
    return centre + (x - centre) * (tile - 2) / tile;
}

}  // namespace

void TileMap::LoadShadowAndLight() {
    shadowImage = PackagedImages::LoadMain("myTexture2dbong");
    if (GraphicsContext::zoom > 1) lightImage = PackagedImages::Load("/bg/light.png");
}

void TileMap::LoadWaterImages() {
    // Pictures already there are kept, so this may be called repeatedly.
    if (!deepWaterImage) deepWaterImage = PackagedImages::LoadForZoom("/tWater/wtf.png");
    if (!otherDeepWaterImage) otherDeepWaterImage = PackagedImages::LoadForZoom("/tWater/twtf.png");
    for (Surface &surface : surfaces)
        if (!surface.image) surface.image = PackagedImages::LoadForZoom(surface.path);
}

// Some sets are one sheet, others a picture for each tile, by the client's type and zoom. Few have them all.
void TileMap::LoadTileImages() {
    const std::string set = "/t/" + std::to_string(tileSetId);
    const bool isOneSheet = SystemUtil::clientType == 3 || SystemUtil::clientType == 5;
    auto loadEach = [](auto load) {
        // Picture i + 1 lands at index i, which matches the value - 1 that painting passes on. The
        // finished array replaces the old one in a single move.
        Array<Ref<Image>> images(tilesInASet);
        for (int i = 0; i < tilesInASet; ++i) images[i] = load(i + 1);
        tileImages = std::move(images);
    };
    if (GraphicsContext::zoom == 1 && isOneSheet) {
        // An array of exactly one picture is what tells DrawTileAtPixel to treat it as a sheet.
        tileImages = {PackagedImages::Load(set + ".png")};
    } else if (isOneSheet) {
        loadEach([&](int i) { return PackagedImages::Find(set + "/" + std::to_string(i) + ".png"); });
    } else if (GraphicsContext::zoom == 1) {
        loadEach(
            [&](int i) { return PackagedImages::Find(set + (i < 10 ? "/t_0" : "/t_") + std::to_string(i)); });
    } else if (PackagedImages::FindForZoom(set + "$1.png")) {
        // The first picture alone decides that the set comes in single pictures. The record
        // dropped here is named by zoom and set, such as x2t5.
        RecordStore::Delete("x" + std::to_string(GraphicsContext::zoom) + "t" + std::to_string(tileSetId));
        loadEach([&](int i) { return PackagedImages::FindForZoom(set + "$" + std::to_string(i) + ".png"); });
    } else if (const auto sheet = PackagedImages::LoadForZoom(set + ".png")) {
        tileImages = {sheet};
    }
}

// The index counts from 0: tile value 7 arrives as 6 and, on a sheet, is cut out 144 pixels down.
// With single pictures, an index beyond the array draws nothing.
void TileMap::DrawTileAtPixel(GraphicsContext &g, int index, int x, int y) {
    if (tileImages.Size() == 1) {
        DrawFrame(g, tileImages[0], index, x, y);
    } else if (tileImages.Has(index)) {
        g.DrawImageTopLeft(tileImages[index], x, y);
    }
}

void TileMap::PaintMapObjects(GraphicsContext &g) {
    PaintMapLayer(g, 1);
    for (const auto &item : World::mapItems) item->PaintGround(g);
    if (MapVudeRenderer::IsActiveOnCurrentMap()) return;  // its ground is in the picture

    ForVisibleCells([&](int column, int row, int cell) {
        // The outermost columns are left to repeat() below. Returning here skips just this one
        // cell.
        if (column == 0 || column == width - 1 || !tiles.Has(cell)) return;
        const int flags = tileFlags[cell], value = tiles[cell], x = column * tile, y = row * tile;
        if (flags & HiddenTile) return;
        // Tested before the tile value, so water is drawn even where the tile is 0. The four
        // frames last two steps each: at step 5, 5 / 2 gives frame 2.
        if (flags & (Water | OtherWater)) {
            DrawFrame(g, flags & Water ? deepWaterImage : otherDeepWaterImage, GameTime::stepCount % 8 / 2, x,
                      y);
        } else if (value == 0 || tileSetId == 13) {
            return;
        } else if (flags & Parallax) {
            DrawTileAtPixel(g, value - 1, ShiftedX(x), y);
        } else {
            DrawTileAtPixel(g, value - 1, x, y);
            // The second copy, one pixel lower, makes the tile reach a pixel into the row beneath
            // it.
            if (flags & Sunk) DrawTileAtPixel(g, value - 1, x, y + 1);
        }
    });

    // The outermost columns repeat their neighbours.
    auto repeat = [&](int from, int to) {
        for (int row = Camera::firstTileRow; row < Camera::lastTileRow; ++row) {
            const int cell = from + row * width;
            if (tiles.Has(cell) && tiles[cell] != 0)
                DrawTileAtPixel(g, tiles[cell] - 1, to * tile, row * tile);
        }
    };
    // The first column shows only while the camera is less than one tile from the left end. The
    // second call serves the camera at its right limit.
    if (Camera::x < tile) repeat(1, 0);
    if (Camera::x >= Camera::maxX) repeat(width - 2, width - 1);
}

void TileMap::PaintVisibleTileOverlay(GraphicsContext &g) {
    // Half a tile: the moving strip reaches above the cell that carries the flag.
    constexpr int lift = 12;
    if (ClientOptions::LowGraphics() || MapVudeRenderer::IsActiveOnCurrentMap()) return;
    ForVisibleCells([&](int column, int row, int cell) {
        if (!tileFlags.Has(cell) || !(tileFlags[cell] & WaterSurface)) return;
        const Ref<Image> &image = SurfaceImage();
        const int x = column * tile, y = row * tile;
        if (!HasWaterEdge()) {
            // Two still copies, one and three pixels up, lie beneath the moving strip where the
            // water has no edge.
            DrawFrame(g, image, 0, x, y - 1);
            DrawFrame(g, image, 0, x, y - 3);
        }
        // Two frames of four steps each: steps 0 to 3 show frame 0, steps 4 to 7 frame 1.
        DrawFrame(g, image, GameTime::stepCount % 8 / 4, x, y - lift);
    });
    // Painted after the surface so that it lies on top. The early return above leaves it out as
    // well.
    WeatherEffect::PaintAllWaterLines(g);
}

int TileMap::WaterInSight() {
    int surface = 0;
    ForVisibleCells([&](int, int row, int cell) {
        // Cells come column by column, so this finds the topmost surface in the leftmost visible
        // column that has one. Row 10 gives 240. Since 0 means none, a surface in row 0 is not
        // reported.
        if (surface == 0 && tileFlags.Has(cell) && tileFlags[cell] & WaterSurface) surface = row * tile;
    });
    return HasWaterEdge() ? surface : 0;
}

// On one map the nearest hills stand before the actors, too.
static void PaintHillsInFront(GraphicsContext &g) {
    constexpr int aboveEnd = 70;
    const Ref<Image> hills = Background::GroundImage();
    const int width = GraphicsContext::GetImageWidth(hills);
    // A width of 0 would keep the loop below from ever ending.
    if (width == 0) return;
    for (int x = 0; x < TileMap::pixelWidth; x += width)
        g.DrawImageTopLeft(hills, x, TileMap::pixelHeight - hills->GetHeight() - aboveEnd);
}

// What is painted has its sky in the layer behind everybody.
static void PaintPaintedLayer(GraphicsContext &g, int layer) {
    constexpr int withSky = 1, trembling = 8;
    const bool isDim = Background::IsSkyDim();
    // The sky layer is drawn undimmed and darkened by the rectangle below; other layers are told
    // to dim themselves. Doing both would darken the sky layer twice.
    MapVudeRenderer::PaintLayer(g, layer, isDim && layer != withSky);
    // The margin of 8 pixels on each side keeps the picture covered when the view is shifted a
    // little: a screen 400 wide gets 416.
    if (layer == withSky && isDim)
        g.DimRect(Camera::x - trembling, Camera::y - trembling, Screen::width + 2 * trembling,
                  Screen::height + 2 * trembling);
}

void TileMap::PaintMapLayer(GraphicsContext &g, int layer) {
    // Painted maps leave here, so neither backgroundItems nor the hills are drawn on them.
    if (MapVudeRenderer::IsActiveOnCurrentMap()) return PaintPaintedLayer(g, layer);
    for (const auto &item : backgroundItems)
        if (item->layer == layer) item->Paint(g);
    if (layer == 3 && mapId == HolyLand) PaintHillsInFront(g);
}

void TileMap::PaintShadow(GraphicsContext &g, const Ref<Image> &shadow, int x, int y, int lift) {
    constexpr int half = tile / 2, above = 30, wide = 100;
    // On these maps the shadow is not cut off at the edges of tiles.
    const bool isPlain = (mapId >= 114 && mapId <= 120) || mapId == Throat || mapId == Belly;
    if (!isPlain) {
        const int column = SnapToTile(x), top = SnapToTile(y - above);
        auto isAir = [&](int mapX) { return TileFlagsAtPixel(mapX, y + 1) == 0; };
        // Looks half a tile to each side, just below y. For x = 110 the right probe at 122 is in
        // the next tile; if that is air, the clip covers 96 to 119 and the shadow ends with the
        // ground. A wall flag on either side cuts it to the same single tile.
        if (TestTileFlag(x + half, y + 1, WallOnLeft) || isAir(x + half) ||
            TestTileFlag(x - half, y + 1, WallOnRight)) {
            g.SetClip(column, top, tile, wide);
        } else if (isAir(x - half)) {
            // Ground is missing on the left only: for x = 100 the probe at 88 is air, so the clip
            // starts at 96 and stays open to the right.
            g.SetClip(column, top, wide, wide);
        }
    }
    g.DrawImage(shadow, x, y - lift, AnchorCombos::Centre);
    const int margin = Background::actorYOffset;
    // Sets the clip to the view, not to what the caller had before, and does so on plain maps too.
    g.SetClip(Camera::x, Camera::y - margin, Camera::viewWidth, Camera::viewHeight + 2 * margin);
}
