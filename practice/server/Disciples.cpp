// A disciple who goes wherever its master goes, and fights when it is told to.

#include <algorithm>
#include <cstdlib>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int disciple = -107, moves = -7, says = 44, distance = 36;

void MoveBeside(const Player &master) {
    Person &pupil = *master.disciple;
    pupil.at = {master.at.x - distance, master.at.y};
    master.zone->Tell(moves, Payload().Int(pupil.id).Short(pupil.at.x).Short(pupil.at.y));
}

}  // namespace

void TakeDisciple(World &world, Player &master) {
    constexpr int shirts = 6, has = 1, headOfRace[] = {31, 32, 28};
    if (master.disciple) return;
    master.disciple = std::make_unique<Person>(world.NewId(), "Đệ tử", master.race, headOfRace[master.race]);
    master.disciple->worn[0].kind = shirts;
    master.disciple->worn[1].kind = shirts + 1;
    master.Tell(disciple, Payload().Byte(has));
    BringDisciple(master);
}

void BringDisciple(Player &master) {
    if (!master.disciple || !master.zone || master.discipleDoes == Player::GoesHome) return;
    master.disciple->at = {master.at.x - distance, master.at.y};
    master.zone->Enter(*master.disciple);
}

void LeadDisciple(Player &master) {
    if (master.disciple && master.disciple->zone) MoveBeside(master);
}

// Its master has begun the fight.
void SendDisciple(Player &master, int monster) {
    constexpr int pets = -95, usesSkill = 5, fist = 14;
    if (!master.disciple || !master.disciple->zone || master.discipleDoes == Player::Follows) return;
    Monster &victim = master.zone->monsters.at(monster);
    if (victim.hp <= 1) return;
    const std::int64_t damage = std::min(PlainBlowOf(*master.disciple).damage, victim.hp - 1);
    victim.hp -= damage;
    master.zone->Tell(pets, Payload()
                                .Byte(usesSkill)
                                .Int(master.disciple->id)
                                .Byte(fist * master.race)
                                .Int(monster)
                                .Long(damage)
                                .Long(victim.hp));
}

void DescribeDisciple(World &, Player &master, MessageReader &) {
    constexpr int record = 2, stamina = 1'000, skills = 2, isToLearn = -1;
    if (!master.disciple) return master.TellStats();
    const Person &pupil = *master.disciple;
    const Strength whole = pupil.Whole();
    Payload payload;
    payload.Byte(record).Short(pupil.head).Add(pupil.worn);
    payload.Long(pupil.hp).Long(whole.hp).Long(pupil.mp).Long(whole.mp).Long(whole.damage);
    payload.Text(pupil.name).Text(Levels()[pupil.Level()].title).Long(pupil.power).Long(0);
    payload.Byte(master.discipleDoes).Short(stamina).Short(stamina).Byte(whole.critical).Short(whole.armour);
    payload.Byte(skills).Short(SkillsOf(master.race)[0].firstLevel);
    master.Tell(disciple, payload.Short(isToLearn).Text("Cần 150 triệu sức mạnh để mở"));
}

void CommandDisciple(World &, Player &master, MessageReader &reader) {
    constexpr const char *answers[] = {"Ok, con theo thầy.", "Ok, con sẽ bảo vệ thầy.", "Ok, con lên đây!",
                                       "Vâng, con về nhà ạ."};
    const int what = reader.ReadByte();
    if (!master.disciple || !master.zone || what < 0 || what >= static_cast<int>(std::size(answers))) return;
    const bool wasThere = master.disciple->zone != nullptr;
    master.discipleDoes = what;
    if (!wasThere) BringDisciple(master);
    master.zone->Tell(says, Payload().Int(master.disciple->id).Text(answers[what]));
    if (what == Player::GoesHome && master.disciple->zone) master.zone->Leave(*master.disciple);
}

}  // namespace practice
