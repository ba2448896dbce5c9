#pragma once

#include <vector>

#include "practice/art/Picture.h"

namespace art {

// The pieces that maps are put together from, see practice/land/Tiles.h. The same number is the same piece in
// every set; each set is another kind of land. With Strip::scale pixels for each logical one.
inline constexpr int tileCount = 58;
std::vector<int> TileSets();
Picture DrawTile(int set, int number);

}  // namespace art
