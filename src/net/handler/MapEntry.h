#pragma once

class Message;
class MessageReader;

// How a map begins: the server describes it with all that stands on it, and the game switches there. When its
// tiles aren't packaged, the description waits until the server has sent them.
class MapEntry {
public:
    static void Begin(Message &message);
    static void ReceiveTiles(MessageReader &reader);

private:
    static void ReadDescription(Message &message);
};
