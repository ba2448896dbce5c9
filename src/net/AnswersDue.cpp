#include "net/AnswersDue.h"

#include <utility>

#include "net/Silence.h"

static constexpr int atOnce = 2'000;  // milliseconds

AnswersDue::Asked AnswersDue::Ask(Answers::Set endedBy, int what) {
    constexpr int longest = 60'000;  // milliseconds: no server is slower
    return {Wait(endedBy, Wait::usual, what), Wait(Answers::None, longest)};
}

void AnswersDue::ExpectList() {
    lists = MayListCome() ? lists + 1 : 1;
    lastList = Ask(Answers::None);
}

bool AnswersDue::TakeList() {
    const bool wasAnsweredInWords = request && request->hoped.IsAnswered(atOnce);
    if (wasAnsweredInWords) request.reset();
    if (request && request->listsBefore-- <= 0) End();
    if (MayListCome()) return --lists, true;
    return !std::exchange(followingList, Wait()).IsOver();
}

bool AnswersDue::Begin(int what) {
    if (IsBusy()) return false;
    request = {Ask(Answers::ToPlayer, what), MayListCome() ? lists : 0};
    Silence::Begin();
    return true;
}

void AnswersDue::End() {
    if (request && !request->possible.IsOver()) followingList = Wait(Answers::None, atOnce);
    request.reset();
}
