/*
 * Checks how BitmapFont breaks, shortens and paints text at each zoom from 1 to 4, and that it
 * gets by without its art. Widths are measured with the font under test instead of being written
 * down, so the same cases hold at every zoom. Painting is judged by counting the pixels that
 * differ from a plain background.
 */
#include "gfx/BitmapFont.h"
#include "host/Resources.h"
#include "tests/support/ClientTest.h"
#include "tests/support/Painted.h"

namespace {

using Lines = std::vector<std::string>;

class BitmapFontTest : public ClientTest, public testing::WithParamInterface<int> {
protected:
    BitmapFontTest() {
        // The zoom has to be set before the fonts are loaded, since the test without art loads
        // them anew for each zoom as well.
        GraphicsContext::zoom = GetParam();
        BitmapFont::LoadFonts();
    }
};

TEST_P(BitmapFontTest, BreaksLines) {
    const Ref<BitmapFont> font = BitmapFont::fontBoldWhite;
    // A break at a space swallows the space; a word longer than the line is broken between
    // letters. With "" as the widest text the width is 0, and still each line takes one letter, or
    // splitting would never end. A line feed at the end opens no further line, so "a\n\nb\n" gives
    // three lines, not four.
    const struct {
        const char *name, *text, *widest;  // a line may be as wide as this text
        Lines lines;
    } cases[] = {
        {"nothing", "", "m", {}},
        {"fits", "một hai", "một hai", {"một hai"}},
        {"at the space", "một hai", "một ha", {"một", "hai"}},
        {"at the last space that fits", "một hai ba", "một hai b", {"một hai", "ba"}},
        {"before a space that doesn't fit", "một hai", "một", {"một", "hai"}},
        {"in a long word", "ỗỗỗỗỗ", "ỗỗ", {"ỗỗ", "ỗỗ", "ỗ"}},
        {"letters wider than the line", "ỗmỗ", "", {"ỗ", "m", "ỗ"}},
        {"line feeds", "a\n\nb\n", "mmm", {"a", "", "b"}},
        {"a backspace breaks too", "a\bb", "mmm", {"a", "b"}},
        {"only a line feed", "\n", "mmm", {""}},
        {"only spaces", "   ", "mmm", {}},
        {"spaces at the end stay", "a  ", "mmm", {"a  "}},
    };
    for (const auto &test : cases)
        EXPECT_EQ(Lines(font->SplitLines(test.text, font->GetWidth(test.widest))), test.lines) << test.name;
}

// What doesn't fit ends with dots, in the middle of a word, too.
TEST_P(BitmapFontTest, FitsOneLine) {
    const Ref<BitmapFont> font = BitmapFont::fontBoldWhite;
    const struct {
        const char *text, *fitted;
    } cases[] = {{"một hai", "một hai"},
                 {"một hai ba", "một ha..."},
                 {"một hai", "một..."},
                 {"Điểm: 100.000.000.000", "Điểm: 100.000..."},
                 {"một\nhai", "một..."}};
    // The room is exactly as wide as the expected text, dots included. One letter more would not
    // fit, and one less would show as a mismatch.
    for (const auto &[text, fitted] : cases) EXPECT_EQ(font->Fitted(text, font->GetWidth(fitted)), fitted);
}

// Every letter of the interface has a picture, and a line of it is about as high as the layout expects.
TEST_P(BitmapFontTest, HasEveryLetter) {
    const auto ink = [](const BitmapFont &font, std::string_view text) {
        const host::Pixels picture = Painted(100, 100, [&](auto &g) {
            // On a middle grey, both light and dark letters stand out; 0.5 is stored as 128.
            host::Painter::Fill({0, 0, 100, 100}, {0.5f, 0.5f, 0.5f, 1});
            font.DrawString(g, text, 10, 5, BitmapFont::AlignLeft);
        });
        int pixels = 0;
        // Looks at the green byte of each RGBA pixel.
        for (std::size_t at = 0; at < picture.rgba.size(); at += 4) pixels += picture.rgba[at + 1] != 128;
        return pixels;
    };
    for (const Ref<BitmapFont> &font :
         {BitmapFont::fontBoldWhite, BitmapFont::fontPlain, BitmapFont::fontLargeBold}) {
        EXPECT_NEAR(font->GetHeight(), 12, 2);
        for (const char *letter : {"a", "ệ", "Ẫ", "Đ", "đ", "ữ", "Ỵ", "0", "%", ":"}) {
            EXPECT_GT(ink(*font, letter), 0) << letter;
            EXPECT_GT(font->GetWidth(letter), 0) << letter;
        }
    }
    EXPECT_GT(ink(*BitmapFont::fontOutlineRed, "-15"), 0);
    EXPECT_EQ(ink(*BitmapFont::fontBoldWhite, "😀"), 0);  // others can type more than there is
}

INSTANTIATE_TEST_SUITE_P(Zoom, BitmapFontTest, testing::Values(1, 2, 3, 4));

// Art that is missing or cut short costs its letters, never a paint.
TEST(BitmapFont, PaintsWithoutArt) {
    // A folder that doesn't exist, so that no art is found.
    host::Resources::SetFolder("/nowhere");
    GraphicsContext g;
    for (const int zoom : {1, 2}) {
        GraphicsContext::zoom = zoom;
        BitmapFont::LoadFonts();
        for (const Ref<BitmapFont> &font : {BitmapFont::fontBoldWhite, BitmapFont::fontOutlineBlack}) {
            EXPECT_EQ(font->GetWidth("abc"), 0);
            // Without art each letter is 0 wide, so the whole text fits on one line.
            EXPECT_EQ(font->SplitLines("abc", 10).Size(), 1);
            // Nothing is expected of the painting calls but that they return, even with no font
            // for the outline.
            font->DrawString(g, "abc", 0, 0, BitmapFont::AlignCenter);
            font->DrawStringBordered(g, "abc", 0, 0, BitmapFont::AlignRight, BitmapFont::fontOutlineBlack);
            font->DrawStringOutlined(g, "abc", 0, 0, BitmapFont::AlignRight, nullptr);
        }
    }
}

}  // namespace
