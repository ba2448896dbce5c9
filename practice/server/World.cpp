/*
 * Holds the accounts, residents, clans and zones of the game, and moves them all by one count of
 * steps. Each Step runs the events that are due, then the residents, the outlaw, the clans, the
 * dragon and the zones, and the players' characters last. Greet takes a client in and Forget lets
 * it go, but its character stays in the account, where it is still found and still stepped.
 * Looking up a person or a clan gives null when there is none, while GetZone makes the zone that
 * is asked for.
 */
#include "practice/server/World.h"

#include <algorithm>
#include <ctime>
#include <span>
#include <utility>

#include "core/Utf8.h"
#include "practice/server/Answers.h"
#include "practice/server/Outlaw.h"
#include "practice/server/Resident.h"

namespace practice {
namespace {

World::Date Today() {
    const std::time_t now = std::time(nullptr);
    std::tm parts{};
    localtime_r(&now, &parts);
    constexpr int daysOfWeek = 7;
    // Weeks are counted from the first of the month, whatever weekday it is: days 1 to 7 are week
    // 1, and day 29 gives 28 / 7 + 1 = 5. The result is held to weeksOfMonth.
    return {parts.tm_yday, std::min((parts.tm_mday - 1) / daysOfWeek + 1, weeksOfMonth)};
}

}  // namespace

World::World() : today(Today()), residents(Resident::All(*this)), outlaw(std::make_unique<Outlaw>(*this)) {
    Clan first{.id = NewId(),
               .name = "Hội Trăng Tròn",
               .slogan = "Rằm nào cũng gặp nhau",
               .emblem = 1,
               .level = 3,
               .capsules = 120};
    // The last of them has none, and asks whoever founds one.
    for (const auto &resident : std::span(residents).first(residents.size() - 1)) {
        // The list is still empty for the first resident, who so becomes the leader.
        first.members.push_back({resident->id, first.members.empty() ? Clan::Leader : Clan::Ordinary});
        resident->clan = first.id;
        resident->emblem = first.emblem;
    }
    constexpr struct {
        Clan::Message::Kind kind;
        int member;
        const char *words;
    } board[] = {{Clan::Message::Words, 0, "Tối nay đi ngắm trăng nhé!"},
                 {Clan::Message::Words, 1, "Gửi Sticker 7"},
                 {Clan::Message::WantsBeans, 2, ""},
                 {Clan::Message::Words, 3, "Gửi Sticker 38"}};
    // The newest message stands in front and has the highest number. The members 0 to 3 speak
    // here, so at least five residents are needed, as the last has no clan.
    for (const auto &[kind, member, words] : board)
        first.board.push_front({kind, first.nextMessage++, first.members[member].person, words});
    // A copy goes into the list, so first must be complete by now.
    clans.push_back(first);
    StockMarket(*this);
}

World::~World() = default;

void World::Step() {
    // The count goes up before the events are looked at, so one due at this step still runs in it.
    // Each is taken out before it is called, and may therefore call Later itself.
    ++stepCount;
    while (!events.empty() && events.begin()->first <= stepCount) events.extract(events.begin()).mapped()();
    for (auto &resident : residents) resident->Step(*this);
    outlaw->Step(*this);
    StepClans(*this);
    StepDragon(*this);
    for (auto &[key, zone] : zones) {
        StepMonsters(*this, zone);
        StepItems(*this, zone);
        if (stepCount % (2 * stepsPerSecond) == 0) TellWhoIsWhere(zone);
    }
    // The old date is kept for the whole step, so that every character sees a change of day or
    // week, and sees it once. The clock is asked only once a second.
    const Date yesterday = today;
    if (stepCount % stepsPerSecond == 0) today = Today();
    for (auto &[name, account] : accounts) {
        for (auto &character : account.characters) {
            StepPowers(*this, *character);
            if (today.day != yesterday.day) RenewDailyGifts(*character);
            if (today.week != yesterday.week) RenewMissions(*character, yesterday.week);
            if (character->client) ++character->stepsOnline;
        }
    }
}

void World::Later(int seconds, std::function<void()> happen) {
    // With 0 seconds it runs in the next step, or still in this one if another event asks for it.
    events.emplace(stepCount + seconds * stepsPerSecond, std::move(happen));
}

void World::Greet(Client &client) {
    // A client that isn't the main one, or is known already, is passed over, so kept words are
    // obeyed once, by the first to come.
    if (!client.isMain || !clients.insert(&client).second) return;
    for (const std::string &words : std::exchange(unheard, {})) Obey(*this, client, words);
}

void World::Forget(Client &client) {
    clients.erase(&client);
    if (client.player) Leave(*client.player);
}

void World::Leave(Player &player) {
    // Asked before anything is undone, and kept with the player, who is no longer there to be
    // told.
    player.hasLostDragon = dragon && dragon->caller == &player;
    LeavePlace(*this, player);
    if (player.client) player.client->player = nullptr;
    player.client = nullptr;
    TellFriends(*this, player);
}

void World::HangUpOnOthers(const Client &client, const Account &account) {
    constexpr int refuse = -26;
    for (Client *other : clients) {
        // Accounts are compared by address, so both must be the one held in accounts.
        if (other == &client || other->account != &account) continue;
        if (other->player) Leave(*other->player);
        // Cut off before hanging up, so that the old client no longer has a hold on the account.
        other->account = nullptr;
        other->Send(refuse, Payload().Text("Tài khoản này vừa được đăng nhập ở nơi khác"));
        other->HangUp();
    }
}

// While nobody is there, the words wait in unheard for Greet. Otherwise each client obeys them.
void World::Say(const std::string &words) {
    if (clients.empty()) unheard.push_back(words);
    for (Client *client : clients) Obey(*this, *client, words);
}

// Capital and small letters count as the same, so two names that differ only in them can't be told
// apart here.
Player *World::FindCharacter(const std::string &name) const {
    for (const auto &[key, account] : accounts)
        for (const auto &character : account.characters)
            if (Utf8::Lower(character->name) == Utf8::Lower(name)) return character.get();
    return nullptr;
}

Person *World::FindPerson(int id) const {
    for (const auto &resident : residents)
        if (resident->id == id) return resident.get();
    for (const auto &[name, account] : accounts)
        for (const auto &character : account.characters)
            if (character->id == id) return character.get();
    return nullptr;
}

std::vector<const Person *> World::People() const {
    std::vector<const Person *> people;
    for (const auto &resident : residents) people.push_back(resident.get());
    for (const auto &[name, account] : accounts)
        for (const auto &character : account.characters) people.push_back(character.get());
    return people;
}

Clan *World::FindClan(int id) {
    const auto found = std::ranges::find(clans, id, &Clan::id);
    return found == clans.end() ? nullptr : &*found;
}

void World::TellEverybody(int command, const Payload &payload) const {
    for (const auto &[name, account] : accounts)
        for (const auto &character : account.characters) character->Tell(command, payload);
}

// Makes the zone when it is first asked for. The place must exist, since it is looked up and
// followed each time, even if the zone is already there.
Zone &World::GetZone(int place, int number) {
    return zones.try_emplace({place, number}, *land::FindPlace(place), number).first->second;
}

}  // namespace practice
