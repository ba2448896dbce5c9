#pragma once

#include "practice/art/Animation.h"

namespace art {

// An effect that nobody has drawn: a star that opens and closes, in a colour of its number's own.
Animation DrawTwinkle(int number);

}  // namespace art
