#include "ui/ClippedTextScroller.h"

#include <algorithm>

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"

void ClippedTextScroller::ResetScroll() {
    offset = ticks = 0;
    returning = false;
}

void ClippedTextScroller::DrawScrollingText(GraphicsContext &g, const std::string &newText, int x, int y,
                                            int width, int height, const Ref<BitmapFont> &font) {
    if (int newWidth = font->GetWidth(newText); newWidth != textWidth || newText != text) {
        text = newText;
        textWidth = newWidth;
        ResetScroll();
    }
    bool fits = width >= textWidth;
    g.SetClip(x, y, width, height);
    if (fits) {
        font->DrawString(g, text, x + width / 2, y, BitmapFont::AlignCenter);
    } else {
        font->DrawString(g, text, x - offset, y, BitmapFont::AlignLeft);
    }
    Screen::ResetClip(g);
    if (!fits) Advance(width);
}

void ClippedTextScroller::Advance(int width) {
    constexpr int rest = 50;
    if (!returning) {
        if (++ticks <= rest) return;
        if (++offset < textWidth) return;
        offset = std::min(30 - width, 0);  // comes in again from the right
        ticks = 0;
        returning = true;
    } else if (offset < 0) {
        offset = std::min(offset + ((width + offset) >> 1), 0);
    } else if (++ticks == rest) {
        ticks = 0;
        returning = false;
    }
}
