#pragma once

#include "host/Bytes.h"
#include "practice/art/Picture.h"

namespace practice {

// A picture drawn with art::Strip::scale pixels for each logical one, as a client with this zoom shows it.
Bytes PngForZoom(const art::Picture &picture, int zoom);

}  // namespace practice
