/*
 * Reads, writes and resizes pictures of straight RGBA bytes. FromPng has SizeOfPng judge the
 * header before the library unpacks anything, then brings what was decoded to four bytes a pixel.
 * ScaledTo repeats the nearest pixels when neither side shrinks, and otherwise averages
 * neighbours, in several rounds if need be. A refusal or a failed decoding shows as a picture of 0
 * x 0 or as empty bytes, so callers check the size.
 */
#include "host/Pixels.h"

#include <SDL_image.h>
#include <algorithm>
#include <array>
#include <cstring>
#include <memory>

namespace host {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Where a row or column of the new size looks in the old one: two neighbours and the second one's share.
struct Tap {
    int first, second;
    std::uint32_t share;  // of 256
};

std::vector<Tap> Taps(int from, int to) {
    std::vector<Tap> taps(to);
    for (int i = 0; i < to; ++i) {
        // Middles of pixels are matched. From 4 to 2, the first looks at 0.5, halfway between 0
        // and 1, and the second at 2.5. Clamping keeps the outer ones inside the old picture.
        double centre = std::clamp((i + 0.5) * from / to - 0.5, 0.0, from - 1.0);
        int first = static_cast<int>(centre);
        // On the last pixel both neighbours are the same one, so no reading goes past the edge.
        taps[i] = {first, std::min(first + 1, from - 1), static_cast<std::uint32_t>((centre - first) * 256)};
    }
    return taps;
}

// Colours count as much as they are opaque; otherwise the hidden colour of transparent pixels leaves a rim.
Pixels Smooth(const Pixels &from, int width, int height) {
    Pixels result = Pixels::Blank(width, height);
    std::vector<Tap> columns = Taps(from.width, width), rows = Taps(from.height, height);
    for (int y = 0; y < height; ++y) {
        const Tap &row = rows[y];
        for (int x = 0; x < width; ++x) {
            const Tap &column = columns[x];
            const std::uint8_t *corners[] = {
                from.At(column.first, row.first), from.At(column.second, row.first),
                from.At(column.first, row.second), from.At(column.second, row.second)};
            // The four shares add up to 256 * 256 = 65536.
            std::uint32_t shares[] = {(256 - column.share) * (256 - row.share),
                                      column.share * (256 - row.share), (256 - column.share) * row.share,
                                      column.share * row.share};
            std::uint64_t red = 0, green = 0, blue = 0, alpha = 0;
            for (int i = 0; i < 4; ++i) {
                std::uint32_t weight = corners[i][3] * shares[i];
                red += corners[i][0] * std::uint64_t{weight};
                green += corners[i][1] * std::uint64_t{weight};
                blue += corners[i][2] * std::uint64_t{weight};
                alpha += weight;
            }
            // Blank has left this pixel transparent already, and there is no weight to divide by.
            if (alpha == 0) continue;
            std::uint8_t *pixel = result.At(x, y);
            pixel[0] = static_cast<std::uint8_t>((red + alpha / 2) / alpha);
            pixel[1] = static_cast<std::uint8_t>((green + alpha / 2) / alpha);
            pixel[2] = static_cast<std::uint8_t>((blue + alpha / 2) / alpha);
            // Alpha is divided by the full 65536, the colours above only by the weight that
            // counted. Two opaque and two transparent corners in equal shares give alpha 128 and
            // the unchanged colour of the opaque ones.
            pixel[3] = static_cast<std::uint8_t>((alpha + 0x8000) >> 16);
        }
    }
    return result;
}

// The library hands out a grey picture with one transparent shade as two bytes a pixel, grey and alpha, under
// the name of another format.
Pixels FromGreyAndAlpha(const SDL_Surface &decoded) {
    Pixels pixels = Pixels::Blank(decoded.w, decoded.h);
    for (int y = 0; y < pixels.height; ++y) {
        // Rows are found by the pitch, which can be more than two bytes for each pixel.
        auto *from =
            static_cast<const std::uint8_t *>(decoded.pixels) + static_cast<std::size_t>(y) * decoded.pitch;
        for (int x = 0; x < pixels.width; ++x, from += 2) {
            std::uint8_t *pixel = pixels.At(x, y);
            pixel[0] = pixel[1] = pixel[2] = from[0];
            pixel[3] = from[1];
        }
    }
    return pixels;
}

// The library doesn't notice that a file ends: it would read the same bytes again, for ever. So zeros follow.
std::size_t ReadOn(SDL_RWops *stream, void *into, std::size_t size, std::size_t count) {
    // This part of the stream's union holds only for streams over memory, as FromPng opens them.
    auto &memory = stream->hidden.mem;
    const std::size_t wanted = size * count, left = memory.stop - memory.here, there = std::min(wanted, left);
    std::memcpy(into, memory.here, there);
    std::memset(static_cast<std::uint8_t *>(into) + there, 0, wanted - there);
    memory.here += there;
    // Claims to have read everything, also when zeros filled in: with 3 bytes left, a wish for 10
    // gets those 3 and 7 zeros.
    return count;
}

Pixels Crisp(const Pixels &from, int width, int height) {
    Pixels result = Pixels::Blank(width, height);
    for (int y = 0; y < height; ++y) {
        // The old row under the middle of the new one, in whole numbers. From 2 rows to 4 this
        // gives 0, 0, 1, 1, and it stays below the old height.
        int row = static_cast<int>((2LL * y + 1) * from.height / (2LL * height));
        for (int x = 0; x < width; ++x) {
            int column = static_cast<int>((2LL * x + 1) * from.width / (2LL * width));
            std::memcpy(result.At(x, y), from.At(column, row), 4);
        }
    }
    return result;
}

}  // namespace

Pixels Pixels::Blank(int width, int height) {
    if (width < 1 || height < 1 || width > maxSide || height > maxSide) return {};
    return {width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * height * 4)};
}

Pixels Pixels::SizeOfPng(const Bytes &start, int mostPixels) {
    static constexpr std::array<std::uint8_t, 8> signature{0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n'};
    static constexpr std::size_t widthAt = 16, heightAt = 20;
    // Both sides lie within the first 24 bytes, so the length is checked before anything is read
    // from them.
    if (start.size() < pngHeader || !std::equal(signature.begin(), signature.end(), start.begin())) return {};

    auto side = [&](std::size_t at) -> std::uint32_t {
        return start[at] << 24 | start[at + 1] << 16 | start[at + 2] << 8 | start[at + 3];
    };
    auto isFair = [](std::uint32_t side) { return side >= 1 && side <= maxSide; };
    const std::uint32_t width = side(widthAt), height = side(heightAt);
    // Each side is checked before the product: at most 8192 * 8192, which fits into 32 bits. The
    // other way round, huge sides could wrap to a small number.
    if (!isFair(width) || !isFair(height) || width * height > static_cast<std::uint32_t>(mostPixels))
        return {};
    // The size only, with no pixels behind it: At must not be used on this.
    return {static_cast<int>(width), static_cast<int>(height), {}};
}

Pixels Pixels::FromPng(const Bytes &png, int mostPixels) {
    if (SizeOfPng(png, mostPixels).width == 0) return {};
    // A local static is set up once, and other threads wait for it.
    static const int isReady = IMG_Init(IMG_INIT_PNG);  // several threads decode
    if (!isReady) return {};
    SDL_RWops *stream = SDL_RWFromConstMem(png.data(), static_cast<int>(png.size()));
    // Put in place before the library reads its first byte.
    stream->read = ReadOn;
    Surface decoded(IMG_LoadPNG_RW(stream), SDL_FreeSurface);
    SDL_RWclose(stream);
    if (!decoded) return {};
    // Has to come before the conversion, which would trust the wrong name of the format.
    if (decoded->format->BytesPerPixel == 2) return FromGreyAndAlpha(*decoded);
    if (decoded->format->format != SDL_PIXELFORMAT_RGBA32)
        decoded.reset(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!decoded) return {};

    // Four bytes a pixel leave no gap between the rows.
    const auto *first = static_cast<const std::uint8_t *>(decoded->pixels);
    return {decoded->w, decoded->h, {first, first + static_cast<std::size_t>(decoded->h) * decoded->pitch}};
}

Bytes Pixels::ToPng() const {
    if (width < 1 || height < 1) return {};
    // The surface borrows the pixels and doesn't own them; saving only reads them, hence the
    // const_cast.
    Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t *>(rgba.data()), width, height,
                                                       32, width * 4, SDL_PIXELFORMAT_RGBA32),
                    SDL_FreeSurface);

    // The library writes into a stream of a known size. Packing never adds more than this.
    Bytes png(rgba.size() + rgba.size() / 1000 + static_cast<std::size_t>(height) + 4096);
    SDL_RWops *stream = SDL_RWFromMem(png.data(), static_cast<int>(png.size()));
    bool written = surface && IMG_SavePNG_RW(surface.get(), stream, 0) == 0;
    // Where the stream stands is how much was written. Shrinking doesn't move the bytes, so the
    // stream stays valid until it is closed.
    png.resize(written ? static_cast<std::size_t>(SDL_RWtell(stream)) : 0);
    SDL_RWclose(stream);
    return png;
}

Pixels Pixels::ScaledTo(int newWidth, int newHeight) const {
    if (width < 1 || height < 1 || newWidth < 1 || newHeight < 1 || newWidth > maxSide || newHeight > maxSide)
        return {};
    // When one side grows and the other shrinks, the picture is smoothed.
    if (newWidth >= width && newHeight >= height) return Crisp(*this, newWidth, newHeight);

    // Two neighbours a pixel see everything only down to half the size, so larger steps are taken in halves.
    const Pixels *from = this;
    Pixels half;
    // From 1000 to 100 wide it goes over 500, 250 and 125, and the last call makes 100. A side
    // that is near its goal stops there while the other is still halved.
    while (from->width > 2 * newWidth || from->height > 2 * newHeight) {
        // The new picture is complete before it replaces `half`, which `from` may be pointing to.
        half = Smooth(*from, std::max((from->width + 1) / 2, newWidth),
                      std::max((from->height + 1) / 2, newHeight));
        from = &half;
    }
    return Smooth(*from, newWidth, newHeight);
}

}  // namespace host
