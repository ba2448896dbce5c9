#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <string>

#include "net/MessageSink.h"

class Connection;
class SessionListener;

// A place for one connection to a server at a time. Requests may be queued in any state, from any thread:
// they leave once the server's key is there. Everything else is for the main thread, which is also where the
// listener hears of messages and of the connection's fate, and only from DrainQueue.
class Session final : public MessageSink {
public:
    explicit Session(bool isMainSession);
    ~Session();

    void SetHandler(SessionListener *listener);

    // Ignored while there is a connection, and for 50 ms after the last try.
    void Connect(const std::string &host, int port);

    // True when requests can leave at once or as soon as the server has sent its key. Any thread may ask.
    bool IsConnected() const;

    void SendMessage(const Ref<Message> &message) override;
    void ClearSendQueue();

    // The listener hears nothing more of this connection: no message, no event.
    void Close();

    // Hands over what has arrived, in order, except while MessageHandler::holdMessages.
    void DrainQueue();
};

// The operations of a session that there is only one of: GameSession::Close().
template <class Which>
class SharedSession {
public:
    static void SetHandler(SessionListener *listener) { Which::Instance().SetHandler(listener); }
    static void Connect(const std::string &host, int port) { Which::Instance().Connect(host, port); }
    static bool IsConnected() { return Which::Instance().IsConnected(); }
    static void SendMessage(const Ref<Message> &message) { Which::Instance().SendMessage(message); }
    static void ClearSendQueue() { Which::Instance().ClearSendQueue(); }
    static void Close() { Which::Instance().Close(); }
    static void DrainQueue() { Which::Instance().DrainQueue(); }
};
