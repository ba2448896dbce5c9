#pragma once

#include "practice/art/Picture.h"

// The one set of colours that everything is drawn with: warm light, violet shadows, lacquer, gold and jade.
namespace art::palette {

inline constexpr Colour ink = 0x3B2136;  // outlines

inline constexpr Colour skyHigh = 0x3C9FE6, skyLow = 0x9BDCF7, glow = 0xFFF1CF, haze = 0xCFE9F2;
inline constexpr Colour cloud = 0xFFFFFF, cloudSoft = 0xE2EEFB, cloudShade = 0xA9C5EC;

inline constexpr Colour rockFar = 0x86B8D8, rockLight = 0xB7CBD0, rock = 0x7E9FB5, rockShade = 0x56789C;
inline constexpr Colour sea = 0x7CCBD9, seaLight = 0xBDEBEB, seaDeep = 0x4FAFC4;

inline constexpr Colour leafLight = 0xC4E56B, leaf = 0x7CC65A, leafDeep = 0x3F9A5C, leafShade = 0x226659;
inline constexpr Colour rice = 0xF2DC7A, riceDeep = 0xD9B552;
inline constexpr Colour shadow = 0x2C7C5A;  // where near scenery ends

inline constexpr Colour goldLight = 0xFFF0A8, gold = 0xFFC93F, goldDeep = 0xD98A2B;
inline constexpr Colour lacquerLight = 0xFF8A62, lacquer = 0xE0483E, lacquerDeep = 0x9C2A3B;
inline constexpr Colour woodLight = 0xD9A066, wood = 0xA9683F, woodDeep = 0x6B3E34;
inline constexpr Colour petal = 0xFFB3C7, petalDeep = 0xF0749A;
inline constexpr Colour paper = 0xFFF6E3;

}  // namespace art::palette
