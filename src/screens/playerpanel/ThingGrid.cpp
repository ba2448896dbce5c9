#include "screens/playerpanel/ThingGrid.h"

#include "actors/items/Item.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/playerpanel/GearFigure.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/Pointer.h"

Box ThingGrid::Area() {
    return PlayerPanel::Right();
}

Box ThingGrid::PlaceOf(int index) const {
    const Box area = Area();
    const int width = GraphicsContext::GetImageWidth(GearFigure::cellImage),
              height = GraphicsContext::GetImageHeight(GearFigure::cellImage);
    const int margin = (area.width - columns * (width + gap) + gap) / 2;
    return {area.x + margin + index % columns * (width + gap),
            area.y + gap + index / columns * (height + gap) - list.shownY, width, height};
}

// The bag may grow while it is shown.
void ThingGrid::LayOut(int things) {
    const Box area = Area();
    const int height = area.height - gap;
    if (things == list.itemCount && list.viewHeight == height) return;
    list.SetUp(things, PlaceOf(columns).y - PlaceOf(0).y, area.x, area.y, area.width, height, true, columns);
}

Ref<Item> ThingGrid::TakeTap(const Array<Ref<Item>> &things) {
    LayOut(things.Size());
    list.Update();
    if (!list.UpdateTouch().tapped) return nullptr;
    for (int i = 0; i < things.Size(); ++i)
        if (things[i] && things[i]->itemTemplate && PlaceOf(i).Has(Pointer::x, Pointer::y)) return things[i];
    return nullptr;
}

void ThingGrid::Paint(GraphicsContext &g, const Array<Ref<Item>> &things) const {
    const Box area = Area();
    g.SetClip(area.x, area.y, area.width, area.height);
    for (int i = 0; i < things.Size(); ++i) {
        const Box cell = PlaceOf(i);
        if (cell.Bottom() < area.y || cell.y > area.Bottom()) continue;
        g.DrawImageTopLeft(GearFigure::cellImage, cell.x, cell.y);
        const Ref<Item> &item = things[i];
        if (!item || !item->itemTemplate) continue;
        GearFigure::PaintThing(g, item, cell);
    }
    Screen::ResetClip(g);
}
