/*
 * Draws the large monsters as layers on a sketch, from back to front, so the order of the calls
 * decides what covers what. Heights are negative because y grows downwards and the ground is at 0.
 * The posture only shifts and stretches points, which keeps one recipe good for all pictures of a
 * monster. Two figures are shared: both guardians are one body in different tints, and both
 * turtles are one body in different sizes, the larger with a landscape drawn before it.
 */
#include <array>
#include <cmath>

#include "practice/art/Palette.h"
#include "practice/art/monsters/Creature.h"

namespace art {
namespace {

using namespace palette;

// The three colours of a tint go from light over plain to deep, and marks below pick single ones
// out of them.
constexpr Tint cream{0xFFFBEF, 0xFFEFD2, 0xE3BE9F}, golden{goldLight, gold, goldDeep};
constexpr Tint green{leafLight, leaf, leafDeep}, red{lacquerLight, lacquer, lacquerDeep};
constexpr Tint white{0xFFFFFF, 0xF6F4FB, 0xBFC4E2}, stone{0xD7DEE6, 0x9FB0C4, 0x5F7697};
constexpr Tint fur{0x9C7A86, 0x5E4658, 0x3D2B40}, jade{0xC2F5DC, 0x63CFA8, 0x2B8B82};

// Keeps only the forward half of a blow: a reach of 1 stays 1, while drawing back to -1 gives 0.
// Use it for what must not move the other way, such as a paw that would sink into the ground.
float Forth(const Posture &posture) {
    return std::fmax(0.0f, posture.reach);
}

// A lion and a dog at once: it watches gates.
void Guard(Sketch &sketch, const Posture &posture, const Tint &coat, const Tint &mane) {
    // Unlike Forth this keeps its sign, so the head goes back by 6 before the blow and forwards by
    // 6 in it.
    const float leap = posture.reach * 6;
    // The four locks of the tail share one root and fan out: their tips climb from -32 to -44
    // while they come closer to the body.
    for (int i = 0; i < 4; ++i) {
        const float up = static_cast<float>(i);
        sketch.Form(Shape().Lock({-18, -16}, {-30 - up * 2, -18 - up * 5},
                                 {-27 + up * 3, -32 - up * 4 + posture.step * 2}, 4.6f),
                    mane, 1.4f);
    }
    // The far pair of legs comes first, moved 5 to the right, so that the near pair covers it.
    for (bool isNear : {false, true})
        for (float x : {-14.0f, 10.0f}) {
            // Diagonal legs swing together, as in a trot: at step 1 the near front and the far
            // back leg go 3 forwards, the other two 3 back. The front legs also follow the leap by
            // up to 4.2.
            const float back = isNear ? 0.0f : 5.0f,
                        swing =
                            posture.step * ((x > 0) == isNear ? 3.0f : -3.0f) + (x > 0 ? leap * 0.7f : 0.0f);
            const float lift = x > 0 ? Forth(posture) * 9 : 0.0f;
            const Tint leg = isNear ? coat : coat.Behind();
            sketch.Form(Shape(1)
                            .Limb({{{x + back, -16}, 6}, {{x + back + swing, -5 - lift}, 4.4f}})
                            .Oval({x + back + swing + 2.4f, -3 - lift}, 5.8f, 3.2f),
                        leg, 1.6f);
            for (float toe : {0.0f, 3.0f})
                sketch.Mark(Shape().Limb({{{x + back + swing + 2 + toe, -4 - lift}, 0.35f},
                                          {{x + back + swing + 2.4f + toe, -1 - lift}, 0.35f}}),
                            ink);
        }
    // Comes after the legs to hide where they begin.
    sketch.Form(Shape(3).Oval({-4, -21}, 20, 12.4f), coat, 2.6f);
    for (auto [x, y] : {std::pair{-14.0f, -26.0f}, {-4.0f, -29.0f}, {-9.0f, -19.0f}})
        sketch.Mark(Shape().Ring({x, y}, 2.6f, 2.2f, 1), mane.plain);

    // Everything on the head is placed from this point, so it moves as one. A full blow takes it
    // from (14, -33) to (20, -30), before breath lifts it.
    const Point head{14 + leap, -33 + Forth(posture) * 3 - posture.breath};
    Shape curls(1.4f);
    curls.Ball(head, 15);
    // Twelve steps of 0.5236, a twelfth of a turn each, close the circle of curls around the head.
    for (int i = 0; i < 12; ++i) {
        const float angle = static_cast<float>(i) * 0.5236f + 0.2f;
        curls.Ball(head + Point{std::cos(angle) * 15, std::sin(angle) * 14.4f}, 4.6f);
    }
    sketch.Form(std::move(curls), mane, 2);
    // These rings run from 1.9 to 5.2 radians, which is from below the head, round its back and
    // just past the top. The side where the face looks out stays free.
    for (int i = 0; i < 7; ++i) {
        const float angle = 1.9f + static_cast<float>(i) * 0.55f;
        sketch.Mark(
            Shape().Ring(head + Point{std::cos(angle) * 15, std::sin(angle) * 14.4f}, 2.2f, 2.2f, 0.9f),
            mane.deep);
    }
    for (float side : {-1.0f, 1.0f})
        sketch.Form(Shape(0.6f).Lock(head + Point{side * 8, -10}, head + Point{side * 14, -16},
                                     head + Point{side * 13, -22}, 4),
                    coat, 1.2f);
    sketch.Form(Shape(2).Oval(head + Point{2, 0}, 12.4f, 11).Oval(head + Point{6, 5}, 10, 6.4f), coat, 2);
    DrawEyes(sketch, head + Point{4, -2.4f}, 10.4f, 2.9f, posture.face, gold);
    // An opening mouth also sinks, so it grows mostly downwards: from shut to 1 its middle goes
    // from 7 to 8 and its half height from 1.4 to 4.
    sketch.Mark(Shape().Oval(head + Point{7, 7 + posture.mouth}, 7, 1.4f + posture.mouth * 2.6f),
                lacquerDeep.Darker(0.3f));
    // Both fangs hang with their broad side up and the tip 4 lower, and they stay in place when
    // the mouth opens.
    for (float fang : {2.4f, 11.0f})
        sketch.Mark(Shape().Facets({head + Point{fang - 1.2f, 5.6f}, head + Point{fang + 1.2f, 5.6f},
                                    head + Point{fang, 9.6f}}),
                    cloud);
    sketch.Form(Shape(1).Oval(head + Point{8.6f, 2.4f}, 3.4f, 2.4f), red, 1);
    sketch.Form(Shape().Ring(head + Point{1, 16}, 9, 3, 2.6f), red, 0.8f, 0.6f);
    sketch.Form(Shape().Ball(head + Point{6, 19.6f}, 2.8f), golden, 1);
}

void Turtle(Sketch &sketch, const Posture &posture, float size) {
    // Scales the place of a point. Radii and thicknesses do not pass through here and have to be
    // multiplied by size on their own.
    auto at = [size](float x, float y) { return Point{x, y} * size; };
    // Shut eyes mean that the turtle hides: its head is pulled in by 6, whatever the reach says.
    // It then sits at x 14, the front edge of the shell, which is drawn later and covers a part of
    // it.
    const float out = posture.face == Posture::shut ? -6.0f : posture.reach * 5;
    for (bool isNear : {false, true})
        for (float x : {-11.0f, 9.0f}) {
            // Only a leg that swings forwards leaves the ground: a swing of 1.6 lifts it by 1.28,
            // a swing of -1.6 by nothing. A blow lifts both front legs by up to 4 more.
            const float swing = posture.step * ((x > 0) == isNear ? 1.6f : -1.6f),
                        lift = std::fmax(0.0f, swing) * 0.8f + (x > 0 ? Forth(posture) * 4 : 0);
            sketch.Form(Shape().Limb({{at(x + (isNear ? 0 : 4), -6), 3.6f * size},
                                      {at(x + (isNear ? 0 : 4) + swing, -2.4f - lift), 3 * size}}),
                        isNear ? jade : jade.Behind(), 0.8f * size);
        }
    sketch.Form(Shape().Lock(at(-16, -6), at(-21, -6), at(-24, -2 + posture.step), 1.8f * size), jade,
                0.6f * size);
    const Point head = at(20 + out, -12 - posture.breath * 0.6f + Forth(posture) * 2);
    sketch.Form(Shape(1.4f * size)
                    .Limb({{at(9, -8), 4 * size}, {head, 4.6f * size}})
                    .Oval(head + at(1, -1), 6.6f * size, 5.6f * size),
                jade, 1.2f * size);
    DrawEyes(sketch, head + at(1.4f, -2), 5.4f * size, 1.5f * size, posture.face, leafDeep);
    DrawMouth(sketch, head + at(3, 2), posture.mouth, 1.5f * size);
    sketch.Form(Shape(0.8f * size)
                    .Patch({at(-18, -5), at(-17, -13), at(-9, -20), at(2, -21), at(11, -15), at(14, -5.4f),
                            at(-2, -3.4f)}),
                {0xD9A066, 0x96694F, 0x5C4048}, 2 * size);
    // Three plates with six corners each, lying on the curve of the shell; the middle one is the
    // highest.
    for (auto [x, y] : {std::pair{-9.0f, -12.4f}, {-1.0f, -14.6f}, {6.4f, -11.0f}})
        sketch.Mark(Shape().Facets({at(x - 3.4f, y), at(x - 1.6f, y - 3.2f), at(x + 2, y - 3.2f),
                                    at(x + 3.6f, y), at(x + 1.8f, y + 3.4f), at(x - 1.8f, y + 3.4f)}),
                    0xC08A60);
    // The rim comes last, since it has to cover the lower edge of the shell.
    sketch.Mark(Shape().Limb({{at(-20, -5), 1.1f * size}, {at(16, -5), 1.1f * size}}), cream.plain);
}

}  // namespace

void DrawYoungTurtle(Sketch &sketch, const Posture &posture) {
    Turtle(sketch, posture, 0.78f);
}

// So old that a mountain has grown on its back, with a tree and a little house.
void DrawMountainTurtle(Sketch &sketch, const Posture &posture) {
    // Only the turtle is multiplied by this. The landscape is given in final units, so a new size
    // would need new numbers for the mountains, the house and the moss.
    constexpr float size = 2.1f;
    // Breath moves the peaks but not the feet, so the mountains stretch instead of floating.
    const float sway = posture.breath * 0.8f;
    // The two lower mountains come first and the highest, 60, stands in front of them. Their feet
    // at -34 vanish behind the shell, whose top is at about -44.
    for (auto [x, high, wide] :
         {std::array{-20.0f, 44.0f, 13.0f}, {14.0f, 36.0f, 12.0f}, {-4.0f, 60.0f, 15.0f}}) {
        const Point foot{x, -34}, peak{x + 2, -34 - high - sway};
        sketch.Form(Shape(1).Patch({foot + Point{-wide, 6}, foot + Point{-wide * 0.8f, -high * 0.5f},
                                    peak + Point{-wide * 0.4f, 3}, peak + Point{wide * 0.3f, 0},
                                    foot + Point{wide * 0.85f, -high * 0.55f}, foot + Point{wide, 6}}),
                    stone, 3);
        sketch.Mark(Shape(1)
                        .Ball(peak + Point{-4, 0}, 6)
                        .Ball(peak + Point{4, -1}, 7)
                        .Ball(peak + Point{wide * 0.6f, high * 0.3f}, 5),
                    leaf);
        sketch.Mark(Shape().Ball(peak + Point{4, -3}, 4), leafLight);
        for (float crack : {-0.4f, 0.2f})
            sketch.Mark(Shape().Limb({{foot + Point{wide * crack, -high * 0.55f}, 0.6f},
                                      {foot + Point{wide * crack - 1, 0}, 0.9f}}),
                        stone.deep);
    }
    // Has the height of the right mountain's peak, -34 - 36 = -70, and the same sway, so the house
    // does not slide on its ground.
    const Point house{14, -70 - sway};
    sketch.Form(Shape().Facets(
                    {house + Point{-5, 0}, house + Point{5, 0}, house + Point{5, -7}, house + Point{-5, -7}}),
                cream, 1);
    sketch.Mark(Shape().Facets({house + Point{-1.6f, 1}, house + Point{1.6f, 1}, house + Point{1.6f, -4.4f},
                                house + Point{-1.6f, -4.4f}}),
                woodDeep);
    sketch.Form(Shape(0.5f).Patch({house + Point{-9, -6}, house + Point{-4, -9}, house + Point{0, -13},
                                   house + Point{4, -9}, house + Point{9, -6}, house + Point{0, -7}}),
                red, 1);
    // Drawn after the landscape so that the shell hides the lower ends of the mountains, and
    // before the moss, which lies on the shell.
    Turtle(sketch, posture, size);
    for (float moss : {-22.0f, -8.0f, 8.0f})
        sketch.Form(Shape(1).Ball({moss, -38}, 4).Ball({moss + 6, -37}, 3.4f), green, 1, 0.6f);
}

void DrawToadKing(Sketch &sketch, const Posture &posture) {
    const float jump = Forth(posture) * 4, swell = posture.breath;
    // The right side is the one turned away from us, so it gets the tint for things behind.
    for (float side : {-1.0f, 1.0f}) {
        sketch.Form(Shape(1).Oval({side * 17, -10}, 9, 9).Oval({side * 21 + 3, -2.6f}, 9, 2.8f),
                    side > 0 ? green.Behind() : green, 1.8f);
        for (float toe : {-5.0f, 0.0f, 5.0f})
            sketch.Form(Shape().Ball({side * 21 + 4 + toe, -2}, 2), side > 0 ? green.Behind() : green, 0.6f,
                        0.6f);
    }
    // Swelling raises the middle and the radius alike, so the belly's lower edge stays at -2: with
    // a swell of 1 the middle is at -19 and the radius 17.
    sketch.Form(Shape(4).Oval({0, -18 - swell}, 21, 16 + swell).Oval({5 + jump, -28 - swell}, 18, 11), green,
                3);
    sketch.Mark(Shape().Oval({6 + jump * 0.6f, -11}, 15, 11 + swell), cream.plain);
    for (auto [x, y, r] : {std::array{-14.0f, -24.0f, 2.4f}, {-16.0f, -16.0f, 1.7f}, {-8.0f, -31.0f, 1.9f}})
        sketch.Mark(Shape().Ball({x, y}, r), leafDeep);
    const Point face{6 + jump, -28 - swell};
    sketch.Mark(Shape().Oval(face + Point{1, 3 + posture.mouth * 2}, 13, 1 + posture.mouth * 5),
                lacquerDeep.Darker(0.25f));
    // The tongue shows only in a wide open mouth. Its tip is 14 from the face at rest and 28 in a
    // full blow, and it goes back into the face when the reach is -1.
    if (posture.mouth > 0.6f) {
        const Point tip = face + Point{14 + posture.reach * 14, 4};
        sketch.Form(Shape().Limb({{face + Point{2, 6}, 2.2f}, {tip, 2}}).Ball(tip, 3.4f),
                    {0xFFC2CC, petalDeep, 0xB8436A}, 0.8f);
    }
    for (float side : {-1.0f, 1.0f}) {
        const Point eye = face + Point{side * 9.4f, -10};
        sketch.Form(Shape().Ball(eye, 6), green, 1.2f);
        // Open eyes are for calm and angry faces only; shut and dizzy ones both become crosses.
        // Anger narrows the pupil from 2.4 to 1.3 and adds a brow whose inner end is the lower
        // one.
        if (posture.face == Posture::calm || posture.face == Posture::angry) {
            sketch.Mark(Shape().Ball(eye + Point{0.6f, -0.4f}, 4.2f), goldLight);
            sketch.Mark(
                Shape().Oval(eye + Point{1, -0.2f}, 2.8f, posture.face == Posture::angry ? 1.3f : 2.4f), ink);
            sketch.Mark(Shape().Ball(eye + Point{2, -1.4f}, 0.8f), cloud);
            if (posture.face == Posture::angry)
                sketch.Mark(
                    Shape().Limb({{eye + Point{-side * 5, -1.6f}, 1.4f}, {eye + Point{side * 5, -5}, 1.4f}}),
                    leafDeep);
        } else {
            sketch.Mark(Shape()
                            .Limb({{eye + Point{-3, -2}, 0.7f}, {eye + Point{3, 2}, 0.7f}})
                            .Limb({{eye + Point{-3, 2}, 0.7f}, {eye + Point{3, -2}, 0.7f}}),
                        ink);
        }
    }
    // Hangs on the face, so crown and gems follow both the jump and the swelling.
    const Point crown = face + Point{0, -14};
    sketch.Form(Shape().Facets({crown + Point{-8, -8}, crown + Point{-4, -2}, crown + Point{0, -10},
                                crown + Point{4, -2}, crown + Point{8, -8}, crown + Point{7, 4},
                                crown + Point{-7, 4}}),
                golden, 1.4f);
    for (float gem : {-4.0f, 0.0f, 4.0f}) sketch.Mark(Shape().Ball(crown + Point{gem, 1}, 1.2f), lacquer);
}

void DrawDrumBear(Sketch &sketch, const Posture &posture) {
    const float blow = posture.reach;
    for (float side : {1.0f, -1.0f}) {
        // The sign of the step chooses the leg: 1 lifts the right one by 4 and leaves the left one
        // standing, -1 does the opposite.
        const float lift = std::fmax(0.0f, posture.step * side) * 4;
        sketch.Form(Shape(1)
                        .Limb({{{side * 8, -14}, 7}, {{side * 9.4f, -5 - lift}, 6}})
                        .Oval({side * 9.4f + 3, -3 - lift}, 7.4f, 3.4f),
                    side > 0 ? fur.Behind() : fur, 1.6f);
    }
    // Both arms rise when the bear draws back, the near one by 12 and the far one by 4.8. In the
    // blow they come forwards and down again: the near hand goes from (-20, -34) to (-0.8, -24),
    // which is on the drum.
    auto arm = [&](float side, const Tint &tint) {
        const float up = side < 0 ? blow : -blow * 0.4f;
        const Point shoulder{side * 15, -34}, hand{side * 20 + Forth(posture) * 12 * (side < 0 ? 1.6f : 0.6f),
                                                   -22 - std::abs(up) * 12 + Forth(posture) * 10};
        sketch.Form(
            Shape(1).Limb(
                {{shoulder, 6.4f}, {shoulder.Towards(hand, 0.55f) + Point{side * 3, 0}, 6}, {hand, 5.6f}}),
            tint, 1.8f);
        for (float claw : {-2.4f, 0.0f, 2.4f})
            sketch.Form(Shape().Lock(hand + Point{claw + 2, 3}, hand + Point{claw + 4, 6},
                                     hand + Point{claw + 5, 8}, 1.1f),
                        white, 0.4f, 0.5f);
    };
    // One arm goes behind the body, and the other is drawn at the very end, over the drum and the
    // head.
    arm(1, fur.Behind());
    sketch.Form(Shape(3).Oval({0, -27 - posture.breath}, 19, 18), fur, 3);
    // Drum and body move by the same breath, so they do not drift apart.
    const Point drum{4, -20 - posture.breath};
    sketch.Form(Shape().Oval(drum, 12.4f, 11.4f), red, 1.4f);
    sketch.Form(Shape().Oval(drum + Point{1, 0}, 9, 8.6f), cream, 1, 0.5f);
    sketch.Mark(Shape().Ball(drum + Point{1, 0}, 3), lacquer);
    // The head nods with the beat: a full blow moves it 4 forwards and 4 down, while drawing back
    // moves it back without raising it.
    const Point head{5 + blow * 4, -50 - posture.breath + Forth(posture) * 4};
    for (float side : {-1.0f, 1.0f}) {
        sketch.Form(Shape().Ball(head + Point{side * 10.6f - 1, -9}, 5), fur, 1.2f);
        sketch.Mark(Shape().Ball(head + Point{side * 10.6f - 0.6f, -8.4f}, 2.6f), 0xC98F8F);
    }
    sketch.Form(Shape(1).Oval(head, 14.6f, 12.4f), fur, 2.2f);
    sketch.Mark(Shape().Oval(head + Point{5, 5}, 8.4f, 6.4f), cream.plain);
    DrawEyes(sketch, head + Point{4, -2.4f}, 11, 2.5f, posture.face, gold);
    DrawMouth(sketch, head + Point{6, 7}, posture.mouth, 3);
    sketch.Mark(Shape().Oval(head + Point{7, 2.4f}, 2.8f, 1.9f), ink);
    sketch.Mark(Shape().Patch({head + Point{-4, 15}, head + Point{4, 11.4f}, head + Point{12, 14}}), gold);
    arm(-1, fur);
}

// The guardians differ in their tints alone; a change to Guard changes both.
void DrawGuardian(Sketch &sketch, const Posture &posture) {
    Guard(sketch, posture, jade, golden);
}
void DrawOldGuardian(Sketch &sketch, const Posture &posture) {
    Guard(sketch, posture, {0xFFC2A8, 0xE8644A, 0xA3303F}, white);
}

}  // namespace art
