// What players say to those around them, to one of them and to everybody.

#include <algorithm>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int says = 44, line = 92;

// The name stands above the words.
Payload LineOf(const Player &speaker, const std::string &name, const std::string &words, bool toAll) {
    constexpr int ownFace = -1, nothing = 0, experienced = 3;
    return Payload()
        .Text(name)
        .Text(words)
        .Int(speaker.id)
        .Short(speaker.Head())
        .Short(ownFace)
        .Short(speaker.BodyPart())
        .Short(nothing)
        .Short(speaker.LegPart())
        .Byte(toAll ? 0 : 1)
        .Flag(speaker.Level() >= experienced);
}

}  // namespace

// At the login nobody is there to hear it: then it is an order to the practice server.
void Chat(World &world, Client &client, MessageReader &reader) {
    const std::string words = reader.ReadUtf();
    const Player *player = client.player;
    if (player && player->zone) player->zone->Tell(says, Payload().Int(player->id).Text(words));
    Obey(world, client, words);
}

void TellTheWorld(World &world, Player &player, MessageReader &reader) {
    constexpr int price = 5;
    if (player.gems + player.rubies < price) return player.Notice("Bạn không đủ ngọc để chat kênh thế giới");
    const int gems = std::min(player.gems, price);
    player.gems -= gems;
    player.rubies -= price - gems;
    player.TellMoney();
    world.TellEverybody(line, LineOf(player, player.name, reader.ReadUtf(), true));
}

void Whisper(World &world, Player &player, MessageReader &reader) {
    Person *friendly = world.FindPerson(reader.ReadInt());
    const std::string words = reader.ReadUtf();
    const auto *other = dynamic_cast<const Player *>(friendly);
    const bool isAway = !friendly || (other && !other->client);
    if (isAway) return player.Notice("Người chơi này không trực tuyến");
    friendly->Tell(line, LineOf(player, player.name, words, false));
    player.Tell(line, LineOf(player, fmt::format("Gửi {}", friendly->name), words, false));
}

}  // namespace practice
