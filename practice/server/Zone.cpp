#include "practice/server/Zone.h"

#include <algorithm>

#include "practice/server/Content.h"
#include "practice/server/Person.h"

namespace practice {
namespace {

constexpr int arrives = -5, leaves = -6, changes = -30, newForm = -90;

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

Payload FormOf(const Person &person) {
    constexpr int giant = 1, head = 65, body = 66, leg = 67, own = -1;
    if (!person.isGiant) return Payload().Byte(own).Int(person.id);
    return Payload().Byte(giant).Int(person.id).Short(head).Short(body).Short(leg).Byte(giant);
}

}  // namespace

std::int64_t Monster::WholeHp() const {
    return IsSuper() ? 5 * kind->hp : kind->hp;
}

Zone::Zone(const land::Place &place, int number) : place(place), number(number) {
    for (const MonsterSpot &spot : MonsterSpots()) {
        if (spot.place != place.plan.id) continue;
        const MonsterKind *kind = FindMonsterKind(spot.kind);
        constexpr int flies = 4, aboveGround = 40;  // it goes up and down around its home
        const int lift = kind->moves >= flies ? aboveGround : 0;
        for (const land::Spot &ground : place.Marked(spot.mark))
            monsters.push_back({kind, spot.level, {ground.x, ground.y - lift}, kind->hp});
    }
}

void Zone::Enter(Person &person, int arrival) {
    for (const Person *other : people) {
        person.Tell(arrives, Arrival(*other, 0));
        if (other->isGiant) person.Tell(newForm, FormOf(*other));
    }
    Tell(arrives, Arrival(person, arrival));
    people.push_back(&person);
    person.zone = this;
    if (person.isGiant) TellForm(person);
}

void Zone::Leave(Person &person) {
    std::erase(people, &person);
    person.zone = nullptr;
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

void Zone::Tell(int command, const Payload &payload, const Person *except) const {
    for (Person *person : people)
        if (person != except) person->Tell(command, payload);
}

}  // namespace practice
