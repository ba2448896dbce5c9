// What clients want to know of the map that they are on.

#include <fmt/format.h>
#include <functional>
#include <map>
#include <string_view>

#include "core/MessageReader.h"
#include "practice/art/sent/Places.h"
#include "practice/server/Answers.h"
#include "practice/server/Client.h"
#include "practice/server/Png.h"

namespace practice {

void SendDecoration(Client &client, MessageReader &reader) {
    const int id = reader.ReadUnsignedShort();
    MessageWriter answer;
    answer.WriteShort(id);
    WritePicture(answer, PngForZoom(art::DrawDecoration(id), client.zoom));
    client.Send(-32, answer);
}

// A client that has kept the picture only hears that it may go on using it.
void SendMiniMap(Client &client, MessageReader &reader) {
    thread_local std::map<int, Bytes> drawn;  // by map
    Bytes &png = drawn[client.map];
    if (png.empty()) png = PngForZoom(art::DrawLandscape(client.map), 2);  // must fit into a short message
    const std::string_view content(reinterpret_cast<const char *>(png.data()), png.size());
    const std::string hash = fmt::format("{:x}", std::hash<std::string_view>()(content));

    constexpr int picture = 1, keptPicture = 2;
    const bool isKept = reader.ReadUtf() == hash;
    MessageWriter answer;
    answer.WriteByte(isKept ? keptPicture : picture);
    answer.WriteShort(client.map);
    if (!isKept) {
        answer.WriteUtf(hash);
        for (int origin : {0, 0}) answer.WriteShort(origin);
        WritePicture(answer, png);
    }
    client.Send(-48, answer);
}

}  // namespace practice
