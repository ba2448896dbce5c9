/*
 * Runs the game server on a thread of its own, with two listeners on the loopback address, a clock
 * and the world. All of them are coroutines or handlers on one io_context that a single thread
 * runs, so they share the world without locks. Each accepted socket gets a Serve coroutine, which
 * passes what the client sends to the world until the connection ends. Calls from other threads
 * must be posted to the context, as Say does.
 */
#include "practice/server/Server.h"

#include <asio/co_spawn.hpp>
#include <asio/detached.hpp>
#include <asio/io_context.hpp>
#include <asio/post.hpp>
#include <asio/use_awaitable.hpp>
#include <fcntl.h>
#include <fmt/format.h>
#include <thread>

#include "practice/server/Connection.h"
#include "practice/server/World.h"

namespace practice {

using asio::ip::tcp;
using Task = asio::awaitable<void>;

// Everything but its constructor and destructor happens on the server's thread.
class Server::Network {
public:
    Network(int port, const Manners &manners, Log log);
    ~Network();

    // Declared before the acceptors because they are built from it.
    asio::io_context context{1};
    tcp::acceptor main, second;
    World world;

private:
    Task Welcome(tcp::acceptor &acceptor);
    Task Serve(tcp::socket socket, bool isMain);
    Task KeepTime();

    const Manners manners;
    const Log log;
    int connectionCount = 0;
    std::thread thread;
};

// Programs that are started meanwhile must not keep a closed port or connection open.
static void KeepFromChildren(auto &socket) {
    fcntl(socket.native_handle(), F_SETFD, FD_CLOEXEC);
}

// Port 0 lets the system choose a free one.
static tcp::endpoint Here(int port) {
    return {asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(port)};
}

Server::Network::Network(int port, const Manners &manners, Log log)
    : main(context, Here(port)), second(context, Here(0)), manners(manners), log(std::move(log)) {
    KeepFromChildren(main);
    KeepFromChildren(second);
    asio::co_spawn(context, Welcome(main), asio::detached);
    asio::co_spawn(context, Welcome(second), asio::detached);
    asio::co_spawn(context, KeepTime(), asio::detached);
    // Started last, when both acceptors and the three coroutines are in place; nothing spawned
    // above runs before this.
    thread = std::thread([this] { context.run(); });
}

Server::Network::~Network() {
    context.stop();
    // The thread must have ended before the members go, as its handlers use the world, and
    // destroying a joinable thread ends the program.
    thread.join();
}

Task Server::Network::Welcome(tcp::acceptor &acceptor) {
    for (;;) {
        tcp::socket socket = co_await acceptor.async_accept(asio::use_awaitable);
        asio::co_spawn(context, Serve(std::move(socket), &acceptor == &main), asio::detached);
    }
}

Task Server::Network::Serve(tcp::socket socket, bool isMain) {
    KeepFromChildren(socket);
    socket.set_option(tcp::no_delay(true));
    // Both listeners share the counter, so names may run "main 1", "second 2".
    const std::string name = fmt::format("{} {}", isMain ? "main" : "second", ++connectionCount);
    Connection client(
        std::move(socket), isMain, manners,
        [this](Client &client, int command, const Bytes &payload) { world.Hear(client, command, payload); },
        [this, name](const std::string &line) {
            if (log) log(name + " " + line);
        });
    co_await client.Run(second.local_endpoint().port());
    // The client lives in this coroutine and is destroyed at its end, so the world must let go of
    // it first.
    world.Forget(client);
}

Task Server::Network::KeepTime() {
    asio::steady_timer timer(context, std::chrono::steady_clock::now());
    for (;;) {
        // Counts from the previous deadline and not from now, so a late step doesn't push back
        // those after it.
        timer.expires_at(timer.expiry() +
                         std::chrono::nanoseconds(std::chrono::seconds(1)) / World::stepsPerSecond);
        co_await timer.async_wait(asio::use_awaitable);
        world.Step();
    }
}

Server::Server(int port, const Manners &manners, Log log)
    : network(std::make_unique<Network>(port, manners, std::move(log))) {}

// Defined here because unique_ptr needs the complete Network to delete it.
Server::~Server() = default;

int Server::Port() const {
    return network->main.local_endpoint().port();
}

void Server::Say(const std::string &words) {
    // The words are copied, so the caller's string may be gone when the server's thread gets to
    // them.
    asio::post(network->context, [this, words] { network->world.Say(words); });
}

}  // namespace practice
