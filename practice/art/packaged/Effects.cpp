// Large effects, by their number: one picture with all frames and a table each.

#include <array>
#include <cmath>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "practice/art/Animation.h"
#include "practice/art/Light.h"
#include "practice/art/Palette.h"
#include "practice/art/Together.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;
using namespace light;

// One row of the table. An effect lasts pictures * steps: number 17 has 4 pictures of 6 steps
// each, 24 in all. What draw gets as its moment is the share of the effect that has passed.
struct Effect {
    int number, pictures, steps;  // each picture stays for so many steps of the game
    Point feet;                   // of whom it plays on, seen from where the game starts it
    std::function<void(const Moment &, Point feet)> draw;
};

// Seven rings from 3 to 41 above the feet, widening from 7 to 16, with five leaves that circle
// them at different heights.
void Whirlwind(const Moment &m, Point feet, const Tint &tint) {
    for (int i = 0; i < 7; ++i) {
        // One whole wave over the effect, so it can repeat without a jump. The shift by height
        // makes the column bend instead of moving as one piece.
        const float up = static_cast<float>(i) / 6, sway = 3 * std::sin(m.t * turn + up * 6);
        m.Ring(feet + Point{sway, -3 - up * 38}, 7 + 9 * up, 0.3f, 2.2f, i % 2 ? tint.light : tint.plain,
               0.75f);
    }
    for (int i = 0; i < 5; ++i) {
        const float angle = m.t * turn + static_cast<float>(i) * turn / 5;
        m.sketch.Free(Shape().Oval(feet + Point{15 * std::cos(angle),
                                                -8 - static_cast<float>(i) * 7 + 4 * std::sin(angle)},
                                   2.2f, 1.1f, angle),
                      leaf);
    }
}

// The game starts them anew while they hold somebody: they stand still, or they would be a thicket.
void Vines(const Moment &m, Point feet) {
    // Two hoops of vine at different heights, each with a leaf on either side. Nothing here
    // depends on m.t, which is why the table gives this effect a single picture.
    for (float up : {4.0f, 14.0f}) {
        const Point middle = feet + Point{0, -up};
        m.sketch.Form(Shape().Ring(middle, 12.4f, 3.4f, 1.4f), {leafLight, leaf, leafDeep}, 0.5f, 0.5f);
        for (float side : {-1.0f, 1.0f})
            m.sketch.Form(Shape().Oval(middle + Point{side * 12.4f, -2 + side}, 2.8f, 1.5f, side * 0.7f),
                          {leafLight, leaf, leafDeep}, 0.5f, 0.5f);
    }
}

void Bubble(const Moment &m, Point feet, const Tint &tint) {
    const Point middle = feet + Point{0, -18};
    // The width grows by as much as the height shrinks, so the bubble wobbles without seeming to
    // swell. Body and rim must use the same beat to stay together.
    const float beat = std::sin(m.t * turn);
    m.sketch.Free(Shape().Oval(middle, 21 + beat, 24 - beat), tint.plain.WithAlpha(60));
    m.sketch.Free(Shape().Ring(middle, 21 + beat, 24 - beat, 1.8f), tint.light.WithAlpha(190));
    m.sketch.Free(Shape().Oval(middle + Point{-9, -12}, 5, 2.2f, -0.7f), cloud.WithAlpha(200));
}

void IceBlock(const Moment &m, Point feet) {
    // Seen from the feet; the block reaches from 3 below them to 43 above.
    const Point corners[]{{-16, 3}, {-18, -14}, {-14, -36}, {-2, -43}, {11, -40}, {17, -22}, {16, 3}};
    std::vector<Point> outside;
    std::vector<Shape::Joint> edge;
    for (const Point &corner : corners) {
        outside.push_back(feet + corner);
        edge.push_back({feet + corner, 0.9f});
    }
    // The first joint again, or the edge would stay open along the bottom, between the last corner
    // and the first.
    edge.push_back(edge.front());
    // Half clear, so that whoever is frozen can still be seen inside.
    m.sketch.Free(Shape().Facets(outside), tide.light.WithAlpha(110));
    m.sketch.Free(Shape().Limb(edge), cloud.WithAlpha(230));
    for (const auto &[from, to] :
         {std::pair{Point{-13, -17}, Point{-10, -35}}, std::pair{Point{-8, -19}, Point{-6, -30}},
          std::pair{Point{9, -5}, Point{12, -20}}})
        m.sketch.Free(Shape().Limb({{feet + from, 0.6f}, {feet + to, 1.3f}}), cloud.WithAlpha(190));
}

// Two who become one: their lights circle each other and rise.
void Union(const Moment &m, Point feet, const Tint &one, const Tint &other) {
    // From the oldest trace to the newest, so that the lights themselves lie on top of their
    // tails. In the first picture the older traces fall before time 0, which the formulas below
    // bear: they only continue the path backwards.
    for (int tail = 5; tail >= 0; --tail) {
        const float at = m.t - static_cast<float>(tail) * 0.03f, angle = at * turn * 2;
        for (float side : {0.0f, turn / 2}) {
            // Over the effect the radius shrinks from 17 to 4 while the pair rises by 34. The
            // angle makes two whole rounds, and the sides are half a turn apart, so the two lights
            // stay opposite each other.
            const Point place = feet + Point{(17 - 13 * at) * std::cos(angle + side),
                                             -6 - at * 34 + 4 * std::sin(angle + side)};
            m.Glow(place, 6 - static_cast<float>(tail) * 0.7f, (side > 0 ? one : other).plain, 0.75f);
            if (tail == 0) m.Star(place, 5, cloud, 4, 0.3f, angle);
        }
    }
    // Starts in the seventh of nine pictures, at m.t = 0.72 with a size of about 3.6, and grows to
    // about 7 in the last.
    if (m.t > 0.7f) m.Impact(feet + Point{0, -22}, 16 * (m.t - 0.5f), sun);
}

// The game starts it again and again while somebody sleeps: each time one more letter rises.
void Sleep(const Moment &m, Point feet) {
    const float size = 1.8f + m.t * 2.6f;
    const Point at = feet + Point{12 + m.t * 13 + std::sin(m.t * 7), -31 - m.t * 11};  // below the name
    // Four joints in one stroke, top left, top right, bottom left, bottom right, make a Z. It
    // grows from about 2 to 4 while it drifts up and to the side.
    m.sketch.Form(Shape().Limb({{at + Point{-size, -size}, 0.7f},
                                {at + Point{size, -size}, 0.7f},
                                {at + Point{-size, size}, 0.7f},
                                {at + Point{size, size}, 0.7f}}),
                  {cloud, cloudSoft, cloudShade}, 0.5f, 0.6f);
}

// A dragon of the old dynasties: no wings, a long mane, and clouds to swim in.
void Dragon(const Moment &m, const Tint &tint, const Tint &mane, float size) {
    // The middle line of the body, with share 0 at the head and 1 at the tip of the tail. All
    // parts take their places from it, so they move together. The waves run towards the tail,
    // swing wider there (28 instead of 10) and pass once per effect, which lets it repeat. It
    // starts from the origin, not from the feet.
    auto spine = [&](float share) {
        const float wave = share * 9.4f - m.t * turn;
        return Point{(80 - share * 168) * size,
                     (-64 + std::sin(wave) * (10 + 18 * share) - share * 12) * size};
    };
    constexpr int joints = 26;
    // The spine as joints with a thickness: narrower at the neck, full from about a ninth of the
    // length on, then thinning towards the tail. The added 0.6 keeps the end from vanishing. Drop
    // moves the whole line down, which the belly uses.
    auto body = [&](float thick, float drop) {
        std::vector<Shape::Joint> line;
        for (int i = 0; i <= joints; ++i) {
            const float share = static_cast<float>(i) / joints;
            line.push_back(
                {spine(share) + Point{0, drop * size},
                 (thick * std::sin(std::min(1.0f, share * 5 + 0.45f) * 1.57f) * (1.02f - share * 0.86f) +
                  0.6f) *
                     size});
        }
        return line;
    };
    // Comb and legs come before the body, which hides their roots. The spikes shrink to about half
    // their size towards the tail.
    for (int i = 2; i < joints; i += 2) {  // the comb along its back
        const float share = static_cast<float>(i) / joints;
        const Point root = spine(share);
        m.sketch.Form(Shape().Lock(root, root + Point{-2, -12} * size * (1 - share * 0.5f),
                                   root + Point{-10, -15} * size * (1 - share * 0.5f), 3.4f * size),
                      mane, 0.8f, 0.7f);
    }
    for (float leg : {0.2f, 0.55f}) {
        // The foot swings with a phase that depends on the place of the leg, so the two don't step
        // together.
        const Point hip = spine(leg), foot = hip + Point{8, 20 + 3 * std::sin(m.t * turn + leg * 9)} * size;
        Shape claw;
        claw.Limb({{hip, 5 * size}, {hip + Point{-3, 11} * size, 3.6f * size}, {foot, 2.8f * size}});
        for (float toe : {-0.8f, 0.0f, 0.8f})
            claw.Lock(foot, foot + Point{4, 1}.Turned(toe) * size, foot + Point{7, 4}.Turned(toe) * size,
                      1.7f * size);
        m.sketch.Form(std::move(claw), tint.Behind(), 1);
    }
    m.sketch.Form(Shape(2).Limb(body(9.6f, 0)), tint, 3 * size);
    // A thinner, lower line over the body, so that the back keeps its own colour.
    m.sketch.Mark(Shape().Limb(body(4.4f, 5)), paper);
    for (int i = 1; i < joints; ++i) {
        const Point at = spine(static_cast<float>(i) / joints);
        m.sketch.Mark(Shape().Limb({{at + Point{0, -3} * size, 0.5f}, {at + Point{-2, 3} * size, 0.4f}}),
                      tint.deep);
    }
    const Point tail = spine(1);
    for (float tuft : {-0.5f, 0.1f, 0.7f})
        m.sketch.Form(Shape().Lock(tail, tail + Point{-8, -2}.Turned(tuft) * size,
                                   tail + Point{-17, -4}.Turned(tuft) * size, 3 * size),
                      mane, 0.8f, 0.7f);

    // The head hangs on the start of the spine and so nods with the first wave. From here on the
    // order is mane, horns, lower jaw, skull and face, each over the one before.
    const Point head = spine(0) + Point{8, -4} * size;
    for (int i = 0; i < 5; ++i) {
        const float up = static_cast<float>(i);
        m.sketch.Form(
            Shape().Lock(head + Point{-5, -4 + up * 3} * size, head + Point{-16, -12 + up * 6} * size,
                         head + Point{-27 - up, -7 + up * 7 + 3 * std::sin(m.t * turn + up)} * size,
                         4 * size),
            mane, 1, 0.7f);
    }
    for (float side : {0.0f, 1.0f})
        m.sketch.Form(Shape()
                          .Limb({{head + Point{-1 + side * 5, -8} * size, 2 * size},
                                 {head + Point{-8 + side * 5, -17} * size, 1.6f * size},
                                 {head + Point{-6 + side * 5, -25} * size, 0.8f * size}})
                          .Limb({{head + Point{-8 + side * 5, -17} * size, 1.4f * size},
                                 {head + Point{-15 + side * 5, -20} * size, 0.7f * size}}),
                      {goldLight, gold, goldDeep}, 0.8f);
    m.sketch.Form(Shape(1.4f).Facets({head + Point{2, 3} * size, head + Point{22, 7} * size,
                                      head + Point{19, 12} * size, head + Point{0, 11} * size}),
                  tint.Behind(), 1.2f);
    // Three shapes in one form, so skull, snout and nose melt into one outline without lines
    // between them.
    m.sketch.Form(Shape(3 * size)
                      .Oval(head, 12 * size, 10 * size)
                      .Oval(head + Point{14, 1} * size, 10 * size, 5.4f * size, 0.1f)
                      .Ball(head + Point{21, -1.6f} * size, 4 * size),
                  tint, 2.4f * size);
    // White, pupil and glint, in this order, or the white would cover the others.
    m.sketch.Mark(Shape().Oval(head + Point{5, -2.6f} * size, 4 * size, 4.4f * size), cloud);
    m.sketch.Mark(Shape().Oval(head + Point{6.2f, -2} * size, 2.2f * size, 3 * size), ink);
    m.sketch.Mark(Shape().Ball(head + Point{6.8f, -3.4f} * size, 0.9f * size), cloud);
    m.sketch.Mark(Shape().Limb({{head + Point{0, -8.4f} * size, 1.1f * size},
                                {head + Point{9, -6.4f} * size, 0.9f * size}}),
                  mane.deep);
    m.sketch.Mark(Shape().Ball(head + Point{22.4f, -2} * size, 1 * size), tint.deep.Darker(0.3f));
    for (float whisker : {0.0f, 5.0f})
        m.sketch.Form(
            Shape().Lock(head + Point{20, 3 + whisker * 0.4f} * size, head + Point{30, 2 + whisker} * size,
                         head + Point{33 - whisker, 14 + whisker + 3 * std::sin(m.t * turn)} * size,
                         1.2f * size),
            {goldLight, gold, goldDeep}, 0.5f, 0.5f);
    // The clouds come last and lie before the body, so the dragon swims through them. Each has its
    // own phase of drift but makes one whole swing per effect.
    for (int i = 0; i < 5; ++i) {
        const Point cloudlet =
            Point{-70 + static_cast<float>(i) * 36, -34 + 12 * std::sin(static_cast<float>(i) * 2.1f)} * size;
        std::vector<Shape::Joint> balls;
        for (float puff : {-10.0f, 0.0f, 9.0f, 17.0f}) {
            const float drift = 4 * std::sin(m.t * turn + static_cast<float>(i));
            // A puff farther out is lowered by as much as its radius shrinks, so all have their
            // lowest point at 8.4 and the cloud gets a flat base.
            balls.push_back({cloudlet + Point{puff + drift, std::abs(puff) * 0.3f} * size,
                             (8.4f - std::abs(puff) * 0.3f) * size});
        }
        m.Smoke(balls, {cloud, cloudSoft, cloudShade}, 0.95f);
    }
}

// Marks over the heads of those who have earned them, two pictures each.
void Badge(const Moment &m, Point at) {
    // Counts on exactly ten pictures, as in the table: the moments 0.05, 0.15 and so on give
    // frames 0 to 9, and two frames share a kind from 0 to 4. Another number of pictures would
    // skip or repeat frames, and a moment of 1 would read past the five tints.
    const int frame = static_cast<int>(m.t * 10), kind = frame / 2;
    // The second picture of each pair sits 1.2 higher, so the badge hops.
    const float up = frame % 2 ? -1.2f : 0.0f;
    constexpr std::array tints{Tint{goldLight, gold, goldDeep}, Tint{lacquerLight, lacquer, lacquerDeep},
                               Tint{0xA6EFD0, 0x4FC2A0, 0x25807A}, Tint{0xE7C2FF, 0xA86BDB, 0x67399A},
                               Tint{0xA9D2FF, 0x4C86D9, 0x274C99}};
    const Tint &tint = tints[kind];
    for (float side : {-1.0f, 1.0f})
        for (float leafAt : {0.0f, 1.0f, 2.0f})
            m.sketch.Form(Shape().Oval(at + Point{side * (9 + leafAt * 0.8f), 4 - leafAt * 5 + up}, 1.5f, 3,
                                       side * (0.5f - leafAt * 0.25f)),
                          {goldLight, gold, goldDeep}, 0.5f, 0.5f);
    m.sketch.Form(
        Shape(0.6f).Patch({at + Point{-6.4f, -7 + up}, at + Point{0, -8.6f + up}, at + Point{6.4f, -7 + up},
                           at + Point{6, 1 + up}, at + Point{0, 7 + up}, at + Point{-6, 1 + up}}),
        tint, 1.2f);
    std::vector<Point> corners;
    // Each kind has one point more, from three to seven. Corners alternate between 4 and 1.7 from
    // the middle; the first is an outer one and points up.
    const int points = 3 + kind;
    for (int i = 0; i < points * 2; ++i)
        corners.push_back(at + Point{0, -1.4f + up} +
                          Point{0, i % 2 ? -1.7f : -4}.Turned(static_cast<float>(i) * turn /
                                                              static_cast<float>(points * 2)));
    m.sketch.Mark(Shape().Facets(corners), cloud);
}

// What hovers around somebody: it has its own order of frames for every deed.
void Butterflies(const Moment &m, Point feet) {
    for (int i = 0; i < 3; ++i) {
        // Three butterflies a third of a turn apart. The absolute value makes four wing beats out
        // of two waves, and flap never falls below 0.35, so the wings don't vanish when they
        // close.
        const float angle = m.t * turn + static_cast<float>(i) * turn / 3,
                    flap = 0.35f + 0.65f * std::abs(std::sin(m.t * turn * 2 + static_cast<float>(i)));
        // The height swings twice during one round, so the paths rise and dip instead of being
        // plain ovals.
        const Point at =
            feet + Point{19 * std::cos(angle), -22 + 9 * std::sin(angle * 2 + static_cast<float>(i))};
        const Tint tint = i == 0   ? Tint{0xFFDCE3, petal, petalDeep}
                          : i == 1 ? Tint{goldLight, gold, goldDeep}
                                   : Tint{0xE7C2FF, 0xA86BDB, 0x67399A};
        for (float side : {-1.0f, 1.0f})
            m.sketch.Form(Shape(0.4f)
                              .Oval(at + Point{side * 2.6f * flap, -1.4f}, 2.6f * flap, 2.6f, side * 0.5f)
                              .Oval(at + Point{side * 2 * flap, 1.6f}, 1.9f * flap, 1.8f),
                          tint, 0.6f, 0.5f);
        // The body is drawn over both wings and hides where they meet.
        m.sketch.Free(Shape().Limb({{at + Point{0, -2}, 0.6f}, {at + Point{0, 2.4f}, 0.5f}}), ink);
    }
}

// Who calls a dragon: seven lights circle a star that breathes.
void Call(const Moment &m, Point at) {
    constexpr int lights = 7;
    // From 0 to 1 and back to 0 over the effect, so the star ends as large as it began.
    const float breath = 0.5f - 0.5f * std::cos(m.t * turn);
    m.Glow(at, 30 + 6 * breath, sun.deep, 0.3f);
    m.Glow(at, 16 + 4 * breath, sun.plain, 0.6f);
    for (int i = 0; i < lights; ++i) {
        // Each light goes only as far as the place of the next one. As they all look alike, the
        // effect can repeat after a seventh of a round.
        const float angle = (static_cast<float>(i) + m.t) * turn / lights;
        const Point place = at + Point{34 * std::sin(angle), -13 * std::cos(angle)};
        // Lights at the bottom of the oval count as near and are drawn at 1.1, those at the top at
        // 0.5.
        const float near = 0.8f - 0.3f * std::cos(angle);
        m.Glow(place, 7 * near, fire.plain, 0.7f);
        m.Star(place, 6 * near, sun.light);
    }
    m.Star(at, 24 + 6 * breath, sun.plain, 4, 0.12f);
    // Turned by an eighth, so that its four points stand between those of the larger star.
    m.Star(at, 11 + 2 * breath, sun.light, 4, 0.2f, turn / 8);
    m.Star(at, 12 + 3 * breath, cloud, 4, 0.18f);
}

// The table is built once, at the first call, and stays until the program ends, so references to
// its rows may be kept. Drawings that don't name their point ignore the feet and draw around the
// origin.
const std::vector<Effect> &Effects() {
    static const std::vector<Effect> effects{
        {17,
         4,
         6,
         {0, 77},
         [](auto &m, Point) {
             Dragon(m, {0xC9F7A8, 0x5FBF6E, 0x2A7C62}, {goldLight, 0xFFB03A, 0xD4602F}, 1);
         }},
        {18,
         6,
         3,
         {0, 0},
         [](auto &m, Point) {
             m.Impact({0, 0}, 11, sun);
             // The rays move outwards and grow longer while they thin from about 1.6 to 0.2.
             m.Rays({0, 0}, 4 + 12 * m.t, 8 + 16 * m.t, 5, 1.4f * (1 - m.t) + 0.2f, sprout.plain);
         }},
        {19, 7, 3, {5, -10}, [](auto &m, Point feet) { m.Dust(feet, 17, dust); }},
        {20, 8, 3, {3, -5}, Call},
        {21,
         8,
         3,
         {10, -15},
         [](auto &m, Point feet) {
             // The ring widens from 8 to 24 while it gets thinner and fades.
             m.Ring(feet, 8 + 16 * m.t, 0.5f, 3 * (1 - m.t) + 0.4f, sprout.plain, Fade(m.t, 0.3f));
             m.Motes(feet, sprout, 14, 34, 8, 3);
         }},
        {22,
         7,
         3,
         {4, -24},
         [](auto &m, Point feet) {
             m.Dust(feet, 20, {cloud, cloudSoft, cloudShade});
         }},
        {23, 8, 2, {0, -6}, [](auto &m, Point feet) { Whirlwind(m, feet, tide); }},
        {25,
         4,
         6,
         {0, 77},
         [](auto &m, Point) {
             Dragon(m, {0xFFC2A8, 0xE8564A, 0x9C2A3B}, {goldLight, gold, goldDeep}, 0.8f);
         }},
        {32, 1, 5, {0, -14}, [](auto &m, Point feet) { Vines(m, feet); }},
        {33, 6, 3, {0, -27}, [](auto &m, Point feet) { Bubble(m, feet, tide); }},
        {34, 9, 4, {0, -2}, [](auto &m, Point feet) { Union(m, feet, fire, tide); }},
        {38, 9, 4, {0, -2}, [](auto &m, Point feet) { Union(m, feet, star, sprout); }},
        {39,
         8,
         3,
         {0, 10},
         [](auto &m, Point feet) {
             m.Flames(feet, fire);
             m.Motes(feet, sun, 14, 40, 7, 2.6f);
         }},
        {41, 9, 4, {0, 10}, [](auto &m, Point feet) { Sleep(m, feet); }},
        {105,
         8,
         4,
         {0, -10},
         [](auto &m, Point feet) {
             Whirlwind(m, feet, star);
             m.Motes(feet, star, 12, 36, 5, 2.4f);
         }},
        {106, 10, 1, {0, 0}, [](auto &m, Point feet) { Badge(m, feet); }},
        {107, 8, 2, {0, -15}, [](auto &m, Point feet) { Whirlwind(m, feet, sun); }},
        {199, 1, 5, {0, 0}, [](auto &m, Point feet) { IceBlock(m, feet); }},
        {254, 9, 4, {15, 25}, [](auto &m, Point feet) { Butterflies(m, feet); }},
    };
    return effects;
}

}  // namespace

void DrawFamily(const Folder &folder) {
    Together painting;
    for (const Effect &effect : Effects()) {
        // Each effect gets an animation and sketches of its own, so the tasks share nothing that
        // they change. They hold the row and the folder by reference.
        painting.Start([&effect, &folder] {
            Animation animation;
            for (int picture = 0; picture < effect.pictures; ++picture) {
                Sketch sketch;
                effect.draw(
                    {sketch, (static_cast<float>(picture) + 0.5f) / static_cast<float>(effect.pictures)},
                    effect.feet);
                animation.Add(std::move(sketch));
                // Each picture is entered once for every step that it stays: number 19, with 7
                // pictures of 3 steps, gets 0, 0, 0, 1, 1, 1 and so on, 21 entries in all.
                animation.sequence.insert(animation.sequence.end(), effect.steps, picture);
            }
            constexpr int lastPlain = 200, everyDeed = -502;  // beyond, frames belong to what somebody does
            // Of the effects in the table only 254 lies beyond the limit. The mark must follow all
            // its frames, so it is added after the loop.
            if (effect.number > lastPlain) animation.sequence.push_back(everyDeed);
            animation.Save(folder, "/effectdata/" + std::to_string(effect.number), "res/x4");
        });
    }
    // Has to stay before the return, because the tasks still use the folder that the caller
    // passed.
    painting.Finish();
}

}  // namespace art
