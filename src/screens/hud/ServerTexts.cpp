/*
 * Runs the server's notices along the bottom, one after another, and keeps a wrapped text at the
 * top. The first notice in the list is the one on the screen: it is stepped and painted there and
 * removed once it has left. Important ones also set flags in Background, which are taken back when
 * the list runs empty. The top text is split when it is set, placed by PlaceTopText and then
 * painted.
 */
#include "screens/hud/ServerTexts.h"

#include <algorithm>

#include "auto/BossSighting.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/DragonSummon.h"
#include "ui/Room.h"
#include "world/Background.h"
#include "world/Camera.h"

namespace {

const OnLeavingGame leaving(ServerTexts::Reset);

}  // namespace

// ---- The line that runs along the bottom.

void ServerTexts::AddRunningNotice(const std::string &notice) {
    constexpr int most = 50;  // or the last would be read tomorrow
    std::string text = notice;
    if (text.starts_with('!')) {
        text.erase(0, 1);
        Background::noticeImportant = true;
    }
    // Only a notice that starts the line is measured here; those behind it are measured when they
    // get to the front.
    if (!noticeActive) {
        noticeActive = true;
        noticeWidth = BitmapFont::fontBoldYellow->GetWidth(text);
        noticeScrollX = Camera::viewWidth;
    }
    // A notice beyond the limit isn't shown, but its words are still examined below.
    if (runningNotices.Size() < most) runningNotices.AddElement(text);

    const std::string words = Utf8::Lower(text);
    // Both words have to occur, in whatever case. The sighting gets the text as it was written,
    // without the "!".
    if (words.find("boss") == words.npos || words.find("xuất hiện") == words.npos) return;
    BossSighting::Add(text);
    if (Background::noticeImportant) {
        // Remembers that the dimming belongs to a notice, so that the end of the line knows to
        // take it back.
        Background::bossNoticeDim = true;
        if (!Background::overlayActive) Background::StartOverlay();
    }
}

void ServerTexts::StepRunningNotice() {
    constexpr int pace = 2;
    if (!noticeActive) return;
    noticeScrollX -= pace;
    // The text has to be gone completely: from 320 with a width of 100, that takes 211 steps of 2
    // pixels.
    if (noticeScrollX >= -noticeWidth) return;
    noticeScrollX = Camera::viewWidth;
    runningNotices.RemoveElementAt(0);
    if (!runningNotices.IsEmpty()) {
        noticeWidth = BitmapFont::fontBoldYellow->GetWidth(runningNotices.FirstElement());
    } else {
        noticeActive = Background::noticeImportant = false;
        // The flag is cleared and tested in one go. The overlay stays if the dragon's summoning
        // darkens this place as well.
        if (std::exchange(Background::bossNoticeDim, false))
            Background::overlayActive = DragonSummon::DarkensHere();
    }
}

void ServerTexts::PaintRunningNotice(GraphicsContext &g) {
    constexpr int height = 15, bottom = 13;
    if (!noticeActive || runningNotices.IsEmpty()) return;
    const int top = Screen::height - bottom;
    g.SetClip(0, top, Screen::width, height);
    g.DimRect(0, top, Screen::width, height);
    BitmapFont::fontBoldYellow->DrawStringBordered(g, runningNotices.FirstElement(), noticeScrollX, top,
                                                   BitmapFont::AlignLeft, BitmapFont::fontBoldBrown);
    Screen::ResetClip(g);
}

// ---- The text at the top: between what stands at the sides.

static constexpr int topLineHeight = 18;

void ServerTexts::SetTopText(const std::string &text) {
    constexpr int mostLines = 4, gap = 6;  // what lies beside it is no part of it
    const BitmapFont &font = *BitmapFont::fontBoldWhite;
    // A short text keeps its own width; a longer one wraps at half the screen.
    const int room = std::min(font.GetWidth(text), Screen::width / 2);
    topText = text;
    topTextLines = font.SplitLines(text, room);
    font.CutLines(topTextLines, mostLines, room);
    // Only the size is new here. The position stays until PlaceTopText looks for room for it.
    topTextPlace = {topTextPlace.x, topTextPlace.y, room + gap, topTextLines.Size() * topLineHeight};
}

void ServerTexts::PlaceTopText() {
    constexpr int left = 200, top = 46;
    if (topText.empty()) return;
    topTextPlace = Room::Near({left, top, topTextPlace.width, topTextPlace.height});
    Room::Take(topTextPlace);
}

void ServerTexts::PaintTopText(GraphicsContext &g) {
    if (topText.empty()) return;
    int y = topTextPlace.y;
    for (const std::string &line : topTextLines) {
        BitmapFont::fontBoldWhite->DrawStringBordered(g, line, topTextPlace.x, y, BitmapFont::AlignLeft,
                                                      BitmapFont::fontBoldBrown);
        y += topLineHeight;
    }
}

void ServerTexts::Reset() {
    runningNotices.RemoveAllElements();
    noticeActive = Background::noticeImportant = Background::bossNoticeDim = false;
    topText.clear();
}
