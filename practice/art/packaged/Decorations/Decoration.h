#pragma once

#include "practice/art/Picture.h"
#include "practice/land/Decoration.h"

namespace art {

// As large as land::DecorationOf says, with Strip::scale pixels for each logical one.
Picture DrawDecoration(land::Thing thing);

}  // namespace art
