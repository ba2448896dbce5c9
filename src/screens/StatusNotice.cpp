/*
 * Keeps one notice in static state and draws it in a box at the top centre of the screen. Show and
 * ShowWaiting fill it, Tick counts it down and Hide empties it. The waiting icon is also the flag
 * that IsWaiting reports, so it affects input as well as drawing.
 */
#include "screens/StatusNotice.h"

#include "gfx/BitmapFont.h"
#include "gfx/FramePainter.h"
#include "gfx/Screen.h"
#include "screens/GameScreen.h"
#include "screens/UiTexts.h"
#include "screens/WaitScreen.h"

void StatusNotice::Show(const std::string &text, const std::string &secondText, int steps) {
    isVisible = true;
    firstLine = text;
    secondLine = secondText;
    countdown = steps;
}

void StatusNotice::ShowWaiting() {
    constexpr int waitText = 90, patience = 1000;
    Show(UiTexts::Text(waitText), "", patience);
    hasWaitingIcon = true;
}

void StatusNotice::Hide() {
    isVisible = hasWaitingIcon = false;
    firstLine.clear();
    secondLine.clear();
    countdown = 0;
}

void StatusNotice::Tick() {
    // A countdown that starts at 0 fails the first test, so such a notice stays until Hide is
    // called. One that starts at 1 goes at the next Tick.
    if (countdown > 0 && --countdown == 0) Hide();
}

void StatusNotice::Paint(GraphicsContext &g) {
    if (!isVisible || GameScreen::chatHistoryShown) return;
    int centre = Screen::halfWidth;
    FramePainter::PaintDialogFrame(centre - 75, 10, 150, 55, g);

    auto &font = BitmapFont::fontLargeBold;
    if (hasWaitingIcon) {
        WaitScreen::PaintIcon(g, centre - font->GetWidth(firstLine) / 2 - 10, 38);
        font->DrawString(g, firstLine, centre + 5, 31, BitmapFont::AlignCenter);
    } else if (secondLine.empty()) {
        font->DrawString(g, firstLine, centre, 31, BitmapFont::AlignCenter);
    } else {
        font->DrawString(g, firstLine, centre, 23, BitmapFont::AlignCenter);
        BitmapFont::fontDarkGreen->DrawString(g, secondLine, centre, 40, BitmapFont::AlignCenter);
    }
}
