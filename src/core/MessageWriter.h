#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "host/Bytes.h"

// Collects what a MessageReader reads: a request's payload or a record.
class MessageWriter {
public:
    void WriteByte(int value);   // its low eight bits
    void WriteShort(int value);  // its low 16 bits
    void WriteInt(std::int32_t value);
    void WriteUtf(std::string_view text);  // throws when it has more than 32767 bytes, before it writes any
    void WriteBytes(std::span<const std::uint8_t> source);

    const Bytes &ToByteArray() const { return bytes; }

private:
    Bytes bytes;
};
