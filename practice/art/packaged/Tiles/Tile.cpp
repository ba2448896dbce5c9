/*
 * Holds the colours of each land and turns a land and a tile number into a picture. DrawTile picks
 * the land, and the switch picks the recipe: ground open on some sides, closed ground with things
 * painted on its earth, or a thing on an empty tile. Every call paints afresh and shares only the
 * constant table. The sheet is laid out by number, so giving a recipe another number also moves
 * its tile.
 */
#include "practice/art/packaged/Tiles/Tile.h"

#include <algorithm>
#include <array>

#include "practice/art/Palette.h"
#include "practice/art/packaged/Tiles/Ground.h"
#include "practice/art/packaged/Tiles/Things.h"

namespace art {
namespace {

using namespace palette;

// The order matters: TileSets returns the numbers in it, and the first land stands in for unknown
// ones. Earth, stone and ledge list their colours from light to dark, while turf written out here
// goes from dark to light. Each fringe width fits 24 a whole number of times, such as 4.8 five
// times; Ground rounds the count, so another width would come out stretched or squeezed.
const std::array terrains{
    // Fields and meadows.
    Terrain{.set = 1,
            .turf = greenLeaves,
            .earth = {0xC98F5E, 0xA66C48, 0x85513F, 0x653A3B},
            .stone = {0xC9B49A, 0xA08878, 0x74605F},
            .fringe = {2, 4.5f, true},
            .ledge = {woodLight, wood, woodDeep},
            .flower = paper,
            .otherFlower = petal},
    // The shore.
    Terrain{.set = 3,
            .turf = {0xA97848, 0xDDB070, 0xF3D796, 0xFFEDC0},
            .earth = {0xF0CD96, 0xDBAE76, 0xC08F60, 0x976850},
            .stone = {0xD6D9CF, 0xA5AFAE, 0x77828C},
            .fringe = {8, 3, false},
            .ledge = {0xD8C5A4, 0xA9917A, 0x75605A},
            .flower = 0xFFF3D6,
            .otherFlower = lacquerLight},
    // Caves.
    Terrain{.set = 4,
            .turf = {0x1D4658, 0x2C7476, 0x4CAE98, 0x98E2BC},
            .earth = {0x8B80AC, 0x675C8E, 0x4C4372, 0x372F57},
            .stone = {0xB4ACD4, 0x877DB0, 0x5C5386},
            .fringe = {4, 5, false},
            .ledge = {0xA99FCB, 0x7B71A4, 0x524A7B},
            .flower = 0x9CF2EE,
            .otherFlower = 0xD9A6FF},
    // The island of the coral folk.
    Terrain{.set = 5,
            .turf = {0x1D6274, 0x2B9894, 0x5ECCB0, 0xB2F0CF},
            .earth = {0xF2AE96, 0xDB877D, 0xB5656C, 0x8B4B60},
            .stone = {0xFFE3D2, 0xEDB5A6, 0xB97A80},
            .fringe = {4.8f, 5, false},
            .ledge = {0xFFDCC4, 0xE7A492, 0xA9656F},
            .flower = 0xFFE38A,
            .otherFlower = 0xFF9EC0},
    // Meadows by night.
    Terrain{.set = 7,
            .turf = {0x17426A, 0x24648A, 0x3F93A4, 0x8CD0C0},
            .earth = {0x6F6390, 0x564C7C, 0x413A66, 0x302C52},
            .stone = {0xA8B0D0, 0x7C84B0, 0x555C8C},
            .fringe = {2, 4.5f, true},
            .ledge = {0xB09AB0, 0x7C6488, 0x4E3E66},
            .flower = 0xF4ECFF,
            .otherFlower = 0xE8A8D8},
    // Clouds that carry whoever trusts them.
    Terrain{.set = 8,
            .turf = {0x8FA9DC, cloudShade, cloudSoft, cloud},
            .earth = {0xD3E2F8, 0xBBD0F1, 0xA3BCE8, 0x8AA3DA},
            .stone = {0xF3F8FF, 0xD6E3F7, 0xB3C8EC},
            .fringe = {8, 6, false},
            .ledge = {0xFFFDF4, 0xE0D3D8, 0xA095B4},
            .flower = petal,
            .otherFlower = gold},
    // The island of the star folk, bare and warm.
    Terrain{.set = 9,
            .turf = {0x97552F, 0xC98639, 0xEDBC55, 0xFCE38F},
            .earth = {0xE79563, 0xC76B45, 0x9E4C3A, 0x743638},
            .stone = {0xF3CDA2, 0xD09A78, 0x93625A},
            .fringe = {2.4f, 3.2f, true},
            .ledge = {0xF0CFA4, 0xC8936F, 0x85564E},
            .flower = cloud,
            .otherFlower = lacquerLight},
};

Picture Draw(const Terrain &terrain, int number) {
    // The number doubles as the variant, so tiles with the same open sides, such as 1 and 41,
    // still differ in grain and strokes.
    const auto variant = static_cast<unsigned>(number);
    // The lambda returns a copy of the picture, and has to: Drawn gives a reference into the
    // Ground, which is gone once the lambda ends.
    auto ground = [&](int open) { return Ground(terrain, open, variant).Drawn(); };
    // Takes any number of painters. Nothing is open, so earth fills the tile, and the painters run
    // over it from left to right, later ones on top.
    auto inside = [&](auto... bury) {
        Ground ground(terrain, 0, variant);
        (bury(ground.Brush()), ...);
        return ground.Drawn();
    };
    auto thing = [&](auto paint) {
        Strip tile(tileSize, tileSize, variant);
        paint(tile);
        return tile.Drawn();
    };
    // The painter runs after stone has returned, so the numbers are captured by copy; only the
    // land, which lives on, is held by reference.
    auto stone = [&](float x, float y, float radiusX, float radiusY) {
        return [=, &terrain](Strip &tile) { PaintStone(tile, terrain, x, y, radiusX, radiusY, variant); };
    };
    auto clods = [&](Strip &tile) { PaintClods(tile, terrain, variant); };

    auto wet = [&](int side) { return [=, &terrain](Strip &tile) { PaintShore(tile, terrain, side); }; };

    switch (number) {
        case 1:
        case 2:
        case 3:
        case 41:
        case 42:
        case 43:
        case 44:
        case 45: return ground(openAbove);
        case 4: return ground(openAbove | openLeft);
        case 5: return ground(openAbove | openRight);
        case 6: return ground(openAbove | openLeft | openRight);

        case 7:
        case 46:
        case 47:
        case 48: return inside(clods);
        case 8: return inside(stone(11, 12, 6.5f, 4.6f));
        case 49: return inside([&](Strip &tile) { PaintRoot(tile, terrain); });
        case 50: return inside([&](Strip &tile) { PaintBone(tile, terrain); });
        case 51: return inside(stone(7, 8, 3, 2.2f), stone(14, 14, 4.4f, 3.2f), stone(6.5f, 16.5f, 2, 1.5f));
        case 54: return inside(wet(0));
        case 55: return inside(wet(-1));
        case 56: return inside(wet(1));
        // The top comes second, so its stones lie over the wet strip of the side.
        case 57: return inside(wet(-1), wet(0));
        case 58: return inside(wet(1), wet(0));
        // The same wide stone, 15 to each side, is centred on the right border here and on the
        // left border in 53, so each tile shows one half.
        case 52: return inside(stone(24, 12, 15, 6.4f));
        case 53: return inside(stone(0, 12, 15, 6.4f));

        case 9: return ground(openLeft);
        case 10: return ground(openRight);
        case 11: return ground(openLeft | openRight);
        case 12: return ground(openBelow);
        case 13: return ground(openBelow | openLeft);
        case 14: return ground(openBelow | openRight);
        case 15: return ground(openBelow | openLeft | openRight);

        case 16: return thing([&](Strip &tile) { PaintLedge(tile, terrain, true, false); });
        case 17:
        case 18: return thing([&](Strip &tile) { PaintLedge(tile, terrain, false, false); });
        case 19: return thing([&](Strip &tile) { PaintLedge(tile, terrain, false, true); });
        case 20: return thing([&](Strip &tile) { PaintLedge(tile, terrain, true, true); });
        case 21: return ground(openAbove | openBelow | openLeft);
        case 22: return ground(openAbove | openBelow);
        case 23: return ground(openAbove | openBelow | openRight);
        case 24: return ground(openAbove | openBelow | openLeft | openRight);
        case 25: return thing([&](Strip &tile) { PaintBridge(tile, terrain); });

        case 31: return thing([&](Strip &tile) { PaintVine(tile, terrain); });
        // The seeds are fixed, so the flowers stand at the same places in every land.
        case 32: return thing([&](Strip &tile) { PaintFlowers(tile, terrain, terrain.flower, 3); });
        case 33: return thing([&](Strip &tile) { PaintFlowers(tile, terrain, terrain.otherFlower, 8); });
        case 34: return thing([&](Strip &tile) { PaintTuft(tile, terrain, 7); });
        case 35: return thing([&](Strip &tile) { PaintTuft(tile, terrain, 15); });
        case 36: return thing([&](Strip &tile) { PaintPebbles(tile, terrain); });
        case 37: return thing([&](Strip &tile) { PaintMushrooms(tile, terrain); });

        // Without an open top there is no turf, only earth with the foot of a wall in one upper
        // corner.
        case 38: return ground(openAboveLeft);
        case 39: return ground(openAboveRight);
        case 40: return thing([&](Strip &tile) { PaintCrate(tile, terrain); });
        // Numbers without a recipe, such as 26 to 30, still give a picture of full size, since the
        // sheet is measured by its first tile.
        default: return Picture(tileSize * Strip::scale, tileSize * Strip::scale);
    }
}

}  // namespace

std::vector<int> TileSets() {
    std::vector<int> sets;
    for (const Terrain &terrain : terrains) sets.push_back(terrain.set);
    return sets;
}

// An unknown set, such as 2, gets the first land instead of an error. Of two lands with the same
// number only the first would be found.
Picture DrawTile(int set, int number) {
    const auto terrain = std::ranges::find(terrains, set, &Terrain::set);
    return Draw(terrain == terrains.end() ? terrains.front() : *terrain, number);
}

}  // namespace art
