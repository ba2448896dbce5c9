#pragma once

#include <vector>

#include "practice/art/Picture.h"
#include "practice/art/Shape.h"

namespace art {

struct Tint {
    Colour light, plain, deep;

    Tint Behind() const { return {plain, plain.Mix(deep, 0.55f), deep.Darker(0.12f)}; }  // farther limbs
};

// A cartoon that knows its size before it is painted: forms in ink lines, lit from the upper right. What is
// added later lies on top. Positions are logical pixels about any point.
class Sketch {
public:
    static constexpr float ink = 0.75f;  // how thick the line around a form is

    // `relief` is how broad its light and shade are.
    void Form(Shape shape, const Tint &tint, float relief = 1.2f, float line = ink);
    void Mark(Shape shape, Colour colour, float soft = 0);  // on the last form, never beyond its edge
    void Free(Shape shape, Colour colour, float soft = 0);  // a glint, a glow: no line, no shade

    void Fade() { isFaded = true; }  // to a pale memory of itself

    // Leans about (0, 0), forwards by an angle, and stretches: everything that was added as one body.
    void Stand(float lean, float wide, float high);

    Extent Around() const;

    // The part whose upper left corner is (x, y), with so many real pixels for each logical one.
    Picture Painted(int x, int y, int width, int height, int scale) const;

private:
    struct Layer {
        enum Kind { form, mark, free } kind;
        Shape shape;
        Tint tint;
        float relief, soft, line;

        Colour Lit(Point point, Point light) const;
    };

    Extent Standing(const Extent &box) const;  // around a part of the body, once that leans

    std::vector<Layer> layers;
    Extent around;  // before it leans
    bool isFaded = false;
    float lean = 0, wide = 1, high = 1;
};

}  // namespace art
