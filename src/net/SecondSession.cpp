#include "net/SecondSession.h"

#include <fmt/format.h>

#include "host/Log.h"
#include "net/RequestService.h"

Session &SecondSession::Instance() {
    static Session session(false);
    return session;
}

void SecondSession::Open(const std::string &host, int port) {
    if (IsOpen()) return;
    host::Log::Information(fmt::format("IP2= {} PORT 2= {}", host, port));
    ClearSendQueue();
    Connect(host, port);
    // Bulk data may be asked for before the server's key is there: this has to leave ahead of it.
    RequestService::SendClientInfoViaSecondSession();
}
