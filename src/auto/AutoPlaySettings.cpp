/*
 * Tells whether a monster kind is hunted, with an empty list admitting every kind, and records the
 * player's current map, zone and position.
 */
#include "auto/AutoPlaySettings.h"

#include <algorithm>

#include "actors/Player.h"
#include "world/TileMap.h"

bool AutoPlaySettings::IsPrey(int monsterTemplateId) {
    return killTemplateList.empty() || std::ranges::count(killTemplateList, monsterTemplateId) > 0;
}

void AutoPlaySettings::RememberPlace() {
    const Player &player = *Player::Me();
    goBackMap = TileMap::mapId;
    goBackZone = TileMap::zoneId;
    goBackX = player.x;
    goBackY = player.y;
}
