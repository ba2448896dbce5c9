#pragma once

#include <functional>
#include <string>
#include <vector>

#include "practice/art/Folder.h"
#include "practice/art/Palette.h"
#include "practice/art/Strip.h"

namespace art {

// What lies behind a map, far away. `ridge` gives the height of a hill's upper edge at each place.
using Ridge = std::function<float(float x)>;

// The strips behind the maps of one kind, the nearest first; each is painted on a thread of its own.
std::vector<Picture> SaveLayers(const Folder &folder, const std::string &kind,
                                const std::vector<std::function<Picture()>> &paint);

// A rounded one that swells to `height` around `middle`, for ridges to be made of.
float Hill(const Strip &strip, float x, float middle, float half, float height);

struct SkyTone {
    Colour high, low, glow, haze;  // from above down to the horizon
};
inline constexpr SkyTone dayLight{palette::skyHigh, palette::skyLow, palette::glow, palette::haze};
void PaintSky(Strip &strip, const SkyTone &tones);
void PaintHighClouds(Strip &strip, Colour colour, Dice &dice);  // thin ones

struct SeaTone {
    Colour haze, light, plain, deep;  // from the horizon to the shore
};
inline constexpr SeaTone blueSea{palette::haze, palette::seaLight, palette::sea, palette::seaDeep};
void PaintSea(Strip &strip, float horizon, const SeaTone &tones, Dice &dice);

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
