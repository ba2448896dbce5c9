/*
 * Turns times, durations and amounts into short texts, and reads blocks of bytes that follow their
 * length. Countdowns and short durations have forms of their own below 61 minutes and share
 * HoursOrDays from there on. Shortened amounts go through InUnit, which works in whole numbers, so
 * digits are cut off and not rounded. Only FormatRemainingTime depends on the game's clock; the
 * other results follow from the arguments alone.
 */
#include "core/TextFormat.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <fmt/format.h>
#include <limits>

#include "core/GameTime.h"
#include "core/Message.h"
#include "host/Log.h"

namespace {

constexpr int minute = 60, hour = 3600, day = 86400;

std::string GroupedDigits(std::uint64_t value) {
    std::string digits = std::to_string(value);
    // Going from right to left keeps the places still to come valid: 1234567 gets points at 4 and
    // then 1. The signed size lets short numbers start at zero or below and skip the loop.
    for (auto point = std::ssize(digits) - 3; point > 0; point -= 3) digits.insert(point, ".");
    return digits;
}

// Durations of 61 minutes and more.
std::string HoursOrDays(std::int64_t seconds) {
    // Hours run on up to 25, so that a full day reads 24h0' and not 1d0h; 90000 seconds are the
    // first to give 1d1h.
    if (seconds < day + hour) return fmt::format("{}h{}'", seconds / hour, seconds / minute % 60);
    return fmt::format("{}d{}h", seconds / day, seconds / hour % 24);
}

// Largest first, since the loops take the first unit that the value reaches. Negative values reach
// none and come out as plain digits.
constexpr struct {
    std::int64_t unit;
    const char *word;
} amountUnits[] = {{1'000'000'000, "Tỉ"}, {1'000'000, "Tr"}};

// With up to two decimals: 1,23m.
std::string InUnit(std::uint64_t value, std::uint64_t unit, std::string_view word) {
    std::string amount = std::to_string(value / unit);
    // The unit must be at least 100, or this divides by zero. 1'234'567 in millions leaves
    // 234'567, which is 23 hundredths.
    auto hundredths = value % unit / (unit / 100);
    if (hundredths > 0) {
        // 20 hundredths become ",2", but 5 become ",05", as ",5" would mean a half.
        amount +=
            hundredths % 10 == 0 ? fmt::format(",{}", hundredths / 10) : fmt::format(",{:02}", hundredths);
    }
    return amount.append(word);
}

}  // namespace

std::string TextFormat::FormatDateHour(std::int32_t seconds) {
    using namespace std::chrono;
    sys_seconds time{std::chrono::seconds(seconds)};
    // Rounds towards the past, so times before 1970 work too: -1 gives 31/12/1969 23h.
    auto midnight = floor<days>(time);
    year_month_day date(midnight);
    return fmt::format("{}/{}/{} {}h", unsigned(date.day()), unsigned(date.month()), int(date.year()),
                       floor<hours>(time - midnight).count());
}

std::string TextFormat::FormatClockUtc7(std::int64_t millis) {
    // The seven hours are added before the day is cut off, so 18:00 UTC becomes 25 hours and reads
    // 1h0m.
    const std::int64_t minutes = millis / 1000 / minute + 7 * 60;
    return fmt::format("{}h{}m", minutes / 60 % 24, minutes % 60);
}

std::string TextFormat::FormatCountdown(std::int32_t seconds) {
    if (seconds <= minute) return fmt::format("00:{:02}", std::max(seconds, 0));
    // Minutes go on to 60 here: 3659 reads 60:59, and 3660 is the first to read 1h1'.
    if (seconds < hour + minute) return fmt::format("{:02}:{:02}", seconds / minute, seconds % minute);
    return HoursOrDays(seconds);
}

std::string TextFormat::FormatDurationShort(std::int64_t seconds) {
    // Less than a minute, even zero or below, still reads 1ph.
    if (seconds < hour + minute) return fmt::format("{}ph", std::max<std::int64_t>(seconds / minute, 1));
    return HoursOrDays(seconds);
}

std::string TextFormat::FormatRemainingTime(std::int64_t endMillis, int extraSeconds, bool secondsOnly,
                                            bool brief) {
    // Widened before multiplying, so that many extra seconds cannot overflow an int. The division
    // drops the started second: 999 ms count as none.
    std::int64_t left = (endMillis + std::int64_t{extraSeconds} * 1000 - GameTime::now) / 1000;
    if (left <= 0) return "";
    if (secondsOnly) return std::to_string(left);
    if (left < minute) return brief ? fmt::format("{}s", left) : fmt::format("{:02}", left);
    if (left < hour) {
        return brief ? fmt::format("{}m", left / minute)
                     : fmt::format("{}m{:02}", left / minute, left % minute);
    }

    bool days = left >= day;
    std::string text = days ? fmt::format("{}d", left / day) : fmt::format("{}h", left / hour);
    // The next smaller unit, left out when it is zero: 183600 seconds give 2d03h, 7200 just 2h.
    auto rest = days ? left % day / hour : left % hour / minute;
    if (!brief && rest > 0) text += fmt::format("{:02}{}", rest, days ? 'h' : 'm');
    return text;
}

std::string TextFormat::FormatThousands(double value) {
    // The largest 64-bit integer has no exact double and becomes 2^63 here. That no longer fits
    // the integer, hence >= below.
    constexpr double limit = std::numeric_limits<std::int64_t>::max();
    // NaN fails both comparisons below and would reach the cast, which is undefined for it.
    if (std::isnan(value)) return "0";
    auto whole = value >= limit    ? std::numeric_limits<std::int64_t>::max()
                 : value <= -limit ? std::numeric_limits<std::int64_t>::min()
                                   : static_cast<std::int64_t>(value);
    return whole < 0 ? std::to_string(whole) : GroupedDigits(whole);
}

std::string TextFormat::FormatThousandsLong(std::int64_t value) {
    // Negated as unsigned, because the size of the smallest 64-bit integer does not fit the signed
    // type.
    return value < 0 ? "-" + GroupedDigits(-static_cast<std::uint64_t>(value)) : GroupedDigits(value);
}

std::string TextFormat::FormatAmount(std::int64_t value) {
    for (auto [unit, word] : amountUnits) {
        // Cutting to tenths of the unit first leaves InUnit one decimal at most: 1'290'000 becomes
        // 1'200'000 and reads 1,2Tr.
        if (value >= unit) return InUnit(value - value % (unit / 10), unit, word);
    }
    return std::to_string(value);
}

std::string TextFormat::FormatAmountPrecise(std::int64_t value) {
    for (auto [unit, word] : amountUnits) {
        if (value >= unit) return InUnit(value, unit, word);
    }
    // Thousands are shortened only from 10'000 on: 9999 stays as it is, 12'345 gives 12,34k.
    return value >= 10'000 ? InUnit(value, 1000, "k") : std::to_string(value);
}

std::string TextFormat::FormatAmountShort(std::int64_t value) {
    std::uint64_t size = value < 0 ? -static_cast<std::uint64_t>(value) : value;
    std::string sign = value < 0 ? "-" : "";
    if (size >= 1'000'000'000) return sign + InUnit(size, 1'000'000'000, "b");
    if (size >= 1'000'000) return sign + InUnit(size, 1'000'000, "m");
    if (size >= 1000) return sign + InUnit(size, 1000, "k");
    return std::to_string(value);
}

std::optional<Bytes> TextFormat::ReadMessageBytes(Message &message) {
    // A Failure from either read becomes an empty result, so callers need not catch it.
    try {
        int length = message.Reader().ReadInt();
        if (length > 1) return message.Reader().ReadBytes(length);
    } catch (const Failure &) {
    }
    return std::nullopt;
}
