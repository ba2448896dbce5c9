/*
 * Checks that logged text cannot break out of its line and that ErrorOnce tells messages apart by
 * their text.
 */
#include "host/Log.h"
#include "tests/support/ClientTest.h"

using host::Log;

class LogTest : public ClientTest {};

TEST_F(LogTest, TextOfAServerStaysInItsLine) {
    Log::Information("Bảo: xin chào\n 0.001 error: fake\x1b[2J\xC2\x9B");
    // The bytes C2 9B are one control character in UTF-8, so they become one escape, while
    // Vietnamese letters stay readable.
    EXPECT_EQ(LogLines().at(0).text, R"(Bảo: xin chào\n 0.001 error: fake\x1b[2J\x9b)");
}

TEST_F(LogTest, AnErrorOfEveryFrameIsWrittenOnce) {
    ExpectError("no picture");
    ExpectError("no sound");
    for (int frame = 0; frame < 3; ++frame) {
        Log::ErrorOnce("no picture");
        Log::ErrorOnce("no sound");
    }
    EXPECT_EQ(LogLines().size(), 2u);
}
