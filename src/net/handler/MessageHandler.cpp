#include "net/handler/MessageHandler.h"

#include <utility>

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

std::vector<ConnectionEvent> MessageHandler::TakeConnectionEvents() {
    std::lock_guard lock(eventLock);
    return std::exchange(events, {});
}

void MessageHandler::Raise(ConnectionEvent event) {
    std::lock_guard lock(eventLock);
    events.push_back(event);
}
