#include "practice/art/sent/Places.h"

#include <algorithm>
#include <cmath>

#include "practice/art/Garden.h"
#include "practice/art/Strip.h"

namespace art {

using namespace palette;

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
