#include "net/handler/MessageHandler.h"

MessageHandler &MessageHandler::Instance() {
    static MessageHandler instance;
    return instance;
}

void MessageHandler::OnMessage(Message &message) {}  // Not built yet.

void MessageHandler::OnConnectionFailed(bool isMainSession) {
    Raise({ConnectionEvent::Kind::Failed, isMainSession});
}

void MessageHandler::OnDisconnected(bool isMainSession) {
    Raise({ConnectionEvent::Kind::Lost, isMainSession});
}

void MessageHandler::OnConnected(bool isMainSession) {
    Raise({ConnectionEvent::Kind::Connected, isMainSession});
}

std::optional<ConnectionEvent> MessageHandler::NextConnectionEvent() {
    std::lock_guard lock(eventLock);
    if (events.empty()) return std::nullopt;
    ConnectionEvent next = events.front();
    events.pop_front();
    return next;
}

void MessageHandler::ForgetConnectionEvents() {
    std::lock_guard lock(eventLock);
    events.clear();
}

void MessageHandler::Raise(ConnectionEvent event) {
    std::lock_guard lock(eventLock);
    events.push_back(event);
}
