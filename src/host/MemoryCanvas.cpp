/*
 * Draws pieces into a bitmap with the processor alone and shows the result in a window, if there
 * is one. Begin, any number of Draw calls and End make a picture. Draw finds the pixels that a
 * piece covers, works backwards from them to places in the texture, and gives each row to a Brush,
 * which fetches the colours and blends them four at a time. The blending expects colours that are
 * already multiplied by their opacity.
 */
#include "host/MemoryCanvas.h"

#include <SDL.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>
#include <string_view>

#include "host/Texture.h"

namespace host {

namespace {

// Handles two channels in each multiplication. A sum is at most 255 * 256, which fits in 16 bits,
// so no channel spills into the next. With a share of 64, the channels 0 and 200 give 50. The odd
// channels end up in their own place and need no shift back.
Pixel Mixed(Pixel left, Pixel right, std::uint32_t share) {  // of 256
    const std::uint32_t even = (left & evenChannels) * (256 - share) + (right & evenChannels) * share;
    const std::uint32_t odd =
        (left >> 8 & evenChannels) * (256 - share) + (right >> 8 & evenChannels) * share;
    return (even >> 8 & evenChannels) | (odd & ~evenChannels);
}

// Four pixels, worked on at once: a channel in each lane.
constexpr int atOnce = 4;
using Lanes = std::uint16_t __attribute__((vector_size(32)));
using Channels = std::uint8_t __attribute__((vector_size(16)));

// Reads four whole pixels, which all have to exist; memcpy spares them any alignment. The wider
// lanes leave room for products.
Lanes Load(const Pixel *from) {
    Channels channels;
    std::memcpy(&channels, from, sizeof channels);
    return __builtin_convertvector(channels, Lanes);
}

// Keeps the low 8 bits of each lane, so the lanes must not exceed 255 by now.
void Store(Pixel *to, Lanes lanes) {
    const Channels channels = __builtin_convertvector(lanes, Channels);
    std::memcpy(to, &channels, sizeof channels);
}

// Divides by 255 with rounding, and without a division: 255 * 255 gives 255, and 128 * 128 gives
// 64. The largest value on the way is 65407, which still fits in a lane.
Lanes Product(Lanes left, Lanes right) {
    const Lanes scaled = left * right + 128;
    return (scaled + (scaled >> 8)) >> 8;
}

// Copies the fourth byte of each pixel over all four of its lanes.
Lanes Opacity(Lanes pixels) {
    return __builtin_shufflevector(pixels, pixels, 3, 3, 3, 3, 7, 7, 7, 7, 11, 11, 11, 11, 15, 15, 15, 15);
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
    // The first pixel whose centre is at or behind the edge: 10.5 gives 10, 10.6 gives 11. `right`
    // and `bottom` are exclusive and come from the same rule, so where one piece ends its
    // neighbour begins. The limits are tested before the cast, which keeps huge edges out of it;
    // NaN gives 0.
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
        // The pixels where the line crosses 0 and `end`, in rising order even when the slope
        // falls. A start of -1, a step of 0.5 and an end of 3 give 2 and 8, so the pixels 2 to 7
        // remain. They are clamped before the cast, as a tiny step gives enormous quotients.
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
    // `first` and `last` are the places of the first and the last pixel. Both are clamped into the
    // part, and the step is rounded towards zero, so no place between them can leave it. From 0.5
    // to 3.5 in 4 pixels the step is exactly one.
    Walk(double first, double last, int count, float low, float size) {
        const auto lowest = static_cast<std::int64_t>(double{low} * one);
        // The highest place is one unit short of the far edge, whose whole part would already be
        // the next pixel. For a part without size it must not fall below `lowest`, as clamp needs
        // its bounds in order.
        const auto highest = std::max(lowest, static_cast<std::int64_t>((double{low} + size) * one) - 1);
        auto inside = [&](double value) {
            return std::clamp(static_cast<std::int64_t>(value * one), lowest, highest);
        };
        position = inside(first);
        step = count > 1 ? (inside(last) - position) / (count - 1) : 0;
    }
    int Whole() const { return static_cast<int>(position >> 32); }
    // Smoothing would change nothing in such a walk, since every share in Smooth would be 0.
    bool HitsMiddles() const { return (position & (one - 1)) == half && (step & (one - 1)) == 0; }
};

// The four pixels around a place, each by its nearness.
Pixel Smooth(const Bitmap &bitmap, const Walk &u, const Walk &v) {
    // Centres lie at halves, so half a pixel is taken off first: 2.75 becomes 2.25, which is pixel
    // 2 for three quarters and pixel 3 for one, a share of 64. At the edges of the bitmap the
    // outermost pixel is used twice.
    const std::int64_t left = std::max(u.position - Walk::half, std::int64_t{0});
    const std::int64_t top = std::max(v.position - Walk::half, std::int64_t{0});
    const int x = static_cast<int>(left >> 32), y = static_cast<int>(top >> 32);
    const int nextX = std::min(x + 1, bitmap.width - 1), nextY = std::min(y + 1, bitmap.height - 1);
    const std::uint32_t shareX = left >> 24 & 0xFF, shareY = top >> 24 & 0xFF;
    const Pixel *above = bitmap.Row(y), *below = bitmap.Row(nextY);
    return Mixed(Mixed(above[x], above[nextX], shareX), Mixed(below[x], below[nextX], shareX), shareY);
}

// `joined` gets what is there and what comes over it.
template <class Joined>
void EachFour(Pixel *out, const Pixel *over, int count, Joined joined) {
    // Too few for a whole load, so they pass through arrays filled up with zeros; nothing beyond
    // the row is read or written.
    if (count < atOnce) {
        std::array<Pixel, atOnce> few{}, fewOver{};
        for (int i = 0; i < count; ++i) few[i] = out[i], fewOver[i] = over[i];
        Store(few.data(), joined(Load(few.data()), Load(fewOver.data())));
        for (int i = 0; i < count; ++i) out[i] = few[i];
        return;
    }
    // The last four may overlap with those before them, so they are joined before anything changes.
    const int last = count - atOnce;
    // With 10 pixels, `last` is 6 and the loop writes 0 to 7. Then this result goes to 6 to 9.
    // Pixels 6 and 7 are written twice, but from their old values; joined after the loop, they
    // would be blended twice.
    const Lanes end = joined(Load(out + last), Load(over + last));
    for (int i = 0; i < last; i += atOnce) Store(out + i, joined(Load(out + i), Load(over + i)));
    Store(out + last, end);
}

// How a piece colours the pixels of a row.
struct Brush {
    const Bitmap *bitmap;  // none: plain colour
    bool isSmooth;
    Pixel factor;
    Blend blend;

    void Paint(Pixel *out, int count, Walk u, Walk v) const {
        // An opaque plain colour hides what is beneath, so the row is simply filled.
        if (!bitmap && factor >= opaque && blend == Blend::Normal)
            return std::fill_n(out, count, factor), void();

        // Most of what is drawn: a picture in its own size.
        const bool isCrisp = !isSmooth || (u.HitsMiddles() && v.HitsMiddles());
        // The places are then neighbours in one row of the bitmap, which can be read directly
        // without collecting them first.
        if (bitmap && isCrisp && u.step == Walk::one && v.step == 0)
            return Join(out, bitmap->Row(v.Whole()) + u.Whole(), count);

        // Everything else is collected in portions of 64, a multiple of four, so only the last
        // portion can need the special cases of EachFour. Without a bitmap the row stays white,
        // and the factor alone gives the colour.
        std::array<Pixel, 64> row;
        row.fill(opaqueWhite);
        for (int length; count > 0; count -= length, out += length) {
            length = std::min(count, static_cast<int>(row.size()));
            for (int i = 0; bitmap && i < length; ++i, u.position += u.step, v.position += v.step)
                row[i] = isCrisp ? bitmap->Row(v.Whole())[u.Whole()] : Smooth(*bitmap, u, v);
            Join(out, row.data(), length);
        }
    }

private:
    void Join(Pixel *out, const Pixel *over, int count) const {
        // A white factor changes nothing, so the tinting is left out. The sum can't pass 255, as
        // long as no channel is greater than its pixel's opacity.
        if (factor == opaqueWhite && blend == Blend::Normal)
            return EachFour(out, over, count, [](const Lanes &under, const Lanes &own) {
                return own + Product(under, 255 - Opacity(own));
            });
        const std::array<Pixel, atOnce> factors{factor, factor, factor, factor};
        const Lanes tint = Load(factors.data());
        EachFour(out, over, count, [&](const Lanes &under, const Lanes &over) {
            const Lanes own = Product(over, tint);
            // Each channel dims what is beneath by its own strength: 128 over 128 gives 128 + 64 =
            // 192, and never more than 255.
            if (blend == Blend::Screen) return own + Product(under, 255 - own);
            const Lanes sum = own + Product(under, 255 - Opacity(own));
            // Channels greater than their opacity can exceed 255, as in 200 + 100, and Store would
            // cut that to its low bits.
            return sum > 255 ? 255 : sum;  // added light
        });
    }
};

}  // namespace

MemoryCanvas::MemoryCanvas(SDL_Window *window) : window(window) {
    // Without a card, showing by way of one is a detour; on Wayland it is the only way.
    const bool isWayland = window && std::string_view(SDL_GetCurrentVideoDriver()) == "wayland";
    // SDL reads the hint when it makes the window's surface, so it is set before the first Show.
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, isWayland ? "1" : "0");
}

void MemoryCanvas::Begin(int width, int height) {
    // The old pixels stay until the first Draw clears them. A picture in which nothing is drawn
    // thus costs nothing, End returns false for it, and the window keeps what it shows.
    if (picture.width != width || picture.height != height) picture = Bitmap::Blank(width, height);
    untouched = true;
}

bool MemoryCanvas::End() {
    if (!untouched && window) Show();
    return !untouched;
}

void MemoryCanvas::Show() {
    // Asked for each time, because a resized window gets a new surface. It belongs to the window
    // and isn't freed here.
    SDL_Surface *visible = SDL_GetWindowSurface(window);
    // Only describes the pixels of `picture`, without a copy; freeing it leaves them alone. The
    // format has no opacity.
    SDL_Surface *own = SDL_CreateRGBSurfaceWithFormatFrom(
        picture.pixels.data(), picture.width, picture.height, 32, picture.width * 4, SDL_PIXELFORMAT_RGB888);
    if (visible && own) {
        const Rect shown = Fitted(picture.width, picture.height, visible->w, visible->h);
        SDL_Rect area{int(shown.x), int(shown.y), int(shown.width), int(shown.height)};
        // At a whole multiple, such as 640 on 1280, plain scaling keeps the pixels sharp. Other
        // sizes are smoothed, and plain scaling steps in if that fails.
        const bool isWhole = area.w % picture.width == 0;
        if (area.w != visible->w || area.h != visible->h) SDL_FillRect(visible, nullptr, 0);
        if (isWhole || SDL_SoftStretchLinear(own, nullptr, visible, &area) != 0)
            SDL_BlitScaled(own, nullptr, visible, &area);
        SDL_UpdateWindowSurface(window);
    }
    SDL_FreeSurface(own);
}

void MemoryCanvas::Draw(const Piece &piece) {
    if (untouched) {
        std::fill(picture.pixels.begin(), picture.pixels.end(), opaque);
        untouched = false;
    }
    const Point &corner = piece.corner, &across = piece.across, &down = piece.down;
    // The signed area of the piece, by which the way back to the texture divides. At zero the
    // piece is a mere line and has no way back.
    const double size = double{across.x} * down.y - double{across.y} * down.x;
    const Area area(piece, picture);
    if (area.left >= area.right || area.top >= area.bottom || size == 0 || !std::isfinite(size)) return;

    Brush brush{nullptr, false, piece.Factor(), piece.blend};
    // A plain colour gets a part of 1 by 1, so that Narrow can find its pixels in the same way.
    Rect part{0, 0, 1, 1};
    if (const Texture *texture = piece.texture) {
        // Read once, at the first use; after that the bitmap serves as it is until someone empties
        // it.
        if (texture->bitmap.pixels.empty()) texture->bitmap = Bitmap::From(texture->Read());
        brush.bitmap = &texture->bitmap;
        brush.isSmooth = texture->filter == Filter::Bilinear;
        part = piece.part;
    }

    // From the middle of a pixel to the texture, backwards along the piece's sides.
    auto alongRow = [&](int y) {
        // The slopes start at pixel 0 of the picture, not at the piece. With its corner at 5, a
        // width of 20 and a part 10 wide, the start is -2.25 and the step 0.5, so pixel 5 looks at
        // 0.25.
        const double x = 0.5 - corner.x, height = y + 0.5 - corner.y;
        return std::pair<Slope, Slope>{
            {part.width * (x * down.y - height * down.x) / size, part.width * down.y / size},
            {part.height * (height * across.x - x * across.y) / size, -part.height * across.y / size}};
    };
    auto walk = [](const Slope &slope, int first, int last, float low, float length) {
        return Walk(low + slope.At(first), low + slope.At(last - 1), last - first, low, length);
    };
    if (across.y == 0 && down.x == 0) {  // upright: every row looks at the same columns
        // Worked out once for all rows. Narrow isn't needed, since the bounds of an upright piece
        // are the piece itself, and Walk clamps the rest.
        const Walk columns = walk(alongRow(area.top).first, area.left, area.right, part.x, part.width);
        const double top = part.y + alongRow(area.top).second.start,
                     bottom = part.y + alongRow(area.bottom - 1).second.start;
        // The same walk, but down the rows: its position is the `v` of a whole row, which
        // therefore gets a step of 0.
        Walk row(top, bottom, area.bottom - area.top, part.y, part.height);
        for (int y = area.top; y < area.bottom; ++y, row.position += row.step)
            brush.Paint(picture.Row(y) + area.left, area.right - area.left, columns, {row.position, 0});
        return;
    }
    for (int y = area.top; y < area.bottom; ++y) {
        const auto [u, v] = alongRow(y);
        int left = area.left, right = area.right;
        // The bounds of a turned piece also hold corners outside it, so each row is cut to where
        // both coordinates lie in the part.
        u.Narrow(part.width, left, right);
        v.Narrow(part.height, left, right);
        // A walk needs at least one pixel, as it looks at the first and the last.
        if (left >= right) continue;
        brush.Paint(picture.Row(y) + left, right - left, walk(u, left, right, part.x, part.width),
                    walk(v, left, right, part.y, part.height));
    }
}

}  // namespace host
