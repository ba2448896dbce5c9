/*
 * Paints the parts of a landscape, from sky to village, onto strips, and saves finished layers for
 * each zoom. Large surfaces give Strip::Paint a function that answers with the colour and alpha of
 * a position, while glints, trees and the like are blobs scattered with dice. Ground follows a
 * Ridge, asked for the y of the land at x, so woods, terraces and houses that share one fit
 * together. Nearer things are painted later, as they must cover what lies behind.
 */
#include "practice/art/Landscape.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "practice/art/Garden.h"
#include "practice/art/Heap.h"
#include "practice/art/Together.h"

namespace art {

using namespace palette;

std::vector<Picture> SaveLayers(const Folder &folder, const std::string &kind,
                                const std::vector<std::function<Picture()>> &paint) {
    // Sized beforehand, so that each task writes to its own element and the vector never moves.
    std::vector<Picture> layers(paint.size());
    Together painting;
    for (std::size_t i = 0; i < paint.size(); ++i)
        painting.Start([&, i] {
            layers[i] = paint[i]();
            folder.SaveForEachZoom("/bg/b" + kind + std::to_string(i), layers[i]);
        });
    // The tasks hold references to layers, paint and folder, so they have to end before the
    // return.
    painting.Finish();
    return layers;
}

float Hill(const Strip &strip, float x, float middle, float half, float height) {
    float away = std::abs(x - middle);
    // The strip joins at its sides, so the shorter way round counts: at a width of 480, x 470 lies
    // 20 from middle 10.
    away = std::min(away, strip.Width() - away) / half;
    // Beyond half the cosine would be negative, and its power not a number.
    return away < 1 ? height * std::pow(std::cos(away * 1.5708f), 1.5f) : 0.0f;
}

void PaintSky(Strip &strip, const SkyTone &tones) {
    const float height = strip.Height();
    strip.Paint([&](float, float y) {
        return tones.high.Mix(tones.low, Smooth(-0.08f, 0.67f, y / height))
            .Mix(tones.glow, Smooth(0.46f, 0.86f, y / height) * 0.85f)
            .Mix(tones.haze, Smooth(0.83f, 0.99f, y / height));
    });
}

void PaintHighClouds(Strip &strip, Colour colour, Dice &dice) {
    for (int i = 0; i < 13; ++i) {
        const float x = dice.Between(0, strip.Width()), y = dice.Between(8, 40),
                    width = dice.Between(40, 120);
        strip.Paint(x - width / 2, y - 5, x + width / 2, y + 5, [&](float px, float py) {
            const float u = (px - x) / width * 2, v = (py - y + 3 * u * u) / 4;
            // Stretching y by 5 flattens the noise into streaks.
            const float thick = strip.Noise(px, py * 5, 26) * (1 - u * u) - std::abs(v) * 0.45f;
            return colour.WithAlpha(static_cast<int>(150 * Smooth(0.28f, 0.62f, thick)));
        });
    }
}

void PaintSea(Strip &strip, float horizon, const SeaTone &tones, Dice &dice) {
    // The sea fades in over this height above the horizon instead of starting with a hard line.
    constexpr float mist = 7;
    const float deep = strip.Height() - horizon;
    strip.Paint(0, horizon - mist, strip.Width(), strip.Height(), [&](float, float y) {
        const float depth = (y - horizon) / deep;
        const Colour colour = tones.haze.Mix(tones.light, Smooth(0, 0.12f, depth))
                                  .Mix(tones.plain, Smooth(0.08f, 0.5f, depth))
                                  .Mix(tones.deep, Smooth(0.4f, 0.95f, depth));
        return colour.WithAlpha(static_cast<int>(255 * Smooth(horizon - mist, horizon, y)));
    });
    for (int i = 0; i < 420; ++i) {  // glints, wider the nearer they are
        // Squaring crowds the glints towards the horizon: 0.5 leads to 0.175 of the way down, plus
        // 3 pixels.
        const float depth = dice.Between(0, 1), y = horizon + 3 + depth * depth * deep * 0.7f;
        strip.Blob(dice.Between(0, strip.Width()), y, dice.Between(2, 5) * (0.5f + 1.6f * depth),
                   0.25f + 0.35f * depth,
                   cloud.WithAlpha(static_cast<int>(dice.Between(60, 190) * (1 - 0.5f * depth))));
    }
}

void PaintCloud(Strip &strip, float x, float base, float width, float height, Dice &dice,
                const CloudTone &tones) {
    Heap heap;
    const int balls = 14 + static_cast<int>(width / 5);
    for (int i = 0; i < balls; ++i) {
        // The profile is 1 in the middle and 0 at the ends, so balls are larger and pile higher in
        // the middle.
        const float across = dice.Between(-1, 1), profile = 1 - std::pow(std::abs(across), 1.7f);
        const float radius = height * (0.12f + 0.2f * profile) * dice.Between(0.8f, 1.25f);
        // Even the highest ball ends 0.2 of its radius below the full height, however the dice
        // fall. Low ones reach below the base, where the painting is cut off.
        heap.Add(x + across * width / 2,
                 base - radius * 0.4f - dice.Between(0, 1) * profile * (height - radius * 1.6f), radius);
    }
    strip.Paint(heap.left - 3, heap.top - 3, heap.right + 3, base, [&](float px, float py) {
        const float bend = 0.09f * height;
        // Asks the heap at a displaced point, which makes the round edges ragged; the offset of
        // 331 keeps the two displacements from being alike.
        const float wx = px + bend * (strip.Noise(px, py, 10) - 0.5f) * 2;
        const float wy = py + bend * (strip.Noise(px + 331, py, 10) - 0.5f) * 2;
        const auto light = heap.At(wx, wy);
        const float rise = (base - py) / height;
        const float tone = light.amount + 0.35f * (rise - 0.45f);
        Colour colour = tones.shade.Mix(tones.soft, Smooth(-0.25f, 0.1f, tone))
                            .Mix(tones.light, Smooth(0.15f, 0.38f, tone));
        colour = colour.Mix(tones.glow, 0.5f * Smooth(0.8f, 1.1f, tone));
        // The lowest 0.28 of the height fades out, so the flat cut at the base isn't seen.
        return colour.WithAlpha(static_cast<int>(255 * light.covered * Smooth(0, 0.28f, rise)));
    });
}

void PaintIslands(Strip &strip, unsigned seed, int count, float base, float lowest, float highest,
                  float distance) {
    struct Tower {
        float x, half, height, lean;
    };
    Dice dice(seed);
    std::vector<Tower> towers;
    const float step = strip.Width() / static_cast<float>(count);
    for (int i = 0; i < count; ++i) {
        // One main tower for each equal step, kept off its borders: with steps of 120 the first
        // stands between 18 and 102.
        const float x = (static_cast<float>(i) + dice.Between(0.15f, 0.85f)) * step;
        const float height = dice.Between(lowest, highest);
        towers.push_back({x, height * dice.Between(0.3f, 0.4f), height, dice.Between(-0.25f, 0.25f)});
        // Up to four lower companions, each with a chance of 0.7. Those at 1.7 stand farther out
        // and have their height divided by it, so the group falls away to both sides.
        for (float side : {-1.0f, 1.0f, -1.7f, 1.7f})
            if (dice.Between(0, 1) < 0.7f)
                towers.push_back({x + side * height * dice.Between(0.28f, 0.5f),
                                  height * dice.Between(0.2f, 0.32f),
                                  height * dice.Between(0.28f, 0.72f) / std::abs(side), 0});
    }
    // Farther ones are painted first.
    std::sort(towers.begin(), towers.end(),
              [](const Tower &a, const Tower &b) { return a.height > b.height; });
    for (const Tower &tower : towers) {
        const float reach = tower.half * 1.4f + 6;
        strip.Paint(tower.x - reach, base - tower.height - 6, tower.x + reach, base, [&](float x, float y) {
            // x runs faster than y through the noise, so its patches stand upright like grooves.
            // The same value shifts the height, the sides and the light, which keeps outline and
            // shading in step.
            const float flutes = strip.Noise(x * 1.5f, y * 0.35f, 12, 4) - 0.5f;
            const float woods = strip.Noise(x, y, 3.4f, 2) - 0.5f;
            const float rise = (base - y) / tower.height + flutes * 0.16f;
            const float middle = tower.x + tower.lean * tower.half * rise;
            const float across = (x - middle) / tower.half + flutes * 0.35f;
            // Steep sides under a rounded top: halfway up the tower still has 0.88 of its width.
            // Clamping keeps the powers from getting a negative number.
            const float wide =
                std::pow(std::max(0.0f, 1 - std::pow(std::clamp(rise, 0.0f, 1.0f), 2.2f)), 0.5f);
            const float inside =
                (wide - std::abs(across)) * tower.half + woods * 4 * Smooth(0.35f, 0.7f, rise);
            if (inside <= -0.2f || rise > 1.1f) return Colour();

            const float light = across * 0.8f + rise * 0.25f + flutes * 1.5f;
            Colour colour =
                rockShade.Mix(rock, Smooth(-0.3f, -0.2f, light)).Mix(rockLight, Smooth(0.25f, 0.36f, light));
            const float green = rise + (strip.Noise(x, y, 10, 4) - 0.5f) * 1.7f;
            const float leaves = light + woods * 1.6f;
            const Colour wood = leafShade.Mix(leafDeep, Smooth(-0.42f, -0.3f, leaves))
                                    .Mix(leaf, Smooth(0.22f, 0.34f, leaves));
            colour = colour.Mix(wood, Smooth(0.5f, 0.56f, green));
            // The share of haze is distance plus up to 0.7 of what is left, most at the foot: 0.3
            // can become 0.79.
            colour = colour.Mix(haze.Mix(skyLow, 0.35f),
                                distance + (1 - distance) * 0.7f * Smooth(0.4f, -0.05f, rise));
            return colour.WithAlpha(Covered(inside));
        });
    }
}

void PaintWoods(Strip &strip, const Ridge &ridge, float depth, float misty, Dice &dice) {
    constexpr int rows = 14;
    // From the ridge downwards, so lower and larger trees cover the ones behind; the size grows
    // from 3.4 to about 4.9.
    for (int row = 0; row < rows; ++row) {
        const float down = depth * static_cast<float>(row) / rows,
                    size = 3.4f + 1.6f * static_cast<float>(row) / rows;
        for (float x = dice.Between(0, 3); x < strip.Width(); x += size * dice.Between(0.7f, 1.3f)) {
            const float y = ridge(x) + down + dice.Between(-1, 1), radius = size * dice.Between(0.75f, 1.1f);
            const float tone = dice.Between(-0.15f, 0.15f) + strip.Noise(x, y, 70, 2) - 0.5f;
            auto hazy = [&](Colour colour) {
                return colour.Mix(tone > 0 ? leafLight : leafShade, std::abs(tone))
                    .Mix(haze, misty * (1 - 0.4f * down / depth));
            };
            strip.Blob(x, y + radius, radius, radius * 1.25f, hazy(leafShade.Mix(leafDeep, 0.35f)));
            strip.Blob(x + radius * 0.16f, y + radius * 0.72f, radius * 0.78f, radius * 0.8f, hazy(leafDeep));
            strip.Blob(x + radius * 0.3f, y + radius * 0.42f, radius * 0.45f, radius * 0.4f, hazy(leaf));
        }
    }
}

void PaintTerraces(Strip &strip, const Ridge &ridge, float seed) {
    strip.Paint([&](float x, float y) {
        const float depth = y - ridge(x);
        if (depth < -0.3f) return Colour();
        // The logarithm makes terraces taller farther down: noise aside, the first 9 pixels hold
        // about 5.5 of them, and so do the next 18.
        const float level =
            8 * std::log1p(std::max(depth, 0.0f) / 9) + 2.6f * strip.Noise(x + seed, y * 0.5f + seed, 60, 2);
        const float band = std::floor(level), part = level - band;
        // Adding the band to the position gives every terrace its own fields.
        const float kind = strip.Noise(x * 0.8f + band * 37 + seed, band * 53, 80, 2);
        Colour colour = leafDeep.Mix(leaf, Smooth(0.34f, 0.38f, kind))
                            .Mix(leafLight, Smooth(0.5f, 0.53f, kind))
                            .Mix(rice, Smooth(0.6f, 0.62f, kind));
        colour = colour.Mix(seaLight.Mix(cloud, 0.3f), Smooth(0.33f, 0.31f, kind));
        colour = colour.Mix(cloud, 0.22f * Smooth(0.25f, 0.0f, part));
        colour = colour.Mix(leafShade, 0.7f * Smooth(0.8f, 0.85f, part));
        colour = colour.Mix(leafLight, 0.8f * Smooth(2.4f, 0.8f, depth));
        colour = colour.Mix(leafDeep, 0.75f * Smooth(30, 70, depth))
                     .Mix(leafDeep, Smooth(strip.Height() - 24, strip.Height() - 1, y));
        return colour.WithAlpha(Covered(depth));
    });
}

void PaintVillage(Strip &strip, const Ridge &ridge, float middle, Dice &dice) {
    // Trees first, then houses, then bushes, each group standing lower on the slope and covering
    // the feet of the one before.
    for (int i = 0; i < 6; ++i) {
        const float x = middle + dice.Between(-48, 48);
        PaintTree(strip, x, ridge(x) + 3, dice.Between(15, 24), i % 3 == 2 ? blossoms : greenLeaves, dice);
    }
    for (int i = 0; i < 3; ++i) {
        const float x = middle + static_cast<float>(i - 1) * 27 + dice.Between(-4, 4);
        PaintHouse(strip, x, ridge(x) + 5 + static_cast<float>(i % 2) * 4, dice.Between(19, 24),
                   i == 1 ? 2 : 1);
    }
    for (int i = 0; i < 6; ++i) {
        const float x = middle + dice.Between(-55, 55);
        PaintBush(strip, x, ridge(x) + dice.Between(9, 14), dice.Between(12, 20), greenLeaves, dice);
    }
}

}  // namespace art
