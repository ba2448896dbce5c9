#pragma once

struct ConnectionEvent;

// The main session and the second one, which brings data: how they are opened, and what the player sees when
// they come up, break or fail.
class Connections {
public:
    static void ConnectGame();
    static void CloseAll();  // nothing more is heard of either, and what still waits isn't sent to the next

    static void Handle(const ConnectionEvent &event);

private:
    static void OnConnected(bool isMainSession);
    static void OnSecondGone();
    static void OnGone();
    static bool TryNextServer();  // false: there is none
};
