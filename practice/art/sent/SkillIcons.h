#pragma once

#include "practice/art/Picture.h"

namespace art {

// What a skill does, on a field in its people's colour; as large as other icons. Numbers are the game's own
// for skills; one that it doesn't use shows a star.
Picture DrawSkillIcon(int skill);

}  // namespace art
