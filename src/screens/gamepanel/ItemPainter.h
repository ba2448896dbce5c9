#pragma once

#include "core/Ref.h"
#include "screens/gamepanel/PanelPage.h"

class GraphicsContext;
class Item;

// What stands at the right end of a row takes so much room from its two lines.
struct TakenRoom {
    int fromName = 0, fromOptions = 0;
};

// How a thing looks in the panel's lists and grids: its icon, how many there are, and badges for what is
// special about it.
class ItemPainter {
public:
    // In a cell of a grid, whose ground the page has painted.
    static void PaintInCell(GraphicsContext &g, const Item &item, const PanelPage::Area &cell);

    // A row of a list: the icon on its square, the name, and what the thing does. `item` may be none.
    static void PaintRow(const GamePanel &panel, GraphicsContext &g, const Ref<Item> &item, int row, int top,
                         const TakenRoom &taken = {});
    static constexpr int rowHeight = 29;

    // Its corners, for the one that is selected.
    static void PaintCorners(GraphicsContext &g, const PanelPage::Area &cell);

    static bool HasManyStars(const Item &item);  // more than fit into one row
};
