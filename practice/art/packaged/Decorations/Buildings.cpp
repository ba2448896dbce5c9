/*
 * Paints the buildings that stand on maps, each into a Strip that the caller has sized. Every
 * painter takes the middle and the lower edge of the strip as its origin, with y growing
 * downwards, and works from back to front, so the order of the calls decides what covers what.
 * Walls, posts, beams and roofs come from shared helpers; curved bodies are worked out point by
 * point in a lambda that returns a colour and its cover. Offsets are fixed numbers, so a building
 * does not grow with its strip and is cut off if the strip is too small.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "practice/art/Foliage.h"
#include "practice/art/packaged/Decorations/Joinery.h"
#include "practice/art/packaged/Decorations/Things.h"

namespace art {

using namespace palette;

namespace {

constexpr RoofTiles redTiles{lacquerDeep, lacquer, lacquerLight, 0xF4B65A};

}  // namespace

void PaintTiledHouse(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    StoneBase(picture, middle - 64, ground - 9, middle + 64, ground);
    Slab(picture, middle - 17, ground - 5, middle + 17, ground, 0xB7AEB4);
    Slab(picture, middle - 17, ground - 5, middle + 17, ground - 3.6f, 0xDAD3D4);
    // The wall comes before windows, door and posts, which all lie on it. It reaches up to ground
    // - 54, behind the roof, whose lower edge is at ground - 50.
    PlasterWall(picture, middle - 56, ground - 54, middle + 56, ground - 9);
    Window(picture, middle - 45, ground - 38, middle - 25, ground - 20, redTimber);
    Window(picture, middle + 25, ground - 38, middle + 45, ground - 20, redTimber);
    Door(picture, middle - 12, ground - 42, middle + 12, ground - 9, redTimber);
    // The posts at 18 and 54 to each side frame the door, which ends at 12, and the windows, which
    // run from 25 to 45. The stone slab covers the foot of each post.
    for (float x : {-54.0f, -18.0f, 18.0f, 54.0f}) {
        Post(picture, middle + x, ground - 54, ground - 9, 4.4f, redTimber);
        Slab(picture, middle + x - 3, ground - 11, middle + x + 3, ground - 8.4f, 0xDAD3D4);
    }
    Beam(picture, middle - 58, middle + 58, ground - 52, 3.4f, redTimber);
    TiledRoof(picture, {middle, ground - 98, ground - 50, 38, 76}, redTiles);
    // A little tower lets the smoke out.
    PlasterWall(picture, middle - 17, ground - 108, middle + 17, ground - 96);
    // The tower is painted after the big roof. Its wall ends at ground - 96, two below the ridge
    // at ground - 98, so it stands on the roof without a gap.
    for (float x : {-8.0f, 0.0f, 8.0f})
        Window(picture, middle + x - 2, ground - 104, middle + x + 2, ground - 99, redTimber);
    // The small roof comes down to ground - 105, three below the top of the tower's wall.
    TiledRoof(picture, {middle, ground - 121, ground - 105, 11, 29}, redTiles);
    for (float x : {-36.0f, 36.0f}) PaintLantern(picture, middle + x, ground - 43, 4);
}

void PaintCottage(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    Dice dice(4);
    Slab(picture, middle - 50, ground - 5, middle + 50, ground, 0x9C7A60);
    Slab(picture, middle - 50, ground - 5, middle + 50, ground - 3.4f, 0xC9A684);
    // This slab is the ground tone of the wall and shows as thin lines between the canes.
    Slab(picture, middle - 44, ground - 44, middle + 44, ground - 5, 0xD9B07F);
    // There are 22 canes, 4 apart and 3.5 wide. The first four, from -44 to -32, are darker, as
    // the left side lies in shade; the narrow second slab is the shine on each.
    for (float x = -44; x < 44; x += 4) {  // split bamboo
        Slab(picture, middle + x, ground - 44, middle + x + 3.5f, ground - 5, x < -30 ? 0xC39A66 : 0xE6C48E);
        Slab(picture, middle + x + 2.2f, ground - 44, middle + x + 3, ground - 5,
             x < -30 ? 0xD9B07F : 0xF6DDAE);
    }
    // A see-through shadow of the eaves. It comes before beam, window and door, so it darkens the
    // bamboo alone.
    Slab(picture, middle - 44, ground - 44, middle + 44, ground - 33, Colour(woodDeep).WithAlpha(130));
    Beam(picture, middle - 45, middle + 45, ground - 22, 2.4f);
    Window(picture, middle + 18, ground - 34, middle + 34, ground - 23);
    Slab(picture, middle - 17, ground - 37, middle + 5, ground - 5, woodDeep);
    // The opening is 2.4 smaller than the dark slab behind it on the left, the right and above,
    // which leaves a frame.
    Slab(picture, middle - 14.6f, ground - 34.6f, middle + 2.6f, ground - 5, 0x4A2B33);
    // Three strips reach from -14 to -1.2 in an opening that goes on to 2.6, so its right part
    // stays dark.
    for (float x : {-14.0f, -9.6f, -5.2f}) {  // a curtain, half drawn
        Slab(picture, middle + x, ground - 34, middle + x + 4, ground - 12, 0x3D6FB8);
        Slab(picture, middle + x + 2.4f, ground - 34, middle + x + 3.6f, ground - 12, 0x6F9DE0);
    }
    // Two posts stand at the corners, and two just outside the doorway, which runs from -17 to 5.
    for (float x : {-43.0f, 43.0f, -19.0f, 7.0f}) Post(picture, middle + x, ground - 44, ground - 5, 3.4f);
    // The thatch hangs down to ground - 36, eight below the top of the wall, and covers the ends
    // of posts and canes. Only the thatch uses the dice.
    ThatchedRoof(picture, {middle, ground - 93, ground - 36, 27, 61}, dice);
    // Maize dries under the eaves, a jar stands beside the door.
    for (float x : {-34.0f, -30.0f, -26.0f}) {
        picture.Blob(middle + x, ground - 28, 1.7f, 4, goldDeep);
        picture.Blob(middle + x + 0.4f, ground - 28.4f, 1, 3.2f, gold);
    }
    // Each blob is smaller than the last and moves up and to the right, towards the light. The rim
    // comes last and closes the top.
    picture.Blob(middle - 34, ground - 8, 6.4f, 7.6f, 0x6B3E34);
    picture.Blob(middle - 33.4f, ground - 8.4f, 5.4f, 6.8f, 0xA65A3E);
    picture.Blob(middle - 31.6f, ground - 10.4f, 2, 3, 0xDD9060);
    Slab(picture, middle - 38, ground - 16.4f, middle - 30, ground - 13.8f, 0x6B3E34);
}

void PaintStall(Strip &picture) {
    // The awning and its lanterns are measured from the top of the strip, the counter from the
    // ground. A taller strip therefore only lengthens the posts between them.
    const float middle = picture.Width() / 2, ground = picture.Height();
    for (float x : {-42.0f, 42.0f}) Post(picture, middle + x, 18, ground, 3.6f, bambooTimber);
    Slab(picture, middle - 40, 22, middle + 40, 44, Colour(0x4A2B33).WithAlpha(90));
    for (float x : {-26.0f, 26.0f}) PaintLantern(picture, middle + x, 34, 3.6f);
    // The counter and what is for sale.
    Slab(picture, middle - 46, ground - 28, middle + 46, ground, woodDeep);
    // Nine boards, from -45 to 35, each 9.2 wide, so a dark gap of 0.8 is left between them.
    for (float x = -45; x < 44; x += 10) {
        Slab(picture, middle + x, ground - 22, middle + x + 9.2f, ground - 1, wood);
        Slab(picture, middle + x + 6, ground - 22, middle + x + 8, ground - 1, 0xC58B58);
    }
    Beam(picture, middle - 48, middle + 48, ground - 29, 5);
    struct Heap {
        float x;
        Colour deep, light;
    };
    for (const Heap &heap : {Heap{-34, lacquerDeep, lacquer},
                             {-12, goldDeep, gold},
                             {11, leafDeep, leaf},
                             {33, 0xB8552B, 0xF58A3C}}) {
        // Three fruits, then two, then one: the heap is painted from below, so the upper ones lie
        // over the lower.
        for (auto [x, y] : {std::array{-6.0f, 0.0f}, {0, 0}, {6, 0}, {-3, -4.4f}, {3, -4.4f}, {0, -8.6f}}) {
            picture.Blob(middle + heap.x + x, ground - 36 + y, 3.3f, 3.2f, heap.deep);
            picture.Blob(middle + heap.x + x + 0.5f, ground - 36.5f + y, 2.4f, 2.3f, heap.light);
            picture.Blob(middle + heap.x + x + 1.2f, ground - 37.4f + y, 0.8f, 0.7f,
                         heap.light.Mix(cloud, 0.7f));
        }
        // The crate comes after the fruits and hides the lowest part of the bottom row, which
        // seems to lie in it.
        Slab(picture, middle + heap.x - 10, ground - 34, middle + heap.x + 10, ground - 28, 0x8A5F36);
        Slab(picture, middle + heap.x - 10, ground - 34, middle + heap.x + 10, ground - 32.4f, 0xDDB25F);
    }
    // The awning, in stripes with a scalloped hem.
    picture.Paint(middle - 52, 0, middle + 52, 30, [&](float x, float y) {
        // The upper edge is highest in the middle, at y = 4, and falls by 1.5 towards the ends.
        const float across = (x - middle) / 50, top = 4 + 1.5f * across * across;
        // The cloth widens on its way down, from 0.82 of its full width at the upper edge to all
        // of it 18 below. The stripes divide by the same share and so fan out with it.
        const float spread = 0.82f + 0.18f * (y - top) / 18;
        // Subtracting the floor keeps part between 0 and 1 to the left of the middle too, where
        // stripe is negative.
        const float stripe = (x - middle) / spread / 10, part = stripe - std::floor(stripe);
        // Each stripe ends in half an ellipse: the hem is at 22 where two stripes meet and at 26.6
        // in the middle of each. The max guards the root against a value just below zero.
        const float hem = 22 + 4.6f * std::sqrt(std::max(0.0f, 1 - 4 * (part - 0.5f) * (part - 0.5f)));
        // The distance to the nearest edge, positive within the cloth. The sides are reckoned as a
        // share of the half width, so they are multiplied by 50 to match the others.
        const float inside = std::min({y - top, hem - y, (spread - std::abs(across)) * 50});
        if (inside < -0.2f) return Colour();
        // The test is for 0 because a negative odd number leaves -1 and not 1; this way the
        // colours alternate on both sides of the middle.
        const bool isRed = static_cast<int>(std::floor(stripe)) % 2 == 0;
        Colour colour = isRed ? lacquer : paper;
        // The limits are given in reverse, so the lighter tone is full up to 5 and gone at 8.
        colour = colour.Mix(isRed ? lacquerLight : cloud, 0.8f * Smooth(8, 5, y - top * 0.2f));
        // This replaces the colour instead of mixing it, which gives the hem a hard line at y =
        // 21.
        if (y > 21) colour = isRed ? lacquerDeep : plasterShade;
        return colour.Mix(ink, 0.12f * Smooth(-0.2f, -0.9f, across)).WithAlpha(Covered(inside));
    });
}

namespace {

// "Come and go in peace", as old gates say it: strokes from end to end, on a square of 9 by 9.
struct Stroke {
    float x, y, endX, endY;
};
// One entry for each sign, in the order in which PaintGate sets them from left to right.
const std::vector<Stroke> blessing[] = {
    {{4.5f, 0, 4.5f, 9},
     {1, 1.2f, 1, 4.2f},
     {1, 4.2f, 8, 4.2f},
     {8, 1.2f, 8, 4.2f},
     {0, 5.8f, 0, 9},
     {0, 9, 9, 9},
     {9, 5.8f, 9, 9}},
    {{2.8f, 0, 4.6f, 1.2f}, {4.6f, 1.2f, 0, 9}, {4.4f, 2.6f, 9, 9}},
    {{1, 0.4f, 8, 0.4f},
     {2.2f, 2, 3, 3.6f},
     {6.8f, 2, 6, 3.6f},
     {0, 5.2f, 9, 5.2f},
     {4.5f, 0.4f, 4.5f, 9.6f}},
    {{4.5f, -0.6f, 4.5f, 1},
     {0.3f, 1.4f, 0.3f, 2.8f},
     {0.3f, 1.4f, 8.7f, 1.4f},
     {8.7f, 1.4f, 8.7f, 2.8f},
     {0, 5, 9, 5},
     {4.2f, 2.8f, 2, 6.8f},
     {2, 6.8f, 8, 9.4f},
     {6.8f, 5, 1, 9.4f}},
};

void Write(Strip &picture, const std::vector<Stroke> &sign, float left, float top) {
    constexpr float half = 0.6f;
    for (const auto &[x, y, endX, endY] : sign) {
        // The two ends of a stroke must differ, as the length is divided by below.
        const float length = std::hypot(endX - x, endY - y);
        // A step of 0.6 along the stroke. It lengthens both ends, so strokes that meet in a corner
        // fill it, and turned by a right angle it gives the thickness of 1.2. The stroke from
        // (4.5, 0) to (4.5, 9) becomes a bar from 3.9 to 5.1 across and from -0.6 to 9.6 down.
        const float alongX = (endX - x) * half / length, alongY = (endY - y) * half / length;
        const float fromX = left + x - alongX, fromY = top + y - alongY;
        const float toX = left + endX + alongX, toY = top + endY + alongY;
        picture.Polygon({{fromX - alongY, fromY + alongX},
                         {toX - alongY, toY + alongX},
                         {toX + alongY, toY - alongX},
                         {fromX + alongY, fromY - alongX}},
                        gold);
    }
}

}  // namespace

void PaintGate(Strip &picture) {
    // Beams, board, roof and lanterns are measured from the top of the strip, and only the stone
    // feet from the ground. The posts join the two and take up any change in height.
    const float middle = picture.Width() / 2, ground = picture.Height();
    for (float x : {-58.0f, 58.0f}) {
        Slab(picture, middle + x - 9, ground - 10, middle + x + 9, ground, 0x7C7488);
        Slab(picture, middle + x - 8, ground - 10, middle + x + 9, ground - 1, 0xA9A1AC);
        Slab(picture, middle + x - 9, ground - 11, middle + x + 9, ground - 8.6f, 0xDAD3D4);
        Post(picture, middle + x, 40, ground - 10, 9, redTimber);
    }
    Beam(picture, middle - 72, middle + 72, 56, 5, redTimber);
    Beam(picture, middle - 66, middle + 66, 40, 5, redTimber);
    for (float x : {-30.0f, 30.0f}) Post(picture, middle + x, 44, 57, 4, redTimber);
    // The board covers the space between the beams and the short posts. The second slab is one
    // smaller on each side, so the gold below it becomes the frame.
    Slab(picture, middle - 27, 43, middle + 27, 59, goldDeep);
    Slab(picture, middle - 26, 44, middle + 26, 58, 0x1F6E6A);
    // The signs are 9 wide and 12.3 apart, so the last one runs from 13.9 to 22.9 and the row has
    // equal margins. From 46.5 down they also sit midway between the board's edges at 43 and 59.
    for (float x = middle - 23; const auto &sign : blessing) {
        Write(picture, sign, x, 46.5f);
        x += 12.3f;
    }
    // The roof ends at y = 40 and covers the upper half of the top beam and the heads of the tall
    // posts.
    TiledRoof(picture, {middle, 12, 40, 46, 82}, jadeTiles);
    for (float x : {-44.0f, 44.0f}) PaintLantern(picture, middle + x, 74, 5.4f);
}

// Grown, not built: a shell that somebody lives in.
void PaintCoralHouse(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    picture.Paint([&](float x, float y) {
        // Both are shares: up is 0 at the ground and 1 at the top, 88 higher; across is 1 at 55
        // from the middle.
        const float up = (ground - y) / 88, across = (x - middle) / 55;
        // The half width shrinks from the foot to nothing at the top, slowly at first, and the
        // cosine adds soft bulges. Without clamp and max, points above the top would ask for the
        // root of a negative number.
        const float wide = std::sqrt(std::max(0.0f, 1 - std::pow(std::clamp(up, 0.0f, 1.0f), 2.6f))) *
                           (0.94f + 0.06f * std::cos(up * 9));
        const float inside = (wide - std::abs(across)) * 55;
        if (inside < -0.3f || up > 1) return Colour();
        // Ribs run together at the top.
        const float rib = std::cos(std::asin(std::clamp(across / std::max(wide, 0.01f), -1.0f, 1.0f)) * 9);
        const float light = across * 0.9f + up * 0.4f + 0.28f * rib;
        // Each step between two tones is only 0.08 or so of light wide, which gives clear bands
        // instead of a smooth blend.
        const Colour colour = Colour(0xB0566F)
                                  .Mix(0xE8808A, Smooth(-0.42f, -0.34f, light))
                                  .Mix(0xFFB7A8, Smooth(0.12f, 0.2f, light))
                                  .Mix(0xFFE6D3, Smooth(0.68f, 0.76f, light));
        return colour.WithAlpha(Covered(inside));
    });
    for (auto [x, y, size] :
         {std::array{-30.0f, 46.0f, 6.0f}, {31, 50, 6.4f}, {4, 68, 5}}) {  // round windows
        // Rim, frame, glass and a glint, each painted over the last.
        picture.Blob(middle + x, ground - y, size + 1.8f, size + 1.8f, 0x7E3C5C);
        picture.Blob(middle + x, ground - y, size + 0.6f, size + 0.6f, 0xFFE6D3);
        picture.Blob(middle + x, ground - y, size - 0.6f, size - 0.6f, 0x2B9894);
        picture.Blob(middle + x + size * 0.25f, ground - y - size * 0.25f, size * 0.5f, size * 0.45f,
                     0xB2F0CF);
    }
    // The door's ovals reach below the ground, where the strip ends: this one by 12. What remains
    // is an arch.
    picture.Blob(middle, ground - 13, 14.5f, 25, 0x7E3C5C);
    picture.Blob(middle, ground - 12, 12.5f, 23, 0xFFE6D3);
    picture.Blob(middle, ground - 10, 10, 21.5f, 0x4A2448);
    picture.Blob(middle + 2, ground - 6, 7, 14, Colour(0x2B9894, 130), 0, 0.9f);
    Dice dice(3);
    constexpr Leaves weed{0x1D6274, 0x2B9894, 0x5ECCB0, 0xB2F0CF};
    PaintFoliage(picture,
                 {{middle - 48, ground - 7, 9},
                  {middle - 37, ground - 5, 7},
                  {middle + 47, ground - 7, 9.5f},
                  {middle + 36, ground - 5, 6}},
                 3.4f, weed, dice);
    // The stalks start at ground - 82, six below the top of the shell. The shell is still about 20
    // wide to each side there, so all three are rooted in it.
    for (auto [x, high] : {std::array{-9.0f, 90.0f}, {1, 95}, {10, 89}}) {
        picture.Polygon({{middle + x - 1.6f, ground - 82},
                         {middle + x - 0.5f, ground - high},
                         {middle + x + 0.5f, ground - high},
                         {middle + x + 1.6f, ground - 82}},
                        0xE8808A);
        picture.Blob(middle + x, ground - high + 2, 2.2f, 2.2f, 0xFFE38A);
    }
}

// A dome of sun-baked clay with a glass eye for the stars.
void PaintStarHouse(Strip &picture) {
    const float middle = picture.Width() / 2, ground = picture.Height();
    auto dome = [&](float x, float foot, float half, float height) {
        picture.Paint(x - half - 1, foot - height - 1, x + half + 1, foot, [&](float px, float py) {
            const float u = (px - x) / half, v = (foot - py) / height;
            // Up the wall v counts with its cube, so the sides stay steep for longer than on a
            // ball: at half the height the dome still has about 0.94 of its half width, where a
            // ball would have 0.87.
            const float inside = (1 - std::sqrt(u * u + v * v * v)) * half;
            if (inside < -0.3f) return Colour();
            const float light = 0.75f * u + 0.5f * v;
            Colour colour = Colour(0xA8553F)
                                .Mix(0xD98658, Smooth(-0.4f, -0.32f, light))
                                .Mix(0xF4B583, Smooth(0.14f, 0.22f, light))
                                .Mix(0xFFDFB0, Smooth(0.72f, 0.8f, light));
            // Rows of clay, 9 high. The joint is a dark line in the lowest tenth of each row,
            // counted from the foot.
            const float course = (foot - py) / 9, joint = course - std::floor(course);
            colour = colour.Mix(0x8C4237, 0.4f * Smooth(0.1f, 0.04f, joint));
            return colour.WithAlpha(Covered(inside));
        });
    };
    // The small dome comes first, so the big one covers its left side where they overlap.
    dome(middle + 34, ground, 24, 46);
    dome(middle - 10, ground, 46, 82);
    Slab(picture, middle - 58, ground - 4, middle + 59, ground, 0x8C4237);
    Slab(picture, middle - 58, ground - 4, middle + 59, ground - 2.6f, 0xD98658);
    // The telescope looks up to the right.
    picture.Polygon({{middle - 6, ground - 78},
                     {middle + 12, ground - 95},
                     {middle + 19, ground - 88},
                     {middle + 1, ground - 71}},
                    0x5A3450);
    picture.Polygon({{middle - 3.4f, ground - 77.6f},
                     {middle + 12, ground - 92.6f},
                     {middle + 16.4f, ground - 88.2f},
                     {middle + 1, ground - 73.4f}},
                    gold);
    // The shaded strip shares its lower edge with the gold tube, so the two must be moved
    // together.
    picture.Polygon({{middle - 0.6f, ground - 75.4f},
                     {middle + 14.4f, ground - 90.4f},
                     {middle + 16.4f, ground - 88.2f},
                     {middle + 1, ground - 73.4f}},
                    goldDeep);
    // The lens is turned by an eighth of a circle to lie along the open end of the tube.
    picture.Blob(middle + 15.6f, ground - 91.6f, 5.2f, 2, 0xA9F0FF, 0.785f);
    for (auto [x, y, size] : {std::array{-32.0f, 40.0f, 5.0f}, {36, 24, 4.6f}, {14, 46, 5}}) {
        picture.Blob(middle + x, ground - y, size + 1.6f, size + 1.6f, 0x8C4237);
        picture.Blob(middle + x, ground - y, size, size, 0x3A2F66);
        picture.Blob(middle + x, ground - y, size * 0.62f, size * 0.62f, gold);
        picture.Blob(middle + x + 0.8f, ground - y - 0.8f, size * 0.3f, size * 0.3f, goldLight);
    }
    picture.Blob(middle - 10, ground - 10, 13, 24, 0x8C4237);
    picture.Blob(middle - 10, ground - 8, 10.4f, 22, 0x3A2338);
    // The hanging starts lower at the outer stripes, by 3 against 1 for the inner ones, to follow
    // the arch of the door. Odd positions are red and even ones gold; an odd negative number
    // leaves -1, which counts as true.
    for (float stripe : {-18.0f, -13.0f, -8.0f, -3.0f})
        Slab(picture, middle + stripe, ground - 27 + std::abs(stripe + 10.5f) * 0.4f, middle + stripe + 3,
             ground - 16, static_cast<int>(stripe) % 2 ? Colour(lacquer) : Colour(goldLight));
}

}  // namespace art
