#include "net/AnswersDue.h"

#include <utility>

void AnswersDue::ExpectList() {
    lists = IsListDue() ? lists + 1 : 1;
    lastList = Wait(Answers::None);
}

bool AnswersDue::TakeList() {
    if (request && request->listsBefore-- <= 0) End();
    if (IsListDue()) return --lists, true;
    return !std::exchange(followingList, Wait()).IsOver();
}

bool AnswersDue::Begin(int what) {
    if (IsUnderWay()) return false;
    request = {Wait(Answers::Ending, Wait::usual, what), IsListDue() ? lists : 0};
    return true;
}

void AnswersDue::End() {
    if (request) followingList = Wait(Answers::None, 2'000);
    request.reset();
}
