// Who is the strongest, and who has a score to settle.

#include <algorithm>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Lets a player see who is strongest, visit somebody, challenge them or take revenge. Ids of
// people to visit or fight come from the client and are looked up in the world first. Challenges
// and revenge both pass through FightWhereverTheyAre, which uses GoTo to bring the player over
// when the zones differ and then hands on to FightInTurn. The list of enemies is kept on the
// player and sent again after one is forgotten.
constexpr int ownFace = -1;

void GoTo(World &world, Player &player, const Person *other) {
    if (!other || other == &player || !player.IsAlive()) return;
    if (!other->zone) return player.Notice(fmt::format("{} không có ở đây", other->name));
    constexpr int elbowRoom = 48;
    const land::Place &place = other->zone->place;
    // The offset points towards the middle of the place: in a width of 1,000, somebody at x 200
    // gets +48 and somebody at x 700 gets -48.
    player.at = other->Beside(other->at.x < place.Width() / 2 ? elbowRoom : -elbowRoom);
    EnterPlace(world, player, place.plan.id, other->zone->number);
    player.Notice(fmt::format("{} đang ở gần đây", other->name));
}

void FightWhereverTheyAre(World &world, Player &player, int id) {
    Person *other = world.FindPerson(id);
    if (!other || other == &player) return;
    if (other->zone != player.zone) GoTo(world, player, other);
    FightInTurn(world, player, id);
}

}  // namespace

void GoToPlayer(World &world, Player &player, MessageReader &reader) {
    GoTo(world, player, world.FindPerson(reader.ReadInt()));
}

void ShowRanking(World &world, Player &player) {
    constexpr int ranking = -96, offersChallenge = 0, most = 20;
    std::vector<const Person *> people = world.People();
    std::ranges::sort(people, std::greater(), &Person::power);
    // Cut after sorting, so the strongest 20 stay; with fewer people the list goes out whole.
    if (people.size() > most) people.resize(most);
    Payload payload;
    payload.Byte(offersChallenge).Text("Cao thủ").Byte(static_cast<int>(people.size()));
    int rank = 0;
    for (const Person *person : people)
        payload.Int(++rank)
            .Int(person->id)
            .Short(person->Head())
            .Short(ownFace)
            .Short(person->BodyPart())
            .Short(person->LegPart())
            .Text(person->name)
            .Text(TextFormat::FormatThousandsLong(person->power))
            .Text(Levels()[person->Level()].title);
    player.Tell(ranking, payload);
}

void Challenge(World &world, Player &player, MessageReader &reader) {
    const int id = reader.ReadInt();
    if (id >= 0) FightWhereverTheyAre(world, player, id);
}

void KeepEnemies(World &world, Player &player, MessageReader &reader) {
    enum Action { list, takesRevenge, forgets };
    constexpr int enemies = -99;
    // A request for the list carries no id, so reading one is skipped for it.
    const int action = reader.ReadByte(), id = action == list ? 0 : reader.ReadInt();
    if (action == takesRevenge) return FightWhereverTheyAre(world, player, id);
    if (action == forgets) std::erase(player.enemies, id);
    Payload payload;
    payload.Byte(list).Byte(static_cast<int>(player.enemies.size()));
    for (int enemy : player.enemies) {
        // Relies on the world knowing everyone whose id is in enemies.
        const Person &person = *world.FindPerson(enemy);
        payload.Int(enemy)
            .Short(person.Head())
            .Short(ownFace)
            .Short(person.BodyPart())
            .Short(person.LegPart());
        // The flag is true while the person has a zone, which is also what GoTo needs to reach
        // them.
        payload.Short(person.BackThing()).Text(person.name).Text("Đã thắng bạn").Flag(person.zone);
    }
    player.Tell(enemies, payload);
}

}  // namespace practice
