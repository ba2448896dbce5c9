// Player against player, when both agree. The practice world's own people always do.

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Content.h"
#include "practice/server/Resident.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Carries a fight between two people from invitation to result. StartDuel ties them together by
// writing each one's id into the other's rival, and 0 there means nobody. Strike takes the health
// and calls End once the loser is nearly beaten, while BreakOffDuel unties them when one walks
// away. Players who want to fight the world's own people wait in AwaitTurn, which looks again
// every few seconds until the opponent is free.
constexpr int invitation = -59, mine = -30, mode = 35, attack = -60;
constexpr int challenge = 3, practiceFight = 4;  // kinds of invitations

bool IsFree(const Person &person) {
    return person.IsAlive() && !person.rival;
}

void TellMode(const Person &person) {
    // The person must be in a zone, so callers check that first.
    person.zone->Tell(mine, Payload().Byte(mode).Int(person.id).Byte(person.FightMode()));
}

void TellHealth(Person &person) {
    if (auto *player = dynamic_cast<Player *>(&person)) return player->TellHealth();
    if (person.zone) person.zone->TellHealth(person);
}

// Whoever isn't beaten is fresh for the next one.
void EndFor(Person &person) {
    person.rival = 0;
    // Somebody who died stays at 0 health and must still be revived. Anyone else starts the next
    // duel with full health.
    if (person.IsAlive()) person.hp = person.Whole().hp;
    if (person.zone) TellMode(person);
    TellHealth(person);
}

void End(Person &winner, Person &loser) {
    for (Person *each : {&winner, &loser}) EndFor(*each);
    if (auto *player = dynamic_cast<Player *>(&loser);
        player && !std::ranges::count(player->enemies, winner.id))
        player->enemies.push_back(winner.id);
    if (auto *player = dynamic_cast<Player *>(&winner)) Advance(*player, TaskStep::WinDuel, loser.id);
    if (!winner.zone) return;
    winner.zone->Notice(fmt::format("{} đã thắng {}", winner.name, loser.name));
}

void Comfort(Person &friendly, int percent) {
    constexpr int health = 14, heals = 1;
    const std::int64_t whole = friendly.Whole().hp;
    // With 180 of 200 health, 30 percent would add 60, but the sum is cut to 200.
    friendly.hp = std::min(friendly.hp + whole * percent / 100, whole);
    // The one who is healed is left out here, and a player hears it from TellHealth below.
    friendly.zone->Tell(
        mine, Payload().Byte(health).Int(friendly.id).Long(friendly.hp).Byte(heals).Long(whole), &friendly);
    if (auto *player = dynamic_cast<Player *>(&friendly)) player->TellHealth();
}

void Invite(Player &player, Player &other, int kind) {
    constexpr int unused = 0;
    // Any kind other than a practice fight is worded as a challenge, but the number itself is
    // passed on unchanged.
    const char *what = kind == practiceFight ? "luyện tập" : "thách đấu";
    other.Tell(invitation, Payload().Byte(kind).Int(player.id).Int(unused).Text(
                               fmt::format("{} muốn {} với bạn", player.name, what)));
    player.Notice(fmt::format("Đã gửi lời {} đến {}", what, other.name));
}

}  // namespace

void StartDuel(World &world, Person &one, Person &other) {
    // Comparing the zones first and then testing one of them covers both people: equal and not
    // null.
    if (one.zone != other.zone || !one.zone || !IsFree(one) || !IsFree(other)) return;
    for (auto [each, rival] : {std::pair(&one, &other), std::pair(&other, &one)}) {
        each->rival = rival->id;
        // Neither can strike in the first two seconds.
        each->nextBlowAt = world.stepCount + 2 * World::stepsPerSecond;
        TellMode(*each);
    }
}

void BreakOffDuel(Person &person) {
    // Needs the zone the person is about to leave, so LeavePlace calls this before the person is
    // taken out of it.
    if (!person.rival || !person.zone) return;
    person.zone->Notice(fmt::format("Trận đấu bỏ dở, {} đã rời đi", person.name));
    person.rival = 0;
    TellMode(person);
    // Whoever stays behind is freed and healed through EndFor. The one who leaves gets no healing.
    for (Person *each : person.zone->People())
        if (each->rival == person.id) EndFor(*each);
}

static constexpr int anybody = 0;  // of the practice world's own people

static void AwaitTurn(World &world, Player &player, int wanted, int seconds, bool isTold = false) {
    // The place is copied now, to be compared when the time is up. World and player are held by
    // reference, so both must still exist then.
    world.Later(seconds, [=, &world, &player, place = player.place] {
        constexpr int secondsBetweenLooks = 2;
        // Waiting ends without a word when the player has disconnected, gone to another place or
        // found a duel.
        if (!player.client || player.place != place || player.rival) return;
        if (!player.zone || !player.IsAlive())  // still on its way, or on the ground
            return AwaitTurn(world, player, wanted, secondsBetweenLooks, isTold);

        const auto &people = player.zone->People();
        const auto other = std::ranges::find_if(people, [wanted](const Person *person) {
            // For anybody, the first Resident in the zone will do. Otherwise the id must match,
            // whatever kind of person it is.
            return wanted == anybody ? dynamic_cast<const Resident *>(person) != nullptr
                                     : person->id == wanted;
        });
        if (other == people.end()) return;
        // A real player has to agree first, so gets an invitation where a resident would start at
        // once.
        if (auto *asked = dynamic_cast<Player *>(*other)) return Invite(player, *asked, challenge);
        if (IsFree(**other)) return StartDuel(world, **other, player);
        if (!isTold) player.Notice("Đang có trận đấu. Bạn chờ một lát, xong là đến lượt bạn!");
        // Passes true, so the notice about waiting is shown once and not every two seconds.
        AwaitTurn(world, player, wanted, secondsBetweenLooks, true);
    });
}

void FightInTurn(World &world, Player &player, int wanted) {
    constexpr int secondsToArrive = 3;
    // A player between maps has no zone yet and gets three seconds to arrive. One who stands on
    // the map is served without delay.
    AwaitTurn(world, player, wanted, player.zone ? 0 : secondsToArrive);
}

void EnterDuelGround(World &world, Player &player) {
    // Has to come before EnterPlace, which looks for room near this spot and sends it to the
    // client.
    player.at = land::FindPlace(land::duelGround)->Marked('1').at(0);
    EnterPlace(world, player, land::duelGround, Zone::numbers[0]);
    FightInTurn(world, player, anybody);
}

void WatchDuel(World &world, Player &player) {
    player.at = land::FindPlace(land::arena)->Marked('1').at(0);
    EnterPlace(world, player, land::arena, Zone::numbers[0]);
}

void Strike(Person &attacker, Person &victim, int skill, const Blow &aimed) {
    constexpr int unused = 0, targets = 1, withDamage = 1;
    enum When { AtOnce, WhenItLands };
    Zone &zone = *attacker.zone;
    // A dodge replaces the whole blow, so a critical one that is dodged shows neither damage nor a
    // critical hit.
    const Blow blow = Dodges(victim) ? Blow{.damage = 0, .misses = true} : aimed;
    // Done before the messages are built, because they tell whether the victim has fallen.
    victim.hp = std::max<std::int64_t>(victim.hp - blow.damage, 0);
    const auto end = [&](Payload &payload, When when) {
        payload.Byte(withDamage).Byte(when).Long(blow.damage).Flag(!victim.IsAlive()).Flag(blow.isCritical);
    };
    Payload own, seen;
    own.Int(attacker.id).Byte(unused).Byte(unused).Int(victim.id);
    end(own, AtOnce);
    attacker.Tell(attack, own);
    seen.Int(attacker.id).Byte(skill).Byte(targets).Int(victim.id);
    end(seen, WhenItLands);
    zone.Tell(attack, seen, &attacker);
    if (!victim.IsAlive()) Die(victim);
    // Both must name each other. A blow from outside the duel can't decide it.
    const bool isDuel = attacker.rival == victim.id && victim.rival == attacker.id;
    // A tenth is enough to lose, rounded down: of 105 health the duel ends at 10 and goes on at
    // 11. A victim at 0 is also caught here, so the notice below is for kills outside duels.
    if (isDuel && victim.hp <= victim.Whole().hp / 10) return End(attacker, victim);
    if (!victim.IsAlive()) zone.Notice(fmt::format("{} đã hạ gục {}", attacker.name, victim.name));
}

bool CatchUp(const World &world, Person &runner, const Person &other) {
    constexpr int elbowRoom = 24;
    const SkillKind &skill = *FindSkillKind(PlainSkillOf(runner));
    const int dx = other.at.x - runner.at.x, dy = other.at.y - runner.at.y;
    if (std::abs(dx) <= skill.rangeX && std::abs(dy) <= skill.rangeY) return true;
    // Aims 24 short of the other on the runner's own side: for someone at 300, a runner from 100
    // heads for 276, one from 500 for 324.
    runner.RunTowards(other.at.x + (dx > 0 ? -elbowRoom : elbowRoom));
    runner.nextBlowAt = world.stepCount + Person::stepsPerStride;
    return false;
}

void InviteToFight(World &world, Player &player, MessageReader &reader) {
    enum Action { invite, accept };
    // The declarations are evaluated from left to right, which is the order of these values in the
    // message.
    const int action = reader.ReadByte(), kind = reader.ReadByte(), id = reader.ReadInt();
    Person *other = player.FindHere(id);
    // Sent before any of the returns below, so even an invitation that comes to nothing is
    // answered.
    player.TellStats();
    if (!other || other == &player) return;
    if (action == accept) return StartDuel(world, *other, player);
    if (action != invite) return;
    if (auto *asked = dynamic_cast<Player *>(other)) return Invite(player, *asked, kind);
    if (dynamic_cast<Resident *>(other)) return FightInTurn(world, player, id);
    player.Notice(fmt::format("{} không nhận lời thách đấu", other->name));
}

void AttackPlayers(World &world, Player &player, MessageReader &reader) {
    if (!player.zone || !player.IsAlive()) return;
    const SkillKind &skill = *FindSkillKind(player.currentSkill);
    if (skill.id == everythingAtOnce) return;
    // Paid once for the message, however many people it names.
    PayForSkill(player);
    // An id takes four bytes and at least one more must follow it: nine bytes hold two ids, and
    // the last byte stays unread.
    while (reader.Available() > 4) {
        Person *victim = player.zone->Find(reader.ReadInt());
        if (!victim) continue;
        constexpr int helpsOthers = 2;
        if (skill.type == helpsOthers) Comfort(*victim, EffectOf(skill, 1));
        // Healing needs no consent and ends here. For other skills, a victim who doesn't let this
        // player hit is passed over, and the next id is tried.
        if (skill.type == helpsOthers || !victim->LetsHit(player)) continue;
        if (skill.condition != Condition::None)
            Afflict(world, player, *victim, skill.condition, EffectOf(skill, 1));
        SendPet(player, *victim);
        Strike(player, *victim, player.currentSkill, BlowOf(player));
    }
}

}  // namespace practice
