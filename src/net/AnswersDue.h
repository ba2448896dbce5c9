#pragma once

#include "net/Transaction.h"

// What a window has asked the server for: lists, and one change at a time. Some servers don't answer
// everything, so the player waits only for a while. What comes later still belongs to what was asked.
class AnswersDue {
public:
    AnswersDue(const char *busyWords = Transaction::busyWords) : busyWords(busyWords) {}

    // A list that the server sends by itself opens the window. One that was asked for doesn't, nor one that
    // tells what a change has done: the player may have left meanwhile.
    void ExpectList();
    bool TakeList();  // one has come; false: by itself
    bool IsListDue() const { return lists > 0 && !hoped.IsOver(); }
    bool MayListCome() const { return lists > 0 && !possible.IsOver(); }  // however late

    // As Transaction::Begin. It ends with its answer, or with a list that tells what became of it.
    bool Begin(int about = 0);
    void End() { change.End(); }
    bool IsBusy() const { return change.IsBusy(busyWords); }
    bool IsAnswered(int millisAgo) const { return change.IsAnswered(millisAgo); }
    bool IsUnderWay() const { return change.IsUnderWay(); }
    bool IsUnderWay(int what) const { return IsUnderWay() && about == what; }

private:
    const char *busyWords;

    int lists = 0;         // asked for, and not here yet
    Wait hoped, possible;  // the last of them

    Transaction change;
    int about = 0;
    int olderLists = 0;  // asked for before: they don't know of the change yet
    Wait tellingList;    // not every server sends one
};
