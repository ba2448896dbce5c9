#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "practice/server/Clan.h"
#include "practice/server/Player.h"
#include "practice/server/Zone.h"

namespace practice {

class Outlaw;
class Resident;

struct Account {
    std::string name, password;
    bool isQuickPlay = false;  // made for somebody who didn't want to think of a name
    std::vector<std::unique_ptr<Player>> characters;
};

// Who has an account, who is where and what goes on there. Like the game it takes steps, thirty a second; in
// between it answers requests. It lives as long as the server, and so do accounts and characters.
class World {
public:
    World();
    ~World();

    void Step();
    static constexpr int stepsPerSecond = 30;
    int stepCount = 0;
    struct Date {
        int day;   // of the year
        int week;  // of the month; the fourth is longer
    } today;
    void Later(int seconds, std::function<void()> happen);

    // Writes down in words what the client wants, and lets the feature answer that knows how.
    void Hear(Client &client, int command, const Bytes &payload);
    void Greet(Client &client);   // it has introduced itself
    void Forget(Client &client);  // it has hung up
    void Leave(Player &player);   // nobody plays it any more
    // An account is played with by one client at a time.
    void HangUpOnOthers(const Client &client, const Account &account);

    // Does what the words ask for ("menu") as if every player who is there had said them in chat. While
    // nobody is there, they wait for the first who comes.
    void Say(const std::string &words);

    // By name. Names of accounts know no capitals.
    std::map<std::string, Account> accounts;
    Player *FindCharacter(const std::string &name) const;
    Person *FindPerson(int id) const;  // also one of the world's own
    std::vector<const Person *> People() const;
    void TellEverybody(int command, const Payload &payload) const;
    int NewId() { return nextId++; }

    std::vector<Clan> clans;
    std::vector<Listing> market;
    Clan *FindClan(int id);
    const Outlaw &GetOutlaw() const { return *outlaw; }

    Zone &GetZone(int place, int number);  // of places that there are

    // There is one at a time, and it waits a while for the wish of whoever called it. Everybody sees the sky
    // darken.
    struct Dragon {
        static constexpr int command = -83;
        Player *caller;
        Payload call;
        int leavesAt;  // a step
    };
    std::optional<Dragon> dragon;

private:
    int nextId = 1000;
    std::multimap<int, std::function<void()>> events;  // by the step in which they happen
    std::map<std::pair<int, int>, Zone> zones;
    std::vector<std::unique_ptr<Resident>> residents;
    std::unique_ptr<Outlaw> outlaw;

    std::set<Client *> clients;        // that have introduced themselves
    std::vector<std::string> unheard;  // words for the first of them
};

}  // namespace practice
