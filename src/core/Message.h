#pragma once

#include <variant>

#include "core/MessageReader.h"
#include "core/MessageWriter.h"
#include "core/Ref.h"

// One unit of the talk with a server: a command and its payload. A request is written, a received message is
// read; the other of the two throws. Once a request is sent, it belongs to the session.
class Message : public virtual Object {
public:
    explicit Message(int command) : command(static_cast<std::int8_t>(command)), payload(MessageWriter()) {}
    Message(int command, Bytes received)
        : command(static_cast<std::int8_t>(command)), payload(MessageReader(std::move(received))) {}

    const int command;  // -128 to 127

    MessageReader &Reader() { return Get<MessageReader>(); }
    MessageWriter &Writer() { return Get<MessageWriter>(); }

private:
    template <class Kind>
    Kind &Get() {
        if (auto *held = std::get_if<Kind>(&payload)) return *held;
        throw EmptyReference();
    }

    std::variant<MessageWriter, MessageReader> payload;
};
