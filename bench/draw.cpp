// What a picture full of small regions and text costs, beside the same regions of one single texture drawn
// straight through SDL. The time of a frame is what counts, not that of one processor.

#include <SDL.h>
#include <array>
#include <benchmark/benchmark.h>
#include <random>
#include <stdexcept>
#include <string>
#include <vector>

#include "host/Canvas.h"
#include "host/Files.h"
#include "host/Painter.h"
#include "host/Renderer.h"

namespace {

constexpr int width = 1152, height = 660;
constexpr int regions = 3000, pictures = 500, side = 24;
constexpr int labels = 200, letters = 30, letterWidth = 8,
              letterHeight = 13;  // as wide and high as their ink

enum Kind { Memory, Card };

// Headless unless the environment names a driver.
class Window {
public:
    Window() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        if (SDL_Init(SDL_INIT_VIDEO) != 0) throw std::runtime_error(SDL_GetError());
        window = SDL_CreateWindow("", 0, 0, width, height, 0);
    }
    ~Window() {
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    // A card draws when it likes: reading a pixel waits for it.
    void Finish() {
        SDL_Renderer *renderer = SDL_GetRenderer(window);
        const SDL_Rect corner{0, 0, 1, 1};
        Uint32 pixel;
        if (renderer) SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
    }

    SDL_Window *window;
};

// A round picture of its own colour, transparent in the corners as most are.
host::Pixels Ball(int number) {
    host::Pixels pixels = host::Pixels::Blank(side, side);
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            const int distance = (x - side / 2) * (x - side / 2) + (y - side / 2) * (y - side / 2);
            const int alpha = distance < 110 ? 255 : distance < 140 ? 128 : 0;
            const std::array<int, 4> colour{number * 7, x * 10, y * 10, alpha};
            std::copy(colour.begin(), colour.end(), pixels.At(x, y));
        }
    }
    return pixels;
}

std::vector<host::Point> Places(int count) {
    std::mt19937 random(1);
    std::vector<host::Point> places;
    for (int i = 0; i < count; ++i)
        places.push_back(
            {static_cast<float>(random() % (width - side)), static_cast<float>(random() % (height - side))});
    return places;
}

// The floor: one texture, no clip, nothing else.
void Bare(benchmark::State &state, Kind kind, int count, float across, float down) {
    Window window;
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_Renderer *renderer = SDL_CreateRenderer(
        window.window, -1, kind == Card ? SDL_RENDERER_ACCELERATED : SDL_RENDERER_SOFTWARE);
    if (!renderer) return state.SkipWithError(SDL_GetError());
    SDL_Texture *texture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, side, side);
    SDL_UpdateTexture(texture, nullptr, Ball(1).rgba.data(), side * 4);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    const SDL_Rect part{0, 0, static_cast<int>(across), static_cast<int>(down)};
    const auto places = Places(count);
    for (auto _ : state) {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        for (const host::Point &place : places) {
            const SDL_FRect target{place.x, place.y, across, down};
            SDL_RenderCopyF(renderer, texture, &part, &target);
        }
        SDL_RenderPresent(renderer);
        window.Finish();
    }
    SDL_DestroyRenderer(renderer);
}

template <class Draw>
void Frames(benchmark::State &state, Kind kind, Draw draw) {
    Window window;
    host::Renderer::Open(window.window, kind == Card);
    for (auto _ : state) {
        host::Renderer::BeginPicture(width, height);
        draw();
        host::Renderer::EndPicture();
        window.Finish();
    }
    state.counters["uploads"] = host::Renderer::GetCanvas().Count().uploads;
    state.counters["batches"] = host::Renderer::GetCanvas().Count().batches;
    host::Renderer::Close();
}

void Pictures(benchmark::State &state, Kind kind) {
    std::vector<std::shared_ptr<host::Texture>> textures;
    for (int i = 0; i < pictures; ++i) textures.push_back(host::Texture::FromPixels(Ball(i)));
    const auto places = Places(regions);
    Frames(state, kind, [&] {
        for (int i = 0; i < regions; ++i)
            host::Painter::Draw(*textures[i % pictures], {0, 0, side, side},
                                {places[i].x, places[i].y, side, side});
    });
}

void Labels(benchmark::State &state, Kind kind) {
    host::Resources::SetFolder(RESOURCES);
    auto font = host::Font::Default();
    if (!font) return state.SkipWithError("no font is packaged");
    const std::string text = "Chiêu thức cấp 7: 1.234 sức mạnh";
    const auto places = Places(labels);
    Frames(state, kind, [&] {
        for (const host::Point &place : places)
            host::Painter::Label(*font, text, {place.x, place.y, 0, 0}, host::Align::Left, host::white);
    });
}

}  // namespace

#define MEASURE(...) BENCHMARK_CAPTURE(__VA_ARGS__)->UseRealTime()->Unit(benchmark::kMicrosecond)
MEASURE(Bare, card_regions, Card, regions, side, side);
MEASURE(Pictures, card, Card);
MEASURE(Bare, card_letters, Card, labels *letters, letterWidth, letterHeight);
MEASURE(Labels, card, Card);
MEASURE(Bare, memory_regions, Memory, regions, side, side);
MEASURE(Pictures, memory, Memory);
MEASURE(Bare, memory_letters, Memory, labels *letters, letterWidth, letterHeight);
MEASURE(Labels, memory, Memory);

BENCHMARK_MAIN();
