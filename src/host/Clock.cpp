/*
 * Gives the wall clock and a steady clock in milliseconds. Once Hold has run, both answers come
 * from stored numbers, which then move only by Advance.
 */
#include "host/Clock.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace host {
namespace {

std::atomic<bool> held;
std::atomic<std::int64_t> heldUtc;
std::atomic<std::int64_t> heldMonotonic;

template <class Kind>
std::int64_t Millis() {
    return std::chrono::duration_cast<std::chrono::milliseconds>(Kind::now().time_since_epoch()).count();
}

}  // namespace

std::int64_t Clock::UtcMillis() {
    return held ? heldUtc.load() : Millis<std::chrono::system_clock>();
}

std::int64_t Clock::MonotonicMillis() {
    return held ? heldMonotonic.load() : Millis<std::chrono::steady_clock>();
}

std::string Clock::LocalTime(const char *pattern, std::int64_t utcMillis) {
    std::time_t seconds = utcMillis / 1000;
    std::tm parts{};
    localtime_r(&seconds, &parts);
    char text[128];
    // strftime gives 0 when the text and its end don't fit into 128 bytes, and the result is then
    // empty.
    return std::string(text, std::strftime(text, sizeof text, pattern, &parts));
}

void Clock::Hold() {
    // Both times are stored before `held` is set, so a thread that sees it set finds them there.
    heldUtc = UtcMillis();
    heldMonotonic = MonotonicMillis();
    held = true;
}

void Clock::Advance(std::int64_t millis) {
    heldUtc += millis;
    heldMonotonic += millis;
}

}  // namespace host
