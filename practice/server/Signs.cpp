// What people carry for others to see: pets, petals, titles, shields, spells.

#include "practice/server/Answers.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Signs live on the person who carries them, and words about them go out in whole seconds. Mark
// tells the zone at once and stores the sign with the step at which it ends. ShowSigns and
// ShowOwnSigns later repeat what is left, after dropping the signs that stay behind; on entering a
// zone, both sides learn about each other.
void Tell(const World &world, const Person &marked, Person &other) {
    for (const Sign &sign : marked.signs) {
        const int secondsLeft = (sign.until - world.stepCount) / World::stepsPerSecond;
        if (secondsLeft > 0) other.Tell(sign.command, sign.words(secondsLeft));
    }
}

}  // namespace

void Mark(const World &world, Person &person, int seconds, Sign sign) {
    std::erase_if(person.signs, [&](const Sign &old) { return old.until <= world.stepCount; });
    // The words are sent before the sign is moved into the list; afterwards it would be empty.
    person.zone->Tell(sign.command, sign.words(seconds));
    sign.until = world.stepCount + seconds * World::stepsPerSecond;
    person.signs.push_back(std::move(sign));
}

void ShowOwnSigns(const World &world, Person &person) {
    std::erase_if(person.signs, [](const Sign &sign) { return sign.staysBehind; });
    Tell(world, person, person);
}

void ShowSigns(const World &world, Person &newcomer) {
    std::erase_if(newcomer.signs, [](const Sign &sign) { return sign.staysBehind; });
    for (Person *other : newcomer.zone->People()) {
        if (other == &newcomer) continue;
        Tell(world, *other, newcomer);
        Tell(world, newcomer, *other);
    }
}

}  // namespace practice
