#pragma once

#include <string>
#include <string_view>

// The player's automation: its menu, the words in the chat that do the same, its settings, and the order of
// its step.
class ModFunctions {
public:
    static void OpenModMenu();
    static bool HandleChatCommand(const std::string &text);  // true: it was one

    static void ReloadSkillSlots();

    static void LoadSettings();
    static void ApplyHighFps();
    static void ApplyLowGraphics();

    static void UpdateAutomation();                     // once a step on a map
    static bool PlaysOn();                              // nobody reads what is said while it plays by itself
    static void SetGameSpeed(const std::string &text);  // a number from 1 to 10

    // Each byte changed by the key's, as hexadecimal pairs: 0A-FF. The key must not be empty.
    static std::string ScrambleToHex(std::string_view text, std::string_view key);

    // What Switches turns.
    static inline bool highFpsOn = true, autoZoneRefreshOn = false;
    static inline bool autoCrystallizeOn = false, autoReviveOn = false;
    static inline bool quickButtonsOn = false, iconsHidden = false;

    static inline float gameSpeed = 2;
    static void ApplyGameSpeed();

    static void DebugLog(const std::string &text);  // only while the player wants it
    static inline bool debugLogOn = false;
};
