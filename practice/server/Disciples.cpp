// A disciple and a partner, who go wherever their master goes, learn, and fight when they are told to.

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Gives a master up to two pupils, a disciple and a partner, and keeps them at the master's side.
// Both hang on the master's own pointers, and ForPupils runs the same work on whichever of them
// exist. A pupil's zone tells whether it is on the map now, while its does field holds the last
// order and outlasts a change of map. Requests from the client end in an order through Command, in
// a record sent by TellOfPupil, or in teaching.
constexpr int disciple = -107, partner = 3, moves = -7, says = 44;
constexpr int has = 1, record = 2;

// Work gets the pupil and a signed distance, -36 for the disciple and 36 for the partner, so the
// two stand on opposite sides of their master.
template <class Work>
void ForPupils(Player &master, Work work) {
    constexpr int distance = 36;
    if (master.disciple) work(*master.disciple, -distance);
    if (master.partner) work(*master.partner, distance);
}

std::unique_ptr<Pupil> NewPupil(World &world, const Player &master, const char *name, int race) {
    // The race is an index into headOfRace, so it must be 0, 1 or 2.
    constexpr int shirts = 6, headOfRace[] = {31, 32, 28};
    auto pupil = std::make_unique<Pupil>(world.NewId(), name, race, headOfRace[race]);
    pupil->worn[0] = NewItem(shirts);
    pupil->worn[1] = NewItem(shirts + 1);
    return pupil;
}

void Command(Player &master, Pupil &pupil, int what) {
    constexpr const char *answers[] = {"Dạ, con theo thầy.", "Dạ, con sẽ bảo vệ thầy.", "Dạ, con lên đây!",
                                       "Vâng, con về nhà ạ."};
    if (!master.zone || what < 0) return;
    // Orders 0 to 3 have an answer below. Whatever is higher ends here, before it can be used as
    // an index.
    if (what >= static_cast<int>(std::size(answers)))  // to become one with its master
        return master.Notice(fmt::format("{} còn yếu quá, chưa hợp thể được", pupil.name));
    // Must be set before BringPupils, which passes over a pupil that is to stay at home. That is
    // how a new order calls one back.
    pupil.does = what;
    TellOfPupil(master, pupil);
    BringPupils(master);
    master.zone->Tell(says, Payload().Int(pupil.id).Text(answers[what]));
    // Leaves last, so that its answer is heard while it still stands there.
    if (what == Pupil::GoesHome && pupil.zone) pupil.zone->Leave(pupil);
}

}  // namespace

void TakeDisciple(World &world, Player &master) {
    if (master.disciple) return;
    master.disciple = NewPupil(world, master, "Đệ tử", master.race);
    TellWhoLearns(master);
    BringPupils(master);
}

void TakePartner(World &world, Player &master) {
    if (master.partner) return;
    // The partner is of the race after the master's, and 2 wraps round to 0.
    master.partner = NewPupil(world, master, "Người iuu", (master.race + 1) % 3);
    TellWhoLearns(master);
    BringPupils(master);
}

void TellWhoLearns(Player &master) {
    if (master.disciple) master.Tell(disciple, Payload().Byte(has));
    if (master.partner) master.Tell(partner, Payload().Byte(has));
}

void BringPupils(Player &master) {
    ForPupils(master, [&](Pupil &pupil, int distance) {
        // A pupil already in a zone is left alone, so this may be called again after any order.
        if (!master.zone || pupil.zone || pupil.does == Pupil::GoesHome) return;
        pupil.at = master.Beside(distance);
        master.zone->Enter(pupil);
    });
}

void LeadPupils(Player &master) {
    ForPupils(master, [&](Pupil &pupil, int distance) {
        if (!pupil.zone) return;
        pupil.at = master.Beside(distance);
        pupil.zone->Tell(moves, Payload().Int(pupil.id).Short(pupil.at.x).Short(pupil.at.y));
    });
}

void SendPupilsHome(Player &master) {
    ForPupils(master, [](Pupil &pupil, int) {
        // The pupil's order stays as it was, so BringPupils can fetch it again on the next map.
        if (pupil.zone) pupil.zone->Leave(pupil);
    });
}

// Their master has begun the fight.
void SendPupils(Player &master, int monster) {
    constexpr int pets = -95, usesSkill = 5;
    Monster &victim = master.zone->monsters.at(monster);
    ForPupils(master, [&](Pupil &pupil, int) {
        // A monster at 1 health is spared, and so is one whose pupil merely follows.
        if (!pupil.zone || pupil.does == Pupil::Follows || victim.hp <= 1) return;
        // A pupil can't kill: a blow of 50 against 10 health does 9 and leaves 1. Death, with its
        // rewards, stays with Hit and Kill.
        const std::int64_t damage = std::min(PlainBlowOf(pupil).damage, victim.hp - 1);
        victim.hp -= damage;
        pupil.power += damage;
        pupil.potential += damage;
        master.zone->Tell(pets, Payload()
                                    .Byte(usesSkill)
                                    .Int(pupil.id)
                                    .Byte(PlainSkillOf(pupil))
                                    .Int(monster)
                                    .Long(damage)
                                    .Long(victim.hp));
    });
}

void TellOfPupil(Player &master, const Pupil &pupil) {
    constexpr int stamina = 1'000, skills = 2, isToLearn = -1, base = -109;
    // Compares addresses, so the caller must pass the master's own pupil and not a copy.
    const bool isDisciple = &pupil == master.disciple.get();
    const Strength whole = pupil.Whole();
    Payload payload;
    payload.Byte(record).Short(pupil.Head()).Add(pupil.worn);
    payload.Long(pupil.hp).Long(whole.hp).Long(pupil.mp).Long(whole.mp).Long(whole.damage);
    payload.Text(pupil.name).Text(Levels()[pupil.Level()].title).Long(pupil.power).Long(pupil.potential);
    payload.Byte(pupil.does).Short(stamina).Short(stamina).Byte(whole.critical);
    // The two records differ here: armour takes a Short for the disciple and an Int for the
    // partner. One width for both would shift what follows.
    isDisciple ? payload.Short(whole.armour) : payload.Int(whole.armour);
    payload.Byte(skills).Short(SkillsOf(pupil.race)[0].firstLevel);
    payload.Short(isToLearn).Text("Cần 150 triệu sức mạnh để mở");
    master.Tell(isDisciple ? disciple : partner, payload);
    if (!isDisciple) return;
    const Strength &own = pupil.own;
    // These are the strengths before what is worn or otherwise added by Whole, taken from the same
    // own that TeachDisciple raises.
    master.Tell(base, Payload().Long(own.hp).Long(own.mp).Long(own.damage).Int(own.armour).Int(own.critical));
}

void TellHealthOfPupil(Player &master, const Pupil &pupil) {
    TellOfPupil(master, pupil);
    if (pupil.zone) pupil.zone->TellHealth(pupil);
}

void DescribeDisciple(World &, Player &master, MessageReader &) {
    master.disciple ? TellOfPupil(master, *master.disciple) : master.TellStats();
}

void CommandDisciple(World &, Player &master, MessageReader &reader) {
    if (master.disciple) Command(master, *master.disciple, reader.ReadByte());
}

void AskPartner(World &, Player &master, MessageReader &reader) {
    constexpr int describe = 0;
    if (!master.partner) return master.TellStats();
    // The first byte chooses between a look and an order. The order itself is a second byte, read
    // only when the first isn't 0.
    if (reader.ReadByte() == describe) return TellOfPupil(master, *master.partner);
    Command(master, *master.partner, reader.ReadByte());
}

void TeachDisciple(World &, Player &master, MessageReader &reader) {
    if (!master.disciple) return;
    Pupil &pupil = *master.disciple;
    // Raise works on the pupil's own strength and potential in place. If it returns false, no new
    // record goes out.
    if (!Raise(master, pupil.own, pupil.potential, reader)) return;
    TellHealthOfPupil(master, pupil);
}

}  // namespace practice
