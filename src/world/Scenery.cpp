/*
 * Builds the scenery of a map and moves what moves by itself; the painting methods only read the
 * result. The constructor's order matters: LoadLayers measures the strips, PlaceLayers needs those
 * heights, and LoadDecorations needs the strips' final places. Index i means the same strip in
 * layers and in kind.strips throughout. Camera and TileMap are read during construction, so a
 * changed view or map needs a new Scenery.
 */
#include "world/Scenery.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>

#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "host/Log.h"
#include "world/Camera.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"

namespace {

std::string Suffix(int variant) {
    return variant == 0 ? "" : fmt::format("-{}", variant);
}

// Of the first that can be seen: above hills and clouds a strip is clear.
int TopColour(const Image &image) {
    // Zero stands for clear, so black is skipped too. A middle column with nothing in it gives 0,
    // which FillBelow takes as having no colour.
    int colour = 0;
    for (int y = 0; y < image.pixelHeight && colour == 0; ++y) colour = image.GetRgb(image.pixelWidth / 2, y);
    return colour;
}

}  // namespace

Ref<Image> Scenery::Load(const std::string &path) {
    Ref<Image> image = PackagedImages::LoadForZoom(path);
    return image && image->GetWidth() > 0 && image->GetHeight() > 0 ? image : nullptr;
}

Scenery::Scenery(int type, int variant) : type(type), kind(SceneryKind::Of(type)) {
    LoadLayers(variant);
    PlaceLayers();
    LoadDecorations(variant);
    LoadMapArt(variant);
}

void Scenery::Step() {
    constexpr int betweenFlashes = 200;
    for (int i = 0; i < layers.Size(); ++i) layers[i].scroll += kind.strips[i].speed;
    const bool strikes = WeatherEffect::HasLayer(WeatherEffect::Lightning) && GameTime::Every(betweenFlashes);
    // A strike sets 1, later steps count to 19, and the next wraps to 0. A new strike during that
    // time does not restart the count.
    if (flashSteps > 0 || strikes) flashSteps = (flashSteps + 1) % flashLength;
}

bool Scenery::IsEmpty() const {
    return std::none_of(layers.begin(), layers.end(), [](const Layer &layer) { return !!layer.image; });
}

Ref<Image> Scenery::LayerImage(int index) const {
    return layers.Has(index) ? layers[index].image : nullptr;
}

std::string Scenery::LayerPath(int type, int variant, int index) {
    constexpr int mixture = 100;  // of other types' strips
    static constexpr const char *mixed[] = {"/bg/b100.png", "/bg/b100.png", "/bg/b82-1.png", "/bg/b93.png"};
    // The list covers strips 0 to 3; a fifth strip falls through to the usual pattern. There, type
    // 2, strip 3 gives "/bg/b23.png" for variant 0 and "/bg/b23-1.png" for variant 1.
    if (variant == mixture && index < std::ssize(mixed)) return mixed[index];
    return fmt::format("/bg/b{}{}{}.png", type, index, Suffix(variant));
}

void Scenery::LoadLayers(int variant) {
    for (int i = 0; i < std::ssize(kind.strips); ++i) {
        Layer &layer = layers.emplace_back();
        layer.image = Load(LayerPath(type, variant, i));
        // The nearest strip of the plain variant stands in for a missing picture. If that fails
        // too, the layer stays in the list with zero sizes, so that the indices still match
        // kind.strips.
        if (!layer.image) layer.image = Load(LayerPath(type, 0, 0));
    }
    // By now all of them are being decoded, side by side.
    for (Layer &layer : layers) {
        if (!layer.image) continue;
        const Image &image = *layer.image;
        layer.width = image.GetWidth();
        layer.height = image.GetHeight();
        layer.topColour = TopColour(image);
        layer.bottomColour = image.GetRgb(image.pixelWidth / 2, image.pixelHeight - 1);
    }
}

void Scenery::PlaceLayers() {
    constexpr int lowered = 100;
    int ground = Camera::twoThirdsViewHeight;
    if (type == 8 && TileMap::mapId == TileMap::Arena) ground -= lowered;
    for (int i = 0; i < layers.Size(); ++i) {
        layers[i].y = ground + kind.strips[i].y;
        // Most strips count their own height as well, which makes y place the bottom edge. With y
        // 90, mask 0b11 and heights 100 and 60, the top lies at ground + 90 - 160, or 70 above the
        // ground line.
        for (int other = 0; other < layers.Size(); ++other)
            if (kind.strips[i].standsOn >> other & 1) layers[i].y -= layers[other].height;
    }
}

void Scenery::LoadDecorations(int variant) {
    constexpr int firstMapWithOneSun = 90;
    const bool hasOneSun = type == 8 && TileMap::mapId >= firstMapWithOneSun;
    const bool looksTheSame = type == 2 || type == 4 || type == 16;  // in every variant
    const int view = Camera::viewWidth;

    std::map<int, Ref<Image>> images;  // several clouds share one
    for (const SceneryKind::Sun &sun : hasOneSun ? std::vector{SceneryKind::usualSun} : kind.suns) {
        const int number = sun.number == SceneryKind::Sun::ofType ? type : sun.number;
        // A failed load is remembered as well, so a missing picture is tried once, not for each
        // cloud.
        if (!images.contains(number))
            images[number] =
                Load(fmt::format("/bg/sun{}{}.png", number, looksTheSame ? "" : Suffix(variant)));

        int x = sun.x, y = sun.y;
        if (sun.from == SceneryKind::Side::Middle) x += view / 2;
        // In a view 320 wide this adds 320 - 106 = 214.
        if (sun.from == SceneryKind::Side::Right) x += view - view / 3;
        if (layers.Has(sun.strip)) y += layers[sun.strip].y;
        decorations.push_back({images[number], x, y});
    }
}

void Scenery::LoadMapArt(int variant) {
    // This image is shared by the whole program, so the last map's water must go even if this type
    // has none.
    TileMap::waterImage = nullptr;
    switch (type) {
        case 0:
            mapArt = Load("/bg/caycot.png");
            if (!mapArt) {
                host::Log::Error(
                    fmt::format("imgCaycot load that bai, typeBg=0, zoomLevel={}", GraphicsContext::zoom));
            }
            break;
        case 2: TileMap::waterImage = Load("/tWater/wts.png"); break;
        case 11: mapArt = Load("/bg/b113" + Suffix(variant) + ".png"); break;
        case 15: host::Log::Information("HELL"); break;
        case 19: TileMap::waterImage = Load("/tWater/water_flow_32.png"); break;
        default: break;
    }
}
