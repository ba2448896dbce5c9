#pragma once

class GraphicsContext;

// The running effects of the map, painted layer by layer between the parts of the world.
class EffectList {
public:
    static void PaintLayer4(GraphicsContext &g) {}                                    // Not built yet.
    static void PaintNegativeLayerAt(GraphicsContext &g, int x, int y, int layer) {}  // Not built yet.
    static void RemoveAll() {}                                                        // Not built yet.
};
