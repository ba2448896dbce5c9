#pragma once

#include <cstdint>

#include "core/Array.h"

// What the automation hunts and picks up, how it gets there, and where it comes back to. Menus, words and
// keys turn the switches (Switches).
struct AutoPlaySettings {
    // ---- Hunting: monsters or players, never both.
    static inline bool killMonsters = false, killPlayers = false;
    static inline bool avoidSuperMonsters = false;
    static inline bool crossTerrain = true;      // over the highest ground on the way
    static inline bool teleportToTarget = true;  // instead of walking
    static inline Array<int> killTemplateList;   // kinds of monsters; none: any

    // ---- Picking up, while MapItem::autoPick is on.
    static inline bool pickAll = true;  // also what belongs to others
    static inline bool pickFar = false;
    static constexpr int maxPickAttempts = 20;
    static constexpr int pickExcludeIds[] = {225, 353, 354, 355, 356, 357, 358, 359, 360, 362};

    // ---- Healing: a hunter with so little health or energy, in percent, eats a bean. So does one who has no
    // energy left for any blow.
    static inline int hpUsePercent = 20, mpUsePercent = 0;

    // ---- The place to come back to, after a defeat or a change of map.
    static inline bool goBackOn = false;
    static inline int goBackMap = 0, goBackZone = 0, goBackX = 0, goBackY = 0;

    static bool IsPrey(int monsterTemplateId);
    static void RememberPlace();  // where the player stands; WayBack leads there
};
