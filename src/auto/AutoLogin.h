#pragma once

// Logs the player in again after a lost connection. Not built yet.
class AutoLogin {
public:
    static inline bool isOn = false;
    static bool Update() { return false; }  // once a step of a login screen; true: it is at work, nobody else
    static void HearRefusal() {}
};
