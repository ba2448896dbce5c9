// The way into the world, and onto each map.

#include <algorithm>
#include <chrono>
#include <ranges>
#include <utility>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Sends a client what it needs to show the world and then a single map. EnterWorld tells the
// player's own state and finishes by calling EnterPlace, as does every later change of map.
// EnterPlace takes the hero out of the old zone and describes the new one, but the hero merely
// waits there. ShowOthers, called for a later message, puts the hero among the others. The Write
// functions append to one Payload, so the order of their calls is the layout of the message.
constexpr int levelTitles = -41, player = -30, maxStamina = -69, place = -24, ground = -28;
constexpr int firstFace = 3900;  // small images, one for each head

// Everything about a player's own character.
Payload Everything(const Player &hero) {
    constexpr int all = 0, unused = 0, none = -1, regeneration = 0, peaceful = 0, noFollower = 0;
    Payload payload;
    payload.Byte(all).Int(hero.id).Byte(unused).Byte(hero.race).Short(hero.Head()).Text(hero.name);
    payload.Byte(unused)
        .Byte(peaceful)
        .Long(hero.power)
        .Short(regeneration)
        .Short(regeneration)
        .Byte(hero.race);
    // As with the other lists in this message, the number of skills must stand directly before
    // them.
    payload.Byte(static_cast<int>(hero.skills.size()));
    for (int skill : hero.skills) payload.Short(skill);
    payload.Long(hero.gold).Int(hero.rubies).Int(hero.gems);
    payload.Add(hero.worn).Add(hero.bag).Add(hero.chest);

    // The faces of heads, and of those who speak without being there.
    constexpr int heads = 77;
    payload.Short(heads);
    // Pairs each head with its face: 0 with 3900, 76 with 3976.
    for (int head = 0; head < heads; ++head) payload.Short(head).Short(firstFace + head);
    for (int i = 0; i < 3; ++i) payload.Short(0);

    using namespace std::chrono;
    const auto now = duration_cast<seconds>(system_clock::now().time_since_epoch());
    payload.Byte(noFollower).Int(static_cast<int>(now.count())).Byte(unused);
    return payload.Short(none).Byte(none).Short(none);  // aura, the effect of a set, hat
}

void WriteGateways(Payload &payload, const land::Place &here, int race) {
    payload.Byte(static_cast<int>(here.gateways.size()));
    for (const land::Place::Gateway &gateway : here.gateways) {
        const bool waits = gateway.way != land::Way::Edge, isBoat = gateway.way == land::Way::Boat;
        // A boat goes to a different place for each race: with a gateway to 10, race 2 arrives at
        // 12. The name shown must be that of the real destination.
        const land::Place &beyond = *land::FindPlace(gateway.to + (isBoat ? race : 0));
        payload.Short(gateway.left).Short(gateway.top).Short(gateway.right).Short(gateway.bottom);
        payload.Flag(waits).Flag(isBoat).Text(beyond.plan.name);
    }
}

void WriteMonsters(Payload &payload, const std::vector<Monster> &monsters) {
    constexpr int flags = 5, unused = 0, gone = 0, moves = 5;
    payload.Byte(static_cast<int>(monsters.size()));
    for (const Monster &monster : monsters) {
        // Five separate flags are written for each monster, all false. Leaving one out would shift
        // the fields after them.
        for (int flag = 0; flag < flags; ++flag) payload.Flag(false);
        payload.Byte(monster.kind->id)
            .Byte(monster.level)
            .Long(monster.hp)
            .Byte(unused)
            .Long(monster.WholeHp());
        payload.Short(monster.home.x)
            .Short(monster.home.y)
            .Byte(monster.hp > 0 ? moves : gone)
            .Flag(monster.IsSuper())
            .Flag(monster.kind->id == BossKind::Turtle);
    }
    payload.Byte(unused);
}

void WriteNpcs(Payload &payload, const land::Place &here) {
    constexpr int stands = 1, catsFace = 0;
    const auto isHere = [&](const NpcSpot &spot) { return spot.place == here.plan.id; };
    // Counted with the same test that the loop uses, so the number can't differ from what is
    // written.
    payload.Byte(static_cast<int>(std::ranges::count_if(NpcSpots(), isHere)));
    for (const NpcSpot &npc : NpcSpots()) {
        if (!isHere(npc)) continue;
        // at(0) throws when the map lacks this mark, so a spot in NpcSpots needs its mark on the
        // map.
        const land::Spot spot = here.Marked(npc.mark).at(0);
        // A negative head means there is no head image: -1 gives face 0, while head 5 gives 3905.
        const int head = NpcKindOf(npc.kind).head, face = head < 0 ? catsFace : firstFace + head;
        payload.Byte(stands).Short(spot.x).Short(spot.y).Byte(npc.kind).Short(face);
    }
}

constexpr int mostItems = 255;  // their number is a byte: of more, newcomers hear one by one

void WriteItems(Payload &payload, const std::vector<LyingItem> &items) {
    payload.Byte(std::min(static_cast<int>(items.size()), mostItems));
    for (const LyingItem &item : items | std::views::take(mostItems)) payload.Add(item);
}

void WriteScenery(Payload &payload, const land::Place &here) {
    payload.Short(static_cast<int>(here.things.size()));
    for (const auto &[thing, column, row] : here.things)
        payload.Short(static_cast<int>(thing)).Short(column).Short(row);
    // Asks whether there is any weather, not which, so a weather numbered 0 is still sent.
    payload.Short(here.plan.weather ? 1 : 0);
    if (here.plan.weather) payload.Text("beff").Text(std::to_string(*here.plan.weather));
}

Payload Description(const Player &hero, const Zone &zone, int arrival) {
    const land::Plan &plan = zone.place.plan;
    constexpr int unused = 0, variant = 0;
    Payload payload;
    payload.Byte(plan.id).Byte(plan.planet).Byte(plan.tileSet).Byte(plan.scenery).Byte(unused);
    // The hero's position is part of the description, so it must be final before this is called.
    payload.Text(plan.name).Byte(zone.number).Short(hero.at.x).Short(hero.at.y);
    WriteGateways(payload, zone.place, hero.race);
    WriteMonsters(payload, zone.monsters);
    WriteNpcs(payload, zone.place);
    WriteItems(payload, zone.items);
    WriteScenery(payload, zone.place);
    constexpr bool isSpecial = false;
    return payload.Byte(variant).Byte(arrival).Flag(isSpecial);
}

}  // namespace

void EnterWorld(World &world, Player &hero) {
    SendGroundRules(*hero.client);
    Payload titles;
    titles.Byte(static_cast<int>(Levels().size()));
    for (const Level &level : Levels()) titles.Text(level.title);
    hero.Tell(levelTitles, titles);

    // Kept because StandUp makes the hero alive again, and the notice at the end still needs to
    // know.
    const bool isDefeated = !hero.IsAlive();
    if (isDefeated) {
        StandUp(hero);
        // Comes before EnterPlace, which is given the hero's place and zone number as they are
        // then.
        hero.GoHome();
    }
    hero.Tell(player, Everything(hero));
    hero.TellBackThing();
    hero.TellStats();
    hero.TellHealth();
    TellFlag(hero);
    hero.Tell(maxStamina, Payload().Short(Player::mostStamina));
    hero.TellStamina();
    TellTask(hero);
    TellTalent(hero);
    TellWhoLearns(hero);
    PutUpNotices(world, hero);
    if (world.FindClan(hero.clan)) TellClan(world, hero);

    hero.TellSkillBar();
    ShowOwnSigns(world, hero);
    // Whoever arrives after the dragon was called gets the same call that was kept from then.
    if (world.dragon) hero.Tell(World::Dragon::command, world.dragon->call);
    EnterPlace(world, hero, hero.place, hero.zoneNumber);
    TellOfSales(world, hero);
    if (isDefeated) hero.Notice("Lần trước bạn đã ngã xuống. Dân làng đã đưa bạn về và chăm sóc bạn.");
    // Reads the flag and clears it in one step, so the loss is told once and not at each login.
    if (std::exchange(hero.hasLostDragon, false)) MissDragon(hero);
}

void EnterPlace(World &world, Player &hero, int placeId, int zone, int arrival) {
    // The old zone has to be left while the hero still belongs to it, before anything is
    // overwritten.
    LeavePlace(world, hero);
    hero.place = placeId;
    hero.zoneNumber = zone;
    Zone &there = world.GetZone(placeId, zone);
    // The free spot is settled before Description writes it down, or client and server would
    // disagree about where the hero stands.
    hero.at = there.RoomNear(hero.at);
    hero.Tell(place, Description(hero, there, arrival));
    // Sends what WriteItems had to leave out: of 300 items, 255 are in the description and 45
    // follow here.
    for (const LyingItem &item : there.items | std::views::drop(mostItems))
        hero.Tell(LyingItem::appears, Payload().Add(item));
    // The hero isn't in the zone after this, only expected. Code that needs hero.zone must wait
    // for ShowOthers.
    there.Await(hero);
}

void LeavePlace(World &world, Player &hero) {
    // Trade, pupils, duel and dragon are wound up while the hero is still in the zone. After
    // Leave, BreakOffDuel would find no zone and do nothing.
    LeaveTrade(world, hero);
    SendPupilsHome(hero);
    BreakOffDuel(hero);
    DismissDragon(world, hero);
    // A hero who has been sent a map but hasn't entered it is still expected there, and is taken
    // off that zone instead.
    if (Zone *here = hero.zone ? hero.zone : hero.nextZone) here->Leave(hero);
}

void ShowOthers(World &world, Player &hero, MessageReader &) {
    if (!hero.nextZone) return;
    // Must come first: BringPupils does nothing for a master without a zone.
    hero.nextZone->Enter(hero);
    ShowSigns(world, hero);
    BringPupils(hero);
    Advance(hero, TaskStep::Enter, hero.place);
}

// The tiles of a map that doesn't come with the game.
void SendGround(World &, Client &client, MessageReader &reader) {
    constexpr int tiles = 10;
    const land::Place *place = land::FindPlace(reader.ReadUnsignedByte());
    // An unknown place gets no reply at all.
    if (place) client.Send(ground, Payload().Byte(tiles).Raw(place->tiles.File()));
}

}  // namespace practice
