/*
 * Opens the handset's keyboard with a command kept beside it, then polls: the first Tick that
 * finds it done passes on the text and forgets both.
 */
#include "app/KeyboardBridge.h"

#include <utility>

#include "core/Guard.h"
#include "host/Input.h"
#include "ui/Command.h"

void KeyboardBridge::OpenKeyboard(const std::string &title, Mode mode, const std::string &text,
                                  Ref<Command> command) {
    // Opening again before the earlier keyboard is done replaces its command, which then gets no
    // text from it.
    doneCommand = std::move(command);
    keyboard = host::TouchKeyboard::Open(
        text, {.kind = mode == Numeric ? host::KeyboardKind::NumberPad : host::KeyboardKind::Ascii,
               .secure = mode == Password,
               .placeholder = title});
}

void KeyboardBridge::Tick() {
    if (!keyboard || !keyboard->IsDone()) return;
    // The command may open the next keyboard.
    std::string typed = std::exchange(keyboard, nullptr)->Text();
    auto command = std::exchange(doneCommand, nullptr);
    if (command) Guarded("keyboard", [&] { command->InvokeCallback(typed); });
}
