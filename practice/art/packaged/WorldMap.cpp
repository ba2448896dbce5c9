// The window with the maps of all planets. One logical pixel here is four of the window's own units.

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <string>
#include <vector>

#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

using namespace window;

void SaveFrames(const Shelf &to) {
    to.Save("background_thegioi", Cloth(240, 135));

    Sketch header;
    // Both boxes reach 4 beyond the picture on the left and right, so that their ends are cut away
    // and the band seems to run on. The 30 beads, 16 apart, sit in the middle of the gold.
    header.Form(Box(-4, -8, 484, 22.6f), redTint, 1.2f);
    header.Form(Box(-4, 20.4f, 484, 23.4f), goldTint, 0.7f, 0.5f);
    for (float x = 8; x < 480; x += 16) header.Mark(Shape().Ball({x, 21.9f}, 0.9f), lacquerDeep);
    to.Save("header_thegioi", header, 480, 25);

    Sketch frame;
    frame.Form(Box(0.4f, 0.4f, 320, 191.5f, 0.8f), goldTint, 0.5f, 0.3f);
    Picture border = frame.Painted(0, 0, 321, 192, Strip::scale);
    // Clears the inside and leaves the rim, counted in real pixels. The right side keeps 9 instead
    // of 5, because the box ends at 320 in a picture 321 wide, so its edge lies farther in there
    // than on the other sides.
    for (int y = 5; y < border.Height() - 5; ++y)
        for (int x = 5; x < border.Width() - 9; ++x) border.At(x, y) = {};
    to.Save("frame_map", border);

    // The first entry names the types for the bare lists after it. The two tabs have one size, so
    // that one can take the place of the other.
    for (auto [name, width, height, tint] : {std::tuple("button_name", 74, 18, greenTint),
                                             {"backgroundmapname", 134, 21, redTint},
                                             {"mainpaneltabdefault", 90, 18, nightTint},
                                             {"mainpaneltabselect", 90, 18, redTint},
                                             {"khung_tim_kiem", 74, 15, nightTint}}) {
        to.Save(name, Plate(width, height, tint));
    }
}

void SaveMarks(const Shelf &to) {
    to.Save("x", CloseMark(), 19, 17);

    Sketch track;
    track.Form(Box(0.8f, 0.8f, 4.2f, 127.4f, 1.7f), {0x2A3060, 0x1E2348, 0x141833}, 0.6f, 0.6f);
    to.Save("thanh_truot1", track, 5, 128);
    Sketch fill;
    // From 1 to 4, a little narrower than the track with its 0.8 to 4.2, so a rim of the track
    // stays visible when this lies on it.
    fill.Form(Box(1, 1, 4, 31, 1.4f), goldTint, 0.6f, 0.4f);
    to.Save("thanh_truot2", fill, 5, 32);
    Sketch knob;
    knob.Form(Shape().Ball({6, 6}, 4.9f), redTint, 1);
    knob.Form(Shape().Ball({6, 6}, 2), goldTint, 0.5f, 0.4f);
    to.Save("nut_keo", knob, 12, 12);

    for (auto [name, tint] : {std::pair("unlockmap", greenTint), {"lockmap", paperTint}}) {
        Sketch point;
        point.Form(Shape().Ball({6, 6}, 5), goldTint, 0.8f);
        point.Form(Shape().Ball({6, 6}, 3.2f), tint, 0.8f, 0.4f);
        to.Save(name, point, 12, 12);
    }
    Sketch pin;  // neither the colour of roofs nor that of land
    // A pale ground under the whole pin, drawn first. Its ball of 7 stands out by 1.8 around the
    // head of 5.2, and its tip ends at 33.6, just inside the height of 34.
    pin.Free(Shape().Ball({7, 7.2f}, 7).Limb({{{7, 7.2f}, 6.6f}, {{7, 32}, 1.6f}}), cloud);
    pin.Form(Shape().Facets({{3.2f, 10}, {10.8f, 10}, {7, 31.4f}}), blueTint, 1);
    pin.Form(Shape().Ball({7, 7.2f}, 5.2f), blueTint, 1.4f);
    // Covers the outline of the head where it crosses the spike, so that both look like one piece.
    pin.Mark(Shape().Facets({{4, 9}, {10, 9}, {7, 29}}), blueTint.plain);
    pin.Form(Shape().Ball({7, 7.2f}, 2.4f), paperTint, 0.6f, 0.5f);
    to.Save("currmap", pin, 14, 34);

    Sketch duel;  // crossed swords
    for (float side : {-1.0f, 1.0f}) {
        // Mirrors a point about the middle at 9: an x of 5.4 lands at 14.4 for one sword and at
        // 3.6 for the other, so both share one set of numbers.
        auto at = [&](float x, float y) { return Point{9 + side * x, y}; };
        duel.Form(
            Shape().Facets({at(-4.6f, 12.4f), at(5.4f, 1.6f), at(7.4f, 1.2f), at(7, 3.2f), at(-3.2f, 13.8f)}),
            {cloud, cloudSoft, cloudShade}, 0.6f, 0.6f);
        duel.Form(Shape().Limb({{at(-6, 10.8f), 0.8f}, {at(-2, 14.8f), 0.8f}}), goldTint, 0.4f, 0.5f);
        duel.Form(Shape().Limb({{at(-4.6f, 13.4f), 0.9f}, {at(-6.8f, 16), 1.1f}}), redTint, 0.4f, 0.5f);
    }
    to.Save("pvpicon", duel, 18, 18);

    Sketch arrow;
    arrow.Form(Shape().Facets({{1.4f, 1.2f}, {12.6f, 1.2f}, {7, 7}}), goldTint, 0.8f, 0.7f);
    to.Save("open_kenh_chat", arrow, 14, 8);

    Sketch gate;  // a doorway with light in it
    gate.Form(Box(2, 2.4f, 14, 15, 5), goldTint, 1);
    // Ends at 15 like the gold around it, so the doorway has no sill and is open at the bottom.
    gate.Form(Box(4.4f, 4.8f, 11.6f, 15, 3.4f), {0xE6FFFB, 0x8FEBE2, 0x3FB5B5}, 1.4f, 0.5f);
    to.Save("gateway", gate, 16, 16);
}

// Who is where on the map.
void SaveMarkers(const Shelf &to) {
    constexpr Point middle{7, 7};
    // The disc comes first and the sign is drawn onto it, so a sign adds its marks and need not
    // care about the ground.
    const auto save = [&to](const char *name, const Tint &tint, const std::function<void(Sketch &)> &sign) {
        Sketch token;
        token.Form(Shape().Ball(middle, 5.9f), tint, 1.5f);
        sign(token);
        to.Save(name, token, 14, 14);
    };
    const auto person = [](Sketch &token) {
        token.Mark(Shape().Ball({7, 5.4f}, 2).Oval({7, 11}, 3.7f, 3.2f), cloud);
    };
    save("player", redTint, [middle](Sketch &token) {
        std::vector<Point> corners;
        // Ten corners, each a tenth of a turn further, with radii of 4.6 and 1.9 by turns, make a
        // star with five points. The first points straight up, as a negative y is above the
        // middle.
        for (int i = 0; i < 10; ++i)
            corners.push_back(middle +
                              Point{0, i % 2 ? -1.9f : -4.6f}.Turned(static_cast<float>(i) * 0.6283f));
        token.Mark(Shape().Facets(corners), goldLight);
    });
    save("player2", blueTint, person);
    save("npc", greenTint, [](Sketch &token) {
        for (float dot : {-2.8f, 0.0f, 2.8f}) token.Mark(Shape().Ball({7 + dot, 7}, 1.05f), cloud);
    });
    const auto glare = [](Sketch &token) {
        // The pupils sit closer together than the whites, and the brows fall from 4.4 outside to
        // 5.8 inside, which gives the angry look.
        for (float side : {-1.0f, 1.0f}) {
            token.Mark(Shape().Ball({7 + side * 2.3f, 7}, 1.5f), cloud);
            token.Mark(Shape().Ball({7 + side * 2, 7.3f}, 0.7f), ink);
            token.Mark(Shape().Limb({{{7 + side * 1, 5.8f}, 0.6f}, {{7 + side * 4, 4.4f}, 0.6f}}), ink);
        }
    };
    save("mob", {0xFFC98A, 0xF59A4A, 0xC75F33}, glare);
    Sketch boss;
    // Drawn before the disc, which then covers the roots of both horns. That is why this one does
    // not go through save, where the disc comes first.
    for (float side : {-1.0f, 1.0f})
        boss.Form(Shape().Lock({7 + side * 3, 4}, {7 + side * 6.4f, 3.4f}, {7 + side * 5.8f, 0.6f}, 1.5f),
                  paperTint, 0.5f, 0.6f);
    boss.Form(Shape().Ball({7, 8}, 5.2f), nightTint, 1.4f);
    glare(boss);
    boss.Mark(Shape().Limb({{{5, 10.6f}, 0.5f}, {{9, 10.6f}, 0.5f}}), cloud);
    to.Save("boss", boss, 14, 14);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    const Shelf to{folder, "/MiniMap/"};
    SaveFrames(to);
    SaveMarks(to);
    SaveMarkers(to);
}

}  // namespace art
