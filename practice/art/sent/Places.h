#pragma once

#include "practice/art/Picture.h"

namespace art {

// A whole map seen from far away: hills, water and a village, another one for each number. With Strip::scale
// pixels for each logical one.
Picture DrawLandscape(int number);

}  // namespace art
