#pragma once

#include <memory>
#include <string>

#include "core/Ref.h"

class Command;

namespace host {
class TouchKeyboard;
}

// Lets a handset's own keyboard type for a command: what was typed goes to the command's callback.
class KeyboardBridge {
public:
    enum Mode { Any, Numeric, Password };

    static void OpenKeyboard(const std::string &title, Mode mode, const std::string &text,
                             Ref<Command> doneCommand);
    static void Tick();

private:
    static inline std::shared_ptr<host::TouchKeyboard> keyboard;
    static inline Ref<Command> doneCommand;
};
