/*
 * Paints the two sides of a cave passage, one seen from outside and one from within. In both,
 * boulders are laid down first, then a Mouth is painted over them as if cut through, and plants
 * and small stones follow in front. Mouth decides the outline and the rim, while each painter
 * hands it a function for the colours seen beyond. Every painter makes its own Dice from a
 * constant and passes it down by reference, so an added, dropped or moved draw changes everything
 * drawn from it afterwards.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Foliage.h"
#include "practice/art/Stonework.h"
#include "practice/art/packaged/Decorations/Things.h"

namespace art {

using namespace palette;

namespace {

// A way through the rock: rounder at the top, worn by those who pass.
struct Mouth {
    // y grows downward: `ground` is the foot and the top lies at ground - height. `half` is the
    // width to each side at the foot.
    float x, ground, half, height;

    // Tells how far a point lies within the outline, measured sideways; below zero is rock. With
    // half 23 and height 52 the way is about 21.5 wide to each side at half its height, and 12 at
    // nine tenths. Noise roughens the edge.
    float Inside(const Strip &strip, float px, float py) const {
        const float up = (ground - py) / height;
        // Above the top the root would be taken of a negative number; -1 also lies below the limit
        // at which Paint leaves a pixel empty.
        if (up >= 1) return -1;
        const float wide = half * std::sqrt(1 - std::pow(std::max(up, 0.0f), 3.0f));
        return wide - std::abs(px - x) + 5 * (strip.Noise(px, py, 13, 2) - 0.5f);
    }

    // Stone is thick there: first one sees its edge.
    template <class Seen>
    void Paint(Strip &strip, Colour edge, Seen seen) const {
        // The rim keeps the edge colour up to 4 inwards and has given way to the view at 4.5.
        constexpr float thick = 4.5f;
        // Noise can push the outline past `half`, hence the margin.
        strip.Paint(x - half - 4, ground - height - 2, x + half + 4, ground, [&](float px, float py) {
            const float inside = Inside(strip, px, py);
            if (inside < -0.3f) return Colour();
            return edge.Mix(seen(px, py), Smooth(thick - 0.5f, thick, inside)).WithAlpha(Covered(inside));
        });
    }
};

void PaintVine(Strip &strip, float x, float top, float length, Dice &dice) {
    PaintLimb(strip, {x, top, x + dice.Between(-2, 2), top + length, 0.8f, 0.5f, dice.Between(-1, 1)},
              {leafShade, leafShade, leafDeep});
    for (float y = 1; y < length; y += 2.6f) {
        const float side = std::fmod(y, 5.2f) < 2.6f ? -1.0f : 1.0f;
        strip.Blob(x + side * 1.7f, top + y, 1.9f, 1.1f, side > 0 ? leaf : leafDeep, side * 0.6f);
    }
}

// The halo comes first so that stalk and cap stay crisp on it. The stalk's top, 0.3 + 0.4 of the
// height, just meets the underside of the cap at 0.7.
void PaintGlowingMushroom(Strip &strip, float x, float ground, float height, Colour cap) {
    const float half = height * 0.45f, under = ground - height * 0.7f;
    strip.Blob(x, under, half * 2.6f, half * 2.2f, cap.WithAlpha(70), 0, 1);
    strip.Blob(x, ground - height * 0.3f, half * 0.24f, height * 0.4f, 0xE2FFF6);
    // The box ends at `under`, which cuts the ellipse to a dome.
    strip.Paint(x - half, under - half, x + half, under, [&](float px, float py) {
        const float u = (px - x) / half, v = (under - py) / half;
        return cap.Mix(cloud, 0.6f * Smooth(0.5f, 0.8f, u * 0.6f + v * 0.8f))
            .WithAlpha(Covered((1 - std::hypot(u, v)) * half));
    });
}

}  // namespace

// Outside: among moss and ferns, with a glimmer of what grows within.
void PaintCaveMouth(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    constexpr Stone mossy{rockShade, rock, 0xCFDDDD, leaf};
    Dice dice(12);
    PaintBoulder(picture, middle + 4, ground, 47, 82, mossy, dice);
    PaintBoulder(picture, middle - 36, ground, 22, 54, mossy, dice);
    PaintBoulder(picture, middle + 41, ground, 18, 44, mossy, dice);

    const Mouth mouth{middle, ground, 23, 52};
    mouth.Paint(picture, 0x3E5277, [&](float x, float y) {
        // Distance from a point 12 above the ground, stretched upward: lighter near it, fully dark
        // from 0.95 on.
        const float deep = std::hypot((x - middle) / 20, (ground - 12 - y) / 34);
        return Colour(0x4D7FA8).Mix(0x282848, Smooth(0.1f, 0.95f, deep));
    });
    // The first entry names the tuple type; the bare braces after it are converted to the same.
    for (auto [x, height, cap] :
         {std::tuple{-9.0f, 12.0f, Colour(0x7FEFE6)}, {8, 16, 0xD9A6FF}, {1, 8, 0x8FC4FF}})
        PaintGlowingMushroom(picture, middle + x, ground - 2, height, cap);

    PaintFoliage(
        picture,
        {{middle - 16, ground - 68, 10}, {middle + 22, ground - 66, 11}, {middle + 4, ground - 74, 11}}, 5,
        greenLeaves, dice);
    // Vines further from the middle start lower, as the arch does: 47.5 above the ground at x = 9,
    // 43.5 at x = -17.
    for (auto [x, length] : {std::pair{-17.0f, 17.0f}, {-11, 10}, {9, 8}, {15, 15}})
        PaintVine(picture, middle + x, ground - 52 + std::abs(x) * 0.5f, length, dice);
    PaintBoulder(picture, middle - 26, ground, 8, 10, mossy, dice);
    PaintBoulder(picture, middle + 27, ground, 7, 8, mossy, dice);
    // Blades alternate between the sides and keep at least 22 from the middle, so the way in stays
    // open.
    for (int i = 0; i < 26; ++i) {
        const float side = i % 2 ? 1.0f : -1.0f;
        picture.Blade(middle + side * dice.Between(22, 56), ground, dice.Between(5, 12), dice.Between(-4, 4),
                      1.8f, i % 3 ? leafDeep : leaf);
    }
}

// Inside: daylight, and the green of the valley.
void PaintCaveExit(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    constexpr Stone dark{0x33305E, 0x56548C, 0x8583B8, 0x4FAE98};
    Dice dice(9);
    PaintBoulder(picture, middle - 25, ground, 17, 56, dark, dice);
    PaintBoulder(picture, middle + 26, ground, 16, 50, dark, dice);
    PaintBoulder(picture, middle, ground, 34, 74, dark, dice);

    const Mouth mouth{middle, ground, 21, 54};
    mouth.Paint(picture, 0xB9B6DE, [&](float x, float y) {
        // The far hill's crest stays between 20 and 30 above the ground, the near one's between 10
        // and 16, so a band of the far one shows everywhere.
        const float up = ground - y, hill = 25 + 5 * std::sin(x * 0.11f),
                    near = 13 + 3 * std::sin(x * 0.16f + 2);
        // Later mixes cover earlier ones: sky, far hill, near hill. Smooth with its limits
        // reversed gives 1 below a crest.
        return glow.Mix(skyLow, Smooth(28, 50, up))
            .Mix(leaf, Smooth(hill + 0.5f, hill, up))
            .Mix(leafLight, Smooth(near + 0.5f, near, up));
    });
    for (float x : {-7.0f, -3.6f, 7.4f}) {  // bamboo stands before it
        PaintLimb(picture, {middle + x, ground - 8, middle + x + 1.4f, ground - 40, 1.6f, 1.2f},
                  {leafShade, leafDeep, leaf});
        for (float y : {40.0f, 35.0f, 29.0f})
            for (float side : {-1.0f, 1.0f})
                picture.Blob(middle + x + 1 + side * 2.6f, ground - y, 2.8f, 1, side > 0 ? leaf : leafDeep,
                             side * 0.5f);
    }
    // The light falls on the cave's floor.
    picture.Blob(middle, ground, 36, 9, Colour(0xFFF1CF, 110), 0, 1);
    for (float x : {-31.0f, 32.0f}) PaintBoulder(picture, middle + x, ground, 7, 9, dark, dice);
}

}  // namespace art
