#include "core/MessageWriter.h"

#include <limits>
#include <string>

#include "core/Failure.h"

void MessageWriter::WriteByte(int value) {
    bytes.push_back(static_cast<std::uint8_t>(value));
}

void MessageWriter::WriteShort(int value) {
    WriteByte(value >> 8);
    WriteByte(value);
}

void MessageWriter::WriteInt(std::int32_t value) {
    WriteShort(value >> 16);
    WriteShort(value);
}

void MessageWriter::WriteUtf(std::string_view text) {
    if (text.size() > std::numeric_limits<std::int16_t>::max()) {
        throw Failure("a text of " + std::to_string(text.size()) + " bytes is too long to be written");
    }
    WriteShort(static_cast<int>(text.size()));
    bytes.insert(bytes.end(), text.begin(), text.end());
}

void MessageWriter::WriteBytes(std::span<const std::uint8_t> source) {
    bytes.insert(bytes.end(), source.begin(), source.end());
}
