/*
 * Passes lines to the host's log at three levels, and drops them while debugging is off.
 */
#include "core/DebugLogGate.h"

#include <string>

#include "core/SystemUtil.h"
#include "host/Log.h"

void DebugLogGate::Log(std::string_view text) {
    if (SystemUtil::debugEnabled) host::Log::Information(text);
}

void DebugLogGate::LogWarning(std::string_view text) {
    if (SystemUtil::debugEnabled) host::Log::Warning(text);
}

void DebugLogGate::Error(std::string_view text) {
    if (SystemUtil::debugEnabled) host::Log::Error(text);
}

void DebugLogGate::LogMarked(std::string_view text) {
    if (!SystemUtil::debugEnabled) return;
    // Dropped lines don't advance the counter, so the marks alternate among written ones.
    host::Log::Information((markCounter++ % 2 == 0 ? ">>>--- " : "***--- ") + std::string(text));
}
