/*
 * Makes images out of resources, PNG bytes and enciphered data, and gives null when that fails.
 * The ways in all end in FromTexture, which refuses a missing or empty texture, so the constructor
 * can read the size without a check. That size is kept apart from the texture, and layout still
 * works after the texture is dropped.
 */
#include "gfx/Image.h"

#include <algorithm>
#include <string>

#include "gfx/GraphicsContext.h"
#include "host/Log.h"
#include "host/Secrets.h"
#include "host/Settings.h"
#include "host/Texture.h"

namespace {

bool IsPng(const Bytes &data) {
    static constexpr std::uint8_t signature[] = {0x89, 'P', 'N', 'G'};
    return data.size() >= std::size(signature) &&
           std::equal(std::begin(signature), std::end(signature), data.begin());
}

Ref<Image> Decode(const Bytes &png, int mostPixels) {
    if (png.empty()) {
        host::Log::Error("Create Image from byte array fail");
        return nullptr;
    }
    Ref<Image> image = Image::FromTexture(host::Texture::FromPng(png, mostPixels));
    if (!image) host::Log::Error("CREAT IMAGE FROM ARRAY FAIL ");
    return image;
}

}  // namespace

Image::Image(std::shared_ptr<host::Texture> texture)
    : texture(std::move(texture)), pixelWidth(this->texture->Width()), pixelHeight(this->texture->Height()) {}

int Image::GetWidth() const {
    // Whole logical pixels, rounded down: 50 device pixels at zoom 4 are 12.
    return pixelWidth / GraphicsContext::zoom;
}
int Image::GetHeight() const {
    return pixelHeight / GraphicsContext::zoom;
}

Ref<Image> Image::FromTexture(std::shared_ptr<host::Texture> texture) {
    if (!texture || texture->Width() < 1 || texture->Height() < 1) return nullptr;
    return Make<Image>(std::move(texture));
}

Ref<Image> Image::CreateImage(std::string_view path) {
    return FromTexture(host::Texture::FromResource(path, host::Filter::Point));
}

Ref<Image> Image::CreateFromPng(const Bytes &png) {
    return Decode(png, host::Pixels::mostFromOutside);
}

Ref<Image> Image::CreateIcon(const Bytes &png) {
    constexpr int mostPixels = 1024 * 1024;
    return Decode(png, mostPixels);
}

Ref<Image> Image::CreateFromBytes(const Bytes &data, int offset, int length) {
    const auto size = static_cast<std::int64_t>(data.size());
    // Summed in 64 bits, since two large ints could overflow and pass the test. A length of 0
    // passes and fails in Decode, which logs it.
    if (offset < 0 || length < 0 || std::int64_t{offset} + length > size) return nullptr;
    return CreateFromPng({data.begin() + offset, data.begin() + offset + length});
}

Ref<Image> Image::CreateFromEncryptedBytes(const Bytes &data) {
    // Empty data takes this way too, so that Decode reports it and nothing is deciphered.
    if (data.empty() || IsPng(data)) return CreateFromPng(data);
    try {
        return CreateFromPng(
            host::Aes::Decipher(data, host::Settings::Text("imageKey"), host::Settings::Text("imageVector")));
    } catch (const std::exception &failure) {
        host::Log::Error(std::string("CREATE IMAGE FROM ARRAY FAIL: ") + failure.what());
        return nullptr;
    }
}

int Image::GetRgb(int x, int y) const {
    if (!texture) return 0;
    const host::Pixels &pixels = texture->Read();
    // Points outside give the nearest edge pixel. The clamp needs a width and height of at least
    // 1, which FromTexture ensures.
    const std::uint8_t *pixel =
        pixels.At(std::clamp(x, 0, pixels.width - 1), std::clamp(y, 0, pixels.height - 1));
    return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
}
