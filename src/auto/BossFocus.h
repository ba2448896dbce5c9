#pragma once

class Character;

// Aims at the boss as soon as there is one on the map.
class BossFocus {
public:
    static inline bool isOn = false;
    static void Update();  // once a step
    static bool IsBoss(const Character &character);
};
