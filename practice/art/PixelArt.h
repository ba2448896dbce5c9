#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "practice/art/Picture.h"

namespace art {

// A picture from rows of letters, one a pixel; "." is clear. The letters are the palette's:
//   k ink, K black, w white, p paper
//   y Y Q gold, light, deep      r R D lacquer, light, deep    n N M wood, light, deep
//   g G F leaf, light, deep      b B V sea, light, deep        c C cloud soft, shade
Picture FromLetters(std::string_view rows);

// How many whole pixels (x, y) lies inside a box with round corners; below 0 outside.
int Inset(int x, int y, int width, int height, float radius);

// A round-cornered box: a colour for each pixel from the edge inwards, then `fill` by its row.
Picture Box(int width, int height, float radius, const std::vector<Colour> &rim,
            const std::function<Colour(int y)> &fill);

}  // namespace art
