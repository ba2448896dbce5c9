#pragma once

#include <algorithm>
#include <bit>
#include <cstdint>

#include "host/Shapes.h"

// Colours as the canvases work with them: four channels of eight bits, red lowest, premultiplied unless a
// name says "straight".
namespace host {

static_assert(std::endian::native == std::endian::little, "a pixel's alpha is taken to be its highest byte");

using Pixel = std::uint32_t;

inline constexpr Pixel opaque = 0xFF000000, opaqueWhite = 0xFFFFFFFF, evenChannels = 0x00FF00FF;

// Two channels, sixteen bits apart, divided by 255 and rounded.
inline std::uint32_t Shared(std::uint32_t products) {
    products += 0x00800080;
    return products + (products >> 8 & evenChannels);
}

// Each channel times factor / 255.
inline Pixel Times(Pixel pixel, std::uint32_t factor) {
    return (Shared((pixel & evenChannels) * factor) >> 8 & evenChannels) |
           (Shared((pixel >> 8 & evenChannels) * factor) & ~evenChannels);
}

// What a straight pixel and what is under it make together.
inline Pixel Over(Pixel straight, Pixel under) {
    const std::uint32_t alpha = straight >> 24, rest = 255 - alpha;
    const Pixel over = straight | opaque;
    return (Shared((over & evenChannels) * alpha + (under & evenChannels) * rest) >> 8 & evenChannels) |
           (Shared((over >> 8 & evenChannels) * alpha + (under >> 8 & evenChannels) * rest) & ~evenChannels);
}

inline Pixel Premultiplied(Pixel straight) {
    return Times(straight | opaque, straight >> 24);
}

inline Pixel Premultiplied(const Colour &colour) {
    auto byte = [](float value) { return static_cast<Pixel>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
    return Premultiplied(byte(colour.r) | byte(colour.g) << 8 | byte(colour.b) << 16 | byte(colour.a) << 24);
}

}  // namespace host
