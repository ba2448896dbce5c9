/*
 * Breaks marked text into lines that fit a box and scrolls them when they are higher than it.
 * Write has to come first, as it sets the lines, the box and the scroll range that Update and
 * Paint use.
 */
#include "screens/playerpanel/TextSheet.h"

#include <algorithm>

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "ui/MarkedText.h"

namespace {

constexpr int margin = 5, sliderWidth = 3;

}  // namespace

void TextSheet::Write(const std::string &markedText, const Box &newArea) {
    area = newArea;
    // Both margins and the slider are taken off whether or not the text scrolls: a box 150 wide
    // has lines of at most 137.
    lines = MarkedFonts::onWhite.SplitLines(markedText, area.width - 2 * margin - sliderWidth);
    list.Reset();
    list.SetViewAndContent({TextHeight()}, area.x, area.y, area.width, area.height, true);
}

void TextSheet::Update() {
    // A text that fits has nowhere to scroll, so touches are left alone.
    if (list.maxY == 0) return;
    list.Update();
    list.UpdateTouch();
}

void TextSheet::Paint(GraphicsContext &g) const {
    constexpr int separator = 0x5C482D, track = 0xC8B898, thumb = 0x7A5B35;
    g.SetClip(area.x, area.y, area.width, area.height);
    const int middle = area.x + area.width / 2, right = area.Right() - margin;
    int font = -1, y = area.y - list.shownY;
    for (const std::string &text : lines) {
        const MarkedLine line(text);
        // A line without a font mark goes on in the font of the line before it.
        font = line.font.value_or(font);
        if (line.isSeparator) {
            g.SetColor(separator);
            g.FillRect(area.x + 2 * margin, y + lineHeight / 2, area.width - 4 * margin, 1);
        } else if (line.align == MarkedLine::Centred || line.align == MarkedLine::RightAligned) {
            const bool isCentred = line.align == MarkedLine::Centred;
            MarkedFonts::onWhite.Font(font)->DrawString(
                g, line.text, isCentred ? middle : right, y,
                isCentred ? BitmapFont::AlignCenter : BitmapFont::AlignRight);
        }
        y += lineHeight;
    }
    if (list.maxY > 0) {
        // The thumb's share of the track is the visible share of the text: with a height of 100
        // and maxY 100 it is 50 long, and at shownY 50 it starts 25 down. The clamp keeps it in
        // the track when shownY is out of range.
        const int length = area.height * area.height / (area.height + list.maxY);
        const auto bar = [&](int rgb, int top, int height) {
            g.SetColor(rgb);
            g.FillRoundedCornerRect(area.Right() - sliderWidth - 1, top, sliderWidth, height, 1);
        };
        bar(track, area.y, area.height);
        bar(thumb, area.y + (area.height - length) * std::clamp(list.shownY, 0, list.maxY) / list.maxY,
            length);
    }
    Screen::ResetClip(g);
}
