#pragma once

#include "practice/art/Picture.h"

namespace art {

// Things to carry and to wear, each in four colours; beyond the last they start anew. Neighbours differ.
// Drawn with Strip::scale pixels for each logical one.
inline constexpr int iconCount = 64;
inline constexpr int iconSize = 20;
Picture DrawIcon(int number);

// Things with a look of their own, by the numbers that clients ask for them with.
enum Ware {
    LeatherShirt = 570,
    LeatherTrousers,
    LacquerShirt,
    LacquerTrousers,
    JadeShirt,
    JadeTrousers,
    FestiveShirt,
    FestiveTrousers,
    NightShirt,
    NightTrousers,
    BambooGloves,
    GrassShoes,
    FruitBasket,
    WoodenSword,
    BlueCapsule,
    VioletCapsule,
    RiceCake,
    LotusTea,
    GingerSweet,
    Coconut,
    PomeloSoup,
    GoldBar,
    CloudSeed,
    Whetstone,
    BabyDragon
};
Picture DrawWare(Ware ware);

Picture DrawGuide();  // the face of whoever talks to the player
Picture DrawDragon(Colour light, Colour scales, Colour deep, Colour mane);
Picture DrawDaisy();
Picture DrawMoth();
Picture DrawFlag(Colour cloth, Colour fold, Colour star);

}  // namespace art
