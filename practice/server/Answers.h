#pragma once

#include <cstdint>
#include <string>

class MessageReader;

namespace land {
struct Spot;
}

namespace practice {

class Client;
class Payload;
class Player;
class World;
class Zone;
struct Item;
struct LyingItem;

// What the world does about requests, a source file a feature. Each reads the payload from behind the kind,
// where Requests.cpp tells one. Some answer any client, the others those who are in the world.

// Login.cpp
void Introduce(World &world, Client &client, MessageReader &reader);
void LogIn(World &world, Client &client, MessageReader &reader);
void Register(World &world, Client &client, MessageReader &reader);
void MakeQuickPlayAccount(World &world, Client &client, MessageReader &reader);

// GameData.cpp
void SendVersions(Client &client);
void SendFigures(World &world, Client &client, MessageReader &reader);
void SendMapData(World &world, Client &client, MessageReader &reader);
void SendSkillData(World &world, Client &client, MessageReader &reader);
void SendItemData(World &world, Client &client, MessageReader &reader);
void SendResources(World &world, Client &client, MessageReader &reader);
void SendGroundRules(Client &client);  // what the tiles do, and which things stand on maps

// Characters.cpp
void ChooseCharacter(World &world, Client &client, MessageReader &reader);
void CreateCharacter(World &world, Client &client, MessageReader &reader);

// Entering.cpp
void EnterWorld(World &world, Player &player);
void EnterPlace(World &world, Player &player, int place, int zone, int arrival = 0);  // at player.at
void ShowOthers(World &world, Player &player, MessageReader &reader);
void SendGround(World &world, Client &client, MessageReader &reader);

// Fighting.cpp
void AttackMonsters(World &world, Player &player, MessageReader &reader);
void ReviveHere(World &world, Player &player, MessageReader &reader);
void ReviveAtHome(World &world, Player &player, MessageReader &reader);
void StepMonsters(World &world, Zone &zone);

// Training.cpp
void SelectSkill(World &world, Player &player, MessageReader &reader);
void SortSkills(World &world, Player &player, MessageReader &reader);
void AddPoints(World &world, Player &player, MessageReader &reader);
void Reward(Player &player, std::int64_t power);

// Items.cpp
void UseItem(World &world, Player &player, MessageReader &reader);
void MoveItem(World &world, Player &player, MessageReader &reader);
void PickUp(World &world, Player &player, MessageReader &reader);
LyingItem &LayDown(World &world, Zone &zone, const Item &item, land::Spot at, int owner);
void StepItems(World &world, Zone &zone);

// Travelling.cpp
void Move(World &world, Player &player, MessageReader &reader);
void GoThroughGateway(World &world, Player &player, MessageReader &reader);
void ListZones(World &world, Player &player, MessageReader &reader);
void ChangeZone(World &world, Player &player, MessageReader &reader);

// People.cpp
void DescribePlayer(World &world, Player &player, MessageReader &reader);
void StopWaiting(World &world, Player &player,
                 MessageReader &reader);  // nothing to say, but they wait for it

// Icons.cpp
void SendIconChecks(Client &client);
void SendIcon(World &world, Client &client, MessageReader &reader);
void SendNamedPicture(World &world, Client &client, MessageReader &reader);

// Maps.cpp
void SendDecoration(World &world, Client &client, MessageReader &reader);
void SendMiniMap(World &world, Client &client, MessageReader &reader);

// Dialogs.cpp
void Chat(World &world, Client &client, MessageReader &reader);
void Thank(World &world, Client &client, MessageReader &reader);
void Obey(Client &client, const std::string &words);  // opens what the words ask for

}  // namespace practice
