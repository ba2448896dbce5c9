#pragma once

#include <cstdint>
#include <string>

#include "actors/items/Item.h"
#include "core/Array.h"
#include "core/ObjectList.h"

class SkillLevel;

// What the server tells of a character for panels and rules to read.
struct ServerValues {
    int panelValue = 0;
    bool isDeadWaiting = false;  // a revival is offered
    int discipleStatus = 0;
    Array<Ref<SkillLevel>> disciplesSkills;  // those that aren't learned yet have only a text
    Array<Array<Ref<Item>>> itemPages;
    bool hasDisciple = false, hasPartner = false;
    bool hasNameIcon = false;  // panels show a mark before names
    int clanRole = 0;          // which clan others are of is their specialKind

    // Where a pointer leads the player, when it is set.
    bool hasPoint = false;
    int pointX = 0, pointY = 0;

    std::int64_t activity = 0;  // points for taking part

    // What the player was born with.
    int talentIcon = -1;
    std::string talentText;

    // A notice with seconds that run out.
    struct Countdown {
        std::string text;
        int valueA = 0, valueB = 0, seconds = 0;
        std::int64_t tickTime = 0;
    };
    Countdown countdown;

    // What potential points buy.
    double baseDamage = 0, baseHp = 0, baseMp = 0, baseArmor = 0;
    int baseCrit = 0;
    int hpUpgradeStep = 0, mpUpgradeStep = 0, damageUpgradeStep = 0, upgradeCostFactor = 0;
    int upgradeFlagA = 1, upgradeFlagB = 1;
};
