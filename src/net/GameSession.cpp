#include "net/GameSession.h"

Session &GameSession::Instance() {
    static Session session(true);
    return session;
}
