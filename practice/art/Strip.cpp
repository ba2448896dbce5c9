/*
 * Turns shapes into smooth-edged pixels and makes the noise that gives them texture. Blob, Blade
 * and Polygon each hand Paint a shader that answers how much of a pixel is covered, as alpha;
 * Paint blends it over what is there, so later shapes lie on top. Noise and Grain both end in
 * Lumps, which hashes the seed and the place and keeps nothing, so the same place gives the same
 * value in any order of calls. Veil instead changes the pixels that are already painted.
 */
#include "practice/art/Strip.h"

#include <algorithm>
#include <vector>

#include "practice/art/Lanes.h"

namespace art {

namespace {

using Whole = std::int32_t __attribute__((vector_size(16)));
using Hashes = std::uint32_t __attribute__((vector_size(16)));

Lanes Exact(Whole numbers) {
    return __builtin_convertvector(numbers, Lanes);
}

// Rounds down, also below 0, where the conversion alone would round towards 0: -1.5 becomes -1,
// which is greater than -1.5, so -1 is added and it is -2.
Whole Below(Lanes values) {
    const Whole whole = __builtin_convertvector(values, Whole);
    return whole + (Exact(whole) > values);  // a lane that is true is -1
}

Lanes Eased(Lanes share) {
    return share * share * (3 - 2 * share);
}

// The same place from 0 to `count`.
float Rolled(float place, float count) {
    // With a count of 8, -1.5 becomes 6.5 and 8 becomes 0.
    return place >= 0 && place < count ? place : place - std::floor(place / count) * count;
}

// Takes the count off once, which is enough for a place below twice the count. A count of 0
// changes nothing; Lumps relies on that when its rows never repeat.
Whole Folded(Whole place, Whole count) {
    return place < count ? place : place - count;
}

}  // namespace

// The edge is one real pixel wide: 0 at -0.125, half at 0, full at 0.125.
int Covered(float inside) {
    return static_cast<int>(255 * std::clamp(inside * Strip::scale + 0.5f, 0.0f, 1.0f));
}

Strip::Strip(int width, int height, unsigned seed)
    : width(width), height(height), seed(seed), picture(width * scale, height * scale) {}

float Strip::Noise(float x, float y, float size, int details) const {
    return Lumps(x, y, size, details, 0);
}
// Stretches y so that a whole number of lumps fits the height. With height 100 and size 30 there
// are 3 rows, and y = 50 lies 1.5 rows down.
float Strip::Grain(float x, float y, float size, int details) const {
    const int rows = std::max(1, static_cast<int>(std::lround(Height() / size)));
    return Lumps(x, y / Height() * static_cast<float>(rows) * size, size, details, rows);
}

float Strip::Lumps(float x, float y, float size, int details, int rows) const {
    // Each detail has lumps half as large and half as high as the one before. All are worked on at once.
    constexpr Whole detail{0, 1, 2, 3}, finer{1, 2, 4, 8};
    // One lane for each detail, so `details` must be from 1 to 4.
    constexpr Lanes weights{1, 0.5f, 0.25f, 0.125f};
    // A whole number of lumps, so that the noise closes at the strip's ends; their real size is
    // only near `size`. A width of 960 and a size of 70 give 14.
    const int columns = std::max(1, static_cast<int>(Width() / size + 0.5f));
    const auto around = static_cast<float>(columns);
    const Lanes across = Rolled(x / Width() * around, around) * Exact(finer);
    const Lanes down = (rows > 0 ? Rolled(y / size, static_cast<float>(rows)) : y / size) * Exact(finer);
    const Whole left = Below(across), top = Below(down);

    const Hashes base = seed * 0x9E3779B9u + (Hashes)detail * 0x85EBCA6Bu;
    auto mixed = [&](Whole column) {
        // Folding makes the corner to the right of the last column the first one again.
        const Hashes hash = base ^ (Hashes)Folded(column, columns * finer) * 0xC2B2AE35u;
        return (hash ^ hash >> 15) * 0x2C1B3C6Du;
    };
    // The column's share of the hash serves the row above and the one below, so it is worked out
    // once.
    const Hashes here = mixed(left), next = mixed(left + 1);
    const Lanes u = Eased(across - Exact(left)), v = Eased(down - Exact(top));
    auto between = [&](Whole row) {
        row = Folded(row, rows * finer);
        auto height = [row](Hashes hash) {
            hash ^= (Hashes)row * 0x27D4EB2Fu;
            hash = (hash ^ hash >> 12) * 0x297A2D39u;
            return Exact((Whole)((hash ^ hash >> 15) & 0xFFFF));
        };
        const Lanes from = height(here);
        return from + (height(next) - from) * u;
    };
    const Lanes high = between(top), lumps = (high + (between(top + 1) - high) * v) * weights;
    float sum = 0, all = 0;
    for (int i = 0; i < details; ++i) {
        sum += lumps[i];
        all += weights[i];
    }
    // Divided by the greatest possible sum, so the result stays from 0 to 1 for any number of
    // details.
    return sum / (all * 0xFFFF);
}

void Strip::Blob(float x, float y, float radiusX, float radiusY, Colour colour, float angle, float soft) {
    const float cosine = std::cos(angle), sine = std::sin(angle), reach = std::max(radiusX, radiusY) + 1;
    // One real pixel as a share of the shorter radius. A clean edge fades over just that: with
    // radius 10 from 0.9875 to 1.0125.
    const float pixel = 1 / (scale * std::min(radiusX, radiusY));
    Paint(x - reach, y - reach, x + reach, y + reach, [&](float px, float py) {
        const float dx = px - x, dy = py - y;
        const float u = (dx * cosine + dy * sine) / radiusX, v = (dy * cosine - dx * sine) / radiusY;
        const float distance = std::sqrt(u * u + v * v);
        return colour.WithAlpha(static_cast<int>(
            static_cast<float>(colour.a) * Smooth(1 + pixel / 2, 1 - std::max(soft, pixel / 2), distance)));
    });
}

void Strip::Blade(float x, float y, float length, float lean, float thickness, Colour colour) {
    const float reach = std::abs(lean) + thickness + 1;
    Paint(x - reach, y - length, x + reach, y + 1, [&](float px, float py) {
        const float t = (y - py) / length;
        if (t < 0 || t > 1) return Colour();
        // The bend grows with the square of the height, so the blade leaves the ground upright: a
        // lean of 6 is 1.5 halfway up.
        const float middle = x + lean * t * t, half = thickness / 2 * (1 - t);
        const float covered = std::clamp((half - std::abs(px - middle)) * scale + 0.5f, 0.0f, 1.0f);
        return colour.WithAlpha(static_cast<int>(static_cast<float>(colour.a) * covered));
    });
}

void Strip::Polygon(std::initializer_list<std::pair<float, float>> corners, Colour colour) {
    const std::vector<std::pair<float, float>> points(corners);
    auto [left, right] = std::minmax_element(points.begin(), points.end());
    auto lower = [](const auto &a, const auto &b) { return a.second < b.second; };
    auto [top, bottom] = std::minmax_element(points.begin(), points.end(), lower);
    Paint(left->first - 1, top->second - 1, right->first + 1, bottom->second + 1, [&](float px, float py) {
        constexpr int samples = 4;  // each way; those beside each other are looked at together
        // Sixteen places spread evenly within one real pixel, the middle of which is (px, py).
        constexpr Lanes beside = Lanes{-1.5f, -0.5f, 0.5f, 1.5f} / (samples * scale);
        const Lanes sx = px + beside;
        int inside = 0;
        for (int sample = 0; sample < samples; ++sample) {
            const float sy = py + beside[sample];
            Whole in{};
            for (std::size_t i = 0, j = points.size() - 1; i < points.size(); j = i++) {
                const auto [ax, ay] = points[i];
                const auto [bx, by] = points[j];
                // Each edge crossed to the right of a place flips it between inside and outside.
                // Only an edge whose ends lie on different sides of sy gets here, so by - ay is
                // never 0.
                if ((ay > sy) != (by > sy)) in ^= sx < (bx - ax) * (sy - ay) / (by - ay) + ax;
            }
            // A lane inside is -1, hence the minus.
            inside -= in[0] + in[1] + in[2] + in[3];
        }
        return colour.WithAlpha(colour.a * inside / (samples * samples));
    });
}

void Strip::Veil(Colour colour, float share) {
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) {
            Colour &pixel = picture.At(x, y);
            // The colour first takes the pixel's own alpha, so that places still empty are not
            // given a solid colour.
            pixel = pixel.Mix(colour.WithAlpha(pixel.a), share);
        }
}

Picture DrawGlowingDisc(float lightRadius, Colour light, float radius, Colour disc, float soft) {
    const int size = static_cast<int>(2 * lightRadius);
    Strip strip(size, size);
    // Softness 1 lets the light fade all the way from its middle to its rim. The disc must follow,
    // or the light would lie over it.
    strip.Blob(lightRadius, lightRadius, lightRadius, lightRadius, light, 0, 1);
    strip.Blob(lightRadius, lightRadius, radius, radius, disc, 0, soft);
    return strip.Drawn();
}

}  // namespace art
