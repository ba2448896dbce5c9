#pragma once

#include "net/Session.h"

// The connection that the game server may ask for: while it is there, bulk data comes through it.
class SecondSession : public SharedSession<SecondSession> {
public:
    static Session &Instance();
};
