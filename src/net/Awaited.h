#pragma once

#include <algorithm>
#include <unordered_map>

#include "net/Wait.h"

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
        constexpr int soonest = 10'000, latest = 320'000;  // milliseconds
        Question &question = Questions()[key];
        if (!question.wait.IsOver()) return false;
        question.patience = std::clamp(2 * question.patience, soonest, latest);
        question.wait = Wait(Answers::None, question.patience);
        return true;
    }
    bool Has(const Key &key) { return Questions().contains(key); }
    void Remove(const Key &key) { Questions().erase(key); }  // it has come
    void Clear() { questions.clear(); }

private:
    struct Question {
        Wait wait;
        int patience = 0;
    };
    std::unordered_map<Key, Question> &Questions() {
        if (std::exchange(askedThrough, connections) != connections) Clear();
        return questions;
    }

    std::unordered_map<Key, Question> questions;
    int askedThrough = 0;
};
