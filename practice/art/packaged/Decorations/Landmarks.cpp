/*
 * Paints the largest decorations out of joinery parts and a few shapes computed pixel by pixel.
 * Temple and pagoda share PaintHall, which stacks the storeys and returns the height of the top
 * ridge, so that ornaments can be set on it; base, door and lanterns are added afterwards by each
 * painter. The ship, the wall and the grandstand are layered from back to front, and much in them
 * relies on a later part hiding the end of an earlier one. Many positions are fixed numbers, so a
 * change of a picture's size calls for a look at them.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <iterator>
#include <vector>

#include "practice/art/Garden.h"
#include "practice/art/packaged/Decorations/Joinery.h"
#include "practice/art/packaged/Decorations/Things.h"

namespace art {

using namespace palette;

namespace {

// Storeys under roofs of their own, each smaller than the one that carries it.
struct Hall {
    // Wall and roof are heights, `half` the width to each side. All three shrink together from
    // storey to storey.
    float half, wall, roof;  // of the lowest storey
    int storeys;
    // With 0.34 the second storey has 0.66 of the first one's size; with 0.09 the seventh still
    // has about 0.57.
    float narrower;  // each, by this share
};

// Returns where its highest ridge lies.
float PaintHall(Strip &picture, const Hall &hall, float foot) {
    const float middle = picture.Width() / 2;
    struct Storey {
        float half, foot, eaves, ridge;
    };
    // Storeys are measured from the ground up, as each stands on the one below, but painted from
    // the top down, so they are kept in between.
    std::vector<Storey> storeys;
    for (float size = 1; std::ssize(storeys) < hall.storeys; size *= 1 - hall.narrower) {
        const float eaves = foot - hall.wall * size;
        storeys.push_back({hall.half * size, foot, eaves, eaves - hall.roof * size});
        // The next storey starts a little below this ridge, so that no gap shows. For the temple,
        // with its foot 18 above the ground, the eaves lie at 62, the ridge at 100 and the next
        // foot at about 94.7.
        foot = eaves - hall.roof * size * 0.86f;
    }
    // The highest first: each roof hides the feet of the storey on it.
    for (auto storey = storeys.rbegin(); storey != storeys.rend(); ++storey) {
        const auto &[half, bottom, eaves, ridge] = *storey;
        const bool isHighest = storey == storeys.rbegin(), isLowest = std::next(storey) == storeys.rend();
        // The wall starts 4 above the eaves, where the roof painted later covers its upper edge.
        PlasterWall(picture, middle - half, eaves - 4, middle + half, bottom);
        // Setting the lowest bit makes the number odd, so one bay is always in the middle for the
        // door: half 80 gives 7 bays, 52.8 gives 4 and so 5. The least is 3.
        const int bays = std::max(2, static_cast<int>(half / 11)) | 1;
        const float bay = 2 * half / static_cast<float>(bays);
        // One more post than bays: the last pass sets a post and no window.
        for (int i = 0; i <= bays; ++i) {
            const float x = middle - half + bay * static_cast<float>(i);
            if (i < bays && (i != bays / 2 || !isLowest))  // where the door will be
                Window(picture, x + bay * 0.3f, eaves + 6, x + bay * 0.7f, std::lerp(eaves, bottom, 0.72f),
                       redTimber);
            Post(picture, x, eaves - 2, bottom, half * 0.05f + 1.2f, redTimber);
        }
        Beam(picture, middle - half - 1, middle + half + 1, eaves + 1, 2.6f, redTimber);
        // A lower roof's ridge is as wide as the storey standing on it; the highest has none to
        // carry and narrows to 0.4.
        const float ridgeHalf = half * (isHighest ? 0.4f : 1 - hall.narrower);
        TiledRoof(picture, {middle, ridge, eaves + 3, ridgeHalf, half * 1.4f}, jadeTiles);
    }
    // Needs at least one storey, as back() on an empty vector is undefined.
    return storeys.back().ridge;
}

}  // namespace

void PaintTemple(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    // The foot, 18 above the ground, must match the top of the upper base below and the door's
    // lower edge.
    const float ridge = PaintHall(picture, {80, 44, 38, 2, 0.34f}, ground - 18);
    StoneBase(picture, middle - 104, ground - 18, middle + 104, ground - 9);
    StoneBase(picture, middle - 116, ground - 9, middle + 116, ground);
    // Goes into the middle bay, which PaintHall left without a window on the lowest storey.
    Door(picture, middle - 13, ground - 50, middle + 13, ground - 18, redTimber);
    // Six steps of 3 fill the 18 from the foot of the door to the ground, widening from 22 to 32
    // on each side.
    for (int step = 0; step < 6; ++step) {
        const float y = ground - 18 + 3 * static_cast<float>(step), half = 22 + 2 * static_cast<float>(step);
        Slab(picture, middle - half, y, middle + half, y + 3, 0x9B93A0);
        Slab(picture, middle - half, y, middle + half, y + 1.4f, 0xEDE7E8);
    }
    for (float x : {-62.0f, -30.0f, 30.0f, 62.0f}) PaintLantern(picture, middle + x, ground - 49, 5);
    picture.Blob(middle, ridge - 4, 5, 5, goldDeep);  // a pearl on the ridge
    picture.Blob(middle + 0.6f, ridge - 4.6f, 3.8f, 3.8f, gold);
    picture.Blob(middle + 1.6f, ridge - 6, 1.2f, 1.2f, goldLight);
}

void PaintPagoda(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    const float ridge = PaintHall(picture, {42, 30, 19, 7, 0.09f}, ground - 10);
    StoneBase(picture, middle - 62, ground - 10, middle + 62, ground);
    Door(picture, middle - 9, ground - 34, middle + 9, ground - 10, redTimber);
    Post(picture, middle, ridge - 26, ridge, 2.4f, {goldDeep, gold, goldLight});
    // Rings shrink as they rise: 5.4 to each side at the lowest, 2.4 at the highest. The upper two
    // are lighter.
    for (float ring : {5.0f, 11.0f, 16.0f, 20.0f})
        picture.Blob(middle, ridge - ring, 6.4f - ring * 0.2f, 1.6f, ring > 15 ? Colour(goldLight) : gold);
    for (float x : {-34.0f, 34.0f}) PaintLantern(picture, middle + x, ground - 34, 4.4f);
}

// Around a garden; its right end continues at its left one.
void PaintGardenWall(Strip &picture) {
    // Posts and windows repeat every 80 and tiles every 5. In a picture 240 wide the half posts at
    // both ends join into one, and no tile is cut; another width has to suit both steps.
    const float width = picture.Width(), ground = picture.Height();
    Slab(picture, 0, 8, width, ground, plaster);
    Slab(picture, 0, 8, width, 22, plasterShade);
    StoneBase(picture, 0, ground - 9, width, ground);
    constexpr float height = 42, radius = 12.6f;  // of its windows, lit from behind
    for (float x : {40.0f, 120.0f, 200.0f}) {
        picture.Blob(x, height, radius + 2.4f, radius + 2.4f, jadeTiles.plain);
        picture.Blob(x, height, radius, radius, 0xFFD98A);
        for (float bar : {-6.0f, 0.0f, 6.0f}) {
            // Half the chord of the circle at this distance, so the bars end on the frame: 12.6
            // for the middle one, about 11.1 for those at 6.
            const float reach = std::sqrt(radius * radius - bar * bar);
            Slab(picture, x + bar - 0.6f, height - reach, x + bar + 0.6f, height + reach, jadeTiles.shade);
            Slab(picture, x - reach, height + bar - 0.6f, x + reach, height + bar + 0.6f, jadeTiles.shade);
        }
    }
    for (float x : {0.0f, 80.0f, 160.0f, 240.0f}) Post(picture, x, 12, ground - 9, 5, redTimber);
    // Tiles reach down to 15 and the wall's shaded band to 22, so a strip of shadow remains
    // beneath them.
    for (float x = 0; x < width; x += 5) {
        Slab(picture, x, 4, x + 5, 15, jadeTiles.shade);
        Slab(picture, x + 0.8f, 4, x + 4, 14, jadeTiles.plain);
        Slab(picture, x + 2.2f, 4, x + 3.4f, 14, jadeTiles.light);
        picture.Blob(x + 2.5f, 14.5f, 2, 1.8f, jadeTiles.edge);
    }
    Beam(picture, 0, width, 1, 5, {jadeTiles.shade, jadeTiles.plain, jadeTiles.edge});
}

namespace {

// The glow is larger than the balloon and goes behind it.
void PaintBalloon(Strip &picture, float x, float y, float half, float high) {
    picture.Blob(x, y + 4, half * 1.1f, high * 1.2f, gold.WithAlpha(60), 0, 0.5f);
    picture.Paint(x - half, y - high - 1, x + half, y + high + 1, [&](float px, float py) {
        const float u = (px - x) / half, v = (py - y) / high;
        const float inside = (1 - std::hypot(u, v)) * high;
        if (inside < -0.3f) return Colour();
        // The caps return early, which also keeps 1 - v * v well above zero for the division
        // below.
        if (std::abs(v) > 0.86f) return Colour(v < 0 ? gold : goldDeep).WithAlpha(Covered(inside));
        // Dividing by the width at this height and taking the arc sine gives the angle round the
        // balloon, so ribs crowd towards its sides. The added 0.5 puts the middle between two
        // ribs. The clamp is for pixels on the soft edge, where the quotient can pass 1.
        const float panel = std::asin(std::clamp(u / std::sqrt(1 - v * v), -1.0f, 1.0f)) * 3.2f + 0.5f;
        const float rib = std::abs(panel - std::round(panel)), light = 0.55f * u - 0.6f * v;
        const float flame = Smooth(0.8f, 0.1f, std::hypot(u - 0.08f, v - 0.25f));
        return lacquerDeep.Mix(lacquer, Smooth(-0.55f, -0.35f, light))
            .Mix(lacquerLight, Smooth(0.25f, 0.5f, light))
            .Mix(gold, 0.55f * flame)
            .Mix(goldDeep, Smooth(0.07f, 0.04f, rib))
            .WithAlpha(Covered(inside));
    });
    picture.Blob(x + half * 0.38f, y - high * 0.55f, half * 0.3f, high * 0.11f, cloud.WithAlpha(120), 0.3f,
                 0.6f);
}

// Deck and keel both rise towards the ends, by 18 and 26, so the hull is 8 lower there than
// amidships. The box starts 24 above the deck to hold the raised tips.
void PaintHull(Strip &picture, float x, float deck, float keel, float half) {
    picture.Paint(x - half - 1, deck - 24, x + half + 1, keel, [&](float px, float py) {
        const float across = (px - x) / half, bent = std::abs(across);
        const float top = deck - 18 * std::pow(bent, 3.0f), bottom = keel - 26 * std::pow(bent, 2.6f);
        const float inside = std::min({py - top, bottom - py, (1 - bent) * half});
        if (inside < -0.3f) return Colour();
        // Planks are shares of the height at this place, so they bend with the hull. Of the five,
        // the upper two are painted, up to 0.4, with a gold rail at the very top, and the rest are
        // bare wood.
        const float down = (py - top) / (bottom - top), plank = down * 5 - std::floor(down * 5);
        const Colour paint = down < 0.12f ? gold : down < 0.4f ? lacquer : wood;
        return paint.Mix(cloud, 0.25f * Smooth(0.24f, 0.12f, plank))
            .Mix(ink, 0.3f * Smooth(0.84f, 0.92f, plank))
            .Mix(woodDeep, 0.4f * Smooth(0.1f, -0.8f, across))
            .WithAlpha(Covered(inside));
    });
}

}  // namespace

// A junk that hangs from a paper lantern as large as a house.
void PaintLanternShip(Strip &picture) {
    const float ground = picture.Height();
    picture.Polygon({{30, 6}, {54, 30}, {50, 46}, {22, 62}, {30, 36}}, jadeTiles.shade);  // it steers
    picture.Polygon({{31, 9}, {51, 30}, {48, 40}, {33, 36}}, jadeTiles.plain);
    // Ropes come before the balloon, which hides their upper ends: at x = 52 its lower edge lies
    // near 62, just below their start at 60.
    for (auto [top, bottom] :
         {std::pair(52.0f, 60.0f), {78, 82}, {104, 104}, {130, 126}, {156, 148}, {174, 172}})
        picture.Polygon({{top, 60}, {top + 1, 60}, {bottom + 1, 98}, {bottom, 98}}, woodDeep);
    PaintBalloon(picture, 112, 38, 80, 36);
    // The posts' tops tuck under the hull painted later, whose lower edge is about 13.9 above the
    // ground at x = 70 and 12 at x = 152.
    for (float x : {70.0f, 152.0f}) {  // it stands on runners
        Post(picture, x, ground - 14, ground - 2, 5);
        Beam(picture, x - 14, x + 14, ground - 4, 4);
    }
    // The cabin comes before the hull, whose raised end covers its foot.
    PlasterWall(picture, 46, 82, 76, 104);
    Window(picture, 56, 90, 70, 98, redTimber);
    TiledRoof(picture, {61, 70, 86, 9, 24}, jadeTiles);
    PaintHull(picture, 114, 102, ground - 8, 78);
    for (float x : {84.0f, 104.0f, 124.0f, 144.0f}) {
        picture.Blob(x, 111, 4, 4, goldDeep);
        picture.Blob(x, 111, 2.8f, 2.8f, 0xFFF6D0);
    }
    picture.Blob(172, 104, 4.6f, 3.6f, paper, -0.3f);  // eyes find the way
    picture.Blob(173.4f, 103.6f, 2, 2.4f, ink);
    for (float x : {40.0f, 190.0f}) PaintLantern(picture, x, 96, 5);
}

namespace {

// Draws three times from the dice, for cloth, cheering and hair, whichever way they fall. The
// ranges 0 to 5 and 0 to 3 must match the lengths of the two arrays.
void PaintSpectator(Strip &picture, float x, float y, Dice &dice) {
    constexpr std::array clothes{lacquer, jadeTiles.plain, gold, Colour(0x5A6FC0), petalDeep, leaf};
    constexpr std::array<Colour, 4> hair{ink, 0x5A3238, 0x2B2A4A, 0xB9B0C0};
    constexpr Colour skin = 0xFAD7B0;
    const Colour cloth = clothes[static_cast<std::size_t>(dice.Whole(0, 5))];
    // Arms go first, so that the body covers where they begin.
    if (dice.Between(0, 1) < 0.3f)  // cheers
        for (float side : {-1.0f, 1.0f}) {
            picture.Blob(x + side * 6, y + 1.4f, 1.5f, 5.4f, cloth.Darker(0.15f), side * 0.22f);
            picture.Blob(x + side * 7.2f, y - 4.6f, 1.6f, 1.7f, skin);
        }
    // The darker shape shows as a rim at the left, since the lighter one is smaller and shifted to
    // the right.
    picture.Blob(x, y + 9, 5.6f, 6.4f, cloth.Darker(0.3f));
    picture.Blob(x + 0.6f, y + 9, 4.6f, 6, cloth);
    picture.Blob(x, y - 0.6f, 4.8f, 4.8f, hair[static_cast<std::size_t>(dice.Whole(0, 3))]);
    picture.Blob(x + 0.4f, y + 1, 3.7f, 3.3f, skin);
    for (float eye : {-1.0f, 1.8f}) picture.Blob(x + eye, y + 1, 0.5f, 0.8f, ink);
}

}  // namespace

// Three rows under an awning, in the shade: whoever fights before them is seen at once.
void PaintGrandstand(Strip &picture) {
    const float width = picture.Width(), ground = picture.Height();
    constexpr Colour shade = 0x6B4A5C;
    Dice dice(5);
    for (float x : {8.0f, width - 8}) Post(picture, x, 14, ground, 5, redTimber);
    Slab(picture, 10, 20, width - 10, ground - 10, shade);
    // The back row comes first, its seat 46 above the ground, then 28 and 10; each bench hides the
    // lower part of those sitting on it.
    for (int row = 0; row < 3; ++row) {
        const float seat = ground - 46 + 18 * static_cast<float>(row);
        // The middle row is shifted by 6, about half the distance between seats, so its heads show
        // between the others. Roughly one seat in eight stays empty.
        for (float x = 20 + 6 * static_cast<float>(row % 2); x < width - 16; x += 13)
            if (dice.Between(0, 1) > 0.12f)
                PaintSpectator(picture, x, seat - 10 + dice.Between(-1.5f, 1.5f), dice);
        Beam(picture, 8, width - 8, seat + 2, 5);
        Slab(picture, 8, seat + 7, width - 8, seat + 12, woodDeep);
    }
    // Must follow the crowd and precede the awning: what is painted by now is dimmed, and the
    // awning keeps its full colours.
    picture.Veil(shade, 0.28f);
    picture.Paint(0, 0, width, 30, [&](float x, float y) {
        const float stripe = x / 12, part = stripe - std::floor(stripe);
        // Each stripe ends in an arc, from 20 at its seams to 25 in its middle. The max keeps
        // rounding from putting a negative number under the root.
        const float hem = 20 + 5 * std::sqrt(std::max(0.0f, 1 - 4 * (part - 0.5f) * (part - 0.5f)));
        const bool isRed = static_cast<int>(stripe) % 2 == 0;
        return (isRed ? lacquer : paper)
            .Mix(isRed ? lacquerLight : cloud, Smooth(14, 4, y))
            .Mix(ink, 0.2f * Smooth(18, 20, y))
            .WithAlpha(Covered(std::min(y - 3, hem - y)));
    });
}

}  // namespace art
