#pragma once

#include <map>
#include <vector>

#include "practice/art/people/Album.h"

namespace art {

// The small effects that play on and around people, by their number. Each step of the game shows the next
// picture of the list; places are seen from where the game starts the effect, mostly the feet.
using SparkTable = std::map<int, std::vector<Album::Frame>>;
SparkTable DrawSparks(Album &album);

// Numbers above those that the game itself uses: what strokes leave in the air, by race.
namespace spark {
inline constexpr int swing = 174, kick = 177, gather = 180, muzzle = 183, hit = 186, flash = 189,
                     shield = 190;
inline constexpr int last = 190;
}  // namespace spark

}  // namespace art
