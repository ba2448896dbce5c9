#pragma once

// Turns the host's keys into the codes that screens, dialogs and text fields receive: characters keep theirs,
// the other keys are small negative numbers.
class KeyCodeMap {
public:
    static int Map(int hostKey);  // 0 for a key that the game doesn't know
};
