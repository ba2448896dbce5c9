#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "ui/DialogBase.h"
#include "ui/ScrollList.h"

// A message box: a wrapped text and up to three buttons. What is too long for the screen is dragged.
class InfoDialog : public DialogBase {
public:
    // With the waiting icon over the text, it tells what is under way.
    InfoDialog(const std::string &text, Ref<Command> left, Ref<Command> centre, Ref<Command> right,
               bool hasIcon = false);

    void CloseAfter(int millis);               // of being there
    void ChangeText(const std::string &text);  // of what is under way: it is the same message
    bool IsNotice() const override { return hasIcon || isWaiting; }
    bool IsQuestion() const override;  // it doesn't merely close
    void Paint(GraphicsContext &g) const override;
    void UpdateKeys() override;

    bool isWaiting = false;  // see Dialogs::ShowWaiting

private:
    void PlaceText();

    const bool hasIcon;
    const std::int64_t madeAt;
    std::optional<std::int64_t> closeAt;
    int top = 0, height = 0;  // of the box
    ScrollList text;
};
