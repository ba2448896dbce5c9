// Inside the woods: bamboo and old trees up to the canopy, and the light that finds its way through.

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

// Both long strips use this width, and their loops place plants across it.
constexpr int stripWidth = 720;
// `canopy` equals the shade tone of `nearLeaves`, so the plain dark above the woods matches the
// deepest leaves at their top.
constexpr Colour canopy = 0x1F6A5C, mist = 0xE6F2B4, floorShade = 0x2F7F62;
constexpr Bark bark{0x5A4A4C, 0x7D6A5A, 0xAE9A74};
constexpr Leaves farLeaves{0x4F9F78, 0x6FB87E, 0x97CF88, 0xC4E59A},
    nearLeaves{0x1F6A5C, 0x338A60, 0x5FB062, 0x9AD472};

// Builds a cane from the foot upwards, segment by segment, until it has left the picture. `width`
// has to be above zero, since it sets the height of a segment: a cane 5 wide gets segments of 21
// to 27 pixels.
void PaintCane(Strip &strip, float x, float foot, float width, const Leaves &tones, Dice &dice) {
    const float lean = dice.Between(-9, 9);
    // The shift is zero at the foot and reaches the full `lean` at y = 0.
    const auto at = [&](float y) { return x + lean * (foot - y) / foot; };
    for (float y = foot; y > -20;) {
        const float next = y - width * dice.Between(4.2f, 5.4f);
        const auto part = [&](float left, float right, Colour colour) {
            strip.Polygon({{at(y) + left * width, y},
                           {at(next) + left * width, next + 0.5f},
                           {at(next) + right * width, next + 0.5f},
                           {at(y) + right * width, y}},
                          colour);
        };
        // Three bands, each over the one before: the deep tone stays visible on the left third,
        // and the light one is a narrow stripe right of the middle.
        part(-0.5f, 0.5f, tones.deep);
        part(-0.16f, 0.5f, tones.plain);
        part(0.12f, 0.34f, tones.light);
        // The joint goes on last, over the half pixel left open between two segments.
        strip.Blob(at(y), y, width * 0.62f, 0.7f, tones.shade);
        y = next;
    }
}

// The farther a plant stands, the smaller `clear` is and the more its tones go towards the mist.
Leaves Hazy(const Leaves &leaves, float clear) {
    return {mist.Mix(leaves.shade, clear), mist.Mix(leaves.deep, clear), mist.Mix(leaves.plain, clear),
            mist.Mix(leaves.light, clear)};
}

// Bushes, the farthest first, with old trees among them.
void PaintThicket(Strip &strip, Dice &dice) {
    const auto paintBush = [&](float x, float y, float size, const Leaves &tones) {
        PaintFoliage(strip, {{x - size, y + 4, size * 0.75f}, {x + size, y + 4, size * 0.75f}, {x, y, size}},
                     size * 0.3f, tones, dice);
    };
    for (int row = 0; row < 3; ++row) {
        // From back to front the rows grow from 9 to 12 in size, start at 172, 187 and 202, and
        // clear from 0.4 to 0.75.
        const float near = static_cast<float>(row) / 2, size = 9 + 3 * near;
        const float top = 172 + 15 * static_cast<float>(row);
        const Leaves tones = Hazy(nearLeaves, 0.4f + 0.35f * near);
        // Fills everything below the row, so that nothing farther back shows between its bushes;
        // the first 8 pixels fade in.
        strip.Paint(0, top, stripWidth, strip.Height(), [&](float, float y) {
            return tones.deep.WithAlpha(static_cast<int>(255 * Smooth(top, top + 8, y)));
        });
        for (float x = dice.Between(0, size); x < stripWidth; x += size * dice.Between(2.2f, 3.4f))
            paintBush(x, top + dice.Between(-3, 4), size, tones);
        // Trunks stand behind the two nearer rows. They end at 196, where the fill of the next
        // row, full from 195 on, covers their feet.
        if (row != 0) continue;
        for (auto [x, thick, bend] : {std::tuple(120.0f, 17.0f, 5.0f), {400, 23, -6}, {610, 15, 4}}) {
            PaintLimb(strip, {x, 196, x + bend, -6, thick * 1.2f, thick * 0.7f, bend}, bark);
            paintBush(x, 188, thick * 0.7f, Hazy(nearLeaves, 0.5f));
        }
    }
}

void PaintBeams(Strip &strip, Dice &dice) {
    for (int i = 0; i < 7; ++i) {
        const float from = dice.Between(0, stripWidth), wide = dice.Between(9, 26);
        const float strength = dice.Between(40, 90);
        strip.Paint(from - 130, 20, from + wide, 200, [&](float x, float y) {
            // Runs from 0 to 1 across the beam. The beam slants to the left, by 99 pixels at y =
            // 200, which is why the painted area begins 130 to the left of `from`.
            const float across = (x - from + (y - 20) * 0.55f) / wide;
            const float light = Smooth(0, 0.4f, across) * Smooth(1, 0.6f, across);
            return glow.WithAlpha(
                static_cast<int>(strength * light * Smooth(20, 60, y) * Smooth(200, 120, y)));
        });
    }
}

// One picture for all that stands farther back.
Picture DrawWoods() {
    Strip strip(stripWidth, 225, 12);
    // The seed is fixed and the dice are handed on to each painter: one roll more or less changes
    // everything painted after it.
    Dice dice(8);
    strip.Paint([&](float x, float y) {
        // Depends on x alone, so the mist is thicker and thinner in upright bands. It is strongest
        // between y = 120 and 140.
        const float glade = 0.75f + 0.5f * (strip.Noise(x, 60, 240, 2) - 0.5f);
        return canopy.Mix(farLeaves.plain, Smooth(0, 70, y))
            .Mix(mist, glade * Smooth(40, 120, y) * Smooth(215, 140, y));
    });
    constexpr int canes = 72;
    for (int i = 0; i < canes; ++i) {
        // Farthest first. The square keeps most canes thin: halfway through, the width is 2.75 of
        // a possible 5. Their feet, at 176 to 192, go under the thicket painted next.
        const float near = static_cast<float>(i) / canes;
        PaintCane(strip, dice.Between(0, stripWidth), 176 + 16 * near, 2 + 3 * near * near,
                  Hazy(nearLeaves, 0.16f + 0.64f * near), dice);
    }
    PaintThicket(strip, dice);
    for (auto [y, leaves] : {std::pair(26.0f, farLeaves), {4, nearLeaves}})  // what hides the sky
        for (float x = 0; x < stripWidth; x += 40)
            PaintFoliage(strip, {{x + dice.Between(-12, 12), y, dice.Between(17, 25)}}, 4.4f, leaves, dice);
    // After all the plants, so the light falls across them.
    PaintBeams(strip, dice);
    return strip.Drawn();
}

// Calm, so that whoever stands before it is seen at once.
Picture DrawUndergrowth() {
    Strip strip(stripWidth, 112, 5);
    Dice dice(3);
    const auto ground = [&](float x) { return 62 + 10 * strip.Noise(x, 300, 160, 2); };
    // Steps of 22 reach from 0 to 704. The bushes come before the ground, which then covers their
    // lower parts.
    for (int i = 0; i < 33; ++i) {
        const float x = static_cast<float>(i) * 22 + dice.Between(-8, 8), size = dice.Between(6, 13);
        PaintFoliage(strip,
                     {{x - size, ground(x) + 4, size * 0.8f},
                      {x + size, ground(x) + 4, size * 0.8f},
                      {x, ground(x) - 1, size}},
                     3.2f, nearLeaves, dice);
    }
    strip.Paint([&](float x, float y) {
        // `depth` is measured from the edge of the ground, and noise shifts where the tones
        // change. Stretching y by 2.4 makes the patches wider than they are high.
        const float depth = y - ground(x) - 6, patch = depth + 18 * (strip.Noise(x, y * 2.4f, 50, 3) - 0.5f);
        return nearLeaves.light.Mix(nearLeaves.plain, Smooth(1, 6, patch))
            .Mix(nearLeaves.deep, Smooth(12, 26, patch))
            .Mix(floorShade, Smooth(84, 110, y))
            .WithAlpha(Covered(depth));
    });
    strip.Veil(haze, 0.1f);
    return strip.Drawn();
}

// Neither sky nor sun are seen: above the canopy it goes on as dark.
Picture DrawShade() {
    Strip strip(240, 8);
    strip.Paint([](float, float) { return canopy; });
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // From near to far; the two farthest layers are the same dark.
    SaveLayers(folder, "18", {DrawUndergrowth, DrawWoods, DrawShade, DrawShade});
    folder.SaveForEachZoom("/bg/sun18", DrawShade());
}

}  // namespace art
