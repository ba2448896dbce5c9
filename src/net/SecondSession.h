#pragma once

#include "net/Session.h"

// The connection that the game server may ask for: while it is there, bulk data comes through it.
class SecondSession : public SharedSession<SecondSession> {
public:
    static Session &Instance();

    static void Open(const std::string &host, int port);  // as the game server's reply names it
};
