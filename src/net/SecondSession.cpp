#include "net/SecondSession.h"

Session &SecondSession::Instance() {
    static Session session(false);
    return session;
}
