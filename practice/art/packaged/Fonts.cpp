/*
 * Saves the fonts in two forms: typeface files with small JSON descriptions, and glyph sheets
 * drawn from pixel fonts. DrawFamily runs both parts, and neither needs the other. A Sheet lays
 * out its glyphs once, when it is built; after that Draw paints them in a given colour and Table
 * writes where they lie. All pictures drawn from one Sheet therefore share one table, while
 * another character set, weight or spacing needs a Sheet and a table of its own.
 */
#include <array>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>

#include "practice/art/PixelFont.h"
#include "practice/art/packaged/Family.h"
#include "src/gfx/SheetCharacters.h"

namespace art {

namespace {

// The typefaces of every window but the smallest: one size for each zoom, about 12 logical pixels a line.
void SaveTypefaces(const Folder &folder) {
    const std::filesystem::path source = FACES;
    for (const char *face :
         {"RobotoCondensed-Regular.ttf", "RobotoCondensed-Bold.ttf", "RobotoCondensed-BoldItalic.ttf"}) {
        // Binary mode keeps the bytes of the typeface as they are on platforms that translate line
        // ends.
        std::ifstream file(source / face, std::ios::binary);
        if (!file) throw std::runtime_error("can't read the typeface " + (source / face).string());
        // The stream buffer iterators read raw bytes and skip no white space, which the formatted
        // `>>` would drop.
        folder.Save(std::string("FontSys/") + face, std::string(std::istreambuf_iterator<char>(file), {}));
    }

    // `weight` completes a file name, so it has to be one of the three endings copied above. For
    // zoom 3, barmeneb becomes { "face": "FontSys/RobotoCondensed-Bold.ttf", "size": 29 }.
    auto describe = [&](const std::string &name, const char *weight, int size) {
        folder.Save("FontSys/" + name + ".json", R"({ "face": "FontSys/RobotoCondensed-)" +
                                                     std::string(weight) + R"(.ttf", "size": )" +
                                                     std::to_string(size) + " }\n");
    };
    constexpr std::array sizes{19, 29, 39};
    for (int zoom = 2; zoom <= 4; ++zoom) {
        const std::string zoomFolder = "x" + std::to_string(zoom) + "/";
        // Zoom 2 takes the first size, so the array needs one entry for each zoom of the loop.
        const int size = sizes[zoom - 2];
        describe(zoomFolder + "chelthm", "Regular", size);
        describe(zoomFolder + "barmeneb", "Bold", size);
        // Set larger by two pixels for each step of zoom: 23, 35 and 47.
        describe(zoomFolder + "staccato", "BoldItalic", size + 2 * zoom);
    }
    describe("default", "Regular", sizes.front());
}

struct SheetColour {
    const char *name;
    int rgb;
};

// One picture for each colour and one table for all: where each glyph lies.
class Sheet {
public:
    // Fills rows from left to right. A glyph that would cross the right edge starts a new row, and
    // `places` gets one entry per glyph in the same order, which Draw and Table rely on.
    Sheet(std::string_view characters, const PixelFont &font, int spacing) {
        for (char32_t character : Characters(characters)) glyphs.push_back(font.Glyph(character));
        for (const Picture &glyph : glyphs) {
            if (x + glyph.Width() + spacing > width) {
                x = 0;
                y += rowHeight;
            }
            // The stored width includes the spacing; the extra pixel added to `x` afterwards is a
            // gap that belongs to no glyph.
            places.push_back({x, y, glyph.Width() + spacing, PixelFont::height});
            x += glyph.Width() + spacing + 1;
        }
    }

    // Outlined sheets need `spacing` 2 or more: the ink then starts one pixel inside.
    Picture Draw(Colour ink, Colour outline = {}) const {
        // `y` still holds the top of the last row from the constructor, so this is just high
        // enough for every row.
        Picture sheet(width, y + rowHeight);
        for (std::size_t i = 0; i < glyphs.size(); ++i) {
            const Place &place = places[i];
            // An outline with alpha zero means none, and then the ink is not shifted.
            const int inset = outline.a ? 1 : 0;
            for (int row = 0; row < PixelFont::height; ++row) {
                for (int column = 0; column < glyphs[i].Width(); ++column) {
                    if (!glyphs[i].At(column, row).a) continue;
                    // Visits the 3 by 3 pixels around the shifted ink: `near` 0 is up and left, 4
                    // the ink itself, 8 down and right.
                    for (int near = 0; outline.a && near < 9; ++near) {
                        Colour &around = sheet.At(place.x + column + near % 3, place.y + row - 1 + near / 3);
                        // Only empty pixels take the outline, or it would eat into ink already set
                        // by a neighbour.
                        if (!around.a) around = outline;
                    }
                    sheet.At(place.x + column + inset, place.y + row) = ink;
                }
            }
        }
        return sheet;
    }

    // Big-endian 16-bit numbers: first the count, then x, y, width and height of each glyph, so 2
    // + 8 * count bytes. A value of 300 is written as 1, 44.
    std::vector<std::uint8_t> Table() const {
        std::vector<std::uint8_t> bytes;
        auto write = [&](int value) {
            bytes.push_back(static_cast<std::uint8_t>(value >> 8));
            bytes.push_back(static_cast<std::uint8_t>(value));
        };
        write(static_cast<int>(places.size()));
        for (const Place &place : places)
            for (int value : {place.x, place.y, place.width, place.height}) write(value);
        return bytes;
    }

private:
    // Two spare pixels a row: an outline reaches one pixel above and one below the glyph, so rows
    // never touch.
    static constexpr int width = 160, rowHeight = PixelFont::height + 2;

    struct Place {
        int x, y, width, height;
    };
    std::vector<Picture> glyphs;
    std::vector<Place> places;
    // The layout cursor. It starts at y = 1 because the outline of the first row needs the pixel
    // row above it.
    int x = 0, y = 1;
};

void SaveSheets(const Folder &folder) {
    const PixelFont regular(false), bold(true);

    const Sheet plainSheet(sheet::letters, regular, 1);
    folder.Save("res/myfont/tahoma_7", plainSheet.Table());
    for (auto [name, rgb] : std::initializer_list<SheetColour>{{"", 0x000000},
                                                               {"_blue1", 0x00FFFF},
                                                               {"_green2", 0x005325},
                                                               {"_yellow", 0xFFFF00},
                                                               {"_orange", 0xF59C38},
                                                               {"_grey", 0x555555},
                                                               {"_red", 0xFF7777},
                                                               {"_blue", 0x0080FF},
                                                               {"_green", 0x84C729},
                                                               {"_white", 0xEFEBEF}})
        folder.SaveArt(std::string("/myfont/tahoma_7") + name, plainSheet.Draw(rgb));

    const Sheet boldSheet(sheet::letters, bold, 1);
    folder.Save("res/myfont/tahoma_7b", boldSheet.Table());
    for (auto [name, rgb] : std::initializer_list<SheetColour>{{"_red", 0xFF0000},
                                                               {"_blue", 0x637DFF},
                                                               {"_white", 0xFFFFFF},
                                                               {"_yellow", 0xFFAA00},
                                                               {"_brown", 0x532905},
                                                               {"_green2", 0x005325},
                                                               {"_green", 0x00CC00},
                                                               {"_focus", 0x70B474},
                                                               {"_unfocus", 0xFFEACC}})
        folder.SaveArt(std::string("/myfont/tahoma_7b") + name, boldSheet.Draw(rgb));

    // The game sets these letters one pixel closer.
    const Sheet largeSheet(sheet::letters, bold, 2);
    folder.Save("res/myfont/tahoma_8b", largeSheet.Table());
    folder.SaveArt("/myfont/tahoma_8b", largeSheet.Draw(0x7A1125));

    // Numbers fly over the map: a rim keeps them readable on anything.
    const Sheet numberSheet(sheet::digits, bold, 2);
    folder.Save("res/myfont/number", numberSheet.Table());
    for (auto [name, rgb] : std::initializer_list<SheetColour>{
             {"_yellow", 0xFFDF2F}, {"_red", 0xE44A55}, {"_green", 0x3EF0E3}, {"_orange", 0xF59C38}})
        folder.SaveArt(std::string("/myfont/number") + name, numberSheet.Draw(rgb, 0x33203A));
    folder.SaveArt("/myfont/number_gray", numberSheet.Draw(0x474747, 0xFFFFFF));
}

}  // namespace

// The scenery and the gift figures define this same function, so one program can link only one of
// them.
void DrawFamily(const Folder &folder) {
    SaveTypefaces(folder);
    SaveSheets(folder);
}

}  // namespace art
