// What the player's own panel is made of: a cool frame with ice and a beach on it, warm plates inside.

#include <algorithm>
#include <array>
#include <cmath>
#include <string>

#include "practice/art/Light.h"
#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"
#include "practice/art/packaged/OwnPanel/Stickers.h"

namespace art {
namespace {

using namespace palette;
using window::Box;

constexpr Tint ice{0xFFFFFF, 0xC9F1FB, 0x7CC3E2}, water{0x8FE4FA, 0x2FB4E0, 0x0B76A8},
    sand{0xFFF3CE, 0xF4D99A, 0xCFA561};
constexpr Tint cream{0xFFFBEF, 0xFFEFD2, 0xE3BE9F}, golden{goldLight, gold, goldDeep};
constexpr Tint red{lacquerLight, lacquer, lacquerDeep}, green{leafLight, leaf, leafDeep};
constexpr Tint brown{woodLight, wood, woodDeep}, slate{0xB8C4DA, 0x7F8DB2, 0x4D5788};

// A round-cornered ground with a soft light from above.
Picture Ground(int width, int height, Colour high, Colour low, Colour rim, float corners = 4) {
    // The form gives the rim and the round corners; the loop below then lays an even fall of
    // colour over its inside.
    Sketch sketch;
    const auto right = static_cast<float>(width), bottom = static_cast<float>(height);
    sketch.Form(Box(0.5f, 0.5f, right - 0.5f, bottom - 0.5f, corners), {high, low, rim}, 0.8f, 0.5f);
    Picture picture = sketch.Painted(0, 0, width, height, Strip::scale);
    // Two units, in pixels, stay untouched on each side so that the rim survives. A ground too
    // small to have an inside skips the loops.
    constexpr int edge = 2 * Strip::scale;
    for (int y = edge; y < picture.Height() - edge; ++y)
        for (int x = edge; x < picture.Width() - edge; ++x)
            if (picture.At(x, y).a == 255)
                picture.At(x, y) = picture.At(x, y).Mix(
                    high.Mix(low, static_cast<float>(y) / static_cast<float>(picture.Height())), 0.85f);
    return picture;
}

// The box is drawn 0.7 in from each side to leave room for its outline. Whoever saves the sketch
// must give the same width and height, as the sketch does not carry them.
Sketch Button(float width, float height, const Tint &tint, float corners = 5) {
    Sketch sketch;
    sketch.Form(Box(0.7f, 0.7f, width - 0.7f, height - 0.7f, corners), tint, 1.4f, 0.8f);
    return sketch;
}

// Icicles hang from a ledge; the next piece goes on where this one ends.
Sketch Icicles() {
    // The ledge is painted after the icicles to hide their roots, which start at y 4, inside its
    // 0.4 to 5.6. The longest icicle ends at 4 + 11 = 15, within the 17 it is saved with.
    Sketch sketch;
    for (auto [x, length] :
         {std::pair{6.0f, 7.0f}, {14.0f, 11.0f}, {21.0f, 6.0f}, {28.0f, 9.0f}, {36.0f, 7.0f}})
        sketch.Form(Shape(1).Lock({x, 4}, {x + 0.4f, 4 + length * 0.6f}, {x, 4 + length}, 3), ice, 0.9f,
                    0.5f);
    // The ledge runs from -4 to 46 while the picture is 42 wide, so its round ends are cut off and
    // copies laid side by side join without a notch.
    sketch.Form(Shape(2).Box(-4, 0.4f, 46, 5.6f, 2.4f), ice, 1.4f, 0.5f);
    return sketch;
}

// A heap of ice at the panel's corners; the left one with a shell, the right one with a star of the sea.
Sketch Corner(bool isLeft) {
    // The right corner is the left one mirrored in a width of 44, so 13 becomes 31. That width
    // must match the one given when saving. The shell and the star do not go through this and keep
    // plain coordinates.
    const auto x = [&](float at) { return isLeft ? at : 44 - at; };
    Sketch sketch;
    sketch.Form(Shape(2).Ball({x(13), 18}, 11).Ball({x(25), 21}, 8).Ball({x(34), 23}, 5).Ball({x(9), 27}, 8),
                ice, 3, 0.7f);
    // The lean of each glint is turned round too, since mirroring x alone would leave it slanting
    // the wrong way.
    for (auto [cx, cy] : {std::pair{10.0f, 12.0f}, {23.0f, 17.0f}})
        sketch.Mark(Shape().Oval({x(cx), cy}, 3, 1.6f, isLeft ? -0.5f : 0.5f), cloud);
    if (isLeft) {
        sketch.Form(Shape(0.6f).Patch({{17, 29}, {21, 21}, {28, 21}, {32, 29}, {24.6f, 32}}),
                    {0xFFE3D6, petal, petalDeep}, 1.2f, 0.6f);
        // Ribs share one foot at the bottom of the shell and spread by 3.4 * 1.2, about 4.1, to
        // each side at the top.
        for (float rib : {-3.4f, 0.0f, 3.4f})
            sketch.Mark(Shape().Limb({{{24.6f, 32}, 0.3f}, {{24.6f + rib * 1.2f, 21.6f}, 0.4f}}), petalDeep);
        return sketch;
    }
    // Five tapering arms go into one shape before it is painted, so a single outline runs round
    // the whole star and no seams show at its middle. The first arm points straight up, the others
    // follow a fifth of a turn apart.
    Shape star(1.2f);
    for (int i = 0; i < 5; ++i)
        star.Limb({{{20, 27}, 2.6f},
                   {Point{20, 27} + Point{0, -7}.Turned(static_cast<float>(i) * light::turn / 5), 1.1f}});
    sketch.Form(star, red, 1, 0.6f);
    // The dots use the same angles as the arms, at 3.4 of their length of 7, so each one sits on
    // its arm.
    for (int i = 0; i < 5; ++i)
        sketch.Mark(
            Shape().Ball(Point{20, 27} + Point{0, -3.4f}.Turned(static_cast<float>(i) * light::turn / 5),
                         0.5f),
            goldLight);
    return sketch;
}

// A sunshade and a ball on sand, to lie on the frame.
Sketch Beach() {
    Sketch sketch;
    sketch.Form(Shape(2).Oval({36, 25}, 33, 5), sand, 1.6f, 0.7f);
    // The pole is painted between the sand and the shade: its foot stands on the sand and its top,
    // at y 3, goes under the cloth.
    sketch.Form(Shape().Limb({{{30, 23}, 0.9f}, {{26, 3}, 0.8f}}), brown, 0.5f, 0.5f);
    sketch.Form(Shape(0.6f).Patch({{8, 14}, {13, 4}, {26, 1}, {39, 4}, {43, 12}, {26, 9.6f}}), red, 1.6f,
                0.7f);
    sketch.Mark(Shape().Patch({{18, 14}, {22, 1}, {30, 1}, {33, 12}, {26, 9}}), cloud);
    sketch.Form(Shape().Ball({53, 20}, 5), {0xFFFFFF, 0xFDF3E0, 0xD9C2B0}, 1.2f, 0.6f);
    sketch.Mark(Shape().Oval({51, 20}, 1.5f, 6, 0.3f), lacquer);
    sketch.Mark(Shape().Oval({56, 20}, 1.3f, 6, 0.3f), 0x2F8CC8);
    return sketch;
}

// Three looks of one round stand, on which figures are shown: light runs around its edge.
Sketch Stand(int look) {
    Sketch sketch;
    // This darker oval lies 4 lower than the top and shows below it as the side of the stand.
    sketch.Form(Shape().Oval({32, 15}, 29, 8), {0x9CB8DC, 0x6A86B8, 0x3F5488}, 1.4f, 0.8f);
    sketch.Form(Shape().Oval({32, 11}, 29, 8), ice, 1.4f, 0.6f);
    sketch.Mark(Shape().Ring({32, 11}, 23, 5.6f, 1), 0x7CC3E2);
    for (int i = 0; i < 6; ++i) {
        // Lights are 60 degrees apart and each look moves them by a third of that: 0, 20 and 40
        // degrees. A fourth look would be the first again, so the three loop smoothly.
        const float angle = (static_cast<float>(i) + static_cast<float>(look) / 3) * light::turn / 6;
        // The path is an ellipse of 26 by 6.8, flattened much like the top's 29 by 8, so the
        // lights keep to its edge.
        const Point at = Point{32, 11} + Point{26 * std::cos(angle), 6.8f * std::sin(angle)};
        sketch.Free(Shape().Oval(at, 1.9f, 1), gold);
        sketch.Free(Shape().Oval(at, 0.9f, 0.5f), goldLight);
    }
    return sketch;
}

// Behind the figure: a cove with the sea, sand and a far island.
Picture Cove(int width, int height) {
    Strip strip(width, height, 7);
    // In a height of 200 the horizon is at 84 and the shore at 124. The shore line swings by up to
    // 5 + 2 = 7, so the height must be more than 35 for the water to stay below the horizon
    // everywhere.
    const float horizon = strip.Height() * 0.42f, shore = strip.Height() * 0.62f;
    // Each test relies on the ones before it having returned: sky first, then water, then a strip
    // of foam 2 high, and sand for what is left.
    strip.Paint([&](float x, float y) {
        if (y < horizon) return skyHigh.Mix(haze, Smooth(0, horizon, y));
        const float edge = shore + 5 * std::sin(x / 17) + 2 * std::sin(x / 5);
        if (y < edge) {
            const Colour deep = seaDeep.Mix(seaLight, Smooth(horizon, edge, y));
            // Stretching y by 4 squeezes the noise into flat streaks, so the lighter spots look
            // like glints on water.
            return strip.Noise(x, y * 4, 14) > 0.62f ? deep.Lighter(0.35f) : deep;
        }
        if (y < edge + 2) return cloud;
        return Colour(0xFBE7B4).Mix(0xE7C480,
                                    Smooth(edge, strip.Height(), y) * 0.8f + strip.Noise(x, y, 6) * 0.2f);
    });
    // Both hills of the island are centred near the horizon, so they also reach down into the sea.
    strip.Blob(strip.Width() * 0.74f, horizon, 30, 9, leafDeep.Mix(haze, 0.35f));
    strip.Blob(strip.Width() * 0.66f, horizon + 1, 18, 5, leaf.Mix(haze, 0.3f));
    // Sea is painted again over the island's lower half, which leaves it a straight foot at the
    // horizon. With a width of 196 the hills span about 111 to 175 and the cover 87 to 187; beyond
    // that the colour is fully clear. Wider hills would need a wider cover.
    strip.Paint(0, horizon, strip.Width(), horizon + 10, [&](float x, float y) {
        return y > horizon
                   ? seaDeep.Mix(seaLight, 0.1f).WithAlpha(std::abs(x - strip.Width() * 0.7f) < 50 ? 255 : 0)
                   : Colour();
    });
    // Clouds have fixed places, unlike the island, which follows the width. The last one, at x
    // 154, needs a strip about as wide as the one saved below.
    for (auto [x, y, size] : {std::array{36.0f, 18.0f, 13.0f}, {52, 15, 9}, {140, 26, 11}, {154, 29, 7}})
        strip.Blob(x, y, size, size * 0.4f, cloud.WithAlpha(220), 0, 2);
    return strip.Drawn();
}

// ---- Signs of the clan's pages.

Sketch Flag() {
    Sketch sketch;
    sketch.Form(Shape().Limb({{{6, 3}, 0.9f}, {{6, 23}, 1}}), brown, 0.5f, 0.6f);
    sketch.Form(
        Shape(0.6f).Patch({{7, 4}, {14, 5.6f}, {22, 3.4f}, {21, 10}, {22.4f, 16}, {14, 14.6f}, {7, 16}}), red,
        1.2f, 0.7f);
    sketch.Mark(Shape().Ball({14, 9.8f}, 2.6f), goldLight);
    return sketch;
}
Sketch Talk() {
    Sketch sketch;
    // The bubble and its tail are one shape, so the outline goes round both and no line cuts the
    // tail off.
    sketch.Form(Shape(1).Box(3, 4, 23, 17, 4).Facets({{8, 16}, {15, 16}, {7, 22}}), cream, 1.2f, 0.7f);
    for (float x : {8.6f, 13.0f, 17.4f}) sketch.Mark(Shape().Ball({x, 10.6f}, 1.3f), wood);
    return sketch;
}
Sketch People() {
    Sketch sketch;
    // Everything hangs from the middle of the head and grows with size: for (13, 11) and 6 the
    // head has a radius of 4.8 and the clothes end at y 23, from x 7 to 19.
    const auto one = [&](Point at, float size, const Tint &clothes) {
        sketch.Form(Shape(1).Patch({at + Point{-size, size * 2}, at + Point{-size * 0.7f, size * 0.8f},
                                    at + Point{size * 0.7f, size * 0.8f}, at + Point{size, size * 2}}),
                    clothes, 1, 0.6f);
        sketch.Form(Shape().Ball(at, size * 0.8f), {0xFFE9D2, 0xF7CDA6, 0xD99A74}, 0.8f, 0.6f);
    };
    one({7.4f, 9}, 5, green);
    one({18.6f, 9}, 5, water);
    // Last and largest, so that this one stands in front of the other two.
    one({13, 11}, 6, red);
    return sketch;
}
Sketch Pencil() {
    Sketch sketch;
    sketch.Form(Shape(0.4f).Facets({{17, 3}, {22, 8}, {9, 21}, {3.6f, 22.4f}, {4.6f, 16}}), golden, 1.2f,
                0.7f);
    // The bare wood goes on before the ink, which then blackens its point.
    sketch.Mark(Shape().Facets({{2, 24}, {4.4f, 17}, {8.6f, 21}}), cream.plain);
    sketch.Mark(Shape().Ball({4, 22}, 1.6f), ink);
    sketch.Mark(Shape().Facets({{15, 5}, {17.6f, 2}, {23, 7.6f}, {20, 10}}), petalDeep);
    return sketch;
}
Sketch Beans() {
    Sketch sketch;
    // The two balls are about 6.4 apart with radii of 5, so they overlap and form one long bean.
    sketch.Form(Shape(3).Ball({8, 9}, 5).Ball({12.4f, 13.6f}, 5), green, 1.6f, 0.7f);
    sketch.Form(Shape(2.4f).Ball({17, 16.6f}, 3.8f).Ball({20, 13}, 3.6f), green, 1.2f, 0.7f);
    sketch.Mark(Shape().Limb({{{15.4f, 14.6f}, 0.4f}, {{18, 16}, 0.5f}}), leafDeep);
    return sketch;
}

// What a clan's leaders do with a member.
Sketch Rank(int number) {
    Sketch sketch;
    const auto arrow = [&](bool isUp, const Tint &tint) {
        // The sign mirrors the arrow about y 8: pointing up its tip is at 2 and its foot at 14,
        // pointing down it is the other way round.
        const float s = isUp ? 1.0f : -1.0f;
        sketch.Form(Shape(0.5f).Facets({{8, 8 - s * 6},
                                        {14, 8 + s * 0.4f},
                                        {10.6f, 8 + s * 0.4f},
                                        {10.6f, 8 + s * 6},
                                        {5.4f, 8 + s * 6},
                                        {5.4f, 8 + s * 0.4f},
                                        {2, 8 + s * 0.4f}}),
                    tint, 1, 0.6f);
    };
    switch (number) {
        case 0:
            sketch.Form(
                Shape().Facets(
                    {{1.4f, 3.6f}, {5, 7.4f}, {8, 1.8f}, {11, 7.4f}, {14.6f, 3.6f}, {13.4f, 13}, {2.6f, 13}}),
                golden, 1, 0.6f);
            sketch.Mark(Shape().Ball({8, 9.6f}, 1.4f), lacquer);
            break;
        case 1: arrow(true, green); break;
        case 2:
            sketch.Form(Shape()
                            .Limb({{{3.6f, 3.6f}, 1.7f}, {{12.4f, 12.4f}, 1.7f}})
                            .Limb({{{12.4f, 3.6f}, 1.7f}, {{3.6f, 12.4f}, 1.7f}}),
                        red, 0.9f, 0.6f);
            break;
        // Takes 3 and also any other number, so an unknown one is drawn as an arrow down.
        default: arrow(false, slate);
    }
    return sketch;
}

Sketch Arrow(bool isRight) {
    Sketch sketch;
    // Mirrored in a width of 12, which must stay the width it is saved with: the tip at 10.6 goes
    // to 1.4.
    const auto x = [&](float at) { return isRight ? at : 12 - at; };
    sketch.Form(Shape(0.8f).Facets({{x(2.4f), 1.4f}, {x(10.6f), 7}, {x(2.4f), 12.6f}}), golden, 1.2f, 0.7f);
    return sketch;
}

// It walks sideways along the panel's lower edge, one claw up and then the other.
Sketch Crab(int step) {
    // The step picks from four values, so it must be 0 to 3. The crab stands in the middle on even
    // steps and leans right, then left, on odd ones; step 3 leads back to step 0.
    constexpr float sways[] = {0, 1, 0, -1};
    const float sway = sways[step], lift = step % 2 == 0 ? 0.0f : 0.7f;
    Sketch sketch;
    Shape legs;
    // Hips rise with the lift but feet stay at y 11.2, which keeps the crab on the ground. Left
    // legs spread left and right legs right.
    for (float x : {4.0f, 6.4f, 9.6f, 12.0f})
        legs.Limb({{{x, 8 - lift}, 0.7f}, {{x + (x < 8 ? -1.8f : 1.8f) + sway, 11.2f}, 0.5f}});
    sketch.Form(legs, red, 0.4f, 0.4f);
    for (float side : {-1.0f, 1.0f}) {
        // The sway is added for one claw and taken away for the other. At step 1 the left claw is
        // at 3.6 - 0.7 - 1 = 1.9 and the right one at 3.9; at step 3 they change places.
        const Point claw{8 + side * 6, 3.6f - lift + side * sway};
        sketch.Form(Shape().Limb({{{8 + side * 4, 7 - lift}, 0.7f}, {claw, 0.8f}}).Ball(claw, 1.6f), red,
                    0.6f, 0.4f);
    }
    // The body follows the legs and arms to cover where they join it.
    sketch.Form(Shape(0.6f).Oval({8, 7 - lift}, 4.8f, 2.9f), red, 1, 0.5f);
    for (float x : {6.4f, 9.6f}) {
        sketch.Form(Shape().Ball({x, 3.8f - lift}, 1.1f), cream, 0.3f, 0.3f);
        sketch.Free(Shape().Ball({x + 0.3f, 3.9f - lift}, 0.5f), 0x201828);
    }
    return sketch;
}

Sketch Toggle(bool opens) {
    Sketch sketch = Button(26, 18, water, 6);
    // With y growing downwards, -1 puts the tip at 5.6 above a base at 11.4, so the sign for
    // opening points up and the other one down.
    const float s = opens ? -1.0f : 1.0f;
    sketch.Form(Shape(0.4f).Facets({{13 - 5, 9 - s * 2.4f}, {13 + 5, 9 - s * 2.4f}, {13, 9 + s * 3.4f}}),
                cream, 0.7f, 0.5f);
    return sketch;
}

}  // namespace

void DrawFamily(const Folder &folder) {
    const window::Shelf bag{folder, "/bag/"};
    // A bare Picture is sized in pixels, hence the scale; the sizes given with the sketches below
    // are in units.
    bag.Save("bgSize", Picture(420 * Strip::scale, 264 * Strip::scale));  // how large the panel is

    // The frame.
    bag.Save("tab0", Button(88, 20, {0x9BE3F6, 0x3FA9D0, 0x1C6F9A}), 88, 20);
    bag.Save("tab1", Button(88, 20, golden), 88, 20);
    bag.Save("index0", Button(80, 18, {0x9BE3F6, 0x3FA9D0, 0x1C6F9A}), 80, 18);
    bag.Save("index1", Button(80, 18, golden), 80, 18);
    // 44 is the width that Corner mirrors in, so the two must change together.
    bag.Save("imgice0", Corner(true), 44, 36);
    bag.Save("imgice1", Corner(false), 44, 36);
    bag.Save("imgice4", Icicles(), 42, 17);
    bag.Save("imgice5", Ground(420, 14, 0xD8F6FD, 0x7FCBE6, 0x2E8DB8, 6));
    bag.Save("beach", Beach(), 70, 32);

    // Crab has four steps; a fifth would read past its table.
    for (int step = 0; step < 4; ++step) bag.Save("walker/frame" + std::to_string(step), Crab(step), 16, 12);

    // Grounds.
    bag.Save("bgplayer", Cove(196, 200));
    bag.Save("bginven", Ground(184, 185, 0xF6E9D0, 0xE9D3AC, 0xA87B4A));
    bag.Save("bginfo", Ground(196, 66, 0x7FC9EE, 0x2F7DB4, 0x184A78, 2));
    bag.Save("khunginfo", Ground(160, 31, 0x9AD8F4, 0x4A9FD2, 0x1E5C8E));
    for (const char *name : {"bgClan", "bgClanMain"})
        bag.Save(name, Ground(390, 205, 0xFBF1DC, 0xEBD6AE, 0xA87B4A));

    // Pieces.
    bag.Save("btnItem", Ground(24, 24, 0xD9B98C, 0xC39C6A, 0x7A5232, 4));
    bag.Save("left", Arrow(false), 12, 14);
    bag.Save("right", Arrow(true), 12, 14);
    bag.Save("textbox", Ground(60, 11, 0x2C5F8C, 0x1B4066, 0x0D2440, 3));
    bag.Save("textbox1", Ground(60, 11, 0xE06A4A, 0xB23A3A, 0x6A1F2C, 3));
    bag.Save("textboxclan", Ground(60, 11, 0x5FA05A, 0x3B7A46, 0x1F4A30, 3));
    bag.Save("numtab0", Button(18, 18, {0xF4E4C4, 0xCFAF80, 0x8C6440}), 18, 18);
    bag.Save("numtab1", Button(18, 18, golden), 18, 18);
    // Three looks make one full round of the lights.
    for (int look = 0; look < 3; ++look) bag.Save("tile" + std::to_string(look), Stand(look), 64, 26);

    // The clan.
    bag.Save("selectmenu0", Toggle(true), 26, 18);
    bag.Save("selectmenu1", Toggle(false), 26, 18);
    bag.Save("iconMainClan", Flag(), 26, 26);
    bag.Save("iconChatClan", Talk(), 26, 26);
    bag.Save("iconMemClan", People(), 26, 26);
    // Four ranks, as Rank tells them apart.
    for (int rank = 0; rank < 4; ++rank) bag.Save("buttonmem" + std::to_string(rank), Rank(rank), 16, 16);
    bag.Save("chaticon", Pencil(), 26, 26);
    bag.Save("xindau", Beans(), 26, 24);
    // The icon is the second sticker at 2 pixels to a unit instead of the usual scale.
    bag.Save("stickericon", stickers::Draw(1).Painted(0, 0, stickers::width, stickers::height, 2));

    // The 0 in the name is fixed and no padding: sticker 7 is tile07 and sticker 10 is tile010.
    for (int i = 0; i < stickers::count; ++i)
        folder.Save("res/x4/stickervexo/tile0" + std::to_string(i),
                    stickers::Draw(i).Painted(0, 0, stickers::width, stickers::height, Strip::scale));
}

}  // namespace art
