#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "host/Bytes.h"

class Message;
class MessageReader;

// Dates, durations and amounts as the interface shows them, and blocks of bytes inside messages.
class TextFormat {
public:
    static std::string FormatDateHour(std::int32_t seconds);       // since 1970, UTC: 1/1/1970 0h
    static std::string FormatClockUtc7(std::int64_t millis);       // since 1970: 7h0m
    static std::string FormatCountdown(std::int32_t seconds);      // 01:01, 1h1', 1d1h
    static std::string FormatDurationShort(std::int64_t seconds);  // 1ph, 1h1', 1d1h

    static std::string FormatThousands(double value);  // the whole part; below zero without points
    static std::string FormatThousandsLong(std::int64_t value);
    // In units of so much, with up to two decimals: 1,23m.
    static std::string FormatInUnit(std::uint64_t value, std::uint64_t unit, std::string_view word);

    // A 32-bit length and that many bytes; nothing when the length is wrong. The second also takes a length
    // of 0 or 1 for nothing, and logs no failure.
    static std::optional<Bytes> ReadByteArray(MessageReader &reader);
    static std::optional<Bytes> ReadMessageBytes(Message &message);
};
