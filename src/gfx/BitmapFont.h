#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/Array.h"
#include "core/Ref.h"
#include "host/Shapes.h"

class GraphicsContext;
class Image;

namespace host {
class Font;
}

// Draws and measures all text, in logical pixels. At zoom 1 a font is a sheet of pixel glyphs in one colour;
// at the other zooms it is one of the host's typefaces, with a colour and a look that its style number
// decides.
class BitmapFont : public virtual Object {
public:
    // Any other alignment centres.
    static constexpr int AlignLeft = 0, AlignRight = 1, AlignCenter = 2;

    BitmapFont() = default;  // draws nothing

    // `characters` lists the sheet's glyphs in order; the table at `tablePath` says where they are. Letters
    // stand `spacing` pixels apart.
    BitmapFont(std::string_view characters, std::string_view sheetPath, std::string_view tablePath,
               int spacing);
    explicit BitmapFont(int style);

    void DrawString(GraphicsContext &g, std::string_view text, int x, int y, int align) const;

    // With a one-pixel shadow or outline in the colour of another font; without one it is plain text.
    void DrawStringShadowed(GraphicsContext &g, std::string_view text, int x, int y, int align,
                            const Ref<BitmapFont> &border) const;
    void DrawStringOutlined(GraphicsContext &g, std::string_view text, int x, int y, int align,
                            const Ref<BitmapFont> &border) const;
    // The one of the two that suits the zoom.
    void DrawStringBordered(GraphicsContext &g, std::string_view text, int x, int y, int align,
                            const Ref<BitmapFont> &border) const;

    int GetWidth(std::string_view text) const;
    int GetHeight() const;

    // Lines no wider than `width`, broken at line feeds and at the last space that fits; a longer word is
    // cut.
    Array<std::string> SplitLines(std::string_view text, int width) const;

    // Keeps at most so many of them; the last one then ends with dots.
    void CutLines(Array<std::string> &lines, int most, int width) const;

    // One line of it; what doesn't fit ends with dots.
    std::string Fitted(std::string_view text, int width) const;

    // Makes the fonts below, for the present zoom: once, at start.
    static void LoadFonts();

    inline static Ref<BitmapFont> fontBlack;
    inline static Ref<BitmapFont> fontBoldRed, fontBoldBlue, fontBoldWhite, fontBoldYellow, fontBoldYellow2,
        fontBoldBrown, fontBoldDarkGreen, fontBoldDarkGreen2, fontBoldGreen, fontBoldGreen2, fontBoldFocus,
        fontBoldUnfocus;
    inline static Ref<BitmapFont> fontPlain, fontCyan, fontDarkGreen, fontYellow, fontPaleYellow, fontOrange,
        fontGrey, fontRed, fontBlue, fontGreen, fontWhite, fontWhite2;
    inline static Ref<BitmapFont> fontLargeBold;
    inline static Ref<BitmapFont> fontNumberYellow, fontNumberRed, fontNumberGreen, fontNumberGrey,
        fontNumberOrange;
    // For flying texts.
    inline static Ref<BitmapFont> fontOutlineRed, fontOutlineYellow, fontOutlineGreen, fontOutlineWhite,
        fontOutlineBlue, fontOutlineOrange, fontOutlineBlack;

private:
    // What a part of a line adds to its width, in device pixels.
    float Advance(char32_t character, std::string_view encoded) const;

    int lineHeight = 0;  // device pixels

    // Sheet fonts.
    struct Glyph {
        int x = 0, y = 0, width = 0, height = 0, advance = 0;
    };
    void LoadGlyphs(std::string_view characters, std::string_view tablePath, int spacing);
    const Glyph &GlyphOf(char32_t character) const;
    // Placed by this font's widths, in the look of another one.
    void DrawGlyphs(GraphicsContext &g, std::string_view text, int x, int y, int align,
                    const BitmapFont &look) const;

    Ref<Image> sheet;
    std::vector<Glyph> glyphs;
    std::vector<std::uint8_t> glyphNumbers;  // by character

    // The host's typefaces.
    void DrawLabel(GraphicsContext &g, std::string_view text, int x, int y, int align,
                   const host::Colour &colour, int outline = 0) const;

    std::shared_ptr<host::Font> engineFont;
    host::Colour textColour;
    std::optional<host::Colour> outlineColour;  // some styles bring their own
    int yShift = 0;
};
