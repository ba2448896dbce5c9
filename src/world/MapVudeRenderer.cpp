/*
 * Turns a map's JSON layout into pictures and figures placed in map pixels, and paints them
 * instead of tiles. LoadTileData finds the entry for the map, reads its layout once, replaces the
 * ground in TileMap and only then sets the current painting. The painting methods draw from that
 * one and do nothing without it. Each painting keeps two lists, behind and before the actors,
 * sorted by order when read and unchanged afterwards; drift and distance are worked out anew at
 * each drawing.
 */
#include "world/MapVudeRenderer.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <map>
#include <memory>
#include <numbers>
#include <variant>

#include "core/Failure.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Json.h"
#include "host/Log.h"
#include "host/Resources.h"
#include "host/Texture.h"
#include "skeletal/MapVudeSpine.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

using host::Json;

// How large the pictures of the house by the sea are. Others tell it in the layout.
struct SpriteSize {
    std::string_view stem;
    int width, height;
};
constexpr SpriteSize SpriteSizeTable[] = {
    {"CanhMatCau", 128, 112},     {"Cloud1", 404, 148},   {"Cloud2", 708, 396},   {"Cloud3", 324, 172},
    {"CotDay", 260, 208},         {"CotDay2", 108, 204},  {"Cot_Day3", 108, 204}, {"DaDecor_Left", 1852, 448},
    {"DaDecor_Right", 1640, 340}, {"Daoxa1", 476, 192},   {"Daoxa2", 284, 76},    {"Daoxa3", 588, 312},
    {"Decor1", 48, 28},           {"Decor2", 32, 28},     {"Decor3", 56, 24},     {"VudeHouse1", 2048, 760},
    {"MatCau", 512, 228},         {"Rock1", 532, 228},    {"Rock3", 300, 108},    {"Shadow2", 128, 80},
    {"Sky", 256, 1060},           {"WaterSea", 256, 660},
};

struct Kind {
    int map;
    std::string_view who;  // in the log
    std::string_view folder, ground;
    float originX, originY;  // of the layout, on the map; its y grows upwards
    float scaleX, scaleY;    // pixels of the map for one of its units
    // Inclusive: with 125, a piece of order 125 lies behind the actors and one of 126 before them.
    int lastBehind;          // what has a higher order lies before the actors
    int sky, below;          // colours
    int horizon;             // where the lower one begins; 0 at the map's lower edge
    bool isByTheSea;
};
constexpr Kind kinds[] = {
    {5, "MapVude", "MapVude", "tiledata_8", 404, 491.4f, 72, 72, 125, 0x009EFF, 0x1092DB, 492, true},
    {190, "MapRuin", "Map190", "tiledata", 254.6f, 704, 134, 160, 160, 0x1E2A35, 0x14181D, 0, false},
    {191, "MapRuin", "Map191", "tiledata", 251, 743, 19.4f, 18, 84, 0x8DB7E7, 0x2A1738, 0, false},
};

struct Sprite {
    std::shared_ptr<host::Texture> texture;
    // Already scaled to map pixels. Its corner is usually negative, since the turning point tends
    // to lie inside the picture.
    host::Rect area;  // seen from the point that it turns about
    int columns = 1, rows = 1;
    bool flipX = false, flipY = false;
    float turn = 0;  // radians, clockwise
    host::Colour tint = host::white;
};

struct Piece {
    int order;
    float x, y;  // on the map
    // How far away it is: with 0 it stands on the map, with 1 it follows the view. Below 0 it is near, and
    // passes faster.
    float distance;
    float drift;  // pixels a second: clouds and mist never stand still
    std::variant<Sprite, SpinePiece> what;
};

struct Painting {
    // Refers into the table of kinds, which lasts as long as the program.
    const Kind &kind;
    Array<Piece> behind, before;
};

// Points into the store of FindPainting, which gives nothing back, so it stays valid across
// changes of map.
const Painting *current = nullptr;  // the one that the player last came to
const OnLeavingGame leaving([] { current = nullptr; });

// ---- Reading a layout.

struct Size {
    float width, height;
};

// By the sea the table goes before the layout; a stem that it lacks falls back to the layout. A
// size that is found nowhere is 0, and ReadSprite then leaves the piece out.
Size SizeOf(const Kind &kind, const Json &json, const std::string &stem) {
    const auto *const found = std::ranges::find(SpriteSizeTable, stem, &SpriteSize::stem);
    if (kind.isByTheSea && found != std::end(SpriteSizeTable))
        return {static_cast<float>(found->width), static_cast<float>(found->height)};
    return {json.Get("texW", 0.0f), json.Get("texH", 0.0f)};
}

// "a/b/Sky.png" gives "Sky". Without a slash the search result plus 1 wraps round to 0, the start
// of the name; without a dot the length is so large that the rest is taken whole.
std::string StemOf(const std::string &sprite) {
    const std::size_t name = sprite.find_last_of('/') + 1;
    return sprite.substr(name, sprite.find_last_of('.') - name);
}

std::shared_ptr<host::Texture> LoadSprite(const Kind &kind, std::string name) {
    // Made with new and not deleted, so that no texture is destroyed while the program ends.
    static auto &loaded = *new std::map<std::string, std::shared_ptr<host::Texture>>;  // also missing ones
    if (name.ends_with(".png")) name.resize(name.size() - 4);
    const std::string path = fmt::format("{}/sprites/{}", kind.folder, name);
    // The entry is made even when nothing can be loaded. A missing picture is therefore looked for
    // and warned of once, however many pieces use it.
    const auto [place, isNew] = loaded.try_emplace(path);
    if (isNew) place->second = host::Texture::FromResource(path);
    if (isNew && !place->second) host::Log::Warning(fmt::format("{}: thiếu Resources/{}", kind.who, path));
    return place->second;
}

int TimesIn(float whole, float part) {
    constexpr float most = 200;
    // 10 over 3 gives 3 repeats. At least 1 keeps the division in Draw valid, and the upper bound
    // limits its loops when a layout asks for tiny tiles.
    return static_cast<int>(std::clamp(std::nearbyint(whole / part), 1.0f, most));
}

host::Colour TintOf(const Json &json) {
    const Json colour = json.Get("color");
    // White leaves the picture's own colours; a list with fewer than four channels counts as none.
    return colour.Size() < 4 ? host::white : host::Colour{colour[0], colour[1], colour[2], colour[3]};
}

// None when it can't be shown.
std::optional<Sprite> ReadSprite(const Kind &kind, const Json &json) {
    constexpr int sized = 2, repeated = 1;
    constexpr float noTurn = 0.01f;
    const std::string name = json.Get("sprite", "");
    const auto [width, height] = SizeOf(kind, json, StemOf(name));
    const float perUnit = json.Get("ppu", 0.0f);
    // Written as a negation so that a value that is not a number fails as well. It comes before
    // the divisions by perUnit.
    if (!(width > 0 && height > 0 && perUnit > 0)) return {};
    Sprite sprite{.texture = LoadSprite(kind, name),
                  .flipX = json.Get("flipX", false),
                  .flipY = json.Get("flipY", false),
                  .tint = TintOf(json)};
    if (!sprite.texture) return {};

    // In layout units: 128 pixels at 100 a unit are 1.28.
    Size size{width / perUnit, height / perUnit};
    if (json.Get("drawMode", 0) == sized) {
        const Size whole{json.Get("sizeX", 0.0f), json.Get("sizeY", 0.0f)};
        // Counted against the natural size, so this must come before the full size replaces it
        // below. A sized piece that isn't repeated is simply stretched.
        if (json.Get("tileMode", 0) == repeated) {
            sprite.columns = TimesIn(whole.width, size.width);
            sprite.rows = TimesIn(whole.height, size.height);
        }
        size = whole;
    }
    // A negative scale counts by its amount alone; mirroring comes from the flip flags.
    const float wide = std::abs(json.Get("sx", 0.0f)) * size.width * kind.scaleX,
                high = std::abs(json.Get("sy", 0.0f)) * size.height * kind.scaleY;
    // The pivot is a fraction counted from the lower left. With 0.5 and 0 the picture stands
    // centred on its point; with a pivotY of 1 it hangs below it.
    sprite.area = {-json.Get("pivotX", 0.0f) * wide, (json.Get("pivotY", 0.0f) - 1) * high, wide, high};
    const float degrees = json.Get("rot", 0.0f);
    // The layout turns anticlockwise, hence the sign: 90 becomes minus a quarter turn. Tinier
    // angles stay exactly 0, which lets ReachOf use the plain area.
    if (std::abs(degrees) > noTurn) sprite.turn = -degrees * std::numbers::pi_v<float> / 180;
    return sprite;
}

SpinePiece ReadFigure(const Kind &kind, const Json &json) {
    constexpr float unit = 72;  // logical pixels of a figure's own
    return {.folder = json.Get("folder", ""),
            .anim = json.Get("anim", ""),
            .skin = json.Get("skin", ""),
            .sx = json.Get("sx", 0.0f) * kind.scaleX / unit,
            .sy = json.Get("sy", 0.0f) * kind.scaleY / unit,
            .flipX = json.Get("flipX", false),
            .flipY = json.Get("flipY", false)};
}

void Add(Painting &painting, const Json &json, const char *orderName, auto what) {
    const Kind &kind = painting.kind;
    // Pictures and figures name their order differently but share the lists. On map 5 a piece at
    // 2, 1 comes to 404 + 144 = 548 across and 491.4 - 72 = 419.4 down.
    const Piece piece{.order = json.Get(orderName, 0),
                      .x = kind.originX + kind.scaleX * json.Get("x", 0.0f),
                      .y = kind.originY - kind.scaleY * json.Get("y", 0.0f),
                      .distance = json.Get("distance", 0.0f),
                      .drift = json.Get("drift", 0.0f),
                      .what = std::move(what)};
    (piece.order > kind.lastBehind ? painting.before : painting.behind).push_back(piece);
}

// The shore's waves are noted once; farther along they are the same.
void RepeatWaves(Painting &painting) {
    constexpr float from = 350, to = 1000, farther = 1400, end = 2308;
    for (Array<Piece> *layer : {&painting.behind, &painting.before}) {
        // The count is taken before anything is added, so copies aren't copied again.
        for (int i = 0, count = layer->Size(); i < count; ++i) {
            // A copy, not a reference: push_back below may move the whole array.
            Piece piece = (*layer)[i];
            const auto *const figure = std::get_if<SpinePiece>(&piece.what);
            if (!figure || (figure->folder != "Wave1" && figure->folder != "Water_Overlay")) continue;
            // A wave at 900 is repeated at 2300; one at 950 would come to 2350, past the end, and
            // is not.
            if (piece.x < from || piece.x >= to || piece.x + farther > end) continue;
            piece.x += farther;
            layer->push_back(piece);
        }
    }
}

Painting ReadLayout(const Kind &kind, const Json &json) {
    constexpr float bridgeEnd = 1200;
    Painting painting{.kind = kind};
    int skipped = 0;
    for (const Json &piece : json.Get("pieces").Items()) {
        // The bridge ends at 1200, which is a little over 11 layout units. Pieces past it are
        // dropped on purpose and not counted as skipped.
        const bool isBeyondTheBridge = kind.isByTheSea && StemOf(piece.Get("sprite", "")) == "CanhMatCau" &&
                                       kind.originX + kind.scaleX * piece.Get("x", 0.0f) > bridgeEnd;
        if (isBeyondTheBridge) continue;
        if (auto sprite = ReadSprite(kind, piece))
            Add(painting, piece, "order", std::move(*sprite));
        else
            ++skipped;
    }
    if (skipped > 0)
        host::Log::Warning(
            fmt::format("{}: {} pieces of {}/layout are left out", kind.who, skipped, kind.folder));
    // Unlike pictures, figures that can't be shown are passed over without a warning.
    for (const Json &piece : json.Get("spines").Items())
        if (MapVudeSpine::Supported(piece.Get("folder", "")))
            Add(painting, piece, "sortOrder", ReadFigure(kind, piece));
    // Before the sorting, since the copies are added at the end of their list.
    if (kind.isByTheSea) RepeatWaves(painting);
    // Stable, so pieces of equal order keep the layout's sequence, with pictures below figures.
    std::ranges::stable_sort(painting.behind, {}, &Piece::order);
    std::ranges::stable_sort(painting.before, {}, &Piece::order);
    return painting;
}

Bytes ReadFile(const Kind &kind, std::string_view name, std::string_view ending) {
    const std::string path = fmt::format("{}/{}", kind.folder, name);
    // The failure thrown here ends in LoadTileData, which logs it and keeps the tiles.
    if (!host::Resources::Has(path, {ending}))
        throw Failure(fmt::format("thiếu Resources/{}{}", path, ending));
    return host::Resources::Read(path, {ending}).value();
}

// Read once; none when it can't be.
const Painting *FindPainting(const Kind &kind) {
    // Held by pointer, so a painting keeps its address when others are added.
    static auto &read = *new std::map<int, std::unique_ptr<const Painting>>;  // by map
    // The entry exists before the reading starts. When that throws, it stays empty, and later
    // visits get none without trying again.
    const auto [place, isNew] = read.try_emplace(kind.map);
    if (isNew)
        place->second =
            std::make_unique<const Painting>(ReadLayout(kind, Json(ReadFile(kind, "layout", ".json"))));
    return place->second.get();
}

// ---- Its ground: width and height in tiles, then the flags of each, all with the lowest byte first.

void ReadGround(const Bytes &file) {
    constexpr std::size_t head = 4, cell = 4;
    const auto number = [&](std::size_t at, int bytes) {
        std::uint32_t value = 0;
        // The bytes 0x2C, 0x01 give 44 + 256 = 300.
        for (int i = 0; i < bytes; ++i) value |= static_cast<std::uint32_t>(file[at + i]) << 8 * i;
        return static_cast<int>(value);
    };
    if (file.size() < head) throw Failure("a ground without a size");
    const int columns = number(0, 2), rows = number(2, 2);
    const std::size_t cells = static_cast<std::size_t>(columns) * rows;
    // Divided rather than multiplied, so a huge size can't overflow. A ground of 100 by 20 needs 4
    // + 8000 bytes; longer files are accepted. Until this has passed TileMap is untouched, so a
    // broken file leaves the ordinary ground whole.
    if (cells == 0 || (file.size() - head) / cell < cells) throw Failure("a ground that is cut short");

    Array<int> flags(cells);
    for (std::size_t i = 0; i < cells; ++i) flags[i] = number(head + i * cell, cell);
    TileMap::width = columns;
    TileMap::height = rows;
    TileMap::pixelWidth = columns * TileMap::tileSize;
    TileMap::pixelHeight = rows * TileMap::tileSize;
    // As many tiles as flags, since both are indexed by the same cell.
    TileMap::tiles.assign(cells, 0);
    TileMap::tileFlags = std::move(flags);
}

// ---- Painting.

// What is turned can reach anywhere around its point.
host::Rect ReachOf(const Sprite &sprite) {
    const host::Rect &area = sprite.area;
    if (sprite.turn == 0) return area;
    // The distance to the farthest corner. An area from -30, -40 to 30, 0 reaches 50, so the
    // square around the point is 100 wide.
    const float far =
        std::hypot(std::max(-area.x, area.x + area.width), std::max(-area.y, area.y + area.height));
    return {-far, -far, 2 * far, 2 * far};
}

void Draw(GraphicsContext &g, const Sprite &sprite, float x, float y, bool isDim) {
    const host::Rect reach = ReachOf(sprite);
    if (!Screen::Shows(g, {x + reach.x, y + reach.y, reach.width, reach.height})) return;

    constexpr float overlap = 0.6f;  // so that no gap shows between repeated ones
    const auto zoom = static_cast<float>(GraphicsContext::zoom);
    // Textures are larger than logical pixels by the zoom, which is taken out here so that the
    // scales below are right.
    const host::Rect whole{0, 0, static_cast<float>(sprite.texture->Width()) / zoom,
                           static_cast<float>(sprite.texture->Height()) / zoom};
    const float stepX = sprite.area.width / static_cast<float>(sprite.columns),
                stepY = sprite.area.height / static_cast<float>(sprite.rows);
    // Only columns overlap. The step between them stays stepX, so the row doesn't grow with each
    // repeat.
    const float width = stepX + (sprite.columns > 1 ? overlap : 0);
    const float sine = std::sin(sprite.turn), cosine = std::cos(sprite.turn);
    const host::Transform place{cosine, sine, -sine, cosine, x, y};
    host::Colour tint = sprite.tint;
    // The alpha is kept, so a dimmed picture is darker but not more transparent.
    if (isDim) tint = {tint.r / 2, tint.g / 2, tint.b / 2, tint.a};
    for (int column = 0; column < sprite.columns; ++column) {
        for (int row = 0; row < sprite.rows; ++row) {
            // Placed by its centre: a negative scale then mirrors each repeat within its own cell.
            // This is applied first, and the turn about the piece's point after it, so that
            // repeats turn as one.
            const host::Transform piece{(sprite.flipX ? -width : width) / whole.width,
                                        0,
                                        0,
                                        (sprite.flipY ? -stepY : stepY) / whole.height,
                                        sprite.area.x + stepX * static_cast<float>(column) + width / 2,
                                        sprite.area.y + stepY * (static_cast<float>(row) + 0.5f)};
            g.DrawPlaced(*sprite.texture, whole, place(piece), tint);
        }
    }
}

// Figures take no dimming; the parameter is there so that PaintLayer can call either kind alike.
void Draw(GraphicsContext &g, const SpinePiece &figure, float x, float y, bool) {
    MapVudeSpine::Draw(g, figure, x, y);
}

// Where it is seen from here: what is far away follows the view, and what drifts comes back at the other end.
float PlaceOf(const Piece &piece) {
    constexpr float beyond = 400;  // where nobody sees it vanish
    float x = piece.x;
    if (piece.drift != 0) {
        const float way = static_cast<float>(TileMap::pixelWidth) + 2 * beyond;
        // In double, because a float would lose the small movements once the clock has grown
        // large.
        const double moved = x + beyond + piece.drift * static_cast<double>(GameTime::now) / 1000;
        // The floor also brings back what drifts to the left. On a map 2400 wide the way is 3200:
        // from 100 at 20 a second, 140 seconds give 3300, which wraps to 100 and so to -300.
        x = static_cast<float>(moved - std::floor(moved / way) * way) - beyond;
    }
    const auto centre = static_cast<float>(Camera::x + Camera::halfViewWidth);
    // With the view's centre at 600, a piece at 1000 is seen at 800 for a distance of 0.5 and at
    // 1200 for -0.5. Heights aren't shifted.
    return x + (centre - x) * piece.distance;
}

}  // namespace

void MapVudeRenderer::LoadTileData() {
    // Cleared first, so that every way out before the end leaves the tiles in use.
    current = nullptr;
    const auto *const kind = std::ranges::find(kinds, TileMap::mapId, &Kind::map);
    if (kind == std::end(kinds)) return;
    try {
        // The layout comes before the ground: when it fails, the flags of the ordinary ground
        // haven't been replaced yet.
        const Painting *const painting = FindPainting(*kind);
        if (!painting) return;
        ReadGround(ReadFile(*kind, kind->ground, ".bytes"));
        current = painting;
    } catch (const std::exception &failure) {
        host::Log::Warning(fmt::format("{}: {}", kind->who, failure.what()));
    }
}

bool MapVudeRenderer::IsActiveOnCurrentMap() {
    // The map is compared too, as its number can change before the new one is loaded.
    return current && current->kind.map == TileMap::mapId;
}

void MapVudeRenderer::PaintBackdrop(GraphicsContext &g) {
    if (!current) return;
    const Kind &kind = current->kind;
    // On the screen: a horizon of 492 with the camera at 200 lies at 292.
    const int horizon = (kind.horizon > 0 ? kind.horizon : TileMap::pixelHeight) - Camera::y;
    Screen::Fill(g, kind.sky);
    g.SetColor(kind.below);
    g.FillRect(0, horizon, Screen::width, Screen::height - horizon);
}

void MapVudeRenderer::PaintLayer(GraphicsContext &g, int layer, bool isDim) {
    constexpr int behind = 1, before = 3;
    if (!current || (layer != behind && layer != before)) return;
    for (const Piece &piece : layer == behind ? current->behind : current->before)
        std::visit([&](const auto &what) { Draw(g, what, PlaceOf(piece), piece.y, isDim); }, piece.what);
}
