/*
 * Defines a colour of four bytes and a picture that owns a grid of them. Colours are small values
 * whose methods return changed copies. Pictures are painted in place through Set, Blend, Fill and
 * Draw, while Part, Mirrored, Enlarged and ScaledTo return new ones.
 */
#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

namespace art {

struct Colour {
    std::uint8_t r = 0, g = 0, b = 0, a = 0;

    // Clear, not opaque black, which is why a new picture starts out empty.
    constexpr Colour() = default;
    // Not explicit, so that a plain 0xRRGGBB can stand for an opaque colour: 0xFF8A62 becomes 255,
    // 138, 98. `alpha` must be 0 to 255, since only WithAlpha clamps it.
    constexpr Colour(int rgb, int alpha = 255)
        : r(rgb >> 16 & 255), g(rgb >> 8 & 255), b(rgb & 255), a(alpha) {}

    // From this colour (0) to the other (1).
    Colour Mix(Colour other, float share) const {
        share = std::clamp(share, 0.0f, 1.0f);
        auto mix = [share](int from, int to) {
            return static_cast<std::uint8_t>(static_cast<float>(from) +
                                             share * static_cast<float>(to - from) + 0.5f);
        };
        Colour mixed;
        mixed.r = mix(r, other.r);
        mixed.g = mix(g, other.g);
        mixed.b = mix(b, other.b);
        mixed.a = mix(a, other.a);
        return mixed;
    }
    // Hands over its own alpha, so mixing leaves that unchanged.
    Colour Lighter(float share) const { return Mix({0xFFFFFF, a}, share); }
    Colour Darker(float share) const { return Mix({0x1D1233, a}, share); }  // shadows lean to violet
    Colour WithAlpha(int alpha) const {
        Colour changed = *this;
        changed.a = static_cast<std::uint8_t>(std::clamp(alpha, 0, 255));
        return changed;
    }

    // Compares alpha and hidden channels too: two clear colours can differ.
    bool operator==(const Colour &) const = default;
};

// Straight RGBA, rows from the top. Drawing outside of it does nothing.
class Picture {
public:
    Picture() = default;
    Picture(int width, int height, Colour colour = {});

    int Width() const { return width; }
    int Height() const { return height; }
    bool Contains(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }

    // Unchecked, so the caller must stay inside: in a picture 10 wide, (12, 0) would reach (2, 1).
    // Use Set or Blend where the place may lie outside.
    Colour &At(int x, int y) { return pixels[static_cast<std::size_t>(y) * width + x]; }
    Colour At(int x, int y) const { return pixels[static_cast<std::size_t>(y) * width + x]; }
    const Colour *Pixels() const { return pixels.data(); }

    void Set(int x, int y, Colour colour);
    void Blend(int x, int y, Colour colour);  // over what is there
    void Fill(int x, int y, int fillWidth, int fillHeight, Colour colour);
    void Draw(const Picture &other, int x, int y);

    Picture Part(int x, int y, int partWidth, int partHeight) const;
    Picture Mirrored() const;                             // left and right changed
    Picture Enlarged(int times) const;                    // in exact blocks
    Picture ScaledTo(int newWidth, int newHeight) const;  // for shrinking: every pixel counts by its share

private:
    int width = 0, height = 0;
    // Holds width times height colours, row after row; At relies on that.
    std::vector<Colour> pixels;
};

}  // namespace art
