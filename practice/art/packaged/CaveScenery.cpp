// Behind caves: halls of stone where mushrooms give the light.

#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Landscape.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

constexpr int stripWidth = 960;
constexpr Colour dark = 0x282848;  // the game fills what lies above

// Narrows from `half` at the ground to nothing at the tip; halfway up it is still about 0.59 of
// `half`, apart from the ripple. Using x in the ripple keeps neighbours from looking the same.
void PaintSpike(Strip &strip, float x, float ground, float half, float height, Colour shade, Colour light) {
    strip.Paint(x - half - 1, ground - height, x + half + 1, ground, [&](float px, float py) {
        const float up = (ground - py) / height,
                    wide = half * std::pow(1 - up, 0.75f) * (1 + 0.08f * std::sin(up * 19 + x));
        // Runs from -1 at the left edge to 1 at the right, so the light falls on the right side,
        // with a border roughened by noise.
        const float across = (px - x) / wide;
        return shade.Mix(light, Smooth(0.1f, 0.2f, across + 0.4f * (strip.Noise(px, py, 9, 2) - 0.5f)))
            .WithAlpha(Covered((1 - std::abs(across)) * wide));
    });
}

void PaintGlowingMushroom(Strip &strip, float x, float ground, float height, Colour cap, Colour stalk) {
    const float half = height * 0.42f, top = ground - height + half * 0.5f;
    // With ground 108 and height 78, `top` is about 46 while half * 2.6 is about 85, so the
    // smaller one is taken and the glow ends at y 0.
    strip.Blob(x, top, half * 3, std::min(half * 2.6f, top), cap.WithAlpha(56), 0, 1);  // ends in the picture
    strip.Polygon({{x - half * 0.2f, ground},
                   {x - half * 0.14f, top},
                   {x + half * 0.14f, top},
                   {x + half * 0.2f, ground}},
                  stalk);
    // A strip of the cap's colour on the right of the stalk, the side that is also lit on the cap
    // and the spikes.
    strip.Polygon({{x + half * 0.02f, ground},
                   {x + half * 0.02f, top},
                   {x + half * 0.14f, top},
                   {x + half * 0.2f, ground}},
                  stalk.Mix(cap, 0.4f));
    strip.Paint(x - half - 1, top - half, x + half + 1, top + 1, [&](float px, float py) {
        const float u = (px - x) / half, v = (top - py) / (half * 0.8f);
        // Cuts the ellipse just below its middle, which leaves a dome with a flat underside.
        if (v < -0.05f) return Colour();
        return cap.Mix(dark, 0.4f * Smooth(0.1f, -0.6f, u + v))
            .Mix(cloud, 0.55f * Smooth(0.7f, 0.95f, u * 0.7f + v * 0.8f))
            .WithAlpha(Covered((1 - std::hypot(u, v)) * half));
    });
    // Here v counts in `half`, not in 0.8 of it as in the cap above; all three spots still lie
    // within the dome.
    for (auto [u, v, size] : {std::array{-0.35f, 0.35f, 0.12f}, {0.1f, 0.5f, 0.13f}, {0.5f, 0.25f, 0.1f}})
        strip.Blob(x + u * half, top - v * half, size * half, size * half * 0.8f, cloud.WithAlpha(200));
}

Picture DrawHall() {
    Strip strip(stripWidth, 112, 6);
    Dice dice(44);
    constexpr Colour light = 0x5A6FA6, shade = 0x3A4578;
    // Clear at the top and denser downwards, so that the hall passes softly into what the game
    // fills in above.
    strip.Paint([](float x, float y) {
        return Colour(0x4D7FA8).WithAlpha(static_cast<int>(150 * Smooth(6, 104, y)));
    });
    for (int i = 0; i < 34; ++i)
        PaintSpike(strip, static_cast<float>(i) * 28 + dice.Between(-8, 8), 112, dice.Between(8, 17),
                   dice.Between(24, 66), shade, light);
    for (int i = 0; i < 9; ++i)
        PaintGlowingMushroom(strip, static_cast<float>(i) * 107 + dice.Between(0, 70), 108,
                             dice.Between(40, 78), i % 3 ? Colour(0x6ED4DC) : Colour(0xC79BF0), 0x6A7FB4);
    // Laid over spikes and mushrooms alike to set them back; the next step then hides their feet
    // in a colour that is solid at the bottom.
    strip.Veil(0x3E5E8E, 0.42f);
    strip.Paint(0, 60, stripWidth, 112, [](float, float y) {
        return Colour(0x3F6590).WithAlpha(static_cast<int>(255 * Smooth(66, 111, y)));
    });
    return strip.Drawn();
}

Picture DrawFloor() {
    Strip strip(stripWidth, 92, 16);
    Dice dice(51);
    constexpr Colour light = 0x56548C, shade = 0x33305E, deep = 0x2A2750;
    // The second coordinate is fixed, so the height depends on x alone and the spikes, mushrooms
    // and ground all agree on it.
    auto ground = [&](float x) { return 44 + 16 * strip.Noise(x, 300, 150, 2); };
    for (int i = 0; i < 30; ++i) {
        const float x = static_cast<float>(i) * 32 + dice.Between(-10, 10);
        PaintSpike(strip, x, ground(x) + 10, dice.Between(7, 15), dice.Between(16, 46), shade, light);
    }
    for (int i = 0; i < 24; ++i) {
        const float x = static_cast<float>(i) * 40 + dice.Between(-14, 14);
        PaintGlowingMushroom(
            strip, x, ground(x) + 8, dice.Between(9, 27),
            std::array<Colour, 3>{0x7FEFE6, 0xD9A6FF, 0x8FC4FF}[static_cast<std::size_t>(i % 3)], 0x9FA6D6);
    }
    // Begins 7 below `ground`, while spikes end at 10 and mushrooms at 8. Painted last, it buries
    // their feet by 3 and 1 pixels.
    strip.Paint([&](float x, float y) {
        const float depth = y - ground(x) - 7, patch = depth + 16 * (strip.Noise(x, y * 2.4f, 40, 3) - 0.5f);
        // The first colour remains only as a thin rim of about two pixels. The last mix goes by y
        // instead of depth, so the bottom is even however the edge runs.
        return Colour(0x4FAE98)
            .Mix(light, Smooth(0.5f, 2.4f, depth))
            .Mix(shade, Smooth(6, 12, patch))
            .Mix(deep, Smooth(20, 36, patch))
            .Mix(deep, Smooth(70, 90, y))
            .WithAlpha(Covered(depth));
    });
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // Hands over the functions uncalled. Each makes its own Strip and Dice from fixed numbers, so
    // neither depends on the other having run.
    SaveLayers(folder, "15", {DrawFloor, DrawHall});
}

}  // namespace art
