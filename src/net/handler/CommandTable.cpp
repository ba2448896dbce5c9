#include "net/handler/CommandTable.h"

#include <cstdint>
#include <stdexcept>
#include <string>

#include "net/Message.h"

void CommandTable::Add(Rows rows) {
    Fill(commands, rows);
}

void CommandTable::AddKinds(int command, Rows rows) {
    Fill(kinds[command], rows);
}

void CommandTable::Fill(Handlers &handlers, Rows rows) {
    for (auto [value, handler] : rows) {
        Handler &place = handlers[static_cast<std::uint8_t>(value)];
        if (place) throw std::logic_error(std::to_string(value) + " has a handler already");
        place = handler;
    }
}

bool CommandTable::Has(int command) const {
    return commands[static_cast<std::uint8_t>(command)] || kinds.contains(command);
}

void CommandTable::Handle(Message &message) const {
    if (Handler handler = commands[static_cast<std::uint8_t>(message.command)]) return handler(message);
    const auto found = kinds.find(message.command);
    if (found == kinds.end()) return;
    const auto kind = static_cast<std::uint8_t>(message.Reader().ReadByte());
    if (Handler handler = found->second[kind]) handler(message);
}
