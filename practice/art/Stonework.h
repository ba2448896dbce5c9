#pragma once

#include <algorithm>
#include <functional>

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

// How deep a place lies inside a form, in pixels; below 0 outside.
using Form = std::function<float(float x, float y)>;

// Hewn blocks in courses of this height, as far as the form goes.
struct Part {
    float left, top, right, bottom;
};
void PaintMasonry(Strip &strip, const Part &part, float course, const Stone &stone, const Form &form);

// A paved way, seen from slightly above, and the wall that carries it. `far` is its farther edge; its right
// end continues at its left one.
void PaintCauseway(Strip &strip, float far, float near, const Stone &stone);

// Drums one above the other, broken off at the top.
void PaintColumn(Strip &strip, float x, float foot, float half, float height, const Stone &stone, Dice &dice);

// A face as high as a house, hewn from the blocks of a tower. It smiles with closed eyes.
void PaintGuardian(Strip &strip, float x, float foot, float half, float height, const Stone &stone);

// Cloth on a pole, long in the wind. `high` is that of the pole.
void PaintBanner(Strip &strip, float x, float foot, float high, Colour light, Colour plain, Colour deep,
                 unsigned seed);

}  // namespace art
