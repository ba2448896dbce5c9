#pragma once

#include "net/Session.h"

// The connection to the chosen game server: the player logs in and plays through it.
class GameSession : public SharedSession<GameSession> {
public:
    static Session &Instance();
};
