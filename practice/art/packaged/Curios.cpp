/*
 * Draws the small pictures of the game, such as lids, marks, signs, chests and things worn on the
 * back, and saves them under res/x4. Each drawing function lays shapes on a Sketch from back to
 * front, in the units of its own small picture. PaintFrames calls it once for each frame with a
 * beat that tells how far the movement has come; still pictures ignore the beat. DrawFamily at the
 * end ties each drawing to its file name, its size and its number of frames, and these must fit
 * the coordinates and beats that the drawing counts on.
 */
#include <array>
#include <cmath>
#include <functional>
#include <string>

#include "practice/art/Frames.h"
#include "practice/art/Light.h"
#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;
using light::turn;

// The three colours of a Tint run from light over plain to deep.
constexpr Tint cream{0xFFFBEF, 0xFFEFD2, 0xE3BE9F}, brown{woodLight, wood, woodDeep};
constexpr Tint red{lacquerLight, lacquer, lacquerDeep}, golden{goldLight, gold, goldDeep};
constexpr Tint green{leafLight, leaf, leafDeep}, soul{0xFFFFFF, 0xE4F4FF, 0xA9C5EC};
constexpr Tint ice{0xFFFFFF, 0xBCEBF8, 0x6CB6DC}, slate{0xC3CBE0, 0x8E94B8, 0x5B5F8C};

// Ten corners, a tenth of a turn apart, lie in turn at the full size and at 0.46 of it, which
// gives five points. The first is straight up, since y grows downwards: at size 5 it lies 5 above
// the middle, and the next corner 2.3 from it.
void Star(Sketch &sketch, Point at, float size, const Tint &tint, float line = 0.6f) {
    std::vector<Point> corners;
    for (int i = 0; i < 10; ++i)
        corners.push_back(at +
                          Point{0, i % 2 ? -size * 0.46f : -size}.Turned(static_cast<float>(i) * turn / 10));
    sketch.Form(Shape().Facets(corners), tint, 0.7f, line);
}

// Lids over the eyes of somebody who looks to the right: the game lays them on the face.
Picture Blink(const Tint &skin, float down) {
    // An oval of plain skin hides the open eye, and a line that sags in the middle becomes the
    // closed lid. Both hang on the same eye point, so down moves them together to suit faces whose
    // eyes sit lower.
    return PaintFrames({14, 7}, 1, [&](Sketch &sketch, float) {
        for (auto [x, width] : {std::array{3.7f, 2.0f}, {9.4f, 1.8f}}) {
            const Point eye{x, 2.3f + down};
            sketch.Free(Shape().Oval(eye, width, 2.7f), skin.plain);
            sketch.Free(Shape().Limb({{eye + Point{-width * 0.75f, 0.2f}, 0.35f},
                                      {eye + Point{0, 1}, 0.42f},
                                      {eye + Point{width * 0.75f, 0.2f}, 0.35f}}),
                        ink);
        }
    });
}

// The dead are ghosts until they come back: their own head on a wisp, under a ring of light.
void Wisp(Sketch &sketch, float) {
    // The corners go round the head and run out into a tail at the lower left. The two ovals after
    // it mirror each other about x = 10, the middle of the picture.
    sketch.Form(Shape(1).Patch({{4, 2},
                                {10, 0.8f},
                                {16, 2},
                                {17.6f, 8},
                                {15, 13},
                                {10, 16},
                                {4, 18.4f},
                                {1.4f, 17},
                                {4.4f, 14},
                                {3, 9}}),
                soul, 1.4f);
    sketch.Form(Shape().Oval({2.6f, 7}, 1.8f, 1.4f, 0.6f), soul, 0.6f);
    sketch.Form(Shape().Oval({17.4f, 7}, 1.8f, 1.4f, -0.6f), soul, 0.6f);
}
void Halo(Sketch &sketch, float) {
    // The deep ring is thicker and lies 0.2 lower, so it stays visible as an edge around the light
    // one, which has to come second.
    sketch.Free(Shape().Ring({10, 4}, 8, 2.6f, 2.8f), goldDeep);
    sketch.Free(Shape().Ring({10, 3.8f}, 8, 2.6f, 1.6f), goldLight);
}

void Chest(Sketch &sketch, float) {
    sketch.Form(Shape(0.6f).Facets({{2, 13}, {34, 13}, {32.6f, 27}, {3.4f, 27}}), brown, 1.6f);
    for (float plank : {17.6f, 22.0f})
        sketch.Mark(Shape().Limb({{{0, plank}, 0.3f}, {{36, plank}, 0.3f}}), woodDeep);
    // The lid reaches a little over the upper edge of the body at y = 13, so no gap can show
    // between them.
    sketch.Form(
        Shape(0.6f).Patch({{1.4f, 13.4f}, {3, 5}, {10, 2}, {26, 2}, {33, 5}, {34.6f, 13.4f}, {18, 14}}), red,
        1.6f);
    // Each strap comes in two pieces, a flat one over the lid and a raised one down the body; they
    // overlap between 14.6 and 16.
    for (float strap : {8.0f, 28.0f}) {
        sketch.Mark(Shape().Limb({{{strap, 0}, 1.4f}, {{strap, 16}, 1.4f}}), gold);
        sketch.Form(Shape().Limb({{{strap, 14.6f}, 1.3f}, {{strap, 26}, 1.3f}}), golden, 0.6f, 0.5f);
    }
    // The lock spans the seam from y = 10 to 18 and so has to come after both lid and body.
    sketch.Form(Shape(0.5f).Facets({{14.6f, 10}, {21.4f, 10}, {20.8f, 18}, {15.2f, 18}}), golden, 0.9f);
    sketch.Mark(Shape().Ball({18, 13}, 1.3f).Limb({{{18, 13}, 0.6f}, {{18, 16}, 0.6f}}), ink);
}

// An empty board: the game writes the zone's number on it.
void ZoneSign(Sketch &sketch, float) {
    // The posts come first and start at y = 16, behind the board, which begins at 12.
    for (float post : {7.0f, 31.0f})
        sketch.Form(Shape().Limb({{{post, 16}, 1.6f}, {{post, 44}, 1.8f}}), brown, 0.8f);
    sketch.Form(Shape(0.8f).Facets({{2, 12}, {36, 12}, {36, 32}, {2, 32}}), cream, 1.4f);
    sketch.Mark(Shape().Limb({{{2, 12.6f}, 1}, {{36, 12.6f}, 1}}), woodLight);
    sketch.Form(Shape(0.6f).Patch({{-0.6f, 12.6f}, {6, 6}, {19, 3}, {32, 6}, {38.6f, 12.6f}, {19, 11}}), red,
                1.2f);
    Star(sketch, {19, 7.6f}, 2.6f, golden, 0.4f);
}

void IceBlock(Sketch &sketch, float) {
    // Both layers let the picture behind shine through, as somebody is to be seen inside the ice.
    // The second outline lies about 1.4 within the first, which leaves a deeper rim. The two
    // slanting streaks are glints.
    sketch.Free(Shape(2).Facets({{5, 6}, {13, 1}, {28, 2}, {35, 9}, {37, 40}, {30, 45}, {8, 45}, {2, 39}}),
                ice.deep.WithAlpha(210));
    sketch.Free(Shape(2).Facets({{6.4f, 7},
                                 {13.6f, 2.6f},
                                 {27.4f, 3.4f},
                                 {33.4f, 9.6f},
                                 {35, 39},
                                 {29, 43.4f},
                                 {9, 43.4f},
                                 {3.8f, 38.4f}}),
                ice.plain.WithAlpha(120));
    sketch.Free(Shape().Facets({{24, 5}, {29, 6}, {16, 42}, {11, 42}}), cloud.WithAlpha(120));
    sketch.Free(Shape().Facets({{31, 8}, {32.6f, 9}, {22, 42}, {20, 42}}), cloud.WithAlpha(120));
}

// What somebody looks like who has been turned into an egg; now and then it blinks.
void Egg(Sketch &sketch, bool isAwake) {
    // Two ovals in one Shape make the egg: a wide one below and a narrower one above.
    sketch.Form(Shape(3).Oval({13, 18}, 11, 11).Oval({13, 11}, 8.4f, 9.4f), cream, 2);
    for (auto [x, y, size] : {std::array{5.6f, 21.0f, 2.4f}, {20, 9, 1.8f}, {8.6f, 7, 1.6f}})
        sketch.Mark(Shape().Ball({x, y}, size), petal);
    // The eyes stand around x = 14.2 while the egg has its middle at 13, so it looks to the right.
    // Awake, they are ovals with a glint; otherwise a line that sags by 0.8.
    for (float eye : {10.6f, 17.8f}) {
        if (isAwake) {
            sketch.Mark(Shape().Oval({eye, 16}, 1.7f, 2.4f), ink);
            sketch.Mark(Shape().Ball({eye + 0.5f, 15}, 0.7f), cloud);
        } else {
            sketch.Mark(
                Shape().Limb({{{eye - 1.6f, 16}, 0.4f}, {{eye, 16.8f}, 0.45f}, {{eye + 1.6f, 16}, 0.4f}}),
                ink);
        }
    }
    sketch.Mark(Shape().Oval({14.4f, 20}, 1.2f, 0.8f), lacquer);
}

void Petal(Sketch &sketch, float beat) {
    const Point middle{8, 8};
    // The petal tumbles: it narrows and widens while its angle grows. Its four frames have the
    // beats 0, 0.25, 0.5 and 0.75, which make thin about 3.6, 3, 1.4 and 3. It never falls below
    // 1.4, so the petal does not vanish when it turns its edge.
    const float thin = 1.4f + 2.2f * std::abs(std::cos(beat * turn / 2));
    sketch.Free(Shape().Oval(middle, 4.6f, thin, 0.6f + beat * 2), petalDeep);
    sketch.Free(Shape().Oval(middle + Point{0.3f, -0.4f}, 3.8f, thin * 0.7f, 0.6f + beat * 2), petal);
}

void Bean(Sketch &sketch, float) {
    sketch.Form(Shape(3).Ball({7.4f, 8}, 5).Ball({12.6f, 12.6f}, 5), green, 1.6f);
    sketch.Mark(Shape().Limb({{{11.6f, 6.4f}, 0.4f}, {{9.4f, 9.6f}, 0.6f}, {{11, 12}, 0.4f}}), leafDeep);
}
void Play(Sketch &sketch, float) {
    sketch.Form(Shape(1).Facets({{5, 3}, {17, 10}, {5, 17}}), green, 1.2f);
}
void PlayOn(Sketch &sketch, float) {
    // The second triangle starts at x = 10, where the tip of the first one ends.
    for (float x : {2.0f, 10.0f}) sketch.Form(Shape(1).Facets({{x, 4}, {x + 8, 10}, {x, 16}}), golden, 1.2f);
}
void Coin(Sketch &sketch, float) {
    sketch.Form(Shape().Ball({6, 6}, 5), golden, 1);
    sketch.Mark(Shape().Facets({{4.4f, 4.4f}, {7.6f, 4.4f}, {7.6f, 7.6f}, {4.4f, 7.6f}}), goldDeep);
}
void Crown(Sketch &sketch, float) {
    sketch.Form(
        Shape().Facets({{1.4f, 3}, {4, 6}, {6.5f, 1.4f}, {9, 6}, {11.6f, 3}, {10.6f, 10.4f}, {2.4f, 10.4f}}),
        golden, 0.8f);
    sketch.Mark(Shape().Ball({6.5f, 7.6f}, 1), lacquer);
}
void Unknown(Sketch &sketch, float) {
    sketch.Form(Shape().Ball({10, 10}, 8.6f), slate, 1.4f);
    sketch.Mark(Shape()
                    .Limb({{{7, 7.6f}, 1},
                           {{8.6f, 5.4f}, 1},
                           {{11.6f, 5.6f}, 1},
                           {{12.6f, 7.8f}, 1},
                           {{10, 10.2f}, 1},
                           {{10, 11.6f}, 1}})
                    .Ball({10, 14.6f}, 1.2f),
                cloud);
}

// The creature that brings the question whether somebody is a person.
void Messenger(Sketch &sketch, float beat) {
    // Half a wave, taken without its sign, makes one jump per round. With three frames the beats
    // are 0, 1/3 and 2/3, so hop is 0, then about 1.73 twice.
    const float hop = std::abs(std::sin(beat * turn / 2)) * 2;
    // The side locks come before the body, which covers their roots. Their tips rise by a further
    // 5 times the beat, and that alone sets the second and third frames apart.
    for (float side : {-1.0f, 1.0f})
        sketch.Form(Shape(0.5f).Lock({20 + side * 6, 21 - hop}, {20 + side * 15, 13 - hop - beat * 5},
                                     {20 + side * 18, 22 - hop}, 3.6f),
                    soul, 0.8f);
    sketch.Form(Shape(1).Oval({20, 21 - hop}, 10, 9.4f), golden, 1.8f);
    for (float eye : {18.0f, 25.0f}) {
        sketch.Mark(Shape().Oval({eye, 19.6f - hop}, 1.7f, 2.4f), ink);
        sketch.Mark(Shape().Ball({eye + 0.5f, 18.6f - hop}, 0.7f), cloud);
    }
    sketch.Mark(Shape().Oval({21.6f, 24 - hop}, 1.4f, 0.9f), lacquerDeep);
    sketch.Form(Shape().Lock({20, 12 - hop}, {20, 7 - hop}, {24, 5 - hop}, 0.9f), green, 0.4f, 0.5f);
    sketch.Form(Shape().Oval({25.6f, 5 - hop}, 2.6f, 1.5f, -0.4f), green, 0.5f, 0.5f);
    // The feet follow only 0.4 of the hop, about 0.7 when the body rises by 1.73, so the body
    // stretches away from them. Everything above them takes the whole hop, and a new part of the
    // body must do so too.
    for (float foot : {17.0f, 23.0f})
        sketch.Form(Shape().Oval({foot, 31.4f - hop * 0.4f}, 2.6f, 1.5f), red, 0.5f, 0.6f);
}

// On somebody's back, looking to the right; the second picture flutters.
void Basket(Sketch &sketch, float beat) {
    // The beat is 0 or 1 here, one for each of two separate pictures, and not a share of a round.
    sketch.Form(Shape(1).Patch({{4, 8}, {20, 7}, {18.6f, 22}, {12, 24}, {5.6f, 22}}),
                {0xFFF0B8, rice, riceDeep}, 1.4f);
    for (float row : {11.6f, 15.6f, 19.6f})
        sketch.Mark(Shape().Limb({{{2, row + 0.6f}, 0.4f}, {{12, row}, 0.4f}, {{22, row - 0.6f}, 0.4f}}),
                    wood);
    // At beat 1 the balls rise by one. The red one is picked by its x, so moving it from 12 also
    // means changing the comparison.
    for (auto [x, y] : {std::pair{7.0f, 6.0f}, {12.0f, 4.0f}, {17.0f, 5.4f}})
        sketch.Form(Shape().Ball({x, y - beat}, 3.2f), x == 12 ? red : green, 0.9f, 0.6f);
}
void Sword(Sketch &sketch, float) {
    sketch.Form(Shape().Limb({{{19, 4}, 1.4f}, {{5, 23}, 1.7f}}), red, 0.7f);
    sketch.Form(Shape().Limb({{{14.6f, 6.4f}, 1.1f}, {{19.8f, 10}, 1.1f}}), golden, 0.6f, 0.6f);
    sketch.Form(Shape().Limb({{{18.4f, 6}, 1}, {{22, 1.6f}, 1}}), brown, 0.5f, 0.6f);
}
void Carp(Sketch &sketch, float beat) {
    // The swing grows from head to tail: the corners at x = 20 stay still, the one at x = 5 moves
    // by 0.4 of wave, and the tail by all of it. At beat 1 that is 0, 2 and 5.
    const float wave = beat * 5;
    sketch.Form(Shape().Limb({{{21, 1}, 0.7f}, {{19, 25}, 0.7f}}), brown, 0.5f, 0.5f);
    sketch.Form(Shape(0.6f).Patch({{20, 3},
                                   {12, 2},
                                   {5, 5 + wave * 0.4f},
                                   {0.8f, 2 + wave},
                                   {1.6f, 10 + wave},
                                   {6, 8.4f + wave * 0.4f},
                                   {13, 10.6f},
                                   {20, 9}}),
                red, 1.2f);
    sketch.Mark(Shape().Ball({17, 5.4f}, 1.5f), cloud);
    sketch.Mark(Shape().Ball({17.3f, 5.4f}, 0.8f), ink);
    for (float row : {13.4f, 10.0f, 6.8f})
        sketch.Mark(Shape().Ring({row, 6.4f + wave * 0.1f}, 1.8f, 2.2f, 0.6f), goldLight);
}

// Beside the names of those who have come some way: a star that turns, and blinks when it faces us.
void Mark(Sketch &sketch, float beat) {
    // The cosine is 1 when the star faces us and -1 when it shows its back. Its size without the
    // sign is the width, kept at 0.16 or more so that the star seen from its edge, as at beat
    // 0.25, is still a thin line.
    const float side = std::cos(beat * turn), width = std::max(std::abs(side), 0.16f);
    std::vector<Point> corners;
    for (int i = 0; i < 10; ++i) {
        // The corners are turned first and squeezed in x afterwards, about the middle at 6, so the
        // star spins around its upright axis. Star cannot do this, as it uses one size for both
        // directions.
        const Point corner = Point{0, i % 2 ? -2.5f : -5.2f}.Turned(static_cast<float>(i) * turn / 10);
        corners.push_back({6 + corner.x * width, 6 + corner.y});
    }
    sketch.Form(Shape().Facets(corners), golden, 0.7f, 0.6f);
    // The sign matters here: the back, with side near -1, gets no glint. Of the twenty frames the
    // first, the second and the last have one, as the cosine of 18 degrees is 0.95 and that of 36
    // is 0.81.
    if (side > 0.9f) sketch.Mark(Shape().Ball({6 - 1.4f * width, 4.6f}, 0.9f), cloud);
}

// Over the halo of who has fallen.
void Feather(Sketch &sketch, float) {
    sketch.Form(Shape().Patch({{9, 0.8f}, {4, 2.6f}, {1.8f, 7.4f}, {5.4f, 6.8f}, {8.6f, 4}}), ice, 0.8f);
    sketch.Mark(Shape().Limb({{{7.6f, 2}, 0.3f}, {{0.8f, 9.2f}, 0.4f}}), slate.deep);
}

// What potential points raise.
void Heart(Sketch &sketch, float) {
    // Two balls and a triangle form one Shape, so Form treats the heart as a single body.
    const Shape heart =
        Shape(1.2f).Ball({6.4f, 7}, 4).Ball({13.6f, 7}, 4).Facets({{3, 9}, {17, 9}, {10, 18}});
    sketch.Form(heart, red, 1.6f);
    sketch.Mark(Shape().Oval({6, 5.8f}, 1.5f, 1, -0.5f), cloud);
}
void Drop(Sketch &sketch, float) {
    sketch.Form(Shape().Patch({{10, 1.4f}, {14.6f, 9}, {15, 14}, {10, 18.4f}, {5, 14}, {5.4f, 9}}), ice,
                1.6f);
    sketch.Mark(Shape().Oval({7.8f, 12.4f}, 1, 2, 0.3f), cloud);
}
void Blade(Sketch &sketch, float) {
    sketch.Form(Shape().Limb({{{16.6f, 3}, 1.1f}, {{7.4f, 12.4f}, 2}}), slate, 0.8f);
    sketch.Form(Shape().Limb({{{5.6f, 14.6f}, 1.2f}, {{3, 17.2f}, 1.4f}}), brown, 0.6f);
    // The guard comes last and lies across the gap where the blade ends and the grip begins.
    sketch.Form(Shape().Limb({{{4, 10.4f}, 1.2f}, {{9.6f, 16}, 1.2f}}), golden, 0.6f);
}
void Shield(Sketch &sketch, float) {
    const Shape shield =
        Shape().Patch({{10, 1.6f}, {17, 3.6f}, {16.6f, 11}, {10, 18.4f}, {3.4f, 11}, {3, 3.6f}});
    sketch.Form(shield, green, 1.6f);
    Star(sketch, {10, 9.2f}, 4, golden);
}
void Burst(Sketch &sketch, float) {
    // Sketch::ink is the width of the line here, not the colour ink that other drawings use.
    Star(sketch, {10, 10.6f}, 8.8f, golden, Sketch::ink);
    Star(sketch, {10, 10.6f}, 4, red);
}

// A small wooden tray: empty, the same under the finger, and both with a green tick.
void CheckMark(Sketch &sketch, float beat) {
    // The four frames have the beats 0, 0.25, 0.5 and 0.75. These are exact as floats, so
    // comparing with == works, but only as long as DrawFamily asks for four frames. The second and
    // fourth are pressed.
    const bool isPressed = beat == 0.25f || beat == 0.75f;
    sketch.Form(Shape().Box(2, 2, 18, 18, 3.4f), brown, 1.4f);
    sketch.Mark(Shape().Box(4.4f, 4.4f, 15.6f, 15.6f, 2), isPressed ? cream.deep : cream.plain);
    // The first two frames end here, without a tick.
    if (beat < 0.5f) return;
    sketch.Form(Shape(0.4f)
                    .Limb({{{6, 9.6f}, 1.3f}, {{9, 13.2f}, 1.5f}})
                    .Limb({{{9, 13.2f}, 1.5f}, {{16.4f, 4}, 1.2f}}),
                green, 0.7f, 0.6f);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // Every name is put behind res/x4, so names that start with a slash become folders below it.
    auto save = [&](const std::string &name, const Picture &picture) {
        folder.Save("res/x4" + name, picture);
    };
    // Small pictures are known by number alone. The std::function takes plain functions as well as
    // the lambdas that fix an argument first.
    auto small = [&](int id, FrameSize size, int count, const std::function<void(Sketch &, float)> &draw) {
        save("/SmallImage/Small" + std::to_string(id), PaintFrames(size, count, draw));
    };

    // The last argument lowers the lids: by 0 for this face and by 1 for the next.
    save("/mainImage/myTexture2dmat-trai-dat", Blink({0xFFEBD3, 0xFFD3AC, 0xE8A07F}, 0));
    save("/mainImage/myTexture2dmat-quorel", Blink({0xE4FBF4, 0xB4E9E0, 0x74BCC6}, 1));
    save("/mainImage/myTexture2dmobCapcha", PaintFrames({40, 40}, 3, Messenger));
    save("/mainImage/myTexture2dmark", PaintFrames({12, 12}, 20, Mark));
    save("/mainImage/myTexture2dcheck", PaintFrames({20, 20}, 4, CheckMark));
    save("/mainImage/deadMark", PaintFrames({10, 10}, 1, Feather));

    small(79, {20, 8}, 1, Halo);
    small(834, {20, 20}, 1, Wisp);
    // The same chest goes out under two numbers, and so does the sign below. A change to the
    // drawing changes both.
    small(265, {36, 29}, 1, Chest);
    small(526, {36, 29}, 1, Chest);
    small(545, {38, 46}, 1, ZoneSign);
    small(561, {38, 46}, 1, ZoneSign);
    small(290, {39, 46}, 1, IceBlock);
    small(1195, {26, 30}, 1, [](Sketch &sketch, float) { Egg(sketch, true); });
    small(1196, {26, 30}, 1, [](Sketch &sketch, float) { Egg(sketch, false); });
    small(540, {20, 20}, 1, Play);
    small(4387, {20, 20}, 1, PlayOn);
    small(542, {20, 20}, 1, Bean);
    small(544, {20, 20}, 1, Unknown);
    small(4028, {12, 12}, 1, Coin);
    small(5427, {13, 12}, 1, Crown);
    small(7223, {12, 12}, 1, [](Sketch &sketch, float) { Star(sketch, {6, 6.4f}, 5.2f, golden); });
    small(11120, {16, 16}, 4, Petal);

    small(567, {20, 20}, 1, Heart);
    small(569, {20, 20}, 1, Drop);
    small(568, {20, 20}, 1, Blade);
    small(721, {20, 20}, 1, Shield);
    small(719, {20, 20}, 1, Burst);

    constexpr int firstBackItem = 3800;
    constexpr FrameSize backItem{24, 26};
    int id = firstBackItem;
    // Each drawing takes two numbers in a row: Basket 3800 and 3801, Sword 3802 and 3803, Carp
    // 3804 and 3805. The order of this list therefore decides the file names; add new ones at its
    // end. Sword ignores the beat, so its two pictures are alike.
    for (auto *draw : {Basket, Sword, Carp})
        for (float beat : {0.0f, 1.0f})
            small(id++, backItem, 1, [=](Sketch &sketch, float) { draw(sketch, beat); });

    // Around those of high levels.
    small(7599, Moment::auraSize, 4, [](Sketch &sketch, float beat) { Moment{sketch, beat}.Glints(); });
    // This id hides the counter above, which is no longer needed. The lambda keeps its own copy of
    // the tint.
    for (auto [id, tint] :
         {std::pair{7598, light::sun}, {7676, light::tide}, {7677, light::star}, {7678, light::fire}})
        small(id, Moment::auraSize, 4, [tint = tint](Sketch &sketch, float beat) {
            Moment{sketch, beat}.Aura(tint);
        });
}

}  // namespace art
