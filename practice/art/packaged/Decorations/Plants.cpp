/*
 * Paints plants and one tree-covered hill onto a Strip, with limbs, leaf clumps, blades and blobs
 * laid down from back to front, so the order of calls decides what covers what. Most painters
 * place things sideways from the strip's middle or at fixed columns; y grows downward and the
 * ground lies at or just above the bottom edge. Many heights are fixed numbers counted from the
 * top, so a strip of another height needs them moved. Random variety comes from a Dice local to
 * the painter and used by successive steps, so a draw added early changes what later steps get. No
 * state passes between painters.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "practice/art/Foliage.h"
#include "practice/art/Landscape.h"
#include "practice/art/packaged/Decorations/Things.h"

namespace art {

using namespace palette;

namespace {

// Roots that grip the ground, then the trunk.
void PaintTrunk(Strip &picture, float x, float ground, float topX, float topY, float thickness,
                const Bark &bark = brownBark) {
    // Only the first pair names its type; the bare braces after it become float arrays too. Each
    // root starts on the trunk at 0.3 of its reach and runs down to the ground: with thickness 20
    // and reach -1.25 it leaves 6 x 1.25 = 7.5 left of x, 18 above the ground, and ends 25 left.
    // Roots go first because the trunk must cover their upper ends.
    for (auto [reach, size] : {std::array{-1.25f, 0.4f}, {1.3f, 0.4f}, {-0.7f, 0.5f}, {0.75f, 0.5f}})
        PaintLimb(picture,
                  {x + reach * thickness * 0.3f, ground - thickness * 0.9f, x + reach * thickness, ground,
                   thickness * size, thickness * 0.16f, reach * thickness * -0.12f},
                  bark);
    PaintLimb(picture,
              {x, ground - thickness * 0.3f, topX, topY, thickness, thickness * 0.62f, (x - topX) * 0.2f},
              bark);
}

// Three blobs, each smaller and further up and to the right, leave a dark rim at the lower left
// and a glint at the upper right. At size 3 the glint sits 1.05 off the centre.
void PaintFruit(Strip &picture, float x, float y, float size) {
    picture.Blob(x, y, size, size, lacquerDeep);
    picture.Blob(x + 0.1f * size, y - 0.1f * size, size * 0.84f, size * 0.84f, 0xF58A3C);
    picture.Blob(x + 0.35f * size, y - 0.35f * size, size * 0.3f, size * 0.28f, goldLight);
}

}  // namespace

void PaintBanyan(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height() - 0.5f;
    Dice dice(31);
    // The lightest tone here is leaf, not leafLight, which keeps the far foliage dim behind the
    // trunk.
    const Leaves behind{leafShade.Darker(0.2f), leafShade, leafDeep, leaf};
    PaintFoliage(picture, {{middle - 52, 56, 26}, {middle + 50, 58, 26}, {middle, 44, 34}}, 5, behind, dice);

    constexpr Bark bark{0x5D4238, 0x93705A, 0xC79F7C};
    // Thin hanging roots, painted before the trunk so it stays in front. Their tops draw in
    // slightly towards the middle: a foot at -56 gives a top at -51.52. The bend takes the sign of
    // the foot, so the two sides curve in opposite ways.
    for (auto [foot, high] : {std::array{-56.0f, 74.0f}, {-40, 66}, {40, 66}, {58, 76}, {-24, 60}, {27, 62}})
        PaintLimb(picture,
                  {middle + foot, ground - 0.5f, middle + foot * 0.92f, high, 2.6f, 1.4f, foot * 0.03f},
                  bark);
    PaintTrunk(picture, middle, ground, middle - 2, 78, 25, bark);
    for (auto [foot, high] : {std::array{-9.0f, 92.0f}, {9, 88}, {2, 96}})  // grown around the trunk
        PaintLimb(picture, {middle + foot * 1.4f, ground - 1, middle + foot * 0.7f, high, 6, 4, foot * 0.1f},
                  bark);
    // The main branches leave the trunk at height 92, a tenth of the way out, so their joins stay
    // on the trunk: the one that ends at -46 begins at -4.6.
    for (auto [x, y, size] : {std::array{-46.0f, 56.0f, 9.0f}, {48, 56, 9}, {-22, 44, 8}, {24, 42, 8}})
        PaintLimb(picture, {middle + x * 0.1f, 92, middle + x, y, size, size * 0.4f, x * 0.08f}, bark);
    // A red cloth and a small shrine for the tree's spirit.
    picture.Polygon({{middle - 15, 106}, {middle + 13, 104}, {middle + 13.4f, 110}, {middle - 15.4f, 112}},
                    lacquerDeep);
    // Same top edge as the darker piece but 2.4 shorter at both sides, so a dark hem shows along
    // the bottom.
    picture.Polygon(
        {{middle - 15, 106}, {middle + 13, 104}, {middle + 13.2f, 107.6f}, {middle - 15.2f, 109.6f}},
        lacquer);

    // The front crown must come after all the wood, since it hides the branch ends and the tops of
    // the hanging roots.
    PaintFoliage(picture,
                 {{middle - 66, 62, 19},
                  {middle + 66, 62, 20},
                  {middle - 34, 30, 23},
                  {middle + 34, 30, 24},
                  {middle, 22, 22},
                  {middle - 74, 46, 17},
                  {middle + 73, 44, 18},
                  {middle - 48, 50, 21},
                  {middle + 46, 50, 22},
                  {middle - 16, 44, 20},
                  {middle + 16, 46, 19}},
                 5.2f, greenLeaves, dice);
}

void PaintFruitTree(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height() - 0.5f;
    Dice dice(7);
    PaintTrunk(picture, middle, ground, middle + 2, 62, 13);
    // Both branches start below the trunk's top at 62, so their thick ends merge into the trunk
    // instead of showing a gap.
    PaintLimb(picture, {middle + 1, 72, middle - 20, 46, 6.5f, 3, -4});
    PaintLimb(picture, {middle + 2, 70, middle + 22, 46, 6.5f, 3, 4});
    PaintFoliage(picture,
                 {{middle - 18, 32, 21},
                  {middle + 18, 30, 22},
                  {middle, 22, 20.5f},
                  {middle - 32, 48, 18},
                  {middle + 32, 48, 18.5f},
                  {middle, 46, 20}},
                 4.6f, greenLeaves, dice);
    // Fruit goes on after the leaves, or they would cover it. The x values are offsets from the
    // middle, the y values are counted from the top.
    for (auto [x, y] :
         {std::array{-36.0f, 54.0f}, {-22, 34}, {-8, 56}, {8, 30}, {22, 48}, {38, 44}, {-2, 14}, {28, 24}})
        PaintFruit(picture, middle + x, y, 3);
}

void PaintBlossomTree(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height() - 0.5f;
    Dice dice(12);
    constexpr Bark bark{0x54343F, 0x84575A, 0xB98A80};
    // The trunk leans 8 to the left, from 4 right of the middle to 4 left of it, and the branches
    // start from the leaning top.
    PaintTrunk(picture, middle + 4, ground, middle - 4, 66, 12, bark);
    PaintLimb(picture, {middle - 3, 74, middle - 26, 46, 6, 2.6f, -6}, bark);
    PaintLimb(picture, {middle - 3, 68, middle + 24, 42, 6, 2.6f, 6}, bark);
    PaintFoliage(picture,
                 {{middle - 8, 24, 21.5f},
                  {middle + 18, 28, 19},
                  {middle - 32, 42, 18},
                  {middle + 35, 44, 16},
                  {middle - 10, 44, 17},
                  {middle + 14, 48, 15}},
                 4, blossoms, dice);
    // Loose petals, in the air from height 62 down to the ground. Every third one is paper white,
    // 9 of the 26. A flat blob looks the same after half a turn, so angles from 0 to 3 give nearly
    // every direction.
    for (int i = 0; i < 26; ++i)
        picture.Blob(middle + dice.Between(-46, 46), dice.Between(62, ground - 1), 1.1f, 0.7f,
                     i % 3 ? petal : paper, dice.Between(0, 3));
}

void PaintBamboo(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    Dice dice(5);
    // The foot and top are offsets from the middle, while high is the y of the tip, so a smaller
    // value means a taller cane. The list below keeps far canes before near ones, because that is
    // the painting order.
    struct Cane {
        float foot, top, high, thickness;
        bool isNear;
    };
    constexpr std::array canes{Cane{-15, -26, 30, 3.2f, false}, Cane{12, 22, 24, 3.2f, false},
                               Cane{0, -4, 10, 3.6f, false},    Cane{-8, -15, 16, 4.4f, true},
                               Cane{17, 30, 40, 4, true},       Cane{6, 12, 6, 4.6f, true}};
    // Seven leaves fanned from one point. With y growing downward, the right side turns from 0.3
    // to 1.5 and the left side mirrors it from 2.84 to 1.64, so the leaves hang from almost level
    // to almost straight down.
    auto spray = [&](float x, float y, float side, const Leaves &leaves) {
        for (int i = 0; i < 7; ++i) {
            const float turn = (side > 0 ? 0.2f : 2.94f) + side * (0.1f + 0.2f * static_cast<float>(i));
            const float length = dice.Between(6, 10);
            // The roll picks from three tones, so its range must stay 0 to 2 to match the array.
            const Colour colour = std::array{leaves.deep, leaves.plain,
                                             leaves.light}[static_cast<std::size_t>(dice.Whole(0, 2))];
            // The centre lies 0.6 of the length out and the half-length is 0.62, so the inner end
            // just reaches the stalk. Raising the first number alone would detach the leaves.
            picture.Blob(x + std::cos(turn) * length * 0.6f, y + std::sin(turn) * length * 0.6f,
                         length * 0.62f, 1.15f, colour, turn);
        }
    };
    for (const Cane &cane : canes) {
        const Leaves tone =
            cane.isNear ? greenLeaves : Leaves{leafShade.Darker(0.15f), leafShade, leafDeep, leaf};
        constexpr int joints = 9;
        // Squaring t keeps the foot upright and bends the cane mostly near its tip. From foot 30
        // to top 40, halfway up it has moved only 2.5.
        auto x = [&](float t) { return middle + std::lerp(cane.foot, cane.top, t * t); };
        auto y = [&](float t) { return std::lerp(ground, cane.high, t); };
        for (int joint = 0; joint < joints; ++joint) {
            const float from = static_cast<float>(joint) / joints,
                        to = static_cast<float>(joint + 1) / joints;
            // The cane narrows in steps, one width for each section: thickness 4.4 gives a
            // half-width of 2.2 at the foot and 1.32 in the ninth section.
            const float half = cane.thickness * (1 - 0.45f * from) / 2;
            // Left and right are fractions of the half-width, from -1 to 1. The upper edge stops
            // 0.6 short of the joint, and the next section's dark ring covers that gap.
            auto stripe = [&](float left, float right, Colour colour) {
                picture.Polygon({{x(from) + left * half, y(from)},
                                 {x(to) + left * half, y(to) + 0.6f},
                                 {x(to) + right * half, y(to) + 0.6f},
                                 {x(from) + right * half, y(from)}},
                                colour);
            };
            // Each stripe covers part of the one before, so this order leaves the dark tone on the
            // left and the highlight right of centre.
            stripe(-1, 1, tone.deep);
            stripe(-0.3f, 1, tone.plain);
            stripe(0.3f, 0.75f, tone.light);
            picture.Blob(x(from), y(from), half + 0.5f, 0.8f, tone.shade);
            if (joint > 2) {
                // Lower joints take one spray each and change sides: joint 3 right, 4 left, 5
                // right, 6 left. Joints 7 and 8 get both.
                for (float side : {-1.0f, 1.0f})
                    if ((joint + (side > 0)) % 2 == 0 || joint > 6) spray(x(to), y(to), side, tone);
            }
        }
        // The upper end of joint 8 is this same point, so the tip carries four sprays, 28 leaves,
        // and looks fuller than the rest.
        spray(x(1), y(1), -1, tone);
        spray(x(1), y(1), 1, tone);
    }
}

void PaintTallPalm(Strip &picture) {
    Dice dice(2);
    PaintPalm(picture, picture.Width() / 2, picture.Height() - 0.5f, picture.Height() - 2, dice);
}

void PaintCoralTree(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height() - 0.5f;
    constexpr Bark coral{0xA64E6C, 0xE8788A, 0xFFC0B4};
    struct Branch {
        float x, y, endX, endY, thickness, bend;
    };
    // Parents come before the limbs that grow from them, and each child starts on or close to its
    // parent. Moving a limb means moving the children listed further down as well.
    for (const Branch &branch : {Branch{0, 118, -2, 70, 15, 3},
                                 {-2, 76, -26, 40, 9, -7},
                                 {0, 74, 25, 38, 9, 7},
                                 {-1, 72, 2, 26, 9, 2},
                                 {-18, 56, -37, 48, 6, -2},
                                 {17, 56, 38, 50, 6, 2},
                                 {-25, 42, -31, 22, 6, -2},
                                 {24, 40, 32, 20, 6, 2},
                                 {1, 44, -11, 20, 5.5f, -1},
                                 {2, 40, 15, 17, 5.5f, 1}}) {
        PaintLimb(picture,
                  {middle + branch.x, branch.y, middle + branch.endX, branch.endY, branch.thickness,
                   branch.thickness * 0.6f, branch.bend},
                  coral);
    }
    // Sea fans and cushions of weed grow at the tips.
    Dice dice(5);
    constexpr Leaves weed{0x1D6274, 0x2B9894, 0x5ECCB0, 0xB2F0CF},
        fan{0xA64E6C, 0xE8788A, 0xFFB0A6, 0xFFE6D3};
    for (auto [x, y, size] : {std::array{-31.0f, 20.0f, 11.0f},
                              {32, 18, 12},
                              {-37, 46, 9},
                              {39, 48, 9},
                              {2, 24, 11},
                              {-13, 16, 11},
                              {16, 14, 11}}) {
        // Size also chooses the colours: the two clumps of size 9 become fans, the larger ones
        // weed. Each is painted by its own call, so its pearls go on before the next clump.
        PaintFoliage(picture, {{middle + x, y, size}}, 3.2f, size < 10 ? fan : weed, dice);
        // Pearls stray at most 0.6 of the size along each axis, about 0.85 at the corners, so
        // their centres stay within the clump's size.
        for (int pearl = 0; pearl < 3; ++pearl)
            picture.Blob(middle + x + dice.Between(-0.6f, 0.6f) * size, y + dice.Between(-0.6f, 0.6f) * size,
                         1.2f, 1.2f, 0xFFE38A);
    }
    for (float side : {-1.0f, 1.0f})
        PaintLimb(picture, {middle + side * 3, ground - 8, middle + side * 15, ground, 6, 2, 0}, coral);
}

void PaintStarTree(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height() - 0.5f;
    Dice dice(9);
    constexpr Bark bark{0x6D3C46, 0xA9645A, 0xE2A07A};
    constexpr Leaves leaves{0x9A4A3C, 0xD97B3E, 0xF7B64A, 0xFFE893};
    // A thick trunk that keeps water, and flat crowns in layers.
    PaintTrunk(picture, middle, ground, middle + 2, 74, 20, bark);
    PaintLimb(picture, {middle - 1, 84, middle - 26, 52, 9, 4, -7}, bark);
    PaintLimb(picture, {middle + 2, 82, middle + 27, 42, 9, 4, 8}, bark);
    PaintLimb(picture, {middle + 2, 78, middle, 30, 8, 4, 3}, bark);
    // Five clumps in a row make one flat crown. For half 18 the centres lie 7.2 apart, and the
    // sizes fall from 7.56 in the middle to 5.4 at the ends. Odd places sit 2 lower; the test also
    // holds for -1, whose remainder is -1 and not zero.
    auto plate = [&](float x, float y, float half) {
        std::vector<Clump> clumps;
        for (int i = -2; i <= 2; ++i)
            clumps.push_back({middle + x + static_cast<float>(i) * half * 0.4f, y - (i % 2 ? 0.0f : 2.0f),
                              half * (0.42f - 0.06f * static_cast<float>(std::abs(i)))});
        PaintFoliage(picture, clumps, 3.8f, leaves, dice);
    };
    // The plates sit on the ends of the three branches and must follow if those move: the left
    // branch ends at -26, 52 and its plate is at -26, 50.
    plate(-26, 50, 18);
    plate(27, 40, 18);
    plate(-1, 22, 25);
}

void PaintCoralFans(Strip &picture) {
    const float ground = picture.Height() - 0.5f;
    auto fan = [&](float x, float size, const Bark &bark) {
        for (int branch = -2; branch <= 2; ++branch) {
            const float lean = static_cast<float>(branch) * size * 0.3f;
            // The square shortens the outer branches equally on both sides and gives a rounded
            // outline: at size 41 the middle one rises 41, the outermost 29.52.
            const float top = ground - size * (1 - 0.07f * static_cast<float>(branch * branch));
            PaintLimb(picture, {x, ground, x + lean, top, size * 0.13f, size * 0.06f, lean * 0.2f}, bark);
            // Two twigs fork from a little over halfway up and end on either side of the branch's
            // tip, slightly below it.
            for (float side : {-1.0f, 1.0f})
                PaintLimb(picture,
                          {x + lean * 0.66f, std::lerp(ground, top, 0.55f), x + lean + side * size * 0.17f,
                           top + size * 0.1f, size * 0.075f, size * 0.05f},
                          bark);
        }
    };
    // The small fan goes first so that the large one overlaps it.
    fan(42, 27, {0xB9722F, 0xF2B04F, 0xFFE3A0});
    fan(22, 41, {0xA64E6C, 0xE8788A, 0xFFC0B4});
    // All the dark cushions come first, then a smaller light one on each, 0.8 to the right and 0.8
    // up. The two lists of x must stay in step.
    for (float x : {6.0f, 33.0f, 52.0f}) picture.Blob(x, ground - 1, 4, 2.4f, 0x2B9894);
    for (float x : {6.8f, 33.8f, 52.8f}) picture.Blob(x, ground - 1.8f, 2.8f, 1.4f, 0x5ECCB0);
}

// Clumps and dots stand in the same places as in PaintHedge; the tones, the foliage's detail
// number and what is drawn at the dots differ.
void PaintSeaweed(Strip &picture) {
    const float ground = picture.Height();
    Dice dice(3);
    constexpr Leaves weed{0x1D6274, 0x2B9894, 0x5ECCB0, 0xB2F0CF};
    PaintFoliage(picture,
                 {{14, ground - 9, 11},
                  {57, ground - 9, 11.5f},
                  {27, ground - 14, 13},
                  {46, ground - 14, 13.5f},
                  {36, ground - 9, 12}},
                 3.6f, weed, dice);
    for (auto [x, y] : {std::array{16.0f, 16.0f}, {28, 10}, {40, 19}, {52, 12}, {60, 21}, {24, 22}}) {
        picture.Blob(x, y, 2, 2, 0xFF9EC0);
        picture.Blob(x + 0.5f, y - 0.5f, 1.1f, 1.1f, 0xFFE6D3);
    }
}

void PaintCactus(Strip &picture) {
    const float ground = picture.Height() - 0.5f;
    constexpr Bark skin{0x4E7A4C, 0x86B05A, 0xC8DE86};
    // The body, then two arms of two limbs each. An arm's second limb starts exactly where its
    // first ends, at 8, 33 and 35, 29, so shift both numbers together to keep the elbow closed.
    for (const Limb &limb : {Limb{21, ground, 21, 13, 11, 10},
                             {17, 36, 8, 33, 6, 6},
                             {8, 33, 7, 22, 6, 6},
                             {25, 32, 35, 29, 6, 6},
                             {35, 29, 36, 17, 6, 6}})
        PaintLimb(picture, limb, skin);
    for (float rib : {18.4f, 22.6f})
        picture.Polygon({{rib, ground}, {rib, 14}, {rib + 0.5f, 14}, {rib + 0.5f, ground}}, skin.shade);
    // Each flower sits about half a limb's thickness above the end of its limb: the body ends at
    // 13 and is 10 thick there, which gives 8.
    for (auto [x, y] : {std::array{21.0f, 8.0f}, {7, 18.6f}, {36, 13.6f}}) {
        for (int leaf = 0; leaf < 5; ++leaf) {
            // From half a turn to a full turn in eighths. With y downward this is the upper half,
            // so the petals open from left over the top to right. The same angle turns each petal
            // to point outward.
            const float turn = 3.1416f + 0.7854f * static_cast<float>(leaf);
            picture.Blob(x + std::cos(turn) * 1.8f, y + std::sin(turn) * 1.8f, 1.8f, 1,
                         leaf % 2 ? lacquer : lacquerLight, turn);
        }
        picture.Blob(x, y, 1, 0.9f, gold);
    }
}

void PaintGoldenGrass(Strip &picture) {
    const float ground = picture.Height();
    Dice dice(21);
    for (int i = 0; i < 48; ++i) {
        // Twelve blades for each tone, dark ones first, so the lighter blades stand in front. The
        // loop count must stay 12 times the number of colours, or the index runs past the array.
        const Colour colour =
            std::array<Colour, 4>{0x97552F, 0xC98639, 0xEDBC55, 0xFCE38F}[static_cast<std::size_t>(i / 12)];
        picture.Blade(dice.Between(9, 39), ground, dice.Between(10, 25), dice.Between(-8, 8), 1.8f, colour);
    }
    for (auto [x, high] : {std::array{15.0f, 24.0f}, {24, 26.5f}, {34, 22}}) {
        picture.Blade(x, ground, high, 2, 1, 0xC98639);
        // Seeds step down the stem by 1.5 and change sides, centred on x + 1.7 because the stem's
        // tip leans 2 to the right.
        for (int seed = 0; seed < 4; ++seed)
            picture.Blob(x + 1.7f + (seed % 2 ? 0.9f : -0.9f),
                         ground - high + 2 + static_cast<float>(seed) * 1.5f, 1.2f, 0.8f, 0xFFF3D6, 0.5f);
    }
}

void PaintBeanTree(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height() - 0.5f;
    Dice dice(77);
    constexpr Bark vine{0x3F6B3E, 0x6E9C4C, 0xB4CF78};
    const Leaves behind{leafShade.Darker(0.2f), leafShade, leafDeep, leaf};
    PaintFoliage(picture, {{middle - 24, 40, 18}, {middle + 24, 38, 18}, {middle, 26, 22}}, 6, behind, dice);
    PaintTrunk(picture, middle, ground, middle, 46, 15);
    // It winds around itself.
    for (auto [colour, aside, size] :
         {std::tuple(vine.shade, 0.0f, 2.1f), {vine.plain, 0.4f, 1.4f}, {vine.light, 0.8f, 0.5f}}) {
        // Two strands half a turn apart, so one comes round as the other goes behind. Each tone
        // runs the full length before the next begins; the dabs are only 0.4 apart, and a later
        // dark one would otherwise cover the highlight just painted.
        for (float turn : {0.0f, 3.1416f}) {
            for (float y = 46; y < ground - 4; y += 0.4f) {
                const float phase = y * 0.17f + turn;
                // A negative cosine means the strand is behind the trunk. The limit of -0.2 lets
                // it run slightly past the edge before it vanishes.
                if (std::cos(phase) < -0.2f) continue;
                // The swing widens downward with the trunk, from 6.6 at height 46 to 9 at height
                // 86. A full winding takes about 37 in height.
                const float x = middle + std::sin(phase) * (6.6f + 0.06f * (y - 46));
                picture.Blob(x + aside, y - aside / 2, size, size * 0.8f, colour);
            }
        }
    }
    PaintLimb(picture, {middle, 56, middle - 28, 36, 7, 3, -4});
    PaintLimb(picture, {middle, 56, middle + 28, 34, 7, 3, 4});
    PaintFoliage(picture,
                 {{middle - 34, 34, 12},
                  {middle + 32, 32, 12.5f},
                  {middle - 18, 22, 15},
                  {middle + 18, 20, 15},
                  {middle, 15, 14},
                  {middle - 24, 40, 11},
                  {middle + 24, 40, 11.5f},
                  {middle, 34, 13}},
                 7, greenLeaves, dice);
    for (auto [x, y] : {std::array{15.0f, 24.0f}, {52, 8}, {80, 22}, {40, 28}})  // blossoms: more is to come
        for (int leaf = 0; leaf < 5; ++leaf) {
            // 1.2566 is a fifth of a full turn, which spaces five petals evenly. The first two are
            // tinted.
            const float turn = 1.2566f * static_cast<float>(leaf);
            picture.Blob(x + std::cos(turn) * 1.7f, y + std::sin(turn) * 1.6f, 1.4f, 1.3f,
                         leaf < 2 ? Colour(0xE4D4FF) : paper);
        }
    picture.Polygon({{middle - 9, 74}, {middle + 9, 72}, {middle + 9.4f, 76}, {middle - 9.4f, 78}},
                    lacquerDeep);
    // The gold ends 1.6 above the lower edge of the dark band, which leaves a shadow under it.
    picture.Polygon({{middle - 9, 74}, {middle + 9, 72}, {middle + 9.2f, 74.4f}, {middle - 9.2f, 76.4f}},
                    gold);
}

void PaintHedge(Strip &picture) {
    const float ground = picture.Height();
    Dice dice(3);
    PaintFoliage(picture,
                 {{14, ground - 9, 11},
                  {57, ground - 9, 11.5f},
                  {27, ground - 14, 13},
                  {46, ground - 14, 13.5f},
                  {36, ground - 9, 12}},
                 3.8f, greenLeaves, dice);
    for (auto [x, y] : {std::array{16.0f, 16.0f}, {28, 10}, {40, 19}, {52, 12}, {60, 21}, {24, 22}}) {
        // Each flower has two petal-coloured leaves and three paper ones around a gold centre,
        // painted last so it covers where they meet.
        for (int i = 0; i < 5; ++i) {
            const float turn = static_cast<float>(i) * 1.2566f;
            picture.Blob(x + std::cos(turn) * 1.2f, y + std::sin(turn) * 1.1f, 1, 0.9f,
                         i < 2 ? petal : paper);
        }
        picture.Blob(x, y, 0.7f, 0.7f, gold);
    }
}

void PaintFlowerRow(Strip &picture) {
    const float ground = picture.Height();
    Dice dice(14);
    for (int i = 0; i < 46; ++i) {
        // Tones alternate blade by blade here, so light and dark mix instead of forming layers.
        const Colour colour = std::array{leafDeep, leaf, leafLight}[static_cast<std::size_t>(i % 3)];
        picture.Blade(dice.Between(4, 44), ground, dice.Between(5, 10), dice.Between(-3, 3), 1.6f, colour);
    }
    for (int i = 0; i < 13; ++i) {
        const float x = 5 + static_cast<float>(i) * 3.2f, y = dice.Between(4, 13),
                    size = dice.Between(1.2f, 1.7f);
        // Stepping by three through four colours gives paper, lacquerLight, gold, petal and then
        // repeats, so neighbours differ.
        const Colour colour =
            std::array{paper, petal, gold, lacquerLight}[static_cast<std::size_t>(i * 3 % 4)];
        // Here y is the flower's height from the top, so the stem's length is the distance to the
        // ground plus 2. It ends behind the flower, which is painted over it.
        picture.Blade(x, ground, ground - y + 2, 0, 0.9f, leafDeep);
        for (int leafOf = 0; leafOf < 5; ++leafOf) {
            // The added 0.3 tilts the flower. Petals 1 and 2 then point down and to the left, and
            // these are the two darkened as its shaded side.
            const float turn = static_cast<float>(leafOf) * 1.2566f + 0.3f;
            picture.Blob(x + std::cos(turn) * size, y + std::sin(turn) * size * 0.85f, size * 0.76f,
                         size * 0.68f, leafOf > 0 && leafOf < 3 ? colour.Darker(0.14f) : colour);
        }
        picture.Blob(x, y, size * 0.58f, size * 0.52f, goldDeep);
    }
}

void PaintReeds(Strip &picture) {
    const float ground = picture.Height();
    Dice dice(21);
    for (int i = 0; i < 44; ++i) {
        // Eleven blades for each of the four tones, from dark to light; 44 and 11 have to change
        // together.
        const Colour colour =
            std::array{leafShade, leafDeep, leaf, leafLight}[static_cast<std::size_t>(i / 11)];
        picture.Blade(dice.Between(8, 40), ground, dice.Between(12, 27), dice.Between(-7, 7), 2, colour);
    }
    for (auto [x, high] : {std::array{14.0f, 25.0f}, {24, 28}, {33, 23}}) {
        picture.Blade(x, ground, high, 1, 1.1f, leafDeep);
        // The head's centre is 5 below the stem's tip and its half-height 3.6, so 1.4 of bare stem
        // shows above it. The lighter blob lies a little up and to the right.
        picture.Blob(x + 0.8f, ground - high + 5, 1.5f, 3.6f, woodDeep, 0.05f);
        picture.Blob(x + 1.1f, ground - high + 4.6f, 0.8f, 3, wood, 0.05f);
    }
}

void PaintHangingRoots(Strip &picture) {
    constexpr Bark bark{0x3B3153, 0x5F5380, 0x8E82AE};
    Dice dice(8);
    for (int i = 0; i < 11; ++i) {
        const float x = 8 + static_cast<float>(i) * 6.8f, length = dice.Between(24, 66);
        const float thickness = dice.Between(2, 5), sway = dice.Between(-4, 4);
        // Roots hang from the top edge. With x from 8 to 76 and a sway of at most 4, the ends
        // already lie within 4 to 80, so the glow below can use x + sway without the clamp. A
        // wider sway would part the glow from its root.
        PaintLimb(picture,
                  {x, 0, std::clamp(x + sway, 4.0f, 80.0f), length, thickness, 0.7f, dice.Between(-2, 2)},
                  bark);
        if (i % 3 == 0) {
            picture.Blob(x + sway, length + 1, 4, 4, Colour(0x9CF2EE, 60), 0, 0.9f);
            picture.Blob(x + sway, length + 1, 1.3f, 1.6f, 0xC8FFF4);
        }
    }
}

void PaintFarHill(Strip &picture) {
    const float wide = picture.Width(), ground = picture.Height();
    // A rounded hill that falls to zero at half its width on either side. When away is 1, the
    // angle lies just past a quarter turn; the cosine would be slightly negative and pow with 1.6
    // would give NaN, so that case returns 0.
    auto bump = [&](float x, float middle, float half, float height) {
        const float away = std::min(std::abs(x - middle) / half, 1.0f);
        return away < 1 ? height * std::pow(std::cos(away * 1.5708f), 1.6f) : 0.0f;
    };
    // The highest of three bumps wins; they are not added up. Where none reaches, the ridge lies 1
    // below the ground line, outside the picture.
    auto ridge = [&](float x) {
        return ground + 1 -
               std::max({bump(x, wide * 0.58f, wide * 0.42f, 92), bump(x, wide * 0.3f, wide * 0.3f, 62),
                         bump(x, wide * 0.84f, wide * 0.16f, 30)});
    };
    picture.Paint([&](float x, float y) {
        // Depth is the distance below the ridge. Noise shifts only the patch value, so the colour
        // bands get ragged borders while the alpha, taken from the plain depth, keeps the hill's
        // outline smooth.
        const float depth = y - ridge(x), patch = depth + 22 * (picture.Noise(x, y * 1.6f, 40, 3) - 0.5f);
        return leafLight.Mix(leaf, Smooth(5, 7, patch))
            .Mix(leafDeep, Smooth(30, 33, patch))
            .WithAlpha(Covered(depth));
    });
    Dice dice(6);
    // Stored as y, then x, because pairs sort by their first part: trees higher on the hill are
    // painted first and nearer ones overlap them.
    std::vector<std::pair<float, float>> trees;
    for (int i = 0; i < 30; ++i) {
        const float x = dice.Between(22, wide - 20), y = ridge(x) + dice.Between(2, 60);
        // Trees rooted within 3 of the bottom edge are dropped, so there may be fewer than 30.
        if (y < ground - 3) trees.emplace_back(y, x);
    }
    std::sort(trees.begin(), trees.end());
    for (std::size_t i = 0; i < trees.size(); ++i) {
        const auto [y, x] = trees[i];
        // Lower trees count as nearer and grow larger: a foot at y 100 adds 2 to the rolled size.
        const float size = dice.Between(5, 7) + y * 0.02f;
        PaintLimb(picture, {x, y, x, y - size, 2.2f, 1.6f});
        // The crown's three clumps scale with the tree and sit around the trunk's tip. The index
        // counts after sorting, so trees 4, 10, 16 and so on from the top are in blossom.
        PaintFoliage(picture,
                     {{x - size * 0.5f, y - size * 1.4f, size * 0.72f},
                      {x + size * 0.5f, y - size * 1.4f, size * 0.74f},
                      {x, y - size * 1.9f, size * 0.8f}},
                     2.4f, i % 6 == 4 ? blossoms : greenLeaves, dice);
    }
}

}  // namespace art
