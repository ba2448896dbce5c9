#include "screens/gamepanel/PictureRow.h"

#include "actors/Character.h"
#include "actors/PartTemplate.h"
#include "actors/Templates.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/SmallImageCache.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/PanelFrame.h"

namespace {

constexpr int squareColour = 0x987B55, selectedSquareColour = 0x919600;
constexpr int textGap = 5, rightGap = 5;

}  // namespace

void PictureRow::PaintBack() const {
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

void PictureRow::PaintFace(int headPart, int avatarId) const {
    if (avatarId != -1) return PaintIcon(avatarId);
    const Ref<PartTemplate> part =
        Templates::partTemplates.Has(headPart) ? Templates::partTemplates[headPart] : nullptr;
    const int frame = Character::partFrames[0].head.frame;
    if (part && part->frames.Has(frame)) PaintIcon(part->frames[frame].imageId);
}

void PictureRow::PaintText(Line line, const BitmapFont &font, std::string_view text, int freeAtRight) const {
    const int left = square + textGap;
    PanelFrame::DrawFitting(g, font, text, panel.listX + left, top + line,
                            panel.listWidth - left - rightGap - freeAtRight);
}

void PictureRow::PaintTwoLines(const BitmapFont &font, std::string_view text) const {
    constexpr int most = 2, distance = 11;
    const int left = square + textGap, width = panel.listWidth - left - rightGap;
    Array<std::string> lines = font.SplitLines(text, width);
    font.CutLines(lines, most, width);
    for (int i = 0; i < lines.Size(); ++i)
        font.DrawString(g, lines[i], panel.listX + left, top + distance * i, BitmapFont::AlignLeft);
}

int PictureRow::PaintTextAtRight(Line line, const BitmapFont &font, std::string_view text) const {
    font.DrawString(g, text, panel.listX + panel.listWidth - rightGap, top + line, BitmapFont::AlignRight);
    return font.GetWidth(text) + rightGap;
}

void PictureRow::PaintButton(GraphicsContext &g, std::string_view caption, int x, int y, bool isPressed) {
    static const Ref<Image> normal = PackagedImages::Load("/mainImage/myTexture2dbtnl2.png");
    static const Ref<Image> pressed = PackagedImages::Load("/mainImage/myTexture2dbtnlf2.png");
    g.DrawImage(isPressed ? pressed : normal, x, y, AnchorCombos::Centre);
    const BitmapFont &font = isPressed ? *BitmapFont::fontBoldDarkGreen : *BitmapFont::fontBoldBrown;
    font.DrawString(g, caption, x, y - 5, BitmapFont::AlignCenter);
}
