// What carries people down to a map, up from it and far away.

#include <algorithm>
#include <array>
#include <cmath>
#include <string>
#include <vector>

#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

// Draws the craft that carry people and saves each as a picture under res/x4/mainImage/.
// DrawFamily runs three independent steps: the capsules, the junk with its landing hole, and the
// long-distance rocket and submarine. Most shapes are laid on a Sketch from back to front, so
// later parts cover the roots of earlier ones, and the Sketch is then painted into a Picture. The
// capsules need one more step between painting and saving, since CutPane changes finished pixels.
// The tints here are shared by all three steps, each listed from light to dark.
constexpr Tint goldTint{goldLight, gold, goldDeep}, redTint{lacquerLight, lacquer, lacquerDeep};
constexpr Tint woodTint{woodLight, wood, woodDeep}, paperTint{0xFFFDF4, paper, 0xE6CDAE};
constexpr Tint tealTint{0x7FE0C4, 0x2FA596, 0x1A6A6C}, coralTint{0xFFC7BA, 0xE98C98, 0xB25E7C};
constexpr Tint brassTint{0xFFDFA0, 0xE0A050, 0x9E5F38}, nightTint{0x8D86D8, 0x5A4FA8, 0x3A2F70};

// The prefix already ends in a slash, so callers pass a bare name. That name becomes part of the
// saved path, so changing its spelling changes where the picture goes.
void Save(const Folder &folder, const std::string &name, const Picture &picture) {
    folder.Save("res/x4/mainImage/" + name, picture);
}

// Somebody looks out of it: the pane is clear enough to see the face behind it.
void CutPane(Picture &picture, Point middle, float radius) {
    // Walks the whole picture in pixels but measures in sketch units, taking each pixel at its
    // centre. The middle therefore matches the sketch only when the picture was painted from
    // origin 0, 0, as the capsules are. The radius must not be zero, because it is divided by
    // below.
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            const Point at{(static_cast<float>(x) + 0.5f) / Strip::scale,
                           (static_cast<float>(y) + 0.5f) / Strip::scale};
            const float inside = radius - (at - middle).Length();
            if (inside < 0) continue;
            const Point from = (at - middle) * (1 / radius);
            // The weights 0.8 and 0.6 form a unit vector, so the first factor is the distance from
            // a slanting line towards the upper left, and the streak lies along it. The second
            // factor fades the streak towards the rim. At from = (-0.44, -0.33) the sum is zero
            // and the length 0.55, so the shine is full and the alpha is 46 + 150 = 196.
            const float shine = Smooth(0.2f, 0.1f, std::abs(from.x * 0.8f + from.y * 0.6f + 0.55f)) *
                                Smooth(1, 0.7f, from.Length());
            const Colour pane =
                Colour(0xBFEFFF).Mix(cloud, shine).WithAlpha(static_cast<int>(46 + 150 * shine));
            // Mixes towards the pane instead of laying it on top, because a clear layer over solid
            // paint would leave the paint solid. The last 0.3 units before the rim blend
            // gradually, which keeps the edge smooth.
            picture.At(x, y) = picture.At(x, y).Mix(pane, Smooth(0, 0.3f, inside));
        }
    }
}

// One for each home: a lantern, a shell and a bell. Their noses point left.
void SaveCapsules(const Folder &folder) {
    constexpr int width = 52;
    {
        Sketch lantern;
        // The feet go down before the body and the lower gold band, which then cover their upper
        // ends.
        for (float side : {-1.0f, 1.0f})
            lantern.Form(Shape().Limb({{{26 + side * 12, 46}, 2}, {{26 + side * 17, 57}, 1.6f}}), woodTint,
                         0.8f);
        lantern.Form(Shape().Oval({26, 31}, 23, 20), redTint, 3);
        for (float rib : {-15.0f, 15.0f})
            lantern.Mark(Shape().Oval({26 + rib * 0.72f, 31}, 0.9f, 19.4f), lacquerDeep);
        lantern.Form(Shape().Box(15, 8, 37, 13.4f, 2), goldTint, 0.9f);
        lantern.Form(Shape().Box(14, 47.4f, 38, 52.6f, 2), goldTint, 0.9f);
        lantern.Form(Shape().Limb({{{26, 8}, 1.2f}, {{26, 2.4f}, 1.8f}}), goldTint, 0.6f);
        // The gold disc has radius 15.6 and the pane cut from it 13.6, which leaves a ring 2 wide
        // as the window frame. Both must keep the same middle; the other two capsules follow the
        // same rule.
        lantern.Form(Shape().Ball({24, 31}, 15.6f), goldTint, 1.2f);
        Picture picture = lantern.Painted(0, 0, width, 60, Strip::scale);
        CutPane(picture, {24, 31}, 13.6f);
        Save(folder, "myTexture2dmaybay1", picture);
    }
    {
        Sketch shell;
        // Five spikes fan out at -1, -0.5, 0, 0.5 and 1 radians from straight up. They start 20
        // from the centre, inside the shell drawn next, so just their tips show.
        for (int spike = 0; spike < 5; ++spike) {
            const Point out = Point{0, -1}.Turned(0.5f * static_cast<float>(spike - 2));
            shell.Form(Shape().Limb({{Point{27, 34} + out * 20, 4}, {Point{27, 34} + out * 30, 1.2f}}),
                       coralTint, 1);
        }
        shell.Form(Shape(3).Oval({27, 35}, 22, 23).Oval({27, 55}, 13, 8), coralTint, 3);
        // Each rib starts at half its offset at the foot and ends at 1.3 times it higher up, so
        // the ribs spread like a fan: 14 gives 7 below and 18.2 above.
        for (float rib : {-14.0f, -5.0f, 5.0f, 14.0f})
            shell.Mark(Shape().Limb({{{27 + rib * 0.5f, 61}, 0.5f}, {{27 + rib * 1.3f, 40}, 0.7f}}),
                       0xB25E7C);
        shell.Form(Shape().Ball({30, 31}, 15.6f), paperTint, 1.2f);
        Picture picture = shell.Painted(0, 0, 54, 66, Strip::scale);
        CutPane(picture, {30, 31}, 13.6f);
        Save(folder, "myTexture2dmaybay2", picture);
    }
    {
        Sketch bell;
        bell.Form(Shape().Limb({{{26, 10}, 1.3f}, {{26, 3.6f}, 1.3f}}), brassTint, 0.6f);
        std::vector<Point> star;
        // 0.6283 is a tenth of a full turn in radians, so ten corners close the star, with tips at
        // 4.4 and notches at 2.
        for (int i = 0; i < 10; ++i)
            star.push_back(Point{26, 5} +
                           Point{0, i % 2 ? -2.0f : -4.4f}.Turned(0.6283f * static_cast<float>(i)));
        bell.Form(Shape().Facets(star), goldTint, 0.6f);
        bell.Form(Shape(4).Oval({26, 28}, 19, 20).Box(4, 42, 48, 51, 4), nightTint, 3);
        bell.Form(Shape().Box(2.4f, 49, 49.6f, 55, 3), brassTint, 1);
        for (float lamp : {9.0f, 20.0f, 32.0f, 43.0f}) bell.Mark(Shape().Ball({lamp, 52}, 1.5f), 0xFFF6D0);
        for (float side : {-1.0f, 1.0f})
            bell.Form(Shape().Limb({{{26 + side * 11, 55}, 2}, {{26 + side * 13, 60.6f}, 2.4f}}), brassTint,
                      0.8f);
        bell.Form(Shape().Ball({22, 29}, 15.6f), brassTint, 1.2f);
        Picture picture = bell.Painted(0, 0, width, 64, Strip::scale);
        CutPane(picture, {22, 29}, 13.6f);
        Save(folder, "myTexture2dmaybay3", picture);
    }
}

// A junk that flies: with its gangway up, and down.
void SaveJunk(const Folder &folder) {
    // Both states are drawn from the same numbers up to the door, so a change to hull or sails
    // reaches both pictures.
    for (bool isOpen : {false, true}) {
        Sketch junk;
        // The first entry names its type in full, and the braced one after it takes the same type
        // from it. Each entry holds the mast's x, the sail's top, its half width and its tint.
        for (auto [x, top, half, tint] :
             {std::tuple(44.0f, 10.0f, 17.0f, redTint), {88.0f, 4.0f, 22.0f, redTint}}) {
            junk.Form(Shape().Limb({{{x, 74}, 1.8f}, {{x, top - 2}, 1.4f}}), woodTint, 0.8f);
            junk.Form(Shape().Patch({{x - half, 60},
                                     {x - half * 0.9f, 34},
                                     {x - half * 0.4f, top + 2},
                                     {x + half * 0.7f, top + 4},
                                     {x + half, 34},
                                     {x + half * 0.9f, 60}}),
                      tint, 3);
            // Each batten sits at a fraction of the way from the sail's top to 66 and rises 4 from
            // left to right. With top 10, the fraction 0.3 gives 26.8, so it runs from 28.8 to
            // 24.8.
            for (float batten : {0.3f, 0.52f, 0.74f})
                junk.Mark(Shape().Limb({{{x - half * 1.1f, std::lerp(top, 66.0f, batten) + 2}, 0.6f},
                                        {{x + half * 1.1f, std::lerp(top, 66.0f, batten) - 2}, 0.6f}}),
                          goldDeep);
        }
        // The hull comes after the masts and sails so that it hides the feet of the masts, which
        // reach down to 74.
        junk.Form(Shape(2).Patch({{4, 62},
                                  {16, 68},
                                  {64, 72},
                                  {116, 66},
                                  {134, 54},
                                  {128, 80},
                                  {110, 95},
                                  {60, 99},
                                  {24, 93},
                                  {10, 80}}),
                  woodTint, 3.4f);
        junk.Mark(Shape().Limb({{{6, 76}, 1}, {{64, 84}, 1}, {{130, 74}, 1}}), woodDeep);
        junk.Form(
            Shape().Limb(
                {{{4, 62}, 2.2f}, {{16, 68}, 2.2f}, {{64, 72}, 2.2f}, {{116, 66}, 2.2f}, {{134, 54}, 2.2f}}),
            goldTint, 0.9f);
        junk.Form(Shape().Ball({18, 79}, 4.6f), paperTint, 0.8f);
        junk.Mark(Shape().Ball({16.6f, 79}, 2.4f), ink);
        // The portholes climb with the hull towards the right: 82, 80.32 and 78.64.
        for (float port : {88.0f, 102.0f, 116.0f})
            junk.Form(Shape().Ball({port, 82 - (port - 88) * 0.12f}, 3.2f), goldTint, 0.7f, 0.5f);
        const Shape door = Shape().Box(48, 76, 66, 95.6f, 3);
        if (isOpen) {
            junk.Form(door, {0x5A3238, 0x45242E, 0x331A24}, 1);
            // The gangway starts at the door's sill and ends at 108, below the keel at 99, so the
            // picture has to be tall enough to hold it.
            junk.Form(Shape().Facets({{48, 95}, {66, 95}, {58, 108}, {38, 108}}), woodTint, 1);
        } else {
            junk.Form(door, redTint, 1.2f);
            junk.Mark(Shape().Ball({62, 86}, 1.1f), gold);
        }
        // The game puts the closed one 11 further back and 2 lower.
        if (isOpen)
            Save(folder, "myTexture2dmaybay4a", junk.Painted(0, 0, 138, 110, Strip::scale));
        else
            Save(folder, "myTexture2dmaybay4b", junk.Painted(1, 2, 158, 110, Strip::scale));
    }
    Strip hole(76, 20);
    // Three blobs, each smaller and darker than the last, give the hole its depth, so their order
    // matters.
    hole.Blob(38, 10, 37, 9, Colour(0x6B3E3C));
    hole.Blob(38, 11, 31, 7, Colour(0x45242E));
    hole.Blob(40, 12.6f, 22, 4.4f, Colour(0x331A24));
    for (auto [x, y, size] :
         {std::array{4.0f, 12.0f, 3.0f}, {14, 17, 2.4f}, {66, 15, 3}, {72, 9, 2.2f}, {52, 18, 2}}) {
        // Each stone is a dark blob with a smaller, lighter one moved up and to the right, which
        // makes it look raised.
        hole.Blob(x, y, size, size * 0.7f, 0x85513F);
        hole.Blob(x + 0.4f, y - 0.4f, size * 0.6f, size * 0.4f, 0xC98F5E);
    }
    Save(folder, "hole", hole.Drawn());
}

// For the long ways. The rocket stands on its tail, the submarine swims to the left.
void SaveTravellers(const Folder &folder) {
    Sketch rocket;
    // The flame is laid first so that the hull and the tail ring cover its top.
    rocket.Free(Shape(2).Oval({36, 84}, 7, 10), Colour(0xFFB347, 230), 5);
    rocket.Free(Shape().Oval({36, 82}, 3.6f, 7), 0xFFF6D0, 3);
    for (float side : {-1.0f, 1.0f})
        rocket.Form(
            Shape().Patch(
                {{36 + side * 12, 48}, {36 + side * 29, 68}, {36 + side * 30, 82}, {36 + side * 12, 74}}),
            redTint, 2);
    rocket.Form(Shape().Patch({{36, 2}, {49, 20}, {53, 46}, {47, 75}, {25, 75}, {19, 46}, {23, 20}}),
                paperTint, 4);
    rocket.Mark(Shape().Patch({{36, -4}, {52, 8}, {52, 21}, {36, 24}, {20, 21}, {20, 8}}), lacquer);
    rocket.Mark(Shape().Box(10, 60, 62, 64), gold);
    rocket.Form(Shape().Ball({36, 40}, 10), goldTint, 1.2f);
    // This glass is painted solid, unlike the capsules' panes, so nothing shows through it.
    rocket.Form(Shape().Ball({36, 40}, 7.4f), {0xE2FBFF, 0x7CCBE9, 0x3C86C0}, 1.6f, 0.4f);
    rocket.Form(Shape().Box(27, 73, 45, 78, 2), goldTint, 0.9f);
    Save(folder, "myTexture2dfutherShip", rocket.Painted(0, 0, 72, 95, Strip::scale));

    Sketch fish;  // a submarine like a carp
    // The tail and back fin start inside the body's outline, so the body must follow them to hide
    // the joins.
    fish.Form(Shape().Patch({{112, 42}, {140, 18}, {134, 42}, {141, 66}}), redTint, 2.6f);
    fish.Form(Shape().Patch({{54, 20}, {68, 3}, {92, 6}, {98, 22}}), redTint, 2.2f);
    fish.Form(Shape(3).Oval({64, 44}, 58, 27).Oval({110, 43}, 16, 12), goldTint, 5);
    fish.Mark(Shape().Oval({60, 66}, 52, 12), paper);
    for (int row = 0; row < 3; ++row)
        for (int scale = 0; scale < 5; ++scale) {
            // Odd rows move by 5.5, half the spacing of 11, so the scales interlock. Row 0 starts
            // at x 62 and row 1 at 67.5.
            const Point at{62 + 11 * static_cast<float>(scale) + 5.5f * static_cast<float>(row % 2),
                           30 + 9 * static_cast<float>(row)};
            fish.Mark(Shape().Ball(at, 5.4f), goldDeep);
            // The lighter disc is smaller and moved left, so it covers the dark one except for a
            // crescent up to 1.7 wide on the right.
            fish.Mark(Shape().Ball(at + Point{-1.3f, 0}, 5), row == 0 ? goldLight : gold);
        }
    fish.Form(Shape().Ball({32, 40}, 14), redTint, 1.8f);
    fish.Form(Shape().Ball({32, 40}, 10.6f), {0xE2FBFF, 0x7CCBE9, 0x3C86C0}, 2.2f, 0.5f);
    fish.Mark(Shape().Oval({35, 35}, 4, 2.6f, -0.5f), cloud.WithAlpha(220));
    fish.Form(Shape().Limb({{{8, 54}, 1.6f}, {{2.6f, 60}, 1}}), goldTint, 0.6f);
    // The side fin comes after the body and belly because it lies on top of them.
    fish.Form(Shape().Patch({{62, 58}, {80, 62}, {74, 76}, {60, 72}}), redTint, 1.8f);
    Save(folder, "taungam", fish.Painted(0, 0, 144, 79, Strip::scale));
}

}  // namespace

// The three steps share no state and write different names, so their order is free.
void DrawFamily(const Folder &folder) {
    SaveCapsules(folder);
    SaveJunk(folder);
    SaveTravellers(folder);
}

}  // namespace art
