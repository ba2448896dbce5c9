// What hangs on a dragon's bones. Heads look to the right, bodies lead there, and limbs hang down.

#include <algorithm>
#include <cmath>

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Dragons/Dragon.h"

namespace art {
namespace {

// Both patterns in SkinAt repeat every pace / 2 = 10 along the body. The pace is a whole number of
// repeats, so a slice ends in the pattern just where the next one begins.
constexpr float girth = DragonDrawings::girth, pace = DragonDrawings::pace;
constexpr Tint ivory{0xFFFFFF, 0xFFF6DC, 0xD9BE93};

// Each scale covers part of those behind it, like tiles on a roof. From 0 at its root to 1 at its free edge.
float ScaleAt(float along, float around) {
    // Rows lie 0.2 apart around the body. A scale is an oval about its root, 10.5 long towards the
    // tail and 0.144 wide to each side, so it overlaps its neighbours.
    constexpr float length = pace / 2, row = 0.2f;
    // An oval reaches less than one row to either side, so only the nearest row and its two
    // neighbours can cover this point.
    const int nearest = static_cast<int>(std::lround(around / row));
    // Steps go from the front backwards, and the first hit wins, so a scale further ahead lies on
    // top. At along 0, around 0 the scales from 35 down to 15 are too far off; the one at 10 gives
    // x = -10 / 10.5 and returns 0.95, close to its free edge.
    for (int step = 3; step >= -1; --step) {
        for (int k = nearest - 1; k <= nearest + 1; ++k) {
            // Rows on the back have a negative k, and k % 2 is then -1 for odd ones. Testing
            // against 0 treats both signs alike.
            const float shift = k % 2 == 0 ? 0 : 0.5f;
            const float middle = (std::floor(along / length) + static_cast<float>(step) + shift) * length;
            const float x = (along - middle) / (length * 1.05f),
                        y = (around - static_cast<float>(k) * row) / (row * 0.72f);
            const float far = std::hypot(x, y);
            // x grows towards the head. A scale is cut off a little ahead of its root, at 0.3, so
            // that only its rear part shows as a tongue.
            if (x <= 0.3f && far <= 1) return far;
        }
    }
    // Where no scale covers the point it counts as a root, which SkinAt darkens.
    return 0;
}

// `across` is -1 on the back and 1 on the belly.
Colour SkinAt(const Dragon::Coat &coat, float along, float across) {
    constexpr float bellyFrom = 0.38f;
    Colour colour;
    if (across < bellyFrom) {
        // The arc sine turns the height seen from the side into an angle round the body, and
        // 0.6366, which is 2 / pi, brings that back to -1 to 1. So the rows crowd together towards
        // the back, as on something round. Beyond -1 the arc sine would be NaN.
        const float scale = ScaleAt(along, std::asin(across) * 0.6366f);
        // These mixes follow one scale outwards: deep below 0.3, lighter from 0.35 on, and a dark
        // rim from 0.84 that sets it off against the scale beneath.
        colour = coat.scales.plain.Mix(coat.scales.light, Smooth(0.35f, 0.85f, scale) * 0.75f);
        colour = colour.Mix(coat.scales.deep, Smooth(0.84f, 0.98f, scale) * 0.85f);
        colour = colour.Mix(coat.scales.deep, Smooth(0.3f, 0, scale) * 0.45f);
    } else {
        constexpr float plate = pace / 2;
        // The seams between the plates curve. At across = 1 this adds 9 * 0.62 * 0.62, about 3.5,
        // so a seam lies that much nearer to the tail there than where the scales begin.
        const float bent = along + 9 * (across - bellyFrom) * (across - bellyFrom);
        // `along` is negative in the rear half of a slice, so this needs floor and not a plain
        // remainder: bent = -3 gives 0.7, not -0.3.
        const float within = bent / plate - std::floor(bent / plate);
        colour = coat.belly.plain.Mix(coat.belly.light, Smooth(0.25f, 0.8f, within));
        colour = colour.Mix(coat.belly.deep, Smooth(0.16f, 0.02f, within) + Smooth(0.95f, 1, within) * 0.6f);
        colour = colour.Mix(coat.belly.deep, Smooth(bellyFrom + 0.09f, bellyFrom, across));
    }
    // Round: lit above its middle, in shade towards both edges.
    colour = colour.Mix(coat.scales.light.Lighter(0.35f), 0.3f * Smooth(0.32f, 0, std::abs(across + 0.42f)));
    // The two shades never meet: one begins at 0.5, the other at -0.6. So their sum stays a valid
    // share.
    colour = colour.Mix(coat.scales.deep.Darker(0.3f),
                        0.5f * Smooth(0.5f, 1.05f, across) + 0.55f * Smooth(-0.6f, -1.05f, across));
    return colour;
}

// Part of something long. Its back melts into the slice behind it, and the next one covers its front: that is
// longer, to fill the gaps outside a bend, and narrower, so that no corner looks out there. Ink runs along
// the edges, but not over the slice behind. Around it may be a soft shadow.
struct Slice {
    // The slice's middle is x = 0. The thickness holds there and shrinks towards both ends, as the
    // bend demands.
    float pace, thickness;
    float melting, reaching;  // beyond its pace, backwards and forwards
    float bend;               // the radius that its edges are made for
    float line, shadow = 0;
};

// `skin` is asked for a colour at a place along the slice, which may lie beyond half a pace, and
// across it, from -1 at the top to 1 at the bottom.
template <class Skin>
Sheet::Drawing AddSlice(Sheet &sheet, const Slice &slice, Colour ink, Skin skin) {
    constexpr int scale = Strip::scale;
    // For the body this gives end = -17, back = -10, front = 19 and middle = 18 + 1.2 + 7 + 1 =
    // 27.2. The last 1 is a margin for the soft edge.
    const float back = -slice.pace / 2, end = back - slice.melting, front = slice.pace / 2 + slice.reaching,
                middle = slice.thickness / 2 + slice.line + slice.shadow + 1;
    Picture picture(static_cast<int>((front - end) * scale), static_cast<int>(2 * middle * scale));
    for (int row = 0; row < picture.Height(); ++row) {
        for (int column = 0; column < picture.Width(); ++column) {
            const float x = (static_cast<float>(column) + 0.5f) / scale + end,
                        y = (static_cast<float>(row) + 0.5f) / scale - middle;
            // A parabola stands in for an arc with the radius `bend`. At x = 19 the body loses 361
            // / 144, about 2.5, and is 15.5 to each side instead of 18. `half` must stay above
            // zero over the whole length, because y is divided by it below.
            const float half = slice.thickness / 2 - x * x / (2 * slice.bend), outside = std::abs(y) - half;
            // How much of a pixel is covered by something that ends `edge` outside the body: one
            // half right on that edge, and from nothing to all within one pixel of the picture,
            // whatever its scale.
            const auto within = [&](float edge) {
                return std::clamp(0.5f + (edge - outside) * scale, 0.0f, 1.0f);
            };
            // Only the back fades. The front keeps its full strength, since the next slice hides
            // where it stops.
            const float body = within(0) * Smooth(end, back, x);
            // The shadow also dies away from the middle to the front, so that it has no hard end
            // there. Without a shadow both limits of the first Smooth would be 0, hence the test.
            const float shadow =
                slice.shadow > 0 ? 0.22f * Smooth(slice.shadow, 0, outside) * Smooth(front, 0, x) : 0;
            // For the body the ink comes in between x = -10 and -6, where the skin already has its
            // full strength.
            const float around = std::max(within(slice.line), shadow) * Smooth(back, 0.6f * back, x);
            const float covered = std::max(body, around);
            // within(0) picks the colour, skin inside and ink outside, while `covered` sets only
            // the opacity. So the shadow is the same ink, at no more than 0.22. Under the ink y /
            // half passes 1, and the clamp keeps `skin` within its range.
            if (covered > 0)
                picture.Set(column, row,
                            ink.Mix(skin(x, std::clamp(y / half, -1.0f, 1.0f)), within(0))
                                .WithAlpha(static_cast<int>(std::lround(covered * 255))));
        }
    }
    // The second argument is where the slice's middle lies, measured from the picture's top left
    // corner: 17 across and 27.2 down for the body.
    return sheet.Add(picture, {-end, middle});
}

Sheet::Drawing AddForm(Sheet &sheet, const Shape &shape, const Tint &tint, float relief = 1.2f) {
    Sketch sketch;
    sketch.Form(shape, tint, relief);
    return sheet.Add(sketch);
}

// What grows out of the body has no edge where it begins: above `from` it fades.
Sheet::Drawing AddGrown(Sheet &sheet, const Sketch &sketch, float from, float until) {
    const Extent around = sketch.Around();
    // Rounded outwards to whole logical pixels with one to spare, so that the soft edges of the
    // sketch are not cut off.
    const int left = static_cast<int>(std::floor(around.left)) - 1,
              top = static_cast<int>(std::floor(around.top)) - 1;
    Picture picture = sketch.Painted(left, top, static_cast<int>(std::ceil(around.right)) + 1 - left,
                                     static_cast<int>(std::ceil(around.bottom)) + 1 - top, Strip::scale);
    for (int row = 0; row < picture.Height(); ++row) {
        const float y = static_cast<float>(top) + static_cast<float>(row) / Strip::scale;
        for (int column = 0; column < picture.Width(); ++column) {
            // Only the opacity changes, so the colour stays true while it fades. The thigh, with
            // -14 and -2, is gone at y = -14 and whole from -2 downwards.
            Colour &colour = picture.At(column, row);
            colour =
                colour.WithAlpha(static_cast<int>(static_cast<float>(colour.a) * Smooth(from, until, y)));
        }
    }
    return sheet.Add(picture, {static_cast<float>(-left), static_cast<float>(-top)});
}

Sketch Light(float radius, Colour colour) {
    Sketch sketch;
    sketch.Free(Shape().Ball({}, radius), colour, radius);
    return sketch;
}

// Scales upon limbs and cheeks, in rows that shift by half.
void MarkScales(Sketch &s, Point corner, int across, int rows, const Tint &tint) {
    // `corner` is the middle of the first scale, not the edge of the field. On the skull, 4 across
    // and 7 rows from (-14, -20) reach x = 7, or 10.5 in the shifted rows, and y = 13.
    constexpr float wide = 7, high = 5.5f;
    for (int row = 0; row < rows; ++row)
        for (int i = 0; i < across; ++i) {
            const Point at = corner + Point{wide * (static_cast<float>(i) + (row % 2 ? 0.5f : 0)),
                                            high * static_cast<float>(row)};
            s.Mark(Shape().Oval(at + Point{-0.6f, -0.6f}, 2.8f, 2), tint.light.WithAlpha(110), 1.6f);
            s.Mark(Shape().Lock(at + Point{-3, -2}, at + Point{-4, 3}, at + Point{3, 2.6f}, 0.6f),
                   tint.deep.WithAlpha(190));
        }
}

// Half from the side, half from the front: both eyes are on whoever called.
Sketch Skull(const Dragon::Coat &coat) {
    // Painted from back to front. The far eye, its brow and the fangs come before the large form,
    // which hides their inner parts; the marks come after it, or it would cover them.
    Sketch s;
    const Colour dark = coat.scales.deep.Darker(0.5f);
    s.Form(Shape().Oval({47, -19}, 7.5f, 6.5f, 0.3f), {0xFFFFFF, 0xFFFBEA, 0xE5D5B8}, 1);  // the far eye
    s.Mark(Shape().Oval({50, -17.5f}, 3.6f, 4.6f), coat.eye);
    s.Mark(Shape().Oval({50.6f, -17}, 1.3f, 3.4f), palette::ink);
    s.Form(Shape().Lock({58, -15}, {46, -24}, {37, -36}, 4.2f), coat.mane, 1);  // and its brow
    // The lip lies over the roots of the fangs.
    s.Form(Shape().Lock({66, 3}, {68, 13}, {61, 19}, 3.4f), ivory, 1);
    s.Form(Shape().Lock({51, 6}, {53, 12}, {49, 16}, 2.6f), ivory, 1);
    s.Form(Shape().Lock({39, 8}, {40, 13}, {38, 16}, 2.1f), ivory, 1);
    s.Form(Shape(7)
               .Ball({2, -5}, 20)
               .Ball({20, 6}, 13)
               .Limb({{{14, -8}, 18}, {{40, -2}, 13}, {{60, -3}, 10.5f}})
               .Ball({69, -8}, 8.5f),
           coat.scales, 2.6f);
    // A pale muzzle with a broad nose.
    s.Mark(Shape(4).Limb({{{26, 16}, 7}, {{46, 9}, 7}, {{66, 5}, 7}, {{80, -2}, 6}}), coat.belly.plain, 3);
    s.Mark(Shape(3).Oval({68, -11}, 10, 6.5f, 0.25f), coat.scales.light.WithAlpha(210), 3.5f);
    s.Mark(Shape().Lock({72, -6}, {78, -9}, {71, -12}, 2.2f), dark);
    s.Mark(Shape().Lock({60, -7}, {57, -12}, {64, -12}, 2), dark);
    s.Mark(Shape().Limb({{{79, 0}, 0.5f},
                         {{70, 3}, 1.1f},
                         {{60, 1}, 1.1f},
                         {{46, 5}, 1.1f},
                         {{32, 11}, 1.1f},
                         {{24, 9}, 0.4f}}),
           dark.WithAlpha(210));
    // Three wrinkles at x = 44, 49 and 54, between the near eye's hollow and the nose.
    for (int i = 0; i < 3; ++i) {
        const float x = 44 + 5 * static_cast<float>(i);
        s.Mark(Shape().Limb({{{x, -16}, 0.4f}, {{x + 2.6f, -10}, 0.9f}, {{x + 1, -5}, 0.2f}}),
               coat.scales.deep.WithAlpha(190));
    }
    MarkScales(s, {-14, -20}, 4, 7, coat.scales);
    s.Mark(Shape().Oval({29, -9}, 14, 10, 0.15f), dark.WithAlpha(190), 5);  // where the eye lies
    return s;
}

// The dark of the mouth comes first, then the tongue and the fangs. The scaly form has to follow
// them: it covers the fangs' roots near y = 2 and leaves the tips, at -8 and -4, standing out.
Sketch Jaw(const Dragon::Coat &coat) {
    Sketch s;
    const Tint tongue{0xFF9C8C, 0xE4545C, 0xA82C48};
    s.Form(Shape().Patch({{0, -3}, {20, -5}, {40, -3}, {46, 0}, {40, 5}, {16, 6}}),
           {0x9C2A3B, 0x7A1F35, 0x4C1530}, 1);
    s.Form(Shape().Lock({10, 0}, {28, -7}, {42, -3}, 3.2f), tongue, 1);
    s.Form(Shape().Lock({44, 2}, {46, -4}, {42, -8}, 2.2f), ivory, 0.8f);
    s.Form(Shape().Lock({34, 3}, {35, -2}, {33, -4}, 1.7f), ivory, 0.8f);
    s.Form(Shape(3).Limb({{{-4, 2}, 9}, {{14, 8}, 7}, {{36, 7}, 5.5f}, {{49, 4}, 5}}), coat.scales, 2);
    s.Mark(Shape().Limb({{{-14, 16}, 7}, {{14, 17}, 6}, {{38, 13}, 4.5f}, {{56, 8}, 4}}), coat.belly.plain,
           1.5f);
    return s;
}

// The open eye and the closed lid share one almond about the same origin, so one can take the
// other's place without a jump. A change to its points changes both.
Sketch Eye(const Dragon::Coat &coat, bool isOpen) {
    Sketch s;
    const Shape almond = Shape().Patch({{-9, 1}, {-4, -5}, {4, -5}, {10, 0}, {5, 5}, {-4, 5}});
    if (!isOpen) {
        s.Form(almond, coat.scales, 1);
        s.Mark(Shape().Limb({{{-9, 1}, 0.7f}, {{0, 4}, 1}, {{9, 1}, 0.7f}}), palette::ink);
        return s;
    }
    s.Form(almond, {0xFFFFFF, 0xFFFBEA, 0xE5D5B8}, 1, 1.3f);
    // From here each layer lies on the one before: the iris, its paler lower part, the tall narrow
    // pupil and, last, the glint.
    s.Mark(Shape().Oval({2.5f, 0.2f}, 5, 5.4f), coat.eye);
    s.Mark(Shape().Oval({2.5f, 2}, 4, 3), coat.eye.Lighter(0.5f), 2);
    s.Mark(Shape().Oval({3.2f, 0.4f}, 1.7f, 4.2f), palette::ink);
    s.Mark(Shape().Ball({1, -2}, 1.5f), 0xFFFFFF);
    return s;
}

// The root is at the origin, and the horn runs back and up to (-52, -38). A second, shorter point
// branches off at (-22, -14).
Sketch Horn(const Tint &tint) {
    Sketch s;
    s.Form(
        Shape(1.5f)
            .Limb(
                {{{0, 0}, 4.6f}, {{-12, -10}, 3.9f}, {{-28, -16}, 3}, {{-44, -26}, 1.9f}, {{-52, -38}, 0.5f}})
            .Limb({{{-22, -14}, 2.6f}, {{-32, -28}, 1.6f}, {{-34, -38}, 0.4f}}),
        tint, 1.5f);
    // Ridges across the thick part only: the last one, at (-22, -14.8), lies where the branch
    // begins.
    for (int i = 0; i < 4; ++i) {
        const Point at{-4 - 6 * static_cast<float>(i), -4 - 3.6f * static_cast<float>(i)};
        s.Mark(Shape().Limb({{at + Point{-3, 5}, 0.4f}, {at, 0.6f}, {at + Point{2, -6}, 0.4f}}),
               tint.deep.WithAlpha(150));
    }
    return s;
}

// Hair leans back from its root. Each dragon has its own kind.
Shape Strand(const Dragon &dragon, float length, float thick) {
    // In each kind the root is at the origin and the tip at x = -length, a little higher than the
    // root, so Hair can treat them alike. Leaves and flames share the default: a lock of 52 by 11
    // ends there at (-52, -13.75).
    switch (dragon.air) {
        case Dragon::drops:  // like a wave that curls
            return Shape()
                .Lock({0, 0}, {-length * 0.55f, thick * 0.8f}, {-length, -thick * 0.7f}, thick * 0.62f)
                .Lock({-length * 0.2f, 0}, {-length * 0.5f, -thick * 0.6f}, {-length * 0.72f, -thick * 1.5f},
                      thick * 0.42f);
        case Dragon::flakes:  // like icicles
            return Shape().Facets({{2, thick * 0.5f},
                                   {2, -thick * 0.5f},
                                   {-length * 0.3f, -thick * 0.62f},
                                   {-length * 0.62f, -thick * 1.15f},
                                   {-length * 0.5f, -thick * 0.35f},
                                   {-length, -thick * 0.5f},
                                   {-length * 0.45f, thick * 0.42f}});
        default:  // like flames
            return Shape().Patch({{2, thick * 0.5f},
                                  {3, -thick * 0.5f},
                                  {-length * 0.3f, -thick * 0.95f},
                                  {-length * 0.66f, -thick * 0.45f},
                                  {-length, -thick * 1.25f},
                                  {-length * 0.78f, thick * 0.25f},
                                  {-length * 0.4f, thick * 0.5f}});
    }
}

// The light and the dark streak are placed by shares of `length` and `thick`, so they fit a fin of
// 24 by 9 as well as a lock of 52 by 11. Both stop at about three quarters of the length, before
// the strand gets too thin for them.
Sketch Hair(const Dragon &dragon, float length, float thick) {
    const Tint &tint = dragon.coat.mane;
    Sketch s;
    s.Form(Strand(dragon, length, thick), tint, 1.4f);
    s.Mark(Shape().Limb({{{0, -thick * 0.1f}, thick * 0.16f},
                         {{-length * 0.35f, -thick * 0.3f}, thick * 0.2f},
                         {{-length * 0.75f, -thick * 0.3f}, 0.2f}}),
           tint.light.WithAlpha(150), 0.8f);
    s.Mark(Shape().Limb({{{-length * 0.05f, thick * 0.28f}, 0.5f},
                         {{-length * 0.4f, thick * 0.05f}, 0.9f},
                         {{-length * 0.72f, -thick * 0.02f}, 0.3f}}),
           tint.deep.WithAlpha(170));
    return s;
}

// The puffs are half transparent and overlap most around the middle, which makes the cloud denser
// there and thin at its ends. The white takes on a little of the dragon's light.
Sketch Cloud(const Dragon::Coat &coat) {
    Sketch s;
    const Colour white = Colour(0xFFFFFF).Mix(coat.light, 0.22f);
    const auto puff = [&](Point at, float radius) {
        s.Free(Shape().Oval(at, radius * 1.35f, radius), white.WithAlpha(120), radius * 0.9f);
    };
    puff({-30, 3}, 14);
    puff({32, 4}, 13);
    puff({-12, -3}, 18);
    puff({12, -1}, 19);
    puff({0, 6}, 16);
    return s;
}

// The ball's own colours are the same for each dragon; only the small curl inside takes its tint
// from the coat.
Sketch Ball(const Dragon::Coat &coat) {
    Sketch s;
    s.Form(Shape().Ball({}, 7), {0xFFF3B0, 0xFFB52E, 0xD9641E}, 2.2f, 0.9f);
    s.Mark(Shape().Ball({1.5f, 3}, 4), Colour(0xFFE27A, 170), 4);
    // A little dragon's light burns inside.
    s.Mark(Shape().Lock({-1, 4}, {3.5f, 0}, {0, -4.5f}, 2), coat.scales.deep.WithAlpha(190), 0.8f);
    s.Mark(Shape().Oval({-2.6f, -3.2f}, 2, 1.3f, -0.6f), Colour(0xFFFFFF, 235), 0.6f);
    return s;
}

Sketch Speck(const Dragon &dragon) {
    Sketch s;
    const Colour light = dragon.coat.light;
    // There is no default: a new kind in `air` needs its own case here, or its speck stays empty,
    // while Strand would give it the flames' hair. Only drops and flakes take on the coat's light.
    switch (dragon.air) {
        case Dragon::leaves:
            s.Form(Shape().Lock({-4, 0}, {0, -4}, {6, 1}, 2.3f),
                   {palette::goldLight, palette::leafLight, palette::leafDeep}, 0.8f, 0.4f);
            break;
        case Dragon::drops:
            s.Free(Shape().Ball({}, 4), light.WithAlpha(150), 4);
            s.Free(Shape().Ball({}, 1.6f), Colour(0xFFFFFF, 230), 0.8f);
            break;
        case Dragon::flames:
            s.Free(Shape().Ball({0, 2}, 9), Colour(0xE8451A, 120), 9);
            s.Free(Shape().Lock({0, 3}, {4, -4}, {-2, -12}, 4.6f), Colour(0xFF6A1F, 230), 3);
            s.Free(Shape().Lock({0, 4}, {2, 0}, {0, -6}, 2.6f), Colour(0xFFD25A, 240), 1.8f);
            break;
        case Dragon::flakes:
            // Each pass draws a bar through the middle, from the tip to its opposite. Three of
            // them, 60 degrees (1.0472) apart, make six arms.
            for (int arm = 0; arm < 3; ++arm) {
                const Point tip = Point{5, 0}.Turned(1.0472f * static_cast<float>(arm));
                s.Free(Shape().Limb({{tip, 0.35f}, {{}, 0.7f}, {tip * -1, 0.35f}}), Colour(0xFFFFFF, 235));
            }
            s.Free(Shape().Ball({}, 6), light.WithAlpha(120), 6);
            break;
    }
    return s;
}

}  // namespace

// Fills the sheet for one dragon. Sizes and places are the same for each; what varies is the coat
// and, through `air`, the hair and the specks.
DragonDrawings::DragonDrawings(const Dragon &dragon, Sheet &sheet) {
    const Dragon::Coat &coat = dragon.coat;
    const Colour line = palette::ink.Mix(coat.scales.deep, 0.25f);
    const Tint far = coat.horn.Behind();

    // Seen from one slice, the next one is 20 ahead: it fades in from 3 to 10, while this one
    // reaches to 19. So there is always solid skin beneath the fade. Keep `reaching` large enough
    // for that if `pace` or `melting` changes.
    const Slice part{.pace = pace,
                     .thickness = girth,
                     .melting = 7,
                     .reaching = 9,
                     .bend = 2 * girth,
                     .line = 1.2f,
                     .shadow = 7};
    slice =
        AddSlice(sheet, part, line, [&](float along, float across) { return SkinAt(coat, along, across); });
    // Doubling `along` puts four repeats into a slice instead of two. That is still a whole
    // number, so these slices join up as well.
    slenderSlice = AddSlice(sheet, part, line,
                            [&](float along, float across) { return SkinAt(coat, 2 * along, across); });
    fin = sheet.Add(Hair(dragon, 24, 9));
    lock = sheet.Add(Hair(dragon, 52, 11));
    tuft = sheet.Add(Hair(dragon, 40, 8));

    skull = sheet.Add(Skull(coat));
    jaw = sheet.Add(Jaw(coat));
    horn = sheet.Add(Horn(coat.horn));
    farHorn = sheet.Add(Horn(far));
    ear = AddForm(sheet, Shape().Patch({{3, 3}, {2, -5}, {-12, -9}, {-26, -6}, {-14, 3}}), coat.scales, 1.6f);
    brow = sheet.Add(Hair(dragon, 32, 8));
    eye = sheet.Add(Eye(coat, true));
    lid = sheet.Add(Eye(coat, false));
    beard = sheet.Add(Hair(dragon, 30, 7));
    // The same overlap, but smaller: the next slice fades in from 3 to 6, and this one reaches to
    // 7.5. The skin ignores `along`, so there is no pattern to match, just a pale streak above the
    // middle.
    whisker = AddSlice(
        sheet,
        {.pace = whiskerPace, .thickness = 4.4f, .melting = 3, .reaching = 1.5f, .bend = 60, .line = 1.1f},
        line, [&](float, float across) {
            return coat.mane.plain.Mix(coat.mane.light, Smooth(0.5f, 0, std::abs(across + 0.4f)));
        });

    // The tuft goes in first, so that the leg covers its root. The leg begins at y = -7 with a
    // radius of 12, well inside the fade, and so has no visible top.
    Sketch upper, lower;
    upper.Form(Shape().Lock({-8, 20}, {-20, 20}, {-27, 8}, 4.5f), coat.mane, 1.2f);
    upper.Form(Shape(3).Limb({{{1, -7}, 12}, {{-4, 9}, 9.5f}, {{-9, 22}, 6.5f}}), coat.scales, 2);
    MarkScales(upper, {-12, -8}, 4, 6, coat.scales);
    thigh = AddGrown(sheet, upper, -14, -2);
    // The shin starts with the radius that the thigh ends with, 6.5, so the two match at the knee.
    lower.Form(Shape(2).Limb({{{0, 0}, 6.5f}, {{8, 11}, 5.2f}, {{13, 19}, 4.6f}}), coat.scales, 1.6f);
    MarkScales(lower, {-2, -3}, 3, 5, coat.scales);
    shin = sheet.Add(lower);
    hand = AddForm(sheet, Shape(2).Oval({2, 3}, 7, 5, 0.3f), coat.scales, 1.5f);
    // The nail comes before the finger, which then covers the nail's root.
    Sketch finger;
    finger.Form(Shape().Lock({8, 3}, {13, 5}, {13, 12}, 2.6f), {0xFFFFFF, 0xFFF0CC, 0xC9A777}, 0.9f);
    finger.Form(Shape(1).Limb({{{0, 0}, 3.2f}, {{5, 0}, 3}, {{9, 3}, 2.7f}}), coat.scales, 1.2f);
    claw = sheet.Add(finger);

    cloud = sheet.Add(Cloud(coat));
    glow = sheet.Add(Light(30, coat.light));
    // Unlike the glow, the star and the ring, which lie around the origin, the ray begins there
    // and rises to 120 above it.
    Sketch beam;
    beam.Free(Shape().Lock({0, 0}, {0, -50}, {0, -120}, 9), coat.light.Lighter(0.4f).WithAlpha(190), 8);
    ray = sheet.Add(beam);
    Sketch spark;
    // Four points of 12 with a waist of 1.6 between them; the halo in the dragon's light is laid
    // over their middle.
    spark.Free(Shape().Facets({{0, -12},
                               {1.6f, -1.6f},
                               {12, 0},
                               {1.6f, 1.6f},
                               {0, 12},
                               {-1.6f, 1.6f},
                               {-12, 0},
                               {-1.6f, -1.6f}}),
               Colour(0xFFFFFF), 1.4f);
    spark.Free(Shape().Ball({}, 7), coat.light.Lighter(0.5f).WithAlpha(200), 7);
    star = sheet.Add(spark);
    Sketch wave;
    wave.Free(Shape().Ring({}, 40, 40, 9), coat.light.Lighter(0.5f).WithAlpha(200), 4.5f);
    ring = sheet.Add(wave);
    ball = sheet.Add(Ball(coat));
    speck = sheet.Add(Speck(dragon));
}

}  // namespace art
