#pragma once

#include <span>

#include "host/Bytes.h"

// Turns the bytes that travel in one direction into what is on the wire, and back: each is XORed with the
// next byte of the connection's key, over and over. Without a key they stay as they are.
class KeyStream {
public:
    KeyStream() = default;
    explicit KeyStream(const Bytes &key);

    void Apply(std::span<std::uint8_t> bytes);
    void Undo(std::span<std::uint8_t> bytes);  // what it was applied to last, or the end of that

private:
    Bytes pattern;  // the key, repeated until a whole block can be read from any of its positions
    std::size_t keySize = 0, position = 0;
};
