/*
 * Strikes the monster the player has in focus or, failing that, the character, through
 * AutoActions::Strike. Update asks all that could forbid a strike before it looks for a target.
 * That order matters: FindTarget reads the range of the current skill without a check of its own
 * and relies on IsReady having found one.
 */
#include "auto/AutoStrike.h"

#include <cstdlib>

#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/skills/SkillLevel.h"
#include "auto/AutoActions.h"
#include "auto/Interval.h"
#include "core/GameTime.h"
#include "screens/hud/SkillBar.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

bool IsReady(const Player &player) {
    const Ref<SkillLevel> &skill = player.currentSkill;
    return skill && skill->skillTemplate->IsType1() && !player.IsCurrentSkill10Or11() &&
           GameTime::now - skill->lastUseTime >= skill->cooldown && SkillBar::CanUseCurrentSkill();
}

// Whom the player may attack; somebody who is too far away comes no nearer by it.
Ref<MapActor> FindTarget(const Player &player) {
    // Only the horizontal distance counts, and the limit itself is out: a rangeX of 50 makes reach
    // 100, so 99 away is near and 100 isn't.
    const int reach = 2 * player.currentSkill->rangeX;
    const auto isNear = [&](const MapActor &actor) { return std::abs(actor.GetX() - player.x) < reach; };
    const Ref<Monster> monster = player.focusMonster.Lock();
    if (monster && !monster->IsInactive() && World::CanAttackMonster(monster) && isNear(*monster))
        return monster;
    const Ref<Character> other = player.focusCharacter.Lock();
    if (other && player.CanAttackCharacter(other) && isNear(*other)) return other;
    return nullptr;
}

}  // namespace

void AutoStrike::Update() {
    static Interval interval(500);
    const Ref<Player> player = Player::Me();
    const bool isWalking = player->walkTarget || player->vx != 0;
    if (!isOn || isWalking || AutoActions::IsStriking() || TileMap::IsListedMap() || !IsReady(*player) ||
        !AutoActions::CanPlayerAct() || AutoActions::IsPlayerOccupied() || !interval.IsDue())
        return;
    if (const Ref<MapActor> target = FindTarget(*player)) AutoActions::Strike(*target);
}
