#pragma once

#include <string>

// Something that the player turns on and off. Whatever turns it, a page, a menu, a word or a key, uses the
// same one.
struct Switch {
    std::string caption;
    bool *isOn;
    const char *record = nullptr;    // keeps it between runs
    void (*whenTurned)() = nullptr;  // what follows at once
    void (*open)() = nullptr;        // where it has to be turned, if not here
    std::string notice;              // what the player is told of it, where that isn't the caption
    std::string price;               // what it spends while it is on: whoever turns it on reads that

    void Turn() const;
    void TurnAloud() const;      // and says how it is now: where no mark shows it
    void Load() const;           // as it was left, if it ever was turned
    std::string Line() const;    // the caption behind a mark
    std::string Button() const;  // the caption of a button, with how it is now

private:
    void Change() const;
    void Say() const;
};
