#pragma once

#include <cstddef>
#include <memory>
#include <string_view>

#include "host/Shapes.h"

namespace host {

class Texture;

// A packaged typeface at its one size. Its glyphs are drawn once and kept with the small pictures, so that a
// label costs no more than a few regions. Main thread only.
class Font {
public:
    // `path`.json is a packaged description: { "face": "FontSys/name.ttf", "size": 22 }. None when missing.
    static std::shared_ptr<Font> FromResource(std::string_view path);

    // For text whose font is missing: "FontSys/default", or none at all.
    static std::shared_ptr<Font> Default();

    ~Font();

    // With the advances that a label is drawn with; no line breaks. Works before anything was painted.
    Point Measure(std::string_view text) const;

private:
    friend class Painter;
    struct Face;
    struct Glyph {
        std::shared_ptr<Texture> picture;  // none for a space
        float left = 0, top = 0;           // from the pen and the top of the line
        float advance = 0;                 // whole pixels, so that every letter looks the same everywhere
    };

    explicit Font(std::unique_ptr<Face> face);
    // The glyph at `position`, which moves on. Grown ones reach further on every side, and advance no
    // further.
    const Glyph &Next(std::string_view text, std::size_t &position, int grown = 0) const;

    std::unique_ptr<Face> face;
};

}  // namespace host
