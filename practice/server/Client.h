#pragma once

#include <string>
#include <vector>

#include "practice/server/Payload.h"

namespace practice {

class Player;
struct Account;

// One connection of somebody's client: how features answer it, and what they know of it.
class Client {
public:
    explicit Client(bool isMain) : isMain(isMain) {}
    virtual ~Client() = default;

    virtual void Send(int command, const Payload &payload = {}) = 0;
    virtual void HangUp() {}                                // soon, after what was sent
    virtual void Write(const std::string &line) const = 0;  // into the log

    const bool isMain;  // not the second connection, which fetches bulk data

    int zoom = 0;  // device pixels to a logical one; 0 until the client has introduced itself
    struct Heard {
        int command;
        Bytes payload;
    };
    std::vector<Heard> early;  // what it wanted before that: it is answered afterwards

    Account *account = nullptr;  // once somebody has logged in
    Player *player = nullptr;    // once they have chosen who to play
};

}  // namespace practice
