/*
 * Writes a text field; on a Failure it logs the command and marks the whole request as incomplete.
 */
#include "net/Request.h"

#include "core/Failure.h"
#include "host/Log.h"

Request &Request::Text(const std::string &text) {
    try {
        message->Writer().WriteUtf(text);
    } catch (const Failure &failure) {
        host::Log::Warning("request " + std::to_string(message->command) + " isn't sent: " + failure.what());
        complete = false;
    }
    return *this;
}
