#pragma once

#include "practice/art/Sketch.h"

namespace art::stickers {

inline constexpr int count = 39, width = 56, height = 50;

// A dumpling with many moods: what members of a clan send each other.
Sketch Draw(int number);

}  // namespace art::stickers
