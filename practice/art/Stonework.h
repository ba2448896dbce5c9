#pragma once

#include "practice/art/Strip.h"

namespace art {

// What is made of stone, by nature or by people long gone. Light falls from the upper right.

struct Stone {
    Colour shade, plain, light;
    Colour moss;  // what grows on it, or lies there
};

// So wide to each side; it stands on `foot`.
void PaintBoulder(Strip &strip, float x, float foot, float half, float height, const Stone &stone,
                  Dice &dice);

}  // namespace art
