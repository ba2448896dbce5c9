/*
 * Paints one square of ground in layers, all within the constructor, so that a finished piece only
 * hands out its strip. Earth comes first, turf covers it under an open top, loose strokes lie on
 * the turf, and the feet of walls come last. The layers share one measure, how deep a point lies
 * behind the open sides. What touches a border must not depend on the variant, or neighbours would
 * no longer join.
 */
#include "practice/art/packaged/Tiles/Ground.h"

#include <algorithm>
#include <cmath>

#include "practice/art/Palette.h"

namespace art {

namespace {

constexpr float edge = tileSize;

}  // namespace

Ground::Ground(const Terrain &terrain, int open, unsigned variant)
    : terrain(terrain), open(open), variant(variant), strip(tileSize, tileSize, 100 + terrain.set) {
    PaintEarth();
    if (open & openAbove) {
        PaintTurf();
        PaintStrokes();
    }
    if (open & openAboveLeft) PaintFoot(0);
    if (open & openAboveRight) PaintFoot(edge);
}

// Closed sides keep the depth 99 and so drop out of the minimums. Each border wavers along its own
// length only, since the other coordinate given to Grain is fixed.
Ground::Depths Ground::DepthsAt(float x, float y) const {
    Depths depths;
    if (open & openAbove) depths.above = y - 0.2f - 1.6f * strip.Grain(x, 3, 8, 2);
    if (open & openLeft) depths.left = x - 0.3f - 1.8f * strip.Grain(5, y, 8, 2);
    if (open & openRight) depths.right = edge - x - 0.3f - 1.8f * strip.Grain(15, y, 8, 2);
    if (open & openBelow) depths.below = edge - y - 1 - 5 * strip.Grain(x, 9, 8, 2);
    constexpr float round = 6;
    const float across = std::min(depths.left, depths.right), down = std::min(depths.above, depths.below);
    // A corner is a quarter circle of radius 6: with across and down both 1 it gives 6 - 7.07 =
    // -1.07, outside, though either side alone would count the point as inside.
    depths.inside = across < round && down < round ? round - std::hypot(round - across, round - down)
                                                   : std::min(across, down);
    return depths;
}

void Ground::PaintEarth() {
    const float turn = static_cast<float>(variant) * 5.3f;
    strip.Paint([&](float x, float y) {
        const Depths depths = DepthsAt(x, y);
        if (depths.inside < -0.2f) return Colour();
        auto near = [](float depth) { return std::exp(-std::max(depth, 0.0f) / 7); };
        const float light = 1.1f * near(depths.above) + 0.8f * near(depths.right) - 0.3f * near(depths.left) -
                            0.7f * near(depths.below);
        // Calm at the borders: any two pieces join, and nothing repeats with every tile.
        const float calm = Smooth(0, 6, std::min({x, edge - x, y, edge - y}));
        const float tone = light + 0.22f * calm * (strip.Grain(x + turn, y - turn, 8) - 0.5f);
        const auto &earth = terrain.earth;
        // Away from open sides the tone is near 0, which leaves deep. An open top adds up to 1.1
        // and climbs through plain to light; an open bottom takes up to 0.7 away and ends in
        // shade.
        const Colour colour = earth.shade.Mix(earth.deep, Smooth(-0.16f, -0.12f, tone))
                                  .Mix(earth.plain, Smooth(0.13f, 0.17f, tone))
                                  .Mix(earth.light, Smooth(0.44f, 0.48f, tone));
        return colour.WithAlpha(Covered(depths.inside));
    });
}

// Near an open left or right side the bend sinks from 14.2 to 18.2, so the turf wraps around the
// corner.
float Ground::Front(const Depths &depths) const {
    return 14.2f + 4 * Smooth(7, 1, std::min(depths.left, depths.right));
}

// How far above the tip of what hangs over the edge there a point lies.
float Ground::Fringe(float x, float y, float front, unsigned row) const {
    const auto &[width, length, pointed] = terrain.fringe;
    // A whole number of columns fills the tile, so the pattern closes at the border: a width of
    // 4.8 gives 5.
    const int columns = static_cast<int>(std::lround(edge / width));
    const float place = x / edge * static_cast<float>(columns) + 0.5f * static_cast<float>(row);
    const float column = std::floor(place), across = std::abs(place - column - 0.5f) * 2;
    // Row 1 is shifted by half a column and runs past the last one. The remainder turns that into
    // column 0, whose other half starts the next tile.
    const int number = static_cast<int>(column) % columns;
    // The outermost ones are the same everywhere, since neighbours continue them.
    const bool isShared = number < 2 || number >= columns - 1;
    Dice dice(static_cast<unsigned>(number) * 7919 + row * 104729 + (isShared ? 0 : variant * 1299709) + 17);
    dice.Between(0, 1);
    const float shape = pointed ? 1 - across : std::sqrt(std::max(0.0f, 1 - across * across));
    return front + length * dice.Between(0.35f, 1) * shape - y;
}

void Ground::PaintTurf() {
    const Leaves &turf = terrain.turf;
    strip.Paint([&](float x, float y) {
        const Depths depths = DepthsAt(x, y);
        if (depths.inside < -0.2f) return Colour();
        const float front = Front(depths);
        // The farther row hangs lower by 0.35 of the fringe length and shows in the deep colour
        // between the tips of the nearer one.
        const float farther = Fringe(x, y, front + terrain.fringe.length * 0.35f, 1),
                    nearer = Fringe(x, y, front, 0);
        const float inside = std::max(farther, nearer);
        if (inside < -0.2f) {  // what hangs there throws a shadow
            const float shadow = Smooth(-4.5f, 0, inside);
            return palette::ink.WithAlpha(Covered(depths.inside) * static_cast<int>(90 * shadow) / 255);
        }
        const float calm = Smooth(0, 5, std::min(x, edge - x));
        const float turn = static_cast<float>(variant) * 5.3f;
        const float patch = calm * (strip.Grain(x + turn, y * 1.7f, 12) - 0.5f);
        Colour colour = turf.light.Mix(turf.plain, Smooth(6.5f, 7.5f, y + 7 * patch) * 0.55f)
                            .Mix(turf.plain, Smooth(front - 3.4f, front - 2.8f, y));
        if (nearer < 0) colour = turf.deep;
        return colour.WithAlpha(std::min(Covered(depths.inside), Covered(inside)));
    });
}

// Single blades and grains on top.
void Ground::PaintStrokes() {
    // Keeping x between 4 and 20 spares the side borders, and y up to 13 stays above the front at
    // 14.2.
    Dice dice(variant * 31 + 7);
    for (int i = 0; i < 7; ++i) {
        const float x = dice.Between(4, edge - 4), y = dice.Between(5, 13);
        const Colour colour = i % 3 ? terrain.turf.plain.Mix(terrain.turf.deep, 0.45f) : terrain.turf.light;
        if (terrain.fringe.pointed) {
            strip.Blade(x, y, dice.Between(1.8f, 3.2f), 0.8f, 0.9f, colour);
            strip.Blade(x - 0.5f, y, dice.Between(1.4f, 2.6f), -0.8f, 0.9f, colour);
        } else {
            strip.Blob(x, y, dice.Between(0.5f, 1.1f), 0.4f, colour);
        }
    }
}

void Ground::PaintFoot(float side) {
    const Leaves &turf = terrain.turf;
    strip.Paint([&](float x, float y) {
        const float away = std::abs(x - side);
        const float bend = 2.2f * strip.Grain(3, y, 6, 2);
        // The foot is half an ellipse against the side, widest at y 8.5 and gone 9 above or below
        // that, where the test for a negative value spares the root.
        const float round = 1 - std::pow((y - 8.5f) / 9, 2.0f);
        const float inside = round < 0 ? -9 : (4 + bend) * std::sqrt(round) - away;
        if (inside < -0.2f) {
            return palette::ink.WithAlpha(static_cast<int>(70 * Smooth(-4, 0, inside) * Smooth(20, 14, y)));
        }
        const Colour colour =
            turf.light.Mix(turf.plain, Smooth(5, 9, y)).Mix(turf.deep, Smooth(14, 14.6f, y));
        return colour.WithAlpha(Covered(inside));
    });
}

}  // namespace art
