#pragma once

// The player's letters; and beside the other icons at the top the one of the lucky wheel.
class MailboxWindow {
public:
    static int HudIconX() { return -100; }  // Not built yet: there is no icon.
};
