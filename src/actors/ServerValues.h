#pragma once

#include <cstdint>
#include <string>

#include "actors/items/Item.h"
#include "core/Array.h"
#include "core/ObjectList.h"

class SkillLevel;

// What the server tells of a character for panels and rules to read.
struct ServerValues {
    int panelValue = 0, panelValue4 = 0;
    std::int64_t pendingGold = 0;
    bool isDeadWaiting = false;  // a revival is offered
    int frozenValue = 0;
    int companionValue = 0;
    int discipleStatus = 0;
    Array<Ref<SkillLevel>> disciplesSkills;  // those that aren't learned yet have only a text
    Array<Array<Ref<Item>>> itemPages;
    bool hasFollower = false, hasDisciple = false, hasPartner = false;

    int bagSlots = 0, bodySlots = 0, boxSlots = 0;
    bool hasNameIcon = false;  // panels show a mark before names
    int clanRole = 0;          // which clan others are of is their specialKind

    // Where a pointer leads the player, when it is set.
    bool hasPoint = false;
    int pointX = 0, pointY = 0;
    int entryX = 0, entryY = 0;  // where the map was entered

    std::int64_t activity = 0;  // points for taking part

    // What the player was born with.
    int talentIcon = -1;
    std::string talentText;

    // A list that servers add to. No panel shows it.
    struct NamedListEntry {
        int id, value, number;
        std::string title, text;
        int flagA, flagB;
    };
    Array<NamedListEntry> namedList;

    // What potential points buy.
    double baseDamage = 0, baseHp = 0, baseMp = 0, baseArmor = 0;
    int baseCrit = 0;
    int hpUpgradeStep = 0, mpUpgradeStep = 0, damageUpgradeStep = 0, upgradeCostFactor = 0;
    int upgradeFlagA = 1, upgradeFlagB = 1;

    // Plain values, by the names of the records that carry them.
    int serverByteD = 0, serverByteE = 0;
    bool serverFlagB = false, serverFlagC = false, serverFlagD = false;
    std::int64_t serverIntC = 0;
    int serverIntD = 0, serverIntE = 0;
};
