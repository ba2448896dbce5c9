/*
 * Keeps one scenery with its sky colour and weather, and paints it or something plainer in its
 * place. Load notes type, variant and graphics setting before it builds anything; Step compares
 * them with the present ones and loads again when they differ. Paint falls back to a plain picture
 * or a single colour when there is no scenery to show.
 */
#include "world/Background.h"

#include <memory>
#include <optional>

#include "core/RandomGen.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "ui/ClientOptions.h"
#include "ui/ScreenBase.h"
#include "world/FireworksShow.h"
#include "world/Scenery.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"

namespace {

std::unique_ptr<Scenery> scenery;  // none in low graphics
bool loadedForLowGraphics = false;

// Or could not be: that is not tried again before something changes.
bool IsLoaded(int type) {
    return type == TileMap::loadedBackgroundId &&
           TileMap::backgroundVariant == TileMap::loadedBackgroundVariant &&
           ClientOptions::LowGraphics() == loadedForLowGraphics;
}

void AddWeather(int type) {
    // Load may run again for the same type, so a layer that is already there is not added twice.
    auto add = [](int kind) {
        if (!WeatherEffect::HasLayer(kind)) WeatherEffect::AddLayer(kind);
    };
    const bool isRainy = type == 1 || type == 4 || type == 11;
    // Rain comes in about half of the calls; types 1 and 11 otherwise get nothing here.
    if (isRainy && RandomGen::NextBelow(2) == 0) add(WeatherEffect::Rain);
    if (type == 4) add(WeatherEffect::Lightning);
    if (type == 9) add(WeatherEffect::Clouds);
}

int ActorOffset(int type, int variant) {
    return type == 0 && variant == 2 ? 8 : SceneryKind::Of(type).actorYOffset;
}

// A listed colour wins. Otherwise it is read from the middle of the top row of layer 3, which is
// loaded on its own when there is no scenery, and the last listed colour serves if that picture is
// missing.
int SkyColour(int type, int variant) {
    constexpr auto &colours = AnchorCombos::BackgroundColours;
    if (colours.Has(type)) return colours[type];
    constexpr int sky = 3;
    const Ref<Image> image = scenery ? scenery->LayerImage(sky)
                                     : PackagedImages::LoadForZoom(Scenery::LayerPath(type, variant, sky));
    return image ? image->GetRgb(image->pixelWidth / 2, 0) : colours.back();
}

// Some maps have a plain colour in place of their scenery.
std::optional<int> PlainColour() {
    switch (TileMap::mapId) {
        case 115:
        case 117:
        case 118:
        case 120:
        // Black, which is a colour like the others: Paint asks whether there is a value, not
        // whether it is zero.
        case 137: return 0;
        case 138: return 0x676767;
        default: return std::nullopt;
    }
}

}  // namespace

void Background::Load(int newType) {
    WeatherEffect::RemoveLayer(WeatherEffect::WaterLine);  // it has the scenery's colour
    AddWeather(newType);
    // The weather above is renewed even when the scenery can stay as it is.
    if (newType == -1 || IsLoaded(newType)) return;

    const int variant = TileMap::backgroundVariant;
    // Noted before the loading, so that a failure is not repeated at every Step.
    type = TileMap::loadedBackgroundId = newType;
    TileMap::loadedBackgroundVariant = variant;
    loadedForLowGraphics = ClientOptions::LowGraphics();
    actorYOffset = ActorOffset(type, variant);
    scenery = nullptr;
    Guarded("load scenery", [&] {
        if (!ClientOptions::LowGraphics()) scenery = std::make_unique<Scenery>(type, variant);
        // Has to follow the scenery, whose layer it may read.
        skyColour = SkyColour(type, variant);
    });
}

void Background::Step() {
    if (type != -1 && !IsLoaded(type)) Load(type);
    if (scenery) scenery->Step();
    if (noticeImportant) FireworksShow::Step();
}

void Background::StartOverlay() {
    constexpr float darker = 0.4f;
    overlayActive = true;
    auto channel = [](int shift) {
        return GraphicsContext::BlendChannel(darker, 0, skyColour >> shift) << shift;
    };
    // Taken from the sky as it is now: a later Load changes skyColour but not this.
    overlayColour = channel(16) | channel(8) | channel(0);
}

bool Background::IsSkyDim() {
    constexpr int blackSky = 3;
    const bool isDim = overlayActive || bossNoticeDim;
    return isDim && TileMap::backgroundId != blackSky && !ClientOptions::LowGraphics();
}

Ref<Image> Background::GroundImage() {
    return scenery ? scenery->LayerImage(0) : nullptr;
}

void Background::Paint(GraphicsContext &g) {
    if (!scenery || scenery->IsEmpty()) return Scenery::PaintPlain(g);
    // Applies in the game alone, so a login screen keeps its scenery even if the map's number is
    // one of these.
    if (const auto colour = PlainColour(); colour && ScreenBase::IsInGame()) return Screen::Fill(g, *colour);
    if (!GuardedPaint(g, "paint scenery", [&] { scenery->Paint(g); })) Screen::Fill(g, 0);
}
