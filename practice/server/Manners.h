#pragma once

#include <chrono>
#include <optional>

namespace practice {

// How a server treats everyone who connects. The defaults are good manners.
struct Manners {
    using Millis = std::chrono::milliseconds;

    int keySize = 16;         // 0 breaks the protocol, 127 is the longest
    bool opensSecond = true;  // has its bulk data fetched on a second connection
    Millis pingsEvery{5000};
    Millis mainKeyAfter{0}, secondKeyAfter{0};  // lets a connection wait for its key
    Millis answersAfter{0};                     // as if it were far away: with everything it says
    std::optional<Millis> closesAfter;          // hangs up, however good the talk is
    bool stalls = false;                        // takes connections and never says a word
    bool cutsFrames = false;                    // ends in the middle of its first message
};

}  // namespace practice
