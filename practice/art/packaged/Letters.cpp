// The mailbox: letters on paper, in a window of night blue.

#include <string>

#include "practice/art/Light.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace window;

constexpr Tint butterTint{0xFFF3B8, 0xFFDE8A, 0xE6A53C};

// A sheet of writing paper on a panel.
Picture Paper(int width, int height, float left, float top, float right, float bottom) {
    Sketch paper;
    paper.Form(Box(left, top, right, bottom, 4), paperTint, 1.4f, 0.5f);
    // The first rule lies 32.4 below the top edge, which leaves the head of the sheet free. On the
    // Background sheet, from 10 to 124, the rules run from 42.4 to 108.4, seven in all; the next,
    // at 119.4, would pass the limit of 118.
    for (float y = top + 32.4f; y < bottom - 6; y += 11)
        paper.Mark(Box(left + 6, y, right - 6, y + 0.4f), 0xEBD8BC);
    Picture panel = Panel(width, height);
    // The sheet is painted at the panel's full size and scale, so both share one set of
    // coordinates and it goes on at 0, 0.
    panel.Draw(paper.Painted(0, 0, width, height, Strip::scale), 0, 0);
    return panel;
}

// An open envelope with nothing in it but a sleeping moon above.
void SaveEmpty(const Shelf &shelf) {
    Sketch empty;
    empty.Free(Shape().Ball({78, 40}, 44), Colour(0xFFE9B8, 60), 30);
    empty.Form(Shape().Ball({78, 32}, 17), {0xFFF8DC, 0xFFE9B8, 0xE8C27A}, 2);
    // Mirrored about x = 78, the moon's middle: side -1 spans 69 to 75, side 1 spans 81 to 87. The
    // middle point lies 2 lower than the ends, so the lids hang down.
    for (float side : {-1.0f, 1.0f})  // closed eyes
        empty.Mark(
            Shape().Limb(
                {{{78 + side * 9, 31}, 0.7f}, {{78 + side * 6, 33}, 0.7f}, {{78 + side * 3, 31}, 0.7f}}),
            palette::ink);
    empty.Mark(Shape().Limb({{{75.5f, 37.6f}, 0.6f}, {{78, 38.8f}, 0.6f}, {{80.5f, 37.6f}, 0.6f}}),
               palette::ink);
    empty.Form(Shape().Facets({{32, 66}, {78, 40}, {124, 66}, {78, 92}}), {0xE6CDAE, 0xCDB08C, 0xA98C6C},
               1.4f);
    // The front comes after the open back. Its notch ends at 88 while the back reaches down to 92,
    // so no gap shows between them.
    empty.Form(Shape().Facets({{32, 66}, {78, 88}, {124, 66}, {124, 108}, {32, 108}}), paperTint, 1.6f);
    empty.Mark(Shape().Limb({{{34, 106}, 0.5f}, {{66, 83}, 0.5f}}), 0xD8BC98);
    empty.Mark(Shape().Limb({{{122, 106}, 0.5f}, {{90, 83}, 0.5f}}), 0xD8BC98);
    const Moment moment{empty, 0};
    for (Point star : {Point{30, 30}, {50, 14}, {112, 18}, {130, 42}})
        moment.Star(star, 4, palette::goldLight);
    shelf.Save("/MailBox/IconKhongCoThu", empty, 155, 112);
}

}  // namespace

// The other packaged families define this same function, so one program can link just one of them.
void DrawFamily(const Folder &folder) {
    const Shelf shelf{folder};
    shelf.Save("/MailBox/Background", Paper(383, 226, 136, 10, 371, 124));
    shelf.Save("/MailBox/UIXacNhan", Paper(225, 97, 7, 7, 218, 90));
    shelf.Save("/MailBox/UITieuDe", Plate(162, 17, butterTint));
    shelf.Save("/MailBox/Thu", Plate(118, 31, paperTint));
    shelf.Save("/MailBox/ThuColor", Plate(118, 31, butterTint));
    shelf.Save("/MailBox/ThanhBar", Well(234, 37));
    shelf.Save("/MailBox/ThanhSl", Well(234, 19));
    shelf.Save("/MailBox/KhungItem", Well(30, 30));
    shelf.Save("/MailBox/NutNhan", Plate(57, 18, greenTint));
    shelf.Save("/MailBox/NutXoa", Plate(57, 18, redTint));
    shelf.Save("/MailBox/NhanNhanh", Plate(57, 18, greenTint));
    shelf.Save("/MailBox/XoaNhanh", Plate(57, 18, redTint));
    shelf.Save("/MailBox/XacNhan", Plate(62, 20, redTint));
    shelf.Save("/MailBox/Huy", Plate(62, 20, blueTint));
    shelf.Save("/MailBox/NutChonNhanh", Plate(11, 11, nightTint));
    // The same plate as NutChonNhanh, so the box keeps its look when the tick appears; change the
    // two together.
    Picture ticked = Plate(11, 11, nightTint);
    Sketch tick;
    tick.Form(Shape().Limb({{{3, 5.6f}, 0.9f}, {{4.9f, 7.6f}, 0.9f}, {{8.2f, 3.2f}, 0.9f}}), paperTint, 0.3f,
              0.5f);
    ticked.Draw(tick.Painted(0, 0, 11, 11, Strip::scale), 0, 0);
    shelf.Save("/MailBox/DaChon", ticked);
    shelf.Save("/MailBox/Exit", CloseMark(), 19, 17);
    SaveEmpty(shelf);
}

}  // namespace art
