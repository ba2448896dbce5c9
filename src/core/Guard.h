#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "host/Log.h"

// Where a failure is meant to end: one stage of a step, one message, one window's picture. It is logged, once
// for each distinct text, and the caller goes on. False when there was one.
template <class Work>
bool Guarded(std::string_view what, Work work) {
    try {
        work();
        return true;
    } catch (const std::exception &failure) {
        host::Log::ErrorOnce(std::string(what) + ": " + failure.what());
        return false;
    }
}
