/*
 * Tells lists that were asked for, or that report a change, from those the server sends by itself,
 * by counting requests that lapse after a minute.
 */
#include "net/AnswersDue.h"

static constexpr int longest = 60'000;  // milliseconds: no server is slower

void AnswersDue::ExpectList() {
    lists = MayListCome() ? lists + 1 : 1;
    hoped = Wait(Answers::None);
    possible = Wait(Answers::None, longest);
}

// With one list asked for before Begin, the first to come is the older one and leaves the change
// open. The second ends the change, and a third returns false.
bool AnswersDue::TakeList() {
    constexpr int atOnce = 2'000;
    const bool isOlder = olderLists > 0;
    olderLists -= isOlder;
    const bool tellsOfChange = !isOlder && !tellingList.IsOver() && !change.IsAnswered(atOnce);
    if (tellsOfChange) change.End();
    if (MayListCome()) return --lists, true;  // the one that tells of the change may follow
    tellingList = {};
    return tellsOfChange;
}

bool AnswersDue::Begin(int newAbout) {
    if (IsBusy()) return false;
    change = Transaction(Answers::ToPlayer);
    about = newAbout;
    olderLists = MayListCome() ? lists : 0;
    tellingList = Wait(Answers::None, longest);
    return true;
}
