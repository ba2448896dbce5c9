/*
 * Paints the parts that several windows share, from one set of images that LoadImages puts into
 * static fields. Boxes come in sheet units, while text is measured in font pixels, so each method
 * converts between the two to make its text fit. Nothing is remembered between calls: the arrows
 * move by the clock, and sliders and arrows read their place from the list they are given.
 */
#include "windows/SheetWidgets.h"

#include <algorithm>
#include <cmath>

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "host/Clock.h"
#include "ui/ScrollList.h"

void SheetWidgets::LoadImages() {
    closeMark = Sheet::Load("/MiniMap/x");
    buttonImage = Sheet::Load("/PhucLoi/button_dd");
    listFrame = Sheet::Load("/PhucLoi/khung_list");
    cellBox = Sheet::Load("/PhucLoi/UpgradeBox");
    lockImage = Sheet::Load("/PhucLoi/Lock");
    darkBar = Sheet::Load("/PhucLoi/thanh_toi");
    litBar = Sheet::Load("/PhucLoi/thanh_sang");
    darkDot = Sheet::Load("/PhucLoi/nut_cham_toi");
    litDot = Sheet::Load("/PhucLoi/nut_cham_sang");
    rewardFrame = Sheet::Load("/PhucLoi/khung_pt");
    rewardPopup = Sheet::Load("/PhucLoi/popup_phan_thuong");
    helpMark = Sheet::Load("/PhucLoi/Help");
    infoFrame = Sheet::Load("/PhucLoi/khung_thong_tin");
    noticeMark = Sheet::Load("/mainImage/thong_bao");
    sliderTrack = Sheet::Load("/MiniMap/thanh_truot1");
    sliderThumb = Sheet::Load("/MiniMap/thanh_truot2");
}

void SheetWidgets::PaintButton(GraphicsContext &g, const Sheet::Box &box, std::string_view caption,
                               bool isReady) {
    Sheet::Draw(g, buttonImage, box);
    // The shade goes over the image but under the caption, which stays bright on a dimmed button.
    if (!isReady) {
        constexpr int shade = 0x2A3048, round = 14;
        const auto [x, y, width, height] = Sheet::OnScreen(box);
        g.SetColorAlpha(shade, 0.65f);
        g.FillRoundedCornerRect(x, y, width, height, Sheet::Length(round));
    }
    constexpr int border = 12;
    const int room = box.width - 2 * border;
    // A caption too wide for the bold font is set in the plain one and may use the whole width,
    // shortened if even that is too little. On a button of 260 units, bold has 236 and plain 260.
    const bool isShort = BitmapFont::fontBoldWhite->GetWidth(caption) <= Sheet::Length(room);
    Sheet::WriteInMiddle(g, isShort ? BitmapFont::fontBoldWhite : BitmapFont::fontWhite, caption, box,
                         box.width);
}

void SheetWidgets::PaintHelp(GraphicsContext &g, const Sheet::Box &mark) {
    constexpr int windowEnd = 1698, toText = 44, border = 32;
    constexpr const char *text = "Thông tin";
    const Ref<BitmapFont> &font = BitmapFont::fontWhite;
    // The mark moves left if its word would run over the window's border. A word of 150 units
    // allows x up to 1698 - 32 - 44 - 150 = 1472. Font pixels make more units on a small screen,
    // so it moves further there. The end is a fixed number: a window that ends elsewhere needs
    // another.
    const int rightmost = windowEnd - border - toText - Sheet::Units(font->GetWidth(text));
    const int x = std::min(mark.x, rightmost);
    Sheet::Draw(g, helpMark, {x, mark.y, mark.width, mark.height});
    Sheet::WriteAcross(g, font, text, x + toText, mark.y + mark.height / 2, BitmapFont::AlignLeft);
}

void SheetWidgets::PaintInfo(GraphicsContext &g, const Sheet::Box &usual, std::string_view text) {
    constexpr int edges = 40;
    const Ref<BitmapFont> &font = BitmapFont::fontWhite;
    const Array<std::string> lines = font->SplitLines(text, Sheet::Length(usual.width - edges));
    // In pixels, as the font is; the box is in units, hence Units below.
    const int lineHeight = font->GetHeight() + 2;
    Sheet::Box box = usual;  // it grows upwards: below lies what opened it
    box.height = std::max(box.height, Sheet::Units(lines.Size() * lineHeight) + edges);
    // Needs the new height. If 120 grows to 200, the top rises by 80 and the bottom edge stays
    // where it was.
    box.y -= box.height - usual.height;
    Sheet::Draw(g, infoFrame, box);
    // Half the block of lines above the middle of the box, so one line or five are centred alike.
    int y = Sheet::Y(box.y + box.height / 2) - lines.Size() * lineHeight / 2;
    for (const std::string &line : lines) {
        font->DrawString(g, line, Sheet::X(box.x + box.width / 2), y, BitmapFont::AlignCenter);
        y += lineHeight;
    }
}

// Leaves out the track as well when there is nothing to scroll; Sheet::PaintSlider alone would
// still draw it.
void SheetWidgets::PaintSlider(GraphicsContext &g, const ScrollList &list, const Sheet::Box &track) {
    if (list.maxY > 0) Sheet::PaintSlider(g, list, track, sliderTrack, sliderThumb);
}

void SheetWidgets::PaintArrows(GraphicsContext &g, const ScrollList &row, const Sheet::Box &box) {
    constexpr int farthest = 3, nearEnd = 2;
    const double seconds = static_cast<double>(host::Clock::MonotonicMillis()) / 1000;
    // Swings between 0 and 6 units inwards from the edge, about once in 0.8 seconds (2π / 8).
    const int sway = farthest + static_cast<int>(farthest * std::sin(8 * seconds));
    const Ref<BitmapFont> &font = BitmapFont::fontBoldYellow;
    const int y = Sheet::TopAcross(*font, box.y + box.height / 2);
    // Within 2 pixels of an end counts as being there. With maxX 300 the right arrow goes at 298;
    // with maxX 0 neither is shown.
    if (row.shownX < row.maxX - nearEnd)
        font->DrawStringBordered(g, ">>", Sheet::X(box.x + box.width - sway), y, BitmapFont::AlignRight,
                                 BitmapFont::fontBoldBrown);
    if (row.shownX > nearEnd)
        font->DrawStringBordered(g, "<<", Sheet::X(box.x + sway), y, BitmapFont::AlignLeft,
                                 BitmapFont::fontBoldBrown);
}
