#pragma once

#include <string>

#include "core/Ref.h"
#include "gfx/Box.h"

class BitmapFont;
class GraphicsContext;
class Item;

// How a thing looks in lists and grids: its icon, how many there are, and badges for what is special about
// it.
class ItemPainter {
public:
    // In a cell of a grid, whose ground has been painted.
    static void PaintInCell(GraphicsContext &g, const Item &item, const Box &cell);

    // What stands at the right end of a row takes so much room from its two lines.
    struct TakenRoom {
        int fromName = 0, fromOptions = 0;
    };
    struct Row {
        Box area;
        bool isSelected = false;
        TakenRoom taken = {};
        bool isWorn = false;  // by somebody: then it isn't compared with what the player wears
    };
    // The icon on its square, the name, and what the thing does. `item` may be none.
    static void PaintRow(GraphicsContext &g, const Ref<Item> &item, const Row &row);
    static constexpr int rowHeight = 29;  // with the line below it

    // Places for stars, the first of them filled: up to four stand in one row, more in two around `middleY`.
    static void PaintStars(GraphicsContext &g, int filled, int places, int middleX, int middleY,
                           int distance);
    static void PaintStars(GraphicsContext &g, const Item &item, int middleX, int middleY, int distance);

    // How many there are: "1500"; where that is too wide "1.5K" or "1K".
    static std::string CountText(int quantity, int room);

    // Its corners, for the one that is selected.
    static void PaintCorners(GraphicsContext &g, const Box &cell);

    static const BitmapFont &NameFont(const Item &item);  // by its quality and its level

    // More than fit into one row: it stands on blue.
    static bool HasManyStars(const Item &item);
    static constexpr int manyStarsColour = 0x2E6FCB;
};
