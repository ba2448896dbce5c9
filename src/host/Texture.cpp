/*
 * Makes textures from pixels, PNG data or packaged resources. Those from outside count towards a
 * shared total, which is checked before decoding and reduced by the destructor. A texture from a
 * resource starts with its size alone and shares a Decoding with a background job. The first Read
 * takes the finished pixels over, waiting if it must, and drops the Decoding.
 */
#include "host/Texture.h"

#include <atomic>
#include <mutex>
#include <string>

#include "host/Atlas.h"
#include "host/Log.h"
#include "host/Resources.h"
#include "host/Threads.h"

namespace host {

namespace {

// Atomic, because a destructor may subtract on any thread.
std::atomic<int> pixelsInUse = 0;  // of all that came from outside

bool HasRoomFor(const Pixels &picture) {
    if (pixelsInUse + picture.width * picture.height <= Texture::mostInUse) return true;
    Log::ErrorOnce("there is no memory for more pictures");
    return false;
}

}  // namespace

// Whoever comes first does the work, a job or the main thread; the other waits for it.
class Texture::Decoding {
public:
    Decoding(std::string_view path, const Pixels &size)
        : path(path), width(size.width), height(size.height) {}

    Pixels &Finish() {
        std::call_once(once, [this] {
            pixels = Pixels::FromPng(Resources::Read(path, {".png"}).value_or(Bytes{}), Pixels::mostPackaged);
            // Scaling is part of the job too, so that the main thread is spared it.
            if (pixels.width != width || pixels.height != height) pixels = pixels.ScaledTo(width, height);
            isDamaged = pixels.width == 0;
            if (!isDamaged) return;
            Log::Error("damaged: " + path);
            // The texture has already told its size, so the replacement must have the same.
            pixels = Pixels::Blank(width, height);
        });
        return pixels;
    }
    bool isDamaged = false;  // known when it is finished

private:
    const std::string path;
    const int width, height;
    std::once_flag once;
    Pixels pixels;
};

Texture::Texture(Pixels pixels, Filter filter) : pixels(std::move(pixels)), filter(filter) {}

Texture::~Texture() {
    pixelsInUse -= pixelsFromOutside;
}

std::shared_ptr<Texture> Texture::FromPixels(Pixels pixels, Filter filter) {
    if (pixels.width < 1 || pixels.height < 1) return nullptr;
    return std::shared_ptr<Texture>(new Texture(std::move(pixels), filter));
}

std::shared_ptr<Texture> Texture::FromPng(const Bytes &png, int mostPixels) {
    // The size is checked before anything is decoded, so a picture that is too large never takes
    // up the memory. FromOutside checks again and does the counting.
    return HasRoomFor(Pixels::SizeOfPng(png, mostPixels)) ? FromOutside(Pixels::FromPng(png, mostPixels))
                                                          : nullptr;
}

std::shared_ptr<Texture> Texture::FromOutside(Pixels pixels, Filter filter) {
    if (!HasRoomFor(pixels)) return nullptr;
    const auto texture = FromPixels(std::move(pixels), filter);
    // The texture keeps the number that is added, so the destructor takes off exactly that: 5000
    // for 100 by 50. For other textures it stays 0.
    if (texture) pixelsInUse += texture->pixelsFromOutside = texture->Width() * texture->Height();
    return texture;
}

std::shared_ptr<Texture> Texture::FromResource(std::string_view path, Filter filter, Share share) {
    const auto start = Resources::Read(path, {".png"}, Pixels::pngHeader);
    if (!start) return nullptr;
    Pixels size = Pixels::SizeOfPng(*start, Pixels::mostPackaged);
    // Divides first and so rounds down: 101 pixels at {2, 3} become 33 * 2 = 66. A side that ends
    // up as 0 gives no texture.
    if (share.parts != share.of) {
        size.width = size.width / share.of * share.parts;
        size.height = size.height / share.of * share.parts;
    }
    const auto texture = FromPixels(size, filter);
    if (!texture) return nullptr;
    texture->decoding = std::make_shared<Decoding>(path, size);
    // Holds the decoding only weakly: when the texture is gone or was read before the job's turn,
    // there is nothing left to do.
    Background::Run([wanted = std::weak_ptr(texture->decoding)] {
        if (const auto decoding = wanted.lock()) decoding->Finish();
    });
    return texture;
}

bool Texture::IsDamaged() const {
    Read();
    return isDamaged;
}

const Pixels &Texture::Read() const {
    if (decoding) {
        // The pixels can be moved out because the job ignores what Finish returns. The damage is
        // known only after Finish, hence the order. No lock guards these members, so calls of Read
        // must not overlap.
        pixels = std::move(decoding->Finish());
        isDamaged = decoding->isDamaged;
        decoding = nullptr;
    }
    return pixels;
}

}  // namespace host
