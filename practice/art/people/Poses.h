#pragma once

#include <array>

#include "practice/art/Shape.h"

namespace art {

// How the game puts people together: for each frame of the body, which frames of its head, legs and body are
// shown, and where. Places are logical pixels from the middle of the feet, for somebody who looks right.
struct BodyFrame {
    struct Part {
        int frame, right, up;

        Point Place() const { return {static_cast<float>(right), static_cast<float>(-up)}; }
    };
    Part head, legs, body;
};
inline constexpr int headFrames = 3, bodyFrames = 17, legFrames = 14;
extern const std::array<BodyFrame, 33> bodyFrameTable;

// The jointed figure in each of these frames, seen from the part's own place. The near arm and leg are the
// ones that the player sees whole.
struct Limbs {
    Point near, far;          // where hand or foot is
    float nearTurn, farTurn;  // of the foot, or which way the elbow points: 1 down, -1 up
};
struct HeadPose {
    Point neck;
    float wind;    // how strongly hair blows back
    bool isEager;  // runs, or strikes
};
struct BodyPose {
    Point neck, hips;
    Limbs arms;
    bool areHandsOpen;
    float wind;
};
struct LegPose {
    Point hips;
    Limbs legs;
};
// Where the game puts a part's frame, from the feet, give or take a few pixels.
Point PlaceOf(BodyFrame::Part BodyFrame::*part, int frame);

HeadPose HeadPoseOf(int frame);
BodyPose BodyPoseOf(int frame);
LegPose LegPoseOf(int frame);

constexpr bool IsGhost(int frame, int frames) {
    return frame == frames - 1;
}  // what a leap leaves behind

}  // namespace art
