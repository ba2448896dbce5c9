#include "core/TextFormat.h"

#include <algorithm>
#include <chrono>
#include <fmt/format.h>
#include <limits>

#include "core/DebugLogGate.h"
#include "net/Message.h"

namespace {

constexpr int minute = 60, hour = 3600, day = 86400;

std::string GroupedDigits(std::uint64_t value) {
    std::string digits = std::to_string(value);
    for (auto point = std::ssize(digits) - 3; point > 0; point -= 3) digits.insert(point, ".");
    return digits;
}

// Durations of 61 minutes and more.
std::string HoursOrDays(std::int64_t seconds) {
    if (seconds < day + hour) return fmt::format("{}h{}'", seconds / hour, seconds / minute % 60);
    return fmt::format("{}d{}h", seconds / day, seconds / hour % 24);
}

}  // namespace

std::string TextFormat::FormatDateHour(std::int32_t seconds) {
    using namespace std::chrono;
    sys_seconds time{std::chrono::seconds(seconds)};
    auto midnight = floor<days>(time);
    year_month_day date(midnight);
    return fmt::format("{}/{}/{} {}h", unsigned(date.day()), unsigned(date.month()), int(date.year()),
                       floor<hours>(time - midnight).count());
}

std::string TextFormat::FormatClockUtc7(std::int64_t millis) {
    using namespace std::chrono;
    auto time = milliseconds(millis) + hours(7);
    hh_mm_ss clock(time - floor<days>(time));
    return fmt::format("{}h{}m", clock.hours().count(), clock.minutes().count());
}

std::string TextFormat::FormatCountdown(std::int32_t seconds) {
    if (seconds <= minute) return fmt::format("00:{:02}", std::max(seconds, 0));
    if (seconds < hour + minute) return fmt::format("{:02}:{:02}", seconds / minute, seconds % minute);
    return HoursOrDays(seconds);
}

std::string TextFormat::FormatDurationShort(std::int64_t seconds) {
    if (seconds < hour + minute) return fmt::format("{}ph", std::max<std::int64_t>(seconds / minute, 1));
    return HoursOrDays(seconds);
}

std::string TextFormat::FormatThousands(double value) {
    constexpr double limit = std::numeric_limits<std::int64_t>::max();
    if (value != value) return "0";
    auto whole = value >= limit    ? std::numeric_limits<std::int64_t>::max()
                 : value <= -limit ? std::numeric_limits<std::int64_t>::min()
                                   : static_cast<std::int64_t>(value);
    return whole < 0 ? std::to_string(whole) : GroupedDigits(whole);
}

std::string TextFormat::FormatThousandsLong(std::int64_t value) {
    return value < 0 ? "-" + GroupedDigits(-static_cast<std::uint64_t>(value)) : GroupedDigits(value);
}

std::string TextFormat::FormatInUnit(std::uint64_t value, std::uint64_t unit, std::string_view word) {
    std::string amount = std::to_string(value / unit);
    auto hundredths = value % unit / (unit / 100);
    if (hundredths > 0) {
        amount +=
            hundredths % 10 == 0 ? fmt::format(",{}", hundredths / 10) : fmt::format(",{:02}", hundredths);
    }
    return amount.append(word);
}

std::optional<Bytes> TextFormat::ReadByteArray(MessageReader &reader) {
    try {
        return reader.ReadBytes(reader.ReadInt());
    } catch (const Failure &) {
        DebugLogGate::Error("LOI DOC readByteArray dos  KORVEXUTIL");
        return std::nullopt;
    }
}

std::optional<Bytes> TextFormat::ReadMessageBytes(Message &message) {
    try {
        int length = message.Reader().ReadInt();
        if (length > 1) return message.Reader().ReadBytes(length);
    } catch (const Failure &) {
    }
    return std::nullopt;
}
