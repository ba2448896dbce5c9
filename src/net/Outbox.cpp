/*
 * Passes requests from the threads that add them to whoever takes them, oldest first, with one
 * mutex guarding the queue.
 */
#include "net/Outbox.h"

void Outbox::Add(const Ref<Message> &request) {
    std::lock_guard lock(mutex);
    requests.push_back(request);
    changed.notify_one();
}

void Outbox::Clear() {
    std::lock_guard lock(mutex);
    requests.clear();
}

std::size_t Outbox::Size() const {
    std::lock_guard lock(mutex);
    return requests.size();
}

Ref<Message> Outbox::Take(const std::atomic<bool> &ended) {
    std::unique_lock lock(mutex);
    changed.wait(lock, [&] { return ended || !requests.empty(); });
    // Ending wins over waiting requests: they stay queued for a later Take.
    if (ended) return nullptr;
    Ref<Message> request = std::move(requests.front());
    requests.pop_front();
    return request;
}

void Outbox::Wake() {
    std::lock_guard lock(mutex);  // whoever has just looked must be waiting by now
    changed.notify_all();
}
