#pragma once

#include <string>

#include "host/Bytes.h"

// Reads what a MessageWriter wrote: a server's payload, a packaged file, a record. Numbers are big-endian, a
// text is a 16-bit length and its UTF-8 bytes. Reading past the end throws.
class MessageReader {
public:
    explicit MessageReader(Bytes bytes) : bytes(std::move(bytes)) {}

    int ReadByte();  // signed
    int ReadUnsignedByte();
    bool ReadBoolean();  // only bytes from 1 to 127 are true
    int ReadShort();     // signed
    int ReadUnsignedShort();
    std::int32_t ReadInt();
    std::int64_t ReadLong();
    std::string ReadUtf();  // damaged bytes become U+FFFD
    Bytes ReadBytes(std::int32_t count);

    int Available() const { return static_cast<int>(bytes.size() - position); }
    void Mark() { mark = position; }
    void Reset() { position = mark; }

private:
    template <class Number>
    Number Read();

    // The next `count` bytes. Every access comes through here: a length from outside that is below zero or
    // above what is left moves the position to the end and throws.
    const std::uint8_t *Take(std::int64_t count);

    Bytes bytes;
    std::size_t position = 0, mark = 0;
};
