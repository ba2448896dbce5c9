#include "practice/art/people/Poses.h"

#include <numbers>

namespace art {

const std::array<BodyFrame, 33> bodyFrameTable{{
    {{0, -13, 34}, {1, -8, 10}, {1, -9, 16}},     // 0 stands
    {{0, -13, 35}, {1, -8, 10}, {1, -9, 17}},     // 1 breathes in
    {{1, -10, 33}, {2, -10, 11}, {2, -8, 16}},    // 2 to 6 runs
    {{1, -10, 32}, {3, -12, 10}, {3, -11, 15}},   //
    {{1, -10, 34}, {4, -8, 11}, {4, -7, 17}},     //
    {{1, -10, 34}, {5, -12, 11}, {5, -9, 17}},    //
    {{1, -10, 33}, {6, -10, 10}, {6, -8, 16}},    //
    {{0, -9, 36}, {7, -5, 17}, {7, -11, 25}},     // 7 rises, hovers
    {{0, -7, 35}, {0, -18, 22}, {7, -10, 25}},    // 8 flies
    {{1, -11, 35}, {10, -3, 25}, {12, -10, 26}},  // 9 draws back for a kick
    {{1, -11, 37}, {11, -3, 25}, {12, -11, 27}},  // 10 kicks
    {{0, -14, 34}, {12, -8, 21}, {9, -7, 31}},    // 11 strikes upwards
    {{0, -12, 35}, {8, -5, 14}, {8, -15, 29}},    // 12 falls
    {{1, -9, 34}, {9, -12, 9}, {10, -7, 19}},     // 13 strikes with one fist
    {{1, -13, 34}, {9, -12, 9}, {11, -10, 19}},   // 14 and with the other
    {{1, -8, 32}, {9, -12, 9}, {2, -6, 15}},      // 15 lunges
    {{1, -8, 32}, {9, -12, 9}, {13, -12, 16}},    // 16 holds
    {{0, -10, 31}, {9, -12, 9}, {7, -13, 20}},    // 17 gathers strength
    {{0, -11, 32}, {9, -12, 9}, {8, -15, 26}},    // 18 lets it out
    {{0, -9, 33}, {9, -12, 9}, {14, -8, 18}},     // 19 draws back both hands
    {{0, -11, 33}, {9, -12, 9}, {15, -6, 19}},    // 20 thrusts them forwards
    {{0, -16, 31}, {9, -12, 9}, {9, -8, 28}},     // 21 reaches up
    {{0, -14, 34}, {1, -8, 10}, {8, -16, 28}},    // 22 cheers
    {{0, -8, 36}, {7, -5, 17}, {0, -5, 25}},      // 23 is hit
    {{0, -9, 31}, {9, -12, 9}, {0, -6, 20}},      // 24 ducks
    {{2, -9, 36}, {13, -5, 17}, {16, -11, 25}},   // 25 was there just now
    {{1, -9, 34}, {8, -5, 13}, {10, -7, 19}},     // 26 to 32: 13 to 16 and 19 to 21 in the air
    {{1, -13, 34}, {8, -5, 13}, {11, -10, 19}},   //
    {{1, -8, 32}, {8, -5, 13}, {2, -6, 15}},      //
    {{1, -8, 32}, {8, -5, 13}, {13, -12, 16}},    //
    {{0, -9, 33}, {8, -5, 13}, {14, -8, 18}},     //
    {{0, -11, 33}, {8, -5, 13}, {15, -6, 19}},    //
    {{0, -16, 32}, {8, -5, 13}, {9, -8, 29}},     //
}};

namespace {

// The table moves heads, so it says where necks are; these are their places in the head's own frames.
constexpr std::array<Point, headFrames> necks{{{12.5f, 20}, {12, 19.5f}, {12.5f, 20}}};

struct Stance {
    int shownIn;  // a frame of the body, whose feet the numbers start from
    Point hips;
    Limbs feet;
};

// Feet go round: along the ground backwards, through the air forwards.
constexpr int runFrames = 5;
float Stride(int legFrame, bool isNear) {
    const float turn = static_cast<float>(legFrame - 3) / runFrames + (isNear ? 0.0f : 0.5f);
    return turn * 2 * std::numbers::pi_v<float>;
}

Stance StanceOf(int frame) {
    switch (frame) {
        case 0: return {8, {1.5f, -12}, {{-9.5f, -9.4f}, {-9, -12.6f}, 1.2f, 1.3f}};
        case 1: return {0, {-0.5f, -7}, {{-3.4f, 0}, {3.2f, 0}, 0, 0}};
        case 8: return {26, {0, -6.5f}, {{-4.6f, -0.6f}, {3, 0.4f}, 0.9f, 0.5f}};
        case 9: return {13, {0, -6.5f}, {{-6.6f, 0}, {6, 0}, 0, 0}};
        case 10: return {9, {3.5f, -11.5f}, {{7.5f, -9}, {-2.5f, -5}, -0.4f, 0.9f}};
        case 11: return {10, {3.5f, -13.5f}, {{14.5f, -14.6f}, {-0.5f, -8}, -1.1f, 1}};
        case 12: return {11, {1, -10}, {{-4, -2.6f}, {5, -5}, 1, 0.2f}};
        case 7:
        case 13: return {7, {0.5f, -12}, {{-2.8f, -3.6f}, {4.4f, -6}, 0.8f, 0.5f}};
        default: break;
    }
    constexpr std::array<float, runFrames> heights{-7.5f, -6.8f, -8.3f, -8.3f, -7.5f};
    auto foot = [frame](bool isNear) {
        const float turn = Stride(frame, isNear);
        return Point{-1 + 7.6f * std::cos(turn), std::fmin(0.0f, 4.8f * std::sin(turn))};
    };
    auto lift = [frame](bool isNear) {
        const float turn = Stride(frame, isNear);
        return std::fmax(0.0f, -std::sin(turn) * 0.6f - std::cos(turn) * 0.7f);
    };
    return {frame, {-2, heights.at(frame - 2)}, {foot(true), foot(false), lift(true), lift(false)}};
}

// Where a part's frame shows a point that frames of the body agree on, give or take a pixel.
template <class Which, class Where>
Point Agreed(Which part, int frame, Where where) {
    Point sum;
    float count = 0;
    for (const BodyFrame &shown : bodyFrameTable) {
        if ((shown.*part).frame != frame) continue;
        sum = sum + where(shown) - (shown.*part).Place();
        ++count;
    }
    return sum * (1 / count);
}

Point HipsFor(const BodyFrame &shown) {
    return shown.legs.Place() + LegPoseOf(shown.legs.frame).hips;
}

struct Gesture {
    Limbs hands;  // from the neck
    bool areOpen = false;
    float wind = 0;
};

Gesture GestureOf(int frame) {
    switch (frame) {
        case 0: return {{{7, 5}, {8.6f, 2.6f}, 1, 1}, true, 0.4f};
        case 1: return {{{-5.4f, 8.2f}, {6, 7.6f}, -1, -1}};
        case 7: return {{{-7.4f, 5.4f}, {6.2f, 5.6f}, -1, -1}, false, 0.7f};
        case 8: return {{{-10.4f, -5.6f}, {11, -6.4f}, 1, 1}, true, -0.8f};
        case 9: return {{{12.6f, -9.6f}, {-5.6f, 5}, 1, 1}, true, 0.4f};
        case 10: return {{{12.4f, 1.4f}, {2.6f, 5}, 1, 1}, false, 0.8f};
        case 11: return {{{-6, 4}, {12, 2}, 1, 1}, false, 0.6f};
        case 12: return {{{-7, 2}, {4.4f, 2.6f}, 1, 1}, false, 0.8f};
        case 13: return {{{10, 2.6f}, {9, 0.6f}, 1, 1}, true, 0.2f};
        case 14: return {{{-6.4f, 5.4f}, {-4.4f, 6}, 1, 1}, true, 0.3f};
        case 15: return {{{11.6f, 2.6f}, {11.4f, 0.6f}, 1, 1}, true, 0.9f};
        case 16: return GestureOf(7);
        default: break;
    }
    // Runs: each hand goes with the other side's foot.
    const float turn = Stride(frame, false);
    const Point near{-1 + 7.6f * std::cos(turn), 5 - 2 * std::cos(turn)};
    const Point far{1 - 7.6f * std::cos(turn), 5 + 2 * std::cos(turn)};
    return {{near, far, 1, 1}, false, 1};
}

}  // namespace

Point PlaceOf(BodyFrame::Part BodyFrame::*part, int frame) {
    Point sum;
    float count = 0;
    for (const BodyFrame &shown : bodyFrameTable) {
        if ((shown.*part).frame != frame) continue;
        sum = sum + (shown.*part).Place();
        ++count;
    }
    return sum * (1 / count);
}

HeadPose HeadPoseOf(int frame) {
    return {necks.at(frame), frame == 0 ? 0.0f : 1.0f, frame == 1};
}

LegPose LegPoseOf(int frame) {
    const Stance stance = StanceOf(frame);
    const Point place = bodyFrameTable.at(stance.shownIn).legs.Place();
    Limbs feet = stance.feet;
    feet.near = feet.near - place;
    feet.far = feet.far - place;
    return {stance.hips - place, feet};
}

BodyPose BodyPoseOf(int frame) {
    const Gesture gesture = GestureOf(frame);
    BodyPose pose;
    pose.neck = Agreed(&BodyFrame::body, frame, [](const BodyFrame &shown) {
        return shown.head.Place() + necks.at(shown.head.frame);
    });
    pose.hips = Agreed(&BodyFrame::body, frame, HipsFor);
    pose.arms = gesture.hands;
    pose.arms.near = pose.arms.near + pose.neck;
    pose.arms.far = pose.arms.far + pose.neck;
    pose.areHandsOpen = gesture.areOpen;
    pose.wind = gesture.wind;
    return pose;
}

}  // namespace art
