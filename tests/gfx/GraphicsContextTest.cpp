/*
 * Paints small pictures with GraphicsContext and compares them pixel by pixel. Picture turns what
 * was painted into rows of characters, Painted finds the area that isn't black, and Cut takes the
 * letters out of an area. Test images made by Letters give neighbouring pixels different letters,
 * so a shift, turn or mirroring shows in the text. Coordinates passed to the context are
 * multiplied by the zoom, while the expected areas are in real pixels.
 */
#include <functional>
#include <gtest/gtest.h>
#include <string>

#include "gfx/Image.h"
#include "tests/support/Painted.h"

namespace {

constexpr int width = 64, height = 48;

// What `paint` leaves on a black picture, one character a pixel: a dot where it is black, else the letter
// whose number in the alphabet is the pixel's red channel, in steps of 10.
std::vector<std::string> Picture(const std::function<void(GraphicsContext &)> &paint) {
    const host::Pixels pixels = Painted(width, height, paint);
    std::vector<std::string> rows(height, std::string(width, '.'));
    for (int y = 0; y < height; ++y) {
        // Red 10 gives 'A' and 250 gives 'Y'; the white used for fills, 255, is cut to 25 and is a
        // 'Y' as well.
        for (int x = 0; x < width; ++x)
            if (const int red = pixels.At(x, y)[0]) rows[y][x] = static_cast<char>('A' + red / 10 - 1);
    }
    return rows;
}

struct Area {
    // Starts inside out, so the first pixel found sets all four edges, and an area that stays like
    // this equals a picture with nothing on it. The right and bottom edges are exclusive.
    int x = width, y = height, right = 0, bottom = 0;
    friend bool operator==(const Area &, const Area &) = default;
    friend std::ostream &operator<<(std::ostream &out, const Area &area) {
        return out << area.x << ", " << area.y << " to " << area.right << ", " << area.bottom;
    }
};

Area Painted(const std::vector<std::string> &picture) {
    Area area;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            if (picture[y][x] == '.') continue;
            area = {std::min(area.x, x), std::min(area.y, y), std::max(area.right, x + 1),
                    std::max(area.bottom, y + 1)};
        }
    }
    return area;
}

// Rows are joined with a slash, so two rows of three read "ABC/DEF".
std::string Cut(const std::vector<std::string> &picture, const Area &area) {
    std::string rows;
    for (int y = area.y; y < area.bottom; ++y)
        rows += (rows.empty() ? "" : "/") + picture[y].substr(area.x, area.right - area.x);
    return rows;
}

// Pixels A, B, C ... in rows.
Ref<Image> Letters(int columns, int rows) {
    host::Pixels pixels{columns, rows, {}};
    // After 25 letters they start again at A, which keeps red at 250 or less and within a byte.
    for (int i = 0; i < columns * rows; ++i)
        pixels.rgba.insert(pixels.rgba.end(), {static_cast<std::uint8_t>((i % 25 + 1) * 10), 0, 0, 255});
    return Image::FromTexture(host::Texture::FromPixels(std::move(pixels)));
}

TEST(GraphicsContext, PaintsTheRightPixels) {
    const Ref<Image> image = Letters(5, 4), odd = Letters(21, 7);
    const Area nothing;
    struct Case {
        const char *name;
        int zoom;
        std::function<void(GraphicsContext &)> paint;
        Area area;
    };
    // In the first case, x runs from 1 * 2 to (1 + 3) * 2 at zoom 2, so from 2 to 8. An outline
    // covers one pixel more than its size: width 10 ends at 11. Images count in real pixels: the
    // odd one, 21 by 7, is drawn 20 by 6 at zoom 2, because half a unit is dropped. Centring one 5
    // wide at 20 would start at 17.5 and starts at 18.
    const Case cases[] = {
        {"fill", 2, [](auto &g) { g.FillRect(1, 2, 3, 4); }, {2, 4, 8, 12}},
        {"fill of no width", 1, [](auto &g) { g.FillRect(1, 2, 0, 4); }, nothing},
        {"fill of negative width", 1, [](auto &g) { g.FillRect(1, 2, -1, 4); }, nothing},
        {"outline", 1, [](auto &g) { g.DrawRect(0, 0, 10, 5); }, {0, 0, 11, 6}},
        {"level line", 2, [](auto &g) { g.DrawLine(10, 3, 0, 3); }, {0, 6, 20, 8}},
        {"upright line", 1, [](auto &g) { g.DrawLine(3, 0, 3, 10); }, {3, 0, 4, 10}},
        {"slanted line in an upright clip",
         1,
         [](auto &g) {
             g.SetClip(10, 0, 10, 40);
             // The line falls one pixel in five, so between x 10 and 20 it passes the rows 2 to 4.
             g.DrawLine(0, 0, 40, 8);
         },
         {10, 2, 20, 5}},
        {"round corners", 2, [](auto &g) { g.FillRoundedCornerRect(2, 2, 10, 8, 3); }, {4, 4, 24, 20}},

        {"centred, half a pixel lost",
         1,
         [&](auto &g) { g.DrawImage(image, 20, 20, GraphicsContext::HCENTER); },
         {18, 20, 23, 24}},
        {"centred both ways", 1, [&](auto &g) { g.DrawImage(image, 20, 20, 3); }, {18, 18, 23, 22}},
        {"by its bottom right", 1, [&](auto &g) { g.DrawImage(image, 20, 20, 40); }, {15, 16, 20, 20}},
        {"odd picture at zoom 2", 2, [&](auto &g) { g.DrawImage(odd, 1, 1, 0); }, {2, 2, 22, 8}},
        {"stretched", 2, [&](auto &g) { g.DrawImageScaled(image, 1, 1, 10, 5); }, {2, 2, 22, 12}},
        {"stretched and mirrored",
         1,
         [&](auto &g) { g.DrawImageScaled(image, 20, 1, 10, 5, true); },
         {10, 1, 20, 6}},
        {"some rows", 2, [&](auto &g) { g.DrawImageClippedY(image, 1, 1, 10, 10, 4, 6); }, {2, 8, 22, 12}},
        {"missing image", 1,
         [](auto &g) {
             g.DrawImage(nullptr, 1, 1, 0);
             g.DrawImageScaled(nullptr, 1, 1, 10, 10);
         },
         nothing},

        {"clip stays when the translation changes",
         1,
         [](auto &g) {
             g.Translate(10, 0);
             g.SetClip(0, 0, 5, 5);
             // The clip was fixed at 10 to 15 when it was set; the later translation moves only
             // the fill.
             g.Translate(7, 0);
             g.FillRect(-20, -20, 60, 60);
         },
         {10, 0, 15, 5}},
        {"clip without its translation while there is none",
         1,
         [](auto &g) {
             g.Translate(10, 0);
             g.SetClip(0, 0, 5, 5);
             // Back at no translation, the clip loses the 10 it was set with and lies at 0 to 5,
             // unlike in the case before.
             g.Translate(-10, 0);
             g.FillRect(-20, -20, 60, 60);
         },
         {0, 0, 5, 5}},
        {"clipped stretched image",
         1,
         [&](auto &g) {
             g.SetClip(4, 4, 4, 4);
             g.DrawImageScaledClipped(image, 0, 0, 20, 20);
         },
         {4, 4, 8, 8}},
        {"placed in a group of the host",
         2,
         [&](auto &g) {
             // The host's clip also moves the origin to 10, 10. The context's clip starts at 3 - 2
             // = 1 unit, which is 2 pixels, so at 12; its height of 4 units ends it at 20.
             host::Painter::BeginClip({10, 10, 40, 30});
             g.Translate(4, 3);
             g.SetClip(-3, -2, 20, 4);
             g.DrawPlaced(*image->texture, {0, 0, 2, 2}, {0, 4, -3, 0, 0, 0});
             host::Painter::EndClip();
         },
         {12, 12, 24, 20}},
        {"after the repaint",
         1,
         [](auto &g) {
             g.Translate(10, 0);
             g.SetClip(0, 0, 5, 5);
             // Drops both the translation and the clip; with either left, the fill would not cover
             // 0 to 20.
             g.ResetState();
             g.FillRect(0, 0, 20, 20);
         },
         {0, 0, 20, 20}},
    };
    for (const Case &test : cases) {
        // The zoom is shared by all contexts, so each case sets its own before painting.
        GraphicsContext::zoom = test.zoom;
        const auto picture = Picture([&](GraphicsContext &g) {
            g.SetColor(0xFFFFFF);
            test.paint(g);
        });
        EXPECT_EQ(Painted(picture), test.area) << test.name;
    }
}

TEST(GraphicsContext, TurnsAndMirrorsRegions) {
    const Ref<Image> image = Letters(3, 2);
    // Indexed by the transform. From 4 to 7 the sides change places, so 3 by 2 becomes 2 by 3; 5
    // is a quarter turn clockwise. The last entry is for 8, a number without a transform, which
    // draws the region as it is.
    const char *const results[] = {"ABC/DEF",  "DEF/ABC",  "CBA/FED",  "FED/CBA", "AD/BE/CF",
                                   "DA/EB/FC", "CF/BE/AD", "FC/EB/DA", "ABC/DEF"};
    for (int transform = 0; transform < static_cast<int>(std::size(results)); ++transform) {
        const auto picture =
            Picture([&](GraphicsContext &g) { g.DrawRegion(image, 0, 0, 3, 2, transform, 20, 20, 3); });
        EXPECT_EQ(Cut(picture, Painted(picture)), results[transform]) << transform;
    }
}

// What the clip leaves of a region is what stands there without it.
TEST(GraphicsContext, CutsRegionsWithoutMovingThem) {
    // A square covers the same area however it is turned, and 25 pixels are just as many as there
    // are different letters, so each can be told apart.
    const Ref<Image> image = Letters(5, 5);
    // Leaves 1 column at the left and 2 at the right, 1 row at the top and 1 at the bottom, so
    // cutting from the wrong side after a turn or mirroring would show.
    const Area clip{21, 21, 23, 24};
    for (int transform = 0; transform < 8; ++transform) {
        const auto draw = [&](GraphicsContext &g) { g.DrawRegion(image, 0, 0, 5, 5, transform, 20, 20, 0); };
        const auto whole = Picture(draw);
        const auto cut = Picture([&](GraphicsContext &g) {
            g.SetClip(clip.x, clip.y, clip.right - clip.x, clip.bottom - clip.y);
            draw(g);
        });
        EXPECT_EQ(Painted(cut), clip) << transform;
        EXPECT_EQ(Cut(cut, clip), Cut(whole, clip)) << transform;
    }
}

TEST(GraphicsContext, BlendsOnlyWhatIsVisible) {
    // One pixel is invisible, one solid and one nearly invisible. The first stays as it is. The
    // others go halfway to the colour 128, 0, 128: red (100 + 128) / 2 = 114, green 200 / 2 = 100,
    // blue 128 / 2 = 64. Their alpha, 255 and 10, is kept.
    host::Pixels pixels{3, 1, {0, 0, 0, 0, 100, 200, 0, 255, 100, 200, 0, 10}};
    const Ref<Image> blended = GraphicsContext::BlendImage(
        Image::FromTexture(host::Texture::FromPixels(std::move(pixels))), 0.5f, 0x800080);
    const std::vector<std::uint8_t> expected{0, 0, 0, 0, 114, 100, 64, 255, 114, 100, 64, 10};
    EXPECT_EQ(blended->texture->Read().rgba, expected);
}

}  // namespace
