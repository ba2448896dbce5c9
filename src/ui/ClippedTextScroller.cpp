#include "ui/ClippedTextScroller.h"

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"

namespace {

// How far it has run to the left: all the way out, and in again from the right, ever more slowly.
int Offset(int textWidth, int width, std::int64_t shownFor) {
    constexpr int millisPerPixel = 16, rest = 100, comingIn = 10;
    const int step = static_cast<int>(shownFor / millisPerPixel % (rest + textWidth + comingIn));
    if (step < rest) return 0;
    const int run = step - rest;
    return run < textWidth ? run : -(width >> (run - textWidth + 1));
}

}  // namespace

void ClippedTextScroller::DrawScrollingText(GraphicsContext &g, const std::string &text, int x, int y,
                                            int width, int height, const Ref<BitmapFont> &font,
                                            std::int64_t shownFor) {
    const int textWidth = font->GetWidth(text);
    g.SetClip(x, y, width, height);
    if (textWidth <= width)
        font->DrawString(g, text, x + width / 2, y, BitmapFont::AlignCenter);
    else
        font->DrawString(g, text, x - Offset(textWidth, width, shownFor), y, BitmapFont::AlignLeft);
    Screen::ResetClip(g);
}
