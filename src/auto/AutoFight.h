#pragma once

// The game strikes on by itself, when the server lets it.
class AutoFight {
public:
    static void Step();
    static void OnPlayerAttacked();               // by another player: flees to any other zone, once a map
    static inline bool autoFightEnabled = false;  // the server allows it
    static inline bool autoFightPaused = false;   // the player has fled
    static inline int autoFightCooldown = 0;

private:
    static inline int beanRequestSteps = 0;
};
