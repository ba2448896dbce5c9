#pragma once

#include <cstdint>
#include <vector>

// What files, records, messages and pictures are made of. Whoever reads one decides what its sign means.
using Bytes = std::vector<std::uint8_t>;
