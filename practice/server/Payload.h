#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "core/MessageWriter.h"

namespace practice {

// What a message says, while it is written, field after field: Payload().Int(id).Text(name).
class Payload {
public:
    Payload &Byte(int value) {
        writer.WriteByte(value);
        return *this;
    }
    Payload &Flag(bool value) { return Byte(value); }
    Payload &Short(int value) {
        writer.WriteShort(value);
        return *this;
    }
    Payload &Int(std::int32_t value) {
        writer.WriteInt(value);
        return *this;
    }
    Payload &Long(std::int64_t value) {
        return Int(static_cast<std::int32_t>(value >> 32)).Int(static_cast<std::int32_t>(value));
    }
    Payload &Text(std::string_view text) {
        writer.WriteUtf(text);
        return *this;
    }
    Payload &Raw(std::span<const std::uint8_t> bytes) {
        writer.WriteBytes(bytes);
        return *this;
    }
    // With its length before it, as pictures travel.
    Payload &Block(std::span<const std::uint8_t> bytes) {
        return Int(static_cast<std::int32_t>(bytes.size())).Raw(bytes);
    }
    template <class Value>
    Payload &Add(const Value &value) {  // a thing, a person: whatever has a Write of its own
        Write(*this, value);
        return *this;
    }

    const Bytes &GetBytes() const { return writer.ToByteArray(); }

private:
    MessageWriter writer;
};

}  // namespace practice
