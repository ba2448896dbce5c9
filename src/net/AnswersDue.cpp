#include "net/AnswersDue.h"

static constexpr int longest = 60'000;  // milliseconds: no server is slower

void AnswersDue::ExpectList() {
    lists = MayListCome() ? lists + 1 : 1;
    hoped = Wait(Answers::None);
    possible = Wait(Answers::None, longest);
}

bool AnswersDue::TakeList() {
    constexpr int atOnce = 2'000;
    const bool isOlder = olderLists > 0;
    olderLists -= isOlder;
    const bool tellsOfChange = !isOlder && !tellingList.IsOver() && !change.IsAnswered(atOnce);
    if (tellsOfChange) change = {}, tellingList = {};
    if (!MayListCome()) return tellsOfChange;
    --lists;
    return true;
}

bool AnswersDue::Begin(int newAbout) {
    if (IsBusy()) return false;
    change = Transaction(Answers::ToPlayer);
    about = newAbout;
    olderLists = MayListCome() ? lists : 0;
    tellingList = Wait(Answers::None, longest);
    return true;
}
