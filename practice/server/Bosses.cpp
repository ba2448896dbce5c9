// The large ones. They don't wait to be hit, and mean everybody who is near.

#include <algorithm>
#include <array>
#include <cstdlib>
#include <fmt/format.h>

#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Outlaw.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int guardianActs = 101, othersAct = 102;
constexpr int sight = 260, secondsBetweenBlows = 4;

// Sees a square around the spot, not a circle: each axis is compared alone, and a player exactly
// 260 away is already out of sight. The cast leaves out people who are not players.
std::vector<Player *> PlayersNear(const Zone &zone, land::Spot spot) {
    std::vector<Player *> near;
    for (Person *person : zone.People()) {
        auto *player = dynamic_cast<Player *>(person);
        if (player && player->IsAlive() && std::abs(player->at.x - spot.x) < sight &&
            std::abs(player->at.y - spot.y) < sight)
            near.push_back(player);
    }
    return near;
}

// Whom a blow hits, and how hard. The game shows it when the blow lands.
void WriteBlow(Payload &payload, const std::vector<Player *> &players, int damage) {
    payload.Byte(static_cast<int>(players.size()));
    for (Player *player : players) {
        payload.Int(player->id).Int(damage);
        // The damage is taken while the message is written, so each blow may be written only once.
        // It stops at zero: 15 hp hit for 30 leaves 0.
        player->hp = std::max<std::int64_t>(player->hp - damage, 0);
    }
}

// Comes after the blow has been told, because WriteBlow only lowers the hp and leaves the dying to
// this step. It needs the same list that was hit.
void BuryFallen(const std::vector<Player *> &players) {
    for (Player *player : players)
        if (!player->IsAlive()) Die(*player);
}

// Each has its own ways to hit, which it uses in turns.
Payload BlowOf(int boss, int index, int turn, const std::vector<Player *> &players, int damage) {
    constexpr int bigBlows = 10, bigWays = 9;
    Payload payload;
    if (boss == BossKind::Guardian) payload.Byte(std::array{0, 1, 2}[turn % 3]);
    if (boss == BossKind::Toad) payload.Byte(std::array{3, 4}[turn % 2]);
    if (boss == BossKind::Bear) payload.Byte(std::array{0, 1, 2}[turn % 3]);
    // The turtle's ways run from 11 to 19. On turn 12 it is 10 + 1 + 12 % 9 = 14.
    if (boss == BossKind::Turtle) payload.Byte(bigBlows + 1 + turn % bigWays).Byte(index);
    WriteBlow(payload, players, damage);
    if (boss == BossKind::Turtle) payload.Byte(1);  // looks to the right
    return payload;
}

// Up and away, and down again on somebody's head: whoever stands near there feels it. Afterwards it goes
// home.
void Leap(World &world, Zone &zone, int index, land::Spot down, int damage) {
    constexpr int leaps = 3, hits = 4, stands = 8, secondsInTheAir = 2;
    zone.Tell(guardianActs, Payload().Byte(leaps).Short(down.x).Short(down.y));
    // Captures the index and not the monster, which is looked up again when the leap ends.
    world.Later(secondsInTheAir, [&zone, index, down, damage] {
        const land::Spot home = zone.monsters[index].home;
        // It may have been killed while in the air; then nobody is hit and no landing is told.
        if (zone.monsters[index].hp <= 0) return;
        // Looks for players anew, so those who left the spot during the two seconds are spared and
        // those who came are hit.
        const auto players = PlayersNear(zone, down);
        Payload landing;
        WriteBlow(landing.Byte(hits), players, damage);
        zone.Tell(guardianActs, landing);
        BuryFallen(players);
        zone.Tell(guardianActs, Payload().Byte(stands).Short(home.x).Short(home.y));
    });
}

}  // namespace

// Counts on the ids from Guardian to Bear forming one run with nothing but bosses in it. Turtle
// lies apart and is tested by itself.
bool IsBoss(const MonsterKind &kind) {
    return kind.id == BossKind::Turtle || (kind.id >= BossKind::Guardian && kind.id <= BossKind::Bear);
}

void StepBoss(World &world, Zone &zone, int index) {
    Monster &boss = zone.monsters[index];
    const auto players = PlayersNear(zone, boss.home);
    // Set before the check for players, so a boss with nobody near also waits four seconds before
    // it looks again.
    boss.nextActAt = world.stepCount + secondsBetweenBlows * World::stepsPerSecond;
    if (players.empty()) return;
    // Damage is 20 to 39. The turn comes from the world's clock, not from a counter in the
    // monster, so it moves on even while nobody is near.
    const int damage = 20 + Dice(20), turn = world.stepCount / (secondsBetweenBlows * World::stepsPerSecond);
    constexpr int blowsBetweenLeaps = 3;
    const bool isGuardian = boss.kind->id == BossKind::Guardian;
    // Every fourth turn of the guardian is a leap: turns 0, 1 and 2 are blows, 3 leaps, 4 is a
    // blow again. It comes down at the x of the first player found, but at the height of its own
    // home.
    if (isGuardian && turn % (blowsBetweenLeaps + 1) == blowsBetweenLeaps)
        return Leap(world, zone, index, {players.front()->at.x, boss.home.y}, damage);
    zone.Tell(isGuardian ? guardianActs : othersAct, BlowOf(boss.kind->id, index, turn, players, damage));
    BuryFallen(players);
}

// Some burst where they fell, and stay until the dust has settled. The guardian has to be brought back to its
// place.
void BuryBoss(World &world, Zone &zone, int index) {
    constexpr int seconds = 2, guardianVanishes = 9, turtleVanishes = 23;
    const int kind = zone.monsters[index].kind->id;
    world.Later(seconds, [&zone, index, kind] {
        if (kind == BossKind::Guardian) zone.Tell(guardianActs, Payload().Byte(guardianVanishes));
        if (kind == BossKind::Turtle) zone.Tell(othersAct, Payload().Byte(turtleVanishes).Byte(index));
    });
}

// Sends two acts in this order, first appearing and then standing, both at the home spot. Other
// bosses need no such message.
void BringBack(const Zone &zone, const Monster &boss) {
    constexpr int appears = 6, stands = 8;
    if (boss.kind->id != BossKind::Guardian) return;
    for (int act : {appears, stands})
        zone.Tell(guardianActs, Payload().Byte(act).Short(boss.home.x).Short(boss.home.y));
}

void AnnounceBoss(World &world, const Zone &zone, const std::string &name) {
    constexpr int runningLine = 93;
    world.TellEverybody(runningLine, Payload().Text(fmt::format("Boss {} vừa xuất hiện tại {}", name,
                                                                zone.place.plan.name)));
}

void ListBosses(World &world, Player &player, MessageReader &) {
    constexpr int list = -58, unused = 0;
    int count = 0;
    // The entries are collected apart because their count goes in front of them and is known only
    // at the end.
    Payload bosses;
    const auto add = [&](const std::string &name, bool isAlive, const Zone &zone, int since) {
        ++count;
        bosses.Text(name).Flag(isAlive).Int(zone.place.plan.id).Text(zone.place.plan.name).Int(unused);
        // Steps since the last change, turned into whole seconds.
        bosses.Int((world.stepCount - since) / World::stepsPerSecond);
    };
    const Outlaw &outlaw = world.GetOutlaw();
    add(outlaw.name, outlaw.IsAlive(), *outlaw.zone, outlaw.appearedAt);
    // Takes the zone with the player's own number, so the list shows the state of the bosses in
    // that copy of the map.
    const Zone &home = world.GetZone(land::bones, player.zoneNumber);
    for (const Monster &monster : home.monsters)
        if (IsBoss(*monster.kind)) add(monster.kind->name, monster.hp > 0, home, monster.changedAt);
    player.Tell(list, Payload().Short(count).Raw(bosses.GetBytes()));
}

}  // namespace practice
