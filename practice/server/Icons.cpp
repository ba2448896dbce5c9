// Small pictures that clients ask for by number or by name.

#include "practice/art/sent/Icons.h"

#include <map>

#include "core/Failure.h"
#include "core/MessageReader.h"
#include "practice/art/packaged/Decorations/Decoration.h"
#include "practice/art/sent/Named.h"
#include "practice/server/Answers.h"
#include "practice/server/Client.h"
#include "practice/server/Content.h"
#include "practice/server/Png.h"

namespace practice {
namespace {

constexpr int lastId = 12'000;  // the game itself names some above 11,000

// Pictures that aren't things in four colours.
const std::map<int, art::Picture (*)()> ownPictures{
    {0, art::DrawGuide},  // clients show it for a speaker they don't know
    {500, [] { return art::DrawDecoration(land::Thing::BeanTree); }},
    {dragonFace, art::DrawDragon},
    {daisyIcon, art::DrawDaisy},
};

// Drawn when the first client with this zoom needs it.
const Bytes &Icon(int id, int zoom) {
    if (id < 0 || id > lastId) throw OutOfRange(id, lastId + 1);
    thread_local std::map<std::pair<int, int>, Bytes> drawn;
    const auto own = ownPictures.find(id);
    const int number = own != ownPictures.end() ? id : id % art::iconCount + art::iconCount;
    Bytes &png = drawn[{number, zoom}];
    if (png.empty()) png = PngForZoom(own != ownPictures.end() ? own->second() : art::DrawIcon(number), zoom);
    return png;
}

}  // namespace

// By these a client knows which of the pictures that it has kept are still good.
void SendIconChecks(Client &client) {
    Payload answer;
    answer.Short(lastId + 1);
    for (int id = 0; id <= lastId; ++id) answer.Byte(static_cast<int>(Icon(id, client.zoom).size() % 127));
    client.Send(-77, answer);
}

void SendIcon(World &, Client &client, MessageReader &reader) {
    const int id = reader.ReadInt();
    Payload answer;
    answer.Int(id);
    answer.Block(Icon(id, client.zoom));
    client.Send(-67, answer);
}

void SendNamedPicture(World &, Client &client, MessageReader &reader) {
    const std::string name = reader.ReadUtf();
    const auto strip = art::DrawNamed(name);
    Payload answer;
    answer.Text(name);
    answer.Byte(strip ? strip->frames : 0);
    answer.Block(strip ? PngForZoom(strip->picture, client.zoom) : Bytes());
    client.Send(66, answer);
}

}  // namespace practice
