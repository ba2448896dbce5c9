#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "gfx/Box.h"

class Character;
class GraphicsContext;
class Image;
class Item;

// A figure on its stand, between two columns of what it wears; there are two pages of them. Three tabs of the
// player's own panel show one in their left half.
class GearFigure {
public:
    static void LoadImages();
    void Reset() { page = 0; }

    // Each step: the thing that was tapped, if any.
    Ref<Item> TakeTap(const Character &whose);
    void Paint(GraphicsContext &g, const Character &whose) const;

    // The ground that a thing lies on, here and in the bag.
    static inline Ref<Image> cellImage;
    static void PaintThing(GraphicsContext &g, const Ref<Item> &item, const Box &cell);

private:
    static constexpr int rows = 5, slotsOnPage = 2 * rows;
    static Box PlaceOf(int slot);  // on its page
    Box Arrow() const;
    Ref<Item> ThingIn(const Character &whose, int slot) const;

    int page = 0;

    static inline Ref<Image> leftArrow, rightArrow, ground;
    static inline Table<Ref<Image>, 3> stands{};  // one look after the other
};
