/*
 * Tests Socket against real listeners on this machine: data in both directions, closing from
 * another thread, and failures. Socket calls block, so the tests put the other side, or the
 * blocked call itself, on a thread of its own. Failures arrive as exceptions, also when Close
 * interrupts a call.
 */
#include <future>
#include <gtest/gtest.h>
#include <netdb.h>
#include <thread>

#include "host/Socket.h"
#include "tests/support/Listener.h"

using namespace std::chrono_literals;
using host::Socket;

static bool IsKnown(const char *host) {
    addrinfo *found = nullptr;
    if (getaddrinfo(host, nullptr, nullptr, &found) != 0) return false;
    freeaddrinfo(found);
    return true;
}

TEST(SocketTest, CarriesEveryByte) {
    for (auto [family, address] :
         {std::pair(AF_INET, "127.0.0.1"), {AF_INET6, "::1"}, {AF_INET, "localhost"}}) {
        Listener listener(family);
        if (!listener.ready || !IsKnown(address)) continue;  // a machine without IPv6, or without names
        Socket socket;
        socket.Connect(address, listener.port, 5s);
        auto peer = listener.Accept();

        // More than the system's buffers hold, so that both sides wait for each other.
        std::vector<std::uint8_t> sent(8'000'000), received(sent.size());
        // Gives 0, 3, 7, 11 and so on, repeating only after 2048 bytes, so a lost or shifted piece
        // shows in the comparison.
        for (std::size_t i = 0; i < sent.size(); ++i) sent[i] = static_cast<std::uint8_t>(i * 31 >> 3);
        std::thread echo([&] {
            std::vector<char> part(100'000);
            // Ends when read returns 0, which happens once the socket is closed. A write may take
            // only part of the bytes, so the inner loop sends the rest.
            while (auto count = read(peer.Number(), part.data(), part.size())) {
                for (char *from = part.data(); count > 0;) {
                    auto written = write(peer.Number(), from, count);
                    from += written;
                    count -= written;
                }
            }
        });
        // Writing needs its own thread. If this one wrote everything before reading, the echo
        // would get stuck sending back, stop reading, and both sides would wait forever.
        std::thread writer([&] { socket.WriteAll(sent.data(), sent.size()); });
        for (std::span<std::uint8_t> missing(received); !missing.empty();) {
            // Read may bring fewer bytes than asked for, so the span shrinks by what has come.
            missing = missing.subspan(socket.Read(missing));
        }
        writer.join();
        // The echo thread waits for more until the connection closes, so joining it before this
        // would hang.
        socket.Close();
        echo.join();
        EXPECT_TRUE(sent == received);
    }
}

TEST(SocketTest, CloseEndsWhatAnotherThreadIsDoing) {
    Listener listener, full(AF_INET, 0);
    Socket first;  // after it, that listener doesn't answer any more
    first.Connect("127.0.0.1", full.port, 5s);

    // Nobody reads on the other side, and 50 MB don't fit into the system's buffers, so the write
    // has to block.
    std::vector<std::uint8_t> much(50'000'000);
    struct {
        const char *name;
        int port;
        std::function<void(Socket &)> work;
    } cases[] = {
        {"connecting", full.port, [](Socket &) {}},
        {"reading", listener.port, [&](Socket &socket) { socket.Read(much); }},
        {"writing", listener.port, [&](Socket &socket) { socket.WriteAll(much.data(), much.size()); }},
    };
    for (const auto &[name, port, work] : cases) {
        Socket socket;
        auto waiting = std::async(std::launch::async, [&, port = port, &work = work] {
            socket.Connect("127.0.0.1", port, 30s);
            work(socket);
        });
        // Still busy after 50 ms, so Close meets a call that is really waiting.
        EXPECT_EQ(waiting.wait_for(50ms), std::future_status::timeout) << name;
        auto start = std::chrono::steady_clock::now();
        socket.Close();
        EXPECT_ANY_THROW(waiting.get()) << name;
        // Well below the 30 s given to Connect, so it was Close that ended the call and not its
        // own time limit.
        EXPECT_LT(std::chrono::steady_clock::now() - start, 5s) << name;
    }
}

TEST(SocketTest, SaysThatItFailed) {
    int port = Listener().port;  // closed again
    Socket refused, unknown, quiet, left;
    EXPECT_ANY_THROW(refused.Connect("127.0.0.1", port, 5s));
    // Names under .invalid are reserved and don't resolve.
    EXPECT_ANY_THROW(unknown.Connect("name.invalid", port, 5s));

    Listener listener;
    std::uint8_t bytes[4];
    quiet.Connect("127.0.0.1", listener.port, 5s);
    auto peer = listener.Accept();
    EXPECT_ANY_THROW(quiet.Read(bytes, std::chrono::steady_clock::now() + 10ms));

    left.Connect("127.0.0.1", listener.port, 5s);
    // The accepted connection isn't kept, so it closes right away and the read below finds the
    // end.
    listener.Accept();
    EXPECT_ANY_THROW(left.Read(bytes));
    // The first writes may still succeed, as the system takes the bytes before it learns that the
    // other side has gone.
    EXPECT_ANY_THROW(for (int i = 0; i < 1000; ++i)
                         left.WriteAll(bytes, 4));  // and no signal ends the process
}
