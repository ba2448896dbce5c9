#pragma once

#include <vector>

#include "practice/server/Client.h"
#include "practice/server/Person.h"

namespace practice {

// A character of somebody's account. It stays as it is while nobody plays it.
class Player : public Person {
public:
    Player(int id, std::string name, int race, int head);

    void Tell(int command, const Payload &payload = {}) override {
        if (client) client->Send(command, payload);
    }
    void TellText(int command, const std::string &text) { Tell(command, Payload().Text(text)); }
    Client *client = nullptr;  // of who plays it

    Bag bag{20}, chest{20};
    std::int64_t gold = 2'000;
    int gems = 20, rubies = 10;

    std::vector<int> skills;    // the ids of their levels
    std::vector<int> skillBar;  // which skill is in which of the ten slots, -1 for none

    int place = 0;  // where it is or was, in `at`
    int zoneNumber = 0;
};

}  // namespace practice
