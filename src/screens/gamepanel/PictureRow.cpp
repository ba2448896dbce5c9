/*
 * Paints the parts of one list row: the ground, a square with an icon or a face, and texts fitted
 * into the width that is left. Every position is worked out from the panel's list box, the row's
 * top and the width of the square. The ground has to come first, since it would cover the rest.
 */
#include "screens/gamepanel/PictureRow.h"

#include <algorithm>

#include "actors/PartTemplate.h"
#include "actors/SmallImageCache.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/PanelFrame.h"

namespace {

constexpr int squareColour = 0x987B55, selectedSquareColour = 0x919600;
constexpr int textGap = 5, rightGap = 5;

}  // namespace

void PictureRow::PaintBack() const {
    // One pixel less than the row, which leaves a gap to the next one.
    const int height = panel.rowHeight - 1;
    g.SetColor(panel.RowColour(row));
    g.FillRect(panel.listX + square, top, panel.listWidth - square, height);
    g.SetColor(row == panel.selectedRow ? selectedSquareColour : squareColour);
    g.FillRect(panel.listX, top, square, height);
}

void PictureRow::PaintIcon(int iconId) const {
    SmallImageCache::DrawSmallImage(g, iconId, panel.listX + square / 2, top + (panel.rowHeight - 1) / 2, 0,
                                    AnchorCombos::Centre);
}

// Heads are larger than the square, which shows the middle of them.
void PictureRow::PaintFace(int headPart, int avatarId) const {
    const int icon = avatarId != -1 ? avatarId : PartTemplate::FaceOf(headPart);
    // Rows are painted in scrolled coordinates, so the visible part starts at listY plus the
    // scroll. With listY 80 and a scroll of 48 it starts at 128; a row of 24 with its top at 120
    // then shows its face from 128 to 143 only.
    const int listTop = panel.listY + panel.ScrollY(), listBottom = listTop + panel.listHeight;
    const int faceTop = std::max(top, listTop), faceBottom = std::min(top + panel.rowHeight - 1, listBottom);
    // Without a picture, or with the row wholly out of sight, the clip must stay untouched.
    if (icon == -1 || faceTop >= faceBottom) return;
    g.SetClip(panel.listX, faceTop, square, faceBottom - faceTop);
    PaintIcon(icon);
    // Gives the whole list back as the clip, or the texts and the rows after this one would be cut
    // to the square.
    g.SetClip(panel.listX, listTop, panel.listWidth, panel.listHeight);
}

int PictureRow::TextX() const {
    return panel.listX + square + textGap;
}

void PictureRow::PaintText(Line line, const BitmapFont &font, std::string_view text, int freeAtRight,
                           int freeAtLeft) const {
    const int left = TextX() + freeAtLeft, right = panel.listX + panel.listWidth - rightGap - freeAtRight;
    // The value of Line is itself the distance from the row's top.
    PanelFrame::DrawFitting(g, font, text, left, top + line, right - left);
}

void PictureRow::PaintTwoLines(const BitmapFont &font, std::string_view text) const {
    constexpr int most = 2, distance = 11;
    const int width = panel.listX + panel.listWidth - rightGap - TextX();
    Array<std::string> lines = font.SplitLines(text, width);
    font.CutLines(lines, most, width);
    // Centres the block: a single line moves down by (2 - 1) * 11 / 2 = 5, two lines start at the
    // top.
    int y = top + (most - lines.Size()) * distance / 2;
    for (const std::string &line : lines) {
        font.DrawString(g, line, TextX(), y, BitmapFont::AlignLeft);
        y += distance;
    }
}

int PictureRow::PaintTextAtRight(Line line, const BitmapFont &font, std::string_view text) const {
    font.DrawString(g, text, panel.listX + panel.listWidth - rightGap, top + line, BitmapFont::AlignRight);
    // Includes the gap at the edge, so the result can serve as freeAtRight for a text on the same
    // line.
    return font.GetWidth(text) + rightGap;
}
