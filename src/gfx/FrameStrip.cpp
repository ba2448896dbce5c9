/*
 * Cuts a tall picture into frames by arithmetic alone: a frame is a region whose top is its number
 * times the frame height.
 */
#include "gfx/FrameStrip.h"

#include <algorithm>

#include "gfx/GraphicsContext.h"

FrameStrip::FrameStrip(Ref<Image> image, int frameWidth, int frameHeight)
    : image(std::move(image)),
      frameWidth(frameWidth),
      frameHeight(frameHeight),
      frameCount(frameHeight == 0 ? 1
                                  : std::max(1, GraphicsContext::GetImageHeight(this->image) / frameHeight)) {
}

Ref<FrameStrip> FrameStrip::Cut(const Ref<Image> &image, int frameCount) {
    const int height = frameCount == 0 ? 0 : GraphicsContext::GetImageHeight(image) / frameCount;
    return Make<FrameStrip>(image, GraphicsContext::GetImageWidth(image), std::max(height, 1));
}

void FrameStrip::DrawFrame(int frame, int x, int y, int transform, int anchor, GraphicsContext &g) const {
    const int shown = frame < 0 || frame >= frameCount ? frameCount - 1 : frame;
    g.DrawRegion(image, 0, shown * frameHeight, frameWidth, frameHeight, transform, x, y, anchor);
}
