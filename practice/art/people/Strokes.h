#pragma once

#include <array>
#include <vector>

namespace art {

// How somebody moves to strike, shoot or help, a moment for each step of the game. The blow lands with the
// last one.
struct Step {
    struct Effect {
        int number = 0, x = 0, y = 0;  // 0 for none; seen from the feet, looking right
    };
    int body = 0;
    std::array<Effect, 3> sparks;
    Effect shot;  // 1 to 99 an arrow, from 100 on a dart
};
struct Stroke {
    int hit;  // the effect on whom it hits
    std::vector<Step> onGround, inAir;
};

// By number. The game itself knows some of them: 0 to 6, 14 to 20 and 28 to 34 are the blows of the three
// races, 63 to 69 and 107 to 113 those after a leap, 38 ends a teleport, 42 to 48 blind, 105 and 110 are a
// great beast's. 128 to 134 begin with a leap, and go on as 63 to 69.
std::vector<Stroke> AllStrokes();

}  // namespace art
