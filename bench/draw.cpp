// What a picture full of small regions costs, beside the same regions of one single texture drawn straight
// through SDL.

#include "bench/Frames.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "host/Painter.h"

namespace {

constexpr int regions = 3000, pictures = 500;

void Host(benchmark::State &state, Kind kind) {
    std::vector<std::shared_ptr<host::Texture>> textures;
    for (int i = 0; i < pictures; ++i) textures.push_back(host::Texture::FromPixels(Ball(i)));
    const auto places = Places(regions);
    Frames(state, kind, Floor(kind, regions, side, side), [&] {
        for (int i = 0; i < regions; ++i)
            host::Painter::Draw(*textures[i % pictures], {0, 0, side, side},
                                {places[i].x, places[i].y, side, side});
    });
}

// As the game does it: logical pixels, a translation and a clip.
void Game(benchmark::State &state, Kind kind) {
    std::vector<Ref<Image>> images;
    for (int i = 0; i < pictures; ++i)
        images.push_back(Image::FromTexture(host::Texture::FromPixels(Ball(i))));
    const auto places = Places(regions);
    GraphicsContext::zoom = 2;
    Frames(state, kind, Floor(kind, regions, side, side), [&] {
        GraphicsContext g;
        g.Translate(1, 1);
        g.SetClip(-1, -1, width / 2, height / 2);
        for (int i = 0; i < regions; ++i)
            g.DrawRegion(images[i % pictures], 0, 0, side / 2, side / 2, 0, static_cast<int>(places[i].x) / 2,
                         static_cast<int>(places[i].y) / 2, GraphicsContext::TOP | GraphicsContext::LEFT);
    });
}

}  // namespace

MEASURE(Host, card, Card);
MEASURE(Game, card, Card);
MEASURE(Host, memory, Memory);
MEASURE(Game, memory, Memory);

int main(int count, char **arguments) {
    return Measure(count, arguments);
}
