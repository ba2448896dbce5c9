#pragma once

#include <string>
#include <vector>

#include "core/MessageWriter.h"
#include "host/Bytes.h"

namespace practice {

// One connection of a player's client: how features answer it, and what they know of it.
class Client {
public:
    explicit Client(bool isMain) : isMain(isMain) {}
    virtual ~Client() = default;

    virtual void Send(int command, const MessageWriter &payload = {}) = 0;
    void SendText(int command, const std::string &text) {
        MessageWriter payload;
        payload.WriteUtf(text);
        Send(command, payload);
    }
    virtual void Write(const std::string &line) const = 0;  // into the log

    const bool isMain;  // not the second connection, which fetches bulk data
    int map = 0;        // that its player is on

    int zoom = 0;  // device pixels to a logical one; 0 until the client has introduced itself
    struct Heard {
        int command;
        Bytes payload;
    };
    std::vector<Heard> early;  // what it wanted before that: it is answered afterwards
};

}  // namespace practice
