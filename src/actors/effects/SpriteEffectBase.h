#pragma once

#include "core/ObjectList.h"

class GraphicsContext;

// A small thing that runs by itself: what is said in popups, effects on the map and on panels. It stands in
// one of the lists, and takes itself out at its end.
class SpriteEffectBase : public virtual Object {
public:
    virtual void Update() {}
    virtual void Paint(GraphicsContext &g) const {}
    virtual bool IsOrnament() const { return false; }  // shows, and isn't missed where there are many

    using List = ObjectList<Ref<SpriteEffectBase>>;
    static inline List popups, mapEffects, panelEffects;

    static void RemovePopups() { popups.RemoveAllElements(); }  // they go with their menu or answer
    static void RemoveAll();                                    // for another map
    static void UpdateAll();

    // The popups are the canvas's to paint.
    static void PaintMapEffects(GraphicsContext &g) { PaintList(g, mapEffects); }  // in map pixels
    static void PaintPanelEffects(GraphicsContext &g) { PaintList(g, panelEffects); }

private:
    static void PaintList(GraphicsContext &g, const List &list);
};
