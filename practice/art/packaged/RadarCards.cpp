// The album of radar cards: a lacquered board with a stage for the chosen card above the row of five.

#include <cmath>
#include <string>

#include "practice/art/Frames.h"
#include "practice/art/Light.h"
#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;
using light::turn;

constexpr Tint golden{goldLight, gold, goldDeep}, red{lacquerLight, lacquer, lacquerDeep};
constexpr Tint wooden{woodLight, wood, woodDeep}, green{leafLight, leaf, leafDeep},
    pale{cloud, paper, 0xE6CDAE};
constexpr Tint night{0x4E5A9C, 0x37427C, 0x28305E}, dark{0x39406E, 0x262C54, 0x181C3A};

Shape Box(float left, float top, float right, float bottom, float corners = 0) {
    return Shape().Box(left, top, right, bottom, corners);
}

// Ten corners 36 degrees apart, the first straight up, as y grows downwards. The odd ones lie at
// 0.46 of the size, so a star of 5 has its notches at 2.3.
Shape Star(Point at, float size) {
    std::vector<Point> corners;
    for (int i = 0; i < 10; ++i)
        corners.push_back(at +
                          Point{0, i % 2 ? -size * 0.46f : -size}.Turned(static_cast<float>(i) * turn / 10));
    return Shape().Facets(corners);
}

// From the outside in: each box lies over the last, of which only a rim stays to be seen.
void Panel(Sketch &sketch, float) {
    sketch.Form(Box(1, 1, 199, 218, 12), red, 2);
    sketch.Form(Box(5, 5, 195, 214, 9), golden, 0.7f, 0.4f);
    sketch.Form(Box(6.6f, 6.6f, 193.4f, 212.4f, 8), wooden, 1.6f, 0.4f);
    // The joints of the boards, only below the stage, which ends at 124.
    for (float y = 128; y < 210; y += 16)
        sketch.Mark(Shape().Limb({{{4, y}, 0.4f}, {{100, y + 1.6f}, 0.6f}, {{196, y}, 0.4f}}), woodDeep);

    // The stage: a moonlit field.
    sketch.Form(Box(28, 11, 172, 124, 7), golden, 0.9f);
    sketch.Form(Box(30, 13, 170, 122, 5), night, 1, 0.4f);
    sketch.Mark(Shape().Ball({140, 44}, 13), 0xFFF3C4, 3);
    // The farther hills come before the nearer ground that covers their feet. Both reach past the
    // stage at the sides and below, so that no gap shows at its edge.
    sketch.Mark(Shape().Patch(
                    {{20, 100}, {50, 78}, {78, 96}, {110, 74}, {150, 98}, {180, 86}, {180, 130}, {20, 130}}),
                0x3E5B8C, 1);
    sketch.Mark(Shape().Patch({{20, 112}, {70, 106}, {120, 111}, {180, 104}, {180, 130}, {20, 130}}),
                leafShade, 1);
    for (auto [x, y] : {std::pair{52.0f, 60.0f}, {84, 48}, {112, 62}, {156, 70}, {70, 72}})
        sketch.Mark(Star({x, y}, 1.6f), goldLight);
}

void Arrow(Sketch &sketch, bool leadsOn) {
    // Mirrors x at 6 for the arrow that leads back, so the tip at 11 comes to 1 and the corners
    // are written only once.
    const auto at = [leadsOn](float x, float y) { return Point{leadsOn ? x : 12 - x, y}; };
    sketch.Form(Shape(1).Facets({at(2, 1), at(11, 6.5f), at(2, 12)}), golden, 1);
}

// Two frames: beat is 0 in the first, which gets a wooden rim, and more than 0 in the second,
// which gets a golden one.
void EmptySlots(Sketch &sketch, float beat) {
    sketch.Form(Box(1, 1, 29, 29, 5), beat > 0 ? golden : wooden, 0.9f);
    sketch.Form(Box(3, 3, 27, 27, 3.6f), dark, 1.2f, 0.4f);
    sketch.Mark(Star({15, 15.6f}, 6), 0x3C4478);
}

// Seven grades, from grass to the rarest; then the ring around the chosen card, and the mark of an active
// one.
void Cards(Sketch &sketch, float beat) {
    constexpr Tint rims[] = {{0xE6ECF4, 0xB4BFD0, 0x7C89A4},
                             green,
                             {0xBFE4FF, 0x58A8E8, 0x2C68B0},
                             {0xE9CCFF, 0xB07AE6, 0x7042B0},
                             {0xFFD9A0, 0xFF9B3C, 0xC25A1E},
                             red,
                             golden};
    // Gets the number of the frame back from beat, so the 9 must equal the count in the table of
    // DrawFamily. Rounding matters: 5 / 9 * 9 could come out just under 5, and a plain cast would
    // make that 4.
    const int frame = static_cast<int>(std::lround(beat * 9));
    // Frames 7 and 8 must branch off before rims is read, as it has entries only for 0 to 6.
    if (frame == 7) {
        sketch.Free(Box(0.4f, 0.4f, 27.6f, 27.6f, 5), goldLight.WithAlpha(70));
        for (auto [x, y] : {std::pair{3.0f, 3.0f}, {25, 3}, {3, 25}, {25, 25}})
            sketch.Form(Shape().Ball({x, y}, 2.4f), golden, 0.6f, 0.5f);
    } else if (frame == 8) {
        sketch.Form(Shape().Ball({22.6f, 5.4f}, 4.6f), green, 0.8f, 0.6f);
        sketch.Mark(Shape().Limb({{{20.4f, 5.4f}, 0.8f}, {{22.2f, 7.4f}, 0.8f}, {{25, 3.6f}, 0.8f}}), cloud);
    } else {
        sketch.Form(Box(1, 1, 27, 27, 4.6f), rims[frame], 1.1f);
        sketch.Form(Box(3.4f, 3.4f, 24.6f, 24.6f, 3), pale, 1, 0.4f);
    }
}

void Marker(Sketch &sketch, float) {
    sketch.Form(Shape().Facets({{1, 8}, {5, 1.4f}, {9, 8}}), golden, 0.8f, 0.6f);
}

void Filter(Sketch &sketch, float) {
    sketch.Form(Shape().Ball({8.5f, 8.5f}, 7.6f), night, 1.2f);
    sketch.Mark(Star({8.5f, 8.9f}, 5), goldLight);
}
// Touches only the upper right corner of a field as large as Filter's, so that it can lie over it.
void FilterOn(Sketch &sketch, float) {
    sketch.Form(Shape().Ball({13, 4}, 3.4f), green, 0.6f, 0.5f);
    sketch.Mark(Shape().Limb({{{11.5f, 4}, 0.6f}, {{12.8f, 5.4f}, 0.6f}, {{14.8f, 2.8f}, 0.6f}}), cloud);
}
void Improve(Sketch &sketch, float) {
    sketch.Form(Shape().Ball({8.5f, 8.5f}, 7.6f), green, 1.2f);
    sketch.Mark(
        Shape().Facets(
            {{8.5f, 3}, {13, 8.4f}, {10.2f, 8.4f}, {10.2f, 13.6f}, {6.8f, 13.6f}, {6.8f, 8.4f}, {4, 8.4f}}),
        cloud);
}
void Leave(Sketch &sketch, float) {
    sketch.Form(Shape().Ball({8.5f, 8.5f}, 7.6f), red, 1.2f);
    sketch.Mark(Shape()
                    .Limb({{{5.6f, 5.6f}, 1.1f}, {{11.4f, 11.4f}, 1.1f}})
                    .Limb({{{11.4f, 5.6f}, 1.1f}, {{5.6f, 11.4f}, 1.1f}}),
                cloud);
}

void InfoBox(Sketch &sketch, float) {
    sketch.Form(Box(0.8f, 0.8f, 119.2f, 87.2f, 5), golden, 0.7f, 0.5f);
    sketch.Form(Box(2.2f, 2.2f, 117.8f, 85.8f, 4), dark, 0.9f, 0.3f);
}

// Swells and shrinks with half a sine wave. The 0.1 starts it a little way in: the size is 2.7 at
// beat 0, about 5.1 at 1/3 and 2.3 at 5/6, which stays inside the field of 11.
void Sparkle(Sketch &sketch, float beat) {
    Moment{sketch, beat}.Star({5.5f, 5.5f}, 1.6f + 3.6f * std::sin((beat + 0.1f) * turn / 2), goldLight, 4,
                              0.22f, beat);
}

void LevelBar(Sketch &sketch, float) {
    sketch.Form(Box(0.6f, 0.6f, 6.4f, 69.4f, 2.6f), dark, 0.6f, 0.5f);
}
// Has the same field of 7 by 70 as LevelBar and lies 0.6 inside its edge, so both fit the same
// spot.
void LevelFill(Sketch &sketch, float) {
    sketch.Form(Box(1.2f, 1.2f, 5.8f, 68.8f, 2), green, 0.8f, 0.2f);
}
void CollectionBar(Sketch &sketch, float) {
    sketch.Form(Box(0.8f, 0.8f, 119.2f, 13.2f, 6), golden, 0.8f);
    sketch.Form(Box(12.4f, 2.6f, 107.6f, 11.4f, 3.6f), dark, 0.7f, 0.4f);
    sketch.Form(Star({7, 7.4f}, 4), red, 0.5f, 0.4f);
}
// Made for the trough of CollectionBar, which is 95.2 by 8.8, so this field of 94 by 8 fits in
// with a small margin.
void CollectionFill(Sketch &sketch, float) {
    sketch.Form(Box(0.3f, 0.3f, 93.7f, 7.7f, 3), red, 1, 0.2f);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    using Draw = void (*)(Sketch &, float);
    // number is the name of the file; 7 to 13 are left out for the grades below. Draw is a plain
    // function pointer, so a lambda in this table can't capture anything. Picture 5 darkens the
    // same box that Cards uses for its rim.
    const struct {
        int number;
        FrameSize size;
        int count;
        Draw draw;
    } pictures[] = {
        {0, {200, 219}, 1, Panel},
        {1, {13, 13}, 1, [](Sketch &sketch, float) { Arrow(sketch, false); }},
        {2, {13, 13}, 1, [](Sketch &sketch, float) { Arrow(sketch, true); }},
        {3, {30, 30}, 2, EmptySlots},
        {4, {10, 10}, 1, Marker},
        {5,
         {28, 28},
         1,
         [](Sketch &sketch, float) { sketch.Free(Box(1, 1, 27, 27, 4.6f), Colour(0x1D1233, 150)); }},
        {6, {17, 17}, 1, Improve},
        {14, {17, 17}, 1, FilterOn},
        {15, {17, 17}, 1, Leave},
        {16, {17, 17}, 1, Filter},
        {17, {28, 28}, 9, Cards},
        {18, {120, 88}, 1, InfoBox},
        {19, {7, 70}, 1, LevelFill},
        {20, {120, 14}, 1, CollectionBar},
        {21, {94, 8}, 1, CollectionFill},
        {22, {7, 70}, 1, LevelBar},
        {23, {11, 11}, 6, Sparkle},
    };
    const auto save = [&](int number, const Picture &picture) {
        folder.Save("res/x4/radar/" + std::to_string(number), picture);
    };
    for (const auto &[number, size, count, draw] : pictures) save(number, PaintFrames(size, count, draw));

    // A grade shows as so many stars.
    constexpr int firstGrade = 7, grades = 7;
    // These lambdas capture grade and so can't stand in the table. Grade 2 becomes picture 9: 30
    // high, with three stars at 5.4, 15.4 and 25.4.
    for (int grade = 0; grade < grades; ++grade)
        save(firstGrade + grade, PaintFrames({10, 10 * (grade + 1)}, 1, [grade](Sketch &sketch, float) {
                 for (int i = 0; i <= grade; ++i)
                     sketch.Form(Star({5, 5.4f + 10 * static_cast<float>(i)}, 4.4f), golden, 0.6f, 0.5f);
             }));
}

}  // namespace art
