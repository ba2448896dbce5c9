/*
 * Checks how images are made from bytes in memory and from the resource folder, and what they then
 * report about pixels and size. The fixture stores the key and vector in the settings before each
 * test body runs. Its one PNG, 40 by 20 pixels, serves both as plain input and as content to
 * encipher. The zoom is global, so the tests that depend on it set it themselves.
 */
#include <numeric>

#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "host/Files.h"
#include "host/Resources.h"
#include "host/Secrets.h"
#include "host/Settings.h"
#include "host/Texture.h"
#include "tests/support/ClientTest.h"

namespace {

// Both have 16 bytes, so either fits as key or as vector, and a case below can swap them to get a
// wrong pair of the right size.
constexpr std::string_view key = "0123456789abcdef", vector = "fedcba9876543210";

// Every pixel another colour, so that a part is recognised.
host::Pixels Gradient(int width, int height) {
    host::Pixels pixels = host::Pixels::Blank(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const std::uint8_t pixel[] = {static_cast<std::uint8_t>(x), static_cast<std::uint8_t>(y), 0, 255};
            std::copy_n(pixel, 4, pixels.At(x, y));
        }
    }
    return pixels;
}

class ImageTest : public ClientTest {
protected:
    ImageTest() {
        host::Settings::Set("imageKey", key);
        host::Settings::Set("imageVector", vector);
    }
    const Bytes png = Gradient(40, 20).ToPng();
};

TEST_F(ImageTest, IsMadeFromGoodBytesOnly) {
    ExpectError("Create Image from byte array fail");
    ExpectError("CREAT IMAGE FROM ARRAY FAIL");
    ExpectError("CREATE IMAGE FROM ARRAY FAIL");
    // Five foreign bytes stand in front of the PNG. Offset 5 with the full length therefore ends
    // exactly at the last byte, and offset 6 reaches one byte past it.
    Bytes inside(5, 7);
    inside.insert(inside.end(), png.begin(), png.end());
    const int length = static_cast<int>(png.size());
    const Bytes garbage(100, 1);

    const struct {
        const char *name;
        Ref<Image> image;
        bool made;
    } cases[] = {
        {"png", Image::CreateFromPng(png), true},
        {"nothing", Image::CreateFromPng({}), false},
        {"garbage", Image::CreateFromPng(garbage), false},
        {"part", Image::CreateFromBytes(inside, 5, length), true},
        {"part beyond the end", Image::CreateFromBytes(inside, 6, length), false},
        {"part before the start", Image::CreateFromBytes(inside, -1, length), false},
        {"enciphered", Image::CreateFromEncryptedBytes(host::Aes::Encipher(png, key, vector)), true},
        {"enciphered otherwise", Image::CreateFromEncryptedBytes(host::Aes::Encipher(png, vector, key)),
         false},
        {"stored plain", Image::CreateFromEncryptedBytes(png), true},
    };
    // The images were already made while the table was filled, so this loop only compares results,
    // and the log already holds their errors.
    for (const auto &test : cases) EXPECT_EQ(static_cast<bool>(test.image), test.made) << test.name;
    EXPECT_TRUE(HasLogged("Create Image from byte array fail"));
    EXPECT_TRUE(HasLogged("CREATE IMAGE FROM ARRAY FAIL: "));
}

TEST_F(ImageTest, CopiesAndReadsPixels) {
    const Ref<Image> image = Image::CreateFromPng(png);
    // Red holds x and green holds y, so x = 20 reads as 0x14. The next read lies one past both
    // edges and gets the last pixel, x = 39 and y = 19, which is 0x271300.
    EXPECT_EQ(image->GetRgb(20, 0), 0x140000);
    EXPECT_EQ(image->GetRgb(40, 20), 0x271300);
    GraphicsContext::zoom = 3;
    // 40 device pixels at zoom 3 are 13 logical ones; the fraction is dropped.
    EXPECT_EQ(image->GetWidth(), 13);
}

TEST_F(ImageTest, IsLoadedForTheZoom) {
    ExpectError("missing: ");
    ExpectError("res/x3/bg/sky");
    const auto resources = dataFolder / "resources";
    host::Resources::SetFolder(resources);
    host::Files::Replace(resources / "res/x4/bg/tree.png", png);
    // Enciphered with the pair from the settings and stored under another ending, yet it is asked
    // for as "/bag/1.png".
    host::Files::Replace(resources / "res/x4/bag/1.bytes", host::Aes::Encipher(png, key, vector));
    host::Files::Replace(resources / "res/x2/bg/sky.png", png);
    host::Files::Replace(resources / "res/logo.png", png);
    // For LoadForZoom the file may also lie in the data folder, named after the zoom and the last
    // part of the path, with or without its ending.
    host::Files::Replace(dataFolder / "x2far.png", png);
    host::Files::Replace(dataFolder / "x2near", png);

    // Load scales the x4 picture down: 40 pixels become 20 at zoom 2 and 10 at zoom 1. LoadForZoom
    // takes only the picture of the zoom itself, so the x2 sky is not found at zoom 3.
    // LoadFromRoot leaves the size alone.
    const struct {
        const char *path;
        Ref<Image> (*load)(const std::string &);
        int zoom, width;  // in device pixels; 0: none
    } cases[] = {
        {"/bg/tree.png", PackagedImages::Load, 4, 40},
        {"/bg/tree.png", PackagedImages::Load, 2, 20},
        {"/bg/tree", PackagedImages::Load, 1, 10},
        {"/bag/1.png", PackagedImages::Load, 3, 30},
        {"/bag/2.png", PackagedImages::Load, 1, 0},
        {"/cuong/2.png", PackagedImages::Load, 4, 0},
        {"/bg/stone.png", PackagedImages::Load, 2, 0},
        {"/bg/sky.png", PackagedImages::LoadForZoom, 2, 40},
        {"/bg/far.png", PackagedImages::LoadForZoom, 2, 40},
        {"/bg/near.png", PackagedImages::LoadForZoom, 2, 40},
        {"/bg/sky.png", PackagedImages::LoadForZoom, 3, 0},
        {"/logo.png", PackagedImages::LoadFromRoot, 3, 40},
        {"/none.png", PackagedImages::LoadFromRoot, 3, 0},
    };
    for (const auto &test : cases) {
        GraphicsContext::zoom = test.zoom;
        const Ref<Image> image = test.load(test.path);
        EXPECT_EQ(image ? image->pixelWidth : 0, test.width) << test.path << " at zoom " << test.zoom;
    }
    EXPECT_TRUE(HasLogged("Loi ham khong tim thay a: "));
}

}  // namespace
