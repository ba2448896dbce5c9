// Players among themselves: who is who, friends, flags.

#include <algorithm>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// The first byte after either command says what follows. Under friends, 0 is the list, 1 asks to
// add, 2 removes and 3 tells who comes or goes; under flags, 0 is the list, 1 a change and 2 a
// picture.
constexpr int friends = -80, flags = -103;

Payload FlagOf(const Player &player) {
    constexpr int changes = 1;
    return Payload().Byte(changes).Int(player.id).Byte(player.flag);
}

void ListFriends(World &world, Player &player) {
    constexpr int all = 0, ownFace = -1, nothingOnBack = 0;
    Payload list;
    list.Byte(all).Byte(static_cast<int>(player.friends.size()));
    for (int id : player.friends) {
        const Person *one = world.FindPerson(id);
        // Being found is not enough: only who stands in a zone counts as there.
        const bool isThere = one && one->zone;
        list.Int(id).Short(one ? one->Head() : 0).Short(ownFace);
        list.Short(one ? one->BodyPart() : -1).Short(one ? one->LegPart() : -1).Byte(nothingOnBack);
        list.Text(one ? one->name : "?")
            .Flag(isThere)
            .Text(TextFormat::FormatThousandsLong(one ? one->power : 0));
    }
    player.Tell(friends, list);
}

}  // namespace

void DescribePlayer(World &world, Player &player, MessageReader &reader) {
    constexpr int description = -79;
    const int id = reader.ReadInt();
    const Person *person = world.FindPerson(id);
    player.Tell(description, Payload()
                                 .Int(id)
                                 .Long(person ? person->power : 0)
                                 .Text(person ? Levels()[person->Level()].title : ""));
}

void StopWaiting(World &, Player &player, MessageReader &) {
    player.TellStats();
}

void KeepFriends(World &world, Player &player, MessageReader &reader) {
    enum Action { list, add, remove };
    const int action = reader.ReadByte();
    // A request that ends after its action gets the list too, so the id below is read only when
    // something is left.
    if (action == list || reader.Available() == 0) return ListFriends(world, player);
    const int id = reader.ReadInt();
    if (id == player.id) return;
    Person *person = world.FindPerson(id);
    // Done for adding as well as for removing. Removing is one-sided: the other's list still holds
    // the player.
    std::erase(player.friends, id);
    if (action == remove) return player.Tell(friends, Payload().Byte(remove).Int(id));
    const auto befriend = [](Player &one, int other, const std::string &name) {
        // Erasing first keeps an id from standing there twice; a friend added again moves to the
        // end.
        std::erase(one.friends, other);
        one.friends.push_back(other);
        one.Notice(fmt::format("Bạn và {} đã là bạn bè", name));
    };
    befriend(player, id, person ? person->name : "người ấy");
    // The cast gives null for an id that was not found and for persons who are no players, so only
    // another player gets the friendship in return.
    if (auto *other = dynamic_cast<Player *>(person)) befriend(*other, player.id, player.name);
    TellFriends(world, player);
}

// News goes both ways, and the zone is read at the time of the call. Whoever calls this after a
// player has come or gone must have set or cleared player.zone before.
void TellFriends(World &world, Player &player) {
    constexpr int comesOrGoes = 3;
    const auto tell = [](Person &one, const Person &other) {
        one.Tell(friends, Payload().Byte(comesOrGoes).Int(other.id).Flag(other.zone != nullptr));
    };
    for (int id : player.friends) {
        Person *one = world.FindPerson(id);
        if (!one) continue;
        tell(*one, player);
        tell(player, *one);
    }
}

// Who wears different flags may fight anywhere.
void TakeFlag(World &, Player &player, MessageReader &reader) {
    enum Action { list, picture = 2 };
    // Flags are numbered from 0 in requests and in Player, but lie among the item kinds from 40
    // on: flag 3 is item kind 43. The list sends the item kind.
    constexpr int firstKind = 40, count = 5;
    const int action = reader.ReadByte();
    if (action == list) {
        Payload payload;
        payload.Byte(list).Byte(count);
        for (int flag = firstKind; flag < firstKind + count; ++flag) {
            const auto &options = FindItemKind(flag)->options;
            payload.Short(flag).Byte(static_cast<int>(options.size()));
            for (const Item::Option &option : options) payload.Byte(option.id).Short(option.value);
        }
        return player.Tell(flags, payload);
    }
    const int flag = reader.ReadByte();
    // Checked before both uses below, the lookup of an item kind and the flag that is worn.
    if (flag < 0 || flag >= count) return;
    if (action == picture)
        return player.Tell(flags,
                           Payload().Byte(picture).Byte(flag).Short(FindItemKind(firstKind + flag)->icon));
    player.flag = flag;
    if (player.zone) player.zone->Tell(flags, FlagOf(player));
}

void TellFlag(Player &player) {
    player.Tell(flags, FlagOf(player));
}

}  // namespace practice
