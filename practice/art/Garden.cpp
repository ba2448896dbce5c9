/*
 * Paints plants, houses and lanterns onto a strip from sizes given as shares of one measure, so a
 * single number scales the whole thing. Parts are laid from back to front, since later paint
 * covers earlier paint. Trees and bushes only arrange clumps and leave the leaves to PaintFoliage;
 * the house roof and the palm trunk are instead worked out pixel by pixel in a function given to
 * Strip::Paint. As y points down, going up means subtracting from the ground.
 */
#include "practice/art/Garden.h"

#include <algorithm>
#include <cmath>

#include "practice/art/Foliage.h"

namespace art {

using namespace palette;

void PaintTree(Strip &strip, float x, float ground, float height, const Leaves &leaves, Dice &dice) {
    const float size = height / 3;
    // The trunk starts a pixel below the ground and ends at 0.6 of the height, where the clumps
    // painted afterwards hide its tip.
    PaintLimb(strip, {x, ground + 1, x + dice.Between(-0.06f, 0.06f) * height, ground - height * 0.6f,
                      height * 0.14f, height * 0.08f});
    std::vector<Clump> clumps{{x - size * 0.75f, ground - height * 0.62f, size * 0.6f},
                              {x + size * 0.75f, ground - height * 0.64f, size * 0.62f},
                              {x, ground - height * 0.84f, size * 0.66f},
                              {x, ground - height * 0.6f, size * 0.58f}};
    for (Clump &clump : clumps) {
        clump.x += dice.Between(-0.12f, 0.12f) * size;
        clump.y += dice.Between(-0.12f, 0.12f) * size;
    }
    // A leaf is 0.07 of the height within limits: a tree of 20 gets 1.7 instead of 1.4, one of 60
    // gets 4 instead of 4.2.
    PaintFoliage(strip, clumps, std::clamp(height * 0.07f, 1.7f, 4.0f), leaves, dice);
}

// The outer clumps reach 0.51 and 0.52 of the width to either side, so the bush is about as wide
// as told; its lowest leaves dip slightly below the ground.
void PaintBush(Strip &strip, float x, float ground, float width, const Leaves &leaves, Dice &dice) {
    PaintFoliage(strip,
                 {{x - width * 0.34f, ground - width * 0.1f, width * 0.17f},
                  {x + width * 0.34f, ground - width * 0.1f, width * 0.18f},
                  {x - width * 0.12f, ground - width * 0.17f, width * 0.22f},
                  {x + width * 0.14f, ground - width * 0.16f, width * 0.21f}},
                 std::clamp(width * 0.07f, 1.5f, 3.4f), leaves, dice);
}

void PaintHouse(Strip &strip, float x, float ground, float width, int floors) {
    const float wall = width * 0.34f, roof = width * 0.3f;
    for (int floor = 0; floor < floors; ++floor) {
        // Upper floors shrink: half is 0.36 of the width on the ground and 0.29 above. It turns
        // negative from the seventh floor on, so floors must stay at six or fewer.
        const float half = width * (0.36f - 0.07f * static_cast<float>(floor));
        // The next floor stands three quarters up the roof below and hides its top: at a width of
        // 20 its foot is 6.8 + 4.5 = 11.3 above the ground.
        const float foot = ground - static_cast<float>(floor) * (wall + roof * 0.75f), eaves = foot - wall;
        strip.Polygon({{x - half, foot}, {x - half, eaves}, {x + half, eaves}, {x + half, foot}}, paper);
        strip.Polygon(
            {{x - half, foot}, {x - half, eaves}, {x - half * 0.4f, eaves}, {x - half * 0.4f, foot}},
            paper.Mix(cloudShade, 0.5f));
        for (float post : {-0.95f, -0.35f, 0.35f, 0.95f})
            strip.Polygon({{x + post * half - width * 0.02f, foot},
                           {x + post * half - width * 0.02f, eaves},
                           {x + post * half + width * 0.02f, eaves},
                           {x + post * half + width * 0.02f, foot}},
                          lacquerDeep);
        strip.Polygon({{x - half * 0.2f, foot},
                       {x - half * 0.2f, foot - wall * 0.62f},
                       {x + half * 0.2f, foot - wall * 0.62f},
                       {x + half * 0.2f, foot}},
                      woodDeep);
        strip.Paint(
            x - width * 0.62f, eaves - roof, x + width * 0.62f, eaves + width * 0.08f,
            [&](float px, float py) {
                const float across = std::abs(px - x) / (half * 1.5f);
                // Both edges curve up towards the tips. The lower one goes from 0.07 of the width
                // below the eaves to 0.09 above and crosses the upper one just before across is 1,
                // which ends the roof in a point.
                const float low = eaves + width * 0.07f - width * 0.16f * across * across * across;
                const float high = eaves - roof * (1 - 0.98f * std::pow(std::min(across, 1.0f), 0.62f)) -
                                   width * 0.05f * across * across;
                const float inside = std::min({low - py, py - high, (1 - across) * half * 1.5f});
                if (inside < -0.2f) return Colour();
                Colour colour = px > x ? lacquer.Mix(lacquerLight, 0.35f) : lacquer.Mix(lacquerDeep, 0.3f);
                // Whole numbers are the middles of tile columns, so the joints, at halves, are
                // darkened.
                const float tiles = (px - x) / (width * 0.07f) * (0.7f + 0.3f * (py - high) / roof);
                colour =
                    colour.Mix(lacquerDeep, 0.5f * Smooth(0.3f, 0.48f, std::abs(tiles - std::round(tiles))));
                colour = colour.Mix(goldLight, 0.8f * Smooth(width * 0.035f, width * 0.01f, py - high));
                colour = colour.Mix(lacquerDeep, 0.9f * Smooth(width * 0.04f, width * 0.01f, low - py));
                return colour.WithAlpha(Covered(inside));
            });
    }
}

void PaintPalm(Strip &strip, float x, float ground, float height, Dice &dice) {
    // The palm is laid out on a grid 130 units high with the crown's root at 91.
    const float unit = height / 130, top = ground - 91 * unit, lean = dice.Between(10, 18) * unit;
    // The lean moves the foot, not the crown, so the fronds stay centred near x.
    const float foot = x - lean + 2 * unit, crown = x + 2 * unit;
    strip.Paint(x - 24 * unit, top, x + 24 * unit, ground, [&](float px, float py) {
        const float t = (ground - py) / (ground - top);
        const float half = (3 + 2.6f * std::pow(1 - t, 5.0f) + 0.5f * (1 - t)) * unit;
        const float across = (px - foot - lean * std::pow(t, 1.6f)) / half;
        const float ring = t * 19 - std::floor(t * 19);
        const Colour colour = Colour(0x6B4A3C)
                                  .Mix(0xA57C55, Smooth(-0.35f, -0.25f, across))
                                  .Mix(0xD9B07C, Smooth(0.3f, 0.4f, across))
                                  .Mix(0x6B4A3C, 0.55f * Smooth(0.78f, 0.84f, ring));
        return colour.WithAlpha(Covered((1 - std::abs(across)) * half));
    });
    constexpr Leaves tones[] = {{leafShade, leafShade, 0x2C7C5A, leafDeep},
                                {leafShade, leafDeep, 0x55AE5A, leaf},
                                {leafDeep, leaf, 0x9BD662, leafLight}};
    // Smaller palms get fewer leaflets: 34 at a height of 130, 17 at a quarter of it.
    const int pieces = std::clamp(static_cast<int>(34 * std::sqrt(unit)), 12, 34);
    for (const auto &[endX, endY, rise, tone] : palmFronds) {
        const Leaves &leaves = tones[tone];
        for (int i = 0; i < pieces; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(pieces - 1);
            const float px = crown + endX * t * unit;
            // The arch is highest halfway: an end at 2 with a rise of 17 puts the middle at 1 -
            // 13.6 = -12.6 units from the root, above both ends.
            const float py = top + (endY * t - rise * 4 * t * (1 - t) * 0.8f) * unit;
            const float length = (1.5f + 9 * std::sin((0.12f + 0.86f * t) * 3.1416f)) * unit;
            for (float side : {-1.0f, 1.0f}) {
                // Leaflets hang from the rib, the more the farther out.
                const float turn = 1.57f - side * (0.95f - 0.5f * t) + (endX > 0 ? -0.25f : 0.25f);
                const Colour colour = side * endX > 0 ? leaves.plain : leaves.deep;
                // Blobs are placed by their centre, so going half a length along the turn makes
                // the leaflet start at the rib.
                strip.Blob(px + std::cos(turn) * length * 0.5f, py + std::sin(turn) * length * 0.5f,
                           length * 0.55f, std::max(0.95f * unit, 0.45f), i % 5 == 0 ? leaves.light : colour,
                           turn);
            }
        }
    }
    // Painted last to cover the place where the fronds meet.
    for (auto [dx, dy] : {std::pair(-3.4f, 2.0f), {3, 3}, {0, 5.6f}}) {
        strip.Blob(crown + dx * unit, top + dy * unit, 3.1f * unit, 3.3f * unit, 0x6B4A3C);
        strip.Blob(crown + (dx + 0.6f) * unit, top + (dy - 0.6f) * unit, 2.1f * unit, 2.2f * unit, 0xB07F4F);
    }
}

void PaintLantern(Strip &strip, float x, float y, float size) {
    strip.Blob(x, y, size * 2.6f, size * 2.4f, gold.WithAlpha(70), 0, 0.9f);
    strip.Polygon({{x - 0.2f, y - size * 1.8f},
                   {x + 0.2f, y - size * 1.8f},
                   {x + 0.2f, y - size},
                   {x - 0.2f, y - size}},
                  woodDeep);
    // Ever narrower blobs move further right, so the shade remains on the left.
    strip.Blob(x, y, size, size * 0.9f, lacquerDeep);
    strip.Blob(x + size * 0.08f, y, size * 0.82f, size * 0.84f, lacquer);
    strip.Blob(x + size * 0.16f, y - size * 0.05f, size * 0.42f, size * 0.8f, lacquerLight);
    strip.Blob(x + size * 0.2f, y - size * 0.1f, size * 0.16f, size * 0.5f, goldLight);
    for (float end : {-0.86f, 0.86f})
        strip.Polygon({{x - size * 0.45f, y + size * end - size * 0.12f},
                       {x + size * 0.45f, y + size * end - size * 0.12f},
                       {x + size * 0.45f, y + size * end + size * 0.12f},
                       {x - size * 0.45f, y + size * end + size * 0.12f}},
                      goldDeep);
    strip.Polygon({{x - size * 0.1f, y + size},
                   {x + size * 0.1f, y + size},
                   {x + size * 0.16f, y + size * 1.8f},
                   {x - size * 0.16f, y + size * 1.8f}},
                  gold);
}

}  // namespace art
