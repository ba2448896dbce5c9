#pragma once

#include <functional>

// What the server tells and asks the player, one thing after the other: a text or a form waits until the one
// before has been read or filled in and the open menu has been answered, a question until everything has been
// read, and the player's own line is sent or closed.
class Conversation {
public:
    static void Tell(std::function<void()> showText);
    static void Ask(std::function<void()> openMenu);  // instead of what was asked before
    static void Step();
    static void EndQuestion();  // the player has gone on to another place

    // Whatever else closes the menu, it opens again, until it is answered or opens nothing any more. Only for
    // who is still there and waits: other menus are gone when the server closes them.
    static void Insist(const std::function<void()> &openMenu);
    static void EndInsisting();

    // A line, without a pause: whatever opened now would take the rest of it, and be answered unread.
    static bool IsPlayerWriting();
};
