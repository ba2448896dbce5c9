/*
 * Paints the parts of buildings, from posts and walls to whole roofs, straight onto a Strip, with
 * y growing downward. Most parts are stacks of Slab calls, each covering some of the one before,
 * so the order of calls within a part makes its shading. TiledRoof works out its colours pixel by
 * pixel instead, and ThatchedRoof strews single straws with the caller's Dice. Nothing here
 * remembers what was painted, so callers must go from back to front.
 */
#include "practice/art/packaged/Decorations/Joinery.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace art {

using namespace palette;

// The corners go round the rectangle in turn; in another order the outline would cross itself.
void Slab(Strip &picture, float left, float top, float right, float bottom, Colour colour) {
    picture.Polygon({{left, top}, {right, top}, {right, bottom}, {left, bottom}}, colour);
}

// `x` is the middle of the post. At width 5 the left 1.6 stay in shade and the light strip runs
// from 3.1 to 4.3.
void Post(Strip &picture, float x, float top, float bottom, float width, const Timber &tones) {
    const float left = x - width / 2;
    Slab(picture, left, top, left + width, bottom, tones.shade);
    Slab(picture, left + width * 0.32f, top, left + width, bottom, tones.plain);
    Slab(picture, left + width * 0.62f, top, left + width * 0.86f, bottom, tones.light);
}

// `y` is the upper edge. The lowest third keeps the shade tone, and the light strip lies close to
// the top.
void Beam(Strip &picture, float left, float right, float y, float height, const Timber &tones) {
    Slab(picture, left, y, right, y + height, tones.shade);
    Slab(picture, left, y, right, y + height * 0.66f, tones.plain);
    Slab(picture, left, y + height * 0.1f, right, y + height * 0.34f, tones.light);
}

// Fills the space between two curves, `high` above and `low` below. They meet at the tips, both at
// eaves - tipRise: a roof from 70 to 86 has a tipRise of 3.2 and ends at 82.8. `half` must be
// greater than `ridgeHalf`, and `eaves` must lie below `ridge`, or the divisions fail.
void TiledRoof(Strip &picture, const Roof &roof, const RoofTiles &tiles) {
    const auto &[x, ridge, eaves, ridgeHalf, half] = roof;
    const float tipRise = (eaves - ridge) * 0.2f;
    // Level over the ridge, then steep at first and flatter towards the eaves.
    auto high = [&](float away) {
        const float down = std::clamp((away - ridgeHalf) / (half - ridgeHalf), 0.0f, 1.0f);
        return ridge + (eaves - tipRise - ridge) * (1 - (1 - down) * (1 - down));
    };
    auto low = [&](float away) { return eaves - tipRise * std::pow(away / half, 3.0f); };

    constexpr float pitch = 4.6f;  // of the columns at the eaves
    picture.Paint(x - half - 1, ridge - 2, x + half + 1, eaves + 4, [&](float px, float py) {
        const float away = std::abs(px - x);
        if (away > half) return Colour();
        const float top = high(away), bottom = low(away);
        const float inside = std::min(py - top, bottom - py);
        // Must come before the test of `inside`, which would leave these pixels empty, as they lie
        // below the roof.
        if (py > bottom && py < bottom + 3.4f && away < half - 2)  // the rafters' ends, in shadow
            return tiles.shade.Mix(ink, 0.45f)
                .WithAlpha(static_cast<int>(255 * Smooth(3.4f, 2.8f, py - bottom)));
        if (inside < -0.2f) return Colour();

        // Columns of tiles fan out downward. With ridgeHalf 9 and half 24 they are about 1.7 wide
        // at the ridge and 4.6 at the eaves.
        const float down = (py - ridge) / (eaves - ridge);
        const float column =
            (px - x) /
            (std::lerp(ridgeHalf / half, 1.0f, std::pow(std::clamp(down, 0.0f, 1.0f), 0.8f)) * pitch);
        const float across = column - std::round(column);
        // Rows are counted from the curved lower edge, so they bend with it. `row` is negative on
        // the roof; floor still keeps `step` between 0 and 1.
        const float row = (py - bottom) / 5.2f, step = row - std::floor(row);
        Colour colour =
            tiles.plain.Mix(tiles.light, Smooth(0.0f, 0.06f, across) * Smooth(0.34f, 0.28f, across))
                .Mix(tiles.shade, Smooth(0.36f, 0.44f, std::abs(across)))
                .Mix(tiles.shade, 0.55f * Smooth(0.82f, 0.9f, step));
        // The left slope lies in shade. The border leans: 10 below the ridge it has moved 4 to the
        // left.
        colour = colour.Mix(tiles.shade, 0.32f * Smooth(4, -4, px - x + (py - ridge) * 0.4f));
        const float rim = bottom - py;
        // Replaces the colour outright, so the tiles' ends stay bright on the shaded side too.
        if (rim < 2.6f) colour = std::abs(across) < 0.36f ? tiles.edge : tiles.shade;
        return colour.WithAlpha(Covered(inside));
    });
    // The ridge turns up at its ends, and so do the hips.
    for (float side : {-1.0f, 1.0f}) {
        // The beads follow `high`, so they stay on the outline if its curve changes. Their number
        // is fixed: on a far wider roof they would come apart.
        for (int i = 0; i <= 40; ++i) {
            const float away = ridgeHalf + (half - ridgeHalf) * static_cast<float>(i) / 40;
            picture.Blob(x + side * away, high(away) - 0.4f, 1.5f, 1.3f,
                         side > 0 ? tiles.edge : tiles.edge.Mix(tiles.shade, 0.35f));
        }
        picture.Blob(x + side * (half - 0.6f), high(half) - 1.8f, 1.2f, 2, tiles.edge, side * 0.6f);
    }
    for (int i = 0; i <= 60; ++i) {
        // Runs from -1 to 1. The fifth power keeps the ridge nearly level up to its ends: it rises
        // 0.125 halfway out and 4 at the tip.
        const float share = static_cast<float>(i) / 30 - 1;
        const float y = ridge - 1 - 4 * std::pow(std::abs(share), 5.0f);
        picture.Blob(x + share * (ridgeHalf + 2), y + 0.5f, 1.6f, 2, tiles.shade);
        picture.Blob(x + share * (ridgeHalf + 2), y - 0.3f, 1.4f, 1.3f, tiles.edge);
    }
}

// Lays rows from the eaves upward, about 5 apart, then caps the ridge and ties it down. A roof
// less than 5 high gets no rows, only the cap.
void ThatchedRoof(Strip &picture, const Roof &roof, Dice &dice) {
    const auto &[x, ridge, eaves, ridgeHalf, half] = roof;
    constexpr Colour shade = 0x8A5F36, deep = 0xB98545, plain = 0xDDB25F, light = 0xF8DD92;
    const int rows = static_cast<int>((eaves - ridge) / 5);
    for (int row = 0; row < rows; ++row) {  // the upper ones lie over the lower ones
        const float down = 1 - static_cast<float>(row) / static_cast<float>(rows);
        const float reach = std::lerp(ridgeHalf, half, std::pow(down, 0.85f));
        const float y = std::lerp(ridge, eaves, down);
        picture.Polygon(
            {{x - reach, y - 3}, {x - reach + 5, y - 10}, {x + reach - 5, y - 10}, {x + reach, y - 3}}, deep);
        for (float at = -reach; at <= reach; at += 1.1f) {
            // Straws spread outward, up to 2.6 at the ends, and tones shift with them: at the left
            // end `tone` runs from -0.9 to -0.1, which gives shade or deep, at the right end from
            // 0.1 to 0.9, which gives plain or light.
            const float length = dice.Between(3.5f, 8), lean = at / reach * 2.6f,
                        tone = dice.Between(-0.4f, 0.4f) + at / reach * 0.5f;
            const Colour colour = tone < -0.45f ? shade : tone < -0.02f ? deep : tone < 0.4f ? plain : light;
            // Keeps the straws of the upper rows from sticking out over the ridge.
            const float px = x + at, top = std::max(ridge - 1, y - 8.5f);
            picture.Polygon({{px - 1 - lean, top}, {px + 1 - lean, top}, {px + lean + 0.3f, y + length - 5}},
                            colour);
        }
    }
    picture.Polygon({{x - ridgeHalf - 2, ridge + 3.5f},
                     {x - ridgeHalf, ridge - 2.5f},
                     {x + ridgeHalf, ridge - 2.5f},
                     {x + ridgeHalf + 2, ridge + 3.5f}},
                    deep);
    picture.Polygon({{x - ridgeHalf - 1, ridge + 1},
                     {x - ridgeHalf, ridge - 2.5f},
                     {x + ridgeHalf, ridge - 2.5f},
                     {x + ridgeHalf + 1, ridge + 1}},
                    light);
    // Two slanting strips cross at each tie, 7 apart.
    for (float at = -ridgeHalf; at <= ridgeHalf; at += 7) {
        picture.Polygon({{x + at - 2.4f, ridge + 4},
                         {x + at - 0.8f, ridge + 4},
                         {x + at + 2.6f, ridge - 3},
                         {x + at + 1, ridge - 3}},
                        shade);
        picture.Polygon({{x + at + 2.6f, ridge + 4},
                         {x + at + 1, ridge + 4},
                         {x + at - 2.4f, ridge - 3},
                         {x + at - 0.8f, ridge - 3}},
                        shade);
    }
}

// The measures are those of the paper; the frame reaches 1.6 beyond them on each side. Its plain
// tone is shifted so that shade shows at the left and below.
void Window(Strip &picture, float left, float top, float right, float bottom, const Timber &frame) {
    Slab(picture, left - 1.6f, top - 1.6f, right + 1.6f, bottom + 1.6f, frame.shade);
    Slab(picture, left - 1, top - 1.4f, right + 1.6f, bottom + 0.6f, frame.plain);
    Slab(picture, left, top, right, bottom, 0xFFD98A);
    Slab(picture, left, top, right, top + (bottom - top) * 0.35f, 0xF2B767);
    const float column = (right - left) / 4, row = (bottom - top) / 3;
    // Three bars make four columns, and the two below make three rows.
    for (int i = 1; i < 4; ++i)
        Slab(picture, left + column * static_cast<float>(i) - 0.35f, top,
             left + column * static_cast<float>(i) + 0.35f, bottom, frame.plain);
    for (int i = 1; i < 3; ++i)
        Slab(picture, left, top + row * static_cast<float>(i) - 0.35f, right,
             top + row * static_cast<float>(i) + 0.35f, frame.plain);
}

// The shadow is 8 high whatever the wall's height, so a lower wall would have it hang out below.
void PlasterWall(Strip &picture, float left, float top, float right, float bottom) {
    Slab(picture, left, top, right, bottom, plaster);
    Slab(picture, left, top, left + (right - left) * 0.16f, bottom, plasterShade);
    Slab(picture, left, top, right, top + 6, plasterDeep);
    Slab(picture, left, top + 6, right, top + 8, plasterShade);
}

void StoneBase(Strip &picture, float left, float top, float right, float bottom) {
    Slab(picture, left, top, right, bottom, 0x7C7488);
    Slab(picture, left, top, right, top + 2, 0xC9C2C6);
    // Stones are 10 wide with gaps of 1. The last is cut at right - 1, and stopping 4 early keeps
    // it wider than 3.
    for (float x = left + 1; x < right - 4; x += 11)
        Slab(picture, x, top + 2.6f, std::min(x + 10, right - 1), bottom - 0.8f, 0x9B93A0);
}

// The frame goes round three sides only, as the door stands on its threshold. This `timber` hides
// the constant of that name.
void Door(Strip &picture, float left, float top, float right, float bottom, const Timber &timber) {
    const float middle = (left + right) / 2;
    Slab(picture, left - 2, top - 2, right + 2, bottom, timber.shade);
    Slab(picture, left, top, right, bottom, woodDeep);
    // Each leaf ends 0.4 short of the middle, so a dark seam of 0.8 remains between them.
    for (float x : {left, middle + 0.4f}) {
        Slab(picture, x, top, x + (right - left) / 2 - 0.4f, bottom, timber.plain);
        Slab(picture, x + 1.6f, top + 2, x + (right - left) / 2 - 2, top + (bottom - top) * 0.5f, 0xF2B767);
        Slab(picture, x + 1.6f, top + (bottom - top) * 0.58f, x + (right - left) / 2 - 2, bottom - 2,
             timber.shade);
    }
    // The knobs sit at 0.56 of the height, between the pane, which ends at 0.5, and the panel,
    // which starts at 0.58.
    for (float x : {middle - 2, middle + 2}) picture.Blob(x, top + (bottom - top) * 0.56f, 0.9f, 0.9f, gold);
}

}  // namespace art
