#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

#include "practice/art/Frames.h"

namespace art {

// What flashes, glows and flies apart. It has no ink lines: light is drawn from its dark rim to its hot
// middle.
namespace light {

inline constexpr float turn = 2 * std::numbers::pi_v<float>;

inline constexpr Tint fire{0xFFE9A8, 0xFFB03A, 0xF0602F}, sun{0xFFFBE0, 0xFFE27A, 0xFFB838};
inline constexpr Tint tide{0xF0FFFF, 0x8DEBF2, 0x2FA9D6}, star{0xFDF3FF, 0xD3A8FF, 0x8A5CE0};
inline constexpr Tint sprout{0xFAFFE0, 0xC6F07A, 0x56B85E}, dust{0xFFF8E8, 0xEBD9BC, 0xC5A88C};

// 1 until `from`, then down to 0 at the end.
inline float Fade(float t, float from) {
    return std::clamp((1 - t) / (1 - from), 0.0f, 1.0f);
}
inline int Alpha(float share) {
    return static_cast<int>(255 * std::clamp(share, 0.0f, 1.0f));
}

}  // namespace light

// A moment in the life of an effect, which runs from 0 to 1, and the brushes for it.
struct Moment {
    Sketch &sketch;
    float t;

    void Glow(Point at, float radius, Colour colour, float share) const;
    void Star(Point at, float size, Colour colour, int points = 4, float waist = 0.22f,
              float angle = 0) const;
    void Blast(Point at, float size, const Tint &tint, int points, float waist, float angle) const;
    void Smoke(const std::vector<Shape::Joint> &balls, const Tint &tint, float share) const;
    void Ring(Point at, float radius, float flat, float width, Colour colour, float share) const;
    void Rays(Point at, float from, float to, int count, float width, Colour colour, float angle = 0) const;

    // Whole effects.
    void Impact(Point at, float size, const Tint &tint) const;
    void Explosion(Point at, float size, const Tint &tint) const;
    void Dust(Point ground, float width, const Tint &tint) const;  // rolls away to both sides
    void Motes(Point from, const Tint &tint, float width, float height, int count, float size) const;  // rise
    void Inwards(Point at, const Tint &tint, float far) const;  // gather
    // Behind and before somebody who stands in the middle of a frame of this size.
    static constexpr FrameSize auraSize{52, 58};
    void Aura(const Tint &tint) const;
    void Glints() const;

    void Flames(Point feet, const Tint &tint) const;  // around somebody
};

}  // namespace art
