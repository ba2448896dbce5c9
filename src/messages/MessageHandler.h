#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "messages/CommandTable.h"
#include "net/SessionListener.h"

// The one listener of both sessions: turns each server message into changes of the game.
class MessageHandler : public SessionListener {
public:
    static MessageHandler &Instance();

    // A message that fails ends there, with a line in the log; the next one is handled as ever.
    void OnMessage(Message &message) override;

    bool Handles(int command) const { return commands.Has(command); }

    // Connections remembers them.
    void OnConnectionFailed(bool isMainSession) override;
    void OnDisconnected(bool isMainSession) override;
    void OnConnected(bool isMainSession) override;

    // The one-time request of a login's first map was sent.
    static inline bool entryRequestSent = false;

    // The description of a map whose tiles the server was asked for, read as far as its header.
    static inline Ref<Message> pendingMapMessage;

    // What is told meanwhile is handled when that map is there, or the player goes on to another.
    static void CatchUp();
    static void ForgetTold();

private:
    MessageHandler();

    CommandTable commands;

    void KeepForMap(Message &message);
    static inline Array<Ref<Message>> toldMeanwhile;
    static inline std::size_t toldSize = 0;  // bytes
};
