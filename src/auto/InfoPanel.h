#pragma once

class GraphicsContext;

// What the automation writes over the map: where the player is, what it is at, who is about. Not built yet.
class InfoPanel {
public:
    static void Paint(GraphicsContext &g) {}
};
