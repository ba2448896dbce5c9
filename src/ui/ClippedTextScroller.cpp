#include "ui/ClippedTextScroller.h"

#include <algorithm>

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"

namespace {

// How far it has run to the left: until its end can be read, and then from the beginning again.
int Offset(int hidden, std::int64_t shownFor) {
    constexpr int millisPerPixel = 16, rest = 100;
    const int step = static_cast<int>(shownFor / millisPerPixel % (rest + hidden + rest));
    return std::clamp(step - rest, 0, hidden);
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
        font->DrawString(g, text, x - Offset(textWidth - width, shownFor), y, BitmapFont::AlignLeft);
    Screen::ResetClip(g);
}
