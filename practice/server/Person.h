#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "practice/land/Place.h"
#include "practice/server/Item.h"
#include "practice/server/Payload.h"

namespace practice {

class Zone;

// What somebody can take and deal.
struct Strength {
    std::int64_t hp = 200, mp = 100, damage = 15;
    int armour = 5, critical = 3, dodging = 0;
};

// What others see on somebody for a while. Whoever comes later hears of it in the same words; see Signs.cpp.
struct Sign {
    int command;
    std::function<Payload(int secondsLeft)> words;
    bool staysBehind = false;  // it is over on the next map
    int until = 0;             // a step
};

// Somebody with a body whom others see on a map: a player, or one of the practice world's own people.
class Person {
public:
    Person(int id, std::string name, int race, int head);
    virtual ~Person() = default;

    virtual void Tell(int command, const Payload &payload) {}  // only players listen
    void Notice(const std::string &words) { Tell(-25, Payload().Text(words)); }
    void Refuse(const std::string &words) { Tell(-26, Payload().Text(words)); }  // to be read and closed

    const int id;
    std::string name;
    const int race;
    bool isGiant = false;  // for a while, see Powers.cpp

    Bag worn{10};
    int Head() const;               // under a costume it is another one
    int HeadIn(int costume) const;  // by the costume's part
    int BodyPart() const { return PartOf(shirt); }
    int LegPart() const { return PartOf(trousers); }
    int BackThing() const;  // or the clan's emblem
    int Mount() const { return worn[mount].kind; }
    static constexpr int back = 8, mount = 9;  // slots

    Strength own;                    // without what is worn, ...
    virtual Strength Whole() const;  // ... and with it
    std::int64_t hp = own.hp, mp = own.mp;
    void DressedAnew();  // clothes that come off take along what they gave
    bool IsAlive() const { return hp > 0; }
    bool IsRested() const;  // needs neither food nor sleep

    std::int64_t power = 1200;
    int Level() const;

    int clan = -1;  // or isSpirit
    static constexpr int isSpirit = -100;
    int emblem = 0;                      // of the clan
    static constexpr int emblems = 100;  // what hangs on backs is numbered: clans' emblems from here on

    int rival = 0;                                           // whom it has a duel with
    int flag = 0;                                            // that it fights under, anywhere
    virtual int FightMode() const { return rival ? 3 : 0; }  // as clients know it
    virtual bool LetsHit(const Person &other);
    int nextBlowAt = 0;  // a step

    std::vector<Sign> signs;

    Zone *zone = nullptr;      // where others see it
    Zone *nextZone = nullptr;  // where they will, once its client has read what is there
    land::Spot at{};
    land::Spot Beside(int distance) const;  // or where it stands itself: by a pool, at a cliff
    void MoveTo(land::Spot spot);
    bool RunTowards(int x);  // over the ground, a stride at a time; true once it is there
    static constexpr int stepsPerStride = 9;

private:
    const int ownHead;
    static constexpr int shirt = 0, trousers = 1, costume = 5;  // slots, and kinds of items
    int PartOf(int slot) const;
};

// The look that others get, as every message carries it.
void Write(Payload &payload, const Person &person);

}  // namespace practice
