#pragma once

class GraphicsContext;

// Who of the player's clan is beyond the edges of the view, and how they fare: a list at either side. There
// is room for the first few.
class Clanmates {
public:
    static void Place();
    static void Paint(GraphicsContext &g);
};
