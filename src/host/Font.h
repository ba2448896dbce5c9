#pragma once

#include <memory>
#include <string_view>

#include "host/Shapes.h"

namespace host {

// A packaged typeface at its one size. Its glyphs are drawn once and kept with the small pictures, so that a
// label costs no more than a few regions. Main thread only.
class Font {
public:
    // `path` names a packaged description: { "face": "FontSys/name.ttf", "size": 22 }. None when missing.
    static std::shared_ptr<Font> FromResource(std::string_view path);

    // For text whose font is missing: whatever face the program carries, or none at all.
    static std::shared_ptr<Font> Default();

    ~Font();

    // With the advances that a label is drawn with; no line breaks. Works before anything was painted.
    Point Measure(std::string_view text) const;

private:
    friend class Painter;
    struct Face;
    explicit Font(std::unique_ptr<Face> face);
    std::unique_ptr<Face> face;
};

}  // namespace host
