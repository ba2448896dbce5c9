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

// What both lie in. One without a size counts for nothing.
inline Rect Joined(const Rect &one, const Rect &other) {
    if (!(one.width > 0 && one.height > 0)) return other;
    if (!(other.width > 0 && other.height > 0)) return one;
    const float left = std::min(one.x, other.x), top = std::min(one.y, other.y);
    return {left, top, std::max(one.x + one.width, other.x + other.width) - left,
            std::max(one.y + one.height, other.y + other.height) - top};
}

// Where things are drawn: a 2D affine map (x' = a x + c y + e, y' = b x + d y + f).
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;

    Point operator()(Point point) const {
        return {a * point.x + c * point.y + e, b * point.x + d * point.y + f};
    }
    Transform operator()(const Transform &inner) const {  // the inner one happens first
        const Point corner = (*this)(Point{inner.e, inner.f});
        return {a * inner.a + c * inner.b,
                b * inner.a + d * inner.b,
                a * inner.c + c * inner.d,
                b * inner.c + d * inner.d,
                corner.x,
                corner.y};
    }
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
