#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <string>

#include "net/Connection.h"
#include "net/MessageSink.h"
#include "net/Outbox.h"

class SessionListener;

// A place for one connection to a server at a time. Requests may be queued in any state, from any thread:
// they leave once the server's key is there. Everything else is for the main thread, where the listener hears
// of messages and of the connection's fate: from DrainQueue and nowhere else.
class Session final : public MessageSink {
public:
    explicit Session(bool isMainSession);

    void SetHandler(SessionListener &newListener) { listener = &newListener; }

    // Ignored until the end of the last connection was reported, and for 50 ms after the last try. What still
    // waits to be sent goes to the same server only: a password may be in it.
    void Connect(const std::string &newHost, int newPort);

    // There is a connection, be it still in the making. It is open as soon as it can take requests, and
    // counts as connected once the server's key has come, with which they leave. Any thread may ask for these
    // two.
    bool HasConnection() const { return connection != nullptr; }
    bool IsOpen() const { return outbox.way != Outbox::Way::None; }
    bool IsConnected() const { return outbox.way == Outbox::Way::Open; }

    void SendMessage(const Ref<Message> &message) override;
    void ClearSendQueue() { outbox.Clear(); }

    // The listener hears nothing more of this connection: no message, no event.
    void Close();

    // Hands over what has arrived, in order, as much as a step has time for.
    void DrainQueue();

    // For so many steps, received messages wait in their queues. Set when the player leaves a map, cleared on
    // arrival; the steps are for a vehicle that never arrives. What is still held when the connection ends is
    // dropped.
    static inline int holdMessages = 0;
    static void Tick();

    static inline std::string trafficText;  // of the game's session, while much comes through it

private:
    void TakeNews();
    bool IsNextDue() const;
    void HandOver(const Connection::News &news);
    void HandOver(const FrameReader::Frame &frame);
    void TakeSecondServer(MessageReader &reply);

    const bool isMainSession;
    SessionListener *listener = nullptr;

    std::string host;
    int port = 0;
    std::int64_t nextConnectAt = 0;  // monotonic

    Outbox outbox;
    std::unique_ptr<Connection> connection;
    std::deque<Connection::News> news;  // what the listener hasn't heard yet of this connection

    std::atomic<std::int64_t> traffic = 0;  // bytes in both directions since the program started
};

// The operations of a session that there is only one of: GameSession::Close().
template <class Which>
class SharedSession {
public:
    static void SetHandler(SessionListener &listener) { Which::Instance().SetHandler(listener); }
    static void Connect(const std::string &host, int port) { Which::Instance().Connect(host, port); }
    static bool IsOpen() { return Which::Instance().IsOpen(); }
    static bool IsConnected() { return Which::Instance().IsConnected(); }
    static bool HasConnection() { return Which::Instance().HasConnection(); }
    static void SendMessage(const Ref<Message> &message) { Which::Instance().SendMessage(message); }
    static void ClearSendQueue() { Which::Instance().ClearSendQueue(); }
    static void Close() { Which::Instance().Close(); }
    static void DrainQueue() { Which::Instance().DrainQueue(); }
};
