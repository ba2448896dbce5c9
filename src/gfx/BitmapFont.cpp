/*
 * Measures, wraps and draws text in one of two ways. A font made from a style number uses an
 * engine font; one made from a sheet and a table copies glyphs out of an image. Whether engineFont
 * is set decides between them in each drawing and measuring method. Engine measures are device
 * pixels and are divided by GraphicsContext::zoom, while glyph advances are logical pixels
 * already. The zoom is also read when a styled font is made, so it must be set before that.
 * Wrapping and shortening both add up Advance, character by character.
 */
#include "gfx/BitmapFont.h"

#include <fmt/format.h>

#include "core/ResourceDataReader.h"
#include "core/ResourceOpener.h"
#include "core/Utf8.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "host/Font.h"
#include "host/Log.h"
#include "host/Painter.h"

namespace {

constexpr std::string_view regular = "chelthm", bold = "barmeneb", numbers = "staccato";

struct Style {
    int colour;
    std::string_view face;
    int yShift;  // how many logical pixels higher its labels are drawn
};

constexpr int sharpZoom = 3;  // from here on bold letters sit one pixel lower in their line

// The position is the style number. These take 0 to 24 and the outline styles 25 to 30, so an
// entry added here moves all of those.
constexpr Style styles[] = {
    {0x000000, regular, 0}, {0xFF0000, bold, 1},    {0x637DFF, bold, 1},    {0xFFFFFF, bold, 1},
    {0xFFAA00, bold, 1},    {0x532905, bold, 1},    {0x005325, bold, 1},    {0x00CC00, bold, 1},
    {0x70B474, bold, 1},    {0xFFEACC, bold, 1},    {0x000000, regular, 2}, {0x00FFFF, regular, 2},
    {0x005325, regular, 2}, {0xFFFF00, regular, 2}, {0x555555, regular, 2}, {0xFF7777, regular, 2},
    {0x0080FF, regular, 2}, {0x84C729, regular, 2}, {0xEFEBEF, regular, 2}, {0x7A1125, bold, 1},
    {0xFFDF2F, regular, 0}, {0xE44A55, regular, 0}, {0x3EF0E3, regular, 0}, {0x474747, regular, 0},
    {0xF59C38, regular, 2}};

// The styles that follow: numbers that bring their outline.
struct OutlineStyle {
    int outline;
    host::Colour text;
};

constexpr OutlineStyle outlineStyles[] = {
    {0x5C0000, {1, 0, 0, 1}}, {0x6D6401, {1, 0.92156863f, 0.015686275f, 1}},  {0x001E00, {0, 1, 0, 1}},
    {0x000000, {1, 1, 1, 1}}, {0x002430, {0, 157 / 256.0f, 212 / 256.0f, 1}}, {0x5C0000, {1, 0, 0, 1}}};

constexpr host::Colour black{0, 0, 0, 1};

constexpr int lineGap = 2, unknownHeight = 20;  // device pixels
constexpr int labelYOffset = 1;

}  // namespace

// Leaves engineFont unset, which sends later calls to the glyphs. The sheet is loaded first,
// because LoadGlyphs compares the glyphs with its height.
BitmapFont::BitmapFont(std::string_view characters, std::string_view sheetPath, std::string_view tablePath,
                       int spacing)
    : sheet(PackagedImages::Load(std::string(sheetPath))) {
    LoadGlyphs(characters, tablePath, spacing);
}

// A missing or damaged table leaves the glyphs that were read: text without glyphs has no width.
void BitmapFont::LoadGlyphs(std::string_view characters, std::string_view tablePath, int spacing) {
    const Ref<ResourceDataReader> table = ResourceOpener::OpenResource(std::string(tablePath));
    if (!table) return host::Log::Error("missing: " + std::string(tablePath));
    try {
        // A 16-bit count, then four 16-bit numbers for each glyph. The advance is not in the
        // table: it is the width and the font's spacing.
        for (int left = table->ReadShort(); left > 0; --left) {
            Glyph glyph;
            glyph.x = table->ReadShort();
            glyph.y = table->ReadShort();
            glyph.width = table->ReadShort();
            glyph.height = table->ReadShort();
            glyph.advance = glyph.width + spacing;
            // What lies below the sheet continues in its right half.
            if (sheet && glyph.y + glyph.height > sheet->GetHeight()) {
                // With a sheet 200 wide and 100 high, a glyph at y 120 is taken from x 100, y 20.
                // Its own x is dropped.
                glyph.x = sheet->GetWidth() / 2;
                glyph.y -= sheet->GetHeight();
            }
            glyphs.push_back(glyph);
            // Each glyph overwrites this, so the last one read decides.
            lineHeight = glyph.height;
        }
    } catch (const Failure &) {
    }

    std::uint8_t number = 0;
    for (std::size_t position = 0; position < characters.size(); ++number) {
        const char32_t character = Utf8::Next(characters, position);
        // The code point is the index, so the table grows up to the highest character. The order
        // of the characters must match that of the glyphs: in "abc", the c takes glyph 2.
        if (character >= glyphNumbers.size()) glyphNumbers.resize(character + 1);
        if (glyphNumbers[character] == 0) glyphNumbers[character] = number;
    }
}

BitmapFont::BitmapFont(int style) {
    constexpr int firstOutlineStyle = std::size(styles);
    // Stays for the outline styles and for numbers beyond them, which get black text without an
    // outline.
    std::string_view face = numbers;
    if (style < firstOutlineStyle) {
        face = styles[style].face;
        // The comparison adds one, so bold styles are shifted by 2 instead of 1 from the sharp
        // zoom on.
        yShift = styles[style].yShift + (face == bold && GraphicsContext::zoom >= sharpZoom);
        textColour = GraphicsContext::ColorFromRgb(styles[style].colour);
    } else if (style < firstOutlineStyle + static_cast<int>(std::size(outlineStyles))) {
        textColour = outlineStyles[style - firstOutlineStyle].text;
        outlineColour = GraphicsContext::ColorFromRgb(outlineStyles[style - firstOutlineStyle].outline);
    } else {
        textColour = black;
    }

    // Each zoom has its own folder: the bold face at zoom 2 is FontSys/x2/barmeneb. The font keeps
    // this face even if the zoom changes later.
    engineFont = host::Font::FromResource(fmt::format("FontSys/x{}/{}", GraphicsContext::zoom, face));
    if (!engineFont) engineFont = host::Font::Default();
    // The sample has a capital, a tall letter and one that goes below the line, so the height
    // covers all three.
    lineHeight = engineFont ? static_cast<int>(engineFont->Measure("Adg").y) + lineGap : unknownHeight;
}

int BitmapFont::GetHeight() const {
    return lineHeight / GraphicsContext::zoom;
}

const BitmapFont::Glyph &BitmapFont::GlyphOf(char32_t character) const {
    static constexpr Glyph none;
    // Characters that were not listed have number 0 and so show the first glyph. The empty glyph
    // is for numbers without a glyph, as after a damaged table.
    const std::size_t number = character < glyphNumbers.size() ? glyphNumbers[character] : 0;
    return number < glyphs.size() ? glyphs[number] : none;
}

// In device pixels, unlike GetWidth. Callers add these up and divide by the zoom once, so that
// fractions are not lost at each letter.
float BitmapFont::Advance(char32_t character, std::string_view encoded) const {
    if (engineFont) return engineFont->Measure(encoded).x;
    return static_cast<float>(GlyphOf(character).advance * GraphicsContext::zoom);
}

int BitmapFont::GetWidth(std::string_view text) const {
    // Rounded down twice: 45.8 device pixels at zoom 2 are 22.
    if (engineFont) return static_cast<int>(engineFont->Measure(text).x) / GraphicsContext::zoom;
    int width = 0;
    for (std::size_t position = 0; position < text.size();)
        width += GlyphOf(Utf8::Next(text, position)).advance;
    return width;
}

Array<std::string> BitmapFont::SplitLines(std::string_view text, int width) const {
    constexpr std::size_t none = std::string_view::npos;
    Array<std::string> lines;
    std::size_t position = 0, lineStart = 0, lastSpace = none;
    float lineWidth = 0;
    // Reading goes back to where the next line starts, so what stood behind the break is measured
    // again. The last space must be forgotten, or the next break could fall before the start of
    // its line.
    const auto endLine = [&](std::size_t end, std::size_t next) {
        lines.emplace_back(text.substr(lineStart, end - lineStart));
        position = lineStart = next;
        lastSpace = none;
        lineWidth = 0;
    };

    while (position < text.size()) {
        const std::size_t start = position;
        const char32_t character = Utf8::Next(text, position);
        if (character == '\n' || character == '\b') {
            endLine(start, position);
            continue;
        }
        if (character == ' ') lastSpace = start;
        lineWidth += Advance(character, text.substr(start, position - start));
        if (static_cast<int>(lineWidth) / GraphicsContext::zoom <= width) continue;
        // The space at the break belongs to neither line. Without one, the word is cut before the
        // character that no longer fits, and that character starts the next line.
        if (lastSpace != none)
            endLine(lastSpace, lastSpace + 1);
        else if (start > lineStart)  // a single character stays, however wide it is
            endLine(start, start);
    }
    // A rest of nothing but spaces gives no line, so a break at the end adds none, while "a\n\nb"
    // keeps its empty line in the middle.
    if (text.find_first_not_of(' ', lineStart) != none) lines.emplace_back(text.substr(lineStart));
    return lines;
}

void BitmapFont::CutLines(Array<std::string> &lines, int most, int width) const {
    if (lines.Size() <= most) return;
    lines.resize(most);
    // The added break makes Fitted put its dots even when the line would fit. With no lines
    // allowed there is no last one to change.
    if (!lines.empty()) lines.back() = Fitted(lines.back() + '\n', width);  // there is more
}

// Words may be cut, too: of a long number nothing would be left.
std::string BitmapFont::Fitted(std::string_view text, int width) const {
    constexpr std::string_view dots = "...";
    const std::string_view line = text.substr(0, text.find_first_of("\n\b"));
    // A text with a line break is shortened even when it is narrow, since only its first line is
    // shown.
    if (line.size() == text.size() && GetWidth(text) <= width) return std::string(text);
    // May fall below zero when the dots alone are too wide; then no character fits and only the
    // dots are left.
    const int room = width - GetWidth(dots);
    float lineWidth = 0;
    std::size_t end = 0;
    // The end follows only after a character has fitted, so the cut lies between whole characters.
    for (std::size_t next = 0; next < line.size(); end = next) {
        const char32_t character = Utf8::Next(line, next);
        lineWidth += Advance(character, line.substr(end, next - end));
        if (static_cast<int>(lineWidth) / GraphicsContext::zoom > room) break;
    }
    while (end > 0 && line[end - 1] == ' ') --end;
    return std::string(line.substr(0, end)) + std::string(dots);
}

void BitmapFont::DrawString(GraphicsContext &g, std::string_view text, int x, int y, int align) const {
    if (!engineFont) return DrawGlyphs(g, text, x, y, align, *this);
    // Drawn first, so that the text lies on top of its outline.
    if (outlineColour) DrawLabel(g, text, x, y, align, *outlineColour, 1);
    DrawLabel(g, text, x, y, align, textColour);
}

void BitmapFont::DrawStringShadowed(GraphicsContext &g, std::string_view text, int x, int y, int align,
                                    const Ref<BitmapFont> &border) const {
    // The shadow is one label a pixel lower. A style's own outline colour goes before that of the
    // border font, and without a border only the plain text is drawn.
    if (border && engineFont) {
        if (outlineColour)
            DrawLabel(g, text, x, y + 1, align, *outlineColour, 1);
        else
            DrawLabel(g, text, x, y + 1, align, border->textColour);
    } else if (border) {
        // Glyphs have their colour in the sheet, so the shadow is drawn with the border font's
        // sheet, once to the right and once below.
        DrawGlyphs(g, text, x + 1, y, align, *border);
        DrawGlyphs(g, text, x, y + 1, align, *border);
    }
    DrawString(g, text, x, y, align);
}

void BitmapFont::DrawStringOutlined(GraphicsContext &g, std::string_view text, int x, int y, int align,
                                    const Ref<BitmapFont> &border) const {
    if (border && engineFont) {
        // A style that brings its outline keeps the colour and gets a thicker one.
        if (outlineColour)
            DrawLabel(g, text, x, y, align, *outlineColour, 2);
        else
            DrawLabel(g, text, x, y, align, border->textColour, 1);
    } else if (border) {
        // The eight places around the text, drawn before the text covers the middle.
        for (int dy = -1; dy <= 1; ++dy)
            for (int dx = -1; dx <= 1; ++dx)
                if (dx != 0 || dy != 0) DrawGlyphs(g, text, x + dx, y + dy, align, *border);
    }
    DrawString(g, text, x, y, align);
}

void BitmapFont::DrawStringBordered(GraphicsContext &g, std::string_view text, int x, int y, int align,
                                    const Ref<BitmapFont> &border) const {
    // With a border, an engine font gets a full outline, but glyphs only the two copies of the
    // shadow.
    if (engineFont)
        DrawStringOutlined(g, text, x, y, align, border);
    else
        DrawStringShadowed(g, text, x, y, align, border);
}

// The pictures come from the other font but the widths from this one, so a border stays under its
// text letter by letter even if its own advances differ.
void BitmapFont::DrawGlyphs(GraphicsContext &g, std::string_view text, int x, int y, int align,
                            const BitmapFont &look) const {
    if (align == AlignRight) x -= GetWidth(text);
    // Whatever is neither left nor right is centred, as in DrawLabel.
    if (align != AlignLeft && align != AlignRight) x -= GetWidth(text) / 2;
    for (std::size_t position = 0; position < text.size();) {
        const char32_t character = Utf8::Next(text, position);
        const Glyph &glyph = look.GlyphOf(character);
        g.DrawRegion(look.sheet, glyph.x, glyph.y, glyph.width, glyph.height, 0, x, y,
                     GraphicsContext::TOP | GraphicsContext::LEFT);
        x += GlyphOf(character).advance;
    }
}

// Needs engineFont, which callers check before they come here.
void BitmapFont::DrawLabel(GraphicsContext &g, std::string_view text, int x, int y, int align,
                           const host::Colour &colour, int outline) const {
    const host::Align side = align == AlignLeft    ? host::Align::Left
                             : align == AlignRight ? host::Align::Right
                                                   : host::Align::Centre;
    // The shift and the offset work against each other: a bold style stays at y below the sharp
    // zoom and moves one up from there on.
    g.DrawLabel(*engineFont, text, x - 1, y - yShift + labelYOffset, side, colour, outline);
}
