// Skills that do more than hit: flashes, deep breaths, gathering strength, growing.

#include <algorithm>
#include <array>
#include <cstdlib>
#include <utility>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int power = -45;
// Each value equals the event in UsePower that leads to it: gathers and chargesShot are both 4,
// gathersEverything and chargesBurst both 7. A name put in between shifts those after it.
enum State { flash, breathes, stopsBreathing = 3, gathers, gathersEverything = 7, bursts };

Payload StateOf(const Player &player, int state) {
    return Payload().Byte(state).Int(player.id).Short(player.currentSkill);
}

// Measures from the monster's home in both directions, and a distance equal to reach is already
// too far.
bool IsNear(const Monster &monster, const Player &player, int reach) {
    return monster.hp > 0 && std::abs(monster.home.x - player.at.x) < reach &&
           std::abs(monster.home.y - player.at.y) < reach;
}

std::vector<int> MonstersNear(const Player &player, int reach) {
    std::vector<int> near;
    for (int index = 0; index < static_cast<int>(player.zone->monsters.size()); ++index)
        if (IsNear(player.zone->monsters[index], player, reach)) near.push_back(index);
    return near;
}

// Only the horizontal distance counts here, and it is taken from a spot because Cast strikes where
// it aims, not where the player stands. LetsHit has the last word on who is a rival.
std::vector<Person *> RivalsNear(const Player &player, land::Spot spot, int reach) {
    std::vector<Person *> near;
    for (Person *other : player.zone->People())
        if (std::abs(other->at.x - spot.x) < reach && other->LetsHit(player)) near.push_back(other);
    return near;
}

// Those who look into the light see stars for a while.
void Flash(World &world, Player &player) {
    constexpr int reach = 160;
    const SkillKind &skill = *FindSkillKind(player.currentSkill);
    // The levels of a skill are numbered in a row, so with a firstLevel of 42 a currentSkill of 44
    // is level 3.
    const int seconds = EffectOf(skill, player.currentSkill - skill.firstLevel + 1);
    const int until = world.stepCount + seconds * World::stepsPerSecond;
    const std::vector<int> dazzled = MonstersNear(player, reach);
    Payload payload = StateOf(player, flash);
    payload.Byte(static_cast<int>(dazzled.size()));
    for (int index : dazzled) {
        payload.Byte(index).Byte(seconds);
        player.zone->monsters[index].nextActAt = until;
    }
    const std::vector<Person *> rivals = RivalsNear(player, player.at, reach);
    payload.Byte(static_cast<int>(rivals.size()));
    for (Person *rival : rivals) {
        payload.Int(rival->id).Byte(seconds);
        rival->nextBlowAt = until;
    }
    player.zone->Tell(power, payload);
}

void Breathe(Player &player) {
    constexpr int rest = 8;  // whichever skill is chosen meanwhile
    const auto skill =
        std::ranges::find_if(player.skills, [](int level) { return FindSkillKind(level)->id == rest; });
    if (skill == player.skills.end()) return;
    const Strength whole = player.Whole();
    const int percent = EffectOf(*FindSkillKind(*skill), 1);
    // Heals a share of the full amount, not of what is missing: 5 percent of 2000 adds 100, and
    // the cap keeps the sum from passing 2000.
    player.hp = std::min(player.hp + whole.hp * percent / 100, whole.hp);
    player.mp = std::min(player.mp + whole.mp * percent / 100, whole.mp);
    player.zone->TellHealth(player);
}

// ---- The three great ones, aimed at what the player looks at. Everybody sees them gathered and let go; the
// last one holds its victims until it is over.

constexpr int beam = 24, capture = 26;
constexpr int secondsToGather = 2, secondsItLasts = 4, millis = 1'000;

constexpr int reach = 160;

// Unlike MonstersNear it ignores height, so living monsters at any height near the aim's x are
// caught.
std::vector<int> VictimsNear(const Zone &zone, land::Spot aim) {
    std::vector<int> near;
    for (int index = 0; index < static_cast<int>(zone.monsters.size()); ++index) {
        const Monster &monster = zone.monsters[index];
        if (monster.hp > 0 && std::abs(monster.home.x - aim.x) < reach) near.push_back(index);
    }
    return near;
}

void Gather(const Player &player, int skill, int direction) {
    constexpr int gathers = 20, pose = 1, plain = 0, unused = 0;
    // Heights grow downwards, so a smaller y than the ground's means that the player is above it.
    const bool isInAir = player.at.y < player.zone->place.GroundBelow(player.at).y;
    Payload payload;
    // The pose follows from the skill: 24 gives 1, 25 gives 2 and 26 gives 3.
    payload.Byte(gathers).Int(player.id).Short(skill).Flag(isInAir).Byte(pose + skill - beam);
    payload.Short(secondsToGather * millis).Byte(direction).Byte(plain).Byte(plain).Byte(unused);
    player.zone->Tell(power, payload);
}

void LetGo(const World &world, const Player &player, int skill, land::Spot aim) {
    constexpr int letsGo = 21, release = 1, spread = 24;
    enum Held { monster, person };
    // Ends when the hit that Cast plans is due: let go after 2 seconds, held for 4, hit after 6.
    const int until = world.stepCount + secondsItLasts * World::stepsPerSecond;
    const auto monsters = skill == capture ? VictimsNear(*player.zone, aim) : std::vector<int>();
    const auto rivals = skill == capture ? RivalsNear(player, aim, reach) : std::vector<Person *>();
    Payload payload;
    payload.Byte(letsGo).Int(player.id).Short(skill).Byte(release);
    payload.Short(aim.x).Short(aim.y).Short(secondsItLasts * millis).Short(spread);
    payload.Byte(static_cast<int>(monsters.size() + rivals.size()));
    for (int index : monsters) {
        payload.Byte(monster).Int(index);
        player.zone->monsters[index].nextActAt = until;
    }
    for (Person *rival : rivals) {
        payload.Byte(person).Int(rival->id);
        rival->nextBlowAt = until;
    }
    player.zone->Tell(power, payload);
}

void Cast(World &world, Player &player, MessageReader &reader) {
    constexpr int nowhere = -1, nearest = 150, chest = 20;
    const int skill = reader.ReadByte();
    // Braces evaluate from left to right, which keeps x before y as they lie in the message;
    // arguments in round brackets would have no such order.
    player.at = {reader.ReadShort(), reader.ReadShort()};
    const int direction = reader.ReadByte();
    land::Spot aim{reader.ReadShort(), reader.ReadShort()};
    if (aim.x == nowhere) aim = player.at;
    if (skill != capture) {  // it goes through whoever stands near
        // Stretches the aim to at least 150 in the given direction: from x 500 with direction 1,
        // an aim at 560 becomes 650, while one at 800 stays.
        aim.x = player.at.x + direction * std::max(std::abs(aim.x - player.at.x), nearest);
        aim.y -= chest;
    }
    Gather(player, skill, direction);
    // Skill and aim are copied because this function has long returned by then; world and player
    // are references and must still exist. The player may have left the zone meanwhile, hence the
    // check.
    world.Later(secondsToGather, [=, &world, &player] {
        if (player.zone) LetGo(world, player, skill, aim);
    });
    // Counted from the cast as well, so it comes 6 seconds after it. Victims are looked up afresh:
    // a rival who has left the aim by then is spared, one who came is hit.
    world.Later(secondsToGather + secondsItLasts, [=, &world, &player] {
        if (!player.zone) return;
        for (int index : VictimsNear(*player.zone, aim))
            Hit(world, *player.zone, index, player, BlowOf(player));
        for (Person *rival : RivalsNear(player, aim, reach))
            Strike(player, *rival, player.currentSkill, BlowOf(player));
    });
}

void Burst(World &world, Player &player) {
    constexpr int reach = 200;
    player.zone->Tell(power, StateOf(player, bursts));
    for (int index : MonstersNear(player, reach)) Hit(world, *player.zone, index, player, BlowOf(player));
    for (Person *rival : RivalsNear(player, player.at, reach))
        Strike(player, *rival, player.currentSkill, BlowOf(player));
}

// It gathers strength first. Everybody sees the giant; after a while it is a person again.
void Grow(World &world, Player &player) {
    constexpr int seconds = 60;
    world.Later(secondsToGather, [&world, &player] {
        // Tested after the wait, because zone or life may be lost while gathering.
        if (!player.zone || !player.IsAlive()) return;
        player.giantUntil = world.stepCount + seconds * World::stepsPerSecond;
        player.isGiant = true;
        player.zone->TellForm(player);
    });
}

// StepPowers asks this on each step spent in a zone: the giant ends with its time or with its
// death, whichever is first.
void ShrinkAgain(const World &world, Player &player) {
    if (!player.isGiant || (player.IsAlive() && world.stepCount < player.giantUntil)) return;
    player.isGiant = false;
    player.zone->TellForm(player);
    player.TellWorn();
}

// Slowly: a beginner's fists take as much energy, and in a fight there are beans. True when it helped.
bool Recover(Person &person) {
    constexpr int part = 50;
    const Strength whole = person.Whole();
    // False spares the caller a message about health that has not changed.
    if (!person.IsAlive() || person.IsRested()) return false;
    person.hp = std::min(person.hp + whole.hp / part, whole.hp);
    person.mp = std::min(person.mp + whole.mp / part, whole.mp);
    return true;
}

void Pay(Player &player, std::int64_t energy) {
    player.mp = std::max<std::int64_t>(player.mp - energy, 0);
    // The order matters: knowsBeans is set only once energy is down to a tenth, say 100 of 1000,
    // and the exchange then lets the notice through a single time.
    if (player.mp > player.Whole().mp / 10 || std::exchange(player.knowsBeans, true)) return;
    player.Notice("Sắp hết KI rồi! Ăn một hạt đậu thần, hoặc nghỉ tay một lát cho KI hồi lại nhé.");
}

}  // namespace

// As much as the game itself takes off.
void PayForSkill(Player &player) {
    enum ManaKind { amount, perCent, everything };
    const SkillKind &skill = *FindSkillKind(player.currentSkill);
    const int mana = ManaOf(skill, player.currentSkill - skill.firstLevel + 1);
    // The kind everything leaves exactly 1. A percentage is taken of the full amount, so 10
    // percent of 2000 costs 200 however little is left.
    Pay(player, skill.manaKind == everything ? player.mp - 1
                : skill.manaKind == perCent  ? player.Whole().mp * mana / 100
                                             : mana);
    player.stamina = std::max(player.stamina - 1, 0);
}

// Whoever rides leaves the flying to the mount.
void PayForFlying(Player &player) {
    if (player.Mount() != Item::none) return;
    const std::int64_t perCent = player.isGiant ? 2 : 1;
    Pay(player, player.Whole().mp * perCent / 100);
}

void UsePower(World &world, Player &player, MessageReader &reader) {
    enum Event {
        dazzles,
        beginsBreath,
        breath,
        endsBreath,
        chargesShot,
        grows = 6,
        chargesBurst,
        releasesBurst,
        raisesShield,
        casts = 20
    };
    if (!player.zone || !player.IsAlive()) return;
    constexpr int shotMillis = 3'000, burstMillis = 2'500;
    Zone &zone = *player.zone;
    const int event = reader.ReadByte();
    // These skills are paid for when they begin. Breaths, endings and the release of a burst cost
    // nothing more, and a charged shot is not paid for at this point.
    if (std::ranges::count(std::to_array<int>({dazzles, grows, chargesBurst, raisesShield, casts}), event))
        PayForSkill(player);
    switch (event) {
        case dazzles: return Flash(world, player);
        case beginsBreath: return zone.Tell(power, StateOf(player, breathes), &player);
        case breath: return Breathe(player);
        case endsBreath: return zone.Tell(power, StateOf(player, stopsBreathing), &player);
        case chargesShot: return player.Tell(power, StateOf(player, gathers).Short(shotMillis));
        case grows: return Grow(world, player);
        case chargesBurst: return zone.Tell(power, StateOf(player, gathersEverything).Short(burstMillis));
        // The braces are needed: a later case label must not jump past an initialised variable.
        case raisesShield: {
            const int seconds = EffectOf(*FindSkillKind(player.currentSkill), 1);
            return Afflict(world, player, player, Condition::Shield, seconds);
        }
        case casts: return Cast(world, player, reader);
        case releasesBurst: return Burst(world, player);
        default: return;
    }
}

// Has to be called on each world step, as a new second is noticed only when stepCount is an exact
// multiple; a skipped step could lose that second's recovery.
void StepPowers(World &world, Player &player) {
    const bool isNewSecond = world.stepCount % World::stepsPerSecond == 0;
    if (isNewSecond && player.stamina < Player::mostStamina) {
        ++player.stamina;
        player.TellStamina();
    }
    if (!player.zone) return;
    ShrinkAgain(world, player);
    if (!isNewSecond) return;
    if (Recover(player)) player.TellHealth();
    // Either may be missing, and both are looked after even when the player needed nothing.
    for (Pupil *pupil : {player.disciple.get(), player.partner.get()})
        if (pupil && Recover(*pupil)) TellHealthOfPupil(player, *pupil);
}

}  // namespace practice
