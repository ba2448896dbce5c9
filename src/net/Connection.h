#pragma once

#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <deque>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "host/Socket.h"
#include "net/FrameReader.h"

class Outbox;

// One connection to a server, from the first try to its end, with the two threads that serve it: one connects
// and reads, the other sends as soon as the server's key is there. What only this connection needs is in
// here, so nothing of it can reach the next one.
//
// A server may send faster than the game can listen: while much waits to be taken, nothing more is read.
class Connection {
public:
    Connection(std::string host, int port, bool isMainSession, Outbox &outbox);
    ~Connection();  // closes at once and waits for the threads

    bool HasEnded() const { return ended; }

    // What the connection has to tell: that it opened, which takes the server's key, its messages, and how it
    // ended. Failed: it never had a key. The key comes as a message too, because it names the second server.
    enum class Event { Opened, Received, Failed, Lost };
    struct News {
        Event event;
        FrameReader::Frame frame;
        std::shared_ptr<const std::uint8_t[]> memory;  // that the frame lies in

        bool IsEnd() const { return event == Event::Failed || event == Event::Lost; }
    };
    void TakeNews(std::deque<News> &into);  // appends what is new since the last call

private:
    void Run();
    Event Serve();  // until it ends, and how
    void ReadMessages();
    void AwaitRoom();
    void UseKey();
    void SendRequests();
    void Tell(Event event, FrameReader::Batch batch = {});

    const std::string host;
    const int port;
    Outbox &outbox;
    host::Socket socket;
    FrameReader frames;

    std::atomic<bool> ended = false;

    // The threads meet once for all messages that came together.
    std::mutex mutex;
    std::condition_variable taken;
    std::vector<std::pair<Event, FrameReader::Batch>> untold;
    std::size_t untoldSize = 0;  // bytes, with what it takes to keep them
    KeyStream outgoing;

    std::thread reader, sender;
};
