#include "host/MemoryCanvas.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>

#include "host/Texture.h"

namespace host {

namespace {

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
    const std::uint32_t scaled = left * right + 128;
    return (scaled + (scaled >> 8)) >> 8;
}

Pixel Mixed(Pixel left, Pixel right, std::uint32_t share) {  // of 256
    const std::uint32_t even = (left & evenChannels) * (256 - share) + (right & evenChannels) * share;
    const std::uint32_t odd =
        (left >> 8 & evenChannels) * (256 - share) + (right >> 8 & evenChannels) * share;
    return (even >> 8 & evenChannels) | (odd & ~evenChannels);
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

// The pixels whose centres lie in a piece and in its clip. Neighbours that share an edge neither overlap nor
// gap.
struct Area {
    int left, top, right, bottom;

    Area(const Piece &piece, const Bitmap &drawn) {
        const Rect bounds = piece.Bounds(), &clip = piece.clip;
        left = FirstPixel(std::max(bounds.x, clip.x), drawn.width);
        top = FirstPixel(std::max(bounds.y, clip.y), drawn.height);
        right = FirstPixel(std::min(bounds.x + bounds.width, clip.x + clip.width), drawn.width);
        bottom = FirstPixel(std::min(bounds.y + bounds.height, clip.y + clip.height), drawn.height);
    }

private:
    static int FirstPixel(float edge, int limit) {
        if (!(edge > 0.5f)) return 0;
        return edge >= static_cast<float>(limit) ? limit : static_cast<int>(std::ceil(edge - 0.5f));
    }
};

// Something that grows evenly from pixel to pixel along a row.
struct Slope {
    double start, step;
    double At(int pixel) const { return start + pixel * step; }

    // Leaves of the pixels `first` to `last` (exclusive) those where it is between 0 and `end`.
    void Narrow(double end, int &first, int &last) const {
        if (step == 0) {
            if (!(start >= 0 && start < end)) last = first;
            return;
        }
        const auto [from, to] = std::minmax({-start / step, (end - start) / step});
        const int lowest = first, highest = last;
        auto inside = [&](double pixel) {
            return static_cast<int>(std::ceil(std::clamp<double>(pixel, lowest, highest)));
        };
        first = inside(from);
        last = std::max(inside(to), first);
    }
};

// Coordinates in a texture with 32 bits behind the point, which never leave the drawn part.
struct Walk {
    static constexpr std::int64_t one = std::int64_t{1} << 32, half = one / 2;
    std::int64_t position, step;

    Walk(std::int64_t position, std::int64_t step) : position(position), step(step) {}
    Walk(double first, double last, int count, float low, float size) {
        const auto lowest = static_cast<std::int64_t>(double{low} * one);
        const auto highest = std::max(lowest, static_cast<std::int64_t>((double{low} + size) * one) - 1);
        auto inside = [&](double value) {
            return std::clamp(static_cast<std::int64_t>(value * one), lowest, highest);
        };
        position = inside(first);
        step = count > 1 ? (inside(last) - position) / (count - 1) : 0;
    }
    int Whole() const { return static_cast<int>(position >> 32); }
    bool HitsMiddles() const { return (position & (one - 1)) == half && (step & (one - 1)) == 0; }
};

// The four pixels around a place, each by its nearness.
Pixel Smooth(const Bitmap &bitmap, const Walk &u, const Walk &v) {
    const std::int64_t left = std::max(u.position - Walk::half, std::int64_t{0});
    const std::int64_t top = std::max(v.position - Walk::half, std::int64_t{0});
    const int x = static_cast<int>(left >> 32), y = static_cast<int>(top >> 32);
    const int nextX = std::min(x + 1, bitmap.width - 1), nextY = std::min(y + 1, bitmap.height - 1);
    const std::uint32_t shareX = left >> 24 & 0xFF, shareY = top >> 24 & 0xFF;
    const Pixel *above = bitmap.Row(y), *below = bitmap.Row(nextY);
    return Mixed(Mixed(above[x], above[nextX], shareX), Mixed(below[x], below[nextX], shareX), shareY);
}

// Most of what is drawn: a row of a picture in its own colours and size. Most of its pixels hide what is
// below or show it all.
void CopyRow(Pixel *out, int count, const Pixel *from) {
    for (int i = 0; i < count; ++i) {
        const Pixel over = from[i];
        if (over >= opaque) {
            out[i] = over;
        } else if (over != 0) {
            out[i] = over + Times(out[i], 255 - (over >> 24));
        }
    }
}

template <class Next>
void JoinRow(Pixel *out, int count, Blend blend, Next next) {
    for (int i = 0; i < count; ++i)
        if (const Pixel over = next()) out[i] = Joined(out[i], over, blend);
}

// How a piece colours the pixels of a row.
struct Brush {
    const Bitmap *bitmap;  // none: plain colour
    bool isSmooth;
    Pixel tint;
    Blend blend;

    Pixel Tinted(Pixel pixel) const {
        const std::uint32_t alpha = pixel >> 24;
        if (pixel == alpha * 0x01010101) return Times(tint, alpha);  // white, as letters are
        return tint == opaqueWhite ? pixel : EachChannel(pixel, tint, Product);
    }

    void Paint(Pixel *out, int count, Walk u, Walk v) const {
        const bool isNormal = blend == Blend::Normal;
        auto step = [&](Pixel pixel) {
            u.position += u.step;
            v.position += v.step;
            return Tinted(pixel);
        };
        if (!bitmap && isNormal && tint >= opaque) {
            std::fill_n(out, count, tint);
        } else if (!bitmap) {
            JoinRow(out, count, blend, [&] { return tint; });
        } else if (isSmooth && !(u.HitsMiddles() && v.HitsMiddles())) {
            JoinRow(out, count, blend, [&] { return step(Smooth(*bitmap, u, v)); });
        } else if (isNormal && tint == opaqueWhite && u.step == Walk::one && v.step == 0) {
            CopyRow(out, count, bitmap->Row(v.Whole()) + u.Whole());
        } else {
            JoinRow(out, count, blend, [&] { return step(bitmap->Row(v.Whole())[u.Whole()]); });
        }
    }
};

}  // namespace

MemoryCanvas::MemoryCanvas(SDL_Window *window) : window(window) {
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // without a card, showing by way of one is a detour
}

void MemoryCanvas::Begin(int width, int height) {
    if (picture.width != width || picture.height != height) picture = Bitmap::Blank(width, height);
    drawn = &picture;
    untouched = true;
}

void MemoryCanvas::End() {
    if (!untouched && window) Show();
}

void MemoryCanvas::Show() {
    SDL_Surface *visible = SDL_GetWindowSurface(window);
    SDL_Surface *own = SDL_CreateRGBSurfaceWithFormatFrom(
        picture.pixels.data(), picture.width, picture.height, 32, picture.width * 4, SDL_PIXELFORMAT_RGB888);
    if (visible && own) {
        SDL_BlitSurface(own, nullptr, visible, nullptr);
        SDL_UpdateWindowSurface(window);
    }
    SDL_FreeSurface(own);
}

void MemoryCanvas::SetTarget(Texture *target) {
    drawn = target ? &target->bitmap : &picture;
}

void MemoryCanvas::EmptyTarget(const Texture &target) {
    target.bitmap = Bitmap::Blank(target.Width(), target.Height());
}

Pixels MemoryCanvas::ReadTarget(const Texture &target) {
    return target.bitmap.pixels.empty() ? Pixels::Blank(target.Width(), target.Height())
                                        : target.bitmap.ToPixels();
}

void MemoryCanvas::Draw(const Piece &piece) {
    if (drawn == &picture && untouched) {
        std::fill(picture.pixels.begin(), picture.pixels.end(), opaque);
        untouched = false;
    }
    const Point &corner = piece.corner, &across = piece.across, &down = piece.down;
    const double size = double{across.x} * down.y - double{across.y} * down.x;
    const Area area(piece, *drawn);
    if (area.left >= area.right || area.top >= area.bottom || size == 0 || !std::isfinite(size)) return;

    Brush brush{nullptr, false, Premultiplied(piece.tint), piece.blend};
    Rect part{0, 0, 1, 1};
    if (const Texture *texture = piece.texture) {
        if (texture->bitmap.pixels.empty() && !texture->isTarget)
            texture->bitmap = Bitmap::From(texture->pixels);
        if (texture->bitmap.pixels.empty()) return;  // a target that nothing was drawn into
        brush.bitmap = &texture->bitmap;
        brush.isSmooth = texture->filter == Filter::Bilinear;
        part = piece.part;
    }

    // From the middle of a pixel to the texture, backwards along the piece's sides.
    auto alongRow = [&](int y) {
        const double x = 0.5 - corner.x, height = y + 0.5 - corner.y;
        return std::pair<Slope, Slope>{
            {part.width * (x * down.y - height * down.x) / size, part.width * down.y / size},
            {part.height * (height * across.x - x * across.y) / size, -part.height * across.y / size}};
    };
    auto walk = [](const Slope &slope, int first, int last, float low, float length) {
        return Walk(low + slope.At(first), low + slope.At(last - 1), last - first, low, length);
    };
    if (across.y == 0 && down.x == 0) {  // upright: every row looks at the same columns
        const Walk columns = walk(alongRow(area.top).first, area.left, area.right, part.x, part.width);
        const double top = part.y + alongRow(area.top).second.start,
                     bottom = part.y + alongRow(area.bottom - 1).second.start;
        Walk row(top, bottom, area.bottom - area.top, part.y, part.height);
        for (int y = area.top; y < area.bottom; ++y, row.position += row.step)
            brush.Paint(drawn->Row(y) + area.left, area.right - area.left, columns, {row.position, 0});
        return;
    }
    for (int y = area.top; y < area.bottom; ++y) {
        const auto [u, v] = alongRow(y);
        int left = area.left, right = area.right;
        u.Narrow(part.width, left, right);
        v.Narrow(part.height, left, right);
        if (left >= right) continue;
        brush.Paint(drawn->Row(y) + left, right - left, walk(u, left, right, part.x, part.width),
                    walk(v, left, right, part.y, part.height));
    }
}

}  // namespace host
