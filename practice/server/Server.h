#pragma once

#include <functional>
#include <memory>
#include <string>

#include "practice/server/Manners.h"

namespace practice {

// A game server for one machine: it talks to every client that connects here, on a thread of its own.
// Requests.cpp says what clients may ask for and which feature answers.
class Server {
public:
    // Hears a line for each thing that clients do, on the server's thread.
    using Log = std::function<void(const std::string &)>;

    // On port 0 it takes one that nobody else uses. Throws when it can't listen.
    explicit Server(int port = 0, const Manners &manners = {}, Log log = {});
    ~Server();  // hangs up on everyone

    int Port() const;

    // Does what the words ask for ("menu") as if every player who is there had said them in chat. While
    // nobody is there, they wait for the first who comes.
    void Say(const std::string &words);

private:
    class Network;
    const std::unique_ptr<Network> network;
};

}  // namespace practice
