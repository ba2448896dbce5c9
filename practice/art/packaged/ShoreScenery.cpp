// Behind the shore: the beach, a warm sea that drifts, islands on the horizon.

#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Foliage.h"
#include "practice/art/Landscape.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

constexpr int stripWidth = 960;
// Neighbouring layers share these: the sky ends in horizon, where the layer before it begins, and
// the far sea ends in middle, where the near sea begins. Changing one here keeps both sides of a
// seam alike.
constexpr Colour horizon = 0xBFE9F5, far = 0x86D6DF, middle = 0x55C0CF, near = 0x6FD8CF, sand = 0xF3D796,
                 sandDeep = 0xDDB070;

// Rows of small waves, larger the nearer they are.
void PaintWaves(Strip &strip, float top, float bottom, float size, int count, Dice &dice) {
    for (int i = 0; i < count; ++i) {
        // Depth runs from 0 up to just under 1, so rows are spread evenly and the bottom itself is
        // not reached. With a size of 5 the lengths go from 1.5 at the top to nearly 12 at the
        // bottom.
        const float depth = static_cast<float>(i) / static_cast<float>(count),
                    y = std::lerp(top, bottom, depth);
        const float x = dice.Between(0, strip.Width()),
                    length = size * dice.Between(0.6f, 1.6f) * (0.5f + depth);
        strip.Blob(x, y, length, 0.3f + 0.3f * depth, cloud.WithAlpha(dice.Whole(70, 180)));
        strip.Blob(x + length * 0.3f, y + 0.8f, length * 0.8f, 0.3f, seaDeep.WithAlpha(90));
    }
}

Picture DrawSky() {
    Strip strip(stripWidth, 110, 24);
    // The two blends overlap between rows 60 and 80, so no flat band shows between them.
    strip.Paint([](float, float y) {
        return skyHigh.Mix(skyLow, Smooth(0, 80, y)).Mix(horizon, Smooth(60, 110, y));
    });
    Dice dice(8);
    PaintHighClouds(strip, cloud, dice);
    return strip.Drawn();
}

Picture DrawHorizon() {
    Strip strip(stripWidth, 52, 37);
    strip.Paint([](float, float y) { return horizon.Mix(glow, Smooth(4, 44, y)); });
    Dice dice(19);
    // Only the first entry names its type. The others take it from there, and their whole numbers
    // may become floats because they are constants.
    for (auto [x, width, height] :
         {std::array{100.0f, 190.0f, 38.0f}, {330, 150, 26}, {560, 220, 44}, {800, 170, 32}})
        PaintCloud(strip, x, 49, width, height, dice);
    PaintIslands(strip, 41, 6, 52, 12, 26, 0.5f);
    return strip.Drawn();
}

Picture DrawFarSea() {
    Strip strip(stripWidth, 42, 11);
    strip.Paint([](float, float y) { return far.Mix(middle, Smooth(0, 41, y)); });
    Dice dice(5);
    PaintWaves(strip, 1, 41, 5, 300, dice);
    return strip.Drawn();
}

// All offsets are shares of size, so a boat keeps its form at every distance. With size 10 the
// taller sail rises 16 above y, and the hull reaches from 1.4 above it to 1.2 below.
void PaintSail(Strip &strip, float x, float y, float size, Colour colour) {
    strip.Polygon({{x - size * 0.05f, y - size * 1.6f},
                   {x + size * 0.75f, y - size * 0.16f},
                   {x - size * 0.05f, y - size * 0.2f}},
                  colour);
    strip.Polygon({{x - size * 0.12f, y - size * 1.4f},
                   {x - size * 0.12f, y - size * 0.2f},
                   {x - size * 0.6f, y - size * 0.2f}},
                  colour.Mix(ink, 0.2f));
    strip.Polygon({{x - size * 0.8f, y - size * 0.14f},
                   {x + size * 0.9f, y - size * 0.14f},
                   {x + size * 0.6f, y + size * 0.12f},
                   {x - size * 0.5f, y + size * 0.12f}},
                  woodDeep);
}

Picture DrawNearSea() {
    Strip strip(stripWidth, 60, 29);
    constexpr float top = 22;
    // The islands go first, so that the water painted next covers whatever of them lies below its
    // edge.
    PaintIslands(strip, 77, 3, top + 6, 12, 24, 0.08f);
    // The water fades in from nothing at row 22 to opaque at row 24.5, which avoids a hard line
    // against the layer behind.
    strip.Paint(0, top, stripWidth, 60, [&](float, float y) {
        return middle.Mix(near, Smooth(top + 8, 58, y))
            .WithAlpha(static_cast<int>(255 * Smooth(top, top + 2.5f, y)));
    });
    Dice dice(6);
    PaintWaves(strip, top + 3, 59, 8, 200, dice);
    for (auto [x, y, size] : {std::array{210.0f, 31.0f, 9.0f}, {246, 27, 6}, {590, 33, 10}, {860, 28, 7}})
        PaintSail(strip, x, y, size, size > 8 ? Colour(paper) : Colour(lacquerLight));
    return strip.Drawn();
}

Picture DrawBeach() {
    Strip strip(stripWidth, 92, 53);
    auto dune = [&](float x) { return 30 + 14 * strip.Noise(x, 300, 200, 2); };
    // Fourteen whole ripples fit the strip, so the sine has the same value at both ends.
    auto surf = [&](float x) { return dune(x) - 9 + 3 * std::sin(x / stripWidth * 6.2832f * 14); };
    // Each column is cut into bands measured from its own surf and dune lines. Where the dune is
    // at 37 and the sine is 0, the surf is at 28: rows above 19 stay clear, water thickens down to
    // 28, foam goes on to 29.6, and the wet sand turns dry between 34 and 37.
    strip.Paint([&](float x, float y) {
        const float foam = y - surf(x), dry = y - dune(x);
        if (foam < -9) return Colour();
        if (foam < 0)
            return near.Mix(cloud, 0.5f * Smooth(-3, -2, foam))
                .WithAlpha(static_cast<int>(255 * Smooth(-9, -3, foam)));
        if (foam < 1.6f) return Colour(cloud);
        // Noise shifts the inner bounds by rows, so the sand changes colour in patches. Stretching
        // y by 2.4 makes these wider than they are tall.
        const float patch = dry + 14 * (strip.Noise(x, y * 2.4f, 60, 3) - 0.5f);
        return Colour(0xD9B98A)
            .Mix(sand.Mix(cloud, 0.3f), Smooth(-3, 0, dry))
            .Mix(sand, Smooth(10, 14, patch))
            .Mix(sandDeep, Smooth(34, 60, patch))
            .Mix(sandDeep, Smooth(60, 90, y));
    });
    Dice dice(15);
    constexpr Leaves dry{0x5E8C5A, 0x86AE5F, 0xB4CC74, 0xDDE59A};
    for (int i = 0; i < 46; ++i) {
        const float x = dice.Between(0, stripWidth), y = dune(x) + dice.Between(6, 40);
        for (int blade = 0; blade < 7; ++blade)
            strip.Blade(x + dice.Between(-4, 4), y, dice.Between(5, 11), dice.Between(-4, 4), 1.3f,
                        std::array{dry.deep, dry.plain, dry.light}[static_cast<std::size_t>(blade % 3)]);
    }
    for (auto [x, height] : {std::array{70.0f, 44.0f}, {95, 36}, {380, 46}, {690, 42}, {716, 48}, {742, 35}})
        PaintPalm(strip, x, dune(x) + 12, height, dice);
    strip.Veil(haze, 0.1f);
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // The layers are listed from the nearest to the farthest.
    SaveLayers(folder, "2", {DrawBeach, DrawNearSea, DrawFarSea, DrawHorizon, DrawSky});
    folder.SaveForEachZoom("/bg/sun0", DrawGlowingDisc(32, glow.WithAlpha(120), 15, goldLight, 0.15f));
}

}  // namespace art
