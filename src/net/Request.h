#pragma once

#include <string>

#include "core/Message.h"
#include "host/Bytes.h"

// One request while it is written, field after field: Request(-72).Int(playerId).Text(text).
class Request {
public:
    explicit Request(int command) : message(Make<Message>(command)) {}

    Request &Byte(int value) {
        message->Writer().WriteByte(value);
        return *this;
    }
    Request &Short(int value) {
        message->Writer().WriteShort(value);
        return *this;
    }
    Request &Int(std::int32_t value) {
        message->Writer().WriteInt(value);
        return *this;
    }
    Request &Raw(const Bytes &bytes) {
        message->Writer().WriteBytes(bytes);
        return *this;
    }
    Request &Text(const std::string &text);

    // None when a text was too long to be written: half a request must not go out.
    Ref<Message> Finished() const { return complete ? message : nullptr; }

private:
    Ref<Message> message;
    bool complete = true;
};

// Three commands say in their first byte what is meant.
inline Request NewLoginMessage(int subCommand) {
    return Request(-29).Byte(subCommand);
}
inline Request NewSubCommandMessage(int subCommand) {
    return Request(-28).Byte(subCommand);
}
inline Request NewPlayerSubCommandMessage(int subCommand) {
    return Request(-30).Byte(subCommand);
}
