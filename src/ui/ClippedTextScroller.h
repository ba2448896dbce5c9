#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

class BitmapFont;
class GraphicsContext;

// A line of text in a box; one that is too long runs through it.
class ClippedTextScroller {
public:
    // It rests first, so that one reads its beginning: `shownFor` are the milliseconds since it appeared.
    static void DrawScrollingText(GraphicsContext &g, const std::string &text, int x, int y, int width,
                                  int height, const Ref<BitmapFont> &font, std::int64_t shownFor);
};
