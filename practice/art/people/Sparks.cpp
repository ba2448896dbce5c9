/*
 * Draws short animated effects, such as bursts, signs and sweeps of light, and returns their
 * frames in a table by effect number. Effects builds the list once: each entry says how many
 * pictures it has, how long each stays, and which function draws it. DrawSparks calls that
 * function for every picture with a fresh sketch and a time between 0 and 1, then stores the
 * album's frame as often as the picture has steps. The drawing functions keep no state between
 * pictures, so whatever moves is worked out from the time alone.
 */
#include "practice/art/people/Sparks.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>

#include "practice/art/Light.h"
#include "practice/art/Palette.h"

namespace art {
namespace {

using namespace palette;
using namespace light;

using Draw = std::function<void(const Moment &)>;

// The number is the key in the finished table. Two entries with the same number would not replace
// each other: the frames of the second would follow those of the first.
struct Effect {
    int number, pictures, steps;  // each picture stays for so many steps
    Draw draw;
};

// Up is negative, so this lies 26 above the point where the game puts the effect.
constexpr Point chest{0, -26};
// Effects that follow somebody subtract this from their heights to make up for it.
constexpr float lift = 12;  // the game puts what follows somebody so much lower
// The order sets the numbers: race 0, 1 or 2 is added to the first number of each kind of effect
// below.
constexpr const Tint *races[]{&sun, &tide, &star};

// Squeezes a glow into a thin upright line while stars fly apart. Halfway through, thin is 0.5, so
// the outer oval is 9 * 0.25 + 0.6 = 2.85 wide and 18 high. The small constants keep the line from
// vanishing before the last picture.
void Vanish(const Moment &m, const Tint &tint) {
    const float thin = 1 - m.t;
    m.sketch.Free(Shape().Oval(chest, 9 * thin * thin + 0.6f, 12 + 12 * m.t),
                  tint.plain.WithAlpha(Alpha(0.55f * thin)), 4 * thin + 0.5f);
    m.sketch.Free(Shape().Oval(chest, 3.4f * thin + 0.3f, 10 + 14 * m.t),
                  cloud.WithAlpha(Alpha(Fade(m.t, 0.5f))), 1.4f);
    for (int i = 0; i < 6; ++i) {
        const Point out = Point{0, -1}.Turned(static_cast<float>(i) * turn / 6 + 0.4f);
        m.Star(chest + Point{out.x * 13, out.y * 17} * (0.3f + 0.7f * m.t), 2.6f * thin + 0.2f,
               i % 2 ? tint.plain : cloud);
    }
}

// A blade of light along an arc that closes up behind the hand.
void Swing(const Moment &m, const Tint &tint, float radius, float from, float to) {
    // The head starts well ahead and arrives at t = 0.55, while the tail waits until t = 0.2 and
    // then catches up. With five pictures the blade covers 0 to 0.55 of the arc at first, 0.375 to
    // 0.95 in the middle and 0.875 to 1 at last. Since both are interpolated, from may be larger
    // than to, as it is for kicks, which sweep upwards.
    const float head = std::lerp(from, to, std::min(1.0f, 0.45f + m.t)),
                tail = std::lerp(from, to, std::max(0.0f, m.t * 1.25f - 0.25f));
    for (int layer = 0; layer < 3; ++layer) {
        std::vector<Point> outside, inside;
        constexpr int steps = 10;
        for (int i = 0; i <= steps; ++i) {
            const float share = static_cast<float>(i) / steps, angle = std::lerp(tail, head, share);
            // The sine is 0 at the tail, largest at about 0.6 of the way and still about 0.5 at
            // the head, so the blade tapers backwards only. Later layers are narrower but share
            // the outer edge, which leaves the brightest light there. Starting from 1.1 keeps the
            // width above 0 for any t up to 1.
            const float width = radius * 0.42f * std::sin(share * 2.6f) *
                                (1 - 0.3f * static_cast<float>(layer)) * (1.1f - m.t);
            const Point out{std::cos(angle), std::sin(angle)};
            outside.push_back(out * radius);
            inside.push_back(out * (radius - width));
        }
        // The inner edge goes in backwards to close the outline; in the same order as the outer
        // one, the outline would cross itself.
        outside.insert(outside.end(), inside.rbegin(), inside.rend());
        const Colour colour = layer == 0 ? tint.deep : layer == 1 ? tint.plain : cloud;
        m.sketch.Free(Shape().Facets(outside), colour.WithAlpha(Alpha(0.9f * Fade(m.t, 0.4f))));
    }
}

// Brackets on the ground around what was chosen.
void Marker(const Moment &m, const Tint &tint) {
    // Draws in from 12 to 9 and out again within one round, so the last picture leads smoothly
    // back to the first.
    const float far = 12 - 3 * std::fabs(std::sin(m.t * turn / 2));
    m.Ring({0, 0}, far, 0.36f, 1.5f, tint.plain, 0.4f);
    for (float side : {-1.0f, 1.0f})
        m.sketch.Form(
            Shape().Limb(
                {{{side * far, -2.8f}, 0.7f}, {{side * (far + 1.8f), 0}, 0.9f}, {{side * far, 2.8f}, 0.7f}}),
            tint, 0.5f, 0.6f);
}

// A hopping bubble with one character in it, over the heads of those who have a task.
using Letter = void (*)(Shape &shape, float up);
// The letter gets the height of the bubble's middle and must place its strokes relative to it, or
// they would not hop along. Letter is a plain function pointer, so a lambda passed here cannot
// capture anything.
void Sign(const Moment &m, Colour colour, Letter letter) {
    const float up = -4 - 3 * std::fabs(std::sin(m.t * turn / 2));  // not on the name
    m.sketch.Form(Shape(1).Ball({0, up}, 7).Limb({{{0, 4 + up}, 2.6f}, {{0, 9 + up}, 0.4f}}),
                  {cloud, paper, cloudShade}, 1);
    Shape shape;
    letter(shape, up);
    m.sketch.Mark(std::move(shape), colour);
}

// Built on the first call and kept from then on, so the reference stays valid. Numbers are the
// game's own, and the order of entries matters only if two share a number.
const std::vector<Effect> &Effects() {
    static const std::vector<Effect> effects = [] {
        std::vector<Effect> all{
            {1, 4, 2, [](auto &m) { m.Motes({}, sprout, 9, 30, 5, 2); }},
            {8, 6, 3,
             [](auto &m) {
                 m.Impact(chest, 11, {0xFFE3D6, lacquerLight, lacquer});
             }},
            {11, 8, 3,
             [](auto &m) {  // hearts rise from whoever has eaten well
                 for (int i = 0; i < 3; ++i) {
                     // Each heart runs a third of a round apart and starts again at the bottom. As
                     // its size is smallest at both ends of its way, the jump back hardly shows.
                     const float own = std::fmod(m.t + static_cast<float>(i) * 0.34f, 1.0f),
                                 size = 2.4f * std::sin(own * turn / 2) + 0.3f;
                     const Point at{static_cast<float>(i - 1) * 8 + 1.6f * std::sin(own * 6),
                                    -8 - lift - own * 26};
                     Shape heart;
                     heart.Ball(at + Point{-0.5f, 0} * size, size * 0.6f)
                         .Ball(at + Point{0.5f, 0} * size, size * 0.6f);
                     heart.Facets({at + Point{-1, 0.25f} * size, at + Point{1, 0.25f} * size,
                                   at + Point{0, 1.3f} * size});
                     m.sketch.Form(std::move(heart), {petal, petalDeep, lacquer}, 0.5f, 0.5f);
                 }
             }},
            {55, 6, 3,
             [](auto &m) {
                 m.Impact({0, -6}, 7, sun);
             }},
            {60, 7, 3, [](auto &m) { Vanish(m, tide); }},
            {70, 5, 3,
             [](auto &m) {
                 m.Star({0, 0}, 5 * std::sin(m.t * turn / 2), sun.plain);
                 m.Star({0, 0}, 3 * std::sin(m.t * turn / 2), cloud);
             }},
            {77, 6, 3,
             [](auto &m) {
                 for (int i = 0; i < 7; ++i) {
                     // Seven splinters fly outwards evenly, while the squared term pulls them down
                     // ever faster: at t = 0.5 they are 11 out, 2 lower and half their size.
                     const Point out = Point{0, -1}.Turned(static_cast<float>(i) * turn / 7 + 0.3f);
                     m.Star(out * (4 + 14 * m.t) + Point{0, 8 * m.t * m.t}, 4 * (1 - m.t),
                            i % 2 ? tide.plain : tide.light, 3, 0.4f, m.t * 3 + static_cast<float>(i));
                 }
             }},
            {80, 5, 3, [](auto &m) { m.Impact(chest, 8, sun); }},
            {81, 5, 3, [](auto &m) { m.Impact(chest, 9, fire); }},
            {92, 8, 3, [](auto &m) { m.Dust({}, 26, dust); }},
            {98, 8, 3,
             [](auto &m) {
                 const Point at{6 * m.t, -18 * m.t};
                 m.sketch.Form(Shape().Oval(at, 3, 2.2f, 0.5f + m.t * 5), {leafLight, leaf, leafDeep}, 0.7f,
                               0.6f);
                 // Two sparks lag behind the leaf, at three quarters and half of its way and
                 // slightly lower. At t = 0.5 the leaf is at (3, -9) and they are at (2.25, -5.75)
                 // and (1.5, -2.5).
                 for (float back : {0.25f, 0.5f})
                     m.Star(at * (1 - back) + Point{0, 4 * back}, 2.4f * (1 - m.t), sun.plain);
             }},
            {102, 8, 3, [](auto &m) { m.Explosion(chest, 19, fire); }},
            {104, 8, 3,
             [](auto &m) {
                 for (float late : {0.0f, 0.3f}) {
                     // The second ring starts later; until then its own time is negative and it is
                     // left out. With eight pictures it first shows in the third, at t = 0.3125.
                     const float own = m.t - late;
                     if (own >= 0)
                         m.Ring({0, -2 - lift - own * 30}, 12 - own * 4, 0.34f, 2 * (1 - own) + 0.4f,
                                sprout.plain, Fade(own, 0.3f));
                 }
                 m.Motes({0, -lift}, sprout, 8, 28, 4, 1.8f);
             }},
            {109, 10, 3,
             [](auto &m) {
                 // The pillar opens along a quarter of a sine wave until t = 0.625, and the last
                 // factor then takes its width away. The inner, whiter pillar uses half of the
                 // same width, so both open and close together.
                 const float wide = 9 * std::sin(std::min(1.0f, m.t * 1.6f) * turn / 4) * Fade(m.t, 0.6f);
                 m.sketch.Free(Shape().Limb({{{0, -2 - lift}, wide}, {{0, -52 - lift}, wide * 0.8f}}),
                               sun.plain.WithAlpha(120), wide * 0.7f);
                 m.sketch.Free(Shape().Limb({{{0, -2 - lift}, wide * 0.5f}, {{0, -52 - lift}, wide * 0.4f}}),
                               cloud.WithAlpha(180), wide * 0.4f);
                 m.Ring({0, -1 - lift}, 6 + 10 * m.t, 0.34f, 1.4f, sun.light, Fade(m.t, 0.3f));
                 m.Motes({0, -lift}, sun, 12, 44, 6, 2.2f);
             }},
            {111, 6, 3,
             [](auto &m) {
                 std::vector<Shape::Joint> balls;
                 // The puffs drift apart as they shrink: at t = 0.5 they sit at -9.5, -5 and 0.1,
                 // with the middle one the largest at 1.4.
                 for (float puff : {-3.0f, 0.0f, 3.4f})
                     balls.push_back(
                         {{-5 + puff * (1 + m.t), 2 * m.t}, (2.8f - std::abs(puff) * 0.3f) * (1 - m.t)});
                 m.Smoke(balls, {cloud, cloudSoft, cloudShade}, 0.8f);
             }},
            {113, 8, 3,
             [](auto &m) {
                 for (int i = 0; i < 3; ++i) {
                     // One full circle per round, with the stars a third apart, so it repeats
                     // without a jump. The flat ellipse looks like a circle seen from the side:
                     // where the sine is positive a star is lower, nearer and therefore larger.
                     const float angle = (m.t + static_cast<float>(i) / 3) * turn;
                     const Point at{11 * std::cos(angle), -48 + 3.4f * std::sin(angle)};
                     // Dark and 0.8 larger than the gold star drawn after it, which leaves an
                     // outline.
                     m.Star(at, 3.4f + 0.6f * std::sin(angle), ink, 5, 0.5f, angle);
                     m.Star(at, 2.6f + 0.6f * std::sin(angle), gold, 5, 0.5f, angle);
                 }
             }},
            {114, 8, 3,
             [](auto &m) {
                 for (int i = 0; i < 4; ++i) {
                     // Each glint twinkles in its own place and its own time. The remainder keeps
                     // the sine within its positive half, so sizes never turn negative.
                     const float own =
                         std::sin(std::fmod(m.t + static_cast<float>(i) * 0.29f, 1.0f) * turn / 2);
                     const Point at{std::array{-11.0f, 8.0f, -5.0f, 12.0f}[i],
                                    std::array{-9.0f, -31.0f, -37.0f, -15.0f}[i]};
                     m.Star(at, 4.2f * own, sun.plain, 4, 0.16f);
                     m.Star(at, 2.4f * own, cloud, 4, 0.2f);
                 }
             }},
            {131, 6, 2,
             [](auto &m) {
                 m.Flames({0, -lift}, fire);
             }},
            {132, 4, 2, [](auto &m) { m.Motes({}, tide, 11, 34, 3, 1.9f); }},
            {134, 8, 3,
             [](auto &m) {
                 m.Ring({0, 0}, 4 + 7 * m.t, 0.38f, 1.6f * (1 - m.t) + 0.4f, sun.light, Fade(m.t, 0.4f));
                 // The arrow starts high, comes down until the middle of the round and goes up
                 // again; its tip moves between -7 and -3.
                 const float drop = std::fabs(std::cos(m.t * turn / 2)) * 4;
                 m.sketch.Form(Shape().Facets({{-3.6f, -9 - drop}, {3.6f, -9 - drop}, {0, -3 - drop}}),
                               {goldLight, gold, goldDeep}, 0.6f, 0.7f);
             }},
            {135, 8, 3,
             [](auto &m) {
                 Marker(m, {lacquerLight, lacquer, lacquerDeep});
             }},
            {136, 8, 3,
             [](auto &m) {
                 Marker(m, {goldLight, gold, goldDeep});
             }},
            {153, 6, 2, [](auto &m) { m.Inwards({}, sun, 15); }},
            {154, 6, 2, [](auto &m) { m.Inwards({}, star, 17); }},
            {167, 8, 3, [](auto &m) { m.Explosion({}, 15, fire); }},
            {173, 9, 3,
             [](auto &m) {
                 Vanish(m, sun);
                 m.Ring({0, -1}, 4 + 12 * m.t, 0.34f, 1.8f * (1 - m.t) + 0.3f, tide.plain, Fade(m.t, 0.2f));
             }},
            // The game counts these from 0: it has 57, 62 and 98.
            {58, 6, 5,
             [](auto &m) {  // something new
                 Sign(m, lacquer, [](Shape &shape, float up) {
                     shape.Limb({{{0, up - 3.8f}, 1.5f}, {{0, up + 0.6f}, 0.9f}}).Ball({0, up + 3.6f}, 1.2f);
                 });
             }},
            {63, 6, 5,
             [](auto &m) {  // well done
                 Sign(m, leafDeep, [](Shape &shape, float up) {
                     shape.Limb({{{-3.2f, up + 0.2f}, 1}, {{-0.8f, up + 2.8f}, 1}, {{3.4f, up - 2.8f}, 1}});
                 });
             }},
            {99, 6, 5,
             [](auto &m) {  // go on
                 Sign(m, goldDeep, [](Shape &shape, float up) {
                     for (float dot : {-3.2f, 0.0f, 3.2f}) shape.Ball({dot, up}, 1.1f);
                 });
             }},
            {spark::flash, 8, 3,
             [](auto &m) {
                 m.Glow({0, -24}, 34 * std::sin(m.t * turn / 2), sun.light, 0.95f);
                 m.Glow({0, -24}, 15 * std::sin(m.t * turn / 2), cloud, 1);
                 m.Rays({0, -24}, 6 + 10 * m.t, 16 + 26 * m.t, 12, 1.6f * (1 - m.t) + 0.2f, cloud, m.t);
             }},
            {spark::shield, 8, 3,
             [](auto &m) {
                 m.sketch.Free(Shape().Oval(Point{0, -18}, 17, 21),
                               tide.plain.WithAlpha(Alpha(0.25f * Fade(m.t, 0.4f))));
                 // 17 * 1.22 is about 20.7, so the rim follows the oval of 17 by 21 inside it.
                 m.Ring({0, -18}, 17, 1.22f, 1.6f, tide.light, Fade(m.t, 0.3f));
             }},
        };
        for (int race = 0; race < 3; ++race) {
            // Captured by value, because the functions outlive this loop. Each kind takes three
            // numbers in a row, which must not overlap those of another entry.
            const Tint tint = *races[race];
            all.push_back({spark::swing + race, 5, 2, [tint](auto &m) { Swing(m, tint, 15, -1, 0.9f); }});
            all.push_back({spark::kick + race, 5, 2, [tint](auto &m) { Swing(m, tint, 18, 1.5f, -0.5f); }});
            all.push_back({spark::gather + race, 6, 3, [tint](auto &m) { m.Inwards({}, tint, 12); }});
            all.push_back({spark::muzzle + race, 5, 2, [tint](auto &m) {
                               m.Blast({0, 0}, 8 * (1 - m.t) + 1, tint, 6, 0.4f, m.t);
                               m.Ring({2 + 4 * m.t, 0}, 4 + 5 * m.t, 1.3f, 1.4f * (1 - m.t) + 0.2f,
                                      tint.light, Fade(m.t, 0.3f));
                           }});
            all.push_back({spark::hit + race, 6, 3, [tint](auto &m) {
                               m.Impact({0, -4}, 12, tint);  // the game puts its foot there
                           }});
        }
        return all;
    }();
    return effects;
}

}  // namespace

// An effect's list is as long as its pictures times its steps: number 1 has 4 pictures of 2 steps,
// so 8 entries, in pairs of the same frame.
SparkTable DrawSparks(Album &album) {
    SparkTable table;
    for (const Effect &effect : Effects()) {
        for (int picture = 0; picture < effect.pictures; ++picture) {
            Sketch sketch;
            // The time is taken from the middle of each picture, so four pictures get 0.125,
            // 0.375, 0.625 and 0.875. It never reaches 0 or 1, where many of the shapes above
            // would have no size.
            effect.draw({sketch, (static_cast<float>(picture) + 0.5f) / static_cast<float>(effect.pictures)});
            constexpr int largest = 700;  // the sheets are for what is seen all the time
            const Album::Frame frame = album.Add(std::move(sketch), largest);
            // Appends, so pictures have to be drawn in the order in which they are shown.
            table[effect.number].insert(table[effect.number].end(), effect.steps, frame);
        }
    }

    return table;
}

}  // namespace art
