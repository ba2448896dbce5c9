#include "core/MessageReader.h"

#include <type_traits>

#include "core/Failure.h"
#include "core/Utf8.h"

const std::uint8_t *MessageReader::Take(std::int64_t count) {
    if (count < 0 || count > Available()) {
        position = bytes.size();
        throw Failure(" loi doc sbyte eof ");
    }
    position += count;
    return bytes.data() + position - count;
}

template <class Number>
Number MessageReader::Read() {
    const std::uint8_t *source = Take(sizeof(Number));
    std::make_unsigned_t<Number> value = 0;
    for (std::size_t i = 0; i < sizeof(Number); ++i) value = value << 8 | source[i];
    return static_cast<Number>(value);
}

int MessageReader::ReadByte() {
    return static_cast<std::int8_t>(*Take(1));
}

int MessageReader::ReadUnsignedByte() {
    return *Take(1);
}

bool MessageReader::ReadBoolean() {
    return ReadByte() > 0;
}

int MessageReader::ReadShort() {
    return Read<std::int16_t>();
}

int MessageReader::ReadUnsignedShort() {
    return Read<std::uint16_t>();
}

std::int32_t MessageReader::ReadInt() {
    return Read<std::int32_t>();
}

std::int64_t MessageReader::ReadLong() {
    return Read<std::int64_t>();
}

std::string MessageReader::ReadUtf() {
    int length = ReadShort();
    const std::uint8_t *text = Take(length);
    return Utf8::Repair(std::string(text, text + length));
}

Bytes MessageReader::ReadBytes(std::int32_t count) {
    const std::uint8_t *source = Take(count);
    return Bytes(source, source + count);
}
