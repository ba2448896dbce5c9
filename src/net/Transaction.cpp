#include "net/Transaction.h"

#include "net/Silence.h"

static Wait lastBegun, latest;

Transaction::Transaction(Answers::Set endedBy) : answer(endedBy) {
    if (endedBy) latest = answer;
    Silence::Begin();
}

bool Transaction::Begin(Answers::Set endedBy) {
    return !IsBusy() && BeginInSilence(endedBy);
}

bool Transaction::BeginInSilence(Answers::Set endedBy) {
    if (IsUnderWay()) return false;
    constexpr int aMoment = 1'000;  // later, nobody knows whether it is this one's answer that comes
    *this = Transaction(endedBy);
    lastBegun = Wait(endedBy, endedBy ? aMoment : 0);
    return true;
}

bool Transaction::IsBusy(const char *words) const {
    if (!IsUnderWay() && !Silence::IsFelt()) return false;
    tellPlayer(words);
    return true;
}

bool Transaction::IsAnyDue() {
    return !lastBegun.IsOver();
}

// Servers answer in turn: with the latest answer, all others have come.
void Transaction::GoOnWaiting() {
    if (!latest.IsOver()) Silence::Begin();
}

void Transaction::End() {
    answer = Wait(Answers::None);  // what was heard before wasn't the answer
    answer.End();
    latest.End();
    Silence::End();  // it goes on after each message, also after this one
}

// What falls into a silence can still be answered after it.
bool Transaction::IsUnderWay() const {
    return !answer.IsAnswered() && (!answer.IsOver() || Silence::HoldsAnswers());
}
