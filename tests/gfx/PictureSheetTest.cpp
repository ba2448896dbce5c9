/*
 * Paints fonts and shapes onto one sheet and saves it once for each zoom from 1 to 4. No result is
 * compared, so a run shows only that painting gets through; the rest is for the eye. PaintFonts
 * fills the upper part and returns the y where PaintShapes goes on. Both work in logical units on
 * a sheet of 560 by 480, while the saved picture is larger by the zoom.
 */
#include <cmath>

#include "gfx/BitmapFont.h"
#include "gfx/Image.h"
#include "tests/support/ClientTest.h"
#include "tests/support/Painted.h"

namespace {

constexpr int width = 560, rowHeight = 15, left = 8, middle = 290;
constexpr int background = 0x8A7A5A, panel = 0x6A5A42;

struct NamedFont {
    const char *name;
    // A reference, because the tables below are built before LoadFonts has run. It sees the font
    // that is put there later, where a copy would keep the early value.
    const Ref<BitmapFont> &font;
};
const NamedFont textFonts[] = {
    {"BoldRed", BitmapFont::fontBoldRed},
    {"BoldBlue", BitmapFont::fontBoldBlue},
    {"BoldWhite", BitmapFont::fontBoldWhite},
    {"BoldYellow", BitmapFont::fontBoldYellow},
    {"BoldBrown", BitmapFont::fontBoldBrown},
    {"BoldDarkGreen", BitmapFont::fontBoldDarkGreen},
    {"BoldGreen", BitmapFont::fontBoldGreen},
    {"BoldFocus", BitmapFont::fontBoldFocus},
    {"BoldUnfocus", BitmapFont::fontBoldUnfocus},
    {"Plain", BitmapFont::fontPlain},
    {"Cyan", BitmapFont::fontCyan},
    {"DarkGreen", BitmapFont::fontDarkGreen},
    {"Yellow", BitmapFont::fontYellow},
    {"PaleYellow", BitmapFont::fontPaleYellow},
    {"Orange", BitmapFont::fontOrange},
    {"Grey", BitmapFont::fontGrey},
    {"Red", BitmapFont::fontRed},
    {"Blue", BitmapFont::fontBlue},
    {"Green", BitmapFont::fontGreen},
    {"White", BitmapFont::fontWhite},
    {"LargeBold", BitmapFont::fontLargeBold},
};
const NamedFont numberFonts[] = {
    {"NumberYellow", BitmapFont::fontNumberYellow},   {"NumberRed", BitmapFont::fontNumberRed},
    {"NumberGreen", BitmapFont::fontNumberGreen},     {"NumberGrey", BitmapFont::fontNumberGrey},
    {"NumberOrange", BitmapFont::fontNumberOrange},   {"OutlineRed", BitmapFont::fontOutlineRed},
    {"OutlineYellow", BitmapFont::fontOutlineYellow}, {"OutlineGreen", BitmapFont::fontOutlineGreen},
    {"OutlineWhite", BitmapFont::fontOutlineWhite},   {"OutlineBlue", BitmapFont::fontOutlineBlue},
    {"OutlineOrange", BitmapFont::fontOutlineOrange}, {"OutlineBlack", BitmapFont::fontOutlineBlack},
};

// An arrow to the upper left, so that every turn and mirror looks different.
Ref<Image> Arrow() {
    // '#' is black, 'w' white, 'r' red and a dot stays blank. Each row needs 12 letters, the width
    // given to Blank below, since the loop reads that many.
    const char *const rows[] = {
        "#########...", "#wwwwwww#...", "#wrrrrr#....", "#wrrrr#.....", "#wrrrrr#....", "#wrr#rrr#...",
        "#wr#.#rrr#..", "#w#...#rrr#.", "##.....#rrr#", "........#r#.", ".........#..",
    };
    const int zoom = GraphicsContext::zoom;
    host::Pixels pixels = host::Pixels::Blank(12, static_cast<int>(std::size(rows)));
    for (int y = 0; y < pixels.height; ++y) {
        for (int x = 0; x < pixels.width; ++x) {
            const char letter = rows[y][x];
            if (letter == '.') continue;
            std::uint8_t *pixel = pixels.At(x, y);
            pixel[0] = letter == '#' ? 0 : 255;
            pixel[1] = pixel[2] = letter == 'w' ? 255 : 0;
            pixel[3] = 255;
        }
    }
    // Images are measured in device pixels, so the drawing is enlarged by the zoom: 36 by 33
    // pixels at zoom 3, which is again 12 by 11 logical units.
    return Image::FromTexture(
        host::Texture::FromPixels(pixels.ScaledTo(pixels.width * zoom, pixels.height * zoom)));
}

int PaintFonts(GraphicsContext &g) {
    int y = 4;
    const Ref<BitmapFont> &border = BitmapFont::fontBoldBrown;
    for (const auto &[name, font] : textFonts) {
        // The panel has exactly the measured size of the name, so text that sticks out of it shows
        // a wrong measurement.
        g.SetColor(panel);
        g.FillRect(left, y, font->GetWidth(name), font->GetHeight());
        font->DrawString(g, name, left, y, BitmapFont::AlignLeft);
        // Capitals with stacked marks and letters with tails use the full height, so a cut accent
        // or a clash with the next row becomes visible.
        font->DrawString(g, "Ắc quỷ Ẫ Ỗ Ế ẵặ ngữ Đợ jgy 0123:%", left + 80, y, BitmapFont::AlignLeft);
        font->DrawStringBordered(g, "Viền: Đấu trường", middle + 50, y, BitmapFont::AlignCenter, border);
        font->DrawStringShadowed(g, "Bóng đổ Ổ", middle + 150, y, BitmapFont::AlignCenter, border);
        font->DrawStringOutlined(g, "Nét Ẵ", width - left, y, BitmapFont::AlignRight, border);
        y += rowHeight;
    }
    int column = 0;
    for (const auto &[name, font] : numberFonts) {
        // Three columns, 180 apart, start at 8, 188 and 368.
        const int x = left + column % 3 * 180;
        BitmapFont::fontWhite->DrawString(g, name, x, y, BitmapFont::AlignLeft);
        font->DrawString(g, "-12345", x + 80, y, BitmapFont::AlignLeft);
        font->DrawStringBordered(g, "+67", x + 130, y, BitmapFont::AlignLeft, BitmapFont::fontOutlineBlack);
        // The row advances only after its third font. The 12 fonts fill four rows; a 13th would
        // leave y on an unfinished row, and the shapes would be painted over it.
        if (++column % 3 == 0) y += rowHeight;
    }
    // With 21 text rows and 4 number rows this is 4 + 25 * 15 + 5 = 384, which leaves 96 units of
    // the sheet for the shapes. More fonts need a higher sheet.
    return y + 5;
}

void PaintShapes(GraphicsContext &g, int y) {
    const Ref<Image> arrow = Arrow();
    for (int transform = 0; transform < 8; ++transform) {
        // Tiles are 24 wide and 30 apart, and the arrow is placed by the middle of its tile, so a
        // transform that shifts it is seen against the panel.
        const int x = left + transform * 30;
        g.SetColor(panel);
        g.FillRect(x, y, 24, 24);
        g.DrawRegion(arrow, 0, 0, 12, 11, transform, x + 12, y + 12, 3);

        // The same, cut to a clip that is set while translated.
        g.SetColor(panel);
        g.FillRect(x, y + 30, 24, 24);
        g.Translate(x, y + 30);
        // The clip counts from the translated corner: for the first tile it begins at 10, y + 34
        // on the sheet after the left margin of 8 is added, that is at x = 18.
        g.SetClip(10, 4, 12, 10);
        g.DrawRegion(arrow, 0, 0, 12, 11, transform, 12, 12, 3);
        g.Translate(-x, -y - 30);
        // Set after the translation is undone, so that it covers the whole sheet. Otherwise the
        // old clip would cut the panel of the next tile.
        g.SetClip(0, 0, width, 2000);
    }
    // Steps of 22.5 degrees, from 0 to 157.5, include angles at which edges do not follow the
    // pixel grid.
    for (int turn = 0; turn < 8; ++turn)
        g.DrawImageRotated(arrow, left + turn * 30, y + 60, 24, 22, turn * 22.5f);

    g.Translate(middle, y);
    g.SetColor(0xFFFFFF);
    g.DrawRect(0, 0, 40, 20);
    g.SetColor(0xC02020);
    g.FillRect(1, 1, 39, 19);
    g.FillTranslucentRect(20, 10, 40, 20, 0x0000FF);
    g.SetColorAlpha(0x000000, 0.5f);
    g.FillRoundedCornerRect(70, 0, 60, 30, 6);
    g.SetColor(0xFFE5C7);
    // The radius is half the side, so the corners meet and a full disc should appear.
    g.FillRoundedCornerRect(140, 0, 30, 30, 15);
    g.SetColor(0xFFFF80);
    // 24 rays, 15 degrees apart; the factor turns degrees into radians. Rounding the ends gives
    // lines of many slopes.
    for (int angle = 0; angle < 360; angle += 15)
        g.DrawLine(210, 30, 210 + std::lround(28 * std::cos(angle * 0.0174533)),
                   30 + std::lround(28 * std::sin(angle * 0.0174533)));
    // Neighbours: no seam may show.
    for (int i = 0; i < 8; ++i) {
        // Half transparent on purpose: where two neighbours overlap the strip turns darker, and
        // where they leave a gap the background shines through.
        g.SetColorAlpha(0x204080, 0.5f);
        g.FillRect(i * 5, 40, 5, 15);
        g.DrawRegion(arrow, 1, 1, 3, 3, 0, 60 + i * 3, 40, 0);
        g.DrawImageScaled(arrow, 100 + i * 12, 40, 12, 11, false);
    }
    // Hands the context back with the translation it came with.
    g.Translate(-middle, -y);
}

// Paints everything that the layer above the host can do, for people to look at.
class PictureSheet : public ClientTest, public testing::WithParamInterface<int> {};

TEST_P(PictureSheet, IsPainted) {
    GraphicsContext::zoom = GetParam();
    // The fonts must be loaded before painting, because PaintFonts calls them through the
    // references in the tables.
    BitmapFont::LoadFonts();
    constexpr int height = 480;
    const int zoom = GraphicsContext::zoom;
    SavePicture("zoom" + std::to_string(zoom), Painted(width * zoom, height * zoom, [](auto &g) {
                    g.SetColor(background);
                    g.FillRect(0, 0, width, height);
                    PaintShapes(g, PaintFonts(g));
                }));
}

// The zoom is part of the picture's name, so the four runs do not overwrite each other.
INSTANTIATE_TEST_SUITE_P(Zoom, PictureSheet, testing::Values(1, 2, 3, 4));

}  // namespace
