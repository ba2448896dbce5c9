/*
 * Keeps one shared list of weather layers, which UpdateAll moves on and the Paint functions draw.
 * AddLayer turns a kind into an object through MakeLayer, and Add stores it under that kind, by
 * which HasLayer and RemoveLayer find it. A layer is offered each painting pass in turn and is
 * told which one it is.
 */
#include "world/WeatherEffect.h"

#include <algorithm>

#include "core/Guard.h"
#include "core/OnLeavingGame.h"
#include "core/RandomGen.h"
#include "gfx/GraphicsContext.h"
#include "ui/ClientOptions.h"
#include "world/TileMap.h"
#include "world/weather/Clouds.h"
#include "world/weather/Leaves.h"
#include "world/weather/PassingShip.h"
#include "world/weather/Rain.h"
#include "world/weather/Stars.h"
#include "world/weather/WaterLine.h"

namespace {

const OnLeavingGame leaving([] { WeatherEffect::layers.RemoveAllElements(); });

}  // namespace

void WeatherEffect::AddLayer(int kind) {
    if (ClientOptions::LowGraphics()) return;
    if (kind == Thunderstorm || kind == OtherThunderstorm) {
        // Half of these calls add nothing. The others store the layer as Lightning, so it has to
        // be looked up or removed under that kind.
        if (RandomGen::NextBelow(2) == 0) return;
        kind = Lightning;
    }
    Add(kind, MakeLayer(kind));
}

Ref<WeatherEffect> WeatherEffect::MakeLayer(int kind) {
    switch (kind) {
        case Rain:
        case Drizzle: return Make<weather::Rain>(kind == Rain);
        case Lightning: return Make<WeatherEffect>();  // the sky flashes while it is there
        case Stars: return Make<weather::Stars>();
        case Ship: return Make<weather::PassingShip>();
        case Clouds: return Make<weather::Clouds>();
        default: return weather::Leaves::MakeKind(kind);
    }
}

void WeatherEffect::Add(int kind, const Ref<WeatherEffect> &layer) {
    constexpr int most = 20;
    // Kinds for which no layer was made end here, and so does the twenty-first layer, without
    // notice.
    if (!layer || layers.Size() >= most) return;
    layer->kind = kind;
    layers.AddElement(layer);
}

void WeatherEffect::RemoveLayer(int kind) {
    // Runs backwards so that a removal does not shift elements still to be visited.
    for (int i = layers.Size() - 1; i >= 0; --i)
        if (layers.ElementAt(i)->kind == kind) layers.RemoveElementAt(i);
}

bool WeatherEffect::HasLayer(int kind) {
    return std::any_of(layers.begin(), layers.end(), [&](auto &layer) { return layer->kind == kind; });
}

// The first water that comes into view glitters.
void WeatherEffect::UpdateAll() {
    // HasLayer keeps it to one water line at a time. A surface of 0 means that there is no water
    // to use.
    if (!ClientOptions::LowGraphics() && !HasLayer(WaterLine))
        if (const int surface = TileMap::WaterInSight()) Add(WaterLine, Make<weather::WaterLine>(surface));
    for (const auto &layer : layers) Guarded("weather", [&] { layer->Update(); });
}

void WeatherEffect::PaintAllBackground(GraphicsContext &g) {
    const int x = g.GetTranslateX(), y = g.GetTranslateY();
    // Cancels the camera's shift, so this pass paints in untranslated coordinates; the second
    // Translate restores it for the caller.
    g.Translate(-x, -y);
    PaintAll(g, Pass::Background);
    g.Translate(x, y);
}

void WeatherEffect::PaintAllShips(GraphicsContext &g) {
    PaintAll(g, Pass::Ships);
}

void WeatherEffect::PaintAllFalling(GraphicsContext &g) {
    PaintAll(g, Pass::Falling);
}

void WeatherEffect::PaintAllLanded(GraphicsContext &g) {
    PaintAll(g, Pass::Landed);
}

void WeatherEffect::PaintAllWaterLines(GraphicsContext &g) {
    PaintAll(g, Pass::WaterLine);
}

void WeatherEffect::PaintAll(GraphicsContext &g, Pass pass) {
    for (const auto &layer : layers) layer->Paint(g, pass);
}
