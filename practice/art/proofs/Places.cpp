// Pictures for the artist: a painted place in four views from end to end, as players see it, with marks as
// large as them where one can stand.

#include <cstdio>
#include <cstdlib>
#include <string>

#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Files.h"
#include "host/Painter.h"
#include "host/Renderer.h"
#include "host/Resources.h"
#include "world/Camera.h"
#include "world/MapVudeRenderer.h"
#include "world/TileMap.h"

namespace {

// The game's two windows, in real pixels.
struct Window {
    int width, height, zoom;
};
constexpr Window large{1152, 660, 2}, small{720, 320, 1};

void PaintView() {
    GraphicsContext g;
    MapVudeRenderer::PaintBackdrop(g);
    // The backdrop is painted before this shift and so stays fixed to the screen, while the layers
    // and marks after it use map coordinates.
    g.Translate(-Camera::x, -Camera::y);
    MapVudeRenderer::PaintLayer(g, 1);
    constexpr int tile = TileMap::tileSize, wide = 20, high = 34, every = 6;
    g.SetColorAlpha(0xE0483E, 0.6f);
    // Rows start at 1 because the test below looks one pixel above the tile.
    for (int row = 1; row < TileMap::height; ++row) {
        for (int column = 0; column < TileMap::width; ++column) {
            const int x = column * tile, y = row * tile;
            const bool isTop = TileMap::IsGround(x, y) && !TileMap::IsGround(x, y - 1);
            if (isTop) g.FillRect(x, y, tile, 1);
            // A mark stands on the surface, so it starts its own height above y. Layer 3 is
            // painted later and can cover it.
            if (isTop && column % every == 0) g.FillRect(x, y - high, wide, high);
        }
    }
    MapVudeRenderer::PaintLayer(g, 3);
}

}  // namespace

int main(int count, char **arguments) {
    if (count < 4) {
        std::puts(
            "ProofPlaces RESOURCES MAP Y [small], for somebody who stands at that height; writes place0.png "
            "to place3.png");
        return 2;
    }
    host::Resources::SetFolder(arguments[1]);
    // A fourth argument picks the small window, whatever it says.
    const Window &window = count > 4 ? small : large;
    GraphicsContext::zoom = window.zoom;
    // In logical pixels the large window is 1152 / 2 = 576 by 330, and the small one stays 720 by
    // 320.
    Screen::width = Camera::viewWidth = window.width / window.zoom;
    Screen::height = Camera::viewHeight = window.height / window.zoom;
    Camera::halfViewWidth = Camera::viewWidth / 2;
    // The given height lands two thirds down the view: 600 on a screen 330 high puts the top at
    // 600 - 220 = 380.
    Camera::y = std::atoi(arguments[3]) - 2 * Screen::height / 3;  // as it follows a player
    TileMap::mapId = std::atoi(arguments[2]);
    MapVudeRenderer::LoadTileData();
    if (!MapVudeRenderer::IsActiveOnCurrentMap()) return 1;

    constexpr int views = 4;
    for (int view = 0; view < views; ++view) {
        // Dividing by views - 1 brings the last view flush with the right end: a map 2400 wide on
        // a 576 wide screen gives 0, 608, 1216 and 1824.
        Camera::x = view * (TileMap::pixelWidth - Screen::width) / (views - 1);
        host::Renderer::BeginPicture(window.width, window.height);
        PaintView();
        host::Renderer::EndPicture();
        host::Files::Replace("place" + std::to_string(view) + ".png", host::Painter::Screenshot().ToPng(),
                             false);
    }
}
