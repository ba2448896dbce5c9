#pragma once

class Message;

// What a session reports, always on the main thread and in the order in which it happened.
class SessionListener {
public:
    virtual ~SessionListener() = default;
    virtual void OnMessage(Message &message) = 0;
    virtual void OnConnectionFailed(bool isMainSession) = 0;  // or ended before there was a key
    virtual void OnDisconnected(bool isMainSession) = 0;
    virtual void OnConnected(bool isMainSession) = 0;
};
