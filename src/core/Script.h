#pragma once

#include <coroutine>
#include <cstdint>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

#include "core/GameTime.h"

// Work that takes its time: a function that somebody steps, and that waits in its middle without holding
// anybody up.
//
//     Script Rise() {
//         co_await Pause(1500);
//         RequestService::SendRevive();
//         const bool isUp = co_await Until([] { return Player::Me()->hp > 0; }, 5000);
//         if (isUp) co_await GoBack();  // another one
//     }
//
// What it is called with must live as long as it does: take arguments by value.

struct Pause {
    explicit Pause(std::int64_t millis) : millis(millis) {}
    std::int64_t millis;
};

// Asks in each step until the answer is yes or the time is over, and hands on the last answer.
struct Until {
    template <class Condition>
    Until(Condition &&condition, std::int64_t most) : condition(condition), most(most) {
        // GCC 12 destroys a function twice that is written within co_await.
        static_assert(std::is_lvalue_reference_v<Condition> || std::is_trivially_destructible_v<Condition>,
                      "what holds more than numbers and pointers needs a name first");
    }

    std::function<bool()> condition;
    std::int64_t most;  // milliseconds
};

class [[nodiscard]] Script {
public:
    struct promise_type;

    Script() = default;
    Script(Script &&other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Script &operator=(Script other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Script() {
        if (handle) handle.destroy();
    }

    // Goes on as far as it can; false once it has ended. What it throws comes out here, and ends it.
    bool Step();

private:
    explicit Script(std::coroutine_handle<promise_type> handle) : handle(handle) {}

    std::coroutine_handle<promise_type> handle;
};

struct Script::promise_type {
    std::int64_t nextTime = 0;
    std::function<bool()> condition;  // what it waits for until then
    bool answer = false;
    Script inner;

    bool Waits() {
        if (inner.Step()) return true;
        if (condition) {
            answer = condition();
            if (!answer && GameTime::now < nextTime) return true;
            condition = nullptr;
            return false;
        }
        return GameTime::now < nextTime;
    }

    struct Answer : std::suspend_always {
        promise_type &promise;
        explicit Answer(promise_type &promise) : promise(promise) {}
        bool await_resume() const noexcept { return promise.answer; }
    };
    std::suspend_always await_transform(Pause pause) {
        nextTime = GameTime::now + pause.millis;
        return {};
    }
    Answer await_transform(Until until) {
        nextTime = GameTime::now + until.most;
        condition = std::move(until.condition);
        return Answer(*this);
    }
    std::suspend_always await_transform(Script other) {
        nextTime = 0;
        inner = std::move(other);
        return {};
    }

    Script get_return_object() { return Script(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }
};

inline bool Script::Step() {
    if (!handle || handle.done()) return false;
    try {
        if (handle.promise().Waits()) return true;
        handle.resume();
    } catch (...) {
        *this = {};  // what it waited for may have failed, and it must not go on behind that
        throw;
    }
    return !handle.done();
}
