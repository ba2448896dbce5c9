#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "ui/ActionListener.h"

class Command;
class GraphicsContext;
class Image;

namespace host {
class TouchKeyboard;
}

// A line that the player types into. Its owner steps and paints it and hands it the keys.
class TextField : public ActionListener {
public:
    enum InputMode { MODE_ANY, MODE_NUMERIC, MODE_PASSWORD, MODE_ALNUM };

    TextField();

    const std::string &GetText() const { return text; }
    void SetText(const std::string &newText);
    void SetInputMode(InputMode mode);  // also sets maxLength back
    void SetFocus(bool on);
    bool IsFocused() const { return isFocus; }

    void Update();
    void Paint(GraphicsContext &g);
    void KeyPressed(int code);                 // editing keys
    void TextTyped(const std::string &typed);  // what the player wrote, composed
    void Backspace();
    void DeleteLastAndFocus();
    void ClearKeyboardText();
    void PerformAction(int action, const Parameter &parameter) override;

    bool isFocus = false;
    int x = 0, y = 0, width = 0, height = 0;
    std::string text;
    int maxLength = 500;
    std::string placeholder, fieldLabel;
    bool isMasked = false;  // shown as stars whatever its mode: protection codes
    bool caretAllowed = true, caretReady = false;
    Ref<Command> deleteCommand;

    static inline WeakRef<TextField> focusedField;

    // Gets what the player types: the first field that was stepped with the focus in the last step.
    static inline WeakRef<TextField> typingField;
    static inline std::shared_ptr<host::TouchKeyboard> keyboard;

private:
    InputMode inputMode = MODE_ANY;
};
