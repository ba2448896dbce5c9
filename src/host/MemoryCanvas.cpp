#include "host/MemoryCanvas.h"

#include <SDL.h>
#include <algorithm>
#include <bit>
#include <cmath>

#include "host/Texture.h"

namespace host {

namespace {

static_assert(std::endian::native == std::endian::little, "a pixel's alpha is taken to be its highest byte");

// Four channels of eight bits. Premultiplied unless it says "straight".
using Pixel = std::uint32_t;

constexpr Pixel opaque = 0xFF000000, evenChannels = 0x00FF00FF;

// Each channel times factor / 255, rounded; two channels at a time.
Pixel Times(Pixel pixel, std::uint32_t factor) {
    std::uint32_t even = (pixel & evenChannels) * factor + 0x00800080;
    std::uint32_t odd = (pixel >> 8 & evenChannels) * factor + 0x00800080;
    even = (even + (even >> 8 & evenChannels)) >> 8 & evenChannels;
    odd = (odd + (odd >> 8 & evenChannels)) & ~evenChannels;
    return even | odd;
}

std::uint32_t Channel(Pixel pixel, int index) {
    return pixel >> (index * 8) & 0xFF;
}

template <class Combine>
Pixel EachChannel(Pixel left, Pixel right, Combine combine) {
    Pixel result = 0;
    for (int i = 0; i < 4; ++i) result |= combine(Channel(left, i), Channel(right, i)) << (i * 8);
    return result;
}

std::uint32_t Product(std::uint32_t left, std::uint32_t right) {
    std::uint32_t scaled = left * right + 128;
    return (scaled + (scaled >> 8)) >> 8;
}

Pixel Premultiplied(Pixel straight) {
    return Times(straight | opaque, straight >> 24);
}

Pixel Premultiplied(const Colour &colour) {
    auto byte = [](float value) {
        return static_cast<std::uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
    };
    return Premultiplied(byte(colour.r) | byte(colour.g) << 8 | byte(colour.b) << 16 | byte(colour.a) << 24);
}

Pixel Joined(Pixel under, Pixel over, Blend blend) {
    switch (blend) {
        case Blend::Additive:
            return EachChannel(under, over & ~opaque, [](auto a, auto b) { return std::min(a + b, 255u); });
        case Blend::Screen:
            return EachChannel(under, over, [](auto a, auto b) { return b + Product(a, 255 - b); });
        case Blend::Normal: break;
    }
    return over + Times(under, 255 - (over >> 24));
}

// The first pixel whose centre lies at or behind an edge. Neighbours that share an edge neither overlap nor
// gap.
int FirstPixel(double edge, int limit) {
    if (!(edge > 0)) return 0;
    return edge >= limit ? limit : static_cast<int>(std::ceil(edge - 0.5));
}

// A fraction of the piece that grows along a row of pixels.
struct Ramp {
    double start, step;
    double At(double x) const { return start + x * step; }

    // Leaves of the pixels `first` to `last` (exclusive) those where the fraction is between 0 and 1.
    void Narrow(int &first, int &last) const {
        if (step == 0) {
            if (!(start >= 0 && start < 1)) last = first;
            return;
        }
        double from = -start / step, to = (1 - start) / step;
        if (from > to) std::swap(from, to);
        from = std::clamp(from, first + 0.0, last + 0.0);
        to = std::clamp(to, first + 0.0, last + 0.0);
        first = static_cast<int>(std::ceil(from));
        last = static_cast<int>(std::ceil(to));
    }
};

// Texture coordinates with 32 bits behind the point, which never leave the part while they run along a row.
struct Run {
    static constexpr double one = 4294967296.0;
    std::int64_t position, step;

    Run(double first, double last, int count, double low, double high) {
        auto inside = [&](double value) {
            auto lowest = static_cast<std::int64_t>(low * one);
            auto highest = std::max(lowest, static_cast<std::int64_t>(high * one) - 1);
            return std::clamp(static_cast<std::int64_t>(value * one), lowest, highest);
        };
        position = inside(first);
        step = count > 1 ? (inside(last) - position) / (count - 1) : 0;
    }
    int Whole() const { return static_cast<int>(position >> 32); }
};

class Source {
public:
    Source(const Pixels &pixels, Filter filter, bool isPremultiplied)
        : rgba(reinterpret_cast<const Pixel *>(pixels.rgba.data())),
          width(pixels.width),
          height(pixels.height),
          filter(filter),
          isPremultiplied(isPremultiplied) {}

    // Where a run hits the middle of every pixel, smoothing has nothing to do.
    bool IsCrisp(const Run &u, const Run &v) const {
        auto isExact = [](const Run &run) {
            return (run.position & 0xFFFFFFFF) == 0x80000000 && (run.step & 0xFFFFFFFF) == 0;
        };
        return filter == Filter::Point || (isExact(u) && isExact(v));
    }

    const Pixel *Row(int y) const { return rgba + static_cast<std::size_t>(y) * width; }
    Pixel Nearest(const Run &u, const Run &v) const { return Ready(Row(v.Whole())[u.Whole()]); }
    Pixel Ready(Pixel pixel) const { return isPremultiplied ? pixel : Premultiplied(pixel); }

    Pixel Smooth(const Run &u, const Run &v) const {
        constexpr std::int64_t half = 0x80000000;
        std::int64_t left = std::max(u.position - half, std::int64_t{0});
        std::int64_t top = std::max(v.position - half, std::int64_t{0});
        int x = static_cast<int>(left >> 32), y = static_cast<int>(top >> 32);
        int nextX = std::min(x + 1, width - 1), nextY = std::min(y + 1, height - 1);
        auto shareX = static_cast<std::uint32_t>(left >> 24 & 0xFF),
             shareY = static_cast<std::uint32_t>(top >> 24 & 0xFF);
        Pixel above = Mixed(Ready(Row(y)[x]), Ready(Row(y)[nextX]), shareX);
        Pixel below = Mixed(Ready(Row(nextY)[x]), Ready(Row(nextY)[nextX]), shareX);
        return Mixed(above, below, shareY);
    }

private:
    static Pixel Mixed(Pixel left, Pixel right, std::uint32_t share) {
        std::uint32_t even = (left & evenChannels) * (256 - share) + (right & evenChannels) * share;
        std::uint32_t odd = (left >> 8 & evenChannels) * (256 - share) + (right >> 8 & evenChannels) * share;
        return (even >> 8 & evenChannels) | (odd & ~evenChannels);
    }

    const Pixel *rgba;
    int width, height;
    Filter filter;
    bool isPremultiplied;
};

template <class Next>
void Paint(Pixel *out, int count, Pixel tint, Blend blend, Next next) {
    for (int i = 0; i < count; ++i) {
        Pixel over = next();
        if (over == 0) continue;
        if (tint != ~Pixel{0}) over = EachChannel(over, tint, Product);
        out[i] = Joined(out[i], over, blend);
    }
}

}  // namespace

void MemoryCanvas::Begin(int width, int height) {
    if (picture.width != width || picture.height != height) picture = Pixels::Blank(width, height);
    drawn = &picture;
    untouched = true;
}

void MemoryCanvas::End() {
    if (!untouched && window) Show();
}

void MemoryCanvas::Show() {
    SDL_Surface *visible = SDL_GetWindowSurface(window);
    SDL_Surface *own = SDL_CreateRGBSurfaceWithFormatFrom(picture.rgba.data(), picture.width, picture.height,
                                                          32, picture.width * 4, SDL_PIXELFORMAT_RGBA32);
    if (visible && own) {
        SDL_SetSurfaceBlendMode(own, SDL_BLENDMODE_NONE);
        SDL_BlitSurface(own, nullptr, visible, nullptr);
        SDL_UpdateWindowSurface(window);
    }
    SDL_FreeSurface(own);
}

void MemoryCanvas::SetTarget(Texture *target) {
    drawn = target ? &target->pixels : &picture;
    if (target) std::fill(drawn->rgba.begin(), drawn->rgba.end(), std::uint8_t{0});
}

Pixels MemoryCanvas::ReadTarget(const Texture &target) {
    return target.pixels;
}

void MemoryCanvas::Draw(const Piece &piece) {
    Pixel *out = reinterpret_cast<Pixel *>(drawn->rgba.data());
    if (drawn == &picture && untouched) {
        std::fill_n(out, picture.rgba.size() / 4, opaque);
        untouched = false;
    }

    const Point &corner = piece.corner, &across = piece.across, &down = piece.down;
    double area = double{across.x} * down.y - double{across.y} * down.x;
    if (!(std::abs(area) > 0)) return;

    // The pixels that the piece can touch.
    const Rect &clip = piece.clip;
    auto [left, right] =
        std::minmax({corner.x, corner.x + across.x, corner.x + down.x, corner.x + across.x + down.x});
    auto [top, bottom] =
        std::minmax({corner.y, corner.y + across.y, corner.y + down.y, corner.y + across.y + down.y});
    int firstX = FirstPixel(std::max(left, clip.x), drawn->width);
    int lastX = FirstPixel(std::min(right, clip.x + clip.width), drawn->width);
    int firstY = FirstPixel(std::max(top, clip.y), drawn->height);
    int lastY = FirstPixel(std::min(bottom, clip.y + clip.height), drawn->height);
    bool isUpright = (across.y == 0 && down.x == 0) || (across.x == 0 && down.y == 0);

    Pixel tint = Premultiplied(piece.tint);
    const Rect &part = piece.part;
    for (int y = firstY; y < lastY; ++y) {
        double offsetX = 0.5 - corner.x, offsetY = y + 0.5 - corner.y;
        Ramp s{(offsetX * down.y - offsetY * down.x) / area, down.y / area};
        Ramp t{(offsetY * across.x - offsetX * across.y) / area, -across.y / area};
        int from = firstX, to = lastX;
        if (!isUpright) {
            s.Narrow(from, to);
            t.Narrow(from, to);
        }
        int count = to - from;
        if (count <= 0) continue;
        Pixel *row = out + static_cast<std::size_t>(y) * drawn->width + from;
        if (!piece.texture) {
            Paint(row, count, ~Pixel{0}, piece.blend, [&] { return tint; });
            continue;
        }

        const Texture &texture = *piece.texture;
        Source source(texture.pixels, texture.filter, texture.isTarget);
        Run u(part.x + part.width * s.At(from), part.x + part.width * s.At(to - 1), count, part.x,
              part.x + part.width);
        Run v(part.y + part.height * t.At(from), part.y + part.height * t.At(to - 1), count, part.y,
              part.y + part.height);
        auto advance = [&] {
            u.position += u.step;
            v.position += v.step;
        };
        if (source.IsCrisp(u, v)) {
            Paint(row, count, tint, piece.blend, [&] {
                Pixel pixel = source.Nearest(u, v);
                advance();
                return pixel;
            });
        } else {
            Paint(row, count, tint, piece.blend, [&] {
                Pixel pixel = source.Smooth(u, v);
                advance();
                return pixel;
            });
        }
    }
}

}  // namespace host
