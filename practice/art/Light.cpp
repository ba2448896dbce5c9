/*
 * Paints one instant of a flash, burst, dust cloud or flame, worked out from `t` alone, so nothing
 * is kept between frames. The brushes add shapes to the sketch from the dark rim to the hot
 * middle, and the whole effects combine those brushes. Irregularity comes from sines of the index,
 * not from dice, so a given `t` yields the same shapes again. Motes, Inwards, Aura and Glints are
 * at 1 where they were at 0 and can be looped, while Impact, Explosion and Dust run once and die
 * away.
 */
#include "practice/art/Light.h"

#include "practice/art/Palette.h"

namespace art {

using namespace palette;
using namespace light;

void Moment::Glow(Point at, float radius, Colour colour, float share) const {
    if (radius > 0.2f) sketch.Free(Shape().Ball(at, radius), colour.WithAlpha(Alpha(share)), radius);
}

void Moment::Star(Point at, float size, Colour colour, int points, float waist, float angle) const {
    // Corners alternate between the full size and the waist, so 4 points give 8 corners, 45
    // degrees apart. At angle 0 the first tip points straight up, as y grows downwards.
    std::vector<Point> corners;
    for (int i = 0; i < points * 2; ++i)
        corners.push_back(at + Point{0, i % 2 ? -size * waist : -size}.Turned(
                                   angle + static_cast<float>(i) * turn / static_cast<float>(points * 2)));
    // Effects let sizes shrink to nothing, so a star this small is left out.
    if (size > 0.3f) sketch.Free(Shape().Facets(corners), colour);
}

// The three stars share one angle, so their points line up and the darker ones show as rims. The
// order matters: the largest would hide the others if it came last.
void Moment::Blast(Point at, float size, const Tint &tint, int points, float waist, float angle) const {
    Star(at, size, tint.deep, points, waist, angle);
    Star(at, size * 0.78f, tint.plain, points, waist, angle);
    Star(at, size * 0.5f, cloud, points, waist * 1.2f, angle);
}

// Balls that flow together, lit like clouds.
void Moment::Smoke(const std::vector<Shape::Joint> &balls, const Tint &tint, float share) const {
    struct Coat {
        float size;
        Point towardsLight;
        Colour colour;
    };
    // Each coat is smaller than the last and shifted up and to the right, by a share of each
    // ball's own radius. For a radius of 10 the plain coat is 8.2 wide from its middle and shifted
    // by 2, so it reaches the lit edge and leaves the deep colour on the shadow side.
    for (const Coat &coat : {Coat{1, {0, 0}, tint.deep},
                             {0.82f, {0.12f, -0.16f}, tint.plain},
                             {0.48f, {0.26f, -0.34f}, tint.light}}) {
        Shape shape(coat.size);
        bool isEmpty = true;
        for (const Shape::Joint &ball : balls) {
            // Tested for each coat: a ball of radius 0.6 keeps its deep and plain coats but loses
            // the light one, which would be 0.29.
            if (ball.radius * coat.size < 0.4f) continue;
            shape.Ball(ball.at + coat.towardsLight * ball.radius, ball.radius * coat.size);
            isEmpty = false;
        }
        if (!isEmpty) sketch.Free(std::move(shape), coat.colour.WithAlpha(Alpha(share)));
    }
}

// `flat` squeezes the height only: 1 is a circle, and 0.26 makes a radius of 17 just 4.4 high,
// like a ring lying on the ground.
void Moment::Ring(Point at, float radius, float flat, float width, Colour colour, float share) const {
    if (radius > 0.5f)
        sketch.Free(Shape().Ring(at, radius, radius * flat, width), colour.WithAlpha(Alpha(share)));
}

void Moment::Rays(Point at, float from, float to, int count, float width, Colour colour, float angle) const {
    for (int i = 0; i < count; ++i) {
        const Point out =
            Point{0, -1}.Turned(angle + static_cast<float>(i) * turn / static_cast<float>(count));
        sketch.Free(Shape().Limb({{at + out * from, width * 0.3f}, {at + out * to, width}}), colour);
    }
}

void Moment::Impact(Point at, float size, const Tint &tint) const {
    // Fast at first, then slowing: at `t` 0.5 it has already reached 0.875.
    const float grown = 1 - std::pow(1 - t, 3.0f);
    if (t < 0.55f) Blast(at, size * (0.55f + 0.6f * grown), tint, 7, 0.42f, 0.2f + t * 0.4f);
    Rays(at, size * (0.5f + grown * 0.7f), size * (0.8f + grown * 0.8f), 6, 0.9f * (1 - t) + 0.2f, tint.plain,
         0.5f);
    Ring(at, size * (0.4f + grown), 1, 1.6f * (1 - t) + 0.2f, tint.light, Fade(t, 0.3f));
}

void Moment::Explosion(Point at, float size, const Tint &tint) const {
    // `t` must not pass 1 here, since a negative base with the power 2.2 gives NaN. `left` shrinks
    // the balls to 0 at the end, when Smoke skips them.
    const float grown = 1 - std::pow(1 - t, 2.2f), left = 1 - t * t;
    std::vector<Shape::Joint> balls;
    for (int i = 0; i < 9; ++i) {
        const float own = 0.8f + 0.3f * std::sin(static_cast<float>(i) * 4.3f);
        const Point out = Point{0, -1}.Turned(static_cast<float>(i) * turn / 9 + 0.3f);
        balls.push_back({at + Point{out.x, out.y * 0.9f - 0.15f * t} * (size * 0.58f * grown * own),
                         size * 0.4f * left * own});
    }
    balls.push_back({at, size * 0.5f * left * left});
    // Burning colours for the first half, pale dust for the second; the switch comes as the blast
    // below stops.
    Smoke(balls, t < 0.5f ? tint : dust, Fade(t, 0.55f));
    if (t < 0.5f) Blast(at, size * (0.9f - t), tint, 9, 0.5f, t);
    Ring(at, size * (0.3f + 0.62f * grown), 0.9f, size * 0.1f * (1 - t) + 0.4f, tint.light, Fade(t, 0.2f));
}

void Moment::Dust(Point ground, float width, const Tint &tint) const {
    std::vector<Shape::Joint> balls;
    for (int i = 0; i < 10; ++i) {
        // Neighbouring indexes form a pair, one to each side. The whole-number division is
        // intended: `far` goes 0, 0, 0.25, 0.25 and so on up to 1.
        const float side = i % 2 ? 1.0f : -1.0f, far = static_cast<float>(i / 2) / 4,
                    own = 0.65f + 0.4f * std::sin(static_cast<float>(i) * 2.7f + 1);
        const float roll = far * (0.45f + 0.55f * t) + 0.12f * t;
        const float radius = width * 0.24f * own * (1.1f - 0.5f * far) * (1 - t * t);
        // The middle is raised by less than the radius, so that a ball starts out resting slightly
        // sunk into the ground; it lifts as `t` grows.
        balls.push_back(
            {ground + Point{side * width * roll, -radius * 0.7f - width * 0.3f * t * own}, radius});
    }
    Smoke(balls, tint, 0.92f * Fade(t, 0.6f));
}

void Moment::Motes(Point from, const Tint &tint, float width, float height, int count, float size) const {
    for (int i = 0; i < count; ++i) {
        // Each mote has its own place in the cycle: number 1 at `t` 0.5 gives 1.118, which wraps
        // to 0.118.
        const float own = std::fmod(static_cast<float>(i) * 0.618f + t, 1.0f);
        const float x = width * std::sin(static_cast<float>(i) * 2.4f + own * 1.4f);
        // Zero at both ends of the climb, which hides the jump from the top back to the bottom.
        const float fade = std::sin(own * turn / 2);
        Glow(from + Point{x, -1 - own * height}, size * 1.8f, tint.plain, 0.5f * fade);
        Star(from + Point{x, -1 - own * height}, size * fade, i % 2 ? tint.light : tint.plain);
    }
}

void Moment::Inwards(Point at, const Tint &tint, float far) const {
    for (int i = 0; i < 7; ++i) {
        // `own` is the way covered, so `left` shrinks from `far` to 0 while the streak turns a
        // little and becomes opaque, fully so from 0.625 on.
        const float own = std::fmod(t + static_cast<float>(i) * 0.37f, 1.0f), left = far * (1 - own);
        const Point out = Point{0, -1}.Turned(static_cast<float>(i) * turn / 7 + own * 0.8f);
        sketch.Free(Shape().Limb({{at + out * left, 0.9f * own + 0.2f}, {at + out * (left + 3.4f), 0.15f}}),
                    (i % 2 ? tint.light : tint.plain).WithAlpha(Alpha(own * 1.6f)));
    }
    Glow(at, 3.6f + 1.2f * std::sin(t * turn), tint.plain, 0.8f);
    Glow(at, 1.8f, cloud, 1);
}

void Moment::Flames(Point feet, const Tint &tint) const {
    for (int i = 0; i < 5; ++i) {
        const float x = (static_cast<float>(i) - 2) * 5,
                    sway = std::sin(t * turn + static_cast<float>(i) * 1.7f);
        // The middle tongue is the tallest, 21 before swaying, and the outer ones about 13.5.
        const float high = (12 + 9 * std::cos((static_cast<float>(i) - 2) * 0.7f)) * (0.75f + 0.3f * sway);
        const Point root = feet + Point{x * 0.9f, -1.5f}, tip = feet + Point{x + sway * 2, -high - 5 * t};
        sketch.Free(Shape().Lock(root, root.Towards(tip, 0.5f) + Point{sway * 2.4f, 0}, tip, 2.6f),
                    tint.deep.WithAlpha(105), 1);
        sketch.Free(Shape().Lock(root, root.Towards(tip, 0.4f) + Point{sway * 1.6f, 0},
                                 root.Towards(tip, 0.7f), 1.5f),
                    tint.plain.WithAlpha(130), 0.8f);
    }
}

void Moment::Aura(const Tint &tint) const {
    // Fixed to `auraSize`: half of its width, and 6 above its lower edge. Change both together.
    const Point feet{26, 52};
    Ring(feet, 17, 0.26f, 2.2f, tint.plain, 0.66f);
    for (int i = 0; i < 7; ++i) {
        const float x = static_cast<float>(i) * 5.4f - 16,
                    wave = std::sin(t * turn + static_cast<float>(i) * 1.9f);
        // At most 49, which puts the highest tip 5 below the top of the frame.
        const float high = 30 + 14 * std::cos(x / 12) + wave * 5;
        const Point root = feet + Point{x, 1}, tip = feet + Point{x + wave * 3, 2 - high};
        sketch.Free(Shape().Lock(root, root.Towards(tip, 0.5f) + Point{wave * -4, 0}, tip, 3.6f),
                    tint.deep.WithAlpha(90), 1.4f);
        sketch.Free(
            Shape().Lock(root, root.Towards(tip, 0.4f) + Point{wave * -3, 0}, root.Towards(tip, 0.7f), 2.2f),
            tint.plain.WithAlpha(120), 1);
    }
}

void Moment::Glints() const {
    for (int i = 0; i < 6; ++i) {
        const float own = std::fmod(t + static_cast<float>(i) * 0.37f, 1.0f);
        // The places are spread by wrapping, so number 3 stands at 8 + 15 = 23. The size is 0 at
        // both ends of the rise, which hides the restart.
        Star({8 + std::fmod(static_cast<float>(i) * 17, 36.0f), 50 - own * 36},
             2.6f * std::sin(own * turn / 2), i % 2 ? goldLight : cloud, 4, 0.2f);
    }
}

}  // namespace art
