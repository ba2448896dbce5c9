#pragma once

#include <fmt/format.h>
#include <string>
#include <utility>

#include "core/Message.h"
#include "net/MessageSink.h"
#include "net/RequestService.h"

// Stands in for the sessions while it lives, and keeps what the client sends.
class SentMessages {
public:
    SentMessages() { RequestService::gameSink = &game; }
    ~SentMessages() { RequestService::gameSink = RequestService::secondSink = nullptr; }

    // From here on there is a second session too.
    void ConnectSecond() { RequestService::secondSink = &second; }

    // What was sent since the last call, a line for each message: "-7: 01 00 18", or "second -87:".
    std::string Take() { return std::exchange(lines, {}); }

private:
    struct Recorder : MessageSink {
        Recorder(SentMessages &sent, const char *name) : sent(sent), name(name) {}
        void SendMessage(const Ref<Message> &message) override {
            if (!sent.lines.empty()) sent.lines += '\n';
            sent.lines += fmt::format("{}{}:", name, message->command);
            for (int byte : message->Writer().ToByteArray()) sent.lines += fmt::format(" {:02X}", byte);
        }

        SentMessages &sent;
        const char *name;
    };

    std::string lines;
    Recorder game{*this, ""}, second{*this, "second "};
};
