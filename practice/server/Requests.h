#pragma once

#include "host/Bytes.h"

namespace practice {

class Client;

// Writes down in words what the client says, and lets the feature answer that knows how.
void Hear(Client &client, int command, const Bytes &payload);

}  // namespace practice
