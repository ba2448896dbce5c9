#pragma once

#include <asio/awaitable.hpp>
#include <asio/ip/tcp.hpp>
#include <asio/steady_timer.hpp>
#include <chrono>
#include <deque>
#include <functional>

#include "host/Bytes.h"
#include "practice/server/Client.h"
#include "practice/server/Manners.h"

namespace practice {

// Every byte that travels in one direction is XORed with the next one of the key, over and over.
class Cipher {
public:
    void UseKey(const Bytes &newKey) { key = newKey; }
    void Apply(Bytes &bytes) {
        for (auto &byte : bytes) {
            if (!key.empty()) byte ^= key[position++ % key.size()];
        }
    }

private:
    Bytes key;
    std::size_t position = 0;
};

// A client's wire: hands over the key, finds the requests in what comes, and has the server's manners.
class Connection : public Client {
public:
    using Listener = std::function<void(Client &, int command, const Bytes &payload)>;
    using Log = std::function<void(const std::string &)>;

    Connection(asio::ip::tcp::socket socket, bool isMain, const Manners &manners, Listener listener, Log log);

    asio::awaitable<void> Run(int secondPort);  // until one of the two hangs up

    void Send(int command, const Payload &payload = {}) override;
    void HangUp() override;
    void Write(const std::string &line) const override { log(line); }

private:
    // These run side by side; the first to end ends them all.
    asio::awaitable<void> Listen(int secondPort);
    asio::awaitable<void> SendAll();
    asio::awaitable<void> Ping();
    asio::awaitable<void> EndOnTime();

    asio::awaitable<Bytes> Read(std::size_t count);
    void SendKey(int secondPort);

    asio::ip::tcp::socket socket;
    const Manners &manners;
    const Listener listener;
    const Log log;

    Cipher incoming, outgoing;
    struct Unsent {
        std::chrono::steady_clock::time_point due;
        Bytes frame;
    };
    std::deque<Unsent> unsent;
    bool isOver = false;                 // nothing more is sent
    asio::steady_timer somethingToSend;  // never runs out: it is cancelled
};

}  // namespace practice
