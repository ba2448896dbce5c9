#include "practice/server/Outlaw.h"

#include <cstdlib>
#include <iterator>

#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
// Those whom the server leads have negative ids.
Outlaw::Outlaw(World &world) : Person(-300, "Cướp Vách Đá", 0, 29) {
    constexpr int leather = 8;
    worn[0].kind = leather;
    worn[1].kind = leather + 1;
    own = {.hp = 3'000, .mp = 100, .damage = 40, .armour = 10, .critical = 5};
    power = 3'000'000;
    Appear(world);
}

int Outlaw::FightMode() const {
    constexpr int everybody = 5;
    return everybody;
}

bool Outlaw::LetsHit(const Person &other) {
    if (rival == 0) nextBlowAt = stepCount + World::stepsPerSecond;
    rival = other.id;
    return IsAlive();
}

void Outlaw::Step(World &world) {
    constexpr int secondsToLie = 20;
    stepCount = world.stepCount;
    if (!IsAlive() && leavesAt > stepCount + secondsToLie * World::stepsPerSecond)
        leavesAt = stepCount + secondsToLie * World::stepsPerSecond;
    if (stepCount >= leavesAt && (rival == 0 || !IsAlive())) {
        Appear(world);
        AnnounceBoss(world, *zone, name);
    } else if (rival != 0 && IsAlive()) {
        Fight(world);
    }
}

void Outlaw::Appear(World &world) {
    constexpr int secondsThere = 180, valley = 2, cave = 3, meadow = 1;
    constexpr int hidingPlaces[] = {valley, cave, meadow};
    if (zone) zone->Leave(*this);
    rival = 0;
    hp = Whole().hp;
    Zone &next = world.GetZone(hidingPlaces[turn++ % std::size(hidingPlaces)], Zone::numbers[0]);
    at = next.place.GroundBelow({next.place.Width() / 2, 0});
    next.Enter(*this);
    leavesAt = world.stepCount + secondsThere * World::stepsPerSecond;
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
