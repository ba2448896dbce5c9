/*
 * Draws a landscape as four wide strips, from the meadow in front to the sky behind, and saves
 * them with a sun and a plain strip. In each strip, later strokes cover earlier ones, so the code
 * goes from far to near. Small height functions such as ground, front and shore give the edge of
 * the land at any x, and plants, houses and water are placed by them. A strip's random numbers
 * come from one Dice in sequence, so an extra draw shifts what follows it. The finished layers are
 * then stacked once more into a backdrop.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <string>
#include <vector>

#include "practice/art/Garden.h"
#include "practice/art/Landscape.h"
#include "practice/art/Palette.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Family.h"

namespace art {

namespace {

using namespace palette;

constexpr int stripWidth = 960;
// PaintPond fades to this colour by row 119, and DrawBackdrop fills its ground with it, so no seam
// shows under the meadow.
constexpr Colour pond = 0x3A9DB4;  // it goes on below the strips

Picture DrawSky() {
    Strip strip(stripWidth, 125, 7);
    PaintSky(strip, dayLight);
    Dice dice(11);
    PaintHighClouds(strip, cloud, dice);
    // Large ones stand in the distance, smaller ones before them.
    for (auto [x, base, width, height] : std::initializer_list<std::array<float, 4>>{{120, 108, 190, 74},
                                                                                     {330, 110, 130, 44},
                                                                                     {520, 108, 150, 40},
                                                                                     {700, 110, 210, 66},
                                                                                     {880, 108, 130, 50}})
        PaintCloud(strip, x, base, width, height, dice);
    // Nine steps of 107 make 963, about the strip's width, so the low clouds spread along the
    // whole horizon.
    for (int i = 0; i < 9; ++i)
        PaintCloud(strip, static_cast<float>(i) * 107 + dice.Between(0, 60), dice.Between(112, 120),
                   dice.Between(60, 120), dice.Between(14, 26), dice);
    return strip.Drawn();
}

Picture DrawBay() {
    Strip strip(stripWidth, 120, 21);
    constexpr float water = 78;
    // The far islands come before the sea, which can then cover their feet; the nearer row follows
    // it and stands in front of the water.
    PaintIslands(strip, 5, 9, water + 1, 28, 54, 0.6f);
    Dice dice(3);
    PaintSea(strip, water, blueSea, dice);
    PaintIslands(strip, 9, 6, water + 12, 34, 78, 0.14f);
    return strip.Drawn();
}

Picture DrawHills() {
    Strip strip(stripWidth, 120, 33);
    Dice dice(8);
    // Hills swell and sink; where they sink, the bay shows.
    auto hill = [&](float x, float middle, float half, float height) {
        return Hill(strip, x, middle, half, height);
    };
    // Rows count downwards, so what is subtracted lifts the edge. With both noises at 0.5 the
    // woods begin at 44 - 13.6 = 30.4.
    auto woods = [&](float x) {
        return 44 - 34 * strip.Noise(x, 400, 150, 3) * strip.Noise(x, 10, 320, 1) * 1.6f;
    };
    auto back = [&](float x) {
        return 62 - hill(x, 170, 190, 42) - hill(x, 560, 170, 34) - hill(x, 850, 150, 44) +
               4 * strip.Noise(x, 700, 60, 2);
    };
    auto front = [&](float x) {
        return 90 - hill(x, 350, 180, 40) - hill(x, 700, 170, 44) - hill(x, 20, 130, 30) +
               5 * strip.Noise(x, 900, 70, 2);
    };

    PaintWoods(strip, woods, 40, 0.5f, dice);
    PaintTerraces(strip, back, 0);
    // These two stand at the middles of back hills, as 700 below is the middle of a front one.
    // Move a hill and its village must move too.
    for (float village : {170.0f, 850.0f}) PaintVillage(strip, back, village, dice);
    // After the back villages, so that the front hills hide whatever lies behind them.
    PaintTerraces(strip, front, 311);
    PaintVillage(strip, front, 700, dice);
    for (int i = 0; i < 30; ++i) {
        const float x = dice.Between(0, stripWidth);
        PaintBush(strip, x, front(x) + dice.Between(2, 26), dice.Between(9, 18), greenLeaves, dice);
    }
    return strip.Drawn();
}

// Where the meadow ends. The nearer it is, the calmer the water.
void PaintPond(Strip &strip, Dice &dice) {
    const auto shore = [&](float x) { return 94 + 7 * strip.Noise(x, 20, 120, 3); };
    strip.Paint(0, 90, strip.Width(), strip.Height(), [&](float x, float y) {
        // Rows below the shore: negative on land, where Covered leaves the meadow showing, and
        // growing towards the viewer.
        const float depth = y - shore(x);
        const Colour water =
            seaDeep.Mix(pond, Smooth(3, 14, depth)).Mix(leafShade, 0.5f * Smooth(5, 0, depth));
        // A bright line along the shore, full from depth 0.6 to 1.4 and gone by 0.1 and 1.9. The
        // next step must come after it, as it brings the last rows to plain pond.
        return water.Mix(seaLight, Smooth(0.9f, 0.4f, std::abs(depth - 1)))
            .Mix(pond, Smooth(112, 119, y))
            .WithAlpha(Covered(depth));
    });
    for (int i = 0; i < 60; ++i) {
        const float x = dice.Between(0, strip.Width()), y = shore(x) + dice.Between(5, 15);
        // The glints fade between rows 106 and 118 for the same reason: a light one at the lower
        // edge would be cut off there.
        strip.Blob(x, y, dice.Between(4, 13), 0.4f,
                   seaLight.WithAlpha(static_cast<int>(190 * Smooth(118, 106, y))));
    }
    for (float x = 20; x < strip.Width(); x += dice.Between(30, 110)) {  // lotus
        const float y = shore(x) + dice.Between(7, 12);
        for (float side : {-9.0f, 7.0f, 0.0f}) {
            strip.Blob(x + side, y + side * 0.12f, 6.4f, 1.7f, leafShade);
            strip.Blob(x + side + 0.4f, y + side * 0.12f - 0.4f, 5.6f, 1.2f, leaf);
        }
        // Outer petals first, the pale middle one last and in front. It also stands highest, since
        // a turn of 0.7 lowers a petal by about 1.
        for (float turn : {-0.7f, 0.7f, -0.3f, 0.3f, 0.0f})
            strip.Blob(x + 4.5f * turn, y - 3.4f + 1.4f * std::abs(turn), 1.1f, 2.6f,
                       turn == 0 ? Colour(0xFFE3E6) : petal, turn);
    }
    for (int i = 0; i < 240; ++i) {  // reeds
        const float x = dice.Between(0, strip.Width());
        // Reeds grow in clumps, where the noise is at least 0.5. Elsewhere the round ends before
        // its other draws.
        if (strip.Noise(x, 70, 60, 2) < 0.5f) continue;
        strip.Blade(x, shore(x) + dice.Between(0, 3), dice.Between(7, 17), dice.Between(-3, 3), 1.7f,
                    i % 3 ? leafDeep : leaf);
    }
}

Picture DrawMeadow() {
    Strip strip(stripWidth, 120, 55);
    auto ground = [&](float x) { return 40 + 22 * strip.Noise(x, 300, 200, 2); };
    Dice dice(17);

    // Palms, trees and bushes are set 4 or 5 rows below the edge of the ground and painted before
    // it, so the ground covers their feet.
    for (auto [x, height] : std::initializer_list<std::array<float, 2>>{
             {24, 50}, {52, 42}, {492, 44}, {518, 52}, {545, 38}, {905, 46}})
        PaintPalm(strip, x, ground(x) + 5, height, dice);
    for (auto [x, height, pink] : std::initializer_list<std::array<float, 3>>{
             {250, 43, 1}, {345, 34, 0}, {650, 38, 0}, {735, 44, 1}, {880, 40, 0}})
        PaintTree(strip, x, ground(x) + 4, height, pink > 0 ? blossoms : greenLeaves, dice);
    for (int i = 0; i < 30; ++i) {
        const float x = static_cast<float>(i) * 32 + dice.Between(-10, 10);
        PaintBush(strip, x, ground(x) + 5, dice.Between(18, 38), greenLeaves, dice);
    }

    strip.Paint([&](float x, float y) {
        const float depth = y - ground(x);
        if (depth < -0.3f) return Colour();
        // Noise moves the borders between the greens up and down, so they form patches and not
        // even bands: a noise of 0.7 makes a spot as dark as one 5.2 rows deeper. Stretching y by
        // 2.6 flattens the patches.
        const float patches = strip.Noise(x, y * 2.6f, 46, 3) - 0.5f;
        const float dark = depth + patches * 26;
        Colour colour = leafLight.Mix(leaf, Smooth(1, 9, dark))
                            .Mix(leafDeep, Smooth(18, 34, dark))
                            .Mix(shadow, Smooth(44, 66, dark));
        return colour.WithAlpha(Covered(depth));
    });
    for (int i = 0; i < 5200; ++i) {  // grass, nearer blades over farther ones
        const float far = static_cast<float>(i) / 5200, x = dice.Between(0, stripWidth);
        // The square crowds blades near the horizon: half of them stand within the first 18 of 72
        // rows.
        const float y = ground(x) + 1 + far * far * 72;
        const float bright = dice.Between(0, 1) * (1 - 0.8f * far);
        const Colour colour = leafShade.Mix(leafDeep, Smooth(0.05f, 0.3f, bright))
                                  .Mix(leaf, Smooth(0.3f, 0.6f, bright))
                                  .Mix(leafLight, Smooth(0.6f, 0.9f, bright));
        strip.Blade(x, y, dice.Between(3, 6) + far * 5, dice.Between(-2.5f, 3.5f), 1.0f + far * 0.9f, colour);
    }
    for (float post : {130.0f, 425.0f, 580.0f, 810.0f}) {
        const float foot = ground(post) + 10;
        strip.Polygon(
            {{post - 0.9f, foot}, {post - 0.7f, foot - 40}, {post + 0.7f, foot - 40}, {post + 0.9f, foot}},
            woodDeep);
        strip.Polygon({{post, foot}, {post, foot - 40}, {post + 0.7f, foot - 40}, {post + 0.9f, foot}}, wood);
        strip.Polygon({{post - 2, foot - 38},
                       {post - 2, foot - 39.4f},
                       {post + 11, foot - 41},
                       {post + 11, foot - 39.6f}},
                      woodDeep);
        PaintLantern(strip, post + 9, foot - 30.5f, 4.6f);
    }
    // These are the two trees with blossoms in the list above; keep the numbers in step. Petals
    // drift left by up to 130 and sink by 46 on the way.
    for (float tree : {250.0f, 735.0f}) {  // petals in the wind
        for (int i = 0; i < 42; ++i) {
            const float far = dice.Between(0, 1), x = tree - 20 - far * 110,
                        y = ground(tree) - 44 + far * 46 + dice.Between(-16, 16);
            strip.Blob(x, y, 1.1f, 0.6f, i % 3 ? petal : paper, dice.Between(0, 3));
        }
    }
    PaintPond(strip, dice);
    for (int i = 0; i < 240; ++i) {
        const float x = dice.Between(0, stripWidth), depth = dice.Between(0, 1),
                    y = ground(x) + 1 + depth * 34;
        const float size = 0.7f + depth * 0.8f;
        // Four colours, so the drawn index must stay between 0 and 3.
        const Colour colour =
            std::array{paper, petal, gold, lacquerLight}[static_cast<std::size_t>(dice.Whole(0, 3))];
        for (int petalNumber = 0; petalNumber < 5; ++petalNumber) {
            // 1.2566 is a fifth of a full turn.
            const float turn = static_cast<float>(petalNumber) * 1.2566f;
            strip.Blob(x + std::cos(turn) * size * 0.9f, y + std::sin(turn) * size * 0.8f, size * 0.7f,
                       size * 0.62f, colour);
        }
        strip.Blob(x, y, size * 0.5f, size * 0.45f, goldDeep);
    }
    return strip.Drawn();
}

Picture DrawSun() {
    Strip strip(64, 64);
    strip.Blob(32, 32, 32, 32, glow.WithAlpha(120), 0, 1);
    strip.Blob(32, 32, 20, 20, glow.WithAlpha(170), 0, 0.9f);
    strip.Blob(32, 32, 10, 10, cloud, 0, 0.2f);
    return strip.Drawn();
}

// What weak machines show in place of all layers: a row of hills between two plain colours.
Picture DrawPlainStrip() {
    constexpr Colour above = 0x9AD5EE, below = 0x7DBE6A;
    Strip strip(240, 64, 77);
    // The noise depends on x alone, so each ridge is one outline, filled down to the strip's end.
    // Later ridges begin lower and cover the earlier ones.
    auto ridge = [&](float share, float top, float height, float size) {
        strip.Paint([&](float x, float y) {
            const float depth = y - top - height * strip.Noise(x, size, size, 4);
            return above.Mix(below, share).WithAlpha(Covered(depth));
        });
    };
    strip.Paint([&](float, float) { return above; });
    ridge(0.25f, 2, 44, 40);
    ridge(0.5f, 16, 40, 60);
    ridge(0.75f, 30, 30, 48);
    // With a share of 1 this ridge has exactly the lower colour, so the strip runs into a plain
    // area of it without a seam.
    ridge(1, 46, 16, 80);
    return strip.Drawn();
}

// The layers as the game shows them at their best, in one picture for the screens that ask for a name.
Picture DrawBackdrop(const std::vector<Picture> &layers) {
    constexpr int zoom = 2, width = 576, height = 330;
    // Both lists follow the order of the layers, nearest first.
    constexpr std::array tops{175, 105, 35, 0}, shifts{520, 260, 0, 0};
    Picture backdrop(width * zoom, height * zoom, pond);
    for (int i = 3; i >= 0; --i) {
        // Multiply before dividing: these are whole numbers, and zoom / Strip::scale alone would
        // come to 0 for a scale larger than zoom.
        const Picture layer = layers[i].ScaledTo(layers[i].Width() * zoom / Strip::scale,
                                                 layers[i].Height() * zoom / Strip::scale);
        // The meadow begins at -520 and ends at 440, short of 576, so a second copy follows. The
        // hills, from -260 to 700, need just one.
        for (int x = -shifts[i]; x < width; x += stripWidth) backdrop.Draw(layer, x * zoom, tops[i] * zoom);
    }
    return backdrop;
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // DrawBackdrop reads exactly these four by index, from last to first, so the sky must stay at
    // the end.
    const std::vector<Picture> layers = SaveLayers(folder, "38", {DrawMeadow, DrawHills, DrawBay, DrawSky});
    folder.SaveForEachZoom("/bg/sun38", DrawSun());
    folder.SaveForEachZoom("/bg/b63", DrawPlainStrip());
    folder.Save("res/logo/bg", DrawBackdrop(layers));
}

}  // namespace art
