#pragma once

// Plays by itself: heals, picks up what lies about, chooses whom to strike and with what, and gets there.
class AutoPlayTargeting {
public:
    static void Step();  // while the player isn't travelling
};
