#pragma once

#include <optional>
#include <string>

#include "practice/art/Picture.h"

namespace art {

// Strips of frames that clients ask for by name. Nothing for what they draw themselves when there is none.
struct NamedStrip {
    Picture picture;
    int frames;
};
std::optional<NamedStrip> DrawNamed(const std::string &name);

}  // namespace art
