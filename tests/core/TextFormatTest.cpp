/*
 * Pins down the exact texts for amounts, dates and times, mostly at the values where a format
 * changes its unit or drops a digit. The tables format their texts while they are being built, so
 * whatever the result depends on, such as the text set or the held clock, is settled before them.
 * Digits that don't fit are cut off, not rounded.
 */
#include <gtest/gtest.h>
#include <limits>

#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "core/UiTexts.h"
#include "host/Clock.h"

namespace {

TEST(TextFormat, Amounts) {
    UiTexts::SetTextSet(0);
    constexpr double infinity = std::numeric_limits<double>::infinity();
    // Has no positive counterpart in 64 bits, so a formatter that simply negates it would
    // overflow.
    constexpr std::int64_t smallest = std::numeric_limits<std::int64_t>::min();
    // Cutting keeps 999'999 at "999,99k" instead of "1000k". Zeros at the end go after the cut:
    // 1'001 becomes 1,00 and then "1k", while 1'050 keeps its inner zero as "1,05k". FormatAmount
    // has one decimal, so 1'050'000 is "1Tr"; FormatAmountPrecise has two, so 1'010'000 is
    // "1,01Tr". FormatThousands holds infinity at the largest 64-bit number and leaves negative
    // numbers without dots, unlike FormatThousandsLong.
    struct {
        std::string shown, expected;
    } cases[] = {
        {TextFormat::FormatThousands(999.9), "999"},
        {TextFormat::FormatThousands(1'000'400.5), "1.000.400"},
        {TextFormat::FormatThousands(-12345), "-12345"},
        {TextFormat::FormatThousands(infinity), "9.223.372.036.854.775.807"},
        {TextFormat::FormatThousandsLong(1'000'000), "1.000.000"},
        {TextFormat::FormatThousandsLong(-999), "-999"},
        {TextFormat::FormatThousandsLong(smallest), "-9.223.372.036.854.775.808"},
        {TextFormat::FormatAmountShort(1'234'567), "1,23m"},
        {TextFormat::FormatAmountShort(1'200'000), "1,2m"},
        {TextFormat::FormatAmountShort(1'050), "1,05k"},
        {TextFormat::FormatAmountShort(1'001), "1k"},
        {TextFormat::FormatAmountShort(999'999), "999,99k"},
        {TextFormat::FormatAmountShort(-2'500), "-2,5k"},
        {TextFormat::FormatAmountShort(smallest), "-9223372036,85b"},
        {TextFormat::FormatAmount(1'590'000), "1,5Tr"},
        {TextFormat::FormatAmount(1'050'000), "1Tr"},
        {TextFormat::FormatAmount(2'000'000'000), "2Tỉ"},
        {TextFormat::FormatAmount(999'999), "999999"},
        {TextFormat::FormatAmountPrecise(9'999), "9999"},
        {TextFormat::FormatAmountPrecise(12'345), "12,34k"},
        {TextFormat::FormatAmountPrecise(1'009'000), "1Tr"},
        {TextFormat::FormatAmountPrecise(1'010'000), "1,01Tr"},
        {TextFormat::FormatAmountPrecise(1'204'567), "1,2Tr"},
    };
    for (auto &[shown, expected] : cases) EXPECT_EQ(shown, expected);
}

TEST(TextFormat, DatesAndDurations) {
    // FormatDateHour takes seconds and shows UTC, FormatClockUtc7 takes milliseconds and adds
    // seven hours: 17:20:59 UTC becomes "0h20m". A countdown moves to the next unit late: 60 is
    // still "00:60", 3659 is "60:59", and days begin at 25 hours, which is 90000. A short duration
    // is at least one minute.
    struct {
        std::string shown, expected;
    } cases[] = {
        {TextFormat::FormatDateHour(0), "1/1/1970 0h"},
        {TextFormat::FormatDateHour(1'709'210'000), "29/2/2024 12h"},
        {TextFormat::FormatClockUtc7(0), "7h0m"},
        {TextFormat::FormatClockUtc7(1'709'227'259'999), "0h20m"},
        {TextFormat::FormatCountdown(-5), "00:00"},
        {TextFormat::FormatCountdown(60), "00:60"},
        {TextFormat::FormatCountdown(61), "01:01"},
        {TextFormat::FormatCountdown(3659), "60:59"},
        {TextFormat::FormatCountdown(3660), "1h1'"},
        {TextFormat::FormatCountdown(89999), "24h59'"},
        {TextFormat::FormatCountdown(90000), "1d1h"},
        {TextFormat::FormatDurationShort(0), "1ph"},
        {TextFormat::FormatDurationShort(120), "2ph"},
        {TextFormat::FormatDurationShort(3660), "1h1'"},
    };
    for (auto &[shown, expected] : cases) EXPECT_EQ(shown, expected);
}

TEST(TextFormat, TimeLeft) {
    // Otherwise the time could move on between working out the end and formatting it, and a case
    // could lose a second.
    host::Clock::Hold();
    // Both parts are added before whole seconds are taken: -500 ms and 2 s make 1.5 s, shown as 1.
    // Less than a second gives an empty text. The full form has at most two units, with the second
    // padded, so 307 s is "5m07", and leaves out a second unit that is zero, as in "1d".
    struct {
        std::int64_t millis;
        int extraSeconds;
        std::string full, brief, seconds;
    } cases[] = {
        {999, 0, "", "", ""},
        {-500, 2, "01", "1s", "1"},
        {42'000, 0, "42", "42s", "42"},
        {307'000, 0, "5m07", "5m", "307"},
        {5'400'000, 0, "1h30m", "1h", "5400"},
        {86'400'000, 0, "1d", "1d", "86400"},
        {0, 2 * 86400 + 5 * 3600, "2d05h", "2d", "190800"},
        {0, 30 * 86400, "30d", "30d", "2592000"},
    };
    for (auto &[millis, extraSeconds, full, brief, seconds] : cases) {
        std::int64_t end = GameTime::now + millis;
        EXPECT_EQ(TextFormat::FormatRemainingTime(end, extraSeconds, false, false), full);
        EXPECT_EQ(TextFormat::FormatRemainingTime(end, extraSeconds, false, true), brief);
        EXPECT_EQ(TextFormat::FormatRemainingTime(end, extraSeconds, true, false), seconds);
    }
}

}  // namespace
