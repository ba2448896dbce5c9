#pragma once

#include <cstdint>
#include <string>

#include "ui/ActionListener.h"
#include "ui/PromptListener.h"

class Command;
class GraphicsContext;
class TextField;

// A line to type over the running game: chat, amounts, thresholds. One is shared; panels may have their own.
class InputPrompt : public ActionListener {
public:
    static Ref<InputPrompt> Instance();

    InputPrompt();
    void LayoutCommands();
    void Open(WeakRef<PromptListener> newListener, const std::string &suffix);
    void OpenWithFocus(WeakRef<PromptListener> newListener, const std::string &suffix);
    void OpenOnKey(int code, WeakRef<PromptListener> newListener, const std::string &suffix);
    void KeyPress(int code);
    void TextTyped(const std::string &typed);
    void Close();
    void Update();
    void Paint(GraphicsContext &g);
    void PerformAction(int action, const Parameter &parameter) override;

    Ref<TextField> field;
    bool isShown = false;
    WeakRef<PromptListener> listener;
    std::string title, titleSuffix, questionText;
    Ref<Command> sendCommand, closeCommand;
};
