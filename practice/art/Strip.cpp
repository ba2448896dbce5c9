#include "practice/art/Strip.h"

#include <algorithm>
#include <vector>

namespace art {

namespace {

// The next whole number; the library's own takes as long as all the rest of a lump.
int Below(float value) {
    const int whole = static_cast<int>(value);
    return static_cast<float>(whole) > value ? whole - 1 : whole;
}

}  // namespace

int Covered(float inside) {
    return static_cast<int>(255 * std::clamp(inside * Strip::scale + 0.5f, 0.0f, 1.0f));
}

Strip::Strip(int width, int height, unsigned seed)
    : width(width), height(height), seed(seed), picture(width * scale, height * scale) {}

float Strip::Noise(float x, float y, float size, int details) const {
    return Lumps(x, y, size, details, 0);
}
float Strip::Grain(float x, float y, float size, int details) const {
    const int rows = std::max(1, static_cast<int>(std::lround(Height() / size)));
    return Lumps(x, y / Height() * static_cast<float>(rows) * size, size, details, rows);
}

float Strip::Lumps(float x, float y, float size, int details, int rows) const {
    auto wrapped = [](int place, int count) {
        place %= count;
        return place < 0 ? place + count : place;
    };
    float sum = 0, weight = 1, all = 0;
    int columns = std::max(1, static_cast<int>(std::lround(Width() / size)));
    float across = x / Width() * static_cast<float>(columns), down = y / size;
    for (int detail = 0; detail < details; ++detail) {
        const int left = Below(across), top = Below(down);
        const float u = Smooth(0, 1, across - static_cast<float>(left)),
                    v = Smooth(0, 1, down - static_cast<float>(top));
        const std::uint32_t base = seed * 0x9E3779B9u + static_cast<std::uint32_t>(detail) * 0x85EBCA6Bu;
        const int column = wrapped(left, columns), nextColumn = column + 1 == columns ? 0 : column + 1;
        auto mixed = [base](int place) {
            const std::uint32_t hash = base ^ static_cast<std::uint32_t>(place) * 0xC2B2AE35u;
            return (hash ^ hash >> 15) * 0x2C1B3C6Du;
        };
        const std::uint32_t here = mixed(column), next = mixed(nextColumn);
        auto between = [&](int row) {
            if (rows > 0) row = wrapped(row, rows);
            auto height = [row](std::uint32_t hash) {
                hash ^= static_cast<std::uint32_t>(row) * 0x27D4EB2Fu;
                hash = (hash ^ hash >> 12) * 0x297A2D39u;
                return static_cast<float>((hash ^ hash >> 15) & 0xFFFF) / 0xFFFF;
            };
            return std::lerp(height(here), height(next), u);
        };
        sum += weight * std::lerp(between(top), between(top + 1), v);
        all += weight;
        weight /= 2;
        columns *= 2;
        rows *= 2;
        across *= 2;
        down *= 2;
    }
    return sum / all;
}

void Strip::Blob(float x, float y, float radiusX, float radiusY, Colour colour, float angle, float soft) {
    const float cosine = std::cos(angle), sine = std::sin(angle), reach = std::max(radiusX, radiusY) + 1;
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
        constexpr int samples = 4;  // each way
        int inside = 0;
        for (int sample = 0; sample < samples * samples; ++sample) {
            const float sx = px + (static_cast<float>(sample % samples) - 1.5f) / (samples * scale);
            const float sy = py + (static_cast<float>(sample / samples) - 1.5f) / (samples * scale);
            bool in = false;
            for (std::size_t i = 0, j = points.size() - 1; i < points.size(); j = i++) {
                const auto [ax, ay] = points[i];
                const auto [bx, by] = points[j];
                if ((ay > sy) != (by > sy) && sx < (bx - ax) * (sy - ay) / (by - ay) + ax) in = !in;
            }
            inside += in;
        }
        return colour.WithAlpha(colour.a * inside / (samples * samples));
    });
}

void Strip::Veil(Colour colour, float share) {
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) {
            Colour &pixel = picture.At(x, y);
            pixel = pixel.Mix(colour.WithAlpha(pixel.a), share);
        }
}

}  // namespace art
