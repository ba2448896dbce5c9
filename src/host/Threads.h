#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <optional>

namespace host {

// The thread that owns the window, the pictures, the sound and the game. Other threads hand it work.
class MainThread {
public:
    static void Claim();  // the calling thread takes over from the one that started the program
    static bool IsCurrent();

    // Runs at the next fixed step, in the order of posting. What it throws is logged.
    static void Post(std::function<void()> work);

    // Runs `work` on the main thread and brings back what it returns; what it throws is thrown here.
    // Nothing when the main thread didn't come to it in time: it still runs later, and its result is dropped,
    // so `work` must own what it uses. On the main thread, where all calls come from so far, it runs at once.
    template <class Work, class Result = std::invoke_result_t<Work>>
    static std::optional<Result> Ask(Work work, std::chrono::milliseconds limit) {
        if (IsCurrent()) return work();
        auto result = std::make_shared<std::optional<Result>>();
        if (!IsDone([result, work = std::move(work)] { result->emplace(work()); }, limit))
            return std::nullopt;
        return std::move(*result);
    }

    static void RunPosted();  // the main loop calls this before each fixed step

private:
    static bool IsDone(std::function<void()> work, std::chrono::milliseconds limit);
};

// Short jobs beside the game, done by a few threads. What a job throws is logged.
class Background {
public:
    static void Run(std::function<void()> job);

    // Main thread, when the program quits: waits for every job, and serves all that they post.
    static void JoinAll();
};

}  // namespace host
