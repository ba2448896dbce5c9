#pragma once

#include <string>

// A game server, as a list names it: "name:host:port:region". Lists change their order, so nobody keeps it by
// its place there. What belongs to it goes by its address.
struct GameServer {
    std::string name, host;
    int port = 0, region = 0;

    std::string Address() const { return host + ':' + std::to_string(port); }
    friend bool operator==(const GameServer &, const GameServer &) = default;
};
