/*
 * Finds the function for a server command at each stage, either by the command alone or by the
 * command and the kind byte that opens its message. Add and AddKinds fill the two tables through
 * Fill, and Handle later looks in the first and then in the second.
 */
#include "net/handler/CommandTable.h"

#include <algorithm>
#include <cstdint>
#include <stdexcept>
#include <string>

#include "core/Message.h"

void CommandTable::Add(Stage stage, Rows rows) {
    Fill(commands[static_cast<int>(stage)], rows);
}

void CommandTable::AddKinds(Stage stage, int command, Rows rows) {
    Fill(kinds[{stage, command}], rows);
}

void CommandTable::Fill(Handlers &handlers, Rows rows) {
    for (auto [value, handler] : rows) {
        // Commands can be negative, so the cast folds them into the 256 places: -30 lands in 226.
        Handler &place = handlers[static_cast<std::uint8_t>(value)];
        if (place) throw std::logic_error(std::to_string(value) + " has a handler already");
        place = handler;
    }
}

bool CommandTable::Has(int command) const {
    return std::ranges::any_of(
               commands,
               [&](const Handlers &stage) { return stage[static_cast<std::uint8_t>(command)] != nullptr; }) ||
           std::ranges::any_of(kinds, [&](const auto &entry) { return entry.first.second == command; });
}

void CommandTable::Handle(Stage stage, Message &message) const {
    if (Handler handler = commands[static_cast<int>(stage)][static_cast<std::uint8_t>(message.command)])
        return handler(message);
    const auto found = kinds.find({stage, message.command});
    if (found == kinds.end()) return;
    // Taken off the reader only when this stage has kinds for the command, so the handler starts
    // behind it.
    const auto kind = static_cast<std::uint8_t>(message.Reader().ReadByte());
    if (Handler handler = found->second[kind]) handler(message);
}
