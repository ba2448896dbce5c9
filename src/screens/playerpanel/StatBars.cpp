/*
 * Paints a character's figures in the strip below the figure, as two columns of four framed boxes
 * with a label left of each. The small functions inside Paint share the frame's measured size, so
 * position, label, fill and value of a box all follow from its column and row. Two boxes hold
 * plain text, and the other six are bars.
 */
#include "screens/playerpanel/StatBars.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "actors/Character.h"
#include "actors/Disciple.h"
#include "core/GameUtil.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "screens/gamepanel/DisciplePage.h"
#include "screens/playerpanel/PlayerPanel.h"

namespace {

constexpr int line = 15, labelWidth = 34;

struct Bar {
    const char *label;
    std::string text;
    int colour;
    // Bars that leave this out, such as armour and damage, have no maximum to compare with and are
    // painted full.
    double share = 1;  // of it that is filled
};

void PaintLabel(GraphicsContext &g, const char *label, int right, int y) {
    BitmapFont::fontYellow->DrawStringOutlined(g, label, right, y, BitmapFont::AlignRight,
                                               BitmapFont::fontBoldBrown);
}

// The value is cut to the box's width and centred both ways, over whatever fill was painted before
// it.
void PaintValue(GraphicsContext &g, const std::string &text, const Box &box) {
    const Ref<BitmapFont> &font = BitmapFont::fontBoldWhite;
    font->DrawStringOutlined(g, font->Fitted(text, box.width), box.x + box.width / 2,
                             box.y + (box.height - font->GetHeight()) / 2, BitmapFont::AlignCenter,
                             BitmapFont::fontBoldBrown);
}

}  // namespace

void StatBars::Paint(GraphicsContext &g, const Character &whose) {
    // The images are loaded at the first paint and kept from then on.
    static const Ref<Image> frame = PlayerPanel::Load("textbox"), powerFrame = PlayerPanel::Load("textbox1"),
                            secondFrame = PlayerPanel::Load("textboxclan");
    constexpr int ground = 0x196DA9, margin = 3;
    const Box strip = PlayerPanel::BelowFigure();
    const int width = GraphicsContext::GetImageWidth(frame), height = GraphicsContext::GetImageHeight(frame);
    g.SetColor(ground);
    g.FillRoundedCornerRect(strip.x, strip.y, strip.width, strip.height, 4);

    // The left column leaves 34 pixels for its labels, while the right one is measured back from
    // the strip's right edge. The labels of the right column lie in the space between the two.
    const int firstX = strip.x + labelWidth + margin, secondX = strip.Right() - width - 2 * margin;
    // Rows are 15 pixels apart and the frame is centred in its row: a frame 13 high in row 2
    // starts 3 + 30 + 1 = 34 pixels below the strip's top.
    const auto place = [&](int x, int row) {
        return Box{x, strip.y + margin + row * line + (line - height) / 2, width, height};
    };
    const auto label = [&](const char *text, const Box &box) {
        PaintLabel(g, text, box.x - margin, box.y + (height - BitmapFont::fontYellow->GetHeight()) / 2);
    };
    const auto paintText = [&](const char *name, const Ref<Image> &image, const std::string &text, int row) {
        const Box box = place(firstX, row);
        label(name, box);
        g.DrawImage(image, box.x + width / 2, box.y + height / 2, AnchorCombos::Centre);
        PaintValue(g, text, box);
    };
    paintText("SM:", powerFrame, TextFormat::FormatAmountPrecise(whose.power), 0);
    // Potential is shown for the player only. Any other character is taken for the player's
    // disciple, whose current order is shown instead, so MyDisciple must have one to give.
    if (whose.isMe)
        paintText("T.Năng", secondFrame, TextFormat::FormatAmountPrecise(whose.potential), 1);
    else
        paintText("Status", secondFrame, DisciplePage::OrderText(*Disciple::MyDisciple()), 1);

    const auto paintBar = [&](const Bar &bar, int x, int row) {
        const Box box = place(x, row);
        label(bar.label, box);
        g.DrawImageTopLeft(frame, box.x, box.y);
        g.SetColor(bar.colour);
        // The fill stays inside the frame's edge of one pixel: at a width of 62, a share of 0.5
        // fills 30 of the 60 pixels within. It goes over the frame image and under the value.
        g.FillRect(box.x + 1, box.y + 1, static_cast<int>((width - 2) * bar.share), height - 2);
        PaintValue(g, bar.text, box);
    };
    // The full number is preferred, and the other format is used only when that is wider than the
    // frame. It is measured in the font that PaintValue draws with, or the choice would not match
    // what is seen.
    const auto amount = [&](double value) {
        const std::string whole = TextFormat::FormatThousands(value);
        return BitmapFont::fontBoldWhite->GetWidth(whole) <= width
                   ? whole
                   : TextFormat::FormatAmountPrecise(std::llround(value));
    };
    // The first two rows of this column already hold power and potential or order, so its bars
    // begin at row 2.
    paintBar({"Thể lực", TextFormat::FormatThousandsLong(whose.stamina), 0xE0B800,
              GameUtil::ShareOf(whose.stamina, whose.maxStamina)},
             firstX, 2);
    paintBar({"Giáp", amount(whose.armor), 0x4FB828}, firstX, 3);
    paintBar({"HP", amount(whose.hp), 0xE0090B, GameUtil::ShareOf(whose.hp, whose.maxHp)}, secondX, 0);
    paintBar({"MP", amount(whose.mp), 0x1596C8, GameUtil::ShareOf(whose.mp, whose.maxMp)}, secondX, 1);
    paintBar({"SĐ", amount(whose.damage), 0xD0078C}, secondX, 2);
    paintBar({"CM", std::to_string(whose.crit) + "%", 0xE08A07}, secondX, 3);
}
