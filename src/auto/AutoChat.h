#pragma once

#include <string>

// Says the same over and over: to who stands near, and to the whole world.
class AutoChat {
public:
    static inline bool isOn = false, isWorldOn = false;
    static inline std::string text, worldText;
    static void Update();  // once a step
};
