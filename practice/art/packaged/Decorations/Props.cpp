/*
 * Paints small scenery such as fences, a boat, boulders and mushrooms straight into the picture it
 * is given. The ground is the picture's height, and things are built from back to front, so the
 * order of calls is part of the drawing. Flat parts are slabs, polygons and blobs; rounder ones
 * are painted point by point, where a function measures how far a point lies inside the outline
 * and makes its alpha from that. Boulders, mushrooms and peaks have painters of their own in the
 * unnamed namespace, to which the public functions hand places, sizes and colours. Nothing is kept
 * between calls.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Foliage.h"
#include "practice/art/packaged/Decorations/Joinery.h"
#include "practice/art/packaged/Decorations/Things.h"

namespace art {

using namespace palette;

void PaintFence(Strip &picture) {
    const float ground = picture.Height();
    // The rails come first, so that the posts stand in front of them.
    for (float rail : {9.0f, 18.0f}) Beam(picture, 0, picture.Width(), rail, 3, bambooTimber);
    for (float x : {6.0f, 18.0f, 30.0f, 42.0f, 54.0f, 66.0f}) {
        Post(picture, x, 4, ground, 4, bambooTimber);
        picture.Blob(x, 4, 2, 1.2f, 0xFBF2C4);
        for (float knot : {13.0f, 22.0f})
            Slab(picture, x - 2.2f, knot, x + 2.2f, knot + 0.8f, bambooTimber.shade);
        // Slanted bindings where posts and rails cross. Their heights are those of the rails at 9
        // and 18 plus 0.4, so the two lists have to be changed together.
        for (float rail : {9.4f, 18.4f}) {
            picture.Polygon(
                {{x - 2.6f, rail}, {x - 1.2f, rail - 0.6f}, {x + 2.6f, rail + 2}, {x + 1.2f, rail + 2.8f}},
                woodDeep);
        }
    }
}

void PaintWell(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    // The opening reaches from 24 down to 40. The stone front painted later starts between 36.5
    // and 39, so it hides the lower edge of the water.
    constexpr float water = 24, waterHeight = 14;
    for (float x : {5.0f, 43.0f}) Post(picture, x, 10, ground - 6, 3.6f);
    Beam(picture, 3, 45, 13, 3);
    Slab(picture, middle - 0.5f, 15, middle + 0.5f, 26, rice);
    // The game lets water move in this opening.
    Slab(picture, 2, water, 46, water + waterHeight + 2, 0x45506E);
    Slab(picture, 2, water + 7, 46, water + waterHeight + 2, seaDeep);
    Slab(picture, 2, water + 7, 46, water + 7.8f, cloud);
    for (float glint : {9.0f, 22.0f, 37.0f}) picture.Blob(glint, water + 10, 4, 0.5f, seaLight);
    // The area begins at 34, a little above the highest point of the stone front, so the curve is
    // not cut off.
    picture.Paint(0, water + waterHeight - 4, picture.Width(), ground, [&](float x, float y) {
        // The front edge is half an ellipse, 36.5 at the sides and 39 in the middle, which makes
        // the wall bulge towards us. Beyond the sides 1 - across * across falls below zero, and
        // the max keeps the root from becoming NaN there.
        const float across = (x - middle) / 24, front = water + waterHeight - 1.5f +
                                                        2.5f * std::sqrt(std::max(0.0f, 1 - across * across));
        const float bottom = ground - 3 + 3 * std::sqrt(std::max(0.0f, 1 - across * across));
        // The distance to the nearest of three borders: the upper edge, the foot and the sides. It
        // is positive within the wall.
        const float inside = std::min({y - front, bottom - y, (1 - std::abs(across)) * 24});
        // Points up to 0.3 outside still go on, so that Covered can soften the edge.
        if (inside < -0.3f) return Colour();
        // The arcsine wraps the stones around a cylinder: from the middle to half way out there
        // are about 2 columns (asin 0.5 * 4 = 2.09), and the outer half holds about 4 more. Odd
        // rows are shifted by half a stone. The clamp is needed because points just outside the
        // edge come this far, and the arcsine of more than 1 is NaN.
        const float row = (y - front) / 5.4f, column = std::asin(std::clamp(across, -1.0f, 1.0f)) * 4 +
                                                       (static_cast<int>(row) % 2) * 0.5f;
        // The distance to the nearest gap between stones, brought back to picture units: a row is
        // 5.4 high, and a column is 24 / 4 = 6 wide in the middle of the wall.
        const float joint =
            std::min(std::abs(row - std::round(row)) * 5.4f, std::abs(column - std::round(column)) * 6);
        // Three flat tones with narrow borders between them, dark on the left and light on the
        // right, so the light comes from the right.
        Colour colour = Colour(0x77708A)
                            .Mix(0xA39BAA, Smooth(-0.5f, -0.42f, across))
                            .Mix(0xCFC7CC, Smooth(0.2f, 0.28f, across));
        colour = colour.Mix(0x5A5470, 0.75f * Smooth(0.75f, 0.4f, joint))
                     .Mix(cloud, 0.6f * Smooth(1.8f, 1.2f, y - front));
        return colour.WithAlpha(Covered(inside));
    });
    // The two short pillars are moved inwards by 1, to 2 and 46, which are the ends of the
    // opening.
    for (float x : {1.0f, 47.0f})
        Post(picture, x < 24 ? x + 1 : x - 1, water - 1, water + waterHeight + 3, 3,
             {0x77708A, 0xA39BAA, 0xCFC7CC});
    Beam(picture, 0, 48, water - 2.4f, 2.6f, {0x77708A, 0xA39BAA, 0xE9E3E4});
    TiledRoof(picture, {middle, 3.5f, 13, 10, 23}, {lacquerDeep, lacquer, lacquerLight, 0xF4B65A});
}

void PaintLanternPost(Strip &picture) {
    const float ground = picture.Height();
    picture.Blob(8, ground - 1.4f, 5, 2.4f, 0x77708A);
    picture.Blob(8.6f, ground - 2, 4, 1.6f, 0xB7AEB4);
    Post(picture, 8, 6, ground - 1, 3.2f);
    PaintLimb(picture, {8, 16, 17, 8, 2, 1.6f, 1});
    // The beam ends at 22, so that it reaches over the lantern at 18.4.
    Beam(picture, 4, 22, 6, 2.6f);
    picture.Blob(8, 5, 2.2f, 1.8f, gold);
    PaintLantern(picture, 18.4f, 21, 6.4f);
}

void PaintHaystack(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    Dice dice(6);
    Post(picture, middle, 1, 12, 2.4f);
    // Half the width of the stack at a height: 27 at the ground, about 21.7 at 22.5 above it, and
    // 0 from 45 upwards. The clamp keeps both powers away from negative numbers, also for rows of
    // straw that begin above the top.
    const auto halfAt = [ground](float y) {
        const float up = std::clamp((ground - y) / 45, 0.0f, 1.0f);
        return 27 * std::pow(1 - std::pow(up, 1.7f), 0.6f);
    };
    // A plain body lies under the straw, so that gaps between the stalks show hay and not the
    // background.
    picture.Paint([&](float x, float y) {
        const float inside = std::min(halfAt(y) - std::abs(x - middle), ground - y);
        return Colour(0x9A6C3B).Mix(0xF0CF80, Smooth(-20, 20, x - middle)).WithAlpha(Covered(inside));
    });
    // Rows go from the ground upwards, 2 apart, while a straw is 7 long. So a row covers the upper
    // part of the one below and leaves its tips to be seen, as on a thatched roof.
    for (int row = 0; row < 22; ++row) {
        constexpr float straw = 7;
        // The width is taken at the upper end of the straw, where the stack is narrower, so the
        // stalks do not stick out there. For the last rows it is 0, and the loop then paints a
        // single straw in the middle.
        const float y = ground - 1 - static_cast<float>(row) * 2, half = halfAt(y - straw);
        for (float at = -half; at <= half; at += 1.2f) {
            // Chance gives up to 0.4 either way, and the place adds more light to the right. At 20
            // right of the middle the tone lies between 0.12 and 0.92, so just the two lightest
            // colours can come up there.
            const float tone = dice.Between(-0.4f, 0.4f) + at / 27 * 0.7f;
            const Colour colour = tone < -0.5f   ? 0x8A5F36
                                  : tone < -0.1f ? 0xB98545
                                  : tone < 0.4f  ? 0xDDB25F
                                                 : 0xF8DD92;
            // The upper end moves inwards and the tip outwards by this much, so the straws fan out
            // towards the sides.
            const float lean = at * 0.07f;
            picture.Polygon({{middle + at - 0.9f - lean, y - straw},
                             {middle + at + 0.9f - lean, y - straw},
                             {middle + at + lean, std::min(ground, y + dice.Between(0, 2))}},
                            colour);
        }
    }
    // The ropes use the same curve as halfAt and must be changed with it, or they will end short
    // of the outline or beyond it. At 16 above the ground the half width is about 24.1, and at 30
    // about 17.8. Both hang 3 lower in the middle.
    for (float band : {16.0f, 30.0f}) {
        const float half = 27 * std::pow(1 - std::pow(band / 45, 1.7f), 0.6f);
        picture.Polygon({{middle - half, ground - band},
                         {middle, ground - band + 3},
                         {middle + half, ground - band},
                         {middle + half, ground - band + 1.4f},
                         {middle, ground - band + 4.4f},
                         {middle - half, ground - band + 1.4f}},
                        0x8A5F36);
    }
}

void PaintSignpost(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    Post(picture, middle, 4, ground, 3.6f);
    // `side` is 1 for a board that points right and -1 for one that points left; it mirrors the
    // outline around the post. A dark shape comes first, and the wood lies on it about 1 smaller,
    // which leaves a border.
    auto board = [&](float y, float side) {
        const float tip = middle + side * 14, back = middle - side * 11;
        picture.Polygon({{back, y - 1},
                         {tip - side * 4, y - 1},
                         {tip + side, y + 4.5f},
                         {tip - side * 4, y + 10},
                         {back, y + 10}},
                        woodDeep);
        picture.Polygon({{back + side, y},
                         {tip - side * 4.4f, y},
                         {tip - side * 0.4f, y + 4.5f},
                         {tip - side * 4.4f, y + 9},
                         {back + side, y + 9}},
                        wood);
        picture.Polygon(
            {{back + side, y}, {tip - side * 4.4f, y}, {tip - side * 2.6f, y + 2}, {back + side, y + 2}},
            woodLight);
        // The two lines of writing are not mirrored. They stay within the board for both
        // directions.
        Slab(picture, middle - 8, y + 4, middle + 6, y + 5.2f, paper);
        Slab(picture, middle - 6, y + 6.2f, middle + 3, y + 7.2f, paper);
    };
    // A board covers the heights from y - 1 to y + 10, so these two, from 6 to 17 and from 19 to
    // 30, leave 2 of the post between them.
    board(7, 1);
    board(20, -1);
    picture.Blob(middle, 4, 2.6f, 1.6f, woodLight);
}

// With a letter in its slot.
void PaintMailbox(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    Post(picture, middle, ground - 20, ground, 4.4f);
    picture.Polygon({{middle - 4, ground - 15}, {middle - 12, ground - 20}, {middle - 4, ground - 20}},
                    woodDeep);
    picture.Polygon({{middle + 4, ground - 15}, {middle + 12, ground - 20}, {middle + 4, ground - 20}}, wood);
    // The darker slab is 1 larger on all sides and remains as a frame around the box.
    Slab(picture, middle - 13, ground - 38, middle + 13, ground - 19, lacquerDeep);
    Slab(picture, middle - 12, ground - 37, middle + 12, ground - 20, lacquer);
    Slab(picture, middle + 8, ground - 37, middle + 12, ground - 20, lacquerLight);
    Slab(picture, middle - 9, ground - 32, middle + 9, ground - 29.6f, lacquerDeep);
    // The letter comes after the slot and ends at 30.4 above the ground, within the slot's 32 to
    // 29.6. The dark strip left below it makes it look as if it were stuck in.
    picture.Polygon({{middle - 6, ground - 30.4f},
                     {middle - 7, ground - 38},
                     {middle + 5, ground - 39},
                     {middle + 6, ground - 30.4f}},
                    paper);
    picture.Polygon({{middle - 7, ground - 38}, {middle + 5, ground - 39}, {middle - 0.4f, ground - 34}},
                    0xE3CDB4);
    picture.Blob(middle, ground - 24.6f, 3, 3, goldDeep);
    picture.Blob(middle + 0.4f, ground - 25, 2.2f, 2.2f, gold);
    // The roof comes last, over the upper edge of the box.
    TiledRoof(picture, {middle, ground - 45, ground - 37, 5, 17}, {0x1C5C60, 0x2E8C86, 0x6FC7A8, 0xF4B65A});
}

void PaintBoat(Strip &picture) {
    const float ground = picture.Height();
    // The mast goes down to 26, but the hull, painted later, begins near 24 there and hides its
    // foot.
    Post(picture, 46, 2, 26, 2.4f);
    picture.Polygon({{47.5f, 4}, {70, 22}, {47.5f, 22}}, paper);  // the furled sail's corner
    picture.Polygon({{47.5f, 4}, {58, 22}, {47.5f, 22}}, 0xE9C9A8);
    picture.Paint([&](float x, float y) {
        // `across` is -1 at one end of the hull and 1 at the other. The gunwale rises from 24 in
        // the middle to 15 at the ends, and the keel from 1 above the ground to 19 above it, which
        // gives both ends their upward curve.
        const float across = (x - 48) / 46;
        const float gunwale = 24 - 9 * std::pow(std::abs(across), 3.0f);
        const float keel = ground - 1 - 18 * std::pow(std::abs(across), 2.6f);
        const float inside = std::min({y - gunwale, keel - y, (1 - std::abs(across)) * 46});
        if (inside < -0.3f) return Colour();
        // `down` goes from 0 at the gunwale to 1 at the keel, so the planks follow the curve of
        // the hull. There are four, and `plank` is the place within one: 0.5 * 4 = 2 leaves 0, the
        // upper edge of the third.
        const float down = (y - gunwale) / (keel - gunwale), plank = down * 4 - std::floor(down * 4);
        Colour colour = down < 0.2f ? Colour(lacquer) : down < 0.42f ? Colour(0x2E8C86) : wood;
        // A light upper edge and a dark lower one set the planks apart.
        colour = colour.Mix(cloud, 0.35f * Smooth(0.24f, 0.12f, plank))
                     .Mix(ink, 0.3f * Smooth(0.84f, 0.92f, plank));
        colour = colour.Mix(woodDeep, 0.35f * Smooth(0.1f, -0.8f, across));
        return colour.WithAlpha(Covered(inside));
    });
    for (float side : {-1.0f, 1.0f}) {  // eyes find the way
        // The tilt changes its sign with the side, so the eyes mirror each other; the pupils sit
        // 0.6 further out.
        picture.Blob(48 + side * 33, 23.5f, 3, 2.2f, paper, side * -0.2f);
        picture.Blob(48 + side * 33.6f, 23.5f, 1.3f, 1.5f, ink);
    }
    for (float x : {22.0f, 70.0f}) Post(picture, x, ground - 6, ground, 5);
}

void PaintNetRack(Strip &picture) {
    const float ground = picture.Height();
    for (float x : {6.0f, 66.0f}) {
        PaintLimb(picture, {x - 4, ground - 0.5f, x + 1, 6, 3, 2.2f});
        PaintLimb(picture, {x + 5, ground - 0.5f, x, 6, 3, 2.2f});
    }
    PaintLimb(picture, {2, 9, 70, 8, 3, 2.6f});
    picture.Paint(8, 9, 64, ground, [&](float x, float y) {
        // The lower hem of the net is a wave that rises towards the sides: 41 in the middle and
        // about 29.3 at the ends.
        const float across = (x - 36) / 27, hem = 36 + 5 * std::cos(across * 8) - 6 * across * across;
        if (std::abs(across) > 1 || y > hem) return Colour();
        // Nothing at the pole, and up to 3 at the sides further down. Added to x, it draws the
        // cords towards the middle as they hang.
        const float sag = 3 * std::sin((y - 9) / 27 * 1.6f) * across;
        // `u` and `v` count two sets of slanting cords. Where one of them is near a whole number
        // there is a cord, and 4.4 is the distance between two neighbours, measured across.
        const float u = (x + sag + y * 0.9f) / 4.4f, v = (x + sag - y * 0.9f) / 4.4f;
        const float cord = std::min(std::abs(u - std::round(u)), std::abs(v - std::round(v))) * 4.4f;
        const Colour net = Colour(0x3F8F97).Mix(0x9FDCD2, Smooth(-0.2f, 0.5f, across));
        // Taking the smaller of the two distances makes the hem a cord as well.
        return net.WithAlpha(static_cast<int>(255 * Smooth(0.75f, 0.4f, std::min(cord, hem - y))));
    });
    for (int i = 0; i < 7; ++i) {
        // Seven floats, from -1 to 1. They follow the hem half a unit lower, but reach 25 to the
        // side where the net counts 27: hence 7.4, which is 8 * 25 / 27, and 5 in place of 6.
        // Change the hem, and these have to follow.
        const float across = static_cast<float>(i) / 3 - 1;
        picture.Blob(36 + across * 25, 36.5f + 5 * std::cos(across * 7.4f) - 5 * across * across, 2, 1.8f,
                     i % 2 ? Colour(lacquer) : Colour(paper));
    }
    // The first entry names its type, from which the type of the list is found; the others can
    // then be plain braces.
    for (auto [x, tone] :
         {std::pair(24.0f, cloudShade), {36, cloudSoft}, {48, cloudShade}}) {  // fish dry beside it
        picture.Blob(x, 14, 1.8f, 4.4f, tone);
        picture.Polygon({{x, 17}, {x - 2, 20.6f}, {x + 2, 20.6f}}, tone);
        picture.Blob(x + 0.5f, 11.6f, 0.5f, 0.5f, ink);
    }
}

namespace {

// Three tones for one stone, from dark to light.
struct Stone {
    Colour shade, plain, light;
};
constexpr Stone greyStone{0x5D6584, 0x8A97AE, 0xC7D2D6};

// Paints a boulder that stands on `ground` with its middle at `x`. The painted area ends at the
// ground, so the lower half of the shape is cut away.
void PaintBoulder(Strip &picture, float x, float ground, float half, float height, const Stone &stone) {
    picture.Paint(x - half * 1.2f, ground - height * 1.1f, x + half * 1.2f, ground, [&](float px, float py) {
        // Measured from the middle of the foot, in units of the half width and the height, so that
        // the outline is near a circle of radius 1.
        const float u = (px - x) / half, v = (ground - py) / height;
        // Planes that meet in edges, like a cut gem.
        const float facets = 0.9f + 0.1f * std::cos(std::atan2(v, u) * 5 + x);
        // The radius swings between 0.8 and 1 five times around the circle, and `x` shifts the
        // swing, so neighbours differ in shape. The smaller measure turns the result back into
        // picture units.
        const float inside = (facets - std::sqrt(u * u + v * v)) * std::min(half, height);
        if (inside < -0.3f) return Colour();
        // Light comes from the upper right. With the noise at 0.5, a point at u = 0.5, v = 0.5
        // gets 0.75 and is light, while u = -0.5, v = 0.5 gets -0.05 and lies in shade.
        const float plane = u * 0.8f + v * 0.7f + 0.5f * (picture.Noise(px, py, half * 0.7f, 2) - 0.5f);
        const Colour colour = stone.shade.Mix(stone.plain, Smooth(-0.02f, 0.03f, plane))
                                  .Mix(stone.light, Smooth(0.56f, 0.61f, plane));
        return colour.WithAlpha(Covered(inside));
    });
}

// Paints stalk, underside, cap and dots in this order, since each covers the edge of what came
// before. `half` is half the width of the cap.
void PaintMushroom(Strip &picture, float x, float ground, float height, float half, const Leaves &cap,
                   Colour stalk, Colour dots) {
    // The height at which the cap sits. The crown rises 0.66 * half above it, so the mushroom ends
    // up about `height` tall: with 110 and 42 its top is about 111.7 above the ground.
    const float under = ground - height + half * 0.62f;
    picture.Paint(x - half, under - 3, x + half, ground, [&](float px, float py) {
        // `t` runs from 0 at the ground to 1 under the cap. The stalk is 0.38 of `half` at its
        // foot and 0.31 at the top, either side of its middle.
        const float t = (ground - py) / (ground - under),
                    wide = half * (0.26f + 0.12f * std::pow(1 - t, 3.0f) + 0.05f * t);
        // The stalk bends to the right by up to 2 on its way up.
        const float across = (px - x - 2 * std::sin(t * 2.4f)) / wide;
        const float inside = (1 - std::abs(across)) * wide;
        const Colour colour = stalk.Mix(0x6B5A86, 0.5f)
                                  .Mix(stalk, Smooth(-0.3f, -0.2f, across))
                                  .Mix(cloud, 0.7f * Smooth(0.35f, 0.45f, across));
        return colour.Mix(0x6B5A86, 0.5f * Smooth(0.84f, 0.95f, t)).WithAlpha(Covered(inside));
    });
    // The underside reaches lower than the cap's edge, so a strip of it remains visible in front
    // of the stalk.
    picture.Blob(x, under, half * 0.86f, half * 0.2f, stalk.Mix(0x6B5A86, 0.45f));
    picture.Paint(x - half - 1, under - half, x + half + 1, under + half * 0.3f, [&](float px, float py) {
        // The cap's lower edge hangs down in the middle and rises at the sides. `v` is measured
        // from that edge, so the dome follows the curve.
        const float u = (px - x) / half, low = under + half * 0.16f * (1 - u * u) - half * 0.1f;
        const float v = (low - py) / (half * 0.72f);
        const float inside = std::min((1 - std::sqrt(u * u + v * v)) * half, low - py);
        if (inside < -0.3f) return Colour();
        const float light = 0.62f * u + 0.62f * v;
        const Colour colour = cap.shade.Mix(cap.deep, Smooth(-0.3f, -0.24f, light))
                                  .Mix(cap.plain, Smooth(0.1f, 0.16f, light))
                                  .Mix(cap.light, Smooth(0.72f, 0.78f, light));
        return colour.WithAlpha(Covered(inside));
    });
    // Places and sizes are shares of `half`, so the dots grow with the cap. The first one on a cap
    // of 42 lies 2.1 to the right and 17.6 up, and is 6.3 by 4.9. They are flattened to 0.78, as
    // they are seen at a slant.
    for (auto [u, v, size] : {std::array{0.05f, 0.42f, 0.15f},
                              {0.5f, 0.3f, 0.11f},
                              {-0.42f, 0.34f, 0.12f},
                              {-0.7f, 0.12f, 0.08f},
                              {0.76f, 0.1f, 0.08f},
                              {-0.16f, 0.14f, 0.09f},
                              {0.3f, 0.1f, 0.07f}})
        picture.Blob(x + u * half, under - v * half, size * half, size * half * 0.78f, dots);
}

// A lone peak. `seen` gives its colour by height (0 to 1), light and the finest unevenness.
template <class Seen>
void PaintNeedle(Strip &picture, Seen seen) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    // `up` is 1 at 178 above the ground, whatever the size of the picture. Above that nothing is
    // painted and `seen` is not called, so it can rely on heights of 1 at most.
    picture.Paint([&](float x, float y) {
        const float up = (ground - y) / 178;
        // The noise changes quickly across and slowly downwards, which draws it out into upright
        // flutes.
        const float flutes = picture.Noise(x * 1.6f, y * 0.3f, 14, 4) - 0.5f;
        // Wide at the foot and closing at the top, with a waist: half way up it is about 0.72, or
        // 37.5 of the 52 at the foot.
        const float wide = up > 1 ? 0
                                  : std::pow(1 - std::pow(std::clamp(up, 0.0f, 1.0f), 2.4f), 0.5f) *
                                        (0.88f + 0.12f * std::cos(up * 8));
        const float across = (x - middle - 5 * std::sin(up * 4)) / 52 + flutes * 0.24f;
        const float fine = picture.Noise(x, y, 5, 2) - 0.5f;
        // The fine noise roughens the outline in the upper part, fully from 0.8 of the height,
        // where the rock needle has its woods.
        const float inside = (wide - std::abs(across)) * 52 + fine * 4 * Smooth(0.6f, 0.8f, up);
        if (up > 1 || inside < -0.3f) return Colour();
        return seen(x, y, up, across * 0.85f + flutes * 1.3f, fine).WithAlpha(Covered(inside));
    });
}

}  // namespace

void PaintRock(Strip &picture) {
    const float ground = picture.Height();
    PaintBoulder(picture, 15, ground, 13, 17, greyStone);
    // The largest boulder covers part of the left one, and the small right one stands in front of
    // it.
    PaintBoulder(picture, 32, ground, 20, 31, greyStone);
    PaintBoulder(picture, 47, ground, 6.4f, 8, greyStone);
    Dice dice(2);
    for (int i = 0; i < 16; ++i)
        picture.Blade(dice.Between(6, 48), ground, dice.Between(3, 7), dice.Between(-2, 2), 1.6f,
                      i % 2 ? leafDeep : leaf);
}

void PaintRockNeedle(Strip &picture) {
    PaintNeedle(picture, [&](float x, float y, float up, float light, float woods) {
        const Colour stone =
            rockShade.Mix(rock, Smooth(-0.26f, -0.2f, light)).Mix(rockLight, Smooth(0.22f, 0.28f, light));
        // Noise moves the edge of the woods up and down. With the noise at 0.5 they begin at 0.66
        // of the height; at 0.7 already at 0.44, and at 0.3 not before 0.88.
        const float green = up + (picture.Noise(x, y, 16, 4) - 0.5f) * 1.1f, leaves = light + woods * 1.7f;
        const Colour wooded = leafShade.Mix(leafDeep, Smooth(-0.4f, -0.32f, leaves))
                                  .Mix(leaf, Smooth(0.1f, 0.18f, leaves))
                                  .Mix(leafLight, Smooth(0.62f, 0.7f, leaves));
        return stone.Mix(wooded, Smooth(0.66f, 0.69f, green));
    });
}

// What is molten runs down in its cracks, and glows most where it gathers.
void PaintLavaNeedle(Strip &picture) {
    PaintNeedle(picture, [&](float x, float y, float up, float light, float) {
        const Colour stone = Colour(0x2E1C2E)
                                 .Mix(0x4A2C3A, Smooth(-0.26f, -0.2f, light))
                                 .Mix(0x6E4048, Smooth(0.22f, 0.28f, light));
        // The noise passes through 0.5 along thin winding lines, and the distance from 0.5 makes
        // cracks of them. They narrow from 0.05 at the foot to 0.01 at the peak.
        const float crack = std::abs(picture.Noise(x * 1.3f, y * 0.55f, 26, 3) - 0.5f),
                    wide = 0.05f - 0.04f * up;
        // A red glow at the foot, then the cracks, then their bright core. Half way up `wide` is
        // 0.03: red is full up to 0.03 and gone at 0.042, gold full up to 0.012 and gone at 0.018.
        return stone.Mix(lacquerDeep, 0.7f * Smooth(0.35f, 0, up))
            .Mix(lacquer, Smooth(wide + 0.012f, wide, crack))
            .Mix(gold, Smooth(wide * 0.6f, wide * 0.4f, crack));
    });
}

void PaintRedMushroom(Strip &picture) {
    const float ground = picture.Height();
    constexpr Leaves red{lacquerDeep, 0xC23A42, lacquer, lacquerLight};
    PaintMushroom(picture, 78, ground, 46, 15, red, 0xF3E2D8, paper);
    PaintMushroom(picture, 43, ground, 110, 42, red, 0xF3E2D8, paper);
    PaintMushroom(picture, 14, ground, 32, 11, red, 0xF3E2D8, paper);
}

void PaintBlueMushroom(Strip &picture) {
    const float ground = picture.Height();
    constexpr Leaves blue{0x27407F, 0x2F6FB5, 0x4FB4DC, 0xA6F2F0};
    // The glow goes down first, behind both mushrooms.
    picture.Blob(32, 30, 31, 29, Colour(0x7FEFF0, 80), 0, 1);
    PaintMushroom(picture, 50, ground, 36, 12, blue, 0xBFE6F2, 0xE2FFF6);
    PaintMushroom(picture, 27, ground, 64, 23, blue, 0xBFE6F2, 0xE2FFF6);
}

void PaintCrystals(Strip &picture) {
    const float ground = picture.Height();
    picture.Blob(26, 26, 25, 21, Colour(0xD9A6FF, 70), 0, 1);
    struct Crystal {
        float x, lean, height, half;
    };
    // The order is the depth: the tall crystal stands before its two neighbours, and the small
    // ones before it.
    for (const auto &[x, lean, height, half] :
         {Crystal{17, -8, 30, 5}, {35, 9, 33, 5.4f}, {26, 1, 44, 7}, {11, -7, 16, 3.6f}, {42, 6, 18, 3.8f}}) {
        // The shoulders, where the point begins, lie 1.5 half widths below the tip and take 0.82
        // of the lean, so the shaft slants with its point. A lean of -8 moves them by -6.56.
        const float top = ground - height, shoulder = top + half * 1.5f, tip = x + lean, bend = lean * 0.82f;
        picture.Polygon({{x - half, ground},
                         {x + bend - half, shoulder},
                         {tip, top},
                         {x + bend + half, shoulder},
                         {x + half, ground}},
                        0x8A4FC2);
        // The whole crystal is already there in its darkest tone. Lighter faces are laid over its
        // right side, one narrower than the other, and at last the left face of the point.
        picture.Polygon({{x - half * 0.2f, ground},
                         {x + bend - half * 0.2f, shoulder + 1},
                         {tip, top},
                         {x + bend + half, shoulder},
                         {x + half, ground}},
                        0xB885EE);
        picture.Polygon({{x + half * 0.45f, ground},
                         {x + bend + half * 0.4f, shoulder + 0.6f},
                         {tip, top},
                         {x + bend + half, shoulder},
                         {x + half, ground}},
                        0xF1DBFF);
        picture.Polygon({{x + bend - half, shoulder}, {tip, top}, {x + bend - half * 0.2f, shoulder + 1}},
                        0xD3AEFA);
    }
    // Stones at the foot hide the flat ends of the crystals.
    PaintBoulder(picture, 22, ground, 10, 6, {0x372F57, 0x5C5386, 0x877DB0});
    PaintBoulder(picture, 36, ground, 8, 5, {0x372F57, 0x5C5386, 0x877DB0});
}

}  // namespace art
