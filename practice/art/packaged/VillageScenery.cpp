// Behind the village and its meadows: groves, rice terraces, a bay with limestone islands, the sky.

#include <algorithm>
#include <array>
#include <cmath>
#include <tuple>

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
    // The far islands stand at 57, just below the waterline of 56, so the sea painted next hides
    // their feet. The near ones at 65 must come after it, or it would cover them.
    PaintIslands(strip, 15, 8, water + 1, 20, 42, 0.62f);
    Dice dice(4);
    PaintSea(strip, water, blueSea, dice);
    PaintIslands(strip, 29, 5, water + 9, 26, 56, 0.2f);
    return strip.Drawn();
}

Picture DrawTerraces() {
    Strip strip(stripWidth, 110, 83);
    Dice dice(18);
    // Each of these three lines gives the y of a ridge for any x. y grows downwards, so a hill
    // that is subtracted lifts the ground.
    auto woods = [&](float x) { return 50 - Hill(strip, x, 250, 160, 26) - Hill(strip, x, 760, 220, 32); };
    auto back = [&](float x) {
        return 74 - Hill(strip, x, 90, 170, 44) - Hill(strip, x, 480, 190, 40) -
               Hill(strip, x, 800, 150, 30) + 4 * strip.Noise(x, 700, 60, 2);
    };
    auto front = [&](float x) {
        return 96 - Hill(strip, x, 290, 180, 36) - Hill(strip, x, 650, 190, 42) -
               Hill(strip, x, 930, 130, 30) + 5 * strip.Noise(x, 900, 70, 2);
    };
    // From far to near, so that a nearer ridge covers the foot of what stands behind it. The
    // village at 480 has to come before the front terraces for this.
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
        // The foot is where the meadow will begin, 6 below ground(x). For a height of 48 the size
        // is 16, and the top circle, 40.3 above the foot with a radius of 11.2, takes the crown up
        // to 51.5.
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
        // The height is drawn from the dice after this check, so a tree that is left out uses up
        // no number. Another threshold therefore also moves the trees that follow.
        if (strip.Noise(x, 40, 240, 1) < 0.42f) continue;  // glades between the groves
        tree(x, dice.Between(34, 58), i % 7 == 3 ? blossoms : leaves);
    }
    // 40 steps of 24 fill the 960 pixels. The circles reach lower than the edge of the meadow,
    // which is painted afterwards and cuts them off there.
    for (int i = 0; i < 40; ++i) {
        const float x = static_cast<float>(i) * 24 + dice.Between(-8, 8), size = dice.Between(6, 11);
        PaintFoliage(strip,
                     {{x - size, ground(x) + 5, size * 0.8f},
                      {x + size, ground(x) + 5, size * 0.8f},
                      {x, ground(x) + 1, size}},
                     2.8f, leaves, dice);
    }
    strip.Paint([&](float x, float y) {
        // Noise from 0 to 1 shifts the depth by up to 9 either way, which breaks the bands of
        // light, plain and deep green into patches. Counting y 2.4 times makes these wider than
        // they are high.
        const float depth = y - ground(x) - 6, patch = depth + 18 * (strip.Noise(x, y * 2.4f, 50, 3) - 0.5f);
        const Colour colour =
            leaves.light.Mix(leaves.plain, Smooth(1, 5, patch)).Mix(leaves.deep, Smooth(12, 26, patch));
        return colour.Mix(groveShade, Smooth(84, 110, y)).WithAlpha(Covered(depth));
    });
    strip.Veil(haze, 0.13f);
    return strip.Drawn();
}

// A beanstalk that climbs from the hills into the clouds. Its upper end continues at its lower one.
Picture DrawBeanstalk() {
    // One whole wave fits into the height, so the sine at 96 is the sine at 0 again. This is what
    // makes the two ends meet.
    constexpr float height = 96, turn = 6.2832f / height;
    Strip stalk(40, static_cast<int>(height), 3);
    const auto x = [&](float y, float phase) { return 20 + 4.4f * std::sin(y * turn + phase); };
    const auto paintLeaf = [&](float y, float phase, float side, float size) {
        // Three copies, one height apart: what a leaf loses over one edge comes in again at the
        // opposite one.
        for (float again : {-height, 0.0f, height}) {
            const float middle = x(y, phase) + side * size, up = y + again;
            stalk.Blob(middle, up, size, size * 0.5f, leafDeep, side * -0.5f);
            stalk.Blob(middle + 0.4f, up - size * 0.12f, size * 0.84f, size * 0.3f, leafLight, side * -0.5f);
        }
    };
    // A row of flat blobs, a quarter of a pixel apart so that they merge. Each step goes from wide
    // and dark to narrow and light, with the light shifted to the right.
    const auto paintStrand = [&](float phase, float from, float to) {
        for (float y = from; y < to; y += 0.25f)
            for (auto [off, half, colour] :
                 {std::tuple(0.0f, 3.2f, leafShade), {0.5f, 2.5f, leafDeep}, {1.3f, 1.1f, leaf}})
                stalk.Blob(x(y, phase) + off, y, half, 1, colour);
    };
    // Each of the two lies before the other for half a turn.
    paintStrand(0, -1, height + 1);
    // Half a turn later, so the strands cross at 0, 48 and 96. This one covers the first at each
    // crossing; the next call brings the first to the front again around 48. It starts and stops
    // at 24 and 72, where the middles are 8.8 apart and the strands 6.4 wide, so no seam shows on
    // the other.
    paintStrand(3.1416f, -1, height + 1);
    paintStrand(0, height / 4, height * 3 / 4);
    for (auto [y, phase, side, size] : {std::tuple(8.0f, 0.0f, 1.0f, 6.0f),
                                        {27, 3.1416f, -1, 7},
                                        {47, 0, -1, 5},
                                        {62, 3.1416f, 1, 6.6f},
                                        {84, 0, -1, 5.6f}})
        paintLeaf(y, phase, side, size);
    stalk.Veil(skyLow, 0.36f);
    return stalk.Drawn();
}

// The same land by moonlight.
Picture ByNight(Picture picture) {
    constexpr Colour moonlight = 0x7FA6DC, dark = 0x2E3A78;
    // Multiplies as if 255 were 1: white becomes the moonlight itself, and a grey of 200 becomes
    // 99, 130, 172. The product is an int, so it does not overflow.
    const auto lit = [](std::uint8_t day, std::uint8_t light) {
        return static_cast<std::uint8_t>(day * light / 255);
    };
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) {
            Colour &colour = picture.At(x, y);
            const Colour day = colour;
            colour.r = lit(day.r, moonlight.r);
            colour.g = lit(day.g, moonlight.g);
            colour.b = lit(day.b, moonlight.b);
            // dark takes on the alpha of the pixel, so that the mix changes its colour and not how
            // much shows through.
            colour = colour.Mix(dark.WithAlpha(day.a), 0.2f);
        }
    return picture;
}

Picture DrawNightSky() {
    constexpr SkyTone night{0x232A6C, 0x4C5FB4, 0x9A8AD0, 0xC9A9D8};
    constexpr CloudTone moonlit{0xD8C6F0, 0xA999D6, 0x7468B0, 0xFFE3CC};
    Strip strip(stripWidth, 125, 9);
    PaintSky(strip, night);
    Dice dice(14);
    for (int i = 0; i < 150; ++i) {
        // Stars have their full strength down to 16, half of it at 45 and none at 74. The clouds
        // come later and cover them.
        const float y = 74 * dice.Between(0, 1), size = dice.Between(0.3f, 0.8f);
        strip.Blob(dice.Between(0, stripWidth), y, size, size,
                   Colour(0xFFF6DE, static_cast<int>(230 * Smooth(74, 16, y))));
    }
    for (auto [x, base, width, height] :
         {std::array{120.0f, 84.0f, 210.0f, 34.0f}, {420, 84, 150, 20}, {720, 84, 230, 38}})
        PaintCloud(strip, x, base, width, height, dice, moonlit);
    return strip.Drawn();
}

Picture DrawMoon() {
    Strip strip(96, 96);
    // With a radius of 48 the halo just reaches the edges; a larger one would be cut off.
    strip.Blob(48, 48, 48, 48, Colour(0xFFF3D8, 110), 0, 1);
    strip.Blob(48, 48, 22, 22, 0xFFF6E0);
    for (auto [x, y, size] : {std::array{41.0f, 42.0f, 5.0f}, {55, 50, 6}, {44, 58, 3.6f}, {58, 38, 2.6f}})
        strip.Blob(x, y, size, size * 0.9f, 0xF0DFC8);
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // The nearest comes first, and the numbers used for the night rely on this order. The pictures
    // are kept because the night is made from them, apart from its sky.
    const std::vector<Picture> day = SaveLayers(folder, "0", {DrawGroves, DrawTerraces, DrawBay, DrawSky});
    // layer is copied, as it is gone by the time the inner function runs; day is referred to and
    // outlives the call below.
    const auto byNight = [&](int layer) { return [&, layer] { return ByNight(day[layer]); }; };
    SaveLayers(folder, "17", {byNight(0), byNight(1), byNight(2), DrawNightSky});
    folder.SaveForEachZoom("/bg/sun17", DrawMoon());
    folder.SaveForEachZoom("/bg/caycot", DrawBeanstalk());
}

}  // namespace art
