// Who goes along with a player: a young turtle that fights too, petals in the wind, and a spirit that comes
// when called.

#include <algorithm>
#include <memory>
#include <utility>

#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int pets = -95, spiritActs = 51, hides = 52, follows = 31;
// These go out as the first byte of a message, so the values matter: bitesMonster is 3 and goes is
// 7.
enum PetAct { comes, bitesPerson = 2, bitesMonster, dies = 6, goes };

}  // namespace

// The whole life is planned here: the mark lasts 600 seconds, the farewell comes at 600 and the
// removal at 602. The callbacks refer to the player, who has to outlive them.
void Hatch(World &world, Player &player) {
    constexpr int minutes = 10, secondsToFall = 2, turtle = 8, hp = 700;
    player.hasPet = true;
    const Payload pet = Payload().Byte(comes).Int(player.id).Short(turtle).Long(hp);
    Mark(world, player, 60 * minutes, {pets, [pet](int) { return pet; }});
    const auto tell = [&player](PetAct act) {
        const Payload end = Payload().Byte(act).Int(player.id);
        player.zone ? player.zone->Tell(pets, end) : player.Tell(pets, end);  // also between two maps
    };
    world.Later(60 * minutes, [&player, tell] {
        player.hasPet = false;
        player.Notice("Rùa con đã về với biển. Tạm biệt bạn nhé!");
        tell(dies);
    });
    // Two seconds after the fall, so that it can be seen. Since hasPet is already false by then,
    // SendPet does nothing in between.
    world.Later(60 * minutes + secondsToFall, [tell] { tell(goes); });
}

// It never takes the last bit: that is for its owner.
void SendPet(Player &owner, int monster) {
    if (!owner.hasPet || !owner.zone) return;
    Monster &victim = owner.zone->monsters.at(monster);
    // With 0 left, the cap below would be -1, and the bite would give a point back.
    if (victim.hp <= 1) return;
    // A third of the owner's plain blow, capped to leave 1: a blow of 90 against 20 left does
    // min(30, 19) = 19.
    const std::int64_t damage = std::min(PlainBlowOf(owner).damage / 3, victim.hp - 1);
    victim.hp -= damage;
    owner.zone->Tell(pets,
                     Payload().Byte(bitesMonster).Int(owner.id).Int(monster).Long(victim.hp).Long(damage));
}

void SendPet(Player &owner, Person &rival) {
    if (!owner.hasPet || !owner.zone || rival.hp <= 1) return;
    const std::int64_t damage = std::min(PlainBlowOf(owner).damage / 3, rival.hp - 1);
    rival.hp -= damage;
    // Here the damage goes before what is left; for a monster it is the other way round.
    owner.zone->Tell(pets,
                     Payload().Byte(bitesPerson).Int(owner.id).Int(rival.id).Long(damage).Long(rival.hp));
}

// It visits everybody, dashes through them, carries off who called it, and sets that one down again.
void CallSpirit(World &world, Player &player) {
    enum { dashes, visits };
    enum { setsDown, setsAway, carries };
    constexpr int away = 150, harmless = 1, seconds = 18;
    constexpr int newForm = -90, changes = 0, head = 80, body = 81, legs = 82, ownSize = 0;
    // The player must be in a zone when this is called. The spirit stays with that zone to the
    // end, wherever the player goes.
    Zone &zone = *player.zone;
    const auto spirit = std::make_shared<Person>(world.NewId(), "Linh thú", player.race, head);
    spirit->clan = Person::isSpirit;
    spirit->at = {player.at.x + away, player.at.y};
    zone.Enter(*spirit);
    const Payload fox =
        Payload().Byte(changes).Int(spirit->id).Short(head).Short(body).Short(legs).Byte(ownSize);
    Mark(world, *spirit, seconds, {newForm, [fox](int) { return fox; }});

    // The player is held by reference, so each act uses where they stand when it runs, not where
    // they stood at the call.
    const auto act = [&zone, &player, id = spirit->id](int how, int x) {
        Payload payload;
        payload.Int(id).Byte(how).Short(x).Short(player.at.y);
        payload.Byte(1).Int(player.id).Int(harmless);
        zone.Tell(spiritActs, payload);
    };
    world.Later(3, [&player, act] { act(visits, player.at.x); });
    // For a player who stays at 500, the spirit appears at 650, visits 500 and dashes on to 350.
    world.Later(8, [&player, act] { act(dashes, player.at.x - away); });
    world.Later(14, [&zone, &player, id = spirit->id] {
        zone.Tell(hides, Payload().Byte(carries).Int(id).Int(player.id));
    });
    // This callback holds the shared pointer and so keeps the spirit alive until it has left the
    // zone; the others need only its id.
    world.Later(seconds, [&zone, &player, spirit] {
        zone.Tell(hides, Payload().Byte(setsDown).Int(player.id));
        zone.Leave(*spirit);
    });
}

void BringPetals(World &world, Player &player) {
    constexpr int petals = 11120, animated = 1, frames = 4, size = 16, seconds = 60, comesAlong = 1,
                  leaves = 0;
    Payload payload;
    payload.Int(player.id).Byte(comesAlong).Short(petals).Byte(animated).Byte(frames);
    // The pictures are listed one by one after their number: 4, then 0, 1, 2, 3.
    for (int frame = 0; frame < frames; ++frame) payload.Byte(frame);
    payload.Short(size).Short(size);
    Mark(world, player, seconds, {follows, [payload](int) { return payload; }});
    // The same command ends it, with leaves where comesAlong stood and nothing after it. Between
    // two maps there is no zone to tell.
    world.Later(seconds, [&player] {
        if (player.zone) player.zone->Tell(follows, Payload().Int(player.id).Byte(leaves));
    });
}

}  // namespace practice
