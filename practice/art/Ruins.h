#pragma once

#include "practice/art/Stonework.h"

namespace art {

// What is left of a citadel. Each stands on the lower edge of its picture, and its upper edge, 4 pixels below
// the picture's, is as level as it must be to walk there.

Picture DrawRuinedWall(int width, int height, unsigned seed,
                       const Stone &stone);                       // 10 pixels more on each side
Picture DrawMoonGate(int width, int height, const Stone &stone);  // the same
Picture DrawArches(int height, const Stone &stone);               // 240 wide; they once brought the water
Picture DrawFallenColumns(const Stone &stone);                    // 136 x 104
Picture DrawGuardian(const Stone &stone);                         // 176 x 204
Picture DrawColumn(int width, int height, unsigned seed, const Stone &stone);

// Near the eye, and gone at once: 96 x 170. It is broken off below the way, where it hides nobody.
Picture DrawNearColumn(unsigned seed, const Stone &stone);

}  // namespace art
