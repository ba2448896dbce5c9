#include "auto/TravelPathSearch.h"

#include <algorithm>
#include <map>

#include "auto/TravelLinkTable.h"

namespace {

// The detour: from one of these maps to the future, and on to the station.
constexpr int future = 102, station = 24;

bool LeadsIntoFuture(int from, int to) {
    return to == future && from >= 27 && from <= 29;
}

bool LeadsToStation(int from, int to) {
    return from == future && to == station;
}

// The shortest path, and the first of those, because maps are looked at in the order in which the table leads
// to them.
template <class Condition>
Array<int> Shortest(const TravelLinkTable &table, int from, int to, Condition isBarred) {
    std::map<int, int> reachedFrom{{from, from}};
    Array<int> reached{from};
    for (int next = 0; next < reached.Size() && !reachedFrom.contains(to); ++next) {
        const int map = reached[next];
        for (const TravelLink &link : table.LinksFrom(map))
            if (!isBarred(map, link.target) && reachedFrom.try_emplace(link.target, map).second)
                reached.push_back(link.target);
    }
    Array<int> path;
    if (!reachedFrom.contains(to)) return path;
    for (int map = to; map != from; map = reachedFrom.at(map)) path.push_back(map);
    path.push_back(from);
    std::ranges::reverse(path);
    return path;
}

bool IsBetter(const TravelLinkTable &table, const Array<int> &path, const Array<int> &other) {
    if (path.empty() || other.empty()) return other.empty();
    if (path.size() != other.size()) return path.size() < other.size();
    const auto [mine, others] = std::ranges::mismatch(path, other);
    if (mine == path.end()) return false;
    for (const TravelLink &link : table.LinksFrom(*(mine - 1)))
        if (link.target == *mine || link.target == *others) return link.target == *mine;
    return false;
}

}  // namespace

// A path without the detour lacks one of its halves.
Array<int> TravelPathSearch::FindPath(const TravelLinkTable &table, int from, int to) {
    const Array<int> path = Shortest(table, from, to, LeadsIntoFuture);
    const Array<int> other = Shortest(table, from, to, LeadsToStation);
    if (path.empty() && other.empty()) return Shortest(table, from, to, [](int, int) { return false; });
    return IsBetter(table, path, other) ? path : other;
}
