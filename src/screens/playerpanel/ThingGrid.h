#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "gfx/Box.h"
#include "ui/ScrollList.h"

class GraphicsContext;
class Item;

// The bag or the chest in cells, in the panel's right half.
class ThingGrid {
public:
    void ScrollToTop() { list.targetY = 0; }

    // Each step: the thing that was tapped, if any.
    Ref<Item> TakeTap(const Array<Ref<Item>> &things);
    void Paint(GraphicsContext &g, const Array<Ref<Item>> &things) const;

private:
    static constexpr int columns = 6, gap = 5;
    static Box Area();
    Box PlaceOf(int index) const;  // as it is scrolled
    void LayOut(int things);

    ScrollList list;
};
