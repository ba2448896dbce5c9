/*
 * Paints a screen's command bar, turns keys and taps on it into commands, and changes from one
 * screen to another. A command without a place of its own is tapped where its soft key lies, which
 * depends on the open dialog or else on the current screen. A press is used up as soon as it is
 * taken, so that it performs one command only.
 */
#include "app/ScreenBase.h"

#include <utility>

#include "app/DialogBase.h"
#include "app/MainCanvas.h"
#include "gfx/FramePainter.h"
#include "gfx/GraphicsContext.h"
#include "screens/CommandMenu.h"
#include "ui/Command.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"

namespace {

// The places in the bar at the bottom, from the left.
enum SoftKey { Left, Centre, Right, None };

// An open dialog hides the screen's commands from this search. Without one, a paged popup puts a
// command that is neither left nor right in the centre.
SoftKey SoftKeyOf(const Ref<Command> &command) {
    if (auto &dialog = MainCanvas::currentDialog) {
        if (command == dialog->centreCommand) return Centre;
        if (command == dialog->leftCommand) return Left;
        return command == dialog->rightCommand ? Right : None;
    }
    auto &screen = MainCanvas::currentScreen;
    if (command == screen->leftCommand) return Left;
    if (command == screen->rightCommand) return Right;
    return command == screen->centreCommand || InfoPopup::pagedPopup ? Centre : None;
}

}  // namespace

void ScreenBase::Paint(GraphicsContext &g) {
    MainCanvas::ResetClip(g);
    bool isCovered =
        MainCanvas::currentDialog || MainCanvas::commandMenu->isOpen || InputPrompt::Instance()->isShown;
    if (isCovered) return;
    MainCanvas::framePainter->PaintCommandBar(g, leftCommand, centreCommand, rightCommand);
}

bool ScreenBase::IsCommandTapped(const Ref<Command> &command) {
    if (!command) return false;
    if (command->IsPlaced()) return command->IsTapped();

    SoftKey place = SoftKeyOf(command);
    // Left, Centre and Right count as 0, 1 and 2: on a width of 320 with keys of 70 they start at
    // 0, 125 and 250.
    int x = place * (MainCanvas::screenWidth - softKeyWidth) / 2;
    int y = MainCanvas::screenHeight - softKeyHeight - 5;
    if (place == None || !MainCanvas::IsPointerInRect(x, y, softKeyWidth, softKeyHeight + 10)) return false;
    hoveredSoftKey = place;
    return MainCanvas::pointerTap && MainCanvas::pointerUp;
}

bool ScreenBase::TakeSoftKey(int gameKey, const Ref<Command> &command) {
    // Asked even when the key is pressed, since it also notes which soft key the pointer is over.
    bool isTapped = command && command->IsVisible() && IsCommandTapped(command);
    if (!MainCanvas::keyPressed[gameKey] && !isTapped) return false;
    MainCanvas::keyPressed[gameKey] = false;
    MainCanvas::pointerUp = false;
    hoveredSoftKey = -1;
    return true;
}

void ScreenBase::UpdateSoftKeys() {
    auto perform = [](Ref<Command> command) {
        if (command) command->Perform();
    };
    auto prompt = InputPrompt::Instance();
    if (TakeSoftKey(GameKey::Fire, centreCommand)) perform(centreCommand);
    if (TakeSoftKey(GameKey::LeftSoft, leftCommand)) {
        // The prompt borrows both side keys while it is shown.
        perform(prompt->isShown ? prompt->sendCommand : leftCommand);
    }
    if (TakeSoftKey(GameKey::RightSoft, rightCommand)) {
        perform(prompt->isShown ? prompt->closeCommand : rightCommand);
    }
}

void ScreenBase::SwitchToMe() {
    // Holds this screen while the previous one leaves, whatever that lets go of.
    Ref<ScreenBase> next = this;
    MainCanvas::ClearPressedKeys();
    MainCanvas::ClearHeldKeys();
    // It leaves while it still is the current screen.
    if (Ref<ScreenBase> previous = MainCanvas::currentScreen) previous->OnLeave();
    MainCanvas::currentScreen = std::move(next);
}
