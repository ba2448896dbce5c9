#pragma once

#include "core/ObjectList.h"

class EffectInstance;
class GraphicsContext;

// The running effects of the map, painted layer by layer between the parts of the world. Those of a character
// stand in its own list.
class EffectList {
public:
    static void Add(Ref<EffectInstance> effect);
    static Ref<EffectInstance> Play(int id, int x, int y, int layer, int loops = 1);  // and then it is gone
    static void Remove(const Ref<EffectInstance> &effect);
    static void RemoveById(int id);  // the first of them
    static Ref<EffectInstance> FindById(int id);
    static void RemoveAll();  // for another map

    static void UpdateAll();

    static void PaintLayer1(GraphicsContext &g) { PaintLayer(g, 1); }  // behind the ground
    static void PaintLayer2(GraphicsContext &g) { PaintLayer(g, 2); }  // behind the actors
    static void PaintLayer3(GraphicsContext &g) { PaintLayer(g, 3); }  // before them
    static void PaintLayer4(GraphicsContext &g) { PaintLayer(g, 4); }  // over the whole screen

    // Those that stand with a strip of the scenery.
    static void PaintNegativeLayerAt(GraphicsContext &g, int x, int y, int strip) {
        PaintLayer(g, -strip, x, y);
    }

private:
    static void PaintLayer(GraphicsContext &g, int layer, int dx = 0, int dy = 0);

    static inline ObjectList<Ref<EffectInstance>> activeEffects;
};
