#pragma once

#include <functional>

#include "practice/art/Sketch.h"

namespace art {

struct FrameSize {
    int width, height;
};

// A picture of so many frames, one below the other, with Strip::scale pixels for each logical one. Each frame
// is painted about its own upper left corner; `beat` runs from 0 up to, but not including, 1.
Picture PaintFrames(FrameSize size, int count, const std::function<void(Sketch &sketch, float beat)> &draw);

}  // namespace art
