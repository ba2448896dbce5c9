#include "net/Wait.h"

#include "core/OnLeavingGame.h"
#include "host/Clock.h"
#include "net/Silence.h"
#include "screens/hud/NoticeBubble.h"

namespace {

const OnLeavingGame leaving(Wait::ForgetAll);

}  // namespace

Wait::Wait(Answers::Set endedBy, int millis, int about)
    : endedBy(endedBy ? endedBy | Answers::Ending : Answers::None),
      about(about),
      begunAt(host::Clock::MonotonicMillis()),
      patience(millis),
      turn(++turns) {}

bool Wait::Begin(Answers::Set answers, int millis) {
    if (IsBusy()) return false;
    *this = Wait(answers, millis);
    Silence::Begin();
    return true;
}

bool Wait::IsBusy(const char *words) const {
    if (IsOver() && !Silence::IsFelt()) return false;
    NoticeBubble::ShowNotice(words);
    return true;
}

bool Wait::IsOver() const {
    if (turn < forgottenTurn || host::Clock::MonotonicMillis() - begunAt >= patience) return true;
    for (int kind = 0; kind < Answers::kinds; ++kind)
        if (endedBy >> kind & 1 && turn < heardTurns[kind]) return true;
    return false;
}

void Wait::Hear(Answers::Set answers) {
    Silence::End();
    ++turns;
    for (int kind = 0; kind < Answers::kinds; ++kind)
        if (answers >> kind & 1) heardTurns[kind] = turns;
}

void Wait::ForgetAll() {
    Silence::End();
    forgottenTurn = ++turns;
}
