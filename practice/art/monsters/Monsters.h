#pragma once

#include <vector>

#include "practice/art/Animation.h"

namespace art {

// The monsters of the practice world by the number of their kind.
std::vector<int> MonsterIds();
Animation DrawMonster(int id);

}  // namespace art
