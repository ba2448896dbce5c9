#pragma once

#include "core/Ref.h"

class Message;

// Where requests go. Any thread may send.
class MessageSink {
public:
    virtual void SendMessage(const Ref<Message> &message) = 0;

protected:
    ~MessageSink() = default;
};
