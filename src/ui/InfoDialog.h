#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/Array.h"
#include "ui/DialogBase.h"

// The canvas's message box: a wrapped text and up to three buttons.
class InfoDialog : public DialogBase {
public:
    InfoDialog();

    void SetInfo(const std::string &text, Ref<Command> left, Ref<Command> centre, Ref<Command> right);
    void SetText(const std::string &text);
    void ShowDefaultNotice();                              // "Xin chờ", for five seconds
    void EndDefaultNotice();                               // before that, since the answer has come
    bool IsNotice() const { return showIcon || closeAt; }  // of something that is under way
    void Show();
    void Paint(GraphicsContext &g) const override;
    void UpdateKeys() override;

    Array<std::string> lines;
    int question = 0;       // counts on when it says something else than before
    bool showIcon = false;  // the waiting icon over the text

private:
    const int margin;
    std::optional<std::int64_t> closeAt;
};
