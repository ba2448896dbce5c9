#pragma once

#include <array>
#include <atomic>
#include <chrono>
#include <cstddef>
#include <cstdint>
#include <mutex>
#include <span>
#include <string>

#include "host/Descriptor.h"

struct addrinfo;

namespace host {

// One TCP connection, used once, read through a buffer, so that small reads are cheap. Connect, reads and
// writes block the thread that calls them; Close, from any thread, ends each of them at once. Failures are
// thrown.
class Socket {
public:
    Socket();

    void Connect(const std::string &host, int port, std::chrono::milliseconds limit);
    void ReadExactly(std::uint8_t *into, std::size_t count);
    void WriteAll(const std::uint8_t *from, std::size_t count);
    void Close();

private:
    using Deadline = std::chrono::steady_clock::time_point;

    void Try(const addrinfo &address, Deadline deadline);
    void Receive();

    // Until `descriptor` is ready for `events`; throws when that comes too late or somebody calls Close.
    void Await(const Descriptor &descriptor, short events, Deadline deadline = Deadline::max()) const;

    std::mutex mutex;  // keeps Close from missing a connection that is just made
    Descriptor connection;
    Descriptor closeCalled;
    std::atomic<bool> closed = false;

    std::array<std::uint8_t, 16384> buffer;
    std::span<const std::uint8_t> unread;  // the part of the buffer that nobody has taken yet
};

}  // namespace host
