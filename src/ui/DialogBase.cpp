#include "ui/DialogBase.h"

#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"

void DialogBase::Paint(GraphicsContext &g) const {
    Screen::ResetClip(g);
    FramePainter::PaintCommandBar(g, leftCommand, centreCommand, rightCommand);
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
    Keys::ClearPressed();
    Keys::ClearHeld();
    if (!chosen) return;
    Pointer::isTap = false;
    Dialogs::Answer(chosen);
    ScreenBase::hoveredSoftKey = -1;
}
