#include "auto/AutoPlayTargeting.h"

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <limits>
#include <utility>

#include "actors/CharacterMotion.h"
#include "actors/EffectBoss.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/TargetPoint.h"
#include "actors/items/ItemTemplate.h"
#include "actors/skills/SkillLevel.h"
#include "auto/AutoActions.h"
#include "auto/AutoPlaySettings.h"
#include "auto/Job.h"
#include "auto/ModFunctions.h"
#include "auto/WayBack.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "net/RequestService.h"
#include "screens/ItemCommands.h"
#include "screens/PlayerControls.h"
#include "screens/hud/BuffTimer.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/SkillBar.h"
#include "world/MapGateway.h"
#include "world/MapItem.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

using Settings = AutoPlaySettings;

constexpr int betweenSteps = 100, afterPicking = 500;  // milliseconds

std::int64_t nextTime = 0;

// From a charm that servers sell: its bearer gets everywhere at once, and fears nothing.
bool HasHuntersCharm() {
    constexpr int charm = 4387;
    return BuffTimer::HasPlayerBuff(charm);
}

// A jump through the air costs energy, too: whoever spends the last of it there falls down without a blow.
bool IsExhausted(const Player &player) {
    constexpr int jumpPercent = 6;  // at most
    const double left = player.mp - player.maxMp * jumpPercent / 100;
    return player.mp < player.maxMp &&
           std::ranges::none_of(SkillBar::FightingSkills(), [&](const Ref<SkillLevel> &skill) {
               return player.ManaCost(*skill) <= left;
           });
}

void HealWhenLow(const Player &player) {
    const auto isLow = [](double value, double whole, int percent) { return value <= whole * percent / 100; };
    if (World::beanCount > 0 &&
        (IsExhausted(player) || isLow(player.hp, player.maxHp, Settings::hpUsePercent) ||
         isLow(player.mp, player.maxMp, Settings::mpUsePercent)))
        SkillBar::UseKind6ItemTimed();
}

// Some gateways take whoever comes near: what lies and walks there is left alone.
bool LeadsAway(int x, int y) {
    const auto holds = [&](const Ref<MapGateway> &gateway) {
        return !gateway->isManual && gateway->Holds(x, y);
    };
    return std::any_of(TileMap::gateways.begin(), TileMap::gateways.end(), holds);
}

// ---- Things on the ground.

bool IsOthers(const MapItem &item) {
    return item.ownerId > 0 && item.ownerId != Player::Me()->charId;
}

bool IsWanted(const MapItem &item) {
    constexpr int precious = 673;  // the player is asked about it
    const int kind = item.itemTemplate ? item.itemTemplate->id : precious;
    return kind != precious && std::ranges::count(Settings::pickExcludeIds, kind) == 0 &&
           (Settings::pickAll || !IsOthers(item)) && item.pickAttempts <= Settings::maxPickAttempts &&
           item.nextPickTime <= GameTime::now;
}

}  // namespace

bool AutoPlayTargeting::IsNear(const MapItem &item) {
    constexpr int armsLength = 100;
    const Player &player = *Player::Me();
    return std::abs(item.x - player.x) < armsLength && std::abs(item.y - player.y) < armsLength;
}

Ref<MapItem> AutoPlayTargeting::FindItem(bool alsoFar) {
    static int toldOnMap = -1;  // that the bag is full: once on each, until there is room
    if (!World::IsBagFull()) toldOnMap = -1;
    for (const Ref<MapItem> &item : World::mapItems) {
        if ((!IsNear(*item) && (!alsoFar || LeadsAway(item->x, item->y))) || !IsWanted(*item)) continue;
        if (item->IsWorthPicking()) return item;
        if (std::exchange(toldOnMap, TileMap::mapId) != TileMap::mapId) ItemCommands::SayBagIsFull();
    }
    return nullptr;
}

// What the server doesn't give at once may be kept for somebody for a while.
void AutoPlayTargeting::PickUp(MapItem &item) {
    constexpr int longerEachTime = 1000, untilAnybodys = 10'000;
    RequestService::SendPickItem(item.itemId);
    ++item.pickAttempts;
    item.nextPickTime = GameTime::now + (IsOthers(item) ? untilAnybodys : item.pickAttempts * longerEachTime);
}

// ---- Getting there.

namespace {

constexpr int noGround = -1;

// In that column of the map, the ground that is nearest to the player's own height.
int GroundAt(int x) {
    const int y = Player::Me()->y;
    int nearest = noGround;
    for (int row = TileMap::tileSize; row < TileMap::pixelHeight; row += TileMap::tileSize)
        if (TileMap::IsGround(x, row) && (nearest == noGround || std::abs(row - y) < std::abs(nearest - y)))
            nearest = row;
    return nearest;
}

// Over the highest ground between here and there, if any is in the way.
void WalkTowards(Player &player, int x, int y) {
    int highestX = x, highestY = y;
    const int step = x < player.x ? TileMap::tileSize : -TileMap::tileSize;
    for (int column = x; Settings::crossTerrain && (player.x - column) * step > 0; column += step) {
        const int ground = GroundAt(column);
        if (ground == noGround || ground >= highestY) continue;
        highestX = column;
        highestY = ground;
    }
    const bool isOnFoot = player.state == Character::Standing || player.state == Character::Running;
    if (isOnFoot && highestY >= player.y) {
        highestX = x;
        highestY = y;
    }
    player.walkTarget = Make<TargetPoint>(highestX, highestY);
}

void GoTo(Player &player, int x, int y) {
    constexpr int there = 20;
    if (std::abs(player.x - x) < there && std::abs(player.y - y) < there) return;
    const bool jumps = Settings::teleportToTarget || HasHuntersCharm() || player.IsRightAbove(x, y);
    jumps ? AutoActions::MoveCharacterTo(x, y) : WalkTowards(player, x, y);
}

// True while there is something to pick up. Who hunts monsters also fetches what lies far away.
bool PickSomethingUp(Player &player) {
    const bool mayWalk = Settings::killMonsters && !PlayerControls::IsInCharge();
    const Ref<MapItem> item = AutoPlayTargeting::FindItem(Settings::pickFar || HasHuntersCharm() || mayWalk);
    if (!item) return false;
    if (mayWalk && !AutoPlayTargeting::IsNear(*item)) GoTo(player, item->x, item->y);
    if (!mayWalk || AutoPlayTargeting::IsNear(*item)) {
        AutoPlayTargeting::PickUp(*item);
    } else {
        ++item->pickAttempts;  // on foot it takes a while, and may lead nowhere
    }
    nextTime = GameTime::now + afterPicking;
    return true;
}

// ---- Whom to strike, and with what.

// The one that can be used least often; each people has a blow that is always better than its first.
bool IsBetter(const SkillLevel &one, const SkillLevel &other) {
    const auto outdoes = [](const SkillLevel &better, const SkillLevel &first) {
        const int id = better.skillTemplate->id, firstId = first.skillTemplate->id;
        return (id == 9 && firstId == 0) || (id == 17 && firstId == 2);
    };
    return outdoes(one, other) || (!outdoes(other, one) && one.cooldown > other.cooldown);
}

bool IsReady(const SkillLevel &skill) {
    constexpr int margin = 25;
    return GameTime::now - skill.lastUseTime > skill.cooldown + margin;
}

Ref<SkillLevel> ChooseSkill() {
    Ref<SkillLevel> best;
    for (const Ref<SkillLevel> &skill : SkillBar::FightingSkills()) {
        if (IsReady(*skill) && (!best || IsBetter(*skill, *best))) best = skill;
    }
    return best;
}

bool IsInReach(const Player &player, const MapActor &target) {
    constexpr int reach = 48;  // of any blow
    return GameUtil::Distance(player.x, player.y, target.GetX(), target.GetY()) <= reach;
}

// Where a boss stands that leaps: nobody follows it into the sky.
int HeightOnGround(const MapActor &target) {
    const auto *boss = dynamic_cast<const EffectBoss *>(&target);
    return target.GetY() + (boss ? boss->homeY - boss->y : 0);
}

// Gets there while the skills recover, but doesn't stand there without any.
void Fight(Player &player, const MapActor &target) {
    if (SkillBar::FightingSkills().empty()) return;
    if (!IsInReach(player, target) && !IsExhausted(player))
        GoTo(player, target.GetX(), HeightOnGround(target));
    if (!IsInReach(player, target)) return;
    constexpr int hoverSteps = 15;  // until the next time; on the ground it does nothing
    player.motion->bobFrames = hoverSteps;
    const Ref<SkillLevel> skill = ChooseSkill();
    if (!skill) {
        nextTime = 0;  // strikes as soon as one is ready
        return;
    }
    player.walkTarget = nullptr;
    if (skill != player.currentSkill) SkillBar::SelectSkill(skill);  // which may strike already
    if (!AutoActions::IsStriking() && IsReady(*player.currentSkill)) AutoActions::Strike(target);
}

bool IsMeant(const Ref<Monster> &monster) {
    const bool isAvoided = Settings::avoidSuperMonsters && monster->bossLevel != 0 && !HasHuntersCharm();
    return !monster->ownedByPlayer && !isAvoided && Settings::IsPrey(monster->templateId) &&
           World::CanAttackMonster(monster);
}

bool IsThere(const Monster &monster) {
    return !monster.IsInactive() && monster.hp > 0 && !LeadsAway(monster.x, monster.y);
}

Ref<Monster> NearestPrey(const Player &player) {
    Ref<Monster> nearest;
    std::int64_t least = std::numeric_limits<std::int64_t>::max();
    for (const Ref<Monster> &monster : World::monsters) {
        const std::int64_t dx = monster->x - player.x, dy = monster->y - player.y;
        if (dx * dx + dy * dy >= least || !IsThere(*monster) || !IsMeant(monster)) continue;
        nearest = monster;
        least = dx * dx + dy * dy;
    }
    return nearest;
}

Ref<Monster> NextToReturn() {
    Ref<Monster> next;
    for (const Ref<Monster> &monster : World::monsters)
        if (monster->IsInactive() && IsMeant(monster) && !LeadsAway(monster->homeX, monster->homeY) &&
            (!next || monster->fallTime < next->fallTime))
            next = monster;
    return next;
}

int huntedMap = -1;

// Who begins where none of the chosen kinds lives reads why nothing happens.
void LookAround() {
    if (std::exchange(huntedMap, TileMap::mapId) == TileMap::mapId) return;
    const auto isChosen = [](const Ref<Monster> &monster) { return Settings::IsPrey(monster->templateId); };
    if (!Settings::killTemplateList.empty() && std::ranges::none_of(World::monsters, isChosen))
        NoticeBubble::ShowNotice("Ở đây không có quái bạn đã chọn để tàn sát");
}

void HuntMonsters(Player &player) {
    LookAround();
    Ref<Monster> prey = player.focusMonster.Lock();
    if (!prey || !IsThere(*prey) || !IsMeant(prey)) {
        if (player.IsAttacking()) return;  // at the fallen one
        prey = NearestPrey(player);
        if (prey) player.SetFocus(prey);
    }
    if (prey) return Fight(player, *prey);
    const Ref<Monster> next = NextToReturn();
    if (!next) return;
    const int x = next->homeX, y = next->homeY;  // in the air the wait would take all energy
    const int ground = TileMap::IsGround(x, y) ? y : GroundAt(x);
    if (ground != noGround) GoTo(player, x, ground);
}

void HuntPlayers(Player &player) {
    const Ref<SkillLevel> weapon = player.IsCurrentSkillType2() ? ChooseSkill() : nullptr;
    if (weapon) SkillBar::SelectSkill(weapon);  // with one for friends in hand nobody is an enemy
    const auto isMeant = [&](const Ref<Character> &other) {
        return other && other->charId >= 0 && other->CanBeSeen() && player.CanAttackCharacter(other);
    };
    Ref<Character> prey = player.focusCharacter.Lock();
    if (!isMeant(prey)) {
        if (player.IsAttacking()) return;
        prey = nullptr;
        for (const Ref<Character> &other : World::characters)
            if (isMeant(other)) prey = other;
        if (prey) player.SetFocus(prey);
    }
    if (prey) Fight(player, *prey);
}

}  // namespace

void AutoPlayTargeting::Step() {
    const Ref<Player> player = Player::Me();
    if (GameTime::now < nextTime || AutoActions::IsPlayerDown() || AutoActions::IsChangingMap()) return;
    if (ModFunctions::PlaysOn()) HealWhenLow(*player);  // whatever keeps them from fighting
    if (AutoActions::IsStriking() || AutoActions::IsPlayerHeld() || AutoActions::IsPlayerOccupied() ||
        Jobs::Find<WayBack>())
        return;
    nextTime = GameTime::now + betweenSteps;
    if (MapItem::autoPick && PickSomethingUp(*player)) return;
    if (PlayerControls::IsInCharge() || TileMap::IsListedMap()) return;
    if (Settings::killMonsters) return HuntMonsters(*player);
    huntedMap = -1;
    if (Settings::killPlayers) HuntPlayers(*player);
}
