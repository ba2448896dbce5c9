#pragma once

#include <memory>
#include <span>
#include <vector>

#include "net/KeyStream.h"

// Cuts what arrives on a connection into messages, and finds the server's key among them. Nothing is copied
// and nothing allocated for a single message: they stay where the network put them.
class FrameReader {
public:
    static constexpr int keyCommand = -27;

    explicit FrameReader(bool isMainSession) : isMainSession(isMainSession) {}

    struct Frame {
        int command;
        std::span<const std::uint8_t> payload;
    };
    struct Batch {
        std::shared_ptr<const std::uint8_t[]> memory;  // that the payloads lie in
        std::vector<Frame> frames;
        bool bringsKey = false;
    };

    std::span<std::uint8_t> Room();  // where the next bytes belong
    Batch Add(std::size_t count);    // so many have come there: the messages that they complete

    const Bytes &Key() const { return key; }  // the latest; empty until one has come

    // Some commands carry so much that their length takes three bytes.
    static bool HasLongLength(int command, bool isMainSession);

private:
    void TakeKey(std::span<const std::uint8_t> reply, std::span<std::uint8_t> unread);

    const bool isMainSession;

    std::shared_ptr<std::uint8_t[]> memory;
    std::size_t capacity = 0;
    std::size_t begin = 0, end = 0;  // the bytes of the message that isn't complete
    std::size_t needed = 1;          // its length, as far as that is known

    Bytes key;
    KeyStream stream;
};
