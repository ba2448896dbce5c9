/*
 * Turns characters into white pictures with their place and advance, once for each character and
 * growth. FromResource reads a description, opens the face and shares the font among those who ask
 * for the same path. Next decodes one character of UTF-8 and asks the face, which draws it with
 * SDL_ttf at the first request and keeps the glyph. Measure takes the same way, so its width
 * agrees with the advances that Next gives.
 */
#include "host/Font.h"

#include <SDL_ttf.h>
#include <algorithm>
#include <cmath>
#include <cstring>
#include <map>
#include <string>
#include <unordered_map>
#include <utf8proc.h>

#include "host/Json.h"
#include "host/Log.h"
#include "host/Resources.h"
#include "host/Texture.h"

namespace host {

struct Font::Face {
    Bytes file;  // read from as long as the face is open
    TTF_Font *font = nullptr;
    int ascent = 0, height = 0;
    std::unordered_map<std::int64_t, Glyph> glyphs;  // by character and growth

    // The font is closed here, before the members go, so `file` is still there for it.
    ~Face() {
        if (font) TTF_CloseFont(font);
    }

    static std::unique_ptr<Face> FromDescription(const Bytes &json);  // none when it is damaged
    bool Open(Bytes content, int size);
    bool Has(std::int32_t character) const;
    const Glyph &Find(std::int32_t character, int grown);
    Glyph Draw(std::int32_t character) const;
};

namespace {

constexpr std::int32_t damaged = 0xFFFD;  // stands for what can't be read

// White everywhere within `reach` pixels of the letter's ink.
Pixels Grown(const Pixels &letter, int reach) {
    Pixels grown = Pixels::Blank(letter.width + 2 * reach, letter.height + 2 * reach);
    for (std::size_t i = 0; i < grown.rgba.size(); ++i) grown.rgba[i] = i % 4 == 3 ? 0 : 255;
    for (int dy = -reach; dy <= reach; ++dy)
        for (int dx = -reach; dx <= reach; ++dx) {
            // How much of the ink counts at this distance, with a soft rim. For a reach of 2: 1 at
            // (1, 1), 0.5 at (2, 0), about 0.26 at (2, 1) and 0 at (2, 2).
            auto share = static_cast<float>(std::clamp(reach + 0.5 - std::hypot(dx, dy), 0.0, 1.0));
            for (int y = 0; share > 0 && y < letter.height; ++y)
                for (int x = 0; x < letter.width; ++x) {
                    std::uint8_t &alpha = grown.At(x + reach + dx, y + reach + dy)[3];
                    // The strongest wins; a sum would overflow where the shifted copies of the
                    // letter overlap.
                    alpha = std::max(alpha, static_cast<std::uint8_t>(letter.At(x, y)[3] * share));
                }
        }
    return grown;
}

}  // namespace

std::unique_ptr<Font::Face> Font::Face::FromDescription(const Bytes &json) try {
    const Json description(json);
    const int size = description.Get("size", 0);
    auto file = Resources::Read(description.Get("face", ""));
    auto face = std::make_unique<Face>();
    if (size < 1 || !file || !face->Open(std::move(*file), size)) return nullptr;
    return face;
} catch (const std::exception &) {
    return nullptr;
}

bool Font::Face::Open(Bytes content, int size) {
    if (!TTF_WasInit() && TTF_Init() != 0) return false;
    // Moved into the member first: SDL reads from this memory without copying it. The 1 below lets
    // SDL_ttf close the stream, but the bytes stay ours.
    file = std::move(content);
    font = TTF_OpenFontRW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1, size);
    if (!font) return false;

    // Capitals with two accents reach above the line of many faces; there they would be cut at a panel's
    // edge.
    ascent = TTF_FontAscent(font);
    for (Uint32 tall : {U'Ế', U'Ẫ', U'Ỗ', U'Ẳ'}) {
        int top = 0;
        if (TTF_GlyphIsProvided32(font, tall))
            TTF_GlyphMetrics32(font, tall, nullptr, nullptr, nullptr, &top, nullptr);
        ascent = std::max(ascent, top);
    }
    // The line grows by what the accents needed above: with a font ascent of 20, a font height of
    // 26 and a `top` of 23, the ascent becomes 23 and the height 29.
    height = ascent + TTF_FontHeight(font) - TTF_FontAscent(font);
    return true;
}

Font::Glyph Font::Face::Draw(std::int32_t character) const {
    auto code = static_cast<Uint32>(character);
    int left = 0, right = 0, bottom = 0, top = 0, advance = 0;
    if (code < U' ' || TTF_GlyphMetrics32(font, code, &left, &right, &bottom, &top, &advance) != 0) return {};

    Glyph glyph;
    glyph.left = static_cast<float>(left);
    glyph.top = static_cast<float>(ascent - top);
    glyph.advance = static_cast<float>(advance);
    SDL_Surface *surface = TTF_RenderGlyph32_Blended(font, code, {255, 255, 255, 255});
    if (!surface) return glyph;

    // The surface starts at the pen and the font's own ascent, or wherever the glyph reaches beyond them.
    int inkLeft = std::max(left, 0), inkTop = std::max(TTF_FontAscent(font) - top, 0);
    // With a font ascent of 20, a `top` of 14 puts 6 empty rows above the ink. A `left` of -2
    // gives column 0, because the surface then starts at the ink. The size is cut to what the
    // surface holds.
    Pixels pixels = Pixels::Blank(std::min(right - left, surface->w - inkLeft),
                                  std::min(top - bottom, surface->h - inkTop));
    for (int y = 0; y < pixels.height; ++y) {
        auto *row = static_cast<const std::uint8_t *>(surface->pixels) + (inkTop + y) * surface->pitch;
        for (int x = 0; x < pixels.width; ++x) {
            std::uint32_t pixel;
            std::memcpy(&pixel, row + (inkLeft + x) * 4, sizeof pixel);
            std::uint8_t *to = pixels.At(x, y);
            to[0] = to[1] = to[2] = 255;
            to[3] = static_cast<std::uint8_t>(pixel >> surface->format->Ashift);
        }
    }
    SDL_FreeSurface(surface);
    glyph.picture = Texture::FromPixels(std::move(pixels));
    return glyph;
}

Font::Font(std::unique_ptr<Face> face) : face(std::move(face)) {}

Font::~Font() = default;

std::shared_ptr<Font> Font::FromResource(std::string_view path) {
    // Many styles use the same face; they share its glyphs.
    static auto &open = *new std::map<std::string, std::weak_ptr<Font>, std::less<>>;
    // The map holds fonts weakly: one that nobody uses any more is gone, is read again here, and
    // gets its old entry below.
    if (auto found = open.find(path); found != open.end())
        if (auto font = found->second.lock()) return font;

    auto description = Resources::Read(path, {".json"});
    if (!description) return nullptr;
    auto face = Face::FromDescription(*description);
    if (!face) {
        Log::Warning("The font " + std::string(path) + " can't be used");
        return nullptr;
    }
    std::shared_ptr<Font> font(new Font(std::move(face)));
    open.insert_or_assign(std::string(path), font);
    return font;
}

std::shared_ptr<Font> Font::Default() {
    // Kept for good, and tried only once: when it can't be had, later calls give none too.
    static auto &font = *new std::shared_ptr<Font>(FromResource("FontSys/default"));
    return font;
}

const Font::Glyph &Font::Next(std::string_view text, std::size_t &position, int grown) const {
    utf8proc_int32_t character;
    auto rest = reinterpret_cast<const utf8proc_uint8_t *>(text.data()) + position;
    auto length = utf8proc_iterate(rest, static_cast<utf8proc_ssize_t>(text.size() - position), &character);
    // A byte that can't be decoded counts as one damaged character and moves on by one, so a loop
    // over the text ends. A good "é" moves on by its 2 bytes. `position` must be below the size on
    // entry.
    if (length < 1) character = damaged;
    position += static_cast<std::size_t>(std::max<utf8proc_ssize_t>(length, 1));

    return face->Find(character, grown);
}

bool Font::Face::Has(std::int32_t character) const {
    return TTF_GlyphIsProvided32(font, static_cast<Uint32>(character)) != 0;
}

const Font::Glyph &Font::Face::Find(std::int32_t character, int grown) {
    // The growth fills the upper 32 bits, the character the lower: 'A' grown by 2 is 2 * 2^32 +
    // 65.
    std::int64_t key = std::int64_t{grown} << 32 | character;
    if (auto found = glyphs.find(key); found != glyphs.end()) return found->second;
    // What the face lacks, such as little faces in a chat, leaves a gap.
    if (character > ' ' && !Has(character)) return Find(' ', grown);

    // A grown glyph starts as a copy of the plain one and so keeps its advance. References into an
    // unordered_map survive later insertions, so a returned glyph stays valid as long as the face
    // lives.
    Glyph glyph = grown == 0 ? Draw(character) : Find(character, 0);
    if (grown != 0 && glyph.picture) {
        glyph.picture = Texture::FromPixels(Grown(glyph.picture->Read(), grown));
        glyph.left -= static_cast<float>(grown);
        glyph.top -= static_cast<float>(grown);
    }
    return glyphs.emplace(key, std::move(glyph)).first->second;
}

Point Font::Measure(std::string_view text) const {
    float width = 0;
    for (std::size_t position = 0; position < text.size();) width += Next(text, position).advance;
    return {width, static_cast<float>(face->height)};
}

}  // namespace host
