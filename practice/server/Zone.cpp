/*
 * Keeps track of who is in one copy of a place and turns their comings, goings and changes into
 * messages. A person first goes through Await, which lists them among the newcomers, and then
 * through Enter, which moves them to the people; Leave takes them out of either list. Messages
 * sent with Tell reach both lists, while Find sees only those who have entered. The lists hold
 * plain pointers, so a person has to leave before they cease to exist.
 */
#include "practice/server/Zone.h"

#include <algorithm>
#include <cstdlib>

#include "practice/server/Content.h"
#include "practice/server/Person.h"

namespace practice {
namespace {

constexpr int arrives = -5, leaves = -6, changes = -30, newForm = -90;

// These three close both an arrival and a change of looks, so the two layouts stay alike.
void WriteOrnaments(Payload &payload) {
    constexpr int aura = -1, setEffect = -1, hat = -1;
    payload.Short(aura).Byte(setEffect).Short(hat);
}

Payload Arrival(const Person &person, int way) {
    constexpr int ownForm = 0, noSparkle = 0;
    Payload payload;
    payload.Int(person.id).Int(person.clan).Add(person).Byte(way).Byte(ownForm).Short(person.Mount());
    payload.Byte(person.flag).Byte(noSparkle);
    WriteOrnaments(payload);
    return payload;
}

// Who is no giant gets a short message, just the -1 and the id.
Payload FormOf(const Person &person) {
    constexpr int giant = 1, head = 65, body = 66, leg = 67, own = -1;
    if (!person.isGiant) return Payload().Byte(own).Int(person.id);
    return Payload().Byte(giant).Int(person.id).Short(head).Short(body).Short(leg).Byte(giant);
}

}  // namespace

// A kind with 250 HP has 1250 when it comes back large.
std::int64_t Monster::WholeHp() const {
    return IsSuper() ? 5 * kind->hp : kind->hp;
}

void Write(Payload &payload, const LyingItem &lying) {
    payload.Short(lying.id).Short(lying.item.kind).Short(lying.at.x).Short(lying.at.y).Int(lying.owner);
}

// The kind is used without a check for null, so each spot in the table must name a kind that
// exists.
Zone::Zone(const land::Place &place, int number) : place(place), number(number) {
    for (const MonsterSpot &spot : MonsterSpots()) {
        if (spot.place != place.plan.id) continue;
        const MonsterKind *kind = FindMonsterKind(spot.kind);
        constexpr int flies = 4, aboveGround = 40;  // it goes up and down around its home
        // y grows downwards: over ground at 300 the home of one that flies is at 260.
        const int lift = kind->moves >= flies ? aboveGround : 0;
        for (const land::Spot &ground : place.Marked(spot.mark))
            monsters.push_back({kind, spot.level, {ground.x, ground.y - lift}, kind->hp});
    }
}

void Zone::Await(Person &newcomer) {
    newcomers.push_back(&newcomer);
    newcomer.nextZone = this;
}

// The arrival is told before the person joins the list, so that they don't hear of themselves. A
// giant's form is told afterwards, and reaches the giant too.
void Zone::Enter(Person &person, int arrival) {
    std::erase(newcomers, &person);
    person.nextZone = nullptr;
    for (const Person *other : people) {
        person.Tell(arrives, Arrival(*other, 0));
        if (other->isGiant) person.Tell(newForm, FormOf(*other));
    }
    Tell(arrives, Arrival(person, arrival));
    people.push_back(&person);
    person.zone = this;
    if (person.isGiant) TellForm(person);
}

// It works for those who only waited as well. As they are off both lists by then, they don't hear
// of their own leaving.
void Zone::Leave(Person &person) {
    std::erase(newcomers, &person);
    std::erase(people, &person);
    person.zone = person.nextZone = nullptr;
    Tell(leaves, Payload().Int(person.id));
}

void Zone::TellLooks(const Person &person) const {
    constexpr int looks = 7;
    Payload payload;
    payload.Byte(looks).Int(person.id).Int(person.clan).Add(person);
    WriteOrnaments(payload);
    Tell(changes, payload, &person);
    if (person.isGiant) TellForm(person);  // whatever it wears
}

void Zone::TellHealth(const Person &person) const {
    constexpr int health = 9;
    Tell(changes, Payload().Byte(health).Int(person.id).Long(person.hp).Long(person.Whole().hp), &person);
}

void Zone::TellForm(const Person &person) const {
    Tell(newForm, FormOf(person));
}

Person *Zone::Find(int id) const {
    const auto found = std::ranges::find(people, id, &Person::id);
    return found == people.end() ? nullptr : *found;
}

// On the same ground, and not in a gateway.
land::Spot Zone::RoomNear(land::Spot spot) const {
    // It tries up to five steps of 20 towards the middle of the place, then as many the other way:
    // from 100 in a wide place 100, 120 and so on to 200, then 80 down to 0.
    constexpr int apart = 20, most = 5, elbow = 12;
    const auto groundAt = [&](int x) { return place.GroundBelow({x, spot.y - land::tileSize}).y; };
    const auto isTaken = [&](int x) {
        const auto stands = [&](const Person *person) {
            return std::abs(person->at.x - x) < apart && std::abs(person->at.y - spot.y) < land::tileSize;
        };
        return std::ranges::any_of(people, stands) || std::ranges::any_of(newcomers, stands);
    };
    const auto isGateway = [&](int x) {
        return std::ranges::any_of(place.gateways, [&](const land::Place::Gateway &gateway) {
            return x > gateway.left - elbow && x < gateway.right + elbow;
        });
    };
    const int inwards = spot.x < place.Width() / 2 ? 1 : -1;
    for (const int side : {inwards, -inwards}) {
        for (int steps = 0; steps <= most; ++steps) {
            const int x = spot.x + side * steps * apart;
            // Other ground or a gateway ends this side altogether, so nobody lands beyond it. The
            // spot itself may lie in a gateway.
            if (groundAt(x) != groundAt(spot.x) || (steps > 0 && isGateway(x))) break;
            if (!isTaken(x)) return {x, spot.y};
        }
    }
    // With no room on either side they share the spot.
    return spot;
}

void Zone::Tell(int command, const Payload &payload, const Person *except) const {
    for (const auto *listeners : {&people, &newcomers})
        for (Person *person : *listeners)
            if (person != except) person->Tell(command, payload);
}

}  // namespace practice
