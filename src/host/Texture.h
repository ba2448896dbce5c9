#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "host/Bytes.h"

namespace host {

// Straight RGBA, rows from the top, four bytes a pixel.
struct Pixels {
    int width = 0, height = 0;
    std::vector<std::uint8_t> rgba;

    // Nothing (0 x 0) when the bytes aren't a picture or it is larger than any the game can draw.
    static Pixels FromPng(const Bytes &png);
    Bytes ToPng() const;

    // The same picture at another size: smoothed when it shrinks, crisp when it grows.
    Pixels ScaledTo(int newWidth, int newHeight) const;

    std::uint8_t *At(int x, int y) { return &rgba[(static_cast<std::size_t>(y) * width + x) * 4]; }
    const std::uint8_t *At(int x, int y) const { return &rgba[(static_cast<std::size_t>(y) * width + x) * 4]; }
};

enum class Filter { Point, Bilinear };
enum class Wrap { Clamp, Repeat };

// A picture that can be drawn. Small ones share pages of the graphics card's memory; nobody outside notices.
// Made, changed and drawn on the main thread; the last holder may let go on any thread.
class Texture {
public:
    static std::shared_ptr<Texture> FromPixels(Pixels pixels, Filter filter = Filter::Point,
                                               Wrap wrap = Wrap::Clamp);
    static std::shared_ptr<Texture> FromPng(const Bytes &png);          // none when it can't be decoded
    static std::shared_ptr<Texture> FromResource(std::string_view path);  // without ".png"; none when missing

    // A picture to draw into (Painter::BeginTarget): transparent at first.
    static std::shared_ptr<Texture> Target(int width, int height);

    ~Texture();

    int Width() const;
    int Height() const;
    std::uint64_t Id() const;  // never used again for another texture

    const Pixels &Read() const;
    void Write(const Pixels &pixels);  // all of it; a new size replaces the old one
    void SetMode(Filter filter, Wrap wrap);

private:
    friend class Painter;
    friend class Renderer;
    struct Image;
    explicit Texture(std::unique_ptr<Image> image);
    std::unique_ptr<Image> image;
};

}  // namespace host
