/*
 * Works out stone and cloth pixel by pixel, from formulas handed to Strip::Paint. The stone
 * shaders mostly follow one path: they measure how deep a pixel lies inside the form, leave early
 * if it is outside, gather light from slopes, edges and noise, turn that into shade, plain or
 * light, add moss, and let Covered make the depth an alpha. The causeway and the guardian lay
 * their own layers over a wall from PaintMasonry, so the order of those calls matters. Boulders
 * and columns draw from the caller's Dice, so whatever is drawn before them changes how they look.
 */
#include "practice/art/Stonework.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace art {

// Cut like a gem: the nearest of some planes is what one sees.
void PaintBoulder(Strip &strip, float x, float foot, float half, float height, const Stone &stone,
                  Dice &dice) {
    // The first three are a direction of length 1, `away` the distance from the middle along it,
    // in shares of the boulder's half size. y grows downwards, as on the strip.
    struct Plane {
        float x, y, z, away, light;
    };
    std::vector<Plane> planes;
    const auto add = [&](float turn, float tilt, float away) {
        const Plane plane{std::cos(turn) * std::sin(tilt), std::sin(turn) * std::sin(tilt), std::cos(tilt),
                          away, 0};
        planes.push_back(plane);
        planes.back().light =
            0.5f * plane.x - 0.72f * plane.y + 0.48f * plane.z + dice.Between(-0.06f, 0.06f);
    };
    // Three rings of planes, from steep sides to a nearly flat front. The steepest tilt is 1.4 +
    // 0.12 = 1.52, just short of a right angle (1.571), so plane.z stays above 0 and can be
    // divided by below.
    constexpr float round = 6.2832f;
    for (auto [count, tilt, away] : {std::tuple(9, 1.4f, 0.94f), {7, 1.0f, 0.93f}, {5, 0.5f, 0.84f}})
        for (int i = 0; i < count; ++i)
            add((static_cast<float>(i) + dice.Between(0, 0.8f)) * round / static_cast<float>(count),
                tilt + dice.Between(-0.12f, 0.12f), away + dice.Between(-0.1f, 0.06f));

    // The middle lies 0.38 of the height above the foot, so the lower end of the body is cut off
    // by the ground. With height 100 and foot 200, high is 62 and middle 162: the body would reach
    // from 100 to 224, but painting stops at 200.
    const float high = height * 0.62f, middle = foot - height + high;
    strip.Paint(x - half * 1.1f, foot - height * 1.1f, x + half * 1.1f, foot, [&](float px, float py) {
        const float u = (px - x) / half, v = (py - middle) / high;
        float nearest = 1e9f, second = 1e9f;
        const Plane *seen = nullptr;
        for (const Plane &plane : planes) {
            // How far in front of the middle this plane lies at (u, v). The body is what all the
            // planes enclose, so the smallest z is its surface.
            const float z = (plane.away - plane.x * u - plane.y * v) / plane.z;
            if (z < nearest) {
                second = nearest;
                nearest = z;
                seen = &plane;
            } else {
                second = std::min(second, z);
            }
        }
        // Multiplying by the plane's z turns the depth along the view into the distance to the
        // line where the plane crosses z = 0, which is the outline; the smaller radius makes that
        // pixels.
        const float inside = nearest * seen->z * std::min(half, high);
        // Covered already gives 0 from -0.125 down, so leaving at -0.3 saves the noise without
        // cutting into the smooth edge.
        if (inside < -0.3f) return Colour();
        const float grain = strip.Noise(px, py, 9, 3) - 0.5f, light = seen->light + 0.22f * grain;
        Colour colour = stone.shade.Mix(stone.plain, Smooth(0.05f, 0.32f, light))
                            .Mix(stone.light, Smooth(0.62f, 0.9f, light));
        // Where two planes are almost equally near there is an edge between them, and it catches
        // some light unless it lies in the dark.
        colour = colour.Mix(stone.light,
                            0.4f * Smooth(0.05f, 0.01f, second - nearest) * Smooth(0.1f, 0.5f, light));
        // Moss lies on the upper part: without grain it begins at v = -0.63 and is full at -0.71,
        // where -1 is the top. Grain moves that border by up to 0.45 either way.
        colour = colour.Mix(stone.moss.Mix(stone.shade, Smooth(0.9f, 0.4f, light)),
                            Smooth(0.28f, 0.36f, -v - 0.35f + 0.9f * grain));
        return colour.Mix(stone.shade, 0.5f * Smooth(7, 1, foot - py)).WithAlpha(Covered(inside));
    });
}

// Remembers the course it is in, because Paint goes through a whole line of pixels at one y before
// the next. Length and shift are worked out anew just when the course changes.
void PaintMasonry(Strip &strip, const Part &part, float course, const Stone &stone, const Form &form) {
    // A steady number from 0 to 1 for a pair of numbers, read from the noise at places far apart.
    // It depends on nothing painted before, so a block keeps its look however much of the wall is
    // painted.
    const auto chance = [&](float a, float b) { return strip.Noise(a * 71.3f, b * 53.7f, 31, 1); };
    float row = -1, length = 0, shift = 0;  // of the course that is being painted
    strip.Paint(part.left, part.top, part.right, part.bottom, [&](float x, float y) {
        const float inside = form(x, y);
        if (inside < -0.3f) return Colour();
        // Paint begins no higher than y = 0.125, so `here` is at least 0 and differs from the
        // initial -1. The first pixel inside thus sets a length before anything is divided by it.
        if (const float here = std::floor(y / course); here != row) {
            row = here;
            length = course * (1.7f + 1.1f * chance(row, 3));
            shift = 3 * chance(row, 9);
        }
        // Counted in blocks: with length 40 and shift 1.25, x = 100 gives 3.75, which is column 3,
        // 30 pixels from its left edge and 10 from its right one.
        const float along = x / length + shift, column = std::floor(along);
        const float left = (along - column) * length, top = y - row * course;
        const float right = length - left, bottom = course - top;

        const float own = chance(column + row * 17, row + 5) - 0.5f, grain = strip.Noise(x, y, 13, 3) - 0.5f;
        const float wear = strip.Noise(x, y, 70, 2) - 0.5f;
        float light = 0.42f + 0.5f * own + 0.5f * grain + 0.5f * wear;
        // Each block has edges of its own, and so has the whole.
        light += 0.3f * Smooth(1.9f, 1.1f, std::min(top, right)) -
                 0.25f * Smooth(2.2f, 1.2f, std::min(bottom, left));
        // Looks a little towards the light. If the form is shallower there, this is an upper or
        // right edge: a level top gives -2, an upright right side -1.5, a left side +1.5. Deeper
        // than 4 pixels the second call of `form` is spared, and neither this light nor the moss
        // below appears.
        const float rim = inside < 4 ? form(x + 1.5f, y - 2) - inside : 0.0f;
        light += rim < -0.5f ? 0.5f * Smooth(3.4f, 1.2f, inside) : 0.0f;
        Colour colour = stone.shade.Mix(stone.plain, Smooth(0.12f, 0.36f, light))
                            .Mix(stone.light, Smooth(0.6f, 0.95f, light));
        const float joint = std::min({top, bottom, left, right}) + 0.9f * grain;
        colour = colour.Mix(stone.shade.Darker(0.35f), 0.85f * Smooth(0.95f, 0.4f, joint));
        // Grain and wear make the moss ragged, so that it hangs down from the edge in some places
        // and is missing in others.
        const float growth = inside + 9 * grain + 10 * wear;
        if (rim < -0.3f) colour = colour.Mix(stone.moss, Smooth(3.2f, 2, growth));
        return colour.WithAlpha(Covered(inside));
    });
}

// Three layers from back to front: the wall, the shadow on it, and last the paving, whose front
// ledge covers the top of both.
void PaintCauseway(Strip &strip, float far, float near, const Stone &stone) {
    PaintMasonry(strip, {0, near - 1, strip.Width(), strip.Height()}, 17, stone,
                 [&](float, float y) { return std::min(y - near + 1, 30.0f); });
    strip.Paint(0, near, strip.Width(), strip.Height(), [&](float, float y) {  // the ledge throws a shadow
        return stone.shade.Darker(0.4f).WithAlpha(static_cast<int>(190 * Smooth(near + 15, near + 1, y)));
    });
    // Three rows of paving, deeper towards the viewer. The two powers undo each other, so the
    // borders lie at 0, 0.23, 0.58 and 1 of the depth; with 40 pixels these are 0, 9.2, 23.3 and
    // 40. The clamp keeps the power from a negative number, and 0.999 keeps the ledge below `near`
    // in row 2 instead of starting a row 3.
    const float edge = far + 2, deep = near - far;
    strip.Paint(0, far - 4, strip.Width(), near + 5, [&](float x, float y) {
        const float chipped = 3 * (strip.Noise(x, 30, 15, 2) - 0.5f),
                    inside = std::min(y - edge - chipped, near + 4 + chipped - y);
        if (inside < -0.3f) return Colour();
        const float down = std::clamp((y - edge) / deep, 0.0f, 0.999f),
                    row = std::floor(3 * std::pow(down, 0.75f));
        const float top = edge + deep * std::pow(row / 3, 1.333f),
                    bottom = edge + deep * std::pow((row + 1) / 3, 1.333f);
        // A whole number of stones fits the strip, so that the joints meet where its ends do. A
        // width of 960 gives 32, 25 and 20 stones from far to near; 0.37 of a stone for each row
        // keeps the joints from lining up.
        const float count = std::round(strip.Width() / (30 + 9 * row)),
                    along = x / strip.Width() * count + 0.37f * row;
        const float column = std::floor(along), part = (along - column) * strip.Width() / count;
        const float joint = std::min({y - top, bottom - y, part, strip.Width() / count - part});
        // A stone that is cut by the end of the strip must have one tone on both sides: of 20
        // stones in a row, column 20 becomes 0 again, as at the left end.
        const float own = strip.Noise(std::fmod(column + count, count) * 41, row * 67, 23, 1) - 0.5f,
                    grain = strip.Noise(x, y * 2, 14, 3) - 0.5f;
        // The upright front of the ledge: bright at its lip, in full shade 4 pixels lower, and
        // without joints.
        if (y > near)
            return stone.plain.Mix(stone.shade, Smooth(near, near + 4, y))
                .Mix(stone.light, 0.5f * Smooth(near + 1.4f, near, y))
                .WithAlpha(Covered(inside));
        const float light = 0.58f + 0.4f * own + 0.5f * grain;
        Colour colour = stone.shade.Mix(stone.plain, Smooth(0.1f, 0.42f, light))
                            .Mix(stone.light, Smooth(0.62f, 1, light));
        colour = colour.Mix(stone.shade.Darker(0.3f), 0.8f * Smooth(0.9f, 0.3f, joint + grain));
        // Stretching y squeezes the patches flat, as they lie on ground seen from a low angle.
        return colour.Mix(stone.moss, 0.8f * Smooth(0.66f, 0.74f, strip.Noise(x, y * 2.5f, 40, 3)))
            .WithAlpha(Covered(inside));
    });
}

void PaintColumn(Strip &strip, float x, float foot, float half, float height, const Stone &stone,
                 Dice &dice) {
    // Slant is drawn before seed; exchanging them would change the column. The seed moves the
    // noise and the drums, so that no two columns need look alike.
    const float drum = half * 1.9f, slant = dice.Between(-0.5f, 0.5f), seed = dice.Between(0, 900);
    strip.Paint(x - half * 1.5f, foot - height - half, x + half * 1.5f, foot, [&](float px, float py) {
        const float up = foot - py;
        const float row = std::floor(up / drum), part = up - row * drum;
        // Each drum sits up to a tenth of `half` off the middle. With the foot's 1.34 that makes
        // at most 1.44, within the 1.5 that is painted to each side.
        const float shifted = px - x - half * 0.1f * std::sin(row * 2.7f + seed);
        const float base = up < half * 0.9f ? (up < half * 0.45f ? 1.34f : 1.18f) : 1.0f;
        const float wide = half * base * (1 - 0.04f * Smooth(2.4f, 0.8f, std::min(part, drum - part)));
        // The broken top slopes with `slant` and is rough by up to 0.45 of `half`. Both together
        // stay below the one `half` that is painted above the height.
        const float u = shifted / wide, top = height + slant * shifted +
                                              half * 0.9f * (strip.Noise(px * 2 + seed, seed, 9, 2) - 0.5f);
        const float inside = std::min((1 - std::abs(u)) * wide, top - up);
        if (inside < -0.3f) return Colour();
        // The angle around the drum, which crowds the flutes towards its sides as on a real
        // cylinder. The smooth edge reaches slightly beyond 1, where asin has no answer, hence the
        // clamp.
        const float turn = std::asin(std::clamp(u, -1.0f, 1.0f));
        const float grain = strip.Noise(px + seed, py, 14, 3) - 0.5f;
        const float flute = base > 1 ? 0.0f : std::cos(turn * 8);
        const float light = 0.42f + 0.5f * std::sin(turn + 0.15f) - 0.28f * Smooth(0.5f, 1, std::abs(u)) +
                            0.12f * flute + 0.45f * grain;
        Colour colour = stone.shade.Mix(stone.plain, Smooth(0.14f, 0.34f, light))
                            .Mix(stone.light, Smooth(0.66f, 0.92f, light));
        colour = colour.Mix(stone.shade.Darker(0.3f),
                            0.8f * Smooth(1.1f, 0.4f, std::min(part, drum - part) + grain));
        return colour.Mix(stone.moss, Smooth(2.6f, 1.4f, top - up + 5 * grain)).WithAlpha(Covered(inside));
    });
}

// First a plain wall in the outline of the head, then the face as see-through light and shade over
// it, so that the joints of the blocks run on through its features.
void PaintGuardian(Strip &strip, float x, float foot, float half, float height, const Stone &stone) {
    const auto bump = [](float at, float middle, float wide) {
        const float away = (at - middle) / wide;
        return std::exp(-away * away);
    };
    // Above the brow it has a crown of rows, narrower and narrower; on the last one somebody can stand.
    constexpr float brow = -0.56f, row = 0.13f;
    // In shares of `half`. The top is at v = -1.12, so the crown has five rows; with half 50 they
    // are 51, 46, 41, 36 and 31 wide to each side, the last of them very low.
    const auto widthAt = [](float v) {
        return v < brow ? 1.02f - 0.1f * std::floor((brow - v) / row) : 1.03f;
    };
    // How far the face stands out, from its middle (0, 0) to its edges at 1.
    const auto relief = [&](float u, float v) {
        const float side = std::abs(u);
        // A rounded head that the features are added to. Near the lower corners the term falls
        // below 0, and the root needs the max.
        float out = 0.95f * std::sqrt(std::max(0.0f, 1 - 0.62f * u * u - 0.5f * v * v));
        const float bridge = Smooth(-0.34f, 0.16f, v);
        out += 0.34f * bridge * bump(u, 0, 0.06f + 0.08f * bridge) * Smooth(0.25f, 0.19f, v);  // the nose
        out += 0.06f * bump(side, 0.15f, 0.05f) * bump(v, 0.16f, 0.05f);                       // its wings
        out += 0.09f * bump(v, -0.3f - 0.1f * std::sin(side * 4.4f), 0.045f) *
               Smooth(0.82f, 0.62f, side);  // brows
        // `side` is the same left and right, so one formula makes both eyes: a dome for the lid
        // here, and further down a thin groove near its lower edge that closes it.
        const float lid = std::hypot((side - 0.37f) / 0.25f, (v + 0.08f) / 0.12f);
        out += 0.1f * std::sqrt(std::max(0.0f, 1 - lid * lid));
        // v grows downwards, so the smaller value lifts the corners: 0.46 in the middle, 0.36 at u
        // = 0.4. Both lips and the line between them follow this curve.
        const float smile = 0.46f - 0.1f * u * u / 0.16f;
        out += 0.09f * bump(v, smile - 0.055f, 0.045f) * Smooth(0.36f, 0.2f, side);
        out += 0.11f * bump(v, smile + 0.065f, 0.055f) * Smooth(0.32f, 0.14f, side);
        out -= 0.09f * bump(v, smile, 0.016f) * Smooth(0.42f, 0.34f, side);
        out -= 0.07f * bump(v, 0.03f - 0.05f * bump(side, 0.37f, 0.2f) + 0.05f, 0.016f) *
               Smooth(0.27f, 0.2f, std::abs(side - 0.37f));
        out += 0.08f * bump(u, 0, 0.2f) * bump(v, 0.76f, 0.12f);  // the chin
        out +=
            0.14f * bump(side, 0.94f, 0.07f) * Smooth(-0.4f, -0.3f, v) * Smooth(0.62f, 0.4f, v);  // long ears
        if (v < brow) {
            const float rows = (brow - v) / row, part = rows - std::floor(rows);
            out += 0.1f + 0.07f * std::sin(part * 3.14f) *
                              (0.6f + 0.4f * std::cos(u * 30 * (1 + 0.1f * std::floor(rows))));
        }
        return out;
    };
    const float middle = foot - height * 0.44f, high = height * 0.5f;
    PaintMasonry(strip, {x - half * 1.1f, foot - height - 4, x + half * 1.1f, foot}, half * 0.24f, stone,
                 [&](float px, float py) {
                     const float wide = widthAt((py - middle) / high) * half;
                     return std::min(wide - std::abs(px - x), py - foot + height);
                 });
    strip.Paint(x - half * 1.1f, foot - height, x + half * 1.1f, foot, [&](float px, float py) {
        constexpr float step = 0.012f;
        const float u = (px - x) / half, v = (py - middle) / high;
        if (std::abs(u) > widthAt(v) || py < foot - height) return Colour();
        // Slopes are taken from both sides of the point, four calls of `relief` for each pixel. A
        // smaller step would sharpen fine grooves, a larger one would wash them out.
        const float slopeX = (relief(u + step, v) - relief(u - step, v)) / (2 * step),
                    slopeY = (relief(u, v + step) - relief(u, v - step)) / (2 * step);
        // How squarely the surface faces the light. Level stone gives 0.62, and from 0.45 to 0.62
        // the alpha below is 0, so the bare wall shows; steeper parts get shade or light.
        const float light =
            (-0.5f * slopeX + 0.62f * slopeY + 0.62f) / std::sqrt(slopeX * slopeX + slopeY * slopeY + 1);
        const Colour colour = light < 0.45f ? stone.shade : stone.light;
        return colour.WithAlpha(static_cast<int>(
            235 * (light < 0.45f ? Smooth(0.45f, -0.05f, light) : 0.75f * Smooth(0.62f, 1.0f, light))));
    });
}

// Pole, knob and rod come first, the cloth over them. The seed shifts the waves, the tears and the
// holes, so that neighbours do not move alike.
void PaintBanner(Strip &strip, float x, float foot, float high, Colour light, Colour plain, Colour deep,
                 unsigned seed) {
    const float top = foot - high, wide = high * 0.26f, length = high * 0.72f;
    const auto phase = static_cast<float>(seed);
    strip.Polygon({{x - 1.2f, foot}, {x - 0.9f, top - 4}, {x + 0.9f, top - 4}, {x + 1.2f, foot}}, 0x2E2430);
    strip.Blob(x, top - 5, 2, 3, 0xD98A2B);
    strip.Polygon({{x - 2, top + 1}, {x + wide + 3, top - 1}, {x + wide + 3, top + 1}, {x - 2, top + 3}},
                  0x4A3038);
    strip.Paint(x - 2, top, x + wide + high * 0.4f, top + length + 4, [&](float px, float py) {
        // Nothing at the rod, most at the lower end: with a pole of 100 the cloth is blown 5
        // pixels aside halfway down and 20 at the end, give or take the sway.
        const float down = (py - top) / length,
                    blown = high * 0.2f * down * down + 2.4f * std::sin(down * 7 + phase) * down;
        const float u = (px - x - blown) / wide, fold = std::sin(u * 6 + down * 5 + phase);
        // Where the cloth ends at this place, as a share of its length: between 0.64 and 1,
        // shorter towards its sides.
        const float torn = 1 - 0.26f * strip.Noise(px * 1.5f, phase * 7, 9, 3) - 0.2f * std::abs(u - 0.5f);
        const float hole = strip.Noise(px, py + phase * 9, 12, 2);
        // The nearest of all edges counts: sides, torn end, holes and rod. Noise above 0.79 is a
        // hole, and 30 turns its excess into something like pixels.
        const float inside =
            std::min({u * wide, (1 - u) * wide, (torn - down) * length, (0.79f - hole) * 30, py - top});
        if (inside < -0.3f) return Colour();
        Colour colour = deep.Mix(plain, Smooth(-0.5f, 0.1f, fold)).Mix(light, Smooth(0.45f, 0.9f, fold));
        // Measured in pixels along the blown cloth, so that the ring stays round on it but sways
        // with it.
        const float ring = std::hypot((u - 0.5f) * wide, (down - 0.34f) * length);
        colour = colour.Mix(0xF4B65A, 0.85f * Smooth(1.6f, 0.9f, std::abs(ring - wide * 0.27f)));
        return colour.WithAlpha(Covered(inside));
    });
}

}  // namespace art
