#include "core/SystemUtil.h"

#include <fmt/format.h>

#include "core/TextFormat.h"
#include "host/Clock.h"

std::int64_t SystemUtil::NowMillis() {
    return host::Clock::UtcMillis();
}

std::string SystemUtil::FormatRemainingTime(std::int64_t endMillis, int extraSeconds, bool secondsOnly,
                                            bool brief) {
    constexpr int minute = 60, hour = 3600, day = 86400;
    std::int64_t left = (endMillis + std::int64_t{extraSeconds} * 1000 - NowMillis()) / 1000;
    if (left <= 0) return "";
    if (secondsOnly) return std::to_string(left);
    if (left < minute) return brief ? fmt::format("{}s", left) : fmt::format("{:02}", left);
    if (left < hour) {
        return brief ? fmt::format("{}m", left / minute)
                     : fmt::format("{}m{:02}", left / minute, left % minute);
    }

    bool days = left >= day;
    std::string text = days ? fmt::format("{}d", left / day) : fmt::format("{}h", left / hour);
    auto rest = days ? left % day / hour : left % hour / minute;
    if (!brief && rest > 0) text += fmt::format("{:02}{}", rest, days ? 'h' : 'm');
    return text;
}

std::string SystemUtil::FormatAmountShort(std::int64_t value) {
    std::uint64_t size = value < 0 ? -static_cast<std::uint64_t>(value) : value;
    std::string sign = value < 0 ? "-" : "";
    if (size >= 1'000'000'000) return sign + TextFormat::FormatInUnit(size, 1'000'000'000, "b");
    if (size >= 1'000'000) return sign + TextFormat::FormatInUnit(size, 1'000'000, "m");
    if (size >= 1000) return sign + TextFormat::FormatInUnit(size, 1000, "k");
    return std::to_string(value);
}
