#pragma once

#include "core/Ref.h"

class GraphicsContext;
class Image;

// A picture that is cut into equal frames, one below the other. Sizes are logical pixels.
class FrameStrip : public virtual Object {
public:
    FrameStrip(Ref<Image> image, int frameWidth, int frameHeight);
    static Ref<FrameStrip> Cut(const Ref<Image> &image, int frameCount);  // as wide as the picture

    // A frame that isn't there is the last one.
    void DrawFrame(int frame, int x, int y, int transform, int anchor, GraphicsContext &g) const;

    const Ref<Image> image;
    const int frameWidth, frameHeight;
    const int frameCount;  // at least 1
};
