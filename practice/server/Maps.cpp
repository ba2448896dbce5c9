// What clients want to know of the map that they are on.

#include <algorithm>
#include <fmt/format.h>
#include <functional>
#include <map>
#include <string_view>
#include <vector>

#include "core/MessageReader.h"
#include "practice/art/Strip.h"
#include "practice/art/Together.h"
#include "practice/art/packaged/Decorations/Decoration.h"
#include "practice/art/sent/Places.h"
#include "practice/server/Answers.h"
#include "practice/server/Outlaw.h"
#include "practice/server/Png.h"
#include "practice/server/World.h"

namespace practice {

// By the number of what they show. All are drawn when the first client with this zoom comes.
static const std::map<int, Bytes> &DecorationPictures(int zoom) {
    thread_local std::map<int, std::map<int, Bytes>> drawn;
    std::map<int, Bytes> &pictures = drawn[zoom];
    // Either all the pictures for a zoom are there or none, so one that isn't empty needs no
    // further look.
    if (!pictures.empty()) return pictures;
    art::Together drawing;
    for (const land::Decoration &decoration : land::Decorations()) {
        // The entry is made before its drawing starts, as the drawing only holds a reference to
        // it. A std::map keeps such references valid while later entries are added.
        Bytes &png = pictures[static_cast<int>(decoration.thing)];
        drawing.Start(
            [&png, &decoration, zoom] { png = PngForZoom(art::DrawDecoration(decoration.thing), zoom); });
    }
    // Has to come before the return, since callers read the pictures at once and the drawings
    // refer to variables of this function.
    drawing.Finish();
    return pictures;
}

void SendDecorationChecks(Client &client) {
    constexpr int checks = -93, gamesOwn = 1;  // at this zoom it has its own pictures, and keeps none
    if (client.zoom == gamesOwn) return;
    const auto &pictures = DecorationPictures(client.zoom);
    // The map is sorted, so its last key is the highest number. There is one byte for each number
    // up to it, gaps included: pictures 0 and 3 alone would make 4 bytes.
    Bytes sizes(pictures.rbegin()->first + 1);
    for (const auto &[id, png] : pictures) sizes[id] = png.size() % 127;
    client.Send(checks, Payload().Short(static_cast<int>(sizes.size())).Raw(sizes));
}

void SendDecoration(World &, Client &client, MessageReader &reader) {
    const int id = reader.ReadUnsignedShort();
    const auto &pictures = DecorationPictures(client.zoom);
    const auto found = pictures.find(id);
    // A number without a picture gets no answer.
    if (found != pictures.end()) client.Send(-32, Payload().Short(id).Block(found->second));
}

// A client that has kept the picture only hears that it may go on using it.
void SendMiniMap(World &, Client &client, MessageReader &reader) {
    // A client without a player gets the map of place 0.
    const int map = client.player ? client.player->place : 0;
    thread_local std::map<int, Bytes> drawn;  // by map
    Bytes &png = drawn[map];
    if (png.empty()) {
        constexpr int tileSide = 10;  // so that it fits into a short message
        const land::Place *place = land::FindPlace(map);
        // Drawn at one fixed scale whatever the client's zoom is, which is why the cache is kept
        // by map alone. An unknown place shows the first one.
        png = PngForZoom(art::DrawMap(place ? *place : land::Places().front(), tileSide), art::Strip::scale);
    }
    const std::string_view content(reinterpret_cast<const char *>(png.data()), png.size());
    // Made from the picture's content, so a picture that is drawn differently no longer matches
    // what a client kept. If std::hash itself gives other values after a rebuild, the picture is
    // merely sent once more.
    const std::string hash = fmt::format("{:x}", std::hash<std::string_view>()(content));

    constexpr int picture = 1, keptPicture = 2;
    const bool isKept = reader.ReadUtf() == hash;
    Payload answer;
    answer.Byte(isKept ? keptPicture : picture);
    answer.Short(map);
    if (!isKept) {
        answer.Text(hash);
        for (int origin : {0, 0}) answer.Short(origin);
        answer.Block(png);
    }
    client.Send(-48, answer);
}

// Sorts everybody in the zone into people and dangers once, then writes a message for each
// listener. These differ only in which person is marked as the listener.
void TellWhoIsWhere(const Zone &zone) {
    constexpr int markers = 0;
    struct Danger {
        land::Spot at;
        bool isBoss;
    };
    std::vector<Danger> dangers;
    std::vector<const Person *> people;
    // Monsters that are alive are shown at their home, not where they are at the moment; dead ones
    // are left out.
    for (const Monster &monster : zone.monsters)
        if (monster.hp > 0) dangers.push_back({monster.home, IsBoss(*monster.kind)});
    for (const Person *person : zone.People()) {
        // Outlaws are among the zone's people, but are shown as dangers, each marked like a boss.
        if (dynamic_cast<const Outlaw *>(person))
            dangers.push_back({person->at, true});
        else
            people.push_back(person);
    }
    for (Person *listener : zone.People()) {
        Payload payload;
        auto mark = [&](land::Spot at, bool isSpecial) { payload.Short(at.x).Short(at.y).Byte(isSpecial); };
        payload.Byte(markers).Short(zone.place.Width()).Short(zone.place.Height());
        // The counts come before the entries and are a single byte each, so each must match the
        // loop that follows it.
        payload.Byte(static_cast<int>(people.size()));
        for (const Person *person : people) mark(person->at, person == listener);
        payload.Byte(static_cast<int>(dangers.size()));
        for (const Danger &danger : dangers) mark(danger.at, danger.isBoss);
        listener->Tell(-48, payload);
    }
}

}  // namespace practice
