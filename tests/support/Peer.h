#pragma once

#include <string>
#include <vector>

#include "host/Bytes.h"
#include "host/Descriptor.h"
#include "tests/support/Listener.h"

// A server that does one thing at a time, when the test says so. It counts the key byte by byte, as the
// protocol is told, and shares no code with the client. Whatever it waits for and doesn't get throws.
class Peer {
public:
    Peer();  // listens on a port of this machine that nobody else uses

    void Accept();  // takes the next connection and its request for the key
    void SendKey(const Bytes &key, const std::string &secondHost = "", int secondPort = 0,
                 bool openSecond = false);
    void Send(int command, const Bytes &payload = {});
    void SendLong(int command, const Bytes &payload);  // with a length of three bytes
    void SendRaw(const Bytes &bytes);                  // as they are, without the key

    struct Frame {
        int command;
        Bytes payload;
        bool operator==(const Frame &) const = default;
    };
    Frame Read();
    bool HasMore();  // bytes of the client that nobody has read
    void Close();

    int port;

private:
    void Send(const Bytes &head, const Bytes &payload);
    Bytes ReadRaw(std::size_t count);

    Listener listener;
    host::Descriptor connection;
    Bytes key;
    std::size_t sent = 0, received = 0;  // bytes under the key
};
