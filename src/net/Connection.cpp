#include "net/Connection.h"

#include <utility>

#include "host/Clock.h"
#include "host/Log.h"
#include "net/Message.h"
#include "net/Outbox.h"

static constexpr std::chrono::seconds patience{10};  // with a server that doesn't answer

Connection::Connection(std::string host, int port, bool isMainSession, Outbox &outbox)
    : host(std::move(host)), port(port), outbox(outbox), frames(isMainSession) {
    reader = std::thread(&Connection::Run, this);
}

Connection::~Connection() {
    ended = true;
    socket.Close();
    outbox.Wake();
    reader.join();
    if (sender.joinable()) sender.join();
}

void Connection::Run() {
    constexpr int settled = 500;
    Event end = Event::Failed;
    try {
        AskForKey();
        ReadMessages();
    } catch (const std::exception &failure) {
        if (!ended) host::Log::Information(failure.what());
        if (outbox.isServed && host::Clock::MonotonicMillis() - openedAt > settled) end = Event::Lost;
    }
    outbox.isServed = false;
    ended = true;
    socket.Close();
    outbox.Wake();
    Tell(end);
}

void Connection::AskForKey() {
    constexpr std::uint8_t keyRequest[] = {static_cast<std::uint8_t>(FrameReader::keyCommand), 0, 0};
    socket.Connect(host, port, patience);
    socket.WriteAll(keyRequest, sizeof keyRequest);
}

void Connection::ReadMessages() {
    const auto keyDue = std::chrono::steady_clock::now() + patience;
    for (;;) {
        const bool isOpen = sender.joinable();
        auto batch = frames.Add(socket.Read(frames.Room(), isOpen ? host::Socket::Deadline::max() : keyDue));
        if (!isOpen && !frames.Key().empty()) Open();
        if (!batch.frames.empty()) Tell(Event::Received, std::move(batch));
    }
}

void Connection::Open() {
    openedAt = host::Clock::MonotonicMillis();
    outbox.isServed = true;
    Tell(Event::Opened);
    sender = std::thread(&Connection::SendRequests, this);
}

void Connection::SendRequests() {
    KeyStream outgoing(frames.Key());
    Bytes frame;
    while (Ref<Message> request = outbox.Take(ended)) {
        const Bytes &payload = request->Writer().ToByteArray();
        frame = {static_cast<std::uint8_t>(request->command), static_cast<std::uint8_t>(payload.size() >> 8),
                 static_cast<std::uint8_t>(payload.size())};
        frame.insert(frame.end(), payload.begin(), payload.end());
        outgoing.Apply(frame);
        try {
            socket.WriteAll(frame.data(), frame.size());
        } catch (const std::exception &) {
            // Half a frame may be out: nothing that follows would make sense to the server.
            if (!ended) host::Log::Information("error send message! ");
            socket.Close();
            return;
        }
    }
}

void Connection::Tell(Event event, FrameReader::Batch batch) {
    std::lock_guard lock(mutex);
    untold.emplace_back(event, std::move(batch));
}

void Connection::TakeNews(std::deque<News> &into) {
    std::unique_lock lock(mutex);
    auto told = std::exchange(untold, {});
    lock.unlock();
    for (auto &[event, batch] : told) {
        if (event != Event::Received) into.push_back({event});
        for (const auto &frame : batch.frames) into.push_back({event, frame, batch.memory});
    }
}
