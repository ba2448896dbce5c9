/*
 * Runs the soft keys of the current screen and the change from one screen to the next.
 * UpdateSoftKeys asks TakeSoftKey for the centre, left and right key in turn, which joins the
 * pressed game key with a tap found by IsCommandTapped, and then performs the command. While a
 * dialog is open, SoftKeyOf knows its commands alone, so the screen's own can't be tapped in the
 * bar.
 */
#include "ui/ScreenBase.h"

#include <utility>

#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/TextField.h"

namespace {

// The places in the bar at the bottom, from the left.
enum SoftKey { Left, Centre, Right, None };

SoftKey SoftKeyOf(const Ref<Command> &command) {
    if (auto &dialog = Dialogs::current) {
        if (command == dialog->centreCommand) return Centre;
        if (command == dialog->leftCommand) return Left;
        return command == dialog->rightCommand ? Right : None;
    }
    auto &screen = ScreenBase::current;
    if (command == screen->leftCommand) return Left;
    if (command == screen->rightCommand) return Right;
    return command == screen->centreCommand ? Centre : None;
}

}  // namespace

void ScreenBase::Paint(GraphicsContext &g) const {
    Screen::ResetClip(g);
    const bool isInFront = current.Get() == this && !Dialogs::current;
    if (isInFront && !areSoftKeysCovered())
        FramePainter::PaintCommandBar(g, leftCommand, centreCommand, rightCommand);
}

bool ScreenBase::IsCommandTapped(const Ref<Command> &command) {
    if (!command) return false;
    if (command->IsPlaced()) return command->IsTapped();

    SoftKey place = SoftKeyOf(command);
    // On a screen 320 wide with keys of 68, the places start at 0, 126 and 252.
    int x = place * (Screen::width - softKeyWidth) / 2;
    int y = Screen::height - softKeyHeight - 5;
    if (place == None || !Pointer::IsInRect(x, y, softKeyWidth, softKeyHeight + 10)) return false;
    if (Pointer::isDown) hoveredSoftKey = place;
    return Pointer::isTap && Pointer::isUp;
}

bool ScreenBase::IsHeld(const Ref<Command> &command) {
    if (!Pointer::isDown) return false;
    return command->IsPlaced() ? command->isPressed : hoveredSoftKey == SoftKeyOf(command);
}

bool ScreenBase::TakeSoftKey(int gameKey, const Ref<Command> &command) {
    bool isTapped = command && command->IsVisible() && IsCommandTapped(command);
    // The key counts without a command too, so that a press on an empty place is used up here.
    if (!Keys::pressed[gameKey] && !isTapped) return false;
    // Both are cleared, whichever came, or the same input could act again further on.
    Keys::pressed[gameKey] = false;
    Pointer::isUp = false;
    hoveredSoftKey = -1;
    return true;
}

void ScreenBase::UpdateSoftKeys() {
    // The command comes by value, so it lives on if performing it replaces the screen's commands.
    auto takeAndPerform = [](int gameKey, Ref<Command> command) {
        if (!TakeSoftKey(gameKey, command) || !command) return;
        if (const Ref<TextField> field = TextField::typingField.Lock()) field->EndLine();
        command->Perform();
    };
    takeAndPerform(GameKey::Fire, centreCommand);
    takeAndPerform(GameKey::LeftSoft, leftCommand);
    takeAndPerform(GameKey::RightSoft, rightCommand);
}

void ScreenBase::SwitchToMe() {
    // Held before OnLeave runs, so that this screen stays alive until it is current.
    Ref<ScreenBase> next = this;
    Keys::ClearPressed();
    // Going to the screen that is already there keeps the held keys, though OnLeave is still
    // called.
    if (current != next) Keys::ClearHeld();
    if (Ref<ScreenBase> previous = current) previous->OnLeave();
    current = std::move(next);
}

bool ScreenBase::IsInGame() {
    return current && current->GetKind() == Kind::Game;
}

bool ScreenBase::IsPlaying() {
    return IsInGame() || (current && current->GetKind() == Kind::GameOfLuck);
}

bool ScreenBase::IsLoggingIn() {
    return current && current->GetKind() == Kind::AccountLogin;
}
