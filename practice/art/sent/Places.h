#pragma once

#include "practice/art/Picture.h"
#include "practice/land/Place.h"

namespace art {

// A whole map from far away, with so many pixels for each of its tiles.
Picture DrawMap(const land::Place &place, int tileSide);

}  // namespace art
