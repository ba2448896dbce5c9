/*
 * Checks that Utf8 counts and cuts by characters instead of bytes, and that damaged input turns
 * into U+FFFD instead of stopping a call.
 */
#include <gtest/gtest.h>

#include "core/Utf8.h"

namespace {

TEST(Utf8, CountsAndCutsCharacters) {
    EXPECT_EQ(Utf8::Length("Tiếng Việt"), 10);
    EXPECT_EQ(Utf8::Part("Tiếng Việt", 2, 6), "ếng Vi");
    EXPECT_EQ(Utf8::Part("Việt", 2, 99), "ệt");
    EXPECT_EQ(Utf8::Part("Việt", 9, 1), "");
    EXPECT_EQ(Utf8::Lower("ĐẬU THẦN Ưu"), "đậu thần ưu");
    EXPECT_EQ(Utf8::Compose("Vie\u0323\u0302t"), "Việt");
}

TEST(Utf8, SurvivesDamagedBytes) {
    EXPECT_EQ(Utf8::Repair("a\xFF\xC3"), "a\uFFFD\uFFFD");
    // These bytes would spell the surrogate U+D800, which UTF-8 forbids, so each is replaced by
    // itself.
    EXPECT_EQ(Utf8::Repair("\xED\xA0\x80"), "\uFFFD\uFFFD\uFFFD");
    EXPECT_EQ(Utf8::Length("a\xFF\xC3"), 3);
    EXPECT_EQ(Utf8::Compose("\xFFo\u0302"), "\uFFFDô");
    EXPECT_EQ(Utf8::Encode(0xD800), "\uFFFD");
}

}  // namespace
