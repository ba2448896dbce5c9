// The first talk with a client, and logging in.

#include <algorithm>
#include <utility>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Client.h"
#include "practice/server/Requests.h"

namespace practice {

void Introduce(Client &client, MessageReader &reader) {
    reader.ReadByte();  // the client's type
    client.zoom = std::clamp(reader.ReadByte(), 1, 4);
    if (client.isMain) SendIconChecks(client);
    for (const auto &[command, payload] : std::exchange(client.early, {})) Hear(client, command, payload);
}

// There is no world to enter yet; a client that heard nothing would wait for long.
void LogIn(Client &client, MessageReader &) {
    client.SendText(-26, "Thế giới luyện tập sắp mở cửa. Hẹn gặp lại bạn!");
}

}  // namespace practice
