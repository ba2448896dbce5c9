/*
 * Gives names to anchor values and keeps a table of 17 colours, looked up by position.
 */
#pragma once

#include "core/Array.h"

// The usual anchors, and the sky of each scenery.
class AnchorCombos {
public:
    // Sums of bits: the Top values share 16 and the Bottom ones 32, while left adds 4 and right 8.
    enum : int {
        Centre = 3,
        LeftCentre = 6,
        TopCentre = 17,
        TopLeft = 20,
        TopRight = 24,
        BottomCentre = 33,
        BottomLeft = 36,
        BottomRight = 40,
    };

    static constexpr Table<int, 17> BackgroundColours{
        {0x18B0F8, 0x1D92B6, 0x00A9E0, 0xF8F870, 0x18D89C, 0x31E8F7, 0x369493, 0x6ACEAD, 0xDEB06B, 0x82A7B8,
         0xF48B8C, 0x101010, 0xD4E6EB, 0xE8F8F8, 0x18D89C, 0x282848, 0x3E3E3E}};
};
