/*
 * Draws a popup in two ways: Paint with box, avatar, picture, stars and buttons, PaintText with
 * the lines alone. Both leave the text to PaintLines, which takes its fonts and separator from a
 * Look. Scrolled text is drawn by setting a clip and shifting the origin, so the box and pictures
 * come before that, and the stars and buttons after the clip is reset.
 */
#include "actors/AuraCharacter.h"
#include "actors/SmallImageCache.h"
#include "actors/items/ItemPainter.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/DragonSummon.h"
#include "screens/InfoPopup.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/FramePainter.h"
#include "ui/MarkedText.h"
#include "ui/PopupFrame.h"
#include "ui/ScrollList.h"

namespace {

constexpr int lineHeight = 12;

}  // namespace

struct InfoPopup::Look {
    const MarkedFonts &fonts;
    int separatorColour, separatorInset;
};
const InfoPopup::Look InfoPopup::boxLook{MarkedFonts::onWhite, 0, 18};
const InfoPopup::Look InfoPopup::plainLook{MarkedFonts::onDark, 0xFFFFFF, 20};

void InfoPopup::Paint(GraphicsContext &g) const {
    if (DragonSummon::HidesMenus()) return;
    Screen::ResetClip(g);
    // Until Place has run, x and y are 0. Such a popup isn't drawn in the corner, unless GamePanel
    // is shown.
    bool isPlaced = x > 0 && y > 0;
    if (!isPlaced && !GamePanel::instance->isShown) return;
    // Place sets textLift above 0 when there are buttons; the box then reaches 14 pixels further
    // down.
    const int buttonRoom = textLift > 0 ? 14 : 0;  // below the text
    PopupFrame::PaintPopupBox(g, x, y, width + 2, height + buttonRoom, 0xFFFFFF, false);

    // The pictures sit one pixel lower during three of every ten steps, which makes them bob.
    int bob = GameTime::stepCount % 10 < 3 ? 1 : 0;
    if (character) {
        SmallImageCache::DrawSmallImage(g, character->avatarImageId, x + 14, y + bob, 0,
                                        AnchorCombos::BottomLeft);
    }
    if (iconId != 0) {
        constexpr int aboveBottom = 15;
        SmallImageCache::DrawSmallImage(g, iconId, x + width / 2 + 1, y + height - aboveBottom + bob, 0,
                                        AnchorCombos::Centre);
    }

    if (scrollingList) {
        g.SetClip(x, y, width + 2, height - 16);
        g.Translate(0, -scrollingList->shownY);
    } else if (scrollable) {
        // With stars the clip ends 8 pixels higher, so that scrolled lines don't run into them.
        g.SetClip(x, y + 1, width + 2, height - (totalStars > 0 ? 25 : 17));
        g.Translate(0, -scrollPosition);
    }
    PaintLines(g, boxLook, 1);
    Screen::ResetClip(g);
    PaintStars(g);
    PaintCommands(g);
}

void InfoPopup::PaintText(GraphicsContext &g, int lift) const {
    if ((x <= 0 || y <= 0) && !GamePanel::instance->isShown) return;
    int translateX = g.GetTranslateX(), translateY = g.GetTranslateY();
    g.Translate(0, -lift);
    PaintLines(g, plainLook, 0);
    Screen::ResetClip(g);
    // The shift that was in force at the start is put back, so that the caller can go on drawing
    // with it.
    g.Translate(translateX, translateY);
}

void InfoPopup::PaintLines(GraphicsContext &g, const Look &look, int firstRow) const {
    int fontNumber = -1;
    // With y 100, textOffset 1, textLift 5 and firstRow 1, the first line is drawn at 100 + 1 - 5
    // + 12 = 108.
    int rowY = y + textOffset - textLift + lineHeight * firstRow;
    for (int i = 0; i < lines.Size(); ++i, rowY += lineHeight) {
        const MarkedLine line(lines[i]);
        if (line.isSeparator) {
            g.SetColor(look.separatorColour);
            g.FillRect(x + 10, rowY + lineHeight / 3, width - look.separatorInset, 1);
            continue;
        }
        // A line that names no font keeps that of the line before it; separators in between don't
        // change it.
        fontNumber = line.font.value_or(fontNumber);
        auto &font = look.fonts.Font(fontNumber);
        if (line.seconds) {
            PaintCountdown(g, font, *line.seconds, line.text, rowY);
        } else if (line.align == MarkedLine::RightAligned) {
            font->DrawString(g, line.text, x + width - 5, rowY, BitmapFont::AlignRight);
        } else if (line.align == MarkedLine::Centred) {
            font->DrawString(g, line.text, x + width / 2, rowY, BitmapFont::AlignCenter);
        }
    }
}

void InfoPopup::PaintCountdown(GraphicsContext &g, const Ref<BitmapFont> &font, int seconds,
                               std::string_view text, int rowY) const {
    constexpr std::int64_t second = 1000;
    // Counts down to 0 and begins again: for 5 seconds it shows 5, 4, 3, 2, 1, 0 and then 5, since
    // the remainder is taken by 6. The sum is made in 64 bits so that adding 1 can't overflow.
    const std::int64_t left = seconds - (GameTime::now - saidAt) / second % (std::int64_t{seconds} + 1);
    font->DrawString(g, std::to_string(left) + " " + std::string(text), x + width / 2, rowY,
                     BitmapFont::AlignCenter);
}

void InfoPopup::PaintStars(GraphicsContext &g) const {
    constexpr int distance = 20, aboveBottom = 13;
    ItemPainter::PaintStars(g, filledStars, totalStars, x + width / 2, y + height - aboveBottom, distance);
}

void InfoPopup::PaintCommands(GraphicsContext &g) const {
    Screen::ResetClip(g);
    if (centreCommand) FramePainter::PaintCommandBar(g, nullptr, centreCommand, nullptr);
    if (leftCommand) FramePainter::PaintCommandBar(g, leftCommand, nullptr, rightCommand);
}
