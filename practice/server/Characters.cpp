// Making a character, and choosing who to play.

#include <algorithm>
#include <array>

#include "core/GameUtil.h"
#include "core/MessageReader.h"
#include "core/Utf8.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int refuse = -26, makeCharacter = 2, characterList = 0;

// The hair styles of each race, as the creation screen offers them.
constexpr int heads[raceCount][3] = {{64, 30, 31}, {9, 29, 32}, {6, 27, 28}};

// Ties the connection and the player together in both directions before the world is entered.
// Other code reads both links: Chat finds the speaker through the client, and Whisper takes a
// player without a client for offline.
void Play(World &world, Client &client, Player &player) {
    client.player = &player;
    player.client = &client;
    EnterWorld(world, player);
    TellFriends(world, player);
}

void ListCharacters(Client &client) {
    const auto &characters = client.account->characters;
    Payload list;
    list.Byte(static_cast<int>(characters.size()));
    for (const auto &character : characters) {
        list.Int(character->id).Text(character->name);
        list.Short(character->Head())
            .Short(character->LegPart())
            .Short(character->BodyPart())
            .Long(character->power);
    }
    client.Send(characterList, list);
}

}  // namespace

void ChooseCharacter(World &world, Client &client, MessageReader &reader) {
    // Needs a login, and ignores the choice once somebody is being played.
    if (!client.account || client.player) return;
    const auto &characters = client.account->characters;
    // A message with an id makes a choice. An empty one asks what there is: a single character is
    // played at once, none leads to the creation, several are listed.
    if (reader.Available() > 0) {
        const int id = reader.ReadInt();
        // Searches this account's characters only, so the id of somebody else's finds nothing.
        const auto chosen = std::ranges::find(characters, id, [](auto &character) { return character->id; });
        if (chosen != characters.end()) Play(world, client, **chosen);
    } else if (characters.size() == 1) {
        Play(world, client, *characters[0]);
    } else if (characters.empty()) {
        SendGroundRules(client);  // the islands of the creation are maps too
        client.Send(makeCharacter);
    } else {
        ListCharacters(client);
    }
}

void CreateCharacter(World &world, Client &client, MessageReader &reader) {
    const std::string name(GameUtil::Trimmed(reader.ReadUtf()));
    const int race = reader.ReadByte(), head = reader.ReadByte();
    // The range of the race has to be checked before it is used as an index into the heads.
    if (!client.account || client.player || race < 0 || race >= raceCount) return;
    if (!std::ranges::count(heads[race], head)) return;
    const int length = Utf8::Length(name);
    if (length < 5 || length > 15)
        return client.Send(refuse, Payload().Text("Tên nhân vật phải có từ 5 đến 15 kí tự"));
    // Compares without regard to case and with everybody in the world, so the names of people who
    // are not players are taken too.
    const auto hasName = [&](const Person *one) { return Utf8::Lower(one->name) == Utf8::Lower(name); };
    if (std::ranges::any_of(world.People(), hasName))
        return client.Send(refuse, Payload().Text("Tên nhân vật đã có người dùng"));

    auto &characters = client.account->characters;
    // The account owns the player through a pointer, so the address kept by the client stays good
    // when the list grows.
    characters.push_back(std::make_unique<Player>(world.NewId(), name, race, head));
    Play(world, client, *characters.back());
}

}  // namespace practice
