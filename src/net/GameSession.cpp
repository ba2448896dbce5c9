#include "net/GameSession.h"

Session &GameSession::Instance() {
    static Session session(true);
    return session;
}

void GameSession::Connect(const std::string &host, int port) {
    standIn ? standIn->Connect() : Instance().Connect(host, port);
}

bool GameSession::HasConnection() {
    return standIn ? standIn->IsConnected() : Instance().HasConnection();
}

bool GameSession::IsConnected() {
    return standIn ? standIn->IsConnected() : Instance().IsConnected();
}

void GameSession::Close() {
    standIn ? standIn->Close() : Instance().Close();
}
