// How the panels mark things: empty slots, seals, stars, what is new, better or worse.

#include <array>
#include <cmath>
#include <functional>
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
using Draw = void (*)(Sketch &);

constexpr Tint red{lacquerLight, lacquer, lacquerDeep}, golden{goldLight, gold, goldDeep};
constexpr Tint green{leafLight, leaf, leafDeep}, silver{0xFFFFFF, 0xD6E2F2, 0x8FA3C4};
constexpr Tint blue{0xBFE0FF, 0x4C86D9, 0x274C99}, violet{0xE7C2FF, 0xA86BDB, 0x67399A};
constexpr Tint rose{0xFFE3E6, petal, petalDeep}, jade{0xD2FFF0, 0x3FCBB0, 0x1C8580};
constexpr Tint coral{0xFFE0C0, 0xFF9A5C, 0xC9552F};

// The corners alternate between `size` and `size * waist`, starting straight up. Five points make
// 10 corners, 36 degrees apart. A small waist gives a slender star, 0.4 in Moon, and one nearer 1
// a cog, 0.74 in New.
Shape Rays(Point at, float size, int points, float waist) {
    std::vector<Point> corners;
    for (int i = 0; i < 2 * points; ++i)
        corners.push_back(
            at + Point{0, i % 2 ? -size * waist : -size}.Turned(static_cast<float>(i) * turn / 2 / points));
    return Shape().Facets(corners);
}

// ---- Empty slots: what belongs there, pressed into the wood.

constexpr FrameSize slotSize{22, 20};
// Both let the wood show through, so parts filled one by one would darken where they overlap. The
// parts of a hollow belong in one shape.
const Colour pressed = woodDeep.WithAlpha(150), edge = goldLight.WithAlpha(90);

// `shape` is called for the lit lower edge first, and then for the hollow itself.
void Press(Sketch &sketch, const std::function<Shape(Point)> &shape) {
    // `shape` should depend on nothing but the offset, since the hollow has to match its edge. The
    // hollow lies 0.7 higher and covers the light but for a strip along the lower sides.
    sketch.Free(shape({0, 0.7f}), edge);
    sketch.Free(shape({0, 0}), pressed);
}

Shape Moved(std::vector<Point> corners, Point by) {
    for (Point &corner : corners) corner = corner + by;
    return Shape().Facets(corners);
}

void Shirt(Sketch &sketch) {
    Press(sketch, [](Point by) {
        // The corners are mirrored about x = 11 in a frame of 22, so partners add up to 22, like 7
        // and 15 or 2 and 20.
        return Moved({{7, 2},
                      {9.4f, 4},
                      {12.6f, 4},
                      {15, 2},
                      {20, 6},
                      {17.8f, 9.6f},
                      {16, 8.6f},
                      {16, 18},
                      {6, 18},
                      {6, 8.6f},
                      {4.2f, 9.6f},
                      {2, 6}},
                     by);
    });
}
void Trousers(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Moved({{6, 2}, {16, 2}, {18, 18}, {12.6f, 18}, {11, 8}, {9.4f, 18}, {4, 18}}, by);
    });
}
void Glove(Sketch &sketch) {
    Press(sketch, [](Point by) {
        Shape hand(1);
        hand.Oval(Point{11, 11.4f} + by, 4.8f, 4);
        // The roots of the fingers are drawn together towards x = 11, which itself stays where it
        // is: 7.6 gives 8.62 and 15 gives 13.8.
        for (const auto [x, y] : {std::array{7.6f, 4.6f}, {10, 3.2f}, {12.6f, 3.4f}, {15, 5}})
            hand.Limb({{Point{x, y} + by, 1.1f}, {Point{x * 0.7f + 3.3f, 10} + by, 1.2f}});
        hand.Limb({{Point{4, 9} + by, 1.1f}, {Point{8, 12.6f} + by, 1.4f}});
        return hand.Limb({{Point{8.6f, 17} + by, 1.4f}, {Point{13.4f, 17} + by, 1.4f}});
    });
}
void Shoe(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Moved({{5, 3}, {11, 3}, {11.4f, 9.6f}, {18, 12}, {19.4f, 16.6f}, {4, 16.6f}}, by);
    });
}
void Ring(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Shape()
            .Ring(Point{11, 12} + by, 5.4f, 5, 1.8f)
            .Facets({Point{8, 4} + by, Point{11, 1.4f} + by, Point{14, 4} + by, Point{11, 7.6f} + by});
    });
}
void Mask(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Shape().Patch({Point{3, 6} + by, Point{11, 3} + by, Point{19, 6} + by, Point{17, 13} + by,
                              Point{11, 18} + by, Point{5, 13} + by});
    });
    // The eyes are lighter wood on top of the hollow, painted once and so without a lit edge.
    for (const float eye : {7.8f, 14.2f}) sketch.Free(Shape().Oval({eye, 9}, 1.9f, 1.2f), woodLight);
}
void Armour(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Moved({{4, 3}, {11, 1.6f}, {18, 3}, {17.4f, 11}, {11, 18.4f}, {4.6f, 11}}, by);
    });
    sketch.Free(Shape().Limb({{{11, 4}, 0.5f}, {{11, 15.6f}, 0.5f}}), woodLight);
}
void Paw(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Shape()
            .Oval(Point{11, 13.4f} + by, 4.8f, 3.8f)
            .Oval(Point{4.8f, 8.6f} + by, 1.9f, 2.4f, -0.4f)
            .Oval(Point{8.8f, 5.4f} + by, 1.9f, 2.6f)
            .Oval(Point{13.2f, 5.4f} + by, 1.9f, 2.6f)
            .Oval(Point{17.2f, 8.6f} + by, 1.9f, 2.4f, 0.4f);
    });
}
void Pendant(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Shape().Ring(Point{11, 6} + by, 6, 4.6f, 1).Ball(Point{11, 13.6f} + by, 3.6f);
    });
}
void Wing(Sketch &sketch) {
    Press(sketch, [](Point by) {
        // The feathers share one root at (4, 10) and fan out from the highest tip to the lowest.
        Shape wing(0.6f);
        for (const auto [x, y] : {std::array{20.0f, 4.0f}, {19, 9}, {16, 13.4f}, {12, 16.6f}})
            wing.Lock(Point{4, 10} + by, Point{x * 0.55f, y - 2} + by, Point{x, y} + by, 2);
        return wing;
    });
}
void Flame(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Shape().Patch({Point{11, 1} + by, Point{15.6f, 8} + by, Point{16, 14} + by,
                              Point{11, 18.4f} + by, Point{6, 14} + by, Point{7, 9} + by,
                              Point{9.6f, 8} + by});
    });
}
void Moon(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Shape().Patch({Point{13, 2} + by, Point{5, 5} + by, Point{4, 13} + by, Point{11, 18} + by,
                              Point{17.4f, 14} + by, Point{11, 12.6f} + by, Point{9.6f, 7} + by});
    });
    sketch.Free(Rays({16, 7}, 2.8f, 4, 0.4f), pressed);
}
void Medal(Sketch &sketch) {
    Press(sketch, [](Point by) {
        return Shape()
            .Ball(Point{11, 12.6f} + by, 5)
            .Facets({Point{5, 1.6f} + by, Point{9, 1.6f} + by, Point{12, 8} + by, Point{9, 9} + by})
            .Facets({Point{17, 1.6f} + by, Point{13, 1.6f} + by, Point{10, 8} + by, Point{13, 9} + by});
    });
}
void Jewel(Sketch &sketch) {
    Press(sketch, [](Point by) { return Moved({{6, 3}, {16, 3}, {20, 8}, {11, 18}, {2, 8}}, by); });
    // The line ends 0.6 short of the corners at 2 and 20, so it stays within the stone.
    sketch.Free(Shape().Limb({{{2.6f, 8}, 0.4f}, {{19.4f, 8}, 0.4f}}), woodLight);
}
void Book(Sketch &sketch) {
    Press(sketch, [](Point by) {
        // Two pages mirrored about x = 11, with the 0.8 between 10.6 and 11.4 left as the spine.
        return Moved({{2, 4}, {10.6f, 5.4f}, {10.6f, 17}, {2, 15.4f}}, by)
            .Facets(
                {Point{20, 4} + by, Point{11.4f, 5.4f} + by, Point{11.4f, 17} + by, Point{20, 15.4f} + by});
    });
}

// ---- Seals and signs: small, and each with a shape of its own.

constexpr FrameSize signSize{9, 9};

void StarSign(Sketch &sketch) {
    // With a size of 3.9 about y = 4.7 the upper point comes to 0.8, which leaves a little room
    // inside the 9 pixel frame.
    sketch.Form(Rays({4.5f, 4.7f}, 3.9f, 5, 0.46f), silver, 0.6f, 0.5f);
}
void MoonSign(Sketch &sketch) {
    sketch.Form(Shape().Patch({{5.6f, 0.9f}, {1.6f, 2.6f}, {1.4f, 6.4f}, {5.4f, 8.2f}, {8, 6.2f}, {4.8f, 5}}),
                blue, 0.6f, 0.5f);
}
void SunSign(Sketch &sketch) {
    sketch.Form(Rays({4.5f, 4.5f}, 4, 8, 0.66f), golden, 0.6f, 0.5f);
}
void FlameSign(Sketch &sketch) {
    sketch.Form(Shape().Patch({{4.5f, 0.6f}, {7.4f, 4.4f}, {6.4f, 8}, {2.8f, 8}, {1.6f, 5}, {3.6f, 4}}), red,
                0.6f, 0.5f);
}

// One that counts, in the colours of its numbers.
void Knot(Sketch &sketch, const Tint &tint) {
    // Loops and tails are separate forms, painted in this order so that the tails lie over the
    // loops near (4.5, 4.4).
    sketch.Form(Shape().Ring({3.2f, 3.4f}, 1.9f, 1.8f, 1).Ring({5.8f, 3.4f}, 1.9f, 1.8f, 1), tint, 0.5f,
                0.4f);
    sketch.Form(Shape().Lock({4.5f, 4.4f}, {3.6f, 6.6f}, {2.6f, 8.4f}, 0.9f), tint, 0.5f, 0.4f);
    sketch.Form(Shape().Lock({4.5f, 4.4f}, {5.4f, 6.6f}, {6.4f, 8.4f}, 0.9f), tint, 0.5f, 0.4f);
}

void Plate(Sketch &sketch) {  // in the lower left corner of a cell, with room for a sign
    // The box starts 2 pixels left of the frame, so its left side is cut off by the edge.
    sketch.Free(Shape().Box(-2, 0, 11, 13, 3), ink.WithAlpha(150));
}
void Ribbon(Sketch &sketch) {  // below a sign
    sketch.Form(Shape().Facets({{1.4f, 0.6f}, {7.6f, 0.6f}, {7.6f, 6.4f}, {4.5f, 4.4f}, {1.4f, 6.4f}}), red,
                0.6f, 0.5f);
}

void Bead(Sketch &sketch, const Tint &tint) {
    sketch.Form(Shape().Facets({{2.4f, 1}, {6.6f, 1}, {8.2f, 3.6f}, {4.5f, 8.2f}, {0.8f, 3.6f}}), tint, 0.7f,
                0.5f);
    sketch.Mark(Shape().Ball({3.2f, 2.6f}, 0.8f), cloud);
}

// ---- What changes.

void New(Sketch &sketch) {
    sketch.Form(Rays({7, 7}, 6.4f, 9, 0.74f), red, 0.8f, 0.6f);
    // The stem ends at 7.4 and the dot has its middle at 10. With their thickness that leaves a
    // gap of about 1 pixel, enough to keep them apart.
    sketch.Mark(Shape().Limb({{{7, 3.6f}, 1}, {{7, 7.4f}, 0.7f}}), cloud);
    sketch.Mark(Shape().Ball({7, 10}, 0.95f), cloud);
}

void Arrow(Sketch &sketch, bool isUp) {
    // One set of corners serves both directions. For the way down y is turned over in the frame's
    // height of 11, so the tip moves from 0.8 to 10.2; a frame of another height needs another
    // number here.
    const auto at = [&](float x, float y) { return Point{x, isUp ? y : 11 - y}; };
    sketch.Form(Shape().Facets({at(5, 0.8f), at(9.4f, 5.6f), at(6.8f, 5.6f), at(6.8f, 10), at(3.2f, 10),
                                at(3.2f, 5.6f), at(0.6f, 5.6f)}),
                isUp ? green : red, 0.8f, 0.5f);
}

// It turns about its upright axis, and comes round after five pictures.
void TurningStar(Sketch &sketch, const Tint &tint, float beat) {
    // At beats 0, 0.2, 0.4, 0.6 and 0.8 the width is 1, 0.88, 0.55, 0.55 and 0.88, and a beat of 1
    // would give 1 again. The 0.35 keeps the star from vanishing edge on.
    const float wide = 0.35f + 0.65f * std::abs(std::cos(beat * turn / 2));
    std::vector<Point> corners;
    for (int i = 0; i < 10; ++i) {
        // Outer corners lie 6 from the middle and inner ones 2.9. Only x is scaled afterwards, so
        // the star narrows at full height and seems to turn.
        const Point corner = Point{0, i % 2 ? -2.9f : -6}.Turned(static_cast<float>(i) * turn / 10);
        corners.push_back({6.5f + corner.x * wide, 6.9f + corner.y});
    }
    sketch.Form(Shape().Facets(corners), tint, 0.8f, 0.6f);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // Wraps a plain drawing as a picture of one frame, so that the drawings need not take a beat.
    // TurningStar gets its beat from the loop below instead.
    const auto save = [&](const std::string &name, FrameSize size,
                          const std::function<void(Sketch &)> &draw) {
        folder.Save("res/x4/mainImage/" + name,
                    PaintFrames(size, 1, [&](Sketch &sketch, float) { draw(sketch); }));
    };
    // The first entry spells out the pair type for the whole list, and through it the functions in
    // the other entries become `Draw` pointers.
    for (const auto &[name, draw] : {std::pair<const char *, Draw>{"ao", Shirt},
                                     {"quan", Trousers},
                                     {"gang", Glove},
                                     {"giay", Shoe},
                                     {"nhan", Ring},
                                     {"trang", Mask},
                                     {"giap", Armour},
                                     {"pet", Paw},
                                     {"deo", Pendant},
                                     {"bay", Wing},
                                     {"linh", Flame},
                                     {"menh", Moon},
                                     {"danh", Medal},
                                     {"ngoc", Jewel},
                                     {"sach", Book}})
        save(std::string("slot_") + name, slotSize, draw);

    save("o_0", {11, 13}, Plate);
    save("o_00", {9, 7}, Ribbon);
    // One count runs through both loops: the signs take 1 to 4 and the knots 5 to 8. Adding a sign
    // or changing the order gives the files after it other numbers.
    int sign = 1;
    for (const Draw draw : {StarSign, MoonSign, SunSign, FlameSign})
        save("o_" + std::to_string(sign++), signSize, draw);
    for (const Tint &tint : {red, blue, green, golden})
        save("o_" + std::to_string(sign++), signSize, [&](Sketch &sketch) { Knot(sketch, tint); });

    // The place in this list decides the file number, so moving a colour changes what a name
    // shows. The beads leave out the first and the last: 1 is green and 7 is red. The stars take
    // all nine.
    const std::array<Tint, 9> tints{silver, green, jade, blue, violet, rose, coral, red, golden};
    for (int i = 1; i <= 7; ++i)
        save("2264" + std::to_string(i), signSize, [&](Sketch &sketch) { Bead(sketch, tints[i]); });

    constexpr FrameSize starSize{13, 13};
    constexpr int frames = 5;
    // At beat 0 the star is seen full face.
    save("starCH", starSize, [&](Sketch &sketch) { TurningStar(sketch, golden, 0); });
    // Nine colours with five frames each make 45 files, from star9_c1_0 to star9_c9_4. The cast to
    // float matters, since whole numbers would divide to 0 in every frame.
    for (int kind = 0; kind < static_cast<int>(tints.size()); ++kind)
        for (int frame = 0; frame < frames; ++frame)
            save("star9_c" + std::to_string(kind + 1) + "_" + std::to_string(frame), starSize,
                 [&](Sketch &sketch) {
                     TurningStar(sketch, tints[kind], static_cast<float>(frame) / frames);
                 });

    save("new", {14, 14}, New);
    save("myTexture2dup", {10, 11}, [](Sketch &sketch) { Arrow(sketch, true); });
    save("myTexture2ddown", {10, 11}, [](Sketch &sketch) { Arrow(sketch, false); });
}

}  // namespace art
