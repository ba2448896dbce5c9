#pragma once

#include <cstdint>
#include <string>

#include "practice/land/Place.h"
#include "practice/server/Item.h"

namespace practice {

class Zone;
class Payload;

// Somebody with a body whom others see on a map: a player, or one of the practice world's own people.
class Person {
public:
    Person(int id, std::string name, int race, int head);
    virtual ~Person() = default;

    virtual void Tell(int command, const Payload &payload) {}  // only players listen

    const int id;
    std::string name;
    const int race;
    int head;

    Bag worn{10};
    int BodyPart() const { return PartOf(shirt); }
    int LegPart() const { return PartOf(trousers); }

    std::int64_t power = 1200, potential = 500;
    std::int64_t hp = 200, maxHp = 200, mp = 100, maxMp = 100, damage = 15;
    int Level() const;  // by power

    Zone *zone = nullptr;  // where others see it
    land::Spot at{};

private:
    static constexpr int shirt = 0, trousers = 1;  // slots, and kinds of items
    int PartOf(int slot) const;
};

// The look that others get, as every message carries it.
void Write(Payload &payload, const Person &person);

}  // namespace practice
