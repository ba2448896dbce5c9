/*
 * Multiplies each pixel's alpha byte, the fourth of four, by the opacity and leaves the colours
 * alone: 200 at 0.5 becomes 100.
 */
#include "gfx/Faded.h"

#include "gfx/Image.h"
#include "host/Pixels.h"
#include "host/Texture.h"

Ref<Image> Faded(const Ref<Image> &image, float opacity) {
    if (!image || !image->texture) return nullptr;
    host::Pixels pixels = image->texture->Read();
    for (std::size_t alpha = 3; alpha < pixels.rgba.size(); alpha += 4)
        pixels.rgba[alpha] = static_cast<std::uint8_t>(pixels.rgba[alpha] * opacity);
    return Image::FromTexture(host::Texture::FromPixels(std::move(pixels)));
}
