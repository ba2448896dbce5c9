/*
 * Builds each sticker from a row of one table, which names a skin, eyes, a mouth, a scene and
 * whether the cheeks are red. Draw takes the row by its number and paints from back to front:
 * feet, body, cheeks, eyes, mouth and then the scene, whose arms and props may therefore cover the
 * face. The small helpers for lines, hearts, stars and drops serve both the eyes and the scenes.
 * Nothing is kept between calls; all goes through the sketch that is handed along.
 */
#include "practice/art/packaged/OwnPanel/Stickers.h"

#include <array>
#include <cmath>

#include "practice/art/Light.h"
#include "practice/art/Palette.h"

namespace art::stickers {
namespace {

using namespace palette;
using light::turn;

constexpr Tint white{0xFFFFFF, 0xFFF6E3, 0xE3C9B4}, green{leafLight, leaf, leafDeep},
    pink{0xFFD9E4, petal, petalDeep}, blue{0xE4F6FF, 0xA9DCF4, 0x5FA6D6}, golden{goldLight, gold, goldDeep},
    red{lacquerLight, lacquer, lacquerDeep}, brown{woodLight, wood, woodDeep},
    grey{0xDCE0EE, 0xB0B6CF, 0x7A80A4};

// The body, the face and the shoulders are measured from here, but hands and most props have
// coordinates of their own. Moving this point alone would pull the figure away from what it holds.
constexpr Point middle{28, 28};

// Eye and PaintMouth pick by these names without a default, so a new value needs a case there or
// nothing is drawn for it.
enum Eyes { Open, Shut, Laughing, Wide, Hearts, Stars, Crossed, Half, Wet, Wink, Angry };
enum Mouth { Smile, Grin, Round, Flat, Sad, Tongue, Wavy, Kiss, Full };

// Joins the points in their order with one even thickness, so a bent sign such as a Z is a single
// stroke.
void Line(Sketch &sketch, const std::vector<Point> &points, float thickness = 0.8f, Colour colour = ink) {
    std::vector<Shape::Joint> joints;
    for (const Point &point : points) joints.push_back({point, thickness});
    sketch.Free(Shape().Limb(joints), colour);
}

// Two balls make the top and a triangle the point, all in one shape for a single outline. It
// reaches 0.7 of the size above the given point and a whole size below: size 7 at y 40 spans about
// 35 to 47.
void Heart(Sketch &sketch, Point at, float size, const Tint &tint = red, float line = 0.5f) {
    sketch.Form(Shape(size * 0.1f)
                    .Ball(at + Point{-size * 0.46f, -size * 0.2f}, size * 0.5f)
                    .Ball(at + Point{size * 0.46f, -size * 0.2f}, size * 0.5f)
                    .Facets({at + Point{-size * 0.92f, 0}, at + Point{size * 0.92f, 0}, at + Point{0, size}}),
                tint, size * 0.2f, line);
}

// Ten corners, 36 degrees apart, take turns between the full size and 0.46 of it, which gives five
// points with the first straight up.
void Star(Sketch &sketch, Point at, float size, const Tint &tint = golden, float line = 0.5f) {
    std::vector<Point> corners;
    for (int i = 0; i < 10; ++i)
        corners.push_back(at +
                          Point{0, i % 2 ? -size * 0.46f : -size}.Turned(static_cast<float>(i) * turn / 10));
    sketch.Form(Shape().Facets(corners), tint, 0.6f, line);
}

// The given point is the middle of the round part; the tip rises 2.4 sizes above it, so a drop of
// size 2 is 4.8 higher there.
void Drop(Sketch &sketch, Point at, float size) {
    sketch.Form(Shape(0.4f).Ball(at, size).Lock(at, at + Point{0, -size}, at + Point{0.4f, -size * 2.4f},
                                                size * 0.8f),
                blue, 0.6f, 0.4f);
}

// ---- The face.

void Eye(Sketch &sketch, Point at, Eyes kind, bool isRight) {
    const float side = isRight ? 1.0f : -1.0f;
    const auto ball = [&](float width, float height) {
        sketch.Free(Shape().Oval(at, width, height), ink);
        // The glint is up and to the right in both eyes, not mirrored, so the light seems to come
        // from one side.
        sketch.Free(Shape().Ball(at + Point{0.9f, -1.2f}, 0.9f), cloud);
    };
    switch (kind) {
        case Open: return ball(2.2f, 3);
        case Wide:
            // Three discs, each smaller than the last, leave a dark ring, a white and a small
            // pupil. Another order would bury the smaller ones.
            sketch.Free(Shape().Ball(at, 4.2f), ink);
            sketch.Free(Shape().Ball(at, 3.4f), cloud);
            return sketch.Free(Shape().Ball(at, 1.5f), ink);
        case Shut: return Line(sketch, {at + Point{-2.8f, 0}, at + Point{0, 1.4f}, at + Point{2.8f, 0}});
        case Laughing:
            return Line(sketch, {at + Point{-2.8f, 1.2f}, at + Point{0, -1.6f}, at + Point{2.8f, 1.2f}});
        // Line, Heart and Star return nothing, so returning their call just ends the case without
        // a break.
        case Hearts: return Heart(sketch, at, 3.4f, red, 0.3f);
        case Stars: return Star(sketch, at, 4, golden, 0.4f);
        case Crossed:
            Line(sketch, {at + Point{-2.2f, -2.2f}, at + Point{2.2f, 2.2f}});
            return Line(sketch, {at + Point{2.2f, -2.2f}, at + Point{-2.2f, 2.2f}});
        // The lid is drawn after the ball, across its upper part, and that makes the eye look half
        // shut.
        case Half: ball(2.2f, 2.2f); return Line(sketch, {at + Point{-3, -1.4f}, at + Point{3, -1.4f}}, 1);
        case Wet:
            ball(2.8f, 3.6f);
            sketch.Free(Shape().Oval(at + Point{-0.6f, 1.7f}, 1.3f, 0.8f), blue.plain);
            return;
        // The right eye calls this function again as a laughing one, which does not call any
        // further; the left eye is drawn just like an open one.
        case Wink: return isRight ? Eye(sketch, at, Laughing, true) : ball(2.2f, 3);
        case Angry:
            ball(2, 2.4f);
            // The brow's outer end is 4.8 above the eye and its inner end 2.6. The side turns it
            // round for the other eye, so both slope down towards the nose.
            return Line(sketch, {at + Point{side * 3, -4.8f}, at + Point{-side * 3, -2.6f}}, 0.9f);
    }
}

void PaintMouth(Sketch &sketch, Mouth kind) {
    // The mouth is centred at (28, 34.4), and all shapes below are offsets from there.
    const Point at = middle + Point{0, 6.4f};
    switch (kind) {
        case Smile: return Line(sketch, {at + Point{-3, -0.6f}, at + Point{0, 1.2f}, at + Point{3, -0.6f}});
        case Grin:
        // Both share the open mouth, whose lower edge is 4 below its middle. A grin's tongue ends
        // right there, at 2.8 + 1.2, while the other hangs out to 4.2 + 2.4 = 6.6.
        case Tongue:
            sketch.Free(Shape(0.6f).Patch({at + Point{-4.6f, -1}, at + Point{4.6f, -1}, at + Point{2.6f, 4},
                                           at + Point{-2.6f, 4}}),
                        lacquerDeep);
            return sketch.Free(
                Shape().Oval(at + Point{0, kind == Tongue ? 4.2f : 2.8f}, 2, kind == Tongue ? 2.4f : 1.2f),
                petalDeep);
        case Round: sketch.Free(Shape().Oval(at + Point{0, 1}, 2.2f, 2.8f), lacquerDeep); return;
        case Flat: return Line(sketch, {at + Point{-3, 0.4f}, at + Point{3, 0.4f}});
        case Sad: return Line(sketch, {at + Point{-3, 1.8f}, at + Point{0, 0}, at + Point{3, 1.8f}});
        case Wavy:
            return Line(sketch, {at + Point{-4, 1}, at + Point{-2, 0}, at + Point{0, 1.4f}, at + Point{2, 0},
                                 at + Point{4, 1}});
        case Kiss:
            // Two strokes meet at one point on the left and bulge to the right, like a small 3.
            Line(sketch, {at + Point{0, -1.4f}, at + Point{1.8f, -0.4f}, at + Point{0.2f, 0.4f}}, 0.7f);
            return Line(sketch, {at + Point{0.2f, 0.4f}, at + Point{1.8f, 1.2f}, at + Point{0, 2.2f}}, 0.7f);
        case Full:
            // The cheeks are white whatever the skin is; the one row with this mouth has a white
            // skin to match.
            for (float side : {-1.0f, 1.0f})
                sketch.Form(Shape().Ball(at + Point{side * 7, -0.6f}, 3.6f), white, 0.8f, 0.3f);
            return Line(sketch, {at + Point{-1.6f, 0.6f}, at + Point{0, 0}, at + Point{1.6f, 0.6f}});
    }
}

// The side, -1 or 1, sets the shoulder at (14, 34) or (42, 34), while the hand is a plain point of
// the picture. The arm is thicker at the hand, which serves as a paw.
void Arm(Sketch &sketch, const Tint &tint, float side, Point hand) {
    sketch.Form(Shape().Limb({{middle + Point{side * 14, 6}, 2.4f}, {hand, 2.8f}}), tint, 0.8f, 0.6f);
}

// ---- What happens around it.

using Scene = void (*)(Sketch &sketch, const Tint &skin);
// Stands in for an empty scene, because Draw calls the row's scene without asking whether there is
// one.
void Nothing(Sketch &, const Tint &) {}

void Waves(Sketch &sketch, const Tint &skin) {
    Arm(sketch, skin, 1, {49, 14});
    // Two short strokes beside the raised hand show its movement, the outer one higher and longer.
    for (float far : {0.0f, 3.4f})
        Line(sketch, {{51 + far, 8 - far}, {53.4f + far * 0.6f, 11}}, 0.6f, goldDeep);
}
void Cheers(Sketch &sketch, const Tint &skin) {
    Arm(sketch, skin, -1, {7, 12});
    Arm(sketch, skin, 1, {49, 12});
    Star(sketch, {8, 5}, 3.4f);
    Star(sketch, {48, 5}, 3.4f);
}
void Sleeps(Sketch &sketch, const Tint &) {
    // Top left, top right, bottom left, bottom right: in that order one line draws a Z.
    for (auto [x, y, size] : {std::array{40.0f, 12.0f, 2.2f}, {45, 7, 2.8f}, {51, 2.6f, 1.8f}})
        Line(sketch, {{x - size, y - size}, {x + size, y - size}, {x - size, y + size}, {x + size, y + size}},
             0.6f, 0x5F74B8);
}
void Loves(Sketch &sketch, const Tint &) {
    Heart(sketch, {46, 9}, 4.6f);
    Heart(sketch, {9, 13}, 3);
    Heart(sketch, {52, 19}, 2.2f);
}
void HoldsHeart(Sketch &sketch, const Tint &skin) {
    // The heart goes first so that the hands, at x 21 and 35, lie over its edges at about 21.3 and
    // 34.7 and seem to hold it.
    Heart(sketch, {28, 40}, 7);
    Arm(sketch, skin, -1, {21, 41});
    Arm(sketch, skin, 1, {35, 41});
}
void Cries(Sketch &sketch, const Tint &) {
    for (float side : {-1.0f, 1.0f}) {
        Drop(sketch, middle + Point{side * 9, 5}, 1.8f);
        Drop(sketch, middle + Point{side * 13, 12}, 2);
    }
}
void Sweats(Sketch &sketch, const Tint &) {
    Drop(sketch, {42, 15}, 2.4f);
}
void Fumes(Sketch &sketch, const Tint &) {
    for (float side : {-1.0f, 1.0f})
        for (float up : {0.0f, 4.0f})
            sketch.Form(Shape(1).Ball(middle + Point{side * (13 + up), -17 - up}, 3.2f - up * 0.3f), grey,
                        0.8f, 0.4f);
}
void Eats(Sketch &sketch, const Tint &skin) {
    sketch.Form(Shape(0.6f).Patch({{14, 37}, {42, 37}, {37, 47}, {19, 47}}), blue, 1.2f, 0.7f);
    // Painted after the bowl, so the food bulges over its rim at y 37.
    for (float x : {20.0f, 28.0f, 36.0f}) sketch.Form(Shape().Ball({x, 36.4f}, 3.4f), white, 0.7f, 0.4f);
    Line(sketch, {{41, 20}, {33, 36}}, 0.7f, woodDeep);
    Line(sketch, {{44, 21}, {35, 36}}, 0.7f, woodDeep);
    // The arm follows the sticks so that the hand closes over them.
    Arm(sketch, skin, 1, {43, 25});
}
void Drinks(Sketch &sketch, const Tint &skin) {
    sketch.Form(Shape(0.4f).Facets({{37, 26}, {48, 26}, {46.6f, 41}, {38.4f, 41}}), golden, 1, 0.7f);
    Line(sketch, {{43, 26}, {45, 17}, {49, 16}}, 0.8f, lacquer);
    Arm(sketch, skin, 1, {39, 34});
}
void Fights(Sketch &sketch, const Tint &skin) {
    Arm(sketch, skin, -1, {10, 24});
    Arm(sketch, skin, 1, {50, 24});
    sketch.Form(Shape(0.4f).Box(13, 13, 43, 17.6f, 2), red, 0.8f, 0.6f);
    sketch.Form(Shape().Lock({13, 15}, {6, 15}, {4, 21}, 2), red, 0.5f, 0.5f);
}
void Glows(Sketch &sketch, const Tint &) {
    // Twelve rays, 30 degrees apart, run from 22 to 25 away from the middle. The feet reach just
    // under 20 downwards, so the rays stay clear of the figure.
    for (int i = 0; i < 12; ++i) {
        const float angle = static_cast<float>(i) * turn / 12;
        Line(sketch, {middle + Point{0, -22}.Turned(angle), middle + Point{0, -25}.Turned(angle)}, 0.9f,
             gold);
    }
}
void Rains(Sketch &sketch, const Tint &) {
    sketch.Form(Shape(2).Oval({28, 7}, 13, 3.6f).Ball({23, 5}, 4.2f).Ball({32, 4.4f}, 4.8f), grey, 1, 0.6f);
    for (float x : {12.0f, 44.0f})
        for (float y : {14.0f, 24.0f}) Line(sketch, {{x, y}, {x - 1, y + 3}}, 0.6f, blue.deep);
}
void Birthday(Sketch &sketch, const Tint &) {
    sketch.Form(Shape(0.6f).Box(15, 38, 41, 48, 2), white, 1, 0.7f);
    // The icing has the full width of the cake and lies on its top 3.6; the candle after it stands
    // on the cake's upper edge at y 38.
    sketch.Mark(Shape().Box(15, 38, 41, 41.6f), petal);
    sketch.Form(Shape().Box(27, 31, 29, 38), red, 0.3f, 0.4f);
    sketch.Form(Shape().Lock({28, 31}, {27, 28.6f}, {28.4f, 26}, 1.4f), golden, 0.3f, 0.3f);
}
void Gives(Sketch &sketch, const Tint &skin) {
    sketch.Form(Shape(0.6f).Box(19, 34, 37, 47, 1.4f), red, 1, 0.7f);
    sketch.Mark(Shape().Box(26.6f, 34, 29.4f, 47), gold);
    // The loops of the bow lean opposite ways because the side also turns their angle.
    for (float side : {-1.0f, 1.0f})
        sketch.Form(Shape().Oval({28 + side * 3.4f, 32.6f}, 3.2f, 1.8f, side * -0.5f), golden, 0.5f, 0.5f);
    // Hands come last and a little outside the box, which spans 19 to 37, so they grip its sides.
    Arm(sketch, skin, -1, {18.6f, 40});
    Arm(sketch, skin, 1, {37.4f, 40});
}
void Crowned(Sketch &sketch, const Tint &) {
    sketch.Form(Shape().Facets({{18, 5}, {23, 10}, {28, 2.4f}, {33, 10}, {38, 5}, {36.4f, 14}, {19.6f, 14}}),
                golden, 1, 0.7f);
    sketch.Free(Shape().Ball({28, 10.6f}, 1.3f), lacquer);
}
void Hatted(Sketch &sketch, const Tint &) {  // of straw
    sketch.Form(Shape(0.5f).Patch({{9, 16}, {28, 1}, {47, 16}, {28, 18.6f}}), {0xFFF0B8, rice, riceDeep},
                1.6f, 0.7f);
    // Bands of straw follow the slope of the hat, with ends on its two sides and a middle that
    // sags: at 0.35 the ends are at y 6.25 and the middle at 6.95.
    for (float share : {0.35f, 0.7f})
        Line(sketch,
             {Point{28, 1}.Towards({9, 16}, share), Point{28, 1 + 17 * share},
              Point{28, 1}.Towards({47, 16}, share)},
             0.35f, riceDeep);
}
void Glasses(Sketch &sketch, const Tint &) {
    // The lenses are centred at 28 - 7.4 and 28 + 7.4, where Draw puts the eyes, and hide them. If
    // the eyes move, these must follow.
    for (float x : {20.6f, 35.4f})
        sketch.Form(Shape(0.5f).Box(x - 5.6f, 21.6f, x + 5.6f, 29, 2.4f), {0x6A6F9C, 0x2F3360, 0x1C1F44}, 1,
                    0.5f);
    Line(sketch, {{26, 23.4f}, {30, 23.4f}}, 0.8f);
}
void ThumbUp(Sketch &sketch, const Tint &skin) {
    Arm(sketch, skin, 1, {47, 31});
    // Fist and thumb are one shape over the end of the arm, which hides the round hand that Arm
    // draws.
    sketch.Form(Shape(0.8f).Ball({48, 31}, 4.2f).Limb({{{47, 28}, 1.9f}, {{46.4f, 21}, 1.9f}}), skin, 0.9f,
                0.7f);
}
void Questions(Sketch &sketch, const Tint &) {
    Line(sketch, {{43, 7}, {45, 4}, {49, 4.4f}, {49.6f, 7.6f}, {46.4f, 10}, {46.4f, 12}}, 1.1f, lacquer);
    sketch.Free(Shape().Ball({46.4f, 15.4f}, 1.3f), lacquer);
}
void Exclaims(Sketch &sketch, const Tint &) {
    for (float x : {45.0f, 50.0f}) {
        Line(sketch, {{x, 3}, {x - 1, 10}}, 1.2f, lacquer);
        sketch.Free(Shape().Ball({x - 1.4f, 13.6f}, 1.3f), lacquer);
    }
}
void Sings(Sketch &sketch, const Tint &) {
    for (auto [x, y] : {std::pair{44.0f, 14.0f}, {8.0f, 18.0f}}) {
        sketch.Free(Shape().Oval({x, y}, 2.6f, 2, -0.4f), 0x5F74B8);
        // The stem rises from the right side of the note's head, and its last stretch bends down
        // as the flag.
        Line(sketch, {{x + 2, y}, {x + 2, y - 8}, {x + 5, y - 6.4f}}, 0.6f, 0x5F74B8);
    }
}
void Sprouts(Sketch &sketch, const Tint &) {
    sketch.Form(Shape().Limb({{{28, 12}, 0.9f}, {{28.6f, 5}, 0.7f}}), green, 0.4f, 0.5f);
    sketch.Form(Shape().Lock({28.4f, 6}, {34, 0}, {39, 4}, 2.6f), green, 0.7f, 0.5f);
    sketch.Form(Shape().Lock({28.4f, 7}, {22, 2}, {18, 6}, 2.4f), green, 0.7f, 0.5f);
}
void Banner(Sketch &sketch, const Tint &skin) {
    // The pole goes first and the arm last, so the hand at (46.4, 28) covers the pole and holds
    // it.
    Line(sketch, {{47, 2}, {47, 40}}, 0.9f, woodDeep);
    sketch.Form(Shape(0.5f).Patch({{47, 3}, {55, 5}, {54, 12}, {47, 14}}), red, 0.8f, 0.6f);
    Arm(sketch, skin, 1, {46.4f, 28});
}
void Dizzy(Sketch &sketch, const Tint &) {
    // The ring passes behind the stars, which are placed on or close to it; (28, 5) is exactly its
    // top.
    sketch.Free(Shape().Ring({28, 9}, 14, 4, 0.8f), goldDeep);
    for (auto [x, y] : {std::pair{16.0f, 8.0f}, {28.0f, 5.0f}, {41.0f, 10.0f}})
        Star(sketch, {x, y}, 3, golden, 0.4f);
}
void Sick(Sketch &sketch, const Tint &) {
    // It starts just right of the mouth, at (31, 36), so it seems to be held between the lips.
    Line(sketch, {{31, 36}, {42, 32}}, 0.9f, 0xE8EEF8);
    sketch.Free(Shape().Ball({43, 31.6f}, 1.6f), lacquer);
    sketch.Form(Shape(1).Patch({{13, 16}, {28, 9}, {43, 16}, {42, 19}, {28, 13.6f}, {14, 19}}), blue, 0.8f,
                0.5f);
}
void Bows(Sketch &sketch, const Tint &skin) {
    Arm(sketch, skin, -1, {25.4f, 43});
    Arm(sketch, skin, 1, {30.6f, 43});
    // One ball over both hands, which end 5.2 apart, turns them into a single clasp.
    sketch.Form(Shape(0.6f).Ball({28, 43}, 3.4f), skin, 0.8f, 0.5f);
}
// The hands end within a unit or so of the eyes at (20.6, 27) and (35.4, 27) and cover most of
// them, as the scene is painted after the face.
void Hides(Sketch &sketch, const Tint &skin) {
    Arm(sketch, skin, -1, {20, 26});
    Arm(sketch, skin, 1, {36, 26});
}
void Reads(Sketch &sketch, const Tint &skin) {
    sketch.Form(Shape(0.4f).Facets({{12, 37}, {28, 40}, {44, 37}, {44, 48}, {28, 49.4f}, {12, 48}}), white,
                0.8f, 0.7f);
    Line(sketch, {{28, 40}, {28, 49}}, 0.5f, woodDeep);
    for (float y : {41.4f, 44.0f})
        for (float x : {16.0f, 32.0f})
            Line(sketch, {{x, y}, {x + 8, y + (x < 20 ? 1.2f : -1.2f)}}, 0.3f, grey.deep);
    Arm(sketch, skin, -1, {12.6f, 42});
    Arm(sketch, skin, 1, {43.4f, 42});
}
void Fishes(Sketch &sketch, const Tint &skin) {
    Arm(sketch, skin, 1, {44, 30});
    // The rod crosses the hand painted before it. Its tip, (51, 6), is where the string starts,
    // and the string ends at y 26, just above the fish's top at 26.6; these points must move
    // together.
    Line(sketch, {{43, 36}, {51, 6}}, 0.7f, woodDeep);
    Line(sketch, {{51, 6}, {52.6f, 26}}, 0.25f, ink);
    sketch.Form(Shape(0.6f).Oval({52, 30}, 2.2f, 3.4f).Facets({{52, 33}, {54.6f, 37}, {49.4f, 37}}), golden,
                0.6f, 0.5f);
}

struct Sticker {
    // A reference, so rows share the tints above instead of copying them.
    const Tint &skin;
    Eyes eyes;
    Mouth mouth;
    Scene scene;
    // Rows that end with their scene leave this out and have plain cheeks.
    bool blushes = false;
};

// The place in this table is the sticker's number and so part of its file name; a row put in
// between renames all that follow. The number of rows must equal count: more do not fit, and a
// missing one has nothing to bind its skin to, so neither compiles.
const Sticker all[count] = {
    {white, Open, Smile, Waves, true},
    {white, Laughing, Grin, Cheers, true},
    {pink, Hearts, Grin, Loves},
    {pink, Shut, Smile, HoldsHeart, true},
    {white, Laughing, Kiss, Loves, true},
    {white, Wink, Tongue, Nothing, true},
    {white, Wet, Sad, Cries},
    {blue, Shut, Sad, Rains},
    {white, Open, Wavy, Sweats},
    {red, Angry, Flat, Fumes},
    {red, Angry, Grin, Fights},
    {white, Wide, Round, Exclaims},
    {white, Open, Flat, Questions},
    {white, Half, Flat, Nothing},
    {blue, Shut, Smile, Sleeps},
    {white, Laughing, Full, Eats, true},
    {white, Shut, Smile, Drinks, true},
    {green, Shut, Wavy, Sick},
    {white, Crossed, Wavy, Dizzy},
    {golden, Stars, Grin, Glows},
    {golden, Laughing, Grin, Crowned},
    {white, Open, Smile, Hatted, true},
    {white, Shut, Grin, Glasses},
    {white, Wink, Smile, ThumbUp, true},
    {pink, Laughing, Grin, Birthday, true},
    {white, Open, Grin, Gives, true},
    {white, Shut, Smile, Bows, true},
    {pink, Open, Wavy, Hides, true},
    {white, Open, Flat, Reads},
    {white, Open, Smile, Fishes},
    {green, Open, Smile, Sprouts, true},
    {green, Laughing, Grin, Cheers, true},
    {white, Laughing, Round, Sings, true},
    {white, Angry, Grin, Banner},
    {blue, Wide, Wavy, Nothing},
    {golden, Wink, Grin, ThumbUp},
    {pink, Wet, Smile, Gives, true},
    {white, Crossed, Tongue, Nothing},
    {white, Laughing, Smile, Waves, true},
};

}  // namespace

Sketch Draw(int number) {
    // The number is not checked and must be from 0 to count - 1.
    const Sticker &sticker = all[number];
    Sketch sketch;
    // Feet go first because the body, which reaches 16 below the middle, covers their upper part
    // from 14.4 on.
    for (float foot : {-6.0f, 6.0f})
        sketch.Form(Shape().Oval(middle + Point{foot, 17}, 4, 2.6f), sticker.skin, 0.7f, 0.6f);
    // A wide belly and a smaller round head are one shape, so no line parts them.
    sketch.Form(Shape(3).Oval(middle + Point{0, 2}, 17, 14).Ball(middle + Point{0, -6}, 9), sticker.skin,
                2.4f, 0.9f);
    // The red is partly clear and lets the skin show through. It comes before the eyes and the
    // mouth so as not to tint them.
    if (sticker.blushes)
        for (float side : {-1.0f, 1.0f})
            sketch.Mark(Shape().Oval(middle + Point{side * 11.4f, 4.6f}, 2.8f, 1.7f),
                        petalDeep.WithAlpha(140));
    for (const bool isRight : {false, true})
        Eye(sketch, middle + Point{isRight ? 7.4f : -7.4f, -1}, sticker.eyes, isRight);
    PaintMouth(sketch, sticker.mouth);
    // Last of all, since scenes count on covering the face with hands, glasses or a cup.
    sticker.scene(sketch, sticker.skin);
    return sketch;
}

}  // namespace art::stickers
