#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <utility>
#include <vector>

#include "practice/server/Client.h"
#include "practice/server/Person.h"
#include "practice/server/Zone.h"

namespace practice {

// Somebody who learns from a player, and goes wherever the player goes.
class Pupil : public Person {
public:
    using Person::Person;

    enum { Follows, Protects, Attacks, GoesHome };
    int does = Protects;
    std::int64_t potential = 20'000;
};

// A character of somebody's account. It stays as it is while nobody plays it.
class Player : public Person {
public:
    Player(int id, std::string name, int race, int head);

    void Tell(int command, const Payload &payload = {}) override {
        if (client) client->Send(command, payload);
    }
    Client *client = nullptr;  // of who plays it

    Strength Whole() const override;  // also with cards, the talent and the clan's emblem

    // Somebody on the same map. Who answers an invitation may be too late: then they hear so.
    Person *FindHere(int id);

    // What it owns. Whoever changes something tells its client.
    Bag bag{20}, chest{20};
    std::int64_t gold = 2'000;
    int gems = 20, rubies = 10;
    bool Take(const Item &item);       // false when the bag is full
    void Gain(const Item &item);       // then it comes by mail
    int TakeAway(int kind, int most);  // how many there were
    void TellBag();
    void TellChest();
    void TellWorn();
    void TellBackThing();  // its own client learns of it apart from the clothes
    void TellMoney();
    void TellHealth();  // also to those around
    void TellStamina();
    void TellSkillBar();
    void TellStats();  // ends every wait for an answer, too

    static constexpr int mostStamina = 1'000;
    int stamina = mostStamina;  // each skill takes a little, and it comes back with time

    std::int64_t potential = 500;          // to become stronger with
    static constexpr int damageCost = 50;  // for each point that there is already
    std::vector<int> skills;               // the ids of their levels
    int currentSkill = 0;                  // one of them
    std::vector<int> skillBar;             // which skill is in which of the ten slots, -1 for none

    int place = 0;  // where it is or was, in `at`
    void GoHome();  // to the village
    int zoneNumber = Zone::numbers[0];
    std::vector<int> flights;  // places that it was offered
    int fare = Item::none;     // what it hands over when it chooses one
    int flownFrom = -1;        // with a capsule

    int task = 0, taskStep = 0, taskCount = 0;  // in Tasks()
    std::vector<Item> mail{NewItem(22, 3), NewItem(29, 2), NewItem(21, 10), NewItem(14),
                           NewItem(31),    NewItem(193),   NewItem(23, 5)};
    std::vector<int> marketPages;  // of each tab that it saw last; none before it was there
    std::vector<Item> pedlarsGoods{NewItem(22, 2), NewItem(23), NewItem(6), NewItem(24)};
    enum class Shelf { None, Mailbox, Pedlars, WheelChest };
    Shelf shelf = Shelf::None;  // that it looks at: it buys by the row
    // What somebody has just asked it, with answers to choose from.
    struct Question {
        int npc = -1;
        std::function<void(int answer)> hear;
    };
    Question question;
    int smith = 7;                             // who works for it
    std::vector<Item> wheelChest;              // what it has won, until it is fetched
    std::set<std::pair<int, int>> gifts;       // that it has taken: the window's command, and which one
    std::map<std::pair<int, int>, int> packs;  // how often it bought them
    int stepsOnline = 0, checkIns = 0;         // today, and ever
    int toppedUp = 0;                          // in đồng
    int missionPoints = 0, coins = 500'000;    // of the season's book, and to spend on it
    using Deeds = std::map<std::pair<int, int>, int>;
    Deeds deedsToday, deedsThisWeek, deedsEver;   // how often it did what (a TaskStep::What), to whom
    int scans = 0, batteries = 60, tickets = 30;  // for the radar and the wheel
    std::vector<int> found;                       // by the radar: kinds of items
    struct RadarCard {
        int defeated = 0, level = 0;  // since its last level
        bool isActive = false;
    };
    std::map<int, RadarCard> cards;  // by the kind of monster
    std::vector<int> friends, enemies;
    int talent = 0, talentPercent = 5;
    bool hasGift = false;      // of the old master
    int beansSince = -10'000;  // the step in which the magic tree was empty
    int giantUntil = 0;        // a step
    bool knowsBeans = false;   // it was told what they are good for
    bool hasPet = false;
    bool hasLostDragon = false;  // it left when the connection did, without granting a wish
    std::map<int, int> charms;   // kinds of things, and the step until which each helps
    std::unique_ptr<Pupil> disciple, partner;

    // What it gives to another player, as long as they trade.
    struct Trade {
        int partner = 0;
        std::map<int, Item> things;  // by their slots in the bag
        std::int64_t gold = 0;
        bool isLocked = false, agrees = false;
    };
    Trade trade;
};

}  // namespace practice
