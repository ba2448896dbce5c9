#pragma once

#include "net/Session.h"

// The connection to the chosen game server: the player logs in and plays through it.
class GameSession : public SharedSession<GameSession> {
public:
    static Session &Instance();

    static void Connect(const std::string &host, int port);
    static bool HasConnection();
    static bool IsConnected();
    static void Close();

    // While a test puts one here, it is the connection. Requests reach it through RequestService::gameSink.
    class StandIn {
    public:
        virtual void Connect() = 0;
        virtual bool IsConnected() const = 0;
        virtual void Close() = 0;

    protected:
        ~StandIn() = default;
    };
    static inline StandIn *standIn = nullptr;
};
