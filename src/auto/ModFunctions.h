#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "ui/ActionListener.h"

class GraphicsContext;
class Image;
class Item;

namespace host {
class SoundClip;
}

// The player's automation: its menu, its switches and what they do.
class ModFunctions : public ActionListener {
public:
    static Ref<ModFunctions> Instance();

    void PerformAction(int action, const Parameter &parameter) override {}  // Not built yet.
    void LoadSettings();
    static void ApplyHighFps();
    static void ApplyLowGraphics();

    // Hear what the server says to the player, and go on with what they are at.
    void OnAutoUpgradeMenu(int npcTemplateId, const std::string &words, const Array<std::string> &answers) {
    }                                                 // Not built yet.
    void CheckStatTarget(const std::string &text) {}  // Not built yet.
    void OnUpgradeResult() {}                         // Not built yet.
    void StopRaisingStat() {}                         // Not built yet.
    void StartCrystallizing() {}                      // Not built yet.
    // Not built yet. Changes the player's talent until it is this one, at so many percent.
    void TryForTalent(const std::string &talent, int percent) {}
    void StopCrystallizing() {}       // Not built yet.
    void EmptyWheelChest() {}         // Not built yet.
    void StopAutoLogin() {}           // Not built yet.
    bool PlaysOn() { return false; }  // Not built yet. Nobody reads what is said while it plays by itself.
    static void LoadAnimationFrames();
    static void PaintAnimIcon(GraphicsContext &g, int x, int y);  // the mark beside some names
    static constexpr int animIconWidth = 13;
    static void LoadMusicFiles() {}  // Not built yet.
    static bool IsShowItemIds() { return itemIdsShown; }
    static bool AutoPickOn() { return false; }                  // Not built yet.
    static bool IsPrey(int monsterTemplateId) { return true; }  // Not built yet. By the player's own list.
    void HandleShortcutKey(int code) {}                         // Not built yet.
    bool HandleChatCommand(const std::string &text) { return false; }  // Not built yet. True: it was one.
    // Not built yet. Asks how high a BaseStat is to rise, and spends points until it has.
    void AskToRaiseStat(int stat, bool isForDisciple) {}
    static void SetGameSpeed(const std::string &text);  // a number from 1 to 10
    static inline bool focusLocked = false;             // the automation holds the player's aim
    static bool AutoRelogin() { return false; }         // Not built yet.

    // Each byte changed by the key's, as hexadecimal pairs: 0A-FF. The key must not be empty.
    static std::string ScrambleToHex(std::string_view text, std::string_view key);

    // Not built yet. Hears what the player answers.
    void ToggleAutoUpgrade(int npcTemplateId, int answer) {}

    // What Switches turns.
    static inline bool highFpsOn = true, autoZoneRefreshOn = false, zoneCharactersOn = true,
                       selfInfoOn = false;
    static inline bool autoCrystallizeOn = false, autoWheelOn = false, autoReviveOn = false,
                       autoLoginOn = false;
    static inline bool quickButtonsOn = false, itemIdsShown = true, iconsHidden = false;
    static inline bool lowGraphicsMode = false;  // the idle mode that hardly paints
    ObjectList<Ref<Object>> zoneCharacterList;

    // Which thing gets stars, how many it has and is to have; -1 when nothing is wanted.
    Ref<Item> crystallizeItem;
    int crystallizeStars = -1, crystallizeTargetStars = -1;
    void ForgetCrystallizing();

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
