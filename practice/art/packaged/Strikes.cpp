// The great strokes: strips of frames in the sizes that the game cuts them to.

#include <array>
#include <cmath>
#include <functional>
#include <string>
#include <tuple>
#include <vector>

#include "practice/art/Frames.h"
#include "practice/art/Light.h"
#include "practice/art/Palette.h"
#include "practice/art/Together.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;
using namespace light;

using Draw = std::function<void(const Moment &, Point middle, const Tint &)>;

// An entry gives one numbered file, and another for each number in `copies`. It may stop after
// `draw`, as the last two fields have defaults.
struct Strike {
    int row;
    FrameSize size;
    int count;
    Tint tint;
    Draw draw;
    std::vector<int> copies = {};  // the same in another colour
    float lift = 0;                // of its middle: the game puts the frame's own below the hands
};
constexpr float toTheHands = 9;

// Capitals for the ribbon after a battle, as strokes in a box of 6 by 8.
void Letter(Sketch &sketch, char32_t letter, Point at, const Tint &tint) {
    // Each inner list is one stroke, drawn without a break. y grows downwards from the top of the
    // letter, so accents have negative y: the highest, on Ắ, reaches -5.8, which is 7.25 pixels
    // above the capital after scaling by 1.25.
    const auto strokes = [letter]() -> std::vector<std::vector<Point>> {
        switch (letter) {
            case U'T': return {{{0, 0}, {6, 0}}, {{3, 0}, {3, 8}}};
            case U'H': return {{{0, 0}, {0, 8}}, {{5.4f, 0}, {5.4f, 8}}, {{0, 4}, {5.4f, 4}}};
            case U'U': return {{{0, 0}, {0, 5.6f}, {2.7f, 8}, {5.4f, 5.6f}, {5.4f, 0}}};
            case U'N': return {{{0, 8}, {0, 0}, {5.4f, 8}, {5.4f, 0}}};
            case U'G':
                return {{{5.4f, 1.4f},
                         {2.8f, 0},
                         {0, 2.6f},
                         {0, 5.6f},
                         {2.8f, 8},
                         {5.4f, 6.8f},
                         {5.4f, 4.4f},
                         {3.4f, 4.4f}}};
            case U'O':
                return {{{2.8f, 0}, {0, 2.6f}, {0, 5.4f}, {2.8f, 8}, {5.6f, 5.4f}, {5.6f, 2.6f}, {2.8f, 0}}};
            case U'Ò':
                return {{{2.8f, 0}, {0, 2.6f}, {0, 5.4f}, {2.8f, 8}, {5.6f, 5.4f}, {5.6f, 2.6f}, {2.8f, 0}},
                        {{1.6f, -4}, {3.4f, -2.8f}}};
            case U'Ắ':
                return {{{0, 8}, {2.8f, 0}, {5.6f, 8}},
                        {{1, 5}, {4.6f, 5}},
                        {{1, -3}, {2.8f, -2}, {4.6f, -3}},
                        {{2.6f, -4.4f}, {4.4f, -5.8f}}};
            // Any letter without a case becomes a plain A. HÒA and THUA count on that for their
            // last letter, so a new word may need new cases.
            default: return {{{0, 8}, {2.8f, 0}, {5.6f, 8}}, {{1, 5}, {4.6f, 5}}};
        }
    }();
    Shape shape;
    for (const auto &stroke : strokes) {
        std::vector<Shape::Joint> line;
        for (Point point : stroke) line.push_back({at + point * 1.25f, 1.1f});
        shape.Limb(line);
    }
    sketch.Form(std::move(shape), tint, 0.8f);
}

void Ribbon(const Moment &m, Point middle, const Tint &tint, std::u32string_view word) {
    // The band takes its width from the frame: 111 wide gives 55.5 - 9 = 46.5, and the tails at
    // half + 8 stop 1 pixel from the edge. `wave` has two states, for the two pictures of a
    // ribbon.
    const float half = middle.x - 9, wave = m.t < 0.5f ? 0.0f : 1.0f;
    // The tails come first, since the band has to cover their inner ends, which lie 6 pixels
    // inside its own.
    for (float side : {-1.0f, 1.0f})
        m.sketch.Form(
            Shape().Facets(
                {middle + Point{side * (half - 6), -2 + wave}, middle + Point{side * (half + 8), -1 - wave},
                 middle + Point{side * (half + 3), 5}, middle + Point{side * (half + 8), 11 - wave},
                 middle + Point{side * (half - 6), 10 + wave}}),
            tint.Behind(), 1);
    m.sketch.Form(
        Shape(0.6f).Patch({middle + Point{-half, -7}, middle + Point{0, -9 - wave}, middle + Point{half, -7},
                           middle + Point{half, 7}, middle + Point{0, 5 - wave}, middle + Point{-half, 7}}),
        tint, 1.4f);
    constexpr float step = 10.4f;
    // Centres the word: three letters in a frame of 111 start at 55.5 - 15.6 + 1.4 = 41.3, the 1.4
    // being about half the gap between letters. The word is UTF-32, so an accented capital counts
    // as one.
    float x = middle.x - step * static_cast<float>(word.size()) / 2 + 1.4f;
    for (char32_t letter : word) {
        Letter(m.sketch, letter, {x, middle.y - 6 - wave}, {cloud, paper, goldLight});
        x += step;
    }
}

// Light that whirls around somebody whose feet are at `feet`.
void Whirl(const Moment &m, Point feet, const Tint &tint, float width, float height, float strength) {
    m.sketch.Free(Shape().Oval(feet + Point{0, -height * 0.46f}, width, height * 0.5f),
                  tint.plain.WithAlpha(Alpha(0.22f * strength)), width * 0.5f);
    for (int i = 0; i < 4; ++i) {
        const float up = std::fmod(m.t + static_cast<float>(i) * 0.25f, 1.0f);
        // The sine over half a turn is 0 at the feet and at the top, so a ring is invisible at the
        // moment it jumps back down.
        m.Ring(feet + Point{0, -up * height * 0.86f}, width * (1 - 0.35f * up), 0.28f, 2.4f * (1 - up) + 0.6f,
               i % 2 ? tint.light : tint.plain, strength * std::sin(up * turn / 2));
    }
    m.Motes(feet, tint, width * 0.9f, height * 0.9f, 6, 2.4f * strength);
}

void Ball(const Moment &m, Point middle, const Tint &tint, float radius) {
    // Both movements close after one round: the beat is a whole sine, and the star of 8 points
    // turns by an eighth. With a radius of 22 the glow grows to 22 * 1.35 * 1.08 = 32.1, just
    // under half of the 65 pixel frame.
    const float beat = 1 + 0.08f * std::sin(m.t * turn);
    m.Glow(middle, radius * 1.35f * beat, tint.plain, 0.7f);
    m.Star(middle, radius * 1.25f, tint.deep, 8, 0.72f, m.t * turn / 8);
    // The balls shrink towards the white core and shift up and to the right, each still within the
    // one before. Another order would hide the core.
    m.sketch.Free(Shape().Ball(middle, radius * 0.84f), tint.plain);
    m.sketch.Free(Shape().Ball(middle + Point{0.12f, -0.12f} * radius, radius * 0.6f), tint.light);
    m.sketch.Free(Shape().Ball(middle + Point{0.16f, -0.16f} * radius, radius * 0.34f), cloud);
}

// From the edge to the middle of a ray.
std::array<std::pair<float, Colour>, 4> Coats(const Tint &tint) {
    // Widest first, as callers paint in this order and each coat has to leave the rim of the last
    // one showing.
    return {{{1.0f, tint.deep.WithAlpha(170)}, {0.78f, tint.plain}, {0.5f, tint.light}, {0.26f, cloud}}};
}

// A ray that fills its frame from edge to edge, so that pieces join. It flickers, and thins out in the end.
void Ray(const Moment &m, Point middle, const Tint &tint, float from, float to) {
    const bool isEnding = m.t >= 0.5f;
    // At beats 0, 0.25, 0.5 and 0.75 the half height is 22, 18.9, 9 and 7.7: two flickers at full
    // strength, then two of the thin end.
    const float beat = std::fmod(m.t * 4, 2.0f) < 1 ? 1.0f : 0.86f, half = (isEnding ? 9.0f : 22.0f) * beat;
    for (auto [share, colour] : Coats(tint)) {
        const float high = half * share;
        m.sketch.Free(Shape().Facets({{from, middle.y - high},
                                      {to, middle.y - high},
                                      {to, middle.y + high},
                                      {from, middle.y + high}}),
                      colour);
    }
}

// What a hunter's vessel looks like, closed at first, then open, then with something inside.
void Vessel(const Moment &m, Point foot, const Tint &tint, bool isRound) {
    const int frame = static_cast<int>(std::lround(m.t * 5));
    // The body shakes by 1.4 in frames 3 and 4, the neck by 1.6 times and the lid by 1.8 times as
    // much, so the top sways most. `wide` follows the frame: 36 across gives 18 - 5 = 13.
    const float shake = frame == 3 ? -1.4f : frame == 4 ? 1.4f : 0.0f, wide = foot.x - 5;
    m.sketch.Form(
        Shape(2)
            .Oval(foot + Point{shake, -12}, wide, isRound ? 11.0f : 10.0f)
            .Limb({{foot + Point{shake, -19}, wide * 0.55f}, {foot + Point{shake * 1.6f, -25}, wide * 0.5f}}),
        tint, 1.8f);
    m.sketch.Mark(Shape().Limb({{foot + Point{-20, -12}, 1.6f}, {foot + Point{20, -12}, 1.6f}}), gold);
    const Point lid =
        foot + Point{shake * 1.8f + (frame == 1 || frame == 2 ? 6.0f : 0.0f), frame == 1   ? -33.0f
                                                                              : frame == 2 ? -31.0f
                                                                                           : -28.0f};
    // The glow goes between body and lid, so that the lifted lid stays in front of it.
    if (frame == 1 || frame == 2) m.Glow(foot + Point{0, -28}, 8, sun.plain, 0.9f);
    m.sketch.Form(
        Shape(0.6f).Oval(lid, wide * 0.62f, 2.6f, frame == 1 ? 0.6f : 0.0f).Ball(lid + Point{0, -2.6f}, 1.7f),
        {goldLight, gold, goldDeep}, 0.8f);
}

// The funnel that pulls everybody into the vessel.
void Funnel(const Moment &m, Point middle, const Tint &tint) {
    const int frame = static_cast<int>(std::lround(m.t * 6));
    // The share of the height that is left: 1, 1, 0.7, 0.55, 0.39 and 0.23 over the six frames. A
    // seventh would still get 0.07, but an eighth would fall below 0.
    const float left = frame < 2 ? 1.0f : frame == 2 ? 0.7f : 0.55f - 0.16f * static_cast<float>(frame - 3);
    for (int i = 0; i < 7; ++i) {
        const float up = static_cast<float>(i) / 6,
                    wobble = std::sin(up * 5 + (frame % 2 ? 2.0f : 0.0f)) * 4 * left;
        // The lowest ring stays 42 below the middle and the others sink towards it. At full size
        // the top ring has a radius of 27, and with a wobble of up to 4 it keeps within half of
        // the 64 pixel frame.
        m.Ring({middle.x + wobble, middle.y + 42 - up * 84 * left}, (6 + 20 * up) * left + 1, 0.32f, 4 * left,
               i % 2 ? tint.light : tint.plain, 0.85f);
    }
}

const std::vector<Strike> &Strikes() {
    // Built at the first call and kept until the program ends, as the jobs in DrawFamily hold
    // references into it. Rows 0 to 28 and copies 29 to 52 use each number once; a number used
    // twice would have two jobs save under one name.
    static const std::vector<Strike> strikes{
        {0, {68, 65}, 4, sun, [](auto &m, Point c, auto &tint) { Ball(m, c, tint, 22); }, {29}},
        {1,
         {30, 30},
         4,
         sun,
         [](auto &m, Point c, auto &tint) {
             for (auto [share, colour] :
                  {std::pair{1.0f, tint.deep.WithAlpha(170)}, {0.72f, tint.plain}, {0.4f, Colour(cloud)}}) {
                 // Swings between 7 and 9 pixels for the outer coat. The facets run 1 pixel past
                 // both sides of the 30 pixel frame, so that neighbouring pieces join without a
                 // seam.
                 const float high = (8 + std::sin(m.t * turn)) * share;
                 m.sketch.Free(
                     Shape().Facets({{-1, c.y - high}, {31, c.y - high}, {31, c.y + high}, {-1, c.y + high}}),
                     colour);
             }
         },
         {30}},
        {2, {66, 70}, 4, tide, [](auto &m, Point c, auto &tint) { Ball(m, c, tint, 22); }},
        {3, {1, 1}, 1, sun, [](auto &, Point, auto &) {}},
        {4,
         {111, 34},
         2,
         {0xA9D2FF, 0x4C86D9, 0x274C99},
         [](auto &m, Point c, auto &tint) { Ribbon(m, c, tint, U"HÒA"); }},
        {5,
         {90, 34},
         2,
         {lacquerLight, lacquer, lacquerDeep},
         [](auto &m, Point c, auto &tint) { Ribbon(m, c, tint, U"THẮNG"); }},
        {6,
         {125, 34},
         2,
         {0xB9B4CE, 0x7A7596, 0x4B4768},
         [](auto &m, Point c, auto &tint) { Ribbon(m, c, tint, U"THUA"); }},
        {7,
         {47, 47},
         6,
         star,
         [](auto &m, Point c, auto &tint) {
             // The inner end of a ray moves faster than the outer, 20 against 15, so the rays
             // shorten as they fly: 0 to 6 at the start, 10 to 13.5 halfway.
             m.Rays(c, 20 * m.t, 6 + 15 * m.t, 10, 1.8f * (1 - m.t) + 0.3f, tint.plain);
             // Ten rays stand 0.63 radians apart, so an angle of 0.31 puts the white ones between
             // the others.
             m.Rays(c, 14 * m.t, 4 + 10 * m.t, 10, 1.4f * (1 - m.t) + 0.2f, cloud, 0.31f);
         }},
        {8,
         {10, 10},
         4,
         sun,
         [](auto &m, Point c, auto &) {
             const Tint &tint = m.t < 0.5f ? sun : tide;
             m.Star(c, std::fmod(m.t * 4, 2.0f) < 1 ? 4.6f : 3.2f, tint.plain);
             m.Star(c, 2, cloud);
         }},
        {9,
         {92, 75},
         7,
         sun,
         [](auto &m, Point c, auto &tint) {  // whoever holds a great ray: gathers, then lets go
             const bool isRelease = m.t > 0.4f;
             Whirl(m, {c.x, 62}, tint, isRelease ? 34 : 24, isRelease ? 58 : 48, 1);
             if (isRelease) m.Rays({c.x, 40}, 16, 34, 10, 1.8f, tint.light, m.t * 3);
         },
         {31}},
        {10,
         {62, 62},
         6,
         sun,
         [](auto &m, Point c, auto &tint) {
             m.Inwards(c, tint, 21);
             Ball(m, c, tint, 9);
         },
         {32},
         toTheHands},
        {11,
         {80, 88},
         4,
         sun,
         [](auto &m, Point c, auto &tint) {
             // Rows 11, 12 and 13 are the start, middle and end of one ray. They share frame size
             // and lift, so that it runs at the same height in all three. `size` drops at 0.5,
             // together with the thinning in Ray.
             const float size = m.t < 0.5f ? 1.0f : 0.4f;  // the bright coats begin round, in a ball
             const auto coats = Coats(tint);
             for (auto [share, colour] : {coats[0], coats[1]})
                 m.sketch.Free(Shape().Oval({26, c.y}, 21 * size * share, 28 * size * share), colour);
             Ray(m, c, tint, 26, 81);
             for (auto [share, colour] : {coats[2], coats[3]})
                 m.sketch.Free(Shape().Ball({26, c.y}, 21 * size * share), colour);
             m.Rays({26, c.y}, 24 * size, 34 * size, 9, 1.2f, tint.light, m.t * 5);
         },
         {33},
         toTheHands},
        {12,
         {80, 88},
         4,
         sun,
         [](auto &m, Point c, auto &tint) { Ray(m, c, tint, -1, 81); },
         {34},
         toTheHands},
        {13,
         {80, 88},
         4,
         sun,
         [](auto &m, Point c, auto &tint) {
             // The ray comes in over the left edge and stops at 44, under the middle of the blast,
             // which is painted after it to hide the cut end.
             Ray(m, c, tint, -1, 44);
             const float size = m.t < 0.5f ? 34.0f : 14.0f;
             m.Blast({44, c.y}, size, tint, 9, 0.62f, m.t * 6);
         },
         {35},
         toTheHands},
        {14,
         {72, 80},
         3,
         tide,
         [](auto &m, Point c, auto &tint) {
             Whirl(m, {c.x, 66}, tint, 26, 54, 1);
         },
         {36}},
        {15,
         {20, 14},
         3,
         tide,
         [](auto &m, Point c, auto &tint) {
             m.Star(c, 6.4f, tint.plain, 6, 0.5f, m.t * 3);
             m.Star(c, 3.6f, cloud, 6, 0.5f, m.t * 3);
         },
         {37}},
        {16,
         {65, 40},
         4,
         tide,
         [](auto &m, Point c, auto &tint) {
             // The burst shrinks where it is while the ring flies off, from x = 24 to 36 halfway,
             // growing and thinning on the way.
             m.Blast({18, c.y}, 9 * (1 - m.t) + 2, tint, 7, 0.45f, m.t);
             m.Ring({24 + 24 * m.t, c.y}, 4 + 3 * m.t, 1.5f, 3 * (1 - m.t) + 0.4f, tint.light,
                    Fade(m.t, 0.3f));
         },
         {38},
         toTheHands},
        {17,
         {50, 50},
         6,
         tide,
         [](auto &m, Point c, auto &tint) { Ball(m, c, tint, 12); },
         {39, 40},
         toTheHands},
        {18,
         {84, 84},
         2,
         tide,
         [](auto &m, Point c, auto &tint) { Ball(m, c, tint, 24); },
         {41, 42},
         toTheHands},
        {19, {90, 90}, 6, tide, [](auto &m, Point c, auto &tint) { m.Explosion(c, 38, tint); }, {43}},
        {20, {180, 150}, 6, tide, [](auto &m, Point c, auto &tint) { m.Explosion(c, 68, tint); }, {44}},
        {21,
         {62, 62},
         3,
         star,
         [](auto &m, Point c, auto &tint) {
             Whirl(m, {c.x, 50}, tint, 22, 42, 1);
         },
         {45}},
        {22,
         {34, 20},
         4,
         star,
         [](auto &m, Point c, auto &tint) {
             m.Ring(c, 12 + 2 * std::sin(m.t * turn), 0.4f, 2, tint.plain, 0.9f);
             m.Star(c, 5, cloud, 4, 0.2f, m.t * turn / 4);
         },
         {46}},
        {23,
         {140, 140},
         4,
         star,
         [](auto &m, Point c, auto &tint) {  // a whirlpool in the air
             for (int arm = 0; arm < 6; ++arm) {
                 std::vector<Shape::Joint> line;
                 for (int i = 0; i < 12; ++i) {
                     // `share` runs inwards, from 0 at 64 pixels out to 1 at 8. The angle winds
                     // 3.2 radians on the way, about half a turn, and in one round each arm moves
                     // to where the next one was.
                     const float share = static_cast<float>(i) / 11,
                                 angle = (static_cast<float>(arm) + m.t) * turn / 6 + share * 3.2f;
                     line.push_back({c + Point{std::cos(angle), std::sin(angle)} * (64 - share * 56),
                                     0.6f + 3.4f * std::sin(share * 3)});
                 }
                 m.sketch.Free(Shape().Limb(line), (arm % 2 ? tint.plain : tint.deep).WithAlpha(170));
             }
             m.Glow(c, 20, cloud, 0.8f);
         },
         {47, 48}},
        {24, {64, 100}, 6, star, [](auto &m, Point c, auto &tint) { Funnel(m, c, tint); }, {49}},
        {25,
         {36, 40},
         5,
         {0xE7C2FF, 0xA86BDB, 0x67399A},
         [](auto &m, Point c, auto &tint) {
             Vessel(m, {c.x, 39}, tint, false);
         }},
        {26,
         {35, 40},
         5,
         {leafLight, leaf, leafDeep},
         [](auto &m, Point c, auto &tint) {
             Vessel(m, {c.x, 39}, tint, true);
         },
         {50}},
        {27,
         {50, 50},
         5,
         {0xA9D2FF, 0x4C86D9, 0x274C99},
         [](auto &m, Point c, auto &tint) {
             Vessel(m, {c.x, 49}, tint, true);
         },
         {51}},
        {28,
         {50, 40},
         6,
         dust,
         [](auto &m, Point c, auto &tint) {
             m.Dust({c.x, 39}, 22, tint);
         },
         {52}},
    };
    return strikes;
}

// What a blow leaves on whom it hits: a gash of light that opens and closes.
Picture Gash(float t) {
    constexpr FrameSize size{34, 34};
    return PaintFrames(size, 1, [t](Sketch &sketch, float) {
        const Point middle{17, 17};
        // Each coat is drawn twice, the second time half a turn round, so the gash is the same on
        // both sides of the middle. For t = 0, 0.5 and 1 the length factor grows from 0.6 to 0.85
        // to 1.1, while the broadest coat narrows from 5.1 to 2.9 to 0.7.
        for (auto [length, width, colour] :
             {std::tuple{1.0f, 1.0f, fire.deep}, {0.86f, 0.66f, sun.plain}, {0.7f, 0.34f, Colour(cloud)}})
            for (float end : {0.0f, turn / 2})
                sketch.Free(Shape().Lock(middle, middle + Point{4, -6}.Turned(end),
                                         middle + Point{11, -12}.Turned(end) * length * (0.6f + t * 0.5f),
                                         4.4f * width * (1.15f - t)),
                            colour);
        Moment{sketch, t}.Rays(middle, 5 + 7 * t, 9 + 7 * t, 5, 1.1f * (1.2f - t), sun.light, 0.9f);
    });
}

}  // namespace

void DrawFamily(const Folder &folder) {
    for (int picture = 0; picture < 3; ++picture)
        folder.Save("res/x4/e/sp" + std::to_string(picture), Gash(static_cast<float>(picture) / 2));
    Together painting;
    for (const Strike &strike : Strikes()) {
        // `save` lives for one turn of the loop, so the jobs take a copy of it. The references
        // inside stay good: the strike sits in the static table, and the folder belongs to the
        // caller, which holds as long as Finish comes before the return.
        auto save = [&strike, &folder](int row, Tint tint) {
            // The lift is taken off y, which moves the drawing up: a frame 88 high with a lift of
            // 9 has its middle at 35.
            const Point middle{static_cast<float>(strike.size.width) / 2,
                               static_cast<float>(strike.size.height) / 2 - strike.lift};
            folder.Save("res/x4/e/e_" + std::to_string(row),
                        PaintFrames(strike.size, strike.count, [&](Sketch &sketch, float beat) {
                            strike.draw({sketch, beat}, middle, tint);
                        }));
        };
        painting.Start([save, &strike] { save(strike.row, strike.tint); });
        // Everything is captured by value, since `copy` has changed or gone by the time a job gets
        // to it.
        for (int copy : strike.copies) painting.Start([=] { save(copy, fire); });
    }
    painting.Finish();
}

}  // namespace art
