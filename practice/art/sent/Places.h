#pragma once

#include "practice/art/Picture.h"

namespace art {

// With Strip::scale pixels for each logical one.

// A tree, a house or something else that stands on a map, with its foot on the lower edge.
Picture DrawDecoration(int number);

// A whole map seen from far away: hills, water and a village, another one for each number.
Picture DrawLandscape(int number);

}  // namespace art
