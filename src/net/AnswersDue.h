#pragma once

#include <optional>

#include "net/Wait.h"

// What a window has asked the server for and still waits for: lists, and one request that changes something.
// Some servers don't answer everything, so the player waits only for a while. What comes later than that
// still belongs to what was asked.
class AnswersDue {
public:
    AnswersDue(const char *busyWords = Wait::busyWords) : busyWords(busyWords) {}

    // A list that the server sends by itself opens the window; one that was asked for doesn't, since the
    // player may have left meanwhile. And as long as another is due, the player has gone on to that one.
    void ExpectList();
    bool TakeList();  // one has come; true: it was asked for, or follows a request
    bool IsListDue() const { return lists > 0 && !lastList.hoped.IsOver(); }
    bool MayListCome() const { return lists > 0 && !lastList.possible.IsOver(); }  // however late

    // It ends with its answer, or with a list that tells what became of it. Else as Wait::Begin.
    bool Begin(int what = 0);
    bool IsBusy() const { return (request ? request->hoped : Wait()).IsBusy(busyWords); }
    void End();
    bool IsUnderWay() const { return request && !request->hoped.IsOver(); }
    bool IsUnderWay(int what) const { return request && request->hoped.IsFor(what); }
    bool WasGivenUp() const { return request && !IsUnderWay(); }  // nobody knows what became of it

private:
    const char *busyWords;

    // The player waits for an answer as long as one can be hoped for. It belongs to what was asked as long as
    // it is possible.
    struct Asked {
        Wait hoped, possible;
    };
    static Asked Ask(Answers::Set endedBy, int what = 0);

    int lists = 0;  // asked for, and not here yet
    Asked lastList;
    Wait followingList;  // tells what the last request has changed; not every server sends one

    struct Request : Asked {
        int listsBefore;  // that were asked for before and don't know of it yet
    };
    std::optional<Request> request;
};
