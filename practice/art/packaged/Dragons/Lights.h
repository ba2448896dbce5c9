#pragma once

#include "practice/art/packaged/Dragons/Dragon.h"

namespace art {

// The seven balls, the light that they burst into, and what drifts about the dragon.
class Lights {
public:
    Lights(const Dragon &dragon, const DragonDrawings &drawings) : dragon(dragon), drawings(drawings) {}

    void HangBehind(Figure &figure) const;  // the dragon
    void HangBefore(Figure &figure) const;

    // With the dragon.
    void Surround(Figure::Motion &motion) const;   // as it breathes
    void Open(Figure::Motion &motion) const;       // as it comes
    void FallApart(Figure::Motion &motion) const;  // as it leaves

    // The balls alone.
    void HangBalls(Figure &figure) const;
    void Wait(Figure &figure) const;
    void Burst(Figure &figure) const;

private:
    void Drift(Figure::Motion &motion, const Figure::Motion::Wave &presence) const;

    const Dragon &dragon;
    const DragonDrawings &drawings;
};

}  // namespace art
