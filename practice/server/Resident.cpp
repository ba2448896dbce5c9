/*
 * Keeps the practice world's own people busy with their scripts. All makes one for each kind, and
 * the constructor sets it on the ground of its home zone. Step is meant to run once per world
 * step: a fight comes first, then lying and standing up, then a pause, and only then the next
 * deed, starting over after the last.
 */
#include "practice/server/Resident.h"

#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {

std::vector<std::unique_ptr<Resident>> Resident::All(World &world) {
    std::vector<std::unique_ptr<Resident>> all;
    for (const ResidentKind &kind : ResidentKinds())
        all.push_back(
            std::make_unique<Resident>(world.NewId(), kind, world.GetZone(kind.place, Zone::numbers[0])));
    return all;
}

Resident::Resident(int id, const ResidentKind &kind, Zone &home)
    : Person(id, kind.name, kind.race, kind.head), kind(kind) {
    worn[0].kind = kind.shirt;
    worn[1].kind = kind.shirt + 1;
    worn[back].kind = kind.back;
    power = kind.power;
    constexpr int belowPlanks = 16;  // what floats is higher
    at = home.place.GroundBelow({kind.column * land::tileSize, belowPlanks * land::tileSize});
    // Comes last, so that looks, power and place are set before the zone has this person.
    home.Enter(*this);
}

void Resident::Step(World &world) {
    if (rival) return Fight(world);
    constexpr int secondsToLie = 5;
    if (!IsAlive()) {
        // The time of lying is counted from nextBlowAt, not from the fall itself.
        if (world.stepCount < nextBlowAt + secondsToLie * World::stepsPerSecond) return;
        StandUp(*this);
    }
    if (pause > 0) {
        --pause;
        return;
    }
    const Deed &deed = kind.deeds[next];
    if (deed.what == Deed::Run) {
        pause = stepsPerStride;
        // Until the goal is reached the same deed stays next, and another stride follows after the
        // pause.
        if (!RunTowards(deed.amount * land::tileSize)) return;
    }
    Begin(world, deed);
    next = (next + 1) % kind.deeds.size();
}

void Resident::Fight(World &world) {
    Person *other = zone->Find(rival);
    if (!other || world.stepCount < nextBlowAt || !CatchUp(world, *this, *other)) return;
    // One and a half seconds; multiplying first keeps the half.
    nextBlowAt = world.stepCount + 3 * World::stepsPerSecond / 2;
    if (Dice(4) == 0) Trick(world, *this, *other);
    Strike(*this, *other, PlainSkillOf(*this), PlainBlowOf(*this));
}

void Resident::Begin(World &world, const Deed &deed) {
    constexpr int says = 44, jumpHeight = 70;
    switch (deed.what) {
        case Deed::Run: break;
        case Deed::Wait: pause = deed.amount * World::stepsPerSecond; break;
        case Deed::Say: zone->Tell(says, Payload().Int(id).Text(deed.words)); break;
        case Deed::Jump: MoveTo({at.x, at.y - jumpHeight}); break;
        case Deed::Land: MoveTo(zone->place.GroundBelow(at)); break;
        case Deed::Dress: Dress(deed.amount); break;
        case Deed::Spar: Spar(world); break;
    }
}

// With another of the practice world's own people.
void Resident::Spar(World &world) {
    // Takes the first other resident it finds; if there is none, the deed passes without effect.
    for (Person *other : zone->People())
        if (other != this && dynamic_cast<Resident *>(other)) return StartDuel(world, *this, *other);
}

void Resident::Dress(int shirt) {
    worn[0].kind = shirt;
    worn[1].kind = shirt + 1;
    zone->TellLooks(*this);
}

}  // namespace practice
