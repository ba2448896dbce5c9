#pragma once

class Character;
class GraphicsContext;

// How somebody is doing, below their figure: power, potential points or the order that a disciple follows,
// and bars for everything else.
class StatBars {
public:
    static void Paint(GraphicsContext &g, const Character &whose);
};
