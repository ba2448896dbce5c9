/*
 * Checks how pictures are read from PNG, written back, scaled and held as textures. The inputs are
 * generated noise, painted patterns or small byte arrays, so the expected pixels can be worked out
 * in the test itself. Input from outside that can't be read gives a picture of width 0 from
 * Pixels::FromPng and a null pointer from Texture::FromPng. A damaged packaged picture instead
 * keeps its size and comes out blank.
 */
#include <array>
#include <gtest/gtest.h>

#include "host/Files.h"
#include "host/Pixels.h"
#include "host/Resources.h"
#include "host/Texture.h"

namespace host {

namespace {

// The state starts at 1, so the noise is the same in each run and a failure can be repeated. The
// top eight bits are taken because the low bits of such a generator repeat after a few steps.
Pixels Noise(int width, int height) {
    Pixels pixels = Pixels::Blank(width, height);
    std::uint32_t state = 1;
    for (std::uint8_t &byte : pixels.rgba)
        byte = static_cast<std::uint8_t>((state = state * 1664525 + 1013904223) >> 24);
    return pixels;
}

TEST(PixelsTest, KeepsEveryByteThroughPng) {
    const Pixels noise = Noise(37, 11);
    const Pixels read = Pixels::FromPng(noise.ToPng());
    EXPECT_EQ(read.width, noise.width);
    EXPECT_EQ(read.rgba, noise.rgba);
}

// Grey, with a transparent one.
const Bytes fourShades{0x89, 'P',  'N',  'G',  '\r', '\n', 0x1A, '\n', 0,    0,    0,    13,   'I',  'H',
                       'D',  'R',  0,    0,    0,    4,    0,    0,    0,    1,    8,    0,    0,    0,
                       0,    0xDC, 0x57, 0x50, 0x11, 0,    0,    0,    2,    't',  'R',  'N',  'S',  0,
                       10,   0x96, 0x46, 0x24, 0x26, 0,    0,    0,    13,   'I',  'D',  'A',  'T',  0x78,
                       0xDA, 0x63, 0xE0, 0xAA, 0x68, 0xFA, 0x05, 0,    0x03, 0x93, 0x01, 0xFF, 0xD1, 0xE1,
                       0xF1, 0x05, 0,    0,    0,    0,    'I',  'E',  'N',  'D',  0xAE, 0x42, 0x60, 0x82};

TEST(PixelsTest, ReadsGreyWithATransparentShade) {
    EXPECT_EQ(Pixels::FromPng(fourShades).rgba,
              (Bytes{10, 10, 10, 0, 120, 120, 120, 255, 130, 130, 130, 255, 250, 250, 250, 255}));
}

TEST(PixelsTest, TakesNothingFromBrokenPngs) {
    const Bytes whole = Noise(40, 40).ToPng();
    auto changed = [&](std::size_t at, std::array<std::uint8_t, 4> bytes) {
        Bytes png = whole;
        std::copy(bytes.begin(), bytes.end(), png.begin() + static_cast<std::ptrdiff_t>(at));
        return png;
    };
    // A PNG starts with 8 bytes of signature, then 4 of length and 4 of chunk name, so the width
    // is at 16 and the height at 20, highest byte first. The header chunk ends at 8 + 4 + 4 + 13 +
    // 4 = 33, where one of the cuts is made.
    const std::size_t width = 16, height = 20;
    // The width 0x2001 is 8193, one more than 8192. The last case is a whole PNG, but one row
    // larger than the 2048 x 2048 that TextureTest gets accepted.
    const std::pair<const char *, Bytes> cases[] = {
        {"nothing", {}},
        {"another kind of file", changed(0, {'B', 'M', 0, 0})},
        {"cut in the header", Bytes(whole.begin(), whole.begin() + 20)},
        {"cut after the header", Bytes(whole.begin(), whole.begin() + 33)},
        {"cut in the pixels",
         Bytes(whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(whole.size() / 2))},
        {"no width", changed(width, {0, 0, 0, 0})},
        {"a negative height", changed(height, {0xFF, 0xFF, 0xFF, 0xFF})},
        {"too wide by one", changed(width, {0, 0, 0x20, 0x01})},
        {"larger than anybody sends", Pixels::Blank(2048, 2049).ToPng()},
    };
    for (const auto &[name, png] : cases) {
        EXPECT_EQ(Pixels::FromPng(png).width, 0) << name;
        EXPECT_EQ(Texture::FromPng(png), nullptr) << name;
    }
}

// Wherever one breaks off, its reader must notice that no more follows.
TEST(PixelsTest, EveryCutPngEnds) {
    // The closing chunk has no content, only length, name and checksum, 12 bytes together. Cuts
    // inside it are left out, since all pixels come before it: of 84 bytes, the sizes 0 to 71 are
    // tried.
    constexpr std::size_t endMark = 12;
    for (std::size_t size = 0; size + endMark < fourShades.size(); ++size)
        EXPECT_EQ(Pixels::FromPng({fourShades.begin(), fourShades.begin() + size}).width, 0) << size;
}

// A few bytes a picture, so that nothing else would stop who sends them.
TEST(TextureTest, HoldsOnlySoMuchFromOutside) {
    const Bytes png = Pixels::Blank(2048, 2048).ToPng();
    // Holding the textures is what uses up the limit, which is counted in pixels. The loop gives
    // up at 20, so a limit that doesn't work fails the test instead of filling the memory.
    std::vector<std::shared_ptr<Texture>> inUse;
    while (const auto texture = inUse.size() < 20 ? Texture::FromPng(png) : nullptr) inUse.push_back(texture);
    EXPECT_EQ(inUse.size(), Texture::mostInUse / (2048 * 2048));
    // Letting go of the last owner must give its pixels back, or the next picture would be
    // refused.
    inUse.pop_back();
    EXPECT_TRUE(Texture::FromPng(png));
}

// Red balls on transparent green: green must never show.
TEST(PixelsTest, ScalesWithoutTheColoursOfTransparentPixels) {
    Pixels picture = Pixels::Blank(64, 48);
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            // Each tile of 16 x 16 has a ball around its middle: 121 of its 256 pixels are closer
            // than the root of 40, about 0.47 of them.
            const bool isBall = (x % 16 - 8) * (x % 16 - 8) + (y % 16 - 8) * (y % 16 - 8) < 40;
            const std::array<int, 4> colour{isBall ? 200 : 0, isBall ? 0 : 255, 0, isBall ? 255 : 0};
            std::copy(colour.begin(), colour.end(), picture.At(x, y));
        }
    }
    // The sizes cover uneven shrinking, exact halves, a single pixel, and a change of the width
    // alone.
    for (const auto &[width, height] : {std::pair{50, 40}, {32, 24}, {9, 7}, {1, 1}, {10, 48}}) {
        const Pixels scaled = picture.ScaledTo(width, height);
        ASSERT_EQ(scaled.width, width);
        ASSERT_EQ(scaled.height, height);
        double opacity = 0;
        for (std::size_t i = 0; i < scaled.rgba.size(); i += 4) {
            opacity += scaled.rgba[i + 3];
            // A pixel with no opacity has no colour to check. In the others, a plain average would
            // mix green in and darken the red, so colours must be weighted by opacity.
            if (scaled.rgba[i + 3] == 0) continue;
            EXPECT_EQ(scaled.rgba[i], 200) << width;
            EXPECT_EQ(scaled.rgba[i + 1], 0) << width;
        }
        EXPECT_NEAR(opacity / (width * height), 0.47 * 255, 12) << width << ": everything counts the same";
    }
    EXPECT_EQ(picture.ScaledTo(0, 5).width, 0);
}

TEST(PixelsTest, GrowsInWholePixels) {
    const Pixels two{2, 1, {1, 2, 3, 4, 5, 6, 7, 8}};
    // The middle one of the five has its centre at 2.5 * 2 / 5 = 1.0, right on the border, and
    // goes to the second pixel. That gives two copies of the first and three of the second, with
    // no blend between them.
    EXPECT_EQ(two.ScaledTo(5, 1).rgba, (Bytes{1, 2, 3, 4, 1, 2, 3, 4, 5, 6, 7, 8, 5, 6, 7, 8, 5, 6, 7, 8}));
}

// They are decoded in the background; by then their size is already known to others.
TEST(PixelsTest, DamagedPackagedPicturesAreClear) {
    const auto folder = std::filesystem::path(testing::TempDir()) / "pictures";
    const Pixels noise = Noise(42, 42);
    const Bytes png = noise.ToPng();
    Files::Replace(folder / "whole.png", png, false);
    // The first 500 bytes still hold the header, so the size of 42 x 42 can be read although the
    // pixels can't.
    Files::Replace(folder / "cut.png", {png.begin(), png.begin() + 500}, false);
    Resources::SetFolder(folder);
    // With {1, 2} the picture comes out at 42 * 1 / 2 = 21 a side; {4, 4} leaves it as it was
    // stored.
    EXPECT_EQ(Texture::FromResource("whole", Filter::Point, {1, 2})->Read().rgba,
              noise.ScaledTo(21, 21).rgba);
    EXPECT_EQ(Texture::FromResource("whole", Filter::Point, {4, 4})->Read().rgba, noise.rgba);
    EXPECT_EQ(Texture::FromResource("cut")->Read().rgba, Pixels::Blank(42, 42).rgba);
}

}  // namespace

}  // namespace host
