#pragma once

#include <functional>

#include "practice/art/packaged/Dragons/Dragon.h"
#include "practice/art/packaged/Dragons/Way.h"

namespace art {

// The long body with all that grows on it, and how it comes, breathes and leaves.
class Body {
public:
    explicit Body(const Dragon &dragon);

    void Hang(Figure &figure, const DragonDrawings &drawings) const;
    Figure::Motion &Idle(Figure &figure) const;
    Figure::Motion &Enter(Figure &figure) const;
    Figure::Motion &Leave(Figure &figure) const;

private:
    // A part of it. The first one carries the head.
    struct Joint {
        std::string bone;
        float behind;  // the head, along the way
        float size;    // against the drawing
        float length;  // to the next one
        bool isSlender;
        bool hasFin = false;
    };
    static std::vector<Joint> JointsOf(const Dragon &dragon, float length);

    // How far the head has come on the way, and at what time of a breath.
    struct Moment {
        float travelled, breath;
        float look = 1;  // 0: straight ahead
    };
    using Course = std::function<Moment(float t)>;

    Point At(const Joint &joint, const Moment &moment, float ahead = 0) const;
    void Fly(Figure::Motion &motion, const Course &course, int perSecond) const;
    void Live(Figure::Motion &motion, float clock) const;  // seconds since its first breath at rest

    void HangLeg(Figure &figure, const DragonDrawings &drawings, const std::string &name, const Joint &joint,
                 bool isFar) const;
    void HangHead(Figure &figure, const DragonDrawings &drawings) const;
    void HangWhisker(Figure &figure, const DragonDrawings &drawings, const std::string &name) const;

    const Dragon &dragon;
    const Way way;
    const float rest;  // where the head rests
    const std::vector<Joint> joints;

    static constexpr int whiskerJoints = 9, headLocks = 7;

    int JointOfLeg(int leg) const;  // arms, then legs; of each pair the far one first
};

}  // namespace art
