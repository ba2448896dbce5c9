#include "gfx/Screen.h"

#include "gfx/GraphicsContext.h"
#include "gfx/ScreenScaler.h"

void Screen::LayOut() {
    width = ScreenScaler::LogicalWidth();
    height = ScreenScaler::LogicalHeight();
    halfWidth = width / 2;
    halfHeight = height / 2;
    isTouch = true;
}

void Screen::ResetClip(GraphicsContext &g) {
    g.Translate(-g.GetTranslateX(), -g.GetTranslateY());
    g.SetClip(0, 0, width, height);
}

void Screen::Fill(GraphicsContext &g, int rgb) {
    g.SetColor(rgb);
    g.FillRect(-g.GetTranslateX(), -g.GetTranslateY(), width, height);
}
