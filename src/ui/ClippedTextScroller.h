#pragma once

#include <string>

#include "core/Ref.h"

class BitmapFont;
class GraphicsContext;

// A line of text in a box; one that is too long runs through it. One runs at a time.
class ClippedTextScroller {
public:
    static void DrawScrollingText(GraphicsContext &g, const std::string &newText, int x, int y, int width,
                                  int height, const Ref<BitmapFont> &font);
    static void ResetScroll();

private:
    static void Advance(int width);

    static inline std::string text;
    static inline int textWidth = 0;
    static inline int offset = 0;  // how far it has run to the left
    static inline int ticks = 0;
    static inline bool returning = false;
};
