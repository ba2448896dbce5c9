#pragma once

#include <cstdint>
#include <optional>

// What a window has asked the server for and still waits for: lists, and one request that changes something.
// Some servers don't answer everything, so each wait is given up after a while, and with the connection.
class AnswersDue {
public:
    // A list that the server sends by itself opens the window; one that was asked for doesn't, since the
    // player may have left meanwhile. And as long as another is due, the player has gone on to that one.
    void ExpectList();
    bool TakeList();  // one has come; true: it was asked for
    bool IsListDue() const;

    // It ends with its answer, or with a list that tells what became of it.
    bool Begin(int what = 0);  // false: the last one is still under way
    void End() { request.reset(); }
    bool IsUnderWay() const;
    bool IsUnderWay(int what) const { return IsUnderWay() && request->what == what; }
    bool WasGivenUp() const { return request && !IsUnderWay(); }  // nobody knows what became of it

private:
    int lists = 0;
    std::int64_t listAskedAt = 0;  // the last one

    struct Request {
        int what;
        int listsBefore;  // that were asked for before and don't know of it yet
        std::int64_t askedAt;
    };
    std::optional<Request> request;
};
