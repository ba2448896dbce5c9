// What keeps somebody from fighting for a while: vines, stars before the eyes, sleep, ice. And a shield.

#include <algorithm>

#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int conditions = -124, ends = 0, begins = 1;
constexpr int effects = -128, shows = 0, hides = 1, iceBlock = 199;  // the game itself shows no ice
// Says what follows in a message about a condition: the id of a person as an Int, or the index of
// a monster as a Byte.
enum Whom { somebody, monster };

// The game counts down what the player can't see the end of.
void TellTime(Person &person, Condition condition, int seconds) {
    constexpr int timer = -106, stars = 3779, sleep = 3782;
    if (condition != Condition::Stars && condition != Condition::Sleep) return;
    person.Tell(timer, Payload().Short(condition == Condition::Stars ? stars : sleep).Short(seconds));
}

// Also to whoever has gone elsewhere meanwhile, or is on the way.
void End(const World &world, const Zone &zone, Condition condition, int id) {
    // The zone where it began always hears of it. Whoever is no longer there is looked up by id,
    // as they may be gone altogether, and is told directly; their new zone follows if they have
    // one.
    const auto tell = [&](int command, const Payload &end) {
        zone.Tell(command, end);
        Person *person = world.FindPerson(id);
        if (!person || person->zone == &zone) return;
        person->Tell(command, end);
        if (person->zone) person->zone->Tell(command, end, person);
    };
    tell(conditions, Payload().Byte(ends).Byte(somebody).Byte(static_cast<int>(condition)).Int(id));
    // The block of ice is an effect apart from the condition and would otherwise stay, as it is
    // shown without an end.
    if (condition == Condition::Ice) tell(effects, Payload().Byte(hides).Int(id).Short(iceBlock));
}

// Needs a victim in a zone, which Afflict has checked before.
void ShowIce(const Person &victim) {
    constexpr int inFront = 1, forever = -1, pause = 0, always = 1;
    victim.zone->Tell(
        effects,
        Payload().Byte(shows).Int(victim.id).Short(iceBlock).Byte(inFront).Byte(forever).Short(pause).Byte(
            always));
}

}  // namespace

// Tells of the condition, holds back the victim's blows and plans the end, all at once. Without a
// zone nothing happens.
void Afflict(World &world, Person &by, Person &victim, Condition condition, int seconds) {
    if (!victim.zone) return;
    Payload beginning;
    beginning.Byte(begins).Byte(somebody).Byte(static_cast<int>(condition)).Int(victim.id);
    // Vines tie two people together, so the message names the holder too, and the holder gets an
    // end of their own later.
    if (condition == Condition::Vines) beginning.Int(by.id);
    const bool staysBehind = condition != Condition::Shield;
    Mark(world, victim, seconds, {conditions, [beginning](int) { return beginning; }, staysBehind});
    TellTime(victim, condition, seconds);
    if (condition == Condition::Ice) ShowIce(victim);
    // The later time wins, so a short condition can't cut a longer one: if blows are barred until
    // step 100 and this one would end at 80, it stays 100. A shield bars nothing.
    if (condition != Condition::Shield)
        victim.nextBlowAt = std::max(victim.nextBlowAt, world.stepCount + seconds * World::stepsPerSecond);
    // Keeps ids instead of the two people, since either may have gone by then. The zone is the one
    // where it began.
    world.Later(seconds, [=, &world, &zone = *victim.zone, held = victim.id, holder = by.id] {
        End(world, zone, condition, held);
        if (condition == Condition::Vines) End(world, zone, condition, holder);
    });
}

void Afflict(World &world, Person &by, Zone &zone, int index, Condition condition, int seconds) {
    const auto about = [&](int phase) {
        return Payload().Byte(phase).Byte(monster).Byte(static_cast<int>(condition)).Byte(index);
    };
    Payload beginning = about(begins);
    if (condition == Condition::Vines) beginning.Int(by.id);
    zone.Tell(conditions, beginning);
    Monster &victim = zone.monsters[index];
    victim.nextActAt = std::max(victim.nextActAt, world.stepCount + seconds * World::stepsPerSecond);
    // The end is put together now, because about refers to parameters that no longer exist when
    // this runs.
    world.Later(seconds, [=, &world, &zone, end = about(ends), holder = by.id] {
        zone.Tell(conditions, end);
        // The holder is a person even when the victim is a monster, and may have changed zones,
        // hence End and not just this zone.
        if (condition == Condition::Vines) End(world, zone, condition, holder);
    });
}

void Trick(World &world, Person &by, Person &victim) {
    constexpr int seconds = 3, distance = 90, leaps = 58, thrown = 123, withWhirl = 1;
    constexpr Condition tricks[] = {Condition::Vines, Condition::Stars, Condition::Sleep, Condition::Ice};
    // Two outcomes more than there are conditions: below 4 picks one of them, 4 is the leap and
    // the rest is the throw. The last two need by to be in a zone.
    const int trick = Dice(std::size(tricks) + 2);
    if (trick < static_cast<int>(std::size(tricks)))
        return Afflict(world, by, victim, tricks[trick], seconds);
    if (trick == std::size(tricks)) {
        by.at = victim.at;
        return by.zone->Tell(leaps,
                             Payload().Int(by.id).Short(victim.at.x).Short(victim.at.y).Int(victim.id));
    }
    constexpr int margin = 4 * land::tileSize;  // nobody lands in a gateway, or where others hardly see them
    // Away from whoever strikes: with by at 500, a victim at 480 goes to 390, and one at exactly
    // 500 goes right, to 590. The clamp needs a place at least eight tiles wide.
    victim.at.x = std::clamp(victim.at.x + (victim.at.x < by.at.x ? -distance : distance), margin,
                             by.zone->place.Width() - margin);
    // Looks from a tile higher up, as the ground at the new column may rise. The column has to be
    // final by now.
    victim.at = by.zone->place.GroundBelow({victim.at.x, victim.at.y - land::tileSize});
    by.zone->Tell(thrown, Payload().Int(victim.id).Short(victim.at.x).Short(victim.at.y).Byte(withWhirl));
}

}  // namespace practice
