/*
 * Works out how somebody looks, how strong they are and where they stand. Strength isn't cached:
 * Whole adds up own and the options of everything worn at each call, so after a change of clothes
 * DressedAnew has to bring hp and mp back within it. Looks come from the same slots through
 * PartOf, and Write puts both together for other clients. Movement ends in MoveTo, which needs a
 * zone, as that is where it is told.
 */
#include "practice/server/Person.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <utility>

#include "practice/server/Content.h"
#include "practice/server/Payload.h"
#include "practice/server/Zone.h"

namespace practice {

Person::Person(int id, std::string name, int race, int head)
    : id(id), name(std::move(name)), race(race), ownHead(head) {}

int Person::Head() const {
    return worn[costume].IsThere() ? HeadIn(PartOf(costume)) : ownHead;
}

// There is one for each head that players are born with, in this order.
int Person::HeadIn(int costume) const {
    constexpr std::array born{64, 30, 31, 9, 29, 32, 6, 27, 28};
    const auto own = std::ranges::find(born, ownHead);
    // The head's position in the list is added to the costume's part: head 9 is at index 3, so a
    // costume with part 500 gives 503. A head that isn't listed falls back on the first of the
    // three of its race.
    return costume + static_cast<int>(own == born.end() ? 3 * race : own - born.begin());
}

// A thing worn on the back hides the emblem. Otherwise emblem 7 gives 107, and 0 stands for
// nothing at all.
int Person::BackThing() const {
    if (worn[back].IsThere()) return PartOf(back);
    return emblem > 0 ? emblems + emblem : 0;
}

int Person::PartOf(int slot) const {
    const ItemKind *kind = FindItemKind(worn.at(slot).kind);
    return kind ? kind->part : Item::none;
}

Strength Person::Whole() const {
    enum { damage, armour, hp, mp, critical, damagePercent = 50, hpPercent = 77, mpPercent = 103 };
    constexpr int dodging = 8;
    Strength whole = own;
    int moreDamage = 0, moreHp = 0, moreMp = 0;
    for (const Item &item : worn) {
        for (const auto &[option, value] : item.options) {
            if (option == damage) whole.damage += value;
            if (option == armour) whole.armour += value;
            if (option == hp) whole.hp += value;
            if (option == mp) whole.mp += value;
            if (option == critical) whole.critical += value;
            if (option == dodging) whole.dodging += value;
            if (option == damagePercent) moreDamage += value;
            if (option == hpPercent) moreHp += value;
            if (option == mpPercent) moreMp += value;
        }
    }
    // Percentages are summed over all clothes and applied once, after the plain bonuses, so the
    // order of the slots doesn't matter. With 200 HP of its own, +100, and clothes of 10% and 20%,
    // the result is 300 + 90 = 390.
    whole.damage += whole.damage * moreDamage / 100;
    whole.hp += whole.hp * moreHp / 100;
    whole.mp += whole.mp * moreMp / 100;
    return whole;
}

void Person::DressedAnew() {
    const Strength whole = Whole();
    // This only ever lowers them: putting on better clothes raises the limit but heals nothing.
    hp = std::min(hp, whole.hp);
    mp = std::min(mp, whole.mp);
}

bool Person::IsRested() const {
    const Strength whole = Whole();
    return hp >= whole.hp && mp >= whole.mp;
}

bool Person::LetsHit(const Person &other) {
    // Either this person has a duel with the other, or both fight under flags and these differ.
    // Flag 0 means none, so it lets nobody hit.
    return IsAlive() && (rival == other.id || (flag != 0 && other.flag != 0 && flag != other.flag));
}

int Person::Level() const {
    const auto levels = Levels();
    // The search goes down from the highest level, so the levels must be in rising order of power,
    // and there must be at least one. Level 0 takes whoever has less than the others ask.
    std::size_t level = levels.size() - 1;
    while (level > 0 && power < levels[level].power) --level;
    return static_cast<int>(level);
}

land::Spot Person::Beside(int distance) const {
    const land::Spot beside{at.x + distance, at.y};
    // The spot is good only if the ground there is exactly as high as the ground here.
    return zone->place.GroundBelow(beside).y == zone->place.GroundBelow(at).y ? beside : at;
}

void Person::MoveTo(land::Spot spot) {
    constexpr int moves = -7;
    at = spot;
    zone->Tell(moves, Payload().Int(id).Short(at.x).Short(at.y));
}

bool Person::RunTowards(int x) {
    constexpr int stride = 72;
    const int left = x - at.x;
    // The search for ground starts a tile above the feet, so that slightly higher ground ahead is
    // found too.
    MoveTo(zone->place.GroundBelow({at.x + std::clamp(left, -stride, stride), at.y - land::tileSize}));
    // This compares the distance before the stride. From x 100 to 300 the calls reach 172, 244 and
    // 300, and only the third returns true.
    return std::abs(left) <= stride;
}

// Payload::Add finds this by the type of its argument. Clients read the fields by position, so
// their order and widths are fixed. Whole is virtual, so a player's HP here includes cards, talent
// and emblem.
void Write(Payload &payload, const Person &person) {
    constexpr bool isUntargetable = false;
    constexpr int unused = 0, regeneration = 0, timedEffects = 0;
    payload.Byte(person.Level())
        .Flag(isUntargetable)
        .Byte(person.FightMode())
        .Byte(person.race)
        .Byte(person.race);
    payload.Short(person.Head()).Text(person.name).Long(person.hp).Long(person.Whole().hp);
    payload.Short(person.BodyPart()).Short(person.LegPart()).Byte(person.BackThing()).Byte(unused);
    payload.Short(person.at.x).Short(person.at.y).Short(regeneration).Short(regeneration).Byte(timedEffects);
}

}  // namespace practice
