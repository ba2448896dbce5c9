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
    const bool isUnderWay = IsUnderWay();
    if (!isUnderWay && !Silence::IsFelt()) return false;
    if (isUnderWay) latest = answer;
    tellPlayer(words);
    return true;
}

bool Transaction::IsAnyDue() {
    return !lastBegun.IsOver();
}

bool Transaction::IsAnyOverdue() {
    return latest.IsOver() && !latest.IsAnswered() && !latest.IsPassedOver();
}

void Transaction::End() {
    answer = Wait(Answers::None);  // what was heard before wasn't the answer
    answer.End();
    latest.End();
}

// What falls into a silence can still be answered after it.
bool Transaction::IsUnderWay() const {
    return !answer.IsAnswered() && (!answer.IsPassedOver() || Silence::HoldsAnswers());
}
