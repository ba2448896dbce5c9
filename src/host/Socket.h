#pragma once

#include <chrono>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>

namespace host {

// One TCP connection, read through a buffer, so that small reads are cheap. Connect, reads and writes block
// the thread that calls them; Close, from any thread, ends each of them at once. Failures are thrown.
class Socket {
public:
    Socket();
    ~Socket();

    void Connect(const std::string &host, int port, std::chrono::milliseconds limit);
    void ReadExactly(std::uint8_t *into, std::size_t count);
    void WriteAll(const std::uint8_t *from, std::size_t count);
    void Close();

private:
    struct Connection;
    std::unique_ptr<Connection> connection;
};

}  // namespace host
