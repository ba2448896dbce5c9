// The windows where luck decides: the wheel and the radar.

#include <cmath>
#include <string>

#include "practice/art/Light.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace window;
using light::turn;

// The angle is in radians; 0 lies to the right of the middle.
Point OnCircle(Point middle, float radius, float angle) {
    return middle + Point{radius, 0}.Turned(angle);
}

// Fields of three colours in a golden rim with lamps.
void Wheel(Sketch &sketch, Point middle, float radius, int fields) {
    // The tints repeat every three fields, so the number of fields should divide by three. With 12
    // the last field is green beside the red first one; with 7 two red ones would meet.
    const Tint tints[] = {redTint, paperTint, greenTint};
    sketch.Form(Shape().Ball(middle, radius), goldTint, radius * 0.05f);
    const float inner = radius * 0.84f, field = turn / static_cast<float>(fields);
    for (int i = 0; i < fields; ++i) {
        const float from = field * static_cast<float>(i);
        std::vector<Point> corners{middle};
        // Seven points make the arc of one field, and the middle closes it to a wedge. With 12
        // fields each straight piece spans 5 degrees, fine enough to look round.
        for (int step = 0; step <= 6; ++step)
            corners.push_back(OnCircle(middle, inner, from + field * static_cast<float>(step) / 6));
        sketch.Form(Shape().Facets(corners), tints[i % 3], radius * 0.04f, 0.4f);
        // The lamps sit halfway between the fields' edge at 0.84 and the rim's at 1, one where
        // each field begins. Their two colours alternate, which needs an even number of fields.
        sketch.Free(Shape().Ball(OnCircle(middle, radius * 0.92f, from), radius * 0.04f),
                    i % 2 == 0 ? palette::cloud : palette::lacquerLight);
    }
    // The hub comes after the fields and covers the place where all their tips meet.
    sketch.Form(Shape().Ball(middle, radius * 0.24f), goldTint, radius * 0.06f, 0.5f);
    sketch.Mark(Shape().Ball(middle, radius * 0.1f), palette::lacquer);
}

// Size is half the width of the body; with hook and tassel it reaches from 2.2 sizes above the
// middle to 1.9 below. The glow comes first, so that the body lies on it.
void Lantern(Sketch &sketch, Point middle, float size) {
    const float x = middle.x, y = middle.y;
    sketch.Free(Shape().Ball(middle, size * 1.5f), Colour(0xFFB35A, 90), size);
    sketch.Form(Shape().Limb({{{x, y - size * 2.2f}, 0.3f}, {{x, y - size}, 0.3f}}), goldTint, 0.3f, 0.2f);
    sketch.Form(Shape().Oval(middle, size, size * 0.82f), redTint, size * 0.3f);
    for (float side : {-0.45f, 0.45f})
        sketch.Mark(Shape().Ring(middle, size * std::abs(side), size * 0.82f, 0.35f), palette::lacquerDeep);
    // One cap at the top and one at the bottom, at 0.82 because that is half the height of the
    // body.
    for (float end : {-0.82f, 0.82f})
        sketch.Form(Box(x - size * 0.4f, y + size * end - 0.9f, x + size * 0.4f, y + size * end + 0.9f, 0.5f),
                    goldTint, 0.4f, 0.4f);
    for (float thread : {-0.2f, 0.0f, 0.2f})
        sketch.Free(Shape().Lock({x + size * thread, y + size}, {x + size * thread, y + size * 1.4f},
                                 {x + size * thread * 1.6f, y + size * 1.9f}, size * 0.12f),
                    palette::gold);
}

void SaveWheel(const Shelf &shelf) {
    shelf.Save("/VongQuay/activity-panel", Panel(368, 209));
    shelf.Save("/VongQuay/vq_frame_right", Well(252, 189));
    shelf.Save("/VongQuay/vq_frame_left", Well(90, 189));
    shelf.Save("/VongQuay/tab_vq_thuong", Plate(80, 21, nightTint));
    shelf.Save("/VongQuay/tab_vq_chon", Plate(80, 21, redTint));
    shelf.Save("/VongQuay/btn_quay_nor", Plate(52, 15, {0xFFF3B8, 0xFFD564, 0xE6A53C}));
    shelf.Save("/VongQuay/btn_quay_sel", Plate(52, 15, {0xD8CDB0, 0xB9AA88, 0x94825F}));

    Sketch banner;
    // A ribbon whose ends are cut in to x = 7 and x = 183. The golden plate over it covers all but
    // these ends, and the red one inside leaves a golden rim of 1.6.
    banner.Form(Shape().Facets({{1, 6}, {189, 6}, {183, 12.5f}, {189, 19}, {1, 19}, {7, 12.5f}}), redTint, 1);
    banner.Form(Box(8, 1, 182, 18, 4), goldTint, 0.8f);
    banner.Form(Box(9.6f, 2.6f, 180.4f, 16.4f, 3), redTint, 1.2f, 0.4f);
    shelf.Save("/VongQuay/title_vq", banner, 190, 20);

    // Lanterns over the roofs of a village by night; the tabs lie on the sky.
    Sketch night;
    night.Form(Box(1, 1, 81, 183, 5), {0x5A4FA8, 0x3D3A86, 0x262A62}, 3, 0.4f);
    night.Mark(Shape().Ball({60, 104}, 9), Colour(0xFFE9B8));
    night.Mark(Shape().Ball({60, 104}, 16), Colour(0xFFE9B8, 60), 12);
    // The middle of a house, the height of its roof and its width. The first roof spans from -1 to
    // 29 with its ridge at 157, and the walls run past the lower edge of the picture at 184, so no
    // house shows a bottom.
    for (auto [x, y, width] :
         {std::tuple(14.0f, 166.0f, 30.0f), {66.0f, 162.0f, 36.0f}, {40.0f, 169.0f, 40.0f}}) {
        night.Mark(Shape().Facets({{x - width / 2, y + 4}, {x, y - 9}, {x + width / 2, y + 4}}), 0x1F2250);
        night.Mark(Box(x - width * 0.36f, y + 3, x + width * 0.36f, y + 30), 0x171B3A);
        night.Mark(Box(x - 3, y + 7, x + 3, y + 12, 1), 0xFFC46B);
    }
    Lantern(night, {24, 112}, 9);
    Lantern(night, {46, 132}, 7);
    Lantern(night, {14, 140}, 5);
    shelf.Save("/VongQuay/vq_card", night, 82, 184);

    Strip glow(230, 130);
    glow.Paint([](float x, float y) {
        // Distance measured so that 1 is the oval that touches all four edges. There the light has
        // faded to nothing, and the corners, which lie farther out, stay empty too.
        const float far = std::hypot((x - 115) / 115, (y - 65) / 65);
        return Colour(0xFFC46B).WithAlpha(static_cast<int>(150 * Smooth(1, 0.1f, far)));
    });
    shelf.Save("/VongQuay/vq_glow", glow.Drawn());

    // The wheel on clouds, in the middle of the ring of prizes.
    Sketch clouds;
    const Tint cloud{0x8A86E0, 0x6A66C4, 0x4A4A9C};
    // The same three puffs to the left and right. They come before the wheel, which covers their
    // inner parts.
    for (float side : {-1.0f, 1.0f}) {
        Shape puffs(3);
        puffs.Ball({110 + side * 42, 76}, 11).Ball({110 + side * 58, 80}, 9).Ball({110 + side * 71, 83}, 6);
        clouds.Form(puffs, cloud, 3, 0.5f);
    }
    Wheel(clouds, {109.5f, 62}, 38, 12);
    // The pointer, drawn over the wheel: the rim ends at about y = 30, so the tip at 32 just
    // reaches into the fields.
    clouds.Form(Shape().Facets({{104.5f, 20}, {114.5f, 20}, {109.5f, 32}}), redTint, 0.8f);
    shelf.Save("/VongQuay/bgrong", clouds, 219, 124);

    Sketch spark;
    // The light helpers draw into a sketch at a moment; a still picture uses moment 0.
    const Moment moment{spark, 0};
    moment.Glow({4, 4}, 4, palette::gold, 0.7f);
    moment.Star({4, 4}, 3.6f, palette::goldLight);
    shelf.Save("/VongQuay/vq_spark", spark, 8, 8);

    // Both states share one shape and differ only in tint, so nothing shifts when one replaces the
    // other.
    for (auto [name, rim, ground] : {std::tuple("slot_vq_nor", goldTint, nightTint),
                                     {"slot_vq_sel", Tint{0xFFFFFF, 0xFFF0A8, 0xFFC93F}, redTint}}) {
        Sketch slot;
        slot.Form(Box(1.6f, 1.6f, 32.4f, 32.4f, 6), rim, 0.8f);
        slot.Form(Box(3.6f, 3.6f, 30.4f, 30.4f, 4.6f), ground, 1.4f, 0.4f);
        slot.Mark(Shape().Ball({17, 17}, 9), ground.light.WithAlpha(160), 8);
        shelf.Save(std::string("/VongQuay/") + name, slot, 34, 34);
    }

    Sketch icon;
    icon.Form(Shape().Ball({12.5f, 12.5f}, 11.6f), redTint, 1);
    Wheel(icon, {12.5f, 12.5f}, 10, 6);
    shelf.Save("/quayTamBao/quay", icon, 25, 25);
}

// A green screen with rings and a beam.
Picture Radar(int size) {
    const float middle = static_cast<float>(size) / 2, rim = middle - 4;
    Sketch frame;
    frame.Form(Shape().Ball({middle, middle}, middle - 0.8f), goldTint, 1);
    frame.Form(Shape().Ball({middle, middle}, middle - 2.6f), nightTint, 0.8f, 0.4f);
    // Painted at the scale of Strip, because the screen, which comes from a Strip, is laid over it
    // below.
    Picture drawn = frame.Painted(0, 0, size, size, Strip::scale);
    Strip screen(size, size);
    screen.Paint([&](float x, float y) {
        const Point from{x - middle, y - middle};
        // Far is 1 at the outermost ring. The angle runs from 0 to 1 around the middle: 0.25 is
        // up, 0.5 right and 0.75 down.
        const float far = from.Length() / rim, angle = std::atan2(from.y, from.x) / turn + 0.5f;
        if (far > 1.02f) return Colour(0, 0);
        // The distance to the nearest of four evenly spaced rings. At far = 0.3 the sum is 1.7,
        // which leaves 0.2, and 0.2 * 70.5 / 4 is about 3.5 for the radar of 149.
        const float ring = std::abs(std::fmod(far * 4 + 0.5f, 1.0f) - 0.5f) * rim / 4;
        const float cross = std::min(std::abs(from.x), std::abs(from.y));
        const float line = Smooth(0.7f, 0.2f, std::min(ring, cross));
        // The beam brightens over a quarter of a turn and stops sharply at 0.8, which gives it a
        // front edge and a trailing glow.
        const float beam = Smooth(0.55f, 0.8f, angle) * (angle < 0.8f ? 1.0f : 0.0f);
        // The order counts: the ground darkens outwards, the beam lies on it, and the lines stay
        // visible on top of the beam.
        return Colour(0x12463F)
            .Mix(0x0A2B33, far)
            .Mix(0x58D68D, 0.5f * beam)
            .Mix(0x6FE3A5, 0.6f * line)
            .WithAlpha(Covered((1.02f - far) * rim));
    });
    drawn.Draw(screen.Drawn(), 0, 0);
    return drawn;
}

// It turns about its middle: pearls on a band show that it does.
void SaveRing(const Shelf &shelf, const char *name, int size, const Tint &tint, int pearls) {
    const float middle = static_cast<float>(size) / 2, radius = middle - 3;
    Sketch ring;
    ring.Form(Shape().Ring({middle, middle}, radius, radius, 1), tint, 0.5f, 0.5f);
    // Big golden and small pale pearls alternate, so an even number is needed to keep two big ones
    // apart where the ring closes.
    for (int i = 0; i < pearls; ++i) {
        const float angle = turn * static_cast<float>(i) / static_cast<float>(pearls);
        ring.Form(Shape().Ball(OnCircle({middle, middle}, radius, angle), i % 2 == 0 ? 2.2f : 1.4f),
                  i % 2 == 0 ? goldTint : paperTint, 0.5f, 0.5f);
    }
    shelf.Save(name, ring, size, size);
}

void SaveRadar(const Shelf &shelf) {
    shelf.Save("/DoThuong/Background_dt", Panel(368, 220));
    shelf.Save("/DoThuong/Mat_Rada", Radar(149));
    shelf.Save("/DoThuong/Khung_LichSu", Panel(233, 151));
    shelf.Save("/DoThuong/khung_cpn_lichsu", Plate(213, 18, redTint));
    shelf.Save("/DoThuong/khung_con", Well(212, 15));
    SaveRing(shelf, "/DoThuong/Vong_Vip", 47, redTint, 8);
    SaveRing(shelf, "/DoThuong/Vong_Thuong", 34, blueTint, 6);

    Sketch cell;
    cell.Form(Shape().Ball({13, 13}, 12), {0x6B78BE, 0x4C5AA0, 0x2C3670}, 0.8f, 0.5f);
    cell.Form(Shape().Ball({13, 13}, 10.6f), {0x2F3872, 0x232A58, 0x171B3A}, 1, 0.3f);
    shelf.Save("/DoThuong/Nen_Item", cell, 26, 26);

    Sketch battery;
    // The cap comes first and reaches 1.4 into the body, which covers its lower end and leaves no
    // gap.
    battery.Form(Box(5.4f, 0.8f, 9.6f, 4, 0.8f), paperTint, 0.5f, 0.5f);
    battery.Form(Box(2.4f, 2.6f, 12.6f, 15.2f, 2), greenTint, 1, 0.6f);
    battery.Mark(
        Shape().Facets({{8.4f, 4.4f}, {4.8f, 9.6f}, {7.2f, 9.6f}, {6.4f, 13.4f}, {10.2f, 8}, {7.8f, 8}}),
        palette::goldLight);
    shelf.Save("/DoThuong/icon_pin", battery, 15, 16);

    shelf.Save("/DoThuong/IconLichSu", Clock(10), 10, 10);

    for (auto [name, size] : {std::pair("Cham_Rada_Lon", 19), {"Cham_Rada_Nho", 11}}) {
        Sketch blip;
        // All measures follow from the size, so the large and the small blip are the same picture
        // at two scales.
        const float middle = static_cast<float>(size) / 2;
        const Moment moment{blip, 0};
        moment.Glow({middle, middle}, middle, palette::leafLight, 0.8f);
        blip.Free(Shape().Ball({middle, middle}, middle * 0.3f), palette::cloud, 0.5f);
        shelf.Save(std::string("/DoThuong/") + name, blip, size, size);
    }
}

}  // namespace

// The only function here that can be called from outside. The two halves write to different
// folders, so their order doesn't matter.
void DrawFamily(const Folder &folder) {
    const Shelf shelf{folder};
    SaveWheel(shelf);
    SaveRadar(shelf);
}

}  // namespace art
