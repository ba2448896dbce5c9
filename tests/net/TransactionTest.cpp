/*
 * Checks when a Transaction may begin again: once its answer has come, or once a server that goes
 * on talking has left it out for long enough. Silence alone doesn't free it. Simulated servers are
 * stepped second by second through the static Wait, with the clock held.
 */
#include <gtest/gtest.h>

#include "core/GameTime.h"
#include "host/Clock.h"
#include "net/Transaction.h"

namespace {

// Nothing is paid twice, and nobody waits for ever.
TEST(TransactionTest, BeginsAgainWhenNoAnswerCanCome) {
    constexpr int never = 1000;
    const struct {
        const char *name;
        int talksEvery, hangsUntil, answersAfter;  // seconds
        int least, most;                           // until it may begin again
    } servers[] = {
        {"answers", 1, 0, 2, 2, 2},
        {"talks of other things", 1, 0, never, 10, 12},
        {"says only what it must", 6, 0, never, 10, 20},
        {"hangs after another word", 1, 40, 41, 41, 41},
        {"hangs, and doesn't answer", 1, 40, never, 42, 50},
    };
    host::Clock::Hold();
    GameTime::Step();
    for (const auto &[name, talksEvery, hangsUntil, answersAfter, least, most] : servers) {
        Wait::ForgetAll();
        Transaction payment;
        ASSERT_TRUE(payment.Begin(Answers::Bag)) << name;
        int second = 0;
        do {
            host::Clock::Advance(1000);
            GameTime::Step();
            ++second;
            // Second 1 is heard, then nothing before hangsUntil: with 40, seconds 2 to 39 are
            // silent.
            const bool hangs = second > 1 && second < hangsUntil;
            if (!hangs && second % talksEvery == 0) Wait::Hear(Answers::None);
            if (second == answersAfter) Wait::Hear(Answers::Bag);
        } while (second < never && !payment.Begin(Answers::Bag));
        EXPECT_GE(second, least) << name;
        EXPECT_LE(second, most) << name;
    }
    Wait::ForgetAll();
}

// Where it is quiet, and its answer is one that nobody knows.
TEST(TransactionTest, HoldsNoOtherBack) {
    host::Clock::Hold();
    GameTime::Step();
    Transaction payment, other;
    ASSERT_TRUE(payment.Begin(Answers::Bag));
    Wait::Hear(Answers::None);
    host::Clock::Advance(5000);
    GameTime::Step();
    // Five seconds wouldn't free `payment` itself, which the test above holds for at least ten.
    EXPECT_TRUE(other.Begin(Answers::Bag));
}

}  // namespace
