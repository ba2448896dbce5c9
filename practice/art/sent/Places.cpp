/*
 * Paints a whole map as one small picture. DrawMap lays down a sky that depends on the scenery,
 * then the things of layer 1, the tiles, and the things of layers 2 and 3, so that later ones
 * cover earlier ones. Pictures of tiles and things are shrunk and coarsened by Reduced once, then
 * kept for the rest of the call.
 */
#include "practice/art/sent/Places.h"

#include <algorithm>
#include <map>

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Decorations/Decoration.h"
#include "practice/art/packaged/Tiles/Tile.h"

namespace art {
namespace {

using namespace palette;

struct Air {
    Colour high, low, ground;
};

Air AirOf(int scenery) {
    switch (scenery) {
        case 2: return {skyLow, 0x86D6DF, 0xF3D796};
        case 4: return {0x7FD6CC, 0xD3F3EA, 0x5FB5AE};
        case 8: return {0xC98AB0, 0xFFD9A0, 0xD98C66};
        case 15: return {0x282848, 0x3E5E8E, 0x33305E};
        default: return {skyHigh.Mix(skyLow, 0.5f), haze, 0x7DB88A};
    }
}

// Small, and with fewer colours: a whole map goes into one short message.
Picture Reduced(const Picture &drawn, int width, int height) {
    Picture picture = drawn.ScaledTo(width, height);
    const auto coarse = [](std::uint8_t &value) {
        // Keeps the upper five bits and copies the top three into the gap, so that 0 stays 0 and
        // 255 stays 255; 200 becomes 200 | 6 = 206.
        value = static_cast<std::uint8_t>((value & 0xF8) | value >> 5);
    };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            Colour &colour = picture.At(x, y);
            coarse(colour.r);
            coarse(colour.g);
            coarse(colour.b);
        }
    }
    return picture;
}

}  // namespace

Picture DrawMap(const land::Place &place, int tileSide) {
    const int columns = place.tiles.Width(), rows = place.tiles.Height();
    Picture map(columns * tileSide, rows * tileSide);
    const Air air = AirOf(place.plan.scenery);
    for (int y = 0; y < map.Height(); ++y) {
        const float down = static_cast<float>(y) / static_cast<float>(map.Height());
        // The sky blends from high to low over the upper 55 percent, and the ground colour comes
        // in between 50 and 72, so the two overlap without a hard line.
        map.Fill(0, y, map.Width(), 1,
                 air.high.Mix(air.low, Smooth(0, 0.55f, down)).Mix(air.ground, Smooth(0.5f, 0.72f, down)));
    }

    // At least one pixel, so that a narrow thing does not shrink to nothing.
    auto small = [&](int pixels) { return std::max(1, pixels * tileSide / land::tileSize); };
    std::map<land::Thing, Picture> things;
    auto drawThings = [&](int layer) {
        for (const auto &[thing, column, row] : place.things) {
            const land::Decoration &decoration = land::DecorationOf(thing);
            if (decoration.layer != layer) continue;
            Picture &picture = things[thing];
            // A new entry in the map is an empty picture, so a width of 0 means it has yet to be
            // drawn.
            if (picture.Width() == 0)
                picture = Reduced(DrawDecoration(thing), small(decoration.width), small(decoration.height));
            // Hanging things start at the top of their cell. Others stand on its bottom and sink
            // in by a third of a tile: with side 6, row 4 and height 10 the top is 30 - 10 + 2 =
            // 22.
            const int top =
                decoration.hangs ? row * tileSide : (row + 1) * tileSide - picture.Height() + tileSide / 3;
            map.Draw(picture, column * tileSide + tileSide / 2 - picture.Width() / 2, top);
        }
    };

    std::map<int, Picture> tiles;
    drawThings(1);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const int number = place.tiles.At(column, row);
            if (number == 0) continue;
            // These numbers become flat squares in two alternating blues and skip DrawTile.
            constexpr int firstWater = 26, lastWater = 29;
            if (number >= firstWater && number <= lastWater) {
                map.Fill(column * tileSide, row * tileSide, tileSide, tileSide, number % 2 ? seaDeep : sea);
                continue;
            }
            Picture &tile = tiles[number];
            if (tile.Width() == 0) tile = Reduced(DrawTile(place.plan.tileSet, number), tileSide, tileSide);
            map.Draw(tile, column * tileSide, row * tileSide);
        }
    }
    drawThings(2);
    drawThings(3);
    return map;
}

}  // namespace art
