#pragma once

#include <string>

#include "actors/items/ItemPainter.h"
#include "core/Array.h"
#include "core/Ref.h"

class BitmapFont;
class GamePanel;
class GraphicsContext;
class Image;

// Up to two lines at the right end of an item's row: what the thing costs, or what has become of it.
class PriceColumn {
public:
    void AddText(const std::string &text, const Ref<BitmapFont> &font);
    void AddPrice(std::int64_t amount, const Ref<BitmapFont> &font, const Ref<Image> &coin);
    void AddPrice(std::int64_t amount, const Ref<BitmapFont> &font, int coinIcon);  // a small image

    ItemPainter::TakenRoom Taken() const;  // for the row, which is painted first
    void Paint(const GamePanel &panel, GraphicsContext &g, int top) const;

private:
    struct Line {
        std::string text;
        Ref<BitmapFont> font;
        Ref<Image> coin;
        int coinIcon = -1;
    };
    int WidthOf(int line) const;

    Array<Line> lines;
};
