#pragma once

#include "core/Ref.h"

class Item;
class MapActor;

// What the automation does in the player's place.
class AutoActions {
public:
    static void MoveCharacterTo(int x, int y);  // at once
    // To somebody who isn't near yet, and aims at them; false when there is nobody like that.
    static bool TeleportToNpc(int npcTemplateId);

    // By their kind in the player's bag.
    static Ref<Item> FindInBag(int itemTemplateId);
    static void UseBagItemByTemplate(int itemTemplateId);  // says when there is none
    static void UseFusionEarring();                        // the first of its kinds
    static void UseTravelCapsule();                        // one that lasts, before one that is used up
    static constexpr int lastingCapsule = 194, capsule = 193;

    // Once with the present skill, wherever the player stands. They aim at whom it is for.
    static void Strike(const MapActor &target);
    static bool IsStriking();  // the next blow has to wait

    static bool CanPlayerAct();  // nothing of the three:
    static bool IsPlayerDown();
    static bool IsPlayerHeld();   // or lost in a skill: can do nothing
    static bool IsChangingMap();  // or waits for its data: not the time to ask for anything
    // Talks, trades, types or is asked something: nothing may tear them away, unless nobody is there any
    // more.
    static bool IsPlayerOccupied();
};
