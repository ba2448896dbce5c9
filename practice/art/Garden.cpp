#include "practice/art/Garden.h"

#include <algorithm>
#include <cmath>

#include "practice/art/Heap.h"

namespace art {

using namespace palette;

namespace {

void PaintCrown(Strip &strip, const Heap &heap, const Leaves &leaves, float size) {
    strip.Paint(heap.left - size, heap.top - size, heap.right + size, heap.bottom + size,
                [&](float x, float y) {
                    const float wx = x + (strip.Noise(x, y, size, 3) - 0.5f) * size * 1.4f;
                    const float wy = y + (strip.Noise(x + 77, y + 31, size, 3) - 0.5f) * size * 1.4f;
                    const auto light = heap.At(wx, wy);
                    if (light.covered <= 0) return Colour();
                    const float tone = light.amount + (strip.Noise(x + 13, y, size * 0.8f, 2) - 0.5f) * 0.9f +
                                       0.3f * (0.4f - (y - heap.top) / (heap.bottom - heap.top));
                    const Colour colour = leaves.shade.Mix(leaves.deep, Smooth(-0.34f, -0.24f, tone))
                                              .Mix(leaves.plain, Smooth(0.12f, 0.2f, tone))
                                              .Mix(leaves.light, Smooth(0.56f, 0.64f, tone));
                    return colour.WithAlpha(static_cast<int>(255 * light.covered));
                });
}

}  // namespace

void PaintTree(Strip &strip, float x, float ground, float height, const Leaves &leaves, Dice &dice) {
    const float trunk = height * 0.1f;
    strip.Polygon({{x - trunk, ground + 2},
                   {x - trunk * 0.5f, ground - height * 0.6f},
                   {x + trunk * 0.5f, ground - height * 0.6f},
                   {x + trunk, ground + 2}},
                  woodDeep);
    strip.Polygon({{x, ground + 2},
                   {x + trunk * 0.1f, ground - height * 0.6f},
                   {x + trunk * 0.5f, ground - height * 0.6f},
                   {x + trunk, ground + 2}},
                  wood);
    Heap heap;
    for (int i = 0; i < 9; ++i) {
        const float turn = dice.Between(0, 6.28f), far = dice.Between(0.1f, 1);
        heap.Add(x + std::cos(turn) * far * height * 0.36f,
                 ground - height * 0.66f + std::sin(turn) * far * height * 0.2f,
                 height * dice.Between(0.13f, 0.2f));
    }
    PaintCrown(strip, heap, leaves, height * 0.1f);
}

void PaintBush(Strip &strip, float x, float ground, float width, const Leaves &leaves, Dice &dice) {
    Heap heap;
    for (int i = 0; i < 7; ++i) {
        const float across = dice.Between(-1, 1);
        heap.Add(x + across * width / 2, ground - width * 0.16f * (1.4f - std::abs(across)),
                 width * dice.Between(0.13f, 0.2f));
    }
    PaintCrown(strip, heap, leaves, width * 0.08f);
}

void PaintHouse(Strip &strip, float x, float ground, float width, int floors) {
    const float wall = width * 0.34f, roof = width * 0.3f;
    for (int floor = 0; floor < floors; ++floor) {
        const float half = width * (0.36f - 0.07f * static_cast<float>(floor));
        const float foot = ground - static_cast<float>(floor) * (wall + roof * 0.75f), eaves = foot - wall;
        strip.Polygon({{x - half, foot}, {x - half, eaves}, {x + half, eaves}, {x + half, foot}}, paper);
        strip.Polygon(
            {{x - half, foot}, {x - half, eaves}, {x - half * 0.4f, eaves}, {x - half * 0.4f, foot}},
            paper.Mix(cloudShade, 0.5f));
        for (float post : {-0.95f, -0.35f, 0.35f, 0.95f})
            strip.Polygon({{x + post * half - width * 0.02f, foot},
                           {x + post * half - width * 0.02f, eaves},
                           {x + post * half + width * 0.02f, eaves},
                           {x + post * half + width * 0.02f, foot}},
                          lacquerDeep);
        strip.Polygon({{x - half * 0.2f, foot},
                       {x - half * 0.2f, foot - wall * 0.62f},
                       {x + half * 0.2f, foot - wall * 0.62f},
                       {x + half * 0.2f, foot}},
                      woodDeep);
        strip.Paint(
            x - width * 0.62f, eaves - roof, x + width * 0.62f, eaves + width * 0.08f,
            [&](float px, float py) {
                const float across = std::abs(px - x) / (half * 1.5f);
                const float low = eaves + width * 0.07f - width * 0.16f * across * across * across;
                const float high = eaves - roof * (1 - 0.98f * std::pow(std::min(across, 1.0f), 0.62f)) -
                                   width * 0.05f * across * across;
                const float inside = std::min({low - py, py - high, (1 - across) * half * 1.5f});
                if (inside < -0.2f) return Colour();
                Colour colour = px > x ? lacquer.Mix(lacquerLight, 0.35f) : lacquer.Mix(lacquerDeep, 0.3f);
                const float tiles = (px - x) / (width * 0.07f) * (0.7f + 0.3f * (py - high) / roof);
                colour =
                    colour.Mix(lacquerDeep, 0.5f * Smooth(0.3f, 0.48f, std::abs(tiles - std::round(tiles))));
                colour = colour.Mix(goldLight, 0.8f * Smooth(width * 0.035f, width * 0.01f, py - high));
                colour = colour.Mix(lacquerDeep, 0.9f * Smooth(width * 0.04f, width * 0.01f, low - py));
                return colour.WithAlpha(
                    static_cast<int>(255 * std::clamp(inside * Strip::scale + 0.5f, 0.0f, 1.0f)));
            });
    }
}

void PaintPalm(Strip &strip, float x, float ground, float height, Dice &dice) {
    const float lean = dice.Between(-0.22f, 0.22f) * height, top = ground - height * 0.72f;
    strip.Paint(x - height * 0.3f, top, x + height * 0.3f, ground, [&](float px, float py) {
        const float t = (ground - py) / (ground - top), half = height * (0.04f - 0.017f * t);
        const float across = (px - x - lean * t * t) / half, ring = t * 16 - std::floor(t * 16);
        const Colour colour = woodDeep.Mix(wood, Smooth(-0.4f, 0.1f, across))
                                  .Mix(woodLight, Smooth(0.3f, 0.7f, across))
                                  .Mix(woodDeep, 0.5f * Smooth(0.75f, 0.85f, ring));
        return colour.WithAlpha(static_cast<int>(
            255 * std::clamp((1 - std::abs(across)) * half * Strip::scale + 0.5f, 0.0f, 1.0f)));
    });
    constexpr int fronds = 11;
    for (int frond = 0; frond < fronds; ++frond) {  // from the back to the front
        const float turn = 3.9f * static_cast<float>((frond * 7) % fronds) / (fronds - 1) - 0.38f;
        const float length = height * dice.Between(0.34f, 0.42f), droop = height * 0.3f;
        const Colour colour = frond < 3 ? leafShade : frond < 7 ? leafDeep : leaf;
        for (int i = 0; i < 22; ++i) {
            const float t = static_cast<float>(i) / 21;
            const float px = x + lean + std::cos(turn) * length * t,
                        py = top - std::sin(turn) * length * t + droop * t * t;
            const float size = height * 0.085f * (0.35f + std::sin(t * 2.6f));
            for (float side : {-1.0f, 1.0f})
                strip.Blob(px + side * size * 0.35f, py + size * 0.75f, size, height * 0.012f + 0.12f,
                           side > 0 ? colour : colour.Mix(leafShade, 0.35f), 1.57f - side * 0.55f);
        }
    }
    for (float nut : {-1.0f, 1.0f})
        strip.Blob(x + lean + nut * height * 0.035f, top + height * 0.03f, height * 0.035f, height * 0.04f,
                   woodLight);
}

void PaintLantern(Strip &strip, float x, float y, float size) {
    strip.Blob(x, y, size * 2.6f, size * 2.4f, gold.WithAlpha(70), 0, 0.9f);
    strip.Polygon({{x - 0.2f, y - size * 1.8f},
                   {x + 0.2f, y - size * 1.8f},
                   {x + 0.2f, y - size},
                   {x - 0.2f, y - size}},
                  woodDeep);
    strip.Blob(x, y, size, size * 0.9f, lacquerDeep);
    strip.Blob(x + size * 0.08f, y, size * 0.82f, size * 0.84f, lacquer);
    strip.Blob(x + size * 0.16f, y - size * 0.05f, size * 0.42f, size * 0.8f, lacquerLight);
    strip.Blob(x + size * 0.2f, y - size * 0.1f, size * 0.16f, size * 0.5f, goldLight);
    for (float end : {-0.86f, 0.86f})
        strip.Polygon({{x - size * 0.45f, y + size * end - size * 0.12f},
                       {x + size * 0.45f, y + size * end - size * 0.12f},
                       {x + size * 0.45f, y + size * end + size * 0.12f},
                       {x - size * 0.45f, y + size * end + size * 0.12f}},
                      goldDeep);
    strip.Polygon({{x - size * 0.1f, y + size},
                   {x + size * 0.1f, y + size},
                   {x + size * 0.16f, y + size * 1.8f},
                   {x - size * 0.16f, y + size * 1.8f}},
                  gold);
}

}  // namespace art
