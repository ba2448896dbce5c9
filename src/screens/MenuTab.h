#pragma once

#include "gfx/Screen.h"

// The column of icons at the right edge of the game. Not built yet, but for where it stands.
class MenuTab {
public:
    static int GetIconX() { return Screen::width - 27; }
};
