/*
 * Builds the graph of links between maps that a route can be searched in, and lists the regions a
 * player can choose from. RebuildGraph fills it from the fixed tables and from the player's race
 * and task, and AddCapsuleLinks adds what a capsule offers from the current map. Entries in such
 * an offer are only text, so MapIdOfTransportEntry turns them back into ids.
 */
#include "auto/TravelLinkTable.h"

#include <algorithm>

#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "auto/TravelController.h"
#include "world/TileMap.h"

namespace {

// Race is added to the first id of each kind, or multiplied by homeStep for the village: race 2
// has house 23, station 26 and village 14.
constexpr int races = 3, homeStep = 7, firstHouse = 21, firstStation = 24;

int House() {
    return firstHouse + Player::Me()->race;
}

int Station() {
    return firstStation + Player::Me()->race;
}

}  // namespace

// Each map's ways: first the guides', then the gateways', back before on, then those that depend on who
// travels.
void TravelLinkTable::RebuildGraph() {
    links.clear();
    for (const Guide &guide : guides) AddLink(guide.from, {guide.to, TravelLink::NpcMenu, guide.arguments});
    for (const Array<int> &chain : waypointChains) {
        // A chain 1, 2, 3 gives 1 to 2, 2 to 1, 2 to 3 and 3 to 2, so each gateway can be walked
        // both ways.
        for (int i = 0; i < chain.Size(); ++i) {
            if (i > 0) AddLink(chain[i], {chain[i - 1]});
            if (i + 1 < chain.Size()) AddLink(chain[i], {chain[i + 1]});
        }
    }

    const Player &player = *Player::Me();
    const int village = homeStep * player.race;
    AddLink(village, {House()});
    AddLink(House(), {village});
    constexpr int market = 84, marketGuide = 10;
    AddLink(market, {Station(), TravelLink::NpcMenu, {marketGuide, 0}});
    constexpr int ruins = 19, beyond = 109, ruinsGuide = 12, lastTaskBefore = 30;
    // Without a task there is no such link; with one, it exists from task 31 on.
    if (player.task && player.task->taskId > lastTaskBefore)
        AddLink(ruins, {beyond, TravelLink::NpcMenu, {ruinsGuide, 0}});
}

void TravelLinkTable::AddCapsuleLinks(const Array<std::string> &places) {
    for (int place = 0; place < places.Size(); ++place) {
        // An entry that can't be resolved gets no link but still counts, so place remains the
        // index that the server knows.
        const int map = MapIdOfTransportEntry(places[place]);
        if (map >= 0) AddLink(TileMap::mapId, {map, TravelLink::Capsule, {place}});
    }
}

const Array<TravelLink> &TravelLinkTable::LinksFrom(int map) const {
    static const Array<TravelLink> none;
    const auto found = links.find(map);
    return found == links.end() ? none : found->second;
}

// Takes the first link that fits, so the order of adding decides between several to the same
// target. The pointer leads into links and mustn't be kept across RebuildGraph.
const TravelLink *TravelLinkTable::FindLink(int from, int to) const {
    const Array<TravelLink> &ways = LinksFrom(from);
    const auto found = std::ranges::find(ways, to, &TravelLink::target);
    return found == ways.end() ? nullptr : &*found;
}

int TravelLinkTable::MapIdOfTransportEntry(const std::string &text) {
    constexpr std::string_view back = "Về chỗ cũ: ";
    if (text == "Về nhà") return House();
    if (text == "Trạm tàu vũ trụ") return Station();
    std::string name = text;
    if (const auto found = name.find(back); found != name.npos) {
        name.erase(found, back.size());
        // The map that was left is tried first, since its id is certain even where its name isn't
        // unique.
        if (name == TravelController::MapName(mapBeforeCapsule)) return mapBeforeCapsule;
        if (name == "Rừng đá") return -1;  // several maps are called so
    }
    const auto found = std::ranges::find(TileMap::mapNames, name);
    return found == TileMap::mapNames.end() ? -1 : static_cast<int>(found - TileMap::mapNames.begin());
}

Array<TravelLinkTable::Region> TravelLinkTable::Destinations() {
    Array<Region> all = regions;
    for (Region &region : all)
        std::erase_if(region.maps, [](int map) {
            // Of the three houses only the player's own stays: for race 1 that is 22, while 21 and
            // 23 are dropped.
            const bool isHouse = map >= firstHouse && map < firstHouse + races;
            return (isHouse && map != House()) || !TravelController::IsNamed(map);
        });
    // Only after the maps are filtered can it be seen which regions have nothing left to offer.
    std::erase_if(all, [](const Region &region) { return region.maps.empty(); });
    return all;
}
