// The windows that give things away, and the icons that open them.

#include <string>

#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace window;

// A parcel with a ribbon, `size` wide.
void Wrap(Sketch &sketch, Point middle, float size, const Tint &paper, const Tint &ribbon) {
    const float half = size / 2, x = middle.x, y = middle.y;
    sketch.Form(Box(x - half * 0.86f, y - half * 0.1f, x + half * 0.86f, y + half, half * 0.2f), paper, 1);
    sketch.Form(Box(x - half * 0.2f, y - half * 0.1f, x + half * 0.2f, y + half), ribbon, 0.6f, 0.3f);
    sketch.Form(Box(x - half, y - half * 0.4f, x + half, y + half * 0.05f, half * 0.16f), paper, 0.8f);
    sketch.Form(Box(x - half * 0.22f, y - half * 0.4f, x + half * 0.22f, y + half * 0.05f), ribbon, 0.5f,
                0.3f);
    for (float side : {-1.0f, 1.0f})
        sketch.Form(Shape().Oval({x + side * half * 0.36f, y - half * 0.62f}, half * 0.36f, half * 0.22f,
                                 side * 0.5f),
                    ribbon, 0.7f, 0.5f);
    sketch.Form(Shape().Ball({x, y - half * 0.48f}, half * 0.15f), ribbon, 0.5f, 0.4f);
}

// The same parcel, seen from near: blossoms on its paper, folds in its bow.
void WrapLarge(Sketch &sketch, Point middle, float size) {
    const float half = size / 2, x = middle.x, y = middle.y;
    const float lidTop = y - half * 0.4f, lidBottom = y + half * 0.05f, side = half * 0.86f;
    constexpr Colour dark = redTint.deep, blossom = palette::lacquerLight;
    const auto sow = [&](float top, int rows) {
        constexpr int columns = 7, petals = 5;
        for (int row = 0; row < rows; ++row)
            for (int column = 0; column < columns; ++column) {
                const Point at{x + half * (0.3f * static_cast<float>(column - columns / 2) +
                                           (row % 2 == 0 ? 0.0f : 0.15f)),
                               top + half * 0.26f * static_cast<float>(row)};
                Shape flower;
                for (int petal = 0; petal < petals; ++petal)
                    flower.Ball(at + Point{0, -2.1f}.Turned(6.2832f * static_cast<float>(petal) / petals),
                                1.2f);
                sketch.Mark(flower, blossom.WithAlpha(150));
            }
    };
    sketch.Free(Shape().Oval({x, y + half}, half, half * 0.1f), palette::ink.WithAlpha(120), 6);

    sketch.Form(Box(x - side, y - half * 0.1f, x + side, y + half, half * 0.1f), redTint, 7, 1);
    sow(y + half * 0.24f, 4);
    sketch.Mark(Box(x - side, lidBottom, x + side, lidBottom + 7), dark.WithAlpha(170), 6);
    sketch.Form(Box(x - half * 0.17f, y - half * 0.1f, x + half * 0.17f, y + half - 1), goldTint, 3, 0.6f);
    sketch.Mark(Box(x - half * 0.17f, lidBottom, x + half * 0.17f, lidBottom + 7),
                palette::goldDeep.WithAlpha(200), 5);
    for (float edge : {-0.12f, 0.12f})
        sketch.Mark(Box(x + half * edge - 0.5f, y, x + half * edge + 0.5f, y + half), palette::goldDeep);

    sketch.Form(Box(x - half, lidTop, x + half, lidBottom, half * 0.09f), redTint, 5, 1);
    sow(lidTop + half * 0.22f, 1);
    sketch.Form(Box(x - half * 0.19f, lidTop + 0.6f, x + half * 0.19f, lidBottom - 0.6f), goldTint, 3, 0.6f);
    for (float edge : {-0.14f, 0.14f})
        sketch.Mark(Box(x + half * edge - 0.5f, lidTop, x + half * edge + 0.5f, lidBottom),
                    palette::goldDeep);

    const float knot = y - half * 0.5f;
    for (float way : {-1.0f, 1.0f}) {
        const auto at = [&](float across, float down) {
            return Point{x + way * half * across, knot + half * down};
        };
        sketch.Form(
            Shape().Facets({at(0, 0), at(0.2f, -0.04f), at(0.62f, 0.4f), at(0.44f, 0.38f), at(0.4f, 0.54f)}),
            goldTint, 3, 0.8f);
        sketch.Form(Shape().Patch({at(0, 0), at(0.24f, -0.3f), at(0.6f, -0.42f), at(0.8f, -0.2f),
                                   at(0.66f, 0.04f), at(0.3f, 0.1f)}),
                    goldTint, 6, 0.9f);
        sketch.Mark(Shape().Patch({at(0.26f, -0.08f), at(0.48f, -0.24f), at(0.66f, -0.22f), at(0.62f, -0.08f),
                                   at(0.42f, -0.01f)}),
                    palette::goldDeep, 1.5f);
        for (float fold : {-0.13f, 0.03f})
            sketch.Mark(Shape().Lock(at(0.06f, fold * 0.4f), at(0.2f, fold), at(0.36f, fold * 1.7f), 1.6f),
                        palette::goldDeep);
    }
    sketch.Form(Shape().Oval({x, knot}, half * 0.15f, half * 0.17f), goldTint, 4, 0.9f);
    for (float fold : {-0.05f, 0.05f})
        sketch.Mark(
            Box(x + half * fold - 0.5f, knot - half * 0.1f, x + half * fold + 0.5f, knot + half * 0.1f),
            palette::goldDeep, 0.6f);
}

void SavePanels(const Shelf &shelf) {
    shelf.Save("/PhucLoi/PanelBackground", Panel(369, 210));
    shelf.Save("/mainImage/Background_bt", Panel(280, 211));
    shelf.Save("/PhucLoi/PopupSmall", Panel(154, 188));
    shelf.Save("/PhucLoi/popup_phan_thuong", Panel(105, 110));
    shelf.Save("/PhucLoi/khung_thong_tin", Panel(92, 57));
    shelf.Save("/PhucLoi/khung_list", Well(341, 102));
    shelf.Save("/PhucLoi/thanh_dd", Well(264, 20));
    shelf.Save("/PhucLoi/button_dd", Plate(48, 15, greenTint));

    shelf.Save("/PhucLoi/khung", Well(359, 164));
    shelf.Save("/PhucLoi/SkillInfoBackground", Well(150, 138));
    shelf.Save("/PhucLoi/khung_text", Plate(125, 19, nightTint));
    shelf.Save("/PhucLoi/base", Plate(177, 52, nightTint));
    shelf.Save("/PhucLoi/text_money", Plate(54, 14, redTint));
    shelf.Save("/PhucLoi/chon", Plate(55, 132, nightTint));
    shelf.Save("/PhucLoi/chon_1", Plate(55, 132, {0x6E62C8, 0x5A4FA8, 0x3A3478}));
    shelf.Save("/PhucLoi/tab_on", Plate(193, 20, redTint));
    shelf.Save("/PhucLoi/tab_off", Plate(193, 20, dimTint));
    Sketch line;
    line.Form(Box(0.5f, -4, 1.5f, 182), goldTint, 0.4f, 0.3f);
    shelf.Save("/PhucLoi/Line", line, 2, 178);

    // Behind what was won: a band of light that fades to both sides.
    Strip band(480, 172);
    band.Paint([](float x, float y) {
        const float across = std::abs(y - 86) / 86, along = std::abs(x - 240) / 240;
        const float glow = Smooth(1, 0.2f, across) * Smooth(1, 0.5f, along);
        const Colour cloth = Colour(0x2A3370).Mix(0x5A4FA8, glow);
        const bool isEdge = across > 0.955f;
        return (isEdge ? Colour(palette::gold) : cloth)
            .WithAlpha(static_cast<int>(235 * Smooth(1, 0.6f, along)));
    });
    shelf.Save("/PhucLoi/UINhan_VP", band.Drawn());
}

void SaveCells(const Shelf &shelf) {
    shelf.Save("/PhucLoi/UpgradeBox", Well(30, 30));
    shelf.Save("/PhucLoi/khung_pt", Well(28, 28));
    Sketch card;
    card.Form(Box(0.8f, 0.8f, 42.2f, 48.2f, 5), goldTint, 0.8f);
    card.Form(Box(2.2f, 2.2f, 40.8f, 46.8f, 4), nightTint, 1.4f, 0.4f);
    card.Mark(Shape().Ball({21.5f, 20}, 11), 0x5C69B4, 9);
    shelf.Save("/PhucLoi/card_dark", card, 43, 49);

    Sketch lock;
    lock.Form(Shape().Ring({4, 3.4f}, 2, 2.4f, 0.8f), {0xF0F2FA, 0xC2C8DA, 0x8C93AC}, 0.4f, 0.4f);
    lock.Form(Box(0.9f, 3.4f, 7.1f, 9.2f, 1.4f), goldTint, 0.6f, 0.5f);
    lock.Mark(Shape().Ball({4, 6.2f}, 0.8f), palette::ink);
    shelf.Save("/PhucLoi/Lock", lock, 8, 10);
}

void SaveMilestones(const Shelf &shelf) {
    const auto bar = [&](const char *name, const Tint &tint) {
        Sketch sketch;
        sketch.Form(Box(-4, 0.6f, 68, 3.4f), tint, 0.6f, 0.4f);
        shelf.Save(name, sketch, 64, 4);
    };
    bar("/PhucLoi/thanh_toi", {0x39427A, 0x2B3263, 0x1E2348});
    bar("/PhucLoi/thanh_sang", goldTint);
    const auto dot = [&](const char *name, const Tint &tint) {
        Sketch sketch;
        sketch.Form(Shape().Ball({5, 5}, 4), goldTint, 0.7f, 0.5f);
        sketch.Form(Shape().Ball({5, 5}, 2.6f), tint, 0.7f, 0.3f);
        shelf.Save(name, sketch, 10, 10);
    };
    dot("/PhucLoi/nut_cham_toi", nightTint);
    dot("/PhucLoi/nut_cham_sang", greenTint);

    // The longer the way, the larger the parcel.
    constexpr int milestones = 11;
    const Tint papers[] = {greenTint, blueTint, redTint}, ribbons[] = {goldTint, paperTint, goldTint};
    for (int i = 0; i < milestones; ++i) {
        Sketch parcel;
        Wrap(parcel, {15, 14.5f}, 15 + 0.8f * static_cast<float>(i), papers[i / 4], ribbons[i % 3]);
        shelf.Save("/PhucLoi/hq_" + std::to_string(i + 1), parcel, 30, 26);
    }
}

void SaveTopUps(const Shelf &shelf) {
    const auto bar = [&](const char *name, int width, int height, const Tint &tint) {
        Sketch sketch;
        sketch.Form(Box(0.5f, 0.5f, static_cast<float>(width) - 0.5f, static_cast<float>(height) - 0.5f, 3),
                    tint, 0.8f, 0.5f);
        shelf.Save(name, sketch, width, height);
    };
    Sketch parcel;
    WrapLarge(parcel, {64, 80}, 116);
    constexpr int aboveFrame = 35;  // its corner lies where the close mark stands
    Picture first(384 * Strip::scale, 256 * Strip::scale);
    first.Draw(Panel(372, 256 - aboveFrame), 0, aboveFrame * Strip::scale);
    first.Draw(parcel.Painted(0, 0, 128, 140, Strip::scale), 33 * Strip::scale, 99 * Strip::scale);
    shelf.Save("/NapDau/bg_goi_tan_thu3", first);
    // The village is dimmed around the card and stays in view.
    Strip dusk(480, 242);
    dusk.Paint([](float x, float y) {
        const float across = std::abs(x - 240) / 240, down = std::abs(y - 121) / 121;
        return Colour(0x1B2350).WithAlpha(
            static_cast<int>(190 * Smooth(1, 0.65f, across) * Smooth(1, 0.75f, down)));
    });
    shelf.Save("/NapDau/Bg_0", dusk.Drawn());
    shelf.Save("/NapDau/Bg_1", Panel(335, 203));
    shelf.Save("/NapDau/FrameBackground1", Well(166, 101));
    shelf.Save("/NapDau/plate_moc", Plate(65, 22, redTint));
    shelf.Save("/SuuTam/Background_st", Panel(300, 175));
    shelf.Save("/SuuTam/frame", Well(110, 136));
    shelf.Save("/SuuTam/StatsBackground", Well(135, 21));
    shelf.Save("/SoSuMenh/button_dd_sl", Plate(65, 20, greenTint));

    shelf.Save("/SuuTam/Background_Pp", Well(220, 75));
    shelf.Save("/SuuTam/name_opt", Plate(106, 19, nightTint));
    shelf.Save("/SuuTam/name_bo", Plate(110, 19, redTint));
    shelf.Save("/SuuTam/frame_selected", Plate(36, 47, {0x6E62C8, 0x5A4FA8, 0x3A3478}));
    shelf.Save("/SuuTam/frame_kh", Plate(36, 47, redTint));
    shelf.Save("/SuuTam/MissionDescription", Well(123, 131));
    Sketch pedestal;
    pedestal.Form(Shape().Oval({46, 20}, 44, 11), woodTint, 1.4f);
    pedestal.Form(Shape().Oval({46, 14}, 40, 10), goldTint, 0.8f, 0.5f);
    pedestal.Form(Shape().Oval({46, 13.4f}, 37, 8.6f), redTint, 1.2f, 0.4f);
    shelf.Save("/SoSuMenh/BucVatPham", pedestal, 92, 32);

    shelf.Save("/BangXepHang/Background_t", Panel(450, 250));
    bar("/SuuTam/thanh_truot3", 175, 8, {0x39427A, 0x2B3263, 0x1E2348});
    bar("/SuuTam/thanh_truot5", 175, 8, greenTint);

    // A ribbon of parcels over both gifts.
    Sketch banner;
    banner.Form(Shape().Facets({{4, 14}, {255, 14}, {247, 24}, {255, 34}, {4, 34}, {12, 24}}), redTint, 1.2f);
    banner.Form(Box(14, 12, 245, 36, 6), goldTint, 0.8f);
    banner.Form(Box(16, 14, 243, 34, 5), redTint, 1.4f, 0.4f);
    for (int i = 0; i < 7; ++i)
        Wrap(banner, {34 + 32 * static_cast<float>(i), 25}, i % 2 == 0 ? 15 : 12,
             i % 2 == 0 ? greenTint : blueTint, goldTint);
    shelf.Save("/NapDau/Khuyen_mai", banner, 259, 45);

    // How much has to be paid, in thousands.
    constexpr float thick = 1.3f;
    Shape one, seven, zero, thousand;
    one.Limb({{{4, 6}, thick}, {{6.4f, 4}, thick}}).Limb({{{6.4f, 4}, thick}, {{6.4f, 14}, thick}});
    seven.Limb({{{2, 4}, thick}, {{8.4f, 4}, thick}}).Limb({{{8.4f, 4}, thick}, {{4.4f, 14}, thick}});
    zero.Ring({16, 9}, 3.8f, 5, 2 * thick);
    thousand.Limb({{{25, 4}, thick}, {{25, 14}, thick}}).Limb({{{30, 7.4f}, thick}, {{25.4f, 11}, thick}});
    thousand.Limb({{{27, 10}, thick}, {{30.4f, 14}, thick}});
    for (const auto &[name, first] : {std::pair("/NapDau/moc_10k", one), {"/NapDau/moc_70k", seven}}) {
        Sketch amount;
        for (const Shape &figure : {first, zero, thousand}) amount.Form(figure, goldTint, 0.6f);
        const Point coin{42, 9.4f};
        amount.Form(Shape().Ball(coin, 5), goldTint, 1);
        amount.Mark(Shape().Ring(coin, 3, 3, 0.5f), palette::goldDeep);
        shelf.Save(name, amount, 50, 18);
    }

    Sketch coins;  // a heap of them below the parcel
    for (Point middle : {Point{21, 14}, {36, 14}, {51, 14}, {14, 25}, {29, 25}, {43, 25}, {58, 25}}) {
        coins.Form(Shape().Ball(middle, 9), goldTint, 1.2f);
        coins.Mark(Shape().Ring(middle, 5.5f, 5.5f, 0.6f), palette::goldDeep);
    }
    shelf.Save("/NapDau/Button_Nap", coins, 72, 36);

    Sketch ornament;  // a large parcel beside the card
    WrapLarge(ornament, {98, 118}, 110);
    shelf.Save("/NapDau/hinh_trang_tri", ornament, 196, 218);

    Sketch icon;
    icon.Form(Shape().Ball({12.5f, 12.5f}, 11.6f), goldTint, 1);
    icon.Form(Shape().Ball({12.5f, 12.5f}, 9.8f), greenTint, 1.2f, 0.4f);
    for (Point middle : {Point{9.4f, 14.6f}, {15.6f, 14.6f}, {12.5f, 10.4f}}) {
        icon.Form(Shape().Ball(middle, 3.6f), goldTint, 0.8f, 0.5f);
        icon.Mark(Shape().Ring(middle, 2, 2, 0.4f), palette::goldDeep);
    }
    shelf.Save("/NapDau/IconNapDau", icon, 25, 25);
}

void SaveMarks(const Shelf &shelf) {
    Sketch help;
    help.Form(Shape().Ball({5, 5}, 4.2f), blueTint, 0.8f, 0.6f);
    help.Mark(Box(4.4f, 4.4f, 5.6f, 7.4f, 0.4f), palette::cloud);
    help.Mark(Shape().Ball({5, 3}, 0.8f), palette::cloud);
    shelf.Save("/PhucLoi/Help", help, 10, 10);

    Sketch notice;
    notice.Form(Shape().Ball({4, 4}, 3.2f), redTint, 0.6f, 0.6f);
    notice.Mark(Box(3.5f, 1.9f, 4.5f, 4.4f, 0.4f), palette::cloud);
    notice.Mark(Shape().Ball({4, 5.6f}, 0.6f), palette::cloud);
    shelf.Save("/mainImage/thong_bao", notice, 8, 8);

    Sketch welfare;
    welfare.Form(Shape().Ball({12.5f, 12.5f}, 11.6f), goldTint, 1);
    welfare.Form(Shape().Ball({12.5f, 12.5f}, 9.8f), redTint, 1.2f, 0.4f);
    Wrap(welfare, {12.5f, 13.6f}, 12, paperTint, greenTint);
    shelf.Save("/PhucLoi/Phuc_Loi", welfare, 25, 25);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    const Shelf shelf{folder};
    SavePanels(shelf);
    SaveCells(shelf);
    SaveMilestones(shelf);
    SaveTopUps(shelf);
    SaveMarks(shelf);
}

}  // namespace art
