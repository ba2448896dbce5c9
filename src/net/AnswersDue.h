#pragma once

#include <optional>

#include "net/Wait.h"

// What a window has asked the server for and still waits for: lists, and one request that changes something.
// Some servers don't answer everything, so each wait is given up after a while.
class AnswersDue {
public:
    // A list that the server sends by itself opens the window; one that was asked for doesn't, since the
    // player may have left meanwhile. And as long as another is due, the player has gone on to that one.
    void ExpectList();
    bool TakeList();  // one has come; true: it was asked for, or follows a request
    bool IsListDue() const { return lists > 0 && !lastList.IsOver(); }

    // It ends with its answer, or with a list that tells what became of it.
    bool Begin(int what = 0);  // false: the last one is still under way
    void End();
    bool IsUnderWay() const { return request && !request->wait.IsOver(); }
    bool IsUnderWay(int what) const { return request && request->wait.IsFor(what); }
    bool WasGivenUp() const { return request && !IsUnderWay(); }  // nobody knows what became of it

private:
    int lists = 0;
    Wait lastList;
    Wait followingList;  // tells what the last request has changed; not every server sends one

    struct Request {
        Wait wait;
        int listsBefore;  // that were asked for before and don't know of it yet
    };
    std::optional<Request> request;
};
