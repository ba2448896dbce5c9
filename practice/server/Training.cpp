// Becoming stronger: power and potential, skills and what they cost.

#include <algorithm>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Turns power into skills and better stats. Reward adds the same amount to power and potential;
// skills need a certain potential but do not use it up, while Raise spends it on points. A skill's
// id contains its level, counted up from firstLevel, so raising a skill means replacing its id in
// the list. LearnNextSkill and Reward both end in RaiseSkills, which brings the known skills up to
// what the potential allows.
constexpr int player = -30;

// To the highest level that there is enough potential for. That costs nothing.
void RaiseSkills(Player &hero) {
    constexpr int changes = 62, isRaised = -1;
    for (int &id : hero.skills) {
        const SkillKind &skill = *FindSkillKind(id);
        // If firstLevel is 14, id 16 is level 3, and level 4 gives 14 + 4 - 1 = 17.
        int level = id - skill.firstLevel + 1;
        while (level < levelsPerSkill && hero.potential >= PotentialFor(level + 1)) ++level;
        const int raised = skill.firstLevel + level - 1;
        if (raised == id) continue;
        // The current skill is kept by the id with its level and must follow. The skill bar holds
        // the kind instead and needs no change.
        if (hero.currentSkill == id) hero.currentSkill = raised;
        id = raised;
        hero.Tell(player, Payload().Byte(changes).Short(id).Byte(isRaised));
    }
}

}  // namespace

bool LearnNextSkill(Player &hero) {
    constexpr int learns = 23;
    const auto skills = SkillsOf(hero.race);
    // Skills are learned in the order of the race's list, so the number known is also the index of
    // the next.
    const std::size_t known = hero.skills.size();
    if (known == skills.size()) return false;
    hero.skills.push_back(skills[known].firstLevel);
    hero.Tell(player, Payload().Byte(learns).Short(hero.skills.back()));
    // With no free place on the bar the skill is still learned, just not put there.
    if (const auto free = std::ranges::find(hero.skillBar, -1); free != hero.skillBar.end()) {
        *free = skills[known].id;
        hero.TellSkillBar();
    }
    RaiseSkills(hero);
    return true;
}

void Teach(Player &hero) {
    // Learning happens inside the condition, after the potential is checked; it returns false when
    // no skill is left, which ends the loop.
    while (hero.potential >= PotentialFor(static_cast<int>(hero.skills.size())) && LearnNextSkill(hero)) {
    }
}

void Reward(Player &hero, std::int64_t power) {
    constexpr int gains = -3, powerAndPotential = 2;
    // Taken before the power is added, so that a change of level shows afterwards.
    const int level = hero.Level();
    hero.power += power;
    hero.potential += power;
    hero.Tell(gains, Payload().Byte(powerAndPotential).Long(power));
    if (hero.Level() != level && hero.zone) hero.zone->TellLooks(hero);
    RaiseSkills(hero);
}

void SelectSkill(World &, Player &hero, MessageReader &reader) {
    const int kind = reader.ReadShort();
    // The client names the kind, but the id with the level the hero has is what gets stored.
    const auto chosen = std::ranges::find(hero.skills, kind, [](int id) { return FindSkillKind(id)->id; });
    if (chosen != hero.skills.end()) hero.currentSkill = *chosen;
}

void SortSkills(World &, Player &hero, MessageReader &reader) {
    for (int &slot : hero.skillBar) slot = reader.ReadByte();
}

bool Raise(Player &player, Strength &own, std::int64_t &potential, MessageReader &reader) {
    enum Stat { hp, mp, damage, armour, critical };
    constexpr std::int64_t million = 1'000'000, last = 13;
    constexpr std::int64_t criticalCosts[last + 1] = {50,      250,     1'250,   5'000,  15'000,
                                                      30'000,  45'000,  60'000,  75'000, 90'000,
                                                      110'000, 130'000, 150'000, 170'000};
    const int stat = reader.ReadByte();
    std::int64_t cost = 0;
    // Points are tried on a copy, so that a price too high leaves everything as it was: all points
    // or none.
    Strength raised = own;
    // The price is worked out before the value rises, so each point costs more than the last. Two
    // points from 100 hp cost 1,100 and 1,120, together 2,220, and give 140 hp.
    const auto raise = [&](auto &value, int by, std::int64_t price) {
        cost += price;
        value += by;
    };
    // At most 100 points are taken at a time, and a negative number counts as none.
    for (int points = std::clamp(reader.ReadShort(), 0, 100); points > 0; --points) {
        if (stat == hp) raise(raised.hp, 20, raised.hp + 1'000);
        if (stat == mp) raise(raised.mp, 20, raised.mp + 1'000);
        if (stat == damage) raise(raised.damage, 1, raised.damage * Player::damageCost);
        if (stat == armour) raise(raised.armour, 1, raised.armour * 100'000 + 500'000);
        if (stat == critical)
            raise(raised.critical, 1, criticalCosts[std::min<std::int64_t>(raised.critical, last)] * million);
    }
    if (cost > potential) {
        player.Refuse("Bạn không đủ tiềm năng");
        return false;
    }
    potential -= cost;
    own = raised;
    return true;
}

void AddPoints(World &, Player &hero, MessageReader &reader) {
    if (!Raise(hero, hero.own, hero.potential, reader)) return;
    hero.TellStats();
    if (hero.zone) hero.zone->TellHealth(hero);
}

}  // namespace practice
