/*
 * Paints the scenery over a colour that it doesn't use and searches the picture for that colour,
 * and for marks in the strips, to find holes and to measure how far each strip has moved. UseArt
 * turns the resources to a folder in which the tests put missing, broken or marked strips.
 * SetScreen gives the screen and camera fixed sizes, and it must come before art is saved, because
 * the zoom is part of the file names. The remaining tests count reloads and save pictures of the
 * login scenery.
 */
#include <algorithm>
#include <fmt/format.h>

#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Files.h"
#include "host/Resources.h"
#include "tests/support/ClientTest.h"
#include "tests/support/Painted.h"
#include "ui/ClientOptions.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

constexpr int unpainted = 0xF000F0;

// The leftmost place that shows a colour, or -1.
int FindColumn(const host::Pixels &picture, int rgb) {
    for (int x = 0; x < picture.width; ++x) {
        for (int y = 0; y < picture.height; ++y) {
            const std::uint8_t *pixel = picture.At(x, y);
            if (pixel[0] << 16 == (rgb & 0xFF0000) && pixel[1] << 8 == (rgb & 0xFF00) &&
                pixel[2] == (rgb & 0xFF))
                return x;
        }
    }
    return -1;
}

class SceneryTest : public ClientTest {
protected:
    // At zoom 1 a column of the picture is a column of the screen, so the tests can compare them
    // directly.
    SceneryTest() { SetScreen(300, 360, 1); }

    static void SetScreen(int width, int height, int zoom) {
        GraphicsContext::zoom = zoom;
        Screen::width = Camera::viewWidth = width;
        Screen::height = Camera::viewHeight = height;
        Camera::twoThirdsViewHeight = 2 * height / 3;
        Camera::x = Camera::y = 0;
    }

    static host::Pixels Paint() {
        const int width = Screen::width, height = Screen::height;
        return Painted(width * GraphicsContext::zoom, height * GraphicsContext::zoom, [&](auto &g) {
            // Wherever the scenery leaves a hole, this colour stays and FindColumn finds it.
            g.SetColor(unpainted);
            g.FillRect(0, 0, width, height);
            Background::Paint(g);
        });
    }

    // Resources come from a folder of the test's own from here on.
    void UseArt(const std::string &name) {
        artFolder = dataFolder / name;
        host::Resources::SetFolder(artFolder);
        for (const char *without :
             {"missing: ", "damaged: ", "NULL POINTER EXCEPTION AT Image", "load that bai"})
            ExpectError(without);
    }
    void SaveStrip(int type, int strip, const Bytes &png) const {
        const auto name = fmt::format("res/x{}/bg/b{}{}.png", GraphicsContext::zoom, type, strip);
        host::Files::Replace(artFolder / name, png, false);
    }

    // 200 x 120 pixels whose first column has a colour that tells the strip.
    static int MarkOf(int strip) { return 0x800000 + strip; }
    static Bytes MarkedStrip(int strip) {
        host::Pixels pixels = host::Pixels::Blank(200, 120);
        std::fill(pixels.rgba.begin(), pixels.rgba.end(), std::uint8_t{200});
        for (int y = 0; y < pixels.height; ++y) {
            // The mark is opaque, so its colour arrives unchanged; the other pixels have an alpha
            // of 200 and mix with what lies behind. Strip 3, for example, is marked 0x800003.
            const int rgba[] = {MarkOf(strip) >> 16, 0, strip, 255};
            std::copy_n(rgba, 4, pixels.At(0, y));
        }
        return pixels.ToPng();
    }

    std::filesystem::path artFolder;
};

TEST_F(SceneryTest, EveryTypePaintsWithAnyArt) {
    constexpr int strips = 5;
    Bytes whole[strips];
    for (int strip = 0; strip < strips; ++strip) whole[strip] = MarkedStrip(strip);

    for (const std::string art : {"missing", "broken", "whole"}) {
        UseArt(art);
        for (int type : {-5, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 19, 38, 127}) {
            for (int strip = 0; strip < strips && art != "missing"; ++strip)
                SaveStrip(type, strip, art == "whole" ? whole[strip] : Bytes{1, 2, 3});
            // Forgets what is loaded. Load passes over scenery it has already, and the new art
            // would go unseen.
            TileMap::loadedBackgroundId = -1;
            Background::Load(type);
            for (int camera : {0, 700}) {
                SCOPED_TRACE(fmt::format("{} art, type {}, camera {}", art, type, camera));
                Camera::x = Camera::y = camera;
                const host::Pixels picture = Paint();
                // Holds with missing and broken art too: something must cover the whole screen
                // even when no strip could be read.
                EXPECT_EQ(FindColumn(picture, unpainted), -1);
                const bool showsGround = FindColumn(picture, MarkOf(0)) != -1;
                // The ground's mark is demanded just for whole art at camera 0; after a move of
                // 700 it may be out of sight.
                EXPECT_TRUE(showsGround || art != "whole" || camera != 0);
            }
        }
    }
    EXPECT_FALSE(HasLogged("paint"));
}

TEST_F(SceneryTest, FartherStripsMoveLess) {
    constexpr int type = 38, strips = 4;
    UseArt("marked");
    for (int strip = 0; strip < strips; ++strip) SaveStrip(type, strip, MarkedStrip(strip));
    Background::Load(type);

    const struct {
        int camera;
        int columns[strips];
    } cases[] = {{0, {0, 0, 0, 0}}, {1000, {100, 75, 169, 193}}, {-40, {20, 5, 2, 1}}};
    for (const auto &[camera, columns] : cases) {
        Camera::x = camera;
        const host::Pixels picture = Paint();
        for (int strip = 0; strip < strips; ++strip)
            EXPECT_EQ(FindColumn(picture, MarkOf(strip)), columns[strip]) << camera << ", strip " << strip;
    }
}

TEST_F(SceneryTest, IsLoadedAgainOnlyWhenSomethingChanged) {
    UseArt("missing");
    const auto hasTried = [] {  // whoever loads finds the sky's colour anew
        Background::Step();
        // Puts in a colour that loading replaces; if it is still there after a step, nothing was
        // loaded. The exchange also sets the trap for the next call.
        return std::exchange(Background::skyColour, unpainted) != unpainted;
    };
    Background::Load(38);
    EXPECT_TRUE(hasTried());
    EXPECT_FALSE(hasTried()) << "next step";
    Background::Load(38);
    EXPECT_FALSE(hasTried()) << "next map with the same scenery";
    TileMap::backgroundVariant = 1;
    Background::Load(38);
    EXPECT_TRUE(hasTried()) << "other variant";
    // Load isn't called after this: the step itself must notice that the option has changed, and
    // must do so once.
    ClientOptions::lowGraphicsAtStart = true;
    EXPECT_TRUE(hasTried()) << "low graphics";
    EXPECT_FALSE(hasTried()) << "still low graphics";
}

// The scenery of the login, for people to look at.
TEST_F(SceneryTest, LoginPictures) {
    for (auto [width, height, zoom] : {std::array{576, 330, 2}, std::array{720, 320, 1}}) {
        SetScreen(width, height, zoom);
        // Both rounds load type 38, and the second needs the art for its own zoom.
        TileMap::loadedBackgroundId = -1;
        Background::Load(38);
        const host::Pixels picture = Paint();
        EXPECT_EQ(FindColumn(picture, unpainted), -1);
        SavePicture(fmt::format("scenery-zoom{}", zoom), picture);
    }
    // UseArt isn't called here, so the ordinary resources are painted, and they must do so without
    // a line in the log.
    EXPECT_TRUE(LogLines().empty());
}

}  // namespace
