#include "net/Wait.h"

#include <algorithm>

#include "core/OnLeavingGame.h"
#include "host/Clock.h"
#include "net/Silence.h"

namespace {

const OnLeavingGame leaving(Wait::ForgetAll);
Wait lastBegun;

}  // namespace

Wait::Wait(Answers::Set endedBy, int millis, int about)
    : endedBy(endedBy ? endedBy | Answers::Ending : Answers::None),
      about(about),
      begunAt(host::Clock::MonotonicMillis()),
      talkedBefore(TalkingTime()),
      patience(millis),
      turn(++turns) {}

bool Wait::Begin(Answers::Set answers) {
    return !IsBusy() && BeginInSilence(answers);
}

bool Wait::BeginInSilence(Answers::Set answers) {
    if (IsUnderWay()) return false;
    constexpr int aMoment = 1'000;  // later, nobody knows whether it is this one's answer that comes
    *this = Wait(answers);
    lastBegun = Wait(answers, aMoment);
    Silence::Begin();
    return true;
}

bool Wait::IsBusy(const char *words) const {
    if (!IsUnderWay() && !Silence::IsFelt()) return false;
    tellPlayer(words);
    return true;
}

bool Wait::IsUnderWay() const {
    constexpr std::int64_t longest = 30'000;  // where it is quiet, a server may have nothing else to say
    const std::int64_t waited = host::Clock::MonotonicMillis() - begunAt;
    return !IsAnswered() && TalkingTime() - talkedBefore < patience &&
           (waited < longest || Silence::IsFelt());
}

bool Wait::IsAnyDue() {
    return lastBegun.endedBy && !lastBegun.IsOver();
}

bool Wait::IsOver() const {
    return IsAnswered() || host::Clock::MonotonicMillis() - begunAt >= patience;
}

bool Wait::IsAnswered(int millisAgo) const {
    if (turn < forgottenTurn) return true;
    const std::int64_t latest = host::Clock::MonotonicMillis() - millisAgo;
    for (int kind = 0; kind < Answers::kinds; ++kind)
        if (endedBy >> kind & 1 && turn < heardTurns[kind] && heardTimes[kind] <= latest) return true;
    return false;
}

std::int64_t Wait::TalkingTime() {
    constexpr std::int64_t longestPause = 3'000;
    return talked + std::min(host::Clock::MonotonicMillis() - heardAt, longestPause);
}

void Wait::Hear(Answers::Set answers) {
    Silence::End();
    talked = TalkingTime();
    heardAt = host::Clock::MonotonicMillis();
    ++turns;
    for (int kind = 0; kind < Answers::kinds; ++kind)
        if (answers >> kind & 1) heardTurns[kind] = turns, heardTimes[kind] = heardAt;
}

void Wait::ForgetAll() {
    Silence::End();
    forgottenTurn = ++turns;
}
