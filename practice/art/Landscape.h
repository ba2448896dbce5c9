#pragma once

#include <functional>

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"

namespace art {

// What lies behind a map, far away. `ridge` gives the height of a hill's upper edge at each place.
using Ridge = std::function<float(float x)>;

struct CloudTone {
    Colour light, soft, shade, glow;
};
inline constexpr CloudTone whiteClouds{palette::cloud, palette::cloudSoft, palette::cloudShade,
                                       palette::glow};

// A heap that fades out at its flat base.
void PaintCloud(Strip &strip, float x, float base, float width, float height, Dice &dice,
                const CloudTone &tones = whiteClouds);

// Limestone islands: steep, fluted, wooded on top. `distance` veils them, from 0 to 1.
void PaintIslands(Strip &strip, unsigned seed, int count, float base, float lowest, float highest,
                  float distance);

// Round crowns, one before the other.
void PaintWoods(Strip &strip, const Ridge &ridge, float depth, float misty, Dice &dice);

// Steps of rice on a hill, some of them flooded.
void PaintTerraces(Strip &strip, const Ridge &ridge, float seed);

void PaintVillage(Strip &strip, const Ridge &ridge, float middle, Dice &dice);

}  // namespace art
