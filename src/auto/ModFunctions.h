#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/Array.h"
#include "ui/ActionListener.h"

class GraphicsContext;
class Image;

namespace host {
class SoundClip;
}

// The player's automation: its menu, its switches and what they do.
class ModFunctions : public ActionListener {
public:
    static Ref<ModFunctions> Instance();

    // Those of its own menus, and of buttons that name nobody.
    void PerformAction(int action, const Parameter &parameter) override {}  // Not built yet.
    static void OpenModMenu() {}                                            // Not built yet.
    void LoadSettings();
    static void ApplyHighFps();
    static void ApplyLowGraphics();

    static void UpdateAutomation();  // once a step on a map
    static bool PlaysOn();           // nobody reads what is said while it plays by itself
    static void LoadAnimationFrames();
    static void PaintAnimIcon(GraphicsContext &g, int x, int y);  // the mark beside some names
    static constexpr int animIconWidth = 13;
    static bool IsShowItemIds() { return itemIdsShown; }
    void HandleShortcutKey(int code) {}                                // Not built yet.
    bool HandleChatCommand(const std::string &text) { return false; }  // Not built yet. True: it was one.
    static void SetGameSpeed(const std::string &text);                 // a number from 1 to 10
    static inline bool focusLocked = false;  // the automation holds the player's aim

    // Each byte changed by the key's, as hexadecimal pairs: 0A-FF. The key must not be empty.
    static std::string ScrambleToHex(std::string_view text, std::string_view key);

    // What Switches turns.
    static inline bool highFpsOn = true, autoZoneRefreshOn = false, zoneCharactersOn = true,
                       selfInfoOn = false;
    static inline bool autoCrystallizeOn = false, autoReviveOn = false;
    static inline bool quickButtonsOn = false, itemIdsShown = true, iconsHidden = false;
    static inline bool lowGraphicsMode = false;  // the idle mode that hardly paints

    static inline float gameSpeed = 2;

    // Below so much of its health or energy the disciple gets a bean.
    int discipleHpPercent = 20, discipleMpPercent = 20;

    static inline Ref<Image> logoImage;
    static inline Table<Ref<Image>, 60> logoFrames{};

    // The player's own music: files beside the records. AudioPlayer keeps the flag, and knows when a track
    // ends.
    static inline int musicCount = 0;
    static inline bool musicPlaying = false;
    static inline std::vector<std::shared_ptr<host::SoundClip>> musicClips;
};
