/*
 * Lays out a message near the bottom of the screen, paints it and closes it when its time is up.
 * The text is split to the box's width first, since the number of lines decides the height of the
 * box, and PlaceText then gives the scroll list the part between ornament and buttons. Paint only
 * reads that layout; a new text or a new line count has to go through ChangeText.
 */
#include "ui/InfoDialog.h"

#include <algorithm>
#include <utility>

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/WaitingIcon.h"

namespace {

int Margin() {
    return Screen::width <= 176 ? 10 : Screen::width <= 320 ? 35 : 80;
}

// A screen 320 wide has margins of 35, which leaves 320 - 70 - 20 = 230 for a line.
Array<std::string> Split(const std::string &text) {
    return BitmapFont::fontLargeBold->SplitLines(text, Screen::width - 2 * Margin() - 20);
}

void Place(const Ref<Command> &command, int offset) {
    if (!command) return;
    command->x = Screen::halfWidth + offset;
    command->y = Screen::height - 50;
}

}  // namespace

InfoDialog::InfoDialog(const std::string &text, Ref<Command> left, Ref<Command> centre, Ref<Command> right,
                       bool hasIcon)
    : hasIcon(hasIcon), madeAt(host::Clock::MonotonicMillis()) {
    lines = Split(text);
    // The buttons are placed before the Refs are moved into the members, as the parameters are
    // empty afterwards.
    Place(left, -73);
    Place(centre, -35);
    Place(right, 5);
    leftCommand = std::move(left);
    centreCommand = std::move(centre);
    rightCommand = std::move(right);
    PlaceText();
    // Whoever is asked the same again, as with each server that can't be reached, may answer at once.
    const Ref<InfoDialog> open = Dialogs::current.As<InfoDialog>();
    if (open && open->lines == lines)
        question = open->question;
    else
        AskAnew();
}

// The frame's ornament hangs into the box, and the buttons reach into it: the text stays between them.
void InfoDialog::PlaceText() {
    constexpr int usualHeight = 80, belowBox = 38, aboveBox = 4, buttons = 14;
    const int ornament = hasIcon ? 30 : 10;
    const int lineHeight = BitmapFont::fontLargeBold->GetHeight(), textHeight = lineHeight * lines.Size();
    const int bottom = Screen::height - belowBox;
    // Two lines of 16 on a screen 240 high need 32 + 10 + 14 = 56, so the box keeps its usual 80.
    // std::clamp needs a screen at least 122 high, or its bounds cross.
    height = std::clamp(textHeight + ornament + buttons, usualHeight, bottom - aboveBox);
    top = bottom - height;
    const int middle = top + (height - textHeight) / 2 + (hasIcon ? 6 : -2);
    // A text too long for the box starts right below the ornament, and the rest is scrolled.
    const int y = std::max(std::min(middle, bottom - buttons - textHeight), top + ornament);
    text.SetUp(lines.Size(), lineHeight, Margin(), y, Screen::width - 2 * Margin(), bottom - buttons - y,
               true, 1);
}

void InfoDialog::ChangeText(const std::string &text) {
    const int before = lines.Size();
    lines = Split(text);
    if (lines.Size() != before) PlaceText();  // whoever reads stays where they are
}

// Counted from when the dialog was made, not from this call.
void InfoDialog::CloseAfter(int millis) {
    closeAt = madeAt + millis;
}

bool InfoDialog::IsQuestion() const {
    return leftCommand || !centreCommand || centreCommand->actionId != CanvasAction::CloseDialog;
}

void InfoDialog::UpdateKeys() {
    if (text.maxY > 0) text.ReadOn();
    DialogBase::UpdateKeys();
    // The buttons may just have closed this dialog, and End would then close the next one.
    if (closeAt && host::Clock::MonotonicMillis() > *closeAt && Dialogs::current == this) Dialogs::End();
}

void InfoDialog::Paint(GraphicsContext &g) const {
    Screen::ResetClip(g);
    FramePainter::PaintDialogFrame(Margin(), top, Screen::width - 2 * Margin(), height, g);
    int y = text.viewY;
    if (hasIcon) WaitingIcon::Paint(g, Screen::halfWidth, y - 12);
    if (text.maxY > 0) g.SetClip(text.viewX, text.viewY, text.viewWidth, text.viewHeight);
    y -= text.shownY;
    for (const std::string &line : lines) {
        BitmapFont::fontBoldBrown->DrawString(g, line, Screen::halfWidth, y, BitmapFont::AlignCenter);
        y += text.itemSize;
    }
    DialogBase::Paint(g);
}
