#include "net/Connection.h"

#include <algorithm>
#include <utility>

#include "core/GameUtil.h"
#include "host/Clock.h"
#include "host/Log.h"
#include "net/Outbox.h"

Connection::Connection(std::string host, int port, bool isMainSession, Outbox &outbox)
    : host(std::move(host)), port(port), isMainSession(isMainSession), outbox(outbox) {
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
    News::Kind end = News::Failed;
    try {
        Open();
        ReadMessages();
    } catch (const Failure &badKey) {
        host::Log::Information(badKey.what());
    } catch (const std::exception &failure) {
        if (!ended) host::Log::Information(failure.what());
        if (outbox.isServed && host::Clock::MonotonicMillis() - openedAt > settled) end = News::Lost;
    }
    outbox.isServed = false;
    ended = true;
    socket.Close();
    outbox.Wake();
    Tell({end});
}

void Connection::Open() {
    constexpr auto limit = std::chrono::seconds(10);
    constexpr std::uint8_t keyRequest[] = {static_cast<std::uint8_t>(keyCommand), 0, 0};
    socket.Connect(host, port, limit);
    socket.WriteAll(keyRequest, sizeof keyRequest);
    openedAt = host::Clock::MonotonicMillis();
    outbox.isServed = true;
    Tell({News::Opened});
}

void Connection::ReadMessages() {
    for (;;) {
        Ref<Message> message = ReadMessage();
        if (message->command == keyCommand) {
            if (!key.empty()) continue;  // requests are on their way under the first one
            TakeKey(message->Reader());
        }
        Tell({News::Received, std::move(message)});
    }
}

Ref<Message> Connection::ReadMessage() {
    std::uint8_t command, size[3];
    Read(&command, 1);
    bool isLong = HasLongLength(static_cast<std::int8_t>(command), isMainSession);
    Read(size, isLong ? 3 : 2);
    int length =
        isLong ? (size[0] ^ 0x80) | (size[1] ^ 0x80) << 8 | (size[2] ^ 0x80) << 16 : size[0] << 8 | size[1];

    Bytes payload(length);
    Read(payload.data(), payload.size());
    return Make<Message>(command, std::move(payload));
}

void Connection::Read(std::uint8_t *into, std::size_t count) {
    socket.ReadExactly(into, count);
    incoming.Apply({into, count});
}

void Connection::TakeKey(MessageReader &reply) {
    int count = reply.ReadByte();
    if (count <= 0) throw Failure("the server's key has a length of " + std::to_string(count));
    key = reply.ReadBytes(count);
    for (std::size_t i = 1; i < key.size(); ++i) key[i] ^= key[i - 1];
    incoming = KeyStream(key);
    sender = std::thread(&Connection::SendRequests, this);
}

void Connection::SendRequests() {
    KeyStream outgoing(key);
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
            if (!ended) GameUtil::Print("error send message! ");
            socket.Close();
            return;
        }
    }
}

void Connection::Tell(News latest) {
    std::lock_guard lock(mutex);
    news.push_back(std::move(latest));
}

void Connection::TakeNews(std::deque<News> &into) {
    std::lock_guard lock(mutex);
    if (into.empty()) return into.swap(news);
    std::move(news.begin(), news.end(), std::back_inserter(into));
    news.clear();
}

bool Connection::HasLongLength(int command, bool isMainSession) {
    switch (command) {
        case -87:
        case -74:
        case -67:
        case -66:
        case -32:
        case 11: return true;
        case -28:
        case 66: return isMainSession;
        default: return false;
    }
}
