/*
 * Runs a TCP connection whose waits end when Close is called from another thread, or at a deadline
 * where one is given. Connect looks up the name and tries its addresses in turn; Try makes the
 * socket and hands it over under the mutex. Read and WriteAll go on until the system has nothing
 * to give or no room, then wait in Await, which watches the connection and the closeCalled event
 * together. Nothing here takes a close back.
 */
#include "host/Socket.h"

#include <algorithm>
#include <climits>
#include <memory>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <thread>

namespace host {
namespace {

using SteadyClock = std::chrono::steady_clock;

Descriptor NewEvent() {
    Descriptor event(eventfd(0, EFD_CLOEXEC));
    if (!event) throw SystemFailure("no event");
    return event;
}

// A network that went away says nothing: the system asks for signs of life, and gives up after a minute.
void NoticeSilence(const Descriptor &connection) {
    // The first probe goes out after 20 quiet seconds, further ones every 10. TCP_USER_TIMEOUT
    // also covers sent data that nobody acknowledges, and decides in place of a number of probes.
    constexpr int on = 1, quietSeconds = 20, pauseSeconds = 10, limitMillis = 60'000;
    setsockopt(connection.Number(), SOL_SOCKET, SO_KEEPALIVE, &on, sizeof on);
    setsockopt(connection.Number(), IPPROTO_TCP, TCP_KEEPIDLE, &quietSeconds, sizeof quietSeconds);
    setsockopt(connection.Number(), IPPROTO_TCP, TCP_KEEPINTVL, &pauseSeconds, sizeof pauseSeconds);
    setsockopt(connection.Number(), IPPROTO_TCP, TCP_USER_TIMEOUT, &limitMillis, sizeof limitMillis);
}

constexpr const char *closedText = "the connection was closed";

// Nothing can interrupt the system while it looks up a name. So that happens on a thread of its own, which
// ends when it ends; whoever stops waiting just lets go of this.
class LookUp {
public:
    LookUp(const std::string &host, int port) : host(host), port(std::to_string(port)) {}
    ~LookUp() {
        if (addresses) freeaddrinfo(addresses);
    }

    void Run() {
        addrinfo wanted{};
        // Otherwise each address would come once for each type of socket.
        wanted.ai_socktype = SOCK_STREAM;
        error = getaddrinfo(host.c_str(), port.c_str(), &wanted, &addresses);
        // Comes last, so that whoever sees the event finds the result complete.
        eventfd_write(finished.Number(), 1);
    }

    const Descriptor finished = NewEvent();
    addrinfo *addresses = nullptr;
    std::atomic<int> error = 0;  // set when `addresses` is

private:
    const std::string host, port;
};

}  // namespace

Socket::Socket() : closeCalled(NewEvent()) {}

void Socket::Connect(const std::string &host, int port, std::chrono::milliseconds limit) {
    auto deadline = SteadyClock::now() + limit;
    // Shared with the thread: if Await throws, the look-up goes on alone, and whoever lets go last
    // frees the addresses.
    auto lookUp = std::make_shared<LookUp>(host, port);
    std::thread([lookUp] { lookUp->Run(); }).detach();
    Await(lookUp->finished, POLLIN, deadline);
    if (lookUp->error) throw std::runtime_error(host + ": " + gai_strerror(lookUp->error));

    int left = 0;
    for (auto *address = lookUp->addresses; address; address = address->ai_next) ++left;
    for (auto *address = lookUp->addresses; address; address = address->ai_next, --left) {
        try {
            // An address that never answers must leave time for the next one.
            auto now = SteadyClock::now();
            // With 9 seconds and three addresses the first gets 3. If it fails at once, the second
            // gets half of the 9, and the last one gets all that remains.
            return Try(*address, now + (deadline - now) / left);
        } catch (const std::exception &) {
            // The caller hears of the last address's failure; after Close the remaining ones
            // aren't tried.
            if (left == 1 || closed) throw;
        }
    }
}

void Socket::Try(const addrinfo &address, Deadline deadline) {
    // Non-blocking, so that connect, recv and send return at once and the waiting happens in
    // Await, where Close can end it.
    Descriptor made(socket(address.ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
    if (!made) throw SystemFailure("no socket");
    if (connect(made.Number(), address.ai_addr, address.ai_addrlen) != 0) {
        if (errno != EINPROGRESS) throw SystemFailure("can't connect");
        Await(made, POLLOUT, deadline);
        int error = 0;
        socklen_t size = sizeof error;
        // POLLOUT comes after a failed attempt as well; only SO_ERROR tells which it was.
        getsockopt(made.Number(), SOL_SOCKET, SO_ERROR, &error, &size);
        errno = error;
        if (error) throw SystemFailure("can't connect");
    }
    int on = 1;  // small messages leave at once
    setsockopt(made.Number(), IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    NoticeSilence(made);

    // Close sets the flag before it takes this mutex. If the flag is still unset here, Close will
    // find the connection and shut it down; if it is set, the new socket is dropped.
    std::lock_guard lock(mutex);
    if (closed) throw std::runtime_error(closedText);
    connection = std::move(made);
}

std::size_t Socket::Read(std::span<std::uint8_t> into, Deadline deadline) {
    for (;;) {
        if (closed) throw std::runtime_error(closedText);
        // `into` must have room: with a size of 0, recv returns 0, which is taken below for the
        // end of the connection.
        auto count = recv(connection.Number(), into.data(), into.size(), 0);
        if (count > 0) return count;
        if (count == 0) {
            // The shutdown in Close makes recv return 0 too, so the flag tells which side ended
            // it.
            throw std::runtime_error(closed ? closedText : "the other side closed the connection");
        } else if (errno == EAGAIN) {
            Await(connection, POLLIN, deadline);
        } else if (errno != EINTR) {
            throw SystemFailure("can't read");
        }
    }
}

void Socket::WriteAll(const std::uint8_t *from, std::size_t count) {
    while (count > 0) {
        // May take only a part, hence the loop. Without MSG_NOSIGNAL a broken connection would
        // raise SIGPIPE, which by default ends the program.
        auto part = send(connection.Number(), from, count, MSG_NOSIGNAL);
        if (part >= 0) {
            from += part;
            count -= part;
        } else if (errno == EAGAIN) {
            Await(connection, POLLOUT);
        } else if (errno != EINTR) {
            throw SystemFailure("can't write");
        }
    }
}

void Socket::Close() {
    closed = true;
    // Nobody reads the event back, so it stays raised and ends later waits as well as the present
    // one.
    eventfd_write(closeCalled.Number(), 1);
    std::lock_guard lock(mutex);
    // Shut down but not closed: another thread may still be using the number, and the system could
    // give it to something else.
    if (connection) shutdown(connection.Number(), SHUT_RDWR);
}

void Socket::Await(const Descriptor &descriptor, short events, Deadline deadline) const {
    pollfd both[] = {{closeCalled.Number(), POLLIN, 0}, {descriptor.Number(), events, 0}};
    while (!both[1].revents) {
        int limit = -1;
        if (deadline != Deadline::max()) {
            // Worked out anew in each round, so interruptions don't lengthen the wait. Rounded up,
            // because 0.4 ms would otherwise become 0 and end it too early.
            auto left = std::chrono::ceil<std::chrono::milliseconds>(deadline - SteadyClock::now()).count();
            if (left <= 0) throw NoAnswer();
            // Longer waits are done in several rounds, as poll takes an int.
            limit = static_cast<int>(std::min<std::int64_t>(left, INT_MAX));
        }
        if (poll(both, 2, limit) < 0 && errno != EINTR) throw SystemFailure("can't wait for the network");
        // Looked at before the loop tests the other descriptor: when both are ready, closing wins.
        if (both[0].revents) throw std::runtime_error(closedText);
    }
}

}  // namespace host
