#pragma once

#include <memory>
#include <string_view>

#include "host/Bitmap.h"
#include "host/Pixels.h"

namespace host {

class Room;

enum class Filter { Point, Bilinear };

// A picture that can be drawn. Small ones share pages of the graphics card's memory; nobody outside notices.
// Made and drawn on the main thread; the last holder may let go on any thread.
class Texture {
public:
    static std::shared_ptr<Texture> FromPixels(Pixels pixels, Filter filter = Filter::Point);

    // What came from outside, or was made of that. None when it can't be decoded, is larger than
    // `mostPixels`, or all such pictures that are in use would take too much memory.
    static constexpr int mostInUse = 50'000'000;  // pixels, of four bytes each
    static std::shared_ptr<Texture> FromOutside(Pixels pixels, Filter filter = Filter::Point);
    static std::shared_ptr<Texture> FromPng(const Bytes &png, int mostPixels = Pixels::mostFromOutside);

    // Without ".png"; none when missing. Smooth when it is scaled, as whole windows are. It is decoded, and
    // made as large as `share` says, in the background: only who looks at it earlier waits.
    struct Share {
        int parts, of;
    };
    static std::shared_ptr<Texture> FromResource(std::string_view path, Filter filter = Filter::Bilinear,
                                                 Share share = {1, 1});

    ~Texture();

    int Width() const { return pixels.width; }
    int Height() const { return pixels.height; }

    bool IsDamaged() const;  // and blank; who asks while it is being decoded waits
    const Pixels &Read() const;

private:
    friend class Painter;
    friend class MemoryCanvas;
    friend class CardCanvas;

    class Decoding;

    Texture(Pixels pixels, Filter filter);

    mutable Pixels pixels;                       // only the size while it is being decoded
    mutable std::shared_ptr<Decoding> decoding;  // until somebody looks at it
    mutable bool isDamaged = false;
    const Filter filter;
    int pixelsFromOutside = 0;

    // The same as the canvases need it, from when it is first drawn.
    mutable Bitmap bitmap;               // without a graphics card
    mutable std::unique_ptr<Room> room;  // on the card
};

}  // namespace host
