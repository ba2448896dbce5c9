/*
 * Paints a character between two columns of item cells and tells which worn item was tapped. The
 * one state of a figure is its page, which selects the part of bodyItems that the cells show; the
 * images are shared by all figures. TakeTap and Paint get their places from the same methods, so
 * what is tapped is what was drawn, provided that the page did not change in between. LoadImages
 * goes first, because cells and arrow are measured by the images.
 */
#include "screens/playerpanel/GearFigure.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/effects/EffectInstance.h"
#include "actors/items/Item.h"
#include "actors/items/ItemPainter.h"
#include "auto/EquipmentSetHotkeys.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/Pointer.h"
#include "world/TileMap.h"

void GearFigure::LoadImages() {
    cellImage = PlayerPanel::Load("btnItem");
    leftArrow = PlayerPanel::Load("left");
    rightArrow = PlayerPanel::Load("right");
    ground = PlayerPanel::Load("bgplayer");
    for (int i = 0; i < std::ssize(stands); ++i) stands[i] = PlayerPanel::Load(fmt::format("tile{}", i));
}

// Cells are smaller where the screen is too low for them.
Box GearFigure::PlaceOf(int slot) {
    constexpr int margin = 4, gap = 2;
    const Box left = PlayerPanel::Left();
    // From the first cell's top down to what lies below the figure. Five cells have four gaps, so
    // one gap is added before dividing: a room of 128 gives 130 / 5 - 2 = 24, and 5 * 24 + 4 * 2
    // is 128 again.
    const int room = PlayerPanel::BelowFigure().y - left.y - margin;
    const int size = std::min(GraphicsContext::GetImageHeight(cellImage), (room + gap) / rows - gap);
    // Slots 0 to 4 go down the left side and 5 to 9 down the right: slot 7 is the third cell at
    // the right.
    return {slot < rows ? left.x + margin : left.Right() - margin - size,
            left.y + margin + slot % rows * (size + gap), size, size};
}

// Beside the figure, on the side where the other page lies.
Box GearFigure::Arrow() const {
    constexpr int distance = 40, aboveMiddle = 20;
    const Box left = PlayerPanel::Left();
    // The left arrow's size serves for both, so the right one is placed and tapped as if it were
    // equally large.
    const int width = GraphicsContext::GetImageWidth(leftArrow),
              height = GraphicsContext::GetImageHeight(leftArrow);
    const int middle = left.x + left.width / 2 + (page == 0 ? distance : -distance);
    return {middle - width / 2, left.y + left.height / 2 - aboveMiddle - height / 2, width, height};
}

// Slot 3 on the second page is bodyItems[13]. An index past the end, an empty place and an item
// without its template all give null, so callers have one case to test.
Ref<Item> GearFigure::ThingIn(const Character &whose, int slot) const {
    const int index = page * slotsOnPage + slot;
    const Ref<Item> item = whose.bodyItems.Has(index) ? whose.bodyItems[index] : nullptr;
    return item && item->itemTemplate ? item : nullptr;
}

Ref<Item> GearFigure::TakeTap(const Character &whose) {
    constexpr int reach = 8;  // an arrow is smaller than a finger
    const Box arrow = Arrow();
    if (Pointer::IsTapIn(
            {arrow.x - reach, arrow.y - reach, arrow.width + 2 * reach, arrow.height + 2 * reach})) {
        page = 1 - page;
        // Cleared before the cells are asked, or the same tap could also take an item of the page
        // just turned to.
        Pointer::Clear();
    }
    for (int slot = 0; slot < slotsOnPage; ++slot) {
        const Ref<Item> item = ThingIn(whose, slot);
        if (!item || !Pointer::IsTapIn(PlaceOf(slot))) continue;
        // Used up here, so that nothing asked later in this step takes it again.
        Pointer::Clear();
        return item;
    }
    return nullptr;
}

void GearFigure::Paint(GraphicsContext &g, const Character &whose) const {
    constexpr int frame = 0x19162E, stepsPerStand = 100;
    const Box left = PlayerPanel::Left();
    const int middle = left.x + left.width / 2, centre = left.y + left.height / 2;
    g.SetColor(frame);
    g.FillRoundedCornerRect(left.x, left.y, left.width, left.height, 4);
    g.DrawImageScaled(ground, left.x + 2, left.y + 2, left.width - 4, left.height - 4);

    // Each stand stays for 100 steps: step 250 shows the third, step 300 the first again.
    const Ref<Image> &stand = stands[GameTime::stepCount / stepsPerStand % std::ssize(stands)];
    const int feet = centre - GraphicsContext::GetImageHeight(TileMap::shadowImage) / 2 + 5;
    g.DrawImage(stand, middle, feet - 2, AnchorCombos::TopCentre);
    g.DrawImage(TileMap::shadowImage, middle, feet, AnchorCombos::Centre);
    // The clip is lifted before the arrow and the cells, which are painted after the figure and so
    // stay visible over its wings.
    g.SetClip(left.x, left.y, left.width, left.height);  // wings and glows may be larger
    whose.PaintBody(g, middle, feet, 1, whose.frame, true);
    whose.PaintAttachedEffects(g, 1, middle, feet);
    Screen::ResetClip(g);

    g.DrawImageTopLeft(page == 0 ? rightArrow : leftArrow, Arrow().x, Arrow().y);
    for (int slot = 0; slot < slotsOnPage; ++slot) {
        const Box cell = PlaceOf(slot);
        g.DrawImageScaled(cellImage, cell.x, cell.y, cell.width, cell.height);
        PaintThing(g, ThingIn(whose, slot), cell);
    }
}

void GearFigure::PaintThing(GraphicsContext &g, const Ref<Item> &item, const Box &cell) {
    constexpr int none = -1, inset = 3, corner = 4;
    constexpr float opacity = 0.6f;
    // Tested again, since the bag also calls this with items that did not pass through ThingIn.
    if (!item || !item->itemTemplate) return;
    // The -1 is handed in as the answer for an item without a set colour, and then the cell keeps
    // its plain ground. The colour goes beneath the item.
    if (const int colour = EquipmentSetHotkeys::ItemSetColour(item, none); colour != none) {
        g.SetColorAlpha(colour, opacity);
        g.FillRoundedCornerRect(cell.x + inset, cell.y + inset, cell.width - 2 * inset,
                                cell.height - 2 * inset, corner);
    }
    ItemPainter::PaintInCell(g, *item, cell);
}
