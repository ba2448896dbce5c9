#pragma once

#include <cstdint>

namespace host {

// Uniform random numbers; each thread draws from its own generator.
std::uint32_t RandomBits();

}  // namespace host
