#pragma once

#include <cstdint>
#include <set>
#include <vector>

#include "practice/land/Place.h"
#include "practice/server/Item.h"
#include "practice/server/Payload.h"

namespace practice {

class Person;
struct MonsterKind;

struct Monster {
    const MonsterKind *kind;
    int level;
    land::Spot home;
    std::int64_t hp;
    int enemy = 0;            // the id of who hit it last, while that one is near
    std::set<int> foes = {};  // who has hit it since it was last whole
    int nextActAt = 0;        // the step in which it strikes again, or comes back from the dead

    int changedAt = 0;  // in which it last fell or came back

    // Each tenth time it comes back larger, but not where beginners are.
    int falls = 0;
    bool IsSuper() const { return level > 6 && falls > 0 && falls % 10 == 0; }
    std::int64_t WholeHp() const;
};

// Lies on the ground for everybody to see.
struct LyingItem {
    static constexpr int seconds = 60;
    static constexpr int appears = 68;  // the command that tells of one

    int id;
    Item item;
    land::Spot at;
    int owner;       // may pick it up before others
    int vanishesAt;  // a step
};

void Write(Payload &payload, const LyingItem &lying);

// One of several copies of a place, with everybody who is there.
class Zone {
public:
    Zone(const land::Place &place, int number);

    const land::Place &place;
    const int number;
    static constexpr int numbers[] = {1, 2, 3, 4, 200};  // of each place's; people live in the first

    // Whoever was told what is here hears what changes until they enter.
    void Await(Person &newcomer);
    // They see each other from here on, until one leaves.
    void Enter(Person &person, int arrival = 0);
    void Leave(Person &person);

    Person *Find(int id) const;
    land::Spot RoomNear(land::Spot spot) const;  // there, or a few steps beside whoever stands there
    void Tell(int command, const Payload &payload, const Person *except = nullptr) const;
    void Notice(const std::string &words) const { Tell(-25, Payload().Text(words)); }  // to everybody
    void TellLooks(const Person &person) const;   // to all others, after a change of clothes
    void TellHealth(const Person &person) const;  // to all others
    void TellForm(const Person &person) const;    // whether it is a giant, to everybody
    const std::vector<Person *> &People() const { return people; }

    std::vector<Monster> monsters;  // clients know them by their place in this list
    std::vector<LyingItem> items;
    int lastItemId = 0;

private:
    std::vector<Person *> people, newcomers;
};

}  // namespace practice
