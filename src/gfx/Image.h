#pragma once

#include <memory>
#include <string_view>

#include "core/Ref.h"
#include "host/Bytes.h"

namespace host {
class Texture;
}

// A picture of the game: a texture in device pixels, laid out by its size in logical ones. It has at least
// one pixel; whatever can't be made or decoded gives no image.
class Image : public virtual Object {
public:
    explicit Image(std::shared_ptr<host::Texture> texture);  // FromTexture also takes none

    std::shared_ptr<host::Texture> texture;  // dropped by who wants its memory back: then nothing is drawn
    const int pixelWidth, pixelHeight;

    int GetWidth() const;
    int GetHeight() const;

    static Ref<Image> CreateImage(std::string_view path);  // a packaged picture

    static Ref<Image> CreateFromPng(const Bytes &png);
    static Ref<Image> CreateIcon(const Bytes &png);  // the same where nobody needs a large one
    static Ref<Image> CreateFromBytes(const Bytes &data, int offset, int length);  // a PNG inside other data

    // Packaged pictures that are stored enciphered under the settings `imageKey` and `imageVector`; plain PNG
    // is taken as well.
    static Ref<Image> CreateFromEncryptedBytes(const Bytes &data);

    static Ref<Image> FromTexture(std::shared_ptr<host::Texture> texture);

    int GetRgb(int x, int y) const;  // the pixel as 0xRRGGBB, counted from the top left
};
