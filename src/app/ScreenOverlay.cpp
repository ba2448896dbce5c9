/*
 * Shows one shared box with a close button. A tap on the button comes back through PerformAction,
 * which only hides the box, so the same one can be shown again.
 */
#include "app/ScreenOverlay.h"

#include "gfx/Screen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/PopupFrame.h"
#include "ui/Command.h"

namespace {

constexpr int margin = 40;
constexpr int closeAction = 1;

}  // namespace

Ref<ScreenOverlay> ScreenOverlay::Instance() {
    static Ref<ScreenOverlay> instance = Make<ScreenOverlay>();
    return instance;
}

ScreenOverlay::ScreenOverlay() : closeCommand(Make<Command>("", this, closeAction, nullptr, margin, margin)) {
    // Read once, when Instance is first called: the image has to be there by then.
    closeCommand->image = GamePanel::closeImage;
    closeCommand->centredFocus = true;
}

void ScreenOverlay::UpdateKeys() {
    if (closeCommand->IsTapped()) closeCommand->Perform();
}

void ScreenOverlay::Paint(GraphicsContext &g) {
    if (!isVisible) return;
    // The margin counts on both sides: a width of 320 leaves a box of 240.
    PopupFrame::PaintPopupBox(g, margin, margin, Screen::width - 2 * margin, Screen::height - 2 * margin, -1,
                              true);
    closeCommand->Paint(g);
}

void ScreenOverlay::PerformAction(int action, const Parameter &parameter) {
    if (action == closeAction) isVisible = false;
}
