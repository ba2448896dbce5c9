/*
 * Lets each kind of weather run over a small meadow and checks that it changes the picture, or
 * that it doesn't where it has nothing of its own to paint. The fixture builds the map, camera and
 * background by hand, and the test moves the step counter and the camera itself. Paint draws the
 * same moment with or without weather, so a difference can come just from the weather.
 */
#include <fmt/format.h>

#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Figures.h"
#include "tests/support/Painted.h"
#include "ui/ClientOptions.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"

namespace {

struct WeatherTest : CanvasTest {
    // A meadow twice as wide as the view, with ground at its lower third.
    WeatherTest() {
        LoadFigures();
        // The sizes come first: CoverGround makes its array from the width and height in tiles.
        TileMap::width = 2 * Screen::width / TileMap::tileSize;
        TileMap::height = Screen::height / TileMap::tileSize + 1;
        TileMap::pixelWidth = TileMap::width * TileMap::tileSize;
        TileMap::pixelHeight = TileMap::height * TileMap::tileSize;
        Camera::Layout(-1, -1);
        Background::Load(0);
        WeatherEffect::layers.RemoveAllElements();
        CoverGround(TileMap::Ground);
    }

    static void CoverGround(TileMap::Flag with) {
        // A single row gets the flag, and the others stay empty. With a height of 15 it is row 10.
        const int ground = TileMap::height * 2 / 3;
        TileMap::tileFlags.assign(TileMap::width * TileMap::height, 0);
        for (int column = 0; column < TileMap::width; ++column)
            TileMap::tileFlags[column + ground * TileMap::width] = with;
    }

    static host::Pixels Paint(bool withWeather) {
        const int zoom = GraphicsContext::zoom;
        return Painted(Camera::viewWidth * zoom, Camera::viewHeight * zoom, [&](GraphicsContext &g) {
            Background::Paint(g);
            if (!withWeather) return;
            WeatherEffect::PaintAllBackground(g);
            // The background layers are painted in the view's own coordinates, what follows in
            // those of the map. Moved further up, this would shift them by the camera's place.
            g.Translate(-Camera::x, -Camera::y);
            WeatherEffect::PaintAllShips(g);
            WeatherEffect::PaintAllFalling(g);
            WeatherEffect::PaintAllLanded(g);
            WeatherEffect::PaintAllWaterLines(g);
        });
    }
};

// Every kind, while the camera moves. The pictures are for people to look at.
TEST_F(WeatherTest, ShowsItselfInPictures) {
    for (int kind = 0; kind <= 16; ++kind) {
        WeatherEffect::layers.RemoveAllElements();
        // Water lines get a water surface in place of the ground.
        CoverGround(kind == WeatherEffect::WaterLine ? TileMap::WaterSurface : TileMap::Ground);
        WeatherEffect::AddLayer(kind);
        bool wasSeen = false;
        const int patience = kind == WeatherEffect::Ship ? 1200 : 400;  // it comes when it likes
        for (int step = 1; step <= patience; ++step) {
            GameTime::stepCount = step;
            Camera::x = step % 300;
            WeatherEffect::UpdateAll();
            if (step % 200 == 0) SavePicture(fmt::format("weather-{}-{}", kind, step), Paint(true));
            // Compares at every 50th step until there is a difference; after that the two
            // paintings are saved. Ships get 24 chances, the others 8.
            if (step % 50 == 0 && !wasSeen) wasSeen = Paint(true).rgba != Paint(false).rgba;
        }
        const bool isLightning = kind == 3 || kind == 13 || kind == 14;  // the scenery's to paint
        // Kind 16 must show nothing either, like the three kinds of lightning.
        EXPECT_EQ(wasSeen, !isLightning && kind != 16) << kind;
    }
}

TEST_F(WeatherTest, StaysAwayWithLowGraphics) {
    ClientOptions::lowGraphicsAtStart = true;
    for (int kind = 0; kind <= 16; ++kind) WeatherEffect::AddLayer(kind);
    EXPECT_TRUE(WeatherEffect::layers.IsEmpty());
}

}  // namespace
