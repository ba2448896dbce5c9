#pragma once

#include <algorithm>
#include <functional>

#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"

// A test of pictures that come from the server.
class PictureTest : public CanvasTest {
protected:
    PictureTest() { GraphicsContext::zoom = 2; }

    // A picture by its pixels, and one of a single colour. Sizes are device pixels.
    static Bytes Png(int width, int height, std::function<int(int x, int y)> colour) {
        auto pixels = host::Pixels::Blank(width, height);
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) {
                const int rgb = colour(x, y);
                const Bytes pixel{Byte(rgb >> 16), Byte(rgb >> 8), Byte(rgb), 255};
                std::copy(pixel.begin(), pixel.end(), pixels.At(x, y));
            }
        }
        return pixels.ToPng();
    }
    static Bytes Png(int rgb) {
        return Png(8, 8, [rgb](int, int) { return rgb; });
    }

    static void Receive(int command, const MessageWriter &payload) {
        CanvasTest::Receive(command, payload.ToByteArray());
    }
    static void WriteBlock(MessageWriter &payload, const Bytes &block) {
        payload.WriteInt(static_cast<int>(block.size()));
        payload.WriteBytes(block);
    }

    // What lies in the top left corner after this was drawn on black, as 0xRRGGBB.
    static int Corner(const std::function<void(GraphicsContext &)> &draw) {
        const auto picture = Painted(64, 64, draw);
        const std::uint8_t *pixel = picture.At(0, 0);
        return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
    }

private:
    static std::uint8_t Byte(int value) { return static_cast<std::uint8_t>(value); }
};
