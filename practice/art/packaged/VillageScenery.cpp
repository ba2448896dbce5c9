// Behind the village and its meadows: groves, rice terraces, a bay with limestone islands, the sky.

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
constexpr Colour groveShade = 0x3C8A68;

Picture DrawSky() {
    Strip strip(stripWidth, 125, 71);
    PaintSky(strip, dayLight);
    Dice dice(42);
    PaintHighClouds(strip, cloud, dice);
    for (auto [x, base, width, height] : {std::array{60.0f, 112.0f, 150.0f, 46.0f},
                                          {290, 112, 220, 72},
                                          {480, 110, 120, 36},
                                          {650, 112, 170, 52},
                                          {840, 112, 190, 76}})
        PaintCloud(strip, x, base, width, height, dice);
    return strip.Drawn();
}

Picture DrawBay() {
    Strip strip(stripWidth, 90, 17);
    constexpr float water = 56;
    PaintIslands(strip, 15, 8, water + 1, 20, 42, 0.62f);
    Dice dice(4);
    PaintSea(strip, water, blueSea, dice);
    PaintIslands(strip, 29, 5, water + 9, 26, 56, 0.2f);
    return strip.Drawn();
}

Picture DrawTerraces() {
    Strip strip(stripWidth, 110, 83);
    Dice dice(18);
    auto woods = [&](float x) { return 50 - Hill(strip, x, 250, 160, 26) - Hill(strip, x, 760, 220, 32); };
    auto back = [&](float x) {
        return 74 - Hill(strip, x, 90, 170, 44) - Hill(strip, x, 480, 190, 40) -
               Hill(strip, x, 800, 150, 30) + 4 * strip.Noise(x, 700, 60, 2);
    };
    auto front = [&](float x) {
        return 96 - Hill(strip, x, 290, 180, 36) - Hill(strip, x, 650, 190, 42) -
               Hill(strip, x, 930, 130, 30) + 5 * strip.Noise(x, 900, 70, 2);
    };
    PaintWoods(strip, woods, 40, 0.5f, dice);
    PaintTerraces(strip, back, 40);
    PaintVillage(strip, back, 480, dice);
    PaintTerraces(strip, front, 500);
    PaintVillage(strip, front, 930, dice);
    for (int i = 0; i < 24; ++i) {
        const float x = dice.Between(0, stripWidth);
        PaintBush(strip, x, front(x) + dice.Between(2, 20), dice.Between(9, 16), greenLeaves, dice);
    }
    strip.Veil(haze, 0.16f);
    return strip.Drawn();
}

// The nearest is calm, so that whoever stands before it is seen at once.
Picture DrawGroves() {
    Strip strip(stripWidth, 112, 5);
    Dice dice(9);
    auto ground = [&](float x) { return 56 + 14 * strip.Noise(x, 300, 160, 2); };
    constexpr Leaves leaves{0x2C7B64, 0x4A9F66, 0x74BC68, 0xA6D87A};
    auto tree = [&](float x, float height, const Leaves &tones) {
        const float foot = ground(x) + 6, size = height / 3;
        PaintLimb(strip, {x, foot, x + 1, foot - height * 0.6f, height * 0.12f, height * 0.07f});
        PaintFoliage(strip,
                     {{x - size * 0.7f, foot - height * 0.62f, size * 0.62f},
                      {x + size * 0.7f, foot - height * 0.64f, size * 0.64f},
                      {x, foot - height * 0.84f, size * 0.7f},
                      {x, foot - height * 0.6f, size * 0.6f}},
                     3, tones, dice);
    };
    for (int i = 0; i < 26; ++i) {
        const float x = static_cast<float>(i) * 37 + dice.Between(-12, 12);
        if (strip.Noise(x, 40, 240, 1) < 0.42f) continue;  // glades between the groves
        tree(x, dice.Between(34, 58), i % 7 == 3 ? blossoms : leaves);
    }
    for (int i = 0; i < 40; ++i) {
        const float x = static_cast<float>(i) * 24 + dice.Between(-8, 8), size = dice.Between(6, 11);
        PaintFoliage(strip,
                     {{x - size, ground(x) + 5, size * 0.8f},
                      {x + size, ground(x) + 5, size * 0.8f},
                      {x, ground(x) + 1, size}},
                     2.8f, leaves, dice);
    }
    strip.Paint([&](float x, float y) {
        const float depth = y - ground(x) - 6, patch = depth + 18 * (strip.Noise(x, y * 2.4f, 50, 3) - 0.5f);
        const Colour colour =
            leaves.light.Mix(leaves.plain, Smooth(1, 5, patch)).Mix(leaves.deep, Smooth(12, 26, patch));
        return colour.Mix(groveShade, Smooth(84, 110, y)).WithAlpha(Covered(depth));
    });
    strip.Veil(haze, 0.13f);
    return strip.Drawn();
}

// One of the pillars that hold up the sky, so far away that it turns blue. It goes on above and below.
Picture DrawPillar() {
    Strip pillar(40, 96, 3);
    pillar.Paint([&](float x, float y) {
        const float carved = std::sin((y + x * 1.6f) / 96 * 6.2832f * 2);
        const float half = 12 + 0.8f * carved, across = (x - 20) / half;
        const float tone = across + 0.5f * (pillar.Grain(x, y, 12, 3) - 0.5f) + 0.25f * carved;
        const Colour colour =
            rockShade.Mix(rock, Smooth(-0.4f, -0.3f, tone)).Mix(rockLight, Smooth(0.35f, 0.45f, tone));
        return colour.Mix(skyLow, 0.5f).WithAlpha(Covered((1 - std::abs(across)) * half));
    });
    return pillar.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    SaveLayers(folder, "0", {DrawGroves, DrawTerraces, DrawBay, DrawSky});
    folder.SaveForEachZoom("/bg/caycot", DrawPillar());
}

}  // namespace art
