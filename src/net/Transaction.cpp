#include "net/Transaction.h"

#include "net/Silence.h"

static Wait lastBegun;

Transaction::Transaction(Answers::Set endedBy) : answer(endedBy) {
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

// What falls into a silence can still be answered after it.
bool Transaction::IsUnderWay() const {
    return !answer.IsAnswered() && (!answer.IsOver() || Silence::HoldsAnswers());
}
