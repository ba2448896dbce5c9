#pragma once

class Message;

// What a session reports. Messages come on the main thread, connection events on the session's own threads.
class SessionListener {
public:
    virtual ~SessionListener() = default;
    virtual void OnMessage(Message &message) = 0;
    virtual void OnConnectionFailed(bool isMainSession) = 0;
    virtual void OnDisconnected(bool isMainSession) = 0;
    virtual void OnConnected(bool isMainSession) = 0;
};
