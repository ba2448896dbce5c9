#pragma once

#include <deque>

struct ConnectionEvent {
    enum class Kind { Connected, Failed, Lost };
    Kind kind;
    bool isMainSession;
};

// The main session and the second one, which brings data: how they are opened, and what the player sees when
// they come up, break or fail.
class Connections {
public:
    static void ConnectGame();  // to the selected server
    static void CloseAll();  // nothing more is heard of either, and what still waits isn't sent to the next

    // What happens to them is remembered until the canvas's next step.
    static void Raise(ConnectionEvent event) { events.push_back(event); }
    static void HandleEvents();

private:
    static inline std::deque<ConnectionEvent> events;
    static void Handle(const ConnectionEvent &event);
    static void OnConnected(bool isMainSession);
    static void OnSecondGone();
    static void OnGone();
    static bool TryNextServer();  // false: there is none
};
