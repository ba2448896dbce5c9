// Entering maps, and what the server changes on them.

#include "actors/Player.h"
#include "auto/TravelController.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/MapEntry.h"
#include "net/Session.h"
#include "net/Wait.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "screens/PlayerControls.h"
#include "screens/ZoneList.h"
#include "world/BackgroundItem.h"
#include "world/ShipArrival.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

void ReadMapTiles(Message &message) {
    MapEntry::ReceiveTiles(message.Reader());
}

// The player goes through a gateway: whoever was aimed at stays behind.
void LeaveMap(Message &) {
    // The aim and the enemy are forgotten, and held input is reset so that it doesn't carry over
    // to the next map.
    Player &player = *Player::Me();
    player.AwaitNextMap();
    player.ClearAllFocus();
    player.enemyId = Character::nobody;
    PlayerControls::ResetInputState();
    GameScreen::Instance()->centreCommand = nullptr;
}

// Each kind gets its place in the message as its templateId, so the order must be kept. The new
// list is built aside and replaces the former one only when all of it is read.
void ReadDecorationKinds(Message &message) {
    MessageReader &reader = message.Reader();
    ObjectList<Ref<BackgroundItem>> kinds;
    for (int id = 0, count = reader.ReadShort(); id < count; ++id) {
        auto kind = Make<BackgroundItem>();
        kind->templateId = id;
        kind->imageId = reader.ReadShort();
        kind->layer = reader.ReadByte();
        kind->offsetX = reader.ReadShort();
        kind->offsetY = reader.ReadShort();
        // The tiles aren't used, but must be read past or the next kind would begin in the wrong
        // place. Each takes two bytes, so a count of 3 skips 6.
        reader.ReadBytes(2 * reader.ReadUnsignedByte());  // tiles that it covers
        kinds.AddElement(kind);
    }
    TileMap::backgroundTemplates = kinds;
}

void ReadTileFlags(Message &message) {
    TileMap::ReadFlagTables(message.Reader());
}

// ---- Dragons.

void SummonDragon(Message &message) {
    MessageReader &reader = message.Reader();
    DragonSummon::Call call;
    call.mapId = reader.ReadShort();
    // This short and the text further down aren't used; they are read to get to what follows.
    reader.ReadShort();
    call.zoneId = reader.ReadUnsignedByte();
    const int summoner = reader.ReadInt();
    reader.ReadUtf();
    call.x = reader.ReadShort();
    call.y = reader.ReadShort();
    call.kind = reader.ReadByte();
    // The second argument says whether the player is the one who summons.
    DragonSummon::Begin(call, summoner == Player::Me()->charId);
}

void DismissDragon(Message &) {
    DragonSummon::End();
}

// ---- Craft that take somebody away.

void Depart(Message &message) {
    enum { OwnCraft = 1, Vanish = 2, ThatCraft = 3 };
    MessageReader &reader = message.Reader();
    const int charId = reader.ReadInt(), kind = reader.ReadByte();
    const Ref<Character> traveller = World::FindActor(charId);
    // Nothing happens for kind 0 or for somebody who isn't on the map, not even the wait for a new
    // place.
    if (kind == 0 || !traveller) return;
    const bool isPlayer = traveller->isMe;
    if (isPlayer) {
        constexpr int craftSteps = 500, vanishSteps = 50;
        // Set for the player only: 50 when they vanish, 500 for the other kinds.
        Session::holdMessages = kind == Vanish ? vanishSteps : craftSteps;
        Player::Me()->AwaitNextMap();
        // From here on the player waits for the message that brings the next place.
        Wait::Hear(Answers::Place);
        GameScreen::Instance()->centreCommand = nullptr;
    }
    if (kind == Vanish) return traveller->DisappearWithEffect();
    // Kinds without a craft stop here, but for the player the wait for the next map has already
    // begun.
    if (kind != OwnCraft && kind != ThatCraft) return;
    if (!isPlayer) traveller->isHiddenName = true;
    // Kind 1 takes the craft of the traveller's race, so race 2 gives craft 2, while kind 3 is
    // itself the number of the craft. The name is hidden for others only.
    ShipArrival::Add(ShipArrival::Depart(traveller, kind == OwnCraft ? traveller->race : kind));
}

// ---- Lists.

void ReadZones(Message &message) {
    ZoneList::Read(message.Reader());
}

void ResetInput(Message &) {
    PlayerControls::ResetInputState();
}

void ReadTransportList(Message &message) {
    MessageReader &reader = message.Reader();
    Array<TravelController::Place> places;
    // Each place is two texts. Braces evaluate them from left to right, so the first one sent is
    // the first member; a call with parentheses wouldn't promise that.
    for (int left = reader.ReadUnsignedByte(); left > 0; --left)
        places.push_back({reader.ReadUtf(), reader.ReadUtf()});
    TravelController::OfferPlaces(places);
}

}  // namespace

// Those marked NeedsNoMap bring or prepare a map, so they can't depend on one being there.
void CommandFamilies::AddEntry(CommandTable &table) {
    table.Add(CommandTable::Stage::Main,
              {
                  {-91, ReadTransportList, Answers::ToPlayer},
                  {-82, ReadTileFlags, Answers::NeedsNoMap},
                  {-65, Depart},
                  {-31, ReadDecorationKinds, Answers::NeedsNoMap},
                  {-24, MapEntry::Begin, Answers::ToPlayer | Answers::Ending | Answers::NeedsNoMap},
                  {-22, LeaveMap},
                  {29, ReadZones, Answers::Zones},
                  {47, ResetInput},
              });
    // Command -28 is shared: its kinds 6, 7 and 8 are added with the game data, so a new kind here
    // must not take their numbers.
    table.AddKinds(CommandTable::Stage::Main, -28, {{10, ReadMapTiles, Answers::NeedsNoMap}});
    table.AddKinds(CommandTable::Stage::Main, -83, {{0, SummonDragon}, {1, DismissDragon}});
}
