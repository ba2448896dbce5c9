#pragma once

#include <cstdint>

#include "core/Array.h"
#include "ui/GameKey.h"

// The state of the game's keys, each by its GameKey. Whoever acts on a key clears it; what nobody wanted is
// over with the step, like a tap. Keys that write a text press none.
class Keys {
public:
    static inline Table<bool, GameKey::Count> pressed{}, held{};
    static inline int lastTyped = 0;  // the last character key, for shortcuts
    static inline std::int64_t lastInputAt = 0;  // when one of them or a finger went down last

    static int FromCode(int code);  // -1 for a key that is none of the game's
    static void Press(int gameKey);
    static void ClearPressed();  // and the tap, so that nothing reaches the screen below
    static void ClearHeld();

    // Something else takes them now, which the player hasn't seen yet: for a moment Enter and the soft keys
    // do nothing. On something new they go on resting for whoever presses them again and again, until there
    // is a pause. A short one will do, but not where it comes by itself in a fight: between two blows nobody
    // has read it. Whoever presses on and on for ten seconds means it.
    enum Pause { NoPause = 0, ShortPause = 250, LongPause = 900 };  // milliseconds
    static void Rest(Pause pause);
    static void EndRest();
    static bool Rests();

    static void EndStep();
    static void KeepPressed();  // the next step shall see them too

private:
    static inline bool isKept = false;
    static inline Pause neededPause = NoPause;
    static inline std::int64_t restedAt = -1'000,
                               answeredAt = -1'000;  // the last rest, the last of those keys
};
