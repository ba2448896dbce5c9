#pragma once

#include <string>

#include "ui/Command.h"

// Hands a text to a command that waits for one.
class CommandTextRunner {
public:
    static void RunWithText(const std::string &text, const Ref<Command> &command) {
        currentCommand = command;
        command->InvokeCallback(text);
    }

    static inline Ref<Command> currentCommand;  // the last one that got a text
};
