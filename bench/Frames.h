#pragma once

#include <SDL.h>
#include <algorithm>
#include <array>
#include <atomic>
#include <benchmark/benchmark.h>
#include <chrono>
#include <cstdlib>
#include <new>
#include <random>
#include <stdexcept>
#include <vector>

#include "host/Canvas.h"
#include "host/Pixels.h"
#include "host/Renderer.h"
#include "host/Shapes.h"

// Measures whole pictures without a display. One source file of a program includes it: it counts what the
// program allocates.

inline std::atomic<long> allocations;

[[gnu::noinline]] void *operator new(std::size_t size) {
    ++allocations;
    if (void *memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void *memory) noexcept {
    std::free(memory);
}
[[gnu::noinline]] void operator delete(void *memory, std::size_t) noexcept {
    std::free(memory);
}

constexpr int width = 1152, height = 660;
constexpr int side = 24;  // of a small picture

enum Kind { Memory, Card };

struct Window {
    SDL_Window *window = SDL_CreateWindow("", 0, 0, width, height, 0);
    ~Window() { SDL_DestroyWindow(window); }

    // A card draws when it likes: reading a pixel waits for it.
    void Finish() {
        SDL_Renderer *renderer = SDL_GetRenderer(window);
        const SDL_Rect corner{0, 0, 1, 1};
        Uint32 pixel;
        if (renderer) SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
    }
};

// A round picture of its own colour, transparent in the corners as most are.
inline host::Pixels Ball(int number) {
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

inline std::vector<host::Point> Places(int count) {
    std::mt19937 random(1);
    std::vector<host::Point> places;
    for (int i = 0; i < count; ++i)
        places.push_back(
            {static_cast<float>(random() % (width - side)), static_cast<float>(random() % (height - side))});
    return places;
}

// The least that so many regions can cost: all from one texture, straight through SDL, with no clip.
class Floor {
public:
    Floor(Kind kind, int count, int across, int down) : part{0, 0, across, down}, places(Places(count)) {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, kind == Card ? "opengl" : "software");
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        renderer = SDL_CreateRenderer(window.window, -1, 0);
        if (!renderer) throw std::runtime_error(SDL_GetError());
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, side, side);
        SDL_UpdateTexture(texture, nullptr, Ball(1).rgba.data(), side * 4);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    }
    ~Floor() { SDL_DestroyRenderer(renderer); }
    Floor(const Floor &) = delete;

    void Draw() {
        SDL_RenderClear(renderer);
        for (const host::Point &place : places) {
            const SDL_FRect target{place.x, place.y, static_cast<float>(part.w), static_cast<float>(part.h)};
            SDL_RenderCopyF(renderer, texture, &part, &target);
        }
        SDL_RenderPresent(renderer);
        window.Finish();
    }

private:
    Window window;
    SDL_Renderer *renderer;
    SDL_Texture *texture;
    SDL_Rect part;
    std::vector<host::Point> places;
};

template <class Draw>
double Seconds(Draw draw) {
    const auto start = std::chrono::steady_clock::now();
    draw();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

inline double Middle(std::vector<double> times) {
    const auto middle = times.begin() + static_cast<std::ptrdiff_t>(times.size() / 2);
    std::nth_element(times.begin(), middle, times.end());
    return *middle;
}

// What `draw` paints, through the host. It takes turns with the floor, so that a busy machine slows both:
// "floor" is how many times as long as the floor it takes. The other counters tell what frames after the
// first one still cost.
template <class Draw>
void Frames(benchmark::State &state, Kind kind, Floor &&floor, Draw draw) {
    Window window;
    host::Renderer::Open(window.window, kind == Card);
    long allocated = 0;
    const auto frame = [&] {
        host::Renderer::BeginPicture(width, height);
        const long before = allocations;
        draw();
        allocated += allocations - before;
        host::Renderer::EndPicture();
        window.Finish();
    };
    frame();
    allocated = 0;
    const int uploaded = host::Renderer::GetCanvas().Count().uploads;
    std::vector<double> bare, ours;
    for (auto _ : state) {
        bare.push_back(Seconds([&] { floor.Draw(); }));
        ours.push_back(Seconds(frame));
        state.SetIterationTime(ours.back());
    }
    state.counters["floor"] = Middle(ours) / Middle(bare);
    state.counters["allocations"] = static_cast<double>(allocated);
    state.counters["uploads"] = host::Renderer::GetCanvas().Count().uploads - uploaded;
    state.counters["batches"] = host::Renderer::GetCanvas().Count().batches;
    host::Renderer::Close();
}

#define MEASURE(...) BENCHMARK_CAPTURE(__VA_ARGS__)->UseManualTime()->Unit(benchmark::kMicrosecond)

inline int Measure(int count, char **arguments) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");  // unless the environment names another one
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) throw std::runtime_error(SDL_GetError());
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
    SDL_Quit();
    return 0;
}
