#include "practice/server/Server.h"

#include <asio.hpp>
#include <fcntl.h>
#include <fmt/format.h>
#include <set>
#include <thread>
#include <vector>

#include "practice/server/Answers.h"
#include "practice/server/Connection.h"
#include "practice/server/Requests.h"

namespace practice {

using asio::ip::tcp;
using Task = asio::awaitable<void>;

// Everything but its constructor and destructor happens on the server's thread.
class Server::Network {
public:
    Network(int port, const Manners &manners, Log log);
    ~Network();

    void Say(const std::string &words);

    asio::io_context context{1};
    tcp::acceptor main, second;

private:
    Task Welcome(tcp::acceptor &acceptor);
    Task Serve(tcp::socket socket, bool isMain);
    void Listen(Client &client, int command, const Bytes &payload);

    const Manners manners;
    const Log log;
    int connectionCount = 0;
    std::set<Client *> players;        // those who have introduced themselves
    std::vector<std::string> unheard;  // words for the first of them
    std::thread thread;
};

// Programs that are started meanwhile must not keep a closed port or connection open.
static void KeepFromChildren(auto &socket) {
    fcntl(socket.native_handle(), F_SETFD, FD_CLOEXEC);
}

static tcp::endpoint Here(int port) {
    return {asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(port)};
}

Server::Network::Network(int port, const Manners &manners, Log log)
    : main(context, Here(port)), second(context, Here(0)), manners(manners), log(std::move(log)) {
    KeepFromChildren(main);
    KeepFromChildren(second);
    asio::co_spawn(context, Welcome(main), asio::detached);
    asio::co_spawn(context, Welcome(second), asio::detached);
    thread = std::thread([this] { context.run(); });
}

Server::Network::~Network() {
    context.stop();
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
    const std::string name = fmt::format("{} {}", isMain ? "main" : "second", ++connectionCount);
    Connection client(
        std::move(socket), isMain, manners,
        [this](Client &client, int command, const Bytes &payload) { Listen(client, command, payload); },
        [this, name](const std::string &line) {
            if (log) log(name + " " + line);
        });
    co_await client.Run(second.local_endpoint().port());
    players.erase(&client);
}

void Server::Network::Listen(Client &client, int command, const Bytes &payload) {
    Hear(client, command, payload);
    if (!client.isMain || client.zoom == 0 || !players.insert(&client).second) return;
    for (const std::string &words : std::exchange(unheard, {})) Obey(client, words);
}

void Server::Network::Say(const std::string &words) {
    if (players.empty()) unheard.push_back(words);
    for (Client *player : players) Obey(*player, words);
}

Server::Server(int port, const Manners &manners, Log log)
    : network(std::make_unique<Network>(port, manners, std::move(log))) {}

Server::~Server() = default;

int Server::Port() const {
    return network->main.local_endpoint().port();
}

void Server::Say(const std::string &words) {
    asio::post(network->context, [this, words] { network->Say(words); });
}

}  // namespace practice
