// What carries those who fly far. The game wants three frames each, looking to the left, with the rider's
// feet at (19, 17).

#include <cmath>
#include <string>

#include "practice/art/Frames.h"
#include "practice/art/Light.h"
#include "practice/art/Palette.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

constexpr FrameSize size{50, 40}, dragonSize{60, 60};
// Colours run from light through plain to deep; the drawing functions pick the deep one for ribs
// and spots.
constexpr Tint green{leafLight, leaf, leafDeep}, golden{goldLight, gold, goldDeep};
constexpr Tint shell{0xFFE9E0, 0xFFB9A8, 0xD97A78}, pearl{0xFFFFFF, 0xE9E4FF, 0xB5A6E0};
constexpr Tint moon{0xFFFBE0, 0xFFE27A, 0xE8A83C}, silver{0xFFFFFF, 0xDCE4F2, 0x98A4C8};
constexpr Tint scales{0xC9F7A8, 0x5FBF6E, 0x2A7C62};

// A beat of 0 gives 0, a quarter gives 1 and a whole one is back at 0, so beats spread evenly over
// one turn loop without a jump.
float Wave(float beat) {
    return std::sin(beat * light::turn);
}

// A lotus leaf with a curled rim.
void Leaf(Sketch &sketch, float beat, const Tint &tint) {
    // The left tip moves with the wave and the right one against it, so the leaf rocks: at wave 1
    // both tips are at y 13, at wave -1 they are at 11 and 15.
    const float wave = Wave(beat);
    sketch.Form(Shape().Lock({20, 22}, {34, 30 + wave}, {47, 25 - wave * 2}, 1.7f), tint, 0.6f);
    sketch.Form(Shape(1).Patch({{1, 12 + wave},
                                {5, 20},
                                {12, 24.6f},
                                {22, 25.6f},
                                {32, 22.4f},
                                {38, 14 - wave},
                                {33, 17.6f},
                                {20, 19.4f},
                                {8, 17.4f}}),
                tint, 1.6f);
    for (float rib : {10.0f, 17.0f, 24.0f, 31.0f})
        sketch.Mark(Shape().Limb({{{20, 26}, 0.5f}, {{rib, 17}, 0.3f}}), tint.deep);
    // The drop of water takes the same wave as the left tip, or it would part from the leaf as
    // that side dips.
    sketch.Form(Shape().Ball({8, 15.4f + wave}, 1.4f), {cloud, seaLight, sea}, 0.5f, 0.4f);
}

// This half and ShellFront are saved as separate pictures. By their corners they overlap between y
// 16 and 23, so no gap opens when one is laid over the other.
void ShellBack(Sketch &sketch, float beat, const Tint &tint) {
    const float wave = Wave(beat) * 0.8f;
    sketch.Form(
        Shape(1).Patch({{6, 20}, {5, 11}, {12, 5}, {24, 3 + wave}, {35, 7}, {39, 15}, {36, 21}, {20, 23}}),
        tint, 2);
    for (float rib : {12.0f, 19.0f, 26.0f, 33.0f})
        sketch.Mark(Shape().Limb({{{21, 23}, 0.6f}, {{rib, 6}, 0.5f}}), tint.deep);
}
// The wave has the same factor, 0.8, as in ShellBack, so the lower edge here and the upper edge
// there move together.
void ShellFront(Sketch &sketch, float beat, const Tint &tint) {
    const float wave = Wave(beat) * 0.8f;
    sketch.Form(Shape(1).Patch({{2, 16},
                                {10, 18.4f},
                                {21, 19},
                                {33, 18.4f},
                                {42, 16},
                                {37, 24},
                                {29, 29.6f},
                                {21, 31 + wave},
                                {13, 29.6f},
                                {6, 24}}),
                tint, 2);
    for (float rib : {9.0f, 15.0f, 21.0f, 27.0f, 33.0f})
        sketch.Mark(Shape().Limb({{{21, 32}, 0.5f}, {{rib, 18}, 0.6f}}), tint.deep);
    sketch.Form(Shape().Ball({21, 21}, 2.2f), {cloud, cloudSoft, cloudShade}, 0.7f, 0.5f);
}

// The outline runs along the outer edge from the left horn to the right one and comes back along
// the inner edge. The horns take opposite waves, which rocks the moon.
void Moon(Sketch &sketch, float beat, const Tint &tint) {
    const float wave = Wave(beat);
    sketch.Form(Shape(0.5f).Patch({{1, 6 + wave},
                                   {3, 18},
                                   {12, 27},
                                   {24, 28.6f},
                                   {35, 23},
                                   {41, 11 - wave},
                                   {37, 4},
                                   {35, 13},
                                   {27, 19.4f},
                                   {16, 19},
                                   {7, 13.6f}}),
                tint, 2);
    sketch.Mark(Shape().Ball({14, 22.6f}, 1.8f).Ball({25, 24}, 1.3f), tint.deep);
    for (float star : {0.0f, 1.0f}) {
        // The first star is at (44, 20) and the second at (39, 29); both bob by twice the wave.
        const Point at{44 - star * 5, 20 + star * 9 - wave * 2};
        std::vector<Point> corners;
        // Eight corners alternate between a long and a short reach, which makes four points. The
        // long reach is 3.2 for the first star and 2.2 for the second, the short one 0.7 for both.
        for (int i = 0; i < 8; ++i)
            corners.push_back(
                at + Point{0, i % 2 ? -0.7f : -3.2f + star}.Turned(static_cast<float>(i) * light::turn / 8));
        sketch.Free(Shape().Facets(corners), star > 0 ? tint.light : cloud);
    }
}

void DragonFront(Sketch &sketch, float beat) {
    const float wave = Wave(beat) * 1.4f;
    // Joints along the back take the wave with changing signs, so the body snakes instead of
    // rising as a whole.
    sketch.Form(Shape(1).Limb({{{14, 21}, 5},
                               {{24, 25 - wave}, 6},
                               {{36, 23 + wave}, 5},
                               {{47, 27 - wave}, 3},
                               {{56, 21}, 1.2f}}),
                scales, 1.8f);
    // The belly uses the same signs as the back above it (minus at x 24, plus at 36), or it would
    // slide off the body.
    sketch.Mark(Shape().Limb({{{12, 26}, 2.4f}, {{24, 30 - wave}, 2.8f}, {{36, 27 + wave}, 2.2f}}), paper);
    for (float leg : {21.0f, 37.0f})
        sketch.Form(
            Shape().Limb({{{leg, 27}, 2.6f}, {{leg - 2, 33 + wave}, 2}}).Ball({leg - 3.4f, 34 + wave}, 2.2f),
            scales, 0.9f);
    // Roots are 3 apart and tips 4 apart, so the tufts fan out. They come before the head, which
    // covers their roots.
    for (float tuft : {0.0f, 1.0f, 2.0f})
        sketch.Form(
            Shape().Lock({13, 12 + tuft * 3}, {20, 8 + tuft * 4}, {24 - tuft, 10 + tuft * 4 + wave}, 2.4f),
            golden, 0.7f, 0.6f);
    sketch.Form(Shape(1.4f).Oval({10, 14}, 7.4f, 6.2f).Oval({6.2f, 16.4f}, 4.6f, 3.2f), scales, 1.4f);
    sketch.Mark(Shape().Oval({8, 12.6f}, 1.7f, 2.4f), ink);
    sketch.Mark(Shape().Ball({7.4f, 11.6f}, 0.7f), cloud);
    sketch.Mark(Shape().Limb({{{2, 18}, 0.35f}, {{6, 18.8f}, 0.35f}}), ink);
    for (float horn : {10.0f, 14.0f})
        sketch.Form(Shape().Lock({horn, 9}, {horn + 1, 5}, {horn + 4, 2}, 1.3f), golden, 0.6f, 0.5f);
}
void DragonWings(Sketch &sketch, float beat) {
    // The flap runs from -6 to 2. Without the shift by 2 it would reach 4 and lift the wing's top
    // corner to y = 3 - 4 = -1, outside the picture; now it stops at 1.
    const float flap = Wave(beat) * 4 - 2;
    // The far wing, 8 to the right, is painted first so that the near one covers it. Its root
    // moves by just 8 * 0.6 = 4.8, which keeps the two joined at the back. Rear corners follow the
    // flap by 0.6 and 0.3, so the wing bends.
    for (float side : {8.0f, 0.0f})
        sketch.Form(Shape(0.6f).Patch({{27 + side * 0.6f, 24},
                                       {24 + side, 12 - flap},
                                       {34 + side, 3 - flap},
                                       {47 + side, 7 - flap},
                                       {41 + side, 12 - flap * 0.6f},
                                       {43 + side, 18 - flap * 0.3f},
                                       {35 + side, 19}}),
                    side > 0 ? golden.Behind() : golden, 1.2f);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    constexpr int frames = 3;
    // The tint is a pack because it may be absent: the dragon's functions have their colours built
    // in and take just the sketch and the beat.
    auto save = [&](const char *name, FrameSize frame, auto draw, auto... tint) {
        folder.Save(
            std::string("res/x4/mainImage/myTexture2d") + name,
            PaintFrames(frame, frames, [&](Sketch &sketch, float beat) { draw(sketch, beat, tint...); }));
    };
    // By race; the second of each is for those who can afford it.
    save("thucuoi10", size, Leaf, green);
    save("thucuoi11", size, Leaf, golden);
    // Shell pictures come in pairs, 20 with 21 and 22 with 23; both of a pair need the same tint.
    save("thucuoi20", size, ShellBack, shell);
    save("thucuoi21", size, ShellFront, shell);
    save("thucuoi22", size, ShellBack, pearl);
    save("thucuoi23", size, ShellFront, pearl);
    save("thucuoi30", size, Moon, moon);
    save("thucuoi31", size, Moon, silver);
    save("rong", dragonSize, DragonFront);
    save("canhrong", dragonSize, DragonWings);
}

}  // namespace art
