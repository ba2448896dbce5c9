/*
 * Plays the server's end of one connection over a local socket, waiting at most ten seconds
 * whenever the client has to act. Accept must come first, then SendKey, which answers in the clear
 * and turns the key on. From then on Send, SendLong and Read XOR each byte with the repeating key,
 * and each direction counts its own place in it.
 */
#include "tests/support/Peer.h"

#include <poll.h>
#include <stdexcept>
#include <sys/socket.h>

namespace {

constexpr int patience = 10'000;

void Await(const host::Descriptor &descriptor) {
    pollfd wanted{descriptor.Number(), POLLIN, 0};
    if (poll(&wanted, 1, patience) != 1) throw std::runtime_error("the client did nothing");
}

std::uint8_t Byte(int value) {
    return static_cast<std::uint8_t>(value);
}

}  // namespace

Peer::Peer() {
    if (!listener.ready) throw host::SystemFailure("can't listen");
    port = listener.port;
}

void Peer::Accept() {
    Await(listener.Waiting());
    connection = listener.Accept();
    // Cleared before the read, or ReadRaw would apply the last connection's key to a plain
    // request.
    key.clear();
    if (ReadRaw(3) != Bytes{0xE5, 0, 0}) throw std::runtime_error("the client didn't ask for the key");
}

void Peer::SendKey(const Bytes &newKey, const std::string &secondHost, int secondPort, bool openSecond) {
    Bytes reply{Byte(static_cast<int>(newKey.size()))};
    // The first byte goes as it is, each later one XORed with the one before it: the key 1, 3, 7
    // is sent as 1, 2, 4.
    for (std::size_t i = 0; i < newKey.size(); ++i)
        reply.push_back(i == 0 ? newKey[0] : newKey[i] ^ newKey[i - 1]);
    reply.insert(reply.end(), {0, Byte(static_cast<int>(secondHost.size()))});
    reply.insert(reply.end(), secondHost.begin(), secondHost.end());
    reply.insert(reply.end(), {0, 0, Byte(secondPort >> 8), Byte(secondPort), Byte(openSecond)});
    Send(-27, reply);
    // Set only after the reply has gone, or Send would hide the key under itself.
    key = newKey;
    sent = received = 0;
}

void Peer::Send(int command, const Bytes &payload) {
    auto size = static_cast<int>(payload.size());
    Send({Byte(command), Byte(size >> 8), Byte(size)}, payload);
}

void Peer::SendLong(int command, const Bytes &payload) {
    auto size = static_cast<int>(payload.size());
    // Lowest byte first, each plus 128 modulo 256: a size of 70000 is 112, 17, 1 and goes out as
    // 240, 145, 129.
    Send({Byte(command), Byte(size + 128), Byte((size >> 8) + 128), Byte((size >> 16) + 128)}, payload);
}

void Peer::Send(const Bytes &head, const Bytes &payload) {
    Bytes frame = head;
    frame.insert(frame.end(), payload.begin(), payload.end());
    if (!key.empty()) {
        // The place in the key runs on from frame to frame: with a key of three bytes, a first
        // frame of four leaves the next one to begin at key[1].
        for (auto &byte : frame) byte ^= key[sent++ % key.size()];
    }
    SendRaw(frame);
}

void Peer::SendRaw(const Bytes &bytes) {
    auto size = static_cast<ssize_t>(bytes.size());
    if (send(connection.Number(), bytes.data(), bytes.size(), MSG_NOSIGNAL) != size) {
        throw host::SystemFailure("can't send");
    }
}

Peer::Frame Peer::Read() {
    Bytes head = ReadRaw(3);
    // The command byte is signed, so 0xE5 reads as -27, while the size is unsigned, high byte
    // first.
    return {static_cast<std::int8_t>(head[0]), ReadRaw(head[1] << 8 | head[2])};
}

Bytes Peer::ReadRaw(std::size_t count) {
    Bytes bytes(count);
    for (auto &byte : bytes) {
        Await(connection);
        if (recv(connection.Number(), &byte, 1, 0) != 1) throw std::runtime_error("the client has gone");
        if (!key.empty()) byte ^= key[received++ % key.size()];
    }
    return bytes;
}

bool Peer::HasMore() {
    std::uint8_t byte;
    // Peeks without waiting, so Read still gets the byte; a closed connection gives false too.
    return recv(connection.Number(), &byte, 1, MSG_PEEK | MSG_DONTWAIT) == 1;
}

void Peer::Close() {
    connection = host::Descriptor();
}
