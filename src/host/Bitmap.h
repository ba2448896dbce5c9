#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "host/Pixels.h"
#include "host/Shapes.h"

namespace host {

// A colour as it is drawn: premultiplied by its opacity, eight bits a channel, alpha highest and blue lowest.
using Pixel = std::uint32_t;

inline constexpr Pixel opaque = 0xFF000000, opaqueWhite = 0xFFFFFFFF, evenChannels = 0x00FF00FF;

// Each channel times factor / 255, rounded; two channels at a time.
inline Pixel Times(Pixel pixel, std::uint32_t factor) {
    std::uint32_t even = (pixel & evenChannels) * factor + 0x00800080;
    std::uint32_t odd = (pixel >> 8 & evenChannels) * factor + 0x00800080;
    even = (even + (even >> 8 & evenChannels)) >> 8 & evenChannels;
    odd = (odd + (odd >> 8 & evenChannels)) & ~evenChannels;
    return even | odd;
}

inline Pixel Premultiplied(std::uint32_t red, std::uint32_t green, std::uint32_t blue, std::uint32_t alpha) {
    return Times(opaque | red << 16 | green << 8 | blue, alpha);
}

inline Pixel Premultiplied(const Colour &colour) {
    auto byte = [](float value) {
        return static_cast<std::uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
    };
    return Premultiplied(byte(colour.r), byte(colour.g), byte(colour.b), byte(colour.a));
}

// A picture ready to be drawn, or one that was drawn.
struct Bitmap {
    int width = 0, height = 0;
    std::vector<Pixel> pixels;

    // With its outermost pixels repeated `border` times on every side.
    static Bitmap From(const Pixels &straight, int border = 0);
    static Bitmap Blank(int width, int height, Pixel colour = 0);
    Pixels ToPixels() const;

    Pixel *Row(int y) { return pixels.data() + static_cast<std::size_t>(y) * width; }
    const Pixel *Row(int y) const { return pixels.data() + static_cast<std::size_t>(y) * width; }
};

}  // namespace host
