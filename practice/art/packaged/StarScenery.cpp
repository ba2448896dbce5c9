// Behind the island of the star folk: dunes and table mountains under two moons.

#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Foliage.h"
#include "practice/art/Landscape.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

// The loops below spread things over this width in equal steps, 8 by 120, 5 by 192 and 15 by 64,
// which all come to 960. A new width needs new steps or counts.
constexpr int stripWidth = 960;
constexpr SkyTone evening{0x5F5BB0, 0xE79AA8, 0xFFD9A0, 0xFFE7BE};
constexpr CloudTone eveningClouds{0xFFF1DC, 0xFFC9B4, 0xC98AAE, 0xFFF6D8};
constexpr Colour duneDeep = 0xA95C48;

Picture DrawSky() {
    Strip strip(stripWidth, 130, 3);
    PaintSky(strip, evening);
    Dice dice(14);
    for (int i = 0; i < 130; ++i) {
        // Two draws multiplied keep y between 0 and 66 but crowd the stars near the top: 0.5 and
        // 0.5 give 16.5, where a single draw would give 33.
        const float y = 66 * dice.Between(0, 1) * dice.Between(0, 1), size = dice.Between(0.25f, 0.7f);
        strip.Blob(dice.Between(0, stripWidth), y, size, size,
                   Colour(0xFFF6DE, static_cast<int>(220 * Smooth(66, 10, y))));
    }
    PaintHighClouds(strip, 0xFFC9B4, dice);
    for (auto [x, base, width, height] :
         {std::array{150.0f, 124.0f, 230.0f, 34.0f}, {470, 126, 180, 26}, {760, 124, 240, 38}})
        PaintCloud(strip, x, base, width, height, dice, eveningClouds);
    return strip.Drawn();
}

struct Rock {
    Colour shade, plain, light, top;
};

// Steep at the sides, flat on top, in layers of colour.
void PaintTable(Strip &strip, float x, float ground, float half, float height, const Rock &rock) {
    // The box must hold the foot, the widest part: for a half of 20 the foot reaches 1.45 * 20 =
    // 29 to each side, and the box 32.
    strip.Paint(x - half * 1.6f, ground - height - 2, x + half * 1.6f, ground, [&](float px, float py) {
        const float up = (ground - py) / height, ledges = 0.025f * std::sin(up * 17);
        const float flutes = strip.Noise(px * 1.4f, py * 0.25f, 12, 3) - 0.5f;
        // The root makes the foot flare and the wall above it steep: 1.45 at the ground, 1.2 at a
        // quarter of the height, 1.1 halfway. Above 0.97 the width drops to 0, which cuts the
        // table off flat.
        const float wide = up > 0.97f ? 0 : 1.45f - 0.5f * std::pow(up, 0.5f) + ledges;
        const float across = (px - x) / half;
        // Distance to the nearest edge in pixels, positive inside, which Covered turns into alpha
        // at the end.
        const float inside = std::min((wide - std::abs(across)) * half + flutes * 5, (1 - up) * height);
        if (inside < -0.3f) return Colour();
        const float light = across * 0.7f + flutes * 1.5f;
        Colour colour = rock.shade.Mix(rock.plain, Smooth(-0.24f, -0.18f, light))
                            .Mix(rock.light, Smooth(0.26f, 0.32f, light));
        // Seven layers over the height, each shaded in its lowest part. Without flutes, up = 0.3
        // gives layer 2.1 and band 0.1, full shade; up = 0.5 gives band 0.5 and none.
        const float layer = up * 7 + 0.4f * flutes, band = layer - std::floor(layer);
        colour =
            colour.Mix(rock.shade, 0.28f * Smooth(0.2f, 0.12f, band)).Mix(rock.top, Smooth(0.9f, 0.93f, up));
        return colour.WithAlpha(Covered(inside));
    });
}

Picture DrawFarTables() {
    Strip strip(stripWidth, 120, 21);
    Dice dice(33);
    constexpr Rock rock{0xA5628C, 0xD0858F, 0xF3B29A, 0xFFDDB8};
    for (int i = 0; i < 8; ++i)
        PaintTable(strip, static_cast<float>(i) * 120 + dice.Between(0, 60), 62, dice.Between(16, 34),
                   dice.Between(16, 36), rock);
    // This veil falls on the far row only and the second one on both rows, so the far tables end
    // up paler. The far row has to come first.
    strip.Veil(evening.glow, 0.4f);
    for (int i = 0; i < 5; ++i)
        PaintTable(strip, static_cast<float>(i) * 192 + dice.Between(0, 90), 66, dice.Between(26, 48),
                   dice.Between(36, 60), rock);
    strip.Veil(evening.glow, 0.22f);
    // Haze over the ground, opaque from y = 63 down. It comes last because it hides the feet of
    // the tables, at 62 and 66.
    strip.Paint(0, 52, stripWidth, 120, [&](float, float y) {
        return evening.glow.Mix(0xE9A183, Smooth(58, 110, y))
            .WithAlpha(static_cast<int>(255 * Smooth(52, 63, y)));
    });
    return strip.Drawn();
}

// Crests that throw a shadow to the left.
void PaintDunes(Strip &strip, const Ridge &ridge, Colour light, Colour plain, Colour shade, Colour deep) {
    strip.Paint([&](float x, float y) {
        // y grows downwards, so ground that rises to the right has a negative slope and comes out
        // lit. On the crest, ripple aside, a slope of -0.2 gives 0.22, more than half light; 0.1
        // gives -0.11, nearly full shade.
        const float depth = y - ridge(x), slope = ridge(x + 1) - ridge(x - 1);
        if (depth < -0.3f) return Colour();
        const float ripple = std::sin(depth * 1.5f + 3 * strip.Noise(x, y, 40, 2) * 6.28f);
        const float lit = -slope * 1.1f + 0.1f * ripple * Smooth(40, 5, depth) - 0.012f * depth;
        // The order counts: the rim just below the crest turns light whatever its slope, and the
        // deep tone comes last so that the bottom rows are even.
        return shade.Mix(plain, Smooth(-0.12f, -0.02f, lit))
            .Mix(light, Smooth(0.16f, 0.26f, lit))
            .Mix(light, Smooth(1.4f, 0.5f, depth))
            .Mix(deep, Smooth(strip.Height() - 30, strip.Height() - 2, y))
            .WithAlpha(Covered(depth));
    });
}

Picture DrawDunes() {
    Strip strip(stripWidth, 72, 9);
    auto ridge = [&](float x) {
        return 46 - Hill(strip, x, 130, 190, 26) - Hill(strip, x, 420, 160, 18) -
               Hill(strip, x, 700, 230, 34) + 5 * strip.Noise(x, 30, 90, 2);
    };
    PaintTable(strip, 330, 44, 20, 26, {0x9A4F5C, 0xC96F5E, 0xEE9C72, 0xFFD098});
    PaintTable(strip, 900, 46, 28, 32, {0x9A4F5C, 0xC96F5E, 0xEE9C72, 0xFFD098});
    PaintDunes(strip, ridge, 0xFFD59A, 0xF2B57F, 0xD98C74, 0xCB7E68);
    strip.Veil(evening.glow, 0.12f);
    return strip.Drawn();
}

Picture DrawOasis() {
    Strip strip(stripWidth, 100, 41);
    Dice dice(10);
    // Dwellings, trees, dunes and grass all take their ground from this one curve.
    auto ridge = [&](float x) {
        return 42 - Hill(strip, x, 250, 210, 16) - Hill(strip, x, 610, 190, 20) -
               Hill(strip, x, 880, 150, 12) + 5 * strip.Noise(x, 30, 90, 2);
    };
    constexpr Leaves leaves{0x8E4B46, 0xC27A45, 0xE7AE55, 0xFAE094};
    constexpr Bark bark{0x7A4149, 0xAC6A5C, 0xDDA07C};
    for (int i = 0; i < 15; ++i) {
        // The foot lies 4 below the crest, where the dunes painted later cover it. The cap keeps
        // the top inside the strip: a foot at 29 allows 26 / 1.3 = 20, one at 46 allows 33, more
        // than the dice give.
        const float x = static_cast<float>(i) * 64 + dice.Between(-18, 18), foot = ridge(x) + 4,
                    height = std::min(dice.Between(16, 32), (foot - 3) / 1.3f);  // with its crown
        if (i % 3 == 0) {                                                        // a dwelling
            strip.Blob(x, foot, height * 0.6f, height * 0.66f, 0xB9684F);
            strip.Blob(x + height * 0.1f, foot, height * 0.5f, height * 0.6f, 0xE59B6C);
            strip.Blob(x + height * 0.26f, foot - height * 0.1f, height * 0.26f, height * 0.4f, 0xFFCB94);
            strip.Blob(x - height * 0.06f, foot, height * 0.13f, height * 0.26f, 0x5A3450);
            strip.Blob(x + height * 0.24f, foot - height * 0.3f, height * 0.07f, height * 0.07f, gold);
        } else {
            PaintLimb(
                strip,
                {x, foot, x + dice.Between(-3, 3), foot - height * 0.8f, height * 0.16f, height * 0.08f},
                bark);
            for (float up : {0.75f, 1.0f})
                PaintFoliage(strip,
                             {{x - height * 0.24f, foot - height * up, height * 0.15f},
                              {x + height * 0.24f, foot - height * up, height * 0.15f},
                              {x, foot - height * up - 1, height * 0.2f}},
                             2.4f, leaves, dice);
        }
    }
    PaintDunes(strip, ridge, 0xFBC987, 0xE59F6A, 0xC5745A, duneDeep);
    for (int i = 0; i < 60; ++i) {
        const float x = dice.Between(0, stripWidth), y = ridge(x) + dice.Between(4, 34);
        for (int blade = 0; blade < 5; ++blade)
            strip.Blade(x + dice.Between(-3, 3), y, dice.Between(4, 8), dice.Between(-3, 3), 1.2f,
                        blade % 2 ? leaves.plain : leaves.deep);
    }
    strip.Veil(evening.glow, 0.08f);
    return strip.Drawn();
}

Picture DrawRingedMoon() {
    Strip strip(84, 60);
    // The ring is painted in two halves with the ball between them: the upper half goes behind it,
    // the lower in front.
    auto ring = [&](bool front) {
        strip.Paint([&](float x, float y) {
            const float u = (x - 42) * 0.97f + (y - 30) * 0.24f, v = (y - 30) * 0.97f - (x - 42) * 0.24f;
            const float far = std::hypot(u / 40, v / 9);
            if ((v > 0) != front) return Colour();
            // The band runs from 0.7 to 1 of the ellipse, 28 to 40 pixels along u. The ball has a
            // radius of 20, so sky shows between them at the sides.
            return Colour(0xFFF0CF)
                .Mix(0xF2B9A8, Smooth(0.86f, 0.9f, far))
                .WithAlpha(static_cast<int>(230 * Smooth(0.7f, 0.73f, far) * Smooth(1, 0.97f, far)));
        });
    };
    ring(false);
    strip.Blob(42, 30, 20, 20, 0xD98BA0);
    strip.Paint(20, 8, 64, 52, [&](float x, float y) {
        const float u = (x - 42) / 19.4f, v = (y - 30) / 19.4f, inside = (1 - std::hypot(u, v)) * 19.4f;
        const float band = std::sin((v + 0.25f * u) * 9 + 0.8f * strip.Noise(x, y, 14, 2));
        const Colour colour = Colour(0xF3B0A2)
                                  .Mix(0xFFD9B4, Smooth(-0.1f, 0.1f, band))
                                  .Mix(0xC77A9E, Smooth(0.1f, -0.7f, 0.7f * u - 0.7f * v));
        return colour.WithAlpha(Covered(inside));
    });
    ring(true);
    strip.Veil(evening.low, 0.25f);
    return strip.Drawn();
}

Picture DrawSmallMoon() {
    Strip strip(30, 30);
    strip.Blob(15, 15, 15, 15, Colour(0xFFF3D8, 90), 0, 1);
    strip.Blob(15, 15, 9, 9, 0xE6B8C4);
    // Shifted up and to the right, with its right edge at 16.2 + 7.8 = 24, like the disc below at
    // 15 + 9. The darker disc is left showing as a crescent at the lower left.
    strip.Blob(16.2f, 14, 7.8f, 7.8f, 0xFFF0D6);
    for (auto [x, y, size] : {std::array{13.0f, 12.0f, 1.6f}, {18, 16, 2}, {15, 19, 1.2f}})
        strip.Blob(x, y, size, size, 0xEBC9C4);
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // The list runs from the nearest layer to the farthest, the other way round from the functions
    // above.
    SaveLayers(folder, "8", {DrawOasis, DrawDunes, DrawFarTables, DrawSky});
    folder.SaveForEachZoom("/bg/sun8", DrawRingedMoon());  // alone over the farthest maps
    folder.SaveForEachZoom("/bg/sun9", DrawRingedMoon());
    folder.SaveForEachZoom("/bg/sun10", DrawSmallMoon());
}

}  // namespace art
