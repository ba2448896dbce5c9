/*
 * Holds the picture's logical size, and clips, fills and tests against it under whatever
 * translation the context has. LayOut reads ScreenScaler, so the zoom has to be chosen before it.
 */
#include "gfx/Screen.h"

#include "gfx/GraphicsContext.h"
#include "gfx/ScreenScaler.h"

void Screen::LayOut() {
    width = ScreenScaler::LogicalWidth();
    height = ScreenScaler::LogicalHeight();
    halfWidth = width / 2;
    halfHeight = height / 2;
}

bool Screen::Shows(const GraphicsContext &g, const host::Rect &area) {
    const float left = area.x + static_cast<float>(g.GetTranslateX()),
                top = area.y + static_cast<float>(g.GetTranslateY());
    // Touching an edge is not enough: an area with left + width = 0 is not seen.
    return left < static_cast<float>(width) && left + area.width > 0 && top < static_cast<float>(height) &&
           top + area.height > 0;
}

void Screen::ResetClip(GraphicsContext &g) {
    g.Translate(-g.GetTranslateX(), -g.GetTranslateY());
    g.SetClip(0, 0, width, height);
}

void Screen::Fill(GraphicsContext &g, int rgb) {
    g.SetColor(rgb);
    g.FillRect(-g.GetTranslateX(), -g.GetTranslateY(), width, height);
}
