/*
 * Paints one of nine frames stacked in an image strip, 16 pixels each; all places that show the
 * icon share the same frame.
 */
#include "ui/WaitingIcon.h"

#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"

void WaitingIcon::LoadImage() {
    strip = PackagedImages::LoadMain("myTexture2df");
}

void WaitingIcon::Step() {
    constexpr int frames = 9;
    frame = (frame + 1) % frames;
}

void WaitingIcon::Paint(GraphicsContext &g, int x, int y) {
    constexpr int size = 16;
    g.DrawRegion(strip, 0, size * frame, size, size, 0, x, y, AnchorCombos::Centre);
}
