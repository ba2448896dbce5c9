#pragma once

#include <map>
#include <string>

#include "core/Array.h"

// One way from a map to another.
struct TravelLink {
    enum Kind {
        AutoWaypoint,  // through the gateway that is called like the other map
        NpcMenu,       // somebody takes players there: whom to ask, and what to answer, menu after menu
        Capsule,       // the place in the list that a capsule has brought up
        Thing,         // whose use leads there
    };
    int target;
    Kind kind = AutoWaypoint;
    Array<int> arguments = {};
};

// All the ways that there are for this player now. Those from a map stand in the order in which a search
// tries them.
class TravelLinkTable {
public:
    void RebuildGraph();
    void AddCapsuleLinks(const Array<std::string> &places);  // from the map that the player is on
    void AddLink(int from, TravelLink link) { links[from].push_back(std::move(link)); }

    const Array<TravelLink> &LinksFrom(int map) const;
    const TravelLink *FindLink(int from, int to) const;  // the first; none: there is no way

    // Which map a capsule means: it knows some by other words than their names. -1: none.
    static int MapIdOfTransportEntry(const std::string &text);
    static inline int mapBeforeCapsule = -1;  // where the player was when it last took one

    // What the player can choose from.
    struct Region {
        std::string name;
        Array<int> maps;
    };
    static Array<Region> Destinations();  // without others' houses, and maps that the server doesn't have

private:
    std::map<int, Array<TravelLink>> links;

    // What is the same for everybody: TravelLinks.cpp.
    struct Guide {
        int from, to;
        Array<int> arguments;
    };
    static const Array<Guide> guides;
    static const Array<Array<int>> waypointChains;  // gateways join each map to the one beside it
    static const Array<Region> regions;
};
