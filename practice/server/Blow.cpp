/*
 * Works out how hard a hit lands and rolls the chances of a critical hit, a miss and a dodge.
 * Skill blows and plain blows share one calculation, fed with a person's whole strength and a
 * percentage. These rolls draw from one generator, so the order of calls decides the results.
 */
#include "practice/server/Blow.h"

#include <random>

#include "practice/server/Content.h"
#include "practice/server/Player.h"

namespace practice {
namespace {

Blow BlowWith(const Strength &strength, int percentOfDamage) {
    constexpr int percent = 100, missPercent = 6;
    // Braces evaluate from left to right, so the critical roll is drawn before the miss roll.
    Blow blow{strength.damage * percentOfDamage / percent, Dice(percent) < strength.critical,
              Dice(percent) < missPercent};
    // Spreads the damage over 90 to 110 percent: 200 becomes 180 to 220.
    blow.damage = blow.damage * (90 + Dice(21)) / percent;
    if (blow.isCritical) blow.damage *= 2;
    if (blow.misses) blow.damage = 0;
    return blow;
}

}  // namespace

int Dice(int below) {
    static std::minstd_rand dice(7);  // every run of the world is the same
    return static_cast<int>(dice() % static_cast<unsigned>(below));
}

Blow BlowOf(const Player &player) {
    const SkillKind &skill = *FindSkillKind(player.currentSkill);
    return BlowWith(player.Whole(), EffectOf(skill, player.currentSkill - skill.firstLevel + 1));
}

Blow PlainBlowOf(const Person &person) {
    return BlowWith(person.Whole(), 100);
}

bool Dodges(const Person &person) {
    const int percent = person.Whole().dodging;
    return percent > 0 && Dice(100) < percent;
}

int PlainSkillOf(const Person &person) {
    constexpr std::int64_t strong = 100'000;
    constexpr int fists[] = {0, 14, 28}, best[] = {63, 107, 128};
    return (person.power < strong ? fists : best)[person.race];
}

}  // namespace practice
