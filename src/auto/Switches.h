#pragma once

#include "core/Array.h"
#include "ui/Switch.h"

// The automation's switches: each has its caption, its record, its state and what it does in one row of the
// table in Switches.cpp. They are shown in tabs.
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
        LowGraphics
    };
    enum Tab { Functions, Automatic, Display, Setup };

    static const Switch &Of(Id id);
    static Array<Switch> In(Tab tab);
    static void Load();  // at start
};
