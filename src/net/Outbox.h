#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>

#include "core/Message.h"

// The requests that wait for a connection; they outlive it. Any thread may call.
class Outbox {
public:
    void Add(const Ref<Message> &request);
    void Clear();
    std::size_t Size() const;

    // The oldest request, as soon as there is one; none once `ended`, of which Wake tells whoever waits.
    Ref<Message> Take(const std::atomic<bool> &ended);
    void Wake();

    // Whether there is a connection for them. They leave once the server's key has come.
    enum class Way { None, AwaitsKey, Open };
    std::atomic<Way> way = Way::None;

private:
    mutable std::mutex mutex;
    std::condition_variable changed;
    std::deque<Ref<Message>> requests;
};
