/*
 * Tests taps on a panel button and paints it, both from the same area, so the place that lights up
 * is the place that acts. When TakeTap gives true the tap is used up, and the caller need not ask
 * further buttons.
 */
#include "screens/playerpanel/PanelButton.h"

#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "ui/Pointer.h"

bool PanelButton::TakeTap() const {
    if (!Pointer::IsTapIn(area)) return false;
    // Goes before the work, so neither that work nor a button asked later finds the same tap.
    // Without work the button still takes it and gives true.
    Pointer::Clear();
    const std::function<void()> act = work;  // it may drop whoever owns this button
    if (act) act();
    return true;
}

void PanelButton::Paint(GraphicsContext &g) const {
    constexpr int lit = 0xFFE749, edge = 2;
    // Indexed by look, so the order must follow Look: Golden, then Pale.
    constexpr struct { int frame, face; } colours[] = {{0xA2471A, 0xF5B971}, {0x967B55, 0xEFEFB2}};
    const bool isLit = Pointer::IsInRect(area.x, area.y, area.width, area.height) ||
                       Pointer::IsHoverInRect(area.x, area.y, area.width, area.height);
    g.SetColor(colours[look].frame);
    g.FillRoundedCornerRect(area.x, area.y, area.width, area.height, 4);
    g.SetColor(isLit ? lit : colours[look].face);
    g.FillRoundedCornerRect(area.x + edge, area.y + edge, area.width - 2 * edge, area.height - 2 * edge, 4);

    const BitmapFont &font = look == Golden ? *BitmapFont::fontBoldWhite : *BitmapFont::fontBoldBrown;
    const int iconRoom = icon ? icon->GetWidth() + edge : 0;
    g.DrawImage(icon, area.x + edge + iconRoom / 2, area.y + area.height / 2, AnchorCombos::Centre);
    const Array<std::string> lines = font.SplitLines(caption, area.width - 2 * edge - iconRoom);
    constexpr int lineHeight = 11;
    // Centres the lines by height: two in a button 28 high start 3 below its top, (28 - 22) / 2.
    int y = area.y + (area.height - lineHeight * lines.Size()) / 2;
    for (const std::string &line : lines) {
        const int middle = area.x + (area.width + iconRoom) / 2;
        if (look == Golden)
            font.DrawStringOutlined(g, line, middle, y, BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
        else
            font.DrawString(g, line, middle, y, BitmapFont::AlignCenter);
        y += lineHeight;
    }
}
