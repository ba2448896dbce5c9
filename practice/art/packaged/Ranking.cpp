// The ranking of an event: a medal for each of the first ten, and chests with what they win.

#include <string>
#include <vector>

#include "practice/art/Light.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace window;
using light::turn;

// As a pen writes it, in a field of 1 by 1.
std::vector<Point> Strokes(char digit) {
    // One line without lifting the pen, with y growing downwards, so some digits cross themselves:
    // 8 passes its middle three times. 0 has no case of its own and comes from default, as would
    // any character that isn't a digit.
    switch (digit) {
        case '1': return {{0.2f, 0.22f}, {0.55f, 0}, {0.55f, 1}};
        case '2':
            return {{0.1f, 0.25f}, {0.28f, 0.03f}, {0.7f, 0.03f}, {0.86f, 0.28f}, {0.1f, 1}, {0.92f, 1}};
        case '3':
            return {{0.14f, 0},    {0.86f, 0}, {0.46f, 0.4f}, {0.82f, 0.52f},
                    {0.88f, 0.8f}, {0.6f, 1},  {0.12f, 0.94f}};
        case '4': return {{0.7f, 1}, {0.7f, 0}, {0.06f, 0.7f}, {0.96f, 0.7f}};
        case '5':
            return {{0.86f, 0},     {0.2f, 0},  {0.14f, 0.44f}, {0.62f, 0.4f},
                    {0.88f, 0.68f}, {0.62f, 1}, {0.12f, 0.94f}};
        case '6':
            return {{0.76f, 0},     {0.3f, 0.3f},  {0.12f, 0.7f}, {0.34f, 1},
                    {0.72f, 0.98f}, {0.88f, 0.7f}, {0.7f, 0.46f}, {0.2f, 0.56f}};
        case '7': return {{0.08f, 0}, {0.92f, 0}, {0.4f, 1}};
        case '8':
            return {{0.5f, 0.46f}, {0.16f, 0.24f}, {0.5f, 0},     {0.84f, 0.24f}, {0.5f, 0.46f},
                    {0.1f, 0.74f}, {0.5f, 1},      {0.9f, 0.74f}, {0.5f, 0.46f}};
        case '9':
            return {{0.24f, 1},     {0.7f, 0.7f},  {0.88f, 0.3f}, {0.66f, 0},
                    {0.28f, 0.02f}, {0.12f, 0.3f}, {0.3f, 0.54f}, {0.8f, 0.44f}};
        default:
            return {{0.5f, 0},      {0.14f, 0.26f}, {0.14f, 0.74f}, {0.5f, 1},
                    {0.86f, 0.74f}, {0.86f, 0.26f}, {0.5f, 0}};
    }
}

void WriteNumber(Sketch &sketch, Point middle, const std::string &number) {
    constexpr float width = 4.6f, height = 6.6f, gap = 2, pen = 0.85f;
    // Centres the number; the gap after the last digit doesn't count. 10 is 2 * 6.6 - 2 = 11.2
    // wide, so around x = 11 it starts at 5.4.
    float left = middle.x - (static_cast<float>(number.size()) * (width + gap) - gap) / 2;
    Shape strokes;
    for (char digit : number) {
        std::vector<Shape::Joint> line;
        // 0.5 is taken from y, as middle is the centre of the digit's height, while left is
        // already its edge.
        for (Point point : Strokes(digit))
            line.push_back({{left + point.x * width, middle.y + (point.y - 0.5f) * height}, pen});
        // The digits gather in one shape, which is formed once after the loop.
        strokes.Limb(line);
        left += width + gap;
    }
    sketch.Form(strokes, paperTint, 0.3f, 0.7f);
}

// On ribbons: gold, silver, bronze, and plain ones.
void SaveMedals(const Shelf &shelf) {
    constexpr int medals = 10;
    const Tint silver{0xFFFFFF, 0xCBD3E6, 0x8E98B8}, bronze{0xFFC79A, 0xD98A55, 0x96502F};
    // Ranks count from 1, as in the names of the files. The first three differ in metal and have
    // red ribbons and rays; the others look alike but for their number.
    for (int rank = 1; rank <= medals; ++rank) {
        const Tint &metal = rank == 1 ? goldTint : rank == 2 ? silver : rank == 3 ? bronze : dimTint;
        Sketch medal;
        // The ribbons go first, so that the disc hides their upper ends. side mirrors them at x =
        // 11.
        for (float side : {-1.0f, 1.0f})
            medal.Form(Shape().Facets({{11 + side * 1, 14},
                                       {11 + side * 7, 13},
                                       {11 + side * 8.4f, 24},
                                       {11 + side * 5.4f, 21.6f},
                                       {11 + side * 3, 24}}),
                       rank <= 3 ? redTint : nightTint, 0.8f);
        if (rank <= 3) {  // rays around the best
            // 24 points, in turn 10.2 and 8.6 from the middle, make twelve rays.
            std::vector<Point> star;
            for (int i = 0; i < 24; ++i) {
                const Point ray =
                    Point{i % 2 == 0 ? 10.2f : 8.6f, 0}.Turned(turn * static_cast<float>(i) / 24);
                star.push_back(Point{11, 10.6f} + ray);
            }
            medal.Form(Shape().Facets(star), metal, 0.8f);
        } else {
            medal.Form(Shape().Ball({11, 10.6f}, 9), metal, 0.8f);
        }
        // Each shade moves one step darker than on the rim, so that the pale number stands out on
        // the inner disc.
        medal.Form(Shape().Ball({11, 10.6f}, 7), {metal.plain, metal.deep, metal.deep.Darker(0.2f)}, 0.8f,
                   0.4f);
        WriteNumber(medal, {11, 10.6f}, std::to_string(rank));
        shelf.Save("/BangXepHang/bxh_top_" + std::to_string(rank), medal, 22, 25);
    }
}

}  // namespace

void DrawFamily(const Folder &folder) {
    const Shelf shelf{folder};
    // Panel, Plate and Well get their sizes when they are made, while the sketches below are given
    // a width and a height as they are saved.
    shelf.Save("/BangXepHang/bxh_panel", Panel(368, 209));
    shelf.Save("/BangXepHang/bxh_header", Plate(349, 18, redTint));
    shelf.Save("/BangXepHang/bxh_row", Well(348, 27));
    shelf.Save("/BangXepHang/bxh_tab_nor", Plate(69, 18, nightTint));
    shelf.Save("/BangXepHang/bxh_tab_sel", Plate(69, 18, redTint));
    shelf.Save("/BangXepHang/bxh_popup_bg", Panel(195, 118));
    shelf.Save("/BangXepHang/bxh_slot", Well(24, 24));
    shelf.Save("/BangXepHang/bxh_pill", Plate(163, 22, nightTint));
    shelf.Save("/BangXepHang/bxh_btn", Plate(55, 19, {0xFFF3B8, 0xFFD564, 0xE6A53C}));
    shelf.Save("/BangXepHang/bxh_x", CloseMark(), 19, 17);
    SaveMedals(shelf);

    Sketch track;
    track.Form(Box(0.4f, 0.4f, 2.8f, 143.2f, 1.2f), {0x2A3060, 0x1E2348, 0x141833}, 0.4f, 0.3f);
    shelf.Save("/BangXepHang/bxh_scroll_track", track, 3, 144);
    Sketch thumb;
    // Half as long as the track and just as wide, so that it has room to slide along it.
    thumb.Form(Box(0.4f, 0.4f, 2.8f, 71.4f, 1.2f), goldTint, 0.4f, 0.3f);
    shelf.Save("/BangXepHang/bxh_scroll_thumb", thumb, 3, 72);

    Sketch back;
    back.Form(Shape().Ball({12, 12}, 11.4f), {0xBFE3F5, 0x8CC4E6, 0x5C92C0}, 1.4f, 0.3f);
    shelf.Save("/BangXepHang/bxh_ava_bg", back, 24, 24);
    Sketch ring;
    // Runs at 11.8 from its middle, just outside the 11.4 of the disc above, so it frames the
    // disc's edge when both share a centre.
    ring.Form(Shape().Ring({13.5f, 13.5f}, 11.8f, 11.8f, 0.9f), goldTint, 0.5f, 0.5f);
    shelf.Save("/BangXepHang/bxh_ava_ring", ring, 27, 27);

    shelf.Save("/BangXepHang/bxh_clock", Clock(9), 9, 9);

    Sketch chest;
    // From back to front: the lid overlaps the body by 1.4, the straps go over the lid, and the
    // clasp comes last, as it lies across the seam at 9.
    chest.Form(Box(1.4f, 7.6f, 16.6f, 16.2f, 1.4f), redTint, 1);
    chest.Form(Box(1, 2.6f, 17, 9, 3), redTint, 1.2f);
    for (float x : {4.0f, 12.4f}) chest.Mark(Box(x, 2, x + 1.6f, 9), palette::gold);
    chest.Form(Box(7.2f, 6.8f, 10.8f, 11.2f, 1), goldTint, 0.6f, 0.5f);
    shelf.Save("/BangXepHang/bxh_reward_chest", chest, 18, 18);
}

}  // namespace art
