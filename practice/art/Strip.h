#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <random>
#include <utility>

#include "practice/art/Picture.h"

namespace art {

// 0 at `from`, 1 at `to` and beyond, smooth between; `to` may be the smaller one.
inline float Smooth(float from, float to, float value) {
    const float t = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
    return t * t * (3 - 2 * t);
}

// The same numbers on every machine, so that every checkout looks the same.
class Dice {
public:
    explicit Dice(unsigned seed) : engine(seed) {}
    float Between(float from, float to) {
        return from + (to - from) * static_cast<float>(engine() & 0xFFFFFF) / 0x1000000;
    }
    int Whole(int from, int to) {
        return from + static_cast<int>(engine() % static_cast<unsigned>(to - from + 1));
    }

private:
    std::minstd_rand engine;
};

int Covered(float inside);  // the alpha of a pixel so far inside an edge, for Strip::Paint

// Fine scenery whose left edge continues at its right one. Positions are logical pixels; each has `scale` x
// `scale` real ones, and edges are smooth.
class Strip {
public:
    static constexpr int scale = 4;

    Strip(int width, int height, unsigned seed = 1);

    float Width() const { return static_cast<float>(width); }
    float Height() const { return static_cast<float>(height); }

    // 0 to 1, uneven like clouds; `size` is that of its largest lumps.
    float Noise(float x, float y, float size, int details = 4) const;
    // The same, and its lower edge continues at the upper one, too.
    float Grain(float x, float y, float size, int details = 3) const;

    // Calls shade(x, y) for every real pixel of the rectangle and puts its colour over what is there. x may
    // leave the strip on either side and is handed on unwrapped.
    template <class Shade>
    void Paint(float left, float top, float right, float bottom, Shade shade) {
        const int firstRow = std::max(0, static_cast<int>(std::floor(top * scale)));
        const int lastRow = std::min(picture.Height(), static_cast<int>(std::ceil(bottom * scale)));
        const int firstColumn = static_cast<int>(std::floor(left * scale));
        const int lastColumn = static_cast<int>(std::ceil(right * scale));
        for (int row = firstRow; row < lastRow; ++row) {
            for (int column = firstColumn; column < lastColumn; ++column) {
                const Colour colour = shade((static_cast<float>(column) + 0.5f) / scale,
                                            (static_cast<float>(row) + 0.5f) / scale);
                picture.Blend(Wrapped(column), row, colour);
            }
        }
    }
    template <class Shade>
    void Paint(Shade shade) {
        Paint(0, 0, Width(), Height(), std::move(shade));
    }

    // An ellipse turned by `angle`; `soft` is how much of it fades out, 0 for a clean edge.
    void Blob(float x, float y, float radiusX, float radiusY, Colour colour, float angle = 0, float soft = 0);

    // A bent stroke that ends in a point, like a blade of grass.
    void Blade(float x, float y, float length, float lean, float thickness, Colour colour);

    // Straight-sided shapes: roofs, walls, posts.
    void Polygon(std::initializer_list<std::pair<float, float>> corners, Colour colour);

    // Something painted elsewhere: its middle at x, its lower edge on the ground.
    void Stand(const Picture &thing, float x, float ground) {
        picture.Draw(thing, static_cast<int>(x * scale) - thing.Width() / 2,
                     static_cast<int>(ground * scale) - thing.Height());
    }

    // Distance: what is painted so far moves towards a colour.
    void Veil(Colour colour, float share);

    const Picture &Drawn() const { return picture; }

private:
    // `rows` of the largest lumps lie above each other before they start anew; 0 if they never do.
    float Lumps(float x, float y, float size, int details, int rows) const;

    int Wrapped(int column) const {
        const int all = picture.Width();
        if (column >= 0 && column < all) return column;
        return ((column % all) + all) % all;
    }

    int width, height;
    std::uint32_t seed;
    Picture picture;
};

// A disc whose edge fades by `soft`, in the middle of its light.
Picture DrawGlowingDisc(float lightRadius, Colour light, float radius, Colour disc, float soft);

}  // namespace art
