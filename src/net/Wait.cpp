/*
 * Orders waits and answers by one running count, so that two events in the same millisecond keep
 * their order: a new Wait takes the next turn, Hear stamps the kinds it heard with a later one,
 * and IsAnswered compares the two.
 */
#include "net/Wait.h"

#include "core/OnLeavingGame.h"
#include "host/Clock.h"
#include "net/Silence.h"

static const OnLeavingGame leaving(Wait::ForgetAll);

Wait::Wait(Answers::Set endedBy, int millis, int about)
    : endedBy(endedBy ? endedBy | Answers::Ending : Answers::None),
      patience(millis),
      about(about),
      turn(++turns),
      begunAt(Now()) {}

std::int64_t Wait::Now() {
    return host::Clock::MonotonicMillis();
}

bool Wait::IsAnswered(int millisAgo) const {
    const std::int64_t latest = Now() - millisAgo;
    if (turn < forgottenTurn || endedAt <= latest) return true;
    for (int kind = 0; kind < Answers::kinds; ++kind)
        if (endedBy >> kind & 1 && turn < heard[kind].turn && heard[kind].at <= latest) return true;
    return false;
}

void Wait::Hear(Answers::Set answers) {
    Silence::End();
    ++turns;
    lastWordAt = Now();
    for (int kind = 0; kind < Answers::kinds; ++kind)
        if (answers >> kind & 1) heard[kind] = {turns, Now()};
}

// Each wait begun earlier has a smaller turn and now counts as answered. A default Wait, with turn
// -1, does so from the start.
void Wait::ForgetAll() {
    Silence::End();
    forgottenTurn = ++turns;
}
