// What a painted place costs: a walk through it among twenty waves, beside as many bare rectangles that cover
// as much.

#include <cmath>

#include "bench/Frames.h"
#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Resources.h"
#include "skeletal/MapVudeSpine.h"
#include "tests/support/Places.h"
#include "world/Camera.h"
#include "world/MapVudeRenderer.h"
#include "world/TileMap.h"

namespace {

constexpr int island = 5, zoom = 2, standing = 380, pace = 3;

// The order matters: the view follows from `zoom`, 1152 / 2 = 576 by 660 / 2 = 330 logical pixels,
// and the map is chosen before its tile data is loaded.
void Enter() {
    host::Resources::SetFolder(places::resources);
    GraphicsContext::zoom = zoom;
    Screen::width = Camera::viewWidth = width / zoom;
    Screen::height = Camera::viewHeight = height / zoom;
    Camera::halfViewWidth = Camera::viewWidth / 2;
    Camera::y = standing;
    TileMap::mapId = island;
    MapVudeRenderer::LoadTileData();
    if (!MapVudeRenderer::IsActiveOnCurrentMap()) throw std::runtime_error("the island isn't painted");
}

void Paint() {
    constexpr int behind = 1, before = 3, waves = 20;
    // The camera keeps its place from picture to picture and starts again near the left edge
    // before the view would pass the right one: with a range of 1000, 999 is followed by 2.
    Camera::x = (Camera::x + pace) % (TileMap::pixelWidth - Camera::viewWidth);
    GameTime::Step();
    MapVudeSpine::Update();
    GraphicsContext g;
    MapVudeRenderer::PaintBackdrop(g);
    // The backdrop is painted before this shift, in screen coordinates; what follows uses those of
    // the map.
    g.Translate(-Camera::x, -Camera::y);
    MapVudeRenderer::PaintLayer(g, behind);
    static const SpinePiece wave{.folder = "Wave1", .anim = "animation"};
    // Wave 10 is 10 * 576 / 20 = 288 to the right of the camera, at a height of 380 + 150 + 80 =
    // 610.
    for (int i = 0; i < waves; ++i)
        MapVudeSpine::Draw(g, wave, static_cast<float>(Camera::x + i * Camera::viewWidth / waves),
                           static_cast<float>(standing + 150 + i * 8));
    MapVudeRenderer::PaintLayer(g, before);
}

// The first picture only supplies the number and average size of pieces for the floor. Paint moves
// the camera, so the measured ones show places further along.
void Walk(benchmark::State &state, Kind kind) {
    host::Canvas::Counters drawn;
    {
        Window window;
        host::Renderer::Open(window.window, kind == Card);
        host::Renderer::BeginPicture(width, height);
        Paint();
        host::Renderer::EndPicture();
        drawn = host::Renderer::GetCanvas().Count();
        host::Renderer::Close();
    }
    if (drawn.pieces == 0) return state.SkipWithError("nothing was drawn on a card");
    const int across = static_cast<int>(std::lround(std::sqrt(drawn.area / drawn.pieces)));
    Frames(state, kind, Floor(kind, drawn.pieces, across, across), Paint);
    state.counters["pieces"] = drawn.pieces;
}

}  // namespace

MEASURE(Walk, card, Card);

int main(int count, char **arguments) {
    Enter();
    return Measure(count, arguments);
}
