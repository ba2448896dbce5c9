/*
 * Writes lines to standard error through one shared buffer, and hands each to a listener. Write
 * cleans the text, then Append, under the mutex, asks an Allowance, adds the time and level, and
 * flushes when the line is urgent or the buffer is full. The listener runs after the mutex is
 * released.
 */
#include "host/Log.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdlib>
#include <fmt/format.h>
#include <memory>
#include <mutex>
#include <unistd.h>
#include <unordered_set>
#include <utility>

namespace host {
namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr std::size_t fullBuffer = 8192;
constexpr std::size_t rememberedTexts = 1000;

const char *Name(LogLevel level) {
    switch (level) {
        case LogLevel::Error: return "error: ";
        case LogLevel::Warning: return "warning: ";
        default: return "";
    }
}

// Servers make the client write lines. So many may come at once and so many each second: no flood fills the
// disk.
class Allowance {
public:
    // The allowance refills with time, up to `most`. Once it is used up, 5 ms earn one line (0.005
    // * 200). Refused calls move `filledAt` too, but what they earned stays in `lines` as a
    // fraction, so nothing is lost.
    bool Take(SteadyClock::time_point now) {
        const std::chrono::duration<double> passed = now - std::exchange(filledAt, now);
        lines = std::min(most, lines + passed.count() * perSecond);
        if (lines < 1) return ++leftOut, false;
        --lines;
        return true;
    }
    int TakeLeftOut() { return std::exchange(leftOut, 0); }

private:
    static constexpr double most = 10'000, perSecond = 200;
    double lines = most;
    SteadyClock::time_point filledAt = SteadyClock::now();
    int leftOut = 0;
};

struct Output {
    std::mutex mutex;  // whoever uses the others holds it
    // The times in the log count from its first use, when TheOutput makes this.
    const SteadyClock::time_point start = SteadyClock::now();
    std::string buffer;
    std::shared_ptr<const Log::Listener> listener;
    std::unordered_set<std::size_t> onceTexts;  // hashes
    Allowance information, complaints;

    void Append(LogLevel level, std::string_view line) {
        const auto now = SteadyClock::now();
        // Each kind has its own allowance, so a flood of information can't use up the lines of
        // warnings and errors. The number left out is told only when the next line of the same
        // kind gets through.
        Allowance &allowance = level == LogLevel::Information ? information : complaints;
        if (!allowance.Take(now)) return;
        const double seconds = std::chrono::duration<double>(now - start).count();
        if (const int count = allowance.TakeLeftOut())
            buffer += fmt::format("{:8.3f} ({} lines left out)\n", seconds, count);
        buffer += fmt::format("{:8.3f} {}{}\n", seconds, Name(level), line);
        // All levels share the buffer, so a warning takes the information waiting before it along,
        // and the order is kept.
        if (level != LogLevel::Information || buffer.size() > fullBuffer) Flush();
    }

    void Flush() {
        // `write` may take only a part, so the loop goes on with the rest. An interrupted call is
        // tried again; after any other error the rest is dropped, or the buffer would grow for as
        // long as the output is broken.
        for (std::string_view rest = buffer; !rest.empty();) {
            auto written = write(STDERR_FILENO, rest.data(), rest.size());
            if (written < 0 && errno != EINTR) break;
            if (written > 0) rest.remove_prefix(written);
        }
        buffer.clear();
    }
};

Output &TheOutput() {
    // Never deleted, so that destructors and threads that still run at exit can log. The exit
    // handler writes what waits in the buffer.
    static Output &output = *[] {
        std::atexit(Log::Flush);
        return new Output;
    }();
    return output;
}

// Texts of a server may hold anything; none of it may start a line or steer the terminal.
std::string WithoutControls(std::string_view text) {
    std::string clean;
    clean.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        unsigned char byte = text[i];
        // Zero at the end of the text, so a last 0xC2 is copied as it is. The pair 0xC2 0x9B
        // becomes \x9b, while the bytes of other UTF-8 characters pass unchanged.
        unsigned char next = i + 1 < text.size() ? text[i + 1] : 0;
        if (byte == '\n') {
            clean += "\\n";
        } else if (byte < 0x20 || byte == 0x7F) {
            clean += fmt::format("\\x{:02x}", byte);
        } else if (byte == 0xC2 && next >= 0x80 && next < 0xA0) {  // the second row of control characters
            clean += fmt::format("\\x{:02x}", next);
            ++i;
        } else {
            clean += text[i];
        }
    }
    return clean;
}

}  // namespace

void Log::Write(LogLevel level, std::string_view text) {
    std::string line = WithoutControls(text);
    auto &output = TheOutput();
    std::shared_ptr<const Listener> listener;
    {
        std::lock_guard lock(output.mutex);
        output.Append(level, line);
        listener = output.listener;
    }
    // Without the mutex, so the listener may itself log or call Listen. The copied pointer keeps
    // it alive if another thread replaces it meanwhile. It also hears lines that the allowance
    // left out.
    if (listener) (*listener)(level, line);
}

void Log::Marked(std::string_view text) {
    static std::atomic<unsigned> count = 0;
    Information((count++ % 2 == 0 ? ">>>--- " : "***--- ") + std::string(text));
}

void Log::ErrorOnce(std::string_view text) {
    auto &output = TheOutput();
    {
        std::lock_guard lock(output.mutex);
        // Forgetting everything at once bounds the memory; a text from before may then be written
        // once more.
        if (output.onceTexts.size() >= rememberedTexts) output.onceTexts.clear();
        if (!output.onceTexts.insert(std::hash<std::string_view>()(text)).second) return;
    }
    // The mutex has to be free by now, since Write locks it again.
    Error(text);
}

void Log::Listen(Listener listener) {
    auto next = listener ? std::make_shared<const Listener>(std::move(listener)) : nullptr;
    std::lock_guard lock(TheOutput().mutex);
    // `next` now holds the old listener and was declared before the lock, so the listener is
    // destroyed after the unlock, and its destructor may log. It can still be running on another
    // thread when this returns.
    TheOutput().listener.swap(next);
}

void Log::Flush() {
    auto &output = TheOutput();
    std::lock_guard lock(output.mutex);
    output.Flush();
}

}  // namespace host
