#pragma once

#include <cstdint>

#include "host/Clock.h"

// How many lists a window has asked for that haven't come yet. A list that the server sends by itself opens
// the window; one that was asked for doesn't, since the player may have left meanwhile. And as long as
// another is due, the player has gone on to that one.
class AnswersDue {
public:
    void Expect() {
        count = Count() + 1;
        lastAskedAt = host::Clock::MonotonicMillis();
    }
    bool Take() {  // a list has come; true: it was asked for
        const bool wasAsked = Any();
        if (wasAsked) --count;
        return wasAsked;
    }
    bool Any() const { return Count() > 0; }
    void Forget() { count = 0; }  // the connection is lost

private:
    // Some servers don't answer everything.
    int Count() const {
        constexpr int patience = 10'000;  // milliseconds
        return host::Clock::MonotonicMillis() - lastAskedAt < patience ? count : 0;
    }

    int count = 0;
    std::int64_t lastAskedAt = 0;
};
