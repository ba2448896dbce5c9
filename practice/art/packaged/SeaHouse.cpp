// A house by the sea, on an island of its own: beach, jetty, lagoon.

#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Foliage.h"
#include "practice/art/Landscape.h"
#include "practice/art/Scene.h"
#include "practice/art/Stonework.h"
#include "practice/art/packaged/Decorations/Decoration.h"
#include "practice/art/packaged/Decorations/Joinery.h"
#include "practice/art/packaged/Family.h"
#include "practice/land/Place.h"

namespace art {
namespace {

using namespace palette;
using land::Thing;

constexpr int map = 5;
// Many painters below have a walk of their own, the row of their picture that one walks on, and
// DrawFamily sets that row against ground. A new walk in a painter needs the same change where its
// picture is put.
constexpr float horizon = 492, ground = 600, mapWidth = 2304;

constexpr Colour highSky = 0x009EFF, nearSea = 0x2FA7C4, shallows = 0x8FE3DA;
constexpr Colour sandLight = 0xFFEFCB, sand = 0xF6DCA0, sandDeep = 0xE2B878, wetSand = 0xD6B082;

// ---- Far away.

Picture DrawSky() {
    // Only 128 wide, because the colour depends on y alone: DrawFamily stretches it across the
    // whole map and nothing shows. Its last row is haze, the colour SeaAt begins with, so sky and
    // sea meet without a line.
    Strip strip(128, 530);
    strip.Paint([](float, float y) {
        return highSky.Mix(skyHigh, Smooth(0, 220, y))
            .Mix(skyLow, Smooth(300, 470, y))
            .Mix(glow, 0.8f * Smooth(450, 522, y))
            .Mix(haze, Smooth(515, 530, y));
    });
    return strip.Drawn();
}

// So far below the horizon.
Colour SeaAt(float y) {
    return haze.Mix(seaLight, Smooth(0, 8, y))
        .Mix(sea, Smooth(4, 40, y))
        .Mix(0x55C0CF, Smooth(30, 100, y))
        .Mix(nearSea, Smooth(110, 240, y));
}

Picture DrawSea() {
    Strip strip(128, 330);
    strip.Paint([](float, float y) { return SeaAt(y); });
    return strip.Drawn();
}

Picture DrawCloud(int width, int height, unsigned seed) {
    Strip strip(width, height, seed);
    Dice dice(seed);
    const auto wide = static_cast<float>(width), high = static_cast<float>(height);
    PaintCloud(strip, wide / 2, high - 1, wide * 0.86f, high * 0.9f, dice);
    return strip.Drawn();
}

Picture DrawIslands(int width, int height, unsigned seed, int count, float distance) {
    Strip strip(width, height, seed);
    const auto high = static_cast<float>(height);
    PaintIslands(strip, seed, count, high, high * 0.4f, high * 0.86f, distance);
    return strip.Drawn();
}

// Small waves that catch the light, larger the nearer they are.
Picture DrawWaves(int width, int height, float size, int count, unsigned seed) {
    Strip strip(width, height, seed);
    Dice dice(seed);
    const auto high = static_cast<float>(height);
    // Goes from the back to the front, so nearer waves are painted over farther ones. depth runs
    // from 0 to just under 1, and with it the factor for the length from 0.4 to 1.4.
    for (int i = 0; i < count; ++i) {
        const float depth = static_cast<float>(i) / static_cast<float>(count), y = 2 + depth * (high - 5);
        const float x = dice.Between(0, strip.Width()),
                    length = size * dice.Between(0.5f, 1.6f) * (0.4f + depth);
        strip.Blob(x + length * 0.3f, y + 0.9f, length * 0.9f, 0.35f + 0.4f * depth, seaDeep.WithAlpha(110));
        strip.Blob(x, y, length, 0.3f + 0.45f * depth, cloud.WithAlpha(dice.Whole(80, 210)));
    }
    return strip.Drawn();
}

// Battens hold its sails like fans.
Picture DrawJunk() {
    Strip strip(64, 60);
    const auto sail = [&](float mast, float foot, float high, float wide) {
        strip.Paint(mast - wide, foot - high - 2, mast + wide, foot, [&](float x, float y) {
            // up is 0 at the foot of the sail and 1 at its top, and u goes from -1 to 1 across it.
            // The outline is written in these two; inside then turns the distance to the nearest
            // edge back into pixels, which gives Covered what it needs for a smooth border.
            const float up = (foot - y) / high, u = (x - mast) / wide;
            const float lee = 0.95f * std::pow(std::max(0.0f, 1 - up * 0.72f), 0.8f),
                        luff = -0.32f + 0.2f * up;
            const float inside = std::min({(lee - u) * wide, (u - luff) * wide, (1 - up + 0.1f * u) * high});
            if (inside < -0.3f) return Colour();
            const float rib = up * 6 + 0.5f * u, part = rib - std::floor(rib);
            return lacquer.Mix(lacquerLight, Smooth(0, 0.8f, u))
                .Mix(lacquerDeep, 0.75f * Smooth(0.16f, 0.06f, part))
                .WithAlpha(Covered(inside));
        });
        Post(strip, mast, foot - high - 3, foot + 3, 1.2f);
    };
    sail(21, 46, 32, 15);
    sail(39, 46, 42, 18);
    strip.Paint(4, 38, 62, 58, [](float x, float y) {
        const float u = (x - 32) / 27, rim = 47 - 5 * std::pow(std::abs(u), 3.0f) - (u < 0 ? 2 * u * u : 0);
        const float inside = std::min({y - rim, 55.5f - 7 * u * u * u * u - y, (1 - std::abs(u)) * 27});
        return wood.Mix(woodDeep, Smooth(1.6f, 3, y - rim))
            .Mix(woodLight, Smooth(1.4f, 0.6f, y - rim))
            .WithAlpha(Covered(inside));
    });
    strip.Blob(32, 55.6f, 25, 1, cloud.WithAlpha(200));
    // Comes last, so that it lies over sails and hull alike and sets the whole boat back into the
    // distance.
    strip.Veil(haze, 0.24f);
    return strip.Drawn();
}

// ---- Beaches. They are seen from slightly above: one walks in the middle of them.

constexpr Leaves beachGrass{0x4E8A5A, 0x7FB25C, 0xB4D26E, 0xE2EE9C};

// Fills what lies between two lines, far above and shore below, both given as a row for each
// column. Plants that grow behind the beach have to be painted before it, so that the sand covers
// their feet, and whatever stands on it afterwards.
void PaintBeach(Strip &strip, const Ridge &far, const Ridge &shore, Dice &dice) {
    strip.Paint([&](float x, float y) {
        const float ripple = 12 * (strip.Noise(x, 50, 64, 3) - 0.5f);
        // dry is how far a point lies below the far edge, wet how far it still is from the water,
        // negative once it is in it. The tests go from the sea inwards: nothing beyond 13 pixels
        // out, clear shallows up to 2.4, foam up to 0, and sand for the rest.
        const float dry = y - far(x), wet = shore(x) + ripple - y;
        if (dry < -0.3f || wet < -13) return Colour();
        if (wet < -2.4f)  // the sand shines through
            return shallows.WithAlpha(static_cast<int>(170 * Smooth(-13, -3, wet)));
        if (wet < 0) return cloud.WithAlpha(dry < 0.3f ? 0 : 245);
        const float patch = dry + 22 * (strip.Noise(x, y * 2.2f, 70, 3) - 0.5f);
        Colour colour = sandLight.Mix(sand, Smooth(4, 22, patch)).Mix(sandDeep, 0.8f * Smooth(36, 90, patch));
        colour =
            colour.Mix(wetSand, Smooth(16, 11, wet + ripple * 0.5f)).Mix(shallows, 0.35f * Smooth(5, 0, wet));
        return colour.WithAlpha(Covered(dry));
    });
    // Tufts on the far side, pebbles and shells where one walks.
    for (float x = 8; x < strip.Width() - 8; x += dice.Between(5, 26)) {
        const float y = far(x) + 1.5f;
        if (shore(x) - y < 12) continue;
        for (int blade = 0; blade < 9; ++blade)
            strip.Blade(x + dice.Between(-4, 4), y + dice.Between(0, 1.5f), dice.Between(4, 10),
                        dice.Between(-4, 4), 1.3f,
                        std::array{beachGrass.deep, beachGrass.plain, beachGrass.light}[blade % 3]);
    }
    for (int i = 0; i < static_cast<int>(strip.Width() / 9); ++i) {
        const float x = dice.Between(10, strip.Width() - 10), y = far(x) + dice.Between(14, 70),
                    size = dice.Between(0.7f, 1.8f);
        // A pebble too near the water is dropped, not thrown again, so narrow beaches have fewer.
        // Its numbers are rolled by then, and skipping it does not change where the next ones
        // fall.
        if (shore(x) - y < 20) continue;
        strip.Blob(x, y + size * 0.5f, size * 1.3f, size * 0.7f, sandDeep);
        strip.Blob(x, y, size, size * 0.7f,
                   std::array<Colour, 4>{paper, petal, 0xB9C4C9, 0xE8A27A}[static_cast<std::size_t>(i % 4)]);
    }
}

Picture DrawLeftShore() {
    constexpr float walk = 40;
    Strip strip(926, 224, 5);
    Dice dice(11);
    // The far edge lies about 9 above walk and comes down to it between columns 820 and 905, while
    // the shore climbs to row 52 by column 900. The beach tapers to some 10 pixels there, where
    // the jetty already lies over it.
    const auto far = [&](float x) {
        return walk - 9 + 3 * strip.Noise(x, 9, 90, 2) + 9 * Smooth(820, 905, x);
    };
    // A bay: the sea comes closer to the right.
    const auto shore = [](float x) { return 260 - 170 * Smooth(60, 640, x) - 38 * Smooth(600, 900, x); };
    PaintBeach(strip, far, shore, dice);
    // max keeps a bush from being cut by the left edge: the last one asks for column 18 with a
    // width of 70 and is moved to 42.
    for (auto [x, y, width] :
         {std::array{40.0f, 112.0f, 50.0f}, {128, 142, 64}, {210, 118, 34}, {18, 168, 70}})
        PaintBush(strip, std::max(x, width * 0.6f), y, width, greenLeaves, dice);
    return strip.Drawn();
}

constexpr Stone reef{0x50628A, 0x8297B4, 0xD6E0DF, leaf};

// The foam comes after the boulder, to hide the line where the stone meets the water.
void PaintReef(Strip &strip, float x, float foot, float half, float height, Dice &dice) {
    PaintBoulder(strip, x, foot, half, height, reef, dice);
    strip.Blob(x, foot - 0.6f, half * 0.98f, 1.4f, cloud.WithAlpha(225));
}

Picture DrawReef(int width, int height, unsigned seed) {
    Strip strip(width, height, seed);
    Dice dice(seed);
    const auto wide = static_cast<float>(width), high = static_cast<float>(height);
    PaintReef(strip, wide * 0.25f, high - 5, wide * 0.2f, high * 0.56f, dice);
    PaintReef(strip, wide * 0.77f, high - 4, wide * 0.18f, high * 0.42f, dice);
    PaintReef(strip, wide * 0.52f, high - 2, wide * 0.28f, high * 0.86f, dice);
    return strip.Drawn();
}

// ---- The jetty.

constexpr Timber oldWood{0x74503F, 0xB08560, 0xE2BE92};

Picture DrawJetty(int width) {
    // The pieces are 256 and 128 wide, whole bays, so they can be set end to end: near piles stand
    // at 32, 96, 160 and 224, and the next piece goes on at 256 + 32 = 288, again 64 farther. The
    // planks, 8 apart, divide both widths too.
    constexpr float walk = 30, first = 32, bay = 128;
    Strip strip(width, 114, 8);
    Dice dice(5);
    const auto end = static_cast<float>(width);
    for (float x = first; x < end; x += bay) {  // the far row of piles
        Post(strip, x + 40, walk, 82, 5, {0x5A4350, 0x7E6260, 0x9C8070});
        strip.Blob(x + 40, 82, 7, 1.3f, cloud.WithAlpha(170));
    }
    strip.Paint(0, walk + 12, end, walk + 30, [](float, float y) {  // the shade below
        return Colour(0x1D5A80).WithAlpha(static_cast<int>(120 * Smooth(walk + 30, walk + 12, y)));
    });
    for (float x = first; x < end; x += bay) {
        Post(strip, x, walk, 99, 7, oldWood);
        Post(strip, x + 64, walk, 99, 7, oldWood);
        PaintLimb(strip, {x + 2, walk + 22, x + 62, 84, 3, 3}, {oldWood.shade, 0x946C50, oldWood.plain});
        for (float pile : {x, x + 64}) {
            Slab(strip, pile - 3.5f, 88, pile + 3.5f, 99, Colour(0x2E6F6A, 150));
            strip.Blob(pile, 99, 9, 1.7f, cloud.WithAlpha(220));
        }
    }
    for (float x = 0; x < end; x += 8) {  // planks lie across, each a little different
        const float tone = dice.Between(0, 0.5f), jut = dice.Between(0, 1);
        const Colour plain = oldWood.plain.Mix(oldWood.light, tone), light = oldWood.light.Mix(cloud, 0.2f);
        strip.Polygon(
            {{x + 1.5f, walk - 7}, {x + 9, walk - 7}, {x + 7.6f, walk + 7 + jut}, {x, walk + 7 + jut}},
            plain);
        strip.Polygon(
            {{x + 1.5f, walk - 7}, {x + 9, walk - 7}, {x + 8.8f, walk - 5.6f}, {x + 1.3f, walk - 5.6f}},
            light);
        // A dark line over the seam. In front, the plank before ends at x - 0.4 and this one
        // begins at x; without the line, what lies under the deck would show between them.
        strip.Polygon(
            {{x + 0.9f, walk - 7}, {x + 1.9f, walk - 7}, {x + 0.5f, walk + 7}, {x - 0.5f, walk + 7}},
            oldWood.shade);
        Slab(strip, x, walk + 7 + jut, x + 7.6f, walk + 9.4f + jut, oldWood.shade.Mix(oldWood.plain, tone));
        strip.Blob(x + 4.5f, walk + 4.6f, 0.6f, 0.5f, oldWood.shade);
    }
    Beam(strip, 0, end, walk + 9, 5, {0x5D3E38, 0x8A6149, 0xB48A66});
    return strip.Drawn();
}

// Two posts in front of it and the rope between them.
Picture DrawRope(int width, int height, std::initializer_list<float> posts, float ropeFrom, float ropeTo) {
    constexpr float top = 4, walk = 24;
    Strip strip(width, height);
    const float sag = 8, middle = (ropeFrom + ropeTo) / 2, half = (ropeTo - ropeFrom) / 2;
    // Blobs half a pixel apart run together into a rope. It hangs as a parabola, from row 9 at the
    // ends to row 17 in the middle, where u is 0.
    for (float x = ropeFrom; x <= ropeTo; x += 0.5f) {
        const float u = (x - middle) / half, y = top + 5 + sag * (1 - u * u);
        strip.Blob(x, y, 1.2f, 1.3f, 0x8A5F36);
        strip.Blob(x, y - 0.4f, 0.9f, 0.7f, std::fmod(x, 3.0f) < 1.5f ? Colour(0xF6DDAE) : Colour(0xD9A66B));
    }
    for (float x : posts) {
        Post(strip, x, top, walk + 12, 5, oldWood);
        strip.Blob(x, top, 3.1f, 1.5f, oldWood.light);
        for (float band : {4.0f, 5.8f, 7.6f})
            Slab(strip, x - 2.9f, top + band, x + 2.9f, top + band + 1.2f, 0xF6DDAE);
    }
    return strip.Drawn();
}

Picture DrawSteps() {  // from the jetty down into the water
    constexpr float walk = 10;
    Strip strip(64, 56);
    for (float x : {10.0f, 54.0f}) {
        Post(strip, x, walk, 48, 5, oldWood);
        strip.Blob(x, 48, 7, 1.4f, cloud.WithAlpha(210));
    }
    for (int step = 0; step < 4; ++step) {
        const float y = walk + static_cast<float>(step) * 9;
        Beam(strip, 7, 57, y, 5, oldWood);
    }
    return strip.Drawn();
}

// ---- The house.

constexpr RoofTiles coralTiles{0xA63A45, 0xE8604C, 0xFF9E74, 0xFFD98A},
    tealTiles{0x1B5A5E, 0x2E8C86, 0x5FC0A8, 0xF4B65A};

// Plain paper first and the shade over it: a darker strip down the left side, then 7 dark rows and
// 2 softer ones at the top, as if a roof threw its shadow there.
void Wall(Strip &strip, float left, float top, float right, float bottom) {
    Slab(strip, left, top, right, bottom, paper);
    Slab(strip, left, top, left + (right - left) * 0.1f, bottom, 0xE9D3BC);
    Slab(strip, left, top, right, top + 7, 0xC8A79A);
    Slab(strip, left, top + 7, right, top + 9, 0xE9D3BC);
}

// Posts, and paper doors between them; some stand open.
void PaintHall(Strip &strip, float left, float right, float top, float floor, int bays) {
    Wall(strip, left, top, right, floor);
    const float bay = (right - left) / static_cast<float>(bays);
    for (int i = 0; i < bays; ++i) {
        const float x = left + bay * static_cast<float>(i);
        // Both callers pass an odd number of bays, so bays / 2 is the one in the middle: 2 of 0 to
        // 4, or 1 of 0 to 2. It becomes the open door, with warm light inside and a narrow leaf at
        // either side.
        if (i == bays / 2) {
            Slab(strip, x + 4, top + 12, x + bay - 4, floor, 0x5A2F38);
            Slab(strip, x + 6, top + 14, x + bay - 6, floor, 0xF2A95A);
            Slab(strip, x + 6, top + 14, x + bay - 6, top + 24, 0xD98246);
            for (float side : {x + 6, x + bay - 14})
                Window(strip, side + 1, top + 15, side + 7, floor - 3, redTimber);
        } else {
            Window(strip, x + 7, top + 15, x + bay - 7, floor - (i % 2 ? 4.0f : 13.0f), redTimber);
        }
    }
    for (int i = 0; i <= bays; ++i) Post(strip, left + bay * static_cast<float>(i), top, floor, 5, redTimber);
    Beam(strip, left - 3, right + 3, top + 3, 4, redTimber);
}

void PaintRailing(Strip &strip, float left, float right, float floor) {
    for (float x = left + 4; x < right; x += 8) {
        Post(strip, x, floor - 15, floor, 1.6f, redTimber);
        strip.Polygon({{x, floor - 11}, {x + 8, floor - 4}, {x + 8, floor - 3}, {x, floor - 10}},
                      lacquerDeep);
    }
    Beam(strip, left, right, floor - 17, 3, redTimber);
    Beam(strip, left, right, floor - 3.4f, 3, redTimber);
}

void PaintVilla(Strip &strip, float x, float walk, Dice &dice) {
    // Painted from back to front: the pavilions, the hall, the upper storey, then the terrace. A
    // roof has to follow the walls below it, because its lower edge covers their top; over both
    // halls it comes down 4 pixels. The heights hang on floor and balcony, so a storey moves as a
    // whole.
    const float floor = walk - 9;
    // A pavilion reaches out to each side.
    for (float side : {-1.0f, 1.0f}) {
        const float middle = x + side * 168;
        for (float post : {-46.0f, 46.0f}) Post(strip, middle + post, floor - 66, walk + 2, 5, redTimber);
        PaintRailing(strip, middle - 46, middle + 46, floor);
        TiledRoof(strip, {middle, floor - 110, floor - 62, 24, 68}, tealTiles);
        PaintLantern(strip, middle, floor - 44, 5.5f);
    }
    PaintHall(strip, x - 112, x + 112, floor - 74, floor, 5);
    // They hang in the middle of the four bays beside the door: 224 / 5 is 44.8, so those middles
    // lie close to 45 and 90 on either side.
    for (float at : {-90.0f, -45.0f, 45.0f, 90.0f}) PaintLantern(strip, x + at, floor - 56, 4.6f);
    TiledRoof(strip, {x, floor - 134, floor - 70, 92, 146}, coralTiles);
    // Above the roof one looks far over the sea.
    const float balcony = walk - 144;
    // balcony is 144 above walk, one pixel above the top of the main roof (floor - 134 is walk -
    // 143), so the upper hall stands on that roof.
    PaintHall(strip, x - 62, x + 62, balcony - 58, balcony, 3);
    PaintRailing(strip, x - 92, x + 92, balcony);
    TiledRoof(strip, {x, balcony - 104, balcony - 54, 46, 96}, coralTiles);
    Wall(strip, x - 15, balcony - 122, x + 15, balcony - 102);
    Window(strip, x - 7, balcony - 114, x + 7, balcony - 105, redTimber);
    TiledRoof(strip, {x, balcony - 142, balcony - 118, 10, 30}, tealTiles);
    // The terrace, and steps down to the sand.
    Beam(strip, x - 232, x + 232, floor, 4, oldWood);
    for (float post = -226; post <= 226; post += 22.6f)
        Post(strip, x + post, floor + 3, walk + 3, 4, oldWood);
    Slab(strip, x - 228, floor + 4, x + 228, floor + 6, ink.WithAlpha(90));
    for (int step = 0; step < 3; ++step)
        Beam(strip, x - 26 - static_cast<float>(step) * 3, x + 26 + static_cast<float>(step) * 3,
             floor + static_cast<float>(step) * 4, 4.4f, oldWood);
    for (float pot : {-52.0f, 52.0f, -120.0f, 120.0f}) {
        strip.Blob(x + pot, floor - 4, 6, 6, lacquerDeep);
        strip.Blob(x + pot + 0.8f, floor - 4.6f, 4.8f, 5, 0x3D8FA8);
        PaintFoliage(strip,
                     {{x + pot, floor - 15, 8}, {x + pot - 5, floor - 11, 5}, {x + pot + 5, floor - 11, 5}},
                     2.6f, pot * pot > 9000 ? greenLeaves : blossoms, dice);
    }
}

Picture DrawHouse() {
    constexpr float walk = 300, middle = 496;
    Strip strip(1024, 380, 9);
    Dice dice(21);
    // Left of column 110 the shore lies 20 above walk and the far edge on it or below, so
    // PaintBeach finds nothing to fill. That end of the picture stays clear, and the jetty reaches
    // across it.
    const auto far = [&](float x) {
        return walk - 13 + 4 * strip.Noise(x, 9, 90, 2) + 13 * Smooth(210, 150, x);
    };
    const auto shore = [](float x) {
        return walk - 20 + 82 * Smooth(110, 330, x) - 14 * Smooth(700, 1000, x);
    };

    // Sets a plant on the far edge, 3 pixels down into the sand less its lift. It has to be called
    // before PaintBeach, which then covers the foot.
    const auto stand = [&](Thing thing, float x, float lift) {
        strip.Stand(DrawDecoration(thing), x, far(x) + 3 - lift);
    };
    stand(Thing::Bamboo, 205, 0);
    stand(Thing::Bamboo, 246, 3);
    stand(Thing::BlossomTree, 268, 0);
    stand(Thing::FruitTree, 745, 2);
    stand(Thing::Bamboo, 800, 2);
    stand(Thing::BlossomTree, 838, 0);
    PaintBeach(strip, far, shore, dice);
    PaintVilla(strip, middle, walk - 1, dice);
    for (auto [x, width] : {std::array{236.0f, 40.0f}, {282, 30}, {736, 36}, {790, 44}, {876, 34}})
        PaintBush(strip, x, walk - 2, width, x < 260 || x > 850 ? blossoms : greenLeaves, dice);
    return strip.Drawn();
}

// ---- In front of everybody.

// They pass before the player, and never hide more than feet.
Picture DrawRocksInFront() {
    Strip strip(820, 170, 12);
    Dice dice(8);
    for (int i = 0; i < 13; ++i) {
        // The rocks grow from left to right: 12 to 26 high at first, 38 to 52 at the end. Their
        // feet lie at rows 96 to 156, and the top row comes to 600 + 178 - 170 = 608 on the map,
        // so the whole picture stays below ground.
        const float u = static_cast<float>(i) / 12, x = 70 + 680 * u, high = dice.Between(12, 26) + 26 * u;
        PaintReef(strip, x + dice.Between(-14, 14), 96 + dice.Between(0, 60), high * dice.Between(0.8f, 1.2f),
                  high, dice);
    }
    return strip.Drawn();
}

// Who is at home here makes everything: nails for boats, hoes, and better swords.
Picture DrawForge() {
    Strip strip(88, 84, 6);
    Dice dice(3);
    constexpr Stone brick{0x6B4048, 0xA56758, 0xDDA07C, 0x8A5F56};
    strip.Paint(8, 8, 60, 82, [&](float x, float y) {
        const float half = 24 - 15 * Smooth(52, 30, y), inside = std::min(half - std::abs(x - 34), 82 - y);
        // Bricks are 10 by 6, and odd rows are shifted by half a brick. joint is how many pixels a
        // point lies past the joint on its left or above it, whichever is nearer, so mortar is
        // painted along those two sides.
        const float row = y / 6, shift = static_cast<int>(row) % 2 ? 0.5f : 0.0f, column = x / 10 + shift;
        const float joint = std::min((row - std::floor(row)) * 6, (column - std::floor(column)) * 10);
        return brick.plain.Mix(brick.light, Smooth(0.1f, 0.7f, (x - 34) / half))
            .Mix(brick.shade, Smooth(-0.3f, -0.8f, (x - 34) / half))
            .Mix(brick.shade, 0.7f * Smooth(1.2f, 0.5f, joint))
            .WithAlpha(Covered(inside));
    });
    Slab(strip, 22, 5, 46, 10, 0x8A5F56);
    Slab(strip, 22, 5, 46, 6.6f, 0xDDA07C);
    // The fire is a nest of ovals, each smaller, brighter and lower than the one before, so their
    // lower edges meet near row 79, where the slab at the end covers them. The faint gold oval
    // comes after the flames and throws light on the bricks.
    strip.Blob(34, 66, 12.5f, 13, 0x3B2136);
    strip.Blob(34, 69, 10.5f, 10, lacquerDeep);
    strip.Blob(34, 72, 8.6f, 7, 0xFF9A3C);
    strip.Blob(34, 74, 5.6f, 4.6f, goldLight);
    strip.Blob(34, 68, 26, 22, gold.WithAlpha(60), 0, 1);
    Slab(strip, 14, 78, 56, 83, 0x6B4048);
    // The anvil on its block.
    Post(strip, 74, 70, 83, 12, {0x5D3E38, 0x8A6149, 0xB48A66});
    strip.Polygon({{62, 60}, {86, 60}, {86, 65}, {79, 66}, {78, 71}, {70, 71}, {69, 66}}, 0x3D4463);
    strip.Polygon({{62, 60}, {86, 60}, {86, 62}, {66, 62}}, 0xA9B6CE);
    strip.Polygon({{76, 57}, {86, 54}, {87, 56}, {77, 59.4f}}, woodLight);
    Slab(strip, 72, 55, 78, 60, 0x6E7896);
    return strip.Drawn();
}

Picture DrawShadow() {
    Strip strip(64, 40);
    strip.Blob(32, 20, 30, 7, Colour(0x9B6A4A, 130), 0, 0.9f);
    return strip.Drawn();
}

Picture DrawShell() {
    Strip strip(16, 14);
    for (int rib = 0; rib < 7; ++rib)
        strip.Blob(8, 8, 1.5f, 6, rib % 2 ? petal : petalDeep, (static_cast<float>(rib) - 3) * 0.33f);
    strip.Blob(8, 12, 2, 1.4f, petalDeep);
    return strip.Drawn();
}

Picture DrawStarfish() {
    Strip strip(24, 14);
    for (int arm = 0; arm < 5; ++arm) {
        const float turn = static_cast<float>(arm) * 1.2566f - 1.57f;
        // The arms sit on an ellipse, 4.6 wide and 3 high, because the animal lies flat. The turn
        // presses the direction by the same 0.65, which is 3 / 4.6; otherwise the arms would not
        // point away from the middle.
        strip.Blob(12 + std::cos(turn) * 4.6f, 7.6f + std::sin(turn) * 3, 5, 1.7f, lacquer,
                   std::atan2(std::sin(turn) * 0.65f, std::cos(turn)));
    }
    strip.Blob(12.4f, 7, 2, 1.2f, lacquerLight);
    return strip.Drawn();
}

Picture DrawDriftwood() {
    Strip strip(28, 12);
    constexpr Bark bleached{0x9C8474, 0xCDB9A2, 0xF1E4CF};
    PaintLimb(strip, {3, 9, 25, 8, 4, 2.2f, 0}, bleached);
    PaintLimb(strip, {12, 8, 18, 2, 2, 1, 0}, bleached);
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    Scene scene("MapVude", {404, 491.4f, 72, 72});
    // Width and height repeat the size of the strip that the function paints, so the two have to
    // be changed together. The name is what Put uses below, and one picture can be put many times.
    scene.Paint("Sky", 128, 530, DrawSky);
    scene.Paint("WaterSea", 128, 330, DrawSea);
    scene.Paint("Cloud1", 202, 74, [] { return DrawCloud(202, 74, 4); });
    scene.Paint("Cloud2", 354, 198, [] { return DrawCloud(354, 198, 9); });
    scene.Paint("Cloud3", 162, 86, [] { return DrawCloud(162, 86, 14); });
    scene.Paint("Daoxa1", 238, 96, [] { return DrawIslands(238, 96, 58, 2, 0.42f); });
    scene.Paint("Daoxa2", 142, 38, [] { return DrawIslands(142, 38, 17, 2, 0.55f); });
    scene.Paint("Daoxa3", 294, 156, [] { return DrawIslands(294, 156, 42, 2, 0.16f); });
    scene.Paint("SongXa", 820, 70, [] { return DrawWaves(820, 70, 6, 420, 6); });
    scene.Paint("SongGan", 820, 130, [] { return DrawWaves(820, 130, 13, 260, 17); });
    scene.Paint("Thuyen", 64, 60, DrawJunk);
    scene.Paint("DaDecor_Left", 926, 224, DrawLeftShore);
    scene.Paint("DaDecor_Right", 820, 170, DrawRocksInFront);
    scene.Paint("Rock1", 266, 114, [] { return DrawReef(266, 114, 3); });
    scene.Paint("Rock3", 150, 54, [] { return DrawReef(150, 54, 6); });
    scene.Paint("MatCau", 256, 114, [] { return DrawJetty(256); });
    scene.Paint("NuaMatCau", 128, 114, [] { return DrawJetty(128); });
    scene.Paint("CanhMatCau", 64, 56, DrawSteps);
    // The list holds the columns of the posts, the last two numbers the ends of the rope. With
    // posts at 3 and 127, pieces 124 apart share them: those at x = 937 and 1061 both have one at
    // 999. CotDay2 brings the rope from its post at 827 to the one at 875.
    scene.Paint("CotDay", 130, 104, [] { return DrawRope(130, 104, {3, 127}, 3, 127); });
    scene.Paint("CotDay2", 54, 102, [] { return DrawRope(54, 102, {4}, 4, 52); });
    scene.Paint("Cot_Day3", 54, 102, [] { return DrawRope(54, 102, {50}, 2, 50); });
    scene.Paint("VudeHouse1", 1024, 380, DrawHouse);
    scene.Paint("LoRen", 88, 84, DrawForge);
    scene.Paint("Shadow2", 64, 40, DrawShadow);
    scene.Paint("Decor1", 24, 14, DrawStarfish);
    scene.Paint("Decor2", 16, 14, DrawShell);
    scene.Paint("Decor3", 28, 12, DrawDriftwood);

    // Takes the size from the table of decorations, so it is not written down again here. The
    // inner function holds a copy of thing and can still be called when paintThing has returned.
    const auto paintThing = [&scene](const char *name, Thing thing) {
        const land::Decoration &decoration = land::DecorationOf(thing);
        scene.Paint(name, decoration.width, decoration.height, [thing] { return DrawDecoration(thing); });
    };
    paintThing("Nui", Thing::RockNeedle);
    paintThing("GhePhoi", Thing::NetRack);
    paintThing("ThuyenCa", Thing::Boat);
    paintThing("BienChi", Thing::Signpost);
    paintThing("DenLong", Thing::LanternPost);

    // ---- From the sky to the shore.
    constexpr float whole = mapWidth + 200, middle = mapWidth / 2;
    scene.Put("Sky", middle, horizon, {.order = 0, .width = whole});
    // One row for something far away. lift counts upwards from the horizon, so a negative one lies
    // below it, as the boats do.
    struct Far {
        const char *sprite;
        float x, lift, distance, drift, scale;
    };
    for (const auto &[sprite, x, lift, distance, drift, scale] : {Far{"Cloud2", 350, 2, 0.85f, 1.5f, 0.6f},
                                                                  {"Cloud1", 900, 6, 0.85f, 1.5f, 1},
                                                                  {"Cloud3", 1500, 0, 0.85f, 1.5f, 0.8f},
                                                                  {"Cloud2", 2100, 2, 0.85f, 1.5f, 0.5f},
                                                                  {"Cloud1", 2700, 5, 0.85f, 1.5f, 1.2f},
                                                                  {"Cloud2", 500, 170, 0.7f, 4, 0.9f},
                                                                  {"Cloud1", 1300, 230, 0.7f, 4, 1},
                                                                  {"Cloud3", 1900, 150, 0.7f, 4, 1.1f}})
        scene.Put(sprite, x, horizon - lift,
                  {.order = 1, .scale = scale, .distance = distance, .drift = drift});
    // Held by its lower edge: 492 + 330 puts the first row of the sea on the horizon, right below
    // the last row of the sky.
    scene.Put("WaterSea", middle, horizon + 330, {.order = 3, .width = whole});
    scene.Put("SongXa", middle, horizon + 71,
              {.order = 4, .distance = 0.6f, .width = 820 * 4, .isRepeated = true});
    for (const auto &[sprite, x, lift, distance, drift, scale] : {Far{"Daoxa2", 300, -1, 0.72f, 0, 1},
                                                                  {"Daoxa1", 760, -3, 0.66f, 0, 1},
                                                                  {"Daoxa2", 1100, -1, 0.72f, 0, 1.1f},
                                                                  {"Daoxa3", 1330, -8, 0.5f, 0, 1},
                                                                  {"Daoxa1", 2080, -3, 0.66f, 0, 0.9f},
                                                                  {"Thuyen", 600, -16, 0.5f, 3, 0.6f},
                                                                  {"Thuyen", 1500, -26, 0.4f, -4, 0.9f}})
        scene.Put(
            sprite, x, horizon - lift,
            {.order = 5, .scale = scale, .isMirrored = drift < 0, .distance = distance, .drift = drift});
    scene.Put("SongGan", middle, horizon + 190,
              {.order = 8, .distance = 0.12f, .width = 820 * 4, .isRepeated = true});

    // ---- What one walks on, and what stands there.
    constexpr int behindLand = 25, land = 30, onLand = 45, inFront = 130;
    // x is the middle of a picture and y its lower edge. So land goes to ground less its walk plus
    // its height: the left shore, 40 and 224, to 600 - 40 + 224 = 784. The jetty has no gaps, as
    // 960 + 128 and 1216 - 128 are both 1088, and 1216 + 128 and 1408 - 64 both 1344. Its order is
    // above land, so the planks cover the ends of both beaches.
    scene.Put({{"Nui", 2236, ground + 2, behindLand, 1.25f},
               {"Nui", 2150, ground, behindLand - 1, 0.8f, true},
               {"Rock1", 1180, 630, behindLand},
               {"Rock3", 1010, 588, behindLand, 0.8f},
               {"DaDecor_Left", 450, ground - 40 + 224, land},
               {"VudeHouse1", 1792, ground - 300 + 380, land},
               {"CanhMatCau", 842, ground - 10 + 56, land + 1},
               {"MatCau", 960, ground - 30 + 114, land + 2},
               {"MatCau", 1216, ground - 30 + 114, land + 2},
               {"NuaMatCau", 1408, ground - 30 + 114, land + 2},
               {"BienChi", 66, ground - 2, onLand},
               {"GhePhoi", 372, ground - 2, onLand},
               {"DenLong", 640, ground - 2, onLand},
               {"LoRen", 1536, ground + 1, onLand},
               {"Decor1", 250, 626, onLand},
               {"Decor2", 420, 640, onLand},
               {"Decor3", 590, 622, onLand},
               {"Decor2", 690, 618, onLand},
               {"Decor1", 1660, 630, onLand},
               {"Decor2", 2010, 626, onLand},
               {"ThuyenCa", 560, 656, inFront, 1.1f},
               {"CotDay2", 850, ground + 88, inFront},
               {"CotDay", 937, ground + 90, inFront},
               {"CotDay", 1061, ground + 90, inFront},
               {"CotDay", 1185, ground + 90, inFront},
               {"CotDay", 1309, ground + 90, inFront},
               {"Cot_Day3", 1397, ground + 88, inFront}});
    // distance is negative here and positive for what lies behind the land: these rocks run ahead
    // of the ground instead of lagging behind it.
    scene.Put("DaDecor_Right", 1890, ground + 178, {.order = inFront + 2, .distance = -0.12f});

    // ---- What never stands still.
    for (const auto &[x, scale, isMirrored] : {std::tuple(170.0f, 1.0f, false),
                                               {236, 0.84f, true},
                                               {508, 1.06f, true},
                                               {744, 0.8f, false},
                                               {2070, 1.1f, false}}) {
        // The shadow is painted around row 20 of 40, so at full size a lower edge at ground + 19
        // puts its middle on 599, at the foot of the palm. Its order is one less, to lie under the
        // trunk.
        scene.Put("Shadow2", x, ground + 19, {.order = onLand - 1, .scale = scale});
        scene.PutFigure("CayDua", "animation", x, ground - 2,
                        {.order = onLand, .scale = scale, .isMirrored = isMirrored});
    }
    // Order 9 is just over the near waves and still behind the land.
    for (auto [x, y] : {std::pair(420.0f, 556.0f), {700, 690}, {820, 560}, {980, 700}})  // and farther along
        scene.PutFigure("Water_Overlay", "animation", x, y, {.order = 9});
    // By column 330 the beach of the house ends near row 362 of its picture, which is 662 on the
    // map, and HouseWaves breaks around its own (0, 0). At 658 the surf runs just onto the sand.
    // land + 5 is over the beach and under what stands on it.
    for (float x : {1650.0f, 1860.0f, 2070.0f, 2260.0f})
        scene.PutFigure("Wave_VudeHouse", "animation", x, ground + 58, {.order = land + 5});
    scene.PutFigure("Wave1", "animation", 1600, ground + 60, {.order = land + 5, .scale = 0.5f});
    scene.Save(folder);
    // The ground file comes from the tiles of the place and not from the pictures, so moving
    // ground at the top shifts only what is seen. FindPlace has to know this map, as its result is
    // used at once.
    folder.Save("MapVude/tiledata_8.bytes", land::FindPlace(map)->tiles.GroundFile());
}

}  // namespace art
