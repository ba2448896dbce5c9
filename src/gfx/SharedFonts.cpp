/*
 * Fills the font variables of BitmapFont from two tables, according to the zoom at the time of the
 * call. At zoom 1 a font is made from a glyph sheet, elsewhere from a style number alone. Fonts
 * with a sheet of their own come first, then the borrowers, then black and the second names,
 * because the later ones copy what the earlier ones were given.
 */
#include <string>

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/SheetCharacters.h"

namespace {

// The table path is used twice: as it stands for the glyph table, and as the beginning of the
// sheet's file name.
struct Typeface {
    std::string_view table, characters;
    int spacing;
};
constexpr Typeface bold{"/myfont/tahoma_7b", sheet::letters, 0},
    regular{"/myfont/tahoma_7", sheet::letters, 0}, largeBold{"/myfont/tahoma_8b", sheet::letters, -1},
    number{"/myfont/number", sheet::digits, 0};

// A sheet at zoom 1, a style at the others.
struct SharedFont {
    // Refers to BitmapFont's own variable, so that an assignment through a const entry still sets
    // the font itself.
    Ref<BitmapFont> &font;
    const Typeface &typeface;
    std::string_view colour;
    int style;
};
const SharedFont sharedFonts[] = {
    {BitmapFont::fontBoldRed, bold, "_red", 1},
    {BitmapFont::fontBoldBlue, bold, "_blue", 2},
    {BitmapFont::fontBoldWhite, bold, "_white", 3},
    {BitmapFont::fontBoldYellow, bold, "_yellow", 4},
    {BitmapFont::fontBoldBrown, bold, "_brown", 5},
    {BitmapFont::fontBoldDarkGreen, bold, "_green2", 6},
    {BitmapFont::fontBoldGreen, bold, "_green", 7},
    {BitmapFont::fontBoldFocus, bold, "_focus", 8},
    {BitmapFont::fontBoldUnfocus, bold, "_unfocus", 9},
    {BitmapFont::fontPlain, regular, "", 10},
    {BitmapFont::fontCyan, regular, "_blue1", 11},
    {BitmapFont::fontDarkGreen, regular, "_green2", 12},
    {BitmapFont::fontYellow, regular, "_yellow", 13},
    {BitmapFont::fontOrange, regular, "_orange", 24},
    {BitmapFont::fontGrey, regular, "_grey", 14},
    {BitmapFont::fontRed, regular, "_red", 15},
    {BitmapFont::fontBlue, regular, "_blue", 16},
    {BitmapFont::fontGreen, regular, "_green", 17},
    {BitmapFont::fontWhite, regular, "_white", 18},
    {BitmapFont::fontLargeBold, largeBold, "", 19},
    {BitmapFont::fontNumberYellow, number, "_yellow", 20},
    {BitmapFont::fontNumberRed, number, "_red", 21},
    {BitmapFont::fontNumberGreen, number, "_green", 22},
    {BitmapFont::fontNumberGrey, number, "_gray", 23},
    {BitmapFont::fontNumberOrange, number, "_orange", 24},
};

// Borrowed from another font at zoom 1, a style of their own at the others.
struct BorrowedFont {
    // The lender has to be one that sharedFonts fills, for it is read right after that loop.
    Ref<BitmapFont> &font, &lender;
    int style;
};
const BorrowedFont borrowedFonts[] = {
    {BitmapFont::fontPaleYellow, BitmapFont::fontYellow, 13},
    {BitmapFont::fontOutlineRed, BitmapFont::fontNumberRed, 25},
    {BitmapFont::fontOutlineYellow, BitmapFont::fontNumberYellow, 26},
    {BitmapFont::fontOutlineGreen, BitmapFont::fontNumberGreen, 27},
    {BitmapFont::fontOutlineWhite, BitmapFont::fontBoldWhite, 28},
    {BitmapFont::fontOutlineBlue, BitmapFont::fontCyan, 29},
    {BitmapFont::fontOutlineOrange, BitmapFont::fontNumberOrange, 30},
};

constexpr int paleYellow = 0xF8F862;

}  // namespace

void BitmapFont::LoadFonts() {
    const bool sheets = GraphicsContext::zoom == 1;
    for (const SharedFont &shared : sharedFonts) {
        const std::string table(shared.typeface.table);
        // With bold and "_red", the sheet is /myfont/tahoma_7b_red.png and its table
        // /myfont/tahoma_7b.
        shared.font =
            sheets ? Make<BitmapFont>(shared.typeface.characters, table + std::string(shared.colour) + ".png",
                                      table, shared.typeface.spacing)
                   : Make<BitmapFont>(shared.style);
    }
    for (const BorrowedFont &borrowed : borrowedFonts)
        borrowed.font = sheets ? borrowed.lender : Make<BitmapFont>(borrowed.style);
    // Away from zoom 1 this font is an object of its own, so the colour leaves fontYellow alone
    // although both are made with style 13.
    if (!sheets) fontPaleYellow->textColour = GraphicsContext::ColorFromRgb(paleYellow);

    // There is no black sheet: what is drawn with these at zoom 1 stays invisible, also as a border.
    fontBlack = sheets ? Make<BitmapFont>() : Make<BitmapFont>(0);
    fontOutlineBlack = sheets ? fontBlack : Make<BitmapFont>(31);

    // Second names for fonts made above, so they have to be set last.
    fontBoldYellow2 = fontBoldYellow;
    fontBoldDarkGreen2 = fontBoldDarkGreen;
    fontWhite2 = fontWhite;
    fontBoldGreen2 = fontBoldGreen;
}
