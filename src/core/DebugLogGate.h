#pragma once

#include <atomic>
#include <string_view>

// Log lines that are written only while SystemUtil::debugEnabled. Any thread may call.
class DebugLogGate {
public:
    static void Log(std::string_view text);
    static void LogWarning(std::string_view text);
    static void Error(std::string_view text);

    // An information line behind one of two marks that take turns.
    static void LogMarked(std::string_view text);

private:
    static inline std::atomic<unsigned> markCounter = 0;
};
