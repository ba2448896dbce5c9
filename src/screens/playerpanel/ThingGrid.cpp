/*
 * Shows items as a scrolling grid in the panel's right half and reports which one was tapped.
 * TakeTap fits the list to the number of things before it reads the touch, and Paint uses the same
 * scrolled cell places. The items stay with the caller, who should pass the same array to both.
 */
#include "screens/playerpanel/ThingGrid.h"

#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/playerpanel/GearFigure.h"
#include "screens/playerpanel/PlayerPanel.h"

namespace {

constexpr std::int64_t none = -1;

// The same number for things that are alike: all are new objects whenever the server tells of one.
std::int64_t KindOf(const Ref<Item> &item) {
    if (!item || !item->itemTemplate) return none;
    std::int64_t kind = item->itemTemplate->id;
    // Options count in their order: template 5 with one option of id 2 and param 3 gives 31 * (31
    // * 5 + 2) + 3 = 4870.
    for (const Ref<ItemOption> &option : item->options)
        kind = 31 * (31 * kind + option->Id()) + option->param;
    return kind;
}

}  // namespace

Box ThingGrid::Area() {
    return PlayerPanel::Right();
}

Box ThingGrid::PlaceOf(int index) const {
    const Box area = Area();
    const int width = GraphicsContext::GetImageWidth(GearFigure::cellImage),
              height = GraphicsContext::GetImageHeight(GearFigure::cellImage);
    // The last column has no gap after it, hence the added gap: five cells of 24 with gaps of 2 in
    // a width of 140 leave a margin of 6.
    const int margin = (area.width - columns * (width + gap) + gap) / 2;
    return {area.x + margin + index % columns * (width + gap),
            area.y + gap + index / columns * (height + gap) - list.shownY, width, height};
}

// The bag may grow while it is shown.
void ThingGrid::LayOut(int things) {
    const Box area = Area();
    const int height = area.height - gap;
    // The list is set up again only when the count or the height has changed.
    if (things == list.itemCount && list.viewHeight == height) return;
    // The row step is the distance between the first cells of two rows, in which the scroll offset
    // cancels out.
    list.SetUp(things, PlaceOf(columns).y - PlaceOf(0).y, area.x, area.y, area.width, height, true, columns);
}

Ref<Item> ThingGrid::TakeTap(const Array<Ref<Item>> &things) {
    LayOut(things.Size());
    list.Update();
    const int tapped = list.TakeTap(
        {things.Size(), [&](int i) { return KindOf(things[i]); }, [this](int i) { return PlaceOf(i); }});
    // An empty cell gives null, just as no tap does.
    return tapped != -1 && KindOf(things[tapped]) != none ? things[tapped] : nullptr;
}

void ThingGrid::Paint(GraphicsContext &g, const Array<Ref<Item>> &things) const {
    const Box area = Area();
    g.SetClip(area.x, area.y, area.width, area.height);
    for (int i = 0; i < things.Size(); ++i) {
        const Box cell = PlaceOf(i);
        if (cell.Bottom() < area.y || cell.y > area.Bottom()) continue;
        g.DrawImageTopLeft(GearFigure::cellImage, cell.x, cell.y);
        const Ref<Item> &item = things[i];
        // An empty place still shows its cell.
        if (!item || !item->itemTemplate) continue;
        GearFigure::PaintThing(g, item, cell);
    }
    Screen::ResetClip(g);
}
