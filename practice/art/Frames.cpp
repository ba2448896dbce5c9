/*
 * Paints each frame on a fresh Sketch, so nothing carries over, and copies the results below each
 * other into one picture.
 */
#include "practice/art/Frames.h"

#include "practice/art/Strip.h"

namespace art {

Picture PaintFrames(FrameSize size, int count, const std::function<void(Sketch &sketch, float beat)> &draw) {
    constexpr int scale = Strip::scale;
    Picture strip(size.width * scale, size.height * count * scale);
    for (int frame = 0; frame < count; ++frame) {
        Sketch sketch;
        // Four frames get 0, 0.25, 0.5 and 0.75.
        draw(sketch, static_cast<float>(frame) / static_cast<float>(count));
        strip.Draw(sketch.Painted(0, 0, size.width, size.height, scale), 0, frame * size.height * scale);
    }
    return strip;
}

}  // namespace art
