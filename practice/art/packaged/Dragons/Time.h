#pragma once

#include <cmath>
#include <numbers>

namespace art {

inline constexpr float degrees = 180 / std::numbers::pi_v<float>;

inline float Sine(float turns) {
    return std::sin(2 * std::numbers::pi_v<float> * turns);
}

// When the balls have gathered, the light bursts, and the dragon begins to come out of it.
inline constexpr float burst = 1.5f;

}  // namespace art
