/*
 * Draws the legs and the body of a clothed person for one frame, as two separate sketches. Both
 * take hips, hands, feet and wind from a pose and paint from the far side to the near one, so that
 * later forms cover earlier ones. A limb is known only by its two ends, and Bend finds the joint
 * between them. Details are marks on the form drawn just before them, so the order of Form and
 * Mark calls matters throughout.
 */
#include <algorithm>

#include "practice/art/Palette.h"
#include "practice/art/people/People.h"
#include "practice/art/people/Poses.h"

namespace art {
namespace {

using namespace palette;

constexpr Tint bandages{0xFFFAEF, 0xF3E6D2, 0xC9AFA8};

// The elbow or knee of a limb from one end to the other. What is too far away stretches the limb.
Point Bend(Point from, Point to, float length, float side) {
    const Point along = to - from;
    const float far = along.Length(), half = std::min(far / 2, length / 2);
    // Both halves of the limb are `length / 2` long, so Pythagoras gives how far the joint stands
    // out. With a length of 7.4 and ends 6 apart that is the root of 13.69 - 9, about 2.17. From
    // 7.4 on it is 0 and the limb is straight.
    const float out = std::sqrt(std::max(0.0f, length * length / 4 - half * half));
    // Ends that coincide give no direction to bend in, and the division below would blow up.
    if (far < 0.01f) return from;
    return from.Towards(to, 0.5f) + Point{-along.y, along.x} * (side * out / far);
}

// A ring around a limb, on the form that was drawn last.
void Band(Sketch &sketch, Point from, Point to, float share, float half, Colour colour) {
    // It reaches 3.4 to either side whatever the limb's length, which is more than a limb's
    // thickness. The lower bound keeps a limb of no length from dividing by zero.
    const Point along = to - from,
                across = Point{-along.y, along.x} * (3.4f / std::max(along.Length(), 0.1f));
    const Point at = from.Towards(to, share);
    sketch.Mark(Shape().Limb({{at - across, half}, {at + across, half}}), colour);
}

// Skin is drawn for the whole arm first and the sleeve is laid over it, so the hand and what lies
// beyond the cuff stay visible.
void DrawArm(Sketch &sketch, const Clothes &clothes, Point shoulder, Point hand, float elbowSide, bool isOpen,
             bool isFar) {
    // Bend's sideways direction turns over with the limb. Changing the sign when the hand is
    // behind the shoulder keeps the elbow on the same side, below the arm for a positive
    // `elbowSide`.
    const float side = hand.x > shoulder.x ? elbowSide : -elbowSide;
    const Point elbow = Bend(shoulder, hand, 7.4f, side), wrist = elbow.Towards(hand, 0.8f);
    auto seen = [isFar](const Tint &tint) { return isFar ? tint.Behind() : tint; };
    const Tint skin = seen(clothes.bare ? clothes.bare->tint : bandages);
    const Tint cloth = seen(clothes.cloth), trim = seen(clothes.trim);

    Shape palm;
    palm.Ball(hand, isOpen ? 1.6f : 1.9f);
    if (isOpen) {
        // Length 1 from elbow to hand, so fingers point on along the forearm. If both coincide it
        // is zero and the fingers vanish into the palm.
        const Point out = (hand - elbow) * (1 / std::max((hand - elbow).Length(), 0.1f));
        for (float finger : {-0.6f, 0.0f, 0.6f})
            palm.Limb({{hand, 0.8f}, {hand + out.Turned(finger) * 2.2f, 0.6f}});
    }
    const bool isBare = clothes.cut == Clothes::Cut::vest;
    Shape whole = palm;
    whole.Limb({{shoulder, 2}, {elbow, 1.75f}, {wrist, 1.5f}});
    sketch.Form(std::move(whole), skin, 0.9f);
    // A vest has no sleeves: only a band goes on the bare forearm, and it must follow the arm's
    // form directly.
    if (isBare) {
        Band(sketch, elbow, hand, 0.55f, 0.6f, trim.plain);
        return;
    }
    const bool isWide = clothes.cut == Clothes::Cut::robe || clothes.cut == Clothes::Cut::coat;
    const float reach = isWide ? 0.62f : 0.5f;
    // A share of the way from elbow to hand: wide sleeves end at 0.62 of it, others at half.
    const Point cuff = elbow.Towards(hand, reach);
    sketch.Form(Shape().Limb({{shoulder, 2.2f}, {elbow, isWide ? 2.3f : 2.0f}, {cuff, isWide ? 2.6f : 1.9f}}),
                cloth, 1);
    Band(sketch, elbow, cuff, 0.96f, 0.55f, trim.plain);
    if (clothes.cut == Clothes::Cut::armour)
        sketch.Form(Shape().Oval(shoulder.Towards(elbow, 0.15f), 2.9f, 2.4f, 0.3f), trim, 1);
}

void DrawLeg(Sketch &sketch, const Clothes &clothes, Point hip, Point foot, float turn, bool isFar) {
    auto seen = [isFar](const Tint &tint) { return isFar ? tint.Behind() : tint; };
    const Tint cloth = seen(clothes.trousers), leather = seen(clothes.shoes);
    // The shoe's offsets are turned by the same angle, so that it tilts around the foot as one
    // piece.
    const Point ankle = foot + Point{-0.7f, -1.5f}.Turned(turn);
    // With -1 the knee of a hanging leg moves towards positive x, which is the way the face looks.
    const Point knee = Bend(hip, ankle, 6.2f, -1);

    Shape shoe;
    shoe.Limb(
        {{ankle + Point{-0.2f, 0}.Turned(turn), 1.75f}, {ankle + Point{2.3f, 0.4f}.Turned(turn), 1.35f}});
    sketch.Form(std::move(shoe), leather, 0.7f);
    sketch.Mark(Shape().Limb({{ankle + Point{-2, 1.6f}.Turned(turn), 0.5f},
                              {ankle + Point{4, 1.7f}.Turned(turn), 0.5f}}),
                leather.deep.Darker(0.3f));
    const float wide = clothes.cut == Clothes::Cut::armour ? 1.9f : 2.15f;
    // Drawn after the shoe, so that the trouser leg falls over its upper edge.
    sketch.Form(Shape().Limb({{hip, 2.5f}, {knee, 2.3f}, {ankle + Point{-0.3f, -1.3f}.Turned(turn), wide}}),
                cloth, 1.1f);
    if (clothes.cut == Clothes::Cut::armour)
        sketch.Form(Shape().Oval(knee.Towards(ankle, 0.4f), 1.7f, 2.1f), seen(clothes.trim), 0.8f, 0.4f);
}

void DrawTorso(Sketch &sketch, const Clothes &clothes, const BodyPose &pose, Point chest) {
    using Cut = Clothes::Cut;
    const Point down = pose.hips - pose.neck;
    // Zero when the hips are straight below the neck. With the neck 3 ahead and 10 above it is
    // atan2(3, 10) * 0.8, about 0.23 radians.
    const float lean = std::atan2(-down.x, down.y) * 0.8f;
    // From the middle of the waist, leaning with the body.
    auto at = [&](float x, float y) { return pose.hips + Point{0, -0.8f} + Point{x, y}.Turned(lean); };
    // For marks on the torso, so it may be used only until the buckle, which is a form of its own,
    // has been drawn.
    auto line = [&](Point from, Point to, float half, Colour colour) {
        sketch.Mark(Shape().Limb({{from, half}, {to, half}}), colour);
    };

    Shape torso(1.2f);
    torso.Limb({{chest, 3.6f}, {at(0, 0.2f), 3.2f}});
    torso.Limb({{at(-2, 1.6f), 2.1f}, {at(2, 1.6f), 2.1f}});
    sketch.Form(std::move(torso), clothes.cloth, 1.3f);

    // The collar follows the neck and the point follows the waist, so the opening stretches with
    // the pose.
    const Point collar = pose.neck + Point{1.3f, -0.6f}, point = at(1.4f, -1.6f);
    switch (clothes.cut) {
        case Cut::vest:
        case Cut::coat:
            sketch.Mark(Shape().Facets({collar + Point{-2.6f, -1.5f}, collar + Point{3, -1.5f}, point}),
                        clothes.cut == Cut::vest && clothes.bare ? clothes.bare->tint.plain : bandages.plain);
            for (float side : {-2.9f, 3.3f})
                line(collar + Point{side, -1.4f}, point, 0.5f, clothes.trim.plain);
            break;
        case Cut::shirt:
            sketch.Mark(Shape().Oval(collar, 2.4f, 1.5f), clothes.trim.plain);
            for (float button : {-3.2f, -1.8f})
                sketch.Mark(Shape().Ball(at(1.6f, button), 0.5f), clothes.trim.light);
            break;
        case Cut::armour:
            sketch.Mark(Shape().Oval(at(0.8f, -3.6f), 3.1f, 2.3f, lean), clothes.trim.plain);
            sketch.Mark(Shape().Oval(at(1.5f, -4.2f), 1.7f, 0.9f, lean), clothes.trim.light);
            break;
        case Cut::robe:
            line(collar + Point{-3, -1.2f}, at(3, -1), 0.8f, clothes.trim.plain);
            line(collar + Point{3.2f, -1.2f}, point, 0.8f, clothes.trim.plain);
            break;
    }
    // These lines run from -6 to 6, beyond the torso's sides, and so cross it completely.
    line(at(-6, 3.2f), at(6, 3.2f), 0.5f, clothes.trim.plain);
    line(at(-6, 0), at(6, 0), 1.05f, clothes.belt.plain);
    line(at(-6, 0.85f), at(6, 0.85f), 0.3f, clothes.belt.deep);
    sketch.Form(Shape().Ball(at(1.6f, 0), 0.95f), {goldLight, gold, goldDeep}, 0.5f, 0.4f);
}

}  // namespace

Sketch DrawLegs(const Clothes &clothes, int frame) {
    const LegPose pose = LegPoseOf(frame);
    const Point near = pose.hips + Point{-1.3f, 0.2f}, far = pose.hips + Point{1.4f, 0};
    Sketch sketch;
    DrawLeg(sketch, clothes, far, pose.legs.far, pose.legs.farTurn, true);
    DrawLeg(sketch, clothes, near, pose.legs.near, pose.legs.nearTurn, false);
    if (clothes.cut == Clothes::Cut::robe) {
        // The robe ends 0.72 of the way down each leg. Its sides and hem are one shape, which
        // closes the gap between striding legs.
        const Point back = near.Towards(pose.legs.near, 0.72f), front = far.Towards(pose.legs.far, 0.72f);
        sketch.Form(Shape(1)
                        .Limb({{pose.hips, 3.6f}, {back, 3}})
                        .Limb({{pose.hips, 3.6f}, {front, 3}})
                        .Limb({{back, 2.6f}, {front, 2.6f}}),
                    clothes.cloth, 1.4f);
        sketch.Mark(Shape().Limb({{back + Point{-4, 2.6f}, 1.1f}, {front + Point{4, 2.6f}, 1.1f}}),
                    clothes.trim.plain);
    }
    // Last, so that it takes in whatever has been drawn before.
    if (IsGhost(frame, legFrames)) sketch.Fade();
    return sketch;
}

Sketch DrawBody(const Clothes &clothes, int frame) {
    const BodyPose pose = BodyPoseOf(frame);
    const Point down = pose.hips - pose.neck;
    const Point chest = pose.neck + Point{0, 2.6f} + down * 0.12f;
    const Point nearShoulder = pose.neck + Point{-2.6f, 2.4f}, farShoulder = pose.neck + Point{2.8f, 2.2f};

    Sketch sketch;
    DrawArm(sketch, clothes, farShoulder, pose.arms.far, pose.arms.farTurn, pose.areHandsOpen, true);

    // The belt's ends follow a moment later.
    const Point knot = pose.hips + Point{-2.8f, -1};
    // Without wind the first end's tip hangs 1.6 behind the knot and 5.2 below it; at a wind of 1
    // it is 7 behind and only 1.4 below.
    for (float end : {0.0f, 1.0f})
        sketch.Form(
            Shape().Limb(
                {{knot, 0.8f},
                 {knot + Point{-1.2f - pose.wind * 2.4f, 2.6f - pose.wind * 1.6f + end}, 0.9f},
                 {knot + Point{-1.6f - pose.wind * 5.4f, 5.2f - pose.wind * 3.8f + end * 0.6f}, 1.1f}}),
            clothes.belt, 0.5f, 0.55f);

    DrawTorso(sketch, clothes, pose, chest);
    // The lower part of a beard. It goes over the torso but under the near arm.
    if (clothes.beard) {
        const Point chin = pose.neck + Point{3.8f, 1.4f};
        sketch.Form(Shape(1)
                        .Lock(chin, chin + Point{-1, 3}, chin + Point{-2.6f, 6}, 2.4f)
                        .Lock(chin, chin + Point{0.6f, 3}, chin + Point{-0.6f, 7.4f}, 2.4f),
                    *clothes.beard, 0.9f);
    }
    DrawArm(sketch, clothes, nearShoulder, pose.arms.near, pose.arms.nearTurn, pose.areHandsOpen, false);
    if (IsGhost(frame, bodyFrames)) sketch.Fade();
    return sketch;
}

}  // namespace art
