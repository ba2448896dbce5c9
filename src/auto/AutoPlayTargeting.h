#pragma once

#include "core/Ref.h"

class MapItem;

// Plays by itself, as AutoPlaySettings say: heals, picks up what lies about, chooses whom to strike and with
// what, and gets there. The player who walks goes first.
class AutoPlayTargeting {
public:
    static void Step();  // while the player isn't travelling

    // The first thing that is worth picking up: near the player, or anywhere. Asking for one counts the
    // attempts: there is an end to them, and others get their turn in between.
    static Ref<MapItem> FindItem(bool alsoFar);
    static void PickUp(MapItem &item);
    static bool IsNear(const MapItem &item);  // so that it can be picked up from here
};
