/*
 * Gathers short texts and prices and paints them below each other along the right edge of an
 * item's row. The lines have to be added first, because Taken measures them to tell the item's
 * painter how much room to leave, and Paint then draws them in the order of adding.
 */
#include "screens/gamepanel/PriceColumn.h"

#include "actors/SmallImageCache.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "screens/gamepanel/GamePanel.h"

namespace {

constexpr int coinRoom = 15, firstLine = 1, lineDistance = 12;

}  // namespace

void PriceColumn::AddText(const std::string &text, const Ref<BitmapFont> &font) {
    // Leaves the coin null and coinIcon at -1, by which Paint knows that no coin follows.
    lines.push_back({text, font});
}

void PriceColumn::AddPrice(std::int64_t amount, const Ref<BitmapFont> &font, const Ref<Image> &coin) {
    lines.push_back({TextFormat::FormatAmountPrecise(amount), font, coin});
}

void PriceColumn::AddPrice(std::int64_t amount, const Ref<BitmapFont> &font, int coinIcon) {
    lines.push_back({TextFormat::FormatAmountPrecise(amount), font, nullptr, coinIcon});
}

int PriceColumn::WidthOf(int line) const {
    constexpr int distance = 6;
    // Room for a coin is counted even for a plain text: one 30 wide takes 30 + 15 + 6 = 51. A line
    // that was never added takes nothing.
    return lines.Has(line) ? lines[line].font->GetWidth(lines[line].text) + coinRoom + distance : 0;
}

ItemPainter::TakenRoom PriceColumn::Taken() const {
    // The first line stands beside the item's name, the second beside its options; further lines
    // would reserve no room.
    return {.fromName = WidthOf(0), .fromOptions = WidthOf(1)};
}

void PriceColumn::Paint(const GamePanel &panel, GraphicsContext &g, int top) const {
    const int right = panel.listX + panel.listWidth;
    int y = top + firstLine;
    for (const Line &line : lines) {
        const bool hasCoin = line.coin || line.coinIcon != -1;
        // Coins are centred on the height of the text, whatever its font.
        const int middle = y + line.font->GetHeight() / 2;
        g.DrawImage(line.coin, right - coinRoom / 2, middle, AnchorCombos::Centre);
        if (line.coinIcon != -1)
            SmallImageCache::DrawSmallImage(g, line.coinIcon, right - coinRoom / 2, middle, 0,
                                            AnchorCombos::Centre);
        // Text before a coin ends 15 from the edge, plain text 4.
        line.font->DrawString(g, line.text, right - (hasCoin ? coinRoom : 4), y, BitmapFont::AlignRight);
        y += lineDistance;
    }
}
