/*
 * Builds a dialog that sits above the soft keys: prompt lines in a frame, and below them a text
 * field. Keys go to the field first, then to the shared dialog handling, and the right soft key is
 * the field's own delete command.
 */
#include "ui/TextInputDialog.h"

#include <algorithm>
#include <utility>

#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/ScreenBase.h"
#include "ui/TextField.h"

TextInputDialog::TextInputDialog(const std::string &text, Ref<Command> command, TextField::InputMode mode)
    : field(Make<TextField>()), margin(Screen::width <= 176 ? 10 : 40) {
    field->x = margin + 10;
    field->y = Screen::height - ScreenBase::lineHeight - 43;
    field->width = Screen::width - 2 * margin - 20;
    field->height = ScreenBase::lineHeight + 2;
    field->SetInputMode(mode);
    field->isFocus = field->keepsFocus = true;
    lines = BitmapFont::fontLargeBold->SplitLines(text, Screen::width - 2 * margin - 20);
    leftCommand = Dialogs::Button("Đóng", CanvasAction::CloseDialog);
    centreCommand = std::move(command);
    rightCommand = field->deleteCommand;
    AskAnew();
}

void TextInputDialog::Paint(GraphicsContext &g) const {
    constexpr int roomForLines = 2;
    // The base height has room for two prompt lines, and each further line adds one font height:
    // four lines give 69 plus two heights. The box grows upwards, as its lower edge is fixed.
    int height = 69 + BitmapFont::fontLargeBold->GetHeight() * std::max(lines.Size() - roomForLines, 0);
    int top = Screen::height - ScreenBase::softKeyHeight - height - 8;
    FramePainter::PaintTextBox(g, margin, top, Screen::width - 2 * margin, height, lines);
    field->Paint(g);
    DialogBase::Paint(g);
}

void TextInputDialog::UpdateKeys() {
    field->Update();
    DialogBase::UpdateKeys();
    field->DeleteWhileHeld(rightCommand);
}
