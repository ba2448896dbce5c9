#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>

#include "net/Message.h"

// The requests that wait for a connection; they outlive it. Any thread may call.
class Outbox {
public:
    void Add(const Ref<Message> &request);
    void Clear();

    // The oldest request, as soon as there is one; none once `ended`, of which Wake tells whoever waits.
    Ref<Message> Take(const std::atomic<bool> &ended);
    void Wake();

    std::atomic<bool> isServed = false;  // there is a connection that takes them

private:
    std::mutex mutex;
    std::condition_variable changed;
    std::deque<Ref<Message>> requests;
};
