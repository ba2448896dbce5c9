#pragma once

#include <atomic>
#include <chrono>
#include <cstddef>
#include <cstdint>
#include <mutex>
#include <span>
#include <stdexcept>
#include <string>

#include "host/Descriptor.h"

struct addrinfo;

namespace host {

// Thrown when the other side takes longer than it may.
class NoAnswer : public std::runtime_error {
public:
    NoAnswer() : std::runtime_error("no answer in time") {}
};

// One TCP connection, used once. Connect, reads and writes block the thread that calls them; Close, from any
// thread, ends each of them at once. Failures are thrown.
class Socket {
public:
    using Deadline = std::chrono::steady_clock::time_point;

    Socket();

    void Connect(const std::string &host, int port, std::chrono::milliseconds limit);
    // What there is, and at least one byte.
    std::size_t Read(std::span<std::uint8_t> into, Deadline deadline = Deadline::max());
    void WriteAll(const std::uint8_t *from, std::size_t count);
    void Close();

private:
    void Try(const addrinfo &address, Deadline deadline);

    // Until `descriptor` is ready for `events`; throws when that comes too late or somebody calls Close.
    void Await(const Descriptor &descriptor, short events, Deadline deadline = Deadline::max()) const;

    std::mutex mutex;  // keeps Close from missing a connection that is just made
    Descriptor connection;
    Descriptor closeCalled;
    std::atomic<bool> closed = false;
};

}  // namespace host
