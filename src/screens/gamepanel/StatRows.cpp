/*
 * Paints and offers the base values of any given character, and lends its row layout to other rows
 * that want an icon with two lines beside it. BaseStat, built anew from the character and the row
 * number in each call, supplies the texts, the cost and the buttons.
 */
#include "screens/gamepanel/StatRows.h"

#include <fmt/format.h>

#include "actors/SmallImageCache.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "screens/BaseStat.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"

void StatRows::Paint(const GamePanel &panel, GraphicsContext &g, const Character &whose, int row, int top) {
    const BaseStat stat(whose, row);
    PaintGround(panel, g, panel.RowColour(row), top, stat.iconId);
    PaintFirst(panel, g, top, stat.ValueText());
    PaintSecond(panel, g, top, stat.PriceText());
}

void StatRows::PaintGround(const GamePanel &panel, GraphicsContext &g, int colour, int top, int iconId) {
    constexpr int frameWidth = 30, inFrame = 4;
    // Loaded at the first call and kept for all later ones.
    static const Ref<Image> frame = PackagedImages::LoadMain("myTexture2dskill");
    g.SetColor(colour);
    // The ground starts right of the frame and is one pixel shorter than the row, which leaves a
    // line between neighbours.
    g.FillRect(panel.listX + frameWidth, top, panel.listWidth - frameWidth, panel.rowHeight - 1);
    g.DrawImage(frame, panel.listX, top, 0);
    SmallImageCache::DrawSmallImage(g, iconId, panel.listX + inFrame, top + inFrame, 0, 0);
}

void StatRows::PaintFirst(const GamePanel &panel, GraphicsContext &g, int top, std::string_view text) {
    BitmapFont::fontBoldBlue->DrawString(g, text, panel.listX + textX, top + firstY, BitmapFont::AlignLeft);
}

void StatRows::PaintSecond(const GamePanel &panel, GraphicsContext &g, int top, std::string_view text) {
    BitmapFont::fontDarkGreen->DrawString(g, text, panel.listX + textX, top + secondY, BitmapFont::AlignLeft);
}

void StatRows::Choose(GamePanel &panel, const Character &whose) {
    const BaseStat stat(whose, panel.selectedRow);
    const ObjectList<Ref<Command>> buttons = stat.RaiseButtons();
    // Without buttons to offer, the stat asks by itself and no menu or details open.
    if (buttons.IsEmpty()) return stat.AskToRaise();
    panel.OpenMenu(buttons);
    // The details quote the cost of a single raise, which adds `step` to the value.
    panel.ShowDetails(fmt::format("|5|2|Sử dụng {} tiềm năng\n|5|2|để tăng {} {} gốc",
                                  TextFormat::FormatThousands(stat.CostOf(1)), stat.step, stat.name),
                      {});
}
