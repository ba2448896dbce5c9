// Behind the island of the coral folk: gardens of coral over a sea of drifting mist.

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
constexpr SkyTone pearl{0x3DB4B4, 0x9FE6DA, 0xFFEBDB, 0xFFD8D2};
constexpr CloudTone pearlClouds{0xFFFFFF, 0xFDEDEA, 0xE3BFD0, 0xFFF4DA};
constexpr CloudTone mist{0xF6FFFB, 0xD3F3EA, 0xA0DAD3, 0xFFF1E4};
constexpr Colour mistDeep = 0x8ED0CA, gardenDeep = 0x2F8C8C;
constexpr Bark coral{0xB25E7C, 0xE98C98, 0xFFC7BA};
constexpr Leaves weed{0x24747F, 0x36A39B, 0x6CD2B6, 0xB8F2D2};

Picture DrawSky() {
    Strip strip(stripWidth, 152, 13);  // nothing is filled below it
    PaintSky(strip, pearl);
    Dice dice(23);
    PaintHighClouds(strip, 0xFFF4EE, dice);
    // Each entry is x, base, width and height. These clouds come after the high ones and so lie in
    // front of them.
    for (auto [x, base, width, height] : {std::array{140.0f, 100.0f, 200.0f, 58.0f},
                                          {420, 104, 150, 40},
                                          {640, 100, 210, 66},
                                          {880, 104, 140, 44}})
        PaintCloud(strip, x, base, width, height, dice, pearlClouds);
    return strip.Drawn();
}

// Plates that grow out of a stem to both sides, as high as hills.
void PaintPlates(Strip &strip, float x, float ground, float height, Dice &dice) {
    // The stem leans by at most 12 hundredths of its height, and the plates follow the same lean
    // further down, so both must use this one value.
    const float lean = dice.Between(-0.12f, 0.12f) * height;
    PaintLimb(strip, {x, ground, x + lean, ground - height, height * 0.17f, height * 0.08f, lean * -0.4f},
              coral);
    // The fraction is cut off: a height of 28 gives 3 plates, one of 80 gives 5.
    const int plates = 2 + static_cast<int>(height / 22);
    float side = dice.Between(-1, 1) > 0 ? 1.0f : -1.0f;
    for (int i = 0; i < plates; ++i, side = -side) {
        // The power lifts the lower plates and closes the gaps towards the top: three plates get
        // about 0.42, 0.72 and 1.
        const float up = std::pow(static_cast<float>(i + 1) / static_cast<float>(plates), 0.8f);
        const float half = height * (0.3f - 0.07f * up) * dice.Between(0.75f, 1.25f);
        // The last plate has up = 1 and lies at 1.02 of the height, just above the end of the
        // stem, which it covers.
        const float y = ground - height * (0.22f + 0.8f * up), thick = half * 0.17f + 1;
        // Every plate but the last is pushed out to its side; the last one sits on the stem.
        const float px = x + lean * up + (i + 1 < plates ? side * half * 0.62f : 0.0f);
        // From below to above: a shadow drawn in towards the stem, the coral itself, its green top
        // and a light patch to the right.
        strip.Blob(px - side * half * 0.16f, y + thick * 1.2f, half * 0.7f, thick, coral.shade);
        strip.Blob(px, y + thick * 0.4f, half, thick, coral.plain);
        strip.Blob(px, y - thick * 0.2f, half * 0.97f, thick * 0.75f, weed.plain);
        strip.Blob(px + half * 0.16f, y - thick * 0.45f, half * 0.74f, thick * 0.4f, weed.light);
    }
}

Picture DrawTowers() {
    Strip strip(stripWidth, 92, 31);
    Dice dice(12);
    for (int i = 0; i < 17; ++i)
        PaintPlates(strip, static_cast<float>(i) * 56 + dice.Between(0, 30), 90, dice.Between(28, 50), dice);
    // This veil falls on the small towers alone. The tall ones come after it, and the second veil
    // covers both rows, so the far row ends up paler.
    strip.Veil(pearl.haze, 0.45f);
    // The tallest, at 80, has its top plate at about y = 92 - 1.02 * 80 = 10.4, so there is little
    // room above for more height.
    for (int i = 0; i < 7; ++i)
        PaintPlates(strip, static_cast<float>(i) * 137 + dice.Between(0, 60), 92, dice.Between(56, 80), dice);
    strip.Veil(pearl.glow.Mix(pearl.low, 0.4f), 0.34f);
    // The feet of both rows fade into mist, which begins at y = 52 and is solid from 90.
    strip.Paint(0, 50, stripWidth, 92, [&](float, float y) {
        return mist.soft.WithAlpha(static_cast<int>(255 * Smooth(52, 90, y)));
    });
    return strip.Drawn();
}

Picture DrawMist() {
    Strip strip(stripWidth, 82, 47);
    Dice dice(30);
    // Each row paints its clouds and then a fill that is solid from base + 2 down. The fill hides
    // the lower part of these clouds and of the rows before, so the rows must run from the top
    // down.
    for (int row = 0; row < 4; ++row) {
        const float base = 50 + static_cast<float>(row) * 11;
        for (int i = 0; i < 10; ++i)
            PaintCloud(strip, static_cast<float>(i) * 96 + dice.Between(0, 70), base + dice.Between(0, 6),
                       dice.Between(100, 190), dice.Between(18, 36), dice, mist);
        strip.Paint(0, base - 12, stripWidth, 82, [&](float, float y) {
            // The tone depends on y alone and not on the row, so the fills of different rows meet
            // without a step in colour.
            return mist.soft.Mix(mistDeep, Smooth(40, 80, y))
                .WithAlpha(static_cast<int>(255 * Smooth(base - 12, base + 2, y)));
        });
    }
    return strip.Drawn();
}

Picture DrawGardens() {
    Strip strip(stripWidth, 92, 19);
    Dice dice(27);
    // The noise is read at one fixed height, which makes the ground a function of x alone. Plants,
    // weed and earth all ask this same function, so they move together when it changes.
    auto ground = [&](float x) { return 46 + 14 * strip.Noise(x, 300, 150, 2); };
    auto fan = [&](float x, float foot, float size) {  // branches that fork twice
        for (int branch = -2; branch <= 2; ++branch) {
            // The middle branch is the tallest and the outer ones bend away: at size 40 the
            // outermost lean out by 24 and reach 27.2 instead of 40.
            const float lean = static_cast<float>(branch) * size * 0.3f,
                        top = foot - size * (1 - 0.08f * static_cast<float>(branch * branch));
            PaintLimb(strip, {x, foot, x + lean, top, size * 0.13f, size * 0.06f, lean * 0.2f}, coral);
            for (float side : {-1.0f, 1.0f})
                PaintLimb(strip,
                          {x + lean * 0.7f, std::lerp(foot, top, 0.6f), x + lean + side * size * 0.16f,
                           top + size * 0.06f, size * 0.07f, size * 0.05f},
                          coral);
        }
    };
    // Fans, plates and tubes take turns. Their feet are at ground + 6, one above the edge of the
    // earth that is painted later, and the weed covers the join.
    for (int i = 0; i < 22; ++i) {
        const float x = static_cast<float>(i) * 44 + dice.Between(-12, 12), foot = ground(x) + 6;
        if (i % 3 == 0) {
            fan(x, foot, dice.Between(26, 42));
        } else if (i % 3 == 1) {
            PaintPlates(strip, x, foot, dice.Between(18, 32), dice);
        } else {  // tubes
            for (int tube = -1; tube <= 1; ++tube) {
                const float px = x + static_cast<float>(tube) * 6, height = dice.Between(14, 30);
                PaintLimb(strip, {px, foot, px + static_cast<float>(tube) * 2, foot - height, 6, 7},
                          {0xC98A3F, 0xF2BE62, 0xFFE9A8});
                strip.Blob(px + static_cast<float>(tube) * 2, foot - height - 2, 3.4f, 1.6f, 0x9A5A48);
            }
        }
    }
    for (int i = 0; i < 36; ++i) {
        const float x = static_cast<float>(i) * 27 + dice.Between(-8, 8), size = dice.Between(5, 10);
        PaintFoliage(strip,
                     {{x - size, ground(x) + 6, size * 0.8f},
                      {x + size, ground(x) + 6, size * 0.8f},
                      {x, ground(x) + 3, size}},
                     2.6f, weed, dice);
    }
    // The depth counts from ground + 7 and alone decides the edge. The noise in patch only shifts
    // the borders between the greens; y is stretched by 2.4 in it, which makes the patches flat.
    strip.Paint([&](float x, float y) {
        const float depth = y - ground(x) - 7, patch = depth + 16 * (strip.Noise(x, y * 2.4f, 44, 3) - 0.5f);
        return weed.light.Mix(weed.plain, Smooth(0, 4, patch))
            .Mix(weed.deep, Smooth(10, 20, patch))
            .Mix(gardenDeep, Smooth(68, 90, y))
            .WithAlpha(Covered(depth));
    });
    strip.Veil(mist.soft, 0.16f);
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // Nearest first, as the strips lie before one another: gardens, mist, towers, sky.
    SaveLayers(folder, "4", {DrawGardens, DrawMist, DrawTowers, DrawSky});
    folder.SaveForEachZoom("/bg/sun2", DrawGlowingDisc(32, Colour(0xFFE9D6, 140), 14, 0xFFF6EA, 0.15f));
}

}  // namespace art
