#pragma once

#include <string>

#include "auto/Switch.h"
#include "core/Array.h"

// The automation's switches: each has its caption, its record, its state and what it does in one row of the
// table in Switches.cpp. The page, the menu, the words in the chat and the keys all turn the same ones.
class Switches {
public:
    enum Id {
        AutoItems,
        ZoneRefresh,
        Crystallize,
        Wheel,
        Revive,
        Login,
        ZoneCharacters,
        SelfInfo,
        QuickButtons,
        ItemIds,
        HideIcons,
        HighFps,
        LowGraphics,
        KillMonsters,
        KillPlayers,
        Strike,
        AvoidSuperMonsters,
        CrossTerrain,
        Teleport,
        GoBack,
        Pick,
        PickAll,
        PickFar,
        BeanWhenTired,
        BeanWhenWeak,
        BossNotice,
        BossLine,
        BossFocus,
        Chat,
        WorldChat
    };
    // Tabs of the page, and submenus.
    enum Group { Functions, Automatic, Display, Setup, Training, PickingUp, Disciple, Bosses, Others };

    static const Switch &Of(Id id);
    static Array<Switch> In(Group group);
    static void Load();  // at start

    // The server tells who plays. What played, spoke or paid for one character doesn't go on for the next;
    // who comes back, as after an automatic login, finds it as it was.
    static void HearWhoPlays(int charId, const std::string &name);
};
