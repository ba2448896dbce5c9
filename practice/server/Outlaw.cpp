/*
 * Drives a boss who wanders between hiding places, fights back and rewards those who beat him.
 * Step is the heart of it: a fallen boss is first paid out by Fall, then either Appear moves him
 * on, once leavesAt has passed and he has no rival, or Fight pursues the rival. A fight begins
 * outside Step, in LetsHit, which sets the rival and so holds him where he is until Fight or Fall
 * clears it.
 */
#include "practice/server/Outlaw.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>
#include <iterator>
#include <utility>

#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
// Those whom the server leads have negative ids.
Outlaw::Outlaw(World &world) : Person(-300, "Cướp Vách Đá", 0, 29) {
    constexpr int leather = 8;
    worn[0].kind = leather;
    worn[1].kind = leather + 1;
    // This must be set before Appear, which fills hp from Whole().
    own = {.hp = 3'000, .mp = 100, .damage = 40, .armour = 10, .critical = 5};
    power = 3'000'000;
    Appear(world);
}

int Outlaw::FightMode() const {
    constexpr int everybody = 5;
    return everybody;
}

// Asking already counts as an attack: it records the foe, prolongs the stay and turns him on the
// asker. It is no harmless query.
bool Outlaw::LetsHit(const Person &other) {
    constexpr int secondsToStay = 30;
    if (!IsAlive()) return false;
    foes.insert(other.id);
    // With max a hit can prolong the stay but not shorten it.
    leavesAt = std::max(leavesAt, stepCount + secondsToStay * World::stepsPerSecond);
    // Only the start of a fight sets this pause of a second. Another attacker who joins in becomes
    // the rival without delaying the next blow.
    if (rival == 0) nextBlowAt = stepCount + World::stepsPerSecond;
    rival = other.id;
    return true;
}

void Outlaw::Step(World &world) {
    // LetsHit and Fall get no World and read this copy instead.
    stepCount = world.stepCount;
    // Fall empties foes, so it runs once for each defeat. It also moves leavesAt ahead, so he lies
    // there for a while before the next branch can take him away.
    if (!IsAlive() && !foes.empty()) Fall();
    if (stepCount >= leavesAt && rival == 0) {
        if (IsAlive()) zone->Notice(fmt::format("{} đã bỏ đi nơi khác", name));
        Appear(world);
        // Appear has changed zone by now, so this announces the new place.
        AnnounceBoss(world, *zone, name);
    } else if (rival != 0) {
        Fight(world);
    }
}

void Outlaw::Appear(World &world) {
    constexpr int secondsThere = 180;
    constexpr int hidingPlaces[] = {land::valley, land::cave, land::bamboo};
    // He has no zone yet when the constructor calls this.
    if (zone) zone->Leave(*this);
    rival = 0;
    foes.clear();
    hp = Whole().hp;
    Zone &next = world.GetZone(hidingPlaces[turn++ % std::size(hidingPlaces)], Zone::numbers[0]);
    at = next.place.GroundBelow({next.place.Width() / 2, 0});
    next.Enter(*this);
    appearedAt = world.stepCount;
    leavesAt = world.stepCount + secondsThere * World::stepsPerSecond;
}

void Outlaw::Fall() {
    constexpr int secondsToLie = 5, gold = 800, whetstone = 29, stones = 2;
    rival = 0;
    // This overwrites the time instead of taking the later one, since the last hits may have put
    // it up to 30 seconds ahead.
    leavesAt = stepCount + secondsToLie * World::stepsPerSecond;
    for (int id : std::exchange(foes, {})) {
        auto *player = dynamic_cast<Player *>(zone->Find(id));
        if (!player) continue;
        // Nothing is divided: each foe still in the zone gets the full reward, here 1'500 for
        // 3'000 whole HP. Foes who have left, or who aren't players, come out of the cast as null
        // and get none.
        Reward(*player, Whole().hp / 2);
        Advance(*player, TaskStep::DefeatBoss, this->id);
        player->gold += gold;
        player->TellMoney();
        player->Gain(NewItem(whetstone, stones));
        player->TellBag();
        player->Notice(fmt::format("Hạ được {}: bạn nhận {} vàng và {} {}", name, gold, stones,
                                   FindItemKind(whetstone)->name));
    }
}

void Outlaw::Fight(World &world) {
    constexpr int sight = 400;
    Person *other = zone->Find(rival);
    if (!other || !other->IsAlive() || std::abs(other->at.x - at.x) > sight ||
        std::abs(other->at.y - at.y) > sight) {
        rival = 0;
    } else if (stepCount >= nextBlowAt && CatchUp(world, *this, *other)) {
        nextBlowAt = stepCount + 2 * World::stepsPerSecond;
        Strike(*this, *other, PlainSkillOf(*this), PlainBlowOf(*this));
    }
}

}  // namespace practice
