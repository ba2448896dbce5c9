// Players against monsters: blows, deaths, what is left behind, and the way back.

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>
#include <utility>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Runs the fights between players and monsters. AttackMonsters reads the targets and passes them
// to Hit or Afflict, and Hit hands a monster without health to Kill. StepMonsters, working by the
// world's step count, brings the dead back and lets provoked ones bite. A monster is known by its
// index in zone.monsters, in the messages as well, so that order must stay fixed. Its nextActAt
// serves both as the time of its next blow and, at 0 health, as the time of its return.
constexpr int secondsToReturn = 8, secondsBetweenBlows = 2, sight = 160;

// Coins, and often what this monster likes to keep: always, when a task sends the player for it.
std::vector<LyingItem> Leave(World &world, Zone &zone, const Monster &monster, const Player &by) {
    constexpr int coins = 76, spread = 24;
    // The least number of coins: a tenth of a boss's health, or five for each level, so 50 at
    // level 10.
    const int least = IsBoss(*monster.kind) ? monster.kind->hp / 10 : 5 * monster.level;
    std::vector<Item> things{NewItem(coins, least + Dice(2 * least + 1))};
    const int kept = monster.kind->drops;
    // Somebody whose task asks for the thing gets it without a throw of the dice. A kind with
    // nothing to drop has 0 or less here.
    if (kept > 0 && (IsSentFor(by, kept) || Dice(2) == 0)) things.push_back(NewItem(kept));
    std::vector<LyingItem> left;
    for (const Item &thing : things) {
        // Coins are laid first and go to the left, the other thing to the right: with a home at
        // 500, they lie at 476 and 524.
        const int side = left.empty() ? -1 : 1;
        const land::Spot spot{monster.home.x + spread * side, monster.home.y - land::tileSize};
        left.push_back(LayDown(world, zone, thing, spot, by.id));
    }
    return left;
}

void Kill(World &world, Zone &zone, int index, Player &by, const Blow &blow) {
    constexpr int dies = -12;
    Monster &monster = zone.monsters[index];
    // Without this it would come back still angry at the player who killed it.
    monster.enemy = 0;
    ++monster.falls;
    monster.changedAt = world.stepCount;
    // At 0 health StepMonsters takes this as the time to return, eight seconds from now.
    monster.nextActAt = world.stepCount + secondsToReturn * World::stepsPerSecond;
    // Laid down before the message is written, because the message lists what was left.
    const auto left = Leave(world, zone, monster, by);
    Payload death;
    death.Byte(index).Long(blow.damage).Flag(blow.isCritical).Byte(static_cast<int>(left.size()));
    for (const LyingItem &item : left) death.Add(item);
    zone.Tell(dies, death);
    if (IsBoss(*monster.kind)) BuryBoss(world, zone, index);
    // A boss is worth as much to everybody who has helped and is still there.
    for (int id : std::exchange(monster.foes, {})) {
        auto *foe = dynamic_cast<Player *>(zone.Find(id));
        // Helpers who have left the zone get nothing. For an ordinary monster, the one who struck
        // the last blow is the only one rewarded.
        if (!foe || (foe != &by && !IsBoss(*monster.kind))) continue;
        Reward(*foe, monster.kind->hp / 2);
        if (IsBoss(*monster.kind)) Advance(*foe, TaskStep::DefeatBoss, monster.kind->id);
    }
    Advance(by, TaskStep::Defeat, monster.kind->id);
    CountForCard(by, monster.kind->id);
}

// Near the villages they only scratch, so that a beginner can go on for hours; far away it hurts.
void Bite(Zone &zone, int index, Player &player) {
    constexpr int hitsMe = -11, hitsOther = -10, manaDamage = 0;
    const Monster &monster = zone.monsters[index];
    const int level = monster.level, strength = monster.IsSuper() ? 3 : 1;
    // Division drops the fraction, so growth is slow at first: level 2 gives 4 + 0 and level 12
    // gives 4 + 72, before the dice. A super monster triples the whole sum, dice included.
    const std::int64_t blow = strength * (4 + level * level * level / 24 + Dice(level));
    // Armour can't stop a bite entirely: at least 1 gets through, unless the player dodges.
    const std::int64_t damage = Dodges(player) ? 0 : std::max<std::int64_t>(blow - player.Whole().armour, 1);
    player.hp = std::max<std::int64_t>(player.hp - damage, 0);
    player.Tell(hitsMe, Payload().Byte(index).Long(damage).Int(manaDamage));
    zone.Tell(hitsOther,
              Payload().Byte(index).Int(player.id).Long(player.hp).Int(static_cast<std::int32_t>(player.mp)),
              &player);
    if (!player.IsAlive()) Die(player);
}

void Return(Zone &zone, int index) {
    constexpr int returns = -13;
    Monster &monster = zone.monsters[index];
    // Health above 0 is what makes the monster a target again for AttackMonsters.
    monster.hp = monster.WholeHp();
    zone.Tell(returns, Payload().Byte(index).Byte(monster.level).Flag(monster.IsSuper()).Long(monster.hp));
}

void Revive(Player &player) {
    constexpr int iRevive = -16;
    StandUp(player);
    // StandUp tells everybody but the person concerned, so the player is told here.
    player.Tell(iRevive);
    player.TellHealth();
}

// Such a blow carries the player to the monster, and everybody hears where that is. From too far away nothing
// happens, and nobody hears of it.
bool Leap(Player &player, const SkillKind &skill, const Monster &monster) {
    constexpr int isPlaced = 123, bySkill = 1;
    // Looks at the horizontal distance alone, so height doesn't matter for a leap.
    if (std::abs(monster.home.x - player.at.x) > skill.rangeX) return false;
    player.at = monster.home;
    player.zone->Tell(isPlaced, Payload().Int(player.id).Short(player.at.x).Short(player.at.y).Byte(bySkill));
    return true;
}

}  // namespace

void StandUp(Person &person) {
    constexpr int other = -30, revives = 15;
    const Strength whole = person.Whole();
    person.hp = whole.hp;
    person.mp = whole.mp;
    // Somebody outside any zone is restored all the same, with nobody to tell. EnterWorld uses
    // this for a hero who logs in defeated.
    if (!person.zone) return;
    person.zone->Tell(other,
                      Payload()
                          .Byte(revives)
                          .Int(person.id)
                          .Long(person.hp)
                          .Long(whole.hp)
                          .Short(person.at.x)
                          .Short(person.at.y),
                      &person);
}

void Hit(World &world, Zone &zone, int index, Player &by, const Blow &blow) {
    constexpr int isHit = -9, isMissed = 45, noEffect = -1;
    Monster &monster = zone.monsters[index];
    // Gives the attacker one second before the first bite. Further blows don't put it off, because
    // the monster then has an enemy.
    if (monster.enemy == 0) monster.nextActAt = world.stepCount + World::stepsPerSecond;
    // The latest attacker becomes the enemy, even with a blow that misses, while foes gathers
    // those who have taken part.
    monster.enemy = by.id;
    monster.foes.insert(by.id);
    monster.hp = std::max<std::int64_t>(monster.hp - blow.damage, 0);
    // Kill sends its own message with the damage, so the ones below are for monsters that survive.
    if (monster.hp == 0) return Kill(world, zone, index, by, blow);
    if (blow.misses) return zone.Tell(isMissed, Payload().Byte(index).Long(monster.hp));
    zone.Tell(isHit,
              Payload().Byte(index).Long(monster.hp).Long(blow.damage).Flag(blow.isCritical).Byte(noEffect));
}

void Die(Person &person) {
    constexpr int iDie = -17, otherDies = -8, unused = 0;
    // Tells of the death and changes nothing: the caller must already have brought health to 0,
    // and the person must be in a zone.
    person.Tell(iDie, Payload().Byte(unused).Short(person.at.x).Short(person.at.y).Long(person.power));
    person.zone->Tell(otherDies, Payload().Int(person.id).Byte(unused).Short(person.at.x).Short(person.at.y),
                      &person);
    person.Notice(fmt::format("Bạn kiệt sức rồi! Bấm nút bên dưới để về {} hoặc hồi sinh ngay nhé.",
                              land::FindPlace(land::village)->plan.name));
}

void AttackMonsters(World &world, Player &player, MessageReader &reader) {
    if (!player.zone || !player.IsAlive()) return;
    constexpr int pet = 255, usesSkill = 54;
    Zone &zone = *player.zone;
    const SkillKind &skill = *FindSkillKind(player.currentSkill);
    if (skill.id == everythingAtOnce) return;
    // Skill numbers run on from the first level: with 7 as firstLevel, a current skill of 9 is
    // level 3.
    const int level = player.currentSkill - skill.firstLevel + 1;
    // Comes before the targets are read, so a blow at nothing costs as much as one that hits.
    PayForSkill(player);

    std::vector<int> targets;
    while (reader.Available() > 1) {  // the last byte tells where the player looks
        const int index = reader.ReadUnsignedByte();
        if (index == pet) {
            // A pet's id follows its mark. It isn't used, but left unread its bytes would be taken
            // for monsters.
            reader.ReadInt();
        } else if (index < static_cast<int>(zone.monsters.size()) && zone.monsters[index].hp > 0) {
            // Just monsters that exist and have health left get this far, so the indices can be
            // used below without another check.
            targets.push_back(index);
        }
    }
    constexpr int leapingBlow = 20;
    // A leap that is too long ends the attack here, before the others are told of it.
    if (skill.id == leapingBlow && !targets.empty() && !Leap(player, skill, zone.monsters[targets.front()]))
        return;
    Payload seen;
    seen.Int(player.id).Byte(player.currentSkill);
    for (int index : targets) seen.Byte(index);
    // Others see the skill used before Hit sends what it did.
    zone.Tell(usesSkill, seen, &player);
    for (int index : targets) {
        if (skill.condition == Condition::None) {
            Hit(world, zone, index, player, BlowOf(player));
        } else {
            Afflict(world, player, zone, index, skill.condition, EffectOf(skill, level));
        }
    }
    if (targets.empty()) return;
    SendPet(player, targets.front());
    // Pupils go for the first target alone and come after the player's blows. If those have killed
    // it, SendPupils leaves it be.
    SendPupils(player, targets.front());
}

void StepMonsters(World &world, Zone &zone) {
    for (int index = 0; index < static_cast<int>(zone.monsters.size()); ++index) {
        Monster &monster = zone.monsters[index];
        // One comparison covers both waits, that of the dead and that of the living between blows.
        if (world.stepCount < monster.nextActAt) continue;
        if (monster.hp == 0) {
            Return(zone, index);
            monster.changedAt = world.stepCount;
            // An ordinary monster is done after Return. A boss also has to be brought back by
            // BringBack and announced.
            if (!IsBoss(*monster.kind)) continue;
            BringBack(zone, monster);
            AnnounceBoss(world, zone, monster.kind->name);
        } else if (IsBoss(*monster.kind)) {
            StepBoss(world, zone, index);
        } else if (monster.enemy != 0) {
            auto *enemy = dynamic_cast<Player *>(zone.Find(monster.enemy));
            // Distance is measured from the monster's home on both axes and must be under 160: at
            // 159 it bites, at 160 it gives up.
            const bool isNear = enemy && enemy->IsAlive() && std::abs(enemy->at.x - monster.home.x) < sight &&
                                std::abs(enemy->at.y - monster.home.y) < sight;
            if (!isNear) monster.enemy = 0;
            if (isNear) Bite(zone, index, *enemy);
            // Set even when the enemy has just been forgotten, so a monster hit again must first
            // have its time put forward by Hit.
            monster.nextActAt = world.stepCount + secondsBetweenBlows * World::stepsPerSecond;
        }
    }
}

void ReviveHere(World &, Player &player, MessageReader &) {
    if (player.IsAlive()) return;
    // Checked before the gem is taken, so the number of gems can't fall below 0.
    if (player.gems < 1) return player.Refuse("Bạn không đủ ngọc để hồi sinh tại chỗ");
    --player.gems;
    Revive(player);
}

void ReviveAtHome(World &world, Player &player, MessageReader &) {
    if (player.IsAlive()) return;
    // Comes before the move, so that those in the old zone still see the player stand up.
    Revive(player);
    player.GoHome();
    // GoHome has changed the player's place and zone number, and EnterPlace now takes the player
    // there.
    EnterPlace(world, player, player.place, player.zoneNumber);
}

}  // namespace practice
