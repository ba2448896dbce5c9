#pragma once

// Strikes whoever the player aims at, as often as the present skill can, while they stand still.
class AutoStrike {
public:
    static inline bool isOn = false;
    static void Update();  // once a step
};
