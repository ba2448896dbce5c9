#pragma once

#include <string>

#include "net/Wait.h"

// Whatever costs or changes something is paid once:
//
//     static Transaction gift;
//     if (gift.Begin(Answers::ClanBoard)) RequestService::SendGiveBeans(message);
//
// It can't begin again while the server is silent, nor before its answer. None comes any more once the server
// speaks of something else after ten seconds. The player reads so.
class Transaction {
public:
    Transaction() = default;
    explicit Transaction(Answers::Set endedBy);  // is under way

    bool Begin(Answers::Set endedBy);
    bool BeginInSilence(Answers::Set endedBy);  // only itself holds it back: for what can't wait longer
    void End();

    bool IsUnderWay() const;
    bool IsAnswered(int millisAgo) const { return answer.IsAnswered(millisAgo); }
    bool IsBusy(const char *words = busyWords) const;  // and the player reads so
    static constexpr const char *busyWords = "Đang xử lý, vui lòng chờ...";

    // For what has no answer of its own, or may be asked for several times in a row: only a silent server
    // holds it back.
    static bool BeginUnanswered() { return Transaction().Begin(Answers::None); }
    static bool IsServerSilent() { return Transaction().IsBusy(); }

    static bool IsAnyDue();      // an answer to what was begun just now
    static bool IsAnyOverdue();  // and the server has said nothing since: is it there?

    // Lent by the game: the player reads it.
    static inline void (*tellPlayer)(const std::string &words) = [](auto &) {};

private:
    Wait answer;
};
