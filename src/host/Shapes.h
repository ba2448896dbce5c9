#pragma once

#include <algorithm>

namespace host {

// Device pixels, y down.
struct Point {
    float x = 0, y = 0;
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
};

// Where a picture of this size lies in a window: in the middle, as large as its shape allows.
inline Rect Fitted(int width, int height, int windowWidth, int windowHeight) {
    const float scale = std::min(float(windowWidth) / width, float(windowHeight) / height);
    const int fittedWidth = std::max(static_cast<int>(width * scale + 0.5f), 1),
              fittedHeight = std::max(static_cast<int>(height * scale + 0.5f), 1);
    return {float((windowWidth - fittedWidth) / 2), float((windowHeight - fittedHeight) / 2),
            float(fittedWidth), float(fittedHeight)};
}

// Straight alpha; everything is clamped to 0 ... 1 when it is drawn.
struct Colour {
    float r = 0, g = 0, b = 0, a = 0;
    friend bool operator==(const Colour &, const Colour &) = default;
};

inline constexpr Colour white{1, 1, 1, 1};

// How a colour joins what is already there.
enum class Blend { Normal, Additive, Screen };

}  // namespace host
