/*
 * Keeps one handler per stage and command and passes each message to it. Commands without a direct
 * handler in a stage are looked up by their first byte instead. The families fill the table before
 * messages are handled; AnswersIn collects from it what a message would tell somebody waiting.
 */
#include "messages/CommandTable.h"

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
    for (const Row &row : rows) {
        // Commands are signed bytes: -61 lands at index 195.
        Place &place = handlers[static_cast<std::uint8_t>(row.value)];
        if (place.handler) throw std::logic_error(std::to_string(row.value) + " has a handler already");
        place = {row.handler, row.answers};
    }
}

bool CommandTable::Has(int command) const {
    return std::ranges::any_of(commands,
                               [&](const Handlers &stage) {
                                   return stage[static_cast<std::uint8_t>(command)].handler != nullptr;
                               }) ||
           std::ranges::any_of(kinds, [&](const auto &entry) { return entry.first.second == command; });
}

void CommandTable::Handle(Stage stage, Message &message) const {
    if (Handler handler =
            commands[static_cast<int>(stage)][static_cast<std::uint8_t>(message.command)].handler)
        return handler(message);
    // The kind byte is read only when there are rows for this command in this stage, so otherwise
    // the reader stays where it was.
    const auto found = kinds.find({stage, message.command});
    if (found == kinds.end()) return;
    const auto kind = static_cast<std::uint8_t>(message.Reader().ReadByte());
    if (Handler handler = found->second[kind].handler) handler(message);
}

Answers::Set CommandTable::AnswersIn(Message &message) const {
    Answers::Set answers = Answers::None;
    for (const Handlers &stage : commands)
        answers |= stage[static_cast<std::uint8_t>(message.command)].answers;
    MessageReader &reader = message.Reader();
    if (reader.Available() == 0) return answers;
    // The kind is only peeked at: after Reset the handlers still find it unread.
    reader.Mark();
    const int kind = reader.ReadUnsignedByte();
    reader.Reset();
    for (const auto &[where, handlers] : kinds)
        if (where.second == message.command) answers |= handlers[kind].answers;
    return answers;
}
