#include "practice/art/sent/Places.h"

#include <algorithm>
#include <cmath>

#include "practice/art/Garden.h"
#include "practice/art/Strip.h"

namespace art {

using namespace palette;

Picture DrawDecoration(int number) {
    const auto seed = static_cast<unsigned>(number);
    Dice dice(seed + 1);
    constexpr int kinds = 6;
    const int kind = number % kinds;
    if (kind == 0) {
        Strip bush(72, 28, seed);
        PaintBush(bush, 36, 27, 40, greenLeaves, dice);
        return bush.Drawn();
    }
    if (kind == 1) {
        Strip house(112, 112, seed);
        PaintHouse(house, 56, 111, 84, 1 + number / kinds % 2);
        return house.Drawn();
    }
    if (kind == 2) {
        Strip lantern(32, 72, seed);
        lantern.Polygon({{7, 71}, {7.4f, 6}, {9.6f, 6}, {10, 71}}, woodDeep);
        lantern.Polygon({{8.5f, 71}, {8.5f, 6}, {9.6f, 6}, {10, 71}}, wood);
        lantern.Polygon({{4, 9}, {4, 6.6f}, {24, 4}, {24, 6.4f}}, woodDeep);
        PaintLantern(lantern, 21, 20, 7);
        return lantern.Drawn();
    }
    Strip tree(136, 108, seed);
    if (kind == 3) {
        PaintPalm(tree, 68, 106, 88, dice);
    } else {
        PaintTree(tree, 68, 106, 92, kind == 4 ? greenLeaves : blossoms, dice);
    }
    return tree.Drawn();
}

Picture DrawLandscape(int number) {
    const auto seed = static_cast<unsigned>(number) + 5;
    Strip land(320, 128, seed);
    Dice dice(seed);
    auto hills = [&](float x) { return 44 + 40 * land.Noise(x, 900, 90, 3); };
    auto ground = [&](float x) { return 84 + 26 * land.Noise(x, 300, 130, 2); };
    land.Paint([&](float x, float y) {
        const float farHills = y - hills(x), near = y - ground(x);
        Colour colour = skyHigh.Mix(skyLow, Smooth(0, 60, y)).Mix(glow, 0.6f * Smooth(40, 90, y));
        colour = colour.Mix(leafDeep.Mix(skyLow, 0.45f), Smooth(-0.2f, 0.2f, farHills));
        colour = colour.Mix(leaf.Mix(leafLight, Smooth(4, 0, near)), Smooth(-0.2f, 0.2f, near));
        return colour.Mix(woodLight, Smooth(6, 7, near)).Mix(wood, Smooth(12, 24, near));
    });
    const float village = dice.Between(70, 250);
    for (int i = 0; i < 14; ++i) {
        const float x = dice.Between(12, 308);
        if (std::abs(x - village) < 34) continue;
        PaintTree(land, x, ground(x) + 1, dice.Between(12, 22), i % 4 ? greenLeaves : blossoms, dice);
    }
    for (int house = -1; house <= 1; ++house) {
        const float x = village + static_cast<float>(house) * 23;
        PaintHouse(land, x, ground(x) + 2, house ? 19 : 23, house ? 1 : 2);
    }
    return land.Drawn();
}

}  // namespace art
