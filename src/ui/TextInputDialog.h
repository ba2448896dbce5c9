#pragma once

#include <string>

#include "core/Array.h"
#include "ui/DialogBase.h"
#include "ui/TextField.h"

// The canvas's dialog with one line to type; the given command takes it.
class TextInputDialog : public DialogBase {
public:
    TextInputDialog();

    void Show(const std::string &text, Ref<Command> command, TextField::InputMode mode);
    void Paint(GraphicsContext &g) const override;
    void UpdateKeys() override;

    Ref<TextField> field;

private:
    Array<std::string> lines;
    const int margin;
};
