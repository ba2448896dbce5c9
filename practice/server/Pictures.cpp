// Monsters, effects and what people carry, for clients that don't have them.

#include <map>

#include "core/MessageReader.h"
#include "practice/art/monsters/Monsters.h"
#include "practice/art/sent/Twinkle.h"
#include "practice/server/Answers.h"
#include "practice/server/Png.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Pictures by the number of what shows them, in turns.
void SendPictures(Client &client, int command, int key, int id, const std::vector<int> &pictures) {
    constexpr int older = 0;  // shorter numbers, which the others replace
    Payload answer;
    answer.Byte(key).Byte(static_cast<int>(pictures.size()));
    for (std::size_t i = 0; i < pictures.size(); ++i) answer.Short(older);
    answer.Short(id);
    for (int picture : pictures) answer.Int(picture);
    client.Send(command, answer);
}

int PictureOfEmblem(int emblem) {
    constexpr int first = 64;
    // Emblems are five numbers apart: emblem 3 has picture 79.
    return first + 5 * emblem;
}

}  // namespace

// Three kinds of ids end up here: bosses in the map below are drawn by their effect's number, the
// big monster by its own id, and any other id gets the one shared drawing. The answer carries the
// id that was asked for in each case.
void SendMonster(World &, Client &client, MessageReader &reader) {
    constexpr int monster = 11, plainTable = 0, ownFrames = 0, toldFrames = 1;
    const int id = reader.ReadByte();
    const bool isBig = id == art::bigMonster;
    // The game has its own pictures of bosses, and asks for these when it shows one on a card.
    static const std::map<int, int> effects{
        {BossKind::Guardian, 101}, {BossKind::Toad, 108}, {BossKind::Bear, 109}};
    const auto boss = effects.find(id);
    const art::Animation animation =
        boss == effects.end() ? art::DrawMonster(isBig ? id : art::sentMonster) : art::DrawBoss(boss->second);
    Payload answer;
    answer.Byte(id).Byte(plainTable).Block(animation.Table());
    answer.Block(PngForZoom(animation.Sheet(), client.zoom)).Byte(isBig ? toldFrames : ownFrames);
    // The byte just written announces whether these tables follow, so the flag and this condition
    // must agree. Each table comes with its own length before its frames.
    if (isBig) {
        const auto tables = art::BigMonsterTables();
        answer.Byte(static_cast<int>(tables.size()));
        for (const auto &frames : tables) {
            answer.Byte(static_cast<int>(frames.size()));
            for (int frame : frames) answer.Byte(frame);
        }
    }
    client.Send(monster, answer);
}

// The fields stand in another order than in SendMonster: the id is a short, and the byte for the
// plain table comes after the table, not before it.
void SendEffect(World &, Client &client, MessageReader &reader) {
    constexpr int effect = -66, plainTable = 0;
    const int id = reader.ReadShort();
    const art::Animation animation = art::DrawTwinkle(id);
    client.Send(effect, Payload()
                            .Short(id)
                            .Block(animation.Table())
                            .Byte(plainTable)
                            .Block(PngForZoom(animation.Sheet(), client.zoom)));
}

// One range of numbers serves two things: 1 to 3 are items with two pictures each, 101 to 200 are
// clan emblems, so 107 leads to emblem 7 and picture 99. Any other number is still answered, with
// a count of 0.
void SendBackItem(World &, Client &client, MessageReader &reader) {
    constexpr int backItem = -63, mostEmblems = 100;
    const int id = reader.ReadUnsignedByte();
    const std::vector<int> pictures[] = {{}, {3800, 3801}, {3802, 3803}, {3804, 3805}};
    if (id > Person::emblems && id <= Person::emblems + mostEmblems)
        return SendPictures(client, backItem, id, id, {PictureOfEmblem(id - Person::emblems)});
    // Only the first four numbers are indexes into the table; the rest share its empty first
    // entry.
    SendPictures(client, backItem, id, id, id < 4 ? pictures[id] : pictures[0]);
}

// The id is the emblem's own number here, without the offset for backs: 7 gives the same picture
// as 107 does in SendBackItem.
void SendClanIcon(World &, Client &client, MessageReader &reader) {
    constexpr int clanIcon = -62;
    const int id = reader.ReadUnsignedByte();
    SendPictures(client, clanIcon, id, id, {PictureOfEmblem(id)});
}

}  // namespace practice
