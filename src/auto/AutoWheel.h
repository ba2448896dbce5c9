#pragma once

// Turns the lucky wheel, and empties its chest when it is full. Not built yet.
class AutoWheel {
public:
    static inline bool isOn = false;
    static void Update() {}  // once a step
    static void EmptyChest() {}
};
