#pragma once

namespace host {

// Device pixels, y down.
struct Point {
    float x = 0, y = 0;
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
};

// Straight alpha; everything is clamped to 0 ... 1 when it is drawn.
struct Colour {
    float r = 0, g = 0, b = 0, a = 0;
    friend bool operator==(const Colour &, const Colour &) = default;
};

inline constexpr Colour white{1, 1, 1, 1};

// How a colour joins what is already there.
enum class Blend { Normal, Additive, Screen };

}  // namespace host
