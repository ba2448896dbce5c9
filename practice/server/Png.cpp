/*
 * Turns a picture into PNG bytes at a client's zoom: it is scaled first, then copied colour by
 * colour into a blank pixel buffer, which encodes itself.
 */
#include "practice/server/Png.h"

#include "host/Pixels.h"
#include "practice/art/Strip.h"

namespace practice {

Bytes PngForZoom(const art::Picture &picture, int zoom) {
    constexpr int drawn = art::Strip::scale;
    // Multiplies before dividing, because zoom / drawn alone would drop to 0 for a zoom below the
    // drawn scale.
    const art::Picture scaled =
        picture.ScaledTo(picture.Width() * zoom / drawn, picture.Height() * zoom / drawn);
    auto pixels = host::Pixels::Blank(scaled.Width(), scaled.Height());
    for (int y = 0; y < pixels.height; ++y) {
        for (int x = 0; x < pixels.width; ++x) {
            const art::Colour colour = scaled.At(x, y);
            std::uint8_t *pixel = pixels.At(x, y);
            pixel[0] = colour.r;
            pixel[1] = colour.g;
            pixel[2] = colour.b;
            pixel[3] = colour.a;
        }
    }
    return pixels.ToPng();
}

}  // namespace practice
