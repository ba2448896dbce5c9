/*
 * Compares GameUtil's whole-number geometry with the exact values of the math library, draws
 * random numbers often enough to see their whole range, and pins down how texts are split,
 * replaced and read as numbers. Much of it is about the ends of the int range and about empty
 * input.
 */
#include <climits>
#include <cmath>
#include <gtest/gtest.h>
#include <optional>
#include <set>
#include <utility>

#include "core/GameUtil.h"

namespace {

TEST(GameUtil, Geometry) {
    for (int angle = -1080; angle <= 1080; ++angle) {
        // Results are scaled by 1024 and whole; rounding to the nearest costs up to 0.5, and the
        // rest is slack for floating point.
        EXPECT_NEAR(GameUtil::Sin(angle), 1024 * std::sin(angle * M_PI / 180), 0.51) << angle;
        EXPECT_NEAR(GameUtil::Cos(angle), 1024 * std::cos(angle * M_PI / 180), 0.51) << angle;
    }

    // The point (5000, -1) lies a hair below 360 degrees and has to come out as 0. The cases with
    // INT_MIN and INT_MAX overflow if they are multiplied or negated as int.
    struct {
        int dx, dy, angle;
    } directions[] = {{0, 0, 270},  {0, 1, 90},    {1, 1, 45},         {-1, 0, 180},
                      {1, -1, 315}, {5000, -1, 0}, {-1, INT_MIN, 270}, {1, INT_MAX, 90}};
    for (auto [dx, dy, angle] : directions) EXPECT_EQ(GameUtil::Angle(dx, dy), angle) << dx << ", " << dy;

    struct {
        std::int64_t square;
        // Roots are rounded down: 8 gives 2 in whole numbers only if it is counted as the test
        // does not, so a change of rounding shows here first.
        int root;
    } roots[] = {{-4, 0}, {0, 0}, {1, 0}, {3, 1}, {8, 3}, {9, 3}, {100, 10}, {INT_MAX, 46340}};
    for (auto [square, root] : roots) EXPECT_EQ(GameUtil::Sqrt(square), root) << square;
    EXPECT_NEAR(GameUtil::Distance(100'000, 0, 0, 0), 100'000, 1);
    // The true distance is about 6.07 billion, so it is held at INT_MAX instead of wrapping round.
    EXPECT_EQ(GameUtil::Distance(INT_MIN, INT_MIN, INT_MAX, INT_MAX), INT_MAX);
}

TEST(GameUtil, RandomNumbersStayInTheirRanges) {
    struct {
        const char *name;
        int (*draw)();
        std::set<int> possible;
    } cases[] = {
        {"between", [] { return GameUtil::RandomBetween(5, 8); }, {5, 6, 7}},
        {"between equals", [] { return GameUtil::RandomBetween(5, 5); }, {5}},
        {"signed", [] { return GameUtil::RandomSigned(2, 5); }, {2, 3, 4, -2, -3, -4}},
        {"below nothing", [] { return GameUtil::RandomBelow(0); }, {0}},
    };
    for (auto &[name, draw, possible] : cases) {
        std::set<int> drawn;
        // After 1000 draws, a value that can come up is practically sure to have done so.
        // Comparing whole sets then finds missing values as well as wrong ones, such as the 8,
        // which RandomBetween(5, 8) excludes.
        for (int i = 0; i < 1000; ++i) drawn.insert(draw());
        EXPECT_EQ(drawn, possible) << name;
    }
}

TEST(GameUtil, SplitsAndReplaces) {
    using Pieces = Array<std::string>;
    EXPECT_EQ(GameUtil::Split("a||b", "|"), (Pieces{"a", "", "b"}));
    // The 1 puts one empty piece in front, so the real pieces start at index 1.
    EXPECT_EQ(GameUtil::Split("x>y", ">", 1), (Pieces{"", "x", "y"}));
    EXPECT_EQ(GameUtil::Split("a,", ","), (Pieces{"a", ""}));
    EXPECT_EQ(GameUtil::Split("", ","), (Pieces{""}));
    EXPECT_EQ(GameUtil::Split("ab", ""), (Pieces{"ab"}));
    EXPECT_EQ(GameUtil::ReplaceText("+#% và #", "#", "12"), "+12% và 12");
    EXPECT_EQ(GameUtil::ReplaceText("ab", "", "x"), "ab");
}

// What is typed as a price: it is read as it was meant, or not at all.
TEST(GameUtil, ReadsWholeNumbersOnly) {
    // "1.000.000" must not pass as 1, nor "12k" as 12; the long row of nines doesn't fit an int.
    constexpr std::pair<const char *, std::optional<int>> typed[] = {
        {" 12 ", 12}, {"+5", 5}, {"1.000.000", {}}, {"12k", {}}, {"99999999999", {}}, {"", {}}};
    for (const auto &[text, number] : typed) EXPECT_EQ(GameUtil::ParseInt(text), number) << text;
}

}  // namespace
