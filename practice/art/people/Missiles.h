#pragma once

#include <vector>

#include "practice/art/people/Album.h"

namespace art {

// What flies through the air when somebody strikes from afar. Pictures point to the right, half and wholly
// upwards; the game turns them.
struct Dart {
    int stepsPerTick, glowChance;
    std::vector<int> tail, trail, glowEven, glowOdd;  // by age
    std::vector<std::vector<int>> head, glowHead;     // by moment and direction
};
std::vector<Dart> DrawDarts(Album &album);

struct Arrow {
    int straight, slanted, diagonal;
};
std::vector<Arrow> DrawArrows(Album &album);

}  // namespace art
