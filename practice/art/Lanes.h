#pragma once

namespace art {

// Four numbers that are worked on at once.
using Lanes = float __attribute__((vector_size(16)));

}  // namespace art
