/*
 * Checks when a lost answer is asked for again, on a clock that is held and moved by hand.
 */
#include <gtest/gtest.h>

#include "host/Clock.h"
#include "net/Awaited.h"

namespace {

TEST(AwaitedTest, AsksAgainForWhatGotLost) {
    host::Clock::Hold();
    Awaited<int> awaited;
    enum Event { Nothing, Arrives, ConnectionBreaks };
    const struct {
        const char *name;
        Event event;
        int seconds;
        bool asks;
    } moments[] = {
        {"the first time", Nothing, 0, true},    {"on its way", Nothing, 9, false},
        {"no answer", Nothing, 1, true},         {"no answer again", Nothing, 19, false},
        {"ever more patient", Nothing, 1, true}, {"lost", ConnectionBreaks, 0, true},
        {"on its way again", Nothing, 9, false}, {"dropped later", Arrives, 0, true},
    };
    // MustAsk also starts the wait: 10 seconds after the first request, 20 after the second. A
    // broken connection or a removed entry makes it ask at once, and after the break 9 seconds are
    // again too few.
    for (const auto &[name, event, seconds, asks] : moments) {
        host::Clock::Advance(seconds * 1000);
        if (event == Arrives) awaited.Remove(7);
        if (event == ConnectionBreaks) AwaitedAnswers::ForgetAll();
        EXPECT_EQ(awaited.MustAsk(7), asks) << name;
    }
}

}  // namespace
