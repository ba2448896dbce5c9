// Above the clouds: a white sea that drifts by, peaks that rise out of it, islands that float in the light.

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
constexpr SkyTone morning{0x2F8FE0, 0x8AD3F6, 0xFFF1CF, 0xFFF6E3};
constexpr Colour hollow = 0xBFD6F3;  // between the clouds

// A row of clouds without an end, and the white depth that they stand in.
void PaintBank(Strip &strip, float base, float width, float highest, Dice &dice) {
    // The depth goes in first, so that the clouds stand in front of it. It fades in from base - 12
    // and is solid from base - 4 down, so whatever lies behind the bank is hidden below that
    // height.
    strip.Paint(0, base - 12, strip.Width(), strip.Height(), [&](float, float y) {
        return cloudSoft.Mix(hollow, Smooth(base + 4, strip.Height(), y))
            .WithAlpha(static_cast<int>(255 * Smooth(base - 12, base - 4, y)));
    });
    // Rounding up and then dividing the strip by count spreads the clouds evenly: a strip of 960
    // and a width of 84 give 12 clouds, 80 apart.
    const int count = static_cast<int>(std::ceil(strip.Width() / width));
    for (int i = 0; i < count; ++i)
        PaintCloud(
            strip,
            strip.Width() * (static_cast<float>(i) + dice.Between(0, 0.5f)) / static_cast<float>(count),
            base + dice.Between(0, 3), width * dice.Between(0.95f, 1.4f), highest * dice.Between(0.55f, 1),
            dice);
}

// An island that floats, with somebody's house on it.
Picture DrawFloating(int width) {
    Strip strip(width, width, 14);
    // The rock hangs from ground, three eighths of the way down the picture: for a width of 44,
    // middle is 22, half 21 and ground 16.5.
    const float middle = strip.Width() / 2, half = middle - 1, ground = middle * 0.75f;
    strip.Paint([&](float x, float y) {
        const float across = (x - middle) / half, flutes = strip.Noise(x * 1.5f, y * 0.35f, 9, 3) - 0.5f;
        // The outermost columns lie beyond half, where across passes 1; max keeps pow from a
        // negative base, which would give no number.
        const float deep = half * std::pow(std::max(0.0f, 1 - across * across), 0.8f) * (1 + flutes);
        const float light = across * 0.8f + flutes * 1.4f;
        return rockShade.Mix(rock, Smooth(-0.3f, -0.2f, light))
            .Mix(rockLight, Smooth(0.25f, 0.36f, light))
            .WithAlpha(Covered(std::min(y - ground, ground + deep - y)));
    });
    // The grass covers the flat cut of the rock, and the wider, darker blob stays visible as its
    // rim.
    strip.Blob(middle, ground, half, half * 0.15f, leafDeep);
    strip.Blob(middle + 1, ground - 0.6f, half * 0.95f, half * 0.1f, leaf);
    Dice dice(9);
    PaintTree(strip, middle - half * 0.62f, ground, half * 0.66f, greenLeaves, dice);
    PaintTree(strip, middle + half * 0.6f, ground, half * 0.56f, blossoms, dice);
    PaintHouse(strip, middle, ground, half * 0.66f, 2);
    strip.Veil(morning.low, 0.3f);
    return strip.Drawn();
}

Picture DrawSky() {
    Strip strip(stripWidth, 125, 5);
    PaintSky(strip, morning);
    Dice dice(3);
    PaintHighClouds(strip, cloud, dice);
    // The first entry names its type, and the bare lists after it follow. The last value is a
    // whole number because DrawFloating takes its width as an int.
    for (auto [x, ground, width] :
         {std::tuple(96.0f, 70.0f, 44), {148, 84, 22}, {524, 88, 34}, {760, 66, 40}})
        strip.Stand(DrawFloating(width), x, ground);
    return strip.Drawn();
}

Picture DrawPeaks() {
    Strip strip(stripWidth, 90, 31);
    Dice dice(7);
    PaintBank(strip, 34, 84, 30, dice);
    PaintIslands(strip, 23, 6, 62, 26, 54, 0.34f);
    // This bank is solid from y = 58 down and covers what the peaks have there, so they seem to
    // rise out of it. It has to come after them.
    PaintBank(strip, 62, 80, 26, dice);
    strip.Veil(haze, 0.12f);
    return strip.Drawn();
}

Picture DrawBank() {
    Strip strip(stripWidth, 90, 19);
    Dice dice(21);
    PaintBank(strip, 52, 132, 50, dice);
    return strip.Drawn();
}

// Calm, so that whoever stands before it is seen at once.
Picture DrawNearClouds() {
    Strip strip(stripWidth, 90, 8);
    Dice dice(33);
    // With its base at 27 the bank is solid from y = 23 down.
    PaintBank(strip, 27, 84, 27, dice);
    strip.Veil(cloudSoft, 0.3f);
    return strip.Drawn();
}

// Cranes on their way.
Picture DrawCranes() {
    Strip strip(52, 26);
    for (auto [x, y, size] : {std::array{9.0f, 13.0f, 0.8f}, {26, 8, 1}, {41, 17, 0.7f}}) {
        strip.Blob(x, y, 4.6f * size, 1.1f * size, cloud, -0.12f);
        strip.Blob(x - 5.4f * size, y + 0.3f * size, 2.4f * size, 0.4f * size, cloud, -0.1f);
        strip.Blob(x - 7.6f * size, y + 0.6f * size, 0.7f * size, 0.6f * size, lacquer);
        // The left wing comes first and in shade, so the right one lies over it where they meet;
        // each gets a dark tip.
        for (float side : {-1.0f, 1.0f}) {
            strip.Blade(x + side * size, y, 7 * size, side * 5 * size, 2.2f * size,
                        side < 0 ? cloudShade : cloud);
            strip.Blob(x + side * 5.4f * size, y - 6.2f * size, 1.6f * size, 0.5f * size, ink, side * -0.9f);
        }
    }
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // The list runs from the nearest layer to the sky.
    SaveLayers(folder, "9", {DrawNearClouds, DrawBank, DrawPeaks, DrawSky});
    folder.SaveForEachZoom("/bg/sun11", DrawGlowingDisc(42, glow.WithAlpha(140), 12, cloud, 0.2f));
    folder.SaveForEachZoom("/bg/sun12", DrawCranes());
}

}  // namespace art
