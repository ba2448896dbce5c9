#pragma once

#include <atomic>
#include <cstdint>
#include <deque>
#include <mutex>
#include <string>
#include <thread>

#include "host/Socket.h"
#include "net/KeyStream.h"
#include "net/Message.h"

class Outbox;

// One connection to a server, from the first try to its end, with the two threads that serve it: one connects
// and reads, the other sends as soon as the server's key is there. What only this connection needs is in
// here, so nothing of it can reach the next one.
class Connection {
public:
    static constexpr int keyCommand = -27;
    static constexpr int largestRequest = 0xFFFF;

    Connection(std::string host, int port, bool isMainSession, Outbox &outbox);
    ~Connection();  // closes at once and waits for the threads

    // What the connection has to tell, in order: that it opened, its messages, and how it ended.
    struct News {
        // Failed: it never opened, got no key, or broke at once.
        enum Kind { Opened, Received, Failed, Lost } kind;
        Ref<Message> message;  // the server's key is among them, because it names the second server

        bool IsEnd() const { return kind == Failed || kind == Lost; }
    };
    void TakeNews(std::deque<News> &into);  // appends what is new since the last call

    // Some commands carry so much that their length takes three bytes.
    static bool HasLongLength(int command, bool isMainSession);

private:
    void Run();
    void Open();
    void ReadMessages();
    void Tell(News news);
    Ref<Message> ReadMessage();
    void Read(std::uint8_t *into, std::size_t count);
    void TakeKey(MessageReader &reply);
    void SendRequests();

    const std::string host;
    const int port;
    const bool isMainSession;
    Outbox &outbox;
    host::Socket socket;

    std::atomic<bool> ended = false;
    std::int64_t openedAt = 0;

    KeyStream incoming;
    Bytes key;

    std::mutex mutex;
    std::deque<News> news;

    std::thread reader, sender;
};
