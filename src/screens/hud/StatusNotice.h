#pragma once

#include <string>

class GraphicsContext;
class Message;

// The small box at the top of the screen: a request that is under way, a short word from the server.
class StatusNotice {
public:
    // Stays for so many steps, or until it is hidden when that is 0.
    static void Show(const std::string &text, const std::string &secondText, int steps);

    // What a request may be about. The answer ends the wait, and so does whatever the server opens before the
    // player or says to nobody else; what others say and do doesn't. Message handlers never
    // end it.
    enum Answer {
        Word,  // nothing else comes
        Place,
        Person,
        Friends,
        Enemies,
        Flags,
        Clans,
        ClanMembers,
        ClanBoard,
        Disciple,
        Partner,
        Bosses,
        Zones,
        Market,
        Smithy,
        TradeEnd,
    };
    static void ShowWaiting(Answer answer = Word);
    static bool IsWaiting() { return hasWaitingIcon; }  // for the server: the game takes no input
    static void Hear(Message &message);                 // each one, before it is handled

    static bool IsShown() { return isVisible; }
    static void Hide();
    static void Tick();
    static void Paint(GraphicsContext &g);

private:
    static inline bool isVisible = false, hasWaitingIcon = false;
    static inline std::string firstLine, secondLine;
    static inline int countdown = 0;
    static inline Answer awaited = Word;
    static inline int heardAt = 0;  // how far it had counted when the server last said anything
};
