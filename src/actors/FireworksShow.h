#pragma once

class GraphicsContext;

// Rockets over the scenery while a special notice runs.
class FireworksShow {
public:
    static void Paint(GraphicsContext &g) {}  // Not built yet.
};
