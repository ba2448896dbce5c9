#pragma once

#include <string>

#include "ui/DialogBase.h"
#include "ui/TextField.h"

// A dialog with one line to type; the given command takes it.
class TextInputDialog : public DialogBase {
public:
    TextInputDialog(const std::string &text, Ref<Command> command, TextField::InputMode mode);

    bool IsQuestion() const override { return field->GetText().empty(); }  // what was begun stays
    void Paint(GraphicsContext &g) const override;
    void UpdateKeys() override;

    const Ref<TextField> field;

private:
    const int margin;
};
