#pragma once

#include <string>

class MessageReader;

namespace practice {

class Client;

// What the server does about requests, a source file a feature. Each reads the payload from behind the kind,
// where Requests.cpp tells one.

// Login.cpp
void Introduce(Client &client, MessageReader &reader);
void LogIn(Client &client, MessageReader &reader);

// Icons.cpp
void SendIconChecks(Client &client);
void SendIcon(Client &client, MessageReader &reader);
void SendNamedPicture(Client &client, MessageReader &reader);

// Maps.cpp
void SendDecoration(Client &client, MessageReader &reader);
void SendMiniMap(Client &client, MessageReader &reader);

// Dialogs.cpp
void Chat(Client &client, MessageReader &reader);
void Thank(Client &client, MessageReader &reader);
void Obey(Client &client, const std::string &words);  // opens what the words ask for

}  // namespace practice
