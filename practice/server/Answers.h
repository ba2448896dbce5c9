#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "host/Bytes.h"
#include "practice/server/Content.h"

class MessageReader;

namespace land {
struct Spot;
}

namespace practice {

class Client;
class Payload;
class Person;
class Player;
class Pupil;
class World;
class Zone;
struct Blow;
struct Item;
struct LyingItem;
struct Monster;
struct Sign;
struct Strength;

// What the world does about requests, a source file a feature. Each reads the payload from behind the kind,
// where Requests.cpp tells one. Some answer any client, the others those who are in the world.

// Requests.cpp: opens a page of a window, as if the client had asked for it
void Open(World &world, Player &player, void (*answer)(World &, Player &, MessageReader &),
          std::uint8_t page = 0);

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
void OfferResources(Client &client);
void SendResources(World &world, Client &client, MessageReader &reader);
void SendGroundRules(Client &client);  // what the tiles do, and which things stand on maps

// Characters.cpp
void ChooseCharacter(World &world, Client &client, MessageReader &reader);
void CreateCharacter(World &world, Client &client, MessageReader &reader);

// Entering.cpp
void EnterWorld(World &world, Player &player);
void EnterPlace(World &world, Player &player, int place, int zone, int arrival = 0);  // at player.at
void LeavePlace(World &world, Player &player);
void ShowOthers(World &world, Player &player, MessageReader &reader);
void SendGround(World &world, Client &client, MessageReader &reader);

// Fighting.cpp
void AttackMonsters(World &world, Player &player, MessageReader &reader);
void ReviveHere(World &world, Player &player, MessageReader &reader);
void ReviveAtHome(World &world, Player &player, MessageReader &reader);
void StepMonsters(World &world, Zone &zone);
void Hit(World &world, Zone &zone, int monster, Player &by, const Blow &blow);
void Die(Person &person);
void StandUp(Person &person);  // whole again, for others to see

// Bosses.cpp
bool IsBoss(const MonsterKind &kind);
void StepBoss(World &world, Zone &zone, int monster);
void BuryBoss(World &world, Zone &zone, int monster);
void BringBack(const Zone &zone, const Monster &boss);
void AnnounceBoss(World &world, const Zone &zone, const std::string &name);
void ListBosses(World &world, Player &player, MessageReader &reader);

// Conditions.cpp
void Afflict(World &world, Person &by, Person &victim, Condition condition, int seconds);
void Afflict(World &world, Person &by, Zone &zone, int monster, Condition condition, int seconds);
void Trick(World &world, Person &by, Person &victim);  // one of many

// Signs.cpp
void Mark(const World &world, Person &person, int seconds, Sign sign);  // for everybody to see
void ShowSigns(const World &world, Person &newcomer);                   // its own, and to it
void ShowOwnSigns(const World &world, Person &person);                  // to somebody who has just logged in

// Companions.cpp
void Hatch(World &world, Player &player);
void SendPet(Player &owner, int monster);
void SendPet(Player &owner, Person &rival);
void CallSpirit(World &world, Player &player);
void BringPetals(World &world, Player &player);

// Powers.cpp
void UsePower(World &world, Player &player, MessageReader &reader);
void StepPowers(World &world, Player &player);
void PayForSkill(Player &player);  // that is chosen
void PayForFlying(Player &player);

// Training.cpp
void SelectSkill(World &world, Player &player, MessageReader &reader);
void SortSkills(World &world, Player &player, MessageReader &reader);
void AddPoints(World &world, Player &player, MessageReader &reader);
// As the request says: which stat, and how often. False when there is too little potential.
bool Raise(Player &player, Strength &own, std::int64_t &potential, MessageReader &reader);
void Reward(Player &player, std::int64_t power);
bool LearnNextSkill(Player &player);  // false: there is none
void Teach(Player &player);           // what it has enough potential for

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
void Fly(World &world, Player &player, int place);         // by ship
void OfferFlights(Player &player, int fare = Item::none);  // a thing that the flight uses up
void ChooseFlight(World &world, Player &player, MessageReader &reader);
void ChangeZone(World &world, Player &player, MessageReader &reader);
void ArriveAtOnce(World &world, Player &player, MessageReader &reader);

// Friends.cpp
void DescribePlayer(World &world, Player &player, MessageReader &reader);
void StopWaiting(World &world, Player &player,
                 MessageReader &reader);  // they wait, and there is nothing to say
void KeepFriends(World &world, Player &player, MessageReader &reader);
void TellFriends(World &world, Player &player);  // and each other, who is there
void TakeFlag(World &world, Player &player, MessageReader &reader);
void TellFlag(Player &player);  // its own, at each login

// Clans.cpp
void TellClan(World &world, Player &player);  // all about its own
void StepClans(World &world);                 // members grow stronger
void TellOwnClan(World &world, Player &player, MessageReader &reader);
void FindClans(World &world, Player &player, MessageReader &reader);
void ListMembers(World &world, Player &player, MessageReader &reader);
void LeadClan(World &world, Player &player, MessageReader &reader);
void WriteToClan(World &world, Player &player, MessageReader &reader);
void GiveBeans(World &world, Player &player, MessageReader &reader);
void AnswerCandidate(World &world, Player &player, MessageReader &reader);
void RankMember(World &world, Player &player, MessageReader &reader);
void InviteToClan(World &world, Player &player, MessageReader &reader);
void LeaveClan(World &world, Player &player, MessageReader &reader);

// Merits.cpp
void ShowMerits(Player &player);
void RewardMerit(World &world, Player &player, MessageReader &reader);
void TellTalent(Player &player);
void AddTalent(const Player &player, Strength &whole);
void ListTalents(World &world, Player &player);
void ChangeTalent(World &world, Player &player, MessageReader &reader);

// Rivals.cpp
void ShowRanking(World &world, Player &player);
void Challenge(World &world, Player &player, MessageReader &reader);
void GoToPlayer(World &world, Player &player, MessageReader &reader);
void KeepEnemies(World &world, Player &player, MessageReader &reader);

// Disciples.cpp: a player can have a disciple, and a partner who learns like one.
void TakeDisciple(World &world, Player &master);
void TakePartner(World &world, Player &master);
void TellWhoLearns(Player &master);  // at each login, and when there is somebody new
void BringPupils(Player &master);    // to the map that it has come to
void LeadPupils(Player &master);
void SendPupils(Player &master, int monster);
void SendPupilsHome(Player &master);
void DescribeDisciple(World &world, Player &master, MessageReader &reader);
void CommandDisciple(World &world, Player &master, MessageReader &reader);
void AskPartner(World &world, Player &master, MessageReader &reader);
void TeachDisciple(World &world, Player &master, MessageReader &reader);
void TellOfPupil(Player &master, const Pupil &pupil);
void TellHealthOfPupil(Player &master, const Pupil &pupil);  // also to those around

// Duels.cpp
void StartDuel(World &world, Person &one, Person &other);
// Against whom the player wants. Another player is asked. One of the world's own people always agrees, but
// while that one fights or lies on the ground, the player waits for its turn.
void FightInTurn(World &world, Player &player, int wanted);
void BreakOffDuel(Person &person);                   // it leaves
void EnterDuelGround(World &world, Player &player);  // somebody waits there
void WatchDuel(World &world, Player &player);
void InviteToFight(World &world, Player &player, MessageReader &reader);
void AttackPlayers(World &world, Player &player, MessageReader &reader);
void Strike(Person &attacker, Person &victim, int skill, const Blow &blow);
// True when its fists reach the other. If not, one of the world's own runs there first.
bool CatchUp(const World &world, Person &runner, const Person &other);

// Trading.cpp
void Trade(World &world, Player &player, MessageReader &reader);
void LeaveTrade(World &world, Player &player);
void InviteToTrade(World &world, Player &player);

// Talking.cpp
void TalkTo(World &world, Player &player, MessageReader &reader);
void Choose(World &world, Client &client, MessageReader &reader);
void Speak(Player &player, int npc, const std::string &words);
// Somebody offers answers; whoever asks for something special hears which one it is.
void Ask(Player &player, int npc, const std::string &words, const std::vector<std::string> &answers,
         std::function<void(int answer)> hear, int face = 0);
void Greet(Player &player, int npc, int face = 0);  // a small picture of who isn't seen standing there

// Tasks.cpp
void TellTask(Player &player);
bool IsSentFor(const Player &player, int thing);
// Tasks and missions hear of what the player does. False: the task didn't ask for it.
bool Advance(Player &player, TaskStep::What what, int whom);
void CountThings(Player &player);  // that it is sent for, however they came into its bag

// Shops.cpp
void OpenShop(Player &player, int id);
void WriteLooks(Payload &payload, const ItemKind &kind, const Player &player);  // who tries it on
void OpenChest(Player &player);
void OfferGifts(World &world, Player &player);  // what lies in the mailbox, as a list to take from
void OpenWheelChest(Player &player);
void MeetPedlar(World &world, Player &player);  // who has few things, and each once
void Buy(World &world, Player &player, MessageReader &reader);
void Sell(World &world, Player &player, MessageReader &reader);

// Market.cpp
void StockMarket(World &world);                        // with what the residents sell
void TellOfSales(const World &world, Player &player);  // whose money waits there
void OpenMarket(World &world, Player &player);
void TradeOnMarket(World &world, Player &player, MessageReader &reader);

// Smithy.cpp
void OpenSmithy(Player &player, int smith = 7);
void ShowGreatWorks(World &world, Player &player);
void Combine(World &world, Player &player, MessageReader &reader);

// Wheel.cpp
void OfferWheel(Player &player);

// Chat.cpp
void Chat(World &world, Client &client, MessageReader &reader);
void TellTheWorld(World &world, Player &player, MessageReader &reader);
void Whisper(World &world, Player &player, MessageReader &reader);

// Tree.cpp
void OfferHarvest(Player &player);  // of the magic tree
void TendTree(World &world, Player &player, MessageReader &reader);
void ChooseFromMenu(World &world, Player &player, MessageReader &reader);

// Wonders.cpp
void PutUpNotices(World &world, Player &player);
void Wonder(World &world, Player &player, const std::string &words);
std::vector<std::string_view> WonderWords();
void PickPrizes(World &world, Player &player, MessageReader &reader);
void GrantWish(World &world, Player &player, int wish);
void DismissDragon(World &world, Player &caller);  // another's stays
void MissDragon(Player &caller);                   // it has left before the wish
void StepDragon(World &world);                     // it leaves whoever falls, or wishes for nothing

// Gifts.cpp
void TellOfPower(World &world, Player &player, MessageReader &reader);
void TellOfTimeOnline(World &world, Player &player, MessageReader &reader);
void TellOfTopUps(World &world, Player &player, MessageReader &reader);
void RenewDailyGifts(Player &player);
void SellDailyPacks(World &world, Player &player, MessageReader &reader);
void SellOfferPacks(World &world, Player &player, MessageReader &reader);
void RedeemCode(World &world, Player &player, MessageReader &reader);
void OpenFestivalGift(World &world, Player &player);
void CheckIn(World &world, Player &player, MessageReader &reader);
void OpenMailbox(World &world, Player &player);
void DeliverMail(World &world, Player &player, MessageReader &reader);
void RewardFirstTopUp(World &world, Player &player, MessageReader &reader);

// Season.cpp
void OpenMissionBook(World &world, Player &player, MessageReader &reader);
void RenewMissions(Player &player, int week);  // or the daily ones; see Missions
void ReadNews(World &world, Player &player, MessageReader &reader);
void ScanWithRadar(World &world, Player &player, MessageReader &reader);
void ShowCollection(World &world, Player &player, MessageReader &reader);
void SpinWheel(World &world, Player &player, MessageReader &reader);
void RankEvent(World &world, Player &player, MessageReader &reader);

// RadarCards.cpp
void TendRadarCards(World &world, Player &player, MessageReader &reader);
void AddCards(const Player &player, Strength &whole);
void CountForCard(Player &player, int monster);  // it has defeated one

// Icons.cpp
Bytes IconSheet(int zoom);  // some lie on it, as the game's table then says
Bytes WithIconSheet(Bytes table);
void SendIconChecks(Client &client);  // by these a client knows which kept pictures are still good
void SendIcon(World &world, Client &client, MessageReader &reader);
void SendNamedPicture(World &world, Client &client, MessageReader &reader);

// Pictures.cpp
void SendMonster(World &world, Client &client, MessageReader &reader);
void SendEffect(World &world, Client &client, MessageReader &reader);
void SendBackItem(World &world, Client &client, MessageReader &reader);
void SendClanIcon(World &world, Client &client, MessageReader &reader);

// Maps.cpp
void SendDecorationChecks(Client &client);  // as for icons
void SendDecoration(World &world, Client &client, MessageReader &reader);
void SendMiniMap(World &world, Client &client, MessageReader &reader);
void TellWhoIsWhere(const Zone &zone);  // for the large map

// Dialogs.cpp
void Thank(World &world, Client &client, MessageReader &reader);
void RefuseCard(World &world, Client &client, MessageReader &reader);
void RefuseLock(World &world, Client &client, MessageReader &reader);
void Obey(World &world, Client &client, const std::string &words);  // opens what the words ask for
std::vector<std::string_view> DialogWords();

}  // namespace practice
