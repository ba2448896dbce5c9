// Moving about: on a map, from map to map, and between the copies of one.

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int moves = -7, zoneList = 29, backTo = 46;
// ListZones shows this limit to the player, and ChangeZone holds to it.
constexpr int mostInZone = 15;

constexpr int landingPlaces[] = {land::village,      land::meadow,       land::valley,    land::shore,
                                 land::coralStation, land::coralVillage, land::purpleHill};
// The planet number in a place's plan is the index here, so the order must follow those numbers.
constexpr const char *planets[] = {"Trái Đất", "Osvane", "Torreb"};

// The first gateway whose box, widened by reach on each side, holds the spot; null if there is
// none. A gateway from x 100 to 124 catches anybody from 52 to 172.
const land::Place::Gateway *GatewayAt(const land::Place &place, land::Spot spot) {
    constexpr int reach = 48;  // the last steps may not have been told
    const auto found = std::ranges::find_if(place.gateways, [&](const land::Place::Gateway &gateway) {
        return spot.x >= gateway.left - reach && spot.x <= gateway.right + reach &&
               spot.y >= gateway.top - reach && spot.y <= gateway.bottom + reach;
    });
    return found == place.gateways.end() ? nullptr : &*found;
}

// A boat goes to the island of the player's own people, and comes from each of them.
bool LeadsTo(const land::Place::Gateway &gateway, int place) {
    // A boat's islands have ids that follow each other from gateway.to on, one for each race.
    // GoThroughGateway adds the race to the same number, so the two must agree.
    const int islands = gateway.way == land::Way::Boat ? raceCount : 1;
    return place >= gateway.to && place < gateway.to + islands;
}

// Looks in the new place for the gateway that leads back to the old one, and takes its arrival.
// After a way without a return, the player stands on the ground below the top middle of the map.
land::Spot ArrivalFrom(const land::Place &place, int from) {
    for (const land::Place::Gateway &gateway : place.gateways)
        if (LeadsTo(gateway, from)) return gateway.arrival;
    return place.GroundBelow({place.Width() / 2, 0});
}

}  // namespace

// A step that was under way while the player left the map, or fell in a fight, has no meaning any more.
void Move(World &, Player &player, MessageReader &reader) {
    constexpr int onGround = 0;
    if (!player.zone || !player.IsAlive()) return;
    if (reader.ReadByte() != onGround) PayForFlying(player);
    player.at.x = reader.ReadShort();
    // The height may be left out of the message, and then the old one stays.
    if (reader.Available() > 0) player.at.y = reader.ReadShort();
    player.zone->Tell(moves, Payload().Int(player.id).Short(player.at.x).Short(player.at.y), &player);
    LeadPupils(player);
}

// The message itself is not read: the position the server holds decides. If no gateway is near it,
// the player is sent back to that position.
void GoThroughGateway(World &world, Player &player, MessageReader &) {
    const land::Place &here = *land::FindPlace(player.place);
    const land::Place::Gateway *gateway = GatewayAt(here, player.at);
    if (!gateway) return player.Tell(backTo, Payload().Short(player.at.x).Short(player.at.y));

    const land::Place &there =
        *land::FindPlace(gateway->to + (gateway->way == land::Way::Boat ? player.race : 0));
    // Here is still the place being left, and its id picks the gateway to come out of. The zone
    // number is carried over to the new place.
    player.at = ArrivalFrom(there, here.plan.id);
    EnterPlace(world, player, there.plan.id, player.zoneNumber);
}

void Fly(World &world, Player &player, int place) {
    constexpr int shipLeaves = -65, ownShip = 1, sky = 10;
    if (!player.zone) return;
    // The place may come from outside the list of flights, so an unknown one is answered with a
    // notice instead of being followed.
    const land::Place *there = land::FindPlace(place);
    if (!there) return player.Notice("Bạn chưa thể đến khu vực này");
    player.zone->Tell(shipLeaves, Payload().Int(player.id).Byte(ownShip));
    player.at = {there->Width() / 2, sky};
    EnterPlace(world, player, place, player.zoneNumber, ownShip);
}

// Home, to the planet's station and back to where the last flight began; then places that everybody knows.
void OfferFlights(Player &player, int fare) {
    // Names go into offer and ids into player.flights in the same order, because ChooseFlight gets
    // only an index back. The fare is kept beside them for the same reason.
    constexpr int flights = -91;
    const std::string price = fare == Item::none ? "" : fmt::format(" (1 {})", FindItemKind(fare)->name);
    Payload offer;
    player.flights.clear();
    player.fare = fare;
    const auto add = [&](int place, const std::string &name) {
        // The place where the player stands is left out, and so is one already listed. If the last
        // flight began at home, home appears once, under the first name it was given.
        if (place == player.place || std::ranges::count(player.flights, place)) return;
        player.flights.push_back(place);
        offer.Text(name).Text(planets[land::FindPlace(place)->plan.planet] + price);
    };
    if (player.flownFrom >= 0)
        add(player.flownFrom, std::string("Về chỗ cũ: ") + land::FindPlace(player.flownFrom)->plan.name);
    add(land::firstHouse + player.race, "Về nhà");
    add(land::station + player.race, "Trạm tàu vũ trụ");
    for (int place : landingPlaces) add(place, land::FindPlace(place)->plan.name);
    // The number of flights stands in front, but is known only when all are added. So the entries
    // gather in offer and are put behind it.
    player.Tell(flights, Payload().Byte(static_cast<int>(player.flights.size())).Raw(offer.GetBytes()));
}

void ChooseFlight(World &world, Player &player, MessageReader &reader) {
    const int index = reader.ReadByte();
    if (index < 0 || index >= static_cast<int>(player.flights.size())) return;
    // The list is emptied as it is read, so one offer serves for one flight: a second choice finds
    // no entries and stops at the check above.
    const int place = std::exchange(player.flights, {})[index];
    if (player.fare != Item::none && player.TakeAway(player.fare, 1) == 0)
        return player.Notice("Bạn không còn viên dịch chuyển nào");
    player.TellBag();
    // Taken down before Fly, while player.place is still the place being left. OfferFlights puts
    // it first next time.
    player.flownFrom = player.place;
    Fly(world, player, place);
}

void ListZones(World &world, Player &player, MessageReader &) {
    constexpr int quiet = 0;
    constexpr bool hasNames = false;
    Payload list;
    list.Byte(static_cast<int>(std::size(Zone::numbers)));
    for (int number : Zone::numbers) {
        // GetZone makes a zone that nobody has entered yet, so the list has a line for each
        // number, with 0 people where it is empty.
        const auto people = world.GetZone(player.place, number).People().size();
        list.Byte(number).Byte(quiet).Byte(static_cast<int>(people)).Byte(mostInZone).Flag(hasNames);
    }
    player.Tell(zoneList, list);
}

void ChangeZone(World &world, Player &player, MessageReader &reader) {
    constexpr int any = 255;
    // Read without a sign, or 255 could not be told from a negative number.
    const int number = reader.ReadUnsignedByte();
    const auto end = std::end(Zone::numbers);
    auto zone = std::ranges::find(Zone::numbers, number == any ? player.zoneNumber : number);
    // The number 255 asks for the zone after the player's own. From the last one it goes round to
    // the first.
    if (number == any && ++zone == end) zone = std::begin(Zone::numbers);
    if (zone == end) return player.Notice("Không có khu vực này");
    // A full zone is refused, also when 255 led to it: the search does not go on to the one
    // behind.
    if (std::ssize(world.GetZone(player.place, *zone).People()) >= mostInZone)
        return player.Notice("Khu vực này đã đầy");
    EnterPlace(world, player, player.place, *zone);
}

void ArriveAtOnce(World &world, Player &player, MessageReader &) {
    EnterPlace(world, player, player.place, player.zoneNumber);
}

}  // namespace practice
