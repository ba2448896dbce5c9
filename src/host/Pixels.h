#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "host/Bytes.h"

namespace host {

// A picture in the machine's own memory: straight RGBA, rows from the top, four bytes a pixel.
// Any thread may work on one.
struct Pixels {
    static constexpr int maxSide = 8192;  // no card draws more everywhere

    // A few thousand bytes can stand for a picture that fills the memory. What comes from outside has at most
    // so many pixels; what is packaged can be as large as a card draws.
    static constexpr int mostFromOutside = 2048 * 2048, mostPackaged = maxSide * maxSide;

    int width = 0, height = 0;
    std::vector<std::uint8_t> rgba;

    // Nothing (0 x 0) when the bytes aren't a picture or it is larger than any the game can draw.
    static Pixels FromPng(const Bytes &png, int mostPixels = mostFromOutside);

    // The same without the bytes, which the first few of the PNG tell.
    static constexpr std::size_t pngHeader = 24;
    static Pixels SizeOfPng(const Bytes &start, int mostPixels);

    Bytes ToPng() const;

    // Transparent; nothing when a side is too large or not above 0.
    static Pixels Blank(int width, int height);

    // The same picture at another size: smoothed when it shrinks, crisp when it grows.
    Pixels ScaledTo(int newWidth, int newHeight) const;

    std::uint8_t *At(int x, int y) { return &rgba[(static_cast<std::size_t>(y) * width + x) * 4]; }
    const std::uint8_t *At(int x, int y) const {
        return &rgba[(static_cast<std::size_t>(y) * width + x) * 4];
    }
};

}  // namespace host
