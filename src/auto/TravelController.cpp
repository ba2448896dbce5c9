/*
 * Starts and stops trips, offers the player places to travel to, and translates between map ids
 * and names. The menus and lists all end in StartTrip or in ChooseTransportEntry. A list of places
 * from the server goes to the player or to the running trip, depending on whether Jobs expects
 * one.
 */
#include "auto/TravelController.h"

#include <algorithm>
#include <fmt/format.h>

#include "auto/Trip.h"
#include "core/GameUtil.h"
#include "core/Utf8.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/gamepanel/PlacePages.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Command.h"
#include "ui/StatusNotice.h"
#include "world/TileMap.h"

void TravelController::StartTrip(int mapId) {
    const Ref<Trip> trip = Jobs::Find<Trip>();
    // Asking again for the same map lets the trip go on from where it is instead of beginning
    // anew.
    if (trip && trip->target == mapId) return;
    Jobs::Start(Make<Trip>(mapId));
}

void TravelController::Stop() {
    Jobs::Stop<Trip>();
}

bool TravelController::IsTravelling() {
    return Jobs::Find<Trip>() != nullptr;
}

std::string TravelController::Doing() {
    const Ref<Trip> trip = Jobs::Find<Trip>();
    return trip ? "Đang đến " + MapName(trip->target) : "";
}

// ---- Where to?

static void OfferMaps(const TravelLinkTable::Region &region) {
    Array<TravelPage::Place> places;
    for (const int map : region.maps) {
        places.push_back(
            {fmt::format("{} [{}]", TravelController::MapName(map), map), Trip::PriceTo(map), [map] {
                 // The trip has to start first, because Doing takes its words from the running
                 // one.
                 TravelController::StartTrip(map);
                 NoticeBubble::ShowNotice(TravelController::Doing());
             }});
    }
    TravelPage::Offer(places);
}

void TravelController::OpenDestinationMenu() {
    ObjectList<Ref<Command>> commands;
    // The command keeps its own copy of the region: the list from Destinations is gone once this
    // loop ends, while the menu stays open.
    for (const TravelLinkTable::Region &region : TravelLinkTable::Destinations())
        commands.AddElement(Make<Command>(region.name, [region] { OfferMaps(region); }));
    CommandMenu::instance->Open(commands);
}

void TravelController::OfferTravelToMap(int mapId) {
    if (mapId < 0) return NoticeBubble::ShowNotice("Địa điểm không hợp lệ!");
    const auto go = [mapId] {
        StartTrip(mapId);
        NoticeBubble::ShowNotice(fmt::format("Di chuyển đến boss ở MAP {}", mapId));
    };
    const auto stay = [] { NoticeBubble::ShowNotice("Đã huỷ di chuyển đến Boss"); };
    const std::string price = Trip::PriceTo(mapId);
    CommandMenu::instance->Open(
        {Make<Command>(fmt::format("Đi tới\nMAP {}\n{}", mapId, price), go), Make<Command>("Huỷ", stay)});
}

// ---- Names.

bool TravelController::IsNamed(int mapId) {
    return TileMap::mapNames.Has(mapId) && !TileMap::mapNames[mapId].empty();
}

// For an id without a name this gives the name of the current map, so a caller who needs to know
// the difference asks IsNamed first.
std::string TravelController::MapName(int mapId) {
    return IsNamed(mapId) ? TileMap::mapNames[mapId] : TileMap::mapName;
}

int TravelController::FindMapIdByName(const std::string &name) {
    const std::string wanted = Utf8::Lower(GameUtil::Trimmed(name));
    if (wanted.empty()) return -1;
    // Counts down, so of several maps with the same name the highest id wins: with ids 3 and 9 it
    // is 9.
    for (int id = TileMap::mapNames.Size() - 1; id >= 0; --id)
        if (Utf8::Lower(GameUtil::Trimmed(TileMap::mapNames[id])) == wanted) return id;
    return -1;
}

// ---- What the server offers.

void TravelController::OfferPlaces(const Array<Place> &places) {
    Array<std::string> names;
    Array<TravelPage::Place> offers;
    for (const Place &place : places) {
        names.push_back(place.name);
        // The size before this entry is added, so the first place gets 0, the next 1: its position
        // in the server's list, which is what the request sends back.
        offers.push_back({place.name, place.planet, [index = offers.Size()] {
                              Stop();
                              StatusNotice::ShowWaiting(Answers::Place);
                              ChooseTransportEntry(index);
                          }});
    }
    if (!Jobs::IsExpected(Jobs::Places)) return TravelPage::Offer(offers);
    Jobs::HearComing(Jobs::Places);
    if (const Ref<Trip> trip = Jobs::Find<Trip>()) trip->places = names;
}

void TravelController::ChooseTransportEntry(int index) {
    // Has to be noted before the request, while mapId is still the map being left; the entry that
    // leads back is later resolved with it.
    TravelLinkTable::mapBeforeCapsule = TileMap::mapId;
    RequestService::SendChooseTransportMap(index);
}
