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

    // The time left until `endMillis` of the game's time and so many seconds more: 2d05h, 1h30m, 5m07, 42;
    // nothing in its last second. `secondsOnly` gives the seconds alone, `brief` only the largest unit.
    static std::string FormatRemainingTime(std::int64_t endMillis, int extraSeconds, bool secondsOnly,
                                           bool brief);

    static std::string FormatThousands(double value);  // the whole part, 1.234.567; below zero without points
    static std::string FormatThousandsLong(std::int64_t value);
    static std::string FormatAmount(std::int64_t value);         // 1,2Tr
    static std::string FormatAmountPrecise(std::int64_t value);  // 1,23Tr, 12,34k
    static std::string FormatAmountShort(std::int64_t value);    // 1,23m

    // A 32-bit length and that many bytes; nothing when the length is wrong, 0 or 1.
    static std::optional<Bytes> ReadMessageBytes(Message &message);
};
