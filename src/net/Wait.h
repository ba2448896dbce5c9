#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"

// What a server message tells somebody who waits: its row in the command table says so. One may tell several.
struct Answers {
    using Set = unsigned;
    static constexpr Set None = 0;
    static constexpr Set ToPlayer = 1 << 0;  // it opens before the player, or says something to nobody else
    static constexpr Set Ending = 1 << 1;    // a refusal, another map: no answer comes any more
    static constexpr Set Place = 1 << 2, Person = 1 << 3, Friends = 1 << 4, Enemies = 1 << 5, Flags = 1 << 6;
    static constexpr Set Clans = 1 << 7, ClanMembers = 1 << 8, ClanBoard = 1 << 9;
    static constexpr Set Disciple = 1 << 10, Partner = 1 << 11, Bosses = 1 << 12, Zones = 1 << 13;
    static constexpr Set Market = 1 << 14, Smithy = 1 << 15, Trade = 1 << 16, Bag = 1 << 17;
    static constexpr Set Shop = 1 << 18, Cards = 1 << 19;
    static constexpr int kinds = 20;

    // Not about anybody or anything on a map: also handled while the player waits for one.
    static constexpr Set NeedsNoMap = 1 << kinds;
};

// Something that the server was asked for: what about, which answers end it, and how long one can be hoped
// for. None comes through a connection that has ended. Without answers, only its time ends it; else a refusal
// and another map do so, too.
class Wait {
public:
    static constexpr int usual = 10'000;  // milliseconds

    Wait() = default;  // for nothing
    explicit Wait(Answers::Set endedBy, int millis = usual, int about = 0);
    bool IsOver() const;      // answered, or its time has passed
    bool IsAnswered(int millisAgo = 0) const;  // or never will be
    bool IsFor(int what) const { return !IsOver() && about == what; }

    // ---- For whatever costs or changes something:
    //
    //     static Wait gift;
    //     if (gift.Begin(Answers::ClanBoard)) RequestService::SendGiveBeans(message);
    //
    // False while the last one is under way or the server is silent: it would be paid twice. The player reads
    // so, and also when no answer comes. What falls into a silence can still be answered after it.
    bool Begin(Answers::Set endedBy);
    bool BeginInSilence(Answers::Set endedBy);  // only the last one holds it back: for what can't wait longer
    bool IsBusy(const char *words = busyWords) const;  // and the player reads so
    static constexpr const char *busyWords = "Đang xử lý, vui lòng chờ...";

    // The same for what has no answer of its own, or may be asked for several times in a row: only a silent
    // server holds it back. Here, too, the player reads so.
    static bool BeginUnanswered() { return Wait().Begin(Answers::None); }
    static bool IsServerSilent() { return Wait().IsBusy(); }

    static bool IsAnyDue();  // an answer to what was begun just now

    // Lent by the game: the player reads it.
    static inline void (*tellPlayer)(const std::string &words) = [](auto &) {};

    // ---- What ends them.
    static void Hear(Answers::Set answers);  // of each message, before it is handled
    static void ForgetAll();                 // a connection has ended, or the player has left the game

private:
    bool IsUnderWay() const;            // in a silence it isn't over
    static std::int64_t TalkingTime();  // of the server, in which its silences don't count

    Answers::Set endedBy = Answers::None;
    int about = 0;
    std::int64_t begunAt = 0, talkedBefore = 0, patience = 0;
    int turn = -1;  // what was heard before it has another subject

    static inline int turns = 0, forgottenTurn = 0;
    static inline Table<int, Answers::kinds> heardTurns{};
    static inline Table<std::int64_t, Answers::kinds> heardTimes{};
    static inline std::int64_t talked = 0, heardAt = 0;
};
