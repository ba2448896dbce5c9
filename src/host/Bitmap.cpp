/*
 * Converts between pictures with separate opacity, four bytes a pixel, and the premultiplied
 * pixels that a canvas draws. From can add a border on the way; ToPixels divides the opacity out
 * again, without what rounding has lost.
 */
#include "host/Bitmap.h"

namespace host {

Bitmap Bitmap::Blank(int width, int height, Pixel colour) {
    return {width, height, std::vector<Pixel>(static_cast<std::size_t>(width) * height, colour)};
}

Bitmap Bitmap::From(const Pixels &straight, int border) {
    Bitmap bitmap = Blank(straight.width + 2 * border, straight.height + 2 * border);
    for (int y = 0; y < bitmap.height; ++y) {
        // Border rows repeat the nearest real one: height 4 and border 1 read rows 0, 0, 1, 2, 3,
        // 3. The picture needs at least one row and one column.
        const std::uint8_t *from = straight.At(0, std::clamp(y - border, 0, straight.height - 1));
        Pixel *first = bitmap.Row(y) + border, *last = first + straight.width - 1;
        for (Pixel *to = first; to <= last; ++to, from += 4)
            *to = Premultiplied(from[0], from[1], from[2], from[3]);
        std::fill_n(first - border, border, *first);
        std::fill_n(last + 1, border, *last);
    }
    return bitmap;
}

Pixels Bitmap::ToPixels() const {
    Pixels straight = Pixels::Blank(width, height);
    for (std::size_t i = 0; i < straight.rgba.size(); i += 4) {
        const Pixel pixel = pixels[i / 4];
        const std::uint32_t alpha = pixel >> 24;
        // Rounded division: 64 at alpha 128 gives (16320 + 64) / 128 = 128. A channel above its
        // alpha is held at 255.
        auto apart = [alpha](std::uint32_t channel) {
            return static_cast<std::uint8_t>(
                alpha == 0 ? 0 : std::min((channel * 255 + alpha / 2) / alpha, 255u));
        };
        straight.rgba[i] = apart(pixel >> 16 & 0xFF);
        straight.rgba[i + 1] = apart(pixel >> 8 & 0xFF);
        straight.rgba[i + 2] = apart(pixel & 0xFF);
        straight.rgba[i + 3] = static_cast<std::uint8_t>(alpha);
    }
    return straight;
}

}  // namespace host
