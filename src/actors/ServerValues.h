#pragma once

#include <cstdint>
#include <string>

#include "actors/items/Item.h"
#include "core/Array.h"
#include "core/GameTime.h"

// What the server tells of the player for panels and rules to read.
struct ServerValues {
    int panelValue = 0;
    bool isDeadWaiting = false;  // a revival is offered
    Array<Array<Ref<Item>>> itemPages;
    bool hasDisciple = false, hasPartner = false;
    int clanRole = 0;  // which clan others are of is their specialKind

    // Where a pointer leads the player, when it is set.
    bool hasPoint = false;
    int pointX = 0, pointY = 0;

    std::int64_t activity = 0;  // points for taking part

    // What the player was born with.
    int talentIcon = -1;
    std::string talentText;

    // Text and bar beside those of HP, for a while.
    struct Notice {
        std::string text;
        int valueA = 0, valueB = 0;
        std::int64_t endTime = 0;
        bool IsShown() const { return GameTime::now < endTime; }
    };
    Notice notice;

    // By how much a raise lifts the base values, and what it costs.
    int hpUpgradeStep = 0, mpUpgradeStep = 0, damageUpgradeStep = 0, upgradeCostFactor = 0;
    int upgradeFlagA = 1, upgradeFlagB = 1;
};
