#pragma once

#include "core/Array.h"
#include "gfx/Box.h"

// Who lies where over the game. Once a step everybody takes a place, in the order of Hud::LayOut; whoever
// comes later makes way.
class Room {
public:
    enum Column { Left, Middle, Right };

    static void Clear();
    static void Take(Column column, const Box &place);

    // The wanted place, as far down as it takes to be free in its column. In the middle it also keeps clear
    // of the sides: there it may become narrower, by up to a half.
    static Box Free(Column column, Box wanted);
    static Box Between(int top, int bottom);  // the sides
};
