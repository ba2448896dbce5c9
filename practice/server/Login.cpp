// The first talk with a client, and logging in.

#include <algorithm>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Client.h"

namespace practice {

void Introduce(Client &client, MessageReader &reader) {
    reader.ReadByte();  // the client's type
    client.zoom = std::clamp(reader.ReadByte(), 1, 4);
    if (client.isMain) SendIconChecks(client);
}

}  // namespace practice
