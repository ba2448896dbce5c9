#pragma once

#include <algorithm>
#include <cstdint>
#include <unordered_map>

#include "host/Clock.h"

// Answers come no more when their connection broke, or was closed on the way back to the login.
class AwaitedAnswers {
public:
    static void ForgetAll() { ++connections; }

protected:
    static inline int connections = 0;
};

// What the server was asked for and hasn't brought yet, by number or name. Whoever misses a thing says so as
// often as it likes: the server hears of it once, and again when the answer was lost or stays away. An answer
// that is of no use is none.
template <class Key>
class Awaited : AwaitedAnswers {
public:
    bool MustAsk(const Key &key) {
        constexpr std::int64_t soonest = 10'000, latest = 320'000;  // milliseconds
        const std::int64_t now = host::Clock::MonotonicMillis();
        Question &question = Questions()[key];
        if (now < question.repeatAt) return false;
        question.patience = std::clamp(2 * question.patience, soonest, latest);
        question.repeatAt = now + question.patience;
        return true;
    }
    bool Has(const Key &key) { return Questions().contains(key); }
    void Remove(const Key &key) { Questions().erase(key); }  // it has come
    void Clear() { questions.clear(); }

private:
    struct Question {
        std::int64_t repeatAt = 0, patience = 0;
    };
    std::unordered_map<Key, Question> &Questions() {
        if (std::exchange(askedThrough, connections) != connections) Clear();
        return questions;
    }

    std::unordered_map<Key, Question> questions;
    int askedThrough = 0;
};
