#pragma once

#include <cstdint>
#include <limits>

#include "core/Array.h"
#include "net/Answers.h"

// Something that the server was asked for. It ends with its answers, a refusal or another map, and after a
// time; without answers, only after its time. No answer comes through a connection that has ended.
class Wait {
public:
    static constexpr int usual = 10'000;  // milliseconds

    Wait() = default;  // for nothing
    explicit Wait(Answers::Set endedBy, int millis = usual, int about = 0);

    void End() { endedAt = Now(); }            // the answer came in a way that no row tells of
    bool IsAnswered(int millisAgo = 0) const;  // at least so long ago
    bool IsOver() const { return IsAnswered() || Now() - begunAt >= patience; }
    bool IsPassedOver() const {
        return lastWordAt - begunAt >= patience;
    }  // after its time, the server spoke
    bool IsFor(int what) const { return !IsOver() && about == what; }

    static void Hear(Answers::Set answers);  // of each message, before it is handled
    static void ForgetAll();                 // a connection has ended, or the player has left the game

private:
    static std::int64_t Now();

    Answers::Set endedBy = Answers::None;
    int patience = 0, about = 0;
    int turn = -1;  // what was heard before it has another subject
    std::int64_t begunAt = 0, endedAt = std::numeric_limits<std::int64_t>::max();

    struct Heard {
        int turn;
        std::int64_t at;
    };
    static inline Table<Heard, Answers::kinds> heard{};
    static inline int turns = 0, forgottenTurn = 0;
    static inline std::int64_t lastWordAt = 0;
};
