#pragma once

#include <deque>
#include <optional>

#include "core/Array.h"
#include "core/ObjectMap.h"
#include "messages/CommandTable.h"
#include "net/SessionListener.h"

struct ConnectionEvent {
    enum class Kind { Connected, Failed, Lost };
    Kind kind;
    bool isMainSession;
};

// The one listener of both sessions: turns each server message into changes of the game.
class MessageHandler : public SessionListener {
public:
    static MessageHandler &Instance();

    // A message that fails ends there, with a line in the log; the next one is handled as ever.
    void OnMessage(Message &message) override;

    bool Handles(int command) const { return commands.Has(command); }

    // These only remember the event; the canvas acts on it in its next step.
    void OnConnectionFailed(bool isMainSession) override;
    void OnDisconnected(bool isMainSession) override;
    void OnConnected(bool isMainSession) override;

    // What happened to the connections, in order; nothing when there is no more.
    static std::optional<ConnectionEvent> NextConnectionEvent();
    static void Raise(ConnectionEvent event);
    static void ForgetConnectionEvents();  // the connections that they tell of were closed

    // A download of game data is under way: a lost connection then ends the game.
    static inline bool resourceUpdating = false;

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

    static inline std::deque<ConnectionEvent> events;
};
