/*
 * Keeps a single notice in static state and paints it. Show and ShowWaiting replace whatever stood
 * there, Tick counts it down or hides it once its reason is gone, and TakePlace finds its place in
 * the game anew. Tick also sends the server a question when an answer is overdue or the silence is
 * long, and hands over to a dialog when the silence is final.
 */
#include "ui/StatusNotice.h"

#include <algorithm>
#include <utility>

#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "net/Transaction.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/Room.h"
#include "ui/ScreenBase.h"
#include "ui/WaitingIcon.h"

namespace {

const OnLeavingGame leaving(StatusNotice::Hide);

constexpr int margin = 15, icon = 20, height = 55;

Box placeInGame;

// Where it is quiet, the server may have had nothing to answer. This it always answers, and nothing opens.
void AskWhetherServerIsThere() {
    constexpr int pause = 5'000;
    static Wait asked;
    const bool mustKnow = Silence::IsLong() || Transaction::IsAnyOverdue();
    // `asked` holds the next question back until the wait of 5000 milliseconds that began with the
    // last one is over.
    if (!mustKnow || !ScreenBase::IsPlaying() || !asked.IsOver()) return;
    asked = Wait(Answers::None, pause);
    Silence::Begin();
    RequestService::SendRequestTimedEntries();
}

}  // namespace

void StatusNotice::Show(const std::string &text, const std::string &secondText, int steps) {
    // Read before Hide clears it: a notice that follows another keeps that one's place until
    // TakePlace runs.
    const bool hadPlace = isVisible;
    Hide();
    isVisible = true;
    const int room = Screen::width - 2 * margin - icon;
    firstLine = BitmapFont::fontLargeBold->Fitted(text, room);
    secondLine = BitmapFont::fontDarkGreen->Fitted(secondText, room);
    countdown = steps;
    if (!hadPlace) placeInGame = Room::Near(Area());  // until the next step
}

void StatusNotice::ShowWaiting(Answers::Set answers) {
    constexpr int steps = 1000, longest = 60'000;  // milliseconds
    Show(UiTexts::PleaseWait, "", steps);
    // Set after Show, which goes through Hide and would clear both the icon and the wait.
    hasWaitingIcon = true;
    awaited = Wait(answers | Answers::ToPlayer, longest);
    Silence::Begin();
}

// After the word that the game has ended there is nothing more.
bool StatusNotice::IsWaiting() {
    return !awaited.IsOver() && !Dialogs::HasGameEnded();
}

bool StatusNotice::IsSeen() {
    return isVisible && !Dialogs::HasGameEnded();
}

void StatusNotice::Hide() {
    isVisible = hasWaitingIcon = tellsOfSilence = false;
    // The wait goes with the box, or IsWaiting could stay true with nothing to be seen.
    awaited = Wait();
    countdown = 0;
}

void StatusNotice::Tick() {
    // A countdown of 3 ends in the third Tick; 0 isn't counted and stays.
    const bool isOver = countdown > 0 && --countdown == 0;
    if (isOver || (hasWaitingIcon && !IsWaiting()) || (tellsOfSilence && !Silence::IsFelt())) Hide();
    AskWhetherServerIsThere();
    const bool wasServerGone = std::exchange(isServerGone, Silence::IsFinal());
    // True only in the step in which the silence becomes final, so the dialog isn't opened again
    // in each step after it.
    if (isServerGone && !wasServerGone) {
        Hide();
        return Dialogs::ShowServerOff();
    }
    if (!Silence::IsFelt() || isVisible || Dialogs::current) return;
    Show(UiTexts::PleaseWait, "", 0);
    tellsOfSilence = true;
}

Box StatusNotice::Area() {
    constexpr int usualWidth = 150, top = 10;
    const int textWidth =
        std::max(BitmapFont::fontLargeBold->GetWidth(firstLine) + (hasWaitingIcon ? icon : 0),
                 BitmapFont::fontDarkGreen->GetWidth(secondLine));
    const int width = std::max(usualWidth, textWidth + 2 * margin);
    return {Screen::halfWidth - width / 2, top, width, height};
}

void StatusNotice::TakePlace() {
    if (!IsSeen()) return;
    placeInGame = Room::Near(Area());
    Room::Take(placeInGame);
}

void StatusNotice::Paint(GraphicsContext &g, Over what) {
    const bool isPlace = !secondLine.empty();
    if (!IsSeen() || (isPlace && what != Over::Game)) return;
    // Over a window, or outside the game, the box goes to the usual place at the top instead.
    const bool isOverGame = ScreenBase::IsInGame() && what != Over::Window;
    const auto [left, top, width, height] = isOverGame ? placeInGame : Area();
    const int centre = left + width / 2;
    const auto &font = BitmapFont::fontLargeBold;
    FramePainter::PaintDialogFrame(left, top, width, height, g);

    if (hasWaitingIcon) {
        // With a text 80 wide and the centre at 160, the icon goes to 110 and the text from 125 to
        // 205.
        WaitingIcon::Paint(g, centre - font->GetWidth(firstLine) / 2 - 10, top + 28);
        font->DrawString(g, firstLine, centre + 5, top + 21, BitmapFont::AlignCenter);
    } else if (secondLine.empty()) {
        font->DrawString(g, firstLine, centre, top + 21, BitmapFont::AlignCenter);
    } else {
        font->DrawString(g, firstLine, centre, top + 13, BitmapFont::AlignCenter);
        BitmapFont::fontDarkGreen->DrawString(g, secondLine, centre, top + 30, BitmapFont::AlignCenter);
    }
}
