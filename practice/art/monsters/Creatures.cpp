/*
 * Draws the small creatures, and the eyes and mouths that the large ones use too. A creature is a
 * list of shapes laid over each other, far parts first, with the ground at y 0 and heights below
 * zero. The posture's numbers are added to the points, mostly through one head or body point that
 * carries the parts around it, so those parts stay together in any pose. A few helpers share the
 * walking between creatures. The fox's body and head are separate steps, so that its spirit can be
 * drawn whole or in two pieces.
 */
#include <array>
#include <cmath>

#include "practice/art/Palette.h"
#include "practice/art/monsters/Creature.h"

namespace art {
namespace {

using namespace palette;

// Light, plain and deep, in this order; the marks below take single tones from them.
constexpr Tint cream{0xFFFBEF, 0xFFEFD2, 0xE3BE9F}, straw{0xFFF0B8, rice, riceDeep};
constexpr Tint brown{woodLight, wood, woodDeep}, red{lacquerLight, lacquer, lacquerDeep};
constexpr Tint golden{goldLight, gold, goldDeep}, green{leafLight, leaf, leafDeep};
constexpr Tint white{0xFFFFFF, 0xF6F4FB, 0xBFC4E2}, night{0xB49BE8, 0x7659BC, 0x44337F};
constexpr Tint stone{0xD7DEE6, 0x9FB0C4, 0x5F7697}, teal{0x86DDCB, 0x35A093, 0x1D6472};
constexpr Tint rose{0xFFDCE3, petal, petalDeep}, orange{0xFFC98A, 0xF59A4A, 0xC75F33};

// On four legs, seen from the side.
void Legs(Sketch &sketch, float back, float front, float high, float step, const Tint &tint) {
    for (bool isNear : {false, true})
        for (float x : {back, front}) {
            // The near back leg swings with the far front one, and the other two against them. For
            // a back leg at -7.6 a step of 1 puts the near foot at -6. Comparing with back is
            // exact because x is a copy of it, but back and front must differ, or all near legs
            // would swing alike.
            const float swing = step * ((x == back) == isNear ? 1.6f : -1.6f),
                        foot = x + (isNear ? 0 : 2.4f) + swing;
            sketch.Form(Shape().Limb({{{x + (isNear ? 0 : 2.4f), -high}, 2.2f},
                                      {{foot, -1.8f}, 1.8f},
                                      {{foot + 1, -1.6f}, 1.7f}}),
                        isNear ? tint : tint.Behind(), 0.8f);
        }
}

// The middle lies at 0.7 of the size above the ground and the half height is 0.8, so a standing
// foot reaches slightly below 0 and shows no gap.
void Foot(Sketch &sketch, float x, float lift, const Tint &tint, float size = 2.2f) {
    sketch.Form(Shape().Oval({x + 0.6f, -size * 0.7f - lift}, size * 1.3f, size * 0.8f), tint, 0.7f);
}

// One foot rises while the other stands: a step of 0.5 gives 1.2 for the first and 0 for the
// second. Give the two feet different flags, or they hop together.
float Lift(float step, bool isFirst) {
    return std::fmax(0.0f, isFirst ? step : -step) * 2.4f;
}

// Here as for the eyes, apart is the whole distance between the two middles, half of it to each
// side.
void Blush(Sketch &sketch, Point at, float apart) {
    for (float side : {-0.5f, 0.5f})
        sketch.Mark(Shape().Oval(at + Point{side * apart, 0}, 1.7f, 1), petalDeep.WithAlpha(120), 0.8f);
}

}  // namespace

// Nearly all measures are multiples of size, so large and small creatures get the same look. The
// thickness of the lines is fixed. Shut and dizzy eyes are only lines in ink and use no iris.
void DrawEyes(Sketch &sketch, Point middle, float apart, float size, Posture::Face face, Colour iris) {
    for (float side : {-0.5f, 0.5f}) {
        const Point at = middle + Point{side * apart, 0};
        // Points from each eye to the nose: 1 for the left eye and -1 for the right one. It
        // mirrors the shut eyes and the brows.
        const float inwards = side < 0 ? 1.0f : -1.0f;
        if (face == Posture::shut) {  // > <
            const Point tip = at + Point{inwards * size * 0.6f, 0};
            for (float end : {-1.0f, 1.0f})
                sketch.Mark(Shape().Limb({{at + Point{-inwards * size * 0.7f, end * size * 0.75f}, 0.36f},
                                          {tip, 0.42f}}),
                            ink);
            continue;
        }
        if (face == Posture::dizzy) {
            // Two crossing strokes, since the sign of end turns one diagonal into the other.
            for (float end : {-1.0f, 1.0f})
                sketch.Mark(Shape().Limb({{at + Point{-0.8f, end * 0.8f} * size, 0.42f},
                                          {at + Point{0.8f, -end * 0.8f} * size, 0.42f}}),
                            ink);
            continue;
        }
        // The order matters: the dark eye first, then the iris, set low so that it shows as a glow
        // at the bottom, and the gleam on top of both.
        sketch.Mark(Shape().Oval(at, size * 0.82f, size * 1.15f), ink);
        sketch.Mark(Shape().Oval(at + Point{0.05f, 0.5f} * size, size * 0.5f, size * 0.42f), iris);
        sketch.Mark(Shape().Ball(at + Point{0.22f, -0.45f} * size, size * 0.34f), cloud);
        // The inner end of the brow is 0.85 of the size above the eye and the outer one 1.75, so
        // it falls towards the nose.
        if (face == Posture::angry)
            sketch.Mark(Shape().Limb({{at + Point{-inwards * size * 1.2f, -size * 1.75f}, 0.5f},
                                      {at + Point{inwards * size * 0.9f, -size * 0.85f}, 0.65f}}),
                        ink);
    }
}

// Up to 0.1 the mouth counts as closed and is a thin smile, its middle a little lower than its
// corners. Above that it is a hole which is 2.5 in half height when fully open.
void DrawMouth(Sketch &sketch, Point at, float open, float width) {
    if (open > 0.1f) {
        sketch.Mark(Shape().Oval(at, width, 0.6f + open * 1.9f), lacquerDeep.Darker(0.35f));
        // The tongue shrinks with the opening and sinks with it, so it stays in the lower part of
        // the mouth.
        sketch.Mark(Shape().Oval(at + Point{0, open * 1.3f}, width * 0.6f, 0.7f * open), petalDeep);
    } else {
        sketch.Mark(Shape().Limb({{at + Point{-width, -0.2f}, 0.3f},
                                  {at + Point{0, 0.35f}, 0.3f},
                                  {at + Point{width, -0.3f}, 0.3f}}),
                    ink);
    }
}

void DrawScarecrow(Sketch &sketch, const Posture &posture) {
    // One hand goes down as the other goes up, like a beam on a pole. With step and reach at 1 the
    // sway is 2.6: the left hand is at -15.4 and the right one at -20.6.
    const float sway = posture.step * 0.6f + posture.reach * 2;
    sketch.Form(Shape().Limb({{{0, 0}, 1}, {{0, -20}, 1}}), brown, 0.6f);
    const Point left{-12, -18 + sway}, right{12, -18 - sway};
    for (Point hand : {left, right})
        for (float stalk : {-0.7f, 0.0f, 0.7f}) {
            // Turns one stalk to both sides, which makes a fan of three. The sign of hand.x lets
            // it point outwards on either arm.
            const Point out = Point{hand.x > 0 ? 4.0f : -4.0f, 1.4f}.Turned(stalk);
            sketch.Form(Shape().Limb({{hand, 0.9f}, {hand + out, 0.35f}}), straw, 0.4f, 0.5f);
        }
    sketch.Form(
        Shape(1).Limb({{left, 2}, {{0, -18}, 2.6f}, {right, 2}}).Limb({{{0, -16}, 3.6f}, {{0, -10}, 4.6f}}),
        {0x7F9BE8, 0x4A62B8, 0x2E3A7D}, 1.1f);
    sketch.Mark(Shape().Facets({{-3.4f, -13}, {0.4f, -13.4f}, {0.2f, -9.4f}, {-3.6f, -9.6f}}), lacquer);
    for (float hem : {-4.0f, -1.4f, 1.4f, 4.0f})
        sketch.Form(Shape().Limb({{{hem, -7}, 0.9f}, {{hem * 1.2f, -3.4f}, 0.3f}}), straw, 0.4f, 0.5f);
    sketch.Form(Shape().Oval({0, -25}, 7, 6.2f), cream, 1.2f);
    DrawEyes(sketch, {1.6f, -25}, 5.4f, 1.5f, posture.face, goldDeep);
    DrawMouth(sketch, {1.8f, -21.6f}, posture.mouth);
    // The stitches come after the mouth, because they run across it.
    for (float stitch : {-0.8f, 0.8f, 2.4f, 4.0f})
        sketch.Mark(Shape().Limb({{{stitch, -22.3f}, 0.2f}, {{stitch, -21}, 0.2f}}), ink);
    sketch.Form(Shape(0.6f).Patch({{-11, -27.6f},
                                   {-5, -30.6f},
                                   {-1.6f, -37},
                                   {2, -37},
                                   {5.6f, -31},
                                   {11, -28.6f},
                                   {4, -28},
                                   {-4, -27.2f}}),
                straw, 1.2f);
    sketch.Mark(Shape().Limb({{{-5.4f, -30.2f}, 0.7f}, {{0, -30.8f}, 0.7f}, {{6, -30.6f}, 0.7f}}), lacquer);
}

void DrawSnail(Sketch &sketch, const Posture &posture) {
    // The snail creeps by stretching: a step pushes only the tail's end, and a reach pushes only
    // the front.
    const float slide = posture.step * 1.4f, out = posture.reach * 2.4f;
    const Tint body{0xFCFFD8, 0xD5E98A, 0x8DB964};
    // The neck leans further than the body, 1.3 times as far. At a reach of 1 the head's middle
    // goes from 10.4 to 13.52, and the eyes and mouth use the same factor to stay on it.
    sketch.Form(Shape(2)
                    .Limb({{{-13 - slide, -1.6f}, 1.2f}, {{-4, -2.6f}, 2.6f}, {{8 + out, -3}, 2.9f}})
                    .Limb({{{7 + out, -4}, 3}, {{10.4f + out * 1.3f, -10.6f}, 4.6f}}),
                body, 1.2f);
    DrawEyes(sketch, {11.4f + out * 1.3f, -11.4f}, 4.8f, 1.35f, posture.face, leafDeep);
    DrawMouth(sketch, {12.4f + out * 1.3f, -8.6f}, posture.mouth, 1.3f);
    for (float eye : {-2.4f, 2.8f}) {
        // The tips move a little less than the head and sink by up to 1 in a blow or when drawing
        // back, so the stalks bend.
        const Point root{10.4f + out * 1.3f + eye, -13},
            tip{11 + out * 1.2f + eye * 1.3f, -19.6f + std::abs(posture.reach)};
        sketch.Form(Shape().Limb({{root, 0.8f}, {tip, 0.7f}}).Ball(tip, 1.5f), body, 0.5f);
        sketch.Mark(Shape().Ball(tip + Point{0.4f, -0.4f}, 0.6f), cloud);
    }
    const Point shell{-2.6f, -12};
    sketch.Form(Shape().Ball(shell, 9.6f), rose, 2);
    Shape spiral;
    std::vector<Shape::Joint> line;
    // Fifteen joints wind inwards for about 1.4 turns, from a distance of 8.2 down to 0.92. The
    // shell's radius is 9.6, so the line stays inside it.
    for (int i = 0; i < 15; ++i) {
        const float turn = static_cast<float>(i) * 0.62f + 0.4f, far = 8.2f - static_cast<float>(i) * 0.52f;
        line.push_back({shell + Point{std::cos(turn), std::sin(turn)} * far, 0.65f});
    }
    sketch.Mark(spiral.Limb(line), petalDeep);
    const Point flower = shell + Point{-1.4f, -10.4f};
    // Five petals a fifth of a turn apart. The angle is used twice, once to place a petal and once
    // to turn the oval itself, so that each points away from the middle.
    for (int i = 0; i < 5; ++i)
        sketch.Form(Shape().Oval(flower + Point{0, -2.4f}.Turned(static_cast<float>(i) * 1.2566f), 1.7f, 2.1f,
                                 static_cast<float>(i) * 1.2566f),
                    white, 0.6f, 0.5f);
    sketch.Form(Shape().Ball(flower, 1.5f), golden, 0.6f, 0.4f);
}

void DrawHedgehog(Sketch &sketch, const Posture &posture) {
    // The spines rise both before and in the blow, as only the size of the reach counts: at -1 and
    // 1 their length of 5.6 becomes 7.
    const float bristle = 1 + 0.25f * std::abs(posture.reach);
    Foot(sketch, -5, Lift(posture.step, false), brown);
    Foot(sketch, 5.4f, Lift(posture.step, true), brown);
    Shape back(0.6f);
    back.Oval({-1.4f, -10.4f}, 11, 9.2f);
    // Ten spines from -3.6 to -0.36 radians: they start low at the rear, go over the back and end
    // above the face.
    for (int i = 0; i < 10; ++i) {
        const float turn = -2.5f + static_cast<float>(i) * 0.36f - 1.1f;
        const Point out{std::cos(turn), std::sin(turn)};
        // The roots lie inside the back, 9 and 7.4 from its middle where the oval has 11 and 9.2,
        // so no spine stands off it. The whole is formed as one shape.
        const Point root = Point{-1.4f, -10.4f} + Point{out.x * 9, out.y * 7.4f};
        // The added point bends the tips backwards, away from the face.
        back.Lock(root, root + out * 3, root + out * (5.6f * bristle) + Point{-1.6f, 0.6f}, 2.3f);
    }
    sketch.Form(std::move(back), {0xC98F6B, 0x8A5845, 0x573541}, 1.6f);
    for (Point tuft :
         {Point{-7, -12}, Point{-2.6f, -15}, Point{-4.4f, -8.4f}, Point{1.4f, -12}, Point{-9, -7}})
        sketch.Mark(Shape().Limb({{tuft, 0.5f}, {tuft + Point{-1.6f, -1.6f}, 0.25f}}), woodLight);
    // Moves just the snout and its dark tip. Both have to use it, or the tip leaves the snout; the
    // eyes and the cheeks stay where they are.
    const float nose = posture.reach * 1.8f;
    sketch.Form(Shape(1.6f).Oval({5.2f, -8}, 6.6f, 6.4f).Ball({11 + nose, -6.4f}, 2), cream, 1);
    DrawEyes(sketch, {6.2f, -8.8f}, 5.2f, 1.5f, posture.face, woodDeep);
    Blush(sketch, {5.8f, -5.4f}, 7);
    DrawMouth(sketch, {7.6f, -4.8f}, posture.mouth, 1.3f);
    sketch.Form(Shape().Oval({12.4f + nose, -7.2f}, 1.5f, 1.2f), {0x7A5160, ink, ink}, 0.5f, 0.4f);
    sketch.Form(Shape().Ball({1, -14.4f}, 2.2f), {0xC98F6B, 0x8A5845, 0x573541}, 0.7f, 0.6f);
}

void DrawFowl(Sketch &sketch, const Posture &posture) {
    const float peck = posture.reach * 3;
    // The head sinks at both ends of the peck: it is at (9, -16.9) in the blow and at (3, -16.9)
    // when drawn back, against (6, -19) at rest.
    const Point head{6 + peck, -19 + std::abs(peck) * 0.7f};
    // The feathers of the tail share a root, take turns in two tints, and rise from -9 to -24.6 at
    // their tips.
    for (int i = 0; i < 4; ++i) {
        const float up = static_cast<float>(i);
        sketch.Form(Shape().Lock({-6, -11}, {-14 - up, -18 - up * 3},
                                 {-17 + up * 2.4f, -9 - up * 5.2f + posture.step}, 2.5f),
                    i % 2 ? teal : night, 0.8f);
    }
    for (bool first : {false, true}) {
        const float x = first ? 2.6f : -2.4f, lift = Lift(posture.step, first);
        // The hip keeps its place while the foot and all toes take the same lift, so the leg
        // shortens as it is raised.
        sketch.Form(
            Shape()
                .Limb({{{x, -6}, 0.8f}, {{x + 0.6f, -1 - lift}, 0.7f}, {{x + 3.4f, -0.7f - lift}, 0.5f}})
                .Limb({{{x + 0.6f, -1 - lift}, 0.6f}, {{x - 1.6f, -0.7f - lift}, 0.5f}}),
            golden, 0.4f, 0.6f);
    }
    sketch.Form(Shape(3).Oval({-1, -11.4f}, 8.4f, 7, -0.2f).Ball(head, 5.2f), orange, 1.4f);
    DrawEyes(sketch, head + Point{1, -0.6f}, 4.4f, 1.35f, posture.face, lacquer);
    for (float tooth : {-2.6f, 0.2f, 2.8f})
        sketch.Form(Shape().Ball(head + Point{tooth, -5.6f + std::abs(tooth) * 0.3f}, 1.9f), red, 0.6f, 0.6f);
    sketch.Form(Shape().Limb({{head + Point{3.4f, 3}, 1.3f}, {head + Point{3.4f, 5.2f}, 0.9f}}), red, 0.5f,
                0.5f);
    // The beak opens by raising its upper half, the tip twice as far as the root.
    sketch.Form(Shape().Facets({head + Point{4, -1.4f - posture.mouth},
                                head + Point{9.4f, 0.6f - posture.mouth * 2}, head + Point{4, 1}}),
                golden, 0.5f, 0.6f);
    // Without this condition the lower half would stick out under a closed beak.
    if (posture.mouth > 0)
        sketch.Form(Shape().Facets({head + Point{4, 0.6f}, head + Point{8, 2.6f + posture.mouth},
                                    head + Point{3.6f, 2.6f}}),
                    golden, 0.5f, 0.6f);
    // Added to the wing once in the middle and twice at the tip, with opposite effect on its
    // spread only through the sign of y: both points rise, the tip more.
    const float flap = 2 * std::abs(posture.reach) + posture.breath;
    sketch.Form(Shape(1).Lock({1, -13}, {-5, -16 - flap}, {-10, -8 - flap * 2}, 3.4f),
                {goldLight, 0xE8A33C, 0xA95A33}, 1);
}

void DrawMushroom(Sketch &sketch, const Posture &posture) {
    Foot(sketch, -3.6f, Lift(posture.step, false), brown, 2.5f);
    Foot(sketch, 3.6f, Lift(posture.step, true), brown, 2.5f);
    sketch.Form(Shape(1.4f).Limb({{{0, -5.4f}, 6}, {{0, -12}, 5.2f}}), cream, 1.2f);
    DrawEyes(sketch, {1.6f, -9.4f}, 5.6f, 1.6f, posture.face, leafDeep);
    Blush(sketch, {1.6f, -6.6f}, 8);
    DrawMouth(sketch, {1.8f, -6}, posture.mouth);
    // The cap leans into the blow more at the top than at the rim. A reach of 1 makes tip 3: the
    // whole cap moves by 1.2 and its highest corner by another 1.8.
    const float tip = posture.reach * 3, bounce = posture.breath * 0.8f;
    // Breath lifts the cap alone, and the stem stays. The spots are placed from this point too and
    // ride along.
    const Point cap{tip * 0.4f, -16 - bounce};
    sketch.Form(
        Shape(1).Patch({cap + Point{-13, 3.6f}, cap + Point{-11.4f, -3}, cap + Point{-5 + tip * 0.4f, -9},
                        cap + Point{3 + tip * 0.6f, -9.6f}, cap + Point{10.4f + tip * 0.3f, -4.4f},
                        cap + Point{13, 3.4f}, cap + Point{6, 4.8f}, cap + Point{-6, 4.8f}}),
        red, 1.8f);
    for (auto [x, y, r] : {std::array{-6.6f, -2.2f, 2.2f},
                           {1.4f, -5.6f, 2.6f},
                           {8, -0.4f, 1.8f},
                           {-0.8f, 1.6f, 1.4f},
                           {-11, 2, 1.3f}})
        sketch.Mark(Shape().Oval(cap + Point{x, y}, r, r * 0.85f), paper);
}

void DrawBat(Sketch &sketch, const Posture &posture) {
    // A positive flap raises the wings. The tips are at -21 at rest, at -27 with a step of 1 and
    // at -15 with -1; a blow presses them 3 down.
    const float flap = posture.step * 6 + posture.reach * -3;
    const Point body{0, -14};
    for (float side : {1.0f, -1.0f}) {
        const Point root = body + Point{side * 5, -1}, tip = body + Point{side * 18, -7 - flap};
        // The points along the lower edge give back a part of the flap, up to half of it, so they
        // lag behind the tip and the skin seems to fold.
        sketch.Form(Shape(0.4f).Patch({root + Point{0, -3}, root.Towards(tip, 0.5f) + Point{0, -4}, tip,
                                       tip + Point{-side * 1.6f, 6 + flap * 0.2f},
                                       tip + Point{-side * 5, 4.4f + flap * 0.3f},
                                       tip + Point{-side * 7.4f, 9 + flap * 0.5f},
                                       root + Point{side * 1.6f, 4.6f}, root + Point{0, 4}}),
                    side > 0 ? night.Behind() : night, 1);
        sketch.Mark(Shape().Limb({{root, 0.4f}, {tip + Point{-side * 4.4f, 4.6f + flap * 0.3f}, 0.25f}}),
                    night.deep);
    }
    for (float side : {-1.0f, 1.0f}) {
        // The ears come before the head, which then covers their roots.
        const Point ear = body + Point{side * 4.6f + 0.6f, -6.4f};
        sketch.Form(Shape(0.5f).Patch({ear + Point{-2.8f, 2}, ear + Point{side * 1.6f - 1.4f, -4},
                                       ear + Point{side * 2.6f, -7.4f}, ear + Point{side * 1.8f + 1.4f, -3},
                                       ear + Point{2.8f, 2}}),
                    night, 0.8f);
        sketch.Mark(
            Shape().Lock(ear + Point{0, 2}, ear + Point{side, -2}, ear + Point{side * 2.1f, -5.4f}, 1.2f),
            petalDeep);
    }
    sketch.Form(Shape().Oval(body, 8, 7.6f), night, 1.5f);
    sketch.Mark(Shape().Oval(body + Point{1.6f, 4.4f}, 5, 3.4f), night.light);
    DrawEyes(sketch, body + Point{1.4f, -0.8f}, 6, 1.9f, posture.face, gold);
    // Never less than 0.25, so DrawMouth always takes its open form and the fangs below have a
    // dark mouth behind them.
    DrawMouth(sketch, body + Point{1.6f, 3.2f}, std::fmax(posture.mouth, 0.25f), 1.7f);
    for (float fang : {0.6f, 2.6f})
        sketch.Mark(Shape().Facets({body + Point{fang - 0.5f, 2.4f}, body + Point{fang + 0.5f, 2.4f},
                                    body + Point{fang, 4}}),
                    cloud);
}

void DrawGull(Sketch &sketch, const Posture &posture) {
    const float flap = posture.step * 7, dive = posture.reach * 2;
    const Point body{0, -13};
    // Draws one wing from its root at x. The tip swings 7 up or down with the step, from -31.4 to
    // -17.4, and the other corners hang on root or tip, so the wing stretches between them.
    auto wing = [&](float x, const Tint &tint) {
        const Point root = body + Point{x, -2.4f}, tip = root + Point{-9, -9 - flap};
        sketch.Form(
            Shape(0.6f).Patch({root + Point{3.4f, 0}, root.Towards(tip, 0.6f) + Point{3, -3}, tip,
                               tip + Point{0.6f, 3.4f}, tip + Point{3.4f, 5.4f}, root + Point{-3.4f, 3.4f}}),
            tint, 1);
        sketch.Mark(Shape().Ball(tip, 3), ink);
    };
    // The far wing goes under the body and the near one, further down, over it.
    wing(4, stone.Behind());
    sketch.Form(Shape().Facets(
                    {body + Point{-6, -2}, body + Point{-14, -4}, body + Point{-13, 1}, body + Point{-6, 3}}),
                white, 0.8f);
    // The head is formed together with the body so that they flow into one. Its place is written
    // again for head in the next statement, and the two have to stay equal.
    sketch.Form(Shape(2).Oval(body, 8.6f, 6.4f, 0.1f).Ball(body + Point{6 + dive, -4.6f}, 5.2f), white, 1.4f);
    const Point head = body + Point{6 + dive, -4.6f};
    DrawEyes(sketch, head + Point{0.8f, -0.8f}, 4.6f, 1.35f, posture.face, seaDeep);
    // The patch lies exactly on the left eye: 0.8 - 2.3 = -1.5. A dizzy gull goes without it, so
    // that both crosses can be seen.
    if (posture.face != Posture::dizzy) {  // a pirate has an eye patch
        sketch.Mark(Shape().Ball(head + Point{-1.5f, -0.8f}, 1.75f), ink);
        sketch.Mark(Shape().Limb({{head + Point{-5, -2.6f}, 0.35f}, {head + Point{4.6f, -4.4f}, 0.35f}}),
                    ink);
    }
    // An open mouth raises three corners of the beak, while the lower corner at the root stays as
    // the hinge.
    sketch.Form(Shape(0.5f).Facets({head + Point{3.4f, -0.6f - posture.mouth},
                                    head + Point{9.6f, 0.6f - posture.mouth},
                                    head + Point{9.4f, 2.6f - posture.mouth}, head + Point{3.4f, 2.2f}}),
                golden, 0.6f);
    if (posture.mouth > 0.1f)
        sketch.Form(
            Shape().Facets({head + Point{3, 1.8f}, head + Point{7.6f, 4.4f}, head + Point{2.6f, 3.6f}}),
            golden, 0.5f, 0.6f);
    wing(-2, stone);
    for (float foot : {-2.0f, 2.0f})
        sketch.Form(Shape().Limb({{body + Point{foot, 5.6f}, 0.7f}, {body + Point{foot - 2.4f, 8.4f}, 1}}),
                    golden, 0.4f, 0.5f);
}

void DrawCrab(Sketch &sketch, const Posture &posture) {
    for (float side : {-1.0f, 1.0f})
        for (int leg = 0; leg < 3; ++leg) {
            // Neighbouring legs take turns: at a step of 1 only the middle leg on each side rises,
            // by 2, and at -1 the two outer ones do.
            const float x = side * (6 + static_cast<float>(leg) * 2.2f),
                        lift = std::fmax(0.0f, posture.step * (leg % 2 ? 1.0f : -1.0f)) * 2;
            sketch.Form(Shape().Limb({{{x * 0.8f, -5}, 1.1f},
                                      {{x + side * 2, -5.6f - lift}, 1},
                                      {{x + side * 3, -0.6f - lift}, 0.5f}}),
                        orange, 0.5f, 0.6f);
        }
    auto claw = [&](float side) {
        // The right claw strikes further than the left, 5 against 3, and both open wider whenever
        // the reach is not 0.
        const float forth = side > 0 ? posture.reach * 5 : posture.reach * 3,
                    open = 0.35f + 0.3f * std::abs(posture.reach) + posture.mouth * 0.2f;
        const Point elbow{side * 12, -9},
            hand{side * 13.4f + forth, -16 - posture.breath + std::fmax(0.0f, posture.reach) * 4};
        sketch.Form(Shape().Limb({{{side * 7, -7}, 1.5f}, {elbow, 1.4f}, {hand, 1.6f}}), orange, 0.6f);
        Shape pincer(0.5f);
        pincer.Ball(hand, 3.2f);
        // Each half bulges out and comes in again at its tip. At rest open is 0.35, so the bend is
        // turned by 0.85 radians and the tip by only 0.21. The sign of half mirrors the second
        // one.
        for (float half : {-1.0f, 1.0f})
            pincer.Lock(hand, hand + Point{0, -4}.Turned(half * (open + 0.5f)),
                        hand + Point{0, -7.4f}.Turned(half * open * 0.6f), 2.3f);
        sketch.Form(std::move(pincer), red, 1);
    };
    // The left claw is behind the shell; the right one is drawn last, in front of it and of the
    // face.
    claw(-1);
    sketch.Form(Shape(1).Patch({{-11, -5},
                                {-10, -11},
                                {-4.6f, -15.4f},
                                {4, -16},
                                {10, -12},
                                {11, -5.4f},
                                {6, -2.6f},
                                {-6, -2.6f}}),
                stone, 1.8f);
    for (auto [x, y, r] : {std::array{-5.6f, -11.4f, 1.7f}, {0.4f, -13.6f, 1.3f}, {6.4f, -11.6f, 1.2f}})
        sketch.Mark(Shape().Oval({x, y}, r * 1.3f, r), stone.deep);
    sketch.Mark(Shape().Oval({-3, -14.6f}, 3.4f, 1.2f, -0.3f), leaf);
    // Covers the lower part of the shell with the colour of the legs, and has to come before the
    // mouth, which lies close above it.
    sketch.Mark(Shape().Limb({{{-11, -4.2f}, 1.8f}, {{11, -4.2f}, 1.8f}}), orange.plain);
    DrawEyes(sketch, {1, -8.4f}, 6.4f, 1.9f, posture.face, lacquer);
    DrawMouth(sketch, {1, -5}, posture.mouth, 1.8f);
    claw(1);
}

void DrawCalf(Sketch &sketch, const Posture &posture) {
    const Tint hide{0xA9A5C9, 0x6F6A96, 0x43406C};
    const float butt = posture.reach * 3;
    Legs(sketch, -7.6f, 4, 6, posture.step, hide);
    sketch.Form(Shape().Lock({-11, -11}, {-16, -13}, {-15, -5 + posture.step}, 1.1f), hide, 0.5f);
    sketch.Form(Shape(2).Oval({-2, -11.4f}, 11, 7.4f), hide, 1.6f);
    // To butt, the calf lowers its head: a full blow brings it from (8.4, -15.6) to (11.4, -12.6).
    // Drawing back only moves it back.
    const Point head{8.4f + butt, -15.6f + std::fmax(0.0f, posture.reach) * 3};
    // The horns come before the head, so it hides where they are rooted.
    for (float side : {-1.0f, 1.0f})
        sketch.Form(Shape().Lock(head + Point{side * 3.4f, -4.6f}, head + Point{side * 10, -6.4f},
                                 head + Point{side * 9 + 1, -13}, 1.9f),
                    cream, 0.7f);
    sketch.Form(Shape().Oval(head + Point{-7, 0.4f}, 3, 1.7f, 0.3f), hide, 0.7f);
    sketch.Form(Shape(1.6f).Oval(head, 6.8f, 6.2f).Oval(head + Point{3.2f, 3.4f}, 4.8f, 3.4f), hide, 1.3f);
    sketch.Mark(Shape().Oval(head + Point{3.6f, 4}, 4.8f, 3), rose.plain);
    for (float nostril : {2.0f, 5.4f})
        sketch.Mark(Shape().Oval(head + Point{nostril, 3.2f}, 0.6f, 0.8f), ink);
    DrawEyes(sketch, head + Point{1.6f, -1.8f}, 6, 1.6f, posture.face, gold);
    // Opens less than other mouths: because of the 0.6 the posture has to pass about 0.17 before
    // DrawMouth leaves its closed form.
    DrawMouth(sketch, head + Point{3.6f, 5.6f}, posture.mouth * 0.6f, 1.2f);
    sketch.Form(Shape().Lock(head + Point{0, -6}, head + Point{2, -9}, head + Point{5, -5}, 1.8f),
                {0x7A5160, 0x4A3048, ink}, 0.6f, 0.6f);
}

namespace {

// All that differs between the two foxes. Their shape and movement are shared.
struct Fur {
    Tint coat, socks;
    Colour belly;
};
const Fur fox{orange, {0x8A5845, 0x573541, ink}, paper};
const Fur spiritFox{{0xFFFFFF, 0xE9E4FF, 0xA99BE0}, night, goldLight};  // not quite of this world

void FoxBody(Sketch &sketch, const Posture &posture, const Fur &fur) {
    // The tail's end and the coloured ball on it both use this, so they move together; the root is
    // fixed.
    const float wag = posture.step * 2 + posture.breath;
    sketch.Form(Shape(1).Lock({-7, -7}, {-19, -8}, {-14, -22 + wag}, 4.6f), fur.coat, 1.4f);
    sketch.Mark(Shape().Ball({-14, -21 + wag}, 5), fur.belly);
    // The legs follow the tail and come before the body, which hides their upper ends.
    Legs(sketch, -6, 3.6f, 6, posture.step, fur.socks);
    sketch.Form(Shape(2).Oval({-1, -9.6f}, 8.6f, 5.4f), fur.coat, 1.3f);
}

void FoxHead(Sketch &sketch, const Posture &posture, const Fur &fur) {
    // Nothing from the body is used here but the posture, so the head can be drawn on its own. A
    // full blow takes it from (7, -16) to (10, -15).
    const Point head{7 + posture.reach * 3, -16 + std::fmax(0.0f, posture.reach)};
    for (float side : {-1.0f, 1.0f}) {
        const Point ear = head + Point{side * 4.2f - 0.4f, -5};
        sketch.Form(Shape(0.5f).Facets(
                        {ear + Point{-2.8f, 2}, ear + Point{side * 1.6f, -6.4f}, ear + Point{2.8f, 2}}),
                    fur.coat, 0.8f);
        // The dark inside of an ear starts as low as the ear does; the head, formed afterwards,
        // covers the lower end of both.
        sketch.Mark(
            Shape().Facets({ear + Point{-1.2f, 2}, ear + Point{side * 1.2f, -3.6f}, ear + Point{1.4f, 2}}),
            ink);
    }
    sketch.Form(Shape(1.4f).Oval(head, 7.4f, 6).Ball(head + Point{6, 2.4f}, 2), fur.coat, 1.2f);
    sketch.Mark(Shape().Oval(head + Point{3, 4.4f}, 6.4f, 3.4f), fur.belly);
    DrawEyes(sketch, head + Point{1.6f, -0.4f}, 5.6f, 1.5f, posture.face, goldDeep);
    DrawMouth(sketch, head + Point{3.8f, 3.8f}, posture.mouth, 1.4f);
    sketch.Form(Shape().Oval(head + Point{7.6f, 1.4f}, 1.3f, 1), {0x7A5160, ink, ink}, 0.4f, 0.4f);
}

}  // namespace

void DrawFox(Sketch &sketch, const Posture &posture) {
    FoxBody(sketch, posture, fox);
    FoxHead(sketch, posture, fox);
}

void DrawSpiritFoxBody(Sketch &sketch, const Posture &posture) {
    FoxBody(sketch, posture, spiritFox);
}

void DrawSpiritFoxHead(Sketch &sketch, const Posture &posture) {
    FoxHead(sketch, posture, spiritFox);
}

// The head goes over the front of the body, so it comes second. Both pieces use the same
// coordinates and fit together when they are drawn apart with an equal posture.
void DrawSpiritFox(Sketch &sketch, const Posture &posture) {
    DrawSpiritFoxBody(sketch, posture);
    DrawSpiritFoxHead(sketch, posture);
}

void DrawFlytrap(Sketch &sketch, const Posture &posture) {
    // The head dives by 3 and goes 7 forwards in a blow. The middle of the stem moves 3 the other
    // way, which bends it like a spring.
    const Point head{2 + posture.reach * 7, -22 + std::abs(posture.reach) * 3 - posture.breath * 2};
    sketch.Form(Shape().Limb({{{0, -1}, 1.8f}, {{-5 - posture.reach * 3, -9}, 1.6f}, {head, 1.8f}}), green,
                0.8f);
    for (float side : {-1.0f, 1.0f})
        sketch.Form(Shape(0.4f).Lock({0, -1.4f}, {side * 8, -8 - posture.breath}, {side * 14, -2.6f}, 2.9f),
                    green, 1);
    // The trap is never quite shut: 0.35 at rest and 0.85 with the mouth fully open.
    const float open = 0.35f + posture.mouth * 0.5f;
    const Tint trap{0xFFB3B8, 0xE8566B, 0x9C2A4B};
    // The two jaws turn round the head's point in opposite directions. The points at the hinge are
    // not turned at all, which keeps the jaws joined however wide they open.
    sketch.Form(Shape(0.5f).Patch({head + Point{-7, 1}, head + Point{0, 7}.Turned(open * 0.5f),
                                   head + Point{10, 5}.Turned(open), head + Point{9, 1.4f}.Turned(open),
                                   head + Point{0, 1}}),
                green, 1.1f);
    // The lower teeth turn almost as far as their jaw and come before the upper jaw, which can
    // cover them. The upper teeth are drawn last, with the very angle of the upper jaw's front.
    for (float tooth : {4.6f, 8.6f})
        sketch.Form(Shape().Limb({{head + Point{tooth, 2.4f}.Turned(open * 0.9f), 0.8f},
                                  {head + Point{tooth + 0.4f, -1.4f}.Turned(open * 0.9f), 0.25f}}),
                    white, 0.3f, 0.45f);
    sketch.Form(Shape(0.5f).Patch({head + Point{-8, 1}, head + Point{-5, -8},
                                   head + Point{4, -9.4f}.Turned(-open * 0.4f),
                                   head + Point{11, -3}.Turned(-open * 0.6f),
                                   head + Point{10, 1}.Turned(-open * 0.6f), head + Point{0, 1.6f}}),
                trap, 1.5f);
    DrawEyes(sketch, head + Point{1.6f, -4}, 5.6f, 1.6f, posture.face, leaf);
    for (float tooth : {2.4f, 6.4f})
        sketch.Form(Shape().Limb({{head + Point{tooth, -0.4f}.Turned(-open * 0.6f), 0.8f},
                                  {head + Point{tooth, 3.4f}.Turned(-open * 0.6f), 0.25f}}),
                    white, 0.3f, 0.45f);
}

// Not quite a creature, but the game keeps it among them. Its rider stands 35 above the ground.
void DrawRidingCloud(Sketch &sketch, const Posture &posture) {
    // The flat top formed at the end has a half height of 5, so it reaches -34, just under the
    // rider's feet.
    const Point middle{8, -29};
    const float puff = posture.breath * 0.8f;
    // Two wisps trail off to the left. Breath moves their bend and their end in opposite
    // directions, so they curl instead of drifting.
    for (float curl : {0.0f, 1.0f})
        sketch.Form(Shape().Lock(middle + Point{-12, 1 + curl * 4}, middle + Point{-22, 3 + curl * 3 + puff},
                                 middle + Point{-30 + curl * 8, 1 + curl * 6 - puff}, 2.8f),
                    white, 0.8f, 0.7f);
    // The left balls grow while the right ones shrink: a breath of 1 makes the outer two 6.8 and
    // 5.2. The cloud rolls this way without getting larger as a whole.
    for (auto [x, y, size] : {std::array{-13.0f, 1.0f, 6.0f}, {15, 0.6f, 6}, {-4, 2, 7.6f}, {6, 2.4f, 7.4f}})
        sketch.Form(Shape().Ball(middle + Point{x, y}, size + (x < 0 ? puff : -puff)), white, 2, 0.6f);
    sketch.Form(Shape(2).Oval(middle + Point{1, 0}, 17, 5), white, 1.6f, 0);
}

}  // namespace art
