/*
 * Checks that the pictures and font tables in the resources fit the numbers that the painting code
 * relies on. Sizes come straight from the PNG header through SizeOf, without decoding a picture;
 * the font test then holds each glyph's rectangle against the size of its sheet.
 */
#include <algorithm>

#include "gfx/SheetCharacters.h"
#include "host/Resources.h"
#include "tests/support/ClientTest.h"

namespace {

class ArtTest : public ClientTest {
protected:
    // Width and height, as the first block of a PNG file says them.
    static std::pair<int, int> SizeOf(const std::string &path) {
        // A missing picture gives 0 by 0, so the comparison fails with its name and the others are
        // still checked.
        const Bytes png = host::Resources::Read(path + ".png").value_or(Bytes());
        const auto number = [&](std::size_t at) { return png.at(at) << 8 | png.at(at + 1); };
        // A PNG file has its width in bytes 16 to 19 and its height in 20 to 23, highest byte
        // first. Only the lower two of each are read, enough up to 65,535.
        return png.empty() ? std::pair(0, 0) : std::pair(number(18), number(22));
    }
};

// The painters cut pieces out of these pictures, or build on their sizes.
TEST_F(ArtTest, HasTheSizesThatPaintersCutBy) {
    constexpr int fine = 4;  // pixels for each logical one
    const struct {
        std::vector<const char *> names;
        int width, height;
    } pictures[] = {
        {{"myTexture2dgoc1", "myTexture2dgoc2", "myTexture2dgoc3", "myTexture2dgoc4"}, 21, 14},
        {{"myTexture2dgoc5", "myTexture2dgoc6"}, 64, 8},
        {{"myTexture2dbd0", "myTexture2dbd1", "myTexture2dbd2"}, 16, 16},
        {{"myTexture2dbd3"}, 7, 6},
        {{"myTexture2dimgPopup", "myTexture2dimgPopup2"}, 10, 80},
        {{"btn0left", "btn0mid", "btn0right", "btn1left", "btn1mid", "btn1right"}, 10, 24},
        {{"myTexture2dbtnl", "myTexture2dbtnlf"}, 70, 27},
        {{"myTexture2dtf"}, 29, 162},
        {{"myTexture2df"}, 16, 144},
    };
    for (const auto &[names, width, height] : pictures) {
        for (const char *name : names) {
            EXPECT_EQ(SizeOf(std::string("res/x4/mainImage/") + name), std::pair(width * fine, height * fine))
                << name;
        }
    }
    for (int zoom = 1; zoom <= 4; ++zoom) {
        for (int layer = 0; layer < 4; ++layer) {
            const auto path = "res/x" + std::to_string(zoom) + "/bg/b38" + std::to_string(layer);
            // Only heights count here: at zoom 2, layers 0 to 2 are 240 high and layer 3 is 250.
            EXPECT_EQ(SizeOf(path).second, (layer == 3 ? 125 : 120) * zoom) << path;
        }
    }
}

// A glyph that reaches below its sheet would be looked for in a second column.
TEST_F(ArtTest, KeepsGlyphsInsideTheirSheets) {
    const struct {
        const char *table, *sheet;
        std::string_view characters;
    } fonts[] = {
        {"tahoma_7", "tahoma_7", sheet::letters},
        {"tahoma_7b", "tahoma_7b_white", sheet::letters},
        {"tahoma_8b", "tahoma_8b", sheet::letters},
        {"number", "number_red", sheet::digits},
    };
    for (const auto &font : fonts) {
        SCOPED_TRACE(font.table);
        const auto [width, height] = SizeOf(std::string("res/x4/myfont/") + font.sheet);
        const Bytes table = host::Resources::Read(std::string("res/myfont/") + font.table).value();
        const auto number = [&](std::size_t index) {
            return table.at(2 * index) << 8 | table.at(2 * index + 1);
        };
        // In UTF-8 the further bytes of a character look like 10xxxxxx. Leaving them out counts
        // characters: "ế" has three bytes but one glyph.
        const auto isFirstByte = [](char byte) { return (byte & 0xC0) != 0x80; };
        const auto glyphs = std::count_if(font.characters.begin(), font.characters.end(), isFirstByte);
        ASSERT_EQ(number(0), glyphs);
        // Two bytes for the count, then four two-byte numbers for each glyph: 10 glyphs make 82
        // bytes. This has to hold before the loop, which reads in steps of four numbers.
        ASSERT_EQ(table.size(), 2 + 8 * static_cast<std::size_t>(glyphs));
        for (std::size_t at = 1; at < table.size() / 2; at += 4) {
            // The table is in logical units and the sheet is the one for zoom 4, hence the factor.
            // Left edge plus width, and top plus height, may touch the border but not cross it.
            EXPECT_LE(4 * (number(at) + number(at + 2)), width);
            EXPECT_LE(4 * (number(at + 1) + number(at + 3)), height);
        }
    }
}

}  // namespace
