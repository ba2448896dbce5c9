/*
 * Runs one connection on two threads. The reader connects, asks for the key, cuts what arrives
 * into batches and queues them as news; the first key opens the outbox and starts the sender,
 * which encrypts requests and writes them. The game collects the news with TakeNews, which also
 * lets a reader go on that stopped because too much was waiting. The mutex guards the queue, its
 * size and the outgoing key stream.
 */
#include "net/Connection.h"

#include <utility>

#include "core/Message.h"
#include "host/Log.h"
#include "net/Outbox.h"

static constexpr std::chrono::seconds patience{10};  // with a server that doesn't answer

Connection::Connection(std::string host, int port, bool isMainSession, Outbox &outbox)
    : host(std::move(host)), port(port), outbox(outbox), frames(isMainSession) {
    // Started in the body, when all members exist: the thread uses sender, which is declared after
    // reader.
    reader = std::thread(&Connection::Run, this);
}

Connection::~Connection() {
    {
        std::lock_guard lock(mutex);  // whoever has just looked must be waiting by now
        ended = true;
    }
    taken.notify_all();
    // Closing ends a blocked read or write, and Wake gets the sender out of the outbox. The reader
    // is joined first because it is the one that starts the sender: only afterwards is it settled
    // whether there is one to join.
    socket.Close();
    outbox.Wake();
    reader.join();
    if (sender.joinable()) sender.join();
}

void Connection::Run() {
    const Event end = Serve();
    outbox.way = Outbox::Way::None;
    // The end is queued before ended is set, so whoever sees HasEnded can still fetch the reason
    // with TakeNews.
    Tell(end);
    ended = true;
    socket.Close();
    outbox.Wake();
}

Connection::Event Connection::Serve() {
    constexpr std::uint8_t keyRequest[] = {static_cast<std::uint8_t>(FrameReader::keyCommand), 0, 0};
    try {
        socket.Connect(host, port, patience);
        outbox.way = Outbox::Way::AwaitsKey;
        socket.WriteAll(keyRequest, sizeof keyRequest);
        ReadMessages();
    } catch (const std::exception &failure) {
        if (!ended) host::Log::Information(failure.what());
    }
    return frames.Key().empty() ? Event::Failed : Event::Lost;
}

void Connection::ReadMessages() {
    // Set once, before the loop: bytes that trickle in without a key don't prolong the wait.
    const auto keyDue = std::chrono::steady_clock::now() + patience;
    for (;;) {
        const bool hasKey = !frames.Key().empty();
        auto batch = frames.Add(socket.Read(frames.Room(), hasKey ? host::Socket::Deadline::max() : keyDue));
        // The key is put to use before its batch is told, so Opened comes ahead of the messages.
        if (batch.bringsKey) UseKey();
        if (batch.frames.empty()) continue;
        Tell(Event::Received, std::move(batch));
        AwaitRoom();
    }
}

void Connection::AwaitRoom() {
    constexpr std::size_t most = 4'000'000;
    std::unique_lock lock(mutex);
    // The limit is checked after a batch is queued, so the queue may exceed it by that batch.
    taken.wait(lock, [this] { return ended || untoldSize < most; });
}

void Connection::UseKey() {
    {
        std::lock_guard lock(mutex);
        outgoing = KeyStream(frames.Key());
    }
    // A later key only replaces the stream; the sender is already running and encrypts its next
    // frame with it.
    if (sender.joinable()) return;
    outbox.way = Outbox::Way::Open;
    Tell(Event::Opened);
    sender = std::thread(&Connection::SendRequests, this);
}

void Connection::SendRequests() {
    Bytes frame;
    while (Ref<Message> request = outbox.Take(ended)) {
        const Bytes &payload = request->Writer().ToByteArray();
        // The command, then the length with its high byte first: 300 bytes give 1 and 44.
        frame = {static_cast<std::uint8_t>(request->command), static_cast<std::uint8_t>(payload.size() >> 8),
                 static_cast<std::uint8_t>(payload.size())};
        frame.insert(frame.end(), payload.begin(), payload.end());
        {
            std::lock_guard lock(mutex);
            outgoing.Apply(frame);
        }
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
    for (const FrameReader::Frame &frame : batch.frames) untoldSize += frame.payload.size() + sizeof(News);
    untold.emplace_back(event, std::move(batch));
}

void Connection::TakeNews(std::deque<News> &into) {
    std::unique_lock lock(mutex);
    // The queue is swapped out under the lock and unpacked after it, so the reader is hardly held
    // up.
    auto told = std::exchange(untold, {});
    untoldSize = 0;
    lock.unlock();
    taken.notify_one();
    for (auto &[event, batch] : told) {
        if (event != Event::Received) into.push_back({event});
        // Each message shares the memory its payload points into, which keeps it alive after the
        // batch is gone.
        for (const auto &frame : batch.frames) into.push_back({event, frame, batch.memory});
    }
}
