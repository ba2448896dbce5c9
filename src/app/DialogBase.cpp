/*
 * Draws a dialog's command bar and turns key presses into at most one command per call.
 * PressKeyCode passes presses on to the canvas, and UpdateKeys takes them from there: centre goes
 * before left, and left before right.
 */
#include "app/DialogBase.h"

#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "gfx/FramePainter.h"
#include "gfx/GraphicsContext.h"
#include "ui/Command.h"

void DialogBase::Paint(GraphicsContext &g) {
    MainCanvas::ResetClip(g);
    MainCanvas::framePainter->PaintCommandBar(g, leftCommand, centreCommand, rightCommand);
}

void DialogBase::PressKeyCode(int code) {
    // Just these five keys mean something to a dialog; others are dropped here.
    switch (int key = MainCanvas::ToGameKey(code)) {
        case GameKey::Fire:
        case GameKey::Up:
        case GameKey::Down:
        case GameKey::LeftSoft:
        case GameKey::RightSoft: MainCanvas::PressGameKey(key); break;
        default: break;
    }
}

// One command at most: the dialog may show another question after it.
void DialogBase::UpdateKeys() {
    Ref<Command> chosen;
    if (centreCommand && ScreenBase::TakeSoftKey(GameKey::Fire, centreCommand)) {
        chosen = centreCommand;
    } else if (leftCommand && ScreenBase::TakeSoftKey(GameKey::LeftSoft, leftCommand)) {
        chosen = leftCommand;
    } else if (rightCommand && ScreenBase::TakeSoftKey(GameKey::RightSoft, rightCommand)) {
        chosen = rightCommand;
    }
    // Nothing reaches the screen below, nor the next dialog.
    MainCanvas::ClearPressedKeys();
    MainCanvas::ClearHeldKeys();
    if (!chosen) return;
    MainCanvas::pointerTap = false;
    // The local reference keeps the command alive even if performing it closes the dialog that
    // held it.
    chosen->Perform();
    ScreenBase::hoveredSoftKey = -1;
}
