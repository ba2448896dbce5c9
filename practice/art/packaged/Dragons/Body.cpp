/*
 * Builds the skeleton of a dragon and moves it along its way. The constructor cuts the stretch
 * between tail and head into joints, and these, with the way and the resting place of the head,
 * serve everything else. Hang makes the bones and hangs the drawings on them from back to front.
 * Idle, Enter and Leave each describe a course, which gives the distance travelled and the breath
 * for a time; Fly turns it into curves for the joints, and Live adds the small swings. Bones are
 * found by name, so names in Live must match those from Hang.
 */
#include "practice/art/packaged/Dragons/Body.h"

#include <algorithm>
#include <cmath>

#include "practice/art/Strip.h"
#include "practice/art/packaged/Dragons/Time.h"

namespace art {

// Members are set up in the order in which the class declares them, whatever the order here.
// `rest` needs `way`, and `joints` needs both, so that declaration order must be kept.
Body::Body(const Dragon &dragon)
    : dragon(dragon),
      way(dragon.way),
      rest(way.Until(dragon.head)),
      joints(JointsOf(dragon, rest - way.Until(dragon.tail))) {}

// Walks from the head, where `behind` is 0, to the tail. The length must be above 0: other methods
// take the first and the last joint without asking whether there is one.
std::vector<Body::Joint> Body::JointsOf(const Dragon &dragon, float length) {
    std::vector<Joint> joints;
    const float most = dragon.thickness / DragonDrawings::girth;
    constexpr float slender = 0.8f, least = 0.22f;
    float lastFin = 0;
    for (float behind = 0; behind < length;) {
        const float share = behind / length;
        // A slender neck, a strong chest, and a long tail.
        const float size = most * (0.66f + 0.34f * Smooth(0, 0.22f, share)) *
                           (1 - 0.86f * std::pow(Smooth(0.3f, 1.04f, share), 0.9f));
        // The distance to the last fin shrinks with the body, but not below 19. The first joint
        // has no fin, as it is 0 away from the start.
        const bool hasFin = behind - lastFin > 38 * std::max(size, 0.5f);
        if (hasFin) lastFin = behind;
        const bool isSlender = size < slender;  // it is drawn with slices that are twice as long
        // `least` keeps the steps from becoming tiny towards the tail, which would make far more
        // joints.
        const float own = DragonDrawings::pace * std::max(size, least) * (isSlender ? 2 : 1);
        // `behind` is the middle of a joint, and the step before added the whole length of the
        // last one. This corrects it to half of each: after a joint of 10, one of 8 lies 10 - 1 =
        // 9 further, which is 5 + 4.
        if (!joints.empty()) behind += (own - joints.back().length) / 2;
        joints.push_back({"body" + std::to_string(joints.size()), behind, size, own, isSlender, hasFin});
        behind += own;
    }
    return joints;
}

// Legs 0 and 1 belong to the chest, 2 and 3 to the hips. The search needs joints sorted by
// `behind`, which JointsOf ensures. Hang uses the result as an index, so a joint at least that far
// back must exist.
int Body::JointOfLeg(int leg) const {
    const float behind = leg < 2 ? dragon.chest : dragon.hips;
    return static_cast<int>(std::ranges::lower_bound(joints, behind, {}, &Joint::behind) - joints.begin());
}

// ---- The figure.

void Body::HangLeg(Figure &figure, const DragonDrawings &drawings, const std::string &name,
                   const Joint &joint, bool isFar) const {
    // The far leg is darker and bluish, and set a little apart, so that the two of a pair can be
    // told from each other.
    Look look;
    if (isFar) look.colour = {0.68f, 0.62f, 0.76f, 1};
    // The size comes from the dragon and not from the joint, so front and hind legs are equal
    // although the body narrows.
    const float size = dragon.thickness / DragonDrawings::girth;
    figure.Bone(name, joint.bone, {isFar ? 16.0f : 0.0f, isFar ? 10.0f : 7.0f}, isFar ? -24 : 8, size, size);
    figure.Bone(name + " shin", name, {-9, 22});
    figure.Bone(name + " hand", name + " shin", {13, 19});
    for (int finger = 0; finger < 4; ++finger) {
        // Three fingers at 62, 28 and -6 degrees, and a fourth at 150 that points back against
        // them. Each starts 4 from the palm in its own direction.
        const float spread = finger == 3 ? 150 : 62 - 34 * static_cast<float>(finger);
        const std::string own = name + " finger" + std::to_string(finger);
        figure.Bone(own, name + " hand", Point{4, 0}.Turned(spread / degrees) + Point{2, 3}, spread);
        figure.Hang(own, own, drawings.claw, {}, look);
    }
    figure.Hang(name + " shin", name + " shin", drawings.shin, {}, look);
    figure.Hang(name + " hand", name + " hand", drawings.hand, {}, look);
    figure.Hang(name, name, drawings.thigh, {}, look);
}

// Expects the bones that HangHead has made. A piece is moved by half its length, so that it begins
// at its bone.
void Body::HangWhisker(Figure &figure, const DragonDrawings &drawings, const std::string &name) const {
    for (int i = 0; i < whiskerJoints; ++i) {
        Look look;
        look.scaleY = i == 0 ? 0.65f : 1 - 0.1f * static_cast<float>(i);  // slender where it grows
        const std::string bone = name + std::to_string(i);
        figure.Hang(bone, bone, drawings.whisker, {DragonDrawings::whiskerPace / 2, 0}, look);
    }
}

// First come the bones, then the drawings in the order in which they cover each other. The far
// whisker and far horn are hung first, the near whisker last.
void Body::HangHead(Figure &figure, const DragonDrawings &drawings) const {
    const float size = 1.05f * dragon.thickness / DragonDrawings::girth;
    figure.Bone("head", joints[0].bone, {2, 0}, 0, size, size);
    figure.Bone("jaw", "head", {12, 10}, 14);
    figure.Bone("eye", "head", {30, -9}, 8, 1.25f, 1.25f);
    figure.Bone("brow", "head", {44, -16}, 14);
    figure.Bone("far horn", "head", {20, -24}, 14);
    figure.Bone("horn", "head", {8, -22});
    figure.Bone("ear", "head", {-4, -14}, 4);
    // An angle is relative to the bone before, so the bends add up: the near whisker goes -28,
    // -11, 6 and so on, and curls.
    constexpr struct {
        const char *name;
        Point root;
        float rises, bends;  // degrees: at its root, and from joint to joint
    } whiskers[] = {{"far whisker", {76, -8}, -68, 9}, {"whisker", {66, -3}, -28, 17}};
    for (const auto &[name, root, rises, bends] : whiskers) {
        std::string parent = "head";
        for (int i = 0; i < whiskerJoints; ++i) {
            const std::string bone = name + std::to_string(i);
            figure.Bone(bone, parent, i == 0 ? root : Point{DragonDrawings::whiskerPace, 0},
                        i == 0 ? rises : bends);
            parent = bone;
        }
    }
    for (int i = 0; i < 4; ++i)
        figure.Bone("beard" + std::to_string(i), "jaw",
                    {2 + 11 * static_cast<float>(i), 10 + (i == 3 ? -2.0f : 0.0f)},
                    -38 - 9 * static_cast<float>(i));
    for (int i = 0; i < headLocks; ++i)
        figure.Bone("lock" + std::to_string(i), "head",
                    {-2 - 2.2f * std::abs(static_cast<float>(i) - 3), -17 + 5.6f * static_cast<float>(i)},
                    38 - 15 * static_cast<float>(i));

    HangWhisker(figure, drawings, "far whisker");
    Look behind;
    behind.colour = {0.8f, 0.76f, 0.86f, 1};
    figure.Hang("far horn", "far horn", drawings.farHorn, {}, behind);
    // From the outer locks to the middle one, which ends up on top. The list must name every lock
    // below `headLocks`; one that is left out has a bone but no drawing.
    for (const int i : {0, 6, 1, 5, 2, 4, 3}) {
        Look look;
        look.scaleX = look.scaleY = i % 2 ? 1.0f : 0.86f;
        figure.Hang("lock" + std::to_string(i), "lock" + std::to_string(i), drawings.lock, {}, look);
    }
    for (int i = 0; i < 4; ++i)
        figure.Hang("beard" + std::to_string(i), "beard" + std::to_string(i), drawings.beard);
    figure.Hang("jaw", "jaw", drawings.jaw);
    Look breath;
    breath.blend = "additive";
    breath.scaleX = 0.9f;
    breath.scaleY = 0.5f;
    // The glow sits on the jaw and moves with it, but the skull is hung later and covers its root.
    figure.Hang("breath", "jaw", drawings.glow, {34, 0}, breath);
    figure.Hang("skull", "head", drawings.skull);
    figure.Hang("eye", "eye", drawings.eye);
    // The lid becomes picture 1 of the eye, after the open eye as picture 0. Idle blinks by these
    // numbers.
    figure.AddPicture("eye", "lid", drawings.lid);
    figure.Hang("ear", "ear", drawings.ear);
    figure.Hang("horn", "horn", drawings.horn);
    figure.Hang("brow", "brow", drawings.brow);
    HangWhisker(figure, drawings, "whisker");
}

void Body::Hang(Figure &figure, const DragonDrawings &drawings) const {
    // Mirroring the bone above all others turns the whole dragon round, so the way and the joints
    // need no case of their own.
    figure.Bone("dragon", "", {}, 0, dragon.isMirrored ? -1 : 1);
    // Joints hang on the dragon and not on each other, since Fly works out the place of each one
    // by itself.
    for (const Joint &joint : joints) figure.Bone(joint.bone, "dragon");
    const int count = static_cast<int>(joints.size());
    const auto lookOf = [&](int i) {
        Look look;
        look.scaleX = joints[i].length / DragonDrawings::pace;
        look.scaleY = joints[i].size;
        const float far = static_cast<float>(i) / static_cast<float>(count);
        // Towards the tail the colours get darker, blue least of all, which makes it look further
        // away.
        look.colour = {1 - 0.2f * far, 1 - 0.24f * far, 1 - 0.1f * far, 1};
        return look;
    };

    // The tail ends in a flame.
    for (int i = 0; i < 3; ++i) {
        const std::string bone = "tuft" + std::to_string(i);
        figure.Bone(bone, joints.back().bone, {}, 26 * static_cast<float>(i - 1));
        figure.Hang(bone, bone, drawings.tuft);
    }

    // From the tail to the head. What grows on the back comes earlier than the body there.
    constexpr int finAhead = 2;
    // The fin and the far leg of joint i - 2 come before slice i, so the slices i to i - 2 cover
    // their roots. The near leg of joint i + 2 comes after slice i and lies over its surroundings.
    // The start at count + 1 gives the last two joints their turn for fins. A near leg is reached
    // from joint 2 on, so the chest must not lie further forward.
    for (int i = count - 1 + finAhead; i >= 0; --i) {
        const int fin = i - finAhead;
        if (fin >= 0 && fin < count && joints[fin].hasFin) {
            const std::string bone = "fin" + std::to_string(fin);
            figure.Bone(bone, joints[fin].bone, {0, -DragonDrawings::girth * 0.44f * joints[fin].size}, 32);
            Look look = lookOf(fin);
            // Fins close to the head are up to 1.7 times as large, and beyond 160 they have their
            // plain size.
            const float mane = 0.7f * Smooth(160, 0, joints[fin].behind);  // it runs on from the head
            look.scaleX = look.scaleY = std::max(0.45f, joints[fin].size) * (1 + mane);
            figure.Hang(bone, bone, drawings.fin, {}, look);
        }
        for (int leg = 0; leg < 4; ++leg)
            if (fin == JointOfLeg(leg) && leg % 2 == 0)
                HangLeg(figure, drawings, "leg" + std::to_string(leg), joints[fin], true);
        if (i < count)
            figure.Hang(joints[i].bone, joints[i].bone,
                        joints[i].isSlender ? drawings.slenderSlice : drawings.slice, {}, lookOf(i));
        for (int leg = 0; leg < 4; ++leg)
            if (i + finAhead == JointOfLeg(leg) && leg % 2)
                HangLeg(figure, drawings, "leg" + std::to_string(leg), joints[i + finAhead], false);
    }
    HangHead(figure, drawings);
}

// ---- Its flight.

// The body follows its head, and a wave runs through it towards the tail.
Point Body::At(const Joint &joint, const Moment &moment, float ahead) const {
    // `ahead` looks a little further towards the head than the joint itself; Fly uses it to find
    // the direction. With 500 travelled, a joint 200 behind is at 300 on the way.
    const float behind = joint.behind - ahead, along = moment.travelled - behind;
    const float emerged = Smooth(0, 140, along);
    // The head sways with 0.35 of the wave, and from 260 behind it is the full one. Breath enters
    // once and twice, in whole numbers, so that the idle, where it runs from 0 to 1, ends as it
    // began. Joints that have not come out do not sway.
    const float sway = dragon.wave * (0.35f + 0.65f * Smooth(0, 260, behind)) * emerged *
                       (Sine(moment.breath - behind / 330) + 0.35f * Sine(2 * moment.breath - behind / 190));
    const Point direction = way.Direction(std::max(along, 0.0f));
    const Point rise{0, 4 * emerged * Sine(moment.breath + 0.2f)};
    // A joint with a negative distance waits at the start of the way. The sway goes square to the
    // direction, the rise straight along y.
    return way.At(std::max(along, 0.0f)) + Point{-direction.y, direction.x} * sway + rise;
}

void Body::Fly(Figure::Motion &motion, const Course &course, int perSecond) const {
    for (const Joint &joint : joints) {
        float last = 0;
        const auto angleAt = [&](const Moment &moment) {
            // The direction is taken from the swaying body, 4 before and 4 behind the joint, so
            // the slices turn with the wave. While both points are in one place there is no
            // direction, and the last angle stays.
            const Point along = At(joint, moment, 4) - At(joint, moment, -4);
            const float angle = along.Length() > 0.01f ? std::atan2(along.y, along.x) * degrees : last;
            // Keeps the angle from jumping at half a turn: after 170, an angle of -170 is a step
            // of 20 and becomes 190, not a turn back by 340. This remembers the last value, so
            // times must be asked for in rising order.
            return last += std::remainder(angle - last, 360.0f);
        };
        motion.Move(joint.bone, Curve::Of(
                                    motion.seconds,
                                    [&](float t) {
                                        const Point at = At(joint, course(t));
                                        return std::vector{at.x, at.y};
                                    },
                                    perSecond));
        motion.Turn(joint.bone,
                    Curve::Of(
                        motion.seconds, [&](float t) { return std::vector{angleAt(course(t))}; }, perSecond));
    }
    motion.Turn("head", [&](float t) {
        const Moment moment = course(t);
        return moment.look * (dragon.look + 5 * Sine(moment.breath + 0.35f) + 2 * Sine(2 * moment.breath));
    });
}

// Hair, whiskers, claws and jaw have a life of their own.
void Body::Live(Figure::Motion &motion, float clock) const {
    // A key at each end of a swing is enough.
    const auto swing = [&](const std::string &bone, float most, float phase, float turns = 2) {
        // Half the time of one swing. In the idle `turns` must be a whole number, or the end will
        // not meet the beginning.
        const float half = dragon.seconds / turns / 2;
        std::vector<Curve::Key> keys;
        // Begins before the motion and goes on until a key lies at its end or later. With 6
        // seconds, 2 turns and no phase or clock, half is 1.5 and the keys come at 0.75, 2.25 and
        // so on, with changing sign. `phase` counts whole swings, hence the 2.
        for (int i = static_cast<int>(clock / half) - 4; keys.empty() || keys.back().time < motion.seconds;
             ++i)
            keys.push_back({(static_cast<float>(i) + 0.5f + 2 * (phase - std::floor(phase))) * half - clock,
                            {i % 2 ? -most : most},
                            "smooth"});
        motion.Turn(bone, keys);
    };
    const auto numbered = [](const char *name, int i) { return name + std::to_string(i); };
    for (int i = 0; i < headLocks; ++i) swing(numbered("lock", i), 7, 0.13f * static_cast<float>(i));
    for (int i = 0; i < 4; ++i) swing(numbered("beard", i), 8, 0.17f * static_cast<float>(i));
    for (int i = 0; i < 3; ++i) swing(numbered("tuft", i), 12, 0.2f * static_cast<float>(i));
    for (int i = 0; i < static_cast<int>(joints.size()); ++i)
        if (joints[i].hasFin) swing(numbered("fin", i), 7, 0.07f * static_cast<float>(i));
    for (int i = 0; i < whiskerJoints; ++i) {
        swing(numbered("whisker", i), 3 + 0.8f * static_cast<float>(i), 0.11f * static_cast<float>(i), 1);
        swing(numbered("far whisker", i), 3 + 0.8f * static_cast<float>(i),
              0.11f * static_cast<float>(i) + 0.4f, 1);
    }
    swing("ear", 9, 0.1f);
    swing("brow", 5, 0.3f);
    for (int leg = 0; leg < 4; ++leg) {
        const std::string name = numbered("leg", leg);
        // Shin, hand and fingers follow the thigh later and later, so the movement runs down the
        // leg.
        const float phase = 0.27f * static_cast<float>(leg);
        swing(name, 9, phase, 1);
        swing(name + " shin", 12, phase + 0.12f, 1);
        swing(name + " hand", 14, phase + 0.24f, 1);
        // The fourth finger swings the other way, so the claw opens and closes.
        for (int finger = 0; finger < 4; ++finger)
            swing(name + numbered(" finger", finger), finger == 3 ? -12 : 11,
                  phase + 0.3f + 0.05f * static_cast<float>(finger));
    }
    swing("jaw", 5, 0.1f, 1);
    // Light comes with its breath.
    motion.Fade("breath", [&](float t) {
        return 0.45f + 0.35f * Sine((t * motion.seconds + clock) / dragon.seconds - 0.1f);
    });
}

Figure::Motion &Body::Idle(Figure &figure) const {
    Figure::Motion &motion = figure.Animate("idle", dragon.seconds);
    Fly(
        motion,
        [&](float t) {
            return Moment{rest, t};
        },
        10);
    Live(motion, 0);
    // The lid is shown for 0.15 seconds; with an idle of 6 seconds that begins at 3.72.
    const float blink = dragon.seconds * 0.62f;
    motion.Picture("eye", {{0, {0}, "hold"}, {blink, {1}, "hold"}, {blink + 0.15f, {0}, "hold"}});
    return motion;
}

// It streams out of the light, and comes to rest as the idle begins.
Figure::Motion &Body::Enter(Figure &figure) const {
    constexpr float seconds = 5.2f, from = burst / seconds;
    Figure::Motion &motion = figure.Animate("enter", seconds);
    const auto course = [&](float t) {
        // `left` stays 1 until the burst is over and then falls to 0. With 0.5 left, 0.25 * 0.8 =
        // 0.2 of the way remains, so the flight slows down and stops gently.
        const float left = 1 - std::clamp((t - from) / (1 - from), 0.0f, 1.0f);
        // Breath reaches 0 at the end, where the idle starts with 0. The clock of -seconds below
        // does the same for the swings.
        return Moment{rest * (1 - left * left * (0.6f + 0.4f * left)), (t - 1) * seconds / dragon.seconds,
                      Smooth(0.3f, 0, left)};
    };
    Fly(motion, course, 24);
    Live(motion, -seconds);
    // A joint grows from nothing over the first 110 of its way, so what is still waiting at the
    // start cannot be seen.
    for (const Joint &joint : joints)
        motion.Scale(joint.bone, Curve::Of(
                                     seconds,
                                     [&](float t) {
                                         const float along = course(t).travelled - joint.behind;
                                         const float size = Smooth(0, 110, along);
                                         return std::vector{size, size};
                                     },
                                     12));
    return motion;
}

// Up and away, faster and faster.
Figure::Motion &Body::Leave(Figure &figure) const {
    constexpr float seconds = 4;
    Figure::Motion &motion = figure.Animate("leave", seconds);
    // Far enough for the last joint, and not just the head, to reach the end of the way.
    const float far = way.Length() - rest + joints.back().behind;
    Fly(
        motion,
        [&](float t) {
            // Starts at rest with breath 0, as the idle does, so the change between them does not
            // show. The factor after `far` is 0.31 at half time and 1 at the end.
            return Moment{rest + far * t * t * (1.5f - 0.5f * t), t * seconds / dragon.seconds,
                          Smooth(0.25f, 0, t)};
        },
        24);
    Live(motion, 0);
    return motion;
}

}  // namespace art
