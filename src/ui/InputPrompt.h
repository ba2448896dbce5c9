#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "ui/ActionListener.h"
#include "ui/PromptListener.h"

class Command;
class GraphicsContext;
class TextField;

// A line to type over the running game: chat, amounts, thresholds. One is shared; panels may have their own.
// Who hears the answer tells by the title what was asked.
class InputPrompt : public ActionListener {
public:
    static Ref<InputPrompt> Instance();

    InputPrompt();
    void LayoutCommands();  // once its field has got its place

    // `suffix` stands behind the title and is handed back with the text. Nothing opens under a dialog.
    void Open(WeakRef<PromptListener> newListener, const std::string &suffix);
    void OpenWithFocus(WeakRef<PromptListener> newListener, const std::string &suffix);
    void OpenOnKey(int code, WeakRef<PromptListener> newListener, const std::string &suffix);
    void Close();

    void Update();
    void Paint(GraphicsContext &g);
    void PerformAction(int action, const Parameter &parameter) override;

    Ref<TextField> field;
    bool isShown = false;
    WeakRef<PromptListener> listener;
    std::string title = "Chat ", titleSuffix;
    std::string questionText;  // shown instead of the title where an amount to buy is asked
    Ref<Command> sendCommand, closeCommand;

private:
    bool IsCovered() const;
    void Send();
    void CloseEmpty();
    void OpenKeyboard(bool closesAfterwards);

    int boxX = 0, boxY = 0, boxWidth = 0, boxHeight = 0;
    std::optional<std::int64_t> sentAt;
};
