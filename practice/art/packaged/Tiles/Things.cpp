/*
 * Paints single things in the colours of a land onto a strip that the caller owns, either over
 * finished earth or on an empty tile. Paint goes on from back to front, so the order of calls
 * decides what covers what, such as an outline before its body. Some things build on others: clods
 * are small stones, and flowers and mushrooms start from a tuft. Nothing is kept between calls;
 * what varies comes from the arguments and the strip's grain.
 */
#include "practice/art/packaged/Tiles/Things.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Palette.h"
#include "practice/art/packaged/Tiles/Ground.h"

namespace art {

using namespace palette;

namespace {

constexpr float edge = tileSize;

}  // namespace

void PaintClods(Strip &tile, const Terrain &terrain, unsigned seed) {
    Dice dice(seed * 977 + 5);
    dice.Between(0, 1);
    const int count = dice.Whole(3, 5);
    for (int i = 0; i < count; ++i) {
        // One in each corner, more or less, so that they don't lie on each other.
        const float x = 6.5f + 11 * static_cast<float>(i % 2) + dice.Between(-2, 2);
        // Clods 0 to 3 take the corners around 6.5 and 17.5. A fifth one, i = 4, falls on the
        // corner of the first again and therefore stays at size 1.
        const float y = 6.5f + 11 * static_cast<float>(i / 2 % 2) + dice.Between(-2, 2);
        const float size = i < 4 ? dice.Between(1.2f, 4.4f) : 1;
        PaintStone(tile, terrain, x, y, size, size * 0.72f, seed + static_cast<unsigned>(i), 0.84f);
    }
}

// Measures each point in units of the radii, so neither may be 0. The box of 1.3 radii is ample,
// since the outline reaches 0.9 + 0.09 + 0.06 = 1.05 at most.
void PaintStone(Strip &tile, const Terrain &terrain, float x, float y, float radiusX, float radiusY,
                unsigned seed, float buried) {
    const auto turn = static_cast<float>(seed) * 3.7f;
    const auto tint = [&](Colour colour) { return colour.Mix(terrain.earth.deep, buried); };
    const Colour shade = terrain.earth.shade.Mix(terrain.earth.deep, buried - 0.3f);
    tile.Paint(x - radiusX * 1.3f - 1, y - radiusY * 1.3f - 1, x + radiusX * 1.3f + 1, y + radiusY * 1.3f + 1,
               [&](float px, float py) {
                   // Whole multiples of the angle, 3 and 5, keep the outline closed where atan2
                   // jumps from pi to minus pi.
                   const float u = (px - x) / radiusX, v = (py - y) / radiusY, angle = std::atan2(v, u);
                   // Few corners, none of them sharp.
                   const float corners =
                       0.9f + 0.09f * std::cos(angle * 3 + turn) + 0.06f * std::cos(angle * 5 - turn);
                   const float inside = (corners - std::hypot(u, v)) * std::min(radiusX, radiusY);
                   if (inside < -1) return Colour();
                   if (inside < -0.1f && v > -0.3f) return shade.WithAlpha(Covered(inside + 0.8f));
                   // Light falls from the upper right: u 0.6 and v -0.6 give 0.78 and light, the
                   // middle gives 0 and plain, the lower left gives -0.78 and deep.
                   const float light = 0.55f * u - 0.75f * v;
                   const Colour colour = tint(terrain.stone.deep)
                                             .Mix(tint(terrain.stone.plain), Smooth(-0.34f, -0.28f, light))
                                             .Mix(tint(terrain.stone.light), Smooth(0.3f, 0.36f, light));
                   return colour.WithAlpha(Covered(inside));
               });
}

// The strip is wettest up to 0.5 from its border and fades out at edgeAt, which the grain moves. A
// corner takes one call for each side.
void PaintShore(Strip &tile, const Terrain &terrain, int side) {
    const Colour wet = terrain.earth.plain.Mix(terrain.earth.shade, 0.7f);
    tile.Paint([&](float x, float y) {
        const float depth = side == 0 ? y : side < 0 ? x : edge - x;
        const float along = side == 0 ? x : y, edgeAt = 6 + 5 * tile.Grain(along, 5, 8, 2);
        return wet.WithAlpha(static_cast<int>(230 * Smooth(edgeAt, 0.5f, depth)));
    });
    if (side != 0) return;
    // The first pair is spelled out as an array because the bare braces after it take their type
    // from it.
    for (auto [x, size] : {std::array{5.0f, 1.5f}, {12, 2.1f}, {18.5f, 1.3f}}) {
        tile.Blob(x, 1.6f, size + 0.4f, size * 0.7f, terrain.earth.shade);
        tile.Blob(x, 1.2f, size, size * 0.6f, terrain.stone.plain.Mix(seaDeep, 0.3f));
    }
}

void PaintRoot(Strip &tile, const Terrain &terrain) {
    auto strand = [&](float x, float y, float reach, float bend, float thickness) {
        // All the shade goes down before any light; in a single loop the shade of each blob would
        // darken the one before it. The strand thins to a fifth of its thickness at the tip.
        for (int i = 0; i <= 30; ++i) {
            const float t = static_cast<float>(i) / 30, width = thickness * (1 - 0.8f * t);
            const float px = x + reach * t, py = y + bend * std::sin(t * 4.2f);
            tile.Blob(px, py + 0.5f, width, width, terrain.earth.shade);
        }
        for (int i = 0; i <= 30; ++i) {
            const float t = static_cast<float>(i) / 30, width = thickness * (1 - 0.8f * t);
            tile.Blob(x + reach * t, y + bend * std::sin(t * 4.2f), width, width * 0.9f,
                      terrain.earth.light.Mix(terrain.earth.deep, 0.6f));
        }
    };
    strand(3.5f, 8, 17, 2.6f, 1.2f);
    // At x 9 the first strand has sunk to about y 10.5, so this one, starting at 9, 10, branches
    // off it.
    strand(9, 10, 9, 7, 0.8f);
}

void PaintBone(Strip &tile, const Terrain &terrain) {
    const Colour bone = paper.Mix(terrain.earth.deep, 0.62f);
    // The whole shape is painted twice, first as shade 0.7 lower, then as bone, so that no shade
    // lies on the bone.
    for (bool shade : {true, false}) {
        const float low = shade ? 0.7f : 0.0f;
        const Colour colour = shade ? terrain.earth.shade.Mix(terrain.earth.deep, 0.4f) : bone;
        tile.Polygon({{7, 14.2f + low}, {16, 8.6f + low}, {17, 10.4f + low}, {8, 16 + low}}, colour);
        for (auto [x, y] : {std::array{6.2f, 13.8f}, {7.6f, 16.4f}, {16.2f, 8}, {17.8f, 10.4f}})
            tile.Blob(x, y + low, 1.6f, 1.5f, colour);
    }
}

// Whoever walks there has their feet at the top of the tile, or a little lower.
constexpr float raised = 6.4f;

void PaintLedge(Strip &tile, const Terrain &terrain, bool endsLeft, bool endsRight) {
    const auto &[light, plain, deep] = terrain.ledge;
    // A side that doesn't end runs 1 past the tile, which leaves its outline outside and lets
    // ledges join without a line.
    const float left = endsLeft ? 1.5f : -1, right = endsRight ? edge - 1.5f : edge + 1;
    constexpr float back = 7, front = 15.4f, bottom = 19;
    auto slab = [&](float x0, float y0, float x1, float y1, Colour colour) {
        tile.Polygon({{x0, y0 - raised}, {x1, y0 - raised}, {x1, y1 - raised}, {x0, y1 - raised}}, colour);
    };
    for (auto [ends, x] : {std::pair(endsLeft, 4.0f), {endsRight, edge - 8}})  // brackets
        if (ends) {
            slab(x, bottom - 1, x + 4, edge - 1, deep.Mix(ink, 0.35f));
            slab(x + 1.6f, bottom - 1, x + 3.4f, edge - 1.6f, deep);
        }
    // With raised at 6.4 the outline starts at 7 - 0.6 - 6.4 = 0, the very top of the tile;
    // raising the ledge further would cut it off.
    slab(left - 0.6f, back - 0.6f, right + 0.6f, bottom + 0.7f, ink);
    slab(left, back, right, front, light);
    slab(left, back, right, back + 1, light.Mix(paper, 0.45f));
    slab(left, front, right, bottom, plain);
    slab(left, bottom - 1.4f, right, bottom, deep);
    for (float seam : {9.9f, 12.7f}) slab(left, seam, right, seam + 0.45f, plain.Mix(light, 0.45f));
    if (endsLeft || endsRight) {  // boards end here
        const float joint = endsLeft ? 15.0f : 8.0f;
        slab(joint, 10.3f, joint + 0.5f, 12.7f, plain);
        // The nails don't go through slab and have to subtract raised themselves.
        for (float nail : {joint - 1.4f, joint + 1.9f}) tile.Blob(nail, 11.5f - raised, 0.4f, 0.4f, deep);
    }
    slab(left, front, right, front + 0.5f, deep);
}

void PaintBridge(Strip &tile, const Terrain &terrain) {
    const auto &[light, plain, deep] = terrain.ledge;
    // Three planks 8 apart fill the 24 of a tile, so the next tile goes on at 24.7 with the same
    // gap of 1.4 between planks 6.6 wide.
    for (int plank = 0; plank < 3; ++plank) {
        const float x = 0.7f + 8 * static_cast<float>(plank), lower = (plank == 1 ? 0.5f : 0.0f) - raised;
        auto part = [&](float inset, float y0, float y1, Colour colour) {
            tile.Polygon({{x + inset, y0 + lower},
                          {x + 6.6f - inset, y0 + lower},
                          {x + 6.6f - inset, y1 + lower},
                          {x + inset, y1 + lower}},
                         colour);
        };
        part(-0.5f, 7.6f, 18.2f, ink);
        part(0, 8.2f, 15, light);
        part(0, 8.2f, 9.2f, light.Mix(paper, 0.45f));
        part(0, 15, 17.6f, plain);
        part(2.6f, 9.6f, 14.6f, plain.Mix(light, 0.6f));
    }
    for (float rope : {9.2f - raised, 14.2f - raised}) {
        tile.Polygon({{-1, rope}, {25, rope}, {25, rope + 1.3f}, {-1, rope + 1.3f}}, deep);
        tile.Polygon({{-1, rope}, {25, rope}, {25, rope + 0.7f}, {-1, rope + 0.7f}}, rice);
    }
}

void PaintVine(Strip &tile, const Terrain &terrain) {
    const Leaves &turf = terrain.turf;
    const auto faded = [&](Colour colour) { return colour.Mix(terrain.earth.shade, 0.25f); };
    // One full wave over the height of the tile brings the stem back to x 12 at the bottom, where
    // a tile below starts.
    auto x = [](float y) { return edge / 2 + 1.6f * std::sin(y / edge * 6.2832f); };
    for (float y = 0; y < edge; y += 0.4f) tile.Blob(x(y), y, 0.9f, 0.6f, faded(turf.shade));
    for (int leaf = 0; leaf < 6; ++leaf) {
        // The last leaf is at 22 on the right and the first at 2 on the left, so stacked tiles
        // keep both the spacing of 4 and the change of sides.
        const float side = leaf % 2 ? 1.0f : -1.0f, y = 2 + 4 * static_cast<float>(leaf);
        tile.Blob(x(y) + side * 2.9f, y + 0.8f, 2.8f, 1.4f, faded(turf.deep), side * 0.5f);
        tile.Blob(x(y) + side * 3.1f, y + 0.4f, 2.1f, 0.7f, faded(turf.plain), side * 0.5f);
    }
    tile.Blob(x(13), 13, 3.6f, 3.6f, terrain.flower.WithAlpha(70), 0, 1);
    tile.Blob(x(13), 13, 1.3f, 1.5f, terrain.flower);
}

void PaintCrate(Strip &tile, const Terrain &terrain) {
    const auto &[light, plain, deep] = terrain.ledge;
    auto box = [&](float x0, float y0, float x1, float y1, Colour colour) {
        tile.Polygon({{x0, y0}, {x1, y0}, {x1, y1}, {x0, y1}}, colour);
    };
    box(0.5f, 1.5f, 23.5f, 23.5f, ink);
    box(1.2f, 2.2f, 22.8f, 12, light);
    box(1.2f, 2.2f, 22.8f, 3.2f, light.Mix(paper, 0.5f));
    box(1.2f, 12, 22.8f, 22.8f, plain);
    for (float x : {1.2f, 19.4f}) box(x, 12, x + 3.4f, 22.8f, light.Mix(plain, 0.4f));
    // Painted after the corner boards, so that the line under the lid crosses them.
    box(1.2f, 12, 22.8f, 13, deep);
    tile.Blob(12, 17.4f, 3.6f, 3.6f, goldDeep);
    tile.Blob(12.3f, 17.1f, 2.9f, 2.9f, gold);
    tile.Blob(13, 16.4f, 1, 1, goldLight);
}

void PaintFlowers(Strip &tile, const Terrain &terrain, Colour colour, unsigned seed) {
    Dice dice(seed);
    dice.Between(0, 1);
    PaintTuft(tile, terrain, 6);
    for (int i = 0; i < 5; ++i) {
        const float foot = 3.5f + static_cast<float>(i) * 4.2f + dice.Between(-0.8f, 0.8f);
        const float height = dice.Between(7, 14), lean = dice.Between(-2, 2), size = dice.Between(1.1f, 1.5f);
        tile.Blade(foot, edge, height + 3, lean, 1.1f, terrain.turf.deep);
        // The stem is 3 longer than the bloom is high, and the lean counts with the square of the
        // share. Height 12 and lean 2 give a share of 0.8 and a shift of 1.28.
        const float share = height / (height + 3), x = foot + lean * share * share, y = edge - height;
        for (int petal = 0; petal < 5; ++petal) {
            // Petals stand a fifth of a full turn apart, 1.2566. As y grows downwards, petal 1
            // lies below and petal 2 to the left, away from the light, and these two are darkened.
            const float turn = static_cast<float>(petal) * 1.2566f + 0.3f;
            tile.Blob(x + std::cos(turn) * size, y + std::sin(turn) * size * 0.85f, size * 0.75f,
                      size * 0.66f, petal > 0 && petal < 3 ? colour.Darker(0.16f) : colour);
        }
        tile.Blob(x, y, size * 0.6f, size * 0.55f, gold);
    }
}

void PaintTuft(Strip &tile, const Terrain &terrain, float height) {
    Dice dice(static_cast<unsigned>(height) * 13 + 1);
    const int blades = 15;
    for (int i = 0; i < blades; ++i) {
        const float far = static_cast<float>(i) / (blades - 1);
        // A parabola, 1 in the middle and 0 at both ends, so the outermost blades get only 0.45 of
        // the height before the dice change it.
        const float middle = 1 - std::pow(2 * far - 1, 2.0f);
        // The index runs 0, 2, 1 and over again, so blades side by side never share a colour.
        const Colour colour = std::array{terrain.turf.deep, terrain.turf.plain,
                                         terrain.turf.light}[static_cast<std::size_t>(i * 2 % 3)];
        tile.Blade(3 + far * 18, edge, height * (0.45f + 0.55f * middle) * dice.Between(0.75f, 1.1f),
                   (far - 0.5f) * height * 0.8f + dice.Between(-1, 1), 2, colour);
    }
}

void PaintPebbles(Strip &tile, const Terrain &terrain) {
    for (auto [x, size] : {std::array{5.5f, 2.2f}, {17.5f, 2.8f}, {11, 3.6f}}) {
        // The lower rim falls below the tile: size 3.6 has its middle at 22.2 and would reach
        // 25.08, so the pebble seems to sink in.
        const float y = edge - size * 0.5f;
        tile.Blob(x, y, size + 0.5f, size * 0.8f + 0.5f, ink);
        tile.Blob(x, y, size, size * 0.8f, terrain.stone.plain);
        tile.Blob(x + size * 0.2f, y - size * 0.2f, size * 0.62f, size * 0.46f, terrain.stone.light);
    }
}

void PaintMushrooms(Strip &tile, const Terrain &terrain) {
    PaintTuft(tile, terrain, 5);
    for (auto [x, height, size] : {std::array{7.5f, 6.0f, 3.2f}, {15.5f, 10, 4.6f}}) {
        const float top = edge - height;
        tile.Polygon({{x - 1.2f, edge}, {x - 0.9f, top}, {x + 0.9f, top}, {x + 1.2f, edge}},
                     paper.Mix(riceDeep, 0.3f));
        tile.Paint(x - size - 1, top - size, x + size + 1, top + 1.4f, [&](float px, float py) {
            // Only the upper half of the ellipse is kept, with v = 0 at the flat underside. Height
            // 10 and size 4.6 put that at 15 and the crown at about 10.6, so the cap hides the end
            // of the stem.
            const float u = (px - x) / size, v = (top + 1 - py) / (size * 0.95f);
            const float inside = (1 - std::hypot(u, v)) * size;
            if (v < 0 || inside < -0.6f) return Colour();
            if (inside < 0.1f) return ink.WithAlpha(Covered(inside + 0.5f));
            return terrain.otherFlower.Mix(lacquerDeep, Smooth(0.2f, 0.3f, -u * 0.6f - v * 0.3f + 0.2f))
                .WithAlpha(255);
        });
        tile.Blob(x + size * 0.3f, top - size * 0.2f, size * 0.22f, size * 0.2f, paper);
        tile.Blob(x - size * 0.35f, top - size * 0.05f, size * 0.16f, size * 0.15f, paper);
    }
}

}  // namespace art
