#include "net/handler/CommandTable.h"

#include <cstdint>

#include "net/Message.h"

void CommandTable::Add(Stage stage, std::initializer_list<std::pair<int, Handler>> commands) {
    for (auto [command, handler] : commands) {
        handlers[static_cast<int>(stage)][static_cast<std::uint8_t>(command)] = handler;
    }
}

void CommandTable::Handle(Stage stage, Message &message) const {
    Handler handler = handlers[static_cast<int>(stage)][static_cast<std::uint8_t>(message.command)];
    if (handler) handler(message);
}
